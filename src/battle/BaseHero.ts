import { BATTLE_TYPE, Const, GUILD_BOSS } from '../data/Const';
import { DataCfg } from '../data/DataCfg';
import { EventConst } from '../data/EventConst';
import type { HeroHurtSkillsRow, HeroRow } from '../data/tables';
import { addBuff } from './admission';
import type { BattleManager } from './BattleManager';
import { BloodBar } from './BloodBar';
import { BuffManager } from './buff/BuffManager';
import { die, dieSilently } from './death';
import { releaseSkill } from './effects';
import { DISTINGUISH, HERO_SPINE_NAME, HERO_STATE } from './enums';
import { FighterBody } from './FighterBody';
import { fireSkillBullets } from './firing';
import { HeroEnergy } from './HeroEnergy';
import type { HeroSkill } from './HeroSkill';
import { HeroSkillManager } from './HeroSkillManager';
import { hited } from './hit';
import * as life from './life';
import { ageModifiers, ageRage, applyModeBonuses } from './modifiers';
import type { Random } from './Random';
import { FIGHTER_STATS, type FighterStat } from './stats';
import type {
  BuffRequest,
  BuffSnapshot,
  Camp,
  DeferredSkillBuff,
  FighterInitData,
  FighterStatView,
  HitInfo,
  LifeInjury,
  Point,
  ResultRow,
  ShieldReduce,
  TransferAttr,
} from './types';

/** Radius of every search for an enemy, in pixels. */
const SEARCH_DISTANCE = 1500;
/** A walk ends where the bodies nearly touch. */
const WALK_END_DISTANCE = 90;

export interface AttackInfo {
  enemy: BaseHero | null;
  /** The skill to cast was found while idling. */
  ignoreSkill?: boolean;
}

/** A skill's damage that the next contact takes along. */
export interface WaitingDamage {
  row: Required<HeroHurtSkillsRow>;
  skillId: number;
}

const { WALK_ANI_TAG, CHARGE_ANI_TAG } = Const;
const ENTRY_TAG = 0;

/**
 * A hero, monster, boss or summoned unit on the field. It is plain data with a small state machine; what draws it looks
 * at its fields. The two kinds, ranged and melee, add how they attack.
 */
export abstract class BaseHero extends FighterBody {
  readonly isHero = true;

  // Who it is.
  readonly radMgr: Random;
  readonly heroId: number;
  readonly camp: Camp;
  /** Place in the server's list of enemies. */
  readonly pos: number;
  readonly campsite: number;
  readonly battleType: BATTLE_TYPE;
  /** 5 to 1 in the order of placement; -1 for who was not placed. */
  batSeatIdx: number;
  readonly heroStar: number;
  readonly heroQuality: number;
  readonly heroArtiId: number;
  readonly father: BaseHero | null;
  readonly fatherId: number;
  readonly callAdditionalHurt: number;
  readonly HERO_WIDTH: number;
  readonly HERO_HEIGHT = 200;
  /** The entry run leads from the first to the second. */
  startPos: Point | null;
  endPos: Point | null;

  // What it does.
  heroState: HERO_STATE;
  hitObj: BaseHero | null = null;
  isAttack = false;
  /** A ranged fighter that fights hand to hand. */
  nearState = false;
  /** A knock-back runs; it ends at `repelLastPosX`. */
  repelState = false;
  repelLastPosX = 0;
  isFightStart = false;
  realDie = false;
  /** Battle time in milliseconds; 0 while it lives. */
  dieTime = 0;
  /** Seconds left of a summoned unit's life; 0 for ever. */
  summonTime: number;
  isFightOver = false;
  isReviving = false;
  /** The fighter decides and ages. */
  isAwake = true;

  // Numbers besides the stats.
  lifeCur: number;
  readonly lifeInjury: number;
  energy = 0;
  invincible = 0;
  silent1 = 0;
  silent2 = 0;
  silent3 = 0;
  /** Seconds until the next regeneration; none runs while it is null. */
  private recoveryIn: number | null = null;
  readonly repelSpeed: number;
  shieldReduceArr: ShieldReduce[] = [];
  transferAttrArr: TransferAttr[] = [];
  lifeInjuryObj: LifeInjury = { camp: 0, heroId: 0, fatherId: 0, num: 0, time: 0 };
  hasBuffArr: readonly BuffSnapshot[] = [];
  /** Its skills cut damage above this share of its life. */
  reduceCondition = 0;
  reduceConditionNum = 0;
  killById = 0;
  killBySkill = 0;
  resultData: ResultRow | null = null;

