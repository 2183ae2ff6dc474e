/*
 * Checks how HonorCtl sums up special bonuses and orders the heads. The tests put their own values
 * into the shared GameData and DataCfg, which are restored after each one.
 */
import { afterEach, expect, test } from 'vitest';
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import { getHeadArray, getSpecialAttribute } from './HonorCtl';

/**
 * A shallow copy: it brings back replaced objects but not changes made inside them, so the tests
 * assign whole objects.
 */
const before = { ...GameData };
const rows = DataCfg.roleStages;
afterEach(() => {
  Object.assign(GameData, before);
  DataCfg.roleStages = rows;
});

test('special bonuses of the ranks reached add up by kind, under the name of the first', () => {
  const rank = (id: number, type: number[], num: number[], show: string) =>
    ({ id, advAttributeType: type, advAttributeNum: num, advAttributeShow: show }) as any;
  DataCfg.roleStages = [
    rank(1, [], [], ''),
    rank(2, [9], [120], 'LEADER_RANK_47'),
    rank(3, [1], [0.1], 'LEADER_RANK_41'),
    rank(4, [1], [0.005], 'LEADER_RANK_42'),
    rank(5, [9], [80], 'LEADER_RANK_47'),
  ];
  // Ranks 1 to 4 count: 0.1 + 0.005 gives 10.50%, and the 80 of rank 5 stays out of the 120. Kind
  // 1 sorts before kind 9.
  GameData.HonorData = { type: 4 } as any;
  const lines = getSpecialAttribute();
  expect(lines.map(({ num }) => num)).toEqual(['+10.50%', '+120']);
});

test('the worn head comes first, unless it is a picture from the web', () => {
  GameData.AvatarHerosData = { activeHeros: [3, 4], unactiveHeros: [5] };
  const headsOf = (headImg: number | string) => {
    GameData.PlayerData = { headImg } as any;
    return getHeadArray();
  };
  expect(headsOf('7')).toEqual([7, 3, 4, 5]);
  expect(headsOf('https://pictures/7.png')).toEqual([3, 4, 5]);
  // Without a worn head the list is empty, whatever else is active.
  expect(headsOf('')).toEqual([]);
});
