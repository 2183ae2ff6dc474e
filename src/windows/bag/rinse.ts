/** Orders new lines so that every locked one keeps its row; the others fill the free rows as they come. */
export function keepLocked<Line extends { originProp: string }>(
  lines: readonly Line[],
  shown: readonly string[],
  locked: readonly number[],
): Line[] {
  const left = [...lines];
  const take = (key?: string) => left.splice(Math.max(0, key ? left.findIndex((l) => l.originProp === key) : 0), 1)[0]!;
  const kept = new Map<number, Line>();
  for (const row of locked) {
    const key = shown[row];
    if (key && left.some(({ originProp }) => originProp === key)) kept.set(row, take(key));
  }
  return lines.map((_, row) => kept.get(row) ?? take());
}
