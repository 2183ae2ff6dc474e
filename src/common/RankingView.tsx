import type { BaseItem } from '../base/BaseItem';
import { BaseView } from '../base/BaseView';
import type { Label, Node } from '../engine';
import { BaseList } from '../module/exList/BaseList';
import type { TextKey } from '../module/i18n/TextKey';
import { Dialog, EmptyNote, Panel, Words } from './kit';
import { RankRewardItem, type RankRewardRecord } from './RankRewardItem';
import { TabBar } from './TabBar';
import { colors } from './theme';

/** Base of the rankings with two pages: who stands where, and what the places earn. */
export abstract class RankingView<Row> extends BaseView<{ list?: Row[]; myRank?: Row }> {
  tabs!: TabBar;
  note!: Label;
  rankPage!: Node;
  list!: BaseList<Row>;
  empty!: Node;
  ownRow!: BaseItem<Row>;
  rewardPage!: Node;
  rewardList!: BaseList<RankRewardRecord>;

  protected abstract rewards(): readonly RankRewardRecord[];
  /** Above each page. */
  protected abstract notes(): readonly [ranking: string, rewards: string];

  override onOpen(): void {
    this.tabs.choose(0);
    this.setPage(0);
    this.fill();
    this.rewardList.setDataProvider(this.rewards());
  }

  setPage(page: number): void {
    this.rankPage.active = page === 0;
    this.rewardPage.active = page === 1;
    this.note.text = this.notes()[page]!;
  }

  protected fill(): void {
    const { list = [], myRank } = this.data;
    this.list.setDataProvider(list);
    this.empty.active = list.length === 0;
    this.ownRow.node.active = !!myRank;
    if (myRank) this.ownRow.data = this.asOwn(myRank);
  }

  /** The row below the list may look different. */
  protected asOwn(row: Row): Row {
    return row;
  }
}

interface RankingLayoutProps {
  title?: TextKey;
  tabs: readonly TextKey[];
  item: new () => BaseItem;
  empty: TextKey;
}

export const RankingLayout = ({ title = 'UI_STANDARD_63', tabs, item: Item, empty }: RankingLayoutProps) => (
  <Dialog title={title} width={690} height={1140}>
    <TabBar bind="tabs" names={tabs} width={600} y={474} onPick="setPage" />
    <Words bind="note" size={22} width={620} height={44} y={414} color={colors.inkSoft} fit="shrinkWrap" />
    <node bind="rankPage">
      <Panel kind="inset" width={650} height={780} y={2}>
        <BaseList bind="list" item={Item} width={650} height={764} spacing={6} top={8} bottom={8} />
        <EmptyNote bindNode="empty" text={empty} />
      </Panel>
      <node y={-470}>
        <Item bind="ownRow" />
      </node>
    </node>
    <node bind="rewardPage" active={false}>
      <Panel kind="inset" width={650} height={900} y={-58}>
        <Words text="JJC_INFO_26" size={22} width={130} height={34} x={-228} y={424} color={colors.inkSoft} />
        <Words text="JJC_INFO_27" size={22} width={400} height={34} x={70} y={424} color={colors.inkSoft} />
        <BaseList bind="rewardList" item={RankRewardItem} width={650} height={842} y={-20} spacing={8} bottom={8} />
      </Panel>
    </node>
  </Dialog>
);
