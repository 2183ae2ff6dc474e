/*
 * Gives the shared help window the trial's translated text; HelpView and HelpLayout do the rest.
 */
import { HelpLayout, HelpView } from '../../../common/HelpView';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';

export class LimitRecruitBossHelpView extends HelpView {
  protected text(): string {
    return t('UI_SUMMON_59');
  }
}

export default prefab(LimitRecruitBossHelpView, <HelpLayout />);
