/** What a hero's reset gives back. */
import { DataProxy } from '../../data/DataProxy';
import { type RewardItem, transResObjToList } from '../../data/rewards';
import type { Amounts } from '../../data/state';

/** Item keys of the runes that a hero wears. */
export const glyphItems = (glyphs: readonly number[]): string[] =>
  glyphs.flatMap((id) => DataProxy.getGlyphsDataById(id)?.id ?? []);

/** The cards of a refund, the runes last. */
export const refundOf = (rewards: Amounts, glyphs: readonly number[]): RewardItem[] => [
  ...transResObjToList(rewards, true),
  ...glyphItems(glyphs).map((type) => ({ type, num: 1, canPreview: true })),
];

/** Adds runes to what was given; those of one kind keep an entry each. */
export function withGlyphs(rewards: Amounts, glyphs: readonly string[]): Amounts {
  const all = { ...rewards };
  let suffix = '+glyph';
  glyphs.forEach((type, place) => {
    if (!(type in all)) all[type] = 1;
    else {
      all[type + suffix] = 1;
      suffix += place;
    }
  });
  return all;
}
