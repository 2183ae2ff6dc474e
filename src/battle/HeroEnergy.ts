import { DataProxy } from '../data/DataProxy';
import { EventConst } from '../data/EventConst';
import type { BaseHero } from './BaseHero';
import { problem } from './problem';
import { energyRow } from './rows';
import type { HeroDieEvent } from './types';

/** What fills a gauge: codes of energy rows and of runes. */
export enum ENERGY_ADD_TYPE {
  NONE,
  SECOND,
  FRIEND_DIE,
  ENEMY_DIE,
  LIFE_LOSS_PER,
  ALL_DIE,
  KILL_ENEMY,
  KILL_BY_SKILL_1041,
  ATTACK_ADD,
  /** Only raises the energy at the start. */
  INIT_ADD,
  /** Comes back when the energy skill is cast. */
  TRIGGER_REMAIN,
  HITED_ADD,
  /** The fighter's hits drain it from their target. */
  ATTACK_TARGET_SUB,
  /** The fighter's killer loses it. */
  DIE_ENEMY_SUB,
  KILL_BY_SKILL_3091,
  KILL_BY_SKILL_1101,
  ATTACK_ADD_NORMAL,
}
const Type = ENERGY_ADD_TYPE;

/** How much of each it takes: seconds, deaths, hits, or a share of life. */
const LIFE_LOSS_STEP = 0.02;
const conditionOf = (type: ENERGY_ADD_TYPE) => (type === Type.LIFE_LOSS_PER ? LIFE_LOSS_STEP : 1);

/** An enemy that dies by one of these skills fills the gauge, whoever cast it. */
const killingSkills: readonly (readonly [ENERGY_ADD_TYPE, number])[] = [
  [Type.KILL_BY_SKILL_1041, 1041],
  [Type.KILL_BY_SKILL_3091, 3091],
  [Type.KILL_BY_SKILL_1101, 1101],
];
const SHOWN_GAINS = [Type.KILL_ENEMY, ...killingSkills.map(([type]) => type)];

interface Rule {
  amount: number;
  /** Left until the next gain; of lost life, what has gathered. */
  counter: number;
}

/** The gauge from which a fighter pays its energy skill. Its value is the fighter's `energy`. */
export class HeroEnergy {
  readonly limit: number;
  private readonly firstRestore: number;
  private readonly rules = new Map<ENERGY_ADD_TYPE, Rule>();
  /** Amounts on which effects build. */
  private readonly bases = new Map<ENERGY_ADD_TYPE, number>();
  private isRunning = false;

  constructor(
    private readonly owner: BaseHero,
    affixes: Readonly<Record<string, number>>,
  ) {
    const row = energyRow(owner.heroId, owner);
    this.limit = row?.energyLimit ?? 0;
    this.firstRestore = row?.energyRestoreNum1[0] ?? 0;
    owner.energy = row?.initialEnergy ?? 0;
    row?.energyRestoreType.forEach((type, i) => {
      this.addRule(type, row.energyRestoreNum1[i] ?? 0);
    });
    for (const [name, amount] of Object.entries(affixes)) this.addEnergyCondition(name, amount);
    this.listen();
  }

  private listen(): void {
    this.owner.battleMgr.events.on(EventConst.FIGHT_HERO_DIE, this.herodie, this);
  }

  private addRule(type: ENERGY_ADD_TYPE, amount: number): void {
    const rule = this.rules.get(type);
    if (rule) rule.amount += amount;
    else this.rules.set(type, { amount, counter: type === Type.LIFE_LOSS_PER ? 0 : conditionOf(type) });
    if (type === Type.INIT_ADD) this.set(Math.min(this.owner.energy + amount, this.limit));
    this.bases.set(type, this.rules.get(type)!.amount);
  }

  /** By the name that runes, scenes and effects use; also in the middle of a battle. */
  addEnergyCondition(affix: string, amount: number): void {
    const type = DataProxy.getEnergyConByGlyphs(affix);
    if (type === null) problem(`there is no energy affix "${affix}"`);
    else this.addRule(type, amount);
  }

  getCurEnergy(): number {
    return this.owner.energy;
  }

  getMaxEnergy(): number {
    return this.limit;
  }

  startEnergy(): void {
    this.isRunning = true;
  }

  stopEnergy(): void {
    this.isRunning = false;
  }

  /** For a revival: empty, and deaf to deaths until it goes on. */
  clearEnergy(): void {
    this.owner.battleMgr.events.offOwner(this);
    for (const [type, rule] of this.rules) rule.counter = type === Type.LIFE_LOSS_PER ? 0 : conditionOf(type);
    this.set(0);
  }

