/*
 * Carries out a beneficial effect on its bearer: gifts of life at the start, one-time attributes,
 * healing, damage around it and energy at intervals, and an explosion. The hooks inherited from
 * BaseBuff share a few fields: begin sets the limit that turnIntoLife draws on, and applyOnce
 * notes in a set what takeBack must undo. Strengths come mostly from the releaser, so several
 * steps do nothing without one. Healing and life made from damage are also written to the battle's
 * record.
 */
import { BATTLE_CHECK_TYPE } from '../../data/Const';
import { DataProxy } from '../../data/DataProxy';
import type { BaseHero } from '../BaseHero';
import { BUFF_ASSORT, DAMAGE_TYPE, HERO_STATE } from '../enums';
import { fighterBlock } from '../record';
import type { BuffCreateInfo, DamageObject } from '../types';
import { BaseBuff } from './BaseBuff';
import { plainDamage } from './damageObject';
import { Interval } from './Interval';
import { CHARGE_BUFFS, SKIN_BUFFS } from './ids';
import { type BuffRow, termsOfBuff } from './terms';

/** Seconds between a charge's battle cry and its first step. */
const CHARGE_DELAY = 0.1;

/** What a fighter's effects are measured by: its base attack. */
export const baseDamage = (fighter: BaseHero): number => fighter.OphysicsDamage || fighter.OmagicDamage;

type Gift = (bearer: BaseHero, amount: number, buff: BBuff) => void;

/**
 * Builds a shield gift: the row's amount is a share of whatever the measure reads, so 0.2 of a
 * life of 1000 gives a shield of 200.
 */
const shield =
  (measure: (buff: BBuff, bearer: BaseHero) => number): Gift =>
  (bearer, amount, buff) =>
    bearer.bloodBar.addShield(measure(buff, bearer) * amount, buff);

const energyRule =
  (name: string): Gift =>
  (bearer, amount) =>
    bearer.energyMgr?.addEnergyCondition(name, amount);

/** Attributes that are no stats: each is given once, when the buff first counts. */
const GIFTS = new Map<string, Gift>([
  ['shield', shield(({ releaser }) => releaser?.Olife ?? 0)],
  ['shield1', shield(({ releaser }) => releaser?.OphysicsDamage ?? 0)],
  ['shield2', shield(({ releaser }) => releaser?.OmagicDamage ?? 0)],
  ['shield3', shield((_, bearer) => bearer.Olife)],
  ['invincible', (bearer) => bearer.invincible++],
  [
    'energy',
    (bearer, amount) => {
      // Energy refused here is not made up for later, since applyOnce has already marked the name
      // as given.
      if (bearer.silent3 <= 0) bearer.energyMgr?.energyNumChange(amount);
    },
  ],
  ['energy10', energyRule('energy10')],
  ['energy16', energyRule('energy16')],
]);

/** A beneficial effect. */
export class BBuff extends BaseBuff {
  /**
   * Gets its value only after the base constructor has returned, which is why the constructor also
   * passes the kind to super.
   */
  readonly buffType = BUFF_ASSORT.BUFF;
  declare readonly buffInfo: BuffRow;

  /** Life made from damage so far, and the most that it makes. */
  private changedLife = 0;
  /**
   * Stays 0 until begin has run, so no damage can be turned into life before that.
   */
  private hurtChangeLifeMax = 0;
  private readonly given = new Set<string>();
  private readonly hurts: Interval;
  private readonly heals: Interval;
  private readonly energy: Interval;

  /**
   * The base constructor runs before the set and the clocks below exist, so nothing it calls may
   * use them.
   */
  constructor(info: BuffCreateInfo, row: BuffRow) {
    super(info, row, termsOfBuff(row), BUFF_ASSORT.BUFF);
    this.hurts = new Interval(row.buffEffectInterval);
    // The first healing comes at once.
    this.heals = new Interval(row.cureEffectInterval, row.cureEffectInterval);
    // The row has no interval for energy: it is paid at a fixed interval of 1, and 0 stands for
    // rows that restore none.
    this.energy = new Interval(row.restoreEnergy > 0 ? 1 : 0);
  }

  override get hurtChangeLifeCur(): number {
    return this.changedLife;
  }

  /** Turns its share of the damage that its bearer takes into life, as long as it may. */
  turnIntoLife(damage: number): void {
    const { bearer, battle } = this;
    if (!bearer) return;
    // The rest of the limit caps the share. With a limit of 100, 80 already made, damage of 50 and
    // a share of 0.6, the 30 is cut to 20. Once the limit is used up this gives 0, and the record
    // is still written.
    const realAdd = Math.min(damage * this.buffInfo.hurtChangeLife, this.hurtChangeLifeMax - this.changedLife);
    // The index is read before the push, so it equals the entry's own place in the record.
    battle.battleData.push({
      attacker: fighterBlock(bearer, false),
      buffObj: this.snapshot(),
      realAdd,
      index: battle.battleData.length,
      type: BATTLE_CHECK_TYPE.BUFF_HTL,
    });
    // Counts the whole amount against the limit, whether or not the bearer had room for it.
    this.changedLife += realAdd;
    bearer.gainLife(realAdd, bearer);
  }

