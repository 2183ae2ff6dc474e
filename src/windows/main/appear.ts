import { type Node, Tween, tween } from '../../engine';

/** A celebration stays at least so long; then a tap ends it. */
export const SECONDS_TO_SEE = 0.6;

/** Fades in while it shrinks to its size, as if it fell onto the screen. */
export function dropIn(node: Node, delaySeconds: number): void {
  Tween.stopOf(node);
  node.opacity = 0;
  node.scale = 1.5;
  tween(node).delay(delaySeconds).to(0.3, { opacity: 255, scale: 1 }, 'backOut').start();
}

export function fadeIn(node: Node, delaySeconds: number): void {
  node.opacity = 0;
  tween(node).delay(delaySeconds).to(0.5, { opacity: 255 }).start();
}
