/*
 * Handles friendships between players of a zone and with the captains, who have no account and
 * stand in where players are few. A request waits in the other player's `requests` until `accept`
 * enters both in each other's lists, while a captain joins at once in `ask`. Gifts run through
 * `donate`, which collects and sends in one step and keeps the days in `sent` and `collected`.
 * Handlers that concern another player change that account directly and push the news to its
 * client, then most answer with a fresh `state`.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { Friend, RankRow } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { dayOf, epochSeconds } from '../Clock';
import { captainOf, captains } from '../content/captains';
import { constConfig } from '../content/constants';
import { Deed } from '../content/deeds';
import { friendGift } from '../content/friends';
import { demand } from '../refuse';
import { battleAgainst, fightersOf } from '../rules/battle';
import { did } from '../rules/deeds';
import { privilege } from '../rules/privileges';
import { captainRival, playerRival, rivalOf } from '../rules/rivals';
import { grant } from '../rules/stock';
import type { Routes, Turn } from '../Turn';

/**
 * A player with this many waiting requests gets no more, and the asker is not told.
 */
const MOST_REQUESTS = 50;
/**
 * Limits both the list of recommendations and the ids taken from one request to all.
 */
const RECOMMENDED = 10;

/** What the gifts between two friends allow today. */
const GiftState = { collect: 1, send: 2, waiting: 3, done: 4 };

function giftState(me: Account, friend: number, now: number): number {
  const { received, sent, collected } = me.friends;
  // A waiting gift comes first, even one from an earlier day. After that, the stored days decide:
  // if today's gift is not sent, 2; if sent but nothing was collected today, 3; if both, 4.
  // Comparing days means that nothing has to be reset at midnight.
  if (received.includes(friend)) return GiftState.collect;
  if (sent[friend] !== dayOf(now)) return GiftState.send;
  return collected[friend] === dayOf(now) ? GiftState.done : GiftState.waiting;
}

/**
 * The meaning of status depends on the list: a GiftState among friends, 0 for a request, and 1 or
 * 2 for a recommendation not yet or already asked.
 */
const entryOf = ({ u, n, l, h, p }: RankRow, seenAt: number, status: number): Friend => ({
  uid: u,
  name: n,
  level: l!,
  headImg: h,
  power: p!,
  at: epochSeconds(seenAt),
  status,
});
const entry = (player: Readonly<Account>, status: number) => entryOf(playerRival(player).row, player.seenAt, status);

/**
 * The privilege adds places to the limit. If it ends, friends above the limit stay, but nobody can
 * be added.
 */
const mayAdd = (me: Account, now: number) =>
  me.friends.list.length < constConfig.friendLimit + privilege(me, now, 'friends');

export const requestDot = (me: Account): number => Number(me.friends.requests.length > 0);
export const donateDot = (me: Account): number => Number(me.friends.received.length > 0);

function state(turn: Turn) {
  const { me, now } = turn;
  // A uid without an account drops out of the list instead of leaving a gap.
  const players = (uids: number[]) => uids.flatMap((uid) => turn.account(uid) ?? []);
  const friend = (uid: number): Friend | [] => {
    const rival = rivalOf(turn, uid);
    // Captains have no account and so no last visit. They appear as seen just now.
    return rival ? entryOf(rival.row, turn.account(uid)?.seenAt ?? now, giftState(me, uid, now)) : [];
  };
  return {
    friendList: me.friends.list.flatMap(friend),
    friendRequests: players(me.friends.requests).map((player) => entry(player, 0)),
    friendUids: me.friends.list,
    requestDot: requestDot(me),
    donateDot: donateDot(me),
  };
}

/**
 * Fellow players of the zone whom the player does not know yet, in an order that changes; captains of the coast where
 * there are too few.
 */
