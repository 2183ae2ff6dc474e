import { DataProxy } from '../../../data/DataProxy';
import type { Troop } from '../../../data/state';

/** Five fighters and five substitutes. */
export const SLOTS = 10;
export const ROW = 5;

export const openSlots = (level: number): number => Math.min(SLOTS, DataProxy.getDarkHeroNums(level));

/** A saved troop as one list; what lies beyond the open slots is dropped. */
export function listOf(troop: Troop, open: number): number[] {
  const ids = Object.keys(troop)
    .sort()
    .flatMap((row) => troop[row]!)
    .slice(0, open);
  return Array.from({ length: SLOTS }, (_, i) => ids[i] ?? 0);
}

export const troopOf = (list: readonly number[]): Troop => ({
  1: list.slice(0, ROW),
  2: list.slice(ROW, SLOTS),
  3: Array<number>(ROW).fill(0),
});
