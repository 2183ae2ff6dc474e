/*
 * Turns a hit into its consequences for the struck fighter and whoever dealt it. Interruption and
 * knock-back come first, then invincibility or a dodge can end the matter; otherwise the damage is
 * split into named parts, recorded, taken from energy, shields and life, and answered by rebounds,
 * life steal, energy changes and skills. Follow-ups that enter the battle record carry the blow's
 * index, which ties them to it. The knock-back runs on as a move, with its goal and flag kept on
 * the fighter so that the next blow can extend it.
 */
import { BATTLE_CHECK_TYPE, BATTLE_TYPE, Const } from '../data/Const';
import { DataCfg } from '../data/DataCfg';
import type { BaseHero } from './BaseHero';
import { combatWords } from './BattleScreen';
import {
  filterDamage,
  getBaseReduceHp,
  getBuffExplodeReduceHp,
  getChangeNearAttack,
  getExtraRealReduceHp,
  getExtraReduceHp,
} from './damage';
import { DAMAGE_TYPE, DISTINGUISH, HERO_SPINE_NAME, HERO_STATE } from './enums';
import { count, injure, leechLife, reboundHp, saveDieInfo, settleDamage, shareOfLife, takeDamage } from './life';
import { fighterBlock } from './record';
import type { DamageObject, FighterStatView, HitInfo } from './types';

const { REPEL_ANI_TAG, WALK_ANI_TAG, DARK_DOOR_FIGHT } = Const;

/**
 * Resolves one blow at once and to its end. The order is part of the outcome: skills and effects that hear of it may draw
 * from the seeded generator.
 */
export function hited(fighter: BaseHero, hit: HitInfo): void {
  const { screen } = fighter.battleMgr;
  fighter.isSmoking = true;
  fighter.showBloodBar();
  if (fighter.isSkeletonShown) screen.spark(fighter, (hit.isBullet && hit.bulletRes) || '000_1');
  fighter.stopMoves(WALK_ANI_TAG);
  // Asked before the interruption, so the answer rests on the state in which the blow met the
  // fighter.
  const yields = fighter.yields(hit);
  if (hit.interrupt && fighter.distinguish() !== DISTINGUISH.BOSS) fighter.interrupted();
  if (yields) throwBack(fighter, hit);
  // Stands after the knock-back on purpose of order: an invincible or dodging fighter can still be
  // interrupted and thrown, but loses no life and leaves no entry in the record.
  if (fighter.invincible > 0) return;
  if (hit.damage.dodge) {
    if (!hit.hidesDodge) screen.word(fighter, combatWords.dodged, 'combat');
    return;
  }
  if (hit.damage.isParry) screen.word(fighter, combatWords.blocked, 'combat');
  land(fighter, hit);
}

/** Pixels that a blow throws its target. */
function getRepelDistance(target: BaseHero, attacker: FighterStatView, fixed?: number): number {
  // With a repel of 100, an effect of 0.2 and a resistance of 0.5 the throw is 100 * 0.7 = 70.
  // Resistance beyond 1 plus the effect gives 0, never a pull forward. A fixed distance of 0
  // counts as given and does not fall back to the attacker's repel.
  return Math.max(0, (fixed ?? attacker.repel) * (1 + attacker.repelEffectPre - target.repelResist));
}

/** What is left of a running knock-back goes into the new one; the stage's edge ends both. */
function throwBack(fighter: BaseHero, hit: HitInfo): void {
  let distance = getRepelDistance(fighter, hit.enemyProp, hit.independRepel);
  if (fighter.repelState) {
    // repelLastPosX still holds the goal of the running throw, so it must be read before it is
    // overwritten below. With 40 pixels left, a new 60 and a factor of 1.5 the fighter flies (60 +
    // 40) * 1.5 = 150.
    distance += Math.abs(fighter.x - fighter.repelLastPosX);
    distance *= DataCfg.constConfig.continuousRepel ?? 1;
    fighter.stopMoves(REPEL_ANI_TAG);
  }
  // Capped last, after remainder and factor are in, so that the goal stored below is a place the
  // fighter can reach.
  distance = Math.min(distance, roomBehind(fighter));
  const offset = -fighter.heroDirection * distance;
  fighter.repelLastPosX = fighter.x + offset;
  fighter.repelState = true;
  fighter.move(REPEL_ANI_TAG, offset, distance / fighter.repelSpeed, {
    ease: 'cubicOut',
    rest: 0.1,
    onEnd: () => {
      // The flag is still set while repelEnded runs; swapping the two lines would change what that
      // method sees.
      fighter.repelEnded();
      fighter.repelState = false;
    },
  });
}

