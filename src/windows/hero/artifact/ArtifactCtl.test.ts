/*
 * Checks the artifact rules against the real configuration, with the player's state written
 * straight into `GameData`. `own` sets up one hero and his stock, and the tests then compare the
 * answers about activation, quality, divinity levels and dismantled artifacts.
 */
import { beforeEach, expect, test } from 'vitest';
import { configDocument } from '../../../../server/content';
import { initCfgs } from '../../../data/DataCfg';
import { GameData } from '../../../data/GameData';
import type { HeroRecord } from '../../../data/state';
import {
  getArtChangeData,
  getGodNowMaxLevel,
  getGodQuickLevelData,
  isArtIsActivation,
  isArtIsBreak,
  isShowGodCellRed,
  isShowMenuArtifactDot,
} from './ArtifactCtl';

/**
 * Enough that only the level caps can stop a divinity in slot 0.
 */
const plenty = { gold: 1e9, spiritStone_1: 1e6 };

/**
 * Replaces all heroes and the whole stock, so nothing carries over from an earlier call. An `atf`
 * passed in replaces the default one as a whole.
 */
function own(hero: Partial<HeroRecord>, stock: Record<string, number> = {}): void {
  const atf = { a: 0, q: 0, s: 0, u: '' };
  GameData.HeroData = { heroes: [{ uuid: 101, l: 1, atf, ld: {}, ...hero }] } as unknown as typeof GameData.HeroData;
  GameData.ResourceData = stock;
}
/**
 * The id in `u` is the hero's id times ten plus the quality, so quality 3 gives 1013;
 * `isArtIsBreak` reads the quality from there.
 */
const inUse = (q: number) => ({ atf: { a: 1, q, s: 0, u: 1010 + q } });

// The role level must be set again each time, because the first test lowers it to 1.
beforeEach(() => {
  initCfgs(configDocument);
  GameData.PlayerData = { roleLevel: 90 } as typeof GameData.PlayerData;
});

test.each<
  [what: string, hero: Partial<HeroRecord>, stock: Record<string, number>, activates: boolean, breaks: boolean]
>([
  ['nothing held', {}, {}, false, false],
  ['only a better one held', {}, { art_1013: 1 }, true, false],
  ['a better one than in use', inUse(2), { art_1012: 1, art_1013: 1 }, false, true],
  ['mythic without divine stones', inUse(3), { art_1013: 1 }, false, false],
  ['mythic with divine stones', inUse(3), { art_1013: 1, divineStone: 60 }, false, true],
  ['eternal', inUse(4), { art_1014: 1, divineStone: 60 }, false, false],
])('an artifact with %s', (_, hero, stock, activates, breaks) => {
  own(hero, stock);
  expect([isArtIsActivation(101), isArtIsBreak(101)]).toEqual([activates, breaks]);
  // No stock here has fragments, gold or spirit stones, so the menu dot can come only from the two
  // checks above.
  expect(isShowMenuArtifactDot(101)).toBe(activates || breaks);
  GameData.PlayerData.roleLevel = 1;
  expect(isShowMenuArtifactDot(101)).toBe(false);
});

test('a divinity rises to the next fifty, as far as the hero and the purse allow', () => {
  own({ l: 139, ld: { 1: 49 } }, plenty);
  expect(getGodNowMaxLevel(101)).toEqual({ maxLevel: 140, nextNeedHeroLevel: 140, nextLevel: 150 });
  expect(getGodQuickLevelData(101, 0).nextLv).toBe(50);
  own({ l: 139, ld: { 1: 120 } }, plenty);
  expect(getGodQuickLevelData(101, 0).nextLv).toBe(140);
  own({ l: 139, ld: { 1: 140 } }, plenty);
  // At the cap of 140 the search would start at 141, so not one level is tried and the result is
  // 0.
  expect([getGodQuickLevelData(101, 0).nextLv, isShowGodCellRed(101, 0)]).toEqual([0, false]);
  own({ l: 139, ld: { 1: 10 } }, { gold: 1 });
  expect(getGodQuickLevelData(101, 0)).toMatchObject({ nextLv: 0, needGold: 0 });
  own({ l: 240 }, plenty);
  expect(getGodNowMaxLevel(101)).toMatchObject({ maxLevel: 240, nextLevel: undefined });
});

test('lists every artifact that a request has taken apart', () => {
  GameData.ResourceData = { art_1013: 1, art_1021: 1, gold: 5 };
  // `art_1013` and `art_1021` are left out because at least one of each is still held, even though
  // `art_1021` fell from 2 to 1.
  expect(getArtChangeData({ gold: 9, art_1011: 2, art_1013: 1, art_1021: 2, art_1012: 1 })).toEqual([
    'art_1011',
    'art_1011',
    'art_1012',
  ]);
});
