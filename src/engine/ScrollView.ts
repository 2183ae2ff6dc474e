import { Component } from './Component';
import type { Touch } from './Input';
import { type Box, Node, type Point } from './Node';
import { Tween, tween } from './Tween';

/** How far a finger may wander before a touch becomes a drag. */
const DRAG_UNITS = 8;
/** Share of the speed that is left after a second of rolling. */
const FRICTION = 0.06;
const STOP_SPEED = 20;
/** Seconds of springing back from beyond an edge. */
const BOUNCE_SECONDS = 0.25;
const SCROLL = 'scroll';

/**
 * A window onto a larger content node, moved by drags, wheel and code. The content's top left corner is the origin:
 * `offset` x grows to the right, y downwards, both 0 at the start. Events on the node: 'scroll', 'scrollend', 'dragstart',
 * 'dragend'. A drag takes the touch away from the cell under the finger.
 */
export class ScrollView extends Component {
  horizontal = false;
  vertical = true;
  inertia = true;
  /** The content can be pulled beyond its edges and springs back. */
  elastic = true;
  /** A view of another size keeps its distance to the content's end, not to its start. */
  keepsEnd = false;
  /** Filled by the layout ("content") or made at the first use. */
  private holder: Node | null = null;
  private drag: { touch: Touch; moved: boolean } | null = null;
  private speed: Point = { x: 0, y: 0 };
  private pace: Point = { x: 0, y: 0 };
  private locked = false;
  /** The view's own box when the content was placed. */
  private box: Box | null = null;
  /** The content has another size than at the last look at its edges. */
  private resized = false;

  get content(): Node {
    if (!this.holder?.isValid) {
      this.holder = this.node.find('content') ?? this.node.addChild(new Node('content'));
      this.holder.setAnchor(0, 1);
      this.holder.on('resize', () => (this.resized = true), this);
      this.place(0, 0);
    }
    return this.holder;
  }

  /** Drags do nothing while locked; code still scrolls. */
  get scrollLocked(): boolean {
    return this.locked;
  }
  set scrollLocked(value: boolean) {
    this.locked = value;
    if (value) this.release();
  }

  onEnable(): void {
    const { node } = this;
    node.on('touchstart', this.touchStarted, this, true);
    node.on('touchmove', this.touchMoved, this, true);
    node.on('touchend', this.touchEnded, this, true);
    node.on('touchcancel', this.touchEnded, this, true);
    node.on('wheel', this.wheeled, this);
    this.settle(false);
  }

  onDisable(): void {
    this.release();
    this.node.offOwner(this);
  }

  /** A page that gets lower or wider shows the same part of the content. */
  onResize(): void {
    const before = this.box;
    if (!this.holder?.isValid || !before) return;
    const { x, y } = this.offsetIn(before);
    const { width, height } = this.node;
    if (this.keepsEnd) this.place(x + before.width - width, y + before.height - height);
    else this.place(x, y);
    if (!this.drag) this.settle(false);
  }

  get offset(): Point {
    return this.offsetIn(this.node.localBox);
  }

  private offsetIn(box: Box): Point {
    const { content } = this;
    return {
      x: box.x + this.slackIn(box) - (content.x - content.anchorX * content.width),
      y: content.y + (1 - content.anchorY) * content.height - (box.y + box.height),
    };
  }

  /** Content that is narrower than a view which only scrolls up and down stands in its middle. */
  private slackIn({ width }: Box): number {
    return this.horizontal ? 0 : Math.max(0, (width - this.content.width) / 2);
  }

  get maxOffset(): Point {
    return {
      x: Math.max(0, this.content.width - this.node.width),
      y: Math.max(0, this.content.height - this.node.height),
    };
  }

  /** Moves to an offset, kept within the edges, at once or in some seconds. */
  scrollTo(offset: Partial<Point>, seconds = 0, onEnd?: () => void): void {
    const max = this.maxOffset;
    const now = this.offset;
    const goal = {
      x: Math.min(max.x, Math.max(0, offset.x ?? now.x)),
      y: Math.min(max.y, Math.max(0, offset.y ?? now.y)),
    };
    this.halt();
    if (seconds <= 0) {
      this.place(goal.x, goal.y);
      this.node.emit('scrollend');
      onEnd?.();
      return;
    }
    const at = { x: now.x, y: now.y };
    const follow = {
      get t() {
        return 0;
      },
      set t(t: number) {
        move(t);
      },
    };
    const move = (t: number) => this.place(at.x + (goal.x - at.x) * t, at.y + (goal.y - at.y) * t);
    tween(follow, this.node)
      .to(seconds, { t: 1 }, 'quadOut')
      .call(() => {
        this.node.emit('scrollend');
        onEnd?.();
      })
      .tag(SCROLL)
      .start();
  }

  scrollToStart(seconds = 0): void {
    this.scrollTo({ x: 0, y: 0 }, seconds);
  }

  scrollToEnd(seconds = 0): void {
    this.scrollTo(this.maxOffset, seconds);
  }

