/*
 * Shows a ranking as a podium, a scrolling list and the player's own row, and adds a second page
 * of rewards where a ranking needs one. The abstract views put the data into their fields, while
 * the layouts carry the matching bind names, so a field and its bind have to be renamed together.
 * On opening, the two-page view picks the first tab, shows that page and then fills both lists, so
 * later tab changes only switch nodes and the note.
 */
import type { BaseItem } from '../base/BaseItem';
import { BaseView } from '../base/BaseView';
import type { Standing } from '../data/records';
import type { RankRow } from '../data/state';
import type { Label, Node } from '../engine';
import { BaseList } from '../module/exList/BaseList';
import type { TextKey } from '../module/i18n/TextKey';
import { Dialog, EmptyNote, Panel, Words } from './kit';
import { PODIUM_HEIGHT, Podium, type Winner } from './Podium';
import { RankRewardItem, type RankRewardRecord } from './RankRewardItem';
import { TabBar } from './TabBar';
import { colors } from './theme';

const MARGIN = 8;
const WINNERS = 3;

/** Base of every ranking: the best three on a podium, everybody below them, and the player's own place at the foot. */
export abstract class StandingView<Row, Data = Standing<Row>> extends BaseView<Data> {
  podium!: Podium;
  list!: BaseList<Row>;
  ownRow!: BaseItem<Row>;
  /** What the list says without rows. */
  empty!: Label;

  /**
   * The list gets every row, so the best three stand on the podium and again among the rows. A
   * missing list counts as empty: no winners, and no room kept for the podium.
   */
  protected showStanding({ list = [], myRank }: Standing<Row>): void {
    this.podium.show(list.slice(0, WINNERS).map((row) => this.asWinner(row)));
    // The podium lies in the list's scrolled content, so the rows must start below it: at 8
    // without rows, else at 8 plus PODIUM_HEIGHT.
    this.list.top = MARGIN + (list.length > 0 ? PODIUM_HEIGHT : 0);
    this.list.setDataProvider(list);
    this.ownRow.node.active = !!myRank;
    if (myRank) this.ownRow.data = this.asOwn(myRank);
  }

  /**
   * Row has no constraint, so the cast only assumes that n and h exist. A missing n becomes an
   * empty name; rows that are built differently need an override.
   */
  protected asWinner(row: Row): Winner {
    const { n = '', h } = row as Partial<RankRow>;
    return { name: n, head: h };
  }

  /** The row below the list may look different. */
  protected asOwn(row: Row): Row {
    return row;
  }
}

/** In a list: scrolls away with the rows. */
export const PodiumOnTop = () => (
  <node name="content">
    <Podium bind="podium" y={-PODIUM_HEIGHT / 2} />
  </node>
);

export const StandingTable = ({
  item: Item,
  empty,
  height = 780,
  y = 2,
}: {
  item: new () => BaseItem;
  empty: TextKey;
  height?: number;
  y?: number;
}) => (
  <node y={y}>
    <Panel kind="inset" width={650} height={height}>
      <BaseList bind="list" item={Item} width={650} height={height - 2 * MARGIN} spacing={6} bottom={MARGIN}>
        <PodiumOnTop />
        <EmptyNote text={empty} labelBind="empty" />
      </BaseList>
    </Panel>
    <node y={-height / 2 - 80}>
      <Item bind="ownRow" />
    </node>
  </node>
);

/** What the places earn, under the heads of its two columns. */
export const RankRewardTable = ({ bind, height, y }: { bind: string; height: number; y?: number }) => (
  <Panel kind="inset" width={650} height={height} y={y}>
    <Words text="JJC_INFO_26" size={22} width={130} height={34} x={-228} y={height / 2 - 26} color={colors.inkSoft} />
    <Words
      text="JJC_INFO_27"
      size={22}
      width={400}
      height={34}
      x={70}
      y={height / 2 - 26}
      align="left"
      color={colors.inkSoft}
    />
    <BaseList bind={bind} item={RankRewardItem} width={650} height={height - 58} y={-20} spacing={8} bottom={MARGIN} />
  </Panel>
);

/** Base of the rankings with two pages: who stands where, and what the places earn. */
export abstract class RankingView<Row> extends StandingView<Row> {
  tabs!: TabBar;
  note!: Label;
  rankPage!: Node;
  rewardPage!: Node;
  rewardList!: BaseList<RankRewardRecord>;

  protected abstract rewards(): readonly RankRewardRecord[];
  /** Above each page. */
  protected abstract notes(): readonly [ranking: string, rewards: string];

  /**
   * TabBar.choose marks a tab without calling onPick, so the page has to be set here as well.
   */
  override onOpen(): void {
    this.tabs.choose(0);
    this.setPage(0);
    this.showStanding(this.data);
    this.rewardList.setDataProvider(this.rewards());
  }

  /**
   * TabBar calls this through onPick. It returns nothing, and since only false refuses a tab, the
   * light then moves. The index must be 0 or 1, because notes() has just two entries.
   */
  setPage(page: number): void {
    this.rankPage.active = page === 0;
    this.rewardPage.active = page === 1;
    this.note.text = this.notes()[page]!;
  }
}

interface RankingLayoutProps {
  title?: TextKey;
  tabs: readonly TextKey[];
  item: new () => BaseItem;
  empty: TextKey;
}

export const RankingLayout = ({ title = 'UI_STANDARD_63', tabs, item, empty }: RankingLayoutProps) => (
  <Dialog title={title} width={690} height={1140}>
    <TabBar bind="tabs" names={tabs} width={600} y={474} onPick="setPage" />
    <Words bind="note" size={22} width={620} height={44} y={414} color={colors.inkSoft} fit="shrinkWrap" />
    <node bind="rankPage">
      <StandingTable item={item} empty={empty} />
    </node>
    <node bind="rewardPage" active={false}>
      <RankRewardTable bind="rewardList" height={900} y={-58} />
    </node>
  </Dialog>
);
