import type { Point } from '../../battle/types';
import type { HeroRow } from '../../data/tables';

/** Where a fighter stands before the battle, from where it runs in, and where it begins to fight. */
export interface Place {
  heroPos: Point;
  startPos: Point;
  endPos: Point;
  /** Fighters of both sides with the same number stand opposite each other; 5 is in the back. */
  batSeatIdx: number;
}

/** The battle line: visible width and height of the ground. x is 0 in the middle. */
export interface Field {
  width: number;
  ground: number;
}

/** What decides the order in a line-up. */
export type Ranked = Pick<HeroRow, 'uuid' | 'attackRange' | 'heroStation'>;

export const SEATS = 5;
const EDGE_MARGIN = 50;
const WAITING_GAP = 60;
const FIGHTING_GAP = 40;
/** The guild boss fills its side alone. */
const BOSS_MARGIN = 150;

/** Who reaches farther waits farther back. */
const byReach = (a: Ranked, b: Ranked) => b.attackRange - a.attackRange || b.uuid - a.uuid;
const byStation = (a: Ranked, b: Ranked) => b.heroStation - a.heroStation || byReach(a, b);

const seatIndex = (seat: number) => SEATS - seat;

/**
 * The own side. A troop as it was saved runs in from wide ranks behind the edge; one that the player has just changed
 * comes out of five close ranks. Those who cannot stand keep their rank free; a hidden side waits where it runs in from.
 */
export function ownLineUp<Hero extends Ranked>(
  heroes: readonly Hero[],
  { width, ground: y }: Field,
  { isChanged = false, isHidden = false, stands = (_hero: Hero): boolean => true } = {},
): { hero: Hero; place: Place }[] {
  const ranks = [...heroes].sort(byStation);
  const left = -width / 2;
  const entry = (rank: number) =>
    isChanged ? FIGHTING_GAP * (SEATS - 1 - rank) : WAITING_GAP * (ranks.length - 1 - rank);
  return heroes
    .filter(stands)
    .sort(byReach)
    .map((hero, seat) => {
      const rank = ranks.indexOf(hero);
      const startPos = { x: left - EDGE_MARGIN - entry(rank), y };
      const place = {
        heroPos: isHidden ? startPos : { x: left + EDGE_MARGIN + WAITING_GAP * seat, y },
        startPos,
        endPos: { x: left + EDGE_MARGIN + FIGHTING_GAP * rank, y },
        batSeatIdx: seatIndex(seat),
      };
      return { hero, place };
    });
}

/**
 * The other side; five at most. Of several enemies with one id each takes the next rank of that id. `bySeat` leaves the
 * ranks out.
 */
export function enemyLineUp<Enemy extends Ranked>(
  enemies: readonly Enemy[],
  { width, ground: y }: Field,
  bySeat = false,
): { enemy: Enemy; place: Place }[] {
  const ranks: (number | null)[] = [...enemies].sort(byStation).map(({ uuid }) => uuid);
  const right = width / 2;
  return [...enemies]
    .sort(byReach)
    .slice(0, SEATS)
    .map((enemy, seat) => {
      const rank = bySeat ? seat : ranks.indexOf(enemy.uuid);
      if (!bySeat) ranks[rank] = null;
      const place = {
        heroPos: { x: right - EDGE_MARGIN - WAITING_GAP * seat, y },
        startPos: { x: right + EDGE_MARGIN + FIGHTING_GAP * (SEATS - 1 - rank), y },
        endPos: { x: right - EDGE_MARGIN - FIGHTING_GAP * rank, y },
        batSeatIdx: seatIndex(seat),
      };
      return { enemy, place };
    });
}

/** The guild boss does not run in. */
export function bossPlace({ width, ground: y }: Field): Place {
  const at = { x: width / 2 - BOSS_MARGIN, y };
  return { heroPos: at, startPos: at, endPos: at, batSeatIdx: SEATS };
}
