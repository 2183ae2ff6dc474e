import type { RankRow, Troop } from '../../src/data/state';
import { emptyTroop } from '../rules/battle';
import type { DrawRecord } from './Account';

type Counts = Record<string, number>;

/** The lunar festival. */
export interface FestivalState {
  signed: number[]; // days
  hasGift: boolean; // the great gift was taken
  exchanged: number[]; // offers
  bought: Counts; // product -> how often
  hero: number; // the dream hero
  misses: number; // wishes since the dream hero came
  notes: DrawRecord[];
  stage: number; // highest cleared
  troop: Troop;
}

/** The spring carnival. */
export interface SpringState {
  level: number; // of the pool
  prize: number; // the chosen grand prize
  misses: number; // wishes on this level
  exchanged: Counts; // offer -> how often
  bought: Counts;
  notes: DrawRecord[];
}

/** The limited hero's visit. */
export interface VisitState {
  score: number;
  bought: Counts;
  starGifts: string[]; // free rows that were claimed
  troop: Troop;
  boss: { day: number; best: number; got: number[]; top: RankRow[] };
}

export const blankFestival = (): FestivalState => ({
  signed: [],
  hasGift: false,
  exchanged: [],
  bought: {},
  hero: 0,
  misses: 0,
  notes: [],
  stage: 0,
  troop: emptyTroop(),
});
export const blankSpring = (): SpringState => ({ level: 1, prize: 0, misses: 0, exchanged: {}, bought: {}, notes: [] });
export const blankVisit = (): VisitState => ({
  score: 0,
  bought: {},
  starGifts: [],
  troop: emptyTroop(),
  boss: { day: 0, best: 0, got: [], top: [] },
});