function recommended(turn: Turn) {
  const { me, random } = turn;
  // Those who have asked the player are left out too, as they already stand among the requests.
  const known = [me.uid, ...me.friends.list, ...me.friends.requests];
  const strangers = [...turn.everybody()].filter(({ uid, zone }) => zone === me.zone && !known.includes(uid));
  const turned = <One>(list: readonly One[]): One[] => {
    // Starts at a random place and goes round once: from 5 entries with first at 3, the order is
    // 3, 4, 0, 1, 2. An empty list stays empty.
    const first = Math.floor(random() * list.length);
    return [...list.slice(first), ...list.slice(0, first)].slice(0, RECOMMENDED);
  };
  const isAsked = (player: Readonly<Account>) => player.friends.requests.includes(me.uid);
  const players = turned(strangers).map((player) => entry(player, isAsked(player) ? 2 : 1));
  const others = turned(captains.filter(({ uid }) => !known.includes(uid)));
  const filled = others.map((captain) => entryOf(captainRival(captain, me.zone).row, turn.now, 1));
  // Players come first, so captains fill only the places left up to the limit.
  return { friendRecommends: [...players, ...filled].slice(0, RECOMMENDED) };
}

/** Somebody of the zone whom the player doesn't know yet. */
const isStranger = (turn: Turn, uid: number): boolean =>
  uid !== turn.uid &&
  !turn.me.friends.list.includes(uid) &&
  (!!captainOf(uid) || turn.account(uid)?.zone === turn.me.zone);

function ask(turn: Turn, uid: number): void {
  const { me } = turn;
  // Covers the player's own uid, friends and players of other zones. It also ensures that a uid
  // which is no captain's has an account, on which the lookup below relies.
  demand(isStranger(turn, uid), 'noPlayer');
  if (captainOf(uid)) {
    // Captains are glad of company.
    demand(mayAdd(me, turn.now), 'friendsFull');
    me.friends.list.push(uid);
    return;
  }
  const player = turn.account(uid)!;
  // Asking twice or asking someone with a full inbox does nothing and is not an error, so a
  // request to several goes on with the rest.
  if (player.friends.requests.includes(me.uid) || player.friends.requests.length >= MOST_REQUESTS) return;
  player.friends.requests.push(me.uid);
  turn.push(uid, 'friend:request', entry(me, 0));
  turn.push(uid, 'friend:dot', { requestDot: 1 });
}

function accept(turn: Turn, uid: number): void {
  const { me, now } = turn;
  const player = turn.account(uid);
  demand(player && me.friends.requests.includes(uid), 'noPlayer');
  // The friendship takes a place in both lists, so both need room.
  demand(mayAdd(me, now) && mayAdd(player, now), 'friendsFull');
  // Does the same for each side. If both had asked each other, both requests disappear, and
  // neither list gets a double entry.
  for (const [one, other] of [
    [me, player],
    [player, me],
  ] as const) {
    one.friends.requests = one.friends.requests.filter((asked) => asked !== other.uid);
    if (!one.friends.list.includes(other.uid)) one.friends.list.push(other.uid);
  }
  // The status is worked out from the other player's side, because the entry is shown in that
  // player's list.
  turn.push(uid, 'friend:new', entry(me, giftState(player, me.uid, now)));
}

/** With a gift that still waits: nobody could take it any more. */
function forget({ friends }: Account, uid: number): void {
  friends.list = friends.list.filter((one) => one !== uid);
  friends.received = friends.received.filter((one) => one !== uid);
}

/** Collects the friend's gift, if there is one, and sends one, if that was not done today. */
function donate(turn: Turn, uid: number): number {
  const { me, now } = turn;
  const friend = turn.account(uid);
  // A captain has no account but can be a friend, so either is enough.
  demand((friend || captainOf(uid)) && me.friends.list.includes(uid), 'noPlayer');
  const waits = me.friends.received.includes(uid);
  if (waits) {
    me.friends.received = me.friends.received.filter((from) => from !== uid);
    // The day of collecting is kept, so giftState can tell done from waiting once today's gift is
    // sent.
    me.friends.collected[uid] = dayOf(now);
  }
  if (me.friends.sent[uid] !== dayOf(now)) {
    // Noted before anything else, so a second call on the same day sends nothing and counts no
    // deed.
    me.friends.sent[uid] = dayOf(now);
    did(me, Deed.friendGift);
    // A captain answers a gift with a gift.
    if (!friend) me.friends.received.push(uid);
    else {
      // At most one gift from each friend waits. One left from an earlier day is not doubled by
      // today's.
      if (!friend.friends.received.includes(me.uid)) friend.friends.received.push(me.uid);
      turn.push(uid, 'friend:new', entry(me, giftState(friend, me.uid, now)));
      turn.push(uid, 'friend:dot', { donateDot: 1 });
    }
  }
  // 1 if a gift was collected, otherwise 0. The callers multiply the reward by it.
  return Number(waits);
}