  protected begin(): void {
    const { bearer, buffInfo: row } = this;
    if (!bearer) return;
    // Any cleanDebuff above 0 cleans once here; only the value 1 goes on cleaning in
    // checkContinue.
    this.cleanse();
    // The two shares are taken from the bearer's life before the first gift is paid, so one gift
    // cannot enlarge the next.
    for (const gift of [row.retainLife, row.retainLifePre * bearer.life, row.rebirthLifePre * bearer.life]) {
      if (gift > 0) bearer.gainLife(gift, bearer);
    }
    // The limit follows the releaser's life at this moment: 1000 life and a share of 0.3 allow
    // 300. Without a releaser it is 0.
    this.hurtChangeLifeMax = (this.releaser?.life ?? 0) * row.hurtChangeLifeLimit;
    this.say(
      DataProxy.getBuffArr(this.buffId, this.buffArr).flatMap(({ text }) => text ?? []),
      'buff',
    );
    if (SKIN_BUFFS.has(this.buffId)) bearer.wearSkin('skin_2');
    if (CHARGE_BUFFS.has(this.buffId)) {
      // The buff may be gone when the delay is over, so the charge starts only if the bearer still
      // holds it.
      bearer.schedule(() => {
        if (bearer.buffMgr.holds(this)) bearer.changeHeroState(HERO_STATE.CHARGE);
      }, CHARGE_DELAY);
      bearer.changeHeroSpine('show', false);
    }
  }

  protected checkContinue(dt: number): void {
    const { bearer, buffInfo: row } = this;
    if (row.cleanDebuff === 1) this.cleanse();
    if (this.hurts.passes(dt)) this.hurtAround();
    if (this.heals.passes(dt)) this.heal();
    if (this.energy.passes(dt) && bearer && bearer.silent3 <= 0) bearer.energyMgr?.energyNumChange(row.restoreEnergy);
  }

  protected restartClocks(): void {
    this.hurts.restart();
    this.heals.restart();
    this.energy.restart();
  }

  /**
   * Tells whether the row's condition is met now: type 1 wants a life share below the first
   * number, so 0.25 meets 0.3 but 0.3 itself does not; type 2 wants the bearer's hero id in the
   * list. Other types never hold.
   */
  protected hasExtras(): boolean {
    const { bearer, buffInfo: row } = this;
    if (!bearer) return false;
    if (row.buffType === 1) return bearer.lifeShare < (row.buffTypeNum[0] ?? 0);
    return row.buffType === 2 && row.buffTypeNum.includes(bearer.heroId);
  }

  protected applyOnce(name: string, i: number): void {
    const gift = GIFTS.get(name);
    if (!gift || !this.bearer || this.given.has(name)) return;
    // Marked before the gift is made, so a repeated call for the same name gives nothing more.
    this.given.add(name);
    gift(this.bearer, this.amount(i), this);
  }

  protected takeBack(): void {
    const { bearer } = this;
    if (!bearer) return;
    // invincible is a counter: if two buffs raised it to 2, the end of one leaves 1 and the bearer
    // stays invincible. Only a buff that raised it may lower it.
    if (this.given.has('invincible') && bearer.invincible > 0) bearer.invincible--;
    if (SKIN_BUFFS.has(this.buffId)) bearer.wearSkin(null);
  }

  /**
   * The buff's own row comes first, then the other rows for its id and levels; an empty text means
   * that none names an animation.
   */
  override get lastAnimation(): string {
    const rows = DataProxy.getBuffArr(this.buffId, this.buffArr);
    return [this.buffInfo, ...rows].find(({ explodeAnimation }) => explodeAnimation)?.explodeAnimation ?? '';
  }

