import { BATTLE_CHECK_TYPE, BATTLE_TYPE } from '../data/Const';
import { EventConst } from '../data/EventConst';
import type { BaseHero } from './BaseHero';
import type { BattleManager } from './BattleManager';
import { filterDamage, getBaseReduceHp, getExtraRealReduceHp } from './damage';
import { DISTINGUISH } from './enums';
import { emptyBlock, type FighterSnapshot, fighterBlock } from './record';
import type { BuffSnapshot, DamageObject } from './types';

export function setHeroHp(fighter: BaseHero, value: number): void {
  if (fighter.realDie) return;
  fighter.lifeCur = Math.min(fighter.life, Math.max(0, value)) || 0;
  fighter.battleMgr.send(EventConst.FIGHT_UPDATE_HERO_UI_HP, {
    camp: fighter.camp,
    heroId: fighter.heroId,
    hp: fighter.lifeShare,
  });
  fighter.buffMgr.updateBuffList();
}

/** Life, life shield, number and statistics of one heal. */
export function gainLife(fighter: BaseHero, amount: number, credit: BaseHero | null, lifeShield = 0): void {
  if (!(amount > 0)) return;
  const isOverflowing = fighter.lifeCur + amount > fighter.life;
  setHeroHp(fighter, fighter.lifeCur + amount);
  if (isOverflowing) fighter.bloodBar.addLifeShield(lifeShield);
  fighter.battleMgr.screen.number(fighter, amount, {});
  if (credit) count(credit, 'recover', amount);
}

export function regenerate(fighter: BaseHero): void {
  const amount = fighter.lifeRecovery * Math.max(0.2, fighter.finalLifeRecovery) * fighter.life;
  const record = fighter.battleMgr.battleData;
  record.push({
    attacker: fighterBlock(fighter, false),
    realAdd: amount,
    finalLifeRecovery: fighter.finalLifeRecovery,
    index: record.length,
    type: BATTLE_CHECK_TYPE.LIFE_RECOVERY,
  });
  gainLife(fighter, amount, fighter);
}

/** Adds to the result windows' numbers; a summoned unit works for its summoner. */
export function count(fighter: BaseHero, kind: 'attack' | 'reduceHp' | 'recover', amount: number): void {
  const isBossFight = fighter.battleType === BATTLE_TYPE.LK_BOSS || fighter.battleType === BATTLE_TYPE.LIMIT_BOSS;
  if (isBossFight && kind === 'reduceHp' && fighter.camp === 2) fighter.lkBossLR += amount;
  const owner = fighter.distinguish() === DISTINGUISH.SUMMON ? fighter.father : fighter;
  if (owner?.isValid && owner.resultData) owner.resultData[kind] += amount;
}

export function saveDieInfo(fighter: BaseHero, killer: number, skillId: number): void {
  fighter.killById = killer;
  fighter.killBySkill = skillId;
}

/** Whoever damages a fighter may weaken its healing for three seconds; the strongest such wound counts. */
export function injure(fighter: BaseHero, by: BaseHero | null): void {
  if (!by?.isValid || !(by.lifeInjury > 0)) return;
  const { camp, recordId: heroId, fatherId, lifeInjury: num } = by;
  if (num > fighter.lifeInjuryObj.num) fighter.lifeInjuryObj = { camp, heroId, fatherId, num, time: 3 };
  else fighter.lifeInjuryObj.time = 3;
  fighter.buffMgr.updateBuffList();
}

export interface LifeLoss {
  /** Damage that energy took over. */
  absorbed: number;
  /** Damage that shields left over. */
  lost: number;
  /** Energy to pay for it; null without an effect that lets energy bear damage. */
  energyCost: number | null;
}

/** Lets energy, shields and life take damage in this order. `keepsOne` leaves the last point of life. */
export function takeDamage(fighter: BaseHero, damage: number, keepsOne = false): LifeLoss {
  const { bloodBar, buffMgr, energyMgr } = fighter;
  const { energyBearDamage, energyAbsorbDamageNum } = buffMgr.getEnergyAbsorb();
  const absorbed = energyMgr
    ? Math.min(energyBearDamage * damage, energyMgr.getCurEnergy() * energyAbsorbDamageNum)
    : 0;
  const lost = Math.max(0, damage - absorbed - bloodBar.getLifeShield() - bloodBar.getShield());
  const life = fighter.lifeCur;
  if (lost > 0) setHeroHp(fighter, keepsOne ? Math.min(life, Math.max(1, life - lost)) : life - lost);
  bloodBar.takeDamage(damage - absorbed);
  const energyCost = energyAbsorbDamageNum > 0 ? Math.ceil(absorbed / energyAbsorbDamageNum) : null;
  return { absorbed, lost, energyCost };
}

/** What follows once the damage is taken: effects that heal from it, then the energy that it cost. */
export function settleDamage(fighter: BaseHero, damage: number, { energyCost }: LifeLoss): void {
  fighter.buffMgr.buffSuckHp(damage);
  if (energyCost !== null) fighter.energyMgr?.energySub(energyCost);
}

/** Damage that an effect deals to its bearer or around it. */
export interface EffectHit {
  damage: DamageObject;
  /** The battle itself can only deal the flat part. */
  releaser: BaseHero | BattleManager;
  source: BuffSnapshot;
  flat?: number;
  /** Share of the damage that becomes the releaser's life. */
  transfer?: number;
  /** The releaser's life steal applies. */
  leech?: boolean;
}

