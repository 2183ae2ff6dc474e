/**
 * What falls due at an hour of the clock is done for everybody by whoever comes first after it, and as things stood then.
 * So the places on a ranking are those at its end, and their rewards lie in the mailbox of whoever was asleep.
 */
import type { RankRewards } from '../src/data/tables';
import type { Account } from './accounts/Account';
import type { Store } from './accounts/Store';
import { beginArenaWeek, endArenaDay } from './areas/arena';
import { endSeason, placeInStorm } from './areas/arenaCross';
import { placeInHall } from './areas/challenge';
import { placeAtGate } from './areas/dark';
import { placeInCave } from './areas/digging';
import { placeInHunt } from './areas/guild';
import { placeInTrial } from './areas/limit';
import { beginOf, DAY_MS, dayOf, hourOf, isSunday, weekOf } from './Clock';
import { FIRST_SCORE } from './content/arena';
import { darkRankRewards } from './content/dark';
import { Deed } from './content/deeds';
import { linkageDigRankRewards } from './content/digging';
import { guildHuntingRankRewards } from './content/guilds';
import { warGuildRanks, warRanks } from './content/guildWar';
import type { letters } from './content/letters';
import { heroTrialRanks } from './content/limit';
import { linkageChallengeRanks } from './content/linkage';
import { Form } from './Form';
import { guildOf } from './rules/guilds';
import { guildRanking, keepWar, personRanking } from './rules/guildWar';
import { cupOf, roundIsOver } from './rules/gvg';
import { mailRankReward } from './rules/mail';
import { type Push, Turn } from './Turn';

interface Deadline {
  /** The moment at which it falls due on a day of the game, by the day's number. */
  on: (day: number) => number;
  isWeekly?: boolean;
  /** Whom it concerns. Everybody else's account is left alone: to copy them all takes long. */
  who: (player: Readonly<Account>, now: number) => boolean;
  keep: (turn: Turn) => void;
}

const isInGuild: Deadline['who'] = ({ guild }) => guild.id > 0;
const isAtWar: Deadline['who'] = ({ war }) => war.held !== null || war.score > 0;
/** On that day, which was his last one so far. */
const hasStruck =
  (blowOf: (player: Readonly<Account>) => { day: number; best: number } | undefined): Deadline['who'] =>
  (player, now) => {
    const blow = blowOf(player);
    return player.today.number === dayOf(now) && blow?.day === dayOf(now) && blow.best > 0;
  };

/** The letter bears the hour that strikes just then. */
const payPlace =
  (letter: keyof typeof letters, rows: readonly RankRewards[], placeOf: (turn: Turn) => number) => (turn: Turn) =>
    mailRankReward(turn.me, turn.now + 1, letter, rows, placeOf(turn));

const warGuildRewards = warGuildRanks.map(({ velkRanking: ranking, ...row }) => ({ ranking, ...row }));
const warRewards = warRanks.map(({ personRanking: ranking, ...row }) => ({ ranking, ...row }));

const endOfWar = (day: number) => hourOf(day, 23);
const lastMoment = (day: number) => beginOf(day + 1) - 1;
const nextDay = (day: number) => beginOf(day + 1);

/** In their order. Whatever compares players stands apart from what begins anew for each of them. */
const deadlines: readonly Deadline[] = [
  { on: roundIsOver, who: isInGuild, keep: keepCup },
  { on: (day) => endOfWar(day) - 1, isWeekly: true, who: isAtWar, keep: keepWar },
  {
    on: endOfWar,
    isWeekly: true,
    who: isInGuild,
    keep: payPlace('warGuild', warGuildRewards, (turn) => guildRanking(turn).myRank?.r ?? 0),
  },
  {
    on: endOfWar,
    isWeekly: true,
    who: isAtWar,
    keep: payPlace('warPerson', warRewards, (turn) => personRanking(turn).myRank?.r ?? 0),
  },
  {
    on: (day) => hourOf(day, 24),
    isWeekly: true,
    who: ({ events }) => !!events.linkage?.dig.best,
    keep: payPlace('cave', linkageDigRankRewards, placeInCave),
  },
  {
    on: lastMoment,
    // Whoever has swept the demons away has been there today, too.
    who: ({ today }, now) => today.number === dayOf(now) && !!today.counts[Deed.darkDoor],
    keep: payPlace('darkDoor', darkRankRewards, placeAtGate),
  },
  {
    on: lastMoment,
    who: hasStruck(({ guild }) => guild.hunt),
    keep: payPlace('hunt', guildHuntingRankRewards, placeInHunt),
  },
  {
    on: lastMoment,
    who: hasStruck(({ events }) => events.linkage?.boss),
    keep: payPlace('hall', linkageChallengeRanks, placeInHall),
  },
  {
    on: lastMoment,
    who: hasStruck(({ events }) => events.limitRecruit?.boss),
    keep: payPlace('trial', heroTrialRanks, placeInTrial),
  },
  { on: lastMoment, who: ({ arena }, now) => arena.foughtWeek === weekOf(now), keep: endArenaDay },
  { on: lastMoment, who: ({ storm }) => storm.fights > 0, keep: placeInStorm },
  { on: nextDay, who: ({ storm }) => storm.season > 0, keep: endSeason },
  { on: nextDay, isWeekly: true, who: ({ arena }) => arena.score !== FIRST_SCORE, keep: beginArenaWeek },
  { on: nextDay, isWeekly: true, who: isAtWar, keep: keepWar },
];

function keepCup(turn: Turn): void {
  const guild = guildOf(turn, turn.uid);
  if (guild) cupOf(turn, guild);
}

/** Whoever has been away for longer has nothing left to wait for. */
const LONGEST_MS = 8 * DAY_MS;

/** Returns the news for those who are there. */
export function keepDeadlines(store: Store, now: number, random: () => number): Push<unknown>[] {
  const { keptUntil } = store.world;
  // A wrong date, put back since, may lie ahead.
  const since = Math.min(now, keptUntil || Math.max(0, ...Array.from(store.all(), (player) => player.seenAt)));
  // An older server let the places at a day's end wait for each player.
  const sinceOf = (on: Deadline['on']) => (keptUntil || on !== lastMoment ? since : since - LONGEST_MS);
  const pushes: Push<unknown>[] = [];
  let isKept = keptUntil > now;
  for (let day = dayOf(sinceOf(lastMoment)); day <= dayOf(Math.min(now, since + LONGEST_MS)); day++) {
    for (const { on, isWeekly, who, keep } of deadlines) {
      const moment = on(day);
      if (moment <= sinceOf(on) || moment > now || (isWeekly && !isSunday(day))) continue;
      isKept = true;
      for (const player of [...store.all()]) {
        if (player.seenAt <= moment - LONGEST_MS || !who(player, moment)) continue;
        const turn = new Turn(store, player.uid, new Form(''), moment, random, 'en', '');
        pushes.push(...keepFor(turn, keep));
      }
    }
  }
  if (isKept) store.world = { ...store.world, keptUntil: now };
  return pushes;
}

/** One player's trouble is nobody else's. */
function keepFor(turn: Turn, keep: (turn: Turn) => void): Push<unknown>[] {
  try {
    const letters = turn.me.nextMail;
    keep(turn);
    if (turn.me.nextMail > letters) turn.push(turn.uid, 'mailDot');
    turn.commit();
    return turn.pushes;
  } catch (error) {
    console.error(`What was due to ${turn.uid} failed`, error);
    return [];
  }
}
