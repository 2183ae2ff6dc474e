/*
 * Flies a skill's bullet, deals its damage or healing and hands over the effects it carries, as
 * its table row directs. The row's `bulletTarget` picks an entry of `kinds`, whose hooks run at
 * creation, before a step and on contact, and call back into the bullet's own methods. Straight,
 * appointed and two-way bullets act on contact; chasing ones walk a list of fighters and act once
 * a target's core is reached. Strikes go through `hit`, heals through `heal` and carried effects
 * through `deliver`. The count `attackNum` fades later strikes and limits how many there are, so
 * it rises after the present one was reckoned.
 */
import { BATTLE_CHECK_TYPE } from '../data/Const';
import type { HeroBulletSkillsRow } from '../data/tables';
import { appointedTarget, bounceList, cureList, living, weakestOfAll } from './aims';
import type { BaseHero } from './BaseHero';
import { Bullet } from './Bullet';
import { bulletDamage, strongestAttack } from './blow';
import { BuffFactory } from './buff/BuffFactory';
import { coreOf } from './contact';
import { BUFF_ASSORT, DAMAGE_TYPE, HERO_STATE, SKILL_TARGET } from './enums';
import type { HeroSkill } from './HeroSkill';
import { fighterBlock } from './record';
import type { DeferredSkillBuff, Point } from './types';

/** `bulletTarget` of a bullet's row. */
export enum BULLET_SKILL_TYPE {
  /**
   * Rows hold these as plain numbers counted from 0, so `CATAPULT` is 2 and `CATAPULT_ONCE` is 8;
   * a member put in between would shift those after it.
   */
  NONE,
  NORMAL,
  CATAPULT,
  CURE,
  APPOINT,
  MULTI,
  TWO_WAY,
  PENETRATE,
  CATAPULT_ONCE,
}

/** Effects of the skill that travel with its bullets. */
export interface Freight {
  buffs: readonly DeferredSkillBuff[];
  debuffs: readonly DeferredSkillBuff[];
}

/** How a kind of bullet behaves besides flying straight on. */
interface Kind {
  begin?(bullet: BulletSkill): void;
  /** Each frame before it moves; false to stay. */
  aim?(bullet: BulletSkill): boolean;
  touch?(bullet: BulletSkill, fighter: BaseHero): void;
}

/**
 * Three kinds share this very object, and `strikeOne` and `hit` compare against it; a kind given a
 * copy of it would lose the limit per fighter and the strike count.
 */
const straight: Kind = { touch: (bullet, fighter) => bullet.pierce(fighter) };
const appointed: Kind = {
  // The bullet is not turned towards its target but flies the way its owner faced.
  begin: (bullet) => {
    bullet.target = appointedTarget(bullet.row.appointBulletTarget, bullet.owner, bullet.skill);
    if (!bullet.target) bullet.delete();
  },
  touch: (bullet, fighter) => bullet.strikeAppointed(fighter),
};

const kinds: Record<number, Kind> = {
  [BULLET_SKILL_TYPE.NORMAL]: straight,
  [BULLET_SKILL_TYPE.MULTI]: straight,
  [BULLET_SKILL_TYPE.PENETRATE]: straight,
  [BULLET_SKILL_TYPE.APPOINT]: appointed,
  [BULLET_SKILL_TYPE.TWO_WAY]: {
    // The direction is set here once and does not follow the target. Without a target the bullet
    // flies out its range, since `meet` then accepts nobody.
    begin: (bullet) => {
      bullet.target = weakestOfAll(bullet.owner);
      if (bullet.target) bullet.turnTo(bullet.target);
    },
    touch: (bullet, fighter) => bullet.meet(fighter),
  },
  [BULLET_SKILL_TYPE.CATAPULT]: {
    aim: (bullet) => {
      // Asked before each step of the chase, so the bullet can also end halfway to its next
      // target.
      if (bullet.isChasing && living(bullet.owner, false).length < 2) {
        bullet.delete();
        return false;
      }
      return bullet.chase((target) => bullet.bounce(target));
    },
    touch: (bullet, fighter) => {
      if (!bullet.isChasing) bullet.bounce(fighter);
    },
  },
  [BULLET_SKILL_TYPE.CATAPULT_ONCE]: {
    begin: (bullet) => bullet.startList(bounceList(bullet.owner)),
    aim: (bullet) => bullet.chase((target) => bullet.bounce(target)),
  },
  [BULLET_SKILL_TYPE.CURE]: {
    begin: (bullet) => {
      const friends = cureList(bullet.owner);
      // A friend alone in the list gets no heal.
      if (friends.length < 2) bullet.delete();
      else bullet.startList(friends);
    },
    aim: (bullet) => bullet.chase((target) => bullet.cure(target)),
  },
};

