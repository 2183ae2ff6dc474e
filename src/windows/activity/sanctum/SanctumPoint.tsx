import { colors } from '../../../common/theme';
import { GameData } from '../../../data/GameData';
import { Component, type Node, prefab, Sprite, Tween, tween } from '../../../engine';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';

export interface PointRecord {
  /** 1 common, 2 elite, 3 boss. */
  pointType: number;
  /** From 0. */
  index: number;
}

/** Out of reach. */
const FAR = 0xa79fbc;

const folder = 'images/windows/activity/sanctum/map';

/** A place on the sanctum's way: won, next, or still out of reach. */
export class SanctumPoint extends Component {
  tower!: Sprite;
  flag!: Sprite;
  arrow!: Node;
  record!: PointRecord;

  init(record: PointRecord, passed: number): void {
    this.record = record;
    this.tower.picture = `${folder}/tower_${record.pointType}`;
    this.flag.picture = `${folder}/flag_${record.pointType}`;
    this.tower.node.active = record.index >= passed;
    this.flag.node.active = record.index < passed;
    this.tower.node.color = record.index > passed ? FAR : colors.white;
    this.hideArrow();
  }

  private hideArrow(): void {
    Tween.stopOf(this.arrow);
    this.arrow.active = false;
  }

  /** Points at the next one to fight. */
  showArrow(): void {
    const { arrow } = this;
    arrow.active = true;
    this.tower.node.color = colors.white;
    Tween.stopOf(arrow);
    arrow.scale = 0;
    arrow.y = 96;
    tween(arrow).to(0.15, { scale: 1.2 }, 'sineOut').to(0.13, { scale: 1 }, 'sineOut').start();
    tween(arrow)
      .forever((bob) => bob.to(0.45, { y: 112 }, 'sineInOut').to(0.45, { y: 96 }, 'sineInOut'))
      .start();
  }

  /** The tower falls and a flag is planted. */
  pass(): void {
    this.hideArrow();
    const [tower, flag] = [this.tower.node, this.flag.node];
    tween(tower)
      .to(0.25, { scale: 0 }, 'backIn')
      .call(() => {
        tower.active = false;
        flag.active = true;
        flag.scale = 0;
        tween(flag).to(0.3, { scale: 1 }, 'backOut').start();
      })
      .start();
  }

  onClick(): void {
    if (this.record.index === GameData.SanctumData.lvlInfo.id) {
      ViewManager._ins.showView(ViewType.SanctumInfoView, { data: this.record });
    }
  }
}

export default prefab(
  SanctumPoint,
  <ComButton width={110} height={110} onClick="onClick">
    <Sprite bind="tower" width={110} height={120} y={14} />
    <Sprite bind="flag" width={80} height={90} y={14} active={false} />
    <Sprite bindNode="arrow" picture={`${folder}/arrow`} width={48} height={52} y={96} active={false} />
  </ComButton>,
);
