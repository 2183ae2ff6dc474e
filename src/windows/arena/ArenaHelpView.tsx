/*
 * Shows the shared help window with the arena's own text, looked up when text() runs.
 */
import { HelpLayout, HelpView } from '../../common/HelpView';
import { prefab } from '../../engine';
import { t } from '../../module/i18n/i18n';

export class ArenaHelpView extends HelpView {
  protected text(): string {
    return t('JJC_INFO_17');
  }
}

export default prefab(ArenaHelpView, <HelpLayout />);
