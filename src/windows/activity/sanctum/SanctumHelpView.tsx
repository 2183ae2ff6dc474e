/*
 * Supplies one translated text to the shared help window, whose layout it uses as it is.
 */
import { HelpLayout, HelpView } from '../../../common/HelpView';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';

export class SanctumHelpView extends HelpView {
  protected text(): string {
    return t('MMSS_INFO_14');
  }
}

export default prefab(SanctumHelpView, <HelpLayout />);
