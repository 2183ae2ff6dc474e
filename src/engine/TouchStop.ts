import { Component } from './Component';

/** Keeps touches from what lies below its node. */
export class TouchStop extends Component {
  onEnable(): void {
    this.node.on('touchstart', () => undefined, this);
  }

  onDisable(): void {
    this.node.offOwner(this);
  }
}
