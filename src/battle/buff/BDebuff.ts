/*
 * Runs one harmful effect on a fighter or on the field, filling in the steps that `BaseBuff`
 * calls. The start works out how long it lasts, hands attributes to the releaser and counts
 * silences. Each tick then advances three clocks, for hits, life loss and energy, and the end
 * undoes what was done to the bearer by hand and may set off a burst. Hits and burst both go
 * through `hurt`, which builds the damage and passes it to the target. Whatever `begin` counts up,
 * `takeBack` must count down under the same test.
 */
import { BATTLE_CHECK_TYPE } from '../../data/Const';
import { DataProxy } from '../../data/DataProxy';
import type { BaseHero } from '../BaseHero';
import { combatWords } from '../BattleScreen';
import { BUFF_ASSORT, HERO_STATE } from '../enums';
import { emptyBlock, fighterBlock } from '../record';
import type { FighterStat } from '../stats';
import type { BuffCreateInfo, DamageObject } from '../types';
import { BaseBuff } from './BaseBuff';
import { baseDamage } from './BBuff';
import { plainDamage } from './damageObject';
import { Interval } from './Interval';
import { BODY_DEBUFFS, CONTROL_TYPES, DEBUFF_EFFECT_TYPE } from './ids';
import { type DebuffRow, termsOfDebuff } from './terms';

/** `skillDamageType`: what a hit is made of. */
enum HURT {
  NONE,
  PHYSICS,
  MAGIC,
  REAL,
  /** The row's number itself. */
  FIXED,
}

/** Each kind of control is shortened by its own resistance; of several, only the first counts. */
const RESISTANCES = [
  [DEBUFF_EFFECT_TYPE.DIZZY, 'vertigoResist'],
  [DEBUFF_EFFECT_TYPE.FROZEN, 'frostResist'],
  [DEBUFF_EFFECT_TYPE.TIE, 'tieResist'],
] as const;

/**
 * The same names serve twice: as switches in the row and as counters on the fighter.
 */
const SILENCES = ['silent1', 'silent2', 'silent3'] as const;

/** The base value of which a transferred attribute is a share. */
const TRANSFERRED = new Map<string, (fighter: BaseHero) => number>([
  ['physicsDamagePre', (fighter) => fighter.OphysicsDamage],
  ['magicDamagePre', (fighter) => fighter.OmagicDamage],
  ['damagePre', (fighter) => Math.max(fighter.OphysicsDamage, fighter.OmagicDamage)],
  ['defensePre', (fighter) => fighter.Odefense],
  ['attackSpeedPre', (fighter) => fighter.OattackSpeed],
  ['movingSpeedPre', (fighter) => fighter.OmovingSpeed],
  ...(
    [
      ...['physicsResist', 'magicResist', 'critical', 'criticalHurt', 'physicsHurt', 'magicHurt', 'nearHurt'],
      ...['remoteHurt', 'criticalHurtResist'],
    ] as FighterStat[]
  ).map((stat) => [stat, (fighter: BaseHero) => fighter[`O${stat}`]] as const),
]);

/** A harmful effect. */
export class BDebuff extends BaseBuff {
  readonly buffType = BUFF_ASSORT.DEBUFF;
  /**
   * `declare` only narrows the type. A real field here could overwrite the row that the base
   * constructor has already stored.
   */
  declare readonly buffInfo: DebuffRow;

  /**
   * Belongs to the effect, not to an attribute or a round, and `restartClocks` leaves it alone, so
   * a refreshed debuff takes no energy a second time.
   */
  private hasTakenEnergy = false;
  private readonly hurts: Interval;
  private readonly losses: Interval;
  private readonly drain: Interval;

  constructor(info: BuffCreateInfo, row: DebuffRow) {
    super(info, row, termsOfDebuff(row), BUFF_ASSORT.DEBUFF);
    this.hurts = new Interval(row.skillTimeInterval);
    this.losses = new Interval(row.lifeLossTime);
    this.drain = new Interval(row.reduceEnergy > 0 ? 1 : 0);
  }

