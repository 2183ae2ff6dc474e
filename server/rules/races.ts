import type { Account } from '../accounts/Account';
import { type RaceId, weekRaces, weeks } from '../content/weekAct';
import { runOf } from './events';

/** What runs in the week, or will. */
export const weekOfRun = (run: number): number => ((run % weeks.length) + weeks.length) % weeks.length;
export const activitiesOf = (now: number): number[] => weeks[weekOfRun(runOf('weekAct', now).number)]!;

/** Points for the week's race, if it is on. */
export function earnPoints(me: Account, now: number, race: RaceId, points: number): void {
  if (!runOf('weekAct', now).isOpen || !activitiesOf(now).includes(race)) return;
  const { scores } = me.events.weekAct;
  scores[race] = (scores[race] ?? 0) + points;
}

const gotOf = (me: Account, race: RaceId) => me.events.weekAct.got[race] ?? [];

/** The next round begins when everything of the last one was claimed. */
export function roundOf(me: Account, race: RaceId): number {
  const rows = weekRaces[race];
  return (rows.find(({ id }) => !gotOf(me, race).includes(id)) ?? rows.at(-1)!).round;
}

/** Points that rounds before this one took. */
const takenBefore = (race: RaceId, round: number): number =>
  Array.from({ length: round - 1 }, (_, i) =>
    Math.max(...weekRaces[race].filter((row) => row.round === i + 1).map((row) => row.heroIntegral)),
  ).reduce((sum, points) => sum + points, 0);

/** Rows that the player has earned and not claimed. */
export function openPrizes(me: Account, race: RaceId): number[] {
  const round = roundOf(me, race);
  const points = (me.events.weekAct.scores[race] ?? 0) - takenBefore(race, round);
  return weekRaces[race]
    .filter((row) => row.round === round && points >= row.heroIntegral && !gotOf(me, race).includes(row.id))
    .map(({ id }) => id);
}
