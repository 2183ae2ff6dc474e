/** The tournament of the guilds: a week from the registration to the champion, one opponent a day. */
import type { GVGData } from '../../src/data/state';
import type { Cup, Guild, Match, Ship } from '../accounts/World';
import { beginOf, dayOf, epochSeconds, firstDayOf, hourOf, secondsTo, weekOf } from '../Clock';
import { captainOf } from '../content/captains';
import { constConfig } from '../content/constants';
import { medalsFor, Post } from '../content/guilds';
import {
  ATTACKS,
  crewOf,
  FIRST_DAY,
  foreignGuildId,
  foreignGuilds,
  gvgBattleRewards,
  HEARTS,
  isSailor,
  sailorId,
  sailorName,
} from '../content/gvg';
import { amountsOf } from '../content/series';
import { zones } from '../content/zones';
import type { Turn } from '../Turn';
import { chosenTroop, type Fighter, fightersOf, powerOf } from './battle';
import { masterOf, postOf } from './guilds';
import { steady } from './luck';
import { sendMail } from './mail';
import { captainRival } from './rivals';
import { enemyTroop } from './stats';

/** On Tuesday at ten. */
const registrationEnds = (now: number) => hourOf(firstDayOf(weekOf(now)) + 1, 10);
/** The first round is fought on Tuesday, each from noon to ten at night. */
const [BEGINS, ENDS] = [12, 22];
/**
 * Round 0 falls on the week's second day and round 4 on its sixth. The week is taken from the time
 * passed in, so a moment from another week gives that week's battle days.
 */
const battleDay = (now: number, round: number) => firstDayOf(weekOf(now)) + 1 + round;
const battleBegins = (now: number, round: number) => hourOf(battleDay(now, round), BEGINS);
const battleEnds = (now: number, round: number) => hourOf(battleDay(now, round), ENDS);
const ROUNDS = 5;
/**
 * Only the match's shared log is cut to this length, oldest entries first.
 */
const MOST_LOG = 60;
/** The others look for a victim this often. */
const STEP_MS = 20 * 60_000;
/**
 * Three minutes, used both for the mark that engage sets on a ship and for the grace after the
 * closing hour in roundIsOver.
 */
const FIGHT_MS = 180_000;

/**
 * The order matters: gvgRecord takes everything up to registered as the time before the battles.
 */
export const Stage = { open: 0, registered: 1, waiting: 2, battle: 3, advanced: 4, over: 5 } as const;

/**
 * Halves with each round: a group of 32 leaves 32 guilds in round 0 and 2 in round 4. For a loser
 * the same number is the final place.
 */
const guildsIn = (round: number) => constConfig.gvgGroupGuildNums / 2 ** round;

/** Young zones have no tournament yet. */
const opensAt = ({ me }: Turn) => beginOf(dayOf(zones[me.zone - 1]!.openedAt) + FIRST_DAY - 1);
const isClosed = (turn: Turn) => turn.now < opensAt(turn);

// Crews

/** Everybody who fights for a guild, with the troop that defends the ship. */
export function crew(turn: Turn, uid: number, ship?: Ship): Fighter[] {
  // A sailor's level is kept only on the ship, so without one the crew is built for level 1. The
  // remainder by 100 has to give the slot that foreignFleet passed to crewOf, or the defenders
  // would differ from the power shown.
  if (isSailor(uid)) return enemyTroop(crewOf(ship?.level ?? 1, uid % 100)).heroes;
  const captain = captainOf(uid);
  if (captain) return captainRival(captain, turn.me.zone).heroes;
  const player = turn.account(uid);
  // An unknown uid gets an empty crew instead of an error; shipOf then falls back to hero 0.
  return player ? fightersOf(player, chosenTroop(player, player.cup.defend)) : [];
}

/**
 * What is known of a ship before the round; launched adds everything that changes during it.
 */
type Sailor = Pick<Ship, 'uid' | 'name' | 'head' | 'level' | 'power' | 'hero'>;
/** As a ship sets out into a round. */
const launched = (sailor: Sailor): Ship => ({
  ...sailor,
  hearts: HEARTS,
  attacks: ATTACKS,
  loot: 0,
  foughtUntil: 0,
  log: [],
});

