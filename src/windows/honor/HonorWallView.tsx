/*
 * Draws one card per row of DataCfg.roleStages and, below the grid, a line about the way to the
 * next rank. onOpen hands the table to the list and fills the line. The list gives each HonorItem
 * its row through onData, which picks the emblem by comparing the row with GameData.HonorData. A
 * tap on a card passes the same row on to HonorInfoView.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { FullScreen, Heading, Panel, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import type { RoleStagesRow } from '../../data/tables';
import { type Label, prefab, Sprite, Widget } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { currentRank, nextRank } from './HonorCtl';

/** A rank on the wall; its emblem hangs there once it is reached. */
class HonorItem extends BaseItem<RoleStagesRow> {
  icon!: Sprite;
  nameLab!: Label;

  override onData(): void {
    const { id, honorName } = this.data;
    // Ranks up to the player's own show their emblem, later ones fall back to icon 0. With type 3,
    // the row with id 3 asks for icon 3 and the row with id 4 for icon 0.
    this.icon.picture = paths.getHonorIcon(id <= GameData.HonorData.type ? id : 0);
    setText(this.nameLab, honorName);
  }

  onClickBtnItem(): void {
    ViewManager._ins.showView(ViewType.HonorInfoView, { data: this.data });
  }
}
prefab(
  HonorItem,
  <ComButton width={220} height={226} onClick="onClickBtnItem" with={<Sprite picture={pictures.card} />}>
    <Sprite bind="icon" width={140} height={140} y={22} />
    <Words bind="nameLab" font="title" size={25} width={196} height={38} y={-78} />
  </ComButton>,
);

/** All honour ranks there are. */
export class HonorWallView extends BaseView {
  list!: BaseList<RoleStagesRow>;
  desc!: Label;

  override onOpen(): void {
    this.list.setDataProvider(DataCfg.roleStages);
    const [rank, next] = [currentRank(), nextRank()];
    // The plain text covers the top rank and also a missing current or next row, so the other
    // branch can read both. There the gap is counted from the current rank's stageLevel: 10 with a
    // level of 7 gives 3.
    this.desc.text =
      GameData.HonorData.full || !rank || !next
        ? t('UI_STANDARD_16')
        : t('LEADER_RANK_26', rank.stageLevel - GameData.HonorData.level, t(next.honorName));
  }

  onClickBtnHelp(): void {
    ViewManager._ins.showView(ViewType.HonorAllInfoView);
  }
}

export default prefab(
  HonorWallView,
  <FullScreen title="LEADER_RANK_25" background="images/windows/honor/hall" onClickHelp="onClickBtnHelp">
    <Panel kind="inset" width={722} centerX={0} top={130} bottom={220}>
      <BaseList
        bind="list"
        item={HonorItem}
        layoutType="GIRD"
        spacingX={12}
        spacingY={12}
        left={11}
        width={706}
        with={<Widget top={10} bottom={10} />}
      />
    </Panel>
    <node left={0} right={0} bottom={130} height={70}>
      <Heading bind="desc" font="text" size={25} width={700} height={60} fit="shrinkWrap" />
    </node>
  </FullScreen>,
);
