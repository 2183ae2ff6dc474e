/*
 * Answers the requests about guilds: finding, founding, entering, running and leaving one, the
 * daily draw, the chests that members open for each other, and the hunt. Handlers look up the
 * player's guild, check post and state, change account and guild, tell the others by push, and
 * answer with records built by the functions above them. Daily things carry the number of their
 * day and lapse when it no longer matches, instead of being reset. Whoever leaves must go through
 * `withdraw` before his membership ends, because it still looks up his guild.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { Amounts } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import type { Guild, GuildAsk } from '../accounts/World';
import { dayOf } from '../Clock';
import { captainOf } from '../content/captains';
import { constConfig } from '../content/constants';
import { Deed } from '../content/deeds';
import {
  ASK_PAUSE_SECONDS,
  askBoxes,
  BADGES,
  beastOn,
  guildHuntingRewards,
  guildJoinLimits,
  guildSignDraws,
  HUNT_LIFE,
  huntBoss,
  huntBox,
  huntSpoils,
  JoinType,
  medalsFor,
  Post,
} from '../content/guilds';
import { namesOf } from '../content/names';
import { gather } from '../content/series';
import { demand, refuse } from '../refuse';
import { battleAgainst, beginBattle, chosenTroop, endBattle, ownTroop, strongestPower } from '../rules/battle';
import { did } from '../rules/deeds';
import {
  basicOf,
  CONSIDERS_MS,
  captainHurt,
  considerRequests,
  demandPost,
  disband,
  dropRequests,
  earnMedals,
  guildsOf,
  huntOf,
  huntRanking,
  isFull,
  join,
  leave,
  masterOf,
  membersOf,
  newGuild,
  nextGuildId,
  ownGuild,
  personOf,
  postOf,
  requestDot,
  say,
  tellMembers,
  tellOfficers,
  tend,
} from '../rules/guilds';
import { endFight, leaveField } from '../rules/guildWar';
import { gvgRecord } from '../rules/gvg';
import { byWeight, placeByWeight } from '../rules/luck';
import { sendMail } from '../rules/mail';
import { enemyTroop, heroRecord } from '../rules/stats';
import { grant, pay } from '../rules/stock';
import { oneLine } from '../rules/talk';
import type { Routes, Turn } from '../Turn';
import { lineIn } from './chat';
import { tellMap, warInfo } from './guildWar';
import { cleanName } from './player';

const NOTICE_LENGTH = 100;
const RECOMMENDED = 8;
const LOG_LENGTH = 50;
/** How a listed guild stands towards the player. */
const Status = { canJoin: 1, canApply: 2, applied: 3, cannot: 4 };

// What the player may do today

const maySign = (me: Account, now: number) => me.guild.id > 0 && me.guild.signedDay !== dayOf(now);
/**
 * A hunt of an earlier day reads as a fresh one: best 0 and no boxes, but with the troop kept.
 * This is a new object that nobody has stored; the end of a fight writes it to the account.
 */
const ownHunt = ({ guild }: Account, now: number) =>
  guild.hunt.day === dayOf(now) ? guild.hunt : { ...guild.hunt, day: dayOf(now), best: 0, boxes: [] };
/**
 * Best 0 stands for not having hunted today, so the dot goes out after the first fight, however
 * weak it was.
 */
export const guildDot = (me: Account, now: number): number =>
  Number(maySign(me, now) || (me.guild.id > 0 && ownHunt(me, now).best === 0));

// Records

function statusOf({ me }: Turn, guild: Guild): number {
  // This comes first, so a waiting request still shows as applied when the guild has filled up or
  // closed since.
  if (guild.requests.some(({ uid }) => uid === me.uid)) return Status.applied;
  // The guild's level picks the row that holds the least team level for entry; it is one of the
  // settings that the master chooses.
  const least = guildJoinLimits[guild.level - 1]!.teamLevel;
  if (guild.verify === JoinType.closed || isFull(guild) || me.roleLevel < least) return Status.cannot;
  return guild.verify === JoinType.auto ? Status.canJoin : Status.canApply;
}

