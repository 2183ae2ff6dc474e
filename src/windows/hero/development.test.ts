/*
 * Checks the rules for developing heroes and their runes: quick levelling, automatic equipping,
 * refining, merging and refunds. The configuration comes from the server's own content, so limits
 * are read from it where possible instead of being written down. The functions under test read the
 * global GameData, which the tests fill before calling them.
 */
import { beforeEach, expect, test } from 'vitest';
import { configDocument } from '../../../server/content';
import { glyphKey, glyphKinds } from '../../../server/content/glyphs';
import { DataCfg, initCfgs } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import { startOfMerge } from '../bag/compose';
import { keepLocked } from '../bag/rinse';
import { canPlaceFirst, getAutoEquipList, setQuality } from './emblem';
import { getQuickLevelList } from './quickEquip';
import { withGlyphs } from './refund';

type Glyph = { type: number; quality: number; hero?: number };

/**
 * Turns a short list into the stored form. Types count from 1 but glyphKinds from 0, hence the
 * shift; the keys of the argument become the runes' ids in a board.
 */
function ownGlyphs(glyphs: Record<number, Glyph>): void {
  const records = Object.entries(glyphs).map(([key, glyph]) => {
    const id = glyphKey(glyphKinds[glyph.type - 1]!, glyph.quality);
    return [key, { ...glyph, id, lock: 0, attrs: {} }];
  });
  GameData.GlyphsData = { glyphs: Object.fromEntries(records) } as typeof GameData.GlyphsData;
}

// Resources and runes are not reset here, so a test that depends on them has to set its own.
beforeEach(() => {
  initCfgs(configDocument);
  GameData.PlayerData = { roleLevel: 90 } as typeof GameData.PlayerData;
});

test('quick levels of equipment stop before each affix, once a level was taken by hand', () => {
  GameData.ResourceData = { gold: 1e9, coinMinting: 1e9 };
  const all = getQuickLevelList(1, 1);
  expect(all.length).toBeGreaterThan(1);
  expect(getQuickLevelList(1, 0)).toEqual([]);
  // Standing on the first stop offers nothing; one level beyond it, the remaining stops are
  // offered.
  expect(getQuickLevelList(all[0]!, 1)).toEqual([]);
  expect(getQuickLevelList(all[0]! + 1, 1)).toEqual(all.slice(1));
  GameData.ResourceData = {};
  expect(getQuickLevelList(1, 1)).toEqual([]);
});

test('the best free runes fill a board; a set counts by its lowest', () => {
  const board = { glyphsType: [1, 1, 2, 2, 1, 1], heroLevel: [1, 1, 1, 1, 50, 60] } as never;
  ownGlyphs({
    1: { type: 1, quality: 2 },
    2: { type: 1, quality: 4 },
    3: { type: 1, quality: 5, hero: 102 },
    4: { type: 2, quality: 3 },
  });
  // Runes 2 and 1 fill the first two slots, better one first. Rune 3 is worn by hero 102 and is
  // passed over, though it has the highest quality. Rune 4 is the sole one of type 2, the fifth
  // slot finds no free rune, and the sixth needs level 60.
  expect(getAutoEquipList({ g: [0, 0, 0, 0, 0, 0], l: 50 }, board)).toEqual([2, 1, 4, 0, 0, 0]);
  // Rune 1 keeps its slot although rune 2 is better; just the empty ones are filled.
  expect(getAutoEquipList({ g: [1, 0, 0, 0, 0, 0], l: 1 }, board)).toEqual([1, 2, 4, 0, 0, 0]);
  // The tutorial shows it to those who have something for their first slot.
  expect(
    [
      { g: [], l: 1 },
      { g: [], l: 0 },
      { g: [2], l: 1 },
    ].map((hero) => canPlaceFirst(hero, board)),
  ).toEqual([true, false, false]);
  // The six runes have qualities 2, 4, 5, 3, 2 and 4, so the set counts as 2. A single empty slot
  // brings it down to 0.
  expect([setQuality([1, 2, 3, 4, 1, 2]), setQuality([1, 2, 3, 4, 1, 0])]).toEqual([2, 0]);
});

test('locked lines keep their rows when a rune is refined', () => {
  const lines = ['a+1', 'b+1', 'c+1', 'd+1'].map((originProp) => ({ originProp }));
  // Rows count from 0: rows 1 and 3 take c+1 and a+1 from the second list, and the leftover b+1
  // and d+1 fill rows 0 and 2 in their old order.
  const rows = keepLocked(lines, ['x+1', 'c+1', 'y+1', 'a+1'], [1, 3]).map(({ originProp }) => originProp);
  expect(rows).toEqual(['b+1', 'c+1', 'd+1', 'a+1']);
});

test('the automatic merge begins at the lowest quality that suffices', () => {
  const key = (quality: number) => glyphKey(glyphKinds[0]!, quality);
  const { glyphsComposeNum, strongPotion } = DataCfg.glyphsTypes.find((row) => row.glyphsId === key(2))!;
  // Just enough runes of quality 2 for one merge, followed by a single one of quality 1.
  const list = [...Array<number>(glyphsComposeNum).fill(2), 1].map((quality) => ({ quality, type: key(quality) }));
  // The lone rune of quality 1 is skipped, so the start is the last of quality 2. One short of
  // strongPotion, the start moves to the end of the list instead.
  expect(startOfMerge(list as never, 1e6)).toBe(glyphsComposeNum - 1);
  expect(startOfMerge(list as never, strongPotion - 1)).toBe(list.length - 1);
  expect(startOfMerge([], 5)).toBe(-1);
});

test('runes of one kind keep an entry each in a refund', () => {
  const all = withGlyphs({ gold: 5 }, ['glyphs_1', 'glyphs_1', 'glyphs_1']);
  // Three equal runes give 1, 1, 1 beside the gold; keyed by name alone, they would collapse into
  // one entry.
  expect(Object.values(all)).toEqual([5, 1, 1, 1]);
});
