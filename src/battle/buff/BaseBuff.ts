import type { HeroSkillsRow } from '../../data/tables';
import type { BaseHero } from '../BaseHero';
import type { BattleManager } from '../BattleManager';
import { type BUFF_ASSORT, HERO_STATE } from '../enums';
import { spinePath } from '../skeletons';
import type { BuffCreateInfo, BuffRequest, BuffSnapshot } from '../types';
import { keyOf, recordIdOf, SUB_BUFF_EFF_TARGET, SUB_BUFF_EFF_TYPE } from './ids';
import type { BuffRow, DebuffRow, Terms } from './terms';

/** Seconds between two of an effect's floating words. */
const WORD_SECONDS = 0.5;

/**
 * One effect of a running battle, on a fighter or on a place of the field: its clocks, its aura and its end. What it
 * does in between is told by its row and its kind.
 */
export abstract class BaseBuff {
  abstract readonly buffType: BUFF_ASSORT;

  readonly buffId: number;
  readonly key: number;
  /** The levels whose rows are in `buffInfo`. */
  readonly buffArr: readonly number[];
  readonly skillInfo: HeroSkillsRow;
  readonly battle: BattleManager;
  /** None for an effect that lies on the field. */
  readonly bearer: BaseHero | null;
  /** None when the battle itself released it. */
  readonly releaser: BaseHero | null;
  /** The side that it counts for; 0 for neither. */
  readonly releaserCamp: number;
  /** The aura that gave it. */
  readonly subBuffParent: BaseBuff | null;

  /** Scale of its picture; a negative one mirrors it. */
  readonly scaleX: number;
  readonly scaleY: number;

  /** Seconds that it lasts, after all resistances. */
  realDuration: number;
  /** How often its amounts have shrunk. */
  attenuationCnt = 0;
  /** Removed by a cleanse. */
  isCleanDel = false;
  /** The animation that it plays out before it goes; empty unless it is ending. */
  endAnimation = '';

  private readonly endsWithReleaser: boolean;
  private readonly place: { readonly x: number; readonly y: number };
  private elapsed = 0;
  private fadeTime = 0;
  private visualTime = 0;
  private visualGone = false;
  private isSpreading = false;
  private isDelete = false;
  private endsIn = 0;
  private isOver = false;
  private block: BuffSnapshot | null = null;

  constructor(
    info: BuffCreateInfo,
    readonly buffInfo: BuffRow | DebuffRow,
    readonly terms: Terms,
    kind: BUFF_ASSORT,
  ) {
    const { bearer, releaser } = info;
    this.buffId = info.buffId;
    this.key = keyOf(info.buffId, kind);
    this.buffArr = info.buffArr;
    this.skillInfo = info.skillInfo;
    this.battle = bearer.isHero ? bearer.battleMgr : bearer;
    this.bearer = bearer.isHero ? bearer : null;
    this.releaser = releaser.isHero ? releaser : null;
    this.releaserCamp = info.releaserCamp;
    this.subBuffParent = info.mainBuff instanceof BaseBuff ? info.mainBuff : null;
    const { image, image1 } = buffInfo;
    const mirrored = (image > 0 && info.releaserCamp !== 1) !== (image1 > 0 && this.bearer?.camp !== 1);
    this.scaleY = info.scale ?? 1;
    this.scaleX = this.scaleY * (info.scaleX ?? 1) * (mirrored ? -1 : 1);
    this.endsWithReleaser = info.disappear;
    this.place = info.pos ?? { x: 0, y: 0 };
    this.realDuration = buffInfo.duration;
  }

  /** Where its ranges are measured from. */
  get x(): number {
    return (this.bearer ?? this.place).x;
  }

  get y(): number {
    return (this.bearer ?? this.place).y;
  }

  /** Its picture is on the screen, or would be if the row had one. */
  get isVisible(): boolean {
    return !this.visualGone && !this.isOver;
  }

  /** It does nothing any more. */
  get isEnded(): boolean {
    return this.isOver;
  }

  /** What its picture plays at its end; empty for most. */
  get lastAnimation(): string {
    return '';
  }

  /** Begins, and joins its bearer's effects. */
  start(): void {
    this.begin();
    if (this.bearer) this.bearer.buffMgr.addBuff(this);
    else this.battle.fieldBuffs.push(this);
  }

  update(dt: number): void {
    if (this.endsIn > 0 && (this.endsIn -= dt) <= 0) this.finish();
    if (this.isOver) return;
    this.tick(dt);
    if (this.isOver) return;
    this.ageVisual(dt);
    if (!this.isOver && this.buffInfo.isMainBuff > 0) this.spread();
  }