const entry = (turn: Turn, guild: Guild) => ({
  guildBasic: basicOf(guild, turn.uid),
  status: statusOf(turn, guild),
  verify: guild.verify,
});

/** Those that the player can join come first; within them the order changes. */
function recommended(turn: Turn) {
  // The luck is drawn once for each guild before sorting, since a comparison that drew anew each
  // time would contradict itself.
  const entries = guildsOf(turn).map((guild) => ({ ...entry(turn, guild), luck: turn.random() }));
  const isOpen = ({ status }: { status: number }) => Number(status !== Status.cannot);
  entries.sort((a, b) => isOpen(b) - isOpen(a) || a.luck - b.luck);
  return { guildRecommendList: entries.slice(0, RECOMMENDED).map(({ luck: _, ...rest }) => rest) };
}

/**
 * Boxes are numbered from 1.
 */
const askNeed = ({ box }: GuildAsk) => askBoxes[box - 1]!.need;
const isOpened = (ask: GuildAsk) => ask.helpers.length >= askNeed(ask);

function askState(turn: Turn, guild: Guild) {
  const { me, now, uid } = turn;
  const own = guild.asks.find((ask) => ask.uid === uid);
  // The player's own chest stays in the list until it is full; those of others vanish once he has
  // helped.
  const shown = guild.asks.filter((ask) => !isOpened(ask) && !ask.helpers.includes(uid));
  return {
    guildAskList: shown.flatMap((ask) => {
      const person = personOf(turn, ask.uid);
      // A chest whose owner can't be found is left out of the list.
      if (!person) return [];
      const box = { boxId: ask.box, currentTime: ask.helpers.length, needTime: askNeed(ask) };
      return [{ uid: ask.uid, name: person.n, headImg: person.h, ...box, rewards: askBoxes[ask.box - 1]!.rewards }];
    }),
    guildAskCoolDown: Math.max(0, Math.ceil(ASK_PAUSE_SECONDS - (now - me.guild.askedAt) / 1000)),
    guildAskExist: Number(!!own),
    guildAskFullDot: Number(!!own && isOpened(own)),
  };
}

/** Everything that the guild's windows show. */
export function guildState(turn: Turn) {
  const { me, now, uid } = turn;
  // Due requests are settled before the guild's number is read, so that an entry granted just now
  // already shows in this answer.
  considerRequests(turn);
  if (!me.guild.id) {
    return { guildBasic: basicOf(undefined, uid), ...recommended(turn), guildMsgList: [], guildAskList: [], ...rested };
  }
  const guild = ownGuild(turn);
  // The mark is read and cleared at once, so one answer after entry carries firstJoinGuild and
  // later ones don't.
  const isNew = me.guild.isNew;
  me.guild.isNew = false;
  return {
    guildBasic: basicOf(guild, uid),
    guildMember: membersOf(turn, guild),
    guildRequestDot: requestDot(guild, uid),
    ...askState(turn, guild),
    guildSignDot: Number(maySign(me, now)),
    guildMsgList: guild.lines,
    ...(isNew && { firstJoinGuild: 1 }),
    guildRank: huntRanking(turn).find(({ gid }) => gid === guild.id)!.rank,
    maxHurt: ownHunt(me, now).best,
    warInfo: warInfo(turn),
    gvg: gvgRecord(turn, guild),
  };
}
/**
 * Spread into the answer for players without a guild, to clear what their windows showed before.
 * It stands below its user, which works because `guildState` runs after the module has loaded.
 */
const rested = {
  guildMember: [],
  guildRequestDot: 0,
  guildAskFullDot: 0,
  guildAskExist: 0,
  guildSignDot: 0,
  gvgDot: 0,
};

