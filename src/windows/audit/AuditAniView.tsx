/*
 * Plays the comic's panels in turn and then hands over to the battle of the prologue. Each panel
 * runs its entry once, loops while it is looked at, and then moves the index on and starts the
 * next; past the last one the view closes itself by the same way as a press on close. Skipping
 * leaves out the battle too and goes straight into the game.
 */
import { BaseView } from '../../base/BaseView';
import { ScreenFit } from '../../common/ScreenFit';
import { SkipButton } from '../../common/SkipButton';
import { pictures } from '../../common/theme';
import { type Node, prefab, Skeleton, Sprite, stage, TouchStop } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { canSkip, enterGame } from './prologue';

/** Names on the comic's pages, with how much larger they are here. */
const panels: readonly (readonly [name: string, scale: number])[] = [
  ['start_anim_hw1', 1],
  ['start_anim_hw3', 1.6],
  ['start_anim_hw5', 2],
  ['start_anim_hw8', 1.9],
  ['start_anim_hw9', 1],
  ['start_anim_hw13', 1],
];

/** The story in six pictures, one after the other. */
export class AuditAniView extends BaseView {
  protected override playsOn = true;
  picture!: Skeleton;
  frame!: Node;
  skipNode!: Node;
  private now = 0;

  override onOpen(): void {
    this.skipNode.active = canSkip();
    // Shrinks the picture on screens narrower than 740 but never enlarges it: a width of 370 gives
    // 0.5.
    this.frame.scale = Math.min(1, stage.width / 740);
    this.now = 0;
    this.showSpine();
  }

  private showSpine(): void {
    // Past the end of the list both values are undefined, which is what ends the story.
    const [panel, scale] = panels[this.now] ?? [];
    if (!panel || !scale) {
      this.onClickClose();
      return;
    }
    // On the comic's pages each panel has a place of its own; here it stands in the middle.
    this.picture.onData = () => {
      const at = this.picture.bone('panel');
      // The offset is multiplied by the scale because the node is scaled as well: a bone at (300,
      // -200) with scale 2 puts the node at (-600, 400).
      if (at) this.picture.node.setPosition(-at.x * scale, -at.y * scale);
    };
    this.picture.node.scale = scale;
    // The path is set after onData, so the handler is in place whenever the data arrive.
    this.picture.path = `spine/comic/${panel}`;
    this.picture.play('show', false, () => {
      this.picture.play('init', true);
      // The 1.4 seconds start when the entry has finished, not when the panel appears.
      this.scheduleOnce(() => {
        this.now++;
        this.showSpine();
      }, 1.4);
    });
  }

  override onClickClose(): void {
    ViewManager._ins.showView(ViewType.AuditFightView, { onFail: enterGame });
    this.close();
  }

  onClickSkip(): void {
    this.close();
    enterGame();
  }
}

export default prefab(
  AuditAniView,
  <node left={0} right={0} top={0} bottom={0} with={<TouchStop />}>
    <Sprite picture={pictures.white} color={0x1d1433} left={0} right={0} top={0} bottom={0} />
    <node bind="frame">
      <Skeleton bind="picture" />
    </node>
    <node left={0} right={0} top={0} height={76} with={<ScreenFit />}>
      <SkipButton bindNode="skipNode" top={12} />
    </node>
  </node>,
);
