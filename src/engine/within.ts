const PATIENCE_MS = 15_000;

/** Gives up on what neither comes nor fails: a stalled download would be waited for until the page is left. */
export function within<T>(work: Promise<T>, ms = within.patienceMs): Promise<T> {
  let limit: ReturnType<typeof setTimeout>;
  const end = new Promise<never>((_, reject) => {
    limit = setTimeout(() => reject(new Error(`Nothing has come for ${ms / 1000} s`)), ms);
  });
  return Promise.race([work, end]).finally(() => clearTimeout(limit));
}
/** Tests on a busy machine have more. */
within.patienceMs = PATIENCE_MS;
