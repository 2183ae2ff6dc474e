import { GameData } from '../../data/GameData';
import type { Troop } from '../../data/state';
import { SEATS } from './lineUp';

export const emptySeats = (): number[] => Array<number>(SEATS).fill(0);

/** The heroes in a sub-stage, by its number. */
export const heroesOf = (troop: Troop, small: number): number[] => (troop[small] ?? []).filter((id) => id > 0);

/** Who was chosen for a mode; before the first choice those of the story, as far as they may fight there. */
export function orStoryTroop(troop: Troop = {}, mayFight = (_heroId: number): boolean => true): Troop {
  if (heroesOf(troop, 1).length > 0) return troop;
  const seats = GameData.BarrierData.troop?.[1] ?? [];
  return { ...troop, 1: seats.map((id) => (mayFight(id) ? id : 0)) };
}

/** The sub-stage in which a hero stands; 0 for none. */
export const subStageOf = (troop: Troop, heroId: number): number =>
  Number(Object.keys(troop).findLast((small) => troop[small]!.includes(heroId)) ?? 0);

/** Puts a hero into the first empty seat, out of wherever it stood. False when every seat is taken. */
export function seatHero(troop: Troop, small: number, heroId: number): boolean {
  const seats = troop[small]?.length ? troop[small]! : emptySeats();
  const free = seats.findIndex((id) => !id);
  if (free < 0) return false;
  unseatHero(troop, heroId);
  seats[free] = heroId;
  troop[small] = seats;
  return true;
}

export function unseatHero(troop: Troop, heroId: number): void {
  for (const seats of Object.values(troop)) {
    const seat = seats.indexOf(heroId);
    if (seat >= 0) seats[seat] = 0;
  }
}

/** A story sub-stage that is won keeps its heroes. */
export const isWon = (small: number): boolean => String(small) in (GameData.BarrierData.progress ?? {});

/** The first of so many sub-stages that is still to be won; all won, the first. */
export function getCurCanBattle(count: number): number {
  for (let small = 1; small <= count; small++) if (!isWon(small)) return small;
  return 1;
}

/** A stage of fewer battles than the last one begins with those who fought last, and nobody stands elsewhere. */
export function lastTroops(troop: Troop, count: number): Troop {
  const filled = [1, 2, 3].filter((small) => heroesOf(troop, small).length > 0);
  if ((filled.at(-1) ?? 0) <= count) return troop;
  const [first = [], second = [], third = []] = filled.slice(-count).map((small) => troop[small]!);
  return { 1: first, 2: second, 3: third };
}
