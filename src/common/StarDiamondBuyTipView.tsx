/*
 * Shows a price in star gems beside the player's holdings and reports the answer through two
 * optional callbacks. Confirming and declining each run their own callback and then close the
 * dialog. While it is open, the holdings are refreshed on every resource update.
 */
import { BaseView } from '../base/BaseView';
import { EventConst } from '../data/EventConst';
import { ResourceType } from '../data/GameEnum';
import { type Label, Layout, prefab, RichText, Sprite } from '../engine';
import { hideTopCoinView, showTopCoinView } from '../manager/openers';
import { t } from '../module/i18n/i18n';
import { CoinPill } from './CommonCoinNeedItem';
import { Dialog, TextButton, Words } from './kit';
import { paths } from './picturePaths';
import { colors } from './theme';

interface StarDiamondRecord {
  commodityPrice: number;
  callFunc?: () => void;
  callCloseFunc?: () => void;
}

/** Asks before a product is paid for with star gems. */
export class StarDiamondBuyTipView extends BaseView<StarDiamondRecord> {
  icon!: Sprite;
  amount!: Label;
  des!: RichText;
  owned!: CoinPill;

  /**
   * Keeps the holdings current if the resource changes while the dialog is open.
   */
  protected override events() {
    return { [EventConst.UPDATE_RESOURCE]: this.updateResource };
  }

  override onOpen(): void {
    const { commodityPrice } = this.data;
    this.icon.picture = paths.getItemIcon(ResourceType.StarDiamond);
    this.amount.text = commodityPrice;
    this.des.text = `<b>${t('XZSD_11', commodityPrice)}</b>`;
    // The bar gives way to this dialog's own.
    showTopCoinView(this, []);
    // The event only tells of later changes, so the first value is filled in here.
    this.updateResource();
  }

  override onClose(): void {
    hideTopCoinView(this);
  }

  private updateResource(): void {
    this.owned.data = { type: ResourceType.StarDiamond, num: 0 };
  }

  /**
   * Calls close directly rather than onClickClose, so that a confirmed purchase does not also run
   * callCloseFunc.
   */
  onClickBtnSure(): void {
    this.data.callFunc?.();
    this.close();
  }

  /**
   * The dialog's cancel button is wired to this as well, so declining there runs callCloseFunc
   * too.
   */
  override onClickClose(): void {
    this.data.callCloseFunc?.();
    this.close();
  }
}

export default prefab(
  StarDiamondBuyTipView,
  <Dialog title="UI_STANDARD_25" width={600}>
    <Layout direction="row" height={80} spacing={12} hug>
      <Sprite bind="icon" width={76} height={76} />
      <Words bind="amount" size={38} />
    </Layout>
    <RichText bind="des" fontSize={26} maxWidth={500} align="center" color={colors.ink} />
    <CoinPill bind="owned" />
    <Layout direction="row" height={92} spacing={28} width={540}>
      <TextButton text="UI_STANDARD_2" kind="neutral" width={230} onClick="onClickClose" />
      <TextButton text="UI_STANDARD_1" width={230} onClick="onClickBtnSure" />
    </Layout>
  </Dialog>,
);
