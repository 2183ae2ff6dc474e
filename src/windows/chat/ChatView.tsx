/*
 * Shows one chat channel at a time in a panel that slides in from the left, with its messages, an
 * input line and the buttons to change channel. The fields type and uid say which channel that is,
 * and the drawing methods read them, so they have to be set before show() is called. Messages come
 * from ChatProxy, partners from GameData, and both are drawn anew when an event reports a change.
 * Switching goes through onClickToggle, whether a button was tapped or a conversation was deleted.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { EmptyNote, IconButton, Panel, TextButton, Veil, Words } from '../../common/kit';
import { ScreenFit } from '../../common/ScreenFit';
import { colors, pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { PlayInfoType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import { FuncMain, FuncModel, isUnlockFunction } from '../../data/unlock';
import {
  EditBox,
  type Label,
  Layout,
  Mask,
  type Node,
  type Point,
  prefab,
  Sprite,
  TouchStop,
  tween,
  Widget,
} from '../../engine';
import { act } from '../../manager/act';
import { showPlayerInfoView } from '../../manager/openers';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { ExBaseList } from '../../module/exList/ExBaseList';
import { t } from '../../module/i18n/i18n';
import { grow } from '../../module/motion';
import { GuildHelpButton } from '../guild/GuildHelpButton';
import { ChatProxy, ChatTagType, type Message, readPrivate } from './ChatProxy';
import { ChatTalkItem } from './ChatTalkItem';
import { ChatTab, ChatToggleItem, type PartnerRow } from './ChatToggleItem';
import { sendLine } from './sendLine';

interface Channel {
  type: ChatTagType;
  /**
   * Left out for the shared channels, where onClickToggle reads it as 0.
   */
  uid?: number;
  /** Where the tapped head stands, in the world. */
  pos?: Point;
}

const SLIDE_SECONDS = 0.2;
/**
 * Distance per second, so the notice keeps one pace however long its text is.
 */
const NOTICE_SPEED = 100;
/** From so many conversations on they can be cleared at once. */
const MANY_PARTNERS = 5;
const LONGEST_LINE = 100;
/**
 * Width of the panel and also the way it slides: its left edge runs from -706 to 0 on opening, and
 * back on closing.
 */
const PANEL = 706;
const SIDE = 136;

/** Talks with the server, with all servers, with the guild and with single players. */
export class ChatView extends BaseView<Partial<Channel> | undefined> {
  viewNode!: Node;
  noticeTipLab!: Label;
  tabs!: Node;
  privateList!: BaseList<PartnerRow>;
  btnClearAll!: Node;
  messages!: ExBaseList<Message>;
  chatTipNull!: Node;
  editBox!: EditBox;
  btnGuildHelp!: Node;
  privateNode!: Node;
  privateBoxNode!: Node;
  /** The channel that is shown, and the partner of a private one. */
  type = ChatTagType.ZoneSelf;
  uid = 0;

  protected override events() {
    return {
      [EventConst.CHAT_VIEW_CHECK_TOGGLE]: this.onClickToggle,
      [EventConst.CHAT_VIEW_CLEAR_PRIVATR_UID]: this.clearChatPrivateUid,
      [EventConst.CHAT_VIEW_ADD_MSG]: this.addSocketChatMsg,
      [EventConst.UPDATE_GUILD_CHAT_ADD_MSG]: this.updateChatList,
      [EventConst.CHAT_MAIN_UPDATE]: this.follow,
      [EventConst.PUSHES_MISSED]: this.readMissed,
    };
  }

  /**
   * Without data the view opens on ZoneSelf. The channel is settled before show(), which draws
   * from it.
   */
  override onOpen(): void {
    this.privateNode.active = false;
    this.type = this.data?.type ?? ChatTagType.ZoneSelf;
    this.uid = this.data?.uid ?? 0;
    this.editBox.placeholder = t('GUILD_33');
    this.slide(-PANEL, 0, 'sineIn');
    this.show();
    this.runNotice();
  }

  /**
   * Holds the click mask while the panel moves. It is given back before onEnd runs, because on
   * closing onEnd is what closes this view.
   */
  private slide(from: number, to: number, ease: 'sineIn' | 'sineOut', onEnd?: () => void): void {
    const widget = this.viewNode.getComponent(Widget)!;
    const unblock = ViewManager._ins.clickMask.take(this);
    widget.left = from;
    tween(widget)
      .to(SLIDE_SECONDS, { left: to }, ease)
      .call(() => {
        unblock();
        onEnd?.();
      })
      .start();
  }

