/*
 * Tells whether two convex shapes meet by projecting both onto the normal of one edge after
 * another: a gap on any of them proves them apart. Edges of both shapes must be tried, hence two
 * calls. An empty shape touches nothing.
 */
import type { Point } from './Node';

/** Corners of a convex shape in order, either way round. */
export type Polygon = readonly Point[];

/** Whether two convex shapes touch or overlap (separating axes). */
export function polygonsTouch(a: Polygon, b: Polygon): boolean {
  return a.length > 0 && b.length > 0 && !separated(a, b) && !separated(b, a);
}

function separated(a: Polygon, b: Polygon): boolean {
  for (let i = 0; i < a.length; i++) {
    const from = a[i]!;
    const to = a[(i + 1) % a.length]!;
    const nx = to.y - from.y;
    const ny = from.x - to.x;
    // A repeated corner gives no direction to test.
    if (nx === 0 && ny === 0) continue;
    let [minA, maxA, minB, maxB] = [Infinity, -Infinity, Infinity, -Infinity];
    for (const { x, y } of a) {
      const at = x * nx + y * ny;
      if (at < minA) minA = at;
      if (at > maxA) maxA = at;
    }
    for (const { x, y } of b) {
      const at = x * nx + y * ny;
      if (at < minB) minB = at;
      if (at > maxB) maxB = at;
    }
    // Strict, so spans 0 to 10 and 10 to 20 still touch.
    if (maxA < minB || maxB < minA) return true;
  }
  return false;
}

export const boxCorners = (x: number, y: number, width: number, height: number): Polygon => [
  { x, y },
  { x: x + width, y },
  { x: x + width, y: y + height },
  { x, y: y + height },
];
