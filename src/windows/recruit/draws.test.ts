/*
 * Checks the rules behind a draw on plain data, with no window open: the order of the cards, the
 * choice of currency and the places and candidates of the wish list. The configuration is loaded
 * anew before each test, and each test sets the part of `GameData` that its rule reads.
 */
import { beforeEach, expect, test } from 'vitest';
import { configDocument } from '../../../server/content';
import { initCfgs } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import { dealtCards } from './deal';
import { drawPrice } from './price';
import { nextOccupation, wishCandidates } from './wishes';

beforeEach(() => initCfgs(configDocument));

test('a new hero is dealt before the fragments of further copies', () => {
  GameData.SummonData = { summonInfo: { wishListHero: { 1: 101 } } } as unknown as typeof GameData.SummonData;
  // The two hero keys become two cards of the same type. The one with 20 copies comes first, finds
  // the single copy at index 2 and changes places with it, while the gold between them stays put.
  const rewards = { hero_101: 20, gold: 5, 'hero_101+2': 1 };
  const order = Object.keys(rewards);
  const cards = dealtCards({ rewards, rewardsOrder: order, isNormal: false });
  expect(cards.map(({ type, num, isWish }) => [type, num, isWish])).toEqual([
    ['hero_101', 1, true],
    ['gold', 5, false],
    ['hero_101', 20, true],
  ]);
});

// Nine rolls do not lower the price in diamonds: one roll short of ten, the whole draw is charged
// in diamonds, and 2200 is just enough.
test.each([
  [{ recruitRoll: 10 }, 'recruitRoll', false],
  [{ recruitRoll: 9, diamond: 2200 }, 'diamond', false],
  [{ recruitRoll: 9, diamond: 2199 }, 'diamond', true],
])('with %o ten recruits cost %s', (stock, type, isShort) => {
  GameData.ResourceData = stock as Record<string, number>;
  expect(drawPrice(true)).toMatchObject({ type, isShort });
});

test('the wish list goes on to the next empty place, then to the ones before', () => {
  // From 3 the places are tried as 3, 4, 1, 2, so 4 is found before the empty 2.
  expect(nextOccupation({ 1: 5, 3: 5 }, 3)).toBe(4);
  expect(nextOccupation({ 3: 5, 4: 5 }, 3)).toBe(1);
  expect(nextOccupation({ 1: 5, 2: 5, 3: 5, 4: 5 }, 2)).toBeUndefined();
});

test('nobody can wish for a guest of the fair who has not arrived', () => {
  const offered = (awaited: number[]) => {
    GameData.SummonData = { summonInfo: { awaited } } as unknown as typeof GameData.SummonData;
    return wishCandidates(3);
  };
  expect(offered([])).toContain(303);
  expect(offered([303])).not.toContain(303);
});
