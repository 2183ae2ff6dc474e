/*
 * Lists the packs of the day as cards under a banner that tells when they return. Each card turns
 * its table row into a `Pack`, and the base class `PackItem` draws that on the shared `PackCard`.
 * After a purchase the card draws itself again and so picks up the new number left. The page runs
 * no timer of its own: `setTime` takes the seconds from its caller.
 */
import { Heading } from '../../common/kit';
import { pictures } from '../../common/theme';
import { transResDataToList } from '../../data/rewards';
import type { ShopDailyDealsRow } from '../../data/tables';
import { Component, type Label, Layout, prefab, Sprite } from '../../engine';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { type Pack, PackCard, PackItem } from './PackItem';
import { dealsLeft, getDailyDealList, shopBuy } from './ShopCtl';

/** A pack of the day. */
export class DailyDealItem extends PackItem<ShopDailyDealsRow> {
  /**
   * Built anew at each read, so it follows the purchases made since. A sold-out pack loses its
   * discount and its limit text, and its rewards are shown as claimed.
   */
  protected override get pack(): Pack {
    const { giftBagName, productIdentifying: product, discount, rewardType, rewardNum } = this.data;
    const left = dealsLeft(this.data);
    const isSoldOut = left <= 0;
    return {
      title: giftBagName,
      product,
      isSoldOut,
      paid: isSoldOut ? undefined : discount,
      limit: isSoldOut ? '' : t('SC_TH_INFO_5', left),
      rewards: transResDataToList(rewardType, rewardNum, true).map((card) => ({ ...card, isClaimed: isSoldOut })),
    };
  }

  onClickBuy(): void {
    // The answer may come after the card is gone, hence the check of `isValid`. Only this card is
    // drawn again, not the list.
    shopBuy(this.data.productIdentifying, () => this.isValid && this.onData());
  }
}
// The result is not kept: the call ties the layout to the class, and the list below names just the
// class as its `item`.
prefab(DailyDealItem, <PackCard />);

/** The shop's first page: packs that can be bought a few times a day. */
export class DailyDealView extends Component {
  timeLab!: Label;
  list!: BaseList<ShopDailyDealsRow>;

  onOpen(): void {
    this.list.setDataProvider(getDailyDealList());
  }

  /** Seconds until everything can be bought again. */
  setTime(left: number): void {
    this.timeLab.text = `${t('ZHD_INFO_6')}: ${formatTime(left, TimeLabelType.HMS)}`;
  }
}

export default prefab(
  DailyDealView,
  <node left={0} right={0} top={0} bottom={0}>
    <Sprite picture="images/windows/shop/banner_deals" width={710} height={190} top={0} centerX={0}>
      <Heading text="SC_TH_INFO_1" size={48} width={360} height={70} x={-150} y={26} align="left" />
      <Layout direction="row" justify="start" width={360} height={48} x={-150} y={-44}>
        <Sprite picture={pictures.pill} width={330} height={46}>
          <Heading bind="timeLab" font="text" size={23} width={300} height={34} />
        </Sprite>
      </Layout>
    </Sprite>
    <node
      left={22}
      right={22}
      top={204}
      bottom={0}
      with={<BaseList bind="list" item={DailyDealItem} spacing={14} top={22} bottom={16} />}
    />
  </node>,
);
