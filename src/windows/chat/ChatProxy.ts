/** The messages of every channel: what the server sent lies in the game data, what is shown in lists of this store. */
import { EventCenter } from '../../base/EventCenter';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import type { ChatMessage } from '../../data/state';
import { FuncMain, FuncModel, isUnlockFunction } from '../../data/unlock';
import { type Component, escapeRich } from '../../engine';
import { type Act, act, ask } from '../../manager/act';
import { ChatTagType, chat } from '../../manager/chatHooks';
import { features } from '../../manager/features';
import { perLogin } from '../../manager/network/session';
import { serverNow } from '../../module/tools/time';

export { ChatTagType };

export enum ChatMsgType {
  Talk = 1,
  SystemTip,
}

export interface Message {
  at: number; // epoch seconds
  uid: number;
  type: ChatMsgType;
  headImg: number | string;
  name: string;
  msg: string;
  showTimeLine?: boolean;
  /** Only on the copies that several channels are merged into. */
  tagType?: ChatTagType;
}

export const emojiLength = 16;
const EMOJI_SIZE = 30;
const MOST_SHOWN = 100;

type PublicTag = Exclude<ChatTagType, ChatTagType.Private>;

const shown = perLogin(() => ({
  [ChatTagType.Guild]: [] as Message[],
  [ChatTagType.ZoneSelf]: [] as Message[],
  [ChatTagType.ZoneAll]: [] as Message[],
  /** By partner. */
  private: {} as Record<number, Message[]>,
}));

const sources: Record<PublicTag, () => ChatMessage[]> = {
  [ChatTagType.Guild]: () => GameData.GuildData.guildMsgList,
  [ChatTagType.ZoneSelf]: () => GameData.ChatLocalData,
  [ChatTagType.ZoneAll]: () => GameData.ChatCrossData,
};

const unlocks: Record<ChatTagType, () => boolean> = {
  [ChatTagType.Guild]: () => !!GameData.PlayerData.guildId,
  [ChatTagType.ZoneSelf]: () => isUnlockFunction(FuncModel.Main, FuncMain.Chat),
  [ChatTagType.Private]: () => isUnlockFunction(FuncModel.Main, FuncMain.Chat),
  [ChatTagType.ZoneAll]: () => GameData.PlayerData.roleLevel >= DataCfg.constConfig.crossServerChatLevel,
};

/** All lists run from the newest message on. */
export const ChatProxy = {
  isUnlockChat: (tag: ChatTagType): boolean => unlocks[tag]?.() ?? false,

  /** What the server sent, and what came since. */
  getMsgDataList(tag: ChatTagType, uid = 0): Message[] {
    const list = tag === ChatTagType.Private ? (GameData.ChatPrivateDatas[uid] ??= []) : sources[tag]();
    return (Array.isArray(list) ? list : []) as Message[];
  },

  /** What is shown: at most a hundred messages. The list stays the same one. */
  getChatListByType: (tag: ChatTagType, uid = 0): Message[] =>
    tag === ChatTagType.Private ? (shown.now.private[uid] ??= []) : shown.now[tag],

  /** An own message, not yet in any list. */
  getChatMsgData(msg: string): Message {
    const { uid, headImg, name } = GameData.PlayerData;
    return { at: Math.floor(serverNow() / 1000), uid, type: ChatMsgType.Talk, headImg, name, msg };
  },

  addMsg(message: Message, tag: ChatTagType, uid = 0): void {
    message.showTimeLine = false;
    const view = ChatProxy.getChatListByType(tag, uid);
    const stored = ChatProxy.getMsgDataList(tag, uid);
    stored.unshift(message);
    stored.length = Math.min(stored.length, MOST_SHOWN);
    view.unshift(message);
    if (view.length <= MOST_SHOWN) return;
    view.length = MOST_SHOWN;
    // Where the past is cut off, the last message says how old it is.
    view.at(-1)!.showTimeLine = true;
  },

  updateMsgList(tag: ChatTagType, uid = 0): void {
    const view = ChatProxy.getChatListByType(tag, uid);
    const messages = ChatProxy.getMsgDataList(tag, uid).slice(0, MOST_SHOWN);
    for (const message of messages) {
      message.showTimeLine = false;
      message.type ||= ChatMsgType.Talk;
    }
    view.splice(0, view.length, ...messages);
  },

  /** Empties what is shown; without a partner, of all private conversations. */
  cleanMsgList(tag: ChatTagType, uid = 0): void {
    if (tag === ChatTagType.Private && !uid) shown.now.private = {};
    else ChatProxy.getChatListByType(tag, uid).length = 0;
  },

  /** The hub's dot: somebody wrote to the player alone and was not read yet. */
  updateDot(): void {
    GameData.PlayerData.chatDot = GameData.ChatRecentPlayersData.some(({ updateAt, readAt }) => updateAt > readAt);
    EventCenter.dispatchEvent(EventConst.UPDATE_DOT);
  },

  /** The messages of several channels as copies in one list. */
  getChatListByTypes: (...tags: PublicTag[]): Message[] =>
    tags
      .flatMap((tagType) => shown.now[tagType].map((message) => ({ ...message, tagType })))
      .sort((a, b) => b.at - a.at),

  /** A message as rich text: pieces such as "|emoji3|" are pictures, everything else stands as it was written. */
  getContent: (text: string | undefined, size = EMOJI_SIZE): string =>
    (text ?? '')
      .split('|')
      .map((piece) => {
        const emoji = piece.startsWith('emoji') ? Number.parseInt(piece.slice('emoji'.length), 10) : -1;
        return emoji >= 0 && emoji < emojiLength
          ? `<img src='images/chat/chat_emoji_${emoji}' width=${size} height=${size}/>`
          : escapeRich(piece);
      })
      .join(''),
};

