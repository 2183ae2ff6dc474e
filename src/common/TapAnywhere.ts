import { Component, type Node, type Touch } from '../engine';
import { ComButton } from '../module/exBtn/ComButton';

/** A finger that went further than so many units has dragged, not tapped. */
const TAP_UNITS = 20;

/**
 * Stands beside the words that tell how to leave a window. While they show, a tap on panels, lists and cards that lead
 * nowhere does what a tap on the veil does.
 */
export class TapAnywhere extends Component {
  /** Whatever the veil lies in: a window, or a page of one. */
  private page: Node | null = null;

  onEnable(): void {
    let node: Node | null = this.node;
    while (node && !node.getChild('veil')) node = node.parent;
    this.page = node;
    node?.on('touchend', this.tapped, this);
  }

  onDisable(): void {
    this.page?.offOwner(this);
    this.page = null;
  }

  private tapped(touch: Touch): void {
    // A button has done its own work.
    if (touch.pressed || !this.page) return;
    if (Math.hypot(touch.at.x - touch.start.x, touch.at.y - touch.start.y) > TAP_UNITS) return;
    const veil = this.page.getChild('veil')?.getComponent(ComButton);
    if (veil?.interactable) veil.click(touch);
  }
}
