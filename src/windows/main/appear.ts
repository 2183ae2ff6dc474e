import type { Node } from '../../engine';
import { appear, grow } from '../../module/motion';

/** A celebration stays at least so long; then a tap ends it. */
export const SECONDS_TO_SEE = 0.6;

/** Fades in while it shrinks to its size, as if it fell onto the screen. */
export function dropIn(node: Node, delay: number): void {
  grow(node, 0.3, { from: 1.5, delay });
  appear(node, 0.3, { delay });
}
