/*
 * Lets the player set a count, shows the price for it and hands the count to the caller's
 * callback. Both count buttons go through setBuyCnt, which keeps the stored count, the price and
 * the label in step. The view itself takes no payment; that is left to clickBack.
 */
import { BaseView } from '../base/BaseView';
import { DataProxy } from '../data/DataProxy';
import { getResourceName } from '../data/rewards';
import { type Label, Layout, prefab } from '../engine';
import { hideTopCoinView, showTopCoinView } from '../manager/openers';
import { Toast } from '../manager/Toast';
import { t } from '../module/i18n/i18n';
import type { TextKey } from '../module/i18n/TextKey';
import { CommonCoinNeedItem } from './CommonCoinNeedItem';
import { CommonItem } from './CommonItem';
import { Dialog, IconButton, Panel, TextButton, Words } from './kit';
import { pictures } from './theme';

export interface ResourceAddRecord {
  /** What is bought, and with what. */
  resource: string;
  /**
   * When empty, the top coin display is not called up.
   */
  buyCoin: string;
  /**
   * Price of one unit; the view multiplies it by the count.
   */
  buyCoinNum: number;
  /** The largest count; 0 or none for any. */
  limitNum?: number;
  title?: string;
  clickBack?: (count: number) => void;
}

/** Lets the player choose how many units of a resource to buy. */
export class ResourceAddView extends BaseView<ResourceAddRecord> {
  card!: CommonItem;
  nameLab!: Label;
  ownedLab!: Label;
  countLab!: Label;
  price!: CommonCoinNeedItem;
  protected count = 1;

  override onOpen(): void {
    const { resource, buyCoin, title } = this.data;
    if (buyCoin) showTopCoinView(this, buyCoin);
    this.ownedLab.text = t('UI_STANDARD_66', DataProxy.getResourceCnt(resource));
    this.card.data = { type: resource };
    // An empty title falls back to the resource's name too, not only a missing one.
    this.nameLab.text = title || getResourceName(resource);
    this.setBuyCnt(1);
  }

  override onClose(): void {
    hideTopCoinView(this);
  }

  /**
   * Holds the lower bound only; the upper one is checked in onClickBtnAdd. With a unit price of
   * 50, a limit of 10 and a count of 3, the price is 150 and the label reads 3/10.
   */
  setBuyCnt(count: number): void {
    this.count = Math.max(1, count);
    const { buyCoin, buyCoinNum, limitNum } = this.data;
    this.price.data = { type: buyCoin, num: buyCoinNum * this.count };
    this.countLab.text = limitNum ? `${this.count}/${limitNum}` : this.count;
  }

  onClickBtnAdd(): void {
    const { limitNum } = this.data;
    // At a count of 10 with a limit of 10, 11 is too many: a toast appears and the count stays. A
    // limit of 0 is falsy and skips the check.
    if (limitNum && this.count + 1 > limitNum) Toast.show(t('JJC_INFO_3'));
    else this.setBuyCnt(this.count + 1);
  }

  onClickBtnLess(): void {
    // At 1 this asks for 0, which setBuyCnt raises to 1 again.
    this.setBuyCnt(this.count - 1);
  }

  onClickBtnBuy(): void {
    // The callback runs before the view closes, and leaving by another way than this button does
    // not call it.
    this.data.clickBack?.(this.count);
    this.close();
  }
}

/** Card, name, count and price, with the count's buttons. */
export const PurchaseLayout = ({ title }: { title: TextKey }) => (
  <Dialog title={title} width={580} spacing={18}>
    <CommonItem bind="card" />
    <Words bind="nameLab" font="title" size={30} width={480} height={40} />
    <Words bind="ownedLab" size={24} />
    <Layout direction="row" height={72} spacing={20} hug>
      <IconButton picture={pictures.minus} onClick="onClickBtnLess" isLockRepeat={false} />
      <Panel kind="inset" width={200} height={64}>
        <Words bind="countLab" size={32} width={180} height={50} />
      </Panel>
      <IconButton picture={pictures.plus} onClick="onClickBtnAdd" isLockRepeat={false} />
    </Layout>
    <CommonCoinNeedItem bind="price" shows="price" />
    <TextButton text="UI_STANDARD_67" kind="confirm" width={260} onClick="onClickBtnBuy" />
  </Dialog>
);

export default prefab(ResourceAddView, <PurchaseLayout title="UI_STANDARD_67" />);
