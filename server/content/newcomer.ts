/*
 * Sets out what a newcomer is asked for and given in short lists and expands them into table rows.
 * Where an entry stands in its list supplies its id, and for tasks and top-ups its day, so
 * reordering a list renumbers it. Tasks pass through `newcomerTasks` first; the kinds found there
 * get condition numbers, which the task rows and the description rows share, so a task can be
 * matched to its text.
 */
import type { Amounts } from '../../src/data/state';
import type {
  NewbiePaymentsRow,
  NewbieSevenScoresRow,
  NewbieSevenTasksRow,
  NewbieSignsRow,
  NewbieTaskInfosRow,
  NewbieThroughsRow,
} from '../../src/data/tables';
import { type Goal, missionKinds } from './missions';
import { listed } from './series';

/** The event runs from the day a player joins. */
export const NEWCOMER_DAYS = 14;

const gifts: [rewardType: string, rewardNum: number][] = [
  ['recruitRoll', 2],
  ['exp_2', 2],
  ['gold_2', 2],
  ['diamond', 300],
  ['coinMinting2', 2],
  ['shareDebris3', 10],
  ['recruitRoll', 8],
];
export const newbieSigns: NewbieSignsRow[] = gifts.map(([rewardType, rewardNum], i) => ({
  id: i + 1,
  rewardType,
  rewardNum,
}));

/**
 * A task as it is written down below: it has no id or day of its own, because both come from its
 * place in `days`.
 */
type Task = [kind: Goal['kind'], values: number[], reward: [key: string, amount: number]];

/** Targets are totals since the player joined, so nothing done early is lost. */
const days: Task[][] = [
  [
    ['battle_chapter', [1, 1, 10], ['recruitRoll', 1]],
    ['recruit', [10], ['diamond', 50]],
    ['hero_level', [10], ['exp_1', 2]],
    ['quick_hangup', [1], ['gold_1', 2]],
  ],
  [
    ['battle_chapter', [1, 2, 10], ['recruitRoll', 1]],
    ['tower', [5], ['towerRoll', 3]],
    ['trials', [4], ['gold_1', 2]],
    ['equip_level', [10], ['coinMinting1', 3]],
  ],
  [
    ['battle_chapter', [1, 3, 10], ['recruitRoll', 2]],
    ['arena', [5], ['arenaTicket', 3]],
    ['star_up', [3], ['shareDebris2', 5]],
    ['hangup', [8], ['exp_1', 2]],
  ],
  [
    ['battle_chapter', [1, 4, 10], ['recruitRoll', 2]],
    ['tower', [20], ['towerRoll', 5]],
    ['hero_level', [30], ['exp_2', 1]],
    ['quick_hangup', [6], ['gold_2', 1]],
  ],
  [
    ['battle_chapter', [1, 5, 10], ['recruitRoll', 2]],
    ['arena', [15], ['arenaTicket', 5]],
    ['honor_level', [2, 0], ['medal1', 10]],
    ['equip_level', [50], ['coinMinting2', 2]],
  ],
  [
    ['battle_chapter', [1, 6, 10], ['recruitRoll', 3]],
    ['hero_count', [14], ['shareDebris3', 5]],
    ['star_up', [10], ['shareDebris2', 10]],
    ['trials', [25], ['gold_2', 2]],
  ],
  [
    ['battle_chapter', [1, 7, 10], ['recruitRoll', 5]],
    ['recruit', [60], ['diamond', 200]],
    ['hero_level', [50], ['exp_3', 1]],
    ['honor_level', [3, 0], ['medal2', 10]],
  ],
];

export interface NewcomerTask extends Goal {
  /**
   * A hundred for each day plus the place within that day, from 1: the fourth task of day 3 is
   * 304. The rows made for the client leave out `day`, so there only the hundreds still tell it.
   */
  id: number;
  /** From 1. */
  day: number;
  reward: [key: string, amount: number];
}
export const newcomerTasks: NewcomerTask[] = days.flatMap((tasks, i) =>
  tasks.map(([kind, values, reward], k) => ({ id: (i + 1) * 100 + k + 1, day: i + 1, kind, values, reward })),
);

/**
 * Four tasks on each of seven days make 28, so 280 points can be had in all.
 */
const TASK_SCORE = 10;

/** The client writes stages with the name of the difficulty and honour ranks with their name; it knows both by number. */
const conditions: Partial<Record<Goal['kind'], number>> = { battle_chapter: 1, honor_level: 8 };
/**
 * Distinct kinds in the order they first appear; that order feeds the numbers below.
 */
const kinds = [...new Set(newcomerTasks.map((task) => task.kind))];
/**
 * Kinds without a fixed number count from 20 and so never meet 1 or 8: `recruit` is second in
 * `kinds` and gets 21. Pass only kinds that some newcomer task uses, since `indexOf` gives -1 for
 * others and they would all share 19.
 */
const conditionOf = (kind: Goal['kind']): number => conditions[kind] ?? 20 + kinds.indexOf(kind);

export const newbieTaskInfos: NewbieTaskInfosRow[] = kinds.map((kind) => ({
  taskCond: conditionOf(kind),
  des: missionKinds[kind].text,
}));
export const newbieSevenTasks: NewbieSevenTasksRow[] = newcomerTasks.map(({ id, kind, values, reward }) => ({
  id,
  taskNum: values,
  taskCond: conditionOf(kind),
  taskScore: TASK_SCORE,
  rewardType: reward[0],
  rewardNum: reward[1],
  jump: missionKinds[kind].jump,
}));

/**
 * Scores rise from box to box. As totals, the first needs four tasks and the last 27 of the 28,
 * which leaves one to spare.
 */
const boxes: [score: number, reward: Amounts][] = [
  [40, { recruitRoll: 3 }],
  [90, { shareDebris3: 10, diamond: 100 }],
  [150, { recruitRoll: 6 }],
  [210, { shareDebris3: 20, diamond: 300 }],
  [270, { box2: 3, recruitRoll: 6 }],
];
export const newbieSevenScores: NewbieSevenScoresRow[] = boxes.map(([score, reward], i) => ({
  id: i + 1,
  score,
  ...listed(reward),
}));

const cleared: [chapters: number, reward: Amounts][] = [
  [1, { recruitRoll: 1, diamond: 50 }],
  [2, { recruitRoll: 2, exp_2: 1 }],
  [3, { recruitRoll: 2, gold_2: 1 }],
  [4, { recruitRoll: 3, coinMinting2: 1 }],
  [5, { recruitRoll: 3, shareDebris3: 5 }],
  [7, { recruitRoll: 5, exp_3: 1 }],
  [10, { recruitRoll: 10, shareDebris3: 15 }],
];
/**
 * The id counts rows, not chapters: the row for 7 chapters has id 6.
 */
export const newbieThroughs: NewbieThroughsRow[] = cleared.map(([chapters, reward], i) => ({
  id: i + 1,
  des: 'XSHD_TASK_MS_5',
  taskNum: [1, chapters],
  ...listed(reward),
}));

const topUps: Amounts[] = [
  { diamond: 200, recruitRoll: 3 },
  { exp_3: 1, gold_3: 1 },
  { shareDebris3: 15, coinMinting3: 1 },
  { recruitRoll: 10 },
  { hero_207: 1, box2: 2 },
];
export const newbiePayments: NewbiePaymentsRow[] = topUps.map((reward, i) => ({
  id: i + 1,
  day: i + 1,
  ...listed(reward),
}));
