/*
 * Shows one position of a hero's artifact as a button: closed with a hint, or open with its level,
 * and with a red dot when due. init must name the hero and the position first; until then the
 * event handlers draw nothing but a hidden dot. Later REFRESH_GODCELL redraws the cell and
 * UPDATE_DOT just its dot, and a click opens the details or explains with a toast.
 */
import { LivePart } from '../../../base/LivePart';
import { Heading } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { type Label, type Node, prefab, Skeleton, Sprite } from '../../../engine';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { divinityLevel, getNextUnLockGodLevel, isShowGodCellRed } from './ArtifactCtl';

/** A divinity of the artifact: closed until the hero is strong enough. */
export class GodHoodCell extends LivePart {
  frame!: Sprite;
  icon!: Sprite;
  levelBg!: Node;
  levelLab!: Label;
  unlockLab!: Label;
  redpoint!: Node;
  light!: Skeleton;
  /**
   * 0 means that init has not run yet.
   */
  private mHeroId = 0;
  /**
   * Counts from 0, as artifactParams does, while artifactAttrs counts its positions from 1.
   */
  private mPos = 0;

  protected override events() {
    return { [EventConst.REFRESH_GODCELL]: this.setUI, [EventConst.UPDATE_DOT]: this.setDot };
  }

  init({ heroId, pos }: { heroId: number; pos: number }): void {
    this.mHeroId = heroId;
    this.mPos = pos;
    this.setUI();
  }

  private get isOpen(): boolean {
    // Reaching the level exactly is enough: with an unlockLevel of 60 the cell is closed at 59 and
    // open at 60. An unknown hero counts as level 0.
    return (DataProxy.getHeroDataById(this.mHeroId)?.l ?? 0) >= DataCfg.artifactParams[this.mPos]!.unlockLevel;
  }

  private setUI({ pos, showLight }: { pos?: number; showLight?: boolean } = {}): void {
    // An event that names another position is for a neighbouring cell. The test is against
    // undefined because 0 is a valid position; without a position, as from init, the cell redraws.
    if (!this.mHeroId || (pos !== undefined && pos !== this.mPos)) return;
    const { isOpen } = this;
    const { quality, unlockLevel } = DataCfg.artifactParams[this.mPos]!;
    this.frame.picture = paths.getGodHoodBgIcon(isOpen ? quality : 0);
    this.icon.node.active = isOpen;
    this.icon.picture = paths.getGodHoodIcon(DataCfg.artifactAttrs[this.mHeroId]?.[this.mPos + 1]?.icon ?? 1);
    this.levelBg.active = isOpen;
    this.levelLab.text = divinityLevel(this.mHeroId, this.mPos);
    // Of the closed cells, just those next in line tell their level: if getNextUnLockGodLevel
    // gives 60, a cell that opens at 70 stays without text.
    this.unlockLab.node.active = !isOpen && unlockLevel === getNextUnLockGodLevel(this.mHeroId);
    this.unlockLab.text = t('UI_HERO_2', unlockLevel);
    if (showLight && isOpen) this.light.play('show2');
    this.setDot();
  }

  private setDot(): void {
    this.redpoint.active = !!this.mHeroId && isShowGodCellRed(this.mHeroId, this.mPos);
  }

  onClickItem(): void {
    if (this.isOpen) {
      // The position is handed over counting from 0; the window adds the 1 itself.
      ViewManager._ins.showView(ViewType.GodHoodInfoView, { data: { pos: this.mPos, heroId: this.mHeroId } });
      return;
    }
    Toast.show(t('SG_UI_INFO_8'));
  }
}

export default prefab(
  GodHoodCell,
  <ComButton width={96} height={96} onClick="onClickItem">
    <Sprite bind="frame" width={96} height={96} />
    <Sprite bind="icon" width={56} height={56} y={2} />
    <Sprite bindNode="levelBg" picture={pictures.pill} width={58} height={28} y={-42}>
      <Heading bind="levelLab" font="text" size={19} width={52} height={26} />
    </Sprite>
    <Heading bind="unlockLab" size={19} width={110} height={28} y={-46} />
    <Skeleton bind="light" path="spine/windows/hero/divinity" />
    <Sprite bindNode="redpoint" picture={pictures.redDot} width={28} height={28} x={38} y={38} />
  </ComButton>,
);
