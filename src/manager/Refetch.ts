import { inBackground } from './act';
import { session } from './network/session';

const LONGEST_PAUSE = 60;
/** After so many answers that still say zero nothing new will come. */
const MOST_ZEROS = 10;

/**
 * Asks the server anew when a countdown has run out: with growing pauses while the answer still says zero, and no more
 * when it goes on saying so. One for each countdown; several that ask the same at once hear one answer.
 */
export class Refetch {
  private pause = 1;
  private waits = 0;
  private zeros = 0;
  private answers = -1;

  constructor(private readonly ask: () => void) {}

  /** Every second, with what is left of the countdown. */
  tick(left: number): void {
    if (left > 0) {
      this.pause = 1;
      this.waits = 0;
      this.zeros = 0;
      return;
    }
    if (this.waits-- > 0 || this.zeros >= MOST_ZEROS) return;
    this.waits = this.pause;
    this.pause = Math.min(this.pause * 2, LONGEST_PAUSE);
    // While the line is down nothing has been answered.
    if (session.answers !== this.answers) this.zeros++;
    this.answers = session.answers;
    inBackground(this.ask);
  }
}
