/*
 * Shows a guild handed over as the view's data, with its members, and offers to join it. All texts
 * are set once on opening from that record, not from the player's own guild. The status in the
 * record decides the button's caption, its grey look and whether a tap sends anything. After the
 * request the player's own state tells whether he is already in or has merely applied.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { Dialog, Heading, Panel, RowPanel, TextButton, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import type { GuildRecord } from '../../data/records';
import { ServerMsg } from '../../data/ServerMsg';
import type { GuildMember } from '../../data/state';
import { type Label, type Node, prefab, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import type { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { canAskToJoin, enterGuild, getBtnStatusLab, getTipNotice, isHasGuild } from './GuildCtl';
import { GuildMemberItem } from './GuildMemberItem';

/** Any guild in detail. */
export class GuildInfoView extends BaseView<GuildRecord> {
  badge!: Sprite;
  levelLab!: Label;
  nameLab!: Label;
  memberLab!: Label;
  idLab!: Label;
  noticeLab!: Label;
  list!: BaseList<Omit<GuildMember, 'metal'>>;
  btnJoin!: Node;
  btnLab!: Label;

  override onOpen(): void {
    const { guildBasic, status, guildMember = [] } = this.data;
    // The rows get copies without metal, and the record's own members stay untouched. The default
    // of an empty list covers a record that carries no members.
    this.list.setDataProvider(guildMember.map(({ metal: _, ...member }) => member));
    this.badge.picture = paths.getGuildBadgeIcon(guildBasic.icon);
    this.levelLab.text = `LV.${guildBasic.grade}`;
    this.nameLab.text = guildBasic.name;
    this.memberLab.text = `${t('GUILD_11')} ${guildBasic.members}/${guildBasic.membersLimit}`;
    this.idLab.text = `${t('GUILD_12')} ${guildBasic.id}`;
    // A missing notice is passed as an empty string, so getTipNotice decides what stands in its
    // place.
    this.noticeLab.text = `${t('GUILD_13')} ${getTipNotice(guildBasic.notice ?? '')}`;
    // Whoever has a guild doesn't see the button at all; for others it stays visible and is merely
    // grey when asking is not possible.
    this.btnJoin.active = !isHasGuild();
    this.btnLab.text = getBtnStatusLab(status);
    setGrey(this.btnJoin, !canAskToJoin(status));
  }

  onClickBtnJoin() {
    // The same test that greys the button, repeated here so that a tap on the grey button sends no
    // request.
    if (!canAskToJoin(this.data.status)) return false;
    act(this, {
      post: ServerMsg.guild_join,
      body: { gid: this.data.guildBasic.id },
      // One request has two good outcomes. If the player now has a guild, enterGuild takes over
      // and this view does nothing more. Otherwise it closes itself and sends the guild's id with
      // the event, so the join list can tell which entry to renew.
      done: () => {
        if (isHasGuild()) {
          enterGuild();
          return;
        }
        ViewManager._ins.destroyView(ViewType.GuildInfoView);
        EventCenter.dispatchEvent(EventConst.REFRESH_GUILD_JOIN_LIST, this.data.guildBasic.id);
      },
    });
  }
}

export default prefab(
  GuildInfoView,
  <Dialog title="GUILD_46" width={700} spacing={16}>
    <node width={660} height={180}>
      <Sprite bind="badge" width={140} height={140} x={-246} y={12} />
      <Heading bind="levelLab" size={24} width={120} height={34} x={-246} y={-66} color={colors.gold} />
      <Words bind="nameLab" font="title" size={36} width={470} height={50} x={74} y={62} align="left" />
      <Words bind="memberLab" size={24} width={230} height={34} x={-46} y={18} align="left" />
      <Words bind="idLab" size={24} width={220} height={34} x={200} y={18} align="left" />
      <Panel kind="inset" width={476} height={84} x={80} y={-48}>
        <Words bind="noticeLab" size={21} width={450} height={70} fit="shrinkWrap" />
      </Panel>
    </node>
    <RowPanel bind="list" item={GuildMemberItem} height={640} />
    <TextButton bindNode="btnJoin" labelBind="btnLab" width={280} onClick="onClickBtnJoin" />
  </Dialog>,
);
