/*
 * Shows one slot at its position within a star sign. Whenever the cell gets data, it moves itself,
 * passes the slot to its icon and the mark's id to its level display, and takes its dot from the
 * shared rules. A click opens the details with the same slot.
 */
import { BaseItem } from '../../../base/BaseItem';
import { RedDot } from '../../../common/kit';
import { type Node, prefab } from '../../../engine';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { MarkIcon } from './MarkIcon';
import { MarkLevel } from './MarkLevel';
import { getStarPosRed, type Slot } from './StarSignCtl';

export interface PlacedSlot extends Slot {
  x: number;
  y: number;
}

/** A place of the constellation. */
export class StarMarkCell extends BaseItem<PlacedSlot> {
  mark!: MarkIcon;
  level!: MarkLevel;
  redpoint!: Node;

  override onData(): void {
    const { x, y, id } = this.data;
    this.node.setPosition(x, y);
    // Gets the whole slot, because an empty place still needs type and pos for its symbol.
    this.mark.init(this.data);
    this.level.init(id);
    this.redpoint.active = getStarPosRed(this.data).redDot;
  }

  onClickCell(): void {
    ViewManager._ins.showView(ViewType.StarMarkInfoView, { data: this.data });
  }
}

export default prefab(
  StarMarkCell,
  <ComButton width={92} height={92} onClick="onClickCell">
    <MarkIcon bind="mark" scale={0.92} />
    <MarkLevel bind="level" y={-40} />
    <RedDot bindNode="redpoint" />
  </ComButton>,
);
