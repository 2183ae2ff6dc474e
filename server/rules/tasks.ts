/** The tasks of a day and of a week, and the chests that their points open. */
import type { Amounts } from '../../src/data/state';
import type { PeriodTaskRow, TaskWeekScoreRewardsRow } from '../../src/data/tables';
import type { Account, Period } from '../accounts/Account';
import { amountsOf, gather } from '../content/series';
import { dailyChests, taskDailys, taskLists, taskWeekScoreRewards, taskWeeks } from '../content/tasks';
import { isUnlocked } from './unlocks';

export interface Board {
  tasks: PeriodTaskRow[];
  chests: TaskWeekScoreRewardsRow[];
  of: (me: Account) => Period;
}

export const boards: Record<'d' | 'w', Board> = {
  d: { tasks: taskDailys, chests: dailyChests, of: (me) => me.today },
  w: { tasks: taskWeeks, chests: taskWeekScoreRewards, of: (me) => me.week },
};

export const progress = (period: Period, task: PeriodTaskRow) => Math.min(task.need, period.counts[task.taskCond] ?? 0);

export function isClaimable(me: Account, period: Period, task: PeriodTaskRow): boolean {
  const kind = taskLists.find((row) => row.taskCond === task.taskCond)!;
  return !period.tasks.includes(task.id) && progress(period, task) >= task.need && isUnlocked(me, kind);
}

export const scoreOf = ({ tasks, of }: Board, me: Account) =>
  tasks.reduce((sum, task) => sum + (of(me).tasks.includes(task.id) ? task.score : 0), 0);

/** Places of the chests that can be opened now. */
export const openChests = (board: Board, me: Account) =>
  board.chests.flatMap((chest, i) =>
    scoreOf(board, me) >= chest.score && !board.of(me).chests.includes(i) ? [i] : [],
  );

export function taskDot(me: Account, period: 'd' | 'w'): number {
  const board = boards[period];
  return Number(openChests(board, me).length > 0 || board.tasks.some((task) => isClaimable(me, board.of(me), task)));
}

/** Opens the chests that can be opened. */
export function takeChests(board: Board, me: Account): Amounts {
  const open = openChests(board, me);
  board.of(me).chests.push(...open);
  const rewards: Amounts = {};
  for (const i of open) {
    const { rewardType, rewardNum } = board.chests[i]!;
    gather(rewards, amountsOf(rewardType as string[], rewardNum as number[]));
  }
  return rewards;
}

/** The same when the time is up, with the points of all tasks that were done. */
export function takeLastChests(period: 'd' | 'w', me: Account): Amounts {
  const board = boards[period];
  const { tasks } = board.of(me);
  tasks.push(...board.tasks.filter((task) => isClaimable(me, board.of(me), task)).map(({ id }) => id));
  return takeChests(board, me);
}
