/*
 * Lets the player tick reasons against somebody and writes them to the log with that player's uid
 * and name. The toggles hold the only state, and it is read when the report is confirmed.
 */
import { BaseView } from '../../base/BaseView';
import { CheckLine, Dialog, TextButton } from '../../common/kit';
import type { PlayerCard } from '../../data/records';
import { Layout, prefab, type Toggle } from '../../engine';
import { tempLog } from '../../manager/network/clientLog';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';

/**
 * The place in this list ties a reason to its toggle: the first belongs to eCheck1. A fourth
 * reason needs a field eCheck4 and an entry in `checks`.
 */
const reasons = ['REPORT_2', 'REPORT_3', 'REPORT_4'] as const;

/** Tells the operators about a player; the report stands in the server's log. */
export class ReportView extends BaseView<PlayerCard> {
  eCheck1!: Toggle;
  eCheck2!: Toggle;
  eCheck3!: Toggle;

  /**
   * Has nothing to do, but the check lines name it as their onChange.
   */
  onClickToggle(): void {}

  onClickSure(): void {
    const checks = [this.eCheck1, this.eCheck2, this.eCheck3];
    const ticked = reasons.filter((_, i) => checks[i]!.isOn).map((key) => t(key));
    // Without a reason nothing is logged, and the window stays open for another try.
    if (ticked.length === 0) {
      Toast.show(t('REPORT_5'));
      return;
    }
    const { uid, name } = this.data;
    tempLog('Report', { uid, name, reasons: ticked });
    Toast.show(t('GUILD_93'));
    this.close();
  }
}

export default prefab(
  ReportView,
  <Dialog title="REPORT_1" width={600}>
    {reasons.map((text, i) => (
      <CheckLine bind={`eCheck${i + 1}`} text={text} width={480} onChange="onClickToggle" />
    ))}
    <Layout direction="row" height={92} spacing={28} width={540}>
      <TextButton text="UI_STANDARD_2" kind="neutral" width={230} onClick="onClickClose" />
      <TextButton text="GUILD_153" width={230} onClick="onClickSure" />
    </Layout>
  </Dialog>,
);
