/*
 * Gives the shared help window its one translated text; the rest comes from HelpView and
 * HelpLayout.
 */
import { HelpLayout, HelpView } from '../../../common/HelpView';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';

export class DEggWishHelpView extends HelpView {
  protected text(): string {
    return t('activity_dan_info_49');
  }
}

export default prefab(DEggWishHelpView, <HelpLayout />);
