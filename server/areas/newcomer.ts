/*
 * Tracks a new player's progress and hands out the matching prizes while the newcomer period
 * lasts. The claim handlers share one path: check the time left, check the claim, record it in
 * me.newcomer.got, grant the prize and answer with fresh data. Purchases reach the top-up days
 * through noteTopUp, which the shop's sell calls.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { NewbieData } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { dayOf, epochSeconds } from '../Clock';
import { newcomerTasks } from '../content/newcomer';
import { demand } from '../refuse';
import {
  chaptersCleared,
  dayIn,
  prizeOf,
  type Shelf,
  score,
  secondsLeft,
  shelves,
  taskState,
  waiting,
} from '../rules/newcomer';
import { grant } from '../rules/stock';
import type { Routes, Turn } from '../Turn';

export function newcomerBadge(me: Account, now: number) {
  const waits = shelves.some((shelf) => waiting(me, shelf, now).length > 0);
  const newbieValid = secondsLeft(me, now);
  return { newbieDot: Number(newbieValid > 0 && waits), newbieValid, newbieCreate: epochSeconds(me.createdAt) };
}

export function newbieInfo(me: Account, now: number): NewbieData {
  const { got, topUpDays, lastTopUp } = me.newcomer;
  const flags = (shelf: Shelf) => Object.fromEntries(got[shelf].map((id) => [id, 1]));
  const { newbieValid, ...badge } = newcomerBadge(me, now);
  const sevenTask: NewbieData['sevenTask'] = {};
  // Groups the tasks by day; a day's list is created when its first task turns up.
  for (const task of newcomerTasks) (sevenTask[task.day] ??= []).push(taskState(me, task));
  return {
    ...badge,
    valid: newbieValid,
    nowDay: dayIn(me, now),
    signGot: flags('signs'),
    sevenTask,
    sevenScore: score(me),
    sevenScoreGot: flags('scores'),
    currChapter: chaptersCleared(me) + 1,
    throughGot: flags('chapters'),
    paymentDay: topUpDays,
    paymentGot: flags('topUps'),
    gotoPayment: Number(lastTopUp !== dayOf(now)),
  };
}

/** Counts the days on which the player bought something for money. */
export function noteTopUp(me: Account, now: number): void {
  // Three purchases on one day add 1, purchases on two days add 2. The date also decides
  // gotoPayment.
  if (me.newcomer.lastTopUp === dayOf(now)) return;
  me.newcomer.lastTopUp = dayOf(now);
  me.newcomer.topUpDays++;
}

const claim =
  (shelf: Shelf) =>
  ({ me, form, now }: Turn) => {
    const id = form.whole('id', 1);
    demand(secondsLeft(me, now) > 0, 'over');
    // Each shelf has its own list, so the same id can be claimed once on each of them.
    demand(!me.newcomer.got[shelf].includes(id), 'claimed');
    demand(waiting(me, shelf, now).includes(id), 'notDone');
    // Recorded before newbieInfo is built, so that the answer already shows the prize as taken.
    me.newcomer.got[shelf].push(id);
    const rewards = grant(me, prizeOf(shelf, id));
    return { rewards, newbieInfo: newbieInfo(me, now) };
  };

export const newcomer = {
  [ServerMsg.newbie_show]: ({ me, now }) => ({ newbieInfo: newbieInfo(me, now) }),
  [ServerMsg.newbie_sign]: claim('signs'),
  [ServerMsg.newbie_task]: claim('tasks'),
  [ServerMsg.newbie_score]: claim('scores'),
  [ServerMsg.newbie_through]: claim('chapters'),
  [ServerMsg.newbie_payment]: claim('topUps'),
} satisfies Routes;
