import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { Heading, Veil } from '../../common/kit';
import { EventConst } from '../../data/EventConst';
import type { FunctionUnlockRow } from '../../data/tables';
import { type Label, type Node, prefab, Skeleton } from '../../engine';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { setText } from '../../module/i18n/LocalizedLabel';
import { dropIn } from './appear';

/** Announces newly opened features, one after the other; more may join the list while it plays. */
export class UnlockFuncView extends BaseView<FunctionUnlockRow[]> {
  spine!: Skeleton;
  unlockNode!: Node;
  unlockFuncLab!: Label;
  titleNode!: Node;

  onLoad(): void {
    this.spine.boneNode('node_label2').addChild(this.unlockNode);
    this.unlockNode.setPosition(0, 0);
  }

  override onOpen(): void {
    this.playNext();
  }

  private playNext(): void {
    const row = this.data.shift();
    if (!row) {
      this.close();
      EventCenter.dispatchEvent(EventConst.UNLOCK_FUNCTION_ANIM_END);
      return;
    }
    SoundManager._ins.playEffect(SoundType.unlock_function);
    setText(this.unlockFuncLab, row.name);
    this.spine.play('show', false, () => this.playNext());
    dropIn(this.titleNode, 0.1);
    dropIn(this.unlockFuncLab.node, 0.8);
  }
}

export default prefab(
  UnlockFuncView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil onClick={null} opacity={150} />
    <node y={120}>
      <Skeleton bind="spine" path="spine/windows/main/unlock" />
      <node bind="unlockNode">
        <Heading bind="unlockFuncLab" size={40} width={420} height={56} />
      </node>
      <Heading bindNode="titleNode" text="UI_MAIN_11" size={52} width={560} height={70} y={190} />
    </node>
  </node>,
);
