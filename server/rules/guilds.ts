/** Guilds, whose members are players and the captains of the coast. What the captains do follows from the clock. */
import type { GuildRankRow } from '../../src/data/records';
import type { GuildBasic, GuildMember } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import type { Guild } from '../accounts/World';
import { dayOf, epochSeconds, weekOf } from '../Clock';
import { captainOf, captains } from '../content/captains';
import {
  askBoxes,
  CAPTAINS_A_GUILD,
  foundedGuilds,
  guildJoinLimits,
  guildTalk,
  HELP_PAUSE_SECONDS,
  JoinType,
  medalsFor,
  membersLimit,
  needMedal,
  Post,
  TOP_GRADE,
} from '../content/guilds';
import { demand } from '../refuse';
import type { Turn } from '../Turn';
import { pick, steady } from './luck';
import { captainRival, playerRival } from './rivals';
import { chatter } from './talk';

const MINUTE = 60_000;
/** How often something happens in a guild, and how much of the past is made up for. */
const BEAT = 10 * MINUTE;
const MOST_BEATS = 12;
const MOST_LINES = 100;
const MOST_ASKS = 4;
/** A captains' guild takes this long to think about an applicant. */
export const CONSIDERS_MS = MINUTE;
/** Captains join a player's guild until it has so many members. */
const ENOUGH_MEMBERS = 10;
/** The ids of a zone's guilds begin with the zone's number. */
const IDS_A_ZONE = 10_000;

const DAY = 24 * 60 * MINUTE;
/** The share of the day, from five in the morning on, and of the week that are over. */
const dayShare = (now: number) => {
  const begun = new Date(now);
  begun.setHours(5, 0, 0, 0);
  return ((now - begun.getTime() + DAY) % DAY) / DAY;
};
const weekShare = (now: number) => (((dayOf(now) + 3) % 7) + dayShare(now)) / 7;

export function guildsOf(turn: Turn): Guild[] {
  const { world, me, now } = turn;
  const here = () => Object.values(world.guilds).filter(({ zone }) => zone === me.zone);
  if (here().length === 0) {
    foundedGuilds.forEach((founded, i) => {
      const { notice, ...rest } = founded;
      const [text] = notice;
      const first = i * (CAPTAINS_A_GUILD + 1);
      const members = captains
        .slice(first, first + CAPTAINS_A_GUILD)
        .map(({ uid }, place) => ({ uid, post: place === 0 ? Post.master : place < 3 ? Post.elite : Post.member }));
      const id = me.zone * IDS_A_ZONE + i + 1;
      world.guilds[id] = { ...newGuild(id, me.zone, now), ...rest, notice: text, members };
    });
  }
  return here();
}

export function newGuild(id: number, zone: number, now: number): Guild {
  return {
    id,
    zone,
    name: '',
    icon: 1,
    notice: '',
    verify: JoinType.auto,
    level: 1,
    grade: 1,
    medal: 0,
    earned: { day: dayOf(now), today: 0, before: 0 },
    members: [],
    contributions: { week: weekOf(now), by: {} },
    requests: [],
    asks: [],
    lines: [],
    hunt: { day: dayOf(now), hurts: {}, log: [] },
    tendedAt: now - MOST_BEATS * BEAT,
  };
}

export const nextGuildId = (turn: Turn): number => Math.max(...guildsOf(turn).map(({ id }) => id)) + 1;

/** The player's own guild, up to date. */
export function ownGuild(turn: Turn): Guild {
  const guild = turn.world.guilds[turn.me.guild.id];
  demand(guild, 'noGuild');
  tend(turn, guild);
  return guild;
}

export const guildOf = (turn: Turn, uid: number): Guild | undefined =>
  guildsOf(turn).find(({ members }) => members.some((member) => member.uid === uid));

export const masterOf = ({ members }: Guild): number => members.find(({ post }) => post === Post.master)?.uid ?? 0;
export const postOf = ({ members }: Guild, uid: number): number =>
  members.find((member) => member.uid === uid)?.post ?? 0;
export const isFull = ({ members, grade }: Guild): boolean => members.length >= membersLimit(grade);

export function demandPost(guild: Guild, uid: number, least: number): void {
  const post = postOf(guild, uid);
  demand(post > 0 && post <= least, 'noRight');
}

// Growth

export function earnMedals(guild: Guild, now: number, amount: number, uid?: number): void {
  const { earned, contributions } = guild;
  if (earned.day !== dayOf(now)) {
    guild.earned = { day: dayOf(now), today: 0, before: earned.day === dayOf(now) - 1 ? earned.today : 0 };
  }
  if (uid) guild.earned.today += amount;
  if (contributions.week !== weekOf(now)) guild.contributions = { week: weekOf(now), by: {} };
  if (uid) guild.contributions.by[uid] = (guild.contributions.by[uid] ?? 0) + amount;
  guild.medal += amount;
  while (guild.grade < TOP_GRADE && guild.medal >= needMedal(guild.grade)) {
    guild.medal -= needMedal(guild.grade);
    guild.grade++;
  }
}

