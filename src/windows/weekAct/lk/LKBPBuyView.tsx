/*
 * Offers the paid track of one round's guidebook for purchase. It shows what the purchase row
 * itself grants and, below that, the sum of everything the track's levels hold; the round comes in
 * with the window's data. A completed purchase is announced by event to whoever shows the
 * guidebook, and the window then closes.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { Dialog, Panel, TextButton, Words } from '../../../common/kit';
import { RewardStrip } from '../../../common/RewardStrip';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { type RewardItem, transResDataToList } from '../../../data/rewards';
import type { LinkagePassportRewardsRow } from '../../../data/tables';
import { type Label, prefab } from '../../../engine';
import { hideTopCoinView, showStarDiamonds } from '../../../manager/openers';
import type { BaseContent } from '../../../module/exList/BaseContent';
import { BaseList } from '../../../module/exList/BaseList';
import { getPrice, shopBuy } from '../../shop/ShopCtl';

/** All that the deluxe track holds, each kind once. */
export function deluxeRewards(rows: readonly LinkagePassportRewardsRow[]): RewardItem[] {
  // Adds up the amounts by type, so levels giving 10 and 20 of the same kind become one entry of
  // 30. If their sort values differ, the last row read decides.
  const kinds = new Map<string, { num: number; sort: number }>();
  for (const { level, payRewardType, payRewardNum, sort } of rows) {
    const type = payRewardType[0];
    // Level 0 is the heading row and rows without a paid reward have no type, so both are skipped.
    // Just the first reward of a row is counted.
    if (type && level > 0) kinds.set(type, { num: (kinds.get(type)?.num ?? 0) + Number(payRewardNum[0]), sort });
  }
  return [...kinds]
    .sort(([, one], [, other]) => one.sort - other.sort)
    .map(([type, { num }]) => ({ type, num, canPreview: true }));
}

/** Sells the deluxe track of a round's guidebook. */
export class LKBPBuyView extends BaseView<{ timeNum: number }> {
  now!: BaseContent;
  later!: BaseList;
  priceLab!: Label;

  override onOpen(): void {
    const { timeNum } = this.data;
    // The round may have no row, hence the optional reads and fallbacks after it.
    const row = DataProxy.getLKBPBuyCfg(timeNum);
    this.now.setData(transResDataToList(row?.buyRewardType, row?.buyRewardNum, true));
    this.later.setDataProvider(deluxeRewards(DataProxy.getLKBpRewardsByTimeNum(timeNum)));
    this.priceLab.text = getPrice(row?.productIdentifying ?? '');
    showStarDiamonds(this);
  }

  override onClose(): void {
    // Counterpart of showStarDiamonds in onOpen, with the same view as its key; the two calls
    // belong together.
    hideTopCoinView(this);
  }

  onClickBtnBuy(): void {
    shopBuy(DataProxy.getLKBPBuyCfg(this.data.timeNum)?.productIdentifying ?? '', () => {
      // Sent before the check below, so the guidebook hears of the purchase even if this window
      // has gone in the meantime. No passport goes along, unlike the event that LKBPItem sends
      // after a claim.
      EventCenter.dispatchEvent(EventConst.LK_UPDATE_BP_VIEW);
      if (this.isValid) this.close();
    });
  }
}

export default prefab(
  LKBPBuyView,
  <Dialog title="LK_TXMS_INFO_10" width={660}>
    <Panel kind="inset" width={590} height={190}>
      <Words text="SC_ZL_INFO_13" size={25} width={540} height={36} y={66} />
      <RewardStrip bind="now" width={560} y={-20} />
    </Panel>
    <Panel kind="inset" width={590} height={200}>
      <Words text="SC_ZL_INFO_14" size={25} width={540} height={36} y={72} />
      <BaseList
        bind="later"
        item={CommonRewardItem}
        layoutType="HORIZONTAL"
        width={570}
        height={130}
        y={-22}
        left={10}
        spacing={12}
      />
    </Panel>
    <TextButton labelBind="priceLab" kind="confirm" width={280} onClick="onClickBtnBuy" />
  </Dialog>,
);
