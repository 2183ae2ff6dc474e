/*
 * Supplies the wishing pool's help window with its translated text, shown in the shared help
 * layout.
 */
import { HelpLayout, HelpView } from '../../../common/HelpView';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';

export class SpringWishHelpView extends HelpView {
  protected text(): string {
    return t('CRSD_INFO_21');
  }
}

export default prefab(SpringWishHelpView, <HelpLayout />);
