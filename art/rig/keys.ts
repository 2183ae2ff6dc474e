import type { ValueKey } from '../../src/engine/skeleton/format';
import { round } from './Rig';

type At = readonly [seconds: number, value: number];

/** Keys between which a value speeds up and slows down again. */
export const glide = (...points: readonly At[]): ValueKey[] =>
  points.map(([time, value], i) => {
    const next = points[i + 1];
    const key = { time: round(time, 3), value: round(value, 3) };
    if (!next || next[1] === value) return key;
    const third = (next[0] - time) * 0.4;
    return { ...key, curve: [time + third, value, next[0] - third, next[1]].map((number) => round(number, 3)) };
  });

/** The same way there and back again, over and over in `seconds`. */
export const swing = (seconds: number, from: number, to: number): ValueKey[] =>
  glide([0, from], [seconds / 2, to], [seconds, from]);
