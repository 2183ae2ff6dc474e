import { Node, type Point, Skeleton, Sprite } from '../../engine';
import { SkeletonPlayer } from '../../engine/skeleton/SkeletonPlayer';
import type { BaseHero } from '../BaseHero';
import type { BattleManager } from '../BattleManager';
import { BaseBuff } from '../buff/BaseBuff';
import { BDebuff } from '../buff/BDebuff';
import { skeletons, spinePath } from '../skeletons';
import { isSign } from './signs';

/** Pixels above a head at which effects hang. */
const HEAD_RISE = 34;
/** So long the picture of an effect is seen that only a sign stands for afterwards. */
const FLASH_SECONDS = 0.7;
const FADE_SECONDS = 0.25;
const SIGN = { size: 28, step: 29, most: 4 };
/** These spread their light or their wings behind the body. */
const behindBody = new Set(['wings', 'sun', 'garden']);
/** A picture's own time may run out a frame before the effect does; so long it waits for the effect's end. */
const PATIENCE_SECONDS = 0.05;

/** The pictures of all effects that a fighter holds, or of those that lie on the field. */
export class BuffView {
  /** A row of small signs around its own middle. */
  readonly signs = new Node('Signs');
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
    let isNew = false;
    for (const effect of effects) {
      const { buffRes } = effect.buffInfo;
      if (!effect.isVisible || !buffRes || pictures.has(effect)) continue;
      const isLit = isSign(buffRes) && !effect.terms.hanging;
      const isBehind = !effect.bearer || isLit || behindBody.has(buffRes);
      const picture = new Picture(effect, isBehind ? this.behind : this.inFront, this.grown, isLit);
      // More of the same only prolongs it.
      if (isLit && this.signNames.has(buffRes)) picture.darken();
      pictures.set(effect, picture);
      isNew = true;
    }
    let isGone = false;
    for (const [effect, picture] of pictures) {
      if (picture.update(dt, aside)) continue;
      picture.node.destroy();
      pictures.delete(effect);
      isGone = true;
    }
    if (isNew || isGone) this.drawSigns();
    this.signs.active = !bearer.isHero || (bearer.isShown && !bearer.realDie);
  }

  destroy(): void {
    for (const { node } of this.pictures.values()) node.destroy();
    this.pictures.clear();
    this.signs.destroy();
  }

  private get signNames(): Set<string> {
    return new Set([...this.pictures.values()].filter(({ isLit }) => isLit).map(({ name }) => name));
  }

  private drawSigns(): void {
    const names = [...this.signNames].slice(-SIGN.most);
    while (this.signs.children.length < names.length) {
      const node = this.signs.addChild(new Node('Sign'));
      node.addComponent(Sprite);
      node.setSize(SIGN.size, SIGN.size);
    }
    this.signs.children.forEach((node, i) => {
      node.active = i < names.length;
      if (!node.active) return;
      node.getComponent(Sprite)!.picture = `images/windows/fight/sign_${names[i]}`;
      node.x = (i - (names.length - 1) / 2) * SIGN.step;
    });
  }
}

class Picture {
  readonly node = new Node('Buff');
  private readonly player: SkeletonPlayer;
  private isEnding = false;
  /** Seconds since the effect has given it up. */
  private orphaned = 0;
  private age = 0;
  /** On a fighter who looks to the right; it turns with him. */
  private readonly sizeX: number;

  constructor(
    private readonly effect: BaseBuff,
    layer: Node,
    private readonly grown: number,
    /** Only flashes up; a sign stands for it afterwards. */
    readonly isLit: boolean,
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
    this.sizeX = scaleX * size;
    this.node.scaleY = scaleY * size;
    this.node.zIndex = terms.storey > 0 ? 5 : 1;
    layer.addChild(this.node);
  }

  get name(): string {
    return this.effect.buffInfo.buffRes;
  }

  /** Leaves the rest to the sign. */
  darken(): void {
    this.age = FLASH_SECONDS + FADE_SECONDS;
  }

  /** False once there is nothing more to be seen of it. */
  update(dt: number, aside: Point): boolean {
    const { bearer, endAnimation, isVisible, terms, x, y } = this.effect;
    if (!isVisible && !this.lingers(dt)) return false;
    this.age += dt;
    const light = this.isLit ? 1 - (this.age - FLASH_SECONDS) / FADE_SECONDS : 1;
    this.node.active = light > 0 && (!bearer || (bearer.isShown && !bearer.realDie));
    if (!this.node.active) return true;
    this.node.opacity = 255 * Math.min(1, light);
    const head = bearer && terms.hanging ? bearer.heroInfo.heroHeight * bearer.HERO_SCALE * this.grown + HEAD_RISE : 0;
    this.node.setPosition(x + aside.x, y + aside.y + head);
    this.node.scaleX = this.sizeX * (bearer?.heroDirection ?? 1);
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
