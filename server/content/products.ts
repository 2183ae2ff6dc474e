/*
 * Builds the shop's tables: what is on sale, at what price, and what a purchase brings. Product
 * ids tie them together: `prices` holds the amounts, and the deals, purses, noble levels and gifts
 * build their ids from a number, so a new entry needs its price there too. Rewards and privileges
 * are written as plain objects, and small helpers turn them into parallel lists in which the same
 * position belongs together.
 */
import { UnlockCondition } from '../../src/data/GameEnum';
import type { Amounts } from '../../src/data/state';
import type {
  ShopDailyDealsRow,
  ShopDiamondStoresRow,
  ShopGoodsPricesRow,
  ShopGrowthFundsRow,
  ShopHonorFundsRow,
  ShopLocksRow,
  ShopNewbieGiftsRow,
  ShopPlayCardsRow,
  ShopPrivilegePoolsRow,
  ShopPrivilegesRow,
  ShopStarDiamondsRow,
  ShopWarOrdersRow,
  ShopWelfaresRow,
} from '../../src/data/tables';
import { festivalPrices } from './dEgg';
import { visitPrices } from './limit';
import { linkagePrices } from './linkage';
import { listed, upTo } from './series';
import { springPrices } from './spring';
import { weekPrices } from './weekAct';

/** What a noble level, the welfare card or the play pass makes better. The numbers are those of the texts. */
export const Privilege = {
  idleGold: 1,
  idleExp: 2,
  idleHours: 4,
  quickPatrols: 5,
  trials: 7,
  friends: 11,
  noAds: 13,
  shrineJump: 19,
} as const;
export type PrivilegeKind = keyof typeof Privilege;
/**
 * Shares are kept as fractions, 0.05 for five percent; the other privileges are counts or a plain
 * 1.
 */
const isShare = (kind: PrivilegeKind) => kind === 'idleGold' || kind === 'idleExp';

/**
 * `noAds` and `shrineJump` get -1 because they are only ever given as 1 here, with no amount worth
 * showing.
 */
export const shopPrivilegePools: ShopPrivilegePoolsRow[] = (Object.keys(Privilege) as PrivilegeKind[]).map((kind) => ({
  privilegeDes: `SC_GZ_MS_${Privilege[kind]}`,
  privilegeType: Privilege[kind],
  digitalDisplayType: kind === 'noAds' || kind === 'shrineJump' ? -1 : isShare(kind) ? 0 : 1,
}));

type Benefits = Partial<Record<PrivilegeKind, number>>;
/**
 * The three lists come from one object and so keep the same order. Only the shown number is
 * scaled: `idleGold: 0.15` gives the parameter 0.15 and shows 15, while `quickPatrols: 2` stays 2
 * in both.
 */
const benefits = (given: Benefits) => ({
  privilegeType: Object.keys(given).map((kind) => Privilege[kind as PrivilegeKind]),
  privilegeParameter: Object.values(given),
  showParameter: Object.entries(given).map(([kind, value]) =>
    isShare(kind as PrivilegeKind) ? Math.round(100 * value) : value,
  ),
});

const buyRewards = (rewards: Amounts) => ({
  buyRewardType: Object.keys(rewards),
  buyRewardNum: Object.values(rewards),
});

/** Everything sold for money, by its product id. A price of 0 is a gift. */
const prices: Record<string, number> = {
  pay1001: 0,
  pay1002: 6,
  pay1003: 12,
  pay1004: 18,
  pay1005: 12,
  pay1006: 30,
  pay1007: 98,
  pay2001: 98,
  pay2002: 68,
  pay3001: 68,
  pay4001: 6,
  pay4002: 30,
  pay4003: 68,
  pay4004: 128,
  pay4005: 328,
  pay4006: 648,
  pay5001: 6,
  pay5002: 30,
  pay5003: 68,
  pay5004: 128,
  pay5005: 328,
  pay5006: 648,
  ...Object.fromEntries(upTo(10).map((level) => [`pay6${String(level).padStart(3, '0')}`, 6 * level])),
  pay7001: 30,
  pay8001: 6,
  pay8002: 12,
  pay8003: 18,
  pay8004: 30,
  pay9001: 30,
  ...weekPrices,
  ...linkagePrices,
  ...festivalPrices,
  ...springPrices,
  ...visitPrices,
};

