import { BaseItem } from '../../base/BaseItem';
import type { RewardRecord } from '../../common/CommonItem';
import { DiscountTag } from '../../common/DiscountTag';
import { dressButton } from '../../common/dressButton';
import { Band, Panel, RedDot, TextButton, Words } from '../../common/kit';
import { RewardStrip } from '../../common/RewardStrip';
import { colors } from '../../common/theme';
import type { Label, Node } from '../../engine';
import type { ComButton } from '../../module/exBtn/ComButton';
import type { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import type { RowText } from '../../module/i18n/TextKey';
import { dressPrice, isFree } from './ShopCtl';

export interface Pack {
  /** A text key. */
  title: RowText;
  product: string;
  /** What the button says in place of the price. */
  words?: string;
  isSoldOut: boolean;
  /** Share of the full price. */
  paid?: number;
  /** Stands in place of the discount. */
  tag?: string;
  /** How often it can be bought; empty for nothing. */
  limit: string;
  rewards: readonly RewardRecord[];
}

/** A pack in a shop: what it holds, what it costs, how often it is there. Its layout is a `PackCard`. */
export abstract class PackItem<Row> extends BaseItem<Row> {
  titleLab!: Label;
  discount!: DiscountTag;
  remainLab!: Label;
  rewards!: BaseContent<RewardRecord>;
  btn!: ComButton;
  redpoint!: Node;

  protected abstract get pack(): Pack;
  abstract onClickBuy(): void;

  override onData(): void {
    const { title, product, words, isSoldOut, paid, tag, limit, rewards } = this.pack;
    this.titleLab.text = t(title);
    this.discount.paid = paid;
    if (tag) this.discount.text = tag;
    this.remainLab.text = limit;
    this.rewards.setData(rewards);
    this.redpoint.active = isFree(product) && !isSoldOut;
    if (isSoldOut) dressButton(this.btn, 'grey', t('SC_TH_INFO_3'), false);
    else dressPrice(this.btn, product, words);
  }
}

export const PackCard = () => (
  <Panel kind="card" width={706} height={190}>
    <Band bind="titleLab" size={25} width={300} height={58} x={-196} y={72} />
    <RewardStrip bind="rewards" width={470} scale={0.9} x={-110} y={-24} />
    <Words bind="remainLab" size={21} color={colors.inkSoft} width={200} height={32} x={234} y={36} />
    <TextButton bind="btn" kind="confirm" width={200} size={30} x={234} y={-28} onClick="onClickBuy">
      <RedDot bindNode="redpoint" />
    </TextButton>
    <DiscountTag bind="discount" x={296} y={78} />
  </Panel>
);
