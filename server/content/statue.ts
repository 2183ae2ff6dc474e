/*
 * Builds two tables in which the index equals the level: what each statue level gives to one
 * class, and what each blessing gives. Both start with a row for level 0 that adds nothing, so a
 * statue without progress can be looked up like any other. Each level's kind is worked out from
 * its number by remainders, so the order of the attribute lists decides both the gains and the
 * text keys.
 */
import type { StatueLevel } from '../../src/data/state';
import type { StatueBlessRow } from '../../src/data/tables';
import { upTo } from './series';

export const STATUE_LEVELS = 120;
export const BLESS_LEVELS = 60;
/** A blessing for every so many stars of all heroes together. */
export const STARS_PER_BLESSING = 10;

const attributes = ['damage', 'defense', 'life'] as const;
const amounts = { damage: 8, defense: 2, life: 90 };

/** Classes and attributes take turns. */
export const statueLevels: StatueLevel[] = [0, ...upTo(STATUE_LEVELS)].map((level) => {
  // Adding 3 rather than taking 1 away keeps the remainder from going negative at level 0. Levels
  // 1 to 4 give classes 1 to 4, and level 5 starts again at 1.
  const heroType = ((level + 3) % 4) + 1;
  if (level === 0) return { heroType: 1, attributeNum: 0, attributeDes: 'DX_SX_MS_101' };
  const attributeType = (Math.floor((level - 1) / 4) % 3) + 1;
  const kind = attributes[attributeType - 1]!;
  // The attribute changes every four levels and the amount grows every twelve. Level 17 is class 1
  // with defense: 2 * ceil(17 / 12) = 4, under `DX_SX_MS_102`.
  return {
    heroType,
    attributeType,
    attributeNum: amounts[kind] * Math.ceil(level / 12),
    attributeDes: `DX_SX_MS_${100 + (heroType - 1) * 3 + attributeType}`,
  };
});

/** Total battle power that each level asks for. */
export const powerNeeded = (level: number): number => 100 * Math.round(40 * level ** 1.35);

/** Blessings raise one attribute of all heroes after another. The keys stand in the order of their texts. */
const blessings: [attribute: string, value: number][] = [
  ['damage', 0.01],
  ['defense', 0.01],
  ['life', 0.01],
  ['critical', 0.005],
  ['criticalHurt', 0.01],
  ['criticalResist', 0.005],
  ['broken', 0.005],
  ['resistWeight', 0.005],
  ['resistDamage', 0.005],
  ['dodge', 0.003],
  ['sucking', 0.003],
  ['rebound', 0.005],
  ['lifeRecovery', 0.0005],
  ['cureEffect', 0.01],
  ['heal', 0.01],
  ['physicsResist', 0.005],
  ['magicResist', 0.005],
  ['finalHurt', 0.005],
  ['reduceHurt', 0.005],
  ['nearHurt', 0.005],
  ['remoteHurt', 0.005],
  ['controlReduction', 0.005],
  ['repelResist', 0.01],
  ['reduceControlTime', 0.01],
];
/**
 * Needs a level of at least 1. Level 25 comes round to `damage` again.
 */
export const blessedAttribute = (level: number): string => blessings[(level - 1) % blessings.length]![0];

export const statueBless: StatueBlessRow[] = [0, ...upTo(BLESS_LEVELS)].map((level) => {
  const kind = level === 0 ? 0 : (level - 1) % blessings.length;
  return {
    id: level + 1,
    level,
    sort: kind + 1,
    attributeType: kind + 1,
    attributeValue: level === 0 ? 0 : blessings[kind]![1],
    attributeDes: `DX_ZF_MS_${101 + kind}`,
    attributeIcon: `bless_${kind + 1}`,
  };
});
