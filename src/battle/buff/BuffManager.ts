import type { BaseHero } from '../BaseHero';
import { BUFF_ASSORT } from '../enums';
import { buffRow, debuffRow } from '../rows';
import type { BuffSnapshot, ShieldReduce } from '../types';
import { AttributeSum } from './attributes';
import type { BaseBuff } from './BaseBuff';
import type { BDebuff } from './BDebuff';
import { followByChance, followersOf } from './chains';
import { type DamageCut, type Holdings, holdingsOf, type Rebound } from './holdings';
import { DEBUFF_EFFECT_TYPE, keyOf } from './ids';
import { gather } from './recompute';

/** At most this energy ends the effects of cancel condition 2. */
const LOW_ENERGY = 100;

/** The effects that one fighter holds, and its stats as they make them. */
export class BuffManager {
  /** Oldest first. */
  private readonly effects: BaseBuff[] = [];
  private readonly layers = new Map<number, number>();
  private known: Holdings | null = null;
  private blocks: readonly BuffSnapshot[] = [];

  private readonly sum = new AttributeSum();
  private isSumming = false;
  private hasChanged = false;
  private hasLostEnergy = false;
  /** What `life` and `lifePre` have done to the bearer's life so far. */
  private readonly lifeGiven = { flat: 0, share: 0 };

  /** Whoever dies leaves all effects behind, also those that others would bring as they end. */
  isClearing = false;

  /** The one effect that shapes the bearer's body. */
  private shaping: BaseBuff | null = null;

  constructor(private readonly owner: BaseHero) {}

  update(dt: number): void {
    if (this.effects.length > 0) for (const effect of [...this.effects]) effect.update(dt);
  }

  // Joining and leaving

  /** Called by an effect at the end of its start. */
  addBuff(effect: BaseBuff): void {
    for (const other of this.effects) {
      const isHidden = effect.terms.hanging && other.terms.hanging;
      if (isHidden || (effect.buffInfo.effectPile && other.key === effect.key)) other.expireVisual();
    }
    this.effects.push(effect);
    this.layers.set(effect.key, this.getBuffLayer(effect) + 1);
    this.known = null;
    this.updateBuffList();
    this.checkTrigger(effect);
    followByChance(effect, this.owner, true, this.getBuffLayer(effect));
    this.shape(effect);
  }

  /** Called by an effect at its end. */
  removeBuff(effect: BaseBuff): void {
    const place = this.effects.indexOf(effect);
    if (place < 0) return;
    this.effects.splice(place, 1);
    const left = this.getBuffLayer(effect) - 1;
    if (left > 0) this.layers.set(effect.key, left);
    else this.layers.delete(effect.key);
    this.known = null;
    this.updateBuffList();
    this.checkDisappearTrigger(effect);
    followByChance(effect, this.owner, false, left);
    if (this.shaping === effect) {
      this.shaping = null;
      this.owner.resizeBody(1);
    }
  }

  /** Ends everything without delay. */
  removeAll(): void {
    this.isClearing = true;
    this.deleteWhere(() => true, true);
    this.isClearing = false;
  }

  /** Removes an effect's copies, or only those that one aura has given. */
  deleteBuffById(key: number, mainBuff: BaseBuff | null): void {
    if (this.layers.has(key)) {
      this.deleteWhere((effect) => effect.key === key && (!mainBuff || effect.subBuffParent === mainBuff));
    }
  }

  /** A cleanse, which spares the listed debuffs. A debuff that is washed off does not burst. */
  cleanDebuffs(spared: readonly number[]): void {
    this.deleteWhere((effect) => {
      if (effect.buffType !== BUFF_ASSORT.DEBUFF || spared.includes(effect.buffId)) return false;
      effect.isCleanDel = true;
      return true;
    });
  }

  /** 1: a blow hand to hand has come. 2: the energy has changed. */
  buffDeleteCond(condition: 1 | 2): void {
    if (this.isSumming) {
      this.hasLostEnergy = true;
      return;
    }
    const { energyMgr } = this.owner;
    if (condition === 2 && !(energyMgr && energyMgr.getCurEnergy() <= LOW_ENERGY)) return;
    this.deleteWhere(({ terms }) => terms.cancel === condition);
  }

  /** Begins the time of the copies anew, if the effect's row says so. */
  refreshBuffTime(id: number, kind: BUFF_ASSORT, levels: readonly number[]): void {
    const key = keyOf(id, kind);
    if (!this.layers.has(key)) return;
    const row = kind === BUFF_ASSORT.BUFF ? buffRow(id, levels) : debuffRow(id, levels);
    if (!row || row.sureRefresh <= 0) return;
    for (const effect of this.effects) if (effect.key === key) effect.resetDuration();
  }

  isBuffOverlyingMax(row: { readonly layerNum: number }, key: number): boolean {
    const count = this.layers.get(key) ?? 0;
    return count > 0 && count >= row.layerNum;
  }

  getBuffLayer({ key }: BaseBuff): number {
    return this.layers.get(key) ?? 0;
  }

  // Stats

  /**
   * Works out the owner's stats anew. Effects that come into force may change life and energy, which asks for the same
   * again: such a call waits until this round is through, and so does whatever ends with the energy.
   */
  updateBuffList(): void {
    if (this.isSumming) {
      this.hasChanged = true;
      return;
    }
    this.isSumming = true;
    this.workOut();
    if (this.hasChanged) this.workOut();
    this.isSumming = false;
    this.hasChanged = false;
    if (this.hasLostEnergy) {
      this.hasLostEnergy = false;
      this.buffDeleteCond(2);
    }
  }

  private workOut(): void {
    const { owner, sum } = this;
    owner.resetDynamicPropData();
    sum.clear();
    gather(sum, owner, this.effects);
    sum.applyTo(owner);
    this.changeLife(sum.get('life'), sum.get('lifePre'));
    owner.hasBuffArr = this.getAllId();
  }

