/*
 * Holds what the town around the fisheries deals in: daily orders, shelves, baits, the two stores
 * and the card. Orders are written as short pairs and unrolled into rows, which `isWanted` then
 * checks against a fish by way of `catchRow`. Baits are defined once, and `baitAttrs` gives their
 * attributes to the diamond store as well.
 */
import type { Amounts } from '../../../src/data/state';
import type {
  SmithyBoxroomsConfigRow,
  SmithyCardsConfigRow,
  SmithyDailyOrdersConfigRow,
  SmithyDiamondShopsConfigRow,
  SmithyRefreshTicketsConfigRow,
} from '../../../src/data/tables';
import { listed, tidy, upTo } from '../series';
import { catchRow, Display, Gear, type GearAttr, Kind } from './catch';

/** Orders by their stars: what is wanted, and how many. A kind is 1 to 4, a single fish has its own number. */
type Wanted = [what: number, amount: number];
/**
 * Returns its arguments unchanged; the parameter type is what makes each literal a pair.
 */
const wanted = (...list: Wanted[]) => list;
/**
 * All rows must be equally long, eleven orders each, because numbering multiplies by the length of
 * the first.
 */
const orders: Wanted[][] = [
  [
    ...wanted([1, 3], [2, 2], [1, 4], [4, 2], [1, 5], [2, 3], [4, 3]),
    ...wanted([21005, 1], [21002, 2], [21001, 2], [24004, 1]),
  ],
  [
    ...wanted([1, 6], [2, 4], [3, 1], [2, 5], [3, 2], [2, 6], [4, 4]),
    ...wanted([21003, 2], [22007, 1], [23001, 1], [24009, 1]),
  ],
  [
    ...wanted([1, 9], [2, 7], [3, 3], [1, 10], [2, 8], [4, 6], [4, 7]),
    ...wanted([22001, 3], [22013, 1], [24020, 1], [22024, 1]),
  ],
  [
    ...wanted([2, 10], [3, 4], [4, 9], [1, 14], [3, 5], [4, 10], [2, 12]),
    ...wanted([23012, 1], [23010, 1], [22027, 2], [24029, 2]),
  ],
  [
    ...wanted([4, 14], [3, 8], [2, 16], [1, 20], [23013, 2], [23017, 1], [23018, 2]),
    ...wanted([23020, 1], [24032, 1], [23024, 1], [23025, 1]),
  ],
];

const ORDERS_A_STAR = orders[0]!.length;
const BRING = 'DIAOYU_161';
const KITCHEN = 'DIAOYU_164';

export const smithyDailyOrders: SmithyDailyOrdersConfigRow[] = orders.flatMap((row, stars) =>
  row.map(([equip, typeNum], i) => {
    // Counts on through all stars from 0. The second order of star 3 has place 23, hence number
    // 24, the texts 47 and 48, and a reward of 30 + 90 + 5 = 125.
    const place = stars * ORDERS_A_STAR + i;
    return {
      uuid: place + 1,
      name: `DIAOYU_ZSDD_${place * 2 + 1}`,
      name1: `DIAOYU_ZSDD_${place * 2 + 2}`,
      desc: i % 2 ? BRING : KITCHEN,
      star: stars + 1,
      type: equip <= Kind.being ? 1 : 2,
      equip,
      typeNum,
      rewardNum: 30 + stars * 45 + (i % 4) * 5,
    };
  }),
);
/**
 * Relies on numbers running from 1 without a gap in table order.
 */
export const orderRow = (uuid: number): SmithyDailyOrdersConfigRow => smithyDailyOrders[uuid - 1]!;
/** How often an order of each star comes. */
export const starOdds = [0.34, 0.3, 0.2, 0.11, 0.05];
export const ORDERS_A_DAY = 3;

/**
 * An order of type 1 accepts any fish of its kind, type 2 only the one fish. A number unknown to
 * `catchRow` fits no kind and gives false; sundries do not fit either, as kinds in orders end at
 * 4.
 */
export const isWanted = ({ type, equip }: SmithyDailyOrdersConfigRow, fish: number): boolean =>
  type === 1 ? catchRow(fish)?.equipType === equip : equip === fish;

/**
 * Limits begin with [2, 1, 1, 1] at level 1, where the first kind has one place extra, and reach
 * [7, 6, 6, 5] at level 20. The silver cost is split into steps, three at first and eight from
 * level 16 on, each dearer than the last.
 */
