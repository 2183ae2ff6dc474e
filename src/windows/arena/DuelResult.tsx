/*
 * Shows how a duel ended, from a single call of show with the outcome and the two sides. That call
 * fills every part of the picture and keeps the outcome, which the statistics button later passes
 * on to showFightData. The owner sets onClose to learn of the closing click; the component does
 * not remove itself.
 */
import { CommonHead, type HeadRecord } from '../../common/CommonHead';
import { CloseHint, Heading, IconButton, Panel, Veil, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { Rays } from '../../common/Rays';
import { RewardRow } from '../../common/RewardRow';
import { tellLoadFailure } from '../../common/tellLoadFailure';
import { colors } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { HeroAnim } from '../../data/GameEnum';
import { transResObjToList } from '../../data/rewards';
import type { Amounts } from '../../data/state';
import { Component, type Label, Layout, type Node, prefab, Skeleton, Sprite } from '../../engine';
import { setText } from '../../module/i18n/LocalizedLabel';
import { type BattleEnd, showFightData } from '../fight/showFightData';

/** What the battle tells of its end. */
export interface DuelEnd extends Partial<BattleEnd> {
  win: boolean;
  /**
   * Id of the hero to display; 0 stands for none.
   */
  mvp: number;
  /**
   * Left out, it counts as no rewards.
   */
  rewards?: Amounts;
  /** Treasure for the guild, where guilds fight for it. */
  plunder?: number;
}

export interface Side extends HeadRecord {
  /** Under the name. */
  note?: string;
  /**
   * Without it the note is drawn in colors.ink.
   */
  noteColor?: number;
}

/** How a duel between two players ended: both of them, the best hero, the spoils. */
export class DuelResult extends Component {
  rays!: Node;
  badge!: Skeleton;
  banner!: Sprite;
  title!: Label;
  mvpFigure!: Skeleton;
  heads!: Node;
  spoilsTitle!: Node;
  spoils!: RewardRow;
  plunder!: Node;
  plunderLab!: Label;
  noReward!: Node;
  btnResult!: Node;
  /**
   * While this is null, a click to close does nothing.
   */
  onClose: (() => void) | null = null;
  /**
   * Null until show has run; onClickResult relies on it being set.
   */
  private end: DuelEnd | null = null;

  show(end: DuelEnd, mine: Side, other: Side): void {
    this.end = end;
    const { win, mvp, rewards = {}, plunder = 0 } = end;
    this.banner.picture = `images/windows/fight/fight_${win ? 28 : 29}`;
    this.rays.active = win;
    this.badge.play(win ? 'loop' : 'loop2', true);
    setText(this.title, win ? 'UI_STANDARD_29' : 'UI_STANDARD_30');
    // The handler is in place before path changes, so it is there for whatever that change sets
    // off.
    this.mvpFigure.onData = tellLoadFailure;
    // An mvp of 0 skips the hero lookup. An id without a config does not throw, since animation1
    // has a fallback.
    this.mvpFigure.path = mvp ? paths.getHeroSpine(DataProxy.getHeroCfgById(mvp)?.animation1 ?? '') : '';
    this.mvpFigure.play(win ? HeroAnim.Idle : HeroAnim.Beaten, true);
    // The order matters: mine goes to the first card, at x -162, and other to the second, at 162.
    // The heads node must therefore hold at least two SideCards.
    [mine, other].forEach((side, i) => {
      this.heads.children[i]!.getComponent(SideCard)!.show(side);
    });
    const items = transResObjToList(rewards, true);
    this.spoils.rewards = items;
    this.plunder.active = plunder > 0;
    this.plunderLab.text = `+${plunder}`;
    // The two messages exclude each other. With no items and a plunder of 0 only the "nothing"
    // line appears; a plunder of 30 alone brings up the title and "+30".
    this.noReward.active = items.length === 0 && plunder === 0;
    this.spoilsTitle.active = !this.noReward.active;
    // A battle that brought no resultData has no statistics to open, so the button goes.
    this.btnResult.active = !!end.resultData;
  }

  onClickClose(): void {
    this.onClose?.();
  }

  onClickResult(): void {
    // resultData is optional in DuelEnd. Taking it out, testing it and putting it back lets the
    // compiler see that showFightData gets a defined one.
    const { resultData, ...end } = this.end!;
    if (resultData) showFightData({ ...end, resultData });
  }
}

/**
 * Declared after DuelResult, which works because show looks the class up only when it runs, once
 * the module has loaded.
 */
class SideCard extends Component {
  head!: CommonHead;
  nameLab!: Label;
  noteLab!: Label;

  show(side: Side): void {
    this.head.init(side);
    this.nameLab.text = side.headName ?? '';
    this.noteLab.text = side.note ?? '';
    // Set on every call, so a card shown a second time does not keep the colour of an earlier
    // side.
    this.noteLab.node.color = side.noteColor ?? colors.ink;
  }
}
prefab(
  SideCard,
  <Panel kind="row" width={300} height={132}>
    <CommonHead bind="head" x={-84} scale={0.95} />
    <Words bind="nameLab" font="title" size={25} width={160} height={40} x={54} y={24} />
    <Words bind="noteLab" size={24} width={160} height={40} x={54} y={-20} />
  </Panel>,
);

export default prefab(
  DuelResult,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <node name="effectNode">
      <Rays bindNode="rays" width={760} height={760} y={210} opacity={130} />
      <Sprite bind="banner" width={560} height={190} y={500}>
        <Heading bind="title" size={56} width={400} height={80} y={6} />
      </Sprite>
      <Sprite picture="images/kit/plinth" width={320} height={90} y={58} />
      <Skeleton bind="mvpFigure" y={72} scale={0.7} />
      <Skeleton bind="badge" path="spine/windows/fight/mvp" x={-212} y={210} />
      <Panel kind="window" width={680} height={390} y={-250}>
        <node bind="heads" y={110}>
          <SideCard x={-162} />
          <SideCard x={162} />
        </node>
        <Heading plain="VS" size={34} y={110} />
        <Words bindNode="spoilsTitle" text="JJC_INFO_27" size={24} color={colors.inkSoft} y={18} />
        <RewardRow bind="spoils" y={-74} />
        <Layout bindNode="plunder" direction="row" height={100} y={-74} spacing={10} hug>
          <Sprite picture="images/windows/guild/gvg/gvgViewUI/icon_gvg" width={92} height={92} />
          <Words bind="plunderLab" font="title" size={44} />
        </Layout>
        <Words bindNode="noReward" text="JJC_INFO_45" size={28} color={colors.inkSoft} y={-56} />
      </Panel>
      <IconButton
        bindNode="btnResult"
        picture="images/windows/fight/statistics"
        width={88}
        height={88}
        y={-506}
        onClick="onClickResult"
      />
      <CloseHint y={-582} />
    </node>
  </node>,
);
