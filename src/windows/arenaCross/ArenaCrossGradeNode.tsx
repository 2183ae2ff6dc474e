/*
 * Draws a player's grade, stage and stars, animates a change between two states, and rolls heads
 * while an opponent is looked for. initGrade receives the new state and a status that selects the
 * animation. The badge and the matching node take turns: actMatching shows the heads and actShow
 * brings the badge back. Pictures change inside swap callbacks, so the old state stays visible
 * until the motion reaches that point.
 */
import { Heading, IconButton } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { Component, type Label, Mask, type Node, prefab, Sprite, Tween, tween } from '../../engine';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { appear, bob, grow, inTurn, settle, swap } from '../../module/motion';
import { GradeBadge } from './GradeBadge';
import { GradeStatusType, getGradeName, KING, STARS } from './grades';

/**
 * Keeps grade and stage in the range 1 to 5, so 0 becomes 1 and 7 becomes 5.
 */
const within = (value: number) => Math.max(1, Math.min(5, value));
const star = (on: boolean) => `images/windows/arenaCross/star_${on ? 'on' : 'off'}`;
const setStar = (node: Node, on: boolean) => {
  node.getComponent(Sprite)!.picture = star(on);
};
/**
 * The strip has 12 heads at steps of 190. Eleven steps, 2090 in all, bring the last one into the
 * window.
 */
const HEADS = 12;
const HEAD = 190;
const ROLL_SECONDS = 1;

/** The player's grade, and how it changes; while an opponent is looked for, heads roll by in its place. */
export class ArenaCrossGradeNode extends Component {
  badge!: Node;
  mark!: GradeBadge;
  stars!: Node;
  kingStar!: Node;
  kingStarLab!: Label;
  gradeLab!: Label;
  matchNode!: Node;
  headContent!: Node;
  matchLoading!: Node;

  onEnable(): void {
    bob(this.mark.node, 10, 1.3);
  }

  initGrade(gradeNumber: number, stageNumber: number, stars: number, status = GradeStatusType.None): void {
    const [grade, stage] = [within(gradeNumber), within(stageNumber)];
    const isKing = grade === KING;
    const draw = () => {
      this.mark.show(grade, stage);
      this.showStars(stars, isKing);
    };
    this.gradeLab.text = getGradeName(grade);
    const { icon, stageNum } = this.mark;
    // An earlier call may have left these nodes in motion. They are settled before a new animation
    // starts, so that two do not work on the same node.
    for (const node of [icon.node, stageNum.node, this.kingStar, ...this.stars.children]) settle(node);
    switch (status) {
      case GradeStatusType.UpGrade:
      case GradeStatusType.DownGrade:
        play(status === GradeStatusType.UpGrade ? 'aCross_upGrade' : 'aCross_downGrade');
        // The badge changes inside the swap, and the stars start from the same callback, so they
        // never show the new count beside the old grade.
        swap(icon.node, 0.35, () => {
          this.mark.show(grade, stage);
          this.renewStars(stars, isKing);
        });
        break;
      case GradeStatusType.UpStage:
      case GradeStatusType.DownStage:
        if (status === GradeStatusType.UpStage) play('aCross_upStar');
        swap(stageNum.node, 0.15, () => this.mark.show(grade, stage));
        // The stars wait 0.3 s to let the stage number change first.
        this.renewStars(stars, isKing, 0.3);
        break;
      default:
        // The new state is drawn before the star moves, and changeStar relies on that. A status
        // that reaches this branch and is neither None nor UpStar is shown as a lost star.
        draw();
        if (status !== GradeStatusType.None) this.changeStar(stars, isKing, status === GradeStatusType.UpStar);
    }
  }

  private showStars(stars: number, isKing: boolean): void {
    this.stars.active = !isKing;
    this.kingStar.active = isKing;
    // The highest grade has one star with a count in place of the row. At zero the count is blank
    // and the star is unlit. In the row, 2 stars light positions 0 and 1.
    this.kingStarLab.text = stars > 0 ? stars : '';
    setStar(this.kingStar, stars > 0);
    for (const [i, node] of this.stars.children.entries()) setStar(node, i < stars);
  }

  /** One after the other they shrink away and grow back as they are now. */
  private renewStars(stars: number, isKing: boolean, from = 0): void {
    // Must be tested before showStars, which switches the row on or off. A visible row is changed
    // star by star; when the display moves to or from the single star there is nothing to swap, so
    // the new one is drawn and grown at once.
    if (!isKing && this.stars.active) {
      const renew = (node: Node, delay: number, i: number) => swap(node, 0.2, () => setStar(node, i < stars), delay);
      inTurn(this.stars.children, 0.1, renew, from);
      return;
    }
    this.showStars(stars, isKing);
    inTurn(isKing ? [this.kingStar] : this.stars.children, 0.1, (node, delay) => grow(node, 0.2, { delay }));
  }