/**
 * The dollar price takes one dollar for every six units, rounded up, less a cent: 68 gives 12 and
 * so 11.99, 6 gives 0.99. Gifts are handled apart, since the same sum would make them cost -0.01.
 */
export const shopGoodsPrices: ShopGoodsPricesRow[] = Object.entries(prices).map(([productIdentifying, price]) => ({
  productIdentifying,
  commodityPrice: price,
  usPrice: price === 0 ? 0 : Number((Math.ceil(price / 6) - 0.01).toFixed(2)),
  productKey: `lantern.${productIdentifying}`,
  // A star diamond is worth a unit of the price; their own packs cannot be paid with them.
  starDiamondPrice: productIdentifying.startsWith('pay5') ? 0 : price,
}));

/** The funds and the welfare card come a little later than the other tabs. */
export const fundsLock: ShopLocksRow = { id: 2, unlockCondition: UnlockCondition.HonorLevel, unlockNum: 6 };
export const shopLocks: ShopLocksRow[] = [
  fundsLock,
  { id: 3, unlockCondition: UnlockCondition.HonorLevel, unlockNum: 8 },
];

/**
 * The id also picks the product, so deal 2 is `pay1002` at a price of 6. `more` is spread last and
 * therefore wins over the columns set before it.
 */
const deal = (id: number, name: number, buyNum: number, rewards: Amounts, more: Partial<ShopDailyDealsRow> = {}) => ({
  id,
  giftBagName: `SC_TH_MS_${name}`,
  productIdentifying: `pay${1000 + id}`,
  buyNum,
  ...listed(rewards),
  ...more,
});

export const shopDailyDeals: ShopDailyDealsRow[] = [
  deal(1, 1, 1, { diamond: 20, gold_1: 1 }),
  deal(2, 2, 2, { recruitRoll: 5, diamond: 60 }, { discount: 0.4 }),
  deal(3, 3, 2, { gold_2: 3, diamond: 120 }, { discount: 0.5 }),
  deal(4, 4, 2, { exp_2: 4, coinMinting2: 2 }, { discount: 0.5 }),
  deal(5, 5, 3, { bread: 60, speedReel: 10 }, { unlockLevel: 18 }),
  deal(6, 6, 3, { holyLight: 30 }, { unlockLevel: 30 }),
  deal(7, 7, 3, { holyLight: 110, crystalLight: 5 }, { unlockLevel: 30, discount: 0.9 }),
];

/** The growth fund, then the honour fund. */
export const shopWarOrders: ShopWarOrdersRow[] = [
  { productIdentifying: 'pay2001', ...buyRewards({ diamond: 980 }) },
  { productIdentifying: 'pay2002', ...buyRewards({ diamond: 680 }) },
];

/**
 * One step of a fund, with what it gives for free and what it gives to those who paid. The caller
 * adds the column that says when the step is reached.
 */
const tier = (id: number, free: Amounts, pay: Amounts) => ({
  id,
  freeRewardType: Object.keys(free),
  freeRewardNum: Object.values(free),
  payRewardType: Object.keys(pay),
  payRewardNum: Object.values(pay),
});

/** With what comes at once, the diamonds are worth twenty times the price. */
export const shopGrowthFunds: ShopGrowthFundsRow[] = [5, 10, 15, 20, 25, 30, 40, 50, 60, 80, 100, 120].map(
  (protagonistLevel, i) => ({ ...tier(i + 1, { diamond: 50 + 10 * i }, { diamond: 600 + 175 * i }), protagonistLevel }),
);

/**
 * Medals alternate while the amounts keep growing with the step: 5 victories bring 10 of `medal1`
 * free and 60 paid, 15 victories bring 12 and 75 of `medal2`.
 */
export const shopHonorFunds: ShopHonorFundsRow[] = [5, 15, 30, 50, 80, 120, 170, 230, 300, 400].map(
  (victorySessions, i) => {
    const medal = i % 2 === 0 ? 'medal1' : 'medal2';
    return { ...tier(i + 1, { [medal]: 10 + 2 * i }, { [medal]: 60 + 15 * i }), victorySessions };
  },
);

