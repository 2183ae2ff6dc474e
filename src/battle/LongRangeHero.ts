import { Const } from '../data/Const';
import { DataCfg } from '../data/DataCfg';
import type { HeroRow } from '../data/tables';
import { type AttackInfo, BaseHero } from './BaseHero';
import type { BattleManager } from './BattleManager';
import { swing } from './contact';
import { DISTINGUISH, HERO_SPINE_NAME, HERO_STATE } from './enums';
import { fireNormalBullet } from './firing';
import { standAgain } from './hit';
import type { FighterInitData } from './types';

/** Part of the interval between shots that a fighter has already waited when it goes back to shooting. */
const LEAVE_NEAR_CREDIT = 0.3;

/** Shoots from a distance at its own pace; when an enemy comes close it strikes like a melee fighter. */
export class LongRangeHero extends BaseHero {
  /** An enemy at this distance makes it fight hand to hand. */
  private readonly changeNearDis: number;
  /** Seconds since the last attack began; it counts from the fighter's creation on. */
  private attackDelay = 0;

  constructor(battle: BattleManager, row: HeroRow, init: FighterInitData) {
    super(battle, row, init);
    this.changeNearDis = this.distinguish() === DISTINGUISH.BOSS ? 0 : DataCfg.constConfig.remoteAttack || 0;
  }

  /** Seconds between two shots, as effects leave them at this moment. */
  private get interval(): number {
    return this.attackSpeed - this.heroInfo.ready;
  }

  /** Never twice in one frame, however fast. */
  private get isReady(): boolean {
    return this.attackDelay > 0 && this.attackDelay >= this.interval;
  }

  protected dealWithNearObj(): void {
    if (this.nearState) return;
    const target = this.hitObj!;
    if (this.distanceTo(target) > this.attackRange) {
      this.changeHeroSpine(HERO_SPINE_NAME.RUN, true);
      this.changeHeroState(HERO_STATE.WALK);
    } else if (this.isReady && this.silent2 <= 0) {
      this.changeHeroState(HERO_STATE.ATTACK, { enemy: target });
    } else {
      this.waitForAttack();
    }
  }

  protected updateAttack(dt: number): void {
    if (this.isFightStart) this.updateLongAttack();
    this.attackDelay += dt;
    if (!this.isFightStart || !this.nearState || this.isAttack) return;
    if (this.heroState === HERO_STATE.DIE || this.heroState === HERO_STATE.REPEL || this.isAbNormalState()) return;
    if (this.hitObj?.isStanding && this.reaches(this.hitObj)) this.strike(this.hitObj);
  }

  /** Changes between shooting and striking, and ends the wait for the next shot. */
  private updateLongAttack(): void {
    if (this.isAttack || this.repelState || this.silent2 > 0) return;
    if (this.heroState === HERO_STATE.DIE || this.isAbNormalState()) return;
    const nearest = this.nearestEnemy((enemy) => enemy.isValid && !enemy.realDie);
    if (!nearest) return;
    if (this.distanceTo(nearest) <= this.changeNearDis) {
      if (this.nearState) return;
      this.nearState = true;
      this.isAttack = true;
      this.changeHeroState(HERO_STATE.ATTACK, { enemy: nearest });
    } else if (this.nearState) {
      this.nearState = false;
      this.stopMoves(Const.WALK_ANI_TAG);
      this.attackDelay = LEAVE_NEAR_CREDIT * this.interval;
      this.changeHeroState(HERO_STATE.IDLE);
    } else if (this.isReady && this.heroState === HERO_STATE.ATTACK_DELAY) {
      this.changeHeroState(HERO_STATE.IDLE);
    }
  }

  protected isTargetInReach(): boolean {
    const target = this.hitObj;
    if (!target?.isStanding) return false;
    return this.nearState ? this.reaches(target) : this.distanceTo(target) <= this.attackRange;
  }

  protected attack({ enemy, ignoreSkill }: AttackInfo): void {
    this.isSmoking = false;
    this.stopMoves(Const.WALK_ANI_TAG);
    this.attackDelay = 0;
    if (enemy?.isValid) this.face(enemy);
    if (this.nearState) this.strikeNear();
    else this.shoot(enemy, ignoreSkill);
  }

  /** No skill is asked for: one that waits stays in the queue. */
  private strikeNear(): void {
    swing(this, HERO_SPINE_NAME.ATTACK_NEAR, () => this.attackEnded());
  }

  private shoot(enemy: BaseHero | null, ignoreSkill?: boolean): void {
    this.isAttack = true;
    const skill = this.castForAttack(ignoreSkill);
    this.countAttack(enemy);
    const animation = skill?.getSkillInfo().talentAnimation;
    this.playAttack(
      animation || HERO_SPINE_NAME.ATTACK_FAR,
      () => {
        this.battleMgr.screen.strike(this);
        if (!animation) fireNormalBullet(this);
      },
      () => {
        if (this.repelState) this.isAttack = false;
        else this.attackEnded();
      },
    );
  }

  /** The search that follows still belongs to the attack. */
  private attackEnded(): void {
    this.changeHeroSpine(HERO_SPINE_NAME.IDLE, true);
    this.changeHeroState(HERO_STATE.IDLE);
    this.isAttack = false;
  }

  interrupted(): void {
    this.attackDelay = 0;
    this.changeHeroSpine(HERO_SPINE_NAME.HURT, false);
    this.isAttack = false;
  }

  yields(): boolean {
    return true;
  }

  repelEnded(): void {
    standAgain(this, this.isAttack);
  }
}
