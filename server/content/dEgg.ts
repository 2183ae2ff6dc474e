/** The lunar festival: wishes for a dream hero, gifts of the day, an exchange in floors, packs and a dungeon. */
import type { Amounts } from '../../src/data/state';
import type {
  DoubleDanDrawCostsRow,
  DoubleDanDrawsRow,
  DoubleDanExchangesRow,
  DoubleDanGiftsRow,
  DoubleDanNewYearsRow,
  DoubleDanSignsRow,
} from '../../src/data/tables';
import { listed, upTo } from './series';
import type { Enemy } from './stages';

/**
 * Named once, because wishes are paid with the same item that the sign-in, the exchange, the packs
 * and the trials give.
 */
const STONE = 'runeStone';
const COIN = 'exchangeCoin';

// Sign-in

const days: Amounts[] = [
  { [STONE]: 2, diamond: 50 },
  { exp_1: 2, gold_1: 2 },
  { [COIN]: 60 },
  { [STONE]: 2, recruitRoll: 2 },
  { shareDebris: 10 },
  { [COIN]: 80, coinMinting2: 1 },
  { [STONE]: 3, diamond: 100 },
  { exp_2: 1, gold_2: 1 },
  { [COIN]: 100 },
  { [STONE]: 3, recruitRoll: 3 },
  { shareDebris: 15 },
  { [COIN]: 120, coinMinting2: 2 },
  { exp_2: 2, gold_2: 2 },
  { [STONE]: 8, diamond: 300 },
];
/**
 * The id is the place in the list, from 1 to 14, so a day put in between moves all later ones.
 */
export const doubleDanSigns: DoubleDanSignsRow[] = days.map((gifts, i) => ({ id: i + 1, ...listed(gifts) }));

/** Day on which the great gift can be opened. */
export const GIFT_DAY = 4;
export const doubleDanNewYears: DoubleDanNewYearsRow[] = [
  listed({ diamond: 388, [STONE]: 5, recruitRoll: 5, shareDebris: 8 }),
];

// Wishes

export const WISHES_TO_THE_HERO = 60;
/**
 * Ten wishes at once save nothing with stones, but 100 diamonds otherwise: 1700 instead of 10 *
 * 180 = 1800.
 */
export const doubleDanDrawCosts: DoubleDanDrawCostsRow[] = [
  { materialType: STONE, drawNum: 1, materialNum: 1 },
  { materialType: STONE, drawNum: 10, materialNum: 10 },
  { materialType: 'diamond', drawNum: 1, materialNum: 180 },
  { materialType: 'diamond', drawNum: 10, materialNum: 1700 },
];

/** The chances are those that the rules name. Several prizes share one. */
export const wishPrizes: { percent: number; prizes: Amounts[] }[] = [
  { percent: 9, prizes: [301, 304, 307, 402, 406].map((id) => ({ [`fragment_${id}`]: 20 })) },
  { percent: 10, prizes: [{ shareDebris: 3 }, { shareDebris: 12 }] },
  { percent: 15, prizes: [{ recruitRoll: 1 }, { recruitRoll: 2 }] },
  { percent: 25, prizes: [{ [COIN]: 20 }, { [COIN]: 40 }] },
  { percent: 20, prizes: [{ coinMinting1: 1 }, { coinMinting2: 1 }] },
  { percent: 20, prizes: [{ exp_1: 1 }, { gold_1: 1 }] },
];
const GRAND = 2;
/**
 * The first four fragments and the larger shareDebris prize; the fifth fragment, 406, is shown
 * like an ordinary prize.
 */
const grandPrizes: Amounts[] = [...wishPrizes[0]!.prizes.slice(0, 4), { shareDebris: 12 }];
/**
 * Compares by content, since the shareDebris entry is a separate object from the one in wishPrizes
 * and would never be identical to it.
 */
const isGrand = (prize: Amounts) => grandPrizes.some((one) => JSON.stringify(one) === JSON.stringify(prize));
/**
 * Fifteen rows in the order of wishPrizes, without their chances. Only the first item of a prize
 * is read, so each prize must hold exactly one.
 */
export const doubleDanDraws: DoubleDanDrawsRow[] = wishPrizes
  .flatMap(({ prizes }) => prizes)
  .map((prize) => ({
    display: isGrand(prize) ? GRAND : 1,
    rewardType: Object.keys(prize)[0]!,
    rewardNum: Object.values(prize)[0]!,
  }));

// Exchange