  /** The line passes over and over. */
  private runNotice(): void {
    // Each pass starts the next one when it ends. With a text 500 wide the first goes from 80 to
    // -500 in 5.8 seconds, and the later ones from 500 to -500 in 10. The width is read again on
    // each pass.
    const { node } = this.noticeTipLab;
    const pass = (from: number) => {
      node.x = from;
      tween(node)
        .to((from + node.width) / NOTICE_SPEED, { x: -node.width })
        .call(() => pass(node.width))
        .start();
    };
    pass(80);
  }

  // Channels

  private onClickToggle({ type, uid = 0, pos }: Channel): void {
    // A second tap on the partner who is already open doesn't switch anything: it refreshes the
    // messages and, if the tap sent a position, opens the menu for this partner.
    if (type === ChatTagType.Private && uid === this.uid && this.type === type) {
      ChatProxy.updateMsgList(type, uid);
      this.updateChatList();
      if (pos) this.showPrivateBox(pos);
      return;
    }
    // A shared channel that is already shown needs nothing. A private one goes on, since the same
    // type with another uid is another conversation.
    if (type === this.type && type !== ChatTagType.Private) return;
    // Checked before type and uid change, so a locked channel leaves the view as it was and only
    // tells the reason.
    if (!ChatProxy.isUnlockChat(type)) {
      Toast.show(lockReason(type));
      return;
    }
    this.type = type;
    this.uid = uid;
    // Opened anew, in a new language, it is where the player was.
    this.data = { type, uid };
    this.show();
  }

  /** Whoever is sent away from his guild doesn't go on reading there. */
  private follow(): void {
    // Only the guild channel is checked here; in the others this event just redraws the messages.
    if (this.type !== ChatTagType.Guild || ChatProxy.isUnlockChat(this.type)) {
      this.updateChatList();
      return;
    }
    this.type = ChatTagType.ZoneSelf;
    this.show();
  }

  /** The other channels are loaded with the hub's lines. */
  private readMissed(): void {
    if (this.type === ChatTagType.Private)
      readPrivate(this, this.uid, { quiet: true, then: () => this.updateChatList() });
  }

  /**
   * Full redraw for a channel that has just been entered. updateMsgList has to come before fill(),
   * which reads the list that ChatProxy holds.
   */
  private show(): void {
    for (const tab of this.tabs.getComponentsInChildren(ChatTab)) tab.setCheck(this.type);
    this.updatePrivateHeads();
    const isGuild = this.type === ChatTagType.Guild;
    this.btnGuildHelp.active = isGuild;
    // The box gives up 100 on its left for the help button and keeps its right edge: 284 wide
    // around -25 reaches from -167 to 117, and 384 around -75 from -267 to 117. Change width and x
    // together, or it runs into the send button.
    this.editBox.node.width = isGuild ? 284 : 384;
    this.editBox.node.x = isGuild ? -25 : -75;
    ChatProxy.updateMsgList(this.type, this.uid);
    this.fill();
  }

  /**
   * A new array each time, so the list on screen doesn't share its array with ChatProxy. The
   * messages in it are still the same objects.
   */
  private get shown(): Message[] {
    return [...ChatProxy.getChatListByType(this.type, this.uid)];
  }

  /**
   * Sets the list up from its start, for show() only. Changes within a channel go through
   * updateChatList, which replaces the items instead.
   */
  private fill(): void {
    const list = this.shown;
    this.chatTipNull.active = list.length === 0;
    this.messages.setDataProvider(list, 0, 0, false);
  }

  private updateChatList(): void {
    const list = this.shown;
    this.chatTipNull.active = list.length === 0;
    this.messages.replaceAll(list);
  }

  /**
   * The rows are copies of the partners with isCheck added. A partner changed in GameData
   * therefore looks the same on screen until this runs again.
   */
  private updatePrivateHeads(): void {
    const partners = GameData.ChatRecentPlayersData;
    const isShown = (uid: number) => this.type === ChatTagType.Private && uid === this.uid;
    this.privateList.refreshItems(partners.map((one) => ({ ...one, isCheck: isShown(one.uid) })));
    // Four partners leave the button hidden, five bring it up.
    this.btnClearAll.active = partners.length >= MANY_PARTNERS;
  }

