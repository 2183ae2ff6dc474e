import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { Dialog, EmptyNote, Panel, Words } from '../../common/kit';
import type { PlayerPlate } from '../../common/PlayerPlate';
import { type RankPlace, RankRowLayout, rankPictures } from '../../common/RankPlace';
import { TabBar } from '../../common/TabBar';
import { colors } from '../../common/theme';
import type { RankRow } from '../../data/state';
import { type Label, type Node, prefab, Sprite } from '../../engine';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { GradeBadge } from './GradeBadge';
import { type GradeTriple, KING, STARS } from './grades';
import { showCard } from './season';

interface CrossRankRow extends RankRow {
  isSelf?: boolean;
}

/** A small badge with its stage and stars. */
class GradeMark extends BaseItem<GradeTriple> {
  badge!: GradeBadge;
  stars!: Node;
  kingStarLab!: Label;

  override onData(): void {
    const [grade, stage, stars] = this.data;
    const isKing = grade === KING;
    this.badge.show(grade, stage);
    this.stars.active = !isKing;
    this.stars.children.forEach((node, i) => {
      node.active = i < stars;
    });
    this.kingStarLab.text = isKing && stars > 0 ? `x${stars}` : '';
  }
}
prefab(
  GradeMark,
  <node width={130} height={110}>
    <GradeBadge bind="badge" scale={0.25} y={8} />
    <node bind="stars" y={-44}>
      {Array.from({ length: STARS }, (_, i) => (
        <Sprite picture="images/windows/arenaCross/star_on" width={26} height={25} x={(i - 1) * 26} />
      ))}
    </node>
    <Words bind="kingStarLab" font="title" size={24} y={-44} />
  </node>,
);

export class ArenaCrossRankItem extends BaseItem<CrossRankRow> {
  back!: Sprite;
  place!: RankPlace;
  plate!: PlayerPlate;
  zoneLab!: Label;
  grade!: GradeMark;

  override onData(): void {
    const { rk = 0, h, n, l, p, z, s, isSelf } = this.data;
    this.place.rank = rk;
    this.back.picture = rankPictures(rk, !!isSelf).row;
    this.plate.init({ headIcon: h, headName: n, lvl: t('UI_HERO_2', l ?? 1), power: p });
    this.zoneLab.text = t('CBL_SZ_INFO_21', z ?? 0);
    this.grade.data = s;
  }

  onClickBtnHead(): void {
    showCard(this.data);
  }
}
prefab(
  ArenaCrossRankItem,
  <RankRowLayout width={640}>
    <Words bind="zoneLab" size={21} width={120} height={30} x={106} y={-22} color={colors.inkSoft} />
    <GradeMark bind="grade" x={236} />
  </RankRowLayout>,
);

interface Standing {
  list: CrossRankRow[];
  myRank: CrossRankRow;
}

/** The ranking within the player's grade, and of everybody. */
export class ArenaCrossRankView extends BaseView<{ currGradeRank: Standing; allGradeRank: Standing }> {
  tabs!: TabBar;
  list!: BaseList<CrossRankRow>;
  ownRow!: ArenaCrossRankItem;
  empty!: Node;

  override onOpen(): void {
    this.tabs.choose(0);
    this.setPage(0);
  }

  setPage(page: number): void {
    const { list, myRank } = page === 0 ? this.data.currGradeRank : this.data.allGradeRank;
    this.list.setDataProvider(list);
    this.ownRow.data = { ...myRank, isSelf: true };
    this.empty.active = list.length === 0;
  }
}

export default prefab(
  ArenaCrossRankView,
  <Dialog title="UI_STANDARD_63" width={700} height={1160}>
    <TabBar bind="tabs" names={['RANK_INFO_12', 'RANK_INFO_13']} width={560} y={484} onPick="setPage" />
    <Panel kind="inset" width={660} height={840} y={14}>
      <BaseList bind="list" item={ArenaCrossRankItem} width={660} height={824} spacing={6} top={8} bottom={8} />
      <EmptyNote bindNode="empty" text="JJC_INFO_19" />
    </Panel>
    <node y={-486}>
      <ArenaCrossRankItem bind="ownRow" />
    </node>
  </Dialog>,
);
