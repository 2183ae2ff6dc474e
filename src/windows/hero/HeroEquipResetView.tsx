import { BaseView } from '../../base/BaseView';
import type { Amounts } from '../../data/state';
import { prefab, type RichText } from '../../engine';
import { t } from '../../module/i18n/i18n';
import { RefundDialog, type RefundList } from './RefundList';
import { refundOf } from './refund';

/** What comes back when something is set to its first level. Whoever asks closes it. */
export class HeroEquipResetView extends BaseView<{ rewards: Amounts; callback: () => void }> {
  des!: RichText;
  refund!: RefundList;

  override onOpen(): void {
    this.des.text = t('UI_HERO_16');
    this.refund.show(refundOf(this.data.rewards, []));
  }

  onClickBtnReset(): void {
    this.data.callback();
  }
}

export default prefab(HeroEquipResetView, <RefundDialog title="UI_HERO_34" />);
