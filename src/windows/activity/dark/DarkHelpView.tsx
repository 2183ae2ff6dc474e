/*
 * Hands the text for this mode to the shared help window, which brings layout and behaviour.
 */
import { HelpLayout, HelpView } from '../../../common/HelpView';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';

export class DarkHelpView extends HelpView {
  protected text(): string {
    return t('UI_FUNCTION_108');
  }
}

export default prefab(DarkHelpView, <HelpLayout />);
