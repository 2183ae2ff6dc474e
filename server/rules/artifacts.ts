import type { Attrs } from '../../src/data/state';
import type { ArtifactAttrsRow } from '../../src/data/tables';
import type { Account, HeroState } from '../accounts/Account';
import { ARTIFACT_QUALITIES, artifactAttrs, artifactParams, artifactStars, artifacts } from '../content/artifacts';
import { upTo } from '../content/series';
import { owned } from './stock';

const rows = new Map(artifacts.map((row) => [row.artifactId, row]));
export const artifactRow = (hero: number, quality: number) => rows.get(hero * 10 + quality)!;

export const artifactKey = (hero: number, quality: number): string => `art_${hero}${quality}`;
export const artifactFragments = (hero: number): string => `artf_${hero}`;

const divinities = new Map<number, ArtifactAttrsRow[]>();
for (const row of artifactAttrs) divinities.set(row.heroId, [...(divinities.get(row.heroId) ?? []), row]);

/**
 * What the artifact and its divinities give to their hero. Whole numbers add up, fractions multiply. A hero who has started
 * anew keeps his divinities, but has nothing of them until their slots open again.
 */
export function artifactBonus({ uuid, l, atf, ld }: HeroState): { gains: Attrs; shares: Attrs } {
  const gains: Attrs = {};
  const shares: Attrs = {};
  const addition = 1 + (artifactStars[atf.s]?.artifactAddition ?? 0);
  if (atf.a) {
    const { damage, defense, life } = artifactRow(uuid, atf.q);
    for (const [key, value] of Object.entries({ damage, defense, life })) gains[key] = Math.floor(value * addition);
  }
  for (const { position, attribute, num } of divinities.get(uuid) ?? []) {
    if (artifactParams[position - 1]!.unlockLevel > l) continue;
    const value = num * (ld[position] ?? 0);
    if (num >= 1) gains[attribute] = (gains[attribute] ?? 0) + Math.floor(value * addition);
    else if (value) shares[attribute] = value;
  }
  return { gains, shares };
}

/** The best of the hero's artifacts in the bag, 0 without one. */
export const bestHeld = (me: Account, hero: number): number =>
  upTo(ARTIFACT_QUALITIES).findLast((quality) => owned(me, artifactKey(hero, quality)) > 0) ?? 0;

/** An artifact that is worse than the best one turns into fragments. The one in use stays in the bag. */
export function dismantleWorse(me: Account, hero: number, best: number): void {
  for (const quality of upTo(best - 1)) {
    const key = artifactKey(hero, quality);
    const fragments = artifactFragments(hero);
    me.stock[fragments] = owned(me, fragments) + owned(me, key) * artifactRow(hero, quality).fragment;
    delete me.stock[key];
  }
}
