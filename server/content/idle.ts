import type { HangupRewardsRow } from '../../src/data/tables';
import { stages } from './stages';

/** Hours that the troop patrols before it waits for the player. */
export const IDLE_LIMIT_HOURS = 12;
/** What one quick patrol brings. */
export const QUICK_HOURS = 4;
export const FREE_QUICK_A_DAY = 1;
/** Diamonds of the quick patrols that can be bought in a day, one after another. */
export const quickPrices = [50, 80, 100, 100, 150, 200];

const cents = (value: number) => Number(value.toFixed(2));

/** One row for each stage; the stage that the player stands at gives the rates. */
export const hangupRewards: HangupRewardsRow[] = stages.map(({ id, difficulty, chapter, place }) => ({
  id,
  passLevel: [difficulty, chapter, place],
  mGold: cents(4 + 0.2 * id ** 1.4),
  mPrestige: cents(0.5 + 0.07 * id),
  mExp: cents(4 + 0.15 * id ** 1.43),
}));
