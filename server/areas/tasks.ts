import { ServerMsg } from '../../src/data/ServerMsg';
import type { Amounts } from '../../src/data/state';
import type { PeriodTaskRow, TaskWeekScoreRewardsRow } from '../../src/data/tables';
import type { Account, Period } from '../accounts/Account';
import { amountsOf, gather } from '../content/series';
import { dailyChests, taskDailys, taskLists, taskWeekScoreRewards, taskWeeks } from '../content/tasks';
import { demand } from '../refuse';
import { grant } from '../rules/stock';
import { isUnlocked } from '../rules/unlocks';
import type { Routes, Turn } from '../Turn';

interface Board {
  tasks: PeriodTaskRow[];
  chests: TaskWeekScoreRewardsRow[];
  of: (me: Account) => Period;
}

const boards: Record<'d' | 'w', Board> = {
  d: { tasks: taskDailys, chests: dailyChests, of: (me) => me.today },
  w: { tasks: taskWeeks, chests: taskWeekScoreRewards, of: (me) => me.week },
};

const boardIn = ({ form }: Turn): Board => boards[form.oneOf('g', 'd', 'w')];

const progress = (period: Period, task: PeriodTaskRow) => Math.min(task.need, period.counts[task.taskCond] ?? 0);

function isClaimable(me: Account, period: Period, task: PeriodTaskRow): boolean {
  const kind = taskLists.find((row) => row.taskCond === task.taskCond)!;
  return !period.tasks.includes(task.id) && progress(period, task) >= task.need && isUnlocked(me, kind);
}

const scoreOf = ({ tasks, of }: Board, me: Account) =>
  tasks.reduce((sum, task) => sum + (of(me).tasks.includes(task.id) ? task.score : 0), 0);

/** Places of the chests that can be opened now. */
const openChests = (board: Board, me: Account) =>
  board.chests.flatMap((chest, i) =>
    scoreOf(board, me) >= chest.score && !board.of(me).chests.includes(i) ? [i] : [],
  );

export function taskDot(me: Account, period: 'd' | 'w'): number {
  const board = boards[period];
  return Number(openChests(board, me).length > 0 || board.tasks.some((task) => isClaimable(me, board.of(me), task)));
}

export const tasks: Routes = {
  [ServerMsg.task_show](turn) {
    const board = boardIn(turn);
    const period = board.of(turn.me);
    const nowScore = scoreOf(board, turn.me);
    return {
      task: board.tasks.map((task) => ({
        id: task.id,
        nowCnt: progress(period, task),
        needCnt: task.need,
        got: Number(period.tasks.includes(task.id)),
      })),
      scoreReward: board.chests.map(({ score }, i) => ({
        nowScore,
        needScore: score,
        got: Number(period.chests.includes(i)),
      })),
      dailyScoreRewardConfig: dailyChests,
    };
  },

  [ServerMsg.task_got](turn) {
    const board = boardIn(turn);
    const id = turn.form.whole('id', 1);
    const task = board.tasks.find((row) => row.id === id);
    demand(task, 'malformed');
    const period = board.of(turn.me);
    demand(!period.tasks.includes(id), 'claimed');
    demand(isClaimable(turn.me, period, task), 'notDone');
    period.tasks.push(id);
  },

  [ServerMsg.task_got_all](turn) {
    const board = boardIn(turn);
    const open = openChests(board, turn.me);
    demand(open.length > 0, 'notDone');
    board.of(turn.me).chests.push(...open);
    const rewards: Amounts = {};
    for (const i of open) {
      const { rewardType, rewardNum } = board.chests[i]!;
      gather(rewards, amountsOf(rewardType as string[], rewardNum as number[]));
    }
    return { rewards: grant(turn.me, rewards) };
  },
};
