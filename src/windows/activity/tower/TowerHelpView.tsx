/*
 * Supplies one translated text to the shared help window, whose layout it uses unchanged.
 */
import { HelpLayout, HelpView } from '../../../common/HelpView';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';

export class TowerHelpView extends HelpView {
  protected text(): string {
    return t('UI_FUNCTION_11');
  }
}

export default prefab(TowerHelpView, <HelpLayout />);
