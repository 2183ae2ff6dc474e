/*
 * Shows the first two chat messages on the hub as a strip that opens the chat when tapped.
 * updateChatMsg does the main work: it collects the messages of the channels the player may read,
 * fills the rows and remembers the channel of the first message. A tap opens the chat in that
 * remembered channel, after a request for the recent conversations. The red dot is separate from
 * the rows and follows only the private messages.
 */
import { LivePart } from '../../base/LivePart';
import { Heading, RedDot } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { FuncMain, FuncModel, isUnlockFunction, lockText } from '../../data/unlock';
import { Component, escapeRich, type Label, Mask, type Node, prefab, RichText, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { setText } from '../../module/i18n/LocalizedLabel';
import { StaticFunc } from '../../module/tools/StaticFunc';
import { ChatProxy, ChatTagType, initChatMsg, type Message } from './ChatProxy';
import { channelNames } from './ChatToggleItem';

const NAME_LENGTH = 10;
const ROWS = 2;
const ROW_HEIGHT = 24;
const FACE_SIZE = 22;

class ChatRow extends Component {
  tag!: Sprite;
  tagLab!: Label;
  text!: RichText;

  show({ tagType, name, msg }: Message): void {
    // The cast holds because updateChatMsg asks only for the three shared channels. Private has no
    // entry in channelNames, so such a message can't be shown here.
    const channel = tagType as keyof typeof channelNames;
    this.tag.picture = `images/windows/main/ui_chat_${channel}`;
    setText(this.tagLab, channelNames[channel]);
    // Shortened first and escaped afterwards; the other way round, the cut could fall in the
    // middle of an escape sequence.
    const speaker = escapeRich(StaticFunc.ReplaceCharEx(name, NAME_LENGTH, '...'));
    this.text.text = `${speaker}：${ChatProxy.getContent(msg, FACE_SIZE)}`;
  }
}
prefab(
  ChatRow,
  <node height={ROW_HEIGHT}>
    <Sprite bind="tag" width={84} height={24} x={-312}>
      <Heading bind="tagLab" font="text" size={16} width={76} height={22} />
    </Sprite>
    <RichText bind="text" fontSize={19} x={-258} anchorX={0} color={colors.cream} />
  </node>,
);

/** The newest messages on the hub, and the way to the chat. */
export class MainChatNode extends LivePart {
  rows!: Node;
  redPoint!: Node;
  private type = ChatTagType.ZoneSelf;

  onLoad(): void {
    initChatMsg(() => {
      // The callback may come after this node is gone.
      if (this.isValid) this.updateChatMsg();
    });
  }

  protected override events() {
    return { [EventConst.CHAT_MAIN_UPDATE]: this.updateChatMsg, [EventConst.UPDATE_DOT]: this.updateDot };
  }

  onEnable(): void {
    this.updateChatMsg();
  }

  private updateChatMsg(): void {
    // ZoneSelf is asked for without a check. The other two are left out while locked, so their
    // lines don't appear and a tap doesn't lead into a locked channel.
    const others = [ChatTagType.ZoneAll, ChatTagType.Guild] as const;
    const messages = ChatProxy.getChatListByTypes(
      ChatTagType.ZoneSelf,
      ...others.filter((tag) => ChatProxy.isUnlockChat(tag)),
    ).filter(({ msg }) => msg);
    this.type = messages[0]?.tagType ?? ChatTagType.ZoneSelf;
    // The number of rows is fixed by the prefab: with one message the second row is hidden, and
    // from the third message on they are ignored.
    this.rows.children.forEach((row, i) => {
      row.active = i < messages.length;
      if (messages[i]) row.getComponent(ChatRow)!.show(messages[i]);
    });
    this.updateDot();
  }

  private updateDot(): void {
    // The stored chatDot alone isn't enough: while private chat is locked, the dot stays hidden.
    this.redPoint.active = ChatProxy.isUnlockChat(ChatTagType.Private) && !!GameData.PlayerData.chatDot;
  }

  onClickBtnChat(): void {
    if (!isUnlockFunction(FuncModel.Main, FuncMain.Chat)) {
      Toast.show(lockText(FuncModel.Main, FuncMain.Chat));
      return;
    }
    // this.type is read when open runs and not at the tap, so a message that arrives during the
    // request can still change the channel.
    const open = () => ViewManager._ins.showView(ViewType.ChatView, { data: { type: this.type } });
    act(this, { get: ServerMsg.chat_show_recent_chat, then: open });
  }
}

/**
 * The rows stand evenly around the middle: two rows of height 24 get y 12 and -12, the first one
 * on top.
 */
export default prefab(
  MainChatNode,
  <ComButton width={726} height={52} pressScale={1} onClick="onClickBtnChat" with={<Sprite picture={pictures.toast} />}>
    <node bind="rows" width={676} height={52} x={-18} with={<Mask />}>
      {Array.from({ length: ROWS }, (_, i) => (
        <ChatRow x={18} y={((ROWS - 1) / 2 - i) * ROW_HEIGHT} />
      ))}
    </node>
    <RedDot bindNode="redPoint" right={2} top={-8} />
  </ComButton>,
);
