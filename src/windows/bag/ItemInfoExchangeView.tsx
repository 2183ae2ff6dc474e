/*
 * Spends a picked number of one item, either by using it or by opening it as a box. The picker is
 * opened with the owned count, and `funcExchange` sends the request, then closes the window. The
 * box window with a choice of content extends this class and calls the same method with the chosen
 * type.
 */
import { AmountPicker } from '../../common/AmountPicker';
import { Dialog, TextButton } from '../../common/kit';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, prefab } from '../../engine';
import { act } from '../../manager/act';
import { setText } from '../../module/i18n/LocalizedLabel';
import { ItemDescription, ItemHead, ItemInfoView } from './ItemInfoView';

/** Uses or redeems any number of an item. */
export class ItemInfoExchangeView extends ItemInfoView {
  picker!: AmountPicker;
  btnLab!: Label;

  override onOpen(): void {
    super.onOpen();
    const { type } = this.data;
    // An item with a row in the box table gets the label for boxes, any other the label for plain
    // use.
    setText(this.btnLab, DataProxy.getBoxGoodsCfg(type) ? 'MMSS_INFO_5' : 'UI_STANDARD_12');
    this.picker.open(DataProxy.getResourceCnt(type));
  }

  onClickBtnExchange(): void {
    this.funcExchange();
  }

  /**
   * `goodsType` stays undefined for items without a choice; only the choosing subclass passes it.
   */
  protected funcExchange(goodsType?: string): void {
    act(this, {
      post: ServerMsg.backpack_exchange,
      body: { propType: this.data.type, num: this.picker.amount, goodsType },
      reward: true,
      event: EventConst.BAGVIEW_UPDATE,
      then: () => this.close(),
    });
  }
}

export default prefab(
  ItemInfoExchangeView,
  <Dialog titleBind="titleLab" width={620}>
    <ItemHead />
    <ItemDescription />
    <AmountPicker bind="picker" showsMax />
    <TextButton labelBind="btnLab" onClick="onClickBtnExchange" />
  </Dialog>,
);
