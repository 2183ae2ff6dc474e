/** The limited recruitment: a hero comes to town for two weeks, with a trial, a star fund and packs. */
import { RecruitBuyType } from '../../src/data/GameEnum';
import type { Amounts } from '../../src/data/state';
import type {
  HeroStarGiftsRow,
  HeroTrialBubblesRow,
  HeroTrialRanksRow,
  HeroTrialRewardsRow,
  HeroTrialSupersRow,
  HeroTrialsRow,
  LimitSummonsRow,
  ShopLimitRecruitsRow,
} from '../../src/data/tables';
import { rageOf } from './foes';
import { listed } from './series';
import type { Enemy } from './stages';

/** Who comes, in turn. */
const visitors = [302, 404, 306, 401, 310, 407, 301, 409, 304, 402, 307, 410];
/**
 * Expects a whole number from 0 up. Run 0 brings 302, run 11 brings 410, and run 12 starts over
 * with 302.
 */
export const visitorOf = (run: number): number => visitors[run % visitors.length]!;

const ROLL = 'limitRoll';
export const SCORE_FOR_THE_HERO = 150;
export const DRAWS_TO_A_MYTHIC = 50;

/**
 * The three lists run in parallel: 180 diamonds or 1 roll for a single draw, 1700 diamonds or 10
 * rolls for ten.
 */
export const limitSummons: LimitSummonsRow[] = [
  {
    buyType: [RecruitBuyType.Diamond, RecruitBuyType.LimitRoll],
    price: [180, 1],
    price10: [1700, 10],
    integralReward: SCORE_FOR_THE_HERO,
  },
];

// The trial

const bossHeroes = [401, 302, 306, 409, 310];
const BOSS_LEVEL = 120;
export const TRIAL_LIVES = 400;
export const visitBoss: Enemy[] = bossHeroes.map((uuid) => ({
  uuid,
  level: BOSS_LEVEL,
  star: 5,
  quality: 3,
  strength: 1,
}));
/**
 * The ratios are matched to the heroes by index, so they are derived from the same list.
 */
export const heroTrials: HeroTrialsRow[] = [{ heroId: bossHeroes, heroBodyRatio: bossHeroes.map(() => 1.15) }];
export const heroTrialSupers: HeroTrialSupersRow[] = bossHeroes.map(rageOf);

/**
 * Thresholds rise from row to row, and the position of a row becomes its reward level: 180,000
 * damage is level 3.
 */
const boxes: [damage: number, gifts: Amounts][] = [
  [5000, { diamond: 20, gold_1: 1 }],
  [40_000, { exp_1: 2, gold_1: 2 }],
  [180_000, { [ROLL]: 1 }],
  [600_000, { diamond: 50, shareDebris3: 3 }],
  [2_000_000, { [ROLL]: 2, shareDebris: 3 }],
];
export const heroTrialRewards: HeroTrialRewardsRow[] = boxes.map(([damageValue, gifts], i) => ({
  rewardLevel: i + 1,
  damageValue,
  ...listed(gifts),
}));

/**
 * A single number is one rank, two are the first and last rank of a range. The ranges join without
 * gaps up to 9999.
 */
const places: [ranking: number[], diamond: number, rolls: number][] = [
  [[1], 500, 10],
  [[2], 400, 8],
  [[3], 300, 6],
  [[4, 10], 200, 4],
  [[11, 50], 120, 3],
  [[51, 100], 80, 2],
  [[101, 9999], 40, 1],
];
export const heroTrialRanks: HeroTrialRanksRow[] = places.map(([ranking, diamond, rolls]) => ({
  ranking,
  ...listed({ diamond, [ROLL]: rolls }),
}));

/** Lines that any of them might say. */
const LINES = [1, 2, 3, 5, 6, 7, 9, 10, 11];
/**
 * Every fourth line, which the list above leaves out. The fair's Challenge Hall splits the same
 * text keys in this way.
 */