/** The bullet of a skill. What it does to whom stands in its row. */
export class BulletSkill extends Bullet {
  /** The one it is aimed at. */
  target: BaseHero | null = null;
  /** It flies from one of a list to the next. */
  isChasing = false;
  private list: readonly BaseHero[] = [];
  private targetIdx = 0;
  /** Strikes or heals so far; they weaken or strengthen the next ones. */
  private attackNum = 0;
  private readonly struck: BaseHero[] = [];
  /** Seconds left of the pause after a bounce or a heal. */
  private pause: number | null = null;
  private readonly kind: Kind;

  constructor(
    owner: BaseHero,
    readonly skill: HeroSkill,
    readonly row: Required<HeroBulletSkillsRow>,
    private readonly freight: Freight,
    start: Point,
  ) {
    super(owner, row.bulletRes, start, row.bulletSpeed, row.bulletRange, row.bulletSize || 1);
    // A `bulletTarget` without an entry gets no hooks: the bullet flies until its range is used up
    // and touches without effect.
    this.kind = kinds[row.bulletTarget] ?? {};
    // Has to come last: `begin` reads the row, the skill and the owner and may set the target or
    // the list, which the field initialisers would reset if it ran within `super`.
    this.kind.begin?.(this);
  }

  protected isResting(dt: number): boolean {
    if (this.pause === null) return false;
    // A pause of 0.1 at 0.04 a frame takes three resting frames (0.06, 0.02, -0.02), and the
    // fourth flies on. Resting uses up no range. A pause of 0 costs no frame, yet until the next
    // update it keeps `bounce` and `cure` from acting again.
    if (this.pause > 0) {
      this.pause -= dt;
      return true;
    }
    this.pause = null;
    // The target may have moved to the other side during the pause.
    if (this.target) this.turnTo(this.target);
    return false;
  }

  protected aim(): boolean {
    return this.kind.aim?.(this) ?? true;
  }

  protected onTouch(fighter: BaseHero): void {
    if (fighter.isStanding) this.kind.touch?.(this, fighter);
  }

  turnTo({ x }: BaseHero): void {
    this.direction = this.x > x ? -1 : 1;
  }

  // Lists of targets.

  startList(list: readonly BaseHero[]): void {
    this.isChasing = true;
    this.list = list;
    // With an empty list the target stays null, and the bullet flies straight on without striking
    // until its range ends.
    if (list.length === 0) return;
    if (list[0]!.isStanding) this.take(0);
    else this.next(0);
  }

  private take(index: number): void {
    this.targetIdx = index;
    this.target = this.list[index]!;
    this.turnTo(this.target);
  }

  /** The next who still stands. Only a `CATAPULT` bullet begins the list again. */
  private next(from: number): void {
    if (this.isDelete) return;
    const { length } = this.list;
    // Tries each entry at most once, starting behind `from`. In a list of three, a `CATAPULT`
    // bullet at index 1 tries 2, 0 and lastly 1 itself; other kinds try 2 and are then deleted.
    for (let i = 0, at = from; i < length; i++) {
      at = at >= length - 1 ? 0 : at + 1;
      if (at === 0 && this.row.bulletTarget !== BULLET_SKILL_TYPE.CATAPULT) break;
      if (!this.list[at]!.isStanding) continue;
      this.take(at);
      return;
    }
    this.delete();
  }

  /** Keeps after the target and deals with it once its middle is reached. */
  chase(deal: (target: BaseHero) => void): boolean {
    const { target } = this;
    // Returning false skips this frame's step, so the bullet first moves towards the new target in
    // the next frame.
    if (this.isChasing && target && !target.isStanding) {
      this.next(this.targetIdx);
      return false;
    }
    // The pause that `deal` may set takes hold with the next update; in this frame a bullet that
    // was not deleted still moves its step.
    if (target && this.touches(target, coreOf)) deal(target);
    return true;
  }

  // Strikes.

