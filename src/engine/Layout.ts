import { Component } from './Component';
import type { Node } from './Node';
import { Widget } from './Widget';

type Direction = 'row' | 'column' | 'grid';

/**
 * Places the active children in a row, a column or a grid, in drawing order; those that hold on to an edge stay out of
 * it. Places come from the children's sizes at rest, so that what pops or is pressed moves nobody. With `hug` the node
 * takes the size of what it holds. It lays out again when a child changes its size or comes and goes, at the latest in
 * the same frame; `force` does it at once, `frozen` keeps everything where it is.
 */
export class Layout extends Component {
  direction: Direction = 'row';
  spacing = 0;
  /** Between the rows of a grid. */
  lineSpacing = 0;
  paddingLeft = 0;
  paddingRight = 0;
  paddingTop = 0;
  paddingBottom = 0;
  hug = false;
  /** Where the children of a line that is shorter than the node stand. */
  justify: 'start' | 'center' | 'end' = 'center';
  /** Across a row or column. */
  align: 'start' | 'center' | 'end' = 'center';
  frozen = false;
  /** The node's own measures and its children as they were laid out. */
  private seen = { width: -1, height: -1, spacing: 0 };
  private laid: { child: Node; width: number; height: number; scale: number }[] = [];

  set padding(value: number) {
    this.paddingLeft = this.paddingRight = this.paddingTop = this.paddingBottom = value;
  }
  get padding(): number {
    return this.paddingLeft;
  }

  onEnable(): void {
    this.force();
  }

  lateUpdate(): void {
    if (!this.frozen && this.isStale()) this.force();
  }

  private shown(): Node[] {
    return this.node.drawnChildren.filter(isPlaced);
  }

  /** Asked in every frame, so it makes no objects. */
  private isStale(): boolean {
    const { laid, node, seen } = this;
    if (node.width !== seen.width || node.height !== seen.height || this.spacing !== seen.spacing) return true;
    let count = 0;
    for (const child of node.drawnChildren) {
      if (!isPlaced(child)) continue;
      const last = laid[count++];
      // Nodes of the same sizes may have taken the places of others.
      if (last?.child !== child || last.scale !== child.restScale) return true;
      if (last.width !== child.width || last.height !== child.height) return true;
    }
    return count !== laid.length;
  }

  force(): void {
    if (this.frozen) return;
    const children = this.shown();
    const before = { width: this.node.width, height: this.node.height };
    if (this.direction === 'grid') this.grid(children);
    else this.line(children, this.direction === 'row');
    const { width, height } = this.node;
    this.seen = { width, height, spacing: this.spacing };
    this.laid = children.map((child) => ({ child, width: child.width, height: child.height, scale: child.restScale }));
    // A row within a row: the outer one has reckoned with the old size.
    if (width !== before.width || height !== before.height) this.node.parent?.getComponent(Layout)?.force();
  }

  private line(children: Node[], row: boolean): void {
    const sizes = children.map((child) => extent(child));
    const along = sizes.reduce((sum, size) => sum + (row ? size.width : size.height), 0);
    const length = along + Math.max(0, children.length - 1) * this.spacing;
    const pad = row ? this.paddingLeft + this.paddingRight : this.paddingTop + this.paddingBottom;
    if (this.hug) {
      if (row) this.node.width = length + pad;
      else this.node.height = length + pad;
    }
    const box = this.node.localBox;
    const free = (row ? box.width : box.height) - pad - length;
    let at = this.justify === 'start' ? 0 : this.justify === 'end' ? free : free / 2;
    children.forEach((child, i) => {
      const { width, height } = sizes[i]!;
      const across = row
        ? box.height - this.paddingTop - this.paddingBottom - height
        : box.width - this.paddingLeft - this.paddingRight - width;
      const side = this.align === 'start' ? 0 : this.align === 'end' ? across : across / 2;
      if (row) place(child, box.x + this.paddingLeft + at, box.y + box.height - this.paddingTop - side - height);
      else place(child, box.x + this.paddingLeft + side, box.y + box.height - this.paddingTop - at - height);
      at += (row ? width : height) + this.spacing;
    });
  }

  private grid(children: Node[]): void {
    const room = this.node.width - this.paddingLeft - this.paddingRight;
    const lines: { nodes: Node[]; width: number; height: number }[] = [];
    for (const child of children) {
      const { width, height } = extent(child);
      const line = lines.at(-1);
      if (line && line.width + this.spacing + width <= room + 0.5) {
        line.nodes.push(child);
        line.width += this.spacing + width;
        line.height = Math.max(line.height, height);
      } else lines.push({ nodes: [child], width, height });
    }
    const height = lines.reduce((sum, line) => sum + line.height, 0) + Math.max(0, lines.length - 1) * this.lineSpacing;
    if (this.hug) this.node.height = height + this.paddingTop + this.paddingBottom;
    const box = this.node.localBox;
    let top = box.y + box.height - this.paddingTop;
    for (const line of lines) {
      // Short last lines keep the columns of a grid whose lines start on the left.
      const free = room - line.width;
      let left = box.x + this.paddingLeft + (this.justify === 'start' ? 0 : this.justify === 'end' ? free : free / 2);
      for (const child of line.nodes) {
        const size = extent(child);
        place(child, left, top - size.height);
        left += size.width + this.spacing;
      }
      top -= line.height + this.lineSpacing;
    }
  }
}

const isPlaced = (child: Node) => child.active && !child.getComponent(Widget);

const extent = (node: Node) => ({ width: node.width * node.restScale, height: node.height * node.restScale });

/** By the lower left corner. */
function place(node: Node, left: number, bottom: number): void {
  const { width, height } = extent(node);
  node.setPosition(left + node.anchorX * width, bottom + node.anchorY * height);
}
