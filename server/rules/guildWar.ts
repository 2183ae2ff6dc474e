/** The clash for the battlefields of the canyon: who holds them, what they yield, and who takes them from whom. */
import type { WarRankRow } from '../../src/data/records';
import type { Amounts, GuildWarStage } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import type { Guild, War } from '../accounts/World';
import { epochSeconds, firstDayOf, hourOf, secondsTo, weekOf } from '../Clock';
import { captainOf, captains } from '../content/captains';
import { constConfig } from '../content/constants';
import { fields, gradeOfField, guardsOf, PROTECTION_MS, TRAINING, warScoreRewards } from '../content/guildWar';
import { amountsOf, gather } from '../content/series';
import { demand } from '../refuse';
import type { Turn } from '../Turn';
import { chosenTroop, type Fighter, fightersOf, powerOf } from './battle';
import { earnMedals, guildOf, guildsOf } from './guilds';
import { steady } from './luck';
import { sendMail } from './mail';
import { captainRival } from './rivals';
import { enemyTroop } from './stats';

const HOUR = 3_600_000;
/** From Monday ten o'clock to Sunday eleven at night. */
const [BEGINS, ENDS] = [10, 23];
/**
 * Stands in the place of a uid where guards hold a field; 0 there means that the field is empty.
 */
export const GUARD = -1;
const MOST_RECORDS = 40;

/**
 * Kept as ct in a settlement, to tell the client why the occupation ended.
 */
export const SettledBy = { time: 1, loss: 2, leaving: 3 } as const;
export const Event = {
  beatGuard: 1,
  tookEmpty: 2,
  trains: 3,
  beatPlayer: 4,
  lostToPlayer: 5,
  lostToGuard: 6,
  driven: 7,
  held: 8,
} as const;

const beginOfWar = (week: number) => hourOf(firstDayOf(week), BEGINS);
const endOfWar = (week: number) => hourOf(firstDayOf(week) + 6, ENDS);

/**
 * The seconds run to the end while the war is open, otherwise to the next opening: on Monday at
 * nine that is this week's, on Sunday at half past eleven at night it is next week's, ten and a
 * half hours away.
 */
export function phase(now: number): { open: boolean; valid: number } {
  const week = weekOf(now);
  const open = now >= beginOfWar(week) && now < endOfWar(week);
  return { open, valid: secondsTo(open ? endOfWar(week) : beginOfWar(now < beginOfWar(week) ? week : week + 1), now) };
}

export const demandOpen = ({ now }: Turn): void => demand(phase(now).open, 'over');

/**
 * Each zone has one war. The first access in a new week replaces the old one, which drops its
 * fields and fights; callers write straight into the object returned.
 */
function warOf({ world, me, now }: Turn): War {
  const war = world.wars[me.zone];
  if (war?.week === weekOf(now)) return war;
  return (world.wars[me.zone] = { week: weekOf(now), taken: {}, fights: {} });
}

// Who holds what

/** Where nobody has interfered, captains, guards and empty fields change every eight hours. */
function usualHolder(pos: number, now: number): number {
  const shift = Math.floor(now / (constConfig.battleOccupyTime * 1000));
  const grade = fields[pos - 1]!;
  // Drawn from field and shift alone, so the holder needs no storing and is the same for whoever
  // asks during the shift.
  const luck = steady(pos, shift);
  // From grade 4 on, a draw below 0.25 leaves the field empty; on lower grades such a draw goes to
  // a captain.
  if (grade === TRAINING || (grade >= 4 && luck < 0.25)) return 0;
  if (luck > 0.7) return GUARD;
  // Nobody stands in two places: neighbours take neighbours, the strongest the first.
  return captains[(pos - 1) * 3 + (shift % 3)]!.uid;
}

/**
 * What was taken counts for one occupation time, then the usual holder is back. This goes for a
 * field given up as well, whose record has uid 0.
 */
export function holderOf(turn: Turn, pos: number): { uid: number; since: number; safeUntil: number } {
  const taken = warOf(turn).taken[pos];
  const isOver = !taken || turn.now - taken.since >= constConfig.battleOccupyTime * 1000;
  return isOver ? { uid: usualHolder(pos, turn.now), since: 0, safeUntil: 0 } : taken;
}