  /** A straight bullet strikes whom it touches, or everybody around. */
  pierce(fighter: BaseHero): void {
    if (fighter.camp === this.owner.camp) return;
    this.strikeAround(fighter);
    this.giveEnergy();
    // `attackNum` has grown by each fighter struck, not by each touch: with `bulletPenetrate` 3,
    // an area strike on three fighters ends the bullet at its first touch.
    if (this.row.bulletPenetrate <= this.attackNum || this.row.bulletPenetrate <= 0) this.delete();
  }

  /** One bounce: the fighter, or everybody around it, then on to the next. */
  bounce(fighter: BaseHero): void {
    if (!fighter.isStanding || fighter.camp === this.owner.camp || this.isDelete || this.pause !== null) return;
    this.pause = this.row.bulletCatapultInterval;
    this.strikeAround(fighter);
    this.giveEnergy();
    // The contact that starts the chase is not counted. With `bulletCatapult` 3, a `CATAPULT`
    // bullet can strike at four stops, while `CATAPULT_ONCE`, which chases from the start, has
    // three.
    if (this.isChasing) this.attackNum++;
    if (!this.isChasing) {
      this.list = bounceList(this.owner);
      // A fighter missing from the list gives -1, from which `next` goes on to index 0.
      this.targetIdx = this.list.indexOf(fighter);
    }
    // Must be read before `isChasing` is set, as it concerns the first contact alone.
    const isAlone = !this.isChasing && this.list.length < 2;
    this.isChasing = true;
    if (isAlone || this.attackNum >= this.row.bulletCatapult) this.delete();
    else this.next(this.targetIdx);
  }

  private strikeAround(direct: BaseHero): void {
    const range = this.row.bulletHurtRange;
    const isArea = range > 0;
    // Distance is measured from the bullet, not from the fighter touched: at x 500 with a range of
    // 100, those from 400 to 600 are struck. Standing is asked again before each strike, because
    // the list was made before the first.
    const struck = isArea ? living(this.owner, false).filter(({ x }) => Math.abs(x - this.x) <= range) : [direct];
    for (const fighter of struck) if (fighter.isStanding) this.strikeOne(fighter, direct, isArea);
  }

  private strikeOne(fighter: BaseHero, direct: BaseHero, isArea: boolean): void {
    const { row } = this;
    const isStraight = this.kind === straight;
    const isSecondary = isArea && fighter !== direct;
    const isBlocked = this.isBlockedBy(fighter);
    // Blocking ends a bullet that pierces no further, but this strike still goes on; the block
    // withholds the carried effects below.
    if (isBlocked && isStraight && row.bulletPenetrate <= 1) this.delete();
    if (isStraight && !this.mayStrike(fighter)) return;

    let skillHurt = this.picks.range(row.bulletHurt);
    let real = this.picks.range(row.bulletHurt1);
    if (isSecondary && row.bulletHurtRange1.length > 0) {
      // The range for bystanders replaces only a part that was above zero, so a bullet without
      // real damage deals none to them either.
      if (skillHurt > 0) skillHurt = this.picks.range(row.bulletHurtRange1);
      if (real > 0) real = this.picks.range(row.bulletHurtRange1);
    }
    const noEnergy = row.inheritEnergy !== 0 || (row.bulletRangeEnergy === 1 && isSecondary);
    if (isStraight) this.struck.push(fighter);
    const dodge = this.hit(fighter, skillHurt, real, { noEnergy, mayHaveBonus: !isArea || row.bulletHurtRange3 <= 0 });
    if (isBlocked || (isSecondary && row.bulletHurtRange2 <= 0)) return;
    // One dodge, that of the strike itself, decides for all debuffs here; `strikeTarget` draws one
    // for each effect instead.
    this.deliver(this.freight.debuffs, BUFF_ASSORT.DEBUFF, fighter, fighter, () => dodge);
    this.deliver(this.freight.buffs, BUFF_ASSORT.BUFF, fighter, direct);
  }

  /** Each fighter once; a `MULTI` bullet as often as its row says. */
  private mayStrike(fighter: BaseHero): boolean {
    // With `bulletStrikeNum` 2, a fighter already listed twice in `struck` is refused a third
    // strike.
    const times = this.row.bulletTarget === BULLET_SKILL_TYPE.MULTI ? this.row.bulletStrikeNum : 1;
    return this.struck.filter((known) => known === fighter).length < times;
  }

