/*
 * Shows friends, requests and recommendations in one list, with a row of buttons that changes with
 * the page. The chosen tab and the delete mode are the window's whole state; drawPage turns them
 * and GameData.FriendData into controls and rows. Tabs lead there through setPage, while finished
 * requests and events lead there through the refresh methods. The state therefore has to be
 * written before anything is drawn.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, RowPanel, TextButton, Words } from '../../common/kit';
import { TabBar } from '../../common/TabBar';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import type { Friend } from '../../data/state';
import { type Children, type Label, Layout, type Node, prefab } from '../../engine';
import { type Act, act } from '../../manager/act';
import type { BaseList } from '../../module/exList/BaseList';
import { setText } from '../../module/i18n/LocalizedLabel';
import { ASKED, FriendBtnStatus, FriendItem, type FriendRow } from './FriendItem';

/**
 * Functions instead of the arrays themselves, so that each look finds the list that is current
 * then. A list may be missing, which the callers treat as empty.
 */
const lists: Record<FriendBtnStatus, () => Friend[] | undefined> = {
  [FriendBtnStatus.friend]: () => GameData.FriendData.friendList,
  [FriendBtnStatus.apply]: () => GameData.FriendData.friendRequests,
  [FriendBtnStatus.recommend]: () => GameData.FriendData.friendRecommends,
};

/** The player's friends, those who ask to be, and those he might ask. */
export class FriendView extends BaseView {
  tabs!: TabBar;
  numLab!: Label;
  list!: BaseList<FriendRow>;
  friendTools!: Node;
  deleteTools!: Node;
  applyTools!: Node;
  recommendTools!: Node;
  private mLast = FriendBtnStatus.friend;
  /**
   * Stays as it is when the tab changes: coming back to the friends finds the same mode. Opening
   * the window ends it.
   */
  private mIsDelect = false;

  protected override events() {
    return {
      [EventConst.REFRESH_FRIENDNUM]: this.refreshNum,
      [EventConst.REFRESH_FRIENDVIEW]: this.refreshPage,
      [EventConst.REFRESH_FRIENDVIEW2]: this.refreshPage2,
      [EventConst.UPDATE_DOT]: this.updateDot,
    };
  }

  override onOpen(): void {
    // Comes first because setPage already draws the rows with it.
    this.mIsDelect = false;
    this.tabs.choose(FriendBtnStatus.friend);
    this.setPage(FriendBtnStatus.friend);
    this.refreshNum();
    this.updateDot();
  }

  refreshNum(): void {
    // Counts the friends whichever page is open, and shows 0 as long as there is no list.
    const count = lists[FriendBtnStatus.friend]()?.length ?? 0;
    setText(this.numLab, 'UI_FRIEND_2', count, DataCfg.constConfig.friendLimit);
  }

  updateDot(): void {
    const { donateDot, requestDot } = GameData.FriendData;
    // The dots may come as numbers or be missing; `!!` makes a plain yes or no of them.
    // Recommendations get no dot.
    this.tabs.setDot(FriendBtnStatus.friend, !!donateDot);
    this.tabs.setDot(FriendBtnStatus.apply, !!requestDot);
  }

  setPage(page: FriendBtnStatus): void {
    // drawPage reads mLast, so the other order would show the rows of the page before.
    this.mLast = page;
    this.list.setDataProvider(this.drawPage());
  }

  /** After the player's own actions: the rows stay where they are. */
  refreshPage(): void {
    this.refreshNum();
    this.updateDot();
    this.list.refreshItems(this.drawPage());
  }

  /** After something that came from outside. */
  refreshPage2(): void {
    this.refreshNum();
    this.updateDot();
    this.list.setDataProvider(this.drawPage());
  }

