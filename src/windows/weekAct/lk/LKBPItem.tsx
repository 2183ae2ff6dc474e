/*
 * Draws one row of the guidebook, with a free and a paid prize beside the level, and lets the
 * player claim or buy what is missing. Each row carries the shared passport, and a few small
 * functions derive from it whether the level is reached and which prizes wait. The item keeps no
 * state of its own: a claim is posted, and the new passport goes out by event for the guidebook to
 * redraw.
 */
import { BaseItem } from '../../../base/BaseItem';
import { EventCenter } from '../../../base/EventCenter';
import type { RewardRecord } from '../../../common/CommonItem';
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { HeroFigure } from '../../../common/HeroFigure';
import { Band, Heading, Panel } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { ResourceType } from '../../../data/GameEnum';
import type { Passport } from '../../../data/records';
import { ServerMsg } from '../../../data/ServerMsg';
import type { LinkagePassportRewardsRow } from '../../../data/tables';
import { type Label, Layout, type Node, prefab, Skeleton, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { ComButton } from '../../../module/exBtn/ComButton';
import { isItemHero } from '../../../module/tools/items';

export interface PassRow extends LinkagePassportRewardsRow {
  /**
   * Progress of the whole guidebook and not of this level; its claims are looked up by the row's
   * rewardId.
   */
  passport: Passport;
  isLast: boolean;
  /** Sells what the level still lacks. */
  buyPoints: () => void;
}

/**
 * Points still missing at the level under way: 40 of 100 gives 60. Surplus points count as 0 and
 * not as a negative lack.
 */
export const lackOf = ({ pProgress: [gained, need] }: Passport): number => Math.max(0, need - gained);

/**
 * The passport's level is the one being worked on, so it counts only when its points are full. At
 * level 3 with 40/100, levels 1 and 2 are reached; with 100/100, level 3 is too.
 */
export const isReached = ({ level, passport }: PassRow): boolean =>
  passport.pLvl > level || (passport.pLvl === level && lackOf(passport) === 0);
/**
 * The heading has level 0 and nothing to claim, so it is ruled out first.
 */
const freeWaits = (row: PassRow) => row.level > 0 && isReached(row) && !row.passport.nGot[row.rewardId];
/**
 * Also needs the paid track to have been bought. Levels reached before the purchase begin to wait
 * as soon as it is made.
 */
const paidWaits = (row: PassRow) =>
  row.level > 0 && isReached(row) && !!row.passport.pBuy && !row.passport.pGot[row.rewardId];
export const canClaim = (row: PassRow): boolean => freeWaits(row) || paidWaits(row);

/** What a level gives: a card, or a hero as he lives. */
class PassPrize extends BaseItem<RewardRecord> {
  /** 1 is free, 2 deluxe. */
  track = 1;
  light!: Skeleton;
  cell!: CommonRewardItem;
  figure!: HeroFigure;

  override onData(): void {
    // Gives the hero behind an item, or a falsy value for ordinary things; that one value decides
    // between card and figure.
    const hero = isItemHero(this.data.type);
    this.cell.data = this.data;
    this.cell.card.node.active = !hero;
    this.figure.heroId = hero;
    this.light.node.active = !!this.data.isClaimable;
    // The track picks the animation, loop_1 or loop_2, so it must be 1 or 2.
    this.light.play(`loop_${this.track}`, true);
    // The mark of what was claimed stays in front.
    this.cell.gotedNode.siblingIndex = -1;
  }
}
prefab(
  PassPrize,
  <node width={120} height={120}>
    <Skeleton bind="light" path="spine/windows/fair/prize" />
    <CommonRewardItem bind="cell">
      <HeroFigure bind="figure" y={-60} scale={0.32} />
    </CommonRewardItem>
  </node>,
);

/** A level of the guidebook; the first row is the heading of its two tracks. */
export class LKBPItem extends BaseItem<PassRow> {
  back!: Sprite;
  heading!: Node;
  body!: Node;
  lineUp!: Sprite;
  lineDown!: Sprite;
  badge!: Sprite;
  lvLab!: Label;
  free!: PassPrize;
  paid!: PassPrize;
  lock!: Node;
  btnGot!: Node;
  btnBuy!: Node;
  buyLab!: Label;

  override onData(): void {
    const row = this.data;
    const { level, passport, isLast, rewardId, freeRewardType, freeRewardNum, payRewardType, payRewardNum } = row;
    const isHeading = level === 0;
    // Both parts are set on every call, so an item that receives another row can turn from heading
    // to level and back.
    this.heading.active = isHeading;
    this.body.active = !isHeading;
    this.lineUp.node.active = !isHeading;
    this.lineDown.node.active = !isLast;
    const lit = isReached(row);
    const color = (on: boolean) => (on ? 0xffc53d : 0x6a5590);
    this.lineUp.node.color = color(lit);
    this.lineDown.node.color = color(passport.pLvl > level + 1 || lackOf(passport) === 0);
    this.back.node.color = lit ? 0xffffff : 0xd6cbe0;
    // The heading needs none of what follows; its body is hidden and may keep old values.
    if (isHeading) return;
    this.badge.picture = `images/windows/weekAct/ui/lk/bp/bg_${lit ? 3 : 12}`;
    this.lvLab.text = level;
    const card = (type: string[], num: number[], waits: boolean, got: unknown) => ({
      type: type[0]!,
      num: num[0],
      canPreview: true,
      isClaimable: waits,
      isClaimed: !!got,
    });
    this.free.data = card(freeRewardType, freeRewardNum, freeWaits(row), passport.nGot[rewardId]);
    this.paid.data = card(payRewardType, payRewardNum, paidWaits(row), passport.pGot[rewardId]);
    // A lock on the paid prize doesn't stop the free one from being claimed.
    this.lock.active = !passport.pBuy;
    // One button serves both tracks and shows as soon as either prize waits.
    this.btnGot.active = canClaim(row);
    const lack = lackOf(passport);
    // Points are sold just for the level under way, and only while some are missing. Both buttons
    // stand on the same spot, so they must never be active together.
    this.btnBuy.active = !canClaim(row) && level === passport.pLvl && !!passport.buy && lack > 0;
    // Price of all missing points at once: a lack of 60 at a rate of 2 would read x120.
    this.buyLab.text = `x${lack * DataCfg.constConfig.scoreCostDiamond}`;
  }

  onClickBtnBpGot(): void {
    act(this, {
      post: ServerMsg.linkage_pass_got,
      body: { id: this.data.rewardId },
      reward: true,
      // The passport from the answer travels with the event, so its receivers can redraw without
      // asking again.
      done: ({ passport }) => EventCenter.dispatchEvent(EventConst.LK_UPDATE_BP_VIEW, passport),
    });
  }

  onClickBtnBpBuy(): void {
    // Left to whoever built the row, which keeps the purchase out of the item.
    this.data.buyPoints();
  }
}

/**
 * The two line halves are 74 high and centred at 37 and -37, so together they span the full 148 of
 * the row and can meet those of its neighbours.
 */
export default prefab(
  LKBPItem,
  <node width={706} height={148}>
    <Panel bind="back" kind="row" width={706} height={140} />
    <Sprite bind="lineUp" picture={pictures.white} width={12} height={74} y={37} />
    <Sprite bind="lineDown" picture={pictures.white} width={12} height={74} y={-37} />
    <node bindNode="heading">
      <Band text="LK_TXMS_INFO_6" size={30} width={240} height={72} x={-190} />
      <Sprite picture={pictures.titlePlate} width={230} height={72} x={160}>
        <Heading text="LK_TXMS_INFO_7" size={30} width={160} height={44} y={4} />
      </Sprite>
    </node>
    <node bindNode="body">
      <PassPrize bind="free" x={-190} />
      <Sprite bind="badge" width={72} height={72}>
        <Heading bind="lvLab" size={30} width={60} height={42} y={2} />
      </Sprite>
      <PassPrize bind="paid" track={2} x={130} />
      <Sprite bindNode="lock" picture={pictures.lock} width={40} height={40} x={176} y={46} />
      <ComButton
        bindNode="btnGot"
        width={130}
        height={72}
        x={276}
        onClick="onClickBtnBpGot"
        with={<Sprite picture={pictures.button.primary} />}
      >
        <Heading text="CLUB_UI_7" size={25} width={110} height={40} y={3} />
      </ComButton>
      <ComButton
        bindNode="btnBuy"
        width={130}
        height={72}
        x={276}
        onClick="onClickBtnBpBuy"
        with={<Sprite picture={pictures.button.confirm} />}
      >
        <Layout direction="row" width={120} height={44} spacing={2} y={3}>
          <Sprite picture={paths.getItemIcon(ResourceType.Diamond)} width={36} height={36} />
          <Heading bind="buyLab" size={22} />
        </Layout>
      </ComButton>
    </node>
  </node>,
);
