import { DataProxy } from '../data/DataProxy';
import type { BaseHero } from './BaseHero';
import type { BattleManager } from './BattleManager';
import { LongRangeHero } from './LongRangeHero';
import { problem } from './problem';
import { ShortRangeHero } from './ShortRangeHero';
import type { FighterInitData } from './types';

/** Any reach of its own makes a ranged fighter. */
export function createHero(init: FighterInitData, battle: BattleManager): BaseHero | null {
  const row = DataProxy.getHeroCfgById(init.heroId);
  if (!row) {
    problem(`there is no hero ${init.heroId}`);
    return null;
  }
  return row.attackRange > 0 ? new LongRangeHero(battle, row, init) : new ShortRangeHero(battle, row, init);
}