/**
 * Takes a snapshot: name, level and power stay as they are now for the whole round, while crew
 * looks up a player's troop afresh at each call.
 */
function shipOf(turn: Turn, uid: number): Ship {
  const captain = captainOf(uid);
  const player = turn.account(uid);
  const heroes = crew(turn, uid);
  return launched({
    uid,
    name: captain?.name ?? player?.name ?? '',
    head: captain?.head ?? player?.headImg ?? 0,
    level: captain?.level ?? player?.roleLevel ?? 1,
    power: powerOf(heroes),
    hero: heroes[0]?.uuid ?? 0,
  });
}

/** The other guild is about as strong, and stronger with each round. */
function foreignFleet(round: number, fleet: readonly Ship[]): Ship[] {
  return fleet.map(({ level }, i) => {
    // A ship of level 40 meets one of level 30 in round 0 (factor 0.75) and one of level 44 in
    // round 4 (factor 1.11).
    const own = Math.max(1, Math.round(level * (0.75 + 0.09 * round)));
    const { heroes, power } = enemyTroop(crewOf(own, i + 1));
    const { uuid: hero } = heroes[0]!;
    const [uid, name] = [sailorId(round, i + 1), sailorName(round, i + 1)];
    return launched({ uid, name, head: hero, level: own, power, hero });
  });
}

/**
 * Strongest first, with the lower uid ahead on a tie, so that the order is definite. kindOf reads
 * rank from the position in the fleet and relies on this sorting.
 */
const byPower = (a: Ship, b: Ship) => b.power - a.power || a.uid - b.uid;

/** Leaders come first, then the elite, then everybody else. */
export function kindOf(fleet: readonly Ship[], uid: number): 0 | 1 | 2 {
  // The uid must belong to the fleet, since a missing one gives place -1 and passes the leader
  // test. With 2 leaders and 3 elite, places 0 and 1 give 1, places 2 to 4 give 2, and the rest
  // give 0.
  const place = fleet.findIndex((ship) => ship.uid === uid);
  if (place < constConfig.gvgLeaderNums) return 1;
  return place < constConfig.gvgLeaderNums + constConfig.gvgEliteNums ? 2 : 0;
}
/**
 * The list is in the order of kindOf's numbers: ordinary, leader, elite.
 */
const prizeFor = (kind: 0 | 1 | 2) =>
  [constConfig.gvgWinGets, constConfig.gvgWinLeaderGets, constConfig.gvgWinEliteGets][kind]!;

// Attacks

/** An attack is over: the victim loses a heart or not, the attacker takes what it is worth. */
export function attacked(match: Match, attacker: Ship, victim: Ship, win: boolean, at: number): void {
  // The side is found by object identity, so the attacker must be the very ship held in the match,
  // not a copy.
  const [own, other] = match.own.includes(attacker) ? [match.own, match.enemy] : [match.enemy, match.own];
  const [tag, oTag] = [kindOf(own, attacker.uid), kindOf(other, victim.uid)];
  // The loot of a victory depends on the victim's rank, not the attacker's; a defeat still earns a
  // fixed amount.
  const loot = win ? prizeFor(oTag) : constConfig.gvgDefeatGets;
  attacker.loot += loot;
  if (win) victim.hearts = Math.max(0, victim.hearts - 1);
  // Lifts the mark set by engage, so the ship can be attacked again at once and no longer holds up
  // the end of the round.
  victim.foughtUntil = 0;
  match.log.unshift({ ct: epochSeconds(at), n: attacker.name, on: victim.name, tag, oTag, w: Number(win), gs: loot });
  // The minimum is needed because setting a larger length would stretch a short log with empty
  // places.
  match.log.length = Math.min(match.log.length, MOST_LOG);
  const entry = ({ name, level, head, power }: Ship) => ({ name, level, avatar: head, power, cTime: epochSeconds(at) });
  attacker.log.unshift({ ...entry(victim), defend: 0, win: Number(win) });
  victim.log.unshift({ ...entry(attacker), defend: 1, win: Number(!win) });
}

