/*
 * Turns stored margins into a node's size and position inside its parent's box. Enabling
 * subscribes to the parent's resize event and aligns once; after that a resize or a changed margin
 * runs the whole alignment again. While no parent is watched, margins are merely stored.
 */
import { Component } from './Component';
import type { Node } from './Node';

/**
 * Holds a node at distances from its parent's edges or centre. Two opposite edges stretch it. Distances can be changed
 * and tweened while shown; undefined ones do not hold. Like rows, it reckons with the node's size at rest.
 */
export class Widget extends Component {
  private margins: Partial<Record<'left' | 'right' | 'top' | 'bottom' | 'centerX' | 'centerY', number>> = {};
  /**
   * Also tells whether alignment is live. Disabling must unsubscribe from this very parent,
   * whatever `node.parent` is by then.
   */
  private watched: Node | null = null;

  onEnable(): void {
    this.watch();
    this.align();
  }

  onDisable(): void {
    this.watched?.off('resize', this.align, this);
    this.watched = null;
  }

  override onResize(): void {
    if (this.watched) this.align();
  }

  private watch(): void {
    this.watched = this.node.parent;
    this.watched?.on('resize', this.align, this);
  }

  align(): void {
    const parent = this.node.parent;
    if (!parent) return;
    const { left, right, top, bottom, centerX, centerY } = this.margins;
    const box = parent.localBox;
    const node = this.node;
    const scale = node.restScale;
    // Margins count in the parent's units, the width in the node's own: a box 200 wide with left
    // 10, right 30 and scale 2 gives 80, which covers 160. Margins wider than the box give 0.
    if (left !== undefined && right !== undefined) node.width = Math.max(0, (box.width - left - right) / scale);
    if (top !== undefined && bottom !== undefined) node.height = Math.max(0, (box.height - top - bottom) / scale);
    const width = node.width * scale;
    const height = node.height * scale;
    // Left wins over right, and right over centre. In the example above, an `anchorX` of 0.5 puts
    // x at `box.x` + 10 + 80.
    if (left !== undefined) node.x = box.x + left + node.anchorX * width;
    else if (right !== undefined) node.x = box.x + box.width - right - (1 - node.anchorX) * width;
    else if (centerX !== undefined) node.x = box.x + box.width / 2 + centerX + (node.anchorX - 0.5) * width;
    // Here y grows upwards, so `top` is measured down from `box.y + box.height`; bottom wins over
    // top.
    if (bottom !== undefined) node.y = box.y + bottom + node.anchorY * height;
    else if (top !== undefined) node.y = box.y + box.height - top - (1 - node.anchorY) * height;
    else if (centerY !== undefined) node.y = box.y + box.height / 2 + centerY + (node.anchorY - 0.5) * height;
  }

  private put(key: keyof Widget['margins'], value: number | undefined): void {
    this.margins[key] = value;
    if (this.watched) this.align();
  }

  /**
   * Undefined until set, despite the type, so a tween needs a number here first.
   */
  get left(): number {
    return this.margins.left!;
  }
  set left(value: number) {
    this.put('left', value);
  }
  get right(): number {
    return this.margins.right!;
  }
  set right(value: number) {
    this.put('right', value);
  }
  get top(): number {
    return this.margins.top!;
  }
  set top(value: number) {
    this.put('top', value);
  }
  get bottom(): number {
    return this.margins.bottom!;
  }
  set bottom(value: number) {
    this.put('bottom', value);
  }
  get centerX(): number {
    return this.margins.centerX!;
  }
  set centerX(value: number) {
    this.put('centerX', value);
  }
  get centerY(): number {
    return this.margins.centerY!;
  }
  set centerY(value: number) {
    this.put('centerY', value);
  }
}
