/*
 * Checks the arena's pure rules, with numbers chosen at their limits: sweeping, the chest track,
 * place names and the shifting of bubbles.
 */
import { beforeEach, expect, it } from 'vitest';
import { rankRange } from '../../common/RankRewardItem';
import { trackShare } from '../../common/trackShare';
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import { shiftInside } from './ArenaBoxReward';
import { canSweep } from './ArenaSelectView';

// Sets both constants that canSweep reads, so its cases do not depend on real configuration.
beforeEach(() => {
  DataCfg.constConfig = { arenaRankBattleBreak: 25, rankBattleBreakEnemy: 0.8 } as typeof DataCfg.constConfig;
});

it('grants a win without a battle over the weak, more readily over the last of the list', () => {
  // The limits differ: 1200 against 1.2 * 1000 fails because more is needed, while 1250 * 0.8 =
  // 1000 passes because equal is enough.
  const cases: [level: number, own: number, other: number, isLast: boolean, sweeps: boolean][] = [
    [1, 1200, 1000, true, false],
    [1, 1201, 1000, true, true],
    [24, 9000, 1000, false, false],
    [25, 1250, 1000, false, true],
    [25, 1249, 1000, false, false],
  ];
  for (const [roleLevel, own, other, isLast, sweeps] of cases) {
    Object.assign(GameData.PlayerData, { roleLevel });
    // The inputs stand on both sides so that a failure shows which case broke.
    expect([own, other, isLast, canSweep(own, other, isLast)]).toEqual([own, other, isLast, sweeps]);
  }
});

it('fills the track up to each chest with the victories that open it', () => {
  const marks = [5, 10, 20, 30];
  const shares = [0, 5, 10, 20, 30, 99].map((wins) => trackShare(wins, marks, [0.2, 0.44, 0.68, 0.92]));
  expect(shares[0]).toBe(0);
  expect(shares.at(-1)).toBe(1);
  expect([...shares].sort((a, b) => a - b)).toEqual(shares);
  expect(trackShare(15, marks, [0.2, 0.44, 0.68, 0.92])).toBeCloseTo((shares[2]! + shares[3]!) / 2);
  // Without positions the marks are spaced evenly: 50 lies at 0.5 and 100 at 0.75, so 60 gives
  // 0.55.
  expect(trackShare(60, [20, 50, 100, 150])).toBeCloseTo(0.55);
});

it('names places and keeps bubbles on the screen', () => {
  expect([[1], [4, 10], [101, 200], [201, 9999]].map(rankRange)).toEqual(['1', '4-10', '101-200', '201+']);
  // A bubble 200 wide at 330 reaches 430, past the edge at 375; moved by -75 it ends at 355.
  expect([0, 330, -330].map((x) => shiftInside(x, 200, 750))).toEqual([0, -75, 75]);
});