export function buffDamage(fighter: BaseHero, hit: EffectHit): void {
  const { damage, source, flat = 0, transfer = 0, leech = false } = hit;
  if (!fighter.isValid || fighter.invincible > 0) return;
  const releaser = hit.releaser.isHero ? hit.releaser : null;
  const formula = releaser
    ? getBaseReduceHp(fighter, damage, releaser) + getExtraRealReduceHp(fighter, damage, releaser)
    : 0;
  const amount = filterDamage(fighter, formula + flat);
  if (!(amount > 0)) return;

  const record = fighter.battleMgr.battleData;
  const index = record.length;
  const attacker = releaser ? fighterBlock(releaser) : emptyBlock();
  record.push({
    attacker,
    hiteder: fighterBlock(fighter),
    damageObj: damage,
    reduceHp: { base: amount },
    skillBuffObj: source,
    type: BATTLE_CHECK_TYPE.BUFF_HURT,
    index,
    sheild: fighter.bloodBar.getShield(),
  });
  const loss = takeDamage(fighter, amount);
  fighter.showBloodBar();
  saveDieInfo(fighter, releaser?.heroInfo.heroId ?? 0, damage.skillId);
  settleDamage(fighter, amount, loss);
  fighter.battleMgr.screen.number(fighter, -amount, {
    isCritical: damage.critical,
    isReal: damage.realPhysics + damage.realMagic > 0,
  });
  injure(fighter, releaser);
  if (releaser && transfer > 0) {
    leechLife(releaser, amount * transfer, BATTLE_CHECK_TYPE.BUFF_TRANS, index, { recoverBuffObj: source });
  }
  if (releaser && leech) {
    const stolen = amount * releaser.sucking;
    leechLife(releaser, stolen, BATTLE_CHECK_TYPE.BUFF_SUCK, index, { recoverBuffObj: source }, attacker);
  }
  if (releaser) count(releaser, 'attack', amount);
  count(fighter, 'reduceHp', amount);
  tellSkills(fighter, amount, releaser);
}

/** Gives life to whoever dealt damage; the record ties it to that damage by its index. */
export function leechLife(
  fighter: BaseHero,
  amount: number,
  type: BATTLE_CHECK_TYPE,
  index: number,
  details: Record<string, unknown> = {},
  attacker: FighterSnapshot | null = null,
): void {
  if (!fighter.isValid || fighter.lifeCur <= 0 || !(amount > 0)) return;
  fighter.battleMgr.battleData.push({
    attacker: attacker ?? fighterBlock(fighter),
    ...details,
    realAdd: amount,
    index,
    type,
  });
  gainLife(fighter, amount, fighter);
}

/** In the record of a rebound this field stands behind the wounds. */
const nearLater = ({ near, fatherId, m1, m2, lr, ...block }: FighterSnapshot): FighterSnapshot => ({
  ...block,
  near,
  fatherId,
  m1,
  m2,
  lr,
});

/** Damage thrown back at who dealt it. It never kills, and only invincibility keeps it off. */
export function reboundHp(
  fighter: BaseHero,
  { damage, enemy, index, buffObj }: { damage: number; enemy: BaseHero; index: number; buffObj?: object },
): void {
  if (!fighter.isValid || fighter.invincible > 0 || !(damage > 0) || fighter.lifeCur <= 0) return;
  const base = Math.min(damage, Math.max(0, fighter.lifeCur - 1));
  fighter.battleMgr.battleData.push({
    attacker: nearLater(fighterBlock(enemy)),
    hiteder: nearLater(fighterBlock(fighter)),
    ...(buffObj && { reboundBuffObj: buffObj }),
    reduceHp: { base },
    index,
    type: BATTLE_CHECK_TYPE.REBOUND,
    sheild: fighter.bloodBar.getShield(),
  });
  const loss = takeDamage(fighter, damage, true);
  fighter.battleMgr.screen.number(fighter, -base, {});
  settleDamage(fighter, base, loss);
  injure(fighter, enemy);
  count(enemy, 'attack', base);
  count(fighter, 'reduceHp', base);
  tellSkills(fighter, base, enemy);
}

/** What follows when an effect has taken a share of life: neither defence nor invincibility keeps it off. */
export function loseLife(fighter: BaseHero, amount: number, releaser: BaseHero | null, skillId: number): void {
  setHeroHp(fighter, fighter.lifeCur - amount);
  fighter.bloodBar.takeDamage(amount);
  if (amount > 0) fighter.battleMgr.screen.number(fighter, -amount, {});
  if (releaser) count(releaser, 'attack', amount);
  count(fighter, 'reduceHp', amount);
  fighter.skillMgr?.updateBloodLossPer(shareOfLife(fighter, amount));
  injure(fighter, releaser);
  saveDieInfo(fighter, releaser?.heroInfo.heroId ?? 0, skillId);
  fighter.buffMgr.buffSuckHp(amount);
  fighter.skillMgr?.heroHitedDamage(amount, null);
}

export const shareOfLife = (fighter: BaseHero, amount: number): number =>
  fighter.life > 0 ? amount / fighter.life : 0;

function tellSkills(fighter: BaseHero, amount: number, attacker: BaseHero | null): void {
  fighter.skillMgr?.updateBloodLossPer(shareOfLife(fighter, amount));
  fighter.skillMgr?.heroHitedDamage(amount, attacker);
}
