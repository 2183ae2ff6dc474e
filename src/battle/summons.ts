/*
 * Works out the stats with which a called unit enters the battle. Both lists of the summoner row
 * pass through one helper, which pairs names and amounts by their place, counts a missing amount
 * as 0, and reports an unknown name without stopping.
 */
import type { HeroSummonersRow } from '../data/tables';
import type { BaseHero } from './BaseHero';
import { problem } from './problem';
import { heroRow } from './rows';
import { type BattleProp, calculateHeroProp, isStatKey, type StatKey } from './stats';

/** A unit's own stats, with shares of its summoner's base stats and flat additions as the row says. */
export function summonedProp(heroId: number, row: Required<HeroSummonersRow>, summoner: BaseHero): BattleProp | null {
  const hero = heroRow(heroId);
  if (!hero) return null;
  const prop = calculateHeroProp({ ...hero });
  const add = (names: readonly string[], amountOf: (stat: StatKey, place: number) => number) => {
    names.forEach((name, place) => {
      if (isStatKey(name)) prop[name] += amountOf(name, place);
      else problem(`summon ${row.callId} names a stat "${name}", which does not exist`);
    });
  };
  add(row.callInheritType, (stat, place) => baseOf(summoner, stat) * (row.callInheritNum[place] ?? 0));
  add(row.callAdditionType, (_stat, place) => row.callAdditionNum[place] ?? 0);
  // `calculateHeroProp` copied `life` before the additions; without this line a unit raised from
  // 500 to 700 would begin with 500.
  prop.lifeCurrent = prop.life;
  return prop;
}

/**
 * `lifeInjury` has no base twin with an `O`, so its single value is read.
 */
const baseOf = (fighter: BaseHero, stat: StatKey) => (stat === 'lifeInjury' ? fighter.lifeInjury : fighter[`O${stat}`]);
