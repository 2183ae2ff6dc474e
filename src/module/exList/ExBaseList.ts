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
  Widget,
} from '../../engine';

/**
 * A scrolling list whose cells take their size from their record: chat lines, notices, shelves. About two views' length
 * of cells is alive. A record's size is known once a cell has shown it; with `measureAll` that happens for every record
 * at the fill, else the content grows as it is scrolled.
 */
export class ExBaseList<Row = any> extends Component {
  item: ConcreteComponent<BaseItem<Row>> | null = null;
  /** Records at the start that always get a cell. */
  minLoadItem = 5;
  /** Cells of a vertical list at the most. */
  maxLoadItem = 100;
  isVertical = true;
  /** Record 0 at the bottom (vertical) or on the right, growing the other way. */
  reversed = false;
  top = 0;
  bottom = 0;
  left = 0;
  right = 0;
  spacing = 0;
  /** Earlier items are drawn above later ones. */
  isBack = false;
  listData: readonly Row[] = [];
  items: Node[] = [];
  private cells = new Map<number, BaseItem<Row>>();
  private sizes: number[] = [];
  private pool: NodePool<BaseItem<Row>> | null = null;
  private view: ScrollView | null = null;
  private minSize = 0;
  private preloadCount = 0;
  /** Cells that the fill has made: so many stay alive wherever the list is scrolled. */
  private run = 0;
  private updating = false;

  onLoad(): void {
    this.init();
  }

  onDestroy(): void {
    this.pool?.clear();
  }

  init(): void {
    if (this.view) return;
    this.view = this.node.requireComponent(ScrollView);
    this.view.vertical = this.isVertical;
    this.view.horizontal = !this.isVertical;
    this.view.keepsEnd = this.reversed;
    this.node.requireComponent(Mask);
    // The view must have its final size before records are measured.
    this.node.getComponent(Widget)?.align();
    this.node.on('scroll', this.refresh, this);
    this.node.on('resize', this.fitView, this);
  }

  get scrollView(): ScrollView {
    this.init();
    return this.view!;
  }

  get content(): Node {
    return this.scrollView.content;
  }

  private get viewLength(): number {
    return this.isVertical ? this.node.height : this.node.width;
  }

  /** Margins in the growing direction. */
  private get margins(): [number, number] {
    const [start, end] = this.isVertical ? [this.top, this.bottom] : [this.left, this.right];
    return this.reversed ? [end, start] : [start, end];
  }

  private fitView(): void {
    if (this.cells.size === 0) return;
    this.resize();
    this.refresh();
  }

  /** The first `preloadCount` records get a cell at once, however far down they lie. */
  setDataProvider(data: readonly Row[], preloadCount = 0, minSize = 0, measureAll = true): void {
    this.init();
    this.view!.halt();
    this.clearItems();
    this.listData = data;
    this.minSize = minSize;
    this.preloadCount = preloadCount;
    this.pool ??= this.item ? new NodePool(this.item, 100) : null;
    if (!this.pool) {
      assets.warnOnce(`The list ${this.node.name} has no item`);
      return;
    }
    this.content.setAnchor(
      this.isVertical ? 0.5 : this.reversed ? 1 : 0,
      this.isVertical ? (this.reversed ? 0 : 1) : 0.5,
    );
    for (let i = 0; i < data.length; i++) {
      const wanted = this.startOf(i) < 2 * this.viewLength || i < preloadCount || i < this.minLoadItem;
      if (wanted && (!this.isVertical || i < this.maxLoadItem)) this.show(i);
      else if (measureAll && this.isVertical) this.measure(i);
      else break;
    }
    this.run = this.cells.size;
    this.scrollToOffset({ x: 0, y: 0 });
  }

  clearItems(): void {
    for (const cell of this.cells.values()) this.pool?.give(cell);
    this.cells.clear();
    this.sizes = [];
    this.items = [];
  }

  /**
   * Shows a new array and keeps the place as far as the new length allows. Who has scrolled away from the first record
   * goes on reading the same ones, whatever has come in before them.
   */
  replaceAll(data: readonly Row[]): void {
    const from = this.distance;
    const wasMeasured = this.sizes.length === this.listData.length;
    // Some may have been replaced meanwhile: the first that is still there tells.
    const known = from > 1 ? this.listData.findIndex((row) => data.includes(row)) : -1;
    const added = known < 0 ? 0 : data.indexOf(this.listData[known]!) - known;
    this.setDataProvider(data, this.preloadCount, this.minSize, wasMeasured);
    const { x, y } = this.getOffsetOfIndex(added);
    this.go(added > 0 ? from + x + y - this.margins[0] : from);
  }

  /** Gives the live cells their records of a new array. */
  refreshItems(data: readonly Row[]): void {
    if (data.length !== this.listData.length) {
      this.replaceAll(data);
      return;
    }
    this.listData = data;
    for (const [index, cell] of this.cells) {
      cell.showRow(data[index]!);
      this.sizes[index] = this.sizeOf(cell.node);
    }
    // What lies out of sight may have grown too.
    for (const index of this.sizes.keys()) this.measure(index);
    this.fitView();
  }

