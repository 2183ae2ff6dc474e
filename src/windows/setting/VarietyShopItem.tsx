/*
 * Draws one card of the grocery and opens the fitting purchase window when it is tapped. Two kinds
 * of record, a daily slot and a line of a coin shop, are first reduced to the same figures, so
 * that drawing and tapping need not tell them apart. Stock, kind and cooldown then decide which
 * parts of the card are visible. A timer, running while the card is enabled, counts the cooldown
 * down and redraws the whole card once it has ended.
 */
import { BaseItem } from '../../base/BaseItem';
import { CommonItem } from '../../common/CommonItem';
import { DiscountTag } from '../../common/DiscountTag';
import { Band, Heading, Panel, RedDot } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { isHaveVIP } from '../../data/playPass';
import { transResObjToList } from '../../data/rewards';
import type { VarietyData } from '../../data/state';
import type { CoinShopRow, DailyDealSlotsRow } from '../../data/tables';
import { type Label, Layout, type Node, prefab, Sprite, setGrey } from '../../engine';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { formatNum } from '../../module/tools/numbers';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import type { VarietyToggleKey } from './variety';

export type Deal = VarietyData['dailyDeal'][number];

interface GoodsRecord {
  type: VarietyToggleKey;
  coinType: string;
}
/** A slot of the day, or a line of a coin shop with what is left of it. */
export type VarietyRecord = GoodsRecord &
  ({ slot: DailyDealSlotsRow; deal: Deal } | { row: CoinShopRow; remain: number });

const PICTURE_Y = 41;
/**
 * Values of `positionType` in the slot table. Other values are treated as goods for coins.
 */
const FREE = 1;
const VIDEO = 2;

/**
 * Brings both kinds of record to one shape. Lines of a coin shop get kind 0 and discount 1, so
 * they are never taken for a box.
 */
const figuresOf = (record: VarietyRecord) => {
  if ('row' in record) {
    const { itmeID, number, exchangeNumber } = record.row;
    return { remain: record.remain, price: exchangeNumber, type: itmeID, num: number, kind: 0, discount: 1 };
  }
  const { remainCnt, price, rewards, discount } = record.deal;
  // A deal is shown by its first reward only. An empty reward list gives an empty type and the
  // amount 0 instead of an error.
  const first = transResObjToList(rewards)[0];
  return {
    remain: remainCnt,
    price,
    type: first?.type ?? '',
    num: first?.num ?? 0,
    kind: record.slot.positionType,
    discount,
  };
};

/** Something on the grocery's shelves: goods for coins, a gift, or a box for a video. */
export class VarietyShopItem extends BaseItem<VarietyRecord> {
  card!: CommonItem;
  box!: Sprite;
  discount!: DiscountTag;
  priceRow!: Node;
  coin!: Sprite;
  priceLab!: Label;
  actLab!: Label;
  videoIcon!: Node;
  coolLab!: Label;
  soldOut!: Node;
  redpoint!: Node;
  plate!: Sprite;

  protected override events() {
    return { [EventConst.REFRESH_VARIETYSHOPITEM]: this.onData };
  }

  onEnable(): void {
    // The same method reference must be given to `unschedule`, so `cool` is passed directly and
    // not wrapped in a function.
    this.schedule(this.cool, 1);
  }

  onDisable(): void {
    this.unschedule(this.cool);
  }

  private get coolDown(): number {
    const record = this.data;
    // The timer can ask before a record is set, hence the check for an empty one. Everything but a
    // video slot has no cooldown.
    if (!record || 'row' in record || record.slot.positionType !== VIDEO) return 0;
    return GameData.VarietyData.dailyVideoCoolDown?.[record.slot.positionId] ?? 0;
  }

