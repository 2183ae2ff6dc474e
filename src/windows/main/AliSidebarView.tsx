/*
 * Describes the game centre gift to the shared HostGiftView. Its go button opens the game centre
 * and leaves this view open.
 */
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import { prefab } from '../../engine';
import { type HostGift, HostGiftLayout, HostGiftView } from './HostGiftView';
import { openGameCentre } from './hostPages';

/** A gift for coming back through the host's game centre. */
export class AliSidebarView extends HostGiftView {
  protected readonly gift: HostGift = {
    path: ServerMsg.alipay_return,
    flag: 'sidebar',
    event: EventConst.UPDATE_ALI_BUTTON,
    rewards: () => DataCfg.alipayGifts[1],
  };

  protected get isDone(): boolean {
    // A claimed gift stays done even when a later start did not come through the sidebar and the
    // flag is false.
    return Global.isTTSidebar || this.isClaimed;
  }

  override onClickGo(): void {
    openGameCentre();
  }
}

export default prefab(AliSidebarView, <HostGiftLayout title="ZFB_ZS_2" text="ZFB_ZS_4" picture="sidebar" />);
