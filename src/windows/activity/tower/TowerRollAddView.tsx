/*
 * Sets the shared purchase window to tower rolls paid in diamonds and sends the chosen count to
 * the server.
 */
import { PurchaseLayout, ResourceAddView } from '../../../common/ResourceAddView';
import { DataCfg } from '../../../data/DataCfg';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { prefab } from '../../../engine';
import { act } from '../../../manager/act';

/** Challenge scrolls for diamonds, as many as the player likes. */
export class TowerRollAddView extends ResourceAddView {
  override onOpen(): void {
    const { towerNumDiamond: buyCoinNum } = DataCfg.constConfig;
    // Data and price style are set before the base class opens, so that it finds them ready.
    this.data = { resource: ResourceType.TowerRoll, buyCoin: ResourceType.Diamond, buyCoinNum };
    this.price.shows = 'both';
    super.onOpen();
  }

  override onClickBtnBuy(): void {
    // Closes only after the purchase went through.
    act(this, { post: ServerMsg.tower_buy_cnt, body: { cnt: this.count }, reward: true, then: () => this.close() });
  }
}

export default prefab(TowerRollAddView, <PurchaseLayout title="UI_FUNCTION_10" />);
