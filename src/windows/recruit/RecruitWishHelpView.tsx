/*
 * Supplies the text under the key XYD_10 and leaves the window itself to `HelpView` and
 * `HelpLayout`.
 */
import { HelpLayout, HelpView } from '../../common/HelpView';
import { prefab } from '../../engine';
import { t } from '../../module/i18n/i18n';

/** How the wish list works. */
export class RecruitWishHelpView extends HelpView {
  protected override text(): string {
    return t('XYD_10');
  }
}

export default prefab(RecruitWishHelpView, <HelpLayout />);
