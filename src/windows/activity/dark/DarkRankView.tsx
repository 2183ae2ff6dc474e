import { BaseView } from '../../../base/BaseView';
import { Dialog, EmptyNote, Panel, Words } from '../../../common/kit';
import { RankRewardItem, type RankRewardRecord } from '../../../common/RankRewardItem';
import { TabBar } from '../../../common/TabBar';
import { colors } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { PlayInfoType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import type { RankRow } from '../../../data/state';
import { type Node, prefab } from '../../../engine';
import { act } from '../../../manager/act';
import { showPlayerInfoView } from '../../../manager/openers';
import { playClickSound } from '../../../manager/SoundManager';
import { BaseList } from '../../../module/exList/BaseList';
import { RankItemLayout, TowerRankItem } from '../tower/TowerRankView';

/** As in the tower, but the card that a tap shows is of the dark door. */
class DarkRankItem extends TowerRankItem {
  override onClickBtnHead(): void {
    playClickSound();
    showPlayerInfoView(PlayInfoType.Dark, this.data.u);
  }
}
prefab(DarkRankItem, <RankItemLayout />);

/** Who holds the gate best, and what that is worth. */
export class DarkRankView extends BaseView<{ list?: RankRow[]; myRank?: RankRow }> {
  tabs!: TabBar;
  rankPage!: Node;
  list!: BaseList<RankRow>;
  ownRow!: DarkRankItem;
  empty!: Node;
  rewardPage!: Node;
  rewardList!: BaseList<RankRewardRecord>;

  protected override events() {
    return { [EventConst.UPDATE_DARK_DATA]: this.refresh };
  }

  override onOpen(): void {
    this.tabs.choose(0);
    this.setPage(0);
    this.rewardList.setDataProvider(DataCfg.darkRankRewards);
  }

  setPage(page: number): void {
    this.rankPage.active = page === 0;
    this.rewardPage.active = page === 1;
    if (page === 0) this.fill();
  }

  private fill(): void {
    const { list = [], myRank } = this.data;
    this.list.setDataProvider(list);
    this.empty.active = list.length === 0;
    this.ownRow.node.active = !!myRank;
    if (myRank) this.ownRow.data = { ...myRank, _isSelfStyle: true };
  }

  private refresh(): void {
    act(this, {
      post: ServerMsg.dark_rank,
      raw: true,
      then: (answer) => {
        this.data = answer;
        if (this.rankPage.active) this.fill();
      },
    });
  }

  override onClickClose(): void {
    playClickSound();
    super.onClickClose();
  }
}

export default prefab(
  DarkRankView,
  <Dialog title="UI_STANDARD_63" width={690} height={1140}>
    <TabBar bind="tabs" names={['UI_FUNCTION_38', 'GUILD_76']} width={560} y={478} onPick="setPage" />
    <node bind="rankPage">
      <Words text="GUILD_119" size={22} width={600} height={32} y={420} color={colors.inkSoft} />
      <Panel kind="inset" width={650} height={780} y={4}>
        <BaseList bind="list" item={DarkRankItem} width={650} height={764} spacing={6} top={8} bottom={8} />
        <EmptyNote bindNode="empty" text="UI_STANDARD_65" />
      </Panel>
      <node y={-470}>
        <DarkRankItem bind="ownRow" />
      </node>
    </node>
    <node bind="rewardPage" active={false}>
      <Words text="GUILD_77" size={22} width={600} height={32} y={420} color={colors.inkSoft} />
      <Panel kind="inset" width={650} height={900} y={-56}>
        <BaseList bind="rewardList" item={RankRewardItem} width={650} height={884} spacing={8} top={8} bottom={8} />
      </Panel>
    </node>
  </Dialog>,
);