  restartEnergy(): void {
    this.listen();
    this.startEnergy();
  }

  updateEnergy(dt: number): void {
    const rule = this.isRunning ? this.rules.get(Type.SECOND) : undefined;
    if (!rule) return;
    if (rule.counter > 0) rule.counter -= dt;
    if (rule.counter <= 0) this.energyAdd(Type.SECOND);
  }

  /** One gain; the third silence lets none through. */
  energyAdd(type: ENERGY_ADD_TYPE): void {
    const rule = this.rules.get(type);
    if (!rule) return;
    if (type === Type.LIFE_LOSS_PER) rule.counter -= LIFE_LOSS_STEP;
    if (this.owner.silent3 > 0) return;
    if (type !== Type.LIFE_LOSS_PER) rule.counter = conditionOf(type);
    this.set(Math.min(this.owner.energy + rule.amount, this.limit));
    if (SHOWN_GAINS.includes(type)) this.show(rule.amount);
    const { battleMgr, camp, heroId, energy } = this.owner;
    if (battleMgr.isPrologue && energy >= 1000 - this.firstRestore) {
      battleMgr.send(EventConst.FIGHT_HERO_ENERGY_PRE_SKILL, { camp, heroId });
    }
  }

  skillEnergyCost(cost: number): void {
    const left = Math.max(0, this.owner.energy - cost);
    const back = this.rules.get(Type.TRIGGER_REMAIN)?.amount ?? 0;
    this.change(back === 0 ? left : Math.min(left + back, this.limit));
  }

  /** A negative amount may fill the gauge beyond its limit. */
  energySub(amount: number, isShown = false): void {
    if (isShown) this.show(-amount);
    this.change(this.owner.energy - amount);
  }

  energyNumChange(amount: number): void {
    this.show(amount);
    this.change(Math.min(this.owner.energy + amount, this.limit));
  }

  /** Low energy ends some effects. */
  private change(energy: number): void {
    this.set(Math.max(0, energy));
    this.owner.buffMgr.buffDeleteCond(2);
  }

  private set(energy: number): void {
    this.owner.energy = energy;
    const { battleMgr, camp, heroId } = this.owner;
    const share = this.limit > 0 ? energy / this.limit : 0;
    battleMgr.send(EventConst.FIGHT_UPDATE_HERO_UI_ENERGY, { camp, heroId, energy: share });
  }

  private show(amount: number): void {
    this.owner.battleMgr.screen.number(this.owner, amount, { isEnergy: true });
  }

  /** Effects make a rule's amount up to twice as large, or take it away. */
  dealSpecialEnergyPer(type: ENERGY_ADD_TYPE, factor: number): void {
    const rule = this.rules.get(type);
    if (rule) rule.amount = this.bases.get(type)! * Math.min(2, Math.max(0, 1 + factor));
  }

  getAttackSub(): number {
    return this.rules.get(Type.ATTACK_TARGET_SUB)?.amount ?? 0;
  }

  getDieSub(): number {
    return this.rules.get(Type.DIE_ENEMY_SUB)?.amount ?? 0;
  }

  // What fills it.

  /** Counts one, and gains once enough has come together. */
  private count(type: ENERGY_ADD_TYPE): void {
    const rule = this.rules.get(type);
    if (rule && --rule.counter <= 0) this.energyAdd(type);
  }

  updateRepelTimes(): void {
    this.count(Type.HITED_ADD);
  }

  updateAttackTimes(): void {
    this.count(Type.ATTACK_ADD);
  }

  updateNormalAttackTimes(): void {
    this.count(Type.ATTACK_ADD_NORMAL);
  }

  /** Each gain shortens the rest, so that a large loss pays part of its steps now and the others with the next one. */
  updateBloodLossPer(share: number): void {
    const rule = this.rules.get(Type.LIFE_LOSS_PER);
    if (!rule) return;
    rule.counter += share;
    for (let gains = 0; gains < Math.floor(rule.counter / LIFE_LOSS_STEP); gains++) this.energyAdd(Type.LIFE_LOSS_PER);
  }

  private herodie({ camp, isSummon, killById, killBySkillId, subEnergy }: HeroDieEvent): void {
    const isEnemy = camp !== this.owner.camp;
    this.count(isEnemy ? Type.ENEMY_DIE : Type.FRIEND_DIE);
    this.count(Type.ALL_DIE);
    if (!isEnemy) return;
    const isKiller = killById === this.owner.heroId;
    if (isKiller && !isSummon) this.energyAdd(Type.KILL_ENEMY);
    for (const [type, skillId] of killingSkills) if (skillId === killBySkillId) this.energyAdd(type);
    if (isKiller) this.energySub(subEnergy);
  }
}
