/*
 * Draws one equipment slot of a hero and opens the window of its piece. onData turns the record
 * into frame, icon, level and marks. A tap on a locked slot shows a toast; on an open one it asks
 * the server for a level preview first and hands the answer to HeroEquitView, so that window
 * starts with its numbers at hand.
 */
import { BaseItem } from '../../base/BaseItem';
import { getHeroEquipFrame } from '../../common/attributes';
import { Heading } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { ServerMsg } from '../../data/ServerMsg';
import type { EquipHerosRow } from '../../data/tables';
import { type Label, type Node, prefab, Skeleton, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';

export interface EquipSlotRecord {
  equipCfg: EquipHerosRow;
  equipData: { l: number } | undefined;
  unlock: boolean;
  heroId: number;
  /** The hero has just reached the level that opens the slot. */
  isUnlockAnim: boolean;
}

/** One of a hero's pieces of equipment. */
export class HeroEquipItem extends BaseItem<EquipSlotRecord> {
  background!: Sprite;
  icon!: Sprite;
  levelLab!: Label;
  levelBg!: Node;
  lock!: Node;
  redpoint!: Node;
  qualityMaxTip!: Node;
  opening!: Skeleton;
  /**
   * The hero drawn last; 0 until the first onData.
   */
  private _oldHeroId = 0;

  override onData(): void {
    const { equipCfg, equipData, unlock, heroId, isUnlockAnim } = this.data;
    const level = equipData?.l ?? 0;
    // A locked slot passes null rather than 0, since level 0 is also that of an open slot not yet
    // raised.
    const frame = getHeroEquipFrame(unlock ? level : null);
    this.background.picture = paths.getEquipItemBg(frame);
    this.icon.picture = paths.getEquipItemIcon(equipCfg.equipIcon, !unlock);
    this.levelBg.active = unlock && level > 0;
    this.levelLab.text = level;
    this.lock.active = !unlock;
    this.qualityMaxTip.active = frame >= 6;
    // The dot means that a higher level is within reach: at level 12 a result of 15 shows it, a
    // result of 12 does not.
    this.redpoint.active = unlock && DataProxy.getHeroEquipCanToMaxLevel(level) > level;
    // Plays only if this item showed the same hero before, so a switch to another hero does not
    // start it. _oldHeroId has to be written after the test, or the two would be equal each time.
    if (isUnlockAnim && heroId === this._oldHeroId) this.opening.play('show');
    this._oldHeroId = heroId;
  }

  onClickItem(): void {
    const { equipCfg, equipData, heroId, unlock } = this.data;
    if (!unlock) {
      // The level is looked up by position and falls back to 0 when no entry is found.
      const level = DataProxy.getHeroEquipUnlock(equipCfg.equipPosition)?.equipUnlockCondition ?? 0;
      Toast.show(t('UI_STANDARD_14', level));
      return;
    }
    act(this, {
      post: ServerMsg.hero_equip_level_preview,
      body: { h: heroId, p: equipCfg.equipPosition },
      then: (cfgEquipData) =>
        ViewManager._ins.showView(ViewType.HeroEquitView, { data: { cfgEquipData, equipCfg, equipData, heroId } }),
    });
  }
}

export default prefab(
  HeroEquipItem,
  <ComButton width={104} height={104} onClick="onClickItem">
    <Sprite bind="background" width={104} height={104} />
    <Sprite bind="icon" width={80} height={80} />
    <Sprite bindNode="lock" picture={pictures.lock} width={40} height={40} x={30} y={-30} />
    <Sprite bindNode="qualityMaxTip" picture="images/kit/glow_frame" width={116} height={116} />
    <Sprite bindNode="levelBg" picture={pictures.pill} width={62} height={30} y={-42}>
      <Heading bind="levelLab" font="text" size={20} width={54} height={28} />
    </Sprite>
    <Skeleton bind="opening" path="spine/windows/hero/equip_unlock" />
    <Sprite bindNode="redpoint" picture={pictures.redDot} width={30} height={30} x={44} y={44} />
  </ComButton>,
);