/**
 * Multiplies each amount of one gift by the number collected: 3 gifts of 1 bread give 3 bread in a
 * single grant.
 */
const gifts = (turn: Turn, count: number) =>
  grant(turn.me, Object.fromEntries(Object.entries(friendGift).map(([key, amount]) => [key, amount * count])));

export const friends = {
  [ServerMsg.friend_show]: (turn) => ({ ...state(turn), ...recommended(turn) }),
  [ServerMsg.friend_refresh_recommend]: recommended,

  [ServerMsg.friend_request](turn) {
    ask(turn, turn.form.whole('fid', 1));
    return state(turn);
  },
  [ServerMsg.friend_request_all](turn) {
    const { me, now, form } = turn;
    // Whoever can't be asked any more is no reason to ask nobody.
    const strangers = form
      .ids('fids')
      .slice(0, RECOMMENDED)
      .filter((uid) => isStranger(turn, uid));
    // Players can be asked even with a full list, since they take a place only on accepting. The
    // refusal comes when there is no room and nobody but captains, or nobody at all, is left to
    // ask.
    demand(mayAdd(me, now) || strangers.some((uid) => !captainOf(uid)), 'friendsFull');
    // Room is checked anew for each captain, because those added before have taken places.
    for (const uid of strangers) if (!captainOf(uid) || mayAdd(me, now)) ask(turn, uid);
    return state(turn);
  },

  [ServerMsg.friend_accept](turn) {
    accept(turn, turn.form.whole('fid', 1));
    return state(turn);
  },
  [ServerMsg.friend_accept_all](turn) {
    const { me, now } = turn;
    demand(mayAdd(me, now), 'friendsFull');
    // Those who find no room, here or with the asker, keep waiting.
    for (const uid of [...me.friends.requests]) {
      // Checked before each one, since accept would refuse and end the whole round at the first
      // friend without room.
      if (mayAdd(me, now) && mayAdd(turn.account(uid)!, now)) accept(turn, uid);
    }
    return state(turn);
  },
  [ServerMsg.friend_reject](turn) {
    const uid = turn.form.whole('fid', 1);
    turn.me.friends.requests = turn.me.friends.requests.filter((asked) => asked !== uid);
    return state(turn);
  },
  [ServerMsg.friend_reject_all](turn) {
    turn.me.friends.requests = [];
    return state(turn);
  },

  [ServerMsg.friend_del](turn) {
    const { me, form } = turn;
    const fid = form.whole('fid', 1);
    demand(me.friends.list.includes(fid), 'noPlayer');
    // Missing for a captain, in which case only the player's own side has to be cleared.
    const friend = turn.account(fid);
    forget(me, fid);
    if (friend) {
      forget(friend, me.uid);
      turn.push(fid, 'friend:del', { fid: me.uid });
      // Worked out after forget, as the removed gift may have been the last one waiting.
      turn.push(fid, 'friend:dot', { donateDot: donateDot(friend) });
    }
    return state(turn);
  },

  [ServerMsg.friend_donate](turn) {
    const count = donate(turn, turn.form.whole('fid', 1));
    return { rewards: gifts(turn, count), ...state(turn) };
  },
  [ServerMsg.friend_donate_all](turn) {
    // Goes through every friend, then grants the sum once. Friends already served today add 0.
    const count = turn.me.friends.list.reduce((sum, uid) => sum + donate(turn, uid), 0);
    return { rewards: gifts(turn, count), ...state(turn) };
  },

  /** A friendly fight changes nothing, so there is no start and no end. */
  [ServerMsg.friend_fight_show](turn) {
    const { me, form, now } = turn;
    const rival = rivalOf(turn, form.whole('op', 1));
    demand(rival, 'noPlayer');
    const heroes = fightersOf(me, me.story.troop);
    // Both sides need at least one fighter, or there would be nothing to play out.
    demand(heroes.length && rival.heroes.length, 'noTroop');
    const face = { avatar: rival.row.h, level: rival.row.l! };
    return { ...battleAgainst(rival.heroes, now, face), heroes, myHeroes: { heroes } };
  },
} satisfies Routes;
