/*
 * Pins how rewards, configuration rows, glyphs and attributes become display lists, and how items
 * get their names. The functions read module-wide tables and state, so a common setup runs before
 * each test and the tests then add the rows they need.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { i18n } from '../module/i18n/i18n';
import { DataCfg, initCfgs } from './DataCfg';
import { GameData } from './GameData';
import { Global } from './Global';
import {
  getResourceName,
  transGlaphysDataToList,
  transPropAttrByObj,
  transResDataToList,
  transResObjToList,
} from './rewards';

beforeAll(() => i18n.init('en'));
beforeEach(() => {
  initCfgs({});
  // `transResObjToList` only ever raises this flag, so one left up would spoil the checks of the
  // next test.
  Global.isRoleLevelUp = false;
  // The sort numbers run against the order in which the rewards are written, so sorting shows.
  // Items without a row here go last.
  DataCfg.goodsCfgs = [
    { type: 'gold', sort: 2 },
    { type: 'diamond', sort: 1 },
  ] as typeof DataCfg.goodsCfgs;
});

const shown = (items: { type: string; num: number; extra?: object }[]) =>
  items.map(({ type, num, extra }) => `${type} ${num}${extra ? ' vip' : ''}`);

// When the base item is present, it and its extra move behind the rest as a pair. A lone extra
// keeps its place. Sorting leaves the pair together because both have sort 2, and an order naming
// a key outside the rewards is ignored entirely.
test.each<[what: string, rewards: Record<string, number>, sort: boolean, order: string[] | undefined, items: string[]]>(
  [
    ['extras come last', { gold: 5, gold_add: 1, diamond: 2 }, false, undefined, ['diamond 2', 'gold 5', 'gold 1 vip']],
    [
      'sorted',
      { unknown: 3, gold: 5, gold_add: 1, diamond: 2 },
      true,
      undefined,
      ['diamond 2', 'gold 5', 'gold 1 vip', 'unknown 3'],
    ],
    ['an extra alone', { gold_add: 1, diamond: 2 }, false, undefined, ['gold 1 vip', 'diamond 2']],
    ['suffixes', { 'hero_101+2': 1, exp_1: 4 }, false, undefined, ['hero_101 1', 'exp_1 4']],
    ['a given order', { gold: 5, diamond: 2 }, false, ['diamond', 'gold'], ['diamond 2', 'gold 5']],
    ['an order with another key', { gold: 5, diamond: 2 }, false, ['diamond', 'exp'], ['gold 5', 'diamond 2']],
  ],
)('the items of rewards: %s', (_, rewards, sort, order, items) => {
  expect(shown(transResObjToList(rewards, true, sort, order))).toEqual(items);
  expect(Global.isRoleLevelUp).toBe(false);
});

test('a new team level is no item but is noted', () => {
  expect(transResObjToList({ roleLevel: 8 })).toEqual([]);
  expect(Global.isRoleLevelUp).toBe(true);
});

test('the items of configuration rows', () => {
  expect(shown(transResDataToList('gold', 5))).toEqual(['gold 5']);
  expect(shown(transResDataToList(['gold', 'exp'], [5, 6]))).toEqual(['gold 5', 'exp 6']);
  expect(transResDataToList(undefined, 5)).toEqual([]);
});

test('the glyphs of the stock are filtered and ordered', () => {
  // The number inside the id breaks ties and is unrelated to the stock key that the tests compare.
  const glyph = (id: number, type: number, quality: number, more = {}) => ({
    id: `glyphs_${id}`,
    type,
    quality,
    ...more,
  });
  GameData.GlyphsData.glyphs = {
    1: glyph(12, 2, 3),
    2: glyph(5, 1, 3, { hero: 101 }),
    3: glyph(9, 1, 5),
    4: glyph(10, 1, 3, { lock: 1 }),
  } as unknown as typeof GameData.GlyphsData.glyphs;
  const keys = (...args: Parameters<typeof transGlaphysDataToList>) =>
    transGlaphysDataToList(...args).map(({ key }) => key);
  // Kind 1 precedes kind 2, quality 5 precedes 3, and then 5 precedes 10 as numbers, which a
  // comparison of texts would reverse.
  expect(keys()).toEqual([3, 2, 4, 1]);
  expect(keys({}, 'byQuality')).toEqual([3, 2, 4, 1]);
  expect(keys({}, 'byQualityLowFirst')).toEqual([2, 4, 1, 3]);
  expect(keys({}, 'none')).toEqual([1, 2, 3, 4]);
  // Drops 2 as worn, 4 as locked and 3 for its quality.
  expect(keys({ excludeWorn: true, includeLocked: false, excludeHighQuality: true })).toEqual([1]);
  expect(keys({ type: 1, quality: 3 })).toEqual([2, 4]);
  GameData.GlyphsData = {} as typeof GameData.GlyphsData;
  expect(keys()).toEqual([]);
});

test('attributes of a hero and of a glyph', () => {
  DataCfg.glyphsAttrs = [{ id: 7, glyphsAffixType: 'life' }] as typeof DataCfg.glyphsAttrs;
  expect(transPropAttrByObj({ life: 5 })).toEqual([{ prop: 'life', attr: 5, originProp: 'life' }]);
  // The suffix is cut off, 7 finds the affix row, and `originProp` keeps the full key.
  expect(transPropAttrByObj({ '7+a': 5 }, true)).toEqual([{ prop: 'life', attr: 5, originProp: '7+a', id: 7 }]);
});

test('a fragment is named after its hero', () => {
  DataCfg.hero = [{ uuid: 101, name: 'HERO_NAME_101' }] as typeof DataCfg.hero;
  DataCfg.goodsCfgs = [{ type: 'fragment_101', name: 'JJC_INFO_40' }] as typeof DataCfg.goodsCfgs;
  expect(getResourceName('fragment_101')).toBe(i18n.t('JJC_INFO_40', [i18n.t('HERO_NAME_101')]));
  expect(getResourceName('fragment_999')).toBe('');
});