  // Messages

  onClickBtnSend(): void {
    // The view itself is handed over as the channel. sendLine reads type and uid from it at once,
    // so switching while the line is on its way doesn't send it elsewhere; the callback then draws
    // whichever channel is shown by that time. Index 0 is the newest message.
    sendLine(this, this.editBox, this, () => {
      this.updateChatList();
      this.messages.scrollToIndex(0);
    });
  }

  /**
   * A private line is noted whatever channel is shown. For the redraw only the type is compared,
   * so a line from another partner also redraws the open conversation, with that conversation's
   * own messages.
   */
  private addSocketChatMsg({ msg, type }: { msg: any; type: ChatTagType }): void {
    if (type === ChatTagType.Private) this.noteSender(msg);
    if (type === this.type) this.updateChatList();
  }

  /**
   * A known partner only gets a new updateAt. An unknown one is added with readAt 0, so any
   * positive time counts as unread. If this very conversation is open, it is reported as read
   * straight away; otherwise the common dot is worked out again. The heads are redrawn last,
   * because their rows are copies.
   */
  private noteSender({ uid, name, headImg, at }: any): void {
    const partner = GameData.ChatRecentPlayersData.find((one) => one.uid === uid);
    if (partner) partner.updateAt = at;
    else GameData.ChatRecentPlayersData.push({ uid, name, headImg, updateAt: at, readAt: 0 });
    if (this.type === ChatTagType.Private && uid === this.uid) readPrivate(this, uid, { quiet: true });
    else ChatProxy.updateDot();
    this.updatePrivateHeads();
  }

  // Private conversations

  private showPrivateBox({ x, y }: Point): void {
    // Only the height follows the tapped head, turned from world into local coordinates; x stays
    // as laid out in the prefab. The click mask is held until the box has grown.
    const unblock = ViewManager._ins.clickMask.take(this);
    this.privateNode.active = true;
    this.privateBoxNode.y = this.privateNode.toLocal({ x, y }).y;
    grow(this.privateBoxNode, 0.15, { onEnd: unblock });
  }

  onClickBtnClosePrivateBox(): void {
    this.privateNode.active = false;
  }

  onClickBtnPlayerInfo(): void {
    this.privateNode.active = false;
    showPlayerInfoView(PlayInfoType.Chat, this.uid);
  }

  onClickBtnClearPlayerChat(): void {
    this.privateNode.active = false;
    this.clearChatPrivateUid(this.uid);
  }

  /**
   * Reached from the menu and from the CHAT_VIEW_CLEAR_PRIVATR_UID event, so uid need not be the
   * open partner. The conversation is kept in three places, which are cleared together in done:
   * ChatProxy's list, ChatPrivateDatas and the partners from which the heads are built.
   */
  private clearChatPrivateUid(uid: number): void {
    act(this, {
      post: ServerMsg.chat_delete_private_msg,
      body: { fid: uid },
      done: () => {
        ChatProxy.cleanMsgList(ChatTagType.Private, uid);
        delete GameData.ChatPrivateDatas[uid];
        GameData.ChatRecentPlayersData = GameData.ChatRecentPlayersData.filter((one) => one.uid !== uid);
        this.leavePrivate();
      },
    });
  }

  /**
   * Nothing is deleted by the tap itself; the request is the callback of the CommonTipView that
   * opens first.
   */
  onClickBtnClearPrivate(): void {
    const clear = () =>
      act(this, {
        post: ServerMsg.chat_delete_all_private_msg,
        done: () => {
          GameData.ChatPrivateDatas = {};
          ChatProxy.cleanMsgList(ChatTagType.Private);
          GameData.ChatRecentPlayersData = [];
          this.leavePrivate();
        },
      });
    const data = { des: t('UI_CHAT_9'), showCloseBtn: true, callback: clear };
    ViewManager._ins.showView(ViewType.CommonTipView, { data });
  }

  private leavePrivate(): void {
    ChatProxy.updateDot();
    EventCenter.dispatchEvent(EventConst.CHAT_VIEW_CHECK_TOGGLE, { type: ChatTagType.ZoneSelf });
    // Needed although the event usually redraws the heads: when ZoneSelf is already shown,
    // onClickToggle returns early and the deleted partners would stay on screen. The view may be
    // gone by now, while the dot and the event don't depend on it.
    if (this.isValid) this.updatePrivateHeads();
  }

