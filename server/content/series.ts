import type { Amounts } from '../../src/data/state';

/** [1, 2 … count] */
export const upTo = (count: number): number[] => Array.from({ length: count }, (_, i) => i + 1);

/** An effect lands once and does not pile up; its first row has to say so. */
export const oneLayer = { onceLayer: 1, layerNum: 1 };

/** Two leading digits, so that prices and rewards read well: 12,873 becomes 13,000. */
export function tidy(value: number): number {
  if (value < 100) return Math.round(value);
  const unit = 10 ** (Math.floor(Math.log10(value)) - 1);
  return Math.round(value / unit) * unit;
}

/** Costs and rewards as the tables write them: two lists side by side. */
export const listed = (amounts: Amounts) => ({ rewardType: Object.keys(amounts), rewardNum: Object.values(amounts) });

/** Adds amounts into a map that is being gathered. */
export function gather(sum: Amounts, amounts: Amounts, times = 1): Amounts {
  for (const [key, amount] of Object.entries(amounts)) sum[key] = (sum[key] ?? 0) + amount * times;
  return sum;
}

/** The lists side by side as one map; a key that stands twice adds up. */
export function amountsOf(types: readonly string[], numbers: readonly number[]): Amounts {
  const amounts: Amounts = {};
  types.forEach((type, i) => {
    gather(amounts, { [type]: numbers[i]! });
  });
  return amounts;
}
