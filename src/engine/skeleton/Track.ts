import type { CurveJson, KeyJson } from './format';

/** Figures that move alike come with the same keys: their tracks are by far the most of what a figure takes. */
const known = new WeakMap<readonly KeyJson[], Track>();

/** Values over time: one or more numbers a key, and how each key leads to the next. */
export class Track {
  constructor(
    private readonly times: readonly number[],
    private readonly values: readonly (readonly number[])[],
    private readonly curves: readonly (CurveJson | undefined)[],
  ) {}

  static of<K extends KeyJson>(keys: readonly K[], values: (key: K) => number[]): Track {
    let track = known.get(keys);
    if (!track) {
      track = new Track(
        keys.map((key) => key.time ?? 0),
        keys.map(values),
        keys.map((key) => key.curve),
      );
      known.set(keys, track);
    }
    return track;
  }

  get end(): number {
    return this.times[this.times.length - 1] ?? 0;
  }

  /** Before the first key a track says nothing. */
  covers(time: number): boolean {
    return time >= this.times[0]!;
  }

  at(time: number, channel = 0): number {
    const times = this.times;
    let i = times.length - 1;
    while (i > 0 && times[i]! > time) i--;
    const from = this.values[i]![channel]!;
    const curve = this.curves[i];
    if (i === times.length - 1 || curve === 'stepped') return from;
    const start = times[i]!;
    const length = times[i + 1]! - start;
    const to = this.values[i + 1]![channel]!;
    if (!curve) return from + ((to - from) * (time - start)) / length;
    const at = channel * 4;
    const x1 = (curve[at]! - start) / length;
    const x2 = (curve[at + 2]! - start) / length;
    return bezier(from, curve[at + 1]!, curve[at + 3]!, to, shareAt((time - start) / length, x1, x2));
  }
}

/** A row of things that hold until the next one comes. */
export class Steps<T> {
  constructor(
    private readonly times: readonly number[],
    private readonly values: readonly T[],
  ) {}

  get end(): number {
    return this.times[this.times.length - 1] ?? 0;
  }

  /** Undefined before the first one. */
  at(time: number): T | undefined {
    let i = this.times.length - 1;
    while (i >= 0 && this.times[i]! > time) i--;
    return this.values[i];
  }
}

function bezier(a: number, b: number, c: number, d: number, s: number): number {
  const r = 1 - s;
  return r * r * r * a + 3 * r * r * s * b + 3 * r * s * s * c + s * s * s * d;
}

/** Where on the curve the time share `x` lies. The control points' times stay within the keys, so halving finds it. */
function shareAt(x: number, x1: number, x2: number): number {
  let low = 0;
  let high = 1;
  let s = x;
  for (let i = 0; i < 14; i++) {
    const off = bezier(0, x1, x2, 1, s) - x;
    if (Math.abs(off) < 1e-4) break;
    if (off > 0) high = s;
    else low = s;
    s = (low + high) / 2;
  }
  return s;
}
