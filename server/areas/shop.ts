/*
 * Sells products and hands out the recurring gifts that come with some of them. The sales table
 * maps a product to a function that checks whether it may be bought, books the purchase and
 * returns the amounts; sell then adds the noble points, grants the goods and builds the answer.
 * The payment handlers use the same priceOf and sell, so limits and bookings are the same for each
 * way of buying.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { ShopData } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { DAY_MS, secondsToNextDay } from '../Clock';
import { Deed } from '../content/deeds';
import { CARD_DAYS, smithyCards } from '../content/fishing/town';
import {
  nobleLevels,
  PLAY_CARD_DAYS,
  POINTS_PER_PRICE,
  shopDailyDeals,
  shopDiamondStores,
  shopGoodsPrices,
  shopNewbieGifts,
  shopPlayCards,
  shopPrivileges,
  shopStarDiamonds,
  shopWarOrders,
  shopWelfares,
} from '../content/products';
import { amountsOf } from '../content/series';
import { demand } from '../refuse';
import { usedToday, useToday } from '../rules/calendar';
import { did } from '../rules/deeds';
import { fundDot, funds } from '../rules/funds';
import type { Sale } from '../rules/packs';
import { nobleLevel } from '../rules/privileges';
import { grant, pay } from '../rules/stock';
import type { Routes, Turn } from '../Turn';
import { festivalSales } from './dEgg';
import { visitSales } from './limit';
import { linkageReceipt, linkageSales } from './linkage';
import { noteTopUp } from './newcomer';
import { springSales } from './spring';
import { weekSales } from './weekAct';

/**
 * Records an id or refuses it if it is already there, which keeps the lists free of duplicates.
 */
const once = (list: (number | string)[], id: number | string) => {
  demand(!list.includes(id), 'claimed');
  list.push(id);
};

/** Double the first time; with the last pack of a round the next one begins. */
function purse(list: number[], rows: readonly { id: number }[], id: number): boolean {
  // Read before the list is cleared. With packs 1, 2 and 3 and a list of 1 and 2, buying 3 still
  // counts as a first time, then empties the list, and each pack is new again. Diamond packs
  // double on it, star packs add their extra amount.
  const first = !list.includes(id);
  if (first) list.push(id);
  if (rows.every((row) => list.includes(row.id))) list.length = 0;
  return first;
}

/**
 * A sale returns the amounts without granting them; that is left to sell. It refuses through
 * demand before it books anything. Where two groups share a product name, the later entry wins.
 */
