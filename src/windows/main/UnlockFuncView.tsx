/*
 * Celebrates opened features in rounds: each takes all rows waiting in the list, shows the first
 * name on the animation and lines up the others below. The end of the animation, or a touch on the
 * veil, starts the next round. When a round finds the list empty, the view closes and reports that
 * the celebration is over. The list is shared with whoever opened the view, which is how later
 * rows get in.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { Heading, Ribbon, Veil } from '../../common/kit';
import { pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import type { FunctionUnlockRow } from '../../data/tables';
import { type Label, Layout, type Node, prefab, Skeleton, Sprite } from '../../engine';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { BaseContent } from '../../module/exList/BaseContent';
import { inOneLine, t } from '../../module/i18n/i18n';
import { dropIn, SECONDS_TO_SEE } from './appear';

/** When the first name has come, and the pause from one name to the next. */
const FIRST_SECONDS = 0.8;
const NEXT_SECONDS = 0.3;
/** By this share the party lasts longer for each further name. */
const LONGER = 0.14;

class FurtherFeature extends BaseItem<FunctionUnlockRow> {
  label!: Label;

  override onData(): void {
    this.label.text = inOneLine(t(this.data.name));
  }
}
prefab(
  FurtherFeature,
  <Sprite picture={pictures.titlePlate} width={340} height={76}>
    <Heading bind="label" size={34} width={290} height={50} y={3} />
  </Sprite>,
);

/** Celebrates newly opened features, all that have opened together in one go. More may join the list meanwhile. */
export class UnlockFuncView extends BaseView<FunctionUnlockRow[]> {
  spine!: Skeleton;
  unlockNode!: Node;
  unlockFuncLab!: Label;
  titleNode!: Node;
  further!: BaseContent<FunctionUnlockRow>;
  /**
   * False at the start of each round, so that every batch of names can be seen before a touch
   * skips it.
   */
  private canPass = false;

  onLoad(): void {
    // Hung on a bone, the first name follows the animation's movement.
    this.spine.boneNode('node_label2').addChild(this.unlockNode);
    this.unlockNode.setPosition(0, 0);
  }

  override onOpen(): void {
    this.celebrate();
  }

  private celebrate(): void {
    // A touch can start a round while timers of the last one are pending; a leftover one could let
    // the new round be skipped too early.
    this.unscheduleAll();
    // Empties the array in place instead of replacing it, so rows added to the same array during
    // the animation are found by the next round and none is shown twice.
    const [first, ...further] = this.data.splice(0);
    if (!first) {
      // Closed first, so that listeners to the event find this view already on its way out.
      this.close();
      EventCenter.dispatchEvent(EventConst.UNLOCK_FUNCTION_ANIM_END);
      return;
    }
    this.canPass = false;
    this.scheduleOnce(() => (this.canPass = true), SECONDS_TO_SEE);
    SoundManager._ins.playEffect(SoundType.unlock_function);
    this.unlockFuncLab.text = inOneLine(t(first.name));
    this.further.setData(further);
    // Two further names give 1 / 1.28, about 0.78 of the speed, so the animation lasts 1.28 times
    // as long and leaves time to read them.
    this.spine.timeScale = 1 / (1 + LONGER * further.length);
    this.spine.play('show', false, () => this.celebrate());
    dropIn(this.titleNode, 0.1);
    dropIn(this.unlockFuncLab.node, FIRST_SECONDS);
    // Follows setData, which provides these items. An itemID of 0 drops in at 0.8 + 0.3 = 1.1
    // seconds, the next at 1.4.
    for (const { node, itemID } of this.further._items) dropIn(node, FIRST_SECONDS + NEXT_SECONDS * (itemID + 1));
  }

  onClickVeil() {
    if (!this.canPass) return false;
    this.celebrate();
  }
}

export default prefab(
  UnlockFuncView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil onClick="onClickVeil" />
    <node y={120}>
      <Skeleton bind="spine" path="spine/windows/main/unlock" />
      <node bind="unlockNode">
        <Heading bind="unlockFuncLab" size={40} width={420} height={56} />
      </node>
      <Ribbon bindNode="titleNode" text="UI_MAIN_11" y={250} />
      <Layout
        direction="column"
        width={340}
        anchorY={1}
        y={-150}
        spacing={10}
        hug
        with={<BaseContent bind="further" item={FurtherFeature} />}
      />
    </node>
  </node>,
);
