/*
 * Lists the reward rows by final place. The view passes the rows on in the order
 * `getGVGRewardData` gives them, and `GVGRewardItem` turns a row into a medal or a rank text,
 * followed by its rewards.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { Dialog, Panel, Words } from '../../../common/kit';
import { colors, pictures } from '../../../common/theme';
import type { GvgBattleRewardsRow } from '../../../data/tables';
import { type Label, Layout, prefab, Sprite } from '../../../engine';
import { BaseContent } from '../../../module/exList/BaseContent';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { getGVGRewardData } from './gvg';

/**
 * The highest ranking that is shown as a medal.
 */
const MEDALS = 2;

export class GVGRewardItem extends BaseItem<GvgBattleRewardsRow> {
  medal!: Sprite;
  rankLab!: Label;
  rewardList!: BaseContent;

  override onData(): void {
    const { ranking, rewardType, rewardNum } = this.data;
    // Medal and text share one spot, so just one of them may show: rankings 1 and 2 get the medal
    // and an empty label, a ranking of 4 gets the text.
    const hasMedal = ranking <= MEDALS;
    this.medal.node.active = hasMedal;
    // A row without a medal does not ask for a picture, since `medal` is called with rankings up
    // to `MEDALS` only.
    this.medal.picture = hasMedal ? pictures.medal(ranking) : '';
    this.rankLab.text = hasMedal ? '' : t('ZCDB_REWARD_INFO_3', ranking);
    // Pairs type and number by index, so `rewardNum` must be as long as `rewardType`.
    this.rewardList.setData(rewardType.map((type, i) => ({ type, num: rewardNum[i]!, canPreview: true })));
  }
}
prefab(
  GVGRewardItem,
  <Panel kind="row" width={610} height={124}>
    <Sprite bind="medal" width={76} height={76} x={-226} />
    <Words bind="rankLab" font="title" size={28} width={140} height={44} x={-226} />
    <Layout
      direction="row"
      width={500}
      height={120}
      x={76}
      scale={0.84}
      spacing={12}
      justify="start"
      with={<BaseContent bind="rewardList" item={CommonRewardItem} />}
    />
  </Panel>,
);

/** What the final places earn. */
export class GVGRewardView extends BaseView {
  list!: BaseList<GvgBattleRewardsRow>;

  override onOpen(): void {
    // The map counts on the same order of these rows, with the winner first.
    this.list.setDataProvider(getGVGRewardData());
  }
}

export default prefab(
  GVGRewardView,
  <Dialog title="ZCDB_REWARD_INFO_2" width={690} height={980}>
    <Panel kind="inset" width={650} height={810} y={20}>
      <BaseList bind="list" item={GVGRewardItem} width={640} height={794} spacing={8} top={8} bottom={8} />
    </Panel>
    <Words text="ZCDB_MAP_INFO_9" size={21} width={620} height={50} y={-428} fit="shrinkWrap" color={colors.inkSoft} />
  </Dialog>,
);
