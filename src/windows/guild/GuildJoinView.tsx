/*
 * Lets a player without a guild look through guilds, search for one and apply to join. Rows come
 * from two sources, the recommendations in GameData.GuildData and the view's own search results,
 * and one of them at a time goes to the list. A row's button posts the application. If the player
 * then has a guild, it is entered; if not, the row sends an event with the guild's id, and the
 * view marks the matching records and redraws. Search and refresh redraw in the callbacks of their
 * requests.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { EmptyNote, FullScreen, Heading, IconButton, Panel, TextButton, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors, pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { GuildStatus, JoinType } from '../../data/GameEnum';
import type { GuildRecord } from '../../data/records';
import { ServerMsg } from '../../data/ServerMsg';
import { EditBox, type Label, Layout, type Node, prefab, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { checkWords } from '../../manager/checkWords';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { canAskToJoin, enterGuild, getBtnStatusLab, getGuildJoinLimits, isHasGuild, openGuildInfo } from './GuildCtl';

/** A guild to join. */
export class GuildJoinItem extends BaseItem<GuildRecord> {
  badge!: Sprite;
  levelLab!: Label;
  nameLab!: Label;
  memberLab!: Label;
  needLab!: Label;
  btnJoin!: Sprite;
  btnLab!: Label;

  override onData(): void {
    const { guildBasic, status, verify } = this.data;
    const { icon, grade, name, members, membersLimit, level } = guildBasic;
    this.badge.picture = paths.getGuildBadgeIcon(icon);
    this.levelLab.text = `Lv.${grade}`;
    this.nameLab.text = name;
    this.memberLab.text = `${members}/${membersLimit}`;
    this.needLab.text = t('GUILD_5', getGuildJoinLimits(level));
    // The line of requirements is hidden only when both the status and the way of joining say
    // Cannot; one of them alone leaves it visible.
    this.needLab.node.active = !(status === GuildStatus.Cannot && verify === JoinType.Cannot);
    this.btnLab.text = getBtnStatusLab(status);
    // Only CanJoin gets the primary picture. Other statuses share the confirm picture, and those
    // that may not ask are greyed on top of it by the next line.
    this.btnJoin.picture = pictures.button[status === GuildStatus.CanJoin ? 'primary' : 'confirm'];
    setGrey(this.btnJoin.node, !canAskToJoin(status));
  }

  /**
   * Uses the same test that greys the button in onData, so no request goes out from a row drawn
   * grey. That path returns false; after a request nothing is returned.
   */
  onClickBtnJoin() {
    const { guildBasic, status } = this.data;
    if (!canAskToJoin(status)) return false;
    act(this, {
      post: ServerMsg.guild_join,
      body: { gid: guildBasic.id },
      done: () => {
        // An application can end in membership at once or stay pending, and the guild data tells
        // which. It therefore has to be up to date when this callback runs.
        if (!isHasGuild()) {
          EventCenter.dispatchEvent(EventConst.REFRESH_GUILD_JOIN_LIST, guildBasic.id);
          return;
        }
        enterGuild();
      },
    });
  }

  onClickBtnItem(): void {
    openGuildInfo(this, this.data.guildBasic.id);
  }
}
// The strings in bind and onClick name fields and methods of the item class, so renaming one there
// means changing it here too. The join button lies inside the row's own button, and each has its
// own handler.
prefab(
  GuildJoinItem,
  <ComButton
    width={690}
    height={150}
    pressScale={0.98}
    onClick="onClickBtnItem"
    with={<Sprite picture={pictures.row} />}
  >
    <Sprite bind="badge" width={108} height={108} x={-272} y={6} />
    <Heading bind="levelLab" font="text" size={22} width={100} height={28} x={-272} y={-50} />
    <Words bind="nameLab" font="title" size={30} width={300} height={42} x={-46} y={34} align="left" />
    <Words bind="memberLab" size={24} width={300} height={32} x={-46} y={-4} align="left" />
    <Words bind="needLab" size={21} width={300} height={30} x={-46} y={-40} align="left" color={colors.inkSoft} />
    <ComButton width={190} height={76} x={226} onClick="onClickBtnJoin" with={<Sprite bind="btnJoin" />}>
      <Heading bind="btnLab" size={27} width={160} height={44} y={4} />
    </ComButton>
  </ComButton>,
);

/** Guilds for a player who has none. */
export class GuildJoinView extends BaseView {
  eEditBox!: EditBox;
  btnClean!: Node;
  list!: BaseList<GuildRecord>;
  empty!: Node;
  /** What a search has found; empty while the server's proposals are shown. */
  private found: GuildRecord[] = [];

  protected override events() {
    return {
      [EventConst.REFRESH_GUILD_JOIN_LIST]: this.refreshList,
      [EventConst.REFRESH_GUILD_VIEW]: this.refreshView,
    };
  }

