/*
 * Shows the settlement of an occupation that has ended: why it ended, when, how long it lasted and
 * what it brought. The data is the record kept in the guild war state. Closing the window confirms
 * the settlement, so it is more than a notice.
 */
import { BaseView } from '../../../base/BaseView';
import { Dialog, Panel, TextButton, Words } from '../../../common/kit';
import { RewardRow } from '../../../common/RewardRow';
import { colors } from '../../../common/theme';
import { transResObjToList } from '../../../data/rewards';
import type { GuildWarData } from '../../../data/state';
import { escapeRich, type Label, prefab, RichText } from '../../../engine';
import { t } from '../../../module/i18n/i18n';
import { formatTime, momentOf, TimeLabelType } from '../../../module/tools/time';
import { confirmSettlement, getStageName } from './war';

type Settlement = GuildWarData['record'];

/** Why an occupation has ended. */
const reasons: Record<number, (settlement: Settlement, stage: string) => string> = {
  // The keys are the values of ct. Each entry gets the settlement and the stage's name and takes
  // only what its text needs.
  1: (_, stage) => t('GUILD_162', stage),
  // Both names are escaped because the text goes into a RichText, which would otherwise read
  // markup inside a name as its own.
  2: ({ gn = '', un = '' }, stage) => t('GUILD_161', escapeRich(gn), escapeRich(un), stage),
  3: () => t('GUILD_186'),
};

/** What a battlefield has brought until it was left or lost. */
export class GuildWarGetRewardView extends BaseView<Settlement> {
  des!: RichText;
  whenLab!: Label;
  timeLab!: Label;
  gains!: RewardRow;

  override onOpen(): void {
    const { r = {}, st, oc = 0, bg = 0, ct = 0 } = this.data;
    this.gains.rewards = transResObjToList(r, true);
    this.whenLab.text = momentOf(st);
    this.timeLab.text = `${t('GUILD_163')} ${formatTime(oc, TimeLabelType.HMS)}`;
    // A ct without an entry, such as the default 0, leaves the text empty instead of failing.
    this.des.text = reasons[ct]?.(this.data, getStageName(bg)) ?? '';
  }

  /**
   * The button in the layout leads here too, so confirming hangs on closing and not on a separate
   * choice.
   */
  override onClickClose(): void {
    super.onClickClose();
    confirmSettlement();
  }
}

export default prefab(
  GuildWarGetRewardView,
  <Dialog title="GUILD_159" width={650}>
    <RichText bind="des" fontSize={26} maxWidth={560} align="center" color={colors.ink} />
    <Words bind="whenLab" size={23} width={560} height={32} color={colors.inkSoft} />
    <Words bind="timeLab" size={25} width={560} height={36} />
    <Words text="GUILD_129" font="title" size={28} width={400} height={38} />
    <Panel kind="inset" width={580} height={150}>
      <RewardRow bind="gains" />
    </Panel>
    <TextButton text="UI_STANDARD_1" onClick="onClickClose" />
  </Dialog>,
);