  /** Its picture takes the place of the bearer's. */
  get standsForBody(): boolean {
    return BODY_DEBUFFS.has(this.buffId) && this.buffInfo.buffRes !== '';
  }

  private get isControl(): boolean {
    return this.buffInfo.debuffType.some((type) => (CONTROL_TYPES as readonly number[]).includes(type));
  }

  protected begin(): void {
    const { bearer, buffInfo: row } = this;
    if (!bearer) return;
    // Has to be known before the control check below, and before the effect joins the bearer's
    // list, where durations are compared. With 0 seconds the debuff still joins; its first tick
    // ends it.
    this.realDuration = this.resistedDuration(bearer);
    if (row.transferAttribute > 0 && this.releaser) this.transfer(bearer, this.releaser);
    // Counters rather than flags, so that of two overlapping silences the first to end does not
    // lift the other.
    for (const silence of SILENCES) if (row[silence]) bearer[silence]++;
    this.say(
      DataProxy.getDebuffArr(this.buffId, this.buffArr).flatMap(({ text }) => text ?? []),
      'debuff',
    );
    if (this.isControl && this.realDuration > 0) bearer.changeHeroState(HERO_STATE.DIZZY);
    if (this.standsForBody) bearer.hideSkeleton();
  }

  protected checkContinue(dt: number): void {
    const { bearer, buffInfo: row } = this;
    // The base class calls this even in the tick that ends the effect, so a hit that falls due in
    // it still lands.
    if (this.hurts.passes(dt)) {
      // The range is measured from the bearer, or from the effect's place on the field. Without a
      // range there is only the bearer to hit, so a field effect needs one.
      if (row.skillRange > 0) this.strike(this.inRange(row.skillRange, this.isEnemy));
      else if (bearer) this.strike([bearer]);
    }
    if (this.losses.passes(dt) && bearer) this.loseLife(bearer);
    if (this.drain.passes(dt)) bearer?.energyMgr?.energyNumChange(-row.reduceEnergy);
  }

  protected restartClocks(): void {
    this.hurts.restart();
    this.losses.restart();
    this.drain.restart();
  }

  protected hasExtras(): boolean {
    const { bearer, buffInfo: row } = this;
    if (!bearer) return false;
    const [threshold = 0] = row.debuffTypeNum;
    // Asked afresh whenever an amount is read, so the extras can come and go with the bearer's
    // life. Both life conditions are strict: at a threshold of 0.3, a share of exactly 0.3 meets
    // neither.
    switch (row.debuffAdditionType) {
      case 1:
        return bearer.lifeShare < threshold;
      case 2:
        return bearer.lifeShare > threshold;
      case 3:
        return row.debuffTypeNum.includes(bearer.heroId);
      case 4:
        return row.debuffTypeNum.includes(bearer.campsite);
      default:
        return false;
    }
  }

  protected applyOnce(name: string, i: number): void {
    // Stats are worked out many times while the debuff lasts, and each round comes through here;
    // without the flag each would take the energy again.
    if (name !== 'energy' || this.hasTakenEnergy) return;
    this.hasTakenEnergy = true;
    this.bearer?.energyMgr?.energyNumChange(-this.amount(i));
  }

  protected takeBack(): void {
    const { bearer, buffInfo: row } = this;
    if (!bearer) return;
    if (this.standsForBody) bearer.showSkeleton();
    for (const silence of SILENCES) if (row[silence]) bearer[silence]--;
  }

  /** The burst, for those that did no harm while they lasted. */
  protected checkInstant(): void {
    // Runs after the effect has left its bearer's list, so the debuff no longer counts itself
    // among those that the bearer holds. A burst without a range goes straight to `hurt`, and
    // `rangeTarget` has no say in it.
    const { bearer, buffInfo: row } = this;
    if (this.isCleanDel || row.skillTimeInterval > 0) return;
    if (row.skillRange > 0) this.strike(this.inRange(row.skillRange, this.isEnemy));
    else if (row.skillDamageType !== HURT.NONE && bearer) this.hurt(bearer);
  }

