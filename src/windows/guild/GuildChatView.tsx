/*
 * Shows the guild's notice, its chat and a field for writing. `ChatProxy` holds the messages; this
 * page hands copies of them to its list, wholly in `fill` when the page is enabled and through
 * `updateChatList` when a message is reported or the player's own line has been sent. The rows
 * reuse the common chat item and differ in width and in the card they open.
 */
import { LivePart } from '../../base/LivePart';
import { Panel, TextButton, Words } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { EditBox, type Label, prefab, Sprite } from '../../engine';
import { ExBaseList } from '../../module/exList/ExBaseList';
import { t } from '../../module/i18n/i18n';
import { ChatProxy, ChatTagType, type Message } from '../chat/ChatProxy';
import { ChatTalkItem, TalkLayout } from '../chat/ChatTalkItem';
import { sendLine } from '../chat/sendLine';
import { getTipNotice, showMemberCard } from './GuildCtl';
import { GuildHelpButton } from './GuildHelpButton';

const LONGEST_LINE = 100;

class GuildChatItem extends ChatTalkItem {
  protected override widest = 500;

  /**
   * `showMemberCard` looks the sender up among the members and passes the post along; for someone
   * who is no longer in the guild the post is undefined.
   */
  protected override showCard() {
    return showMemberCard(this.data.uid);
  }
}
// Ties the common talk layout to this class, so the list can build its rows from the class alone.
prefab(GuildChatItem, <TalkLayout width={726} isWhole />);

/** What the members tell each other; a page of the guild's window. */
export class GuildChatView extends LivePart {
  eNoticeLabel!: Label;
  ChatList!: ExBaseList<Message>;
  ChatEditBox!: EditBox;

  protected override events() {
    return { [EventConst.UPDATE_GUILD_CHAT_ADD_MSG]: this.updateChatList };
  }

  /**
   * Runs each time the page is enabled, so notice and messages that changed while it was hidden
   * are taken up again.
   */
  onEnable(): void {
    this.fill();
  }

  fill(): void {
    this.eNoticeLabel.text = getTipNotice();
    this.ChatEditBox.placeholder = t('GUILD_33');
    // Has to come before the list is read in the next line, or the page would show the messages as
    // they were before the update.
    ChatProxy.updateMsgList(ChatTagType.Guild);
    // The spread gives the list an array of its own, so a message added to the proxy's array does
    // not change the rows behind the list's back.
    this.ChatList.setDataProvider([...ChatProxy.getChatListByType(ChatTagType.Guild)], 0, 0, false);
  }

  private updateChatList(): void {
    this.ChatList.replaceAll([...ChatProxy.getChatListByType(ChatTagType.Guild)]);
  }

  onClickBtnSend(): void {
    // The callback refreshes before it scrolls, so index 0 is looked up in the list that already
    // holds the current messages.
    sendLine(this, this.ChatEditBox, { type: ChatTagType.Guild }, () => {
      this.updateChatList();
      this.ChatList.scrollToIndex(0);
    });
  }
}

export default prefab(
  GuildChatView,
  <node left={0} right={0} top={0} bottom={0}>
    <node left={0} right={0} top={0} height={220}>
      <Panel kind="window" left={14} right={14} top={16} height={184}>
        <Words text="UI_SETTING_8" font="title" size={28} width={400} height={40} y={58} />
        <Panel kind="inset" width={680} height={112} y={-22}>
          <Words bind="eNoticeLabel" size={23} width={640} height={96} fit="shrinkWrap" />
        </Panel>
      </Panel>
    </node>
    <Panel kind="inset" left={6} right={6} top={212} bottom={124}>
      <node
        left={6}
        right={6}
        top={8}
        bottom={8}
        with={<ExBaseList bind="ChatList" item={GuildChatItem} reversed spacing={12} top={10} bottom={10} />}
      />
    </Panel>
    <node left={0} right={0} bottom={8} height={110}>
      <node x={-310}>
        <GuildHelpButton />
      </node>
      <EditBox
        bind="ChatEditBox"
        maxLength={LONGEST_LINE}
        placeholderColor={colors.inkSoft}
        width={430}
        height={76}
        x={-28}
        with={<Sprite picture={pictures.field} />}
      />
      <TextButton text="GUILD_31" size={28} width={160} height={80} x={280} onClick="onClickBtnSend" />
    </node>
  </node>,
);