  /** Ends the effect; without delay when `atOnce` is set, otherwise once its end animation is over. */
  delete(atOnce = false): void {
    if (!this.isDelete) {
      this.isDelete = true;
      this.takeBack();
      this.endAnimation = atOnce || this.visualGone || !this.buffInfo.buffRes ? '' : this.lastAnimation;
      if (this.endAnimation) {
        this.endsIn = this.battle.animationSeconds(spinePath('buff', this.buffInfo.buffRes), this.endAnimation);
      }
      if (this.endsIn <= 0) this.finish();
    } else if (atOnce) this.finish();
  }

  /** Takes its picture away with the next frame; the effect stays. */
  expireVisual(): void {
    this.visualTime = Number.POSITIVE_INFINITY;
  }

  /** Begins its time anew. Shrinking and the aura go on where they were. */
  resetDuration(): void {
    this.elapsed = 0;
    if (!this.visualGone) this.visualTime = 0;
    this.restartClocks();
  }

  /** What it gives, or takes, of its i-th attribute right now. */
  amount(i: number): number {
    const { amounts, extras, fadeSeconds, fades } = this.terms;
    const full = (amounts[i] ?? 0) + (extras.length > 0 && this.hasExtras() ? (extras[i] ?? 0) : 0);
    return fadeSeconds > 0 ? Math.max(0, full - this.attenuationCnt * (fades[i] ?? 0)) : full;
  }

  /** Called whenever its bearer's stats are worked out anew. */
  apply(): void {
    this.terms.attributes.forEach((name, i) => {
      this.applyOnce(name, i);
    });
  }

  /** The effect as records write it; `hTl` only stands in its bearer's list and in records of that very heal. */
  source(): BuffSnapshot {
    return {
      buffId: recordIdOf(this.buffId, this.buffType),
      releaserCamp: this.releaserCamp,
      releaserId: this.releaser?.recordId ?? 0,
      attenuation: this.attenuationCnt,
      fromFatherId: this.releaser?.fatherId ?? 0,
      time: this.realDuration,
    };
  }

  /** As `source`, for its bearer's list. The same object comes back until something in it has changed. */
  snapshot(): BuffSnapshot {
    const { hurtChangeLifeCur: hTl } = this;
    if (this.block?.attenuation === this.attenuationCnt && this.block.hTl === hTl) return this.block;
    const { fromFatherId, time, ...block } = this.source();
    this.block = { ...block, ...(this.releaser && { fromFatherId }), time, hTl };
    return this.block;
  }

  /** Life made from damage so far. */
  get hurtChangeLifeCur(): number {
    return 0;
  }

  /** Asks a fighter to take another effect of the same kind, from the same releaser. */
  pass(id: number, to: BaseHero): void {
    if (id !== 0 && !to.buffMgr.isClearing) to.addBuff(this.request(id, null, this.releaserCamp));
  }

  /** Fighters on their feet within a distance, in the battle's order. */
  inRange(range: number, accept: (fighter: BaseHero) => boolean): BaseHero[] {
    const { x } = this;
    return this.battle.allPList.filter(
      (fighter) => fighter.isStanding && accept(fighter) && Math.abs(x - fighter.x) <= range,
    );
  }

  protected isEnemy = (fighter: BaseHero): boolean => fighter.camp !== this.releaserCamp;

  /** What happens before it joins its bearer's effects. */
  protected abstract begin(): void;
  /** What it does every so often. */
  protected abstract checkContinue(dt: number): void;
  protected abstract restartClocks(): void;
  /** Whether the condition for the extra amounts holds. */
  protected abstract hasExtras(): boolean;
  /** What an attribute does that is no stat. */
  protected abstract applyOnce(name: string, i: number): void;
  /** The first step of its end: whatever it did to its bearer by hand. */
  protected abstract takeBack(): void;
  /** The last step of its end. */
  protected abstract checkInstant(): void;

  /** Shows its words one after the other, as long as it lasts. */
  protected say(words: readonly string[], style: 'buff' | 'debuff'): void {
    const { bearer } = this;
    if (!bearer) return;
    words.forEach((word, i) => {
      bearer.schedule(() => {
        if (!this.isOver) this.battle.screen.word(bearer, word, style);
      }, i * WORD_SECONDS);
    });
  }

  /** A tick that ends the effect still does everything that falls due in it. */
  private tick(dt: number): void {
    if (this.elapsed >= this.realDuration) this.delete();
    this.fade(dt);
    this.elapsed += dt;
    this.checkContinue(dt);
    if (this.endsWithReleaser && !(this.releaser?.isValid && !this.releaser.realDie)) this.delete();
  }

