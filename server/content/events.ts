/** How an event comes round again: it rests, or is announced, then it runs. */
export interface Season {
  restDays: number;
  runDays: number;
  /** What is paid with there, and gone when the run is over. */
  coin?: string;
  /** A day on which the rest of one of its rounds begins; days are numbered through, from 1970 on. */
  from: number;
}

/** The first Monday of the numbered days. */
const MONDAY = 4;

/** Some of them run on any day, so that whoever plays at home finds them. */
export const seasons = {
  /** Announced on Mondays. */
  weekAct: { restDays: 1, runDays: 6, from: MONDAY },
  /** Each brings another hero. */
  limitRecruit: { restDays: 0, runDays: 14, from: MONDAY },
  /** The two festivals take turns. */
  doubleDan: { restDays: 14, runDays: 14, from: MONDAY, coin: 'exchangeCoin' },
  spring: { restDays: 14, runDays: 14, from: MONDAY + 14 },
  /** Six rounds of two weeks. */
  linkage: { restDays: 0, runDays: 84, from: MONDAY, coin: 'hearthStone' },
  thousands: { restDays: 0, runDays: 28, from: MONDAY },
} satisfies Record<string, Season>;
export type EventName = keyof typeof seasons;
