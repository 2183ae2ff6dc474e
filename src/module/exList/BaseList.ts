import type { BaseItem } from '../../base/BaseItem';
import {
  assets,
  Component,
  type ConcreteComponent,
  Mask,
  type Node,
  NodePool,
  type Point,
  ScrollView,
  type TimerHandle,
  Tween,
  tween,
} from '../../engine';

const POP = 'listPop';
const popIn = (node: Node) => {
  node.scale = 0.3;
  tween(node).to(0.2, { scale: 1 }, 'backOut').tag(POP).start();
};

/** GIRD is a grid: lines of several items. */
export type ListLayoutType = 'VERTICAL' | 'HORIZONTAL' | 'GIRD';

/**
 * A scrolling list that keeps only as many cells alive as cover the view and a buffer; cells that scroll away are given
 * the records that come into sight. A fill is synchronous: right after it `items[i]` shows record i and the content has
 * its full size.
 */
export class BaseList<Row = any> extends Component {
  layoutType: ListLayoutType = 'VERTICAL';
  /** The cell's prefab class. */
  item: ConcreteComponent<BaseItem<Row>> | null = null;
  /** Earlier items are drawn above later ones. */
  isBack = false;
  /** Between neighbours of a row or column. */
  spacing = 10;
  left = 0;
  right = 0;
  top = 0;
  bottom = 0;
  /** Between the columns and rows of a grid. */
  spacingX = 0;
  spacingY = 0;
  /** A grid of rows that grows downwards; else of columns that grows to the right. */
  startAxisIsHorizontal = true;
  /** Lets the list be as high as its rows: no lower than this, no higher than its place in the layout. */
  leastHeight = 0;
  private mostHeight = 0;
  /** Length of live cells beyond the view. */
  bufferZone = 1000;
  /** The part of it that is filled: after a fill it grows over some frames. */
  private buffer = 0;
  private growth: TimerHandle | null = null;
  listData: readonly Row[] = [];
  private live: Node[] = [];
  lineOnceCnt = 0;
  private pool: NodePool<BaseItem<Row>> | null = null;
  private pooledType: unknown = null;
  private cells = new Map<number, BaseItem<Row>>();
  private view: ScrollView | null = null;
  private size = { width: 0, height: 0 };
  private delayed: TimerHandle[] = [];
  /** Ends a delayed fill. */
  private filled: (() => void) | null = null;

  onLoad(): void {
    this.init();
  }

  onDestroy(): void {
    this.cancelDelayed();
    this.pool?.clear();
  }

  /** Also before the node was ever active: windows fill lists while they open. */
  init(): void {
    if (!this.view) {
      this.view = this.node.requireComponent(ScrollView);
      this.node.requireComponent(Mask);
      this.node.on('scroll', this.recycle, this);
      this.node.on('resize', this.fitView, this);
    }
    const horizontal = this.growsRight;
    this.view.horizontal = horizontal;
    this.view.vertical = !horizontal;
    if (this.pooledType !== this.item) {
      this.pool?.clear();
      this.pool = this.item ? new NodePool(this.item, 200) : null;
      this.pooledType = this.item;
    }
  }

  get scrollView(): ScrollView {
    this.init();
    return this.view!;
  }

  get content(): Node {
    return this.scrollView.content;
  }

  private get growsRight(): boolean {
    return this.layoutType === 'HORIZONTAL' || (this.layoutType === 'GIRD' && !this.startAxisIsHorizontal);
  }

  /** The live cells in order; whoever asks gets those out of sight at once. */
  get items(): Node[] {
    this.growTo(this.bufferZone);
    return this.live;
  }

  /** Shows an array from its start: what is seen at once, what lies beyond the view in the next frames. */
  setDataProvider(data: readonly Row[]): void {
    this.restart(data);
    this.layOut();
    this.buffer = this.growthStep;
    this.growth ??= this.schedule(() => this.growTo(this.buffer + this.growthStep));
    this.scrollView.scrollToStart();
    this.recycle();
  }

  /** Shows an array and keeps the place as far as the new length allows. */
  replaceAll(data: readonly Row[]): void {
    const offset = this.scrollView.offset;
    this.setDataProvider(data);
    this.scrollView.scrollTo(offset);
  }

  /** Gives the live cells their records of a new array, which may have another length. */
  refreshItems(data: readonly Row[]): void {
    if (data.length !== this.listData.length || data.length === 0) {
      this.replaceAll(data);
      return;
    }
    this.listData = data;
    for (const [index, cell] of this.cells) cell.showRow(data[index]!);
  }

  refreshItem(index: number, row: Row): void {
    const next = [...this.listData];
    next[index] = row;
    this.listData = next;
    this.cells.get(index)?.showRow(row);
  }

