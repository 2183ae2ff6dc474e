/*
 * Shows the icon of a buff with its count of battles, and on a click its description. init has to
 * run first, as it stores the buffId on which the count and the click depend.
 */
import { Heading } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { GameData } from '../../../data/GameData';
import { Component, type Label, type Point, prefab, Sprite } from '../../../engine';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { buffRow, starOf } from './LKDigCtl';

/** A bought blessing, with the battles for which it lasts. */
export class LKDigBuyBuffItem extends Component {
  icon!: Sprite;
  countLab!: Label;
  buffId = 0;
  private descPos: Point = { x: 0, y: 0 };

  /**
   * A buff without a table row uses its own id as the picture. The label is written only here, so
   * a changed count needs another init.
   */
  init({ buffId, descPos, hideBuffId }: { buffId: number; descPos: Point; hideBuffId?: number }): void {
    this.buffId = buffId;
    this.descPos = descPos;
    this.icon.picture = paths.getLKDigBuffIcon(buffRow(buffId, starOf(buffId))?.picture ?? buffId);
    this.countLab.text = this.battles;
    this.node.opacity = hideBuffId === buffId ? 0 : 255;
  }

  private get battles(): number {
    return GameData.lkDigData.buffCnt?.[this.buffId] ?? 0;
  }

  /**
   * The current count takes the place of the first number in talentNum: with [3, 20] and a count
   * of 2, the text gets 2 and 20. The row for star 1 must exist.
   */
  onClickItem(): void {
    const { describe, talentNum } = buffRow(this.buffId, 1)!;
    const desc = t(describe, this.battles, ...talentNum.slice(1));
    ViewManager._ins.showView(ViewType.SanctumLevelBuffDesc, { data: { desc, descPos: this.descPos } });
  }
}

export default prefab(
  LKDigBuyBuffItem,
  <ComButton width={68} height={68} onClick="onClickItem">
    <Sprite picture={paths.getLKDigBuffBgIcon(1)} width={66} height={66} />
    <Sprite bind="icon" width={48} height={48} />
    <Heading bind="countLab" size={22} width={40} height={30} x={22} y={-20} />
  </ComButton>,
);
