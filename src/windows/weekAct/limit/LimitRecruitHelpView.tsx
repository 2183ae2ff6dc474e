/*
 * Builds the help text from the configured weights and the visitor's name.
 */
import { HelpLayout, HelpView } from '../../../common/HelpView';
import { DataCfg } from '../../../data/DataCfg';
import { prefab } from '../../../engine';
import { i18n } from '../../../module/i18n/i18n';
import { visitorName } from './visit';

const LIMITED = 3;

/** Rules and rates of the limited recruitment. */
export class LimitRecruitHelpView extends HelpView {
  protected text(): string {
    // The name follows the weights, so its place among the text's parameters depends on how many
    // there are: with four weights it is the fifth.
    const rates = DataCfg.summonProbabilities.find(({ id }) => id === LIMITED)?.weight ?? [];
    return i18n.t('UI_SUMMON_33', [...rates, visitorName()]).replaceAll('\n', '<br/>');
  }
}

export default prefab(LimitRecruitHelpView, <HelpLayout title="UI_SUMMON_32" />);
