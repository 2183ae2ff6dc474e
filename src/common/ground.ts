import type { Slope } from '../engine';

const way = { far: 0.529, near: 0.75 };
/** Stones and boards: their joints run apart. The pictures are drawn for it. */
export const paved: Slope = { ...way, widening: 1.8 };
/** On sand and grass a little of it does: what stands there must not lean. */
const soft: Slope = { ...way, widening: 1.25 };

/** How the ground of a landscape lies; the town's quay and the drowned market's pier are paved. */
export function slopeOf(picture: string): Slope | null {
  const scene = /mainBg\/bg_(\d+)_3$/.exec(picture)?.[1];
  if (!scene) return null;
  return scene === '1' || scene === '6' ? paved : soft;
}
