/*
 * Scales a node in or out within 0.3 seconds; a new call on the same node first stops the one
 * still running.
 */
import { type Node, Tween, tween } from '../engine';

/** Pops a node in or out. */
export function actTip(node: Node, show = true, onEnd?: () => void): void {
  if (!node.isValid) return;
  node.active = true;
  Tween.stopOf(node, 'tip');
  node.scale = show ? 0 : 1;
  tween(node)
    .to(0.3, { scale: show ? 1 : 0 }, show ? 'backOut' : 'sineIn')
    .call(() => {
      // Hiding waits until here, so that the shrinking is seen.
      node.active = show;
      onEnd?.();
    })
    .tag('tip')
    .start();
}
