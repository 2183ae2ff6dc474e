/*
 * Describes the home page gift to the shared HostGiftView, and takes its progress from the
 * player's data. The go button hands over to AliAddJumpView, which does the actual jump.
 */
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { prefab } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { type HostGift, HostGiftLayout, HostGiftView } from './HostGiftView';

/** A gift for a place on the host's home page. */
export class AliAddView extends HostGiftView {
  protected readonly gift: HostGift = {
    path: ServerMsg.alipay_home,
    flag: 'desktop',
    event: EventConst.UPDATE_ALI_BUTTON,
    rewards: () => DataCfg.alipayGifts[0],
  };

  protected override events() {
    // Draws the view again when the event comes in while it listens, since isDone is worked out
    // anew at each reading.
    return { [EventConst.ALI_ADD_DESKTOP]: this.initUI };
  }

  protected get isDone(): boolean {
    // The dot means the step is still open, so done is its opposite.
    return !GameData.PlayerData.homePageDot;
  }

  override onClickGo(): void {
    this.close();
    ViewManager._ins.showView(ViewType.AliAddJumpView);
  }
}

export default prefab(AliAddView, <HostGiftLayout title="ZFB_ZS_1" text="ZFB_ZS_3" picture="desktop" />);
