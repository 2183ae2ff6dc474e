import type { Amounts } from '../../src/data/state';
import type { RankingGradeRewardsRow, RankingRankRewardsRow } from '../../src/data/tables';
import { captains } from './captains';
import { listed } from './series';

/** The cross-server arena: weekly seasons, five grades, five stages in each of the first four. */
export const TICKET_SECONDS = 3600;
export const VIDEOS_A_DAY = 3;
export const TICKETS_FOR_SALE = 5;
/** Each further ticket of a day costs as much more. */
export const TICKET_PRICE = 30;
/** A season rests on the last day of its week. */
export const REST_DAYS = 1;
export const MOST_RECORDS = 50;
/** A troop that is so much stronger wins without a battle: about every tenth match. */
export const CRUSHING = 1.28;

const STAGES = 5;
const STEPS = 4; // no star to three stars
const KING = 5;
const KING_POINTS = (KING - 1) * STAGES * STEPS;

export type Grade = [grade: number, stage: number, stars: number];

/** One win is one point; the points are read as grade, stage and stars. */
export function gradeOf(points: number): Grade {
  if (points >= KING_POINTS) return [KING, 1, points - KING_POINTS];
  const stage = Math.floor(points / STEPS);
  return [1 + Math.floor(stage / STAGES), STAGES - (stage % STAGES), points % STEPS];
}

/** A new season begins a grade lower than the last one ended. */
export const restartPoints = (points: number): number => Math.max(0, Math.min(points, KING_POINTS) - STAGES * STEPS);

/** Where the captains of other coasts stand all season. */
export const captainPoints = (place: number): number =>
  Math.round((KING_POINTS + 12) * (1 - place / captains.length) ** 1.3);

export const winRewards = ([grade]: Grade) => ({ gold: 2000 * grade, prestige: 10 * grade });

const gradeRewards: Amounts[] = [
  { diamond: 50, gold_1: 2 },
  { diamond: 100, recruitRoll: 1 },
  { diamond: 150, recruitRoll: 2 },
  { diamond: 250, recruitRoll: 4 },
  { diamond: 500, recruitRoll: 10 },
];
export const rankingGradeRewards: RankingGradeRewardsRow[] = gradeRewards.map((rewards, i) => ({
  grade: i + 1,
  ...listed(rewards),
}));

export const rankingRankRewards: RankingRankRewardsRow[] = (
  [
    [1, 1],
    [2, 2],
    [3, 3],
    [4, 10],
    [11, 30],
    [31, 60],
    [61, 100],
    [101, 9999],
  ] as const
).map(([from, to], i) => ({
  ranking: [from, to],
  ...listed({ diamond: [1000, 800, 650, 500, 350, 250, 150, 80][i]!, medal2: 80 - 9 * i }),
}));
