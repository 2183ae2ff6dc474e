import type { Amounts } from '../../src/data/state';
import type { LinkagePassportRewardsRow } from '../../src/data/tables';
import type { Account } from '../accounts/Account';
import { linkagePassportRewards, POINTS_A_LEVEL, taskRules } from '../content/linkage';
import { amountsOf, gather } from '../content/series';
import { fairOf, taskList, tasksOf } from './linkage';

/** The running round's; a new one begins by itself. */
export function passOf(me: Account, now: number): Account['events']['linkage']['pass'] {
  const { linkage } = me.events;
  const { round } = fairOf(now);
  if (linkage.pass.round !== round) {
    linkage.pass = { round, points: 0, free: [], paid: [], isDeluxe: false, isSeen: false };
  }
  return linkage.pass;
}

/** A task's points turn the book's pages. */
export function claimTask(me: Account, now: number, id: number): void {
  tasksOf(me, now).claimed.push(id);
  passOf(me, now).points += taskRules[id]!.score;
}

/** Once the day is over, what was done counts all the same for whoever keeps the book. */
export function claimLastTasks(me: Account, at: number): void {
  if (!fairOf(at).isOpen || !passOf(me, at).isSeen) return;
  const done = taskList(me, at).filter((task) => !task.got && task.now >= task.need);
  for (const { taskId } of done) claimTask(me, at, taskId);
}

/** Rows with something to claim; the first is the tracks' heading. */
export const duePasses = (me: Account, now: number): LinkagePassportRewardsRow[] => {
  const { round, points, free, paid, isDeluxe } = passOf(me, now);
  return linkagePassportRewards.filter(
    ({ timeNum, level, rewardId }) =>
      timeNum === round &&
      level > 0 &&
      level * POINTS_A_LEVEL <= points &&
      (!free.includes(rewardId) || (isDeluxe && !paid.includes(rewardId))),
  );
};

/** Marks the rows as claimed and tells what they hold for the player. */
export function takePasses(me: Account, now: number, rows: readonly LinkagePassportRewardsRow[]): Amounts {
  const pass = passOf(me, now);
  const rewards: Amounts = {};
  for (const { rewardId, freeRewardType, freeRewardNum, payRewardType, payRewardNum } of rows) {
    if (!pass.free.includes(rewardId)) {
      pass.free.push(rewardId);
      gather(rewards, amountsOf(freeRewardType, freeRewardNum));
    }
    if (pass.isDeluxe && !pass.paid.includes(rewardId)) {
      pass.paid.push(rewardId);
      gather(rewards, amountsOf(payRewardType, payRewardNum));
    }
  }
  return rewards;
}