  /** The controls of the page; hands back its rows. */
  private drawPage(): FriendRow[] {
    // The four conditions exclude each other, so exactly one row of buttons is visible.
    const { mLast: type, mIsDelect: isDelect } = this;
    this.friendTools.active = type === FriendBtnStatus.friend && !isDelect;
    this.deleteTools.active = type === FriendBtnStatus.friend && isDelect;
    this.applyTools.active = type === FriendBtnStatus.apply;
    this.recommendTools.active = type === FriendBtnStatus.recommend;
    // The rows are new at each call, but the players in them are the shared objects, so a status
    // set by a row is found again here.
    return (lists[type]() ?? []).map((player) => ({ player, type, isDelect }));
  }

  /**
   * Goes through refreshPage, so the list keeps its place while the rows swap gift and delete
   * button.
   */
  private deleteMode(on: boolean): void {
    this.mIsDelect = on;
    this.refreshPage();
  }
  onClickDelectBtn(): void {
    this.deleteMode(true);
  }
  onClickCancelBtn(): void {
    this.deleteMode(false);
  }

  private send(request: Act): void {
    // The request is spread last: its own `then` replaces the default one and must call
    // refreshPage itself, as in onClickAllAddBtn.
    act(this, { then: () => this.refreshPage(), ...request });
  }
  onClickRDBtn(): void {
    this.send({ post: ServerMsg.friend_donate_all, reward: true });
  }
  onClickIgnoreBtn(): void {
    this.send({ post: ServerMsg.friend_reject_all });
  }
  onClickAgreeBtn(): void {
    this.send({ post: ServerMsg.friend_accept_all });
  }
  onClickUpDataBtn(): void {
    this.send({ get: ServerMsg.friend_refresh_recommend });
  }
  onClickAllAddBtn(): void {
    // Called once for the ids and again after the answer, when the list may be another one. Those
    // asked before are included: with five players, one of them asked, five ids go out.
    const players = () => lists[FriendBtnStatus.recommend]() ?? [];
    this.send({
      post: ServerMsg.friend_request_all,
      body: { fids: players().map(({ uid }) => uid) },
      then: () => {
        // The rows show the note instead of the button only after refreshPage, so the marks have
        // to be set before it.
        for (const player of players()) player.status = ASKED;
        this.refreshPage();
      },
    });
  }
}

/**
 * Equal height for all four, so the window keeps its size when one takes the place of another.
 * `bind` must name a Node field of FriendView.
 */
const Tools = ({ bind, children }: { bind: string; children: Children }) => (
  <Layout bindNode={bind} direction="row" width={640} height={88} spacing={30}>
    {children}
  </Layout>
);

/**
 * The order of the tab names follows FriendBtnStatus, because the picked place goes to setPage as
 * the page.
 */
export default prefab(
  FriendView,
  <Dialog title="UI_FRIEND_1" width={710} spacing={18}>
    <TabBar bind="tabs" names={['UI_FRIEND_1', 'UI_FRIEND_7', 'UI_FRIEND_8']} width={640} onPick="setPage" />
    <Words bind="numLab" size={25} width={600} height={36} />
    <RowPanel bind="list" item={FriendItem} height={780} least={510} empty="UI_FRIEND_19" />
    <Tools bind="friendTools">
      <TextButton text="UI_FRIEND_4" kind="danger" size={28} width={270} onClick="onClickDelectBtn" />
      <TextButton text="UI_FRIEND_3" size={28} width={270} onClick="onClickRDBtn" />
    </Tools>
    <Tools bind="deleteTools">
      <TextButton text="UI_FRIEND_6" kind="neutral" size={28} width={270} onClick="onClickCancelBtn" />
    </Tools>
    <Tools bind="applyTools">
      <TextButton text="UI_FRIEND_17" kind="neutral" size={28} width={270} onClick="onClickIgnoreBtn" />
      <TextButton text="UI_FRIEND_18" size={28} width={270} onClick="onClickAgreeBtn" />
    </Tools>
    <Tools bind="recommendTools">
      <TextButton text="UI_FRIEND_9" kind="neutral" size={28} width={270} onClick="onClickUpDataBtn" />
      <TextButton text="UI_FRIEND_10" size={28} width={270} onClick="onClickAllAddBtn" />
    </Tools>
  </Dialog>,
);
