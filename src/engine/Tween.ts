import { Component } from './Component';
import { reportError } from './EventTarget';
import { type Easing, type EasingName, easings } from './easing';
import { Node, type Point } from './Node';

type Ease = EasingName | Easing;
type Numbers<T> = { [K in keyof T as T[K] extends number ? K : never]?: number };

/** One running part of a tween. Returns the time left over once it is done, else -1. */
interface Run {
  step(dt: number): number;
}
type Make<T> = (target: T) => Run;

const easingOf = (ease: Ease): Easing => (typeof ease === 'function' ? ease : easings[ease]);

function timed(seconds: number, ease: Ease, move: (t: number) => void): Run {
  const curve = easingOf(ease);
  let elapsed = 0;
  return {
    step(dt) {
      elapsed += dt;
      const done = elapsed >= seconds - 1e-9;
      move(done ? 1 : curve(elapsed / seconds));
      return done ? Math.max(0, elapsed - seconds) : -1;
    },
  };
}

/** Runs one after the other, passing on the time that the last one did not need. */
function inSequence<T>(parts: readonly Make<T>[], target: T): Run {
  let index = 0;
  let run: Run | null = null;
  return {
    step(dt) {
      let left = dt;
      while (index < parts.length) {
        run ??= parts[index]!(target);
        left = run.step(left);
        if (left < 0) return -1;
        run = null;
        index++;
      }
      return left;
    },
  };
}

/**
 * Moves numbers of a node, a component or any object over game time. A tween belongs to a node: it waits while the node
 * is inactive and ends with it. Relative moves (`by`) add up with everything else that moves the same number.
 */
export class Tween<T extends object> {
  private parts: Make<T>[] = [];
  private label: string | number | undefined;
  private running: Run | null = null;
  private last: (() => void) | null = null;

  constructor(
    readonly target: T,
    readonly owner: Node | null = target instanceof Node ? target : target instanceof Component ? target.node : null,
  ) {}

  private add(part: Make<T>): this {
    this.parts.push(part);
    return this;
  }

  to(seconds: number, goal: Numbers<T>, ease: Ease = 'linear'): this {
    return this.add((target) => {
      const now = target as Record<string, number>;
      const moves = Object.entries(goal as Record<string, number>).map(([key, end]) => ({
        key,
        end,
        start: now[key]!,
      }));
      return timed(seconds, ease, (t) => {
        for (const { key, start, end } of moves) now[key] = t === 1 ? end : start + (end - start) * t;
      });
    });
  }

  by(seconds: number, change: Numbers<T>, ease: Ease = 'linear'): this {
    return this.add((target) => {
      const now = target as Record<string, number>;
      let done = 0;
      return timed(seconds, ease, (t) => {
        for (const [key, whole] of Object.entries(change as Record<string, number>)) now[key]! += whole * (t - done);
        done = t;
      });
    });
  }

  /** Along a Bézier curve from the present place: control points, then the end. */
  along(
    seconds: number,
    points: readonly [Point, Point] | readonly [Point, Point, Point],
    ease: Ease = 'linear',
  ): this {
    return this.add((target) => {
      const place = target as unknown as Point;
      const path = [{ x: place.x, y: place.y }, ...points];
      return timed(seconds, ease, (t) => {
        let row = path;
        while (row.length > 1) {
          row = row
            .slice(1)
            .map((to, i) => ({ x: row[i]!.x + (to.x - row[i]!.x) * t, y: row[i]!.y + (to.y - row[i]!.y) * t }));
        }
        place.x = row[0]!.x;
        place.y = row[0]!.y;
      });
    });
  }

  delay(seconds: number): this {
    return this.add(() => timed(seconds, 'linear', () => undefined));
  }

  /** Lets the frame pass in which the tween began: while a window is built it takes long, and an entrance would be over. */
  nextFrame(): this {
    return this.add(() => ({ step: () => 0 }));
  }

  set(values: Partial<T>): this {
    return this.call((target) => Object.assign(target, values));
  }

  call(callback: (target: T) => void): this {
    return this.add((target) => ({
      step(dt) {
        try {
          callback(target);
        } catch (error) {
          reportError(error);
        }
        return dt;
      },
    }));
  }

  /** Several tweens of the same target at once; goes on when the last one is done. */
  together(...build: ((tween: Tween<T>) => Tween<T>)[]): this {
    const branches = build.map((fill) => fill(new Tween(this.target, this.owner)).parts);
    return this.add((target) => {
      const runs = branches.map((parts) => ({ run: inSequence(parts, target), left: -1 }));
      return {
        step(dt) {
          for (const branch of runs) if (branch.left < 0) branch.left = branch.run.step(dt);
          return runs.some((branch) => branch.left < 0) ? -1 : Math.min(dt, ...runs.map((branch) => branch.left));
        },
      };
    });
  }

  /** Runs `fill` again and again; without a number, for ever. */
  repeat(times: number, fill: (tween: Tween<T>) => Tween<T>): this {
    const parts = fill(new Tween(this.target, this.owner)).parts;
    return this.add((target) => {
      let left = times;
      let run = inSequence(parts, target);
      return {
        step(dt) {
          let time = dt;
          // A round that takes no time would never give the frame back.
          for (let rounds = 0; left > 0 && rounds < 1000; rounds++) {
            const rest = run.step(time);
            if (rest < 0) return -1;
            const stuck = rest >= time && times === Number.POSITIVE_INFINITY;
            time = rest;
            left--;
            run = inSequence(parts, target);
            if (stuck) return -1;
          }
          return left > 0 ? -1 : time;
        },
      };
    });
  }

  forever(fill: (tween: Tween<T>) => Tween<T>): this {
    return this.repeat(Number.POSITIVE_INFINITY, fill);
  }

  tag(label: string | number): this {
    this.label = label;
    return this;
  }

  /** What holds once it is over, also when it was stopped halfway. */
  settle(last: () => void): this {
    this.last = last;
    return this;
  }

  start(): this {
    this.running = inSequence([...this.parts], this.target);
    running.add(this);
    return this;
  }

  stop(): void {
    this.running = null;
    if (running.delete(this) && this.owner?.isValid !== false) this.last?.();
  }

  get isRunning(): boolean {
    return running.has(this);
  }

  private ownedBy(target: object): boolean {
    return this.target === target || this.owner === target;
  }

  private step(dt: number): void {
    if (this.owner && !this.owner.isValid) this.stop();
    else if (!this.owner || this.owner.activeInHierarchy) {
      const run = this.running;
      if (run && run.step(dt) >= 0 && this.running === run) this.stop();
    }
  }

  static stepAll(dt: number): void {
    for (const tween of [...running]) if (running.has(tween)) tween.step(dt);
  }

  /** Stops the tweens of a node (or another target), all or those with a tag. */
  static stopOf(target: object, label?: string | number): void {
    for (const tween of running)
      if (tween.ownedBy(target) && (label === undefined || tween.label === label)) tween.stop();
  }

  static runs(target: object, label?: string | number): boolean {
    for (const tween of running)
      if (tween.ownedBy(target) && (label === undefined || tween.label === label)) return true;
    return false;
  }
}

const running = new Set<Tween<any>>();

export const tween = <T extends object>(target: T, owner?: Node): Tween<T> =>
  owner ? new Tween(target, owner) : new Tween(target);
