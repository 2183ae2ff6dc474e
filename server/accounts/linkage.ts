import type { Amounts, Troop } from '../../src/data/state';
import { emptyTroop } from '../rules/battle';

type Counts = Record<string, number>;

export interface DigFloor {
  /** What lies under each cell. */
  event: number[];
  opened: number[];
  /** Cells whose content was used up. */
  got: number[];
  /** Opened chests. */
  rewards: Record<number, Amounts>;
  monsters: Record<number, number>;
  elite: number;
  /** The elite was beaten. */
  pass: boolean;
}

export interface DigRun {
  hard: number;
  /** Floors completed. */
  layer: number;
  energy: number;
  token: number;
  points: number;
  buffs: Counts; // buff -> star
  battles: Counts; // blessing -> battles left
  offer: number[];
  floor: DigFloor;
}

/** A player at the fair. What belongs to a round is kept under its number. */
export interface LinkageState {
  packs: Counts; // product -> how often
  goods: Counts; // "round_slot" -> how often
  pass: { round: number; points: number; free: number[]; paid: number[]; isDeluxe: boolean; isSeen: boolean };
  tasks: {
    day: number;
    round: number;
    daily: Counts;
    sinceRound: Counts;
    /** What was done before the round, by deed. */
    before: Counts;
    claimed: number[];
  };
  puzzles: { pieces: Record<string, number[]>; done: Counts; seen: number[]; score: number };
  boss: { day: number; best: number; got: number[]; seen: number; troop: Troop };
  dig: {
    week: number;
    score: number;
    got: number[];
    isHardDone: boolean;
    nightmares: number;
    bought: number;
    boxes: Counts;
    /** The floor reached in a nightmare. */
    best: number;
    troop: Troop;
    run: DigRun | null;
  };
}

export const blankLinkage = (): LinkageState => ({
  packs: {},
  goods: {},
  pass: { round: 0, points: 0, free: [], paid: [], isDeluxe: false, isSeen: false },
  tasks: { day: 0, round: 0, daily: {}, sinceRound: {}, before: {}, claimed: [] },
  puzzles: { pieces: {}, done: {}, seen: [], score: 0 },
  boss: { day: 0, best: 0, got: [], seen: 0, troop: emptyTroop() },
  dig: {
    week: 0,
    score: 0,
    got: [],
    isHardDone: false,
    nightmares: 0,
    bought: 0,
    boxes: {},
    best: 0,
    troop: emptyTroop(),
    run: null,
  },
});
