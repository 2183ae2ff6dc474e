/*
 * Turns pieces of an item into whole ones. On top of the common item window it works out how many
 * wholes the owned pieces allow and sets the picker to that number. The button sends the picked
 * amount and closes the window once the request has gone through.
 */
import { AmountPicker } from '../../common/AmountPicker';
import { Dialog, TextButton } from '../../common/kit';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { ServerMsg } from '../../data/ServerMsg';
import { prefab } from '../../engine';
import { act } from '../../manager/act';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import { ItemDescription, ItemHead, ItemInfoView } from './ItemInfoView';

/** Makes whole items of pieces. */
export class ItemComposeView extends ItemInfoView {
  picker!: AmountPicker;

  override onOpen(): void {
    super.onOpen();
    const { type } = this.data;
    // Without a compose row the need is Infinity, and any count divided by it gives 0, so nothing
    // can be made. With 7 pieces and a need of 3, `most` is 2.
    const needed = DataProxy.getComposeGoodsCfg(type)?.itemNeedNum ?? Infinity;
    const most = Math.floor(DataProxy.getResourceCnt(type) / needed);
    this.picker.open(most, most);
  }

  onClickBtnCompose(): void {
    if (this.picker.amount === 0) {
      Toast.show(t('UI_STANDARD_15'));
      return;
    }
    act(this, {
      post: ServerMsg.backpack_composite,
      body: { propType: this.data.type, num: this.picker.amount },
      reward: true,
      event: EventConst.BAGVIEW_UPDATE,
      then: () => this.close(),
    });
  }
}

export default prefab(
  ItemComposeView,
  <Dialog titleBind="titleLab" width={620}>
    <ItemHead />
    <ItemDescription />
    <AmountPicker bind="picker" />
    <TextButton text="DW_INFO_19" onClick="onClickBtnCompose" />
  </Dialog>,
);
