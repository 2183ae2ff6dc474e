/**
 * How far a track with chests is filled: it reaches each chest with the points that open it. The chests stand at the
 * given shares of its length, else evenly.
 */
export function trackShare(
  points: number,
  marks: readonly number[],
  places: readonly number[] = marks.map((_, i) => (i + 1) / marks.length),
): number {
  let [before, from] = [0, 0];
  for (const [i, mark] of marks.entries()) {
    const to = places[i] ?? 1;
    if (points <= mark) return from + ((points - before) * (to - from)) / Math.max(1, mark - before);
    [before, from] = [mark, to];
  }
  return 1;
}
