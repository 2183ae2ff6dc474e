import { BaseView } from '../../base/BaseView';
import { CheckLine, Dialog, TextButton } from '../../common/kit';
import { prefab, type Toggle } from '../../engine';
import { tempLog } from '../../manager/clientLog';
import { playClickSound } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import type { PlayerCard } from '../setting/PlayerInfoView';

/** Both languages at once: there are no keys for them, and everybody must be able to complain. */
const reasons = ['辱骂他人 · Insults', '广告刷屏 · Spam', '违规名称 · Offensive name'];

/** Tells the operators about a player; the report stands in the server's log. */
export class ReportView extends BaseView<PlayerCard> {
  eCheck1!: Toggle;
  eCheck2!: Toggle;
  eCheck3!: Toggle;

  onClickToggle(): void {
    playClickSound();
  }

  onClickSure(): void {
    playClickSound();
    const checks = [this.eCheck1, this.eCheck2, this.eCheck3];
    const ticked = reasons.filter((_, i) => checks[i]!.isOn);
    if (ticked.length === 0) return;
    const { uid, name } = this.data;
    tempLog('Report', { uid, name, reasons: ticked });
    Toast.show(t('GUILD_93'));
    this.close();
  }
}

export default prefab(
  ReportView,
  <Dialog plainTitle="举报" width={600}>
    {reasons.map((plain, i) => (
      <CheckLine bind={`eCheck${i + 1}`} plain={plain} width={480} onChange="onClickToggle" />
    ))}
    <TextButton text="GUILD_153" onClick="onClickSure" />
    <TextButton text="UI_STANDARD_2" kind="neutral" onClick="onClickClose" />
  </Dialog>,
);
