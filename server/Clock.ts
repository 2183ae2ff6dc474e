export const DAY_MS = 86_400_000;

/**
 * The server's time. It never runs back: when the machine's clock is put back, as much time has passed as really has. Tests
 * put a clock of their own in and turn it.
 */
export class Clock {
  private ahead = 0;
  private fixed: number | null = null;
  /** What the clock last showed, and how long the process had run then. */
  private latest = 0;
  private ranFor = performance.now();

  /** A clock that stands still until it is turned. */
  static standing(at: number): Clock {
    const clock = new Clock();
    clock.fixed = at;
    return clock;
  }

  /** Epoch milliseconds. */
  get now(): number {
    const ranFor = performance.now();
    const passed = this.fixed === null ? Math.floor(ranFor - this.ranFor) : 0;
    this.latest = Math.max((this.fixed ?? Date.now()) + this.ahead, this.latest + passed);
    this.ranFor += passed;
    return this.latest;
  }

  /** Goes on from a moment that is known to have been: the machine may have forgotten the time while it was off. */
  goOnFrom(moment: number): void {
    this.latest = Math.max(this.latest, moment);
  }

  turn(ms: number): void {
    this.ahead += ms;
  }
}

/** A new day of the game begins at five in the morning, by the clock on the server's wall. */
const DAY_BEGINS = 5;

/** Days are numbered through. */
export const dayOf = (ms: number): number =>
  Math.floor((ms - new Date(ms).getTimezoneOffset() * 60_000 - DAY_BEGINS * 3_600_000) / DAY_MS);
/** Weeks begin on Monday. */
export const weekOf = (ms: number): number => Math.floor((dayOf(ms) + 3) / 7);
export const firstDayOf = (week: number): number => 7 * week - 3;
/** Months are numbered through, too; one begins with its first day. */
export function monthOf(ms: number): number {
  const date = new Date(dayOf(ms) * DAY_MS);
  return 12 * date.getUTCFullYear() + date.getUTCMonth();
}
export const isSunday = (day: number): boolean => day === firstDayOf(Math.floor((day + 3) / 7)) + 6;

/** An hour of a day, by the clock on the wall; from 24 on it is one of the next morning. */
export function hourOf(day: number, hour: number): number {
  const date = new Date(day * DAY_MS);
  return new Date(date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate(), hour).getTime();
}
export const beginOf = (day: number): number => hourOf(day, DAY_BEGINS);

export const epochSeconds = (ms: number): number => Math.floor(ms / 1000);
export const secondsTo = (moment: number, now: number): number => Math.max(0, Math.ceil((moment - now) / 1000));
export const secondsToNextDay = (now: number): number => secondsTo(beginOf(dayOf(now) + 1), now);
export const secondsToNextWeek = (now: number): number => secondsTo(beginOf(firstDayOf(weekOf(now) + 1)), now);
