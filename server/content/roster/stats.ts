/*
 * Builds the complete hero row of a fighter from the few fields that its roster entry names.
 * Values are laid over each other from the general to the particular: zeros for the stats, common
 * figures, the class at level 1, fields derived from the id and the range, and last the fighter's
 * own fields. The occupations are passed on as short names for the rosters to use.
 */
import { HERO_OCCUPATION } from '../../../src/battle/enums';
import { STAT_KEYS, type StatKey } from '../../../src/battle/stats';
import type { HeroRow } from '../../../src/data/tables';
import { heights } from './heights';

const { WARRIOR, STRONG, SHOOTER, MAGE } = HERO_OCCUPATION;

export { MAGE, SHOOTER, STRONG, WARRIOR };

/**
 * Spread first in `heroRow`, so that a stat nobody mentions is 0 and not undefined. A mage, for
 * example, gets no physicsDamage from its class and so keeps the 0 from here.
 */
const nothing = Object.fromEntries(STAT_KEYS.map((key) => [key, 0])) as Record<StatKey, number>;

/** Level 1 of each class; whoever fights with magic moves the attack over. */
const classes: Partial<Record<HERO_OCCUPATION, Partial<HeroRow>>> = {
  [WARRIOR]: { physicsDamage: 108, defense: 22, life: 3350, heroStation: 2 },
  [STRONG]: { physicsDamage: 75, defense: 27, life: 3950, heroStation: 1 },
  [SHOOTER]: { physicsDamage: 135, defense: 14, life: 2620, attackRange: 460, heroStation: 3 },
  [MAGE]: { magicDamage: 132, defense: 14, life: 2680, attackRange: 420, heroStation: 3 },
};

/**
 * Later spreads win, so the order inside is the rule: a fighter's own `row` may replace the class
 * figures and also derived fields such as `bullet` or `duty`. The id needs an entry in `heights`,
 * as the lookup there has no fallback.
 */
export function heroRow(uuid: number, { heroType, ...row }: Partial<HeroRow> & Pick<HeroRow, 'heroType'>): HeroRow {
  // Settled before the row is built because `nearFar`, `bullet` and `bulletRange` depend on it. A
  // STRONG fighter with its own 400 counts as far and gets a bulletRange of 600; one without a
  // range gets 0, counts as near and has no bullet.
  const attackRange = row.attackRange ?? classes[heroType as HERO_OCCUPATION]?.attackRange ?? 0;
  // `attackRange` is set once more behind `row`, so that the stored range is the one the derived
  // fields were worked out from, and 0 where neither fighter nor class has one.
  return {
    ...nothing,
    repel: 20,
    attackSpeed: 1.5,
    movingSpeed: 160,
    critical: 0.05,
    criticalHurt: 0.5,
    resistDamage: 0.5,
    dodge: 0.02,
    ...classes[heroType as HERO_OCCUPATION],
    uuid,
    heroId: uuid,
    heroType,
    // The first digit tells how rare a hero is; the fourth series is as rare as the third.
    quality: Math.max(1, Math.min(3, Math.floor(uuid / 100))),
    name: `HERO_NAME_${uuid}`,
    occupation: `UI_HERO_${5 + heroType}`,
    duty: 'HERO_LABEL_1',
    campsite: 1,
    animation1: String(uuid),
    heroHeight: heights[uuid]!,
    typeDistinguish: 1,
    talentType: [],
    talentStorageNum: [],
    energyHero: 0,
    ready: 0,
    nearAttackRange: 10,
    nearFar: attackRange > 0 ? 0 : 1,
    attackSound: '',
    bullet: attackRange > 0 ? '000_1' : '',
    bulletSpeed: 900,
    bulletRange: attackRange + 200,
    range: 0,
    ...row,
    attackRange,
  } as HeroRow;
}
