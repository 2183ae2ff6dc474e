import { Clip } from './Clip';
import type { Node, Point } from './Node';
import { stage } from './Stage';

/** A finger (or the mouse) on the stage; points are stage units, y up. */
export class Touch {
  /** The node that the touch began on; events go through its ancestors. */
  target!: Node;
  stopped = false;
  /** A button has it: buttons around that one leave it alone. */
  pressed = false;
  /** The innermost view that can scroll along each axis; it follows a drag in that direction. */
  readonly scrollers: { x?: unknown; y?: unknown } = {};

  constructor(
    readonly id: number,
    readonly start: Point,
    public at: Point,
    public previous: Point,
    /** Real seconds at the beginning. */
    readonly since: number,
  ) {}

  /** No further listener above hears this event. */
  stop(): void {
    this.stopped = true;
  }

  /** The touched node gets its cancel now and nothing more: `by`, a scroll view above it, has taken over the drag. */
  takeOver(by: Node): void {
    input.takeOver(this, by);
  }

  get delta(): Point {
    return { x: this.at.x - this.previous.x, y: this.at.y - this.previous.y };
  }
}

export type TouchEvent = 'touchstart' | 'touchmove' | 'touchend' | 'touchcancel';
const touchEvents: TouchEvent[] = ['touchstart', 'touchmove', 'touchend', 'touchcancel'];

interface Held {
  touch: Touch;
  /** The node that keeps the touch comes last, those that only hear it before. */
  targets: Node[];
  /** Targets that lost the touch to a scroll view above them. */
  lost: Set<Node>;
}

/** So soon and so near (stage units) comes the second tap of an impatient finger. */
const SAME_TAP = { seconds: 0.25, units: 40 };

const distance = (one: Point, other: Point) => Math.hypot(one.x - other.x, one.y - other.y);

const listens = (node: Node) => touchEvents.some((event) => node.has(event));

/**
 * Finds what lies under a finger and tells it: start, move, end (released inside) and cancel (outside, interrupted, or
 * covered meanwhile).
 * An event goes down from the root to the target (capture), then back up (bubbling).
 */
class Input {
  private touches = new Map<number, Held>();
  /** The last tap on a button. */
  private tap: { target: Node; at: Point; endedAt: number } | null = null;
  /** Off while nothing may be touched. */
  enabled = true;

  /** `now`: when the finger came, in seconds; a busy page hears of it late. */
  begin(id: number, at: Point, now = stage.time): void {
    if (!this.enabled) return;
    if (this.touches.has(id)) this.interrupt(id);
    const targets = this.touchedAt(at);
    if (targets.length === 0 || this.isMeantForAnother(targets.at(-1)!, at, now)) return;
    const touch = new Touch(id, at, at, at, stage.time);
    const held: Held = { touch, targets, lost: new Set() };
    this.touches.set(id, held);
    this.tell('touchstart', held);
  }

  /** The last tap has opened or closed a window: nobody can have seen yet what lies under the finger now. */
  private isMeantForAnother(target: Node, at: Point, now: number): boolean {
    const { tap } = this;
    if (!tap || tap.target === target || distance(tap.at, at) > SAME_TAP.units) return false;
    return now - tap.endedAt < SAME_TAP.seconds;
  }

  move(id: number, at: Point): void {
    const held = this.touches.get(id);
    if (!held) return;
    held.touch.previous = held.touch.at;
    held.touch.at = at;
    this.tell('touchmove', held);
  }

  end(id: number, at: Point, now = stage.time): void {
    const held = this.touches.get(id);
    if (!held) return;
    this.touches.delete(id);
    held.touch.previous = held.touch.at;
    held.touch.at = at;
    const isTap = held.touch.pressed && distance(held.touch.start, at) < SAME_TAP.units;
    this.tap = isTap ? { target: held.targets.at(-1)!, at, endedAt: now } : null;
    // Two thumbs, or one tap after the other: what the first has begun may cover what the second was meant for.
    const within = new Set([at, held.touch.start].flatMap((point) => this.touchedAt(point)));
    for (const target of held.targets) {
      const inside = target.isValid && target.contains(at) && within.has(target);
      this.tell(inside ? 'touchend' : 'touchcancel', held, [target]);
    }
  }

  /** The host took the touch away. */
  interrupt(id: number): void {
    const held = this.touches.get(id);
    if (!held) return;
    this.touches.delete(id);
    this.tell('touchcancel', held);
  }

  interruptAll(): void {
    for (const id of [...this.touches.keys()]) this.interrupt(id);
  }

  takeOver(touch: Touch, by: Node): void {
    const held = this.touches.get(touch.id);
    if (held?.touch !== touch) return;
    for (const target of held.targets) {
      if (target === by || held.lost.has(target)) continue;
      held.lost.add(target);
      if (target.isValid) target.dispatch('touchcancel', false, touch);
    }
  }

  /** Whom a finger there would touch in a part of the scene: topmost first, up to the one that would keep the touch. */
  touchedAt(at: Point, part: Node = stage.root): Node[] {
    const found: Node[] = [];
    this.collect(part, at, found);
    return found;
  }

  /** Topmost first, until one keeps the touch. Returns true when it was kept. */
  private collect(node: Node, at: Point, found: Node[]): boolean {
    if (!node.active || node.getComponents(Clip).some((clip) => clip.enabled && !clip.shows(at))) return false;
    const children = node.drawnChildren;
    for (let i = children.length - 1; i >= 0; i--) if (this.collect(children[i]!, at, found)) return true;
    if (!listens(node) || !node.contains(at)) return false;
    found.push(node);
    return node.swallowTouches;
  }

  private tell(event: TouchEvent, held: Held, targets: readonly Node[] = held.targets): void {
    const { touch, lost } = held;
    for (const target of targets) {
      if (!target.isValid) continue;
      const path: Node[] = [];
      for (let node: Node | null = lost.has(target) ? target.parent : target; node; node = node.parent) path.push(node);
      touch.target = target;
      touch.stopped = false;
      if (event === 'touchstart') touch.pressed = false;
      for (let i = path.length - 1; i >= 0 && !touch.stopped; i--) path[i]!.dispatch(event, true, touch);
      for (let i = 0; i < path.length && !touch.stopped; i++) path[i]!.dispatch(event, false, touch);
    }
  }
}

export const input = new Input();
