/**
 * What falls due at an hour of the clock is done for everybody by whoever comes first after it, and as things stood then.
 * So the places on a ranking are those at its end, and their rewards lie in the mailbox of whoever was asleep.
 */
import type { RankRewards } from '../src/data/tables';
import type { Store } from './accounts/Store';
import { beginArenaWeek, endArenaDay } from './areas/arena';
import { endSeason, placeInStorm } from './areas/arenaCross';
import { placeInHall } from './areas/challenge';
import { placeAtGate } from './areas/dark';
import { placeInCave } from './areas/digging';
import { placeInHunt } from './areas/guild';
import { placeInTrial } from './areas/limit';
import { beginOf, DAY_MS, dayOf, hourOf, isSunday } from './Clock';
import { darkRankRewards } from './content/dark';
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
  keep: (turn: Turn) => void;
}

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
  { on: roundIsOver, keep: keepCup },
  { on: (day) => endOfWar(day) - 1, isWeekly: true, keep: keepWar },
  {
    on: endOfWar,
    isWeekly: true,
    keep: payPlace('warGuild', warGuildRewards, (turn) => guildRanking(turn).myRank?.r ?? 0),
  },
  {
    on: endOfWar,
    isWeekly: true,
    keep: payPlace('warPerson', warRewards, (turn) => personRanking(turn).myRank?.r ?? 0),
  },
  { on: (day) => hourOf(day, 24), isWeekly: true, keep: payPlace('cave', linkageDigRankRewards, placeInCave) },
  { on: lastMoment, keep: payPlace('darkDoor', darkRankRewards, placeAtGate) },
  { on: lastMoment, keep: payPlace('hunt', guildHuntingRankRewards, placeInHunt) },
  { on: lastMoment, keep: payPlace('hall', linkageChallengeRanks, placeInHall) },
  { on: lastMoment, keep: payPlace('trial', heroTrialRanks, placeInTrial) },
  { on: lastMoment, keep: endArenaDay },
  { on: lastMoment, keep: placeInStorm },
  { on: nextDay, keep: endSeason },
  { on: nextDay, isWeekly: true, keep: beginArenaWeek },
  { on: nextDay, isWeekly: true, keep: keepWar },
];

function keepCup(turn: Turn): void {
  const guild = guildOf(turn, turn.uid);
  if (guild) cupOf(turn, guild);
}

/** Whoever has been away for longer has nothing left to wait for. */
const LONGEST_MS = 8 * DAY_MS;

/** Returns the news for those who are there. */
export function keepDeadlines(store: Store, now: number, random: () => number): Push<unknown>[] {
  const since = store.world.keptUntil || Math.max(0, ...Array.from(store.all(), (player) => player.seenAt));
  const pushes: Push<unknown>[] = [];
  let isKept = false;
  for (let day = dayOf(since); day <= dayOf(Math.min(now, since + LONGEST_MS)); day++) {
    for (const { on, isWeekly, keep } of deadlines) {
      const moment = on(day);
      if (moment <= since || moment > now || (isWeekly && !isSunday(day))) continue;
      isKept = true;
      for (const { uid, seenAt } of [...store.all()]) {
        if (seenAt <= moment - LONGEST_MS) continue;
        const turn = new Turn(store, uid, new Form(''), moment, random, 'en', '');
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
