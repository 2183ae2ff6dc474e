/*
 * Draws one bullet as a looping skeleton on its own node, with glow puffs emitted into the
 * particles it is given. It only reads the bullet: each step asks `place` for the point, moves the
 * node there and may leave a puff behind it.
 */
import { Node, type Point, Skeleton } from '../../engine';
import { SkeletonPlayer } from '../../engine/skeleton/SkeletonPlayer';
import type { Bullet } from '../Bullet';
import { skeletons } from '../skeletons';
import { around, type Particles } from './Particles';

const TRAIL_SECONDS = 0.03;

/** A bullet in flight, with a fading trail. */
export class BulletView {
  private readonly node = new Node('Bullet');
  private readonly player: SkeletonPlayer;
  private sinceTrail = 0;

  constructor(
    readonly bullet: Bullet,
    layer: Node,
    private readonly trail: Particles,
    /** Where it is drawn. */
    private readonly place: (bullet: Bullet) => Point,
  ) {
    this.player = new SkeletonPlayer(skeletons.get(bullet.spinePath));
    this.player.play('loop', true);
    const skeleton = this.node.addComponent(Skeleton);
    skeleton.path = bullet.spinePath;
    skeleton.watch(this.player);
    layer.addChild(this.node);
    // Adds no time, so the node is placed and sized at once without leaving a puff.
    this.step(0);
  }

  step(dt: number): void {
    const { direction, size } = this.bullet;
    const { x, y } = this.place(this.bullet);
    this.player.update(dt);
    this.node.setPosition(x, y);
    this.node.scaleX = size * direction;
    this.node.scaleY = size;
    // At 60 steps a second two of them make 0.033 s, so every second step leaves a puff. What goes
    // beyond 0.03 is dropped, and a long step still leaves just one.
    this.sinceTrail += dt;
    if (this.sinceTrail < TRAIL_SECONDS) return;
    this.sinceTrail = 0;
    this.trail.emit(x - direction * 16, around(y, 4), {
      picture: 'images/windows/fight/glow',
      size: 20 * size,
      seconds: 0.25,
      opacity: 140,
      grow: 0.3,
    });
  }

  destroy(): void {
    this.node.destroy();
  }
}