export function take(turn: Turn, pos: number, uid: number, at: number, isWon: boolean): void {
  warOf(turn).taken[pos] = { uid, since: at, safeUntil: isWon ? at + PROTECTION_MS : 0 };
}
/**
 * Writes an empty holder instead of deleting the record, since without one the usual holder would
 * be back at once.
 */
export const giveUp = (turn: Turn, pos: number): void => {
  warOf(turn).taken[pos] = { uid: 0, since: turn.now, safeUntil: 0 };
};

/**
 * A fight whose time has run out counts as none, even while its entry is still there.
 */
export const fightOver = (turn: Turn, pos: number) => {
  const fight = warOf(turn).fights[pos];
  return fight && fight.until > turn.now ? fight : undefined;
};
export const setFight = (turn: Turn, pos: number, fight: War['fights'][number]): void => {
  warOf(turn).fights[pos] = fight;
};
/** Whoever has taken too long may find somebody else fighting there. */
export function endFight(turn: Turn, pos: number, by: number): void {
  const { fights } = warOf(turn);
  if (fights[pos]?.by === by) delete fights[pos];
}

interface Holder {
  name: string;
  avatar: number | string;
  level: number;
  heroes: Fighter[];
}

/** Who defends a field; for a guard its grade says how well. */
export function defenderOf(turn: Turn, uid: number, pos: number): Holder {
  // Captains come first, then players; what is left is taken for a guard. An empty field must not
  // get here, or it would be given guards.
  const captain = captainOf(uid);
  if (captain) {
    const { row, heroes } = captainRival(captain, turn.me.zone);
    return { name: row.n, avatar: row.h, level: row.l!, heroes };
  }
  const player = turn.account(uid);
  if (player) return { name: player.name, avatar: player.headImg, level: player.roleLevel, heroes: defenders(player) };
  const { heroes } = enemyTroop(guardsOf(pos));
  return { name: '', avatar: heroes[0]!.uuid, level: gradeOfField(fields[pos - 1]!).level, heroes };
}

const defenders = (player: Readonly<Account>): Fighter[] =>
  fightersOf(player as Account, chosenTroop(player, player.war.defend));

export function fieldRecord(turn: Turn, pos: number): GuildWarStage {
  const grade = fields[pos - 1]!;
  const { score, medal } = gradeOfField(grade);
  const yields = { pos, battleGrade: grade, scoreSpeed: score, medalSpeed: medal };
  // Everybody trains on a ground of his own.
  const isOwn = turn.me.war.held?.pos === pos;
  // The shared record is not asked about a training ground: it shows the player if he trains
  // there, and is empty for him otherwise.
  const { uid, safeUntil } = grade === TRAINING ? { uid: isOwn ? turn.uid : 0, safeUntil: 0 } : holderOf(turn, pos);
  const fight = fightOver(turn, pos);
  // Rounded up, so that a last fraction of a second still shows as 1 and not as over.
  const seconds = (until: number) => Math.max(0, Math.ceil((until - turn.now) / 1000));
  const times = { protect: seconds(safeUntil), fTime: fight ? seconds(fight.until) : 0 };
  if (!uid) return { ...yields, ...times, uid: 0, name: '', hero: 0, power: 0 };
  const { name, heroes } = defenderOf(turn, uid, pos);
  return { ...yields, ...times, uid, name, hero: heroes[0]?.uuid ?? 0, power: powerOf(heroes) };
}

// What the player gathers

export const heldFor = ({ war }: Readonly<Account>, until: number): number =>
  war.held ? Math.max(0, Math.min(constConfig.battleOccupyTime, (until - war.held.since) / 1000)) : 0;

export function scoreOf(player: Readonly<Account>, now: number): number {
  const { war } = player;
  // A score of an earlier week may still be stored until the player's war is brought up to date.
  if (war.week !== weekOf(now)) return 0;
  const speed = war.held ? gradeOfField(fields[war.held.pos - 1]!).score : 0;
  // Adds what the running occupation has brought so far, without storing it: 90 seconds at a speed
  // of 20 give 30 points.
  return war.score + Math.floor((heldFor(player, now) / 60) * speed);
}

export const hasScoreReward = (player: Readonly<Account>, now: number): boolean =>
  warScoreRewards.some(
    ({ id, battleFraction }) => battleFraction <= scoreOf(player, now) && !player.war.got.includes(id),
  );

