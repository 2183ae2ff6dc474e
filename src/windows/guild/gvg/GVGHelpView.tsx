/*
 * Shows the text under the `ZCDB_INFO` key in the shared help window and layout.
 */
import { HelpLayout, HelpView } from '../../../common/HelpView';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';

export class GVGHelpView extends HelpView {
  protected text(): string {
    return t('ZCDB_INFO');
  }
}

export default prefab(GVGHelpView, <HelpLayout />);
