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

/** A number from 0 to 1 that stays the same for the same things. */
export function steady(...things: number[]): number {
  let hash = 17;
  for (const thing of things) {
    // Neighbours have to be as far from each other as strangers.
    hash = Math.imul(hash ^ thing, 0x85ebca6b);
    hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35);
    hash ^= hash >>> 16;
  }
  return (hash >>> 0) / 2 ** 32;
}