  /** Life is no stat that could begin anew: only what has changed since the last time counts. */
  private changeLife(flat: number, share: number): void {
    const { owner, lifeGiven: given } = this;
    if (flat === given.flat && share === given.share) return;
    const factor = given.share > -1 ? (1 + share) / (1 + given.share) : 1 + share;
    const life = owner.lifeCur * factor + flat - given.flat;
    given.flat = flat;
    given.share = share;
    if (owner.lifeCur > 0) owner.setHeroHp(life);
  }

  // Triggers

  /** Enough copies of an effect turn into others; the oldest copy hands them on. */
  private checkTrigger({ key }: BaseBuff): void {
    const first = this.effects.find((effect) => effect.key === key);
    if (!first || first.terms.layersToTurn <= 0 || this.getBuffLayer(first) < first.terms.layersToTurn) return;
    this.deleteBuffById(key, null);
    for (const id of first.terms.followers) first.pass(id, this.owner);
  }

  /** What an effect leaves behind; one that lay on the field leaves it with its releaser. */
  checkDisappearTrigger(effect: BaseBuff): void {
    if (effect.terms.leavesFollowers) followersOf(effect, this.owner, effect.terms.followers);
  }

  /** The newest effect shapes the body, unless one that makes it bigger lasts longer. Big fighters keep their size. */
  private shape(effect: BaseBuff): void {
    const { proportion } = effect.buffInfo;
    if (!(proportion > 0) || this.owner.HERO_SCALE > 1 || !this.holds(effect)) return;
    const outlasts = (other: BaseBuff) => other.buffInfo.proportion > 1 && other.realDuration > effect.realDuration;
    if (this.effects.some(outlasts)) return;
    this.shaping = effect;
    this.owner.resizeBody(proportion);
  }

  /** Buffs that turn damage into life. */
  buffSuckHp(damage: number): void {
    for (const buff of [...this.holdings.suckers]) buff.turnIntoLife(damage);
  }

  // Questions

  getAllBuffByType(kind: BUFF_ASSORT.DEBUFF): BDebuff[];
  getAllBuffByType(kind: 0 | BUFF_ASSORT): BaseBuff[];
  getAllBuffByType(kind: 0 | BUFF_ASSORT): BaseBuff[] {
    return kind === 0 ? [...this.effects] : this.effects.filter(({ buffType }) => buffType === kind);
  }

  /** Newest first. The list stays as it is once it has been handed out. */
  getAllId(): readonly BuffSnapshot[] {
    const { effects, blocks } = this;
    const last = effects.length - 1;
    const isSame =
      blocks.length === effects.length && effects.every((effect, i) => effect.snapshot() === blocks[last - i]);
    if (!isSame) this.blocks = effects.map((effect) => effect.snapshot()).reverse();
    return this.blocks;
  }

  holds(effect: BaseBuff): boolean {
    return this.effects.includes(effect);
  }

  hasBuffById(id: number): boolean {
    return this.layers.has(keyOf(id, BUFF_ASSORT.BUFF));
  }

  hasDebuffById(id: number): boolean {
    return this.layers.has(keyOf(id, BUFF_ASSORT.DEBUFF));
  }

  getDizzyBuffCnt = (): number => this.holdings.controls;
  isAbNormalState = (): boolean => this.holdings.controls > 0;
  hasControl = (): boolean => this.holdings.isHampered;
  hasCharge = (): boolean => this.holdings.isCharging;
  hasBurn = (): boolean => this.holdings.marks.has(DEBUFF_EFFECT_TYPE.BURN);
  hasBleeding = (): boolean => this.holdings.marks.has(DEBUFF_EFFECT_TYPE.BLEEDING);
  hasMethysis = (): boolean => this.holdings.marks.has(DEBUFF_EFFECT_TYPE.METHYSIS);
  hasParalysis = (): boolean => this.holdings.marks.has(DEBUFF_EFFECT_TYPE.PARALYSIS);
  getBKBList = (): readonly number[] => this.holdings.immuneTo;
  getBulletBKB = (): readonly number[] => this.holdings.immuneToBullets;
  getBuffShieldRebound = (): readonly Rebound[] => this.holdings.rebounds;
  getBuffReduceDamageArr = (): readonly DamageCut[] => this.holdings.cuts;
  getBuffReduceEnergy = (): number => this.holdings.energyOffAttackers;
  getBuffAdditionHurt = (): number => this.holdings.extraHurt;
  getBuffAdditionHurtPhy = (): number => this.holdings.extraPhysicsHurt;
  getBuffAdditionHurtMag = (): number => this.holdings.extraMagicHurt;

  /** Items of their own for whoever takes them over and lets their time run. */
  getBuffReduce(): ShieldReduce[] {
    return this.holdings.reductions.map((item) => ({ ...item }));
  }

  getEnergyAbsorb(): { energyBearDamage: number; energyAbsorbDamage: number; energyAbsorbDamageNum: number } {
    const { energyBearDamage = 0, energyAbsorbDamage = 0 } = this.holdings.energyShield?.buffInfo ?? {};
    return { energyBearDamage, energyAbsorbDamage, energyAbsorbDamageNum: energyAbsorbDamage * this.owner.life };
  }

  private get holdings(): Holdings {
    return (this.known ??= holdingsOf(this.effects));
  }

  /** From the newest to the oldest: what ends may take others with it and leave new ones behind. */
  private deleteWhere(isMeant: (effect: BaseBuff) => boolean, atOnce = false): void {
    for (const effect of [...this.effects].reverse()) {
      if (this.effects.includes(effect) && isMeant(effect)) effect.delete(atOnce);
    }
  }
}
