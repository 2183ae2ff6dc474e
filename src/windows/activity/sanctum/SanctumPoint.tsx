/*
 * Draws one stop on the map as a flag when passed, or as a tower that is dimmed while out of
 * reach. `init` picks the state by comparing the point's index with the number passed; `showArrow`
 * and `pass` later move the same marker on without rebuilding it. A tap opens the info window for
 * the current level alone.
 */
import { colors } from '../../../common/theme';
import { GameData } from '../../../data/GameData';
import { Component, prefab, Skeleton } from '../../../engine';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { pop } from '../../../module/motion';

export interface PointRecord {
  /** 1 common, 2 elite, 3 boss. */
  pointType: number;
  /** From 0. */
  index: number;
}

/** Out of reach. */
const FAR = 0xa79fbc;

/** A place on the sanctum's way: won, next, or still out of reach. */
export class SanctumPoint extends Component {
  tower!: Skeleton;
  flag!: Skeleton;
  arrow!: Skeleton;
  record!: PointRecord;

  init(record: PointRecord, passed: number): void {
    this.record = record;
    const { index, pointType } = record;
    // With 3 passed, indexes 0 to 2 show flags, 3 is a white tower and 4 onwards are dimmed.
    const isPassed = index < passed;
    this.tower.node.active = !isPassed;
    this.flag.node.active = isPassed;
    // Hidden even on the next point; the owner calls `showArrow` when the map is ready for it.
    this.arrow.node.active = false;
    this.tower.node.color = index > passed ? FAR : colors.white;
    if (isPassed) this.flag.play(`loop_${pointType}`, true);
    else this.tower.play(`tower_${pointType}`, true);
  }

  /** Points at the next one to fight. */
  showArrow(): void {
    const { arrow } = this;
    // A marker that `init` dimmed gets its full colour back as it becomes the next one.
    this.tower.node.color = colors.white;
    pop(arrow.node, 8 / 60, { from: 0, over: 1.2 });
    arrow.play('show', false, () => arrow.play('loop', true));
  }

  /** A flag is planted where the tower stood. */
  pass(): void {
    const { tower, flag, arrow } = this;
    tower.node.active = false;
    arrow.node.active = false;
    flag.node.active = true;
    flag.play(`show_${this.record.pointType}`, false, () => flag.play(`loop_${this.record.pointType}`, true));
  }

  onClick() {
    // Compared with the live level id, not with the count given to `init`, which may be older.
    if (this.record.index !== GameData.SanctumData.lvlInfo.id) return false;
    ViewManager._ins.showView(ViewType.SanctumInfoView, { data: this.record });
  }
}

const folder = 'spine/windows/activity/sanctum';

export default prefab(
  SanctumPoint,
  <ComButton width={110} height={110} onClick="onClick">
    <Skeleton bind="tower" path={`${folder}/point`} y={-32} />
    <Skeleton bind="flag" path={`${folder}/point`} y={-24} active={false} />
    <Skeleton bind="arrow" path={`${folder}/arrow`} y={74} active={false} />
  </ComButton>,
);
