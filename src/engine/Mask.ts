/*
 * Clips the node's view to a rectangle drawn from its box, and tests points against that same box.
 */
import { Graphics } from 'pixi.js';
import { Clip } from './Clip';
import type { Point } from './Node';

/** Shows its subtree only inside the node's box. */
export class Mask extends Clip {
  private shape: Graphics | null = null;

  shows(world: Point): boolean {
    return this.node.contains(world);
  }

  onEnable(): void {
    this.shape ??= new Graphics();
    this.node.view.addChild(this.shape);
    this.node.view.mask = this.shape;
    this.onResize();
  }

  /**
   * Leaving the tree while still enabled keeps the mask; only switching the component off lifts
   * it.
   */
  onDisable(): void {
    if (this.enabled) return;
    this.node.view.mask = null;
    this.shape?.removeFromParent();
  }

  onDestroy(): void {
    if (this.node.isValid) this.node.view.mask = null;
    this.shape?.destroy();
    this.shape = null;
  }

  /**
   * The view's y points down: bottom -50 with height 100 gives top -50.
   */
  onResize(): void {
    const { x, y, width, height } = this.node.localBox;
    this.shape
      ?.clear()
      .rect(x, -(y + height), width, height)
      .fill(0xffffff);
  }
}
