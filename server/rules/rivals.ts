import type { RankRow, Troop } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { type Captain, captainOf } from '../content/captains';
import type { Turn } from '../Turn';
import { type Fighter, fightersOf, powerOf } from './battle';
import { enemyTroop } from './stats';

/** Somebody whom others meet: a player, or a captain of the coast. */
export interface Rival {
  row: RankRow & { l: number; p: number };
  zone: number;
  heroes: Fighter[];
  troop: Troop;
}

const seats = (heroes: readonly { uuid: number }[]): Troop => ({
  1: [0, 1, 2, 3, 4].map((seat) => heroes[seat]?.uuid ?? 0),
  2: [],
  3: [],
});

/** Those who walk the story; whoever has not fought yet shows the heroes that he has. */
const shownTroop = ({ story, heroes }: Readonly<Account>): Troop =>
  story.troop[1]?.some((id) => id > 0) ? story.troop : seats(heroes);

/** `troop` is the one that counts here; the story's, unless another is named. */
export function playerRival(player: Readonly<Account>, troop: Troop = shownTroop(player), s?: unknown): Rival {
  const { uid: u, name: n, headImg: h, roleLevel: l, zone: z, honour } = player;
  const heroes = fightersOf(player, troop);
  return { row: { u, n, h, l, z, s, hn: honour.type, p: powerOf(heroes) }, zone: z, heroes, troop };
}

export function captainRival(
  { uid: u, name: n, head: h, level: l, score: s, honour: hn, troop }: Captain,
  zone: number,
): Rival {
  const { heroes, power: p } = enemyTroop(troop);
  return { row: { u, n, h, l, s, hn, p, z: zone }, zone, heroes, troop: seats(heroes) };
}

/** What a tap on somebody's head shows. */
export const cardOf = ({ row, zone, heroes, troop }: Rival) => ({
  uid: row.u,
  headImg: row.h,
  name: row.n,
  zone,
  guildName: '',
  level: row.l,
  power: row.p,
  troop,
  troopHeroes: Object.fromEntries(heroes.map((hero) => [hero.uuid, hero])),
});

const UNEVEN = 0.08;

/** Takes the one out of the list whose power comes closest to what is asked for; luck asks for a little more or less. */
export function takeMatch<Row extends RankRow>(rows: Row[], power: number, random: () => number): Row {
  const asked = power * (1 - UNEVEN + 2 * UNEVEN * random());
  const away = ({ p = 0 }: RankRow) => Math.abs(p - asked);
  const match = rows.reduce((best, row) => (away(row) < away(best) ? row : best));
  rows.splice(rows.indexOf(match), 1);
  return match;
}

export function rivalOf(turn: Turn, uid: number): Rival | undefined {
  const captain = captainOf(uid);
  if (captain) return captainRival(captain, turn.me.zone);
  const player = turn.account(uid);
  return player && playerRival(player);
}
