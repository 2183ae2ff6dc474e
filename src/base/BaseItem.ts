import { reportError } from '../engine';
import { LivePart } from './LivePart';

/** A list cell or card: giving it a record draws it, also when it is the same record again. */
export abstract class BaseItem<Row = any> extends LivePart {
  /** Place in the list's data, from 0; set before the record. */
  itemID = 0;
  /** True while a delayed fill adds this cell: some cells then pop in. */
  _isAct = false;
  private row: Row | undefined;
  private failed = false;

  get data(): Row {
    return this.row as Row;
  }
  set data(row: Row) {
    this.row = row;
    this.onData();
  }

  /** For lists: a record that cannot be drawn leaves its place empty, and the others are shown. */
  showRow(row: Row): void {
    try {
      this.data = row;
      if (this.failed) this.node.opacity = 255;
      this.failed = false;
    } catch (error) {
      reportError(error);
      this.failed = true;
      this.node.opacity = 0;
    }
  }

  /** Draws the record; cards may be given none. */
  onData(): void {}
}
