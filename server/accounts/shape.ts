const isRecord = (value: unknown): value is Record<string, unknown> =>
  value !== null && typeof value === 'object' && !Array.isArray(value);

/** Throws unless every list and every record of the pattern that is there at all is one. */
export function demandShape(given: unknown, pattern: object, name = 'it'): void {
  if (Array.isArray(pattern) ? !Array.isArray(given) : !isRecord(given)) throw new TypeError(`${name} is damaged`);
  if (!isRecord(given)) return;
  for (const [key, part] of Object.entries(pattern)) {
    if (part !== null && typeof part === 'object' && given[key] !== undefined) demandShape(given[key], part, key);
  }
}

/** The given record with everything that only the pattern has, at every depth; lists are taken as they are. */
export function filledUp<Whole extends object>(given: object, pattern: Whole): Whole {
  const whole = { ...pattern, ...given };
  for (const key of Object.keys(pattern) as (keyof Whole)[]) {
    const [kept, part] = [whole[key], pattern[key]];
    if (isRecord(kept) && isRecord(part)) whole[key] = filledUp(kept, part);
  }
  return whole;
}
