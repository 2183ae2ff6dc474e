import type { Account } from '../accounts/Account';
import { blankEvents } from '../accounts/events';
import { beginOf, dayOf, epochSeconds, secondsTo } from '../Clock';
import { type EventName, type Season, seasons } from '../content/events';

export interface Run {
  /** Runs are numbered; a rest belongs to the run that follows it. */
  number: number;
  isOpen: boolean;
  /** Day of the run, from 1; 0 or less while it is announced. */
  day: number;
  /** The day, by number, on which it opens. */
  opens: number;
  /** Until it ends, or until it opens. */
  seconds: number;
  /** Epoch seconds. */
  opensAt: number;
  endsAt: number;
}

/** How things stand with an event. */
export function runOf(event: EventName, now: number): Run {
  const { restDays, runDays, from }: Season = seasons[event];
  const since = dayOf(now) - from;
  const number = Math.floor(since / (restDays + runDays));
  const day = since - number * (restDays + runDays) - restDays + 1;
  const isOpen = day > 0;
  const opens = dayOf(now) - day + 1;
  const [opensAt, endsAt] = [beginOf(opens), beginOf(opens + runDays)];
  const seconds = secondsTo(isOpen ? endsAt : opensAt, now);
  return { number, isOpen, day, opens, opensAt: epochSeconds(opensAt), endsAt: epochSeconds(endsAt), seconds };
}

/** Forgets what belongs to runs that are over. */
export function renewEvents(me: Account, now: number): void {
  const blank = blankEvents();
  for (const event of Object.keys(blank) as (keyof typeof blank)[]) {
    const run = runOf(event, now).number;
    if (me.events[event]?.run === run) continue;
    Object.assign(me.events, { [event]: { ...blank[event], run } });
    const { coin }: Season = seasons[event];
    if (coin) delete me.stock[coin];
  }
}
