import type { AnimationJson, BoneTimelinesJson, ValueKey } from '../../src/engine/skeleton/format';
import type { Skeleton } from '../pipeline/recipe';
import { thin } from './motion';
import { Rig, round } from './Rig';

/** How a speck looks at a moment; what is left out is as drawn. */
export interface Look {
  x?: number;
  y?: number;
  turn?: number;
  size?: number;
  /** Height as a share of the width. */
  tall?: number;
  alpha?: number;
}

/** One flying, glowing or turning thing. Its life runs from 0 to 1 and, in a loop, over and over. */
export interface Speck {
  svg: string;
  life: (share: number) => Look;
  /** Where in its life it is when the animation begins. */
  phase?: number;
  /** Adds its light to what lies behind. */
  glows?: boolean;
  sharpness?: number;
}

export interface Act {
  seconds: number;
  specks: readonly Speck[];
  /** Bones that carry what a window hangs on them, and how they move. */
  carries?: Record<string, Speck['life']>;
}

const samplesPerSecond = 20;

/** An effect made of specks: each animation has its own, and none is seen in the others. */
export function makeEffect(
  path: `spine/${string}`,
  acts: Record<string, Act>,
  { touches = [], size = 1 }: { touches?: readonly (readonly [x: number, y: number])[]; size?: number } = {},
): Skeleton {
  const rig = new Rig().bone('root', null);
  if (touches.length > 0) rig.bone('weapon', 'root').slot('weapon', 'weapon').outline('weapon', touches);
  const carriers = new Set(Object.values(acts).flatMap(({ carries = {} }) => Object.keys(carries)));
  for (const bone of carriers) rig.bone(bone, 'root');
  const animations: Record<string, AnimationJson> = {};
  for (const [name, { seconds, specks, carries = {} }] of Object.entries(acts)) {
    const animation: AnimationJson = { bones: { root: { shear: [{}, { time: seconds }] } }, slots: {} };
    const frames = Math.max(2, Math.round(seconds * samplesPerSecond));
    /** Moves a bone and tells how strong the thing on it is. */
    const move = (bone: string, life: Speck['life'], phase = 0): ValueKey[] | undefined => {
      const looks = Array.from({ length: frames + 1 }, (_, frame) => {
        const share = frame / frames + phase;
        return life(share > 1 || (phase && share === 1) ? share % 1 : share);
      });
      const keys = (values: number[], rough: number, digits = 1): ValueKey[] =>
        thin(values, rough).map((at) => ({
          time: round((at / frames) * seconds, 3),
          value: round(values[at]!, digits),
        }));
      const track = (value: (look: Look) => number | undefined, still: number, rough: number, digits?: number) => {
        const values = looks.map((look) => value(look) ?? still);
        return values.every((one) => Math.abs(one - still) < rough / 2) ? undefined : keys(values, rough, digits);
      };
      const timelines: Record<string, ValueKey[] | undefined> = {
        translatex: track((look) => look.x, 0, 1),
        translatey: track((look) => look.y, 0, 1),
        rotate: track((look) => look.turn, 0, 1.5),
        scalex: track((look) => look.size, 1, 0.02, 2),
        scaley: track((look) => (look.size ?? 1) * (look.tall ?? 1), 1, 0.02, 2),
      };
      animation.bones![bone] = Object.fromEntries(
        Object.entries(timelines).filter(([, track]) => track),
      ) as BoneTimelinesJson;
      return track((look) => look.alpha, 1, 0.04, 2);
    };
    specks.forEach(({ svg, life, phase, glows, sharpness = 1.2 }, i) => {
      const id = `${name}${i}`;
      rig
        .bone(id, 'root')
        .slot(id, id, null, glows ? { blend: 'additive' } : {})
        .picture(id, svg, { sharpness });
      const alpha = move(id, life, phase);
      animation.slots![id] = { attachment: [{ name: id }], ...(alpha && { alpha }) };
    });
    for (const [bone, life] of Object.entries(carries)) move(bone, life);
    animations[name] = animation;
  }
  return rig.build(path, animations, size);
}

// Lives

const { sin, cos, PI, min, max } = Math;
const full = 2 * PI;

/** Comes and goes softly. */
export const fade = (share: number, comes = 0.2, goes = 0.35): number =>
  max(0, min(1, share / comes, (1 - share) / goes));
/** Fast at first. */
export const out = (share: number): number => 1 - (1 - share) ** 3;

export const rising =
  (x: number, from: number, height: number, swing = 6) =>
  (share: number): Look => ({
    x: x + sin(share * full + x) * swing,
    y: from + share * height,
    size: 0.7 + 0.3 * min(1, share * 3),
    alpha: fade(share),
  });

/** Flies off from the middle and shrinks. */
export const flung =
  (angle: number, far: number, { drop = 0, spin = 0, from = 0 } = {}) =>
  (share: number): Look => {
    const way = from + (far - from) * out(share);
    return {
      x: cos((angle * PI) / 180) * way,
      y: sin((angle * PI) / 180) * way - drop * share * share,
      turn: spin * share,
      size: 1 - 0.6 * share * share,
      alpha: min(1, (1 - share) * 2.2),
    };
  };

/** A ring or a flash that grows and is gone; `strength` is its opacity at first. */
export const bloom =
  (from: number, to: number, until = 1, strength = 1) =>
  (share: number): Look => {
    const s = min(1, share / until);
    return { size: from + (to - from) * out(s), alpha: share >= until ? 0 : min(1, (1 - s) * 1.8) * strength };
  };

/** Rounds the middle on a flat circle; `phase` spreads several. */
export const circling =
  (y: number, rx: number, ry: number) =>
  (share: number): Look => ({
    x: cos(share * full) * rx,
    y: y + sin(share * full) * ry,
    size: 1 - sin(share * full) * 0.22,
  });

export const breathing =
  (low: number, high: number, alpha = 1) =>
  (share: number): Look => ({ size: low + (high - low) * (0.5 - 0.5 * cos(share * full)), alpha });

/** `count` specks of one kind, evenly spread over their lives. */
export const many = (count: number, make: (index: number, phase: number) => Speck): Speck[] =>
  Array.from({ length: count }, (_, i) => ({ phase: i / count, ...make(i, i / count) }));