function roomBehind(fighter: BaseHero): number {
  // The stage's middle is x = 0. With a width of 1000 and a fighter 100 wide the limit is 450, so
  // one at x = -400 facing right has 50 pixels behind it. Only the right side is shortened in the
  // dark door battle.
  const limit = fighter.battleMgr.width / 2 - fighter.HERO_WIDTH / 2;
  if (fighter.heroDirection === 1) return Math.max(0, fighter.x + limit);
  const isDark = fighter.battleType === BATTLE_TYPE.DARK_DOOR;
  return Math.max(0, limit - (isDark ? DARK_DOOR_FIGHT : 0) - fighter.x);
}

/** End of a knock-back: who may act again looks around. */
export function standAgain(fighter: BaseHero, isBusy: boolean): void {
  // A held fighter shows the idle animation but gets the dizzy state, even when busy. One that is
  // busy and not held keeps both animation and state.
  const isHeld = fighter.isAbNormalState();
  if (isHeld || !isBusy) fighter.changeHeroSpine(HERO_SPINE_NAME.IDLE, true);
  if (isHeld) fighter.changeHeroState(HERO_STATE.DIZZY);
  else if (!isBusy) fighter.changeHeroState(HERO_STATE.IDLE);
}

/**
 * These keys go into the record as they stand and their values are added up as the blow's total,
 * so a new key changes the damage as well.
 */
type Parts = Record<
  'base' | 'realExtra' | 'extra' | 'buffExplode' | 'burn' | 'bleeding' | 'methysis' | 'paralysis',
  number
>;

function land(fighter: BaseHero, hit: HitInfo): void {
  const { enemy, damage, enemyProp, damageType } = hit;
  const { parts, explosions } = damageParts(fighter, hit);
  // The floor applies to the sum, so a negative part would lower the others without turning the
  // blow into healing. Statistics, rebounds and life steal use this total, before energy and
  // shields take their share.
  const total = Math.max(0, sum(Object.values(parts)));
  count(enemy, 'attack', total);
  count(fighter, 'reduceHp', total);

  const record = fighter.battleMgr.battleData;
  const index = record.length;
  const isSkillBullet = !!hit.isBullet && damageType === DAMAGE_TYPE.SKILL;
  const damageObj = damage.buffExplode ? writtenExplosion(damage) : damage;
  // Pushed before any damage is taken: the snapshots and the shield value show both sides as the
  // blow found them, and index equals the entry's position.
  record.push({
    attacker: fighterBlock(enemy, !!hit.enemyNear, enemyProp, !isSkillBullet),
    hiteder: fighterBlock(fighter),
    damageObj,
    reduceHp: parts,
    type: BATTLE_CHECK_TYPE.ATTACK,
    index,
    sheild: fighter.bloodBar.getShield(),
  });

  const loss = takeDamage(fighter, total);
  settleDamage(fighter, total, loss);

  saveDieInfo(fighter, killerOf(hit), damage.skillId);
  showNumbers(fighter, parts, explosions, damage.critical);

  // The attacker may be gone by the time the blow lands. Statistics and the record still use it,
  // while whatever would change its life, energy or stats goes through this checked reference.
  const present = enemy.isValid ? enemy : null;
  const isNormal = damageType === DAMAGE_TYPE.NORMAL;
  // Rebound precedes life steal, and the order shows at full life: an unshielded attacker at 100
  // of 100 that suffers 10 and steals 10 ends at 100, but would end at 90 the other way round.
  if (isNormal && present) reboundHp(present, { damage: total * fighter.rebound, enemy: fighter, index });
  throwDamageAround(fighter, total, index);
  if (present) leech(present, hit, total, index);
  if (present) catchReductions(fighter, present);
  if (present && hit.isBullet && (hit.bulletTransDamage ?? 0) > 0) {
    const { skillBulletId: bulletId } = damage;
    const realAdd = total * hit.bulletTransDamage!;
    // Here the record names the bullet after the amount.
    leechLife(present, realAdd, BATTLE_CHECK_TYPE.BULLET_TRANS, index, { realAdd, index, bulletId });
  }
  // Counts what shields let through plus what energy bore. Of 100 damage with 20 borne by energy
  // and 30 by shields, 50 + 20 = 70 remain, a share of 0.07 for a fighter with 1000 life.
  const lostShare = shareOfLife(fighter, loss.lost + loss.absorbed);
  moveEnergy(fighter, present, hit, lostShare);
  fighter.skillMgr?.updateBloodLossPer(lostShare);
  injure(fighter, present);
  fighter.skillMgr?.heroHited();
  fighter.skillMgr?.heroHitedDamage(total, enemy);
}