  /** Fills from the start, one cell a step; each pops in. */
  setDataProviderDelay(data: readonly Row[], stepSeconds = 0.05, onEnd?: () => void): void {
    this.restart(data);
    this.filled = () => {
      this.cancelDelayed();
      onEnd?.();
    };
    this.layOut();
    this.scrollView.scrollToStart();
    const count = Math.min(data.length, this.liveLines() * this.perLine);
    if (count === 0) this.filled();
    for (let i = 0; i < count; i++) {
      const add = () => {
        this.show(i, true);
        this.order();
        if (i === count - 1) this.filled?.();
      };
      this.delayed.push(this.scheduleOnce(add, i * (stepSeconds || 0.05)));
    }
  }

  /** Brings an item to the start of the view; its cell is live when this returns, or when the scroll ends. */
  scrollToIndex(index: number, seconds = 0, shift: Point = { x: 0, y: 0 }): void {
    const { x, y } = this.getOffsetOfIndex(Math.max(0, Math.min(index, this.listData.length - 1)));
    this.scrollView.scrollTo({ x: x + shift.x, y: y + shift.y }, seconds);
  }

  getOffsetOfIndex(index: number): Point {
    const grid = this.layoutType === 'GIRD';
    const line = grid ? Math.floor(index / Math.max(1, this.lineOnceCnt)) : index;
    if (line <= 0) return { x: 0, y: 0 };
    const gaps = Math.max(0, line - 1);
    if (this.growsRight) {
      return { x: line * this.size.width + gaps * (grid ? this.spacingX : this.spacing) + this.left, y: 0 };
    }
    return { x: 0, y: line * this.size.height + gaps * (grid ? this.spacingY : this.spacing) + this.top };
  }

  /** Whether all of an item can be seen; its cell may be alive beyond the edges too. */
  isInView(index: number): boolean {
    const { size, gap } = this.pitch;
    const { x, y } = this.scrollView.offset;
    const [margin, offset, length] = this.growsRight
      ? [this.left, x, this.node.width]
      : [this.top, y, this.node.height];
    const start = margin + Math.floor(index / this.perLine) * (size + gap);
    return start >= offset && start + size <= offset + length;
  }

  getItemByIndex(index: number): Node | null {
    this.growTo(this.bufferZone);
    return this.cells.get(index)?.node ?? null;
  }

  /** Cells on one page; with `full` enough to fill whole lines. */
  getOnceScrollPageItemCnt(data: readonly Row[], full = false): number {
    this.measure();
    const { width, height } = this.node;
    const size = this.size;
    if (this.layoutType !== 'GIRD') {
      const pitch = this.growsRight ? size.width + this.spacing : size.height + this.spacing;
      const count = Math.ceil((this.growsRight ? width : height) / pitch);
      return full ? count : Math.min(count, data.length);
    }
    const lines = this.growsRight
      ? Math.ceil(width / (size.width + this.spacingX))
      : Math.ceil(height / (size.height + this.spacingY));
    this.lineOnceCnt = this.itemsPerLine();
    const page = lines * this.lineOnceCnt;
    if (!full) return data.length;
    return page > data.length ? page : Math.ceil(data.length / this.lineOnceCnt) * this.lineOnceCnt;
  }

  /** Leaves the list empty, with nothing in reserve. */
  deleteAllItems(): void {
    this.restart([]);
    this.pool?.clear();
  }

  getAllItems(): Node[] {
    return this.items;
  }

  getScrollViewOffset(): Point {
    return this.scrollView.offset;
  }

  /** The first record whose upper edge lies inside the view; vertical lists only. */
  getFirstShowItemIndex(): number {
    if (this.layoutType !== 'VERTICAL') return 0;
    const pitch = this.size.height + this.spacing;
    const index = Math.ceil((this.scrollView.offset.y - this.top) / (pitch || 1));
    return index >= 0 && index < this.listData.length ? index : 0;
  }

  private restart(data: readonly Row[]): void {
    this.init();
    this.cancelDelayed();
    this.listData = data;
    for (const cell of this.cells.values()) this.pool?.give(cell);
    this.cells.clear();
    this.live = [];
    this.buffer = this.bufferZone;
    this.scrollView.halt();
  }

  private cancelDelayed(): void {
    for (const timer of this.delayed) timer.cancel();
    this.delayed = [];
    this.filled = null;
  }

  private measure(): void {
    this.init();
    const template = this.pool?.take();
    if (!template) {
      assets.warnOnce(`The list ${this.node.name} has no item`);
      return;
    }
    this.size = { width: template.node.width, height: template.node.height };
    this.pool!.give(template);
  }

  private itemsPerLine(): number {
    const [room, item, gap] = this.startAxisIsHorizontal
      ? [this.node.width - this.left, this.size.width, this.spacingX]
      : [this.node.height - this.top, this.size.height, this.spacingY];
    let count = 1;
    while (item > 0 && (count + 1) * item + count * gap < room) count++;
    return count;
  }

  /** Length of a line and the gap after it, along the growing axis. */
  private get pitch(): { size: number; gap: number } {
    const size = this.growsRight ? this.size.width : this.size.height;
    if (this.layoutType !== 'GIRD') return { size, gap: this.spacing };
    return { size, gap: this.growsRight ? this.spacingX : this.spacingY };
  }

  private get perLine(): number {
    return this.layoutType === 'GIRD' ? Math.max(1, this.lineOnceCnt) : 1;
  }

