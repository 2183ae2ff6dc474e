import { BaseView } from '../../base/BaseView';
import { Dialog, Panel, TextButton } from '../../common/kit';
import { colors } from '../../common/theme';
import type { Amounts } from '../../data/state';
import { Layout, prefab, RichText } from '../../engine';
import { playClickSound } from '../../manager/SoundManager';
import { t } from '../../module/i18n/i18n';
import { RefundList } from './RefundList';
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
    playClickSound();
    rebirth(this, this.data, () => this.close());
  }
}

export default prefab(
  HeroResetView,
  <Dialog title="UI_HERO_35">
    <Panel kind="inset" width={580} height={170}>
      <RefundList bind="refund" />
    </Panel>
    <RichText bind="des" fontSize={24} maxWidth={540} align="center" color={colors.ink} />
    <Layout direction="row" height={92} spacing={28} width={540}>
      <TextButton text="UI_STANDARD_2" kind="neutral" onClick="onClickClose" />
      <TextButton text="UI_STANDARD_1" onClick="onClickBtnReset" />
    </Layout>
  </Dialog>,
);
