/*
 * Offers the daily gift through the shared HostGiftView, with its own rule for the claim button.
 * The button stays tappable while the gift is out of reach, so that a tap can explain how to earn
 * it.
 */
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import { prefab, setGrey } from '../../engine';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import { type HostGift, HostGiftLayout, HostGiftView } from './HostGiftView';

/** A gift a day for starting the game from its shortcut. */
export class AddDailyView extends HostGiftView {
  protected readonly gift: HostGift = {
    path: ServerMsg.douyin_day_desk,
    flag: 'dayDesk',
    event: EventConst.UPDATE_TT_BUTTON,
    // A function, so the table is read when the rewards are asked for, not when the view is built.
    rewards: () => DataCfg.douyinGifts[2],
  };
  protected readonly isDone = true;

  /** The button also tells how the gift is earned. */
  override initUI(): void {
    super.initUI();
    // Runs after super.initUI, so these settings have the last word on the button. Without a
    // shortcut login it is grey and has no red dot, yet still takes taps.
    const canClaim = Global.isTTDesktopLogin && !this.isClaimed;
    this.btnGet.interactable = true;
    this.redpoint.active = canClaim;
    setGrey(this.btnGet.node, !canClaim);
  }

  override onClickGet() {
    if (this.isClaimed || Global.isTTDesktopLogin) return super.onClickGet();
    Toast.show(t('HOST_TIP_16'));
  }
}

export default prefab(AddDailyView, <HostGiftLayout title="ZFB_ZS_2" text="HOST_TIP_16" picture="desktop" />);
