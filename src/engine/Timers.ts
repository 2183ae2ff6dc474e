import { reportError } from './EventTarget';
import type { Node } from './Node';

export interface TimerHandle {
  cancel(): void;
  readonly done: boolean;
}

class Timer implements TimerHandle {
  done = false;
  elapsed = 0;

  constructor(
    readonly callback: (dt: number) => void,
    readonly interval: number,
    public times: number,
    readonly owner: unknown,
    public next: number,
  ) {}

  cancel(): void {
    this.done = true;
  }

  advance(dt: number): void {
    this.elapsed += dt;
    while (!this.done && this.elapsed >= this.next - 1e-9) {
      const waited = this.interval === 0 ? this.elapsed : this.next;
      this.elapsed = this.interval === 0 ? 0 : this.elapsed - this.next;
      this.next = this.interval;
      if (--this.times <= 0) this.done = true;
      try {
        this.callback.call(this.owner, waited);
      } catch (error) {
        reportError(error);
      }
      if (this.interval === 0) return;
    }
  }
}

/** A list of timers on one clock. Those added while it runs start with the next step. */
export class Timers {
  private list: Timer[] = [];
  paused = false;

  add(callback: (dt: number) => void, interval: number, times: number, owner?: unknown, delay = interval): TimerHandle {
    const timer = new Timer(callback, Math.max(0, interval), times, owner, Math.max(0, delay));
    this.list.push(timer);
    return timer;
  }

  cancel(callback: (dt: number) => void, owner?: unknown): void {
    for (const timer of this.list) if (timer.callback === callback && timer.owner === owner) timer.cancel();
  }

  cancelOwner(owner: unknown): void {
    for (const timer of this.list) if (timer.owner === owner) timer.cancel();
  }

  cancelAll(): void {
    for (const timer of this.list) timer.cancel();
  }

  get size(): number {
    return this.list.length;
  }

  step(dt: number): void {
    if (this.paused || this.list.length === 0) return;
    const count = this.list.length;
    let ended = false;
    for (let i = 0; i < count; i++) {
      const timer = this.list[i]!;
      if (!timer.done) timer.advance(dt);
      ended ||= timer.done;
    }
    if (ended) this.list = this.list.filter((timer) => !timer.done);
  }
}

/** Game time: follows the time scale and stands still in a pause. */
export const gameTimers = new Timers();
/** Real time: for what must go on in a pause (tap lock, masks, server countdowns). */
export const realTimers = new Timers();

/** Timers of a node's components, created with the first; they wait while the node is inactive. */
const perNode = new Map<Node, Timers>();

export function timersOf(node: Node): Timers {
  let timers = perNode.get(node);
  if (!timers) {
    timers = new Timers();
    perNode.set(node, timers);
  }
  return timers;
}

export function forgetTimers(node: Node): void {
  perNode.get(node)?.cancelAll();
  perNode.delete(node);
}

export function stepNodeTimers(dt: number): void {
  for (const [node, timers] of [...perNode]) {
    if (node.activeInHierarchy) timers.step(dt);
    if (timers.size === 0) perNode.delete(node);
  }
}
