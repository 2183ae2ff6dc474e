import type { HeroBulletSkillsRow, HeroHurtSkillsRow } from '../data/tables';
import type { BaseHero } from './BaseHero';
import { BOUNS_DAMAGE_TYPE } from './damage';
import type { DamageObject } from './types';

/** The draws of a blow, always in this order: critical, then block and dodge where the target may do so. */
function roll(attacker: BaseHero, target: BaseHero, mayParry: boolean, mayDodge: boolean) {
  const { radMgr } = attacker;
  return {
    critical: radMgr.chance(Math.max(0, attacker.critical - target.criticalResist)),
    isParry: mayParry && radMgr.chance(target.resistWeight),
    dodge: mayDodge && radMgr.chance(target.dodge),
  };
}

/** The attack that an attacker puts into a blow; everything else is added by whoever makes it. */
export const damageOf = (attacker: BaseHero, more: Partial<DamageObject>): DamageObject => ({
  hitedPhysics: attacker.physicsDamage,
  hitedMagic: attacker.magicDamage,
  critical: false,
  isParry: false,
  dodge: false,
  hitedExtraType: 0,
  hitedExtraNum: 0,
  isNear: attacker.heroInfo.nearFar === 1,
  buffExplode: null,
  attenuation: 1,
  skillId: 0,
  realPhysics: 0,
  realMagic: 0,
  skillBulletId: 0,
  skillDamageId: 0,
  skillBuffId: 0,
  skillHurt: 1,
  ...more,
});

export const normalDamage = (attacker: BaseHero, target: BaseHero): DamageObject =>
  damageOf(attacker, roll(attacker, target, true, true));

/** Whoever strikes a fighter under control is thrown back without being hurt. */
export const bumpDamage = (attacker: BaseHero): DamageObject =>
  damageOf(attacker, { hitedPhysics: 0, hitedMagic: 0, dodge: true });

/** The damage of a skill's row against one target. Each call rolls anew. */
export function skillDamage(
  attacker: BaseHero,
  target: BaseHero,
  row: Required<HeroHurtSkillsRow>,
  skillId: number,
): DamageObject {
  const { picks } = attacker.battleMgr;
  const skillHurt = picks.range(row.damageMultiple);
  const real = picks.range(row.damageMultiple1);
  return damageOf(attacker, {
    ...roll(attacker, target, row.resist > 0, row.dodge > 0),
    ...bonus(attacker, target, row, bonusTargets),
    skillId,
    realPhysics: attacker.physicsDamage * real,
    realMagic: attacker.magicDamage * real,
    skillDamageId: row.damageId,
    skillHurt,
  });
}

export interface BulletStrike {
  row: Required<HeroBulletSkillsRow>;
  skillId: number;
  skillHurt: number;
  real: number;
  attenuation: number;
  /** Strikes of an area may leave the bonus out. */
  mayHaveBonus: boolean;
}

export function bulletDamage(attacker: BaseHero, target: BaseHero, strike: BulletStrike): DamageObject {
  const { row, skillHurt, real, attenuation, skillId } = strike;
  return damageOf(attacker, {
    ...roll(attacker, target, row.resist > 0, row.dodge > 0),
    ...(strike.mayHaveBonus ? bonus(attacker, target, row, bulletBonusTargets) : NO_BONUS),
    attenuation,
    skillId,
    realPhysics: attacker.physicsDamage * real,
    realMagic: attacker.magicDamage * real,
    skillBulletId: row.bulletId,
    skillHurt: skillHurt || real,
  });
}

type BonusRow = Pick<
  Required<HeroBulletSkillsRow>,
  'bonusDamageTarget' | 'bonusTargetNum' | 'bonusDamageType' | 'bonusDamageNum' | 'lossLifeLimit'
>;
const NO_BONUS = { hitedExtraType: 0, hitedExtraNum: 0 };

/** Whom a bonus meets: code of the row -> test. */
type BonusTargets = Record<number, (target: BaseHero, numbers: readonly number[]) => boolean>;
const bonusTargets: BonusTargets = {
  1: (target, heroIds) => heroIds.includes(target.heroId),
  2: (target, [share = 0]) => target.lifeShare < share,
  3: (target, [share = 0]) => target.lifeShare > share,
  4: () => true,
};
const bulletBonusTargets: BonusTargets = {
  ...bonusTargets,
  5: (target, debuffIds) => debuffIds.some((id) => target.buffMgr.hasDebuffById(id)),
};

function bonus(attacker: BaseHero, target: BaseHero, row: BonusRow, targets: BonusTargets): typeof NO_BONUS {
  if (!targets[row.bonusDamageTarget]?.(target, row.bonusTargetNum)) return NO_BONUS;
  const number = attacker.battleMgr.picks.amount(row.bonusDamageNum);
  const limit = strongestAttack(attacker) * row.lossLifeLimit;
  const { lifeCur, life } = target;
  const amounts: Record<number, number> = {
    [BOUNS_DAMAGE_TYPE.REGULAR]: number,
    [BOUNS_DAMAGE_TYPE.EXTRAPER]: number,
    [BOUNS_DAMAGE_TYPE.LIFECURPER]: Math.min(limit, number * lifeCur),
    [BOUNS_DAMAGE_TYPE.LIFEMAXPER]: Math.min(limit, number * life),
    [BOUNS_DAMAGE_TYPE.LIFELOSEPER]: Math.min(limit, number * (life - lifeCur)),
  };
  return { hitedExtraType: row.bonusDamageType, hitedExtraNum: amounts[row.bonusDamageType] ?? 0 };
}

/** The attack that counts where only one can: the physical one, if there is any. */
export const strongestAttack = ({ physicsDamage, magicDamage }: BaseHero): number => physicsDamage || magicDamage;
