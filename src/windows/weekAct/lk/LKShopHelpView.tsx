/*
 * Opens a help window whose body is one translated text, inside the shared help layout.
 */
import { HelpLayout, HelpView } from '../../../common/HelpView';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';

export class LKShopHelpView extends HelpView {
  protected text(): string {
    return t('LK_TXMS_INFO_36');
  }
}

export default prefab(LKShopHelpView, <HelpLayout />);
