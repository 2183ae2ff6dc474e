/**
 * Everything random that does not decide whether a blow lands: targets, weights, ranges. It never touches the battle's
 * seeded generator, but repeats itself as well, so that a battle can be played again to the same record.
 */
export class Picks {
  constructor(private state = 1) {}

  /** A whole number from `min` to `max`, both included. */
  randomNum(min: number, max: number): number {
    return min + Math.floor(this.share() * (max - min + 1));
  }

  one<T>(list: readonly T[]): T | undefined {
    return list.length > 0 ? list[this.randomNum(0, list.length - 1)] : undefined;
  }

  /** Index of one weight; -1 when there is nothing to choose from. */
  weighted(weights: readonly number[]): number {
    const total = weights.reduce((sum, weight) => sum + weight, 0);
    if (!(total > 0)) return -1;
    let left = this.randomNum(1, total);
    return weights.findIndex((weight) => (left -= weight) <= 0);
  }

  /** The one value of a list, or a value between its two bounds, in hundredths. */
  range(bounds: readonly number[]): number {
    const [from = 0, to] = bounds;
    return to === undefined ? from : this.randomNum(Math.round(from * 100), Math.round(to * 100)) / 100;
  }

  /** As `range`, but whole bounds give whole numbers. */
  amount(bounds: readonly number[]): number {
    const [from = 0, to] = bounds;
    return to !== undefined && Number.isInteger(from) && Number.isInteger(to)
      ? this.randomNum(from, to)
      : this.range(bounds);
  }

  private share(): number {
    this.state = (this.state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(this.state ^ (this.state >>> 15), 1 | this.state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  }
}