  // Boss rage: seconds since the last step and steps so far, of both timed kinds; damage taken; steps that it gave.
  lkBossS1Time = 0;
  lkBossS1TriggerTime = 0;
  lkBossS2Time = 0;
  lkBossS2TriggerTime = 0;
  lkBossLR = 0;
  lkBossKB = 0;

  // What its skills have in store for the next blow or bullet.
  bulletIdArr: number[] = [];
  damageIdArr: WaitingDamage[] = [];
  buffData: DeferredSkillBuff[] = [];
  debuffData: DeferredSkillBuff[] = [];
  /** `ATTACK_ONCE` skills whose debuffs this fighter has already taken. */
  readonly buffSkillArr: number[] = [];
  /** Debuffs that a blow has handed out: further blows of the same swing may do so again. */
  private usedDebuffs: DeferredSkillBuff[] = [];

  readonly bloodBar: BloodBar;
  readonly buffMgr: BuffManager;
  readonly skillMgr: HeroSkillManager | null;
  readonly energyMgr: HeroEnergy | null;

  constructor(battle: BattleManager, row: HeroRow, init: FighterInitData) {
    super(battle, row, init);
    this.radMgr = battle.radMgr;
    this.heroId = init.heroId;
    this.camp = init.camp;
    this.pos = init.pos ?? 0;
    this.campsite = row.campsite;
    this.battleType = init.battleType;
    this.batSeatIdx = init.batSeatIdx;
    this.heroStar = init.stars;
    this.heroQuality = init.quality;
    this.heroArtiId = init.artiId;
    this.father = init.father ?? null;
    this.fatherId = init.father?.recordId ?? 0;
    this.callAdditionalHurt = init.callAdditionalHurt ?? 0;
    this.summonTime = init.summonTime ?? 0;
    this.HERO_WIDTH = this.heroId in GUILD_BOSS ? 170 : 100;
    this.startPos = init.startPos ?? null;
    this.endPos = init.endPos ?? null;
    this.repelSpeed = Math.max(1, DataCfg.constConfig.knockbackSpeed || 0);

    // A spawn of the dark door is nobody's target until it has run in.
    this.heroState = this.battleType === BATTLE_TYPE.DARK_DOOR ? HERO_STATE.DIE : HERO_STATE.INIT;
    this.initBasePropData(init.prop);
    this.lifeInjury = init.prop.lifeInjury;
    this.lifeCur = init.prop.lifeCurrent;
    this.bloodBar = new BloodBar(this);
    this.skillMgr = this.hasSkill() ? new HeroSkillManager(this) : null;
    this.buffMgr = new BuffManager(this);
    this.energyMgr = this.hasEnergy() ? new HeroEnergy(this, init.energy ?? {}) : null;
    this.changeHeroSpine(HERO_SPINE_NAME.IDLE, true);
    this.setHeroHp(this.lifeCur);
  }

  /** How records name it. */
  get recordId(): number {
    return this.heroId + this.pos * Const.POS_FIX_FACTOR;
  }

  /** It refuses every change of state, for good or while it revives. */
  get isFightEnd(): boolean {
    return this.isFightOver || this.isReviving;
  }

  /** On the field and alive: who is searched, struck and chosen. */
  get isStanding(): boolean {
    return this.isValid && !this.realDie && this.heroState !== HERO_STATE.DIE;
  }

  /** 0 without any life. */
  get lifeShare(): number {
    return this.life > 0 ? this.lifeCur / this.life : 0;
  }

  heroType(): number {
    return this.heroInfo.heroType;
  }

  distinguish(): DISTINGUISH {
    return this.heroInfo.typeDistinguish;
  }

  hasSkill(): boolean {
    return this.heroInfo.talentType.length > 0;
  }

  hasEnergy(): boolean {
    return !!this.heroInfo.energyHero && this.heroInfo.energyHero !== '0';
  }

