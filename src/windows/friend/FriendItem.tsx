/*
 * Draws one row of the friends' window and sends what its buttons ask for. The row's type, the
 * delete mode and the player's status together decide in onData which single control stands on the
 * right. Most requests end in an event on which FriendView draws its page again; asking somebody
 * to be a friend marks the row on the spot instead.
 */
import { BaseItem } from '../../base/BaseItem';
import type { PlainEvent } from '../../base/EventCenter';
import { IconButton, TextButton, Words } from '../../common/kit';
import { PlayerPlate } from '../../common/PlayerPlate';
import { colors, pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { PlayInfoType } from '../../data/GameEnum';
import { type PostPath, ServerMsg } from '../../data/ServerMsg';
import type { Friend } from '../../data/state';
import { type Label, type Node, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { showPlayerInfoView } from '../../manager/openers';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { timeAgo } from '../../module/tools/time';

/** The pages of the friends' window, and so the kinds of rows. */
export enum FriendBtnStatus {
  /**
   * The numbers 0, 1 and 2 are also the places of the tabs in FriendView, so a new order here
   * needs the same order of names there.
   */
  friend,
  apply,
  recommend,
}

/** What the gifts between two friends allow. */
export enum FriendGiftStatus {
  giftCanGot = 1,
  /**
   * Shares its number 2 with ASKED: the meaning of a player's status depends on the kind of row.
   */
  giftCanSend,
  giftWaitGot,
  giftFinish,
}

/** Of a recommended player. */
export const ASKED = 2;

export interface FriendRow {
  player: Friend;
  type: FriendBtnStatus;
  /** The page deletes friends in place of sending gifts. */
  isDelect: boolean;
}

const ACTIVE_NOW = 0x44a216;
const ACTIVE_BEFORE = 0xaa711f;

/** Another player: a friend, somebody who asks to be one, or somebody to ask. */
export class FriendItem extends BaseItem<FriendRow> {
  plate!: PlayerPlate;
  timeAgoLab!: Label;
  gift!: Sprite;
  sendMark!: Node;
  deleteBtn!: Node;
  answers!: Node;
  addBtn!: Node;
  sentLab!: Label;

  /**
   * Sets each control on or off at every call, so that a repeated call, as after asking a player,
   * leaves nothing over from the earlier state.
   */
  override onData(): void {
    const { player, type, isDelect } = this.data;
    const { name, level, headImg, power, at, status } = player;
    this.plate.init({ headName: name, lvl: t('UI_HERO_2', level), headIcon: headImg, power });
    this.timeAgoLab.text = timeAgo(at);
    // Compares finished texts: the colour for active players depends on timeAgo giving exactly
    // this translation.
    this.timeAgoLab.node.color = this.timeAgoLab.text === t('UI_STANDARD_61') ? ACTIVE_NOW : ACTIVE_BEFORE;

    const isFriend = type === FriendBtnStatus.friend;
    // Something can be done in these two states and the picture is gift1; while waiting or
    // finished it is gift0.
    const isGiftOpen = status === FriendGiftStatus.giftCanGot || status === FriendGiftStatus.giftCanSend;
    this.gift.node.active = isFriend && !isDelect;
    this.gift.picture = `images/windows/friend/gift${Number(isGiftOpen)}`;
    // This is also true for a recommended player who was asked, but there the gift button around
    // the mark is switched off.
    this.sendMark.active = status === FriendGiftStatus.giftCanSend;
    this.deleteBtn.active = isFriend && isDelect;
    this.answers.active = type === FriendBtnStatus.apply;
    this.addBtn.active = type === FriendBtnStatus.recommend && status !== ASKED;
    this.sentLab.node.active = type === FriendBtnStatus.recommend && status === ASKED;
  }

  /**
   * The default event is enough after most answers, since FriendView answers it with the number,
   * the dots and the rows.
   */
  private send(path: PostPath, event: PlainEvent | PlainEvent[] = EventConst.REFRESH_FRIENDVIEW, reward = false): void {
    act(this, { post: path, body: { fid: this.data.player.uid }, event, reward });
  }

  onClickBtnItem() {
    return showPlayerInfoView(PlayInfoType.Barrier, this.data.player.uid);
  }

  /**
   * Taking and sending go through the same request, without a look at the status; the reward flag
   * is there for what a taken gift brings.
   */
  onClickGiftBtn(): void {
    this.send(ServerMsg.friend_donate, EventConst.REFRESH_FRIENDVIEW, true);
  }

  onClickDelectFriendBtn(): void {
    // One friend fewer changes the count too, so that is announced beside the page.
    this.send(ServerMsg.friend_del, [EventConst.REFRESH_FRIENDNUM, EventConst.REFRESH_FRIENDVIEW]);
  }

  onClickDelectApplyBtn(): void {
    this.send(ServerMsg.friend_reject);
  }

  onClickAgreeBtn(): void {
    this.send(ServerMsg.friend_accept);
  }

  onClickAddFriendBtn(): void {
    const { player } = this.data;
    act(this, {
      post: ServerMsg.friend_request,
      body: { fid: player.uid },
      // Some say yes at once.
      event: EventConst.REFRESH_FRIENDNUM,
      // `player` was taken before the request, so the mark reaches the one who was asked even if
      // the row holds somebody else by now. It is the object from the friends' data, not a copy,
      // and so the mark lasts when the page is drawn again.
      then: () => {
        player.status = ASKED;
        this.onData();
      },
    });
  }
}

/**
 * Gift, delete button, answers, add button and the note share one place; they would overlap if
 * onData showed two of them. The names in bind and onClick must match the members of the class.
 */
export default prefab(
  FriendItem,
  <ComButton
    width={640}
    height={128}
    pressScale={0.98}
    onClick="onClickBtnItem"
    with={<Sprite picture={pictures.row} />}
  >
    <PlayerPlate bind="plate" x={-124} />
    <Words bind="timeAgoLab" size={21} width={190} height={30} x={206} y={40} />
    <ComButton width={80} height={80} x={232} y={-16} onClick="onClickGiftBtn" with={<Sprite bind="gift" />}>
      <Sprite bindNode="sendMark" picture={pictures.plus} width={34} height={34} x={28} y={-24} />
    </ComButton>
    <TextButton
      bindNode="deleteBtn"
      text="UI_FRIEND_5"
      kind="danger"
      size={24}
      width={160}
      height={62}
      x={206}
      y={-18}
      onClick="onClickDelectFriendBtn"
    />
    <node bind="answers" x={196} y={-18}>
      <IconButton picture={pictures.close} width={60} height={60} x={-88} onClick="onClickDelectApplyBtn" />
      <TextButton text="GUILD_56" size={24} width={150} height={62} x={30} onClick="onClickAgreeBtn" />
    </node>
    <TextButton
      bindNode="addBtn"
      text="UI_FRIEND_14"
      kind="confirm"
      size={24}
      width={170}
      height={62}
      x={206}
      y={-18}
      onClick="onClickAddFriendBtn"
    />
    <Words bind="sentLab" text="UI_FRIEND_15" size={25} color={colors.good} width={160} height={40} x={206} y={-18} />
  </ComButton>,
);
