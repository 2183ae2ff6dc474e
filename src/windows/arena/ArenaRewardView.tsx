import { BaseView } from '../../base/BaseView';
import { Dialog, Words } from '../../common/kit';
import { RankRewardTable } from '../../common/RankingView';
import type { RankRewardRecord } from '../../common/RankRewardItem';
import { colors } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { type Label, Layout, prefab } from '../../engine';
import type { BaseList } from '../../module/exList/BaseList';
import { formatTime, TimeLabelType } from '../../module/tools/time';

/** The names go to the server. */
export enum ArenaRewardType {
  day,
  week,
}

/** What the places of the ladder earn at the end of a day or a week. */
export class ArenaRewardView extends BaseView<{ type: ArenaRewardType; endTime: number }> {
  eTime!: Label;
  list!: BaseList<RankRewardRecord>;

  get mType(): ArenaRewardType {
    return this.data.type;
  }

  override onOpen(): void {
    const { arenaDayRewards, arenaWeekRewards } = DataCfg;
    this.list.setDataProvider(
      this.mType === ArenaRewardType.day
        ? arenaDayRewards.map((row) => ({ ...row, ranking: row.dayRanking }))
        : arenaWeekRewards.map((row) => ({ ...row, ranking: row.weekRanking })),
    );
    this.showTime(this.data.endTime);
  }

  /** The ladder's own countdown is written here while this window is open. */
  showTime(seconds: number): void {
    this.eTime.text = formatTime(seconds, TimeLabelType.AllTime);
  }
}

export default prefab(
  ArenaRewardView,
  <Dialog title="JJC_INFO_24" width={690} height={960}>
    <Layout direction="row" width={600} height={44} spacing={10} y={392}>
      <Words text="JJC_INFO_29" size={25} color={colors.inkSoft} />
      <Words bind="eTime" size={27} font="title" />
    </Layout>
    <RankRewardTable bind="list" height={810} y={-42} />
  </Dialog>,
);