  override onOpen(): void {
    this.eEditBox.placeholder = t('GUILD_3');
    this.eEditBox.text = '';
    // Called without an id, so no record matches and nothing is marked; the rows are only drawn.
    this.refreshList();
  }

  private get recommended(): GuildRecord[] {
    return GameData.GuildData.guildRecommendList ?? [];
  }

  /**
   * The note for an empty list is set together with the rows, so it shows exactly when there are
   * no records.
   */
  private show(records: GuildRecord[]): void {
    this.list.refreshItems(records);
    this.empty.active = records.length === 0;
  }

  /** An application was sent to that guild, wherever it stands by now. */
  private refreshList(applied?: number): void {
    // A guild can stand in both lists as separate records, so both are walked. The status is
    // changed in the record itself, which means a recommendation stays marked in GameData as well.
    // Only CanApply turns into Applied; other statuses are left alone.
    for (const record of [...this.found, ...this.recommended]) {
      const isIt = record.guildBasic.id === applied;
      if (isIt && record.status === GuildStatus.CanApply) record.status = GuildStatus.Applied;
    }
    // Search results win as long as there are some: with 3 found, those 3 are shown; with 0, the
    // recommendations return.
    this.show(this.found.length > 0 ? [...this.found] : [...this.recommended]);
  }

  /** Somebody may have taken the player in meanwhile. What a search has found stays. */
  private refreshView(): void {
    // Membership is checked first, since a player who has been taken in has no more use for this
    // list. With search results present the rows are redrawn without a request; otherwise new
    // recommendations are fetched quietly.
    if (isHasGuild()) enterGuild();
    else if (this.found.length > 0) this.refreshList();
    else act(this, { get: ServerMsg.guild_refresh, quiet: true, then: () => this.refreshList() });
  }

  onClickBtnCreate(): void {
    ViewManager._ins.showView(ViewType.GuildCreateView, { data: 'Create' });
  }

  onClickBtnRefresh(): void {
    // The search is cleared in the callback, so the typed text and the found rows stay in place
    // until the answer is there.
    act(this, { get: ServerMsg.guild_refresh, then: () => this.cleanSearch() });
  }

  onClickBtnSearch(): void {
    // Input of nothing but spaces trims to nothing and acts like the clear button instead of
    // reaching the server.
    const gid = this.eEditBox.text.trim();
    if (!gid) {
      this.cleanSearch();
      return;
    }
    // Wrapped in a function and handed to checkWords, so that the check decides whether the
    // request is sent.
    const search = () =>
      act(this, {
        post: ServerMsg.guild_search,
        body: { gid },
        // An answer without the field counts as no hits. The result goes straight to show and not
        // through refreshList, which would replace zero hits with the recommendations and hide the
        // empty note.
        then: ({ guildSearchList = [] }) => {
          this.found = guildSearchList;
          this.show(this.found);
        },
      });
    checkWords(gid, search);
  }

  onClickBtnCleanSearch(): void {
    this.cleanSearch();
  }

  /**
   * Resets the text, the clear button and the results together before it shows the
   * recommendations. If found kept its rows, the next refreshList would bring the old search back.
   */
  private cleanSearch(): void {
    this.eEditBox.text = '';
    this.btnClean.active = false;
    this.found = [];
    this.show(this.recommended);
  }

  /**
   * Bound to the box's onConfirm, so the clear button follows the text as it stands at that
   * moment.
   */
  onEditSearch(): void {
    this.btnClean.active = this.eEditBox.text.length > 0;
  }
}

export default prefab(
  GuildJoinView,
  <FullScreen title="GUILD_135" background="images/windows/guild/background">
    <node left={30} right={30} top={130} height={90}>
      <EditBox
        bind="eEditBox"
        width={500}
        height={76}
        x={-92}
        onConfirm="onEditSearch"
        with={<Sprite picture={pictures.field} />}
      />
      <IconButton
        bindNode="btnClean"
        picture={pictures.close}
        width={50}
        height={50}
        x={128}
        active={false}
        onClick="onClickBtnCleanSearch"
      />
      <TextButton text="GUILD_1" size={27} width={170} height={80} x={258} onClick="onClickBtnSearch" />
    </node>
    <node
      left={30}
      right={30}
      top={232}
      bottom={136}
      with={<BaseList bind="list" item={GuildJoinItem} spacing={10} top={4} bottom={12} />}
    />
    <Panel bindNode="empty" kind="window" width={480} height={310} top={400} centerX={0}>
      <EmptyNote text="GUILD_113" />
    </Panel>
    <Layout direction="row" width={520} height={100} bottom={16} right={20} spacing={16}>
      <TextButton text="GUILD_2" kind="quiet" width={230} onClick="onClickBtnRefresh" />
      <TextButton text="GUILD_4" kind="confirm" width={230} onClick="onClickBtnCreate" />
    </Layout>
  </FullScreen>,
);
