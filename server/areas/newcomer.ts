import { ServerMsg } from '../../src/data/ServerMsg';
import type { NewbieData } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { dayOf, epochSeconds, secondsToNextDay } from '../Clock';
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
import { amountsOf } from '../content/series';
import { CHAPTERS, STAGES_PER_CHAPTER } from '../content/stages';
import { demand } from '../refuse';
import { clearedStages, progressOf } from '../rules/missions';
import { grant } from '../rules/stock';
import type { Routes, Turn } from '../Turn';

type Shelf = keyof Account['newcomer']['got'];

/** From 1. */
const dayIn = (me: Account, now: number) => dayOf(now) - dayOf(me.createdAt) + 1;
const secondsLeft = (me: Account, now: number) =>
  dayIn(me, now) > NEWCOMER_DAYS ? 0 : secondsToNextDay(now) + (NEWCOMER_DAYS - dayIn(me, now)) * 86_400;

const score = (me: Account) =>
  newbieSevenTasks.reduce((sum, task) => sum + (me.newcomer.got.tasks.includes(task.id) ? task.taskScore : 0), 0);
const chaptersCleared = (me: Account) => Math.min(CHAPTERS, Math.floor(clearedStages(me) / STAGES_PER_CHAPTER));

function taskState(me: Account, task: NewcomerTask): NewbieData['sevenTask'][number][number] {
  const [current, target] = progressOf(me, task);
  const got = Number(me.newcomer.got.tasks.includes(task.id));
  return { id: task.id, done: Number(current >= target), got, process: [Math.min(current, target), target] };
}

/** Rows whose reward the player has earned, claimed or not. */
const earned: Record<Shelf, (me: Account, now: number) => { id: number }[]> = {
  signs: (me, now) => newbieSigns.filter(({ id }) => id <= dayIn(me, now)),
  tasks: (me, now) => newcomerTasks.filter((task) => task.day <= dayIn(me, now) && taskState(me, task).done),
  scores: (me) => newbieSevenScores.filter((box) => score(me) >= box.score),
  chapters: (me) => newbieThroughs.filter((row) => chaptersCleared(me) >= row.taskNum[1]!),
  topUps: (me) => newbiePayments.filter((row) => me.newcomer.topUpDays >= row.day),
};
const shelves = Object.keys(earned) as Shelf[];

export function newcomerBadge(me: Account, now: number) {
  const waits = shelves.some((shelf) => earned[shelf](me, now).some(({ id }) => !me.newcomer.got[shelf].includes(id)));
  const newbieValid = secondsLeft(me, now);
  return { newbieDot: Number(newbieValid > 0 && waits), newbieValid, newbieCreate: epochSeconds(me.createdAt) };
}

export function newbieInfo(me: Account, now: number): NewbieData {
  const { got, topUpDays, lastTopUp } = me.newcomer;
  const flags = (shelf: Shelf) => Object.fromEntries(got[shelf].map((id) => [id, 1]));
  const { newbieValid, ...badge } = newcomerBadge(me, now);
  const sevenTask: NewbieData['sevenTask'] = {};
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
  if (me.newcomer.lastTopUp === dayOf(now)) return;
  me.newcomer.lastTopUp = dayOf(now);
  me.newcomer.topUpDays++;
}

interface Prize {
  id: number;
  rewardType: string | string[];
  rewardNum: number | number[];
}

const claim =
  (shelf: Shelf, rows: readonly Prize[]) =>
  ({ me, form, now }: Turn) => {
    const id = form.whole('id', 1);
    demand(secondsLeft(me, now) > 0, 'over');
    demand(!me.newcomer.got[shelf].includes(id), 'claimed');
    demand(
      earned[shelf](me, now).some((row) => row.id === id),
      'notDone',
    );
    me.newcomer.got[shelf].push(id);
    const { rewardType, rewardNum } = rows.find((row) => row.id === id)!;
    const rewards = grant(me, amountsOf([rewardType].flat(), [rewardNum].flat()));
    return { rewards, newbieInfo: newbieInfo(me, now) };
  };

export const newcomer: Routes = {
  [ServerMsg.newbie_show]: ({ me, now }) => ({ newbieInfo: newbieInfo(me, now) }),
  [ServerMsg.newbie_sign]: claim('signs', newbieSigns),
  [ServerMsg.newbie_task]: claim('tasks', newbieSevenTasks),
  [ServerMsg.newbie_score]: claim('scores', newbieSevenScores),
  [ServerMsg.newbie_through]: claim('chapters', newbieThroughs),
  [ServerMsg.newbie_payment]: claim('topUps', newbiePayments),
};
