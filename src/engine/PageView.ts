import type { Node } from './Node';
import { ScrollView } from './ScrollView';

/** Pages side by side, each as wide as the view; a drag turns to the next one. Emits 'page' with the new index. */
export class PageView extends ScrollView {
  override horizontal = true;
  override vertical = false;
  override inertia = false;
  /** The part of the width that a drag must cover to turn the page. */
  turnShare = 0.2;
  private index = 0;

  override onEnable(): void {
    super.onEnable();
    this.node.on('dragend', this.dropped, this);
    this.arrange();
  }

  get pages(): readonly Node[] {
    return this.content.children;
  }

  get page(): number {
    return this.index;
  }

  /** With `index` in front of the present page the view keeps showing what it shows. */
  addPage(page: Node, index = this.pages.length): void {
    this.content.addChild(page, { index });
    if (this.pages.length > 1 && index <= this.index) this.index++;
    this.arrange();
  }

  removePage(index: number): void {
    this.pages[index]?.destroy();
    if (index < this.index) this.index--;
    this.index = Math.max(0, Math.min(this.index, this.pages.length - 1));
    this.arrange();
  }

  turnTo(index: number, seconds = 0.3): void {
    const next = Math.max(0, Math.min(index, this.pages.length - 1));
    this.scrollTo({ x: next * this.node.width }, seconds);
    if (next === this.index) return;
    this.index = next;
    this.node.emit('page', next);
  }

  private dropped(): void {
    const moved = this.offset.x / (this.node.width || 1) - this.index;
    const pages = Math.max(0, Math.ceil(Math.abs(moved) - this.turnShare));
    this.turnTo(this.index + Math.sign(moved) * pages);
  }

  /** Puts the pages in their places without moving what is seen. */
  arrange(): void {
    const { width, height } = this.node;
    this.content.setSize(width * this.pages.length, height);
    for (const [i, page] of this.pages.entries()) {
      page.setPosition(width * (i + page.anchorX), -height * (1 - page.anchorY));
    }
    this.scrollTo({ x: this.index * width });
  }
}
