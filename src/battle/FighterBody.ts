import { BATTLE_TYPE } from '../data/Const';
import type { HeroRow } from '../data/tables';
import { type EasingName, easings } from '../engine/easing';
import { SkeletonPlayer } from '../engine/skeleton/SkeletonPlayer';
import type { BattleManager } from './BattleManager';
import { DISTINGUISH, HERO_SPINE_NAME } from './enums';
import { problem } from './problem';
import { skeletons, spinePath } from './skeletons';
import { FighterStats } from './stats';
import type { FighterInitData, Point } from './types';

interface Move {
  tag: number;
  by: number;
  seconds: number;
  /** Seconds to stand still at the end. */
  rest: number;
  ease: EasingName;
  elapsed: number;
  done: number;
  onEnd: (() => void) | null;
}

/** How large a figure's skeleton stands on the field. */
const FIGURE_SCALE = { ordinary: 0.37, boss: 1, darkDoor: 0.32 };

/**
 * A fighter as a figure on the field: where it stands, how it moves, and the animations whose marks and ends drive what
 * it does.
 */
export abstract class FighterBody extends FighterStats {
  x: number;
  y: number;
  /** 1 faces right. */
  heroDirection: 1 | -1;
  /** False once its body was taken off the field. */
  isValid = true;
  isShown = true;
  isSmoking = false;
  /** Some effects show something else in place of the figure. */
  isSkeletonShown = true;
  skeleton: SkeletonPlayer;
  /** Scale of the skeleton: the figure's own, times what effects make of it. */
  bodyScale: number;
  private readonly baseScale: number;
  private bodyGoal: number;
  private bodyPace = 0;

  /** Size of the whole body. */
  readonly HERO_SCALE: number;
  private readonly moves: Move[] = [];
  /** Name of the animation that runs and has not ended. */
  private playing: string | null = null;
  /** The running animation is an attack's, from whose end the fighter goes on. */
  protected isSwinging = false;
  private onHitMark: (() => void) | null = null;

  constructor(
    readonly battleMgr: BattleManager,
    readonly heroInfo: HeroRow,
    { heroPos, direction, scale = 1, battleType }: FighterInitData,
  ) {
    super();
    this.x = heroPos.x;
    this.y = heroPos.y;
    this.heroDirection = direction;
    this.HERO_SCALE = scale;
    const kind = heroInfo.typeDistinguish === DISTINGUISH.BOSS ? 'boss' : 'ordinary';
    this.baseScale = FIGURE_SCALE[battleType === BATTLE_TYPE.DARK_DOOR ? 'darkDoor' : kind] * scale;
    this.bodyScale = this.baseScale;
    this.bodyGoal = this.baseScale;
    this.skeleton = this.newSkeleton();
  }

  /** Along the battle line; units a little above or below it are as near as if they stood on it. */
  distanceTo(other: Point): number {
    return Math.abs(this.x - other.x);
  }

  protected face(target: Point): void {
    this.heroDirection = this.x > target.x ? -1 : 1;
  }

  // Movement.

  /** Moves on one line add up, each by its own share. */
  move(
    tag: number,
    by: number,
    seconds: number,
    { ease = 'linear', rest = 0, onEnd = null }: { ease?: EasingName; rest?: number; onEnd?: (() => void) | null } = {},
  ): void {
    this.moves.push({ tag, by, seconds, rest, ease, elapsed: 0, done: 0, onEnd });
  }

  stopMoves(tag?: number): void {
    for (let i = this.moves.length - 1; i >= 0; i--) {
      if (tag === undefined || this.moves[i]!.tag === tag) this.moves.splice(i, 1);
    }
  }

  protected get isMoving(): boolean {
    return this.moves.length > 0;
  }

