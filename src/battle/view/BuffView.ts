import { Node, type Point, Skeleton } from '../../engine';
import { SkeletonPlayer } from '../../engine/skeleton/SkeletonPlayer';
import type { BaseHero } from '../BaseHero';
import type { BattleManager } from '../BattleManager';
import { BaseBuff } from '../buff/BaseBuff';
import { BDebuff } from '../buff/BDebuff';
import { skeletons, spinePath } from '../skeletons';

/** Pixels above a head: the life bar, and the effects that hang over it. */
const HEAD_RISE = 15 + 40;
/** A picture's own time may run out a frame before the effect does; so long it waits for the effect's end. */
const PATIENCE_SECONDS = 0.05;

/** The pictures of all effects that a fighter holds, or of those that lie on the field. */
export class BuffView {
  private readonly pictures = new Map<BaseBuff, Picture>();

  constructor(
    private readonly bearer: BaseHero | BattleManager,
    private readonly behind: Node,
    private readonly inFront: Node,
    /** How much larger than it is the bearer is drawn. */
    private readonly grown = 1,
  ) {}

  /** Game time, so that the effects stand still with the battle; `aside` is where the bearer is drawn beside its place. */
  update(dt: number, aside: Point = { x: 0, y: 0 }): void {
    const { bearer, pictures } = this;
    const effects = bearer.isHero
      ? bearer.buffMgr.getAllBuffByType(0)
      : bearer.fieldBuffs.filter((thing) => thing instanceof BaseBuff);
    for (const effect of effects) {
      if (!effect.isVisible || !effect.buffInfo.buffRes || pictures.has(effect)) continue;
      pictures.set(effect, new Picture(effect, effect.bearer ? this.inFront : this.behind, this.grown));
    }
    for (const [effect, picture] of pictures) {
      if (picture.update(dt, aside)) continue;
      picture.node.destroy();
      pictures.delete(effect);
    }
  }

  destroy(): void {
    for (const { node } of this.pictures.values()) node.destroy();
    this.pictures.clear();
  }
}

class Picture {
  readonly node = new Node('Buff');
  private readonly player: SkeletonPlayer;
  private isEnding = false;
  /** Seconds since the effect has given it up. */
  private orphaned = 0;

  constructor(
    private readonly effect: BaseBuff,
    layer: Node,
    private readonly grown: number,
  ) {
    const { terms, buffInfo, scaleX, scaleY } = effect;
    const path = spinePath('buff', buffInfo.buffRes);
    this.player = new SkeletonPlayer(skeletons.get(path));
    if (effect instanceof BDebuff && effect.standsForBody) this.play('show', 'move');
    else this.play(terms.animation || 'loop');
    const skeleton = this.node.addComponent(Skeleton);
    skeleton.path = path;
    skeleton.watch(this.player);
    const size = (terms.size || 1) * grown;
    this.node.scaleX = scaleX * size;
    this.node.scaleY = scaleY * size;
    this.node.zIndex = terms.storey > 0 ? 5 : 1;
    layer.addChild(this.node);
  }

  /** False once there is nothing more to be seen of it. */
  update(dt: number, aside: Point): boolean {
    const { bearer, endAnimation, isVisible, terms, x, y } = this.effect;
    if (!isVisible && !this.lingers(dt)) return false;
    const isSeen = !bearer || (bearer.isShown && !bearer.realDie);
    this.node.active = isSeen;
    const head = bearer && terms.hanging ? bearer.heroInfo.heroHeight * bearer.HERO_SCALE * this.grown + HEAD_RISE : 0;
    this.node.setPosition(x + aside.x, y + aside.y + head);
    if (endAnimation) this.end(endAnimation);
    this.player.update(dt);
    return true;
  }

  /** A shield bursts for all to see, whether it was broken or its time is up; the effect itself need not wait for it. */
  private lingers(dt: number): boolean {
    const { battle, bearer, isEnded, lastAnimation } = this.effect;
    if (!lastAnimation || !bearer?.isStanding || battle.isOver) return false;
    const isGone = isEnded || bearer.bloodBar.getShield() <= 0;
    if (isGone && !this.isEnding) {
      this.end(lastAnimation);
      this.orphaned = 0;
    }
    this.orphaned += dt;
    return (
      this.orphaned <=
      (this.isEnding ? (this.player.data.animations.get(lastAnimation)?.duration ?? 0) : PATIENCE_SECONDS)
    );
  }

  private end(animation: string): void {
    if (this.isEnding) return;
    this.isEnding = true;
    this.play(animation);
  }

  private play(name: string, next?: string): void {
    this.player.play(name, name === 'loop', next ? () => this.player.play(next, true) : undefined);
  }
}
