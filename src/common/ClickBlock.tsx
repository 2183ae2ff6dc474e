import { Component, prefab } from '../engine';

/** Covers the stage, shows nothing and keeps every touch. */
export class ClickBlock extends Component {
  onEnable(): void {
    this.node.on('touchstart', () => undefined, this);
  }
}

export default prefab(ClickBlock, <node width={3000} height={3000} />);