/** Everybody who is no player attacks in the course of the day. */
function sail(turn: Turn, match: Match, until: number): void {
  // Reckoned from the match's own beginning, so the end stays in the week the match belongs to.
  const end = battleEnds(match.begins, match.round);
  // match.seen remembers how far the day has been played, so repeated calls never replay a step.
  // Only whole steps count: at 12:50 the steps of 12:20 and 12:40 are done, and the remaining ten
  // minutes wait for a later call.
  while (match.seen + STEP_MS <= until) {
    match.seen += STEP_MS;
    // At the closing step the difference is zero; the minimum of 1 avoids dividing by it and makes
    // every ship with attacks left try to sail.
    const stepsLeft = Math.max(1, (end - match.seen) / STEP_MS);
    for (const [fleet, others] of [
      [match.own, match.enemy],
      [match.enemy, match.own],
    ] as const) {
      for (const ship of fleet) {
        // Ships with an account belong to players and are not moved here.
        if (ship.attacks === 0 || turn.account(ship.uid)) continue;
        // Spreads the attacks over the day: 3 attacks with 29 steps left give a chance of about
        // one in ten, which rises as steps run out. The draw depends only on ship and step, so it
        // can be repeated.
        if (steady(ship.uid, match.seen / STEP_MS) > ship.attacks / stepsLeft) continue;
        // Sunk ships and those still in a fight at this step are passed over. With nobody left,
        // the lookup below finds nothing and the attack is not spent.
        const victims = others.filter(({ hearts, foughtUntil }) => hearts > 0 && foughtUntil <= match.seen);
        const victim = victims[Math.floor(steady(match.seen / STEP_MS, ship.uid) * victims.length)];
        if (!victim) continue;
        ship.attacks--;
        // Luck scales the attacker's power by 0.75 up to 1.25. A ship of power 100 with luck 0.8
        // counts as 80 and beats 79, but not 80.
        const luck = 0.75 + 0.5 * steady(ship.uid, victim.uid, match.seen / STEP_MS);
        attacked(match, ship, victim, ship.power * luck > victim.power, match.seen);
      }
    }
  }
}

const lootOf = (fleet: readonly Ship[]) => fleet.reduce((sum, { loot }) => sum + loot, 0);

/**
 * Loot decides; on equal loot the stronger fleet wins, and equal power goes to the own guild.
 */
function hasWon({ own, enemy }: Match): boolean {
  const difference = lootOf(own) - lootOf(enemy);
  return difference === 0 ? powerOf(own) >= powerOf(enemy) : difference > 0;
}

// The week

/** Attacks that began in time are fought to their end; by then the last of them is over. */
export const roundIsOver = (day: number): number => hourOf(day, ENDS) + FIGHT_MS;
/**
 * One enemy ship with a running fight is enough to keep the round from being settled.
 */
const isFoughtOver = ({ enemy }: Match, now: number) => enemy.every(({ foughtUntil }) => foughtUntil <= now);

/** The guild's tournament of this week, brought up to date. */
export function cupOf(turn: Turn, guild: Guild): Cup {
  const { now, world } = turn;
  let cup = world.cups[guild.id];
  // Covers both a guild without a cup and one from another week; either way the new cup replaces
  // the old together with its match and helpers.
  if (cup?.week !== weekOf(now)) {
    cup = { week: weekOf(now), isRegistered: false, round: 0, place: 0, match: null, helpers: [] };
    world.cups[guild.id] = cup;
  }
  // Captains need no reminder.
  if (captainOf(masterOf(guild))) cup.isRegistered = true;
  if (!cup.isRegistered || isClosed(turn)) return cup;
  // Catches up on every round due since the last call. A first look on Thursday at 15:00 plays
  // Tuesday and Wednesday to their ends, then Thursday up to now, unless a defeat sets a place
  // earlier.
  while (cup.place === 0 && now >= battleBegins(now, cup.round)) {
    const begins = battleBegins(now, cup.round);
    // Fleets are built once a round, at the first look after it begins. Until then the previous
    // match stays, which pairing and fleets still show.
    if (cup.match?.round !== cup.round) {
      const own = guild.members.map(({ uid }) => shipOf(turn, uid)).sort(byPower);
      const enemy = foreignFleet(cup.round, own).sort(byPower);
      cup.match = { round: cup.round, begins, seen: begins, own, enemy, log: [] };
    }
    const end = battleEnds(now, cup.round);
    sail(turn, cup.match, Math.min(now, end));
    // Past the closing hour the round still waits for open fights, because their loot can change
    // the winner.
    if (now < end || !isFoughtOver(cup.match, now)) break;
    // Either raises the round or sets a place as well, so the loop moves on or ends.
    finish(turn, guild, cup, cup.match);
  }
  return cup;
}

