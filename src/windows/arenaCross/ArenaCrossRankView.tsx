/*
 * Shows two rankings under tabs, one for the player's grade and one for everybody. The tab bar
 * calls setPage, which passes the chosen standing to the inherited showStanding. Each record
 * becomes an ArenaCrossRankItem, which draws the player and hands the score triple on to a
 * GradeMark. The player's own row goes through asOwn, whose isSelf flag changes its background.
 */
import { BaseItem } from '../../base/BaseItem';
import { Dialog, Words } from '../../common/kit';
import type { PlayerPlate } from '../../common/PlayerPlate';
import { StandingTable, StandingView } from '../../common/RankingView';
import { type RankPlace, RankRowLayout, rankPictures } from '../../common/RankPlace';
import { TabBar } from '../../common/TabBar';
import { colors, pictures } from '../../common/theme';
import type { Standing } from '../../data/records';
import type { RankRow } from '../../data/state';
import { type Label, type Node, prefab, Sprite } from '../../engine';
import { t } from '../../module/i18n/i18n';
import { GradeBadge } from './GradeBadge';
import { type GradeTriple, getStageNum, KING, STARS } from './grades';
import { showCard } from './season';

interface CrossRankRow extends RankRow {
  /**
   * Not part of the base row; asOwn adds it here, and it is absent on other rows.
   */
  isSelf?: boolean;
}

/** A small badge, the stage beside it and the stars below, so that each can be read. */
class GradeMark extends BaseItem<GradeTriple> {
  badge!: GradeBadge;
  plaque!: Node;
  stageNum!: Sprite;
  stars!: Node;
  kingStarLab!: Label;

  override onData(): void {
    const [grade, stage, stars] = this.data;
    const isKing = grade === KING;
    // The badge is drawn without a stage, as the plaque beside it carries the number at a readable
    // size.
    this.badge.show(grade);
    // Moves left to make room for the plaque at x 36. The highest grade has no plaque and is
    // centred.
    this.badge.node.x = isKing ? 0 : -24;
    this.plaque.active = !isKing;
    if (!isKing) this.stageNum.picture = getStageNum(grade, stage);
    this.stars.active = !isKing;
    // Stars not earned are hidden rather than drawn unlit, so 2 stars leave the third place blank.
    this.stars.children.forEach((node, i) => {
      node.active = i < stars;
    });
    // Written in either case, so that a mark given new data does not keep the count of the one
    // before.
    this.kingStarLab.text = isKing && stars > 0 ? `x${stars}` : '';
  }
}
prefab(
  GradeMark,
  <node width={130} height={110}>
    <GradeBadge bind="badge" scale={0.22} y={13} />
    <Sprite bindNode="plaque" picture={pictures.pill} width={62} height={42} x={36} y={12}>
      <Sprite bind="stageNum" width={62} height={38} />
    </Sprite>
    <node bind="stars" y={-43}>
      {Array.from({ length: STARS }, (_, i) => (
        <Sprite picture="images/windows/arenaCross/star_on" width={26} height={25} x={(i - 1) * 26} />
      ))}
    </node>
    <Words bind="kingStarLab" font="title" size={24} y={-43} />
  </node>,
);

export class ArenaCrossRankItem extends BaseItem<CrossRankRow> {
  back!: Sprite;
  place!: RankPlace;
  plate!: PlayerPlate;
  zoneLab!: Label;
  grade!: GradeMark;

  override onData(): void {
    // A missing rank becomes 0 and is passed on as such to both the place and the choice of
    // background.
    const { rk = 0, h, n, l, p, z, s, isSelf } = this.data;
    this.place.rank = rk;
    this.back.picture = rankPictures(rk, !!isSelf).row;
    this.plate.init({ headIcon: h, headName: n, lvl: t('UI_HERO_2', l ?? 1), power: p });
    this.zoneLab.text = t('CBL_SZ_INFO_21', z ?? 0);
    // Here s is the triple of grade, stage and stars. Setting it as data makes the mark redraw
    // itself.
    this.grade.data = s;
  }

  onClickBtnHead() {
    return showCard(this.data);
  }
}
prefab(
  ArenaCrossRankItem,
  <RankRowLayout>
    <Words bind="zoneLab" size={21} width={120} height={30} x={106} y={-22} color={colors.inkSoft} />
    <GradeMark bind="grade" x={236} />
  </RankRowLayout>,
);

/** The ranking within the player's grade, and of everybody. */
export class ArenaCrossRankView extends StandingView<
  CrossRankRow,
  Record<'currGradeRank' | 'allGradeRank', Standing<CrossRankRow>>
> {
  tabs!: TabBar;

  override onOpen(): void {
    // Marks the first tab, and the next call fills the table to match it.
    this.tabs.choose(0);
    this.setPage(0);
  }

  setPage(page: number): void {
    // Page numbers follow the order of the tab names in the prefab: 0 is the player's grade, and
    // any other value shows the full ranking.
    this.showStanding(page === 0 ? this.data.currGradeRank : this.data.allGradeRank);
  }

  protected override asOwn(row: CrossRankRow): CrossRankRow {
    // Returns a marked copy, so the record received in the standing stays as it was.
    return { ...row, isSelf: true };
  }
}

export default prefab(
  ArenaCrossRankView,
  <Dialog title="UI_STANDARD_63" width={690} height={1140}>
    <TabBar bind="tabs" names={['RANK_INFO_12', 'RANK_INFO_13']} width={560} y={474} onPick="setPage" />
    <StandingTable item={ArenaCrossRankItem} empty="JJC_INFO_19" height={820} y={22} />
  </Dialog>,
);
