import type { HeroRecord } from '../../data/state';
import type { HeroSkillsRow } from '../../data/tables';

/** What a talent asks of a hero on these screens; other conditions are never met here. */
export enum TalentCondition {
  Star = 1,
  Quality = 3,
}

type Standing = Pick<HeroRecord, 's' | 'q'>;

export function isTalentReach(hero: Standing, condition: number, threshold: number): boolean {
  if (condition === TalentCondition.Star) return hero.s >= threshold;
  return condition === TalentCondition.Quality && hero.q >= threshold;
}

export const isTalentUnlock = (hero: Standing, { unlockCondition, unlockNum }: HeroSkillsRow): boolean =>
  unlockCondition.every((condition, i) => isTalentReach(hero, condition, unlockNum[i] ?? 0));
