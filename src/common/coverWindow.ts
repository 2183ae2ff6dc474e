import { BaseView } from '../base/BaseView';
import type { Node } from '../engine';

/** Lifts what a page shows over itself above the bars of its window, which would stay bright. */
export function coverWindow(overlay: Node): void {
  let window = overlay.parent;
  while (window && !window.getComponent(BaseView)) window = window.parent;
  if (window && window !== overlay.parent) window.addChild(overlay);
}
