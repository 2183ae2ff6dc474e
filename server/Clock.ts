const DAY_MS = 86_400_000;

/** The server's time. Tests put a clock of their own in and turn it. */
export class Clock {
  private ahead = 0;
  private fixed: number | null = null;

  /** A clock that stands still until it is turned. */
  static standing(at: number): Clock {
    const clock = new Clock();
    clock.fixed = at;
    return clock;
  }

  /** Epoch milliseconds. */
  get now(): number {
    return (this.fixed ?? Date.now()) + this.ahead;
  }

  turn(ms: number): void {
    this.ahead += ms;
  }
}

/** A new day of the game begins at five in the morning, by the clock on the server's wall. */
const DAY_BEGINS_MS = 5 * 3_600_000;
const sinceFirstDay = (ms: number) => ms - new Date(ms).getTimezoneOffset() * 60_000 - DAY_BEGINS_MS;

/** Days are numbered through. */
export const dayOf = (ms: number): number => Math.floor(sinceFirstDay(ms) / DAY_MS);
/** Weeks begin on Monday. */
export const weekOf = (ms: number): number => Math.floor((dayOf(ms) + 3) / 7);
export const secondsToNextDay = (ms: number): number =>
  Math.ceil(((dayOf(ms) + 1) * DAY_MS - sinceFirstDay(ms)) / 1000);
export const epochSeconds = (ms: number): number => Math.floor(ms / 1000);
export const secondsToNextWeek = (ms: number): number => secondsToNextDay(ms) + (6 - ((dayOf(ms) + 3) % 7)) * 86_400;
