import { Node, type Point, Skeleton } from '../../engine';
import { SkeletonPlayer } from '../../engine/skeleton/SkeletonPlayer';
import type { BaseHero } from '../BaseHero';
import type { BattleManager } from '../BattleManager';
import { BaseBuff } from '../buff/BaseBuff';
import { BDebuff } from '../buff/BDebuff';
import { skeletons, spinePath } from '../skeletons';

/** Pixels above a head: the life bar, and the effects that hang over it. */
const HEAD_RISE = 15 + 40;

/** The pictures of all effects that a fighter holds, or of those that lie on the field. */
export class BuffView {
  private readonly pictures = new Map<BaseBuff, Picture>();

  constructor(
    private readonly bearer: BaseHero | BattleManager,
    private readonly behind: Node,
    private readonly inFront: Node,
  ) {}

  /** Game time, so that the effects stand still with the battle; `aside` is where the bearer is drawn beside its place. */
  update(dt: number, aside: Point = { x: 0, y: 0 }): void {
    const { bearer, pictures } = this;
    const effects = bearer.isHero
      ? bearer.buffMgr.getAllBuffByType(0)
      : bearer.fieldBuffs.filter((thing) => thing instanceof BaseBuff);
    for (const effect of effects) {
      if (!effect.isVisible || !effect.buffInfo.buffRes || pictures.has(effect)) continue;
      pictures.set(effect, new Picture(effect, effect.bearer ? this.inFront : this.behind));
    }
    for (const [effect, picture] of pictures) {
      if (effect.isVisible) picture.update(dt, aside);
      else {
        picture.node.destroy();
        pictures.delete(effect);
      }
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

  constructor(
    private readonly effect: BaseBuff,
    layer: Node,
  ) {
    const { terms, buffInfo, scaleX, scaleY } = effect;
    const path = spinePath('buff', buffInfo.buffRes);
    const size = terms.size || 1;
    this.player = new SkeletonPlayer(skeletons.get(path));
    if (effect instanceof BDebuff && effect.standsForBody) this.play('show', 'move');
    else this.play(terms.animation || 'loop');
    const skeleton = this.node.addComponent(Skeleton);
    skeleton.path = path;
    skeleton.watch(this.player);
    this.node.scaleX = scaleX * size;
    this.node.scaleY = scaleY * size;
    this.node.zIndex = terms.storey > 0 ? 5 : 1;
    layer.addChild(this.node);
  }

  update(dt: number, aside: Point): void {
    const { bearer, endAnimation, terms, x, y } = this.effect;
    const isSeen = !bearer || (bearer.isShown && !bearer.realDie);
    this.node.active = isSeen;
    const head = bearer && terms.hanging ? bearer.heroInfo.heroHeight * bearer.HERO_SCALE + HEAD_RISE : 0;
    this.node.setPosition(x + aside.x, y + aside.y + head);
    if (endAnimation && !this.isEnding) {
      this.isEnding = true;
      this.play(endAnimation);
    }
    this.player.update(dt);
  }

  private play(name: string, next?: string): void {
    this.player.play(name, name === 'loop', next ? () => this.player.play(next, true) : undefined);
  }
}
