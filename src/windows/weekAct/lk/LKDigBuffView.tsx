import { BaseView } from '../../../base/BaseView';
import { Veil } from '../../../common/kit';
import { prefab } from '../../../engine';
import { type BuffRecord, LKDigBuffItem } from './LKDigBuffItem';

/** One buff, large enough to read. */
export class LKDigBuffView extends BaseView<BuffRecord> {
  card!: LKDigBuffItem;

  override onOpen(): void {
    this.card.data = { ...this.data, showDesc: false, showNeedCoin: false, select: false };
  }
}

export default prefab(
  LKDigBuffView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <node name="effectNode">
      <node scale={1.5}>
        <LKDigBuffItem bind="card" />
      </node>
    </node>
  </node>,
);