  private resistedDuration(bearer: BaseHero): number {
    const { duration, reduceControlTime, debuffType, controlReduction } = this.buffInfo;
    // The order of the table decides, not that of the row: a debuff that both stuns and freezes is
    // shortened by `vertigoResist` alone.
    const resisted = RESISTANCES.find(([type]) => debuffType.includes(type));
    // The factors multiply. 4 seconds against a `reduceControlTime` of 0.25 and a matching
    // resistance of 0.5 give 4 * 0.75 * 0.5 = 1.5 seconds.
    const seconds =
      duration * (reduceControlTime > 0 ? 1 - bearer.reduceControlTime : 1) * (resisted ? 1 - bearer[resisted[1]] : 1);
    // The chance is drawn only for rows with `controlReduction` 1. If it succeeds the duration is
    // 0, and `begin` then leaves the hero's state alone.
    if (controlReduction !== 1 || !bearer.radMgr.chance(bearer.controlReduction)) return seconds;
    this.battle.screen.word(bearer, combatWords.immune, 'combat');
    return 0;
  }

  /** The releaser keeps its part for its own time, whatever becomes of the debuff. */
  private transfer(bearer: BaseHero, releaser: BaseHero): void {
    const { transferAttribute, transferAttributeLimit, transferAttributeTime } = this.buffInfo;
    const { attributes, amounts } = this.terms;
    // Uses the row's plain amounts, without extras or shrinking, because the share is fixed once,
    // at the start.
    releaser.transferAttrArr.push({
      nameArr: attributes,
      numArr: attributes.map((name, i) => {
        // A name without a base value gives 0 instead of being skipped, which keeps `numArr` in
        // step with `nameArr`.
        const of = TRANSFERRED.get(name) ?? (() => 0);
        // The share comes from the bearer, the cap from the releaser. With base values of 1000 and
        // 800, an amount of 0.2, a `transferAttribute` of 0.5 and a limit of 0.1, the share is 100
        // but the cap 80, so 80 is handed over.
        return Math.min(of(bearer) * (amounts[i] ?? 0) * transferAttribute, of(releaser) * transferAttributeLimit);
      }),
      time: transferAttributeTime,
      debuffId: this.source().buffId,
      fromCamp: bearer.camp,
      fromId: bearer.recordId,
      fromFatherId: bearer.fatherId,
    });
    // The releaser's stats must be worked out again after the entry is in its list.
    releaser.buffMgr.updateBuffList();
  }

  private strike(targets: readonly BaseHero[]): void {
    const { rangeTarget } = this.buffInfo;
    // If no target is picked, the branch below does not step in, since `rangeTarget` is 2 there.
    // Values other than 0, 1 and 2 hit nobody.
    const one = rangeTarget === 2 && this.battle.picks.one(targets);
    if (one) this.hurt(one);
    else if (rangeTarget === 0 || rangeTarget === 1) for (const target of targets) this.hurt(target);
  }

