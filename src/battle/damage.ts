import { DataCfg } from '../data/DataCfg';
import type { BaseHero } from './BaseHero';
import { HERO_OCCUPATION } from './enums';
import type { DamageObject, ExplosionBlock, FighterStatView } from './types';

type Attacker = FighterStatView;
interface Kind {
  attack: 'physicsDamage' | 'magicDamage';
  hurt: 'physicsHurt' | 'magicHurt';
  resist: 'physicsResist' | 'magicResist';
}
const PHYSICS: Kind = { attack: 'physicsDamage', hurt: 'physicsHurt', resist: 'physicsResist' };
const MAGIC: Kind = { attack: 'magicDamage', hurt: 'magicHurt', resist: 'magicResist' };

/** A boost against its resistance never takes more than three quarters away. */
const factor = (boost: number, resistance: number) => Math.max(0.25, 1 + boost - resistance);

const criticalFactor = (target: BaseHero, damage: DamageObject, attacker: Attacker) =>
  damage.critical ? Math.max(1.2, 1 + attacker.criticalHurt - target.criticalHurtResist) : 1;

/** What the effects on the target add to every blow of a kind. */
const vulnerability = ({ buffMgr }: BaseHero, kind: Kind) =>
  1 +
  buffMgr.getBuffAdditionHurt() +
  (kind === PHYSICS ? buffMgr.getBuffAdditionHurtPhy() : buffMgr.getBuffAdditionHurtMag());

/** The main damage of a blow. Unless `noFloor`, some of the attack always comes through. */
export function getBaseReduceHp(target: BaseHero, damage: DamageObject, attacker: Attacker, noFloor = false): number {
  const share = DataCfg.constConfig.heroDamageMinCoefficient || 0;
  const common =
    criticalFactor(target, damage, attacker) *
    damage.skillHurt *
    factor(attacker.finalHurt, target.reduceHurt) *
    (damage.isNear ? factor(attacker.nearHurt, target.nearReduce) : factor(attacker.remoteHurt, target.remoteReduce)) *
    (1 + attacker.damageReduce);
  const part = (attack: number, kind: Kind) => {
    const blocked = damage.isParry ? attack * (1 - target.resistDamage) : attack;
    const raw = Math.max(
      blocked - target.defense * (1 - attacker.broken),
      noFloor ? 0 : (attacker[kind.attack] || 0) * share,
    );
    return Math.max(0, raw * vulnerability(target, kind) * factor(attacker[kind.hurt], target[kind.resist]) * common);
  };
  return part(damage.hitedPhysics, PHYSICS) + part(damage.hitedMagic, MAGIC);
}

/** True damage passes defence, block and resistances. */
export function getExtraRealReduceHp(target: BaseHero, damage: DamageObject, attacker: Attacker): number {
  const attack = damage.realPhysics + damage.realMagic;
  if (attack === 0) return 0;
  return (
    attack *
    criticalFactor(target, damage, attacker) *
    vulnerability(target, damage.realPhysics > 0 ? PHYSICS : MAGIC) *
    (1 + attacker.finalHurt) *
    (1 + attacker.damageReduce)
  );
}

/** Kinds of bonus damage, and of an explosion's parts. */
export enum BOUNS_DAMAGE_TYPE {
  NONE,
  REGULAR,
  /** A share of the blow itself. */
  EXTRAPER,
  LIFECURPER,
  LIFEMAXPER,
  LIFELOSEPER,
}

export function getExtraReduceHp({ hitedExtraType, hitedExtraNum }: DamageObject, sum: number): number {
  if (hitedExtraType === BOUNS_DAMAGE_TYPE.NONE) return 0;
  return hitedExtraType === BOUNS_DAMAGE_TYPE.EXTRAPER ? hitedExtraNum * sum : hitedExtraNum;
}

/** One part of an explosion: 1 flat, 2 physical, 3 magic, 4 a share of present life, 5 of all life, 6 of lost life. */
export function getBuffExplodeReduceHp(
  target: BaseHero,
  kind: number,
  num: number,
  block: ExplosionBlock,
  isNear: boolean,
): number {
  const attacker = block.bepEnemyProp;
  const attack = (strength: number, { hurt, resist }: Kind, kindOf: Kind) =>
    Math.max(
      0,
      (strength - target.defense * (1 - attacker.broken)) *
        num *
        vulnerability(target, kindOf) *
        (1 + attacker[hurt] - target[resist]) *
        (1 + attacker.finalHurt - target.reduceHurt) *
        (1 + (isNear ? attacker.nearHurt - target.nearReduce : attacker.remoteHurt - target.remoteReduce)) *
        (1 + attacker.damageReduce),
    );
  const amounts: Record<number, () => number> = {
    1: () => block.bepregular + num,
    2: () => attack(block.bephitedPhysics, PHYSICS, PHYSICS),
    3: () => attack(block.bephitedMagic, MAGIC, MAGIC),
    4: () => block.beplifeCurPer * num,
    5: () => block.beplifeMaxPer * num,
    6: () => block.beplifeLossPer * num,
  };
  return Math.min(amounts[kind]?.() ?? 0, block.bepLimit);
}

/**
 * What stands between a part of the damage and the fighter: the cut of large blows by its own skills, then by its
 * effects, the shortest first, each seeing what the ones before have left; then the weakness of summoned units.
 */
export function filterDamage(target: BaseHero, amount: number): number {
  let left = amount;
  if (target.reduceCondition > 0 && left > target.reduceCondition * target.life) left *= 1 - target.reduceConditionNum;
  for (const { buffReduceCondition, buffReduceConditionNum } of target.buffMgr.getBuffReduceDamageArr()) {
    if (left > buffReduceCondition * target.life) left *= 1 - buffReduceConditionNum;
  }
  return left * (1 + target.callAdditionalHurt);
}

/** Ranged fighters strike more weakly hand to hand. */
export function getChangeNearAttack(occupation: number): number {
  const { auxiliaryAttackDecline, shooterAttackDecline, mageAttackDecline } = DataCfg.constConfig;
  if (occupation === HERO_OCCUPATION.STRONG) return auxiliaryAttackDecline ?? 1;
  if (occupation === HERO_OCCUPATION.SHOOTER) return shooterAttackDecline ?? 1;
  return occupation === HERO_OCCUPATION.MAGE ? (mageAttackDecline ?? 1) : 1;
}
