import type { Amounts } from '../../src/data/state';
import type { EvaluateJudgeCalsRow, HeroIllustratesRow } from '../../src/data/tables';
import { levelFactor, powerOf, qualityFactor } from './growth';
import { heroIds, heroRow, initialQuality } from './heroes';
import { roster } from './roster';

/** Every hero is shown in their prime. */
const PRIME = { level: 100, quality: 4 };

export const heroIllustrates: HeroIllustratesRow[] = heroIds.map((uuid) => {
  const { name, heroType, physicsDamage, magicDamage, life, defense } = heroRow(uuid)!;
  const [attack, cover, health] = [physicsDamage || magicDamage, defense, life].map((value) =>
    Math.round(value * levelFactor(PRIME.level) * qualityFactor(PRIME.quality)),
  );
  return {
    uuid,
    quality: initialQuality(uuid),
    hide: 0,
    name,
    describe: name,
    heroType,
    combatPowerShow: powerOf(attack!, cover!, health!),
    heroLevel: PRIME.level,
    damage: attack!,
    life: health!,
    defense: cover!,
  };
});

/** For the first look at a hero that the player owns. */
export const firstLook: Amounts = { diamond: 20 };

/** What makes the most valuable fighter of a side, by class: damage dealt, damage taken, healing done. */
const merits: Record<number, number[]> = { 1: [1, 0.5, 1], 2: [1, 0.8, 1.2], 3: [1, 0.2, 1], 4: [1, 0.2, 1] };
export const evaluateJudgeCals: EvaluateJudgeCalsRow[] = roster.hero.map(({ uuid, heroType }) => ({
  heroId: uuid,
  attributeCoe: merits[heroType]!,
}));
