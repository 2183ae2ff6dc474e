/*
 * Draws one chat message as a list cell that works out its own height. `onData` picks the form by
 * message type and hands talk to `drawTalk`, which measures the text first and then fits bubble
 * and cell around it. `TalkLayout` supplies the nodes: its `bind` names match the fields of the
 * class and its `onClick` names the methods, so a renaming must touch both.
 */
import { BaseItem } from '../../base/BaseItem';
import { CommonHead } from '../../common/CommonHead';
import { Words } from '../../common/kit';
import { onPaper } from '../../common/onPaper';
import { colors } from '../../common/theme';
import { GameData } from '../../data/GameData';
import { PlayInfoType } from '../../data/GameEnum';
import { escapeRich, type Label, type Node, prefab, RichText, Sprite } from '../../engine';
import { tempLog } from '../../manager/network/clientLog';
import { showPlayerInfoView } from '../../manager/openers';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { StaticFunc } from '../../module/tools/StaticFunc';
import { timeAgo } from '../../module/tools/time';
import { ChatMsgType, ChatProxy, ChatTagType, type Message } from './ChatProxy';

const NAME_LENGTH = 14;
const NAME_HEIGHT = 34;
const TIME_HEIGHT = 34;
const NOTICE_HEIGHT = 40;
const BUBBLE_LEAST = 60;
const HEAD = 78;
const EDGE = 8;
/**
 * How far the name and the bubble stay from the cell's side: 78 + 2 * 8 = 94.
 */
const GAP = HEAD + 2 * EDGE;

/** A message: the player's own on the right, everybody else's on the left, and the server's notices in the middle. */
export class ChatTalkItem extends BaseItem<Message> {
  talk!: Node;
  head!: CommonHead;
  headBtn!: Node;
  nameLab!: Label;
  bubble!: Sprite;
  text!: RichText;
  timeLab!: Label;
  notice!: RichText;
  /** Wider texts break. */
  protected widest = 350;

  override onData(): void {
    const { type, showTimeLine, at, name } = this.data;
    const isTalk = type === ChatMsgType.Talk;
    // The three parts are switched at each call, so nothing of an earlier message stays visible.
    this.talk.active = isTalk;
    this.timeLab.node.active = isTalk && !!showTimeLine;
    this.notice.node.active = type === ChatMsgType.SystemTip;
    if (isTalk) {
      this.timeLab.text = showTimeLine ? timeAgo(at) : '';
      this.drawTalk(showTimeLine ? TIME_HEIGHT : 0);
      return;
    }
    // A type that is neither talk nor notice takes up no room.
    this.node.height = type === ChatMsgType.SystemTip ? NOTICE_HEIGHT : 0;
    this.notice.text = onPaper(t('GUILD_98', escapeRich(name)));
  }

  /**
   * `top` is the room kept for the time line, 34 or 0. Positions count down from the cell's upper
   * edge, hence the negative y values.
   */
  private drawTalk(top: number): void {
    const { uid, headImg, name, msg } = this.data;
    // The sign mirrors the whole row. At a width of 540 `edge` is 270, and the head's centre lies
    // at 223 for the player, at -223 for others.
    const side = uid === GameData.PlayerData.uid ? 1 : -1;
    const edge = this.node.width / 2;
    this.talk.y = -top;
    this.head.init({ headIcon: headImg });
    this.headBtn.x = side * (edge - EDGE - HEAD / 2);
    this.nameLab.text = StaticFunc.ReplaceCharEx(name, NAME_LENGTH, '...');
    this.nameLab.align = side > 0 ? 'right' : 'left';
    this.nameLab.node.x = side * (edge - GAP - this.nameLab.node.width / 2);

    // The limit left by the previous message has to go before measuring, or the width would be
    // that of broken lines. It returns only for a text wider than `widest`, and the size is read
    // after that, since breaking changes it.
    this.text.maxWidth = 0;
    this.text.text = ChatProxy.getContent(msg);
    if (this.text.node.width > this.widest) this.text.maxWidth = this.widest;
    const { width, height } = this.text.node;
    const bubble = this.bubble.node;
    this.bubble.picture = `images/windows/guild/guildUI/ui_bubble${side > 0 ? 2 : 1}`;
    // A text of 200 by 30 gets a bubble of 250 by 60, as 30 + 26 is below the least height. Its
    // outer side stays at 176 in a cell of 540, whatever its width; without a time line the cell
    // becomes 34 + 60 + 6 = 100 high.
    bubble.setSize(Math.max(90, width + 50), Math.max(BUBBLE_LEAST, height + 26));
    bubble.setPosition(side * (edge - GAP - bubble.width / 2), -NAME_HEIGHT - bubble.height / 2);
    this.text.node.setPosition(0, 3);
    this.node.height = top + NAME_HEIGHT + bubble.height + 6;
  }

  protected showCard() {
    const { uid } = this.data;
    // A message without a `uid` is logged together with the zone's stored list; the card is asked
    // for all the same.
    if (!uid) {
      const chatRecentList = JSON.stringify(ChatProxy.getMsgDataList(ChatTagType.ZoneSelf));
      tempLog('PlayerInfoChat', { chatItem: JSON.stringify(this.data ?? null), chatRecentList });
    }
    return showPlayerInfoView(PlayInfoType.Chat, uid);
  }

  onClickHead() {
    return this.showCard();
  }
}

/** The cell hangs from its upper edge. The head leads to who speaks; with `isWhole` the words do, too. */
export const TalkLayout = ({ width, isWhole = false }: { width: number; isWhole?: boolean }) => (
  <node width={width} height={90} anchorY={1}>
    <node bind="talk">
      <ComButton bindNode="headBtn" width={HEAD} height={HEAD} y={-HEAD / 2} onClick="onClickHead">
        <CommonHead bind="head" scale={HEAD / 104} />
      </ComButton>
      <Words bind="nameLab" size={21} width={260} height={28} y={-14} color={colors.inkSoft} />
      <Sprite
        bind="bubble"
        width={100}
        height={60}
        with={isWhole ? <ComButton pressScale={1} onClick="onClickHead" /> : undefined}
      >
        <RichText bind="text" fontSize={25} color={colors.ink} />
      </Sprite>
    </node>
    <Words bind="timeLab" size={19} width={300} height={26} y={-14} color={colors.inkSoft} />
    <RichText bind="notice" fontSize={21} color={colors.inkSoft} align="center" y={-NOTICE_HEIGHT / 2} />
  </node>
);

export default prefab(ChatTalkItem, <TalkLayout width={540} />);