  /**
   * Closing waits for the end of the slide, otherwise the panel would vanish at once.
   */
  override onClickClose(): void {
    this.slide(0, -PANEL, 'sineOut', () => this.close());
  }
}

/**
 * Asked only for a channel that is locked. If the guild function itself is open, something else
 * keeps the guild channel shut, and the text differs. ZoneSelf and Private would get the same text
 * as a guild function that isn't open.
 */
function lockReason(type: ChatTagType): string {
  if (type === ChatTagType.ZoneAll) return t('UI_STANDARD_72', DataCfg.constConfig.crossServerChatLevel);
  const isGuildOpen = type === ChatTagType.Guild && isUnlockFunction(FuncModel.Main, FuncMain.Guild);
  return t(isGuildOpen ? 'UI_CHAT_12' : 'LEADER_RANK_40');
}

/**
 * The panel starts at -PANEL, just outside the left edge, where slide() picks it up. privateNode
 * is a button over the whole panel area with the menu box inside, so that a tap beside the box
 * closes the menu.
 */
export default prefab(
  ChatView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil opacity={120} />
    <Sprite
      bindNode="viewNode"
      picture="images/windows/main/menu_left"
      width={PANEL}
      left={-PANEL}
      top={0}
      bottom={0}
      with={<TouchStop />}
    >
      <node left={0} right={0} top={0} bottom={0} with={<ScreenFit />}>
        <node width={SIDE} left={0} top={0} bottom={0}>
          <Layout bindNode="tabs" direction="column" width={SIDE} top={84} centerX={0} spacing={10} hug>
            <ChatTab tagType={ChatTagType.ZoneSelf} />
            <ChatTab tagType={ChatTagType.ZoneAll} />
            <ChatTab tagType={ChatTagType.Guild} />
          </Layout>
          <node
            left={0}
            right={0}
            top={350}
            bottom={120}
            with={<BaseList bind="privateList" item={ChatToggleItem} spacing={4} />}
          />
          <TextButton
            bindNode="btnClearAll"
            text="UI_CHAT_5"
            kind="neutral"
            size={24}
            width={122}
            height={64}
            bottom={30}
            centerX={0}
            onClick="onClickBtnClearPrivate"
          />
        </node>
        <Sprite picture={pictures.pill} left={SIDE + 14} right={100} top={30} height={44}>
          <node left={16} right={16} top={0} bottom={0} with={<Mask />}>
            <Words bind="noticeTipLab" text="UI_CHAT_6" size={21} color={colors.cream} anchorX={0} />
          </node>
        </Sprite>
        <Panel left={SIDE} right={18} top={92} bottom={110} />
        <node
          left={SIDE + 8}
          right={26}
          top={98}
          bottom={118}
          with={<ExBaseList bind="messages" item={ChatTalkItem} reversed spacing={10} top={10} bottom={10} />}
        />
        <node left={SIDE} right={0} top={300} height={260}>
          <EmptyNote bindNode="chatTipNull" text="UI_FRIEND_19" />
        </node>
        <node left={SIDE} right={10} bottom={0} height={104}>
          <node bindNode="btnGuildHelp" x={-230} y={4} active={false}>
            <GuildHelpButton />
          </node>
          <EditBox
            bind="editBox"
            maxLength={LONGEST_LINE}
            width={400}
            height={70}
            with={<Sprite picture={pictures.field} />}
          />
          <TextButton text="GUILD_31" size={26} width={140} height={72} x={198} onClick="onClickBtnSend" />
        </node>
        <IconButton picture={pictures.close} right={18} top={14} onClick="onClickClose" />
        <ComButton
          bindNode="privateNode"
          left={0}
          right={0}
          top={0}
          bottom={0}
          pressScale={1}
          active={false}
          onClick="onClickBtnClosePrivateBox"
        >
          <Sprite bindNode="privateBoxNode" picture={pictures.dialog} width={330} height={196} x={SIDE - 350 + 180}>
            <TextButton text="UI_CHAT_10" size={24} width={280} height={72} y={40} onClick="onClickBtnPlayerInfo" />
            <TextButton
              text="UI_CHAT_11"
              kind="neutral"
              size={24}
              width={280}
              height={72}
              y={-40}
              onClick="onClickBtnClearPlayerChat"
            />
          </Sprite>
        </ComButton>
      </node>
    </Sprite>
  </node>,
);
