/*
 * Builds the weekly races, in which points earn prizes, and the shops that go with them. `race`
 * spreads four prizes over six growing rounds, and `shop` turns five bundles into packs whose
 * price, limit and discount depend only on their position. The records at the end find races and
 * shops by the numbers used in `weeks`, and prices by product.
 */
import type { Amounts } from '../../src/data/state';
import type { WeeklyScoreRow, WeeklyShopRow } from '../../src/data/tables';
import { listed, tidy } from './series';

/** Races for points; the number after each is its shop. */
export const Race = { recruit: 1, arena: 3, wish: 5 } as const;
/**
 * The union 1 | 3 | 5. It makes `weekRaces` fail to compile when a race is added to `Race` without
 * its rows.
 */
export type RaceId = (typeof Race)[keyof typeof Race];

/** Two races with their shops a week, in turn. */
export const weeks: number[][] = [
  [1, 2, 3, 4],
  [5, 6, 1, 2],
  [3, 4, 5, 6],
];

/** Points of a round's four steps, and how much a round asks for. */
const steps = [0.2, 0.45, 0.7, 1];
const ROUNDS = 6;

/**
 * `prizes` needs an entry for each of the four steps. Ids run from 11 to 14 in the first round and
 * from 61 to 64 in the sixth.
 */
function race(text: string, first: number, prizes: readonly Amounts[]): WeeklyScoreRow[] {
  // With `first` at 300, round 1 asks for 60 to 300 points and round 6 for 240 to 1200, before
  // `tidy`. Prizes grow by a quarter of the first round's a round and are rounded up: 30 diamonds
  // become 38 in round 2.
  return Array.from({ length: ROUNDS }, (_, i) => i + 1).flatMap((round) =>
    steps.map((share, step) => ({
      id: round * 10 + step + 1,
      round,
      heroIntegral: tidy(first * (1 + (round - 1) * 0.6) * share),
      des: text,
      ...listed(
        Object.fromEntries(
          Object.entries(prizes[step]!).map(([key, amount]) => [key, Math.ceil(amount * (1 + (round - 1) / 4))]),
        ),
      ),
    })),
  );
}

export const weeklyActivityRecruits = race('XSHD_TASK_MS_2', 300, [
  { diamond: 30 },
  { gold_1: 2, exp_1: 2 },
  { shareDebris3: 4 },
  { recruitRoll: 3, diamond: 60 },
]);
export const weeklyActivityArenas = race('XSHD_TASK_MS_3', 100, [
  { arenaTicket: 2 },
  { medal1: 10, gold_1: 2 },
  { medal2: 5, diamond: 50 },
  { arenaTicket: 5, shareDebris3: 5 },
]);
export const weeklyActivityArtifacts = race('XSHD_TASK_MS_4', 100, [
  { holyLight: 5 },
  { templeDust: 20 },
  { divineStone: 5, diamond: 50 },
  { holyLight: 15, crystalLight: 1 },
]);

/** Prices by product; the first pack of each shop is a gift of the day. */
const prices = [0, 6, 30, 68, 128];
/**
 * This list, `prices` and `discounts` are read by the same index. A sixth pack would find no price
 * and be taken for a gift, so lengthen all three together.
 */
const limits = [1, 5, 3, 3, 2];
const discounts = [0, 0, 0.8, 0.7, 0.6];

/**
 * Product names contain the shop and the pack, so the third pack of shop 2 is pay1203. They must
 * stay unique across shops, since `weekPrices` has them as keys.
 */
function shop(id: number, names: number, holds: readonly Amounts[]): WeeklyShopRow[] {
  return holds.map((rewards, i) => ({
    id: i + 1,
    round: 1,
    heroIntegral: 0,
    name: `XSHD_${names + i}`,
    productIdentifying: `pay1${id}0${i + 1}`,
    buyCondition: prices[i] ? 1 : 2,
    limitNum: limits[i]!,
    ...(prices[i] ? {} : { limitType: 1 }),
    ...(discounts[i] ? { discount: discounts[i] } : {}),
    ...listed(rewards),
  }));
}

export const weeklyActivityRecruitShops = shop(2, 18, [
  { recruitRoll: 1 },
  { recruitRoll: 5, diamond: 30 },
  { recruitRoll: 25, shareDebris2: 10 },
  { recruitRoll: 60, shareDebris3: 10 },
  { recruitRoll: 120, shareDebris3: 30, diamond: 300 },
]);
export const weeklyActivityArenaShops = shop(4, 23, [
  { arenaTicket: 1 },
  { arenaTicket: 8, medal1: 10 },
  { arenaTicket: 30, medal1: 40 },
  { arenaTicket: 60, medal1: 80, medal2: 20 },
  { arenaTicket: 100, medal2: 80, diamond: 300 },
]);
export const weeklyActivityArtifactShops = shop(6, 38, [
  { holyLight: 1 },
  { holyLight: 10 },
  { holyLight: 50, templeDust: 50 },
  { holyLight: 110, crystalLight: 3 },
  { holyLight: 200, crystalLight: 10, divineStone: 20 },
]);

export const weekShops: Record<number, WeeklyShopRow[]> = {
  2: weeklyActivityRecruitShops,
  4: weeklyActivityArenaShops,
  6: weeklyActivityArtifactShops,
};
export const weekRaces: Record<RaceId, WeeklyScoreRow[]> = {
  1: weeklyActivityRecruits,
  3: weeklyActivityArenas,
  5: weeklyActivityArtifacts,
};
/**
 * Repeats the pairing by position from `shop`: pay1203 costs 30. Gifts are in here as well, with
 * 0, so a price of 0 is not the same as an unknown product.
 */
export const weekPrices: Record<string, number> = Object.fromEntries(
  Object.values(weekShops).flatMap((rows) => rows.map((row, i) => [row.productIdentifying, prices[i]!])),
);