  /** How far the list is scrolled from its first record. */
  private get distance(): number {
    const { offset, maxOffset } = this.scrollView;
    const [at, max] = this.isVertical ? [offset.y, maxOffset.y] : [offset.x, maxOffset.x];
    return this.reversed ? max - at : at;
  }

  private go(distance: number): void {
    const end = distance + this.viewLength;
    while (this.sizes.length < this.listData.length && this.length < end) this.measure(this.sizes.length);
    this.resize();
    const { maxOffset } = this.scrollView;
    const max = this.isVertical ? maxOffset.y : maxOffset.x;
    const at = this.reversed ? max - distance : distance;
    this.scrollView.scrollTo(this.isVertical ? { y: at } : { x: at });
    this.refresh();
  }

  getOffsetOfIndex(index: number): Point {
    const last = Math.min(index, this.listData.length - 1);
    while (this.sizes.length < last) this.measure(this.sizes.length);
    const at = index <= 0 ? 0 : this.startOf(Math.max(0, last));
    return this.isVertical ? { x: 0, y: at } : { x: at, y: 0 };
  }

  /** Leaves the item live. */
  scrollToIndex(index: number): void {
    this.scrollToOffset(this.getOffsetOfIndex(index));
  }

  /** Offsets count from the first record. */
  scrollToOffset({ x, y }: Point): void {
    this.scrollView.halt();
    this.go(this.isVertical ? y : x);
  }

  getItemByIndex(index: number): Node | null {
    return this.cells.get(index)?.node ?? null;
  }

  private sizeOf(node: Node): number {
    return this.isVertical ? node.height : node.width;
  }

  private startOf(index: number): number {
    let at = this.margins[0];
    for (let i = 0; i < index; i++) at += (this.sizes[i] ?? 0) + this.spacing;
    return at;
  }

  private get length(): number {
    return this.sizes.reduce((sum, size) => sum + size + this.spacing, this.margins[0]);
  }

  private show(index: number): void {
    const cell = this.pool!.take();
    if (cell.node.parent !== this.content) this.content.addChild(cell.node);
    cell.node.active = true;
    cell.itemID = index;
    cell.showRow(this.listData[index]!);
    this.cells.set(index, cell);
    this.sizes[index] = this.sizeOf(cell.node);
  }

  private measure(index: number): void {
    const live = this.cells.get(index);
    if (!live) this.show(index);
    const cell = this.cells.get(index)!;
    if (!live) {
      this.cells.delete(index);
      this.pool!.give(cell);
    }
  }

  private resize(): void {
    const complete = this.sizes.length >= this.listData.length;
    const length = complete ? this.length - (this.sizes.length > 0 ? this.spacing : 0) + this.margins[1] : this.length;
    const size = Math.max(length, this.minSize);
    if (this.isVertical) this.content.setSize(this.node.width, size);
    else this.content.setSize(size, this.node.height);
    this.arrange();
  }

  private arrange(): void {
    const sorted = [...this.cells].sort(([a], [b]) => a - b);
    this.items = sorted.map(([, cell]) => cell.node);
    const sign = this.reversed ? -1 : 1;
    let at = sorted.length > 0 ? this.startOf(sorted[0]![0]) : 0;
    for (const [i, [index, { node }]] of sorted.entries()) {
      const size = this.sizes[index]!;
      const middle = (at + size / 2) * sign;
      if (this.isVertical) node.setPosition(0, -middle + (node.anchorY - 0.5) * size);
      else node.setPosition(middle + (node.anchorX - 0.5) * size, 0);
      if (this.isBack) node.zIndex = sorted.length - i;
      at += size + this.spacing;
    }
  }

  /** Keeps the cells on the view and half a view around it, and no fewer than at the fill. */
  private refresh(): void {
    const count = this.listData.length;
    if (this.updating || !this.pool || count === 0) return;
    this.updating = true;
    const from = this.distance - this.viewLength / 2;
    const to = this.distance + this.viewLength * 1.5;
    while (this.sizes.length < count && this.length < to) this.measure(this.sizes.length);
    let at = this.margins[0];
    const near: number[] = [];
    for (const [index, size] of this.sizes.entries()) {
      if (at + size >= from && at <= to) near.push(index);
      at += size + this.spacing;
    }
    const first = Math.max(0, Math.min(near[0] ?? 0, count - this.run));
    const last = Math.min(count - 1, Math.max(near.at(-1) ?? 0, first + this.run - 1));
    let changed = false;
    for (const [index, cell] of this.cells) {
      if (index >= first && index <= last) continue;
      this.cells.delete(index);
      this.pool.give(cell);
      changed = true;
    }
    for (let index = first; index <= last; index++) {
      if (this.cells.has(index)) continue;
      this.show(index);
      changed = true;
    }
    if (changed) this.resize();
    this.updating = false;
  }
}
