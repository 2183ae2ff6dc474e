import type { Attrs, GlyphRecord } from '../../src/data/state';
import type { Account, HeroState } from '../accounts/Account';
import { affixCount, GLYPH_SLOTS, glyphAffixes, glyphKinds, glyphsSuits, readGlyphKey } from '../content/glyphs';
import { demand } from '../refuse';
import { pick } from './luck';

const rows = new Map(glyphAffixes.map((affix) => [affix.id, affix]));
/** A glyph names its attributes "<attribute>+<place>", since one may come twice. */
export const affixOf = (key: string) => rows.get(Number.parseInt(key, 10))!;

/** Fresh attributes for the places that are free; values scatter a little around the quality's own. */
export function rollAttrs(
  { type, quality }: Pick<GlyphRecord, 'type' | 'quality'>,
  kept: Attrs,
  random: () => number,
): Attrs {
  const choice = glyphAffixes.filter((affix) => affix.kind === glyphKinds[type - 1]);
  const attrs = { ...kept };
  for (let place = 1; Object.keys(attrs).length < affixCount(quality); place++) {
    const affix = pick(choice, random);
    const value = affix.unit * quality * (0.8 + 0.4 * random());
    const key = `${affix.id}+${place}`;
    if (!(key in attrs)) attrs[key] = affix.unit >= 1 ? Math.round(value) : Number(value.toFixed(4));
  }
  return attrs;
}

/** The number of a glyph decides its attributes: whoever asks again gets the same ones. */
function seeded(seed: number): () => number {
  let state = (seed * 7919 + 17) % 233_280;
  return () => {
    state = (state * 9301 + 49_297) % 233_280;
    return state / 233_280;
  };
}

/** Makes the glyph of an item key and returns its number; null when the key names none. */
export function addGlyph(me: Account, key: string): number | null {
  const read = readGlyphKey(key);
  if (!read) return null;
  const uuid = me.nextGlyph++;
  const glyph = { id: key, type: glyphKinds.indexOf(read.kind) + 1, quality: read.quality, lock: 0 };
  me.glyphs[uuid] = { ...glyph, attrs: rollAttrs(glyph, {}, seeded(me.uid + 31 * uuid)) };
  return uuid;
}

export function ownGlyph(me: Account, uuid: number): GlyphRecord {
  const glyph = me.glyphs[uuid];
  demand(glyph, 'noItem');
  return glyph;
}

export function takeOff(me: Account, hero: HeroState, slot: number): void {
  const uuid = hero.g[slot - 1];
  if (uuid) delete me.glyphs[uuid]?.hero;
  hero.g[slot - 1] = 0;
}

export function takeAllOff(me: Account, hero: HeroState): void {
  for (let slot = 1; slot <= GLYPH_SLOTS; slot++) takeOff(me, hero, slot);
}

export interface GlyphBonus {
  gains: Attrs;
  shares: Attrs;
  energy: Attrs;
}

const put = (sums: Attrs, key: string, value: number) => {
  sums[key] = (sums[key] ?? 0) + value;
};

/** What the glyphs of a hero add up to, with every set that six of them complete. */
export function glyphBonus(me: Account, hero: HeroState): GlyphBonus {
  const bonus: GlyphBonus = { gains: {}, shares: {}, energy: {} };
  const worn = hero.g.flatMap((uuid) => me.glyphs[uuid] ?? []);
  for (const [key, value] of worn.flatMap((glyph) => Object.entries(glyph.attrs))) {
    const { kind, attribute, unit } = affixOf(key);
    put(kind === 'energy' ? bonus.energy : unit >= 1 ? bonus.gains : bonus.shares, attribute, value);
  }
  if (worn.length < GLYPH_SLOTS) return bonus;
  const lowest = Math.min(...worn.map((glyph) => glyph.quality));
  for (const suit of glyphsSuits) {
    if (suit.heroId !== hero.uuid || suit.suitCondition[0]! > lowest) continue;
    for (const key of ['damage', 'defense', 'life'] as const) put(bonus.gains, key, suit[key]);
    put(bonus.shares, suit.AttributesType, suit.AttributesNum);
  }
  return bonus;
}
