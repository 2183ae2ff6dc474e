/*
 * Shows the translated text of GUILD_183 in the common help layout. Closing it also sends
 * REFRESH_GUILDWAR_CHECK, after the base class has done its own closing.
 */
import { EventCenter } from '../../../base/EventCenter';
import { HelpLayout, HelpView } from '../../../common/HelpView';
import { EventConst } from '../../../data/EventConst';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';

export class GuildWarHelpView extends HelpView {
  protected text(): string {
    return t('GUILD_183');
  }

  override onClickClose(): void {
    super.onClickClose();
    EventCenter.dispatchEvent(EventConst.REFRESH_GUILDWAR_CHECK);
  }
}

export default prefab(GuildWarHelpView, <HelpLayout />);
