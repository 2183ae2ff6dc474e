/*
 * Fills the common help window with the one translated text that text() looks up.
 */
import { HelpLayout, HelpView } from '../../../common/HelpView';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';

export class LKHelpView extends HelpView {
  protected text(): string {
    return t('LK_HDRK_6');
  }
}

export default prefab(LKHelpView, <HelpLayout />);
