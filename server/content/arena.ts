/*
 * Holds the limits of the arena and builds its reward tables for daily and weekly rank, number of
 * wins and strength of the opponent. The two rank tables share one list of bands, and the position
 * in that list sets the amount.
 */
import type {
  ArenaDayRewardsRow,
  ArenaSumRewardsRow,
  ArenaWeekRewardsRow,
  ArenaWinRewardRow,
} from '../../src/data/tables';
import { listed, tidy } from './series';

export const ARENA_TICKET_LIMIT = 20;
export const TICKETS_FOR_SALE = 10;
export const REFRESH_PAUSE_SECONDS = 60;
/** After a lost defence. */
export const SHIELD_SECONDS = 30 * 60;
export const FIRST_SCORE = 1000;

const ranks: [from: number, to: number][] = [
  [1, 1],
  [2, 3],
  [4, 10],
  [11, 30],
  [31, 60],
  [61, 100],
  [101, 9999],
];
/**
 * A band of a single place is written as one number: [1, 1] becomes [1], [2, 3] stays as it is.
 */
const range = ([from, to]: [number, number]) => (from === to ? [from] : [from, to]);

export const arenaDayRewards: ArenaDayRewardsRow[] = ranks.map((ranking, i) => ({
  dayRanking: range(ranking),
  ...listed({ diamond: 100 - 12 * i, medal1: 40 - 5 * i }),
}));
/**
 * Amounts fall in a straight line: the seventh band gets 600 - 450 = 150 diamonds and 60 - 48 = 12
 * medals. A ninth band would bring the medals below zero.
 */
export const arenaWeekRewards: ArenaWeekRewardsRow[] = ranks.map((ranking, i) => ({
  weekRanking: range(ranking),
  ...listed({ diamond: 600 - 75 * i, medal2: 60 - 8 * i }),
}));

export const arenaSumRewards: ArenaSumRewardsRow[] = [
  [5, { medal1: 10, gold_1: 1 }],
  [10, { medal1: 20, diamond: 50 }],
  [20, { medal1: 30, recruitRoll: 2 }],
  [30, { medal2: 10, diamond: 150 }],
].map(([wins, rewards]) => ({ sumVictoryTime: wins as number, ...listed(rewards as Record<string, number>) }));

/** Stronger opponents are worth more. */
export const arenaWinReward: ArenaWinRewardRow[] = [
  [0, 9999],
  [10_000, 24_999],
  [25_000, 59_999],
  [60_000, 149_999],
  [150_000, 999_999_999],
].map((playerFraction, i) => ({ playerFraction, ...listed({ gold: tidy(1000 * 1.6 ** i), medal1: 2 + i }) }));