const roster = (turn: Turn, guild: Guild) => ({
  guildBasic: basicOf(guild, turn.uid),
  guildMember: membersOf(turn, guild),
});

function requestList(turn: Turn, guild: Guild) {
  // Applicants without a record are dropped, and `seenAt` is kept out of the answer.
  const people = guild.requests.flatMap(({ uid }) => personOf(turn, uid) ?? []);
  return { guildRequestList: people.map(({ seenAt: _, ...person }) => person) };
}

// Forms

function noticeIn({ form }: Turn): string {
  const notice = oneLine(form.text('notice'));
  // Spreading counts whole code points, so a character that takes two units in a string counts as
  // one.
  demand([...notice].length <= NOTICE_LENGTH, 'malformed');
  return notice;
}

function settingsIn(turn: Turn) {
  const { form } = turn;
  const icon = form.whole('icon', 1);
  const verify = form.whole('verify', JoinType.auto);
  const level = form.whole('level', 1);
  // `verify` was read with auto as its lower bound, so this closes the range; a level counts if
  // the table has a row for it.
  demand(icon <= BADGES && verify <= JoinType.closed && guildJoinLimits[level - 1], 'malformed');
  return { icon, verify, level, notice: noticeIn(turn) };
}

function freeName(turn: Turn): string {
  const name = cleanName(turn.form.text('name'));
  // A guild blocks its name in every language, compared in lower case: with Herons founded, herons
  // is taken as well.
  const taken = guildsOf(turn).flatMap((guild) => namesOf(guild.name).map((one) => one.toLowerCase()));
  demand(!taken.includes(name.toLowerCase()), 'nameTaken');
  return name;
}

function guildIn(turn: Turn): Guild {
  const guild = guildsOf(turn).find(({ id }) => id === turn.form.whole('gid', 1));
  demand(guild, 'guildGone');
  return guild;
}

// The hunt

function huntInfo(turn: Turn) {
  const { me, now } = turn;
  const { best, boxes, troop } = ownHunt(me, now);
  const ranking = huntRanking(turn);
  // 0 stands for no guild or no place in the ranking.
  const place = ranking.find(({ gid }) => gid === me.guild.id)?.rank ?? 0;
  return {
    guildHuntingInfo: {
      bossSort: beastOn(dayOf(now)).bossSort,
      maxHurt: best,
      rankInfo: ranking
        .filter(({ hurt }) => hurt > 0)
        .slice(0, 3)
        .map(({ name, hurt }) => ({ name, hurt })),
      troop: chosenTroop(me, troop),
      hurtRewardGot: Object.fromEntries(boxes.map((box) => [box, 1])),
    },
    guildRank: place,
  };
}

/** Of the player's guild. */
export const placeInHunt = (turn: Turn): number => huntInfo(turn).guildRank;

