import type { Amounts } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { beginOf, dayOf, secondsTo } from '../Clock';
import { heroIds, initialQuality } from '../content/heroes';
import {
  COMPLETIONS,
  type FairDeedName,
  guests,
  linkageJigsawRewards,
  PIECES,
  ROUND_DAYS,
  ROUNDS,
  taskRules,
} from '../content/linkage';
import { amountsOf, gather } from '../content/series';
import { demand } from '../refuse';
import { runOf } from './events';

/** The fair's clock. */
export function fairOf(now: number) {
  const run = runOf('linkage', now);
  const round = Math.min(ROUNDS, Math.max(1, Math.ceil(run.day / ROUND_DAYS)));
  return { ...run, round, roundSeconds: secondsTo(beginOf(run.opens + round * ROUND_DAYS), now) };
}

/** The fair's guests who have yet to arrive. Whoever has played through a fair has met them all. */
export function awaitedGuests({ createdAt }: Account, now: number): number[] {
  const { number, round } = fairOf(now);
  return number === fairOf(createdAt).number ? guests.slice(round) : [];
}

/** Whom luck can bring. */
export function findable(me: Account, now: number, quality?: number): number[] {
  const expected = awaitedGuests(me, now);
  return heroIds.filter((id) => !expected.includes(id) && (quality === undefined || initialQuality(id) === quality));
}

/** The number of the running round. */
export function openRound(now: number): number {
  const { isOpen, round } = fairOf(now);
  demand(isOpen, 'over');
  return round;
}

/** The tasks as they stand, with a new day or round begun where one has. */
export function tasksOf(me: Account, now: number): Account['events']['linkage']['tasks'] {
  const { tasks } = me.events.linkage;
  const { round } = fairOf(now);
  if (tasks.round !== round) {
    // The first day counts from its beginning.
    const before = gather({ ...me.counts }, me.today.counts, -1);
    Object.assign(tasks, { round, sinceRound: {}, before, claimed: [], day: dayOf(now), daily: {} });
  }
  if (tasks.day !== dayOf(now)) {
    const claimed = tasks.claimed.filter((id) => taskRules[id]?.group === 2);
    Object.assign(tasks, { day: dayOf(now), daily: {}, claimed });
  }
  return tasks;
}

/** The guidebook's tasks, and how far the player has come with each. */
export function taskList(me: Account, now: number) {
  const tasks = tasksOf(me, now);
  return Object.entries(taskRules).map(([id, { group, need, counts }]) => {
    const today = group === 1;
    const atFair = (today ? tasks.daily : tasks.sinceRound)[counts] ?? 0;
    const elsewhere = today ? (me.today.counts[counts] ?? 0) : (me.counts[counts] ?? 0) - (tasks.before[counts] ?? 0);
    const now = Math.min(need, typeof counts === 'string' ? atFair : elsewhere);
    return { taskId: Number(id), now, need, group, got: Number(tasks.claimed.includes(Number(id))) };
  });
}

/** Notes that the player did something at the fair; of records only the best counts. */
export function didAtFair(me: Account, now: number, deed: FairDeedName, amount = 1, isRecord = false): void {
  const { daily, sinceRound } = tasksOf(me, now);
  for (const counts of [daily, sinceRound]) {
    counts[deed] = isRecord ? Math.max(counts[deed] ?? 0, amount) : (counts[deed] ?? 0) + amount;
  }
}

/** Puzzles that lie there complete, with their prize. */
export function donePuzzles({ events }: Account): number[] {
  const { pieces, done } = events.linkage.puzzles;
  return Object.keys(pieces)
    .map(Number)
    .filter((puzzle) => pieces[puzzle]!.length === PIECES && (done[puzzle] ?? 0) < COMPLETIONS);
}

/** Whoever has finished a puzzle may begin it again. */
export function takePuzzle({ events }: Account, puzzle: number): Amounts {
  const { pieces, done } = events.linkage.puzzles;
  const times = (done[puzzle] ?? 0) + 1;
  done[puzzle] = times;
  if (times < COMPLETIONS) pieces[puzzle] = [];
  const row = linkageJigsawRewards.find(({ timeNum, rewardCount }) => timeNum === puzzle && rewardCount === times)!;
  return amountsOf(row.rewardType, row.rewardNum);
}
