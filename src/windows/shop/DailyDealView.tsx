import { BaseItem } from '../../base/BaseItem';
import { DiscountTag } from '../../common/DiscountTag';
import { dressButton } from '../../common/dressButton';
import { Heading, Panel, RedDot, TextButton, Words } from '../../common/kit';
import { RewardStrip } from '../../common/RewardStrip';
import { colors, pictures } from '../../common/theme';
import { transResDataToList } from '../../data/rewards';
import type { ShopDailyDealsRow } from '../../data/tables';
import { Component, type Label, Layout, type Node, prefab, Sprite } from '../../engine';
import { playClickSound } from '../../manager/SoundManager';
import type { ComButton } from '../../module/exBtn/ComButton';
import type { BaseContent } from '../../module/exList/BaseContent';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { dealsLeft, getDailyDealList, getPrice, isFree, shopBuy } from './ShopCtl';

/** A pack of the day. */
export class DailyDeaItem extends BaseItem<ShopDailyDealsRow> {
  titleLab!: Label;
  discount!: DiscountTag;
  remainLab!: Label;
  rewards!: BaseContent;
  btn!: ComButton;
  redpoint!: Node;

  override onData(): void {
    this.titleLab.text = t(this.data.giftBagName);
    this.refreshUI();
  }

  refreshUI(): void {
    const { productIdentifying: product, discount, rewardType, rewardNum } = this.data;
    const left = dealsLeft(this.data);
    const isSoldOut = left <= 0;
    const isGift = !isSoldOut && isFree(product);
    this.discount.paid = isSoldOut ? undefined : discount;
    this.remainLab.node.active = !isSoldOut;
    this.remainLab.text = t('SC_TH_INFO_5', left);
    this.redpoint.active = isGift;
    if (isSoldOut) dressButton(this.btn, 'grey', t('SC_TH_INFO_3'), false);
    else dressButton(this.btn, isGift ? 'primary' : 'confirm', getPrice(product));
    this.rewards.setData(
      transResDataToList(rewardType, rewardNum, true).map((card) => ({ ...card, isGoted: isSoldOut })),
    );
  }

  onClickBuy(): void {
    playClickSound();
    shopBuy(this.data.productIdentifying, () => this.isValid && this.refreshUI(), { isShop: true });
  }
}
prefab(
  DailyDeaItem,
  <Panel kind="card" width={706} height={190}>
    <Sprite picture={pictures.ribbon} width={300} height={58} x={-196} y={72}>
      <Heading bind="titleLab" size={25} width={220} height={40} y={4} />
    </Sprite>
    <RewardStrip bind="rewards" width={470} scale={0.9} x={-110} y={-24} />
    <Words bind="remainLab" size={21} color={colors.inkSoft} width={200} height={32} x={234} y={36} />
    <TextButton bind="btn" kind="confirm" width={200} size={30} x={234} y={-28} onClick="onClickBuy">
      <RedDot bindNode="redpoint" />
    </TextButton>
    <DiscountTag bind="discount" x={296} y={78} />
  </Panel>,
);

/** The shop's first page: packs that can be bought a few times a day. */
export class DailyDealView extends Component {
  timeLab!: Label;
  list!: BaseList<ShopDailyDealsRow>;

  onOpen(): void {
    this.init();
  }

  init(): void {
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
      with={<BaseList bind="list" item={DailyDeaItem} spacing={14} top={22} bottom={16} />}
    />
  </node>,
);
