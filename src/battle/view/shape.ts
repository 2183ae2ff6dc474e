import type { Point } from '../../engine';
import type { SkeletonData } from '../../engine/skeleton/SkeletonData';
import { SkeletonPlayer } from '../../engine/skeleton/SkeletonPlayer';

export interface Box {
  left: number;
  right: number;
  bottom: number;
  top: number;
}

/** What a standing figure takes up, in its own units: it faces right, and its feet are at 0. */
export interface Shape {
  whole: Box;
  /** Without the arms and what they hold. */
  body: Box;
  /** Eyes and mouth. */
  face: Box;
}

const known = new WeakMap<SkeletonData, Shape>();

export function shapeOf(data: SkeletonData): Shape {
  let shape = known.get(data);
  if (!shape) {
    const player = new SkeletonPlayer(data);
    player.play('idle', true);
    const around = (names: readonly string[]) => boxAround(names.flatMap((name) => player.slotVertices(name)));
    const all = data.slots.map(({ name }) => name);
    const parts = (...names: string[]) => all.filter((name) => names.includes(name));
    shape = { whole: around(all), body: around(parts('body', 'torso')), face: around(parts('eyes', 'mouth')) };
    known.set(data, shape);
  }
  return shape;
}

/** A figure without such parts has them all at its feet. */
function boxAround(points: readonly Point[]): Box {
  const xs = points.map(({ x }) => x);
  const ys = points.map(({ y }) => y);
  if (points.length === 0) return { left: 0, right: 0, bottom: 0, top: 0 };
  return { left: Math.min(...xs), right: Math.max(...xs), bottom: Math.min(...ys), top: Math.max(...ys) };
}