export const guild = {
  [ServerMsg.guild_show]: guildState,
  [ServerMsg.guild_refresh](turn) {
    demand(!turn.me.guild.id, 'inGuild');
    return recommended(turn);
  },

  [ServerMsg.guild_search](turn) {
    const wanted = turn.form.text('gid').trim().toLowerCase();
    // Digits alone must match a guild's number exactly, while other text may be any part of one of
    // its names. Thus Heron finds Herons, but 12 doesn't find guild 123. Empty text finds nothing.
    const found = guildsOf(turn).filter(
      ({ id, name }) =>
        String(id) === wanted ||
        (wanted && !/^\d+$/.test(wanted) && namesOf(name).some((one) => one.toLowerCase().includes(wanted))),
    );
    return { guildSearchList: found.map((one) => ({ ...entry(turn, one), guildMember: membersOf(turn, one) })) };
  },

  [ServerMsg.guild_create](turn) {
    const { me, uid, now, world } = turn;
    demand(!me.guild.id, 'inGuild');
    // Name and settings are checked before the diamonds are paid.
    const name = freeName(turn);
    const settings = settingsIn(turn);
    pay(me, { diamond: constConfig.guildCreateCostDiamond });
    const id = nextGuildId(turn);
    // The order of the spreads matters: the chosen name, settings and master replace what
    // `newGuild` filled in.
    world.guilds[id] = { ...newGuild(id, me.zone, now), name, ...settings, members: [{ uid, post: Post.master }] };
    // The founder's requests to other guilds lapse, so none of them can still take him in.
    for (const other of guildsOf(turn)) dropRequests(turn, other, [uid]);
    Object.assign(me.guild, { id, isNew: true });
    return guildState(turn);
  },

  [ServerMsg.guild_join](turn) {
    const { me, uid, now } = turn;
    demand(!me.guild.id, 'inGuild');
    const wanted = guildIn(turn);
    const status = statusOf(turn, wanted);
    // The same status has several causes, so a full guild gets its own message; closed or too
    // demanding ones answer with locked.
    demand(status !== Status.cannot, isFull(wanted) ? 'guildFull' : 'locked');
    if (status === Status.canJoin) {
      tend(turn, wanted);
      join(turn, wanted, uid);
      return guildState(turn);
    }
    // Someone who has applied already falls through to the empty answer, so a repeated request
    // adds no second entry.
    if (status === Status.canApply) {
      wanted.requests.push({ uid, at: now });
      // Captains take their time; the player hears of it then.
      if (captainOf(masterOf(wanted))) turn.push(uid, 'guild:join', '', CONSIDERS_MS + 1000);
      tellOfficers(turn, wanted);
    }
    return {};
  },

  [ServerMsg.guild_member_list]: (turn) => roster(turn, ownGuild(turn)),

  [ServerMsg.guild_update](turn) {
    const own = ownGuild(turn);
    demandPost(own, turn.uid, Post.master);
    // The settings hold no name, so this leaves it alone; renaming has its own route and price.
    Object.assign(own, settingsIn(turn));
    tellMembers(turn, own, 'guild:basic');
    return { guildBasic: basicOf(own, turn.uid) };
  },
  [ServerMsg.guild_rename](turn) {
    const own = ownGuild(turn);
    demandPost(own, turn.uid, Post.master);
    // A taken name is refused before the price is paid.
    const name = freeName(turn);
    pay(turn.me, { diamond: constConfig.guildRenameCostDiamond });
    own.name = name;
    tellMembers(turn, own, 'guild:basic');
    return { guildBasic: basicOf(own, turn.uid) };
  },

  /** The master's way out ends the guild. */
  [ServerMsg.guild_quit](turn) {
    const own = ownGuild(turn);
    if (masterOf(own) === turn.uid) {
      // The name may be typed in any of the guild's languages, but must match it fully.
      demand(namesOf(own.name).includes(turn.form.text('name')), 'badName');
      // Everybody's gains are settled while the guild still exists, since their full chests are
      // looked up in it.
      for (const { uid } of own.members) withdraw(turn, uid);
      disband(turn, own);
    } else {
      // First his gains, then his membership: after `leave` his chest could no longer be found
      // through his guild.
      withdraw(turn, turn.uid);
      leave(turn, own, turn.uid);
    }
    return guildState(turn);
  },

  [ServerMsg.guild_request_record](turn) {
    const own = ownGuild(turn);
    demandPost(own, turn.uid, Post.elite);
    return requestList(turn, own);
  },
  [ServerMsg.guild_verify_request](turn) {
    const { form, uid } = turn;
    const own = ownGuild(turn);
    demandPost(own, uid, Post.elite);
    // The numbers are copied out first, so the loop doesn't hang on the list of requests while
    // entries change it.
    const asked = form.flag('all') ? own.requests.map((request) => request.uid) : [form.whole('fid', 1)];
    const agree = form.flag('agree');
    for (const applicant of asked) {
      if (agree && isFull(own)) {
        // Whoever finds no room keeps waiting.
        if (asked.length === 1) refuse('guildFull');
        break;
      }
      // An applicant may have withdrawn or joined elsewhere meanwhile; he is passed over without
      // an error.
      const waits = own.requests.some((request) => request.uid === applicant);
      if (agree && waits) join(turn, own, applicant);
    }
    // A refusal removes the requests of all who were asked about, with or without a free place.
    if (!agree) dropRequests(turn, own, asked);
    return { ...requestList(turn, own), ...roster(turn, own), guildRequestDot: requestDot(own, uid) };
  },

  [ServerMsg.guild_update_post](turn) {
    const { form, uid } = turn;
    const own = ownGuild(turn);
    demandPost(own, uid, Post.master);
    const member = own.members.find((one) => one.uid === form.whole('fid', 1));
    const post = form.whole('position', Post.master);
    // Posts run from master, the lowest number, to member, the highest. The master can't name
    // himself, so he can't give up his post without a successor.
    demand(member && member.uid !== uid && post <= Post.member, 'noPlayer');
    // The old master steps down in the same request, so the guild keeps exactly one.
    if (post === Post.master) own.members.find((one) => one.uid === uid)!.post = Post.member;
    member.post = post;
    tellMembers(turn, own, 'guild:basic');
    return roster(turn, own);
  },
  [ServerMsg.guild_remove](turn) {
    const { form, uid } = turn;
    const own = ownGuild(turn);
    const fid = form.whole('fid', 1);
    const [mine, theirs] = [postOf(own, uid), postOf(own, fid)];
    demand(theirs > 0 && fid !== uid, 'noPlayer');
    // The master may remove anybody else, an elite just plain members.
    demand(mine === Post.master || (mine === Post.elite && theirs === Post.member), 'noRight');
    withdraw(turn, fid);
    leave(turn, own, fid);
    // Captains are no players with a client, so there is nobody to notify.
    if (!captainOf(fid)) turn.push(fid, 'guild:remove');
    return roster(turn, own);
  },

  [ServerMsg.guild_sign](turn) {
    const { me, uid, now, random } = turn;
    const own = ownGuild(turn);
    demand(maySign(me, now), 'claimed');
    // Marks today as used; `maySign` compares this day and refuses a second draw.
    me.guild.signedDay = dayOf(now);
    did(me, Deed.guildSign);
    earnMedals(own, now, medalsFor.sign, uid);
    const drawn = byWeight(guildSignDraws, ({ weight }) => weight, random);
    return { rewards: grant(me, { [drawn.latticeType]: drawn.num }), guildSignDot: 0, guildBasic: basicOf(own, uid) };
  },

  [ServerMsg.guild_send](turn) {
    const own = ownGuild(turn);
    const line = lineIn(turn);
    say(own, line);
    tellMembers(turn, own, 'guild:chat', 0, line);
    return { accessMsg: line.msg };
  },

  [ServerMsg.guild_ask_list]: (turn) => askState(turn, ownGuild(turn)),
  [ServerMsg.guild_ask](turn) {
    const { me, uid, now, random } = turn;
    const own = ownGuild(turn);
    const state = askState(turn, own);
    // Both must hold: the pause is over and no chest of his own is open or waiting to be fetched.
    // A full chest therefore blocks a new one until its reward is taken.
    demand(state.guildAskCoolDown === 0 && !state.guildAskExist, 'cooling');
    // The draw gives a place from 0, the boxes count from 1.
    const box =
      1 +
      placeByWeight(
        askBoxes.map(({ weight }) => weight),
        random,
      );
    own.asks.push({ uid, box, at: now, helpers: [] });
    me.guild.askedAt = now;
    tellMembers(turn, own, 'guild:ask');
    // The state is built again, because the one above was taken before the chest and the pause
    // existed.
    return askState(turn, own);
  },
  [ServerMsg.guild_ask_got](turn) {
    const own = ownGuild(turn);
    const ask = own.asks.find((one) => one.uid === turn.uid);
    demand(ask && isOpened(ask), 'notDone');
    // Removed before the answer is built, so the chest can't be fetched twice and guildAskExist is
    // already 0.
    own.asks = own.asks.filter((one) => one !== ask);
    return { rewards: grant(turn.me, askBoxes[ask.box - 1]!.rewards), ...askState(turn, own) };
  },
  [ServerMsg.guild_help](turn) {
    const own = ownGuild(turn);
    const ask = own.asks.find((one) => one.uid === turn.form.whole('fid', 1));
    demand(ask && !isOpened(ask), 'opened');
    demand(ask.uid !== turn.uid && !ask.helpers.includes(turn.uid), 'helped');
    helpWith(turn, own, ask);
    return { guildBasic: basicOf(own, turn.uid), ...askState(turn, own) };
  },
  [ServerMsg.guild_help_all](turn) {
    const own = ownGuild(turn);
    // The loop runs over a copy, because helping may change the guild's list. Each chest is tested
    // again when its turn comes.
    for (const ask of [...own.asks]) {
      if (ask.uid !== turn.uid && !ask.helpers.includes(turn.uid) && !isOpened(ask)) helpWith(turn, own, ask);
    }
    return { guildBasic: basicOf(own, turn.uid), ...askState(turn, own) };
  },

  [ServerMsg.guild_hunting_show](turn) {
    // Called for its check alone: players without a guild are turned away.
    ownGuild(turn);
    return huntInfo(turn);
  },
  [ServerMsg.guild_hunting_rank](turn) {
    ownGuild(turn);
    const list = huntRanking(turn);
    // Guilds without a place are left out of the list, but the player's own is still returned as
    // myRank.
    return { list: list.filter(({ rank }) => rank > 0), myRank: list.find(({ gid }) => gid === turn.me.guild.id) };
  },
  /** The captains' best blows stand among the players' single ones. */
  [ServerMsg.guild_hunting_record](turn) {
    const own = ownGuild(turn);
    const blows = [
      ...huntOf(own, turn.now).log,
      ...own.members.map(({ uid }) => ({ uid, hurt: captainHurt(uid, turn.now) })).filter(({ hurt }) => hurt > 0),
    ];
    return blows.slice(0, LOG_LENGTH).flatMap(({ uid, hurt }) => {
      const person = personOf(turn, uid);
      return person ? [{ n: person.n, l: person.g, a: person.h, p: person.p, h: hurt, u: uid }] : [];
    });
  },

  [ServerMsg.guild_hunting_fight_show](turn) {
    ownGuild(turn);
    const { me, now } = turn;
    const { heroes } = enemyTroop(huntBoss(beastOn(dayOf(now))));
    // The beast's life grows with the player: it is at least HUNT_LIFE times the strongest power
    // among his heroes, and a higher value of its own stays.
    const life = HUNT_LIFE * strongestPower(me.heroes.map((hero) => heroRecord(me, hero)));
    for (const { attrs } of heroes) attrs.life = Math.max(attrs.life!, life);
    return battleAgainst(heroes, now);
  },
  [ServerMsg.guild_hunting_fight_start](turn) {
    ownGuild(turn);
    // The troop is remembered from the start, even on a record of an earlier day, because
    // `ownHunt` carries it over.
    turn.me.guild.hunt.troop = ownTroop(turn);
    beginBattle(turn, 'hunt');
  },
  [ServerMsg.guild_hunting_fight_end](turn) {
    const { me, uid, now, form } = turn;
    endBattle(turn, 'hunt');
    const own = ownGuild(turn);
    const hurt = form.whole('h');
    const hunt = ownHunt(me, now);
    // From here on the record of today is the stored one, so the changes below last; an outdated
    // one is replaced.
    me.guild.hunt = hunt;
    hunt.troop = ownTroop(turn);
    // This has to be asked before the best blow is raised, or no hunt would count as the first of
    // the day.
    if (hunt.best === 0) earnMedals(own, now, medalsFor.firstHunt, uid);
    // At least 1, so that a fight without any damage still counts as today's hunt and doesn't earn
    // the medals again.
    hunt.best = Math.max(hunt.best, hurt, 1);
    did(me, Deed.guildBoss);
    own.hunt = huntOf(own, now);
    // The guild adds up all damage of a player, while his own record keeps the best single blow:
    // 12,000 and 9000 make 21,000 here and 12,000 there.
    own.hunt.hurts[uid] = (own.hunt.hurts[uid] ?? 0) + hurt;
    own.hunt.log.unshift({ uid, hurt });
    // The minimum matters, since setting a greater length would fill a short log with empty
    // places.
    own.hunt.log.length = Math.min(own.hunt.log.length, LOG_LENGTH);
    // A copy, because `gather` adds the boxes to it and the shared table must stay as it is.
    const rewards = { ...huntSpoils };
    for (const { boxlevel, damageValue } of guildHuntingRewards) {
      // One blow opens every box up to its damage that is still closed today. If 12,000 has opened
      // three, a later 9000 finds nothing new.
      if (damageValue > hurt || hunt.boxes.includes(boxlevel)) continue;
      hunt.boxes.push(boxlevel);
      gather(rewards, huntBox(boxlevel));
    }
    return { rewards: grant(me, rewards), ...huntInfo(turn) };
  },
} satisfies Routes;

