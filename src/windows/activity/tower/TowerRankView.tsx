import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { Dialog, EmptyNote, Panel, Words } from '../../../common/kit';
import type { PlayerPlate } from '../../../common/PlayerPlate';
import { type RankPlace, RankRowLayout, rankPictures } from '../../../common/RankPlace';
import { colors } from '../../../common/theme';
import { GameData } from '../../../data/GameData';
import { PlayInfoType } from '../../../data/GameEnum';
import type { RankRow } from '../../../data/state';
import { type Label, type Node, prefab, Sprite } from '../../../engine';
import { showPlayerInfoView } from '../../../manager/openers';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import type { TextKey } from '../../../module/i18n/TextKey';
import { StaticFunc } from '../../../module/tools/StaticFunc';

export interface TowerRankRow extends RankRow {
  _isSelfStyle?: boolean;
}

const NAME_LENGTH = 14;

export class TowerRankItem extends BaseItem<TowerRankRow> {
  back!: Sprite;
  place!: RankPlace;
  plate!: PlayerPlate;
  scorePanel!: Sprite;
  scoreLab!: Label;

  override onData(): void {
    const { _isSelfStyle, u, rk = 0, h, l, n, p, s } = this.data;
    const isOwn = !!_isSelfStyle && u === GameData.PlayerData.uid;
    const { row, panel } = rankPictures(rk, isOwn);
    this.back.picture = row;
    this.scorePanel.picture = panel;
    this.place.rank = rk;
    const headName = StaticFunc.ReplaceCharEx(n, NAME_LENGTH, '...');
    this.plate.init({ headIcon: h, headName, lvl: t('UI_HERO_2', l ?? 1), power: p });
    this.scoreLab.text = s;
  }

  onClickBtnHead(): void {
    showPlayerInfoView(PlayInfoType.Tower, this.data.u);
  }
}
/** With the name of what is counted, where the window has no heading for it. */
export const RankItemLayout = ({ counted }: { counted?: TextKey }) => (
  <RankRowLayout>
    <Sprite bind="scorePanel" width={110} height={52} x={236} y={counted ? -12 : 0}>
      <Words bind="scoreLab" font="title" size={28} width={100} height={40} />
    </Sprite>
    {!!counted && <Words text={counted} size={20} width={120} height={30} x={236} y={32} color={colors.inkSoft} />}
  </RankRowLayout>
);
prefab(TowerRankItem, <RankItemLayout />);

/** How high the others have climbed. */
export class TowerRankView extends BaseView<{ list: TowerRankRow[]; myRank: TowerRankRow }> {
  list!: BaseList<TowerRankRow>;
  ownRow!: TowerRankItem;
  empty!: Node;

  override onOpen(): void {
    const { list, myRank } = this.data;
    this.list.setDataProvider(list);
    this.empty.active = list.length === 0;
    this.ownRow.data = { ...myRank, _isSelfStyle: true };
  }
}

export default prefab(
  TowerRankView,
  <Dialog title="UI_STANDARD_63" width={690} height={1060}>
    <Words text="UI_FUNCTION_8" size={22} width={120} height={34} x={236} y={448} color={colors.inkSoft} />
    <Panel kind="inset" width={650} height={800} y={24}>
      <BaseList bind="list" item={TowerRankItem} width={650} height={784} spacing={6} top={8} bottom={8} />
      <EmptyNote bindNode="empty" text="UI_STANDARD_65" />
    </Panel>
    <node y={-448}>
      <TowerRankItem bind="ownRow" />
    </node>
  </Dialog>,
);
