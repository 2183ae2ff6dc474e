/*
 * Turns a touch into a share of the node's width and lays out the children by it. Touches, code
 * and resizes all end in `show`, but only a touch that changes the share calls `onSlide`.
 */
import { Component } from './Component';
import type { Touch } from './Input';
import type { Node } from './Node';

/** A value from 0 to 1, set by a finger along the node's width. Moves the child "handle" and widens the child "fill". */
export class Slider extends Component {
  onSlide: ((value: number) => void) | null = null;
  private share = 0;

  get value(): number {
    return this.share;
  }
  set value(value: number) {
    this.share = Math.min(1, Math.max(0, value));
    this.show();
  }

  onEnable(): void {
    for (const event of ['touchstart', 'touchmove'] as const) this.node.on(event, this.touched, this);
    this.show();
  }

  onDisable(): void {
    this.node.offOwner(this);
  }

  onResize(): void {
    this.show();
  }

  private touched(touch: Touch): void {
    const box = this.node.localBox;
    const before = this.share;
    // The setter clamps what lies outside the box. With the box from -100 and 200 wide, a finger
    // at 50 gives 150 / 200 = 0.75.
    this.value = (this.node.toLocal(touch.at).x - box.x) / (box.width || 1);
    if (this.share !== before) this.onSlide?.(this.share);
  }

  private show(): void {
    const box = this.node?.localBox;
    // A value set before there is a node is kept, and laid out by `onEnable`.
    if (!box) return;
    const handle: Node | null = this.node.getChild('handle');
    if (handle) handle.x = box.x + box.width * this.share;
    const fill: Node | null = this.node.getChild('fill');
    if (fill) {
      fill.setAnchor(0, fill.anchorY);
      fill.x = box.x;
      fill.width = box.width * this.share;
    }
  }
}
