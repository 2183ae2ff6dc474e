import { BaseItem } from '../../../base/BaseItem';
import { Heading, RedDot } from '../../../common/kit';
import { type Label, type Node, prefab, Sprite } from '../../../engine';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { MarkIcon } from './MarkIcon';
import { getStarPosRed, markOf, type Slot } from './StarSignCtl';

export interface PlacedSlot extends Slot {
  x: number;
  y: number;
}

/** A place of the constellation. */
export class StarMarkCell extends BaseItem<PlacedSlot> {
  mark!: MarkIcon;
  level!: Node;
  levelLab!: Label;
  redpoint!: Node;

  override onData(): void {
    const { x, y, id } = this.data;
    this.node.setPosition(x, y);
    this.mark.init(this.data);
    const level = id ? markOf(id).level : 0;
    this.level.active = level > 0;
    this.levelLab.text = level;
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
    <Sprite bindNode="level" picture="images/windows/statue/starSign/starSignUI/star1_1" width={40} height={40} y={-40}>
      <Heading bind="levelLab" size={20} width={30} height={28} y={-1} />
    </Sprite>
    <RedDot bindNode="redpoint" />
  </ComButton>,
);