  /** Stunned, frozen or bound. */
  isAbNormalState(): boolean {
    return this.buffMgr.isAbNormalState();
  }

  // The battle's calls.

  startFight(): void {
    this.changeHeroState(HERO_STATE.ENTER);
  }

  /** A summoned unit begins where it stands. */
  summonStart(): void {
    if (this.isFightOver || this.realDie) return;
    this.changeHeroState(HERO_STATE.IDLE);
    this.skillMgr?.startSkill();
    this.isFightStart = true;
  }

  /** A spawn of the dark door runs in first. */
  darkStart(): void {
    if (this.isFightOver || this.realDie) return;
    this.changeHeroSpine(HERO_SPINE_NAME.RUN, true);
    this.heroDirection = this.camp === 1 ? 1 : -1;
    const distance = this.camp === 1 ? 150 : 210;
    this.move(ENTRY_TAG, this.heroDirection * distance, distance / this.pace, {
      onEnd: () => {
        this.changeHeroState(HERO_STATE.IDLE);
        this.isSmoking = true;
        this.skillMgr?.startSkill();
        this.energyMgr?.startEnergy();
        this.buffMgr.updateBuffList();
        this.isFightStart = true;
        this.startLifeRecovery();
      },
    });
  }

  darkDelete(): void {
    dieSilently(this);
  }

  endFight(): void {
    this.stopMoves();
    this.skillMgr?.stopSkill();
    this.energyMgr?.stopEnergy();
    this.buffMgr.removeAll();
    this.isSkeletonShown = true;
    this.isSmoking = false;
    this.changeHeroSpine(HERO_SPINE_NAME.IDLE, true);
    this.changeHeroState(HERO_STATE.INIT);
    this.recoveryIn = null;
    this.isAwake = false;
    this.isFightOver = true;
  }

  destroy(): void {
    this.isValid = false;
    this.battleMgr.timers.cancelOwner(this);
    this.battleMgr.events.offOwner(this.energyMgr);
    for (const skill of this.skillMgr?.skills ?? []) this.battleMgr.events.offOwner(skill);
  }

  // States.

  /** Any state may follow any other; entering the present one acts again. */
  changeHeroState(state: HERO_STATE.REPEL, hit: HitInfo): void;
  changeHeroState(state: HERO_STATE.ATTACK, attack: AttackInfo): void;
  changeHeroState(state: Exclude<HERO_STATE, HERO_STATE.REPEL | HERO_STATE.ATTACK>): void;
  changeHeroState(state: HERO_STATE, argument?: HitInfo | AttackInfo): void {
    if (this.isFightEnd) return;
    this.heroState = state;
    if (state === HERO_STATE.REPEL) hited(this, argument as HitInfo);
    else if (state === HERO_STATE.ATTACK) this.attack(argument as AttackInfo);
    else if (state === HERO_STATE.IDLE) this.idle();
    else if (state === HERO_STATE.WALK) this.walk();
    else if (state === HERO_STATE.DIZZY) this.dizzy();
    else if (state === HERO_STATE.ENTER) this.enter();
    else if (state === HERO_STATE.CHARGE) this.charge();
    else if (state === HERO_STATE.DIE) die(this);
  }

  private enter(): void {
    if (this.startPos) {
      this.x = this.startPos.x;
      this.y = this.startPos.y;
    }
    this.changeHeroSpine(HERO_SPINE_NAME.RUN, true);
    this.heroDirection = this.x > 0 ? -1 : 1;
    const distance = (this.endPos?.x ?? this.x) - this.x;
    this.move(ENTRY_TAG, distance * 0.8, 1, {
      onEnd: () => {
        applyModeBonuses(this);
        this.move(ENTRY_TAG, distance * 0.2, 0.3, { onEnd: () => this.beginFight() });
      },
    });
  }

  private beginFight(): void {
    this.battleMgr.send(EventConst.SANCTUM_CAN_SKILL);
    this.battleMgr.send(EventConst.LKDIG_CAN_SKILL);
    this.battleMgr.send(EventConst.START_FIGHT_TIME);
    if (this.buffMgr.getDizzyBuffCnt() === 0) this.changeHeroState(HERO_STATE.IDLE);
    this.isSmoking = true;
    this.skillMgr?.startSkill();
    this.energyMgr?.startEnergy();
    this.isFightStart = true;
    this.startLifeRecovery();
  }

