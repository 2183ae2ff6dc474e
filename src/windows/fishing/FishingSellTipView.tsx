/*
 * Confirms and carries out the sale of a fish from one shelf place. onOpen finds the place by
 * typeId and equipIdx and shows its fish and price, and onClickSure posts the same pair. The
 * result goes out as two events, one that makes the shelf list rebuild and one that says which
 * place was sold.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { Dialog, Heading, Panel, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, Layout, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { coinOf, inkName, showCatch } from './catches';
import { SureOrNot } from './FishingHighSaleView';

/** Sells a fish out of the aquarium. */
export class FishingSellTipView extends BaseView<{ typeId: number; equipIdx: number; uuid: number }> {
  icon!: Sprite;
  nameLab!: Label;
  coin!: Sprite;
  priceLab!: Label;

  override onOpen(): void {
    const { typeId, equipIdx } = this.data;
    // The kind and the index must point at an existing place, as a missing one would throw here.
    // The fish is looked up by place, not by the uuid in the data.
    const { id, pr } = GameData.FishingData.smithyShelfInfo.shelfEquip[typeId]![equipIdx]!;
    showCatch(id, this.icon, this.nameLab, inkName);
    this.coin.picture = paths.getItemIcon(coinOf(id));
    this.priceLab.text = pr;
  }

  onClickSure(): void {
    const { typeId, equipIdx } = this.data;
    act(this, {
      post: ServerMsg.smithy_sale_shelf_equip,
      body: { typeId, equipIdx },
      reward: true,
      event: EventConst.FISHING_SALE_SHELF_EQUIP,
      then: () => this.close(),
      // Unlike the plain sale event, this one carries the place, so a listener can tell which fish
      // has left.
      done: () => EventCenter.dispatchEvent(EventConst.FISHING_SALE_SHELF_EQUIP_ANI, { typeId, equipIdx }),
    });
  }
}

export default prefab(
  FishingSellTipView,
  <Dialog title="DIAOYU_93" width={600}>
    <Panel kind="inset" width={500} height={230}>
      <Sprite bind="icon" width={150} height={150} y={28} />
      <Heading bind="nameLab" size={30} width={460} height={44} y={-76} />
    </Panel>
    <Layout direction="row" width={500} height={50} spacing={10}>
      <Words text="DIAOYU_87" size={26} />
      <Sprite bind="coin" width={46} height={46} />
      <Words bind="priceLab" font="title" size={30} />
    </Layout>
    <SureOrNot sure="DIAOYU_92" />
  </Dialog>,
);
