/** What the event of the first days gives, and for what. */
import type { Amounts, NewbieData } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { beginOf, dayOf, secondsTo } from '../Clock';
import {
  NEWCOMER_DAYS,
  type NewcomerTask,
  newbiePayments,
  newbieSevenScores,
  newbieSevenTasks,
  newbieSigns,
  newbieThroughs,
  newcomerTasks,
} from '../content/newcomer';
import { amountsOf, gather } from '../content/series';
import { CHAPTERS, STAGES_PER_CHAPTER } from '../content/stages';
import { clearedStages, progressOf } from './missions';

/**
 * Taken from the claim lists in the account, so a new list there must also get an entry in both
 * `earned` and `prizes` below before this compiles.
 */
export type Shelf = keyof Account['newcomer']['got'];

/** From 1. */
export const dayIn = (me: Account, now: number) => dayOf(now) - dayOf(me.createdAt) + 1;
/**
 * The days are calendar days counted from the one of creation, whatever the hour: an account made
 * late in the evening has used up its first day at midnight.
 */
export const secondsLeft = (me: Account, now: number) => secondsTo(beginOf(dayOf(me.createdAt) + NEWCOMER_DAYS), now);

/**
 * Only tasks whose prize was claimed count, not those merely done. Claiming a task can therefore
 * open a box on the `scores` shelf.
 */
export const score = (me: Account) =>
  newbieSevenTasks.reduce((sum, task) => sum + (me.newcomer.got.tasks.includes(task.id) ? task.taskScore : 0), 0);
export const chaptersCleared = (me: Account) => Math.min(CHAPTERS, Math.floor(clearedStages(me) / STAGES_PER_CHAPTER));

export function taskState(me: Account, task: NewcomerTask): NewbieData['sevenTask'][number][number] {
  const [current, target] = progressOf(me, task);
  const got = Number(me.newcomer.got.tasks.includes(task.id));
  // `done` and `got` are 0 or 1. The progress shown stops at the target, so 7 of 5 is sent as [5,
  // 5], while `done` is judged by the uncapped count.
  return { id: task.id, done: Number(current >= target), got, process: [Math.min(current, target), target] };
}

/** Rows whose reward the player has earned, claimed or not; what one gives may open another further down. */
const earned: Record<Shelf, (me: Account, now: number) => { id: number }[]> = {
  signs: (me, now) => newbieSigns.filter(({ id }) => id <= dayIn(me, now)),
  // A task of a later day stays shut even if its target is already met.
  tasks: (me, now) => newcomerTasks.filter((task) => task.day <= dayIn(me, now) && taskState(me, task).done),
  scores: (me) => newbieSevenScores.filter((box) => score(me) >= box.score),
  chapters: (me) => newbieThroughs.filter((row) => chaptersCleared(me) >= row.taskNum[1]!),
  topUps: (me) => newbiePayments.filter((row) => me.newcomer.topUpDays >= row.day),
};
/**
 * The order of the keys in `earned` matters: `tasks` stands before `scores`, because claimed tasks
 * make up the score that opens the boxes.
 */
export const shelves = Object.keys(earned) as Shelf[];

interface Prize {
  id: number;
  rewardType: string | string[];
  rewardNum: number | number[];
}
const prizes: Record<Shelf, readonly Prize[]> = {
  signs: newbieSigns,
  tasks: newbieSevenTasks,
  scores: newbieSevenScores,
  chapters: newbieThroughs,
  topUps: newbiePayments,
};
/**
 * The id must be on the shelf, or the destructuring throws. Rows hold either one reward or a list;
 * `flat` turns both into lists, so 'x' and 5 become ['x'] and [5].
 */
export function prizeOf(shelf: Shelf, id: number): Amounts {
  const { rewardType, rewardNum } = prizes[shelf].find((row) => row.id === id)!;
  return amountsOf([rewardType].flat(), [rewardNum].flat());
}

/** Earned and not claimed. */
export const waiting = (me: Account, shelf: Shelf, now: number): number[] =>
  earned[shelf](me, now)
    .map(({ id }) => id)
    .filter((id) => !me.newcomer.got[shelf].includes(id));

/** Hands over what was earned until then; a day's gift is for coming, and that day is over. */
export function takeNewcomerPrizes(me: Account, at: number): Amounts {
  const left: Amounts = {};
  for (const shelf of shelves.filter((one) => one !== 'signs')) {
    // `waiting` is asked only when the shelf has its turn, so the score boxes already see the
    // tasks claimed a moment ago. It returns a list of its own, which the push into `got` does not
    // disturb.
    for (const id of waiting(me, shelf, at)) {
      me.newcomer.got[shelf].push(id);
      gather(left, prizeOf(shelf, id));
    }
  }
  return left;
}
