/*
 * Works out the equipment of the heroes: four positions, with what each level gains and what each
 * colour grade adds. `pieces` is the source for nearly everything, and its order gives the
 * position, which counts from 1. The tables for heroes, unlocking and upgrades are built on
 * loading, while `gainsAt` and `affixesOf` answer for a single piece.
 */
import type { Attrs } from '../../src/data/state';
import type { EquipColorsRow, EquipHerosRow, EquipUnlocksRow, EquipUpgradeCostsRow } from '../../src/data/tables';
import { heroIds, heroRow } from './heroes';
import { tidy, upTo } from './series';

export const TOP_EQUIPMENT_LEVEL = 200;

interface Piece {
  /** Gain of each level; one comes with level 0. */
  gains: { damage?: number; defense?: number; life?: number };
  /** What each colour grade adds, in order, as shares. */
  affixes: [attribute: string, share: number][];
}

/** By position: weapon, armour, boots and charm. */
const pieces: Piece[] = [
  {
    gains: { damage: 2.2, life: 30 },
    affixes: [
      ['damage', 0.05],
      ['critical', 0.03],
      ['criticalHurt', 0.12],
      ['broken', 0.06],
      ['finalHurt', 0.06],
    ],
  },
  {
    gains: { defense: 0.6, life: 72 },
    affixes: [
      ['life', 0.05],
      ['physicsResist', 0.05],
      ['magicResist', 0.05],
      ['resistWeight', 0.05],
      ['reduceHurt', 0.06],
    ],
  },
  {
    gains: { damage: 1.4, defense: 0.4 },
    affixes: [
      ['defense', 0.08],
      ['dodge', 0.03],
      ['criticalResist', 0.05],
      ['repelResist', 0.15],
      ['controlReduction', 0.06],
    ],
  },
  {
    gains: { damage: 1.4, life: 54 },
    affixes: [
      ['damage', 0.05],
      ['lifeRecovery', 0.003],
      ['heal', 0.08],
      ['sucking', 0.04],
      ['life', 0.1],
    ],
  },
];

/**
 * Completes the key `UI_EQUIP_` in `affixesOf`. Every attribute among the affixes of `pieces`
 * needs an entry, or its key ends in "undefined".
 */
const affixTexts: Record<string, number> = {
  damage: 21,
  defense: 22,
  life: 23,
  critical: 25,
  criticalHurt: 26,
  criticalResist: 27,
  broken: 28,
  resistWeight: 29,
  dodge: 31,
  sucking: 32,
  lifeRecovery: 34,
  heal: 36,
  physicsResist: 37,
  magicResist: 38,
  finalHurt: 39,
  reduceHurt: 40,
  controlReduction: 43,
  repelResist: 45,
};

/**
 * Matched by position with the five affixes of a piece. Frames run from 2 to 6.
 */
export const equipColors: EquipColorsRow[] = [10, 30, 60, 100, 150].map((equipAffixUnlock, i) => ({
  equipAffixUnlock,
  equipFrame: i + 2,
}));

/**
 * The position comes from the order: the second piece opens at 20.
 */
export const equipUnlocks: EquipUnlocksRow[] = [10, 20, 35, 50].map((equipUnlockCondition, i) => ({
  equipType: i + 1,
  equipUnlockCondition,
}));

/** Every class has its own set. */
export const equipHeros: EquipHerosRow[] = heroIds.flatMap((heroId) => {
  const heroType = heroRow(heroId)!.heroType;
  // The id ends in the position, which works for up to nine pieces. Icon and name depend on the
  // class alone: for class 2 the third piece has icon 23 and name `UI_EQUIP_7`.
  return pieces.map((_, i) => ({
    equipId: heroId * 10 + i + 1,
    heroId,
    equipPosition: i + 1,
    equipIcon: `${heroType}${i + 1}`,
    equipName: `UI_EQUIP_${(heroType - 1) * pieces.length + i + 1}`,
  }));
});

/**
 * Before `tidy`, level 1 costs 13 `coinMinting` and 64 gold. Gold has the higher exponent and so
 * outgrows the other.
 */
export const equipUpgradeCosts: EquipUpgradeCostsRow[] = upTo(TOP_EQUIPMENT_LEVEL).map((equipLevel) => ({
  equipLevel,
  type: ['coinMinting', 'gold'],
  num: [tidy(10 + 3 * equipLevel ** 1.35), tidy(60 + 4 * equipLevel ** 2.3)],
}));

export const positions = pieces.map((_, i) => i + 1);

/** What a piece adds to its wearer: whole numbers. */
export function gainsAt(position: number, level: number): Attrs {
  // A position outside 1 to 4 throws here. The product is rounded, not each step, so fractions are
  // not lost on the way: a weapon at level 10 gives 2.2 * 11 = 24.2, hence 24 damage.
  const gains = Object.entries(pieces[position - 1]!.gains);
  return Object.fromEntries(gains.map(([key, gain]) => [key, Math.round(gain * (level + 1))]));
}

export interface Affix {
  equipAffixUnlock: number;
  equipFrame: number;
  equipAffixType: string;
  equipAffixNum: number;
  equipAffixDescribe: string;
}

/**
 * Returns all five, whatever the level of the piece; the caller compares `equipAffixUnlock`. The
 * second of the weapon is `critical` 0.03, unlocked at 30 with frame 3.
 */
export const affixesOf = (position: number): Affix[] =>
  pieces[position - 1]!.affixes.map(([equipAffixType, equipAffixNum], i) => ({
    ...equipColors[i]!,
    equipAffixType,
    equipAffixNum,
    equipAffixDescribe: `UI_EQUIP_${affixTexts[equipAffixType]}`,
  }));
