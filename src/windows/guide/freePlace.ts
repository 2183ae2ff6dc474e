import { type Box, Label, type Node, RichText, Sprite, stage } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';

interface Size {
  width: number;
  height: number;
}

/** Larger pictures are panels and landscapes. */
const LARGEST_ICON = 130;
const GAP = 14;
const EDGE = 12;
const STEP = 36;
const FARTHEST = 640;
/** Square points that one may cover to stand a point nearer. */
const DISTANCE_COST = 6;

const area = (a: Box, b: Box): number =>
  Math.max(0, Math.min(a.x + a.width, b.x + b.width) - Math.max(a.x, b.x)) *
  Math.max(0, Math.min(a.y + a.height, b.y + b.height) - Math.max(a.y, b.y));

/** What a player reads in the window of a node: its texts and icons. */
export function legible(node: Node): Box[] {
  const window = [...ViewManager._ins.uiView.winMap.values()].find((view) => view.node.isAncestorOf(node))?.node;
  if (!window) return [];
  const texts = [...window.getComponentsInChildren(Label), ...window.getComponentsInChildren(RichText)];
  const isIcon = ({ width, height }: Node) => width <= LARGEST_ICON && height <= LARGEST_ICON;
  const icons = window.getComponentsInChildren(Sprite).filter((sprite) => isIcon(sprite.node));
  return [...texts.filter(({ text }) => text), ...icons]
    .filter((found) => found.node.activeInHierarchy)
    .map((found) => found.node.worldBox);
}

/** The middle of a place beside something, as near as it can be without covering what is taken. */
export function placeBeside(target: Box, { width, height }: Size, taken: readonly Box[]): { x: number; y: number } {
  const left = Math.max(EDGE, Math.min(stage.width - EDGE - width, target.x + (target.width - width) / 2));
  let best = { x: left, y: target.y };
  let least = Number.POSITIVE_INFINITY;
  for (let away = GAP; away <= FARTHEST; away += STEP) {
    for (const y of [target.y + target.height + away, target.y - away - height]) {
      if (y < EDGE || y + height > stage.height - EDGE) continue;
      const place = { x: left, y, width, height };
      const cost = taken.reduce((sum, box) => sum + area(place, box), 0) + away * DISTANCE_COST;
      if (cost < least) {
        least = cost;
        best = place;
      }
    }
  }
  return { x: best.x + width / 2, y: best.y + height / 2 };
}
