import { Const } from '../data/Const';
import { type AttackInfo, BaseHero } from './BaseHero';
import { swing } from './contact';
import { HERO_SPINE_NAME, HERO_STATE } from './enums';
import { standAgain } from './hit';
import type { HitInfo } from './types';

/** Walks up to its target and strikes as fast as its swings follow each other. */
export class ShortRangeHero extends BaseHero {
  protected dealWithNearObj(): void {
    this.changeHeroSpine(HERO_SPINE_NAME.RUN, true);
    this.changeHeroState(HERO_STATE.WALK);
  }

  protected updateAttack(): void {
    const { heroState } = this;
    if (!this.isFightStart || heroState === HERO_STATE.DIE || heroState === HERO_STATE.REPEL) return;
    if (heroState === HERO_STATE.ATTACK || this.isAbNormalState()) return;
    if (heroState === HERO_STATE.WALK) this.hitObj = this.nearestTarget();
    if (this.isAttack || this.buffMgr.hasCharge()) return;
    if (this.isTargetInReach()) this.strike(this.hitObj!);
  }

  protected isTargetInReach(): boolean {
    return !!this.hitObj?.isStanding && this.reaches(this.hitObj);
  }

  protected attack({ enemy, ignoreSkill }: AttackInfo): void {
    this.isSmoking = false;
    this.stopMoves(Const.WALK_ANI_TAG);
    if (enemy?.isValid) this.face(enemy);
    const skill = this.castForAttack(ignoreSkill);
    this.countAttack(enemy);
    swing(this, skill?.getSkillInfo().talentAnimation || HERO_SPINE_NAME.ATTACK_NEAR, () => {
      // The end of the knock-back goes on from there.
      if (this.heroState === HERO_STATE.REPEL) return;
      this.changeHeroSpine(HERO_SPINE_NAME.IDLE, true);
      this.changeHeroState(HERO_STATE.IDLE);
      this.isAttack = false;
    });
  }

  interrupted(): void {
    if (!this.buffMgr.hasCharge()) this.changeHeroSpine(HERO_SPINE_NAME.HURT, false);
  }

  /** A charge goes on through bullets; anything else ends it and what belongs to it. */
  yields(hit: HitInfo): boolean {
    if (!hit.isBullet) {
      this.stopMoves(Const.CHARGE_ANI_TAG);
      this.buffMgr.buffDeleteCond(1);
    }
    return !this.buffMgr.hasCharge();
  }

  repelEnded(): void {
    standAgain(this, false);
    this.isAttack = false;
  }
}