const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0);

/** The marks that debuffs leave, and what the attacker makes of them. */
const marks = [
  ['burn', 'hasBurn', 'burnHurt', 'burnResist'],
  ['bleeding', 'hasBleeding', 'bleedingHurt', 'bleedingResist'],
  ['methysis', 'hasMethysis', 'methysisHurt', 'methysisResist'],
  ['paralysis', 'hasParalysis', 'electricHurt', 'electricResist'],
] as const;

function damageParts(fighter: BaseHero, hit: HitInfo): { parts: Parts; explosions: number[] } {
  const { damage, enemyProp, enemy } = hit;
  const { attenuation, buffExplode: block } = damage;
  const nearShare = hit.enemyNear ? getChangeNearAttack(enemy.heroType()) : 1;
  // Base, real and explosion damage and the marks each pass through this once. The extra part does
  // not, because it is worked out from amounts that already have.
  const finish = (amount: number) => filterDamage(fighter, amount) * nearShare;

  const base = finish(getBaseReduceHp(fighter, damage, enemyProp, hit.noFloor) * attenuation);
  const realExtra = finish(getExtraRealReduceHp(fighter, damage, enemyProp) * attenuation);
  // Kinds and amounts are paired by position, and a kind without an amount counts as 0. The single
  // results are kept beside their sum so that each explosion can show its own number.
  const explosions = block
    ? block.bepType.map((kind, i) =>
        finish(getBuffExplodeReduceHp(fighter, kind, block.bepHurtNum[i] ?? 0, block, damage.isNear)),
      )
    : [];
  const parts: Parts = {
    base,
    realExtra,
    extra: getExtraReduceHp(damage, base + realExtra) * attenuation,
    buffExplode: sum(explosions),
    burn: 0,
    bleeding: 0,
    methysis: 0,
    paralysis: 0,
  };
  for (const [part, has, hurt, resist] of marks) {
    // A mark adds damage only if the attacker profits from it and the fighter bears it. With 100
    // from base and real damage, a bonus of 0.3, a resistance of 0.1 and no attenuation (1), it
    // yields 20 before the filter.
    if (enemyProp[hurt] > 0 && fighter.buffMgr[has]()) {
      parts[part] = finish((base + realExtra) * (enemyProp[hurt] - fighter[resist]) * attenuation);
    }
  }
  return { parts, explosions };
}

/** An explosion is credited to whoever released the effect. */
const killerOf = ({ damage, enemy }: HitInfo): number =>
  damage.buffExplode ? damage.buffExplode.releaserId % Const.POS_FIX_FACTOR : enemy.heroId;

/** In a record the releaser is a snapshot like any other fighter. */
function writtenExplosion(damage: DamageObject): DamageObject {
  const block = damage.buffExplode!;
  const { releaser, releaserCamp: camp, releaserId: heroId } = block;
  const view = block.bepEnemyProp;
  const written = releaser && fighterBlock(releaser, releaser.nearState, view);
  const bepEnemy = {
    camp,
    heroId,
    attr: written?.attr ?? {},
    buff: written?.buff ?? [],
    near: written?.near ?? false,
    summon: !!releaser?.isValid && releaser.distinguish() === DISTINGUISH.SUMMON,
    shieldReduceArr: written?.shieldReduceArr ?? [],
    transferAttrArr: written?.transferAttrArr ?? [],
    lifeInjuryObj: written?.lifeInjuryObj ?? {},
    fatherId: written?.fatherId ?? 0,
  };
  // Copies both levels, so the record drops the live releaser while the damage object still in use
  // keeps it. Without a releaser, camp and id come from the block and the other fields stay empty.
  return { ...damage, buffExplode: { ...block, bepEnemy, releaser: null } };
}