const contributionOf = ({ contributions }: Guild, uid: number, now: number): number => {
  if (captainOf(uid)) return Math.round(7 * medalsFor.captainADay * weekShare(now) * (0.6 + steady(uid, weekOf(now))));
  return contributions.week === weekOf(now) ? (contributions.by[uid] ?? 0) : 0;
};

// Hunt

/** What a captain has dealt to today's beast by now. */
export function captainHurt(uid: number, now: number): number {
  const captain = captainOf(uid);
  if (!captain) return 0;
  const luck = steady(uid, dayOf(now));
  // Some go early, some late, and some stay at home.
  if (luck > 0.9 || dayShare(now) < luck) return 0;
  return Math.round(25 * captain.level ** 2.5 * (0.5 + luck));
}

export const huntOf = ({ hunt }: Guild, now: number) =>
  hunt.day === dayOf(now) ? hunt : { day: dayOf(now), hurts: {}, log: [] };

export function guildHurt(guild: Guild, now: number): number {
  const own = Object.values(huntOf(guild, now).hurts).reduce((sum, hurt) => sum + hurt, 0);
  return guild.members.reduce((sum, { uid }) => sum + captainHurt(uid, now), own);
}

/** Best first; who has not hunted has no place. */
export function huntRanking(turn: Turn): GuildRankRow[] {
  const rows = guildsOf(turn)
    .map((guild) => ({ guild, hurt: guildHurt(guild, turn.now) }))
    .sort((a, b) => b.hurt - a.hurt || a.guild.id - b.guild.id);
  return rows.map(({ guild, hurt }, i) => ({
    rank: hurt > 0 ? i + 1 : 0,
    gid: guild.id,
    name: guild.name,
    icon: guild.icon,
    grade: guild.grade,
    hurt,
    member: [guild.members.length, membersLimit(guild.grade)],
  }));
}

// Coming and going

export function join(turn: Turn, guild: Guild, uid: number): void {
  demand(!isFull(guild), 'guildFull');
  guild.members.push({ uid, post: Post.member });
  for (const other of guildsOf(turn)) dropRequests(turn, other, [uid]);
  const player = turn.account(uid);
  const captain = captainOf(uid);
  if (player) Object.assign(player.guild, { id: guild.id, isNew: true });
  const { name, headImg } = player ?? { name: captain!.name, headImg: captain!.head };
  const line = { at: epochSeconds(turn.now), uid, type: 2, headImg, name, msg: '' };
  say(guild, line);
  // Also to the officer who has let the newcomer in.
  for (const member of guild.members) {
    if (member.uid !== uid && !captainOf(member.uid)) turn.push(member.uid, 'guild:chat', line);
  }
  tellMembers(turn, guild, 'guild:basic', uid);
  if (player && uid !== turn.uid) turn.push(uid, 'guild:join');
}

const isOfficer = ({ uid, post }: Guild['members'][number]) => post <= Post.elite && !captainOf(uid);

/** Somebody waits to be let in, and the player may do it. */
export const requestDot = ({ requests, members }: Guild, uid: number): number =>
  Number(requests.length > 0 && members.some((member) => member.uid === uid && isOfficer(member)));

export function tellOfficers(turn: Turn, guild: Guild): void {
  for (const { uid } of guild.members.filter(isOfficer)) {
    if (uid !== turn.uid) turn.push(uid, 'guild:dot', { guildRequestDot: requestDot(guild, uid) });
  }
}

/** They were let in or turned away, or are in another guild. */
export function dropRequests(turn: Turn, guild: Guild, uids: readonly number[]): void {
  const left = guild.requests.filter(({ uid }) => !uids.includes(uid));
  if (left.length === guild.requests.length) return;
  guild.requests = left;
  tellOfficers(turn, guild);
}

export function leave(turn: Turn, guild: Guild, uid: number): void {
  guild.members = guild.members.filter((member) => member.uid !== uid);
  guild.asks = guild.asks.filter((ask) => ask.uid !== uid);
  delete guild.contributions.by[uid];
  const player = turn.account(uid);
  if (player) Object.assign(player.guild, { id: 0, isNew: false });
  tellMembers(turn, guild, 'guild:basic', uid);
}

export function disband(turn: Turn, guild: Guild): void {
  for (const { uid } of guild.members) {
    const player = turn.account(uid);
    if (player) Object.assign(player.guild, { id: 0, isNew: false });
    if (player && uid !== turn.uid) turn.push(uid, 'guild:disband');
  }
  delete turn.world.guilds[guild.id];
  // The next guild may get the same number.
  delete turn.world.cups[guild.id];
}

export function say(guild: Guild, line: Guild['lines'][number]): void {
  guild.lines.unshift(line);
  guild.lines.length = Math.min(guild.lines.length, MOST_LINES);
}

/** To all players of the guild but the one who acts, and one more. */
export function tellMembers(turn: Turn, guild: Guild, push: string, except = 0, content: unknown = ''): void {
  for (const { uid } of guild.members) {
    if (uid !== turn.uid && uid !== except && !captainOf(uid)) turn.push(uid, push, content);
  }
}

// The captains' life

