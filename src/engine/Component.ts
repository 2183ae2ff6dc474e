import type { Node } from './Node';
import { type TimerHandle, timersOf } from './Timers';

/**
 * A script on a node. The steps come in this order: `onLoad` once, when the node is first active under an active
 * parent; `onEnable` and `onDisable` whenever that state changes; `start` before the first `update`; `onDestroy`.
 * What a layout binds is there before any of them. `lateUpdate` only fits the drawing to what has moved: below something
 * that fills the stage it doesn't come, but once before the node is seen again.
 */
export abstract class Component {
  node!: Node;
  private on = true;
  /** @internal Set by the engine: which of the steps have run. */
  stage: 0 | 1 | 2 = 0;
  /** @internal */
  started = false;

  onLoad?(): void;
  onEnable?(): void;
  start?(): void;
  update?(dt: number): void;
  lateUpdate?(): void;
  onDisable?(): void;
  onDestroy?(): void;

  /** @internal For base classes: `onEnable` and `onDisable` belong to whoever extends them. */
  beforeEnable?(): void;
  /** @internal */
  beforeDisable?(): void;
  /** @internal Engine components that must know of a changed size or anchor. */
  onResize?(): void;
  /** @internal While a layout sets the properties; what is costly waits for `onAssembled`. */
  assembling = false;
  /** @internal */
  onAssembled?(): void;

  get isValid(): boolean {
    return !!this.node && this.node.isValid;
  }

  get enabled(): boolean {
    return this.on;
  }
  set enabled(value: boolean) {
    if (value === this.on) return;
    this.on = value;
    this.node?.componentSwitched(this);
  }

  /** Calls after game time; with the node inactive the timer waits. */
  scheduleOnce(callback: () => void, seconds = 0): TimerHandle {
    return timersOf(this.node).add(callback, seconds, 1, this);
  }

  /** Calls every `interval` seconds, `times` times (for ever without it). 0 means every frame. */
  schedule(callback: (dt: number) => void, interval = 0, times = Number.POSITIVE_INFINITY, delay = interval) {
    return timersOf(this.node).add(callback, interval, times, this, delay);
  }

  unschedule(callback: (dt: number) => void): void {
    timersOf(this.node).cancel(callback, this);
  }

  unscheduleAll(): void {
    timersOf(this.node).cancelOwner(this);
  }

  getComponent<T extends Component>(type: ComponentType<T> | string): T | null {
    return this.node.getComponent(type);
  }

  /** Removes this component alone; the node stays. */
  destroy(): void {
    this.node?.removeComponent(this);
  }
}

export type ComponentType<T extends Component = Component> = abstract new (...args: any[]) => T;
export type ConcreteComponent<T extends Component = Component> = new () => T;
