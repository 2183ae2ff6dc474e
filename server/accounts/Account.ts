import type { Amounts, Flag, GlyphRecord, Troop } from '../../src/data/state';

/** What is kept of a hero; attributes and power follow from it. */
export interface HeroState {
  uuid: number; // hero id
  l: number; // level from 1
  s: number; // stars from 0
  q: number; // quality 1 to 4
  e: Record<string, number>; // equipment position -> level
  g: number[]; // glyph ids by slot, 0 for an empty one
  atf: { a: number; q: number; s: number; u: number };
  ld: Record<string, number>; // divinity slot -> level
}

export interface Mail {
  id: number;
  letter: string; // key of its text
  rewards: Amounts; // empty for a plain message
  got: boolean; // claimed, or read for a plain message
  at: number; // epoch seconds
}

/** How often the player did something: over all time, today and this week. Tasks read it. */
export type Counts = Record<string, number>;

/** A day or a week, by its number, with the tasks and the chests that were claimed in it. */
export interface Period {
  number: number;
  counts: Counts;
  tasks: number[];
  chests: number[];
}

export interface DrawRecord {
  type: string;
  rewards: Amounts;
  at: number; // epoch seconds
}

/** Everything that the server keeps of a player. Moments are epoch milliseconds unless said otherwise. */
export interface Account {
  uid: number;
  /** How the player proves who it is, such as "debug:knight001"; one identity may have an account in every zone. */
  identity: string;
  zone: number;
  token: string;
  createdAt: number;
  loginAt: number;
  suspended: boolean;

  name: string;
  headImg: number | string;
  roleLevel: number;
  isMusic: number;
  isSoundEffects: number;
  starUpTip: number;
  clientData: Record<string, number>;
  stock: Amounts;
  heroes: HeroState[];
  illustrateGot: Record<string, Flag>;
  glyphs: Record<string, GlyphRecord>;
  nextGlyph: number;

  /** `done`: sub-stages of the current stage that are won. `turn`: a chapter or difficulty is over, the next one waits. */
  story: { stage: number; done: number[]; turn: boolean; troop: Troop; offered: boolean };
  idle: { since: number };
  mission: number; // place in the row of main tasks
  honour: { type: number; level: number; exp: number };
  summon: {
    lastOrdinary: number;
    draws: number; // advanced draws in total
    floor: number; // draws since the last guaranteed hero
    score: number;
    wishes: number[]; // a hero for each class
    tier: number; // top heroes since the last wished one
    records: DrawRecord[];
  };
  mails: Mail[];
  nextMail: number;
  codes: string[]; // redeemed ones

  counts: Counts;
  /** What is forgotten when the day or the week is over. */
  today: Period & { used: Record<string, number> }; // allowance -> how much of it is used up
  week: Period;
}
