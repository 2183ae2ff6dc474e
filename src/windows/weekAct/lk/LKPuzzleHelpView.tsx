/*
 * Puts the text for LK_PT_19 into the common help window, which LKPuzzleView opens from its help
 * button.
 */
import { HelpLayout, HelpView } from '../../../common/HelpView';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';

export class LKPuzzleHelpView extends HelpView {
  protected text(): string {
    return t('LK_PT_19');
  }
}

export default prefab(LKPuzzleHelpView, <HelpLayout />);
