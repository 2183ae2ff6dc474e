/*
 * Makes the hero table, players' heroes and monsters alike, out of a few compact lists. `fighter`
 * builds a row in layers: the resting numbers in `still`, then what follows from class, range and
 * kind of damage, and last the differences of that one fighter. Heroes take their quality from
 * their id and have no differences, so those of one line start equally strong; monsters are
 * numbered by their place and vary through their differences.
 */
import type { HeroRow } from '../../../src/data/tables';

/** Classes as the hero table numbers them. */
export const Class = { warrior: 1, support: 2, marksman: 3, mage: 4 } as const;
/**
 * Ties `Class` and `strengths` together: a class added to the one has to be given its strengths in
 * the other before this compiles.
 */
type ClassName = keyof typeof Class;
type Damage = 'phys' | 'magic';

/** Every number of a hero row that a fighter starts with, at rest. */
const still = {
  broken: 0,
  repel: 20,
  attackSpeed: 1.5,
  attackRange: 0,
  movingSpeed: 160,
  repelEffectPre: 0,
  repelResist: 0,
  physicsResist: 0,
  magicResist: 0,
  critical: 0.05,
  criticalHurt: 0.5,
  criticalResist: 0,
  resistWeight: 0,
  resistDamage: 0.5,
  dodge: 0.02,
  sucking: 0,
  rebound: 0,
  heal: 0,
  cureEffect: 0,
  lifeRecovery: 0,
  burnResist: 0,
  methysisResist: 0,
  bleedingResist: 0,
  electricResist: 0,
  burnHurt: 0,
  methysisHurt: 0,
  bleedingHurt: 0,
  electricHurt: 0,
  moderateResist: 0,
  vertigoResist: 0,
  frostResist: 0,
  tieResist: 0,
  controlReduction: 0,
  reduceControlTime: 0,
  finalHurt: 0,
  reduceHurt: 0,
  nearReduce: 0,
  remoteReduce: 0,
  damageReduce: 0,
  physicsHurt: 0,
  magicHurt: 0,
  nearHurt: 0,
  remoteHurt: 0,
  criticalHurtResist: 0,
  lifeInjury: 0,
};

/** Attack, defence and life of a class at level 1. */
const strengths: Record<ClassName, { attack: number; defense: number; life: number }> = {
  warrior: { attack: 110, defense: 22, life: 1150 },
  support: { attack: 75, defense: 30, life: 1500 },
  marksman: { attack: 125, defense: 14, life: 800 },
  mage: { attack: 120, defense: 14, life: 820 },
};

/**
 * A range of 0 means close combat; that alone decides `nearFar`, and together with the class the
 * station: 3 for anyone with range, 1 for a support without, 2 for the rest.
 */
function fighter(
  uuid: number,
  className: ClassName,
  range: number,
  damage: Damage,
  quality: number,
  differences: Partial<HeroRow> = {},
): HeroRow {
  const { attack, defense, life } = strengths[className];
  // Later entries win, so the order matters. The last monster is a warrior, whose class gives 110
  // attack, but its own `physicsDamage: 130` replaces that. The class attack goes into one damage
  // column only, and the other stays 0.
  return {
    ...still,
    uuid,
    heroId: uuid,
    heroType: Class[className],
    quality,
    name: `HERO_NAME_${uuid}`,
    occupation: `UI_HERO_${5 + Class[className]}`,
    duty: 'HERO_LABEL_1',
    campsite: 1,
    animation1: String(uuid),
    heroHeight: 150,
    typeDistinguish: 1,
    talentType: [],
    talentStorageNum: [],
    energyHero: 0,
    attackRange: range,
    ready: 0,
    nearAttackRange: 10,
    nearFar: range > 0 ? 0 : 1,
    attackSound: '',
    bullet: '000_1',
    bulletSpeed: 900,
    bulletRange: range + 200,
    range: 0,
    physicsDamage: damage === 'phys' ? attack : 0,
    magicDamage: damage === 'magic' ? attack : 0,
    life,
    defense,
    heroStation: range > 0 ? 3 : className === 'support' ? 1 : 2,
    ...differences,
  };
}

/**
 * Heroes that share class, range and damage. The ids are parted by single spaces: a double one
 * would yield an empty piece, which `Number` turns into a hero with id 0.
 */
type Line = [ids: string, className: ClassName, range: number, damage: Damage];

const lines: Line[] = [
  ['101 105 112 113 201 207 211 301 309 402', 'warrior', 0, 'phys'],
  ['408', 'warrior', 0, 'magic'],
  ['102 109 203 210 307 406 410', 'support', 0, 'phys'],
  ['108 114 205 304 311 405', 'support', 380, 'magic'],
  ['103 107 110 116 204 208 303 306 310 404 407', 'marksman', 460, 'phys'],
  ['104 106 111 115 202 206 209 302 305 308 401 403 409', 'mage', 420, 'magic'],
];

/** The first digit of an id tells the quality that a hero comes with; the fourth series is as rare as the third. */
const qualityOf = (id: number) => Math.min(3, Math.floor(id / 100));

/**
 * The lines are grouped by class, so sorting brings the ids back into rising order.
 */
const heroes = lines
  .flatMap(([ids, className, range, damage]) =>
    ids
      .split(' ')
      .map(Number)
      .map((id) => fighter(id, className, range, damage, qualityOf(id))),
  )
  .sort((a, b) => a.uuid - b.uuid);

/** What the Murk wakes, weakest first. */
const monsters = (
  [
    ['warrior', 0, 'phys', { life: 900, movingSpeed: 120 }],
    ['support', 0, 'phys', { defense: 36 }],
    ['marksman', 360, 'phys', { movingSpeed: 200 }],
    ['warrior', 0, 'phys', {}],
    ['mage', 380, 'magic', { dodge: 0.08 }],
    ['support', 0, 'phys', { life: 1700 }],
    ['warrior', 0, 'phys', { movingSpeed: 230, attackSpeed: 1.2 }],
    ['support', 0, 'phys', { defense: 44, movingSpeed: 110 }],
    ['mage', 420, 'magic', {}],
    ['warrior', 0, 'phys', { life: 1500, defense: 30, physicsDamage: 130 }],
  ] as [ClassName, number, Damage, Partial<HeroRow>][]
).map(([className, range, damage, differences], i) =>
  fighter(10_001 + i, className, range, damage, 1, { typeDistinguish: 2, campsite: 2, ...differences }),
);

/**
 * Still in rising order, as hero ids end at 410 and monsters begin at 10001.
 */
export const hero: HeroRow[] = [...heroes, ...monsters];
