import type { RankRow } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { type Captain, captains } from '../content/captains';
import type { Turn } from '../Turn';
import { captainRival, playerRival } from './rivals';

const PLACES = 100;

type Scored = Pick<RankRow, 'u' | 's'>;
const byScore = (a: Scored, b: Scored): number => b.s - a.s || a.u - b.u;

/** Where somebody stands, which takes nobody's heroes: to add up their power takes long. */
export const placeAmong = (others: readonly Scored[], own: Scored): number =>
  1 + others.filter((other) => byScore(other, own) < 0).length;

/** Numbers the rows from the best score down and finds the player's own. */
export function ranked(rows: RankRow[], own: RankRow) {
  const list = rows.sort(byScore).map((row, i) => ({ ...row, rk: i + 1 }));
  return { list: list.slice(0, PLACES), myRank: list.find((row) => row.u === own.u) ?? { ...own, rk: 0 } };
}

/** The players of the own zone by a score, among the captains if these take part; whoever has none is not ranked. */
export function ranking(
  turn: Turn,
  scoreOf: (player: Readonly<Account>) => number,
  captainScore?: (captain: Captain) => number,
  isOfAllZones = false,
) {
  const { me } = turn;
  const entry = (player: Readonly<Account>) => {
    const s = scoreOf(player);
    return { u: player.uid, s, row: () => playerRival(player, undefined, s).row };
  };
  const players = [...turn.everybody()].filter(({ zone }) => isOfAllZones || zone === me.zone).map(entry);
  const others = captains.map((captain) => {
    const score = captainScore?.(captain) ?? 0;
    return { u: captain.uid, s: score, row: () => captainRival({ ...captain, score }, me.zone).row };
  });
  const entries = [...players, ...others].filter(({ s }) => s > 0);
  const own = entry(me);
  return {
    get list(): RankRow[] {
      const best = entries.sort(byScore).slice(0, PLACES);
      return best.map(({ row }, i) => ({ ...row(), rk: i + 1 }));
    },
    myRank: { ...own.row(), rk: own.s > 0 ? placeAmong(entries, own) : 0 },
  };
}
