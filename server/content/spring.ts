/** The spring carnival: the wishing pool, materials to trade, gifts for the day's spending, and packs. */
import type { Amounts } from '../../src/data/state';
import type {
  SpringDrawCostsRow,
  SpringDrawPoolsRow,
  SpringExchangesRow,
  SpringShopsRow,
  SpringWelfaresRow,
} from '../../src/data/tables';
import { seasons } from './events';
import { listed, upTo } from './series';

const COIN = 'luckyCoin';

/** Each has a name and a description, from `CRSD_ITEM_INFO_3` on. */
export const springMaterials = [
  'springBud',
  'kiteString',
  'honeyCake',
  'rainBell',
  'willowWreath',
  'paintedEgg',
  'petalLamp',
  'carnivalMask',
] as const;
/**
 * The names are bound by position, so a change of order in `springMaterials` would silently swap
 * the materials in the offers, gifts and packs below.
 */
const [bud, string, cake, bell, wreath, egg, lamp, mask] = springMaterials;

// The wishing pool

export const POOL_LEVELS = 8;
/** Wishes within which a level's grand prize is certain. */
export const wishesToThePrize = (level: number): number => 30 + 5 * level;

/**
 * Ten wishes at once save nothing when paid in coins, but in diamonds they cost 1400 instead of
 * 1500.
 */
export const springDrawCosts: SpringDrawCostsRow[] = [
  { materialType: COIN, drawNum: 1, materialNum: 1 },
  { materialType: COIN, drawNum: 10, materialNum: 10 },
  { materialType: 'diamond', drawNum: 1, materialNum: 150 },
  { materialType: 'diamond', drawNum: 10, materialNum: 1400 },
];

/** What can be chosen on a level: the further, the better. */
const grandPrizes = (level: number): Amounts[] => [
  { diamond: 400 + 200 * level },
  { shareDebris: 10 + 5 * level },
  { [`fragment_${[301, 303, 305, 307, 309, 402, 404, 406][level - 1]}`]: 20 + 5 * level },
  ...(level % 2 ? [{ recruitRoll: 8 + 2 * level }] : [{ soulStone3: 20 + 5 * level }, { divineStone: 10 * level }]),
];

/**
 * Together with the percents in `poolPrizes` (8.5 + 10 + 30 + 15 + 15 + 20 = 98.5) this makes 100,
 * so a change to one chance has to be balanced in another.
 */
export const GRAND_PERCENT = 1.5;
/** The chances are those that the rules name. Several prizes share one. */
export const poolPrizes: { percent: number; quality: number; prizes: Amounts[] }[] = [
  { percent: 8.5, quality: 3, prizes: [302, 304, 306, 401, 403].map((id) => ({ [`fragment_${id}`]: 5 })) },
  { percent: 10, quality: 2, prizes: [{ recruitRoll: 1 }] },
  { percent: 30, quality: 2, prizes: springMaterials.map((key) => ({ [key]: 1 })) },
  { percent: 15, quality: 1, prizes: [{ succinctStone: 5 }] },
  { percent: 15, quality: 1, prizes: [{ coinMinting1: 1 }] },
  { percent: 20, quality: 1, prizes: [{ exp_1: 1 }] },
];

/**
 * Takes the first key and its amount and drops the rest, so it suits only prizes of exactly one
 * kind. An empty object would give undefined for both.
 */
const only = (prize: Amounts) => ({ rewardType: Object.keys(prize)[0]!, rewardNum: Object.values(prize)[0]! });
/** They float in the pool's bubbles. */
const floating = new Set<string>(['fragment_302', 'recruitRoll', lamp, 'succinctStone', 'fragment_401']);

/**
 * Common prizes come first, with gear 0 and ids from 1 to 17 in the order of `poolPrizes`; the
 * grand prizes of each level follow. Ids depend on place, so an insertion in the middle renumbers
 * what comes after it.
 */
export const springDrawPools: SpringDrawPoolsRow[] = [
  ...poolPrizes
    .flatMap(({ quality, prizes }) => prizes.map((prize) => ({ prize, quality })))
    .map(({ prize, quality }, i) => ({
      id: i + 1,
      rewardIdentifying: i + 1,
      rewardQuality: quality,
      rewardGear: 0,
      ...only(prize),
      externalIdentifying: Number(floating.has(Object.keys(prize)[0]!)),
    })),
  ...upTo(POOL_LEVELS).flatMap((level) =>
    grandPrizes(level).map((prize, i) => {
      // The second prize of level 3 gets 3 * 100 + 1 + 1 = 302. Levels stay apart as long as none
      // offers a hundred prizes, and common ids stay clear of them below 101.
      const id = level * 100 + i + 1;
      return { id, rewardIdentifying: id, rewardQuality: 3, rewardGear: level, externalIdentifying: 0, ...only(prize) };
    }),
  ),
];

