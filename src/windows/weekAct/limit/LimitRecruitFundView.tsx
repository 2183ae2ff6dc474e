/*
 * Lays out gifts and packs as rows along a vertical road of the visitor's stars. The page scrolls
 * to the row that matters first, then lets the rows from there on grow in one after another. A row
 * works out its state from GameData through stateOf each time it is drawn or clicked, so a claim,
 * a purchase or the refresh event needs no more than a redraw. One button serves the whole row: it
 * hands out the free gift first and sells the pack afterwards.
 */
import { BaseItem } from '../../../base/BaseItem';
import { EventCenter } from '../../../base/EventCenter';
import { LivePart } from '../../../base/LivePart';
import type { RewardRecord } from '../../../common/CommonItem';
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { dressButton } from '../../../common/dressButton';
import { HeroFigure } from '../../../common/HeroFigure';
import { Band, Heading, Panel, RedDot, TextButton } from '../../../common/kit';
import { RewardStrip } from '../../../common/RewardStrip';
import { pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { GotoType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import type { HeroStarGiftsRow } from '../../../data/tables';
import { type Label, type Node, prefab, Sprite, setGrey } from '../../../engine';
import { act } from '../../../manager/act';
import { gotoView } from '../../../manager/jumps';
import { Toast } from '../../../manager/Toast';
import type { ComButton } from '../../../module/exBtn/ComButton';
import type { BaseContent } from '../../../module/exList/BaseContent';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { appear, grow, inTurn } from '../../../module/motion';
import { dressPrice, shopBuy } from '../../shop/ShopCtl';
import { EndsIn } from '../EndsIn';
import { ownReward, roadShares, visitLeft, visitorId, visitorName, visitorStar } from './visit';

/**
 * Sent along with REFRESH_LIMITACTPAGE when the player does not own the visitor.
 */
const DRAWS = 0;

/**
 * Missing HeroTrialData counts as nothing got and nothing bought. A null star means the hero is
 * not owned, so even a step that wants 0 stars stays unreached, while an owned hero with 0 stars
 * does reach it.
 */
function stateOf({ starCondition, productIdentifying: key }: HeroStarGiftsRow) {
  const { freeGot, hasBuy } = GameData.HeroTrialData ?? {};
  const star = visitorStar();
  return { isReached: star !== null && star >= starCondition, isFreeGot: !!freeGot?.[key], isBought: !!hasBuy?.[key] };
}

/**
 * Used both as the spacing of the list and in HALF. Were the two to differ, the road pieces of
 * neighbouring rows would no longer meet: 156 + 12 makes 168 from mark to mark, 84 for each half.
 */
const GAP = 12;
/** From the star mark to halfway to the next row. */
const HALF = (156 + GAP) / 2;
/**
 * The road, its done part and the star mark share this x, which keeps them in one line.
 */
const ROAD_X = -278;

/** A step of the visitor's stars: a gift, and then a pack. */
export class LimitRecruitFundItem extends BaseItem<HeroStarGiftsRow> {
  starLab!: Label;
  starMark!: Node;
  road!: Node;
  done!: Node;
  frame!: Node;
  free!: CommonRewardItem;
  paid!: BaseContent<RewardRecord>;
  btn!: ComButton;
  red!: Node;

  override onData(): void {
    const { starCondition, productIdentifying, freeRewardType, freeRewardNum, paidRewardType, paidRewardNum } =
      this.data;
    const { isReached, isFreeGot, isBought } = stateOf(this.data);
    const isClaimable = isReached && !isFreeGot;
    this.starLab.text = starCondition ? t('UI_SUMMON_53', starCondition) : t('SC_GZ_INFO_2');
    setGrey(this.starMark, !isReached);
    // Without the hero the star is -1 rather than 0, because a stretch between two equal
    // conditions of 0 would count 0 stars as done.
    const [above, below] = roadShares(DataCfg.heroStarGifts, this.itemID, visitorStar() ?? -1);
    // The first row has no road above its mark, so its piece starts at the centre and is 84 high;
    // the others start 84 higher and are 168 high.
    const top = this.itemID ? HALF : 0;
    this.road.y = this.done.y = top;
    this.road.height = top + HALF;
    // Both pieces hang from their upper edge, so the done part grows downwards. With steps at 5,
    // 10 and 15 and a star of 9, the middle row has (9 - 7.5) / 2.5 = 0.6 above and 0 below, which
    // gives 84 * 0.6 = 50.4.
    this.done.height = top * above + HALF * below;
    // Just the first free reward is shown, whereas the pack below shows its whole list, with types
    // and amounts paired by index.
    const free = { type: ownReward(freeRewardType[0]!), num: freeRewardNum[0]!, canPreview: true };
    this.free.data = { ...free, isClaimable, isClaimed: isFreeGot };
    this.paid.setData(
      paidRewardType.map((type, i) => ({
        type: ownReward(type),
        num: paidRewardNum[i]!,
        isClaimed: isBought,
        canPreview: true,
      })),
    );
    this.red.active = isClaimable;
    // The order matters: the finished state comes first, then the free gift, and the price is left
    // for an unreached step or a pack still to be bought.
    if (isFreeGot && isBought) dressButton(this.btn, 'grey', t('SC_TH_INFO_3'), false);
    else if (isClaimable) dressButton(this.btn, 'primary', t('CLUB_UI_7'));
    else dressPrice(this.btn, productIdentifying);
    setGrey(this.btn.node, !isReached);
  }

  /** It grows in and uncovers its piece of the road. */
  enter(delay: number): void {
    grow(this.frame, 0.2, { delay });
    for (const piece of [this.road, this.done]) appear(piece, 0.05, { delay });
  }

  /**
   * Mirrors the button drawn by onData: an unreached step explains itself in a toast, then the
   * free gift goes before the pack. A purchase redraws the row only while it is still valid.
   */
  onClickBuy(): void {
    const { isReached, isFreeGot } = stateOf(this.data);
    const { productIdentifying: key, starCondition } = this.data;
    if (!isReached) {
      Toast.show(visitorStar() === null ? t('LK_ZH_15') : t('UI_SUMMON_44', visitorName(), starCondition));
    } else if (!isFreeGot) {
      act(this, { post: ServerMsg.trial_star_got, body: { key }, reward: true, then: () => this.onData() });
    } else shopBuy(key, () => this.isValid && this.onData());
  }
}
prefab(
  LimitRecruitFundItem,
  <node width={706} height={156}>
    <Sprite bindNode="road" picture={pictures.white} color={0x3d2f5c} width={18} x={ROAD_X} anchorY={1} />
    <Sprite bindNode="done" picture={pictures.white} color={0xffc53d} width={10} x={ROAD_X} anchorY={1} />
    <node bindNode="frame" width={706} height={156}>
      <Panel kind="card" width={562} height={156} x={72}>
        <CommonRewardItem bind="free" x={-212} scale={0.94} />
        <Sprite picture={pictures.white} color={0xcdb893} width={4} height={110} x={-146} />
        <RewardStrip bind="paid" width={240} scale={0.86} x={-18} />
        <TextButton bind="btn" kind="confirm" width={146} height={80} size={27} x={188} onClick="onClickBuy">
          <RedDot bindNode="red" />
        </TextButton>
      </Panel>
      <Band bindNode="starMark" bind="starLab" size={23} width={150} height={62} x={ROAD_X} />
    </node>
  </node>,
);

/** Gifts along the visitor's stars. */
export class LimitRecruitFundView extends LivePart {
  clock!: EndsIn;
  hero!: HeroFigure;
  starLab!: Label;
  list!: BaseList<HeroStarGiftsRow>;

  protected override events() {
    // The rows are the same configuration as before; refreshing them makes onData read the new
    // state.
    return { [EventConst.REFRESH_LIMITBOSSVIEW]: () => this.list.refreshItems(DataCfg.heroStarGifts) };
  }

  onOpen(): void {
    const star = visitorStar();
    this.clock.count(visitLeft);
    this.hero.heroId = visitorId();
    this.starLab.text = star === null ? t('TJ_INFO_2') : `${t('UI_SUMMON_46')} ${star}`;
    const rows = DataCfg.heroStarGifts;
    this.list.setDataProvider(rows);
    // Looks first for a free gift that can be taken now, then for the first one not taken yet, and
    // else settles on the last row. With steps at 0, 5 and 10 and a star of 5, that is row 1 while
    // its gift waits, and row 2 once the first two are taken. Packs not yet bought play no part.
    const due = rows.findIndex((row) => stateOf(row).isReached && !stateOf(row).isFreeGot);
    const open = rows.findIndex((row) => !stateOf(row).isFreeGot);
    this.list.scrollToIndex(due >= 0 ? due : open >= 0 ? open : rows.length - 1);
    // Has to follow the scrolling, or it would name the first row of the old position.
    const first = this.list.getFirstShowItemIndex();
    // Rows above the first shown one are left out, so that they use up none of the staggered
    // delays.
    const seen = this.list.items.filter((node) => node.requireComponent(LimitRecruitFundItem).itemID >= first);
    inTurn(seen, 0.05, (node, delay) => node.requireComponent(LimitRecruitFundItem).enter(delay));
  }

  onClickGoto(): void {
    if (visitorStar() === null) EventCenter.dispatchEvent(EventConst.REFRESH_LIMITACTPAGE, DRAWS);
    else gotoView(GotoType.HeroId, undefined, false, { toHeroId: visitorId() });
  }
}

export default prefab(
  LimitRecruitFundView,
  <node>
    <EndsIn bind="clock" top={0} centerX={136} />
    <node top={60} left={0} right={0} height={260}>
      <Sprite picture="images/kit/plinth" width={260} height={74} x={-190} y={-84} />
      <HeroFigure bind="hero" x={-190} y={-78} scale={0.58} />
      <Heading text="UI_SUMMON_48" size={27} width={380} height={76} x={130} y={60} fit="shrinkWrap" />
      <Heading bind="starLab" font="text" size={26} width={360} height={40} x={130} y={-6} />
      <TextButton text="TASK_INFO_7" width={190} height={78} x={130} y={-74} onClick="onClickGoto" />
    </node>
    <Sprite picture={pictures.pill} width={410} height={38} top={320} centerX={-20}>
      <Heading text="UI_SUMMON_51" font="text" size={22} width={150} height={32} x={-120} />
      <Heading text="UI_SUMMON_52" font="text" size={22} width={200} height={32} x={82} />
    </Sprite>
    <node
      left={22}
      right={22}
      top={362}
      bottom={0}
      with={<BaseList bind="list" item={LimitRecruitFundItem} spacing={GAP} top={8} bottom={20} />}
    />
  </node>,
);
