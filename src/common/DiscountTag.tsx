import { Global } from '../data/Global';
import { Component, type Label, prefab, Sprite } from '../engine';
import { t } from '../module/i18n/i18n';
import { Heading } from './kit';

/** Chinese names the tenths that are paid, other languages the percentage that is saved. */
export const priceOffShow = (paid: number): number =>
  /tw|zh/.test(Global.language) ? Math.round(100 * paid) / 10 : Math.round(100 * (1 - paid));

/** How much cheaper something is. */
export class DiscountTag extends Component {
  label!: Label;

  /** The share of the full price that is paid; without one, and at the full price, the tag hides. */
  set paid(share: number | undefined) {
    this.node.active = !!share && share < 1;
    if (share) this.label.text = t('ZHD_INFO_5', priceOffShow(share));
  }

  /** Something else to say about the offer. */
  set text(text: string) {
    this.node.active = true;
    this.label.text = text;
  }
}

export default prefab(
  DiscountTag,
  <Sprite picture="images/windows/shop/tag" width={118} height={60}>
    <Heading bind="label" size={23} width={102} height={46} y={4} fit="shrinkWrap" />
  </Sprite>,
);
