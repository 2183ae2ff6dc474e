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
  /** How many answers there had been when it last asked; null before that. */
  private answers: number | null = null;

  constructor(
    private readonly ask: () => void,
    private readonly mostZeros = MOST_ZEROS,
  ) {}

  /** Every second, with what is left of the countdown. */
  tick(left: number): void {
    if (left > 0) {
      this.pause = 1;
      this.waits = 0;
      this.zeros = 0;
      this.answers = null;
      return;
    }
    if (this.waits-- > 0) return;
    // While the line is down nothing has been answered.
    if (this.answers !== null && session.answers !== this.answers) this.zeros++;
    if (this.zeros >= this.mostZeros) return;
    this.waits = this.pause;
    this.pause = Math.min(this.pause * 2, LONGEST_PAUSE);
    this.answers = session.answers;
    inBackground(this.ask);
  }
}
