/*
 * Supplies one fixed, translated text to the common help window.
 */
import { HelpLayout, HelpView } from '../../../common/HelpView';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';

export class HeroExchangeHelpView extends HelpView {
  protected text(): string {
    return t('LK_ZH_14');
  }
}

export default prefab(HeroExchangeHelpView, <HelpLayout />);