  private fade(dt: number): void {
    const { fadeSeconds } = this.terms;
    if (!(fadeSeconds > 0) || (this.fadeTime += dt) < fadeSeconds) return;
    this.fadeTime = 0;
    this.attenuationCnt++;
    this.bearer?.buffMgr.updateBuffList();
  }

  /** An effect that only waits for its end animation goes with its picture. */
  private ageVisual(dt: number): void {
    if (this.visualGone || (this.visualTime += dt) < this.buffInfo.animationTime) return;
    this.visualGone = true;
    if (this.isDelete) this.finish();
  }

  private finish(): void {
    if (this.isOver) return;
    this.isOver = true;
    const { bearer, battle } = this;
    if (bearer) {
      bearer.buffMgr.removeBuff(this);
      if (bearer.bloodBar.buffObj === this) bearer.bloodBar.removeShield();
    } else {
      const place = battle.fieldBuffs.indexOf(this);
      if (place >= 0) battle.fieldBuffs.splice(place, 1);
    }
    if (this.buffInfo.isMainBuff > 0) this.deleteMainBuff();
    if (!bearer) this.releaser?.buffMgr.checkDisappearTrigger(this);
    else if (
      bearer.heroState === HERO_STATE.DIZZY &&
      bearer.buffMgr.getDizzyBuffCnt() === 0 &&
      !bearer.isAttack &&
      !bearer.isFightEnd &&
      !bearer.repelState
    ) {
      bearer.changeHeroSpine('idle', true);
      bearer.changeHeroState(HERO_STATE.IDLE);
    }
    this.checkInstant();
  }

  /**
   * The aura. It asks the fighters in range again with every frame; how many copies they take is for the row of what it
   * gives. From the second frame on, an entry that gives once also ends the round for those behind it.
   */
  private spread(): void {
    const isFirst = !this.isSpreading;
    this.isSpreading = true;
    const { subBuffEffectType, subBuffTarget, subBuffId, subBuffRange } = this.buffInfo;
    for (const [i, mode] of subBuffEffectType.entries()) {
      if (mode === SUB_BUFF_EFF_TYPE.IN_SCOPE_ONCE && !isFirst) return;
      const stays = mode === SUB_BUFF_EFF_TYPE.IN_SCOPE;
      if (!stays && mode !== SUB_BUFF_EFF_TYPE.IN_SCOPE_ONCE) continue;
      for (const id of subBuffId) {
        if (id === 0) continue;
        const request = this.request(id, this, this.releaser ? this.releaserCamp : 0);
        for (const fighter of this.getTargetByType(subBuffTarget[i])) {
          if (!fighter.isStanding) continue;
          if (Math.abs(this.x - fighter.x) <= subBuffRange) fighter.addBuff(request);
          else if (stays) fighter.buffMgr.deleteBuffById(keyOf(id, this.buffType), this);
        }
      }
    }
  }

  private deleteMainBuff(): void {
    const { subBuffEffectType, subBuffTarget, subBuffId } = this.buffInfo;
    subBuffEffectType.forEach((mode, i) => {
      const id = subBuffId[i];
      if (mode !== SUB_BUFF_EFF_TYPE.IN_SCOPE || !id) return;
      for (const fighter of this.getTargetByType(subBuffTarget[i])) {
        fighter.buffMgr.deleteBuffById(keyOf(id, this.buffType), this);
      }
    });
  }

  private getTargetByType(group: number | undefined): BaseHero[] {
    const isFriend = ({ camp }: BaseHero) => camp === this.releaserCamp;
    const accept = {
      [SUB_BUFF_EFF_TARGET.IN_SCOPE_ALL_FRIEND]: isFriend,
      [SUB_BUFF_EFF_TARGET.IN_SCOPE_ALL_ENEMY]: this.isEnemy,
      [SUB_BUFF_EFF_TARGET.IN_SCOPE_FRIEND_ID_310]: (fighter: BaseHero) => isFriend(fighter) && fighter.heroId === 310,
    }[group ?? 0];
    return accept
      ? this.battle.allPList.filter((fighter) => fighter.isValid && !fighter.realDie && accept(fighter))
      : [];
  }

  private request(id: number, mainBuff: BaseBuff | null, releaserCamp: number): BuffRequest {
    return {
      releaser: this.releaser ?? this.battle,
      buffType: this.buffType,
      realBId: id,
      id1Arr: this.buffArr,
      skillInfo: this.skillInfo,
      mainBuff,
      dodge: false,
      releaserCamp,
    };
  }
}