const floors: [price: number, reward: Amounts][][] = [
  [
    [40, { gold_1: 2 }],
    [40, { exp_1: 2 }],
    [60, { recruitRoll: 1 }],
  ],
  [
    [80, { coinMinting2: 1 }],
    [80, { recruitRoll: 2 }],
    [100, { [STONE]: 1 }],
  ],
  [
    [120, { shareDebris3: 10 }],
    [120, { exp_2: 1 }],
    [160, { [STONE]: 2 }],
  ],
  [
    [200, { soulStone2: 20 }],
    [200, { recruitRoll: 5 }],
    [240, { shareDebris: 10 }],
  ],
  [
    [300, { soulStone3: 20 }],
    [300, { [STONE]: 4 }],
    [400, { shareDebris: 20 }],
  ],
];
/**
 * The id joins floor and place: the third offer of the second floor is 23. There is room for ten
 * offers a floor; an eleventh on the first would be 21, like the first offer of the second. As
 * with the wishes, a reward holds one item.
 */
export const doubleDanExchanges: DoubleDanExchangesRow[] = floors.flatMap((offers, i) =>
  offers.map(([price, reward], k) => ({
    group: i + 1,
    id: (i + 1) * 10 + k + 1,
    price,
    rewardType: Object.keys(reward)[0]!,
    rewardNum: Object.values(reward)[0]!,
  })),
);
export const FLOORS = floors.length;

// Packs

const DAILY = 1;
const WHOLE = 2;
/**
 * The price stays out of the rows for the client and goes into festivalPrices; 0 marks the pack
 * that costs nothing.
 */
const packs: [kind: number, price: number, limit: number, holds: Amounts][] = [
  [DAILY, 0, 1, { [STONE]: 1, gold_1: 2 }],
  [DAILY, 6, 3, { [STONE]: 2, diamond: 60 }],
  [DAILY, 12, 3, { [COIN]: 150, diamond: 120 }],
  [DAILY, 18, 2, { shareDebris: 10, exp_2: 4 }],
  [DAILY, 30, 2, { recruitRoll: 8, diamond: 300 }],
  [WHOLE, 30, 5, { [STONE]: 12, diamond: 300 }],
  [WHOLE, 68, 5, { [STONE]: 30, diamond: 680 }],
  [WHOLE, 98, 3, { [STONE]: 45, [COIN]: 500 }],
  [WHOLE, 128, 3, { [STONE]: 65, diamond: 1280 }],
  [WHOLE, 328, 2, { [STONE]: 180, diamond: 3280 }],
  [WHOLE, 648, 2, { [STONE]: 380, diamond: 6480, shareDebris: 60 }],
];
const FIRST_NAME = 29;
/**
 * Text and product follow from the place in packs: the first is activity_dan_info_29 with
 * pay15100, the eleventh activity_dan_info_39 with pay15110. Add new packs at the end, or the
 * existing ones change their identifiers.
 */
export const doubleDanGifts: DoubleDanGiftsRow[] = packs.map(([limitType, , limitNum, holds], i) => ({
  describe: `activity_dan_info_${FIRST_NAME + i}`,
  productIdentifying: `pay15${100 + i}`,
  limitType,
  limitNum,
  ...listed(holds),
}));
/**
 * Joins both lists by index, which holds because doubleDanGifts is mapped from packs: pay15101
 * costs 6.
 */
export const festivalPrices: Record<string, number> = Object.fromEntries(
  doubleDanGifts.map(({ productIdentifying }, i) => [productIdentifying, packs[i]![1]]),
);

// The dungeon

export const TRIALS = 20;
const bosses = [203, 208, 210, 301, 302, 304, 306, 309, 401, 402];
const helpers = [101, 102, 103, 104, 105, 106];

/**
 * Stages count from 1. The ten bosses come twice in the twenty trials, so stage 11 meets 203
 * again.
 */
export const trialBoss = (stage: number): number => bosses[(stage - 1) % bosses.length]!;
/**
 * Every fifth stage gives more stones and raises the diamonds for good: stage 9 gives 1 stone, 65
 * coins and 30 diamonds, stage 10 gives 5, 70 and 40.
 */
export const trialPrize = (stage: number): Amounts => ({
  [STONE]: stage % 5 === 0 ? 5 : 1,
  [COIN]: 20 + 5 * stage,
  diamond: 20 + 10 * Math.floor(stage / 5),
});
export const trialTroop = (stage: number): Enemy[] => {
  // From 35 at the first stage to 244 at the twentieth, where the star reaches 16; the cap of 20
  // would matter from stage 25 on.
  const level = 24 + 11 * stage;
  const star = Math.min(20, Math.floor(stage * 0.8));
  // Three neighbours from a ring of six, so no helper appears twice in a troop: stage 1 takes 103,
  // 104 and 105.
  const helper = (place: number): Enemy => ({
    uuid: helpers[(stage + place) % helpers.length]!,
    level,
    star,
    quality: 1,
    strength: 0.7,
  });
  return [{ uuid: trialBoss(stage), level, star, quality: 3, strength: 1.6 }, ...upTo(3).map(helper)];
};
