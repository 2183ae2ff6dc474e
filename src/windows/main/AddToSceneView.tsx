/*
 * Asks the host whether the shortcut exists and redraws the gift with the answer. Both the check
 * and a successful addShortcut end in found, which stores the result that isDone reads.
 */
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { ServerMsg } from '../../data/ServerMsg';
import { prefab } from '../../engine';
import { host } from '../../manager/host';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import { type HostGift, HostGiftLayout, HostGiftView } from './HostGiftView';

/** A gift for the game's shortcut on the desktop. */
export class AddToSceneView extends HostGiftView {
  protected readonly gift: HostGift = {
    path: ServerMsg.douyin_desktop,
    flag: 'desktop',
    event: EventConst.UPDATE_TT_BUTTON,
    rewards: () => DataCfg.douyinGifts[0],
  };
  private hasShortcut = false;

  protected get isDone(): boolean {
    return this.hasShortcut;
  }

  override onOpen(): void {
    // Clears the result of an earlier opening and draws before the host answers. It also stands
    // where the host has no checkShortcut.
    this.found(false);
    const { opening } = this;
    // An answer counts only while opening still has the value it had at the question, so a late
    // one cannot change a newer opening.
    const answered = (exists: boolean) => opening === this.opening && this.found(exists);
    host.api.checkShortcut?.(answered, () => answered(false));
  }

  private found(exists: boolean): void {
    // The host may answer after the view has been destroyed.
    if (!this.isValid) return;
    this.hasShortcut = exists;
    this.initUI();
  }

  override onClickGo(): void {
    host.api.addShortcut?.(
      () => this.found(true),
      () => Toast.show(t('HOST_TIP_15')),
    );
  }
}

export default prefab(AddToSceneView, <HostGiftLayout title="HOST_TIP_24" text="HOST_TIP_25" picture="desktop" />);