  /** The explosion. */
  protected checkInstant(): void {
    const { buffInfo: row, releaser, bearer } = this;
    // Without a fighter behind it there is nothing to measure the damage by; one on the field strikes for its releaser.
    const enemy = bearer ?? releaser;
    // Written as a negation so that a missing or non-numeric value also means no explosion.
    if (!(row.explode > 0) || !releaser || !enemy) return;
    const enemyProp = enemy.getPropObj();
    const releaserProp = enemy === releaser ? enemyProp : releaser.getPropObj();
    const { releaserId, releaserCamp } = this.source();
    // The damage is built anew for each target because it carries that target's current, full and
    // lost life. Its limit is a multiple of the releaser's base attack, and 0 if the row lists
    // none.
    for (const target of this.inRange(row.explodeHurtRange, this.isEnemy)) {
      const damage: DamageObject = {
        ...this.damage(releaser),
        skillHurt: 1,
        buffExplode: {
          bepType: row.explodeHurtType,
          bepHurtNum: row.explodeHurtNum,
          bepLimit: baseDamage(releaser) * (row.explodeHurtLimit[0] ?? 0),
          bepEnemy: releaserProp,
          bepEnemyProp: releaserProp,
          bepregular: 0,
          bephitedPhysics: releaserProp.physicsDamage,
          bephitedMagic: releaserProp.magicDamage,
          beplifeCurPer: target.lifeCur,
          beplifeMaxPer: target.life,
          beplifeLossPer: target.life - target.lifeCur,
          releaserId,
          releaserCamp,
          releaser,
          buffId: this.buffId,
        },
      };
      // The damage travels with the change to REPEL, so knock-back and hurt arrive as one blow.
      target.changeHeroState(HERO_STATE.REPEL, {
        damage,
        enemy,
        interrupt: false,
        isBullet: false,
        independRepel: row.expRepel,
        enemyProp,
        damageType: DAMAGE_TYPE.EXPLOSION,
        noFloor: true,
      });
    }
  }

  private cleanse(): void {
    if (this.buffInfo.cleanDebuff > 0) this.bearer?.buffMgr.cleanDebuffs(this.buffInfo.cleanDebuffId);
  }

  private hurtAround(): void {
    const { buffInfo: row, releaser } = this;
    if (!releaser) return;
    // Only one kind of attack counts: type 1 takes the physical, type 2 the magic one, and any
    // other type leaves both at 0.
    for (const target of this.inRange(row.buffEffectRange, this.isEnemy)) {
      const damage = {
        ...this.damage(releaser),
        hitedPhysics: row.skillDamageType === 1 ? releaser.physicsDamage : 0,
        hitedMagic: row.skillDamageType === 2 ? releaser.magicDamage : 0,
        skillHurt: row.skillHurt,
      };
      target.buffDamage({ damage, releaser, source: this.source(), flat: 0, transfer: 0, leech: false });
    }
  }

  private heal(): void {
    const { buffInfo: row, releaser, bearer, battle } = this;
    if (!releaser || !bearer) return;
    const { finalLifeRecovery } = bearer;
    const measure = baseDamage(releaser) * row.cureEffect + releaser.life * row.lifeEffect;
    // Example: an attack of 100 at 0.5 plus a life of 1000 at 0.05 measure 100. An addition of 0.2
    // makes 120, cureEffect and heal of 0.1 each make 144, and a recovery of 0.1, raised to the
    // floor of 0.2, leaves 28.8.
    const realAdd =
      measure *
      (1 + this.getAddHpAddition(bearer)) *
      (1 + releaser.cureEffect + bearer.heal) *
      Math.max(0.2, finalLifeRecovery);
    // What would go beyond full life: healing 50 at 980 of 1000 leaves 30 over, and a proportion
    // of 0.5 passes 15 of it on as trans.
    const excess = Math.max(0, realAdd + bearer.lifeCur - bearer.life);
    const trans = row.treatmentTransform > 0 ? excess * row.convertProportion : 0;
    // Written before the life is gained, so the block shows the bearer as it was;
    // finalLifeRecovery goes in without the floor.
    battle.battleData.push({
      attacker: fighterBlock(releaser, false),
      hiteder: fighterBlock(bearer, false),
      recoverBuffObj: this.source(),
      realAdd,
      trans,
      finalLifeRecovery,
      index: battle.battleData.length,
      type: BATTLE_CHECK_TYPE.BUFF_RECOVERY,
    });
    bearer.gainLife(realAdd, releaser, trans);
    bearer.showBloodBar();
  }

  /** Share by which a healing grows. */
  private getAddHpAddition(bearer: BaseHero): number {
    // Condition 4 always holds, 1 asks for a listed hero id, 2 and 3 for a life share strictly
    // below or above the first number; a share equal to it meets neither.
    const { cureTriggerCondition, cureEffectNum, cureAdd } = this.buffInfo;
    const [threshold = 0] = cureEffectNum;
    const holds =
      cureTriggerCondition === 4 ||
      (cureTriggerCondition === 1 && cureEffectNum.includes(bearer.heroId)) ||
      (cureTriggerCondition === 2 && bearer.lifeShare < threshold) ||
      (cureTriggerCondition === 3 && bearer.lifeShare > threshold);
    // The amount comes from picks, not from the seeded generator, so healing does not shift the
    // draws that decide blows.
    return holds ? this.battle.picks.range(cureAdd) : 0;
  }

  private damage(releaser: BaseHero): DamageObject {
    return plainDamage(releaser, { skillId: this.skillInfo.talentType, skillBuffId: this.buffId });
  }
}
