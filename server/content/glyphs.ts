/*
 * Builds the rune tables from two short sources, the affix lists of each kind and the boards of
 * each class. The order of glyphKinds numbers item keys, affix ids and the kind numbers in the
 * rows, so moving a kind changes all of them together. The affix lists are flattened once, and
 * both the affixes and the attribute table come from that result. The suits join the boards with
 * the hero roster.
 */
import type {
  GlyphsAttrsRow,
  GlyphsEnergysRow,
  GlyphsRecoinParamsRow,
  GlyphsSuitsRow,
  GlyphsTypesRow,
} from '../../src/data/tables';
import { heroIds, heroRow } from './heroes';
import { upTo } from './series';

/** Slot types, in the order of the runes' item keys. */
export const glyphKinds = ['energy', 'attack', 'survival', 'effect'] as const;
export type GlyphKind = (typeof glyphKinds)[number];
export const GLYPH_QUALITIES = 5;
export const GLYPH_SLOTS = 6;

/** glyphs_1 to glyphs_5 are energy runes from basic to eternal, glyphs_6 the first attack rune, and so on. */
export const glyphKey = (kind: GlyphKind, quality: number): string =>
  `glyphs_${glyphKinds.indexOf(kind) * GLYPH_QUALITIES + quality}`;
/**
 * Undoes glyphKey: glyphs_7 gives index ceil(7 / 5) - 1 = 1, so attack, and quality 6 % 5 + 1 = 2.
 * A key of another form counts as 0 and leads to index -1; like glyphs_0 and numbers above 20 it
 * finds no kind and returns null.
 */
export function readGlyphKey(key: string): { kind: GlyphKind; quality: number } | null {
  const number = Number(/^glyphs_(\d+)$/.exec(key)?.[1] ?? 0);
  const kind = glyphKinds[Math.ceil(number / GLYPH_QUALITIES) - 1];
  return kind ? { kind, quality: ((number - 1) % GLYPH_QUALITIES) + 1 } : null;
}

/**
 * Potions start at quality 3: the five qualities have 0, 0, 5, 10 and 15.
 */
export const glyphsTypes: GlyphsTypesRow[] = glyphKinds.flatMap((kind) =>
  upTo(GLYPH_QUALITIES).map((quality) => ({
    glyphsId: glyphKey(kind, quality),
    glyphsQuality: quality,
    glyphsComposeNum: 3,
    strongPotion: quality < 3 ? 0 : (quality - 2) * 5,
  })),
);

export interface GlyphAffix {
  id: number;
  kind: GlyphKind;
  attribute: string;
  /** Value of a basic rune; a rune of quality n has n times as much. */
  unit: number;
}

/**
 * The order inside a list matters, as ids and text keys count from it; an affix put in the middle
 * renumbers those behind it. The order of the kinds here does not, since glyphKinds decides it.
 */
const affixes: Record<GlyphKind, [stem: string, list: [attribute: string, unit: number][]]> = {
  attack: [
    'GJ',
    [
      ['damage', 25],
      ['physicsHurt', 0.015],
      ['magicHurt', 0.015],
      ['critical', 0.01],
      ['criticalHurt', 0.03],
      ['broken', 0.015],
      ['attackSpeed', 0.01],
      ['nearHurt', 0.015],
      ['remoteHurt', 0.015],
      ['finalHurt', 0.01],
    ],
  ],
  // Named after the ways in which a gauge fills.
  energy: [
    'NL',
    [
      ['energy1', 2],
      ['energy9', 40],
      ['energy6', 25],
      ['energy3', 12],
      ['energy4', 2],
      ['energy16', 6],
      ['energy11', 6],
      ['energy10', 30],
    ],
  ],
  survival: [
    'SC',
    [
      ['life', 260],
      ['defense', 6],
      ['physicsResist', 0.015],
      ['magicResist', 0.015],
      ['criticalResist', 0.015],
      ['resistWeight', 0.015],
      ['dodge', 0.008],
      ['reduceHurt', 0.01],
      ['lifeRecovery', 0.001],
      ['heal', 0.02],
    ],
  ],
  effect: [
    'XG',
    [
      ['sucking', 0.01],
      ['rebound', 0.015],
      ['controlReduction', 0.015],
      ['reduceControlTime', 0.02],
      ['burnHurt', 0.02],
      ['methysisHurt', 0.02],
      ['bleedingHurt', 0.02],
      ['electricHurt', 0.02],
      ['repelEffectPre', 0.03],
      ['repelResist', 0.03],
      ['lifeInjury', 0.02],
    ],
  ],
};

