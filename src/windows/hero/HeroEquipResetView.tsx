import { BaseView } from '../../base/BaseView';
import { Dialog, Panel, TextButton } from '../../common/kit';
import { colors } from '../../common/theme';
import type { Amounts } from '../../data/state';
import { Layout, prefab, RichText } from '../../engine';
import { playClickSound } from '../../manager/SoundManager';
import { t } from '../../module/i18n/i18n';
import { RefundList } from './RefundList';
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
    playClickSound();
    this.data.callback();
  }
}

export default prefab(
  HeroEquipResetView,
  <Dialog title="UI_HERO_34">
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