/** Lets the captains do what they would have done since somebody looked last. */
export function tend(turn: Turn, guild: Guild): void {
  const { now, random } = turn;
  const own = guild.members.filter(({ uid }) => captainOf(uid)).map(({ uid }) => uid);
  const passed = now - guild.tendedAt;
  const beats = Math.min(MOST_BEATS, Math.floor(passed / BEAT));
  if (beats > 0) guild.tendedAt = now;
  const isPlayers = !captainOf(masterOf(guild));
  // Chests that have been opened make room for new ones.
  help(guild, own, now);
  for (let beat = 0; beat < beats; beat++) {
    if (isPlayers && guild.members.length + guild.requests.length < ENOUGH_MEMBERS) recruit(turn, guild);
    const askers = own.filter((uid) => !guild.asks.some((ask) => ask.uid === uid));
    if (guild.asks.length < MOST_ASKS && askers.length > 0 && random() < 0.5) {
      const uid = pick(askers, random);
      guild.asks.push({ uid, box: 1 + Math.floor(random() * askBoxes.length), at: now, helpers: [] });
    }
  }
  if (beats > 0) earnMedals(guild, now, Math.round((own.length * medalsFor.captainADay * passed) / DAY));
  chatter(turn, guild.lines, own, guildTalk);
  guild.lines.length = Math.min(guild.lines.length, MOST_LINES);
}

/** A captain without a guild comes to a player's. */
function recruit(turn: Turn, guild: Guild): void {
  if (guild.verify === JoinType.closed || isFull(guild)) return;
  const least = guildJoinLimits[guild.level - 1]?.teamLevel ?? 1;
  const most = (turn.account(masterOf(guild))?.roleLevel ?? 1) + 15;
  const taken = new Set(guildsOf(turn).flatMap(({ members }) => members.map(({ uid }) => uid)));
  const free = captains.filter(
    ({ uid, level }) =>
      level >= least && level <= most && !taken.has(uid) && !guild.requests.some((request) => request.uid === uid),
  );
  const captain = free[Math.floor(turn.random() * free.length)];
  if (!captain || turn.random() < 0.4) return;
  if (guild.verify === JoinType.auto) join(turn, guild, captain.uid);
  else guild.requests.push({ uid: captain.uid, at: turn.now });
}

/** One captain after the other lends a hand; a captain's open chest is gone. */
function help(guild: Guild, own: number[], now: number): void {
  for (const ask of guild.asks) {
    const due = Math.floor((now - ask.at) / (HELP_PAUSE_SECONDS * 1000));
    for (const uid of own) {
      if (ask.helpers.length >= Math.min(due, needOf(ask.box))) break;
      if (uid !== ask.uid && !ask.helpers.includes(uid)) ask.helpers.push(uid);
    }
  }
  guild.asks = guild.asks.filter((ask) => !captainOf(ask.uid) || ask.helpers.length < needOf(ask.box));
}
const needOf = (box: number): number => askBoxes[box - 1]!.need;

/** Guilds that captains lead take in whoever has waited long enough. */
export function considerRequests(turn: Turn): void {
  for (const guild of guildsOf(turn)) {
    if (turn.me.guild.id || !captainOf(masterOf(guild)) || isFull(guild)) continue;
    const request = guild.requests.find(({ uid, at }) => uid === turn.uid && turn.now - at >= CONSIDERS_MS);
    if (!request) continue;
    tend(turn, guild);
    join(turn, guild, turn.uid);
  }
}

// Records as the client knows them

export const basicOf = (guild: Guild | undefined, uid: number): GuildBasic =>
  guild
    ? {
        id: guild.id,
        name: guild.name,
        icon: guild.icon,
        grade: guild.grade,
        notice: guild.notice,
        members: guild.members.length,
        membersLimit: membersLimit(guild.grade),
        medal: guild.medal,
        needMedal: needMedal(guild.grade),
        verify: guild.verify,
        level: guild.level,
        position: postOf(guild, uid),
      }
    : ({ id: 0 } as GuildBasic);

type Person = Omit<GuildMember, 'metal' | 'post' | 'updateAt'>;

export function personOf(turn: Turn, uid: number): (Person & { seenAt: number }) | null {
  const captain = captainOf(uid);
  const player: Readonly<Account> | undefined = turn.account(uid);
  if (!captain && !player) return null;
  const { row } = captain ? captainRival(captain, turn.me.zone) : playerRival(player!);
  // Captains look in every other hour.
  const seenAt = player?.seenAt ?? turn.now - steady(uid, dayOf(turn.now)) * 12 * 60 * MINUTE;
  return { u: uid, n: row.n, g: row.l!, h: row.h, p: row.p!, seenAt };
}

/** Officers first, then by contribution. */
export function membersOf(turn: Turn, guild: Guild): GuildMember[] {
  return guild.members
    .flatMap(({ uid, post }) => {
      const person = personOf(turn, uid);
      if (!person) return [];
      const { seenAt, ...rest } = person;
      return [{ ...rest, post, metal: contributionOf(guild, uid, turn.now), updateAt: epochSeconds(seenAt) }];
    })
    .sort((a, b) => a.post - b.post || b.metal - a.metal || b.p - a.p);
}
