/*
 * Carries the talk in a zone, across zones and between two players. Lists of lines are kept newest
 * first and cut to a fixed length. A private conversation is stored once for both sides, under a
 * key made of their two uids, with a reading time for each. Captains take part without an account:
 * their answer is written together with the question but dated ahead, and what is shown or counted
 * as unread passes a filter on that date.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { ChatPartner } from '../../src/data/state';
import type { ChatLine, Conversation, World } from '../accounts/World';
import { epochSeconds } from '../Clock';
import { captainOf, captains } from '../content/captains';
import { constConfig } from '../content/constants';
import { answers, coastTalk } from '../content/guilds';
import { demand } from '../refuse';
import { personOf } from '../rules/guilds';
import { pick } from '../rules/luck';
import { chatter, lineOf, oneLine } from '../rules/talk';
import type { Routes, Turn } from '../Turn';

const MOST_LINES = 200;
const LONGEST_LINE = 200;
/** The channel across all zones. */
const CROSS = 0;
/** Captains have to find their glasses first. */
const ANSWERS_AFTER_MS = 3000;
const everyCaptain = captains.map(({ uid }) => uid);

/** The text as it was typed, on one line: clients know how to show it. */
export function lineIn({ me, form, now }: Turn): ChatLine {
  const msg = oneLine(form.text('msg'));
  // An empty text is refused like one that is too long, since an empty string is falsy.
  demand(msg && msg.length <= LONGEST_LINE, 'malformed');
  return { at: epochSeconds(now), uid: me.uid, type: 1, headImg: me.headImg, name: me.name, msg };
}

const remember = (lines: ChatLine[], line: ChatLine) => {
  // New lines go to the front, so cutting the length drops the oldest. The minimum matters:
  // setting a length above the present one would pad the list with holes.
  lines.unshift(line);
  lines.length = Math.min(lines.length, MOST_LINES);
};

/**
 * The smaller uid comes first, so both sides arrive at the same conversation: 7 writing to 3 and 3
 * writing to 7 both give "3:7".
 */
const between = (one: number, other: number) => `${Math.min(one, other)}:${Math.max(one, other)}`;
/**
 * The other half of a key: for "3:7" and uid 3 this is 7. It expects a key in which the uid has a
 * part.
 */
const partnerIn = (key: string, uid: number) => Number(key.split(':').find((id) => Number(id) !== uid));
const hasPart = (key: string, uid: number) => key.split(':').includes(String(uid));

/** A captain's answer is written down at once, but said only later. */
const saidBy = (now: number, lines: ChatLine[], uid: number): ChatLine[] =>
  lines
    .filter(({ at, closedBy }) => at <= epochSeconds(now) && closedBy !== uid)
    .map(({ closedBy: _, ...line }) => line);

/** What one puts away stays with the other, until he does so, too. */
function close(world: World, key: string, uid: number): void {
  const talk = world.conversations[key];
  if (!talk) return;
  // Lines the other side has closed already go for good; the rest are marked as closed by this
  // side. If 3 closes first, the lines stay and carry a 3; when 7 closes later, they are dropped.
  // The filter must run before the marking, or the other's mark would be overwritten and the lines
  // would stay.
  talk.lines = talk.lines.filter(({ closedBy }) => !closedBy || closedBy === uid);
  for (const line of talk.lines) line.closedBy = uid;
  delete talk.readAt[uid];
  // A captain never closes his side, so his conversation goes at once. Between players it goes
  // when no line and no reading time is left; an empty one stays while the other still has it
  // open.
  if (captainOf(partnerIn(key, uid)) || talk.lines.length + Object.keys(talk.readAt).length === 0)
    delete world.conversations[key];
}

const unread = ({ lines, readAt }: Conversation, uid: number, now: number) =>
  saidBy(now, lines, uid).some((line) => line.uid !== uid && line.at > (readAt[uid] ?? 0));

export const chatDot = (world: World, uid: number, now: number): number =>
  Number(Object.entries(world.conversations).some(([key, talk]) => hasPart(key, uid) && unread(talk, uid, now)));

