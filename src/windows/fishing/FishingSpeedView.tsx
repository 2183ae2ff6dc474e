/*
 * Lets the player choose how many speed reels to spend on the running shelf upgrade, showing the
 * time that amount saves. The choice is capped on opening by the reels owned and by the time left.
 * Confirming posts the chosen amount, announces the change to the upgrade pane and closes the
 * dialog.
 */
import { AmountPicker } from '../../common/AmountPicker';
import { Dialog, TextButton, Words } from '../../common/kit';
import { colors } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, prefab } from '../../engine';
import { act } from '../../manager/act';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { ItemDescription, ItemHead, ItemInfoView } from '../bag/ItemInfoView';
import { startUpLabAnim } from './FishingShelfUpgradeNode';

/** Scrolls that hurry the aquarium's builders. */
export class FishingSpeedView extends ItemInfoView {
  picker!: AmountPicker;
  timeLab!: Label;
  waitLab!: Label;

  override onOpen(): void {
    super.onOpen();
    const owned = DataProxy.getResourceCnt(ResourceType.SpeedReel);
    const seconds = DataCfg.constConfig.speedReelTime * 60;
    // Rounded up so that a last partial stretch can be covered. With speedReelTime 5 a reel is
    // worth 300 seconds, so 1000 seconds left need 4 reels. Owning 3 makes the most 3.
    const needed = Math.ceil(GameData.FishingData.smithyShelfInfo.upgradeTime / seconds);
    // The lower bound keeps an upgradeTime below zero from giving a negative amount.
    const most = Math.max(0, Math.min(owned, needed));
    // Set before open, so the label is already wired should the picker report its starting amount.
    this.picker.onChange = (amount) => {
      this.timeLab.text = formatTime(amount * seconds, TimeLabelType.HMS);
    };
    this.picker.open(most, most);
    startUpLabAnim(this.waitLab);
  }

  onClickBtnExchange(): void {
    // With no reels or no time left the picker opens at 0, and nothing is posted.
    if (this.picker.amount <= 0) {
      Toast.show(t('DIAOYU_165'));
      return;
    }
    act(this, {
      post: ServerMsg.smithy_shelf_accelerate,
      body: { num: this.picker.amount },
      event: EventConst.FISHING_SHELF_UPNODE_REFRESH,
      then: () => this.close(),
    });
  }
}

export default prefab(
  FishingSpeedView,
  <Dialog titleBind="titleLab" width={620} spacing={18}>
    <ItemHead />
    <ItemDescription />
    <Words bind="waitLab" size={24} width={400} height={34} color={colors.inkSoft} />
    <Words bind="timeLab" font="title" size={32} width={400} height={44} />
    <AmountPicker bind="picker" showsMax />
    <TextButton text="UI_HERO_25" onClick="onClickBtnExchange" />
  </Dialog>,
);
