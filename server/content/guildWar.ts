import type { WarGuildRanksRow, WarRanksRow, WarScoreRewardsRow } from '../../src/data/tables';
import { crewAt } from './foes';
import { listed } from './series';
import type { Enemy } from './stages';

interface Grade {
  /** War points a minute. */
  score: number;
  /** Badges an hour. */
  medal: number;
  /** Team level of its guard, and so about what it takes to hold it. */
  level: number;
}

/** By grade: the king's field comes first, the training ground last. */
const grades: Grade[] = [
  { score: 30, medal: 12, level: 90 },
  { score: 20, medal: 9, level: 70 },
  { score: 14, medal: 7, level: 55 },
  { score: 10, medal: 5, level: 40 },
  { score: 7, medal: 3, level: 25 },
  { score: 3, medal: 1, level: 1 },
];
export const gradeOfField = (grade: number): Grade => grades[grade - 1]!;

export const TRAINING = 6;
/** The grade of each battlefield, by its position; the map shows five in a row. */
export const fields: number[] = [
  1,
  ...[2, 3, 4, 4, 5, 5].flatMap((grade) => [grade, grade, grade, grade, grade]),
  TRAINING,
];

export const FREE_FIGHTS = 5;
export const fightPrice = (bought: number): number => 20 + 10 * bought;
export const PROTECTION_MS = 3_600_000;
/** A challenger who does not come back gives the field free again. */
export const LONGEST_FIGHT_MS = 180_000;

export const guardsOf = (pos: number): Enemy[] => {
  const { level } = gradeOfField(fields[pos - 1]!);
  return crewAt(level, pos, { best: 1 + level / 30, seats: level < 30 ? 3 : 5, strength: 0.7 });
};

export const warScoreRewards: WarScoreRewardsRow[] = (
  [
    [300, { gold: 10_000, velkCoin: 30 }],
    [1000, { exp: 15_000, velkCoin: 40 }],
    [2500, { diamond: 50, velkCoin: 50 }],
    [5000, { recruitRoll: 1, velkCoin: 60 }],
    [10_000, { diamond: 80, shareDebris1: 10 }],
    [18_000, { recruitRoll: 2, velkCoin: 90 }],
    [30_000, { diamond: 120, shareDebris2: 5 }],
    [45_000, { recruitRoll: 3, velkCoin: 120 }],
    [70_000, { diamond: 200, shareDebris3: 3 }],
    [100_000, { recruitRoll: 5, velkCoin: 200 }],
  ] as const
).map(([battleFraction, rewards], i) => ({ id: i + 1, battleFraction, ...listed(rewards) }));

const places = [[1], [2], [3], [4, 10], [11, 50], [51, 9999]];
export const warGuildRanks: WarGuildRanksRow[] = places.map((velkRanking, i) => ({
  velkRanking,
  ...listed({ diamond: 400 - 60 * i, velkCoin: 600 - 90 * i }),
}));
export const warRanks: WarRanksRow[] = places.map((personRanking, i) => ({
  personRanking,
  ...listed({ diamond: 300 - 45 * i, velkCoin: 400 - 60 * i }),
}));
