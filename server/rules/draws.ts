/** What the draws of the events have in common. */
import type { Amounts } from '../../src/data/state';
import type { DrawCostRow } from '../../src/data/tables';
import type { DrawRecord } from '../accounts/Account';
import { epochSeconds } from '../Clock';
import { CARDS_AT_ONCE, type Chance, lastCardChances, seniorChances } from '../content/recruit';
import { demand } from '../refuse';
import type { Turn } from '../Turn';
import { byWeight } from './luck';
import { pay } from './stock';

const MOST_NOTES = 300;

/** Prizes and cards name their chance in per cent. */
export const byChance = <Item extends { percent: number }>(items: readonly Item[], random: () => number): Item =>
  byWeight(items, ({ percent }) => percent, random);

export type Card = readonly [key: string, amount: number];

/** Recruits. Ten at once hold a hero. */
export function drawCards(count: number, draw: (chances: readonly Chance[]) => Card): Card[] {
  const cards: Card[] = [];
  const hasHero = () => cards.some(([key]) => key.startsWith('hero_'));
  while (cards.length < count) {
    const isLastHope = cards.length === CARDS_AT_ONCE - 1 && !hasHero();
    cards.push(draw(isLastHope ? lastCardChances : seniorChances));
  }
  return cards;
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