/**
 * The second attack affix gets 2 * 100 + 1 + 1 = 202 and the text GJ_2. A 101st affix of one kind
 * would take the first id of the next.
 */
const lists = glyphKinds.flatMap((kind, k) => {
  const [stem, list] = affixes[kind];
  return list.map(([attribute, unit], i) => ({
    id: (k + 1) * 100 + i + 1,
    kind,
    attribute,
    unit,
    text: `${stem}_${i + 1}`,
  }));
});

export const glyphAffixes: GlyphAffix[] = lists;

const WHOLE = 1;
const PERCENT = 2;

/**
 * The unit alone tells the two ways of calculating apart: life with 260 is whole, critical with
 * 0.01 a share. The sort number runs on through all kinds.
 */
export const glyphsAttrs: GlyphsAttrsRow[] = lists.map(({ id, kind, attribute, unit, text }, i) => ({
  id,
  calculationType: unit >= 1 ? WHOLE : PERCENT,
  glyphsAffixName: `DW_CZ_${text}`,
  glyphsAffixType: attribute,
  glyphsAffixDes: `DW_MS_${text}`,
  glyphsAffixSort: i + 1,
  glyphsAffixQuality: glyphKinds.indexOf(kind) + 1,
}));

/**
 * The number in the name becomes convert, so energy16 gives 16. The describe key is the same text
 * that names this affix in glyphsAttrs, which holds only while both count the same list.
 */
export const glyphsEnergys: GlyphsEnergysRow[] = affixes.energy[1].map(([affixName], i) => ({
  affixName,
  type: WHOLE,
  describe: `DW_CZ_NL_${i + 1}`,
  convert: Number(affixName.slice('energy'.length)),
  order: 100 + i,
}));

/** Attributes of a rune by its quality. */
export const affixCount = (quality: number): number => [0, 1, 1, 2, 3, 4][quality]!;

export const glyphsRecoinParams: GlyphsRecoinParamsRow[] = [
  { succinctType: 0, itemType: ['succinctStone'], itemNum: [1] },
  { succinctType: 1, itemType: ['succinctStone', 'tieStone'], itemNum: [1, 1] },
  { succinctType: 2, itemType: ['succinctStone', 'tieStone'], itemNum: [1, 3] },
];

/** Boards by class: the kinds of the six slots, and what a full set is good for. */
const boards: Record<number, { slots: GlyphKind[]; bonus: string }> = {
  1: { slots: ['attack', 'survival', 'attack', 'energy', 'survival', 'effect'], bonus: 'finalHurt' },
  2: { slots: ['survival', 'survival', 'effect', 'energy', 'survival', 'attack'], bonus: 'reduceHurt' },
  3: { slots: ['attack', 'attack', 'effect', 'energy', 'attack', 'survival'], bonus: 'criticalHurt' },
  4: { slots: ['energy', 'attack', 'attack', 'energy', 'effect', 'survival'], bonus: 'magicHurt' },
};

/**
 * Three rows for each hero, for qualities 3, 4 and 5: damage doubles from 60 to 120 and 240, while
 * the bonus grows evenly by 0.03. A hero class without a board would throw here while the module
 * loads.
 */
export const glyphsSuits: GlyphsSuitsRow[] = heroIds.flatMap((heroId) => {
  const type = heroRow(heroId)!.heroType;
  const { slots, bonus } = boards[type]!;
  return [3, 4, 5].map((quality, i) => ({
    heroId,
    glyphsType: slots.map((kind) => glyphKinds.indexOf(kind) + 1),
    heroLevel: [20, 25, 30, 40, 50, 60],
    glyphsBackgroundType: type,
    suitCondition: [quality],
    damage: 60 * 2 ** i,
    defense: 12 * 2 ** i,
    life: 600 * 2 ** i,
    AttributesType: bonus,
    AttributesNum: 0.03 * (i + 1),
  }));
});
