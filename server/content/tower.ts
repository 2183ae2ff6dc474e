/*
 * Works out a tower floor from its number alone: first the guards, then the row that shows them
 * with their combined power and the rewards. Chests are computed apart from the floors. Nothing is
 * stored, so the same floor gives the same guards on each call.
 */
import type { Amounts } from '../../src/data/state';
import type { TowerConfigsRow, TowerLargeRewardsRow } from '../../src/data/tables';
import { enemyTroop } from '../rules/stats';
import { heroIds, initialQuality } from './heroes';
import { listed, tidy, upTo } from './series';
import type { Enemy } from './stages';

export const FLOORS = 300;
/** A chest waits at every tenth floor. */
export const FLOORS_PER_CHEST = 10;

/** The guards are townsfolk whom the Murk has talked into it; a step of 7 mixes the classes. */
export function guardsOf(floor: number): Enemy[] {
  // The choice widens by one initial quality every 25 floors: up to 1 at first, up to 2 from floor
  // 25.
  const recruits = heroIds.filter((id) => initialQuality(id) <= 1 + floor / 25);
  // Three guards stand on floor 1 and five from floor 5. Later seats improve first: seat 5 reaches
  // quality 2 on floor 30, seat 1 on floor 70.
  return upTo(Math.min(5, 2 + Math.ceil(floor / 2))).map((seat) => ({
    uuid: recruits[(floor * 3 + seat * 7) % recruits.length]!,
    level: Math.round(6 + 1.5 * floor),
    star: Math.min(25, Math.floor(floor / 12)),
    // One after the other, so that no floor is a wall.
    quality: Math.min(4, 1 + Math.max(0, Math.floor((floor + 10 * (seat - 3)) / 50))),
    strength: Math.min(1, 0.55 + floor / 60),
  }));
}

const rewardsOf = (floor: number): Amounts => ({
  gold: tidy(800 + 60 * floor ** 1.2),
  exp: tidy(600 + 45 * floor ** 1.2),
  coinMinting: tidy(150 + 12 * floor),
});

/**
 * The hero lists run in parallel, one index for each guard.
 */
export function floorRow(storey: number): TowerConfigsRow {
  const guards = guardsOf(storey);
  return {
    storey,
    mapName: 9,
    heroId: guards.map((guard) => guard.uuid),
    heroLevel: guards.map((guard) => guard.level),
    heroStar: guards.map((guard) => guard.star),
    heroQuality: guards.map((guard) => guard.quality),
    combatPowerShow: enemyTroop(guards).power,
    ...listed(rewardsOf(storey)),
  };
}

const chestRewards = (floor: number): Amounts => ({
  diamond: 100 + floor,
  recruitRoll: 2,
  shareDebris2: 5,
  ...(floor > 30 ? { shareDebris: 3 } : {}),
});
export const chestRow = (storey: number): TowerLargeRewardsRow => ({ storey, ...listed(chestRewards(storey)) });
