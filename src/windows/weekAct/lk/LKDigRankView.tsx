/*
 * Fills the shared fair ranking with the cave's own row texts, rewards and notes. The view hands
 * over rewards and notes as functions, so the config is read when they are called and not when the
 * module loads.
 */
import { DataCfg } from '../../../data/DataCfg';
import { prefab } from '../../../engine';
import { t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { FairRankItem, FairRankLayout, FairRankRowLayout, FairRankView } from './FairRank';

/** Only nightmares count here: many a good explorer has no place yet. */
class LKDigRankItem extends FairRankItem {
  override onData(): void {
    // The shared drawing runs first, so the cave's own text for a missing place has the last word.
    super.onData();
    setText(this.place.none, 'lk_rogue_ranking_info_2');
  }

  protected override get head() {
    // An entry without a level counts as level 1.
    const { n, l = 1 } = this.data;
    return { ...super.head, headName: n, lvl: t('UI_HERO_14', l) };
  }
}
prefab(LKDigRankItem, <FairRankRowLayout unit="lk_rogue_ranking_info_5" />);

/** Who has come deepest into the cave this week. */
export class LKDigRankView extends FairRankView {
  protected rewards = () => DataCfg.linkageDigRankRewards;
  protected notes = () =>
    [t('lk_rogue_ranking_info_3', DataCfg.constConfig.rogueRankingNeedLayers), t('lk_rogue_ranking_info_6')] as const;
}

export default prefab(
  LKDigRankView,
  <FairRankLayout
    item={LKDigRankItem}
    title="lk_rogue_ranking_title"
    tabs={['lk_rogue_ranking_tab_1', 'lk_rogue_ranking_tab_2']}
  />,
);
