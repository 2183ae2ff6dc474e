import type { RankRow } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { type Captain, captains } from '../content/captains';
import type { Turn } from '../Turn';
import { captainRival, playerRival } from './rivals';

const PLACES = 100;

/** Numbers the rows from the best score down and finds the player's own. */
export function ranked(rows: RankRow[], own: RankRow) {
  const list = rows.sort((a, b) => b.s - a.s || a.u - b.u).map((row, i) => ({ ...row, rk: i + 1 }));
  return { list: list.slice(0, PLACES), myRank: list.find((row) => row.u === own.u) ?? { ...own, rk: 0 } };
}

/** The players of the own zone by a score, among the captains if these take part; whoever has none is not ranked. */
export function ranking(
  turn: Turn,
  scoreOf: (player: Readonly<Account>) => number,
  captainScore?: (captain: Captain) => number,
  isOfAllZones = false,
) {
  const row = (player: Readonly<Account>) => playerRival(player, undefined, scoreOf(player)).row;
  const players = [...turn.everybody()].filter(
    (player) => (isOfAllZones || player.zone === turn.me.zone) && scoreOf(player) > 0,
  );
  const others = captains.flatMap((captain) => {
    const score = captainScore?.(captain);
    return score ? captainRival({ ...captain, score }, turn.me.zone).row : [];
  });
  return ranked([...players.map(row), ...others], row(turn.me));
}