  private idle(): void {
    const skill = this.skillMgr?.checkSkill(HERO_STATE.IDLE);
    if (skill?.getSkillInfo().talentAnimation) {
      this.changeHeroState(HERO_STATE.ATTACK, { enemy: this.hitObj, ignoreSkill: true });
      return;
    }
    if (skill) this.skillMgr!.skill(skill.skillId);
    this.isSmoking = false;
    this.searchEnemy();
  }

  /** Takes the nearest enemy, the first of equals, and lets the kind decide what to do about it. */
  searchEnemy(): void {
    const nearest = this.nearestTarget();
    if (nearest) {
      this.hitObj = nearest;
      this.dealWithNearObj();
    } else {
      this.changeHeroSpine(HERO_SPINE_NAME.IDLE, true);
      this.schedule(() => {
        if (this.heroState === HERO_STATE.IDLE) this.changeHeroState(HERO_STATE.IDLE);
      }, 0.1);
    }
  }

  protected nearestEnemy(isCandidate: (enemy: BaseHero) => boolean): BaseHero | null {
    let nearest: BaseHero | null = null;
    let best = SEARCH_DISTANCE;
    for (const other of this.battleMgr.allPList) {
      if (other.camp === this.camp || !isCandidate(other)) continue;
      const distance = this.distanceTo(other);
      if (distance < best) {
        best = distance;
        nearest = other;
      }
    }
    return nearest;
  }

  /** Who may be attacked stands on the stage. */
  protected nearestTarget(): BaseHero | null {
    const edge = this.battleMgr.width / 2;
    return this.nearestEnemy((enemy) => enemy.isStanding && Math.abs(enemy.x) < edge);
  }

  private walk(): void {
    this.isSmoking = true;
    const goOn = () => {
      if (this.heroState === HERO_STATE.WALK) this.changeHeroState(HERO_STATE.IDLE);
    };
    const target = this.hitObj;
    if (!target?.isValid) {
      goOn();
      return;
    }
    // The attack logic takes it from here; going on would search and walk again without end.
    if (this.distanceTo(target) <= WALK_END_DISTANCE) return;
    this.face(target);
    this.stopMoves(WALK_ANI_TAG);
    this.stopMoves(CHARGE_ANI_TAG);
    const goal = this.withinStage(this.x + this.movingSpeed * this.heroDirection, true);
    this.move(WALK_ANI_TAG, goal - this.x, 1, { onEnd: goOn });
  }

  private withinStage(x: number, keepsDarkEdge = false): number {
    const edge = this.battleMgr.width / 2;
    const isDark = keepsDarkEdge && this.battleType === BATTLE_TYPE.DARK_DOOR;
    return Math.min(isDark ? edge - Const.DARK_DOOR_FIGHT : edge, Math.max(-edge, x));
  }

  private dizzy(): void {
    this.isAttack = false;
    this.stopMoves(WALK_ANI_TAG);
    this.stopMoves(CHARGE_ANI_TAG);
    this.isSmoking = false;
    this.changeHeroSpine(HERO_SPINE_NAME.IDLE, true);
  }

  private charge(): void {
    this.heroDirection = this.camp === 1 ? 1 : -1;
    const reach = this.distinguish() === DISTINGUISH.SUMMON ? 590 : 490;
    const distance = this.withinStage(this.x + reach * this.heroDirection) - this.x;
    this.stopMoves(WALK_ANI_TAG);
    this.stopMoves(CHARGE_ANI_TAG);
    this.changeHeroSpine(HERO_SPINE_NAME.RUN, true);
    const seconds = Math.abs(distance) / this.pace / Math.min(this.battleMgr.timeScale, 1.3);
    this.move(CHARGE_ANI_TAG, distance, seconds);
  }

  /** Pixels a second, for moves whose time depends on it. */
  private get pace(): number {
    return Math.max(1, this.movingSpeed);
  }

