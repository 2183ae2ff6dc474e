/** What the draws of the events have in common. */
import type { Amounts } from '../../src/data/state';
import type { DrawCostRow } from '../../src/data/tables';
import type { DrawRecord } from '../accounts/Account';
import { epochSeconds } from '../Clock';
import { demand } from '../refuse';
import { pay } from '../rules/stock';
import type { Turn } from '../Turn';

const MOST_NOTES = 300;

export const pick = <Item>(items: readonly Item[], random: () => number): Item =>
  items[Math.floor(random() * items.length)]!;

/** One of them, by their shares of what they add up to. */
export function byChance<Item extends { percent: number }>(items: readonly Item[], random: () => number): Item {
  let point = random() * items.reduce((sum, { percent }) => sum + percent, 0);
  return items.find(({ percent }) => (point -= percent) < 0) ?? items.at(-1)!;
}

/** Takes the price that the request names, and returns how many draws were paid. */
export function drawCount({ me, form }: Turn, costs: readonly DrawCostRow[]): number {
  const count = form.flag('buy10') ? 10 : 1;
  const way = costs.find(({ materialType, drawNum }) => materialType === form.text('buyType') && drawNum === count);
  demand(way, 'malformed');
  pay(me, { [way.materialType]: way.materialNum });
  return count;
}

/** The newest record stands first. */
export function note({ now }: Turn, notes: DrawRecord[], type: string, rewards: Amounts): void {
  notes.unshift({ type, rewards, at: epochSeconds(now) });
  notes.length = Math.min(notes.length, MOST_NOTES);
}
