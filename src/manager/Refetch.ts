const LONGEST_PAUSE = 60;

/**
 * Asks the server anew when a countdown has run out. While the answer still says zero, the pauses between the questions
 * grow.
 */
export class Refetch {
  private pause = 1;
  private waits = 0;

  constructor(private readonly ask: () => void) {}

  /** Every second, with what is left of the countdown. */
  tick(left: number): void {
    if (left > 0) {
      this.pause = 1;
      this.waits = 0;
      return;
    }
    if (this.waits-- > 0) return;
    this.waits = this.pause;
    this.pause = Math.min(this.pause * 2, LONGEST_PAUSE);
    this.ask();
  }
}
