/*
 * Shows the daily and weekly task boards and takes claims on them. Claiming a task pays nothing by
 * itself: it records the id in the player's current period, and rewards are granted from the
 * chests that the score has opened. What was claimed is kept as task ids and as chest positions,
 * both in that period.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import { dailyChests } from '../content/tasks';
import { demand } from '../refuse';
import { grant } from '../rules/stock';
import { type Board, boards, isClaimable, openChests, progress, scoreOf, takeChests } from '../rules/tasks';
import type { Routes, Turn } from '../Turn';

const boardIn = ({ form }: Turn): Board => boards[form.oneOf('g', 'd', 'w')];

export const tasks = {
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
    // Tested ahead of isClaimable, so a repeated claim is answered with its own reason.
    demand(!period.tasks.includes(id), 'claimed');
    demand(isClaimable(turn.me, period, task), 'notDone');
    // The period is the live record of the player, so this push is what marks the task as got.
    period.tasks.push(id);
  },

  [ServerMsg.task_got_all](turn) {
    const board = boardIn(turn);
    // With no chest to open the request is refused, not answered with empty rewards.
    demand(openChests(board, turn.me).length > 0, 'notDone');
    return { rewards: grant(turn.me, takeChests(board, turn.me)) };
  },
} satisfies Routes;