export const shopWelfares: ShopWelfaresRow[] = [
  {
    productIdentifying: 'pay3001',
    ...buyRewards({ diamond: 680 }),
    dayRewardType: ['diamond', 'gold_1'],
    dayRewardNum: [60, 2],
    ...benefits({ idleHours: 4, quickPatrols: 1 }),
  },
];

/**
 * Fills only the second pair of reward columns; whatever belongs in the first is up to the caller.
 */
const purse = (key: string, amount: number) => ({ rewardType2: [key], rewardNum2: [amount] });
/**
 * Ten diamonds for each unit of price, in the order of `pay4001` to `pay4006`. The product is
 * found by position, so an amount put in between would shift the later ones to other prices.
 */
const purses = [60, 300, 680, 1280, 3280, 6480];

export const shopDiamondStores: ShopDiamondStoresRow[] = purses.map((amount, i) => ({
  id: i + 1,
  productIdentifying: `pay${4001 + i}`,
  ...purse('diamond', amount),
}));
/**
 * The amounts equal the prices of `pay5001` to `pay5006`. The first number is a tenth of that,
 * rounded up: 6 gives 1, 68 gives 7, 648 gives 65.
 */
export const shopStarDiamonds: ShopStarDiamondsRow[] = [6, 30, 68, 128, 328, 648].map((amount, i) => ({
  id: i + 1,
  productIdentifying: `pay${5001 + i}`,
  ...purse('starDiamond', amount),
  rewardNum1: [Math.ceil(amount / 10)],
}));

/** Noble points up to each level; a purchase brings ten for each unit of its price. */
export const nobleLevels = [60, 300, 900, 2000, 4000, 8000, 15_000, 30_000, 60_000, 120_000];
/**
 * A purchase at 6 brings 60 points, just what the first noble level asks for.
 */
export const POINTS_PER_PRICE = 10;

/**
 * A privilege that a level lacks is left out rather than set to 0, so it doesn't appear in the
 * lists at all. Level 1 has only the two idle shares; level 8 has 0.4 of each, 2 quick patrols, 4
 * idle hours, the shrine jump, 2 trials and 20 friends. The shares are rounded because 0.05 * 3 is
 * not exactly 0.15 in floating point.
 */
export const shopPrivileges: ShopPrivilegesRow[] = nobleLevels.map((_, i) => {
  const level = i + 1;
  const free = { diamond: 100 * level, recruitRoll: 2 * level };
  const paid = { diamond: 120 * level, exp_2: 2 * level, gold_2: 2 * level };
  return {
    ...benefits({
      idleGold: Number((0.05 * level).toFixed(2)),
      idleExp: Number((0.05 * level).toFixed(2)),
      ...(level >= 2 ? { quickPatrols: Math.ceil(level / 4) } : {}),
      ...(level >= 3 ? { idleHours: Math.floor(level / 2) } : {}),
      ...(level >= 3 ? { shrineJump: 1 } : {}),
      ...(level >= 4 ? { trials: Math.floor(level / 4) } : {}),
      ...(level >= 5 ? { friends: 5 * (level - 4) } : {}),
    }),
    freeGift: Object.keys(free),
    freeGiftNum: Object.values(free),
    payGift: Object.keys(paid),
    payGiftNum: Object.values(paid),
    productIdentifying: `pay6${String(level).padStart(3, '0')}`,
  };
});

export const PLAY_CARD_DAYS = 30;
export const shopPlayCards: ShopPlayCardsRow[] = [
  { productIdentifying: 'pay7001', ...buyRewards({ diamond: 300 }), ...benefits({ noAds: 1, quickPatrols: 2 }) },
];

/**
 * Product and text are numbered apart: the third gift is `pay8003` but is described by
 * `SC_XSLB_5`.
 */
const gift = (id: number, text: number, rewards: Amounts): ShopNewbieGiftsRow => ({
  productIdentifying: `pay${8000 + id}`,
  describe: `SC_XSLB_${text}`,
  ...listed(rewards),
});

export const shopNewbieGifts: ShopNewbieGiftsRow[] = [
  gift(1, 1, { hero_111: 1, diamond: 100 }),
  gift(2, 2, { fragment_111: 60, exp_2: 2 }),
  gift(3, 5, { recruitRoll: 15 }),
  gift(4, 6, { coinMinting3: 3, gold_3: 2, shareDebris: 10 }),
];
