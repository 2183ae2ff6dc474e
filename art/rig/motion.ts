import type {
  AnimationJson,
  BoneTimelinesJson,
  PointKey,
  SlotTimelinesJson,
  ValueKey,
} from '../../src/engine/skeleton/format';
import { round } from './Rig';

/** Numbers that say how a figure stands: places, angles, shares. Each kind of figure has its own. */
export type Stance<P> = { readonly [K in keyof P]: number };

export interface Move<P> {
  seconds: number;
  loop?: boolean;
  /**
   * Key stances by time. A number that a key leaves out passes from the key before it to the one after; it begins at
   * rest.
   */
  keys: readonly (readonly [seconds: number, Partial<P>])[];
  /** Added to the keys: breath, steps, trembling. `turn` runs from 0 to 2 pi over the move. */
  sway?: (turn: number) => Partial<P>;
  /** Air that streams past the figure, in degrees by which loose things trail behind. */
  wind?: number;
  marks?: readonly (readonly [seconds: number, name: string])[];
  /** What slots show: `calm 0.3 shout 0.9 calm` is calm from the start, shouts from 0.3 s on … `-` is nothing. */
  shows?: Record<string, string>;
  /** Opacity of slots over time, 0 to 1. */
  fades?: Record<string, readonly (readonly [seconds: number, alpha: number])[]>;
}

/** How a bone differs from the figure at rest; turns are anticlockwise, relative to its parent. */
export interface Local {
  turn?: number;
  x?: number;
  y?: number;
  scaleX?: number;
  scaleY?: number;
}

export interface Joint {
  name: string;
  parent: string | null;
  x: number;
  y: number;
}

/** Something loose that follows late: hair, capes, tails. `angle` is where it points at rest. */
export interface Loose {
  bone: string;
  length: number;
  angle: number;
  /** How hard it is drawn back to its place: 60 is a long cape, 400 a stiff tuft. */
  spring: number;
  /** Degrees by which it may leave the place where it wants to hang. */
  limit: number;
  /** How much of its parent's turn it takes over at rest; hanging things take little. */
  follow?: number;
  /** Its share of the wind. */
  wind?: number;
}

export interface Figure<P> {
  rest: Stance<P>;
  joints: readonly Joint[];
  solve(stance: Stance<P>): Record<string, Local>;
  loose: readonly Loose[];
}

const stepsPerSecond = 120;
const samplesPerSecond = 30;
const radians = Math.PI / 180;

/**
 * Turns a move into timelines: solves the figure in small steps, lets everything loose swing after it, and keeps only
 * the keys that the eye needs.
 */
export function bake<P>(figure: Figure<P>, move: Move<P>): AnimationJson {
  const stanceAt = follow(figure.rest, move);
  const frames = Math.max(1, Math.round(move.seconds * samplesPerSecond));
  const step = move.seconds / frames / (stepsPerSecond / samplesPerSecond);
  const swing = new Swing(figure, move.wind ?? 0);
  const advance = (time: number) => swing.step(figure.solve(stanceAt(time)), step);
  // Loose things settle first: a loop has to begin as it ends.
  const before = move.loop ? 2 * move.seconds : 1;
  for (let t = step; t < before + step / 2; t += step) advance(move.loop ? t % move.seconds : 0);
  const channels = new Map<string, number[]>();
  for (let frame = 0; frame <= frames; frame++) {
    const time = (frame * move.seconds) / frames;
    for (let t = time - move.seconds / frames + step; frame > 0 && t < time + step / 2; t += step) advance(t);
    for (const [bone, local] of Object.entries({ ...figure.solve(stanceAt(time)), ...swing.turns })) {
      for (const [key, value] of Object.entries(local)) {
        const name = `${bone}/${key}`;
        if (!channels.has(name)) channels.set(name, []);
        channels.get(name)!.push(value);
      }
    }
  }
  if (move.loop) for (const values of channels.values()) closeLoop(values);
  return write(channels, move);
}

/** Lets all slots vanish together; touch outlines stay. */
export function fadeOut(animation: AnimationJson, slots: readonly string[], from: number, to: number): void {
  animation.slots ??= {};
  for (const slot of slots) {
    if (slot === 'weapon') continue;
    const alpha = [
      { time: from, value: 1 },
      { time: to, value: 0 },
    ];
    animation.slots[slot] = { ...animation.slots[slot], alpha };
  }
}

