import { type Node, tween, Widget } from '../engine';

type Edge = 'left' | 'right' | 'top' | 'bottom';

/** A bar or a panel comes to its place from beyond that edge of the screen. */
export function slideIn(node: Node, edge: Edge): void {
  const widget = node.requireComponent(Widget);
  const away = edge === 'left' || edge === 'right' ? node.width : node.height;
  widget[edge] -= away;
  tween(widget)
    .delay(4 / 60)
    .by(16 / 60, { [edge]: away }, 'backOut')
    .start();
}
