/*
 * Sells festival packs in two sections of one scrolling column, those limited per day and those
 * limited for the whole event. The configured rows are joined with the player's purchase counts,
 * and each item turns its row into the form that the shared shop card shows. Once a purchase calls
 * back, an event makes the view fill both sections again. Opening also picks the section to start
 * at and begins a redraw of the reset countdown every second.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { type CoinRecord, CoinRow } from '../../../common/CommonCoinNeedItem';
import { Band, FullScreen, Heading, Words } from '../../../common/kit';
import { colors } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import { transResDataToList } from '../../../data/rewards';
import type { DoubleDanGiftsRow } from '../../../data/tables';
import { type Label, Layout, Mask, type Node, prefab, ScrollView, Sprite } from '../../../engine';
import { BaseContent } from '../../../module/exList/BaseContent';
import { t } from '../../../module/i18n/i18n';
import type { TextKey } from '../../../module/i18n/TextKey';
import { formatTime, TimeLabelType } from '../../../module/tools/time';
import { type Pack, PackCard, PackItem } from '../../shop/PackItem';
import { shopBuy } from '../../shop/ShopCtl';
import { EndsIn } from '../EndsIn';
import { festivalLeft } from './festival';

/**
 * The numbers are compared with `limitType` in the configuration, so they must keep their values;
 * `Activity` follows on as 2.
 */
enum Limit {
  Day = 1,
  Activity,
}
/**
 * `_buyCnt` is not part of the configured row: `rowsOf` adds it from the player's data.
 */
type GiftRow = DoubleDanGiftsRow & { _buyCnt: number };

export class DEggGiftItem extends PackItem<GiftRow> {
  protected override get pack(): Pack {
    const { describe, productIdentifying, limitNum, _buyCnt, rewardType, rewardNum } = this.data;
    // A limit of 3 with 1 bought leaves 2. A count above the limit gives 0 instead of a negative
    // number, which the `left === 0` test for sold out relies on.
    const left = Math.max(0, limitNum - _buyCnt);
    return {
      title: describe,
      product: productIdentifying,
      isSoldOut: left === 0,
      limit: t('SC_TH_INFO_5', left),
      rewards: transResDataToList(rewardType, rewardNum, true),
    };
  }

  onClickBuy(): void {
    // The event is sent from the callback, so the sections are not filled again at the tap itself.
    shopBuy(this.data.productIdentifying, () => EventCenter.dispatchEvent(EventConst.UPDATE_DEGG_GIFT_VIEW));
  }
}
prefab(DEggGiftItem, <PackCard />);

/**
 * Purchase counts are kept by product identifier, not by row id. A missing record or product
 * counts as 0, and the spread copies each row so that the shared configuration stays unchanged.
 */
const rowsOf = (limit: Limit): GiftRow[] =>
  DataCfg.doubleDanGifts
    .filter(({ limitType }) => limitType === limit)
    .map((row) => ({ ...row, _buyCnt: GameData.DEggData.giftBuy?.[row.productIdentifying] ?? 0 }));

/** Packs of the day, and of the whole festival. */
export class DEggGiftView extends BaseView {
  coins!: BaseContent<CoinRecord>;
  clock!: EndsIn;
  scroll!: ScrollView;
  column!: Layout;
  resetLab!: Label;
  daily!: BaseContent<GiftRow>;
  dailyBox!: Layout;
  festivalTitle!: Node;
  festival!: BaseContent<GiftRow>;
  festivalBox!: Layout;

  /**
   * Both refill events lead to `fill` alone, so the player's place in the list is not moved as it
   * is in `onOpen`.
   */
  protected override events() {
    return {
      [EventConst.UPDATE_DEGG_GIFT_VIEW]: this.fill,
      [EventConst.EVENTS_RENEWED]: this.fill,
      [EventConst.UPDATE_RESOURCE]: this.drawCoins,
    };
  }

  override onOpen(): void {
    this.clock.count(festivalLeft);
    this.fill();
    for (const packs of [this.daily, this.festival]) packs.actBaseListShow(true);
    // The two boxes come before the column that holds them, since their heights decide where the
    // festival title lies. The scroll target below reads that position, so it needs the finished
    // layout.
    for (const box of [this.dailyBox, this.festivalBox, this.column]) box.force();
    // With no daily packs at all, `every` is true and the view also starts at the festival
    // section.
    const isDayOver = rowsOf(Limit.Day).every(({ _buyCnt, limitNum }) => _buyCnt >= limitNum);
    // Positions below the top of the column are negative. A title at `y` -500 with a height of 70
    // gives 500 - 35 = 465, its upper edge.
    this.scroll.scrollTo({ y: isDayOver ? -this.festivalTitle.y - this.festivalTitle.height / 2 : 0 });
    this.schedule(this.drawReset, 1);
    // Drawn once by hand, so the countdown does not have to wait for the first tick of the
    // schedule.
    this.drawReset();
    this.drawCoins();
  }

  private drawCoins(): void {
    const type = ResourceType.StarDiamond;
    // With none of this resource in hand the list is empty, so the coin is left out instead of
    // showing zero.
    this.coins.setData(DataProxy.getResourceCnt(type) ? [{ type, num: 0 }] : []);
  }

  private fill(): void {
    this.daily.setData(rowsOf(Limit.Day));
    this.festival.setData(rowsOf(Limit.Activity));
  }

  private drawReset(): void {
    const { resetCountdown } = GameData.DEggData;
    // A countdown that is zero, negative or missing fails the comparison and leaves the line
    // blank.
    this.resetLab.text =
      resetCountdown > 0 ? t('activity_dan_info_44', formatTime(resetCountdown, TimeLabelType.HMS)) : '';
  }
}

/**
 * `bindNode` is optional because only the festival title is needed by name, as the scroll target
 * in `onOpen`.
 */
const SectionTitle = ({ text, bindNode }: { text: TextKey; bindNode?: string }) => (
  <Band bindNode={bindNode} text={text} size={30} width={400} height={70} />
);
/**
 * One name fills two fields: `daily` binds the content as `daily` and its layout as `dailyBox`.
 * The view must declare both.
 */
const Packs = ({ bind }: { bind: string }) => (
  <Layout
    bind={`${bind}Box`}
    direction="column"
    width={706}
    spacing={20}
    paddingTop={14}
    hug
    with={<BaseContent bind={bind} item={DEggGiftItem} />}
  />
);

export default prefab(
  DEggGiftView,
  <FullScreen title="activity_dan_info_24" background="images/windows/weekAct/festival">
    <CoinRow bind="coins" right={14} top={28} width={180} />
    <Sprite picture="images/windows/weekAct/festival_gift" width={706} height={180} top={118} centerX={0}>
      <Heading text="activity_dan_info_25" size={38} width={380} height={54} x={-130} y={36} align="left" />
      <Heading text="activity_dan_info_26" font="text" size={23} width={380} height={36} x={-130} y={-8} align="left" />
      <EndsIn bind="clock" x={-140} y={-56} scale={0.86} />
    </Sprite>
    <node left={22} right={22} top={306} bottom={126} with={[<ScrollView bind="scroll" />, <Mask />]}>
      <Layout
        bind="column"
        name="content"
        direction="column"
        anchorY={1}
        width={706}
        spacing={18}
        paddingBottom={20}
        hug
      >
        <SectionTitle text="activity_dan_info_27" />
        <Words bind="resetLab" size={24} width={500} height={34} color={colors.white} />
        <Packs bind="daily" />
        <SectionTitle text="activity_dan_info_28" bindNode="festivalTitle" />
        <Packs bind="festival" />
      </Layout>
    </node>
  </FullScreen>,
);
