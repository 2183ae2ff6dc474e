/*
 * Shows the text of LK_YXTZ_36 in the common help layout; text() supplies it.
 */
import { HelpLayout, HelpView } from '../../../common/HelpView';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';

export class LKBossHelpView extends HelpView {
  protected text(): string {
    return t('LK_YXTZ_36');
  }
}

export default prefab(LKBossHelpView, <HelpLayout />);
