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

interface Body {
  key: unknown;
  shape: () => Polygon;
}

/** Tells once when two bodies begin to touch; they must part before it tells again. */
export class Contacts {
  private bodies: Body[] = [];
  private touching = new Map<unknown, Set<unknown>>();

  constructor(
    private readonly onStart: (a: any, b: any) => void,
    private readonly matters: (a: any, b: any) => boolean = () => true,
  ) {}

  add(key: unknown, shape: () => Polygon): void {
    this.bodies.push({ key, shape });
  }

  remove(key: unknown): void {
    this.bodies = this.bodies.filter((body) => body.key !== key);
    this.touching.delete(key);
    for (const others of this.touching.values()) others.delete(key);
  }

  step(): void {
    const bodies = this.bodies;
    const shapes = bodies.map((body) => body.shape());
    for (let i = 0; i < bodies.length; i++) {
      for (let j = i + 1; j < bodies.length; j++) {
        const a = bodies[i]!.key;
        const b = bodies[j]!.key;
        if (!this.matters(a, b)) continue;
        const before = this.touching.get(a)?.has(b) ?? false;
        const now = polygonsTouch(shapes[i]!, shapes[j]!);
        if (now === before) continue;
        if (now) {
          if (!this.touching.has(a)) this.touching.set(a, new Set());
          this.touching.get(a)!.add(b);
          this.onStart(a, b);
        } else this.touching.get(a)!.delete(b);
      }
    }
  }
}
