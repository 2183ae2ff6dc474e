/*
 * Supplies the hall's ranking with its rewards, notes and tab titles; FairRankView and
 * FairRankLayout do the rest.
 */
import { DataCfg } from '../../../data/DataCfg';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';
import { FairRankLayout, FairRankView } from './FairRank';

/** Who has hurt the guest most today. */
export class LKBossRankView extends FairRankView {
  /**
   * A function, so the config is read when asked for.
   */
  protected rewards = () => DataCfg.linkageChallengeRanks;
  protected notes = () => [t('LK_YXTZ_33'), t('LK_YXTZ_34')] as const;
}

export default prefab(LKBossRankView, <FairRankLayout tabs={['LK_YXTZ_31', 'LK_YXTZ_32']} />);
