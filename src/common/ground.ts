import type { Slope } from '../engine';

/** Where the ground of a landscape lies, and how much its joints run apart. The pictures are drawn for it. */
export const paved: Slope = { far: 0.529, near: 0.75, widening: 1.8 };

/** The town's quay and the drowned market's pier; grass, sand and rock have no joints. */
export const slopeOf = (picture: string): Slope | null => (/mainBg\/bg_[16]_3$/.test(picture) ? paved : null);