function finish(turn: Turn, guild: Guild, cup: Cup, match: Match): void {
  for (const { uid, loot } of match.own) {
    // Any loot counts, even from lost attacks. The check for duplicates keeps a player who helped
    // in several rounds to one prize.
    if (loot > 0 && turn.account(uid) && !cup.helpers.includes(uid)) cup.helpers.push(uid);
  }
  const win = hasWon(match);
  cup.round++;
  if (win && cup.round < ROUNDS) return;
  // cup.round has already been raised, so the loser's place comes from match.round. A win gets
  // here only after the last round.
  cup.place = win ? 1 : guildsIn(match.round);
  const row = gvgBattleRewards.find(({ ranking }) => ranking === cup.place);
  for (const uid of cup.helpers) {
    const player = turn.account(uid);
    // Helpers who have since left the guild get nothing, nor does anybody if no reward row matches
    // the place.
    if (!player || !row || player.guild.id !== guild.id) continue;
    sendMail(player, turn.now, 'tournament', amountsOf(row.rewardType, row.rewardNum));
    if (uid !== turn.uid) turn.push(uid, 'mailDot');
  }
}

/** Where the guild stands, and for how many more seconds. */
export function standing(turn: Turn, cup: Cup): { stage: number; round: number; valid: number } {
  // Reads the cup as it stands, so cupOf has to bring it up to date first.
  const { now } = turn;
  const until = (moment: number) => secondsTo(moment, now);
  if (now < registrationEnds(now)) {
    return { stage: cup.isRegistered ? Stage.registered : Stage.open, round: 0, valid: until(registrationEnds(now)) };
  }
  if (!cup.isRegistered || cup.place > 0) {
    // Here round carries the final place, or 0 for a guild that never registered, and the
    // countdown runs to the start of next week.
    return { stage: Stage.over, round: cup.place, valid: until(beginOf(firstDayOf(weekOf(now) + 1))) };
  }
  const begins = battleBegins(now, cup.round);
  const round = guildsIn(cup.round);
  if (now < begins) return { stage: cup.round === 0 ? Stage.waiting : Stage.advanced, round, valid: until(begins) };
  const ends = battleEnds(now, cup.round);
  // After the closing hour the stage remains battle while last fights finish, and the countdown
  // then aims at three minutes past it.
  return { stage: Stage.battle, round, valid: until(now < ends ? ends : roundIsOver(battleDay(now, cup.round))) };
}

/** Nobody sets out any more when the round's time is up. */
export const mayAttack = (cup: Cup, now: number): boolean => now < battleEnds(now, cup.round);

/** Badges of yesterday: what the players earned, and what the captains always do. */
export function medalsYesterday(guild: Guild, now: number): number {
  const { day, today, before } = guild.earned;
  // The counters turn over only when something is earned, so their day may lie behind. If it is
  // today, yesterday is in before; if it is yesterday, it is still in today; anything older gives
  // 0.
  const players = day === dayOf(now) ? before : day === dayOf(now) - 1 ? today : 0;
  return players + guild.members.filter(({ uid }) => captainOf(uid)).length * medalsFor.captainADay;
}