  /** One draw a target, for the critical hit; a releaser that is no fighter has neither attack nor luck. */
  private hurt(target: BaseHero): void {
    const { releaser, buffInfo: row } = this;
    const source = this.source();
    const { physicsDamage = 0, magicDamage = 0 } = releaser ?? {};
    const { skillDamageType: type } = row;
    // Physical and magic hits carry one kind of attack, `REAL` carries both in fields of their
    // own, and `FIXED` carries none: its number travels as `flat`, without the addition for
    // conditions.
    const damage: DamageObject = {
      ...plainDamage(releaser, { skillId: this.skillInfo.talentType, skillBuffId: source.buffId }),
      hitedPhysics: type === HURT.PHYSICS ? physicsDamage : 0,
      hitedMagic: type === HURT.MAGIC ? magicDamage : 0,
      realPhysics: type === HURT.REAL ? physicsDamage : 0,
      realMagic: type === HURT.REAL ? magicDamage : 0,
      critical: !!releaser && target.radMgr.chance(Math.max(0, releaser.critical - target.criticalResist)),
      // A fixed amount must not multiply the least damage that every attack does.
      skillHurt: type === HURT.FIXED ? 0 : row.continuedHurt + this.getDebuffDamageAddition(),
    };
    target.buffDamage({
      damage,
      releaser: releaser ?? this.battle,
      source,
      flat: type === HURT.FIXED ? row.continuedHurt : 0,
      transfer: row.damageChangeLife,
      leech: row.vampirism > 0,
    });
  }

  /** Added to the multiplier of its hits. */
  private getDebuffDamageAddition(): number {
    // The conditions look at the bearer, even when the hit lands on someone else in range. An
    // effect on the field therefore adds nothing.
    const { bearer, buffInfo: row } = this;
    if (!bearer) return 0;
    const { addDamageCondition, addDamageConditionNum: numbers, addDamageNum } = row;
    const [threshold = 0] = numbers;
    switch (addDamageCondition) {
      case 1:
        // Counts distinct ids, not copies: with [5, 5, 9], both held, and an `addDamageNum` of
        // 0.2, the addition is 0.4.
        return addDamageNum * new Set(numbers.filter((id) => bearer.buffMgr.hasDebuffById(id))).size;
      case 2:
        return numbers.includes(bearer.heroId) ? addDamageNum : 0;
      case 3:
        // Unlike in `hasExtras`, a life share that equals the threshold counts, here and in the
        // next case.
        return bearer.lifeShare <= threshold ? addDamageNum : 0;
      case 4:
        return bearer.lifeShare >= threshold ? addDamageNum : 0;
      default:
        return 0;
    }
  }

  /** Takes a share of life that neither defence nor invincibility lessens. It is recorded even when it is 0. */
  private loseLife(bearer: BaseHero): void {
    const { battle, releaser } = this;
    const amount = this.lifeLoss(bearer);
    // Written before the life is taken. `index` is read before the push, so it is the record's own
    // position in the list.
    battle.battleData.push({
      attacker: releaser ? fighterBlock(releaser) : emptyBlock(),
      hiteder: fighterBlock(bearer),
      reduceHp: { base: amount },
      lifelossBuffObj: this.source(),
      type: BATTLE_CHECK_TYPE.BUFF_LIFELOSS,
      index: battle.battleData.length,
    });
    if (amount > 0) bearer.loseLife(amount, releaser, this.skillInfo.talentType);
  }

  /** By the first of its three shares, each with its cap; `lifePreLossLimit` names a share and, in the row, a cap. */
  private lifeLoss(bearer: BaseHero): number {
    const { lifeLossLimit, lifePreLossLimit, lossLifePre } = this.buffInfo;
    const { attributes } = this.terms;
    const modes = [
      ['lifeLoss', bearer.life, lifeLossLimit],
      ['lifePreLoss', bearer.lifeCur, lifePreLossLimit],
      ['lifePreLossLimit', bearer.life - bearer.lifeCur, lossLifePre],
    ] as const;
    // The first share above 0 decides and the others are ignored. For `lifePreLossLimit`, a
    // fighter with 400 of 1000 life and a share of 0.1 loses 60, or 50 if the releaser's base
    // damage times the limit is 50. Without a releaser there is no cap.
    for (const [name, of, limit] of modes) {
      const i = attributes.indexOf(name);
      const share = i < 0 ? 0 : this.amount(i);
      if (share > 0)
        return Math.min(of * share, this.releaser ? baseDamage(this.releaser) * limit : Number.POSITIVE_INFINITY);
    }
    return 0;
  }
}