  override onData(): void {
    const { data, coolDown } = this;
    const { remain, price, type, num, kind, discount } = figuresOf(data);
    const isLeft = remain > 0;
    const isBox = kind === FREE || kind === VIDEO;
    const asksVideo = kind === VIDEO && !isHaveVIP();
    this.card.node.active = !isBox;
    this.box.node.active = isBox;
    if (isBox) {
      // The free gift uses box picture 1; only a video box takes its number from the slot.
      const picture = 'slot' in data && kind === VIDEO ? data.slot.icon : 1;
      this.box.picture = `images/windows/setting/ui/varietyShop/variety_box_${picture}`;
      setGrey(this.box.node, !isLeft);
    } else this.card.data = { type, num, isGray: !isLeft };
    // Undefined leaves the tag without a discount, for boxes and for things sold out.
    this.discount.paid = isLeft && !isBox ? discount : undefined;
    this.soldOut.active = !isLeft;
    this.plate.node.active = isLeft;
    // Without its button the rest of a card stands in the middle.
    for (const node of [this.card.node, this.box.node, this.soldOut]) node.y = isLeft ? PICTURE_Y : 0;
    // The cooldown is tested first, so a waiting box is grey although it is still a box. Otherwise
    // boxes get 'primary' and goods 'confirm'.
    this.plate.picture = pictures.button[coolDown > 0 ? 'grey' : isBox ? 'primary' : 'confirm'];
    this.priceRow.active = isLeft && !isBox;
    this.coin.picture = paths.getItemIcon(data.coinType);
    this.priceLab.text = formatNum(price);
    // The action text and the countdown share one row of the button and exclude each other: with
    // 30 seconds left only the countdown shows, at 0 only the text.
    this.actLab.node.active = isLeft && isBox && coolDown <= 0;
    setText(this.actLab, asksVideo ? 'TASK_INFO_8' : 'ZHD_INFO_4');
    this.videoIcon.active = asksVideo && isLeft && coolDown <= 0;
    this.redpoint.active = isBox && isLeft && coolDown <= 0;
    this.showCoolDown(isLeft);
  }

  private showCoolDown(isLeft: boolean): void {
    this.coolLab.node.active = isLeft && this.coolDown > 0;
    this.coolLab.text = formatTime(this.coolDown, TimeLabelType.HMS);
  }

  private cool(): void {
    // The label is visible only if the last drawing found stock and a running cooldown, so other
    // cards do no work here. That is also why `true` can be passed below. At 2 and 1 seconds only
    // the text changes; at 0 `onData` redraws the card and hides the label, which stops further
    // redrawing.
    if (!this.coolLab.node.active) return;
    if (this.coolDown > 0) this.showCoolDown(true);
    else this.onData();
  }

  onClickBtnItem(): void {
    const { data, itemID } = this;
    const { remain, price, type, num, kind } = figuresOf(data);
    // Sold out comes before the cooldown, so a box with neither stock nor time tells the player
    // that it is gone.
    const refusal = remain <= 0 ? 'UI_STANDARD_50' : this.coolDown > 0 ? 'UI_STANDARD_48' : null;
    // List items count from 0, while the server and the purchase windows count places from 1: the
    // first card sends 1.
    const idx = itemID + 1;
    if (refusal) {
      Toast.show(t(refusal));
    } else if (kind === VIDEO && 'slot' in data) {
      // The test for `slot` lets the compiler know that the record has a deal.
      ViewManager._ins.showView(ViewType.VarietyShopBuyAdView, { data: { cfg: data.slot, data: data.deal, idx } });
    } else {
      // Free gifts take this way as well; `isFree` makes the window hide the price.
      ViewManager._ins.showView(ViewType.VarietyShopBuyView, {
        data: { coinType: data.coinType, needCnt: price, idx, shopType: data.type, type, num, isFree: kind === FREE },
      });
    }
  }
}

export default prefab(
  VarietyShopItem,
  <ComButton width={218} height={262} pressScale={0.97} onClick="onClickBtnItem">
    <Panel kind="card" left={0} right={0} top={0} bottom={0} />
    <CommonItem bind="card" />
    <Sprite bind="box" width={162} height={144} />
    <DiscountTag bind="discount" x={62} y={108} scale={0.9} />
    <Band bindNode="soldOut" text="ZHD_INFO_7" size={22} width={180} height={60} />
    <Sprite bind="plate" picture={pictures.button.confirm} width={190} height={76} y={-82}>
      <Layout bindNode="priceRow" direction="row" width={170} height={50} spacing={6} y={4}>
        <Sprite bind="coin" width={42} height={42} />
        <Heading bind="priceLab" size={28} />
      </Layout>
      <Layout direction="row" width={170} height={50} spacing={6} y={4}>
        <Sprite bindNode="videoIcon" picture="images/windows/shop/video" width={40} height={40} />
        <Heading bind="actLab" size={28} />
        <Heading bind="coolLab" size={26} />
      </Layout>
      <RedDot bindNode="redpoint" />
    </Sprite>
  </ComButton>,
);