/** Where each number of the stance is at a time: smooth through the keys, without overshooting them. */
function follow<P>(rest: Stance<P>, move: Move<P>): (time: number) => Stance<P> {
  const curves = new Map<keyof P, (time: number) => number>();
  for (const name of Object.keys(rest) as (keyof P)[]) {
    const keys = move.keys.filter(([, stance]) => stance[name] !== undefined);
    if (keys.length === 0) continue;
    if (!move.loop && keys[0]![0] > 0) keys.unshift([0, rest as Partial<P>]);
    const times = keys.map(([time]) => time);
    const values = keys.map(([, stance]) => stance[name] as number);
    curves.set(name, curve(times, values, move.loop ? move.seconds : null));
  }
  return (time) => {
    const stance = { ...rest } as Record<keyof P, number>;
    for (const [name, at] of curves) stance[name] = at(time);
    const extra = (move.sway?.((time / move.seconds) * 2 * Math.PI) ?? {}) as Partial<Record<keyof P, number>>;
    for (const name of Object.keys(extra) as (keyof P)[]) stance[name] += extra[name]!;
    return stance as Stance<P>;
  };
}

/** Smooth, monotone between the keys (so nothing overshoots), and round where `period` closes it. */
export function curve(times: number[], values: number[], period: number | null): (time: number) => number {
  let t = times;
  let v = values;
  if (period !== null) {
    t = [...times.map((x) => x - period), ...times, ...times.map((x) => x + period)];
    v = [...values, ...values, ...values];
    // A key at the end of a loop that repeats the one at its start.
    const same = t.findIndex((x, i) => i > 0 && x - t[i - 1]! < 1e-6);
    if (same > 0) {
      const once = t.map((x, i) => i === 0 || x - t[i - 1]! >= 1e-6);
      [t, v] = [t.filter((_, i) => once[i]), v.filter((_, i) => once[i])];
    }
  }
  if (t.length === 1) return () => v[0]!;
  const steep = t.slice(1).map((x, i) => (v[i + 1]! - v[i]!) / (x - t[i]!));
  const slopes = t.map((_, i) => {
    const before = steep[i - 1] ?? 0;
    const after = steep[i] ?? 0;
    return before * after <= 0 ? 0 : (2 * before * after) / (before + after);
  });
  return (time) => {
    if (time <= t[0]!) return v[0]!;
    let i = t.length - 1;
    if (time >= t[i]!) return v[i]!;
    while (t[i]! > time) i--;
    const length = t[i + 1]! - t[i]!;
    const s = (time - t[i]!) / length;
    const s2 = s * s;
    const s3 = s2 * s;
    return (
      (2 * s3 - 3 * s2 + 1) * v[i]! +
      (s3 - 2 * s2 + s) * length * slopes[i]! +
      (3 * s2 - 2 * s3) * v[i + 1]! +
      (s3 - s2) * length * slopes[i + 1]!
    );
  };
}

/** Weights on springs at the ends of the loose bones. */
class Swing<P> {
  private readonly tips = new Map<string, { x: number; y: number; vx: number; vy: number }>();
  /** The loose bones as they hang now. */
  turns: Record<string, Local> = {};

  constructor(
    private readonly figure: Figure<P>,
    private readonly wind: number,
  ) {}

  step(pose: Record<string, Local>, dt: number): void {
    const places = new Map<string, { x: number; y: number; turn: number }>();
    const loose = new Map(this.figure.loose.map((one) => [one.bone, one]));
    this.turns = {};
    for (const joint of this.figure.joints) {
      const up = joint.parent === null ? { x: 0, y: 0, turn: 0 } : places.get(joint.parent)!;
      const from = this.figure.joints.find(({ name }) => name === joint.parent) ?? { x: 0, y: 0 };
      const local = pose[joint.name] ?? {};
      const dx = joint.x - from.x + (local.x ?? 0);
      const dy = joint.y - from.y + (local.y ?? 0);
      const cos = Math.cos(up.turn * radians);
      const sin = Math.sin(up.turn * radians);
      const place = { x: up.x + dx * cos - dy * sin, y: up.y + dx * sin + dy * cos, turn: up.turn + (local.turn ?? 0) };
      const one = loose.get(joint.name);
      if (one) {
        const turn = this.swing(one, place, up.turn, dt);
        this.turns[joint.name] = { turn: turn - up.turn };
        place.turn = turn;
      }
      places.set(joint.name, place);
    }
  }

  private swing(one: Loose, at: { x: number; y: number }, parentTurn: number, dt: number): number {
    const aim = one.angle + parentTurn * (one.follow ?? 1) - this.wind * (one.wind ?? 0);
    const wanted = { x: at.x + Math.cos(aim * radians) * one.length, y: at.y + Math.sin(aim * radians) * one.length };
    const tip = { ...(this.tips.get(one.bone) ?? { ...wanted, vx: 0, vy: 0 }) };
    const drag = 0.75 * Math.sqrt(one.spring);
    tip.vx += ((wanted.x - tip.x) * one.spring - tip.vx * drag) * dt;
    tip.vy += ((wanted.y - tip.y) * one.spring - tip.vy * drag) * dt;
    const way = Math.atan2(tip.y + tip.vy * dt - at.y, tip.x + tip.vx * dt - at.x) / radians;
    const off = Math.max(-one.limit, Math.min(one.limit, shortWay(way - aim)));
    const x = at.x + Math.cos((aim + off) * radians) * one.length;
    const y = at.y + Math.sin((aim + off) * radians) * one.length;
    this.tips.set(one.bone, { x, y, vx: (x - tip.x) / dt, vy: (y - tip.y) / dt });
    return aim + off - one.angle;
  }
}

