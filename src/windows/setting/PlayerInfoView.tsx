/*
 * Shows another player's card and offers chat, friendship, a friendly fight and a report. `onOpen`
 * fills the plate, the lines of text and the troop, whose rows come from `getTroopList`. The
 * buttons work on the same `data`: chat and friend requests are checked against the player's own
 * zone first, while the fight asks the server for both troops.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { CommonHero, type HeroCardRecord } from '../../common/CommonHero';
import { Dialog, Panel, TextButton, Words } from '../../common/kit';
import { PlayerPlate } from '../../common/PlayerPlate';
import { colors } from '../../common/theme';
import { BATTLE_TYPE } from '../../data/Const';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { Global } from '../../data/Global';
import type { PlayerCard, ShownHero } from '../../data/records';
import { ServerMsg } from '../../data/ServerMsg';
import type { Troop } from '../../data/state';
import { type Children, type Label, Layout, type Node, prefab, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { openChatPrivate } from '../../manager/openers';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';

/**
 * Seats in one row of a troop, for the card and for the fight alike.
 */
const SEATS = 5;

/** Another player, his troop, and what can be done with him. */
export class PlayerInfoView extends BaseView<PlayerCard> {
  plate!: PlayerPlate;
  idLab!: Label;
  zoneLab!: Label;
  guildLab!: Label;
  troopList!: Node;
  addFriendBtn!: Node;
  chatBtn!: Node;
  vsBtn!: Node;
  /** Which sub-stages of the troop are shown. */
  _troopShowNum: readonly number[] = [1];
  /** Empty seats keep their place. */
  _isShow0 = false;

  override onOpen(): void {
    const { uid, name, level, headImg, power, zone, guildName, troop, troopHeroes } = this.data;
    this.plate.init({ headName: name, lvl: t('UI_HERO_2', level), headIcon: headImg, power });
    // The sign of a negative uid isn't shown; the requests send the uid as it is.
    this.idLab.text = t('JJC_INFO_14', Math.abs(uid));
    this.zoneLab.text = t('JJC_INFO_15', zone);
    this.guildLab.text = t('GUILD_73', guildName || t('GUILD_112'));
    const rows = this.getTroopList(troop, troopHeroes);
    // Goes by the panels that the layout made, not by the rows of data. A panel without a row is
    // emptied, and a row without a panel isn't shown, so `rows` in the layout and `_troopShowNum`
    // have to agree.
    for (const [i, row] of this.troopList.children.entries()) {
      row.getComponentsInChildren(BaseContent)[0]!.setData(rows[i] ?? []);
    }
    setGrey(this.addFriendBtn, GameData.PlayerData.friendUids.includes(uid));
    this.chatBtn.active = !Global.isAudit;
  }

  /**
   * Gives one list of cards for each number in `_troopShowNum`, in that order. A sub-stage that
   * the troop lacks gives an empty row, or five empty seats when `_isShow0` is set.
   */
  getTroopList(troop: Troop, heroes: Record<string, ShownHero>): (HeroCardRecord | null)[][] {
    return this._troopShowNum.map((row) => {
      // The troop holds only uuids, by which the heroes are looked up. One without a hero, such as
      // 0 for an empty seat, becomes null. The uuid is added to the record because here it is only
      // its key.
      const seats = (troop[row] ?? []).map((uuid) => (heroes[uuid] ? { ...heroes[uuid], uuid } : null));
      // For the seats A, 0, B this leaves A, B, and the cards close ranks.
      if (!this._isShow0) return seats.filter((hero) => hero);
      // The same seats become A, null, B, null, null here: always five, each hero in his own
      // place.
      return Array.from({ length: SEATS }, (_, i) => seats[i] ?? null);
    });
  }

  /**
   * Chat and friend requests are for players of the same zone only; the fight doesn't ask for it.
   */
  private get isOwnZone(): boolean {
    return this.data.zone === GameData.PlayerData.zone;
  }

  onClickReportBtn(): void {
    ViewManager._ins.showView(ViewType.ReportView, { data: this.data });
  }

  onClickChatBtn(): void {
    // For a player of another zone the card stays open under the toast; otherwise it makes way for
    // the chat.
    if (!this.isOwnZone) {
      Toast.show(t('UI_CHAT_13'));
      return;
    }
    openChatPrivate(this.data.uid);
    ViewManager._ins.destroyView(ViewType.PlayerInfoView);
  }