export const SHELF_LEVELS = 20;
/** A shelf of a kind grows at every fourth level, each kind in its turn. */
export const smithyBoxrooms: SmithyBoxroomsConfigRow[] = upTo(SHELF_LEVELS).map((level) => ({
  level,
  equipDepositLimit: [0, 1, 2, 3].map((kind) => 1 + Math.floor((level + 2 - kind) / 4) + (kind === 0 ? 1 : 0)),
  buySilverCost: upTo(Math.min(8, 2 + Math.ceil(level / 3))).map((step) => tidy(60 * level ** 1.5 * (1 + step / 5))),
  timeCost: level < 3 ? 600 * level : 3600 * level,
}));

interface Bait {
  typeId: number;
  attrs: Partial<Record<GearAttr, number>>;
}
/**
 * The place in the list gives the type, counted from 1, so new baits belong at the end. The first
 * has no effect.
 */
const baits: Bait['attrs'][] = [
  {},
  { small: 0.6, bite: 5 },
  { medium: 0.6, size: 0.05 },
  { being: 0.8, elite: 0.2 },
  { large: 0.8, landing: 0.05 },
  { mythic: 0.8, legend: 0.4 },
  { eternal: 1.5, mythic: 0.5, line: 0.05 },
];
export const baitKinds: Bait[] = baits.map((attrs, i) => ({ typeId: i + 1, attrs }));
/**
 * `sold` takes the number out of this key again, so both must keep the same form.
 */
export const baitKey = (typeId: number): string => `bait${typeId}`;
/**
 * `Object.entries` types its keys as plain strings; the cast brings back the attribute names.
 */
const numbered = (attrs: Bait['attrs']) => Object.entries(attrs) as [GearAttr, number][];
/** All values of a bait are written alike, so a bite's points have to stand as shares. */
export const baitAttrs = (typeId: number) => {
  // A type without a bait throws here. Bait 2 gives the attributes [9, 1] with [0.6, 0.05], its 5
  // points of bite having been divided by 100.
  const attrs = numbered(baitKinds[typeId - 1]!.attrs);
  return {
    attrType: attrs.map(([attr]) => Gear[attr]),
    attrNum: attrs.map(([attr, value]) => (attr === 'bite' ? value / 100 : value)),
    display: Display.share,
  };
};

const sold = (id: number, buyType: string, buyNum: number, buyDiamond: number): SmithyDiamondShopsConfigRow => {
  // Matches the whole key, so other goods such as `bread` find nothing and get empty attribute
  // lists.
  const bait = /^bait(\d+)$/.exec(buyType);
  const { attrType, attrNum } = bait ? baitAttrs(Number(bait[1])) : { attrType: [], attrNum: [] };
  return { id, buyType, buyNum, buyDiamond, attributeType: attrType, attributeNum: attrNum };
};
export const smithyDiamondShops: SmithyDiamondShopsConfigRow[] = [
  sold(1, 'bread', 10, 50),
  sold(2, 'bait2', 10, 30),
  sold(3, 'bait3', 10, 40),
  sold(4, 'bait4', 10, 60),
  sold(5, 'bait5', 10, 80),
  sold(6, 'bait6', 10, 150),
  sold(7, 'bait7', 10, 280),
  sold(8, 'speedReel', 5, 60),
  sold(9, 'refresh', 3, 60),
];

/** What the silver store may offer: goods, amount, price. */
export const silverGoods: [key: string, amount: number, price: number][] = [
  ['bread', 5, 200],
  ['bait2', 5, 120],
  ['bait3', 5, 160],
  ['bait4', 5, 240],
  ['bait5', 5, 320],
  ['bait6', 3, 500],
  ['refresh', 1, 250],
  ['speedReel', 1, 180],
  ['gold_1', 1, 300],
  ['exp_1', 1, 300],
  ['recruitRoll', 1, 900],
  ['shareDebris2', 2, 700],
  ['coinMinting1', 2, 350],
];
export const SILVER_SLOTS = 8;
/**
 * Six hours, that is 21,600 seconds.
 */
export const SILVER_PERIOD_SECONDS = 6 * 3600;

export const smithyRefreshTickets: SmithyRefreshTicketsConfigRow[] = [{ diamond: 30, num: 1 }];

/**
 * Split below into a list of keys and one of amounts, which match by position.
 */
const daily: Amounts = { bread: 20, refresh: 1, bait2: 5 };
export const CARD_DAYS = 30;
export const smithyCards: SmithyCardsConfigRow[] = [
  {
    productIdentifying: 'pay9001',
    ...listed({ diamond: 300, bait6: 10 }),
    dayRewardType: Object.keys(daily),
    dayRewardNum: Object.values(daily),
    benefitToolAddition: 0.05,
    benefitFishingSpeed: 0.3,
  },
];

/** A slice of bread grows back in this time, up to the limit of the constants. */
export const BREAD_SECONDS = 480;
