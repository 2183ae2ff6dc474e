/*
 * Supplies the text for the shared help window, whose layout and behaviour come from HelpView.
 */
import { HelpLayout, HelpView } from '../../common/HelpView';
import { prefab } from '../../engine';
import { t } from '../../module/i18n/i18n';

export class ArenaCrossHelpView extends HelpView {
  protected text(): string {
    return t('RANK_INFO_01');
  }
}

export default prefab(ArenaCrossHelpView, <HelpLayout />);