  /** Everybody has moved before anybody decides, so that the order of the list favours no side. */
  advance(dt: number): void {
    if (!this.isValid) return;
    for (const move of this.moves) {
      move.elapsed += dt;
      const share = move.elapsed >= move.seconds ? 1 : easings[move.ease](move.elapsed / move.seconds);
      const done = move.by * share;
      this.x += done - move.done;
      move.done = done;
    }
    const rest = this.bodyGoal - this.bodyScale;
    if (rest !== 0) this.bodyScale += Math.sign(rest) * Math.min(Math.abs(rest), this.bodyPace * dt);
  }

  protected endMoves(): void {
    for (let i = this.moves.length - 1; i >= 0; i--) {
      const move = this.moves[i];
      if (!move || move.elapsed < move.seconds + move.rest) continue;
      this.moves.splice(i, 1);
      move.onEnd?.();
    }
  }

  /** Glides to the body's own size × `proportion`. */
  resizeBody(proportion: number): void {
    this.bodyGoal = this.baseScale * proportion;
    this.bodyPace = Math.abs(this.bodyGoal - this.bodyScale) / 0.5;
  }

  /** Runs later, unless the fighter dies or revives meanwhile. */
  schedule(callback: () => void, seconds: number): void {
    this.battleMgr.timers.add(callback, seconds, 1, this);
  }

  // Animations.

  /** Nothing disturbs a death, and what plays already goes on; tells whether the animation was started. */
  changeHeroSpine(name: string, isLoop: boolean): boolean {
    if (this.playing === HERO_SPINE_NAME.DIE || (this.playing === name && !this.hasNewFigure)) return false;
    return this.play(name, isLoop, null, null);
  }

  /** The end always comes, unless another animation takes its place: with the next frame where there is no animation. */
  playOnce(name: string, { onHit = null, onEnd = null }: { onHit?: (() => void) | null; onEnd?: (() => void) | null }) {
    if (this.playing === HERO_SPINE_NAME.DIE) return;
    if (this.play(name, false, onHit, onEnd)) return;
    problem(`the skeleton ${this.spinePath} has no animation "${name}"`);
    if (onEnd) this.schedule(onEnd, 0);
  }

  /** An attack is over when its animation is. */
  playAttack(name: string, onHit: () => void, onEnd: () => void): void {
    this.playOnce(name, {
      onHit,
      onEnd: () => {
        this.isSwinging = false;
        onEnd();
      },
    });
    this.isSwinging = true;
  }

  private play(name: string, isLoop: boolean, onHit: (() => void) | null, onEnd: (() => void) | null): boolean {
    if (this.hasNewFigure) this.skeleton = this.newSkeleton();
    if (!this.skeleton.data.animations.has(name)) return false;
    this.isSwinging = false;
    this.playing = name;
    this.onHitMark = onHit;
    this.skeleton.play(name, isLoop, () => {
      this.playing = null;
      onEnd?.();
    });
    return true;
  }

  /** The real figure may come after the fighter was made. */
  private get hasNewFigure(): boolean {
    return this.skeleton.data !== skeletons.get(this.spinePath);
  }

  get spinePath(): string {
    return spinePath('hero', this.heroInfo.animation1);
  }

  private newSkeleton(): SkeletonPlayer {
    const skeleton = new SkeletonPlayer(skeletons.get(this.spinePath));
    skeleton.onEvent = (mark) => {
      if (mark === 'atk_event') this.onHitMark?.();
    };
    return skeleton;
  }

  /** Null is the figure's own look; a skeleton without the skin keeps it. */
  wearSkin(name: string | null): void {
    if (name === null || this.skeleton.data.skins.has(name)) this.skeleton.setSkin(name);
  }

  hideSkeleton(): void {
    this.isSkeletonShown = false;
  }

  showSkeleton(): void {
    this.isSkeletonShown = true;
  }

  /** A point of the figure on the field; null without the bone. */
  bonePoint(bone: string): Point | null {
    const place = this.skeleton.bone(bone);
    return place && { x: this.x + place.x * this.bodyScale * this.heroDirection, y: this.y + place.y * this.bodyScale };
  }
}