  /** Nothing that the fighter has begun goes on. */
  fallAsleep(): void {
    this.isAwake = false;
    this.recoveryIn = null;
    this.stopMoves();
    this.battleMgr.timers.cancelOwner(this);
    this.skillMgr?.stopSkill();
    this.energyMgr?.stopEnergy();
  }

  // Frames.

  /** One frame of game time: animation with its blows, then decisions, then skills, energy and effects. */
  update(dt: number): void {
    if (!this.isValid) return;
    this.endMoves();
    this.skeleton.update(dt);
    if (this.isFightOver) return;
    if (this.isAwake) this.updateHero(dt);
    this.updateLifeRecover(dt);
    this.skillMgr?.update(dt);
    this.energyMgr?.updateEnergy(dt);
    this.buffMgr.update(dt);
  }

  private updateHero(dt: number): void {
    if (this.lifeCur <= 0) this.changeHeroState(HERO_STATE.DIE);
    ageModifiers(this, dt);
    this.updateSummon(dt);
    ageRage(this, dt);
    this.updateAttack(dt);
    if (this.isStuck()) {
      this.isAttack = false;
      this.changeHeroState(HERO_STATE.IDLE);
    }
  }

  private updateSummon(dt: number): void {
    if (this.summonTime <= 0 || this.realDie) return;
    this.summonTime -= dt;
    if (this.summonTime > 0 || this.isFightEnd) return;
    this.heroState = HERO_STATE.DIE;
    die(this, true);
  }

  /** Nothing would ever lead out of what it does: a blow, a skill or an effect has cut the way. */
  private isStuck(): boolean {
    if (!this.isFightStart || this.isFightEnd || this.realDie || this.isSwinging || this.lifeCur <= 0) return false;
    switch (this.heroState) {
      case HERO_STATE.INIT:
      case HERO_STATE.REPEL:
      case HERO_STATE.CHARGE:
      case HERO_STATE.ATTACK:
        return !this.isMoving && !this.isAbNormalState();
      case HERO_STATE.ATTACK_DELAY:
        return !this.isMoving && !this.isAbNormalState() && !this.isTargetInReach();
      case HERO_STATE.WALK:
        // It has arrived, but its target stands elsewhere, or an attack that was cut short still counts as running.
        return !this.isMoving && !this.isAbNormalState() && (this.isAttack || !this.isTargetInReach());
      default:
        return false;
    }
  }

  /** Whether the target for which the attack waits is still there to be struck. */
  protected abstract isTargetInReach(): boolean;
  protected abstract attack(info: AttackInfo): void;
  /** A search has found `hitObj`. */
  protected abstract dealWithNearObj(): void;
  /** The attack logic of a frame; it only starts anything once the fight has begun. */
  protected abstract updateAttack(dt: number): void;
  /** A blow may cut short what the fighter does. */
  abstract interrupted(): void;
  /** Whether a blow throws the fighter back. */
  abstract yields(hit: HitInfo): boolean;
  abstract repelEnded(): void;

  /** Within arm's length of the target. */
  protected reaches(target: BaseHero): boolean {
    const reach = this.HERO_WIDTH / 2 + target.HERO_WIDTH / 2 + this.heroInfo.nearAttackRange;
    return this.distanceTo(target) <= reach;
  }

  /** Strikes, or waits for it while the second silence lasts. */
  protected strike(target: BaseHero): void {
    if (this.silent2 <= 0) {
      this.isAttack = true;
      this.changeHeroState(HERO_STATE.ATTACK, { enemy: target });
    } else if (this.heroState !== HERO_STATE.ATTACK_DELAY) {
      this.stopMoves(WALK_ANI_TAG);
      this.waitForAttack();
    }
  }

  protected waitForAttack(): void {
    this.changeHeroSpine(HERO_SPINE_NAME.IDLE, true);
    this.changeHeroState(HERO_STATE.ATTACK_DELAY);
  }

  /** The waiting skill is cast, with its bullets; null when there is none. */
  castForAttack(ignoreSkill = false): HeroSkill | null {
    const skill = this.skillMgr?.checkSkill(ignoreSkill ? HERO_STATE.IDLE : HERO_STATE.ATTACK);
    if (!skill) return null;
    this.bulletIdArr = [];
    this.skillMgr!.skill(skill.skillId);
    fireSkillBullets(this, skill);
    return skill;
  }

