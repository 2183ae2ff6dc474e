/*
 * Builds the item catalogue and the rules for opening and composing items. Hand-written lines come
 * first, then runes and star marks derived from their own tables. They share one tuple shape,
 * which a single function turns into finished rows, and the hero and artifact items go through
 * that function as well. The kind of a line links it to the tables further down: boxes find their
 * contents in the idle hours, the pouches or the box goods, and pieces have a recipe among the
 * composites. Item keys are the only link between these tables, so a renamed key has to change in
 * each of them.
 */
import type { Amounts } from '../../src/data/state';
import type { BoxGoodsRow, GoodsCfgsRow, ResourceCompositesRow } from '../../src/data/tables';
import { GLYPH_QUALITIES, glyphsTypes } from './glyphs';
import { heroIds, initialQuality } from './heroes';
import { springMaterials } from './spring';
import { starMarks } from './starSigns';

/** Where the bag shows an item. */
const Tab = { none: 0, items: 1, fragments: 2, runes: 3, starMarks: 4 };
/**
 * Decides more than the box type of a row: a box or pieces also get a dot, and only for a box is
 * the dot's disappearance flag set.
 */
const Kind = { plain: 0, box: 1, pieces: 2 };

/**
 * One item before it becomes a row. The tab and the kind are written as words and looked up later,
 * so a misspelt one fails to compile. A line without a kind counts as plain.
 */
type Line = [
  key: string,
  frame: number,
  tab: keyof typeof Tab,
  name: string,
  description: string,
  kind?: keyof typeof Kind,
];

/** Names and descriptions stand in pairs. */
const pair = (stem: string, name: number): [string, string] => [`${stem}${name}`, `${stem}${name + 1}`];
/**
 * Takes the number of the name; the description is the next one. So item(55) gives ITEM_INFO_55
 * and ITEM_INFO_56, and two items in a row need numbers at least two apart.
 */
const item = (name: number) => pair('ITEM_INFO_', name);

/**
 * The order matters, because the index of a line becomes its sort value: diamond gets 0, gold 1,
 * and a line put in between moves everything after it. The baits and spring materials are spread
 * in place for the same reason. The seventh bait, for example, gets frame 4 and the texts
 * DIAOYU_145 and DIAOYU_146, and the spring materials change from frame 1 to frame 2 after the
 * fourth.
 */