export const mayRegister = (guild: Guild, uid: number, now: number): boolean =>
  postOf(guild, uid) > 0 &&
  postOf(guild, uid) <= Post.elite &&
  medalsYesterday(guild, now) >= constConfig.gvgOpenNeedGuildMedal;

export function gvgRecord(turn: Turn, guild: Guild): GVGData['gvg'] {
  const { me, now } = turn;
  // Returns before cupOf, so a closed zone's guild gets no cup from this call.
  if (isClosed(turn)) {
    return {
      stage: 0,
      round: 0,
      valid: secondsTo(opensAt(turn), now),
      lock: 1,
      madel: 0,
      mCnt: 0,
      mCeil: 0,
      sDot: 0,
      tDot: 0,
      gvgDot: 0,
    };
  }
  const cup = cupOf(turn, guild);
  const where = standing(turn, cup);
  const group = constConfig.gvgGroupGuildNums;
  const opened = beginOf(firstDayOf(weekOf(now)));
  // Runs from 0 at the start of the week to 1 when registration ends and then stays there.
  // Halfway, a group of 32 shows 20 guilds: 32 times 0.65, rounded down.
  const share = Math.min(1, (now - opened) / (registrationEnds(now) - opened));
  const sDot = Number(where.stage === Stage.open && mayRegister(guild, me.uid, now));
  const hasCrew = (me.cup.defend[1] ?? []).some((id) => id > 0);
  const tDot = Number(!hasCrew && where.stage <= Stage.registered);
  const isSailing = where.stage === Stage.battle && mayAttack(cup, now);
  // A player without a ship in the current match has no attacks to be reminded of.
  const hasAttacks = isSailing && !!cup.match?.own.find(({ uid }) => uid === me.uid)?.attacks;
  return {
    ...where,
    lock: 0,
    madel: medalsYesterday(guild, now),
    mCnt: Math.floor(group * (0.3 + 0.7 * share)),
    mCeil: group,
    sDot,
    tDot,
    gvgDot: Number(sDot || tDot || hasAttacks),
  };
}

const card = (fleet: readonly Ship[]) => ({ mc: fleet.length, s: lootOf(fleet) });
const foreign = (round: number) => {
  // The list of foreign guilds starts over when rounds outnumber it.
  const { name: n, icon: i, zone: z } = foreignGuilds[round % foreignGuilds.length]!;
  return { n, i, z };
};

/** The pairing of the last or the running round. */
export function pairing(guild: Guild, { match }: Cup): GVGData['gvgGuilds'] {
  if (!match) return {};
  return {
    [guild.id]: { i: guild.icon, n: guild.name, z: guild.zone, ...card(match.own) },
    [foreignGuildId(match.round)]: { ...foreign(match.round), ...card(match.enemy) },
  };
}

export const shipRecord = (ship: Ship, now: number): GVGData['gvgMembers'][string]['mbs'][number] => ({
  u: ship.uid,
  n: ship.name,
  a: ship.head,
  lvl: ship.level,
  p: ship.power,
  s: ship.hearts,
  fc: ship.attacks,
  gs: ship.loot,
  ft: Math.max(0, Math.ceil((ship.foughtUntil - now) / 1000)),
  h: ship.hero,
});

export function fleets(guild: Guild, { match }: Cup, now: number): GVGData['gvgMembers'] {
  if (!match) return {};
  const entry = (gid: number, fleet: readonly Ship[]) => ({
    gid,
    mc: fleet.length,
    mbs: fleet.map((ship) => shipRecord(ship, now)),
  });
  const enemy = foreignGuildId(match.round);
  return {
    [guild.id]: { i: guild.icon, n: guild.name, z: guild.zone, ...entry(guild.id, match.own) },
    [enemy]: { ...foreign(match.round), ...entry(enemy, match.enemy) },
  };
}

/**
 * Until this time sail leaves the ship alone and cupOf keeps the round open; attacked clears it
 * earlier.
 */
export const engage = (ship: Ship, now: number): void => {
  ship.foughtUntil = now + FIGHT_MS;
};
