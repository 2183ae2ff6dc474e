/** A hero's rune board: where its six slots stand, what they hold, what a full set gives. */
import { DataProxy } from '../../data/DataProxy';
import { transGlaphysDataToList } from '../../data/rewards';
import type { HeroRecord } from '../../data/state';
import type { GlyphsSuitsRow } from '../../data/tables';

/** By board, slot 1 first, from the board's middle. */
export const EMBLEM_SLOT_POSITIONS: Record<number, readonly (readonly [number, number])[]> = {
  1: [
    [-151, 161],
    [22, 196],
    [-48, 56],
    [-184, 11],
    [44, -34],
    [161, -153],
  ],
  2: [
    [6, 145],
    [-188, 90],
    [188, 90],
    [-146, -40],
    [144, -38],
    [-2, -162],
  ],
  3: [
    [98, 215],
    [-97, 110],
    [183, 84],
    [-208, -75],
    [100, -95],
    [-74, -157],
  ],
  4: [
    [-161, 160],
    [81, 155],
    [-34, 36],
    [-127, -92],
    [80, -88],
    [216, -213],
  ],
};
/** Slots that a line joins. */
export const EMBLEM_LINE_PAIRS: Record<number, readonly (readonly [number, number])[]> = {
  1: [
    [3, 1],
    [2, 3],
    [4, 3],
    [3, 5],
    [5, 6],
  ],
  2: [
    [6, 1],
    [2, 4],
    [5, 3],
    [4, 6],
    [6, 5],
  ],
  3: [
    [2, 1],
    [1, 3],
    [4, 2],
    [2, 5],
    [4, 6],
  ],
  4: [
    [1, 2],
    [3, 2],
    [1, 4],
    [4, 5],
    [5, 6],
  ],
};

const kindQuality = (glyph: number): number =>
  DataProxy.getGlyphsTypesCfg(DataProxy.getGlyphsDataById(glyph)?.id ?? '')?.glyphsQuality ?? 0;

/** The lowest quality of a full board; 0 while a slot is empty. */
export const setQuality = (glyphs: readonly number[]): number =>
  glyphs.length === 6 && glyphs.every(Boolean) ? Math.min(...glyphs.map(kindQuality)) : 0;

/** The level that opens the next slots; none when all are open. */
export function nextUnlock(levels: readonly number[], heroLevel: number): number | null {
  const awaited = levels.filter((level) => level > heroLevel);
  return awaited.length > 0 ? Math.min(...awaited) : null;
}

/** Whether the first open slot is empty and a free rune fits it: the tutorial shows how that is done. */
export function canPlaceFirst({ g = [], l }: Pick<HeroRecord, 'g' | 'l'>, board: GlyphsSuitsRow | undefined): boolean {
  const slot = board?.heroLevel.findIndex((level) => level <= l) ?? -1;
  if (slot < 0 || g[slot]) return false;
  return transGlaphysDataToList({ type: board!.glyphsType[slot], excludeWorn: true }).length > 0;
}

/** Fills the open empty slots with the best runes that nobody wears; what is placed stays. */
export function getAutoEquipList({ g = [], l }: Pick<HeroRecord, 'g' | 'l'>, board: GlyphsSuitsRow): number[] {
  const placed = Array.from({ length: 6 }, (_, i) => g[i] ?? 0);
  const used = new Set(placed);
  const free = new Map<number, number[]>();
  return placed.map((worn, i) => {
    if (worn || board.heroLevel[i]! > l) return worn;
    const type = board.glyphsType[i]!;
    if (!free.has(type))
      free.set(
        type,
        transGlaphysDataToList({ type, excludeWorn: true }).map(({ key }) => key),
      );
    const best = free.get(type)!.find((key) => !used.has(key)) ?? 0;
    used.add(best);
    return best;
  });
}
