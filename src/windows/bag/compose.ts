/** Which runes the automatic choice merges. */
import { DataProxy } from '../../data/DataProxy';
import type { GlyphItem } from '../../data/rewards';

export interface MergeNeeds {
  glyphs: number;
  potions: number;
}

export function mergeNeeds(type: string): MergeNeeds {
  const row = DataProxy.getGlyphsTypesCfg(type);
  return { glyphs: row?.glyphsComposeNum ?? 0, potions: row?.strongPotion ?? 0 };
}

/**
 * Where to begin in a list that runs from high quality to low: the end of the lowest quality that has enough runes and
 * whose potions are there. Without one, the last rune.
 */
export function startOfMerge(list: readonly GlyphItem[], potions: number): number {
  let first = list.length - 1;
  if (first < 0) return -1;
  let run = 1;
  let needs = mergeNeeds(list[first]!.type);
  for (let i = first - 1; i >= 0 && (run < needs.glyphs || potions < needs.potions); i--) {
    if (list[i]!.quality === list[first]!.quality && potions >= needs.potions) run++;
    else {
      first = i;
      run = 1;
      needs = mergeNeeds(list[i]!.type);
    }
  }
  return run >= needs.glyphs && potions >= needs.potions ? first : list.length - 1;
}
