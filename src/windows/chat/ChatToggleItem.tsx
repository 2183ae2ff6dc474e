/*
 * Draws the two kinds of buttons beside the conversation: tabs for the shared channels and heads
 * for private partners. Neither switches the channel itself; a tap leads to a
 * CHAT_VIEW_CHECK_TOGGLE event, which the chat view handles. A tab sends it straight away, while a
 * head goes through readPrivate first and sends it from the callback. What is marked as chosen
 * comes from the view, through setCheck for tabs and through isCheck in the row data for heads.
 */
import { BaseItem } from '../../base/BaseItem';
import { EventCenter } from '../../base/EventCenter';
import { CommonHead } from '../../common/CommonHead';
import { Heading, Words } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import type { ChatPartner } from '../../data/state';
import { type Label, type Node, prefab, Sprite } from '../../engine';
import { ComButton } from '../../module/exBtn/ComButton';
import { setText } from '../../module/i18n/LocalizedLabel';
import type { TextKey } from '../../module/i18n/TextKey';
import { StaticFunc } from '../../module/tools/StaticFunc';
import { ChatProxy, ChatTagType, readPrivate } from './ChatProxy';

export const channelNames: Record<Exclude<ChatTagType, ChatTagType.Private>, TextKey> = {
  [ChatTagType.ZoneSelf]: 'UI_CHAT_1',
  [ChatTagType.ZoneAll]: 'UI_CHAT_2',
  [ChatTagType.Guild]: 'UI_CHAT_3',
};
const NAME_LENGTH = 10;

/** A channel for many. */
export class ChatTab extends BaseItem {
  back!: Sprite;
  nameLab!: Label;
  lock!: Node;
  tagType: Exclude<ChatTagType, ChatTagType.Private> = ChatTagType.ZoneSelf;
  private isChosen = false;

  /**
   * Besides the mark, this looks up the lock again, so a channel that has opened meanwhile loses
   * its lock the next time the view calls it. The result is kept in isChosen for onClickBtnItem.
   */
  setCheck(chosen: ChatTagType): void {
    this.isChosen = chosen === this.tagType;
    this.back.picture = this.isChosen ? pictures.tabOn : pictures.tabOff;
    setText(this.nameLab, channelNames[this.tagType]);
    this.lock.active = !ChatProxy.isUnlockChat(this.tagType);
  }

  onClickBtnItem() {
    if (this.isChosen) return false;
    EventCenter.dispatchEvent(EventConst.CHAT_VIEW_CHECK_TOGGLE, { type: this.tagType });
  }
}
prefab(
  ChatTab,
  <ComButton width={124} height={76} isLockRepeat={false} onClick="onClickBtnItem" with={<Sprite bind="back" />}>
    <Heading bind="nameLab" size={24} width={112} height={40} />
    <Sprite bindNode="lock" picture={pictures.lock} width={28} height={28} x={46} y={22} active={false} />
  </ComButton>,
);

export interface PartnerRow extends ChatPartner {
  isCheck: boolean;
}

/** Somebody whom the player talks with alone. */
export class ChatToggleItem extends BaseItem<PartnerRow> {
  light!: Node;
  head!: CommonHead;
  nameLab!: Label;
  dot!: Node;

  override onData(): void {
    const { headImg, name, isCheck, updateAt, readAt } = this.data;
    this.light.active = isCheck;
    this.head.init({ headIcon: headImg });
    this.nameLab.text = StaticFunc.ReplaceCharEx(name, NAME_LENGTH, '...');
    this.nameLab.node.color = isCheck ? colors.ink : colors.cream;
    // The open conversation has no dot, whatever its times are. Elsewhere updateAt 200 with readAt
    // 100 gives a dot, and equal times give none.
    this.dot.active = !isCheck && updateAt > readAt;
  }

  onClickBtnItem(): void {
    const { uid } = this.data;
    readPrivate(this, uid, {
      then: () => {
        // Measured in the callback and not at the tap, so it is where the head stands when the
        // event goes out. The view uses it to place the menu when this partner is already open.
        const pos = this.node.toWorld({ x: 0, y: 0 });
        EventCenter.dispatchEvent(EventConst.CHAT_VIEW_CHECK_TOGGLE, { type: ChatTagType.Private, uid, pos });
      },
    });
  }
}

export default prefab(
  ChatToggleItem,
  <ComButton width={124} height={124} isLockRepeat={false} onClick="onClickBtnItem">
    <Sprite bindNode="light" picture={pictures.tabOn} width={122} height={122} />
    <CommonHead bind="head" scale={0.78} y={12} />
    <Words bind="nameLab" size={19} width={116} height={26} y={-44} color={colors.cream} />
    <Sprite bindNode="dot" picture={pictures.redDot} width={30} height={30} x={42} y={46} />
  </ComButton>,
);
