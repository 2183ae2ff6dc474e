/*
 * Confirms and sends a single purchase for several shops that differ in path, coin check and
 * closing rule. Those differences stand in one table keyed by shop, so the buying code itself
 * hardly branches. A daily deal is compared with the current goods both on a refresh event and at
 * the tap, and the window gives up when it no longer matches. Afterwards the refresh event tells
 * the shop to draw itself again.
 */
import { EventCenter } from '../../base/EventCenter';
import { CommonCoinNeedItem } from '../../common/CommonCoinNeedItem';
import { Dialog, TextButton } from '../../common/kit';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { transResObjToList } from '../../data/rewards';
import { type PostPath, ServerMsg } from '../../data/ServerMsg';
import { type Label, prefab } from '../../engine';
import { act } from '../../manager/act';
import { hideTopCoinView, showTopCoinView } from '../../manager/openers';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import type { TextKey } from '../../module/i18n/TextKey';
import { formatNum } from '../../module/tools/numbers';
import { ItemDescription, ItemHead, type ItemInfoRecord, ItemInfoView } from '../bag/ItemInfoView';
import { VarietyToggleKey } from './variety';

export interface GroceryPurchase extends ItemInfoRecord {
  coinType: string;
  needCnt?: number;
  /** Place in its shop, as the server counts. */
  idx: number;
  shopType: VarietyToggleKey;
  isFree?: boolean;
  /** Only for the shop of a linkage event. */
  remainCnt?: number;
  round?: number;
}

interface Counter {
  path: PostPath;
  /** What is said when the coins are short; without it the server counts them. */
  short?: TextKey;
  /** Whether the dialog stays for the next purchase. */
  stays?: (purchase: GroceryPurchase) => boolean;
}

/**
 * Being a full Record, it makes the compiler demand an entry for a newly added shop key.
 */
const counters: Record<VarietyToggleKey, Counter> = {
  [VarietyToggleKey.DailyDeal]: { path: ServerMsg.grocery_daily_deal },
  [VarietyToggleKey.Sanctuary]: { path: ServerMsg.grocery_sanctum_shop, short: 'TIPS_8' },
  [VarietyToggleKey.Guild]: { path: ServerMsg.grocery_guild_shop, short: 'TIPS_12' },
  [VarietyToggleKey.FISHING_REFRESH]: {
    path: ServerMsg.smithy_buy_refresh,
    short: 'UI_STANDARD_73',
    stays: () => true,
  },
  [VarietyToggleKey.LK]: {
    path: ServerMsg.linkage_shop_buy,
    short: 'LK_TXMS_INFO_32',
    // Asked before the count is lowered. With 2 left the dialog stays and the count becomes 1; the
    // next purchase closes it. A missing count is taken as 0 and closes too.
    stays: ({ remainCnt = 0 }) => remainCnt > 1,
  },
};

/** Sells one thing at a fixed price, for all shops that know no basket. */
export class VarietyShopBuyView extends ItemInfoView<GroceryPurchase> {
  cost!: CommonCoinNeedItem;
  btnLab!: Label;

  protected override events() {
    return { [EventConst.VARIETY_SHOP_VIEW_REFRESH]: () => this.isOffered || this.giveUp() };
  }

  /** Deals are sold by their place; another one may stand there since the goods were renewed. */
  private get isOffered(): boolean {
    const { shopType, idx, type, num, needCnt } = this.data;
    if (shopType !== VarietyToggleKey.DailyDeal) return true;
    const { dailyDeal = [], refreshRemainTime } = GameData.VarietyData;
    // `idx` counts from 1, so place 1 is element 0.
    const deal = dailyDeal[idx - 1];
    const first = deal && transResObjToList(deal.rewards)[0];
    // Type, amount and price must all agree, and time must remain until the renewal. If the place
    // is now empty, `first` is undefined and the comparison fails.
    return refreshRemainTime > 0 && first?.type === type && first?.num === num && deal?.price === needCnt;
  }

  private giveUp(): void {
    Toast.show(t('ZHD_INFO_12'));
    this.close();
  }

  override onOpen(): void {
    super.onOpen();
    const { coinType, needCnt = 0, num = 0, isFree, shopType } = this.data;
    if (shopType === VarietyToggleKey.FISHING_REFRESH) showTopCoinView(this, coinType);
    if (this.cntLab) this.cntLab.text = formatNum(num);
    this.cost.node.active = !isFree;
    if (!isFree) this.cost.data = { type: coinType, num: needCnt };
    setText(this.btnLab, isFree ? 'ZHD_INFO_4' : 'UI_STANDARD_67');
  }

  override onClose(): void {
    // Counterpart of the call in `onOpen`; both must test the same shop, so that the coin view is
    // hidden just where it was shown.
    if (this.data.shopType === VarietyToggleKey.FISHING_REFRESH) hideTopCoinView(this);
  }

  onClickBtnBuy(): void {
    // Asked again at the tap, since the answer depends on the remaining time and not only on the
    // goods.
    if (!this.isOffered) {
      this.giveUp();
      return;
    }
    const purchase = this.data;
    const { coinType, needCnt = 0, idx, shopType, round } = purchase;
    const { path, short, stays } = counters[shopType];
    // Having exactly the price is enough: 50 coins buy something for 50, while 49 stop here with a
    // hint. Daily deals have no `short` and go straight to the server.
    if (short && needCnt > DataProxy.getResourceCnt(coinType)) {
      Toast.show(t(short));
      return;
    }
    const isLinkage = shopType === VarietyToggleKey.LK;
    act(this, {
      post: path,
      body: isLinkage ? { pos: idx, round } : { id: idx },
      reward: true,
      then: () => {
        if (!stays?.(purchase)) this.close();
        else if (purchase.remainCnt !== undefined) purchase.remainCnt--;
        // The view may have been closed just above, hence the check. If it stays, the cost is set
        // again because the player's coins have changed.
        if (this.isValid && !purchase.isFree) this.cost.data = { type: coinType, num: needCnt };
      },
      // Whether it was bought is seen in the shop, not asked again here.
      fail: (envelope) => envelope || this.close(),
      // Only the linkage shop passes its package along with the event; the others send the bare
      // signal.
      done: ({ lPackage }) =>
        EventCenter.dispatchEvent(EventConst.VARIETY_SHOP_VIEW_REFRESH, isLinkage ? lPackage : undefined),
    });
  }
}

export default prefab(
  VarietyShopBuyView,
  <Dialog titleBind="titleLab" width={620}>
    <ItemHead />
    <ItemDescription />
    <CommonCoinNeedItem bind="cost" />
    <TextButton labelBind="btnLab" kind="confirm" width={260} onClick="onClickBtnBuy" />
  </Dialog>,
);
