import { Component } from './Component';
import type { Node } from './Node';

/** Shows a node with everything in it in grey, or in colour again; its buttons keep working. */
export function setGrey(node: Node, on: boolean): void {
  node.isGrey = on;
}

/** Colours the node's picture with four corner colours, 0xrrggbb, blended between them. */
export class CornerColors extends Component {
  topLeft = 0xffffff;
  topRight = 0xffffff;
  bottomLeft = 0xffffff;
  bottomRight = 0xffffff;

  onEnable(): void {
    this.apply();
  }

  onDisable(): void {
    if (!this.enabled) this.node.view.setCorners(null);
  }

  /** After changing a colour while shown. */
  apply(): void {
    this.node.view.setCorners([this.topLeft, this.topRight, this.bottomRight, this.bottomLeft]);
  }
}
