/** What chance decides; `random` gives numbers from 0 up to 1. */

export const pick = <Item>(items: readonly Item[], random: () => number): Item =>
  items[Math.floor(random() * items.length)]!;

/** Picks one and takes it out of the list. */
export const takeOut = <Item>(items: Item[], random: () => number): Item =>
  items.splice(Math.floor(random() * items.length), 1)[0]!;

/** The place of one of the weights, each by its share of what all weigh together. */
export function placeByWeight(weights: readonly number[], random: () => number): number {
  let point = random() * weights.reduce((sum, weight) => sum + weight, 0);
  const found = weights.findIndex((weight) => (point -= weight) < 0);
  return found < 0 ? weights.length - 1 : found;
}

export const byWeight = <Item>(items: readonly Item[], weightOf: (item: Item) => number, random: () => number): Item =>
  items[placeByWeight(items.map(weightOf), random)]!;
