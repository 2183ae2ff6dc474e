/*
 * Plays the opening of a pack, then shows the piece it brought and hands the gain over to the
 * puzzle. onOpen() fills the panel while it is hidden and starts the pack's animation; reveal()
 * follows by timer or by a tap, and leave() follows in the same ways or from the button. isOpening
 * tells which of these two steps a tap stands for. On the way out, leave() has LKPuzzleView fly
 * the piece, or fragments for a repeated one, from the picture's place.
 */
import { BaseView } from '../../../base/BaseView';
import { Heading, TextButton, Veil, Words } from '../../../common/kit';
import { colors, pictures } from '../../../common/theme';
import { ResourceType } from '../../../data/GameEnum';
import { type Label, Layout, type Node, prefab, Skeleton, Sprite } from '../../../engine';
import { SoundManager, SoundType } from '../../../manager/SoundManager';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { t } from '../../../module/i18n/i18n';
import { grow, pop } from '../../../module/motion';
import { LKPuzzleView } from './LKPuzzleView';
import { getPuzzleImage, Mark, type PieceStars, Rarity } from './puzzles';

/**
 * Limits the flight, not the points: a score of 12 is shown as x12 and sends five fragments.
 */
const MOST_FRAGMENTS = 5;
/**
 * Seconds that the piece stays on show before leave() runs without a tap.
 */
const STAYS = 2;
/** The pack has burst, and its light covers everything. */
const REVEAL = 1.2;
/** How much there is to see when a pack opens. */
const openings: Record<string, string> = { [ResourceType.PurpleBag]: 'show_3', [ResourceType.OrangeBag]: 'show_5' };

interface Got {
  id: number;
  star: number;
  /** Points for a piece that the player has already. */
  score: number;
  type: string;
  timeNum: number;
}

/** A pack bursts open and shows its piece, which then flies to the puzzle. */
export class LKPuzzleGotView extends BaseView<Got> {
  bag!: Skeleton;
  glow!: Skeleton;
  panel!: Node;
  picture!: Sprite;
  nameLab!: Label;
  stars!: PieceStars;
  newMark!: Node;
  repeatMark!: Node;
  title!: Node;
  spare!: Node;
  spareLab!: Label;
  closeBtn!: Node;
  private isOpening = true;

  override onOpen(): void {
    const { id, star, score, type, timeNum } = this.data;
    this.picture.picture = getPuzzleImage(timeNum, id);
    this.stars.count = star;
    this.nameLab.text = t('LK_PT_18', id);
    // The score alone separates the two cases: 0 means a new piece with its title, above 0 a
    // repeated one with its points.
    this.newMark.active = score === 0;
    this.title.active = score === 0;
    this.repeatMark.active = score > 0;
    this.spare.active = score > 0;
    this.spareLab.text = `x${score}`;
    this.panel.active = false;
    this.isOpening = true;
    this.glow.node.active = false;
    this.bag.node.active = true;
    // A type without an entry, such as the blue bag, plays show_1. The pack hides itself when its
    // animation ends, independently of the REVEAL timer below.
    this.bag.play(openings[type] ?? 'show_1', false, () => {
      this.bag.node.active = false;
    });
    this.scheduleOnce(this.reveal, REVEAL);
  }

  private reveal(): void {
    // After a tap the timer from onOpen() is still waiting; left alone, it would run reveal() a
    // second time and replay the sound and the entrance.
    this.unscheduleAll();
    this.isOpening = false;
    SoundManager._ins.playEffect(SoundType.fish_result);
    grow(this.panel, 0.25, { from: 0.4 });
    this.glow.node.active = true;
    // The rarity picks the animation: a star of 3 loops 3_loop.
    this.glow.play(`${this.data.star}_loop`, true);
    grow(this.glow.node, 0.3);
    pop(this.closeBtn, 0.2, { from: 0, over: 1.2, back: 0.1 });
    this.scheduleOnce(this.leave, STAYS);
  }

  /** A tap shows the piece at once, another one goes on. */
  onClickSkip(): void {
    if (this.isOpening) {
      // After an early tap the animation has not ended yet, so its callback cannot be relied on to
      // remove the pack in time.
      this.bag.node.active = false;
      this.reveal();
    } else this.leave();
  }

  override onClickClose(): void {
    this.leave();
  }

  private leave(): void {
    const board = ViewManager._ins.getView(ViewType.LKPuzzleView)?.getComponent(LKPuzzleView);
    if (board) {
      const { id, score } = this.data;
      // Taken before close(), while the picture is still at its place; both flights expect world
      // coordinates.
      const from = this.picture.node.toWorld({ x: 0, y: 0 });
      // While this flag is set, useBag() in the puzzle ignores taps on packs, so it has to be
      // cleared on the way out.
      board._isInOpenBag = false;
      if (score > 0) board.actFragment(from, Math.min(MOST_FRAGMENTS, score));
      else board.actPuzzleAdd(from, id);
    }
    this.close();
  }
}

export default prefab(
  LKPuzzleGotView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil onClick="onClickSkip" />
    <Skeleton bind="glow" path="spine/windows/fair/rarity" y={40} />
    <node bindNode="panel">
      <Sprite bindNode="title" picture={pictures.titlePlate} width={520} height={92} y={320}>
        <Heading text="LK_PT_16" size={34} width={420} height={54} y={4} />
      </Sprite>
      <Sprite picture={pictures.dialog} width={400} height={480} y={20}>
        <Sprite picture="images/kit/panel_window" width={290} height={290} y={66} />
        <Sprite bind="picture" width={256} height={256} y={66} />
        <Words bind="nameLab" font="title" size={30} width={340} height={44} y={-110} />
        <Rarity y={-156} />
        <Mark text="TJ_INFO_1" bind="newMark" x={-140} y={210} />
        <Mark text="LK_PT_37" bind="repeatMark" x={-140} y={210} />
      </Sprite>
      <Layout bindNode="spare" direction="row" width={600} height={56} y={-260} spacing={10}>
        <Heading text="LK_PT_25" font="text" size={25} />
        <Sprite picture="images/windows/weekAct/puzzle/fragment" width={50} height={50} />
        <Heading bind="spareLab" size={29} color={colors.gold} />
      </Layout>
      <TextButton bindNode="closeBtn" text="UI_STANDARD_1" kind="confirm" width={250} y={-350} onClick="onClickClose" />
    </node>
    <Skeleton bind="bag" path="spine/windows/fair/pack" y={40} />
  </node>,
);