const lines: Line[] = [
  ['diamond', 3, 'none', ...item(1)],
  ['gold', 1, 'none', ...item(3)],
  ['exp', 1, 'none', ...item(5)],
  ['prestige', 1, 'none', ...item(55)],
  ['coinMinting', 1, 'none', ...item(7)],
  ['noblePoints', 3, 'none', ...item(69)],
  ['starDiamond', 4, 'none', ...item(93)],

  ['recruitRoll', 2, 'items', ...item(29)],
  ['limitRoll', 3, 'items', ...item(31)],
  ['hw_thousandCard', 3, 'none', 'thousands_3', 'thousands_9'],
  ['exp_1', 1, 'items', ...item(33), 'box'],
  ['exp_2', 2, 'items', ...item(35), 'box'],
  ['exp_3', 3, 'items', ...item(37), 'box'],
  ['gold_1', 1, 'items', ...item(39), 'box'],
  ['gold_2', 2, 'items', ...item(41), 'box'],
  ['gold_3', 3, 'items', ...item(43), 'box'],
  ['coinMinting1', 1, 'items', ...item(9), 'box'],
  ['coinMinting2', 2, 'items', ...item(11), 'box'],
  ['coinMinting3', 3, 'items', ...item(13), 'box'],
  ['box1', 2, 'items', ...item(45), 'box'],
  ['box2', 3, 'items', ...item(47), 'box'],
  ['towerRoll', 2, 'items', ...item(49)],
  ['arenaTicket', 2, 'items', ...item(57)],
  ['rankBattleTicket', 2, 'items', ...item(67)],
  ['medal1', 1, 'items', ...item(51)],
  ['medal2', 3, 'items', ...item(53)],
  ['sanctuaryCoin', 2, 'items', ...item(61)],
  ['velkCoin', 2, 'items', ...item(63)],
  ['darknessCoin', 2, 'items', ...item(65)],
  ['healingPotion', 2, 'items', ...item(97)],
  ['strongPotion', 2, 'items', ...item(59)],
  ['succinctStone', 2, 'items', ...item(87)],
  ['tieStone', 3, 'items', ...item(89)],
  ['displaceStone', 3, 'items', ...item(91)],
  ['holyLight', 2, 'items', 'SG_ITEM_1', 'SG_ITEM_INFO_1'],
  ['crystalLight', 3, 'items', 'SG_ITEM_2', 'SG_ITEM_INFO_2'],
  ['spiritStone_1', 0, 'items', 'SG_ITEM_3', 'SG_ITEM_INFO_3'],
  ['spiritStone_2', 1, 'items', 'SG_ITEM_4', 'SG_ITEM_INFO_3'],
  ['spiritStone_3', 2, 'items', 'SG_ITEM_5', 'SG_ITEM_INFO_3'],
  ['spiritStone_4', 3, 'items', 'SG_ITEM_6', 'SG_ITEM_INFO_3'],
  ['divineStone', 4, 'items', 'SG_ITEM_7', 'SG_ITEM_INFO_4'],
  ['templeDust', 1, 'fragments', 'SG_ITEM_8', 'SG_ITEM_INFO_9', 'pieces'],
  ['bread', 1, 'items', ...item(75)],
  ...[0, 0, 1, 2, 2, 3, 4].map((frame, i): Line => [`bait${i + 1}`, frame, 'none', ...pair('DIAOYU_', 133 + 2 * i)]),
  ['cast', 2, 'items', ...item(77)],
  ['silver', 1, 'items', ...item(79)],
  ['refresh', 2, 'items', ...item(73)],
  ['speedReel', 2, 'items', ...item(81)],
  ['starCrystal', 2, 'items', ...item(83)],
  ['exchangeCoin', 2, 'items', ...item(85)],
  ['luckyCoin', 3, 'items', 'CRSD_ITEM_INFO_1', 'CRSD_ITEM_INFO_2'],
  ['runeStone', 3, 'items', 'activity_dan_item_1', 'activity_dan_item_2'],
  ...springMaterials.map((key, i): Line => [key, 1 + (i > 3 ? 1 : 0), 'items', ...pair('CRSD_ITEM_INFO_', 3 + 2 * i)]),
  ['hearthStone', 3, 'items', 'LK_ITEM_INFO_1', 'LK_ITEM_INFO_2'],
  ['blueBag', 1, 'items', 'LK_ITEM_INFO_3', 'LK_ITEM_INFO_4'],
  ['purpleBag', 2, 'items', 'LK_ITEM_INFO_5', 'LK_ITEM_INFO_6'],
  ['orangeBag', 3, 'items', 'LK_ITEM_INFO_7', 'LK_ITEM_INFO_8'],
  ['allBag', 4, 'items', 'LK_PT_14', 'LK_PT_27'],
  ['passCheckScore', 2, 'items', ...item(95)],

  ['shareDebris', 4, 'fragments', ...item(15)],
  ['shareDebris1', 1, 'fragments', ...item(17)],
  ['shareDebris2', 2, 'fragments', ...item(19)],
  ['shareDebris3', 3, 'fragments', ...item(21)],
  ['soulStone1', 1, 'fragments', ...item(23), 'pieces'],
  ['soulStone2', 2, 'fragments', ...item(25), 'pieces'],
  ['soulStone3', 3, 'fragments', ...item(27), 'pieces'],
];

/**
 * Passed straight to map for the catalogue lines, so its second parameter is then the array index.
 * Heroes and artifacts call it with a sort value of their own.
 */
const row = ([type, frame, tab, name, description, kind = 'plain']: Line, sort: number): GoodsCfgsRow => ({
  type,
  frame,
  displayGoods: Tab[tab],
  boxType: Kind[kind],
  display: 1,
  sort,
  name,
  description,
  // Something to open or to compose deserves a dot until the bag was seen.
  redType: kind === 'plain' ? 0 : 3,
  redDisappear: kind === 'box' ? 1 : 0,
});

/**
 * Base of the sort values that depend on a hero's id instead of a list position. Hero 302 and its
 * fragment share 1302, while its artifact items use twice the base and share 2302.
 */
const HERO_SORT = 1000;

/** Runes are named by their kind and quality, and described by their kind. */
const runes: Line[] = glyphsTypes.map(({ glyphsId, glyphsQuality }, i) => [
  glyphsId,
  glyphsQuality - 1,
  'runes',
  `DW_NAME_${i + 1}`,
  `ITEM_INFO_${128 + 2 * Math.floor(i / GLYPH_QUALITIES)}`,
]);

