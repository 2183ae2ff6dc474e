import { BaseItem } from '../../base/BaseItem';
import { Component, type ConcreteComponent, instantiate, type Node } from '../../engine';
import { grow, inTurn, shrink } from '../motion';

/** Between the first moments of two neighbours. */
const STEP = 0.03;

/** Shows a short array on its own children, made from `item` as needed. */
export class BaseContent<Row = any> extends Component {
  item: ConcreteComponent<BaseItem<Row>> | null = null;
  _data: readonly Row[] = [];
  _items: BaseItem<Row>[] = [];

  /** With `stagger` seconds, missing cells are made one after the other. */
  setData(data: readonly Row[], stagger = 0): void {
    this.unscheduleAll();
    this._data = data;
    this._items = [];
    const children = this.node.children;
    for (const child of children.slice(data.length)) child.active = false;
    data.forEach((row, i) => {
      const child = children[i];
      if (child) this.fill(child, row, i);
      else if (stagger > 0) this.createItem(row, i, stagger * i);
      else this.add(row, i);
    });
  }

  createItem(row: Row, index: number, delay: number): void {
    this.scheduleOnce(() => this.add(row, index), delay);
  }

  private add(row: Row, index: number): void {
    if (!this.item) throw new Error(`The content ${this.node.name} has no item`);
    const cell = instantiate(this.item);
    this.node.addChild(cell.node);
    this.fill(cell.node, row, index);
  }

  private fill(node: Node, row: Row, index: number): void {
    node.active = true;
    const cell = node.getComponent<BaseItem<Row>>(BaseItem as any);
    if (!cell) return;
    cell.itemID = index;
    cell.showRow(row);
    this._items.push(cell);
  }

  /** Its cells grow in one after the other, or shrink away from the last to the first. */
  actBaseListShow(isShown: boolean, delay = 0, onEnd?: () => void): void {
    const cells = this.node.children.slice(0, this._data.length);
    if (!isShown) cells.reverse();
    const last = cells[cells.length - 1];
    if (!last) onEnd?.();
    const move = isShown ? grow : shrink;
    inTurn(cells, STEP, (cell, at) => move(cell, 0.2, { delay: at, onEnd: cell === last ? onEnd : undefined }), delay);
  }

  onDisable(): void {
    this.unscheduleAll();
  }
}