/** Fetches a private conversation. That alone marks it as read on the server, so it is done for each answer, too. */
export function readPrivate(owner: Component, uid: number, request: Pick<Act, 'quiet' | 'then'>): void {
  act(owner, {
    get: ServerMsg.chat_show_private_msg,
    body: { fid: uid },
    keep: ({ list = [] }) => {
      // Lines that are on the screen stay the same ones, so that the list keeps its place.
      const known = ChatProxy.getMsgDataList(ChatTagType.Private, uid);
      const isSame = (a: Message, b: Message) => a.at === b.at && a.uid === b.uid && a.msg === b.msg;
      const lines = list as Message[];
      GameData.ChatPrivateDatas[uid] = lines.map((line) => known.find((one) => isSame(one, line)) ?? line);
      ChatProxy.updateMsgList(ChatTagType.Private, uid);
      const partner = GameData.ChatRecentPlayersData.find((one) => one.uid === uid);
      if (partner) partner.readAt = partner.updateAt;
      ChatProxy.updateDot();
    },
    ...request,
  });
}

/** Loads the lists that the hub shows. `onEnd` does not come when one of them cannot be had. */
export function initChatMsg(onEnd?: () => void): void {
  ask({
    get: ServerMsg.chat_show_zone_msg,
    quiet: true,
    done: () => {
      ChatProxy.updateMsgList(ChatTagType.ZoneSelf);
      if (ChatProxy.isUnlockChat(ChatTagType.ZoneAll)) ChatProxy.updateMsgList(ChatTagType.ZoneAll);
      if (!ChatProxy.isUnlockChat(ChatTagType.Guild)) {
        ChatProxy.cleanMsgList(ChatTagType.Guild);
        onEnd?.();
        return;
      }
      ask({
        get: ServerMsg.guild_show,
        quiet: true,
        done: () => {
          ChatProxy.updateMsgList(ChatTagType.Guild);
          onEnd?.();
        },
      });
    },
  });
}

/** After the player has come into a guild or left one. */
export const reloadHubChat = (): void => initChatMsg(() => EventCenter.dispatchEvent(EventConst.CHAT_MAIN_UPDATE));

Object.assign(chat, {
  reloadHubLines: initChatMsg,
  addGuildMsg: (message: Message) => ChatProxy.addMsg({ ...message, type: message.type || 1 }, ChatTagType.Guild),
  addSocketChatMsg: ({ a, u, t, h, n, m }: Record<string, any>, tag: ChatTagType) =>
    ChatProxy.addMsg({ at: a, uid: u, type: t || ChatMsgType.Talk, headImg: h, name: n, msg: m }, tag),
  addMsg: ChatProxy.addMsg,
});
features.isUnlockPrivateChat = () => ChatProxy.isUnlockChat(ChatTagType.Private);