/** Ends an occupation: the gains wait until the player has seen them. */
export function settle(
  turn: Turn,
  player: Account,
  at: number,
  ct: number,
  by: { gn?: string; un?: string } = {},
): void {
  const { war } = player;
  if (!war.held) return;
  const { pos } = war.held;
  // Has to come before held is cleared, because heldFor reads it.
  const seconds = Math.floor(heldFor(player, at));
  const { score, medal } = gradeOfField(fields[pos - 1]!);
  const medals = Math.floor((seconds / 3600) * medal);
  war.score += Math.floor((seconds / 60) * score);
  war.held = null;
  // Gold counts whole minutes, the score parts of them too: 90 seconds at a speed of 20 bring 30
  // points, but 1 * 20 * 10 = 200 gold.
  const gains: Amounts = { velkCoin: medals * 4, gold: Math.floor(seconds / 60) * score * 10 };
  const r = Object.fromEntries(Object.entries(gains).filter(([, amount]) => amount > 0));
  war.settlements.push({ r, st: epochSeconds(at), oc: seconds, bg: fields[pos - 1]!, ct, ...by });
  const guild = turn.world.guilds[player.guild.id];
  if (guild && medals) earnMedals(guild, turn.now, medals, player.uid);
}

export function note(
  player: Account,
  at: number,
  ct: number,
  bg: number,
  other: { gn?: string; un?: string; uid?: number } = {},
): void {
  player.war.records.unshift({ cAt: epochSeconds(at), ct, bg, gn: '', un: '', uid: 0, ...other });
  // The minimum matters: a greater length would fill a short list with holes.
  player.war.records.length = Math.min(player.war.records.length, MOST_RECORDS);
  player.war.hasNews = true;
}

export const nameOf = (turn: Turn, uid: number) => ({
  uid,
  gn: guildOf(turn, uid)?.name ?? '',
  un: captainOf(uid)?.name ?? turn.account(uid)?.name ?? '',
});

/** Another player or captain has beaten the defence. */
export function drivenOut(turn: Turn, player: Account, by: number, at: number): void {
  const other = nameOf(turn, by);
  // Read before settling, which clears held. The player must hold a field when this is called.
  const grade = fields[player.war.held!.pos - 1]!;
  settle(turn, player, at, SettledBy.loss, { gn: other.gn, un: other.un });
  note(player, at, Event.driven, grade, other);
  if (!player.war.enemies.includes(by)) player.war.enemies.push(by);
}

// Time

/** An occupation ends after its time, and with the war of its week. */
const endOf = (since: number): number => Math.min(since + 1000 * constConfig.battleOccupyTime, endOfWar(weekOf(since)));

/** The player goes from the field that he holds, with what it has brought until then. */
export function leaveField(turn: Turn, player: Account, at = turn.now): void {
  if (!player.war.held) return;
  const { pos } = player.war.held;
  settle(turn, player, at, SettledBy.time);
  // Somebody else may have the field by now, and after a full term the record has run out; in both
  // cases it is left alone.
  if (holderOf(turn, pos).uid === player.uid) giveUp(turn, pos);
}

/** Brings the player's part of the war up to date: captains who wanted the field, the end of an occupation, a new week. */
export function keepWar(turn: Turn): void {
  // The order counts. Raids need the field still held, its gains must be in the score before the
  // week's prizes are reckoned, and the new week wipes both. The occupation is settled as of its
  // end, not as of now.
  const { me, now } = turn;
  const { war } = me;
  raids(turn);
  if (war.held && now >= endOf(war.held.since)) leaveField(turn, me, endOf(war.held.since));
  if (war.week !== weekOf(now)) newWeek(turn);
}

/** What a score has earned and nobody has claimed yet. */
export function takeScoreRewards({ war }: Account, score: number): Amounts {
  const rewards: Amounts = {};
  for (const { id, battleFraction, rewardType, rewardNum } of warScoreRewards) {
    if (battleFraction > score || war.got.includes(id)) continue;
    war.got.push(id);
    gather(rewards, amountsOf(rewardType, rewardNum));
  }
  return rewards;
}

