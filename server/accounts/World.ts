import type { ShipAttack, ShipBattle } from '../../src/data/records';
import { newGuild } from '../rules/guilds';
import { demandShape, filledUp } from './shape';

/** A line of a chat, as the client keeps it. */
export interface ChatLine {
  at: number; // epoch seconds
  uid: number;
  type: number; // 1 talk, 2 a notice of the server
  headImg: number | string;
  name: string;
  msg: string;
  closedBy?: number; // of a private line: who has put it away
}

export interface Conversation {
  lines: ChatLine[]; // newest first
  readAt: Record<string, number>; // player -> epoch seconds up to which they have read
}

/** A chest that somebody asks the others to open. */
export interface GuildAsk {
  uid: number;
  box: number; // from 1
  at: number; // epoch milliseconds
  helpers: number[];
}

/** Members and applicants are players or captains. Moments are epoch milliseconds. */
export interface Guild {
  id: number;
  zone: number;
  name: string;
  icon: number;
  notice: string;
  verify: number;
  level: number; // id of the level needed to join
  grade: number;
  medal: number; // on the way to the next level
  /** Badges that players earned on a day and on the one before. */
  earned: { day: number; today: number; before: number };
  members: { uid: number; post: number }[];
  /** What players have earned for it in a week; captains earn by the clock. */
  contributions: { week: number; by: Record<string, number> };
  requests: { uid: number; at: number }[];
  asks: GuildAsk[];
  lines: ChatLine[]; // newest first
  /** Of today's hunt: damage in all by player, and their single blows, newest first. */
  hunt: { day: number; hurts: Record<string, number>; log: { uid: number; hurt: number }[] };
  tendedAt: number; // up to when its captains have lived
}

/** A week of the guilds' war in a zone, as far as somebody has interfered. Moments are epoch milliseconds. */
export interface War {
  week: number;
  taken: Record<number, { uid: number; since: number; safeUntil: number }>; // battlefield -> holder
  fights: Record<number, { by: number; until: number }>;
}

/** A member of a guild in the tournament, as he was when the round began. */
export interface Ship {
  uid: number;
  name: string;
  head: number | string;
  level: number;
  power: number;
  hero: number;
  hearts: number;
  attacks: number; // left
  loot: number;
  foughtUntil: number; // epoch milliseconds
  log: ShipBattle[];
}

/** A round between a guild and one from another server; both fleets by power. */
export interface Match {
  round: number; // from 0
  begins: number; // epoch milliseconds
  seen: number; // up to when the others have sailed
  own: Ship[];
  enemy: Ship[];
  log: ShipAttack[];
}

/** A guild's tournament of a week. */
export interface Cup {
  week: number;
  isRegistered: boolean;
  round: number; // to be fought, or being fought
  place: number; // final one; 0 while the guild is in
  match: Match | null;
  helpers: number[]; // players who have brought something home
}

/** What belongs to no single player. */
export interface World {
  /** Zone -> lines, newest first; zone 0 is the channel across all zones. */
  chats: Record<string, ChatLine[]>;
  /** "smaller uid:larger uid" -> their talk. */
  conversations: Record<string, Conversation>;
  guilds: Record<string, Guild>;
  wars: Record<string, War>; // by zone
  cups: Record<string, Cup>; // by guild
  /** Up to when everything that falls due by the clock has been done. */
  keptUntil: number;
}

/** A world written by an earlier version gets what was added since. */
export function completedWorld(kept: World): World {
  const world = { ...newWorld(), ...kept };
  demandShape(world, newWorld());
  for (const [id, guild] of Object.entries(world.guilds)) {
    const fresh = newGuild(Number(id), guild.zone, 0);
    demandShape(guild, fresh);
    world.guilds[id] = filledUp(guild, fresh);
  }
  return world;
}

export const newWorld = (): World => ({ chats: {}, conversations: {}, guilds: {}, wars: {}, cups: {}, keptUntil: 0 });
