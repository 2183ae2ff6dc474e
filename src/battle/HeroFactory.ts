/*
 * Turns a fighter's starting data into a ranged or a melee fighter, chosen by the attack range in
 * its hero row, and gives null where there is no such row.
 */
import type { BaseHero } from './BaseHero';
import type { BattleManager } from './BattleManager';
import { LongRangeHero } from './LongRangeHero';
import { problem } from './problem';
import { heroRow } from './rows';
import { ShortRangeHero } from './ShortRangeHero';
import type { FighterInitData } from './types';

/** Any reach of its own makes a ranged fighter. */
export function createHero(init: FighterInitData, battle: BattleManager): BaseHero | null {
  const row = heroRow(init.heroId);
  if (!row) return null;
  // Negated, so that NaN fails as well as zero or less.
  if (!(init.prop.movingSpeed > 0)) problem(`hero ${init.heroId} cannot walk: its speed is ${init.prop.movingSpeed}`);
  return row.attackRange > 0 ? new LongRangeHero(battle, row, init) : new ShortRangeHero(battle, row, init);
}
