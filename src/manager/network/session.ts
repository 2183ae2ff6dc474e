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

/**
 * What a module remembers of the player who is logged in: made anew for each login, so that nothing of one player, and no
 * request that was cut off, reaches the next.
 */
export function perLogin<State extends object>(make: () => State): { readonly now: State } {
  let made = -1;
  let state: State;
  return {
    get now() {
      if (made !== current) state = make();
      made = current;
      return state;
    },
  };
}
