/*
 * Tests the shop from whole pages down to single functions for prices, dots and privileges. A
 * simulated player answers server messages; its account plays the server's side, while GameData is
 * the client's copy, and DataProxy.updateData carries an answer from one to the other. Tests
 * change either side by hand, so it matters which one they touch. Pages open over time, hence the
 * waits with until.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { EventCenter } from '../../base/EventCenter';
import { FootTab } from '../../common/FootTab';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { EShopType } from '../../data/GameEnum';
import { Global, I18Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import { Label } from '../../engine';
import { host, type NativeShell } from '../../manager/host';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';
import { VarietyToggleKey } from '../setting/variety';
import { open, playEachTest, until } from '../testKit';
import { getPrivilegeItemData, PrivilegeMark } from './privileges';
import { getPrice, openShopView, shopBuy } from './ShopCtl';
import { havePrivilegeBtnRed, isHaveDotGrowth } from './shopDots';
import { WelfareView } from './WelfareView';

const play = playEachTest();
const views = ViewManager._ins;
/**
 * A shallow copy taken at load; afterEach writes it back because the price test changes
 * Global.isAPP.
 */
const before = { ...Global };

beforeEach(() => {
  // Set before enter, so that the game starts at level 20, and shop_show then fills ShopData from
  // that account.
  play.player.account.roleLevel = 20;
  play.enter();
  DataProxy.updateData(play.player.ask(ServerMsg.shop_show));
});

afterEach(() => {
  Object.assign(Global, before);
  host.shell = null;
  I18Global.shopProductConf = null;
});

it('opens on the tab that is asked for when it is unlocked, and marks what can be claimed', async () => {
  openShopView({ type: EShopType.WarOrder });
  // Looked up at each call, because the view is destroyed and opened again below; a kept reference
  // would point to the old one.
  const shop = () => views.getViewComponent(ViewType.ShopView);
  await until(() => shop()?.node.opacity === 255);
  const tabs = () => shop()!.tabRow.children.map((tab) => tab.getComponent(FootTab)!);
  expect(shop()!.body.children.map(({ name }) => name)).toEqual(['WarOrderView']);
  expect(tabs().map(({ redpoint }) => redpoint.active)).toEqual([true, true, false, false, false]);

  views.destroyView(ViewType.ShopView);
  // Only the client's level drops. The fund page is locked at level 1, so the shop falls back to
  // the daily deals.
  GameData.PlayerData.roleLevel = 1;
  openShopView({ type: EShopType.WarOrder });
  await until(() => shop()?.node.opacity === 255);
  expect(shop()!.body.children.map(({ name }) => name)).toEqual(['DailyDealView']);
});

it('hands the welfare card’s gift out again when a day begins before the open page', async () => {
  // The card and its claim are made on the account first; the second shop_show brings both to the
  // client, so the page opens with the gift already claimed.
  Object.assign(play.player.account.shop, { welfare: true });
  play.player.ask(ServerMsg.shop_welfare_reward);
  DataProxy.updateData(play.player.ask(ServerMsg.shop_show));
  openShopView({ type: EShopType.Welfare });
  // Gives undefined until the page exists, which until takes as not yet.
  const gift = () => views.getViewComponent(ViewType.ShopView)?.body.getComponentsInChildren(WelfareView)[0]?.btn.node;
  const says = (text: TextKey) =>
    gift()
      ?.getComponentsInChildren(Label)
      .some((label) => label.text === t(text));
  await until(() => says('UI_STANDARD_60'));
  // Moves the clock by 24 × 3,600,000 ms, one day. The page isn't reopened by the test, so the
  // changed label must come from the open shop itself.
  play.game.clock.turn(24 * 3_600_000);
  GameData.ShopData.refreshRemainTime = 0;
  await until(() => says('UI_STANDARD_59'));
});

it('asks for star diamonds when they suffice, else takes money; gifts and star diamonds themselves are never paid so', async () => {
  // Records which dialog would open without opening it.
  const asks = vi.spyOn(views, 'showView').mockImplementation(() => undefined);
  const bought = vi.fn();
  const price = DataProxy.getPurchaseInfo('pay1002')!.starDiamondPrice;
  // Having exactly the price is enough to be asked, one star less isn't. The last two cases hold
  // 999 stars and still go straight to the purchase.
  const cases: [product: string, stars: number, skipVoucher: boolean, asksForStars: boolean][] = [
    ['pay1002', price, false, true],
    ['pay1002', price - 1, false, false],
    ['pay1001', 999, false, false],
    ['pay5001', 999, true, false],
  ];
  for (const [product, stars, skipVoucher, asksForStars] of cases) {
    // Without this, calls[0] would still be the dialog of an earlier case.
    asks.mockClear();
    bought.mockClear();
    GameData.ResourceData.starDiamond = stars;
    shopBuy(product, bought, { skipVoucher });
    expect([product, stars, asks.mock.calls[0]?.[0]]).toEqual([
      product,
      stars,
      asksForStars ? ViewType.StarDiamondBuyTipView : undefined,
    ]);
    // The purchase ends later; waiting keeps its callback from being counted in the next case.
    if (!asksForStars) await until(() => bought.mock.calls.length > 0);
  }
  // The stars are set on both sides: the client's count decides whether to ask, the account's has
  // to cover the payment.
  play.player.account.stock.starDiamond = price;
  GameData.ResourceData.starDiamond = price;
  shopBuy('pay1002', bought);
  bought.mockClear();
  // Stands in for the player's confirmation, as the dialog itself was never built.
  (asks.mock.lastCall![1]!.data as any).callFunc();
  await until(() => bought.mock.calls.length > 0);
  // Two, because the second case already bought this product once with money.
  expect(GameData.ShopData.dailyDealBuyMap!.pay1002).toBe(2);
  expect(DataProxy.getResourceCnt('starDiamond')).toBe(0);
});

