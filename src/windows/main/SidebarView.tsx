/*
 * Fills in the shared host gift view for the sidebar: which request claims the gift, which flag
 * and event belong to it, and what it holds. The gift counts as earned once Global.isTTSidebar is
 * set; until then the go button leads the player to the sidebar.
 */
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import { prefab } from '../../engine';
import { host } from '../../manager/host';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import { type HostGift, HostGiftLayout, HostGiftView } from './HostGiftView';

/** A gift for coming back through the host's sidebar. */
export class SidebarView extends HostGiftView {
  protected readonly gift: HostGift = {
    path: ServerMsg.douyin_sidebar,
    flag: 'sidebar',
    event: EventConst.UPDATE_TT_BUTTON,
    // A function, so the table is read when the rewards are asked for and not when the view is
    // created.
    rewards: () => DataCfg.douyinGifts[1],
  };

  protected get isDone(): boolean {
    return Global.isTTSidebar;
  }

  override onClickGo(): void {
    const refuse = () => Toast.show(t('HOST_TIP_17'));
    // The host is asked first whether it offers the scene. Both a no and a failed check end in the
    // same message; a host without checkScene does nothing.
    host.api.checkScene?.((isOffered) => (isOffered ? host.api.navigateToScene?.() : refuse()), refuse);
  }
}

export default prefab(SidebarView, <HostGiftLayout title="ZFB_ZS_2" text="HOST_TIP_26" picture="sidebar" />);