/**
 * Whoever leaves gives up his battlefield and his fight for one. The canyon and the hall are closed to him from now on, so
 * what he has gathered there comes by mail, and so does what is in the chest that the others have opened for him.
 */
function withdraw(turn: Turn, uid: number): void {
  const player = turn.account(uid);
  // A member without an account has nothing to settle.
  if (!player) return;
  // Just a full chest counts; one that still lacks helpers is lost to its owner.
  const chest = turn.world.guilds[player.guild.id]?.asks.find((ask) => ask.uid === uid && isOpened(ask));
  // Held back before the lines below clear them, since the places are needed afterwards to tell
  // the map.
  const { held, fight, settlements } = player.war;
  leaveField(turn, player);
  if (fight) endFight(turn, fight.pos, uid);
  player.war.fight = null;
  for (const place of [held, fight]) if (place) tellMap(turn, place.pos);
  const gains: Amounts = {};
  // `splice(0)` empties the list while handing it over, so no settlement can be paid a second
  // time; one without gains adds nothing.
  for (const { r } of settlements.splice(0)) gather(gains, r ?? {});
  const hasGains = Object.keys(gains).length > 0;
  if (hasGains) sendMail(player, turn.now, 'warGains', gains);
  if (chest) sendMail(player, turn.now, 'leftovers', askBoxes[chest.box - 1]!.rewards);
  // Whoever leaves by his own request gets the answer to it; the push is for those whom another's
  // request put out.
  if ((hasGains || chest) && uid !== turn.uid) turn.push(uid, 'mailDot');
}

/**
 * The callers have checked that the chest is open to help, belongs to someone else and lacks this
 * helper; nothing here checks it again.
 */
function helpWith(turn: Turn, own: Guild, ask: GuildAsk): void {
  ask.helpers.push(turn.uid);
  earnMedals(own, turn.now, medalsFor.help, turn.uid);
  // A captain has no client to notify, so the guild is tended instead; a player learns at once
  // that his chest has moved on.
  if (captainOf(ask.uid)) tend(turn, own);
  else turn.push(ask.uid, 'guild:ask');
  // The rest is for the help that fills the chest: with a need of 3, the third helper gets past
  // this line.
  if (!isOpened(ask)) return;
  if (!captainOf(ask.uid)) turn.push(ask.uid, 'guild:dot', { guildAskFullDot: 1 });
  // It is gone from everybody's list.
  tellMembers(turn, own, 'guild:ask', ask.uid);
}
