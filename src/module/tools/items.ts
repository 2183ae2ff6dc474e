/** The part of an item key that names the item; a suffix may follow behind a "+". */
export const rewardTypeSplitAdd = (key: string): string => key.split('+', 1)[0]!;

/** The number behind a prefix, 0 when the key has none. */
function numberBehind(prefix: string, key: string | number): number {
  const item = rewardTypeSplitAdd(String(key));
  const place = item.indexOf(prefix);
  return place < 0 ? 0 : Number.parseInt(item.slice(place + prefix.length), 10) || 0;
}

/** Hero id of a whole hero, else 0. */
export const isItemHero = (key: string | number): number => numberBehind('hero_', key);
/** Hero id of a hero's fragments, else 0. */
export const isItemFragment = (key: string | number): number => numberBehind('fragment_', key);
/** Hero id of an artifact, else 0. The artifact's own id has the quality as one more digit. */
export const isItemArtifact = (key: string | number): number => Math.floor(numberBehind('art_', key) / 10);
/** Hero id of an artifact's fragments, else 0. */
export const isItemArtifactFrame = (key: string | number): number => numberBehind('artf_', key);
/** The key of a glyph without its suffix, else null. */
export const isItemGlyphs = (key: string): string | null => (key.includes('glyphs_') ? rewardTypeSplitAdd(key) : null);
