/*
 * Derives the daily and weekly tasks and their descriptions from one table, and lists the chests
 * that points open. A task's id is its place in `lines`, shared by the day and the week, so
 * reordering the table renumbers both.
 */
import { GotoType } from '../../src/data/GameEnum';
import type { Amounts } from '../../src/data/state';
import type { PeriodTaskRow, TaskListsRow, TaskWeekScoreRewardsRow, Unlock } from '../../src/data/tables';
import { Deed, type DeedId } from './deeds';
import { listed } from './series';
import { afterStage, fromTeamLevel } from './stages';

const always = fromTeamLevel(1);

/** Times a day, points a day, where it is done and what opens it. */
const lines: [deed: DeedId, times: number, score: number, jump: GotoType, unlock?: Unlock][] = [
  [Deed.login, 1, 10, GotoType.Main],
  [Deed.stage, 5, 20, GotoType.ChapterFight],
  [Deed.heroLevel, 5, 20, GotoType.Hero],
  [Deed.idleClaim, 2, 10, GotoType.HangUp],
  [Deed.quickPatrol, 1, 10, GotoType.HangUp],
  [Deed.recruit, 2, 20, GotoType.Recruit],
  [Deed.equipment, 3, 20, GotoType.Hero, fromTeamLevel(10)],
  [Deed.trial, 2, 20, GotoType.Trials, afterStage(1, 1, 8)],
  [Deed.tower, 2, 20, GotoType.Tower, afterStage(1, 2, 3)],
  [Deed.arena, 2, 20, GotoType.Arena, afterStage(1, 2, 5)],
];

/**
 * The score is skipped here because it belongs to the period rows. Tasks without an unlock fall
 * back to team level 1.
 */
export const taskLists: TaskListsRow[] = lines.map(([taskCond, need, , jump, unlock = always]) => ({
  taskCond,
  need,
  jump,
  des: `TASK_DESC_${taskCond}`,
  ...unlock,
}));

/**
 * Only the need is multiplied, not the score: five stages a day become 25 a week, still for 20
 * points.
 */
const period = (times: number): PeriodTaskRow[] =>
  lines.map(([taskCond, need, score], i) => ({ id: i + 1, taskCond, need: need * times, score, sort: i + 1, hide: 0 }));

export const taskDailys = period(1);
/** A week asks for five good days. */
export const taskWeeks = period(5);

const chest = ([score, rewards]: [number, Amounts]): TaskWeekScoreRewardsRow => ({ score, ...listed(rewards) });

/**
 * All tasks together give 170 points. Those open from the start give 90, so the last chest takes
 * at least one that unlocks later.
 */
export const dailyChests = (
  [
    [20, { gold_1: 1, exp_1: 1 }],
    [40, { coinMinting1: 2 }],
    [60, { recruitRoll: 1 }],
    [80, { diamond: 50, towerRoll: 1 }],
    [100, { diamond: 100, box1: 1 }],
  ] as [number, Amounts][]
).map(chest);

export const taskWeekScoreRewards = (
  [
    [30, { gold_2: 1, exp_2: 1 }],
    [60, { coinMinting2: 1 }],
    [90, { recruitRoll: 3 }],
    [120, { diamond: 300 }],
    [150, { box2: 1, shareDebris3: 5, shareDebris: 5 }],
  ] as [number, Amounts][]
).map(chest);
