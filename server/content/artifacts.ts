/*
 * Computes the tables of artifacts, their stars and divinities, and the odds and prices of the
 * shrines. Artifacts and divinity attributes are derived from each hero's own first values, so a
 * change to a hero's row changes them too. Tables with one row per star, level or shrine are in
 * ascending order, and wishes.ts finds its shrine by position, so rows there must not be moved.
 * The gifts of each shrine add up to 100 percent.
 */
import type { Amounts } from '../../src/data/state';
import type {
  ArtifactAttrsRow,
  ArtifactLevelsRow,
  ArtifactParamsRow,
  ArtifactStarsRow,
  ArtifactsRow,
  SummonArtifactFloorsRow,
  SummonArtifactsRow,
} from '../../src/data/tables';
import { attributeNumber } from './attributes';
import { TOP_HERO_LEVEL } from './growth';
import { heroIds, heroRow } from './heroes';
import { tidy, upTo } from './series';

export const ARTIFACT_QUALITIES = 4;
/**
 * The one quality that also costs a material, namely DIVINE_STONES divine stones.
 */
const ETERNAL = 4;
export const DIVINE_STONES = 60;

/** How often the hero's own first values an artifact adds, by its quality. */
const strengths = [1.5, 3.5, 7, 13];
/** What an artifact that is no longer needed leaves. */
const remains = [5, 15, 40, 100];

/**
 * Four rows for each hero, with the quality as the last digit of the id: hero 101 in quality 3 is
 * 1013. Damage comes from the physical value, or from the magic one where the physical is 0.
 */
export const artifacts: ArtifactsRow[] = heroIds.flatMap((heroId) => {
  const { physicsDamage, magicDamage, defense, life } = heroRow(heroId)!;
  return upTo(ARTIFACT_QUALITIES).map((quality): ArtifactsRow => {
    const strength = strengths[quality - 1]!;
    const artifactId = heroId * 10 + quality;
    return {
      id: artifactId,
      artifactId,
      heroId,
      artifactName: `SQ_NAME_${heroId}`,
      artifactQuality: quality,
      damage: tidy((physicsDamage || magicDamage) * strength),
      defense: tidy(defense * strength),
      life: tidy(life * strength),
      fragment: remains[quality - 1]!,
      material: quality === ETERNAL ? 'divineStone' : '',
      materialNum: quality === ETERNAL ? DIVINE_STONES : 0,
    };
  });
});

/**
 * Stars 0 to 15, so the index equals the star. Rounding removes the noise of floating point: 3 *
 * 0.1 would otherwise be 0.30000000000000004.
 */
export const artifactStars: ArtifactStarsRow[] = Array.from({ length: 16 }, (_, star) => ({
  artifactStar: star,
  materialNum: star * 10,
  artifactAddition: Number((star * 0.1).toFixed(1)),
}));

// Divinities

export const artifactParams: ArtifactParamsRow[] = [
  { quality: 1, unlockLevel: 30 },
  { quality: 1, unlockLevel: 40 },
  { quality: 2, unlockLevel: 60 },
  { quality: 2, unlockLevel: 80 },
  { quality: 3, unlockLevel: 110 },
  { quality: 4, unlockLevel: 140 },
];

/**
 * Level 20 still asks for hero level 10, since floor(19 / 10) * 10 = 10, and level 21 asks for 20.
 * Levels up to 10 would give 0 or less and are raised to 1.
 */
const LEVELS_AT_ONCE = 10;
/** Ten levels of a divinity wait for ten of the hero. */
export const artifactLevels: ArtifactLevelsRow[] = Array.from({ length: TOP_HERO_LEVEL + 1 }, (_, level) => ({
  latticeLevel: level,
  heroLevel: Math.max(1, Math.floor((level - 1) / LEVELS_AT_ONCE) * LEVELS_AT_ONCE),
  goldNum: tidy(level * 400 + level ** 2 * 12),
  materialNum: 1 + Math.floor(level / 8),
}));

/** The first three strengthen what every fighter needs; the others go by the class. */
const basics: [string, number][] = [
  ['damage', 0.05],
  ['defense', 0.05],
  ['life', 0.05],
];
/**
 * Keyed by heroType. Three entries for each class and the three basics make six positions, as many
 * as artifactParams has rows.
 */