// Exchange

const offers: [reward: Amounts, limit: number, cost: Amounts][] = [
  [{ [COIN]: 1 }, 10, { [bud]: 1, [string]: 1 }],
  [{ recruitRoll: 2 }, 10, { [cake]: 2 }],
  [{ coinMinting2: 1 }, 10, { [bell]: 2 }],
  [{ exp_2: 3 }, 0, { [bud]: 2 }],
  [{ gold_2: 3 }, 0, { [string]: 2 }],
  [{ shareDebris: 10 }, 5, { [wreath]: 2, [egg]: 2 }],
  [{ [COIN]: 10 }, 3, { [lamp]: 2, [cake]: 2, [bell]: 2 }],
  [{ soulStone3: 30 }, 2, { [mask]: 3, [egg]: 2 }],
  [{ diamond: 1000 }, 1, Object.fromEntries(springMaterials.map((key) => [key, 2]))],
];
/**
 * `groupType` and `groupNum` are read from the same object, so the amount at each index belongs to
 * the material at that index. The id is the offer's place in the list, from 1.
 */
export const springExchanges: SpringExchangesRow[] = offers.map(([reward, limit, cost], i) => ({
  id: i + 1,
  limit,
  ...only(reward),
  groupType: Object.keys(cost),
  groupNum: Object.values(cost),
}));

// Gifts for the day's spending

export const Welfare = { diamonds: 1, noble: 2 } as const;
/**
 * Within each kind the needs rise, and a step's place becomes its gear number.
 */
const gears: Record<number, [need: number, gifts: Amounts][]> = {
  [Welfare.diamonds]: [
    [200, { [COIN]: 1 }],
    [600, { [COIN]: 2 }],
    [1500, { [COIN]: 4 }],
    [3000, { [COIN]: 6 }],
    [6000, { [COIN]: 12 }],
  ],
  [Welfare.noble]: [
    [60, { [COIN]: 1, [bud]: 1, gold_2: 1 }],
    [300, { [COIN]: 3, [cake]: 2, exp_2: 2 }],
    [680, { [COIN]: 5, [wreath]: 2, recruitRoll: 3 }],
    [1280, { [COIN]: 8, [lamp]: 2, shareDebris: 10 }],
    [3280, { [COIN]: 20, [mask]: 3, shareDebris: 30 }],
  ],
};
/**
 * Every day of the season repeats the same ten rows, five for each kind. Object keys come back as
 * strings, hence the `Number(type)`.
 */
export const springWelfares: SpringWelfaresRow[] = upTo(seasons.spring.runDays).flatMap((welfareDay) =>
  Object.entries(gears).flatMap(([type, steps]) =>
    steps.map(([complianceNum, gifts], i) => ({
      welfareType: Number(type),
      welfareDay,
      welfareGear: i + 1,
      complianceNum,
      ...listed(gifts),
    })),
  ),
);

// Packs

const packs: [price: number, limit: number, discount: number, holds: Amounts][] = [
  [0, 1, 0, { [COIN]: 1, [bud]: 1 }],
  [6, 5, 0, { [COIN]: 2, diamond: 60 }],
  [30, 5, 0.8, { [COIN]: 12, diamond: 300 }],
  [68, 5, 0.7, { [COIN]: 30, [string]: 3, [bell]: 3 }],
  [128, 3, 0.6, { [COIN]: 60, diamond: 1280 }],
  [328, 3, 0.5, { [COIN]: 170, diamond: 3280, [mask]: 3 }],
];
const FREE = 2;
const DAILY = 1;
/**
 * Names run on from here in the order of `packs`, so the six packs use `CRSD_INFO_39` to
 * `CRSD_INFO_44`.
 */
const FIRST_NAME = 39;
/**
 * A price of 0 is what marks the free pack and gives it its own buy condition and limit type. The
 * product id joins text and number: the fourth pack, at index 3, becomes `pay16103`. Moving a pack
 * changes both its id and its name.
 */
export const springShops: SpringShopsRow[] = packs.map(([price, limitNum, discount, holds], i) => ({
  describe: `CRSD_INFO_${FIRST_NAME + i}`,
  productIdentifying: `pay16${100 + i}`,
  limitNum,
  discount,
  buyCondition: price ? 1 : FREE,
  limitType: price ? 2 : DAILY,
  ...listed(holds),
}));
/**
 * Prices are matched by index, which works because `springShops` has one row for each pack in the
 * same order. Thus `pay16103` costs 68 and the free `pay16100` costs 0.
 */
export const springPrices: Record<string, number> = Object.fromEntries(
  springShops.map(({ productIdentifying }, i) => [productIdentifying, packs[i]![0]]),
);
