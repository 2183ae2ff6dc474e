/*
 * Shows one skill of the current beast: its icon, name and description. The opener passes only the
 * skill's index, and the rest is looked up from the beast's configuration when the window opens.
 */
import { BaseView } from '../../../base/BaseView';
import { Dialog, Words } from '../../../common/kit';
import { onPaper } from '../../../common/onPaper';
import { colors } from '../../../common/theme';
import { type Label, prefab, RichText, Sprite } from '../../../engine';
import { t } from '../../../module/i18n/i18n';
import { getGuildTrialsBossInfo } from '../GuildCtl';

/** A skill of the beast. */
export class GuildTrialsSkillInfoView extends BaseView<{ id: number }> {
  icon!: Sprite;
  nameLab!: Label;
  des!: RichText;

  override onOpen(): void {
    const boss = getGuildTrialsBossInfo();
    // The id is a position counted from zero and shared by the icon, name and description arrays,
    // so id 1 reads the second entry of each.
    const { id } = this.data;
    this.icon.picture = `images/windows/guild/guildTrialsUI/${boss?.skillIcon[id]}`;
    this.nameLab.text = t(boss?.bossSkillName[id] ?? '');
    this.des.text = onPaper(t(boss?.bossSkillDescription[id] ?? ''));
  }
}

export default prefab(
  GuildTrialsSkillInfoView,
  <Dialog title="hw_skill_1" width={600}>
    <Sprite bind="icon" width={110} height={110} />
    <Words bind="nameLab" font="title" size={32} width={500} height={46} />
    <RichText bind="des" fontSize={26} maxWidth={500} align="center" color={colors.ink} />
  </Dialog>,
);
