/*
 * Translates a row of the weekly event's shop into the Pack form used by its base, PackItem, and
 * starts the purchase.
 */
import { EventCenter } from '../../base/EventCenter';
import { EventConst } from '../../data/EventConst';
import { transResDataToList } from '../../data/rewards';
import type { WeeklyShopRow } from '../../data/tables';
import { prefab } from '../../engine';
import { t } from '../../module/i18n/i18n';
import { type Pack, PackCard, PackItem } from '../shop/PackItem';
import { shopBuy } from '../shop/ShopCtl';

/** A pack of an event's shop, with how often the player has bought it. */
export type EventPack = Omit<WeeklyShopRow, 'round' | 'heroIntegral' | 'id'> & { _buyCnt: number };

const DAILY = 1;
const FREE = 2;

export class WeekActGiftItem extends PackItem<EventPack> {
  protected override get pack(): Pack {
    const { name, productIdentifying, buyCondition, discount, limitType, limitNum, _buyCnt } = this.data;
    // With a limit of 3 and 1 bought, 2 are left. The floor of 0 keeps isSoldOut right even if
    // more were bought than the limit allows.
    const left = Math.max(0, limitNum - _buyCnt);
    return {
      title: name,
      product: productIdentifying,
      words: buyCondition === FREE ? t('ZHD_INFO_4') : undefined,
      isSoldOut: left === 0,
      paid: discount,
      tag: limitType === DAILY ? t('CRSD_INFO_45') : undefined,
      limit: t('SC_TH_INFO_5', left),
      rewards: transResDataToList(this.data.rewardType, this.data.rewardNum, true),
    };
  }

  onClickBuy(): void {
    // The true tells WeekActView.updateView that something was bought, so it asks for the event's
    // data anew before it draws.
    shopBuy(this.data.productIdentifying, () => EventCenter.dispatchEvent(EventConst.WEEKACT_UPDATE_VIEW, true));
  }
}

export default prefab(WeekActGiftItem, <PackCard />);