/**
 * The numeric id becomes a string because item keys are strings. The name depends on the position
 * alone, so marks of different quality in one position share it and differ by frame; the
 * description is the same for all.
 */
const marks: Line[] = starMarks.map(({ starSignId, starSignQuality, starSignPosition }) => [
  String(starSignId),
  starSignQuality - 1,
  'starMarks',
  `DX_XH_INFO_${13 + starSignPosition}`,
  'DX_XH_INFO_47',
]);

/**
 * Each hero adds seven rows: the hero, its fragments, the artifact fragments and the artifact in
 * qualities 1 to 4. The quality is appended to the id without a separator, so art_3023 is the
 * artifact of hero 302 in quality 3.
 */
export const goodsCfgs: GoodsCfgsRow[] = [
  ...[...lines, ...runes, ...marks].map(row),
  ...heroIds.flatMap((id) => [
    row([`hero_${id}`, initialQuality(id), 'none', `HERO_NAME_${id}`, 'ITEM_INFO_136'], HERO_SORT + id),
    row([`fragment_${id}`, initialQuality(id), 'fragments', 'SQ_FRAG_NAME', 'HERO_DESCRIBE_1'], HERO_SORT + id),
    row([`artf_${id}`, 2, 'fragments', 'SQ_FRAG_NAME', 'SG_ITEM_INFO_6'], HERO_SORT * 2 + id),
    ...[1, 2, 3, 4].map((quality) =>
      row([`art_${id}${quality}`, quality, 'items', `SQ_NAME_${id}`, 'SG_ITEM_INFO_5'], HERO_SORT * 2 + id),
    ),
  ]),
];

/**
 * What 100 temple dust turn into. It is a key for a result still to be drawn, like hero1 to hero3
 * for the soul stones, and has no row of its own in the catalogue.
 */
export const ARTIFACT_OF_DUST = 'artifact1';
/** Soul stones become a random hero of their quality, temple dust becomes a rare artifact. */
export const resourceComposites: ResourceCompositesRow[] = [
  ['soulStone1', 60, 'hero1'] as const,
  ['soulStone2', 60, 'hero2'] as const,
  ['soulStone3', 60, 'hero3'] as const,
  ['templeDust', 100, ARTIFACT_OF_DUST] as const,
].map(([itemType, itemNeedNum, synthesisItem]) => ({ itemType, itemNeedNum, synthesisItem, itemNum: '1' }));

/** Hours of idle rewards that a bottle or a purse holds. */
export const idleHours: Record<string, { key: 'exp' | 'gold'; hours: number }> = {
  exp_1: { key: 'exp', hours: 2 },
  exp_2: { key: 'exp', hours: 8 },
  exp_3: { key: 'exp', hours: 24 },
  gold_1: { key: 'gold', hours: 2 },
  gold_2: { key: 'gold', hours: 8 },
  gold_3: { key: 'gold', hours: 24 },
};

/**
 * Fixed amounts, in contrast to the bottles and purses above, which are measured in hours of idle
 * rewards.
 */
export const pouches: Record<string, Amounts> = {
  coinMinting1: { coinMinting: 100 },
  coinMinting2: { coinMinting: 500 },
  coinMinting3: { coinMinting: 2000 },
};

/**
 * Splits the contents into two parallel lists, where the same index means the same item. Box1
 * starts with gold_1 and exp_1 in one list and 2 and 2 in the other.
 */
const box = (boxType: string, choose: boolean, contents: Amounts): BoxGoodsRow => ({
  boxType,
  boxParameter: choose ? 1 : 0,
  boxGoods: Object.keys(contents),
  basicsNum: Object.values(contents),
  filterLinkedHero: 0,
});

/**
 * Contents may be boxes themselves: the two gold_1 from box1 are purses of two idle hours each.
 * Only box2 is marked as a choice.
 */
export const boxGoods: BoxGoodsRow[] = [
  box('box1', false, { gold_1: 2, exp_1: 2, coinMinting1: 2, recruitRoll: 1, shareDebris1: 5, towerRoll: 2 }),
  box('box2', true, { gold_3: 1, exp_3: 1, coinMinting3: 1, recruitRoll: 3, shareDebris3: 5 }),
];