  /** The star that came or went. */
  private changeStar(stars: number, isKing: boolean, isGain: boolean): void {
    play(isGain ? 'aCross_upStar' : 'aCross_downStar');
    // With the new count already drawn, a gain to 2 concerns index 1, the last lit star, and a
    // loss down to 2 concerns index 2, the first unlit one. An index outside the row ends the
    // method.
    const node = isKing ? this.kingStar : this.stars.children[isGain ? stars - 1 : stars];
    if (!node) return;
    if (isGain) {
      grow(node, 0.35, { from: 2.4 });
      appear(node, 0.2);
      return;
    }
    // The lost star was already drawn unlit, so it is lit again to be seen going out. The single
    // star stays lit as long as any are left.
    setStar(node, true);
    swap(node, 0.25, () => setStar(node, isKing && stars > 0));
  }

  /** Pops in. */
  actShow(delay: number): void {
    this.matchNode.active = false;
    this.badge.active = true;
    grow(this.node, 0.2, { delay });
  }

  /** Heads roll by and stop at the opponent's. */
  actMatching(head: number | string, onEnd: () => void): void {
    this.matchNode.active = true;
    this.badge.active = false;
    play('aCross_matching');
    // Sorting touches the fresh array made by map, so the order in DataCfg is kept. The random
    // comparator gives a different mix each time.
    const heroes = DataCfg.heroIllustrates.map(({ uuid }) => uuid).sort(() => Math.random() - 0.5);
    this.headContent.children.forEach((node, i) => {
      // The last place is kept for the opponent. A short list repeats through the modulo, and the
      // lower bound of 1 avoids a remainder by zero: with no heroes the lookup gives undefined and
      // the opponent's head fills in.
      const shown = i < HEADS - 1 ? heroes[i % Math.max(1, heroes.length)] : head;
      node.getComponent(Sprite)!.picture = paths.getHeadImg(shown ?? head);
    });
    // A roll that is still running would go on pulling at the strip and call its own onEnd, so it
    // is stopped before the strip returns to its start.
    Tween.stopOf(this.headContent);
    this.headContent.y = 0;
    // Slows down towards the opponent's head, holds it for 0.25 s and then calls onEnd, 1.25 s
    // after the start.
    tween(this.headContent)
      .to(ROLL_SECONDS, { y: (HEADS - 1) * HEAD }, 'sineOut')
      .delay(0.25)
      .call(onEnd)
      .start();
  }

  update(dt: number): void {
    // Scaled by dt, the ring turns 180 degrees a second at any frame rate, and only while matching
    // is shown.
    if (this.matchNode.active) this.matchLoading.angle -= 180 * dt;
  }

  onClickBtnInfo(): void {
    ViewManager._ins.showView(ViewType.ArenaCrossFightRecordView);
  }
}

/**
 * Declared below the class that uses it. This works because the methods run after the whole module
 * has been evaluated.
 */
const play = (name: keyof typeof SoundType) => SoundManager._ins.playEffect(SoundType[name]);

/**
 * Heads are stacked downwards, so raising the strip brings the later ones into the mask, which is
 * one step high. Each is 10 smaller than the step, which leaves a gap between them.
 */
export default prefab(
  ArenaCrossGradeNode,
  <node width={440} height={520}>
    <node bind="badge">
      <GradeBadge bind="mark" y={40} />
      <node bind="stars" y={-182}>
        {Array.from({ length: STARS }, (_, i) => (
          <Sprite picture={star(false)} width={76} height={74} x={(i - 1) * 84} y={i === 1 ? -10 : 0} />
        ))}
      </node>
      <Sprite bindNode="kingStar" picture={star(true)} width={96} height={94} y={-176} active={false}>
        <Heading bind="kingStarLab" size={38} y={-4} />
      </Sprite>
      <Heading bind="gradeLab" size={46} y={268} color={colors.gold} />
      <IconButton
        picture="images/windows/fight/statistics"
        width={64}
        height={64}
        x={178}
        y={-92}
        onClick="onClickBtnInfo"
      />
    </node>
    <node bind="matchNode" active={false}>
      <Sprite bindNode="matchLoading" picture="images/windows/arenaCross/ring" width={330} height={330} y={30} />
      <node width={HEAD} height={HEAD} y={30} with={<Mask />}>
        <node bind="headContent">
          {Array.from({ length: HEADS }, (_, i) => (
            <Sprite width={HEAD - 10} height={HEAD - 10} y={-i * HEAD} />
          ))}
        </node>
      </node>
      <Heading text="RANK_INFO_08" size={38} y={-190} />
    </node>
  </node>,
);
