/** Prices and purchases of everything that costs money, and the ways into the shop's windows. */
import { EventCenter } from '../../base/EventCenter';
import { dressButton } from '../../common/dressButton';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { type EShopType, EWarOrderType, ResourceType } from '../../data/GameEnum';
import { Global, I18Global } from '../../data/Global';
import { type RewardItem, transResDataToList } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import type { ShopDailyDealsRow } from '../../data/tables';
import { ask } from '../../manager/act';
import { features } from '../../manager/features';
import { host } from '../../manager/host';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import type { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';
import { fetchGoods, PayManager } from '../../platform/PayManager';

export interface ShopOpening {
  /**
   * Without a type, or with one whose tab is locked, ShopView begins with the daily deals.
   */
  type?: EShopType;
  /** The fund that the funds' page begins with. */
  childType?: EWarOrderType;
  /**
   * Run by ShopView once its first page is on screen.
   */
  _callback?: () => void;
}

/** Every way in starts from the shop as it is now. */
const freshShop = (open: () => void): void => ask({ get: ServerMsg.shop_show, then: open });

/**
 * Here and in the two openers below, onEnd runs at once, before the request goes out. The window
 * opens only from the request's callback, so its pages start with fresh shop data.
 */
export function openShopView(data?: ShopOpening, onEnd?: () => void): void {
  onEnd?.();
  freshShop(() => ViewManager._ins.showView(ViewType.ShopView, { data }));
}

export function openPlayCardView(onEnd?: () => void): void {
  onEnd?.();
  freshShop(() => ViewManager._ins.showView(ViewType.PlayCardView));
}

export function openNewbieGift(onEnd?: () => void): void {
  onEnd?.();
  freshShop(() => ViewManager._ins.showView(ViewType.NewbieGiftView));
}

/** What the store of the device asks; empty while its list has not come or lacks the product. */
function storePrice(key: string): string {
  const list = I18Global.shopProductConf;
  if (!list) return '';
  // On iOS the list maps product keys to amounts beside one currency code: 'USD' and '4.99' give
  // 'USD4.99'. If either is missing the result is empty, and getPrice falls back to its own table.
  if (host.shell?.system === 'ios') return list.currencyCode && list[key] ? `${list.currencyCode}${list[key]}` : '';
  // Elsewhere the list holds entries with their own price text. If a product occurs twice, the
  // last entry counts.
  const entries = Object.values(list) as { productId?: string; price?: string }[];
  return entries.findLast(({ productId }) => productId === key)?.price ?? '';
}

/** The price as this build shows it. */
export function getPrice(product: string): string {
  const row = DataProxy.getPurchaseInfo(product);
  // A product without a row still gets a text here; dressPrice checks for the row itself and never
  // shows this one.
  if (!row) return '999999';
  // Checked before the choice of currency, so a free product shows the same word in every build.
  if (row.commodityPrice === 0) return t('TASK_INFO_8');
  // In the app the store's own price comes first, then the dollar price of the table, such as
  // $4.99. Other builds show commodityPrice, so 30 gives ￥30.
  return Global.isAPP ? storePrice(row.productKey) || `$${row.usPrice}` : `￥${row.commodityPrice}`;
}

/**
 * False for an unknown product, since a missing row gives undefined and not 0.
 */
export const isFree = (product: string): boolean => DataProxy.getPurchaseInfo(product)?.commodityPrice === 0;

/** Gives a button the price that a tap would pay; what has no price can't be bought. */
export function dressPrice(button: ComButton, product: string, words = getPrice(product)): void {
  if (DataProxy.getPurchaseInfo(product)) {
    // The colour sets free products apart from those that cost something.
    dressButton(button, isFree(product) ? 'primary' : 'confirm', words);
    return;
  }
  console.error(`No price for "${product}"`);
  dressButton(button, 'grey', '', false);
}

export interface BuyOptions {
  /** For what cannot be paid with star diamonds. */
  skipVoucher?: boolean;
}

/** Sells a product, for star diamonds when they suffice; `onBought` gets the answer once the goods are there. */
export function shopBuy(product: string, onBought?: (answer: any) => void, options: BuyOptions = {}): void {
  // Without options, star diamonds are considered first.
  const { skipVoucher = false } = options;
  const row = DataProxy.getPurchaseInfo(product);
  if (!row) {
    console.error(`No price for "${product}"`);
    return;
  }
  const stars = DataProxy.getResourceCnt(ResourceType.StarDiamond);
  // Star diamonds are used only if the product has both prices and the player holds enough: at a
  // price of 60, 60 stars suffice and 59 don't. Everything else, free products included, goes
  // through PayManager.
  if (skipVoucher || !row.commodityPrice || !row.starDiamondPrice || row.starDiamondPrice > stars) {
    PayManager._ins.pay({ productId: product, callback: onBought });
    return;
  }
  // Only handed on as callFunc here; opening the tip window spends nothing by itself.
  const payWithStars = () => fetchGoods(ServerMsg.shop_voucher_buy, { productId: product }, onBought);
  ViewManager._ins.showView(ViewType.StarDiamondBuyTipView, {
    data: { callFunc: payWithStars, commodityPrice: row.starDiamondPrice },
  });
}

/**
 * A deal without an unlock level, or with 0, is always listed. One with level 20 appears as soon
 * as the role reaches 20.
 */
export const getDailyDealList = (): ShopDailyDealsRow[] =>
  DataCfg.shopDailyDeals.filter(({ unlockLevel }) => !unlockLevel || unlockLevel <= GameData.PlayerData.roleLevel);

/** How often a daily deal can still be bought today. */
export const dealsLeft = ({ productIdentifying, buyNum }: ShopDailyDealsRow): number =>
  buyNum - (GameData.ShopData.dailyDealBuyMap?.[productIdentifying] ?? 0);

/**
 * Looks at the first reward of a tier and no further. With a type given, another type in first
 * place counts as 0, and so does a missing amount.
 */
const firstAmounts = (types: readonly string[], amounts: readonly number[], type?: string) =>
  !type || types[0] === type ? (amounts[0] ?? 0) : 0;

/** All diamonds of the growth fund's tiers. */
export const getWarOrderAllBuyDiamond = (): number =>
  DataCfg.shopGrowthFunds.reduce(
    (sum, { payRewardNum, freeRewardNum }) => sum + payRewardNum[0]! + freeRewardNum[0]!,
    0,
  );

/** All medals of one kind of the honour fund's tiers. */
export const getWarOrderAllBuyMedal = (medal: string): number =>
  DataCfg.shopHonorFunds.reduce(
    (sum, { payRewardType, payRewardNum, freeRewardType, freeRewardNum }) =>
      sum + firstAmounts(payRewardType, payRewardNum, medal) + firstAmounts(freeRewardType, freeRewardNum, medal),
    0,
  );

/**
 * What openBuyView needs for its window. Titles and descriptions are text keys, translated there.
 */
interface Offer {
  product: string;
  title: TextKey;
  desc: TextKey;
  now: RewardItem[];
  later: RewardItem[];
  onBought?: () => void;
}

/**
 * Turns an offer into the finished texts and lists that ShopBuyView shows.
 */
function openBuyView({ product, title, desc, now, later, onBought }: Offer): void {
  ViewManager._ins.showView(ViewType.ShopBuyView, {
    data: {
      title: t(title),
      desc: t(desc),
      btnLab: getPrice(product),
      rewards1: now,
      rewards2: later,
      // Whether stars or money pay is decided in shopBuy after the tap, by the stars held at that
      // moment.
      buyCallBack: () => shopBuy(product, onBought),
    },
  });
}

/**
 * Announces the purchase by event, so this module needs no reference to the window that shows the
 * funds.
 */
const fundBought = () => EventCenter.dispatchEvent(EventConst.REFRESH_WARORDERUI);

/**
 * The later strip is a single card with the sum over all tiers, free and paid: tiers of 100 + 20
 * and 200 + 30 show 350.
 */
export function openGrowthBuyView(): void {
  const row = DataCfg.shopWarOrders[EWarOrderType.GrowthFund]!;
  openBuyView({
    product: row.productIdentifying,
    title: 'SC_ZL_INFO_11',
    desc: 'SC_ZL_INFO_14',
    now: transResDataToList(row.buyRewardType, row.buyRewardNum, true),
    later: [{ type: ResourceType.Diamond, num: getWarOrderAllBuyDiamond(), canPreview: true }],
    onBought: fundBought,
  });
}

/**
 * One card for each kind of medal, summed over the tiers. A tier with 10 medal1 paid and 5 medal2
 * free adds 10 to the first card and 5 to the second.
 */
export function openHonorBuyView(): void {
  const row = DataCfg.shopWarOrders[EWarOrderType.HonorFund]!;
  openBuyView({
    product: row.productIdentifying,
    title: 'SC_ZL_INFO_12',
    desc: 'SC_ZL_INFO_14',
    now: transResDataToList(row.buyRewardType, row.buyRewardNum, true),
    later: ['medal1', 'medal2'].map((type) => ({ type, num: getWarOrderAllBuyMedal(type), canPreview: true })),
    onBought: fundBought,
  });
}

/**
 * The prestige comes from the player's shop data, while the other rewards come from the table's
 * first row. The later strip shows the daily reward as the table has it, not multiplied by a
 * number of days. The caller brings its own onBought in place of the funds' event.
 */
export function openWelfareBuyView(onBought?: () => void): void {
  const row = DataCfg.shopWelfares[0]!;
  openBuyView({
    product: row.productIdentifying,
    title: 'SC_ZS_INFO_12',
    desc: 'SC_ZS_INFO_11',
    now: [
      ...transResDataToList(row.buyRewardType, row.buyRewardNum, true),
      { type: 'prestige', num: GameData.ShopData.welfarePrestige },
    ],
    later: transResDataToList(row.dayRewardType, row.dayRewardNum, true),
    onBought,
  });
}

// Runs when this module is loaded, and makes the three openers reachable through features without
// importing this module.
Object.assign(features, { openShopView, openPlayCardView, openNewbieGift });
