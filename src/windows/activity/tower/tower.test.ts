/*
 * Checks the helpers behind the tower's windows: the order and flags of the rows, the row to
 * scroll to, and the heroes of a lineup. The chest comes from the shared DataCfg, so it is set
 * before each test.
 */
import { beforeEach, expect, it } from 'vitest';
import { DataCfg } from '../../../data/DataCfg';
import { heroesOfLineup } from './TowerCommendView';
import { getTowerList, rowBelowNext } from './TowerView';

const floors = [11, 12, 13].map((storey) => ({
  storey,
  mapName: 1,
  combatPowerShow: 100,
  rewardType: [],
  rewardNum: [],
  heroId: [101, 102],
  heroLevel: [5, 6],
  heroStar: [0, 1],
  heroQuality: [1, 2],
}));

beforeEach(() => {
  DataCfg.towerLargeRewards = { storey: 13, rewardType: ['diamond'], rewardNum: [10] };
});

it('lists the chest on top of the floors, each cleared, next or locked', () => {
  const flags = (storey: number, chestWaits = false) =>
    getTowerList(floors, storey, chestWaits).map(({ storey, _isGot, _isLock }) => [storey, _isGot, _isLock]);
  // At storey 11 the chest and floor 13 are both locked, being two above.
  expect(flags(11)).toEqual([
    [13, true, true],
    [13, false, true],
    [12, false, false],
    [11, true, false],
  ]);
  expect(flags(13, true)[0]).toEqual([13, false, false]);
  expect(getTowerList(floors, 10, false).at(-1)!._enemyList![1]).toEqual({
    heroId: 102,
    heroLevel: 6,
    heroStar: 1,
    heroQuality: 2,
  });
});

it('shows the next floor as the lowest one', () => {
  expect([10, 11, 12, 13].map((storey) => rowBelowNext(floors, storey))).toEqual([4, 3, 2, 1]);
});

it('leaves empty seats and forgotten heroes out of a lineup', () => {
  const th = { 101: { q: 1, l: 2, s: 3 } };
  // Seat 0 and hero 102 have no entry in th, and the second troop is not read.
  expect(heroesOfLineup({ t: { 1: [0, 101, 102, 0, 0], 2: [101] }, th })).toEqual([{ uuid: 101, q: 1, l: 2, s: 3 }]);
});
