/** The blow that decides a battle is seen slowly; what follows it comes at the usual pace. Real seconds. */
export const LAST_BLOW = { rate: 0.5, seconds: 0.6, after: 0.5 };

const STEP_SECONDS = 1 / 60;
/** A frame that comes a little early or late still counts as one. */
const TOLERANCE = 0.25;
const MOST_STEPS = 20;

/** Cuts time into equal steps, so that a battle goes the same way on a slow phone and on a fast one. */
export class Pace {
  private owed = 0;

  /** Calls `step` as often as the time allows; stops when it returns false. */
  run(seconds: number, step: (dt: number) => boolean): void {
    this.owed = Math.min(this.owed + seconds / STEP_SECONDS, MOST_STEPS);
    while (this.owed > 1 - TOLERANCE) {
      this.owed--;
      if (!step(STEP_SECONDS)) return;
    }
  }
}
