import { CommonRewardItem } from '../../common/CommonRewardItem';
import type { RewardItem } from '../../data/rewards';
import { Component, prefab } from '../../engine';
import { BaseList } from '../../module/exList/BaseList';

const IN_ROW = 4;
const CARD = 120;
const MARGIN = 16;
/** Close enough to let a fifth card look out from behind the edge. */
const SPACING = 6;

/** A few cards stand in the middle, more scroll. */
export class RefundList extends Component {
  list!: BaseList<RewardItem>;

  show(items: readonly RewardItem[]): void {
    const row = items.length * (CARD + SPACING) - SPACING;
    this.list.left = items.length > IN_ROW ? MARGIN : (this.list.node.width - row) / 2;
    this.list.setDataProvider(items);
  }
}

export default prefab(
  RefundList,
  <node width={570} height={150}>
    <BaseList
      bind="list"
      item={CommonRewardItem}
      layoutType="HORIZONTAL"
      spacing={SPACING}
      right={MARGIN}
      width={570}
      height={140}
    />
  </node>,
);