  get isScrolling(): boolean {
    return !!this.drag?.moved || this.rolls || Tween.runs(this.node, SCROLL);
  }

  /** Ends rolling and scripted scrolling where it is. */
  halt(): void {
    this.speed = { x: 0, y: 0 };
    Tween.stopOf(this.node, SCROLL);
  }

  private get rolls(): boolean {
    return Math.abs(this.speed.x) > STOP_SPEED || Math.abs(this.speed.y) > STOP_SPEED;
  }

  private place(x: number, y: number): void {
    // Whoever scrolls late, after the window has closed, scrolls nothing.
    if (!this.isValid) return;
    const content = this.content;
    const box = this.node.localBox;
    this.box = box;
    content.setPosition(
      box.x + this.slackIn(box) - x + content.anchorX * content.width,
      box.y + box.height + y - (1 - content.anchorY) * content.height,
    );
    this.node.emit('scroll');
  }

  private touchStarted(touch: Touch): void {
    if (this.locked || this.drag) return;
    const max = this.maxOffset;
    if (this.horizontal && max.x > 0) touch.scrollers.x = this;
    if (this.vertical && max.y > 0) touch.scrollers.y = this;
    // A finger on a rolling list stops it and does not tap what lies below.
    const rolled = this.rolls;
    this.halt();
    this.pace = { x: 0, y: 0 };
    this.drag = { touch, moved: false };
    if (rolled) touch.takeOver(this.node);
  }

  /** Whether a drag that began here is this view's to follow: of nested views each takes its own direction. */
  private follows(touch: Touch): boolean {
    const dx = Math.abs(touch.at.x - touch.start.x);
    const dy = Math.abs(touch.at.y - touch.start.y);
    if (Math.max(dx, dy) < DRAG_UNITS) return false;
    const { x, y } = touch.scrollers;
    if (x === this && y === this) return true;
    return dx > dy ? x === this : y === this;
  }

  private touchMoved(touch: Touch): void {
    const drag = this.drag;
    if (drag?.touch !== touch) return;
    if (!drag.moved) {
      if (!this.follows(touch)) return;
      drag.moved = true;
      touch.takeOver(this.node);
      this.node.emit('dragstart');
    }
    const scale = this.node.worldScale;
    const max = this.maxOffset;
    const now = this.offset;
    const dx = this.horizontal ? -touch.delta.x / (scale.x || 1) : 0;
    const dy = this.vertical ? touch.delta.y / (scale.y || 1) : 0;
    this.pace = { x: this.pace.x + dx, y: this.pace.y + dy };
    this.place(this.pull(now.x, dx, max.x), this.pull(now.y, dy, max.y));
  }

  /** Beyond an edge the content follows at half the finger's way. */
  private pull(at: number, by: number, max: number): number {
    const next = at + by;
    if (next >= 0 && next <= max) return next;
    return this.elastic ? at + by / 2 : Math.min(max, Math.max(0, next));
  }

  private touchEnded(touch: Touch): void {
    if (this.drag?.touch !== touch) return;
    this.release();
  }

  private release(): void {
    const drag = this.drag;
    this.drag = null;
    if (!drag?.moved) return;
    this.node.emit('dragend');
    if (!this.settle(true) && !this.isScrolling) this.node.emit('scrollend');
  }

  private wheeled({ x, y }: Point): void {
    if (this.locked) return;
    const now = this.offset;
    this.scrollTo({ x: now.x + (this.horizontal ? x || y : 0), y: now.y + (this.vertical ? y : 0) });
  }

  /** Springs back when beyond an edge. */
  private settle(smooth: boolean): boolean {
    const now = this.offset;
    const max = this.maxOffset;
    const beyond = now.x < -0.5 || now.y < -0.5 || now.x > max.x + 0.5 || now.y > max.y + 0.5;
    if (beyond) this.scrollTo(now, smooth ? BOUNCE_SECONDS : 0);
    return beyond;
  }

  /** Content that has shrunk does not stay out of sight. */
  lateUpdate(): void {
    if (!this.resized || this.drag) return;
    this.resized = false;
    if (!Tween.runs(this.node, SCROLL)) this.settle(false);
  }

  update(dt: number): void {
    if (dt <= 0) return;
    if (this.drag) {
      // The pace of the last moments, so that a finger that rested before it left does not throw.
      this.speed = this.inertia
        ? { x: this.speed.x * 0.4 + (this.pace.x / dt) * 0.6, y: this.speed.y * 0.4 + (this.pace.y / dt) * 0.6 }
        : { x: 0, y: 0 };
      this.pace = { x: 0, y: 0 };
      return;
    }
    if (!this.rolls || Tween.runs(this.node, SCROLL)) return;
    const now = this.offset;
    this.place(now.x + this.speed.x * dt, now.y + this.speed.y * dt);
    const left = FRICTION ** dt;
    this.speed = { x: this.speed.x * left, y: this.speed.y * left };
    if (this.settle(true)) this.speed = { x: 0, y: 0 };
    else if (!this.rolls) {
      this.speed = { x: 0, y: 0 };
      this.node.emit('scrollend');
    }
  }
}