  /** An appointed bullet deals with its own target only, debuffs first. */
  strikeAppointed(fighter: BaseHero): void {
    if (fighter !== this.target) return;
    this.strikeTarget(fighter);
    this.attackNum++;
    this.giveEnergy();
    if (this.row.bulletPenetrate <= this.attackNum || this.row.bulletPenetrate <= 0) this.delete();
  }

  /** A two-way bullet heals a friend and strikes an enemy. */
  meet(fighter: BaseHero): void {
    if (fighter !== this.target) return;
    if (fighter.camp === this.owner.camp) {
      const amount = this.healing(fighter, this.picks.range(this.row.bulletHurt1));
      this.heal(fighter, amount, BATTLE_CHECK_TYPE.BULLET_ADD_HP, 1);
    } else {
      this.strikeTarget(fighter);
    }
    this.giveEnergy();
    this.delete();
  }

  private strikeTarget(fighter: BaseHero): void {
    const { row } = this;
    // Blocking keeps the debuffs off and ends the bullet, yet the damage below is still dealt.
    if (this.isBlockedBy(fighter)) {
      this.delete();
    } else {
      const debuffs = this.freight.debuffs.filter(
        ({ target }) => target === SKILL_TARGET.ENEMY_HITED || target === SKILL_TARGET.WORLD,
      );
      // Drawn before the hit and apart from its dodge, so a fighter may escape a debuff and still
      // take the damage.
      const dodges = () => row.dodge > 0 && this.owner.radMgr.chance(fighter.dodge);
      this.deliver(debuffs, BUFF_ASSORT.DEBUFF, fighter, fighter, dodges);
    }
    const skillHurt = this.picks.range(row.bulletHurt);
    const real = this.picks.range(row.bulletHurt1);
    this.hit(fighter, skillHurt, real, { noEnergy: row.inheritEnergy === 1, mayHaveBonus: true });
  }

  /** Tells whether the fighter dodged. */
  private hit(
    fighter: BaseHero,
    skillHurt: number,
    real: number,
    { noEnergy, mayHaveBonus }: { noEnergy: boolean; mayHaveBonus: boolean },
  ): boolean {
    const { row, owner, skill } = this;
    const damage = bulletDamage(owner, fighter, {
      row,
      skillId: skill.skillId,
      skillHurt,
      real,
      attenuation: this.attenuation,
      mayHaveBonus,
    });
    // With `bulletRepelReduce` 0.3 the share runs 1, 0.7, 0.4, 0.1 and then -0.2, which is raised
    // to 0 below so that the push never turns round.
    const repel = faded(this.attackNum, row.bulletRepelReduce, row.bulletRepelEnhance);
    // Counted once damage and push are reckoned, so the first strike has its full strength. Other
    // kinds count in their own methods.
    if (this.kind === straight) this.attackNum++;
    fighter.changeHeroState(HERO_STATE.REPEL, {
      enemy: owner,
      damage,
      isBullet: true,
      interrupt: row.bulletRangeInterrupt !== 0,
      independRepel: owner.repel * row.inherit * Math.max(0, repel),
      enemyProp: owner,
      bulletRes: row.bulletRes,
      damageType: DAMAGE_TYPE.SKILL,
      noFloor: row.hurtDefend === 1,
      bulletSuck: row.vampirism === 1,
      bulletTransDamage: row.bulletChangeLife,
      noEnergy,
    });
    return damage.dodge;
  }

  private get attenuation(): number {
    const { bulletTarget, penetrationBulletDamage: listed, bulletHurtReduce, bulletHurtEnhance } = this.row;
    if (bulletTarget === BULLET_SKILL_TYPE.PENETRATE) {
      // Strikes beyond the list keep its last entry: with 1, 0.8, 0.6 the fourth strike also gets
      // 0.6. An empty list gives 1.
      return listed[Math.min(this.attackNum, listed.length - 1)] || 1;
    }
    return faded(this.attackNum, bulletHurtReduce, bulletHurtEnhance);
  }

  // Heals.