  onClickAddBtn(): void {
    const { uid } = this.data;
    // Friendship is checked before the zone, so a friend from another zone gets the first of the
    // two messages.
    if (GameData.PlayerData.friendUids.includes(uid)) Toast.show(t('UI_FRIEND_20'));
    else if (!this.isOwnZone) Toast.show(t('UI_FRIEND_21'));
    else {
      act(this, {
        post: ServerMsg.friend_request,
        body: { fid: uid },
        // The button turns grey as soon as the request is accepted, as it is from the start for a
        // friend.
        then: () => setGrey(this.addFriendBtn, true),
        // Needs nothing of this card: the toast stands by itself, and the two events let other
        // views bring their friends up to date.
        done: () => {
          Toast.show(t('UI_FRIEND_15'));
          EventCenter.dispatchEvent(EventConst.REFRESH_FRIENDNUM);
          EventCenter.dispatchEvent(EventConst.REFRESH_FRIENDVIEW);
        },
      });
    }
  }

  /** A friendly fight: nothing is lost and nothing won. */
  onClickFightBtn(): void {
    const { uid } = this.data;
    // Closes the guild's variant of the card too, so that neither is left over the fight.
    const close = () => {
      for (const card of [ViewType.PlayerInfoView, ViewType.GuildPlayerInfoView]) ViewManager._ins.destroyView(card);
    };
    act(this, {
      get: ServerMsg.friend_fight_show,
      body: { op: uid },
      then: ({ myHeroes, enemyHeroes }) => {
        // An answer without a troop of one's own counts as an empty one.
        const { heroes = [] } = myHeroes ?? {};
        // The fight takes five uuids with 0 for an empty seat: heroes 7 and 9 become 7, 9, 0, 0,
        // 0.
        const troop = Array.from({ length: SEATS }, (_, i) => heroes[i]?.uuid ?? 0);
        // The cards are closed only when the fight is shown, so they cover the screen until then.
        ViewManager._ins.showView(ViewType.FightView, {
          data: { battleType: BATTLE_TYPE.FRIEND_FIGHT, enemyHeroes: enemyHeroes!, myHeroes: troop, uid },
          onShown: close,
        });
      },
    });
  }
}

/** The card's layout; other cards show more rows or more buttons. */
export const PlayerCardLayout = ({ rows = 1, children }: { rows?: number; children?: Children }) => (
  <Dialog title="UI_CHAT_10" width={680}>
    <Panel width={630} height={150} with={<Layout direction="row" spacing={8} />}>
      <PlayerPlate bind="plate" />
      <node width={240} height={120}>
        <Words bind="idLab" size={21} width={240} height={30} y={36} align="left" color={colors.inkSoft} />
        <Words bind="zoneLab" size={21} width={240} height={30} align="left" color={colors.inkSoft} />
        <Words bind="guildLab" size={21} width={240} height={30} y={-36} align="left" color={colors.inkSoft} />
      </node>
    </Panel>
    <Words text="JJC_INFO_16" font="title" size={28} width={500} height={40} />
    <Layout bindNode="troopList" direction="column" width={630} spacing={12} hug>
      {Array.from({ length: rows }, () => (
        <Panel kind="inset" width={630} height={160}>
          <Layout
            direction="row"
            width={740}
            height={168}
            spacing={8}
            scale={0.82}
            with={<BaseContent item={CommonHero} />}
          />
        </Panel>
      ))}
    </Layout>
    <Layout direction="row" width={630} height={80} spacing={14}>
      <TextButton
        bindNode="chatBtn"
        text="UI_CHAT_4"
        kind="neutral"
        fit="shrinkWrap"
        size={22}
        width={200}
        height={76}
        onClick="onClickChatBtn"
      />
      <TextButton
        bindNode="addFriendBtn"
        text="UI_FRIEND_14"
        kind="neutral"
        fit="shrinkWrap"
        size={22}
        width={200}
        height={76}
        onClick="onClickAddBtn"
      />
      <TextButton
        bindNode="vsBtn"
        text="UI_FRIEND_16"
        fit="shrinkWrap"
        size={22}
        width={200}
        height={76}
        onClick="onClickFightBtn"
      />
    </Layout>
    {children}
    <TextButton text="REPORT_1" kind="grey" size={20} width={110} height={52} onClick="onClickReportBtn" />
  </Dialog>
);

export default prefab(PlayerInfoView, <PlayerCardLayout />);
