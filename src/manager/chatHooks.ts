import type { ChatMessage } from '../data/state';
import type { Point } from '../engine';

/** What the push channel needs of the chat; the chat store puts itself here when it loads. */
export interface ChatHooks {
  /** Loads the hub's zone and guild lines anew. */
  reloadHubLines(onEnd: () => void): void;
  addGuildMsg(message: any): void;
  addSocketChatMsg(message: any, channel: ChatTagType): void;
  addMsg(message: any, channel: ChatTagType, uid: number): void;
}

export enum ChatTagType {
  Guild = 1,
  ZoneSelf = 2,
  ZoneAll = 3,
  Private = 4,
}

declare module '../data/EventConst' {
  interface Carried {
    CHAT_VIEW_CHECK_TOGGLE: { type: ChatTagType; uid?: number; pos?: Point };
    /** The partner, 0 for nobody. */
    CHAT_VIEW_CLEAR_PRIVATR_UID: number;
    CHAT_VIEW_ADD_MSG: { msg: ChatMessage; type: ChatTagType };
  }
}

export const chat: ChatHooks = {
  reloadHubLines: (onEnd) => onEnd(),
  addGuildMsg: () => undefined,
  addSocketChatMsg: () => undefined,
  addMsg: () => undefined,
};
