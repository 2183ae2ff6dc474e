/** A line of a chat, as the client keeps it. */
export interface ChatLine {
  at: number; // epoch seconds
  uid: number;
  type: number; // 1 talk, 2 a notice of the server
  headImg: number | string;
  name: string;
  msg: string;
}

export interface Conversation {
  lines: ChatLine[]; // newest first
  readAt: Record<string, number>; // player -> epoch seconds up to which they have read
}

/** What belongs to no single player. */
export interface World {
  /** Zone -> lines, newest first; zone 0 is the channel across all zones. */
  chats: Record<string, ChatLine[]>;
  /** "smaller uid:larger uid" -> their talk. */
  conversations: Record<string, Conversation>;
}

export const newWorld = (): World => ({ chats: {}, conversations: {} });
