/** Goes off every so many seconds, once a frame at most; what a frame has too much counts for the next time. */
export class Interval {
  constructor(
    private readonly seconds: number,
    private elapsed = 0,
  ) {}

  /** Lets time pass; true when the interval is over. One of 0 seconds never is. */
  passes(dt: number): boolean {
    if (!(this.seconds > 0)) return false;
    this.elapsed += dt;
    if (this.elapsed < this.seconds) return false;
    this.elapsed -= this.seconds;
    return true;
  }

  restart(): void {
    this.elapsed = 0;
  }
}
