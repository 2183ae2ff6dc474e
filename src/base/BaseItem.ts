import { Component } from '../engine';

/** A list cell or card: giving it a record draws it, also when it is the same record again. */
export abstract class BaseItem<Row = any> extends Component {
  /** Place in the list's data, from 0; set before the record. */
  itemID = 0;
  /** True while a delayed fill adds this cell: some cells then pop in. */
  _isAct = false;
  private row: Row | undefined;

  get data(): Row {
    return this.row as Row;
  }
  set data(row: Row) {
    this.row = row;
    this.onData();
  }

  /** Draws the record; cards may be given none. */
  onData(): void {}
}