function showNumbers(fighter: BaseHero, parts: Parts, explosions: readonly number[], isCritical: boolean): void {
  const { screen } = fighter.battleMgr;
  screen.number(fighter, -parts.base, { isCritical });
  screen.number(fighter, -parts.realExtra, { isCritical, isReal: true });
  screen.number(fighter, -parts.extra, { isCritical });
  for (const amount of explosions) screen.number(fighter, -amount, { isCritical });
  for (const [part] of marks) screen.number(fighter, -parts[part], {});
}

/** Some effects throw a share of every blow at all enemies near. */
function throwDamageAround(fighter: BaseHero, total: number, index: number): void {
  const rebounds = fighter.buffMgr.getBuffShieldRebound();
  if (rebounds.length === 0) return;
  // Walks over a copy, so changes to the list during the rebounds cannot make the loop skip
  // anyone. The share is not divided: at 0.1 of a 200 blow, every standing enemy in range suffers
  // 20, once per effect.
  for (const other of [...fighter.battleMgr.allPList]) {
    if (!other.isStanding || other.camp === fighter.camp) continue;
    for (const buffObj of rebounds) {
      if (other.distanceTo(fighter) > buffObj.range) continue;
      reboundHp(other, { damage: total * buffObj.num, enemy: fighter, index, buffObj });
    }
  }
}

function leech(attacker: BaseHero, hit: HitInfo, total: number, index: number): void {
  const stolen = total * attacker.sucking;
  // A bullet steals life only if it is marked for it, a direct blow only if it carries no
  // explosion. Other hits steal nothing here.
  if (hit.isBullet && hit.bulletSuck) {
    const bulletId = hit.damage.skillBulletId || -1;
    leechLife(attacker, stolen, BATTLE_CHECK_TYPE.BULLET_SUCK, index, { bulletId });
  } else if (!hit.isBullet && !hit.damage.buffExplode) {
    leechLife(attacker, stolen, BATTLE_CHECK_TYPE.SCUK, index);
  }
}

/** Who strikes a fighter with a reducing shield loses stats for a while. */
function catchReductions(fighter: BaseHero, attacker: BaseHero): void {
  const reductions = fighter.buffMgr.getBuffReduce();
  if (reductions.length === 0) return;
  for (const reduction of reductions) {
    // A repeated strike renews the time of the entry with the same buffId instead of stacking a
    // second one. New entries are copies, so setting the time on one leaves the shield's own
    // object alone.
    const known = attacker.shieldReduceArr.filter(({ buffId }) => buffId === reduction.buffId);
    for (const entry of known) entry.time = reduction.time;
    if (known.length === 0) attacker.shieldReduceArr.push({ ...reduction });
  }
  attacker.buffMgr.updateBuffList();
}

function moveEnergy(fighter: BaseHero, attacker: BaseHero | null, hit: HitInfo, lostShare: number): void {
  const isNormal = hit.damageType === DAMAGE_TYPE.NORMAL;
  const isAttack = isNormal || hit.damageType === DAMAGE_TYPE.SKILL;
  const own = fighter.energyMgr;
  const other = attacker?.energyMgr;
  if (isNormal) own?.updateRepelTimes();
  own?.updateBloodLossPer(lostShare);
  if (isAttack && !hit.noEnergy) other?.updateAttackTimes();
  if (isNormal) other?.updateNormalAttackTimes();
  // noEnergy holds back this loss and the attack count above, but not the normal-attack count or
  // the drain that the fighter's effects put on a normal attacker below.
  if (!hit.noEnergy && other) own?.energySub(other.getAttackSub());
  if (!isNormal || !other) return;
  const taken = fighter.buffMgr.getBuffReduceEnergy();
  if (taken > 0) other.energySub(taken, true);
}
