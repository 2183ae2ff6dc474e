import { HelpLayout, HelpView } from '../../common/HelpView';
import { prefab } from '../../engine';
import { t } from '../../module/i18n/i18n';

/** Where the pass takes the place of a video. */
export class PlayCardHelpView extends HelpView {
  protected text(): string {
    return t('CWK_INFO_6');
  }
}

export default prefab(PlayCardHelpView, <HelpLayout title="CWK_INFO_5" />);
