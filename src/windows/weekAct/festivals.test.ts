/*
 * Checks the rules behind the red dots, prices and progress of several festivals, without opening
 * a view. Each test writes its state straight into GameData or DataCfg, or passes it in, and then
 * calls the function under test.
 */
import { afterEach, expect, it } from 'vitest';
import { DataCfg } from '../../data/DataCfg';
import { GameData, resetGameData } from '../../data/GameData';
import { getStepNow, isSignRed, wishPrice } from './dEgg/festival';
import { roadShares } from './limit/visit';
import { carnivalDots } from './spring/carnival';

// GameData is shared by the tests, so what one has written must be gone before the next.
afterEach(resetGameData);

// The last case has day 9 but just three sign-in rows: the days are capped at 3, so 4 to 9 do not
// count as missed. In the second case day 2 is the gap.
it.each([
  ['all days claimed, the gift not open yet', { day: 2, signGot: { 1: 1, 2: 1 }, newYearCountdown: 60 }, false],
  ['a day missed', { day: 3, signGot: { 1: 1, 3: 1 }, newYearCountdown: 60 }, true],
  ['only the gift left', { day: 2, signGot: { 1: 1, 2: 1 }, newYearCountdown: 0 }, true],
  ['everything taken, long after the last day', { day: 9, signGot: { 1: 1, 2: 1, 3: 1 }, newYearGot: 1 }, false],
])('the sign-in calls: %s', (_case, state, isRed) => {
  DataCfg.doubleDanSigns = [1, 2, 3].map((id) => ({ id, rewardType: [], rewardNum: [] }));
  Object.assign(GameData.DEggData, state);
  expect(isSignRed()).toBe(isRed);
});

// The search stops at the first floor that has given nothing, here 3, or at the last floor: with
// both of two floors used it stays at 2. No floors at all give 1.
it.each([
  [{}, 1],
  [{ 1: {}, 2: {} }, 1],
  [{ 1: { 11: 1 }, 2: { 21: 1 }, 3: {}, 4: {} }, 3],
  [{ 1: { 11: 1 }, 2: { 21: 1 } }, 2],
])('of the exchange’s floors %j the one to work on is %i', (exchange, floor) => {
  Object.assign(GameData.DEggData, { exchange });
  expect(getStepNow()).toBe(floor);
});

it('wishes cost the festival’s stones while they suffice for all of them', () => {
  DataCfg.doubleDanDrawCosts = [
    { materialType: 'runeStone', drawNum: 1, materialNum: 1 },
    { materialType: 'runeStone', drawNum: 10, materialNum: 10 },
    { materialType: 'diamond', drawNum: 10, materialNum: 1700 },
  ];
  // One stone pays for one wish but not for ten. The ten therefore fall to diamonds, where 500 of
  // 1700 are too few, hence isShort.
  GameData.ResourceData = { runeStone: 1, diamond: 500 };
  expect(wishPrice(false)).toEqual({ type: 'runeStone', num: 1, isShort: false });
  expect(wishPrice(true)).toEqual({ type: 'diamond', num: 1700, isShort: true });
});

it.each([
  ['nobody owns the hero', 1, -1, [0, 0]],
  ['halfway there', 1, 3, [0.5, 0]],
  ['just reached, and the next one with it', 1, 4, [1, 1]],
  ['the second of two that want the same', 2, 4, [1, 0]],
  ['the last star of all', 3, 25, [1, 1]],
])('the road of stars is done as far as the hero has come: %s', (_case, index, star, shares) => {
  // Steps 1 and 2 both want 4 stars, so at index 1 a hero with 4 fills both shares. At index 2 the
  // next step wants 25, and the second share stays 0.
  const steps = [0, 4, 4, 25].map((starCondition) => ({ starCondition }));
  expect(roadShares(steps, index, star)).toEqual(shares);
});

it('gifts of the carnival call once the day’s spending has earned them', () => {
  const row = (welfareGear: number, complianceNum: number) => ({
    welfareType: 1,
    welfareDay: 2,
    welfareGear,
    complianceNum,
    rewardType: [],
    rewardNum: [],
  });
  DataCfg.springWelfares = [row(1, 100), row(2, 300)];
  // 150 spent reaches the first gift at 100 but not the second at 300. Once the first is marked as
  // taken, nothing is left to call for.
  Object.assign(GameData.SpringData, { day: 2, welfareDiamond: 150, welfareDiamondGot: {} });
  expect(carnivalDots.gift()).toBe(true);
  GameData.SpringData.welfareDiamondGot = { 1: 1 };
  expect(carnivalDots.gift()).toBe(false);
});
