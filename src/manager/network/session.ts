/**
 * The number of the present login. Whatever was started under an earlier one (requests, pushes, window loads) finds that
 * its number is old and stops.
 */
let current = 0;

export const session = {
  /** How many answers the server has given: whether the line stands. */
  answers: 0,
  get number(): number {
    return current;
  },
  /** Ends everything that belongs to the login so far. */
  next(): number {
    return ++current;
  },
  /** Wraps a callback so that it runs only within the present login. */
  bound<Args extends unknown[]>(callback: (...args: Args) => void): (...args: Args) => void {
    const started = current;
    return (...args) => {
      if (started === current) callback(...args);
    };
  },
};
