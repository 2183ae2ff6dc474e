/*
 * Shows the guild's roster with its head count, and gives access to the applications and to
 * leaving. The rows and the count are read from GameData.GuildData when the window opens and again
 * on the roster event, while the dot event updates only the button for applications and its dot.
 * What the player may do depends on the post found in that same roster.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, RedDot, RowPanel, TextButton, Words } from '../../common/kit';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import type { GuildMember } from '../../data/state';
import { type Label, Layout, type Node, prefab } from '../../engine';
import { act } from '../../manager/act';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import type { DataOf } from '../../manager/windowTypes';
import type { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { GuildMemberPost, getGuildMemberInfo, isHasGuild } from './GuildCtl';
import { GuildMemberItem } from './GuildMemberItem';
import { leaveGuildWindows } from './leave';

/** Who belongs to the guild, who would like to, and the way out. */
export class GuildMemberView extends BaseView {
  countLab!: Label;
  list!: BaseList<GuildMember>;
  btnApply!: Node;
  applyDot!: Node;

  protected override events() {
    return { [EventConst.UPDATE_DOT]: this.updateDot, [EventConst.REFRESH_GUILD_MEMBER_LIST]: this.refreshList };
  }

  override onOpen(): void {
    this.refreshList();
  }

  private refreshList(): void {
    // The lines below read guildBasic without a check, so a player who has no guild must not get
    // past this point.
    if (!isHasGuild()) return;
    const { guildMember = [], guildBasic } = GameData.GuildData;
    this.list.refreshItems(guildMember);
    this.countLab.text = `(${guildBasic.members}/${guildBasic.membersLimit})`;
    this.updateDot();
  }

  /**
   * Looked up at each use, so a changed post counts at once. A player missing from the roster is
   * treated as a plain member.
   */
  private get post(): number {
    return getGuildMemberInfo(GameData.PlayerData.uid)?.post ?? GuildMemberPost.Member;
  }

  private updateDot(): void {
    const { guildRequestDot, guildBasic } = GameData.GuildData;
    // The button depends on the post alone. The dot also needs free room: at 29/30 a pending
    // request lights it, at 30/30 it stays dark.
    this.btnApply.active = this.post !== GuildMemberPost.Member;
    this.applyDot.active = !!guildRequestDot && guildBasic.members < guildBasic.membersLimit;
  }

  onClickApplyBtn(): void {
    // The answer becomes the data of the window, which is why it opens only once the request has
    // come back.
    const open = (data: DataOf<typeof ViewType.GuildApplyView>) =>
      ViewManager._ins.showView(ViewType.GuildApplyView, { data });
    act(this, { get: ServerMsg.guild_request_record, then: open });
  }

  /** The master can only end the guild, or hand it over first. */
  onClickBtnExit(): void {
    // The early return keeps the master from ever reaching the quit request below.
    if (this.post === GuildMemberPost.Master) {
      ViewManager._ins.showView(ViewType.GuildDisbandView);
      return;
    }
    // Only defined here and passed on as the callback of the confirmation, so nothing is sent
    // before that window calls it. The guild windows are left once the request is done.
    const quit = () => act(this, { post: ServerMsg.guild_quit, done: leaveGuildWindows });
    ViewManager._ins.showView(ViewType.CommonTipView, {
      data: { des: t('GUILD_45'), showCloseBtn: true, callback: quit },
    });
  }
}

export default prefab(
  GuildMemberView,
  <Dialog title="GUILD_52" width={700} spacing={16}>
    <Words bind="countLab" size={26} width={300} height={36} />
    <RowPanel bind="list" item={GuildMemberItem} height={814} />
    <Layout direction="row" width={640} height={90} spacing={24}>
      <TextButton text="GUILD_44" kind="quiet" width={240} onClick="onClickBtnExit" />
      <TextButton bindNode="btnApply" text="GUILD_53" width={270} onClick="onClickApplyBtn">
        <RedDot bindNode="applyDot" />
      </TextButton>
    </Layout>
  </Dialog>,
);
