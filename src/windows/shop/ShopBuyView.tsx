/*
 * Shows an offer in two strips, what comes at once and what comes later, with one button to buy
 * it. It gets finished texts and a callback from its opener, such as openBuyView in ShopCtl, and
 * knows neither product nor payment.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, Panel, TextButton, Words } from '../../common/kit';
import { RewardStrip } from '../../common/RewardStrip';
import type { RewardItem } from '../../data/rewards';
import { type Label, prefab } from '../../engine';
import { hideTopCoinView, showStarDiamonds } from '../../manager/openers';
import type { BaseContent } from '../../module/exList/BaseContent';

interface ShopOffer {
  title: string;
  desc: string;
  btnLab: string;
  /** Given at once, and later. */
  rewards1: RewardItem[];
  rewards2: RewardItem[];
  /**
   * Optional; without it the button just closes the window.
   */
  buyCallBack?: () => void;
}

/** Shows all that a fund or card will bring before it is bought. */
export class ShopBuyView extends BaseView<ShopOffer> {
  titleLab!: Label;
  descLab!: Label;
  btnLab!: Label;
  now!: BaseContent;
  later!: BaseContent;

  override onOpen(): void {
    const { title, desc, btnLab, rewards1, rewards2 } = this.data;
    this.titleLab.text = title;
    this.descLab.text = desc;
    this.btnLab.text = btnLab;
    this.now.setData(rewards1);
    this.later.setData(rewards2);
    // Paired with hideTopCoinView in onClose, which gets the same view.
    showStarDiamonds(this, true);
  }

  override onClose(): void {
    hideTopCoinView(this);
  }

  onClickBuy(): void {
    // The window closes right after the call and doesn't wait for the purchase to end.
    this.data.buyCallBack?.();
    this.close();
  }
}

export default prefab(
  ShopBuyView,
  <Dialog titleBind="titleLab" width={640}>
    <Panel kind="inset" width={570} height={190}>
      <Words text="SC_ZL_INFO_13" size={25} width={520} height={36} y={66} />
      <RewardStrip bind="now" width={540} y={-20} />
    </Panel>
    <Panel kind="inset" width={570} height={190}>
      <Words bind="descLab" size={25} width={520} height={36} y={66} />
      <RewardStrip bind="later" width={540} y={-20} />
    </Panel>
    <TextButton labelBind="btnLab" kind="confirm" width={280} onClick="onClickBuy" />
  </Dialog>,
);