it('shows the price of the store, of the tables, or of the web', () => {
  const { productKey, usPrice, commodityPrice } = DataProxy.getPurchaseInfo('pay1002')!;
  // Sets up the three inputs that the price depends on: app or web, the system, and the store's
  // list.
  const priceIn = (isAPP: boolean, system: 'ios' | 'android', list: object | null) => {
    Global.isAPP = isAPP;
    host.shell = { system } as NativeShell;
    I18Global.shopProductConf = list;
    return getPrice('pay1002');
  };
  const entry = (price: string) => ({ productId: productKey, price });
  // The store's price counts only with a currency: without currencyCode the next line falls back
  // to the dollar price of the tables.
  expect(priceIn(true, 'ios', { currencyCode: 'TWD', [productKey]: '30' })).toBe('TWD30');
  expect(priceIn(true, 'ios', { [productKey]: '30' })).toBe(`$${usPrice}`);
  // Both entries carry the same product id, and the later one wins.
  expect(priceIn(true, 'android', [entry('a'), entry('b')])).toBe('b');
  expect(priceIn(true, 'android', [])).toBe(`$${usPrice}`);
  expect(priceIn(false, 'ios', null)).toBe(`￥${commodityPrice}`);
  expect(getPrice('nothing')).toBe('999999');
});

it('points at unclaimed noble gifts on either side of a page, and at tiers within reach', () => {
  // Level 3 with gifts 1 and 3 taken leaves only gift 2. Page 1 finds it to the right, page 2 has
  // it on neither side, page 3 finds it to the left. Pages 4 and 9 lie above the level, so their
  // right side is empty.
  Object.assign(GameData.ShopData, { privilegeLevel: 3, privilegeFreeGotInfo: { 1: 1, 3: 1 } });
  const arrows = [1, 2, 3, 4, 9].map((page) => Object.values(havePrivilegeBtnRed(page)));
  expect(arrows).toEqual([
    [false, true],
    [false, false],
    [true, false],
    [true, false],
    [true, false],
  ]);

  // With the free rewards of tiers 1 to 4 taken, nothing waits at level 20 until the fund is
  // bought; then the paid rewards count as well.
  const allFree = { 1: 1, 2: 1, 3: 1, 4: 1 };
  Object.assign(GameData.ShopData, { roleLevel: 20, growthFreeGotInfo: allFree, growthFundBuy: 0 });
  expect(isHaveDotGrowth()).toBe(false);
  GameData.ShopData.growthFundBuy = 1;
  expect(isHaveDotGrowth()).toBe(true);
});

it('lists what a noble level adds before what it improves', () => {
  expect(new Set(getPrivilegeItemData(1).map(({ type }) => type))).toEqual(new Set([PrivilegeMark.kept]));
  const marks = getPrivilegeItemData(3).map(({ type }) => type);
  // Sorts a copy, since sort works in place and marks would otherwise be compared with itself.
  expect(marks).toEqual([...marks].sort((one, other) => other - one));
  expect(marks).toContain(PrivilegeMark.added);
  expect(marks).toContain(PrivilegeMark.improved);
});

it('brings the doubles back with the last pack of a round', () => {
  const packs = DataCfg.shopDiamondStores.map(({ productIdentifying }) => productIdentifying);
  // Buys each pack once in table order and counts the entries marked as bought: five purchases
  // raise the count, the sixth empties it.
  const bought = packs.map((product) => {
    const { shopInfo } = play.player.ask(ServerMsg.shop_buy, `productId=${product}`);
    return Object.keys(shopInfo.diamondStoreBuyInfo).length;
  });
  expect(bought).toEqual([1, 2, 3, 4, 5, 0]);
});

it('sells what the dialog shows, or nothing', async () => {
  DataProxy.updateData(play.player.ask(ServerMsg.grocery_show));
  // Takes the first deal that costs something, passing over free ones.
  const place = GameData.VarietyData.dailyDeal.findIndex(({ price }) => price > 0);
  const { price: needCnt, rewards } = GameData.VarietyData.dailyDeal[place]!;
  const [[type, num]] = Object.entries(rewards) as [[string, number]];
  const dialog = await open(ViewType.VarietyShopBuyView, {
    ...{ coinType: 'diamond', needCnt, type, num, isFree: false },
    ...{ idx: place + 1, shopType: VarietyToggleKey.DailyDeal },
  });
  // The offer hasn't changed, so a refresh must leave the dialog open.
  EventCenter.dispatchEvent(EventConst.VARIETY_SHOP_VIEW_REFRESH);
  expect(views.isShow(ViewType.VarietyShopBuyView)).toBe(true);
  // The day turns while the player thinks.
  GameData.VarietyData.dailyDeal[place]!.price = needCnt + 1;
  // The dialog still holds the old price, one less than the offer now. The click must close it
  // without sending a request.
  dialog.onClickBtnBuy();
  expect(views.isShow(ViewType.VarietyShopBuyView)).toBe(false);
  expect(play.asked.some((request) => request.includes(ServerMsg.grocery_daily_deal))).toBe(false);
});
