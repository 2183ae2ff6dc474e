/*
 * Lists the packs sold during the visit and sells them while the event runs. Each item works out
 * its card from its table row and from what the player has bought so far, in GameData. After a
 * purchase the item redraws itself; when the rotation of events changes, the page refreshes the
 * whole list.
 */
import { LivePart } from '../../../base/LivePart';
import { Heading } from '../../../common/kit';
import { ERotationBannerType, isEventShown } from '../../../data/calendar';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { transResDataToList } from '../../../data/rewards';
import type { ShopLimitRecruitsRow } from '../../../data/tables';
import { prefab } from '../../../engine';
import { Toast } from '../../../manager/Toast';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { type Pack, PackCard, PackItem } from '../../shop/PackItem';
import { isFree, shopBuy } from '../../shop/ShopCtl';
import { EndsIn } from '../EndsIn';
import { visitLeft } from './visit';

export class LimitRecruitGiftItem extends PackItem<ShopLimitRecruitsRow> {
  /**
   * A getter, so that a redraw after a purchase counts packageGot again.
   */
  protected override get pack(): Pack {
    const { giftBagName, productIdentifying, discount, buyNum, rewardType, rewardNum } = this.data;
    // Of 3 allowed with 1 bought, 2 are left. A pack not bought yet counts as 0, and the result
    // does not fall below 0.
    const left = Math.max(0, buyNum - (GameData.LimitRecruitData.packageGot?.[productIdentifying] ?? 0));
    // With none left the card is sold out, its limit reads 0, and its rewards are marked as
    // claimed. A discount of 0 becomes undefined.
    return {
      title: giftBagName,
      product: productIdentifying,
      words: isFree(productIdentifying) ? t('ZHD_INFO_4') : undefined,
      isSoldOut: left === 0,
      paid: discount || undefined,
      limit: t('SC_TH_INFO_5', left),
      rewards: transResDataToList(rewardType, rewardNum, true).map((card) => ({ ...card, isClaimed: left === 0 })),
    };
  }

  onClickBuy(): void {
    // Asked at the tap, because the event may have ended while the page stood open; then a toast
    // appears and nothing is bought.
    if (isEventShown(ERotationBannerType.LimitRecruit)) {
      // The item may be gone by the time the purchase is done, so it redraws only if it is still
      // valid.
      shopBuy(this.data.productIdentifying, () => this.isValid && this.onData());
    } else {
      Toast.show(t('UI_STANDARD_84'));
    }
  }
}
prefab(LimitRecruitGiftItem, <PackCard />);

/** Packs that are there as long as the visitor is. */
export class LimitGiftPage extends LivePart {
  clock!: EndsIn;
  list!: BaseList<ShopLimitRecruitsRow>;

  protected override events() {
    // The rows come from the same table as before; refreshing them makes the items work out their
    // cards again.
    return { [EventConst.REFRESH_ROTATIONBANNER]: () => this.list.refreshItems(DataCfg.shopLimitRecruits) };
  }

  onOpen(): void {
    this.clock.count(visitLeft);
    this.list.setDataProviderDelay(DataCfg.shopLimitRecruits);
  }
}

export default prefab(
  LimitGiftPage,
  <node>
    <EndsIn bind="clock" top={0} centerX={0} />
    <Heading text="UI_SUMMON_58" size={34} width={680} height={52} top={62} centerX={0} />
    <node
      left={22}
      right={22}
      top={124}
      bottom={0}
      with={<BaseList bind="list" item={LimitRecruitGiftItem} spacing={20} top={26} bottom={20} />}
    />
  </node>,
);
