import { BaseView } from '../../base/BaseView';
import type { Amounts } from '../../data/state';
import { prefab, type RichText } from '../../engine';
import { t } from '../../module/i18n/i18n';
import { RefundDialog, type RefundList } from './RefundList';
import { rebirth } from './rebirth';
import { refundOf } from './refund';

export interface RefundRecord {
  heroId: number;
  rewards: Amounts;
  /** Numbers of the runes that the hero wears. */
  glyphs: number[];
}

/** Asks before a hero starts anew, and shows what comes back. */
export class HeroResetView extends BaseView<RefundRecord> {
  des!: RichText;
  refund!: RefundList;

  override onOpen(): void {
    this.des.text = `<b>${t('UI_HERO_17')}</b>`;
    this.refund.show(refundOf(this.data.rewards, this.data.glyphs));
  }

  onClickBtnReset(): void {
    rebirth(this, this.data, () => this.close());
  }
}

export default prefab(HeroResetView, <RefundDialog title="UI_HERO_35" />);
