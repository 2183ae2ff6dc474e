/*
 * Shows a single shop deal, handed over as the view's data, with its rewards, discount and price.
 * Whether any purchases are left is worked out once on opening and decides how the discount, the
 * rewards and the button look. Buying closes the view and passes the product on to the shop.
 */
import { BaseView } from '../../base/BaseView';
import { DiscountTag } from '../../common/DiscountTag';
import { dressButton } from '../../common/dressButton';
import { Dialog, TextButton, Words } from '../../common/kit';
import { RewardStrip } from '../../common/RewardStrip';
import { transResDataToList } from '../../data/rewards';
import type { ShopDailyDealsRow } from '../../data/tables';
import { prefab, Sprite } from '../../engine';
import { hideTopCoinView, showStarDiamonds } from '../../manager/openers';
import type { ComButton } from '../../module/exBtn/ComButton';
import type { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import { dealsLeft, dressPrice, shopBuy } from '../shop/ShopCtl';

/** Offers one daily deal at the moment when the player runs out of what it holds. */
export class FishingBreadGiftView extends BaseView<ShopDailyDealsRow & { titleIcon: string }> {
  eTitleIcon!: Sprite;
  eRate!: DiscountTag;
  eRewardList!: BaseContent;
  eBtn!: ComButton;

  override onOpen(): void {
    const { titleIcon, productIdentifying: product, discount, rewardType, rewardNum } = this.data;
    const isSoldOut = dealsLeft(this.data) <= 0;
    this.eTitleIcon.picture = `images/windows/recruit/${titleIcon}`;
    this.eRate.paid = isSoldOut ? undefined : discount;
    // Each card is copied with the mark added, so the list from transResDataToList isn't altered.
    // Once the deal is sold out, its rewards appear as claimed.
    this.eRewardList.setData(
      transResDataToList(rewardType, rewardNum, true).map((card) => ({ ...card, isClaimed: isSoldOut })),
    );
    // Sold out, the button gets a grey text in place of the price; otherwise dressPrice labels it
    // for the product.
    if (isSoldOut) dressButton(this.eBtn, 'grey', t('SC_TH_INFO_3'), false);
    else dressPrice(this.eBtn, product);
    showStarDiamonds(this);
  }

  override onClose(): void {
    // Counterpart of showStarDiamonds in onOpen; both are given this view, so they have to stay
    // paired.
    hideTopCoinView(this);
  }

  onClickBtnBuy(): void {
    // The view goes first, so nothing here has to be redrawn after the purchase. The product is
    // still read from `data` after close().
    this.close();
    shopBuy(this.data.productIdentifying);
  }
}

export default prefab(
  FishingBreadGiftView,
  <Dialog title="SC_TH_INFO_1" width={600}>
    <Sprite bind="eTitleIcon" width={400} height={116} />
    <Words text="CWK_INFO_4" size={24} width={520} height={36} />
    <RewardStrip bind="eRewardList" width={520} />
    <TextButton bind="eBtn" kind="confirm" width={280} onClick="onClickBtnBuy">
      <DiscountTag bind="eRate" x={150} y={44} />
    </TextButton>
  </Dialog>,
);
