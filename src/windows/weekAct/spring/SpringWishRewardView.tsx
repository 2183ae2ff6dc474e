/*
 * Lists the grand prizes of the pool level by level, lowest level first. On opening, the view
 * groups the rows of the prize table by level and hands the groups to the list. Each group becomes
 * one item, which shows the level's number beside a strip of its prizes. Everything comes from the
 * configuration, so the player's own progress plays no part.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import type { RewardRecord } from '../../../common/CommonItem';
import { Dialog, Panel, Words } from '../../../common/kit';
import { RewardStrip } from '../../../common/RewardStrip';
import { colors } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import type { SpringDrawPoolsRow } from '../../../data/tables';
import { type Label, prefab } from '../../../engine';
import type { BaseContent } from '../../../module/exList/BaseContent';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';

/**
 * One line of the list: a level and its prizes in the order of the table.
 */
interface Level {
  rewardGear: number;
  list: SpringDrawPoolsRow[];
}

export class SpringWishRewardItem extends BaseItem<Level> {
  levelLab!: Label;
  rewards!: BaseContent<RewardRecord>;

  override onData(): void {
    const { rewardGear, list } = this.data;
    this.levelLab.text = t('UI_HERO_2', rewardGear);
    // Renames the table's fields to those of a reward record and lets each prize be previewed.
    this.rewards.setData(list.map(({ rewardType: type, rewardNum: num }) => ({ type, num, canPreview: true })));
  }
}
// Nothing is exported here, as the list below refers to the item by its class.
prefab(
  SpringWishRewardItem,
  <Panel kind="row" width={620} height={130}>
    <Words bind="levelLab" font="title" size={25} width={110} height={60} x={-248} />
    <RewardStrip bind="rewards" width={660} scale={0.72} x={56} />
  </Panel>,
);

/** The grand prizes of all levels. */
export class SpringWishRewardView extends BaseView {
  list!: BaseList<Level>;

  override onOpen(): void {
    const levels = new Map<number, SpringDrawPoolsRow[]>();
    for (const row of DataCfg.springDrawPools) {
      // Rows without a level, or with level 0, are left out. Levels 2, 1, 0, 2 in the table give
      // two groups: two rows under 2 and one under 1.
      if (row.rewardGear) levels.set(row.rewardGear, [...(levels.get(row.rewardGear) ?? []), row]);
    }
    this.list.setDataProvider(
      [...levels].sort(([a], [b]) => a - b).map(([rewardGear, list]) => ({ rewardGear, list })),
    );
  }
}

export default prefab(
  SpringWishRewardView,
  <Dialog title="JJC_INFO_24" width={690} height={980}>
    <Words text="CRSD_INFO_24" size={23} width={600} height={34} y={422} />
    <Words text="CRSD_INFO_25" size={21} width={600} height={32} y={390} color={colors.inkSoft} />
    <Panel kind="inset" width={646} height={826} y={-48}>
      <Words
        text="CRSD_INFO_23"
        size={21}
        width={300}
        height={32}
        x={-150}
        y={392}
        align="left"
        color={colors.inkSoft}
      />
      <BaseList bind="list" item={SpringWishRewardItem} width={640} height={778} y={-20} spacing={8} bottom={8} />
    </Panel>
  </Dialog>,
);