/** Prizes for the score that were not claimed follow by mail. */
function newWeek({ me, now }: Turn): void {
  const { war } = me;
  // Must run before the list of claimed prizes is emptied, or they would be paid twice.
  // Settlements are not reset, so gains not yet seen outlast the week.
  const left = takeScoreRewards(me, war.score);
  if (Object.keys(left).length > 0) sendMail(me, now, 'leftovers', left);
  Object.assign(war, {
    week: weekOf(now),
    score: 0,
    held: null,
    got: [],
    fight: null,
    enemies: [],
    records: [],
    hasNews: false,
  });
}

/** Once an hour somebody may come. */
function raids(turn: Turn): void {
  const { me, now, uid } = turn;
  const { held } = me.war;
  if (!held || fields[held.pos - 1] === TRAINING) return;
  const end = Math.min(now, endOf(held.since));
  const own = powerOf(defenders(me));
  // Moves on by whole hours and remembers how far it got, so no hour is tried twice: last seen at
  // 10:20 and now 12:50, it tries 11:20 and 12:20.
  while (held.seen + HOUR <= end) {
    held.seen += HOUR;
    const hour = Math.floor(held.seen / HOUR);
    if (held.seen <= held.safeUntil || steady(uid, hour) > 0.15) continue;
    // A second draw with the arguments swapped; the first is at most 0.15 here and would pick from
    // the front of the list only.
    const raider = captains[Math.floor(steady(hour, uid) * captains.length)]!;
    const power = powerOf(captainRival(raider, me.zone).heroes);
    // Nobody comes for nothing, and the great have better things to do.
    if (power < own * 0.7 || power > own * 1.6) continue;
    // Luck scales the raider's power by 0.8 to 1.2. Against 1000, a raider of 900 fails with a
    // draw of 0.5 (900) and wins with 0.9 (1044).
    if (power * (0.8 + 0.4 * steady(hour, held.pos)) > own) {
      const { pos } = held;
      drivenOut(turn, me, raider.uid, held.seen);
      take(turn, pos, raider.uid, held.seen, true);
      // Nothing is held any more, so the remaining hours have nobody to drive out.
      return;
    }
    note(me, held.seen, Event.held, fields[held.pos - 1]!, nameOf(turn, raider.uid));
  }
}

// Rankings

/** Captains gather steadily, the strong ones on better fields. */
function captainScore(uid: number, now: number): number {
  const week = weekOf(now);
  // Counts from the opening and stands still after the end; before the opening it is 0.
  const minutes = Math.max(0, Math.min(now, endOfWar(week)) - beginOfWar(week)) / 60_000;
  return Math.round(minutes * (captainOf(uid)!.level / 100) * 12 * (0.4 + 0.6 * steady(uid, week)));
}

function placed(rows: Omit<WarRankRow, 'r'>[], own: number) {
  // Equal scores go to the lower uid. Without a score there is no place, only rank 0.
  const list = rows.sort((a, b) => b.s - a.s || a.uid - b.uid).map((row, i) => ({ ...row, r: row.s > 0 ? i + 1 : 0 }));
  // The player is looked up in the whole list, so he learns his place even beyond the first
  // hundred.
  return { list: list.filter(({ r }) => r > 0).slice(0, 100), myRank: list.find(({ uid }) => uid === own) };
}

const guildScore = (turn: Turn, { members }: Guild): number =>
  members.reduce((sum, { uid }) => {
    // Members without an account are captains, whose score follows from the clock.
    const player = turn.look(uid);
    return sum + (player ? scoreOf(player, turn.now) : captainScore(uid, turn.now));
  }, 0);

/**
 * The guild's id goes in as uid, which is what placed compares and breaks ties by.
 */
export const guildRanking = (turn: Turn) =>
  placed(
    guildsOf(turn).map((guild) => ({
      s: guildScore(turn, guild),
      n: guild.name,
      l: guild.grade,
      h: guild.icon,
      uid: guild.id,
    })),
    turn.me.guild.id,
  );

export function personRanking(turn: Turn) {
  // Players of other zones are left out, while the captains are the same in each zone.
  const players = [...turn.everybody()].filter(({ zone }) => zone === turn.me.zone);
  return placed(
    [
      ...captains.map(({ uid, name: n, level: l, head: h }) => ({ s: captainScore(uid, turn.now), n, l, h, uid })),
      ...players.map((player) => {
        const { uid, name: n, roleLevel: l, headImg: h } = player;
        return { s: scoreOf(player, turn.now), n, l, h, uid };
      }),
    ],
    turn.uid,
  );
}