const shortWay = (angle: number): number => angle - Math.round(angle / 360) * 360;

/** Spreads what is left between the last and the first value over the loop. */
function closeLoop(values: number[]): void {
  const last = values.length - 1;
  const off = values[0]! - values[last]!;
  if (Math.abs(off % 360) < 1e-9) return;
  for (let i = 0; i <= last; i++) values[i]! += (off * i) / last;
}

const rough: Record<string, number> = { turn: 1, x: 1, y: 1, scaleX: 0.01, scaleY: 0.01 };

function write<P>(channels: Map<string, number[]>, move: Move<P>): AnimationJson {
  const bones: Record<string, BoneTimelinesJson> = {};
  const timeOf = (frame: number, frames: number) => round((frame * move.seconds) / frames, 3);
  for (const [name, values] of channels) {
    const [bone, kind] = name.split('/') as [string, keyof Local];
    const neutral = kind === 'scaleX' || kind === 'scaleY' ? 1 : 0;
    const digits = neutral ? 3 : 1;
    if (values.every((value) => Math.abs(value - neutral) < rough[kind]! / 2)) continue;
    const kept = thin(values, rough[kind]!);
    const keys = (kept.length === 2 && values[0] === values.at(-1) ? [0] : kept).map(
      (i): ValueKey => ({ ...(i > 0 && { time: timeOf(i, values.length - 1) }), value: round(values[i]!, digits) }),
    );
    const timeline = (
      { turn: 'rotate', x: 'translatex', y: 'translatey', scaleX: 'scalex', scaleY: 'scaley' } as const
    )[kind];
    bones[bone] ??= {};
    bones[bone][timeline] = keys;
  }
  const slots: Record<string, SlotTimelinesJson> = {};
  for (const [slot, shown] of Object.entries(move.shows ?? {})) {
    slots[slot] = { attachment: read(shown) };
  }
  for (const [slot, shown] of Object.entries(move.fades ?? {})) {
    slots[slot] = { ...slots[slot], alpha: shown.map(([time, value]) => ({ time: round(time, 3), value })) };
  }
  // A move lasts as long as it says, also when its last moments are still.
  const end = round(move.seconds, 3);
  const still: PointKey[] = [{}, { time: end }];
  bones['root'] = { ...bones['root'], shear: still };
  return {
    bones,
    ...(Object.keys(slots).length > 0 && { slots }),
    ...(move.marks && { events: move.marks.map(([time, name]) => ({ time: round(time, 3), name })) }),
  };
}

function read(shown: string): { time: number; name: string | null }[] {
  const [first, ...rest] = shown.split(' ');
  const keys = [{ time: 0, name: first === '-' ? null : first! }];
  for (let i = 0; i < rest.length; i += 2) {
    keys.push({ time: round(Number(rest[i]), 3), name: rest[i + 1] === '-' ? null : rest[i + 1]! });
  }
  return keys;
}

/** Indices of the values between which straight lines stay within `off` of all others. */
export function thin(values: readonly number[], off: number): number[] {
  const kept = [0, values.length - 1];
  const open: [number, number][] = [[0, values.length - 1]];
  while (open.length > 0) {
    const [from, to] = open.pop()!;
    let worst = off;
    let at = -1;
    for (let i = from + 1; i < to; i++) {
      const straight = values[from]! + ((values[to]! - values[from]!) * (i - from)) / (to - from);
      const miss = Math.abs(values[i]! - straight);
      if (miss > worst) [worst, at] = [miss, i];
    }
    if (at < 0) continue;
    kept.push(at);
    open.push([from, at], [at, to]);
  }
  return kept.sort((a, b) => a - b);
}

/** Both turns of a two-part limb that reaches for a point; `bend` 1 puts the joint to the left of the way there. */
export function reach(
  from: { x: number; y: number },
  to: { x: number; y: number },
  upper: number,
  lower: number,
  bend: 1 | -1,
): { upper: number; lower: number } {
  const far = Math.min(Math.hypot(to.x - from.x, to.y - from.y), (upper + lower) * 0.9999);
  const near = Math.max(far, Math.abs(upper - lower) + 0.01);
  const way = Math.atan2(to.y - from.y, to.x - from.x);
  const open = Math.acos((upper * upper + near * near - lower * lower) / (2 * upper * near));
  const first = way + bend * open;
  const knee = { x: from.x + Math.cos(first) * upper, y: from.y + Math.sin(first) * upper };
  const end = { x: from.x + Math.cos(way) * near, y: from.y + Math.sin(way) * near };
  const second = Math.atan2(end.y - knee.y, end.x - knee.x);
  return { upper: first / radians, lower: second / radians };
}
