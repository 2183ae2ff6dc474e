import { type Polygon, polygonsTouch } from '../engine/contact';
import type { SkeletonData } from '../engine/skeleton/SkeletonData';
import { SkeletonPlayer } from '../engine/skeleton/SkeletonPlayer';
import type { BaseHero } from './BaseHero';
import type { BattleManager } from './BattleManager';
import { bodyOf } from './contact';
import { skeletons, spinePath } from './skeletons';
import type { Point } from './types';

interface Shape {
  points: Polygon;
  /** From the bullet's own point to its farthest edge. */
  reach: number;
}

/** The part of a bullet's picture that strikes, in the skeleton's units; it does not move with the animation. */
const shapes = new WeakMap<SkeletonData, Shape>();

function shapeOf(data: SkeletonData): Shape {
  let shape = shapes.get(data);
  if (!shape) {
    const points = new SkeletonPlayer(data).slotVertices('weapon');
    shape = { points, reach: Math.max(0, ...points.map(({ x }) => Math.abs(x))) };
    shapes.set(data, shape);
  }
  return shape;
}

/** Something that flies along the battle line and tells whom it touches. */
export abstract class Bullet {
  x: number;
  readonly y: number;
  /** 1 flies to the right. */
  direction: 1 | -1;
  /** Its flight is over; the battle forgets it with this frame. */
  isDelete = false;
  protected readonly battle: BattleManager;
  private travelled = 0;
  /** Bodies that it touches; one has to be left behind before it is touched again. */
  private readonly touching = new Set<BaseHero>();

  constructor(
    readonly owner: BaseHero,
    /** Name of the skeleton, also of the spark where it strikes. */
    readonly resource: string,
    start: Point,
    private readonly speed: number,
    private readonly range: number,
    readonly size: number,
  ) {
    this.battle = owner.battleMgr;
    this.direction = owner.heroDirection;
    this.x = start.x;
    this.y = start.y;
  }

  get spinePath(): string {
    return spinePath('bullet', this.resource);
  }

  update(dt: number): void {
    // Its numbers were those of its owner, so it ends when the owner's body is taken away.
    if (!this.owner.isValid) this.delete();
    if (this.isDelete || this.isResting(dt)) return;
    const step = Math.max(1, this.speed) * dt;
    this.travelled += step;
    if (this.travelled > this.range) this.delete();
    if (this.isDelete || !this.aim() || this.isDelete) return;
    this.x += step * this.direction;
    this.touch();
  }

  delete(): void {
    this.isDelete = true;
  }

  protected isResting(_dt: number): boolean {
    return false;
  }

  /** Looks after its target before it moves; false to stay for this frame. */
  protected aim(): boolean {
    return true;
  }

  /** It begins to touch a body of either side, dead or alive. */
  protected abstract onTouch(fighter: BaseHero): void;

  private touch(): void {
    for (const fighter of [...this.battle.allPList]) {
      const isTouching = fighter.isValid && this.touches(fighter, bodyOf);
      if (isTouching === this.touching.has(fighter)) continue;
      if (!isTouching) {
        this.touching.delete(fighter);
        continue;
      }
      this.touching.add(fighter);
      this.onTouch(fighter);
      if (this.isDelete) return;
    }
  }

  protected touches(fighter: BaseHero, partOf: (fighter: BaseHero) => Polygon): boolean {
    const { points, reach } = shapeOf(skeletons.get(this.spinePath));
    if (Math.abs(fighter.x - this.x) > reach * this.size + fighter.HERO_WIDTH / 2) return false;
    const placed = points.map((point) => ({
      x: this.x + point.x * this.size * this.direction,
      y: this.y + point.y * this.size,
    }));
    return polygonsTouch(placed, partOf(fighter));
  }
}