  /** A friend that blocks the bullet is passed over. */
  cure(fighter: BaseHero): void {
    if (this.isDelete || this.pause !== null) return;
    if (this.isBlockedBy(fighter)) {
      // Passing over costs neither a pause nor one of the `bulletTreatment` heals.
      this.next(this.targetIdx);
      return;
    }
    const { row } = this;
    this.pause = row.bulletCatapultInterval;
    const fade = faded(this.attackNum, row.bulletHurtReduce, row.bulletHurtEnhance);
    const isWeak = row.cureTriggerCondition === 1 && fighter.lifeShare < (row.cureEffectNum[0] ?? 0);
    // The bonus for a weak friend multiplies the share: 0.5 with a bonus of 0.4 becomes 0.7.
    const share = this.picks.range(row.bulletHurt) * (1 + (isWeak ? this.picks.range(row.cureAdd) : 0));
    this.heal(fighter, this.healing(fighter, share) * fade, BATTLE_CHECK_TYPE.BULLET_RECOVERY, fade);
    this.giveEnergy();
    this.attackNum++;
    if (this.attackNum >= row.bulletTreatment) this.delete();
    else this.next(this.targetIdx);
  }

  private healing(fighter: BaseHero, share: number): number {
    const { owner } = this;
    // However far recovery is lowered, a fifth remains. Attack 1000, share 0.5, `cureEffect` 0.2,
    // `heal` 0.1 and recovery 0.1 give 1000 × 0.5 × 1.3 × 0.2 = 130.
    const recovery = Math.max(0.2, fighter.finalLifeRecovery);
    return strongestAttack(owner) * share * (1 + owner.cureEffect + fighter.heal) * recovery;
  }

  private heal(fighter: BaseHero, amount: number, type: BATTLE_CHECK_TYPE, attenuation: number): void {
    const { battleData, screen } = this.battle;
    // The length is read before the push, so `index` is the record's own place in the list.
    battleData.push({
      attacker: fighterBlock(this.owner, false),
      hiteder: fighterBlock(fighter, false),
      realAdd: amount,
      finalLifeRecovery: fighter.finalLifeRecovery,
      bulletId: this.row.bulletId,
      attenuation,
      index: battleData.length,
      type,
    });
    fighter.gainLife(amount, this.owner);
    fighter.showBloodBar();
    screen.spark(fighter, this.resource);
    const buffs = this.freight.buffs.filter(({ target }) => target !== SKILL_TARGET.WORLD);
    this.deliver(buffs, BUFF_ASSORT.BUFF, fighter, fighter);
  }

  // What it brings along.

  private isBlockedBy(fighter: BaseHero): boolean {
    return fighter.buffMgr.getBulletBKB().includes(this.row.bulletId);
  }

  private giveEnergy(): void {
    // Given once per contact, however many fighters an area strike reaches.
    this.owner.energyMgr?.energyNumChange(this.row.bulletRecoveryRnergy);
  }

  private deliver(
    freight: readonly DeferredSkillBuff[],
    buffType: BUFF_ASSORT,
    struck: BaseHero,
    receiver: BaseHero,
    dodges: () => boolean = () => false,
  ): void {
    const { owner } = this;
    const releaserCamp = owner.camp;
    const own = buffType === BUFF_ASSORT.BUFF ? SKILL_TARGET.FIREND_HITED : SKILL_TARGET.ENEMY_HITED;
    for (const { realId, target, effectTarget, id1Arr, skillInfo } of freight) {
      // An effect on the field is borne by the battle at the place of the one struck, and no dodge
      // is drawn for it.
      if (target === SKILL_TARGET.WORLD) {
        BuffFactory.createBuff({
          buffId: realId,
          bearer: this.battle,
          releaser: owner,
          buffType,
          buffArr: id1Arr,
          pos: { x: struck.x, y: struck.y },
          scaleX: releaserCamp === 1 ? 1 : -1,
          disappear: skillInfo.isDisappear === 1,
          skillInfo,
          releaserCamp,
        });
        continue;
      }
      // Drawn once per effect, so all bearers of that effect share the result.
      const dodge = dodges();
      // An effect meant for the one hit goes to `receiver`; others go to the targets already
      // chosen in `effectTarget`.
      for (const bearer of target === own ? [receiver] : effectTarget) {
        const request = { releaser: owner, buffType, realBId: realId, id1Arr, skillInfo, mainBuff: null, dodge };
        bearer.addBuff({ ...request, releaserCamp });
      }
    }
  }

  private get picks() {
    return this.battle.picks;
  }
}

/** A bullet may grow weaker with each strike, or stronger. */
const faded = (strikes: number, reduce: number, enhance: number) =>
  reduce > 0 ? 1 - strikes * reduce : 1 + strikes * enhance;
