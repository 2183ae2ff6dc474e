import { type Node, Tween, tween } from '../../engine';

const WAY = 30;
const SECONDS = 0.1;

/** A value slides away to the right, and the one that `write` puts in its place follows from the left. */
export function changeValue(node: Node, home: number, animates: boolean, write: () => void): void {
  Tween.stopOf(node);
  node.x = home;
  node.opacity = 255;
  if (!animates) {
    write();
    return;
  }
  tween(node)
    .to(SECONDS, { x: home + WAY, opacity: 0 })
    .call(() => {
      write();
      node.x = home - WAY;
    })
    .to(SECONDS, { x: home, opacity: 255 })
    .start();
}
