/** Short form of large numbers: 123k from a hundred thousand on, 12M from ten millions on. */
export function formatNum(value: number): string {
  if (value >= 10_000_000) return `${Math.floor(value / 1_000_000)}M`;
  if (value >= 100_000) return `${Math.floor(value / 1000)}k`;
  return String(value);
}

/** Cuts off after so many decimals, and writes them all. */
export function formatNumKeep(value: number, digits: number): string {
  const scale = 10 ** digits;
  // 1.15 * 100 is a hair below 115, which is no reason to show 1.14.
  return (Math.floor(value * scale + 1e-9) / scale).toFixed(digits);
}

/** Rounds to three decimals. */
export const formatRound = (value: number): number => Number(value.toFixed(3));
