/*
 * Shows the age notice in the common help window; `HelpView` does the work and asks `text` for the
 * words.
 */
import { HelpLayout, HelpView } from '../../common/HelpView';
import { prefab } from '../../engine';
import { t } from '../../module/i18n/i18n';

/** For whom the game is made. */
export class AgeView extends HelpView {
  protected text(): string {
    return t('AGE_INFO_1');
  }
}

export default prefab(AgeView, <HelpLayout title="CBL_SZ_INFO_28" />);
