/*
 * Fills the shared ranking window with the trial's rank rewards, two notes and two tab names.
 */
import { DataCfg } from '../../../data/DataCfg';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';
import { FairRankLayout, FairRankView } from '../lk/FairRank';

/** Who has hurt the visitor's troop most today. */
export class LimitRecruitBossRankView extends FairRankView {
  /**
   * A function, so the table is read when the rewards are asked for, not when the view is made.
   */
  protected rewards = () => DataCfg.heroTrialRanks;
  protected notes = () => [t('LK_YXTZ_33'), t('LK_YXTZ_34')] as const;
}

export default prefab(LimitRecruitBossRankView, <FairRankLayout tabs={['LK_YXTZ_31', 'LK_YXTZ_32']} />);