const sales: Record<string, Sale> = {
  ...weekSales,
  ...linkageSales,
  ...festivalSales,
  ...springSales,
  ...visitSales,
  ...Object.fromEntries(
    shopDailyDeals.map(({ productIdentifying, buyNum, unlockLevel = 0, rewardType, rewardNum }): [string, Sale] => [
      productIdentifying,
      (me) => {
        demand(me.roleLevel >= unlockLevel, 'locked');
        // Compares the count from before this purchase: with a buyNum of 2, the counts 0 and 1
        // pass and 2 is refused.
        demand(useToday(me, productIdentifying) < buyNum, 'noneLeft');
        return amountsOf(rewardType, rewardNum);
      },
    ]),
  ),
  ...Object.fromEntries(
    shopWarOrders.map(({ productIdentifying, buyRewardType, buyRewardNum }, i): [string, Sale] => [
      productIdentifying,
      (me) => {
        // The first row belongs to the growth fund, any other to the honour fund, so the order of
        // the rows matters.
        const fund = i === 0 ? me.shop.growth : me.shop.honour;
        demand(!fund.bought, 'claimed');
        fund.bought = true;
        return amountsOf(buyRewardType, buyRewardNum);
      },
    ]),
  ),
  [shopWelfares[0]!.productIdentifying]: (me) => {
    const { buyRewardType, buyRewardNum } = shopWelfares[0]!;
    demand(!me.shop.welfare, 'claimed');
    me.shop.welfare = true;
    // The savings are remembered before they are set to 0, and go out as prestige together with
    // the gift.
    const saved = me.shop.saved;
    me.shop.saved = 0;
    return { ...amountsOf(buyRewardType, buyRewardNum), prestige: saved };
  },
  ...Object.fromEntries(
    shopDiamondStores.map(({ id, productIdentifying, rewardNum2 }): [string, Sale] => [
      productIdentifying,
      (me) => ({ diamond: rewardNum2[0]! * (purse(me.shop.diamonds, shopDiamondStores, id) ? 2 : 1) }),
    ]),
  ),
  ...Object.fromEntries(
    shopStarDiamonds.map(({ id, productIdentifying, rewardNum1, rewardNum2 }): [string, Sale] => [
      productIdentifying,
      (me) => ({ starDiamond: rewardNum2[0]! + (purse(me.shop.stars, shopStarDiamonds, id) ? rewardNum1[0]! : 0) }),
    ]),
  ),
  ...Object.fromEntries(
    shopPrivileges.map(({ productIdentifying, payGift, payGiftNum }, i): [string, Sale] => [
      productIdentifying,
      (me) => {
        // Row 0 belongs to noble level 1, hence the comparison with i and the recorded number i +
        // 1.
        demand(nobleLevel(me) > i, 'locked');
        once(me.shop.nobleGifts, i + 1);
        return amountsOf(payGift, payGiftNum);
      },
    ]),
  ),
  [shopPlayCards[0]!.productIdentifying]: (me, now) => {
    const { buyRewardType, buyRewardNum } = shopPlayCards[0]!;
    // A card still running is extended from its end, an expired one starts now. With two days
    // left, a new card therefore ends PLAY_CARD_DAYS + 2 days from now.
    me.shop.playCardUntil = Math.max(now, me.shop.playCardUntil) + PLAY_CARD_DAYS * DAY_MS;
    return amountsOf(buyRewardType, buyRewardNum);
  },
  [smithyCards[0]!.productIdentifying]: (me, now) => {
    me.fishing.cardUntil = Math.max(now, me.fishing.cardUntil) + CARD_DAYS * DAY_MS;
    return amountsOf(smithyCards[0]!.rewardType, smithyCards[0]!.rewardNum);
  },
  ...Object.fromEntries(
    shopNewbieGifts.map(({ productIdentifying, rewardType, rewardNum }): [string, Sale] => [
      productIdentifying,
      (me) => {
        once(me.shop.newbie, productIdentifying);
        return amountsOf(rewardType, rewardNum);
      },
    ]),
  ),
};

export const priceOf = (product: string): number => {
  const row = shopGoodsPrices.find(({ productIdentifying }) => productIdentifying === product);
  // A product needs both a price row and a sale of its own; an inherited property name does not
  // count as a sale. A price of 0 is valid.
  demand(row && Object.hasOwn(sales, product), 'noProduct');
  return row.commodityPrice;
};

/** Hands a product over once it is paid. Buying star diamonds makes nobody noble; spending them does. */
export function sell({ me, now }: Turn, product: string) {
  const price = priceOf(product);
  // Runs before the points are added, so a refused sale earns none.
  const rewards = sales[product]!(me, now);
  if (price > 0 && !('starDiamond' in rewards)) {
    me.shop.points += price * POINTS_PER_PRICE;
    // The same points are also counted for the day, starting from 0 if there are none yet.
    me.today.used.noblePoints = usedToday(me, 'noblePoints') + price * POINTS_PER_PRICE;
    noteTopUp(me, now);
  }
  did(me, Deed.shopping);
  // The goods are granted before shopInfo is built, so the answer shows the state after the
  // purchase.
  return {
    productId: product,
    rewards: grant(me, rewards),
    shopInfo: shopInfo(me, now),
    ...linkageReceipt(me, product),
  };
}

const flags = (list: (number | string)[]) => Object.fromEntries(list.map((id) => [id, 1]));

/**
 * Comparing lengths is enough, because each gift enters the list only once.
 */
export const hasNewbieGift = (me: Account): number => Number(me.shop.newbie.length < shopNewbieGifts.length);

