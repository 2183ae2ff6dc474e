import type { BaseHero } from './BaseHero';
import type { BattleManager } from './BattleManager';
import { DISTINGUISH } from './enums';

export const isSummoned = (fighter: BaseHero): boolean => fighter.distinguish() === DISTINGUISH.SUMMON;

/** Standing fighters in the order of the battle's list. */
export const standing = (battle: BattleManager, isWanted: (fighter: BaseHero) => boolean): BaseHero[] =>
  battle.allPList.filter((fighter) => fighter.isStanding && isWanted(fighter));

/** The fighter with the highest value, the first of equals. For the lowest, give the value's negative. */
export function best(fighters: readonly BaseHero[], rate: (fighter: BaseHero) => number): BaseHero | null {
  let chosen: BaseHero | null = null;
  let highest = 0;
  for (const fighter of fighters) {
    const value = rate(fighter);
    if (chosen && value <= highest) continue;
    chosen = fighter;
    highest = value;
  }
  return chosen;
}

/** How far a fighter has advanced towards the other side. */
export const advance = ({ camp, x }: BaseHero): number => (camp === 1 ? x : -x);
