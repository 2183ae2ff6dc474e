/*
 * Shows the translated text of GUILD_131 as the help page, in the common help layout.
 */
import { HelpLayout, HelpView } from '../../../common/HelpView';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';

export class GuildTrialsHelpView extends HelpView {
  protected text(): string {
    return t('GUILD_131');
  }
}

export default prefab(GuildTrialsHelpView, <HelpLayout />);