const CROSS_LINES = [4, 8, 12];
const text = (line: number) => `LK_YXTZ_${line}`;
export const heroTrialBubbles: HeroTrialBubblesRow[] = [
  { roleId: bossHeroes[0]!, textContent: LINES.map(text), textContent2: CROSS_LINES.map(text) },
];

// The star fund

/** These two stand for the visitor's own fragments and artifact. */
const FRAGMENTS = 'herodebris';
const ARTIFACT = 'heroeq';
/**
 * The position of a row forms its product id, from pay18100 to pay18108. A row inserted in the
 * middle would shift the ids of all later ones.
 */
const stars: [stars: number, price: number, free: Amounts, paid: Amounts][] = [
  [0, 6, { diamond: 100 }, { [FRAGMENTS]: 20, diamond: 60 }],
  [1, 12, { [ROLL]: 1 }, { [FRAGMENTS]: 20, [ROLL]: 2 }],
  [3, 18, { diamond: 150 }, { [FRAGMENTS]: 30, exp_2: 4 }],
  [5, 30, { [ROLL]: 2 }, { [FRAGMENTS]: 40, [ROLL]: 4 }],
  [8, 68, { shareDebris: 10 }, { [ARTIFACT]: 1, [FRAGMENTS]: 40 }],
  [10, 68, { diamond: 300 }, { [FRAGMENTS]: 80, [ROLL]: 6 }],
  [13, 98, { [ROLL]: 3 }, { [FRAGMENTS]: 100, shareDebris: 20 }],
  [15, 128, { shareDebris: 20 }, { [FRAGMENTS]: 150, [ROLL]: 10 }],
  [20, 328, { diamond: 800 }, { [FRAGMENTS]: 350, shareDebris: 50 }],
];
/**
 * The price is left out of the row and goes into the price table at the end instead.
 */
export const heroStarGifts: HeroStarGiftsRow[] = stars.map(([starCondition, , free, paid], i) => ({
  productIdentifying: `pay18${100 + i}`,
  starCondition,
  freeRewardType: Object.keys(free),
  freeRewardNum: Object.values(free),
  paidRewardType: Object.keys(paid),
  paidRewardNum: Object.values(paid),
}));
const TOP_ARTIFACT = 3;
/**
 * Replaces the two placeholders and passes any other key through. For hero 302, herodebris becomes
 * fragment_302 and heroeq becomes art_3023.
 */
export const standIn = (key: string, hero: number): string =>
  ({ [FRAGMENTS]: `fragment_${hero}`, [ARTIFACT]: `art_${hero}${TOP_ARTIFACT}` })[key] ?? key;

// Packs

const packs: [price: number, limit: number, discount: number, holds: Amounts][] = [
  [0, 1, 0, { [ROLL]: 1, diamond: 60 }],
  [30, 5, 0.8, { [ROLL]: 5, diamond: 300 }],
  [68, 5, 0.7, { [ROLL]: 12, exp_2: 6, gold_2: 6 }],
  [328, 3, 0.6, { [ROLL]: 60, diamond: 3280, shareDebris: 20 }],
];
/**
 * Ids run from pay17100 to pay17103, again by position.
 */
export const shopLimitRecruits: ShopLimitRecruitsRow[] = packs.map(([, buyNum, discount, holds], i) => ({
  giftBagName: `XS_ZM_${i + 1}`,
  productIdentifying: `pay17${100 + i}`,
  discount,
  buyNum,
  ...listed(holds),
}));

/**
 * Joins rows and prices by index, so the rows must keep the order of their source lists. The first
 * pack is listed at 0, which has to be told apart from a product that isn't listed.
 */
export const visitPrices: Record<string, number> = Object.fromEntries([
  ...shopLimitRecruits.map(({ productIdentifying }, i) => [productIdentifying, packs[i]![0]]),
  ...heroStarGifts.map(({ productIdentifying }, i) => [productIdentifying, stars[i]![1]]),
]);