const ofClass: Record<number, [string, number][]> = {
  1: [
    ['critical', 0.0006],
    ['sucking', 0.0004],
    ['finalHurt', 0.0008],
  ],
  2: [
    ['resistWeight', 0.0006],
    ['lifeRecovery', 0.00002],
    ['reduceHurt', 0.0008],
  ],
  3: [
    ['critical', 0.0006],
    ['criticalHurt', 0.0015],
    ['finalHurt', 0.0008],
  ],
  4: [
    ['cureEffect', 0.001],
    ['magicHurt', 0.0008],
    ['finalHurt', 0.0008],
  ],
};
/**
 * These two count the names and icons that the attributes are spread over; the remainders below
 * stay within 1 to 14 and 1 to 12.
 */
const VIRTUES = 14;
const SIGNS = 12;

export const artifactAttrs: ArtifactAttrsRow[] = heroIds.flatMap((heroId, index) => {
  const row = heroRow(heroId)!;
  const { defense, life, physicsDamage, magicDamage } = row;
  // Needs an entry for every attribute in basics, or num would become NaN.
  const own: Record<string, number> = { damage: physicsDamage || magicDamage, defense, life };
  return [...basics, ...ofClass[row.heroType]!].map(([attribute, gain], i): ArtifactAttrsRow => {
    const number = attributeNumber(attribute);
    // Steps of 5 give the six positions of a hero six different names and icons. For index 2 and i
    // 4 it is 26: icon 3 and name 13. Since index is the place in heroIds, a hero inserted there
    // shifts the names and icons of those after it.
    const virtue = index * 3 + i * 5;
    return {
      id: heroId * 10 + i + 1,
      heroId,
      position: i + 1,
      attribute,
      attributeName: `SG_AT_NAME_${number}`,
      description: `SG_AT_MS_${number}`,
      icon: String((virtue % SIGNS) + 1),
      num: i < basics.length ? Math.max(1, Math.round(own[attribute]! * gain)) : gain,
      positionName: `SG_NAME_${(virtue % VIRTUES) + 1}`,
      type: i < basics.length ? 1 : 2,
    };
  });
});

// Wishes at the shrines

export type Gift = 'stones' | 'dust' | 'fragments' | 'rare' | 'legend' | 'mythic' | 'divine';

/** Percent to reach the next shrine, and of each gift, in the order in which the help page lists them. */
export const shrines: { up: number; gifts: [Gift, number][] }[] = [
  {
    up: 50,
    gifts: [
      ['stones', 55],
      ['dust', 30],
      ['fragments', 12],
      ['rare', 3],
    ],
  },
  {
    up: 40,
    gifts: [
      ['stones', 50],
      ['dust', 25],
      ['fragments', 18],
      ['rare', 7],
    ],
  },
  {
    up: 30,
    gifts: [
      ['stones', 50],
      ['fragments', 33],
      ['rare', 13],
      ['legend', 4],
    ],
  },
  {
    up: 20,
    gifts: [
      ['stones', 40],
      ['fragments', 35],
      ['rare', 17],
      ['legend', 8],
    ],
  },
  {
    up: 0,
    gifts: [
      ['fragments', 40],
      ['rare', 30],
      ['legend', 18],
      ['mythic', 7],
      ['divine', 5],
    ],
  },
];

/** The published odds: the ways up first. */
export const wishOdds: number[] = [
  ...shrines.slice(0, -1).map(({ up }) => up),
  ...shrines.flatMap(({ gifts }) => gifts.map(([, percent]) => percent)),
];

export const FREE_WISHES_A_DAY = 1;
/**
 * One of these pays for the jump to shrine 3, two for the jump to shrine 4.
 */
export const pointsGift: Amounts = { crystalLight: 1 };

/** Light that takes the player straight to a shrine; the fourth asks for a privilege besides. */
const jumps: Record<number, Amounts> = { 3: { crystalLight: 1 }, 4: { crystalLight: 2 } };

/**
 * Points grow with the shrine, from 2 at the first to 10 at the fifth. Without an entry in jumps,
 * jump is undefined and the spread adds nothing, so the row has no cheatMaterial and the shrine
 * cannot be bought.
 */
export const summonArtifacts: SummonArtifactsRow[] = upTo(shrines.length).map((shrine) => {
  const [jump] = Object.entries(jumps[shrine] ?? {});
  return {
    material: 'holyLight',
    materialNum: 1,
    integral: shrine * 2,
    ...(jump && { cheatMaterial: jump[0], cheatMaterialNum: jump[1] }),
  };
});
/**
 * A gift for 200 points takes 100 wishes at the first shrine or 20 at the fifth.
 */
export const summonArtifactFloors: SummonArtifactFloorsRow[] = [{ integralReward: 200 }];
