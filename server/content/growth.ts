import type { HeroLevelCostsRow, HeroQualityCostsRow, HeroStarsRow } from '../../src/data/tables';
import { tidy, upTo } from './series';

export const TOP_HERO_LEVEL = 240;
export const TOP_STAR = 25;
export const TOP_QUALITY = 4;

/** A hero's attack, defence and life at a level, as a multiple of those at level 1. */
export const levelFactor = (level: number): number => 1 + 0.1 * (level - 1);
/** The same for qualities 1 to 4. */
export const qualityFactor = (quality: number): number => [1, 1, 1.15, 1.35, 1.6][quality] ?? 1;

/** What the game calls battle power; skills are not in it. */
export const powerOf = (damage: number, defense: number, life: number): number =>
  Math.round(damage * 3 + defense * 5 + life / 12);

/** The first levels come quickly; from here on they ask for more and more. */
const QUICK_LEVELS = 10;
const dearer = (level: number) => 1 + Math.max(0, level - QUICK_LEVELS) / 50;

export const heroLevelCosts: HeroLevelCostsRow[] = upTo(TOP_HERO_LEVEL)
  .slice(1)
  .map((level) => ({
    level,
    upgradeConsumeType: ['exp', 'gold'],
    upgradeConsumeNum: [
      tidy(14 * (level - 1) ** 1.75 * dearer(level) + 30),
      tidy(7 * (level - 1) ** 1.7 * dearer(level) + 20),
    ],
  }));

export const heroStars: HeroStarsRow[] = upTo(TOP_STAR).map((level) => {
  const share = Number((0.06 * level + 0.002 * level * level).toFixed(3));
  return { level, costCard: 10 + 5 * Math.floor((level - 1) / 2), life: share, damage: share, defense: share };
});

export const heroQualityCosts: HeroQualityCostsRow[] = [
  { quality: 2, resourceType: ['shareDebris'], resourceNum: [20] },
  { quality: 3, resourceType: ['shareDebris'], resourceNum: [50] },
  { quality: 4, resourceType: ['shareDebris'], resourceNum: [120] },
];
