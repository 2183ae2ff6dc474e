/*
 * Handles the requests that put glyphs on heroes, take them off, lock them, merge them and roll
 * their attributes anew. A worn glyph is recorded twice, as its number in the hero's `g` and as
 * the hero's number in the glyph's `hero`, and both must change together. Each handler first
 * checks the form against the account, then pays, then changes the glyphs. Slots and kinds are
 * one-based, so they are shifted by one wherever they index a list.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { HeroState } from '../accounts/Account';
import { Deed } from '../content/deeds';
import {
  GLYPH_QUALITIES,
  GLYPH_SLOTS,
  glyphKey,
  glyphKinds,
  glyphsRecoinParams,
  glyphsSuits,
  glyphsTypes,
} from '../content/glyphs';
import { amountsOf } from '../content/series';
import { demand } from '../refuse';
import { did } from '../rules/deeds';
import { addGlyph, ownGlyph, rollAttrs, takeAllOff, takeOff } from '../rules/glyphs';
import { ownHero, pay } from '../rules/stock';
import type { Routes, Turn } from '../Turn';

const heroIn = ({ me, form }: Turn) => ownHero(me, form.whole('heroId', 1));

/** Puts a glyph into a slot of its kind; it leaves the hero who wore it. */
function place({ me }: Turn, hero: HeroState, slot: number, uuid: number): void {
  const glyph = ownGlyph(me, uuid);
  const board = glyphsSuits.find((row) => row.heroId === hero.uuid)!;
  // Each slot has its own hero level from which it is open.
  demand(board.heroLevel[slot - 1]! <= hero.l, 'locked');
  demand(board.glyphsType[slot - 1] === glyph.type, 'malformed');
  // The wearer may be another hero or this one with the glyph in another slot; either way the old
  // place is emptied first, so that no glyph sits in two slots.
  if (glyph.hero) {
    const wearer = ownHero(me, glyph.hero);
    takeOff(me, wearer, wearer.g.indexOf(uuid) + 1);
  }
  // Whatever sits in the target slot comes off before its number is overwritten, or that glyph
  // would still name this hero as its wearer.
  takeOff(me, hero, slot);
  hero.g[slot - 1] = uuid;
  glyph.hero = hero.uuid;
}

export const glyphs = {
  [ServerMsg.glyphs_place](turn) {
    const hero = heroIn(turn);
    const slot = turn.form.whole('pos', 1);
    const uuid = turn.form.whole('uuid', 1);
    demand(slot <= GLYPH_SLOTS, 'malformed');
    // Naming the glyph that already sits in the slot takes it off, so the same request works as a
    // toggle.
    if (hero.g[slot - 1] === uuid) takeOff(turn.me, hero, slot);
    else place(turn, hero, slot, uuid);
  },
  [ServerMsg.glyphs_remove_all](turn) {
    takeAllOff(turn.me, heroIn(turn));
  },
  [ServerMsg.glyphs_auto_mosaic](turn) {
    const hero = heroIn(turn);
    const wanted = turn.form.ids('uuids');
    demand(wanted.length === GLYPH_SLOTS, 'malformed');
    wanted.forEach((uuid, i) => {
      // A zero leaves its slot as it is, and a glyph already in place is passed over.
      if (uuid && hero.g[i] !== uuid) place(turn, hero, i + 1, uuid);
    });
  },

  [ServerMsg.glyphs_lock]({ me, form }) {
    const glyph = ownGlyph(me, form.whole('uuid', 1));
    // Flips between 1 and 0; a glyph that has no lock value yet becomes locked.
    glyph.lock = Number(!glyph.lock);
  },

  /** Runes of one quality become one of the next; the first of them gives its kind. */
  [ServerMsg.glyphs_merge]({ me, form }) {
    // Repeated numbers are dropped, so one glyph sent three times counts once and fails the check
    // of the number needed.
    const uuids = [...new Set(form.ids('uuids'))];
    const spent = uuids.map((uuid) => ownGlyph(me, uuid));
    const [first] = spent;
    // An empty list fails here as well, because it has no first glyph.
    demand(first && first.quality < GLYPH_QUALITIES, 'atTop');
    demand(
      spent.every((glyph) => glyph.quality === first.quality && !glyph.hero && !glyph.lock),
      'malformed',
    );
    // The first glyph's row sets both the number needed and the price for the whole merge.
    const rule = glyphsTypes.find((row) => row.glyphsId === first.id)!;
    demand(spent.length === rule.glyphsComposeNum, 'short');
    pay(me, { strongPotion: rule.strongPotion });
    for (const uuid of uuids) delete me.glyphs[uuid];
    did(me, Deed.glyphMerge);
    // Two glyphs of other kinds may follow an attack glyph of quality 2, and the result is still
    // attack of quality 3.
    return { newGlyphsUuid: addGlyph(me, glyphKey(glyphKinds[first.type - 1]!, first.quality + 1))! };
  },

  [ServerMsg.glyphs_recoin]({ me, form, random }) {
    const glyph = ownGlyph(me, form.whole('uuid', 1));
    demand(glyph.quality === GLYPH_QUALITIES && !glyph.lock, 'notUsable');
    const locked = form.json('lockAttrs');
    demand(Array.isArray(locked) && locked.every((key) => key in glyph.attrs), 'malformed');
    // The price depends on how many attributes are tied; a number without a row of its own is
    // refused.
    const cost = glyphsRecoinParams.find((row) => row.succinctType === locked.length);
    demand(cost, 'malformed');
    pay(me, amountsOf(cost.itemType, cost.itemNum));
    // The tied attributes keep their values and are handed to the roll as its starting point.
    const kept = Object.fromEntries(Object.entries(glyph.attrs).filter(([key]) => locked.includes(key)));
    glyph.attrs = rollAttrs(glyph, kept, random);
  },
} satisfies Routes;
