/*
 * Shows what the arena pays out on two pages, one with a row for each grade and one with a table
 * for the final ranks. The grade rows are joined from the configured rewards, the highest grade
 * reached and the record of what was claimed, so a row arrives with its flags worked out and only
 * draws them. A claim is posted from the row itself and names the event that the view listens to;
 * on that event all grade rows are built afresh from GameData.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { Dialog, Panel, RedDot, TextButton, Words } from '../../common/kit';
import { RankRewardTable } from '../../common/RankingView';
import type { RankRewardRecord } from '../../common/RankRewardItem';
import { TabBar } from '../../common/TabBar';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import type { RankingGradeRewardsRow } from '../../data/tables';
import { type Label, Layout, type Node, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { BaseList } from '../../module/exList/BaseList';
import { GradeBadge } from './GradeBadge';
import { getGradeName } from './grades';

interface GradeReward extends RankingGradeRewardsRow {
  /**
   * As gradeRows sets them, the two flags are never both true; a grade not reached yet has both
   * false.
   */
  isClaimed: boolean;
  isCanGot: boolean;
}

/** What reaching a grade earns, once a season. */
class ArenaCrossGradeRewardItem extends BaseItem<GradeReward> {
  back!: Sprite;
  badge!: GradeBadge;
  nameLab!: Label;
  claimBtn!: Node;
  rewardList!: BaseContent;

  /**
   * Each property is set for either case, so a row that gets new data after a claim also loses its
   * raised name and its button.
   */
  override onData(): void {
    const { grade, rewardType, rewardNum, isClaimed, isCanGot } = this.data;
    this.back.picture = `images/windows/setting/ui/mail/mail_panel_${isClaimed ? 2 : 1}`;
    this.badge.show(grade);
    this.nameLab.text = getGradeName(grade);
    // Name and button share one column: with the button at y -24 the name has to move up by 30,
    // without it the name sits in the middle.
    this.nameLab.node.y = isCanGot ? 30 : 0;
    this.claimBtn.active = isCanGot;
    // The two reward lists run in parallel, entry i of one belonging to entry i of the other:
    // types [3, 7] with numbers [100, 2] would make 100 of type 3 and 2 of type 7.
    this.rewardList.setData(
      rewardType.map((type, i) => ({
        type,
        num: rewardNum[i]!,
        canPreview: !isCanGot,
        isClaimable: isCanGot,
        isClaimed,
      })),
    );
  }

  /**
   * Both the whole row and its button lead here, so the check is needed although the button is
   * hidden when there is nothing to claim.
   */
  onClickBtnReward() {
    const { grade, isCanGot } = this.data;
    if (!isCanGot) return false;
    act(this, {
      post: ServerMsg.ranking_grade_reward,
      body: { id: grade },
      reward: true,
      event: EventConst.UPDATE_ARENA_CROSS_GRADE_REWARD,
    });
  }
}
// The strings given to bind and onClick are names of fields and methods of the class, so a rename
// has to be made in both places.
prefab(
  ArenaCrossGradeRewardItem,
  <ComButton width={610} height={136} pressScale={0.98} onClick="onClickBtnReward" with={<Sprite bind="back" />}>
    <GradeBadge bind="badge" scale={0.27} x={-236} y={4} />
    <Words bind="nameLab" font="title" size={26} width={140} height={40} x={-112} />
    <TextButton
      bindNode="claimBtn"
      text="CLUB_UI_7"
      kind="confirm"
      size={24}
      width={138}
      height={60}
      x={-112}
      y={-24}
      onClick="onClickBtnReward"
    >
      <RedDot active />
    </TextButton>
    <Layout
      direction="row"
      width={360}
      height={120}
      scale={0.86}
      x={120}
      spacing={12}
      with={<BaseContent bind="rewardList" item={CommonRewardItem} />}
    />
  </ComButton>,
);

/** Rewards for grades, to be claimed, and for the final places, which come by mail. */
export class ArenaCrossRewardView extends BaseView {
  tabs!: TabBar;
  gradeNode!: Node;
  gradeList!: BaseList<GradeReward>;
  rankNode!: Node;
  rankList!: BaseList<RankRewardRecord>;

  protected override events() {
    return { [EventConst.UPDATE_ARENA_CROSS_GRADE_REWARD]: this.updateGrades };
  }

  override onOpen(): void {
    this.tabs.choose(0);
    // Both lists are filled on opening; choosing a tab later only switches which page is active.
    this.setPage(0);
    this.gradeList.setDataProvider(this.gradeRows());
    this.rankList.setDataProvider(DataCfg.rankingRankRewards);
  }

  setPage(page: number): void {
    this.gradeNode.active = page === 0;
    this.rankNode.active = page === 1;
  }

  private gradeRows(): GradeReward[] {
    const { maxGrade, gradeRewardGot = {} } = GameData.ArenaCrossData;
    // With maxGrade 3 and only grade 1 claimed, grade 1 is claimed, 2 and 3 can be got, and 4 and
    // 5 are neither. The rows are copies, so the flags never get into the shared configuration.
    return DataCfg.rankingGradeRewards.map((row) => {
      const isClaimed = !!gradeRewardGot[row.grade];
      return { ...row, isClaimed, isCanGot: !isClaimed && row.grade <= maxGrade };
    });
  }

  private updateGrades(): void {
    // The rows are worked out from GameData at this moment, so the claim must be recorded there
    // before the event is sent.
    this.gradeList.refreshItems(this.gradeRows());
  }
}

export default prefab(
  ArenaCrossRewardView,
  <Dialog title="JJC_INFO_27" width={690} height={980}>
    <TabBar bind="tabs" names={['RANK_INFO_15', 'JJC_INFO_12']} width={560} y={400} onPick="setPage" />
    <Panel bindNode="gradeNode" kind="inset" width={650} height={800} y={-36}>
      <BaseList
        bind="gradeList"
        item={ArenaCrossGradeRewardItem}
        width={650}
        height={784}
        spacing={8}
        top={8}
        bottom={8}
      />
    </Panel>
    <node bind="rankNode">
      <RankRewardTable bind="rankList" height={800} y={-36} />
    </node>
  </Dialog>,
);
