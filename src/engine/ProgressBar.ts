import { Component } from './Component';

/** Widens its child "fill" with the progress, 0 to 1. */
export class ProgressBar extends Component {
  /** Space between the node's ends and the full bar. */
  inset = 0;
  private share = 0;

  get progress(): number {
    return this.share;
  }
  set progress(progress: number) {
    this.share = Number.isFinite(progress) ? Math.min(1, Math.max(0, progress)) : 0;
    this.show();
  }

  onLoad(): void {
    this.show();
  }

  onResize(): void {
    this.show();
  }

  private show(): void {
    const fill = this.node?.getChild('fill');
    if (!fill) return;
    const box = this.node.localBox;
    fill.setAnchor(0, 0.5);
    fill.setPosition(box.x + this.inset, box.y + box.height / 2);
    fill.width = (box.width - 2 * this.inset) * this.share;
    fill.active = this.share > 0;
  }
}
