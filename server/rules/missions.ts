/*
 * Measures how far a player has come with the current main mission and shapes it for display. The
 * mission is found by the player's index into the list; its kind then decides whether a counted
 * deed or a look at the account gives the progress. Both ways yield a pair of current and target,
 * which the check for completion and the display share.
 */
import type { MainTaskData } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { type Goal, type Mission, missionKinds, missions } from '../content/missions';
import { stageAt } from '../content/stages';

type Progress = [current: number, target: number];

/**
 * The leading 0 gives a player without heroes level 0 instead of minus infinity.
 */
const most = (numbers: number[]) => Math.max(0, ...numbers);

type Kinds = typeof missionKinds;
/** Goals that look at what the player has become; the others count deeds. */
type Seen = { [Kind in keyof Kinds]: Kinds[Kind] extends { deed: number } ? never : Kind }[keyof Kinds];

/**
 * The key type demands an entry for each kind without a deed, so a new one fails to compile until
 * it is added here.
 */
const looks: Record<Seen, (me: Account, values: number[]) => Progress> = {
  battle_chapter: (me, [difficulty, chapter, place]) => [
    Number(clearedStages(me) >= stageAt(difficulty!, chapter!, place!)),
    1,
  ],
  tower: (me, [floor]) => [me.tower.storey, floor!],
  role_level: (me, [level]) => [me.roleLevel, level!],
  hero_level: (me, [level]) => [most(me.heroes.map((hero) => hero.l)), level!],
  hero_count: (me, [count]) => [me.heroes.length, count!],
  // A higher type beats any level of a lower one; levels are compared only within the same type.
  honor_level: (me, [type, level]) => [
    Number(me.honour.type > type! || (me.honour.type === type && me.honour.level >= level!)),
    1,
  ],
};

/** Stages are numbered through, so the last cleared one is their count. */
export const clearedStages = (me: Account): number => me.story.stage - (me.story.turn ? 0 : 1);

export function progressOf(me: Account, { kind, values }: Goal): Progress {
  const rule = missionKinds[kind];
  // For deeds the last value is the target.
  return 'deed' in rule ? [me.counts[rule.deed] ?? 0, values.at(-1)!] : looks[kind as Seen](me, values);
}

/**
 * Past the end of the list this is undefined, which callers treat as nothing left to do.
 */
export const missionOf = (me: Account): Mission | undefined => missions[me.mission];

export function isMissionDone(me: Account): boolean {
  const mission = missionOf(me);
  if (!mission) return false;
  const [current, target] = progressOf(me, mission);
  return current >= target;
}

export function missionInfo(me: Account): Partial<MainTaskData> {
  const mission = missionOf(me);
  if (!mission) return { id: 0 };
  const { text, jump } = missionKinds[mission.kind];
  const [current, target] = progressOf(me, mission);
  return {
    id: me.mission + 1,
    type: mission.kind,
    taskType: mission.kind,
    taskDescribe: text,
    taskValue: mission.values,
    // A yes or no needs no figures.
    process: target === 1 ? [current] : [Math.min(current, target), target],
    done: Number(current >= target),
    rewardType: mission.reward[0],
    rewardValue: mission.reward[1],
    gotoNew: jump,
  };
}