  /** Gives the content its size and its start edge. */
  private layOut(): void {
    this.measure();
    if (this.layoutType === 'GIRD') this.lineOnceCnt = this.itemsPerLine();
    const { size, gap } = this.pitch;
    const lines = Math.ceil(this.listData.length / this.perLine);
    const margins = this.growsRight ? this.left + this.right : this.top + this.bottom;
    const length = lines * size + Math.max(0, lines - 1) * gap + margins;
    this.wrap(length);
    const { width, height } = this.node;
    const content = this.content;
    content.setAnchor(this.growsRight ? 0 : 0.5, this.growsRight ? 0.5 : 1);
    content.setSize(
      this.growsRight ? Math.max(width, length) : width,
      this.growsRight ? height : Math.max(height, length),
    );
  }

  /** Takes the height of the rows, and says so where there are none: a child named "empty" does. */
  private wrap(length: number): void {
    const note = this.node.getChild('empty');
    if (note) note.active = this.listData.length === 0;
    if (!this.leastHeight) return;
    this.mostHeight ||= this.node.height;
    this.node.height = Math.min(this.mostHeight, Math.max(this.leastHeight, length));
  }

  /** On a page of another size the same records stay where they are seen. */
  private fitView(): void {
    if (this.cells.size === 0) return;
    this.layOut();
    for (const [index, cell] of this.cells) this.place(cell.node, index);
    this.recycle();
  }

  /** A line at each end. */
  private get growthStep(): number {
    const { size, gap } = this.pitch;
    return 2 * (size + gap) || this.bufferZone;
  }

  private growTo(buffer: number): void {
    if (buffer >= this.bufferZone) {
      this.growth?.cancel();
      this.growth = null;
    }
    if (this.buffer >= this.bufferZone) return;
    this.buffer = Math.min(buffer, this.bufferZone);
    this.recycle();
  }

  private liveLines(): number {
    const { size, gap } = this.pitch;
    return Math.ceil(((this.growsRight ? this.node.width : this.node.height) + this.buffer) / (size + gap || 1));
  }

  /** Gives the cells that left the buffered area the records that came into it. */
  private recycle(): void {
    if (!this.pool) return;
    const perLine = this.perLine;
    const lines = Math.ceil(this.listData.length / perLine);
    const { size, gap } = this.pitch;
    const offset = this.growsRight ? this.scrollView.offset.x - this.left : this.scrollView.offset.y - this.top;
    const live = Math.min(lines, this.liveLines());
    const first = Math.max(0, Math.min(lines - live, Math.floor((offset - this.buffer / 2) / (size + gap || 1))));
    if (this.filled) {
      // Whoever scrolls on doesn't wait for the cells to pop in one by one.
      if (first === 0) return;
      this.filled();
    }
    const from = first * perLine;
    const to = Math.min(this.listData.length, (first + live) * perLine);
    if (this.cells.size === to - from && this.cells.has(from) && this.cells.has(to - 1)) return;
    const idle: BaseItem<Row>[] = [];
    for (const [index, cell] of this.cells) {
      if (index >= from && index < to) continue;
      this.cells.delete(index);
      idle.push(cell);
    }
    for (let index = from; index < to; index++) if (!this.cells.has(index)) this.show(index, false, idle.pop());
    for (const cell of idle) this.pool.give(cell);
    this.order();
  }

  private show(index: number, entering: boolean, cell: BaseItem<Row> = this.pool!.take()): void {
    const { node } = cell;
    if (node.parent !== this.content) this.content.addChild(node);
    this.place(node, index);
    node.active = true;
    if (Tween.runs(node, POP)) {
      Tween.stopOf(node, POP);
      node.scale = 1;
    }
    if (entering) popIn(node);
    this.cells.set(index, cell);
    cell._isAct = entering;
    cell.itemID = index;
    cell.showRow(this.listData[index]!);
    cell._isAct = false;
  }

  /** Positions are from the content's anchor, which lies at its start edge. */
  private place(node: Node, index: number): void {
    const { width, height } = this.size;
    const grid = this.layoutType === 'GIRD';
    const line = Math.floor(index / this.perLine);
    const column = index % this.perLine;
    const { size, gap } = this.pitch;
    const along = (this.growsRight ? this.left : this.top) + line * (size + gap) + size / 2;
    const content = this.content;
    let x = this.growsRight ? along : 0;
    let y = this.growsRight ? 0 : -along;
    if (grid && !this.growsRight) x = -content.width / 2 + this.left + column * (width + this.spacingX) + width / 2;
    if (grid && this.growsRight) y = content.height / 2 - this.top - column * (height + this.spacingY) - height / 2;
    node.setPosition(x + (node.anchorX - 0.5) * width, y + (node.anchorY - 0.5) * height);
  }

  private order(): void {
    const sorted = [...this.cells].sort(([a], [b]) => a - b);
    this.live = sorted.map(([, cell]) => cell.node);
    if (this.isBack) for (const [i, node] of this.live.entries()) node.zIndex = this.live.length - i;
  }
}