export function shopInfo(me: Account, now: number): ShopData {
  const { shop } = me;
  // The level also serves as an index into nobleLevels for the progress shown; beyond the end the
  // last entry is repeated.
  const level = nobleLevel(me);
  const welfareWaits = shop.welfare && !usedToday(me, 'welfare');
  // Each level's free gift is listed once, so a list shorter than the level means that one still
  // waits.
  const nobleWaits = shop.nobleFree.length < level;
  // Relies on the daily deals containing one with a price of 0; without it the next line would
  // fail.
  const freeDeal = shopDailyDeals.find(({ productIdentifying }) => priceOf(productIdentifying) === 0)!;
  const dealWaits = usedToday(me, freeDeal.productIdentifying) < freeDeal.buyNum;
  return {
    playCardRemainTime: Math.max(0, Math.floor((shop.playCardUntil - now) / 1000)),
    shopDot: Number(welfareWaits || nobleWaits || dealWaits || fundDot(me, 'growth')),
    honorFundDot: fundDot(me, 'honor'),
    dailyDealBuyMap: Object.fromEntries(
      shopDailyDeals.map(({ productIdentifying }) => [productIdentifying, usedToday(me, productIdentifying)]),
    ),
    refreshRemainTime: secondsToNextDay(now),
    privilegeLevel: level,
    privilegeProcess: [shop.points, nobleLevels[level] ?? nobleLevels.at(-1)!],
    privilegeFreeGotInfo: flags(shop.nobleFree),
    privilegeBuyInfo: flags(shop.nobleGifts),
    growthFundBuy: Number(shop.growth.bought),
    growthFreeGotInfo: flags(shop.growth.free),
    growthGotInfo: flags(shop.growth.paid),
    roleLevel: me.roleLevel,
    honorFundBuy: Number(shop.honour.bought),
    honorFreeGotInfo: flags(shop.honour.free),
    honorGotInfo: flags(shop.honour.paid),
    arenaAllWinCount: me.arena.wins,
    welfareBuy: Number(shop.welfare),
    welfareDailyGot: usedToday(me, 'welfare'),
    welfarePrestige: shop.saved,
    diamondStoreBuyInfo: flags(shop.diamonds),
    starDiamondBuyInfo: flags(shop.stars),
    newbieGiftBuyInfo: flags(shop.newbie),
  };
}

export const shop = {
  [ServerMsg.shop_show]: ({ me, now }) => ({ shopInfo: shopInfo(me, now) }),

  /** Play money: this server is for playing at home. */
  [ServerMsg.shop_buy]: (turn) => sell(turn, turn.form.text('productId')),

  [ServerMsg.shop_voucher_buy](turn) {
    const product = turn.form.text('productId');
    const { starDiamondPrice } = shopGoodsPrices.find((row) => row.productIdentifying === product) ?? {};
    // Refuses unknown products as well as those without a price in star diamonds.
    demand(starDiamondPrice, 'noProduct');
    pay(turn.me, { starDiamond: starDiamondPrice });
    return sell(turn, product);
  },

  [ServerMsg.shop_fund_reward]({ me, now, form }) {
    const kind = form.oneOf('fundType', 'growth', 'honor');
    const id = form.whole('id', 1);
    const { rows, reached, of } = funds[kind];
    // Only the rows reached so far are searched: with 3 reached, an id from the fourth row counts
    // as not done.
    const row = rows.slice(0, reached(me)).find((one) => one.id === id);
    demand(row, 'notDone');
    const { bought, free, paid } = of(me);
    const isFree = form.flag('free');
    demand(isFree || bought, 'locked');
    // Free and paid rewards have separate lists, so a row can be claimed once in each. The paid
    // one needs the fund to be bought.
    once(isFree ? free : paid, id);
    const rewards = isFree
      ? amountsOf(row.freeRewardType, row.freeRewardNum)
      : amountsOf(row.payRewardType, row.payRewardNum);
    return { rewards: grant(me, rewards), shopInfo: shopInfo(me, now) };
  },

  [ServerMsg.shop_welfare_reward]({ me, now }) {
    demand(me.shop.welfare, 'locked');
    // The count from before this use must be 0, which allows one claim a day.
    demand(useToday(me, 'welfare') === 0, 'claimed');
    const { dayRewardType, dayRewardNum } = shopWelfares[0]!;
    return { rewards: grant(me, amountsOf(dayRewardType, dayRewardNum)), shopInfo: shopInfo(me, now) };
  },

  [ServerMsg.shop_privilege_reward]({ me, now, form }) {
    const level = form.whole('id', 1);
    // Any level up to the player's own can be claimed, in any order. Level 1 is found in row 0.
    demand(level <= nobleLevel(me), 'locked');
    once(me.shop.nobleFree, level);
    const { freeGift, freeGiftNum } = shopPrivileges[level - 1]!;
    return { rewards: grant(me, amountsOf(freeGift, freeGiftNum)), shopInfo: shopInfo(me, now) };
  },
} satisfies Routes;
