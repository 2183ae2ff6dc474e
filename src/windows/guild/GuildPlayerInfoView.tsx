/*
 * Extends the ordinary player card with buttons to appoint, to hand over the guild and to expel.
 * Which of them appear follows from the player's own member record and the post of the member
 * shown. Each button first asks for confirmation, and only the callback of that question sends a
 * request. A changed post updates the card in place, whereas expelling closes it.
 */
import { TextButton } from '../../common/kit';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import type { GuildMember } from '../../data/state';
import { escapeRich, type Label, Layout, type Node, prefab } from '../../engine';
import { act } from '../../manager/act';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import type { TextKey } from '../../module/i18n/TextKey';
import { PlayerCardLayout, PlayerInfoView } from '../setting/PlayerInfoView';
import {
  GuildMemberPost,
  getGuildMemberInfo,
  getGuildSelfData,
  isCanAppointAndTransfer,
  isCanBanish,
} from './GuildCtl';

/**
 * Handed to act by both requests that alter the roster. The member list listens to the first of
 * these events and redraws.
 */
const rosterChanged = [EventConst.REFRESH_GUILD_MEMBER_LIST, EventConst.REFRESH_GUILD_HALLVIEW];

/** A member's card as the guild's officers see it. */
export class GuildPlayerInfoView extends PlayerInfoView {
  BtnAppoint!: Node;
  BtnAppointLab!: Label;
  BtnTransfer!: Node;
  BtnBanish!: Node;
  /**
   * The player's own record, on which the rights are judged. It is taken when the card opens and
   * read again after a change of post.
   */
  private _selfData: GuildMember | null = null;

  override onOpen(): void {
    super.onOpen();
    // Has to come before updateBtn, which judges the rights by this record.
    this._selfData = getGuildSelfData(this.data.uid);
    this.updateBtn();
  }

  private get isElite(): boolean {
    // Number() makes the comparison numeric even if the post comes as text.
    return Number(this.data.post) === GuildMemberPost.Elite;
  }

  private updateBtn(): void {
    const { uid, post } = this.data;
    const appoints = isCanAppointAndTransfer(uid, this._selfData);
    // Appointing and handing over rest on one and the same right, so the two buttons appear and
    // vanish together.
    this.BtnAppoint.active = this.BtnTransfer.active = appoints;
    setText(this.BtnAppointLab, this.isElite ? 'GUILD_35' : 'GUILD_34');
    this.BtnBanish.active = isCanBanish(uid, this._selfData, post);
  }

  private ask(question: TextKey, callback: () => void): void {
    // The name is escaped before it goes into the sentence, so that markup characters in it are
    // shown as typed and not read as formatting.
    const des = t(question, escapeRich(this.data.name));
    ViewManager._ins.showView(ViewType.CommonTipView, { data: { des, showCloseBtn: true, callback } });
  }

  private changePost(position: GuildMemberPost): void {
    act(this, {
      post: ServerMsg.guild_update_post,
      body: { fid: this.data.uid, position },
      event: rosterChanged,
      // Handing over the guild changes the player's own post as well as the other's. Both are
      // therefore brought up to date before updateBtn; with the old record the buttons would still
      // show the former rights.
      then: () => {
        this.data.post = position;
        this._selfData = getGuildMemberInfo(GameData.PlayerData.uid);
        this.updateBtn();
        Toast.show(t('GUILD_93'));
      },
    });
  }

  /**
   * Switches between Elite and Member. The target is fixed before the question opens, so what is
   * confirmed is what was asked, even if the card's data changes meanwhile.
   */
  onClickBtnAppoint(): void {
    const { isElite } = this;
    const post = isElite ? GuildMemberPost.Member : GuildMemberPost.Elite;
    this.ask(isElite ? 'GUILD_39' : 'GUILD_38', () => this.changePost(post));
  }

  onClickBtnTransfer(): void {
    this.ask('GUILD_40', () => this.changePost(GuildMemberPost.Master));
  }

  /**
   * The card closes only in the callback of the request, so it stays open while the question and
   * the request are pending.
   */
  onClickBtnBanish(): void {
    const close = () => ViewManager._ins.destroyView(ViewType.GuildPlayerInfoView);
    const { uid } = this.data;
    this.ask('GUILD_41', () =>
      act(this, { post: ServerMsg.guild_remove, body: { fid: uid }, event: rosterChanged, then: close }),
    );
  }
}

export default prefab(
  GuildPlayerInfoView,
  <PlayerCardLayout>
    <Layout direction="row" width={630} height={76} spacing={14}>
      <TextButton
        bindNode="BtnAppoint"
        labelBind="BtnAppointLab"
        kind="neutral"
        fit="shrinkWrap"
        size={22}
        width={200}
        height={76}
        onClick="onClickBtnAppoint"
      />
      <TextButton
        bindNode="BtnTransfer"
        text="GUILD_36"
        kind="neutral"
        fit="shrinkWrap"
        size={22}
        width={200}
        height={76}
        onClick="onClickBtnTransfer"
      />
      <TextButton
        bindNode="BtnBanish"
        text="GUILD_37"
        kind="danger"
        fit="shrinkWrap"
        size={22}
        width={200}
        height={76}
        onClick="onClickBtnBanish"
      />
    </Layout>
  </PlayerCardLayout>,
);