/** Those whom the player has heard from, and those whose conversation he has opened himself. */
function partners(turn: Turn): ChatPartner[] {
  return Object.entries(turn.world.conversations)
    .filter(
      ([key, { lines, readAt }]) =>
        hasPart(key, turn.uid) && (saidBy(turn.now, lines, turn.uid).length > 0 || readAt[turn.uid]),
    )
    .flatMap(([key, { lines, readAt }]) => {
      const partner = personOf(turn, partnerIn(key, turn.uid));
      // Somebody who can no longer be found is left out of the list, though the conversation
      // itself stays.
      if (!partner) return [];
      const { u: uid, n: name, h: headImg } = partner;
      const seenAt = readAt[turn.uid] ?? 0;
      const said = saidBy(turn.now, lines, turn.uid);
      // The partner's latest line dates the entry, then the player's own latest, and for a
      // conversation merely opened the time of opening.
      const updateAt = (said.find((line) => line.uid === uid) ?? said[0])?.at ?? seenAt;
      return [{ uid, name, headImg, updateAt, readAt: seenAt }];
    })
    .sort((a, b) => b.updateAt - a.updateAt);
}

export const chat = {
  [ServerMsg.chat_show_zone_msg](turn) {
    const { me, world } = turn;
    const [localChatList, crossChatList] = [me.zone, CROSS].map((channel) => {
      const lines = (world.chats[channel] ??= []);
      chatter(turn, lines, everyCaptain, coastTalk);
      // chatter was handed the stored list itself, so the limit is applied again in case it has
      // grown.
      lines.length = Math.min(lines.length, MOST_LINES);
      return lines;
    });
    return { localChatList, crossChatList };
  },

  [ServerMsg.chat_send_zone_msg](turn) {
    const { me, world, form } = turn;
    const cross = form.oneOf('type', 'local', 'cross') === 'cross';
    if (cross) demand(me.roleLevel >= constConfig.crossServerChatLevel, 'locked');
    const line = lineIn(turn);
    remember((world.chats[cross ? CROSS : me.zone] ??= []), line);
    const push = { a: line.at, u: line.uid, t: line.type, h: line.headImg, n: line.name, m: line.msg };
    for (const { uid, zone } of turn.everybody()) {
      // The sender is skipped because he gets his line back in the answer.
      if (uid !== me.uid && (cross || zone === me.zone))
        turn.push(uid, cross ? 'chat:crossZone' : 'chat:localZone', push);
    }
    return { accessMsg: line.msg };
  },

  [ServerMsg.chat_show_recent_chat]: (turn) => ({
    recentChatList: partners(turn),
    chatDot: chatDot(turn.world, turn.uid, turn.now),
  }),

  [ServerMsg.chat_show_private_msg](turn) {
    const { uid, world, form, now } = turn;
    const fid = form.whole('fid', 1);
    // Leaving here first keeps a talk with oneself or with nobody from being created below.
    if (fid === uid || !personOf(turn, fid)) return { list: [] };
    const talk = (world.conversations[between(uid, fid)] ??= { lines: [], readAt: {} });
    // Opening marks everything said so far as read, and it also lists an empty conversation among
    // the partners.
    talk.readAt[uid] = epochSeconds(now);
    return { list: saidBy(now, talk.lines, uid) };
  },

  [ServerMsg.chat_send_private_msg](turn) {
    const { me, world, form, now } = turn;
    const fid = form.whole('fid', 1);
    const captain = captainOf(fid);
    // A captain has no account, so he is given the sender's zone and passes the check that keeps
    // private talk within one zone.
    const partner = turn.account(fid) ?? (captain && { uid: fid, zone: me.zone });
    demand(partner && partner.uid !== me.uid && partner.zone === me.zone, 'noPlayer');
    const line = lineIn(turn);
    const talk = (world.conversations[between(me.uid, partner.uid)] ??= { lines: [], readAt: {} });
    remember(talk.lines, line);
    talk.readAt[me.uid] = epochSeconds(now);
    if (captain) {
      const said = pick(answers, turn.random)[0];
      // The date lies after the reading time just set. Sent at second 100, the answer is dated
      // 103: hidden until then, and unread from then on. The push below waits equally long.
      const answer = lineOf(captain, said, epochSeconds(now + ANSWERS_AFTER_MS));
      remember(talk.lines, answer);
      const { uid, name, headImg, at } = answer;
      turn.push(me.uid, 'chat:private', { uid, name, headImg, at, privateMsg: answer }, ANSWERS_AFTER_MS);
      return { accessMsg: line.msg };
    }
    const { uid, name, headImg } = me;
    turn.push(partner.uid, 'chat:private', { uid, name, headImg, at: line.at, privateMsg: line });
    return { accessMsg: line.msg };
  },

  [ServerMsg.chat_delete_private_msg]({ uid, world, form }) {
    close(world, between(uid, form.whole('fid', 1)), uid);
  },
  [ServerMsg.chat_delete_all_private_msg]({ uid, world }) {
    // Object.keys makes a list of its own, so close may delete conversations while the loop runs.
    for (const key of Object.keys(world.conversations)) if (hasPart(key, uid)) close(world, key, uid);
  },
} satisfies Routes;
