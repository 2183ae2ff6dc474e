/** What the encyclopaedia lists. */
import { isAwaited } from '../../data/awaited';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import type { HeroIllustratesRow } from '../../data/tables';

/**
 * Each row comes back as a shallow copy, so a caller may set fields on it without changing the
 * table. Arrays or objects inside a row are still shared with it.
 */
export const listedHeroes = (): HeroIllustratesRow[] =>
  DataCfg.heroIllustrates.filter(({ hide, uuid }) => !hide && !isAwaited(`hero_${uuid}`)).map((row) => ({ ...row }));

export const isOwned = (heroId: number): boolean => !!DataProxy.getHeroDataById(heroId);
/** Owned, and its page was never looked at. */
export const isNew = (heroId: number): boolean => isOwned(heroId) && !GameData.HeroData.illustrateGot?.[heroId];

export interface IllustrateSection {
  quality: number;
  list: HeroIllustratesRow[];
}

/** The highest quality first. */
export function sectionsOf(rows: readonly HeroIllustratesRow[]): IllustrateSection[] {
  // The set keeps one entry for each quality: rows of quality 3, 5 and 3 give a section for 5 and
  // then one for 3 with both its rows, in the order they came in. No rows give no sections.
  const qualities = [...new Set(rows.map(({ quality }) => quality))].sort((a, b) => b - a);
  return qualities.map((quality) => ({ quality, list: rows.filter((row) => row.quality === quality) }));
}
