/*
 * Plays the glyph routes against a test server and reads the results straight from the account.
 * Each test starts from a fresh player whose heroes are at level 60 and whose stock covers merging
 * and recoining. Glyphs are made directly through the rules, while placing, locking, merging and
 * recoining go through the routes, so that refusals are tested too. Expected set bonuses are
 * worked out from the same content tables that the rules use.
 */
import { expect, test } from 'vitest';
import { type GlyphKind, glyphKey, glyphKinds, glyphsSuits } from '../content/glyphs';
import { addGlyph, glyphBonus } from '../rules/glyphs';
import { heroStats } from '../rules/stats';
import { heroOf } from '../rules/stock';
import { testPlayer, testServer } from '../testing';

/**
 * The kind's one-based number is looked up in the hero's row of slot kinds, and the last + 1 turns
 * the index found into the one-based `pos` of the route. A kind that the hero has no slot for
 * gives 0.
 */
const slotFor = (hero: number, kind: GlyphKind) =>
  glyphsSuits.find((row) => row.heroId === hero)!.glyphsType.indexOf(glyphKinds.indexOf(kind) + 1) + 1;

function wearer() {
  const player = testPlayer(testServer());
  // Slots open by hero level, so every hero is raised before anything is placed.
  for (const hero of player.account.heroes) hero.l = 60;
  // Merging is paid in strongPotion, recoining in the two stones; the last test counts on exactly
  // five of each stone.
  Object.assign(player.account.stock, { strongPotion: 100, succinctStone: 5, tieStone: 5 });
  return Object.assign(player, {
    make: (...key: Parameters<typeof glyphKey>) => addGlyph(player.account, glyphKey(...key))!,
    hero: (id: number) => heroOf(player.account, id)!,
  });
}

test('a glyph sits in one slot of its kind and adds to its wearer', () => {
  const player = wearer();
  const stats = () => heroStats(player.account, player.hero(101));
  const bare = stats();
  const uuid = player.make('survival', 3);
  const place = (hero: number, kind: GlyphKind) =>
    player.try('/glyphs/place', `heroId=${hero}&pos=${slotFor(hero, kind)}&uuid=${uuid}`).errcode;
  // The attack slot refuses a survival glyph, and that refusal must leave it free for the right
  // slot.
  expect([place(101, 'attack'), place(101, 'survival')]).toEqual([40001, 0]);
  expect(stats()).not.toEqual(bare);
  // No removal comes first: placing it on hero 401 has to take it off hero 101, whose stats then
  // fall back to the bare ones.
  expect(place(401, 'survival')).toBe(0);
  expect([101, 401].map((id) => player.hero(id).g.includes(uuid))).toEqual([false, true]);
  expect(stats()).toEqual(bare);
  player.ask('/glyphs/remove-all', 'heroId=401');
  expect(player.account.glyphs[uuid]!.hero).toBeUndefined();
});

test.each([
  ['four kinds of a legend and two better ones', [3, 5, 3, 4, 3, 3], 1],
  ['six eternal ones', [5, 5, 5, 5, 5, 5], 3],
  ['a common one among them', [5, 5, 5, 5, 5, 2], 0],
])('%s complete the sets up to the lowest of them, and all of these count', (_, qualities, sets) => {
  const player = wearer();
  const rows = glyphsSuits.filter((row) => row.heroId === 101);
  qualities.forEach((quality, i) => {
    const uuid = player.make(glyphKinds[rows[0]!.glyphsType[i]! - 1]!, quality);
    // Without attributes of its own the glyph adds nothing by itself, so what glyphBonus finds
    // comes from the sets.
    player.account.glyphs[uuid]!.attrs = {};
    player.ask('/glyphs/place', `heroId=101&pos=${i + 1}&uuid=${uuid}`);
  });
  const { gains, shares } = glyphBonus(player.account, player.hero(101));
  // The first `sets` rows add up. With qualities 3, 5, 3, 4, 3, 3 the lowest is 3 and one row
  // counts; six of 5 count three rows; a single 2 leaves none.
  const sum = (key: 'defense' | 'AttributesNum') => rows.slice(0, sets).reduce((all, row) => all + row[key], 0);
  expect(gains.defense ?? 0).toBe(sum('defense'));
  expect(shares[rows[0]!.AttributesType] ?? 0).toBeCloseTo(sum('AttributesNum'));
});

test('three glyphs become a better one, but no locked one and none twice', () => {
  const player = wearer();
  const uuids = [1, 2, 3].map(() => player.make('attack', 2));
  const merge = (...spent: number[]) => player.try('/glyphs/merge', `uuids=${JSON.stringify(spent)}`);
  player.ask('/glyphs/lock', `uuid=${uuids[2]}`);
  expect(merge(...uuids).errcode).toBe(40001);
  // None of these is locked: the repeated number counts once, so one glyph stands where three are
  // needed.
  expect(merge(uuids[0]!, uuids[0]!, uuids[0]!).errcode).toBe(40001);
  // The route toggles, so the same call unlocks it again.
  player.ask('/glyphs/lock', `uuid=${uuids[2]}`);
  const { newGlyphsUuid } = merge(...uuids).data;
  expect(Object.keys(player.account.glyphs)).toEqual([String(newGlyphsUuid)]);
  expect(player.account.glyphs[newGlyphsUuid]!.id).toBe(glyphKey('attack', 3));
});

test('a new coining keeps the attributes that were tied', () => {
  const player = wearer();
  const uuid = player.make('effect', 5);
  const before = player.account.glyphs[uuid]!.attrs;
  const [tied] = Object.entries(before);
  // One tied attribute costs one stone of each sort, hence the 4 and 4 below.
  player.ask('/glyphs/recoin', `uuid=${uuid}&lockAttrs=${encodeURIComponent(JSON.stringify([tied![0]]))}`);
  const after = player.account.glyphs[uuid]!.attrs;
  expect(Object.entries(after)).toContainEqual(tied);
  expect(after).not.toEqual(before);
  expect(player.account.stock).toMatchObject({ succinctStone: 4, tieStone: 4 });
  expect(player.try('/glyphs/recoin', `uuid=${player.make('effect', 4)}&lockAttrs=[]`).errcode).toBe(40001);
});