  protected countAttack(enemy: BaseHero | null): void {
    this.skillMgr?.updateEnemyInfo(enemy);
    this.skillMgr?.updateAttackTimes();
  }

  /** A boss's bar never shows here, the screen has a larger one for it. */
  showBloodBar(seconds = 2): void {
    const isBossFight = this.battleType === BATTLE_TYPE.LK_BOSS || this.battleType === BATTLE_TYPE.LIMIT_BOSS;
    if (this.distinguish() === DISTINGUISH.BOSS || (this.camp === 2 && isBossFight)) return;
    this.bloodBar.shownUntil = seconds === 0 ? Infinity : this.battleMgr.time + seconds;
  }

  // Life.

  setHeroHp(value: number): void {
    life.setHeroHp(this, value);
  }

  /** `credit` counts it as its healing; `lifeShield` is what stays of a heal that finds no room. */
  gainLife(amount: number, credit: BaseHero | null = this, lifeShield = 0): void {
    life.gainLife(this, amount, credit, lifeShield);
  }

  loseLife(amount: number, releaser: BaseHero | null, skillId: number): void {
    life.loseLife(this, amount, releaser, skillId);
  }

  buffDamage(hit: life.EffectHit): void {
    life.buffDamage(this, hit);
  }

  startLifeRecovery(): void {
    if (this.recoveryIn === null && this.lifeRecovery > 0) this.recoveryIn = 1;
  }

  private updateLifeRecover(dt: number): void {
    if (this.recoveryIn === null) return;
    this.recoveryIn -= dt;
    if (this.recoveryIn > 1e-9) return;
    this.recoveryIn += 1;
    if (!this.isFightStart) return;
    if (this.lifeRecovery <= 0) this.recoveryIn = null;
    else life.regenerate(this);
  }

  // Skills and effects.

  skill(skill: HeroSkill): void {
    releaseSkill(this, skill);
  }

  addBuff(request: BuffRequest): void {
    addBuff(this, request);
  }

  clearSkillBuff(): void {
    this.buffData = [];
  }

  clearSkillDebuff(): void {
    this.debuffData = [];
  }

  /** The stored debuffs have landed; they are gone a moment later. */
  useDebuffs(): void {
    if (this.debuffData.length === 0) return;
    this.usedDebuffs.push(...this.debuffData);
    this.schedule(() => this.forgetUsedDebuffs(), 0.05);
  }

  forgetUsedDebuffs(): void {
    if (this.usedDebuffs.length === 0) return;
    this.debuffData = this.debuffData.filter((entry) => !this.usedDebuffs.includes(entry));
    this.usedDebuffs = [];
  }

  // Results and views.

  setResultData(list: ResultRow[]): void {
    this.resultData = { heroId: this.heroId, attack: 0, reduceHp: 0, recover: 0 };
    list.push(this.resultData);
  }

  /** Copies of all numbers at this moment. */
  getPropObj(): FighterStatView {
    const view: Record<string, unknown> = {};
    for (const stat of VIEWED_BASE_STATS) view[`O${stat}`] = this[`O${stat}`];
    for (const stat of FIGHTER_STATS) if (stat !== 'finalLifeRecovery') view[stat] = this[stat];
    view.lifeInjury = this.lifeInjury;
    view.invincible = this.invincible;
    view.lifeCur = this.lifeCur;
    view.energy = this.energy;
    view.shieldReduceArr = this.shieldReduceArr.map((item) => ({ ...item }));
    view.transferAttrArr = this.transferAttrArr.map((item) => ({ ...item }));
    view.hasBuffArr = this.hasBuffArr;
    view.lifeInjuryObj = { ...this.lifeInjuryObj };
    view.lkBossS1 = this.lkBossS1TriggerTime;
    view.lkBossS2 = this.lkBossS2TriggerTime;
    view.lkBossLR = this.lkBossLR;
    return view as unknown as FighterStatView;
  }
}

const VIEWED_BASE_STATS = [
  'physicsDamage',
  'magicDamage',
  'defense',
  'attackSpeed',
  'movingSpeed',
  'physicsResist',
  'magicResist',
  'critical',
  'criticalHurt',
] as const satisfies readonly FighterStat[];
