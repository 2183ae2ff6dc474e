/*
 * Gives the shared help window its text, the translation of lk_rogue_info, and lays it out with
 * HelpLayout.
 */
import { HelpLayout, HelpView } from '../../../common/HelpView';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';

export class LKDigHelpView extends HelpView {
  protected text(): string {
    return t('lk_rogue_info');
  }
}

export default prefab(LKDigHelpView, <HelpLayout />);
