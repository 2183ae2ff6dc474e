/*
 * Runs a weekly arena in which a player fights captains and other players for points, and grades
 * are read from those points. The state lies in the account's `storm`: a match stores the opponent
 * there, the start of the fight takes a ticket and marks the match as running, and the end moves
 * the points and clears it. Seasons turn over when `keepSeason` is called by a show or a match,
 * which settles the old one through `endSeason` before it opens the next. `placeInStorm` has to
 * run before that, since the settlement merely reads the stored place.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { ArenaCrossData, RankRow } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { beginOf, firstDayOf, secondsTo, secondsToNextWeek, weekOf } from '../Clock';
import {
  CRUSHING,
  captainPoints,
  gradeOf,
  MOST_RECORDS,
  REST_DAYS,
  rankingGradeRewards,
  rankingRankRewards,
  restartPoints,
  TICKET_PRICE,
  TICKET_SECONDS,
  TICKETS_FOR_SALE,
  VIDEOS_A_DAY,
  winRewards,
} from '../content/arenaCross';
import { captainOf, captains } from '../content/captains';
import { constConfig } from '../content/constants';
import { amountsOf, gather } from '../content/series';
import { Race } from '../content/weekAct';
import { demand } from '../refuse';
import { battleAgainst, fightersOf, ownTroop, powerOf } from '../rules/battle';
import { usedToday, useToday } from '../rules/calendar';
import { pick } from '../rules/luck';
import { rankReward, sendMail } from '../rules/mail';
import { demandVideo } from '../rules/privileges';
import { earnPoints } from '../rules/races';
import { placeAmong, ranked } from '../rules/ranking';
import { captainRival, cardOf, playerRival, type Rival, takeMatch } from '../rules/rivals';
import { grant, owned, pay } from '../rules/stock';
import type { Routes, Turn } from '../Turn';

/**
 * Also the stem of the names under which the day's purchases are counted, one for diamonds and one
 * for videos.
 */
const TICKET = 'rankBattleTicket';
/**
 * Captains are dealt out over the zones by their place: 0 gets zone 1, 7 gets zone 8, and 8 begins
 * again at 1.
 */
const ZONES = 8;
/** An opponent's power is one of these shares of the player's own. */
const strengths = [0.8, 0.86, 0.92, 1.06];

/**
 * The season ends REST_DAYS before the next week begins; callers take 0 to mean that it is over.
 */
const seasonSeconds = (now: number) => secondsTo(beginOf(firstDayOf(weekOf(now) + 1) - REST_DAYS), now);

/** What the login answer tells of the season. */
export const seasonClock = (now: number) => ({
  rankingEndRemain: seasonSeconds(now),
  rankingStartRemain: seasonSeconds(now) ? 0 : secondsToNextWeek(now),
});

/** A grade of the running season has a reward left; the first one waits for whoever enters. */
export const rankingDot = ({ storm }: Account, now: number): number =>
  Number(seasonSeconds(now) > 0 && (storm.season !== weekOf(now) || storm.got.length < storm.best));

/** Just before the season is over: where everybody who fought stands. */
export function placeInStorm(turn: Turn): void {
  const { storm } = turn.me;
  // A storm of another week must not be ranked among this week's players, and without a fight the
  // place stays as it is.
  if (storm.fights === 0 || storm.season !== weekOf(turn.now)) return;
  const others = [
    ...captains.map(({ uid }, place) => ({ u: uid, s: captainPoints(place) })),
    ...players(turn).map(({ uid, storm }) => ({ u: uid, s: storm.points })),
  ];
  storm.place = placeAmong(others, { u: turn.uid, s: storm.points });
}

/** A season that is over is paid for, with what was not claimed of it. */
export function endSeason({ me, now }: Turn): void {
  const { storm } = me;
  // A season of 0 means settled already, so a repeated call neither pays nor mails again.
  if (storm.season && !(seasonSeconds(now) > 0 && storm.season === weekOf(now))) {
    const [grade, stage] = gradeOf(storm.points);
    // Copied, because `gather` adds to the object it is given and the reward table must not grow
    // with it.
    const rewards = { ...rankReward(rankingRankRewards, storm.place) };
    for (const { grade, rewardType, rewardNum } of rankingGradeRewards) {
      // With a best grade of 3 and only grade 1 claimed, the rewards of 2 and 3 are added here.
      if (grade <= storm.best && !storm.got.includes(grade)) gather(rewards, amountsOf(rewardType, rewardNum));
    }
    storm.settled = { grade: [grade, stage], place: storm.place, rewards };
    if (Object.keys(rewards).length > 0) sendMail(me, now, 'storm', rewards);
    // Comes last, since the settlement above needs the old points, place, best grade and claims.
    // The points are lowered for the next season, not cleared.
    Object.assign(storm, {
      season: 0,
      place: 0,
      fights: 0,
      wins: 0,
      streak: 0,
      best: 1,
      got: [],
      records: [],
      // Whoever is fighting just now may end it.
      match: storm.match?.isRunning ? storm.match : null,
      points: restartPoints(storm.points),
    });
  }
}

/** A new season begins with the first look at it. */
function keepSeason(turn: Turn): void {
  const { me, now } = turn;
  const { storm } = me;
  endSeason(turn);
  // During the rest days the season stays 0, which is what makes a match impossible then. A season
  // still set after `endSeason` is the running one and must keep its counts.
  if (seasonSeconds(now) === 0 || storm.season) return;
  // A fight that ended after the last season counts for neither.
  Object.assign(storm, { season: weekOf(now), best: gradeOf(storm.points)[0], fights: 0, wins: 0, streak: 0 });
}

/** Free tickets that have grown since the last look. */
function growTickets({ me, now }: Turn): void {
  const { storm, stock } = me;
  // Can be zero or less, as bought tickets may lift the stock above the limit.
  const room = constConfig.rankBattleTicketLimit - owned(me, TICKET);
  const grown = Math.floor((now - storm.ticketAt) / (TICKET_SECONDS * 1000));
  if (grown < room) {
    stock[TICKET] = owned(me, TICKET) + grown;
    // Moves on by whole tickets only, so that a begun one is not lost: after two and a half spans
    // two tickets are added and the half goes on counting.
    storm.ticketAt += grown * TICKET_SECONDS * 1000;
    return;
  }
  // A stock above the limit is left alone instead of being cut down to it.
  if (room > 0) stock[TICKET] = constConfig.rankBattleTicketLimit;
  // Time spent with a full stock is not saved up; the next ticket grows from now on.
  storm.ticketAt = now;
}

function infoOf(me: Account, now: number): ArenaCrossData {
  const { storm } = me;
  const bought = usedToday(me, `${TICKET}Diamond`);
  // The price rises with each diamond purchase of the day: after two, the third costs three times
  // TICKET_PRICE, the same sum that the purchase charges. The wait for a ticket is shown as at
  // least 1 second.
  return {
    valid: seasonSeconds(now),
    ticketRemainSecond: Math.max(1, TICKET_SECONDS - Math.floor((now - storm.ticketAt) / 1000)),
    troop: storm.troop,
    gradeInfo: gradeOf(storm.points),
    maxGrade: storm.best,
    gradeRewardGot: Object.fromEntries(storm.got.map((grade) => [grade, 1])),
    settleGrade: storm.settled?.grade ?? [],
    settleRank: storm.settled?.place ?? 0,
    settleRewards: storm.settled?.rewards ?? {},
    fightCount: storm.fights,
    fightWinCount: storm.wins,
    straightWinCount: storm.streak,
    videoBuyRemain: VIDEOS_A_DAY - usedToday(me, `${TICKET}Video`),
    diamondBuyRemain: TICKETS_FOR_SALE - bought,
    diamondBuyPrice: TICKET_PRICE * (bought + 1),
  };
}
const info = ({ me, now }: Turn) => ({ rankingInfo: infoOf(me, now) });

/** With points in place of the grade, so that the rows can be ordered. */
const captainRow = (place: number): Rival => {
  const rival = captainRival(captains[place]!, 1 + (place % ZONES));
  return { ...rival, row: { ...rival.row, s: captainPoints(place), ri: 1, rt: 1 } };
};
const playerRow = (player: Readonly<Account>): Rival => playerRival(player, player.storm.troop, player.storm.points);
const hasTroop = ({ storm }: Readonly<Account>) => (storm.troop[1] ?? []).some((id) => id > 0);

/** All others who fight in this season. */
function players(turn: Turn): Readonly<Account>[] {
  // The player asking is left out, because the standings add that row themselves and nobody may be
  // matched with themselves.
  const season = weekOf(turn.now);
  return [...turn.everybody()].filter(
    (player) => player.uid !== turn.uid && player.storm.season === season && hasTroop(player),
  );
}

const field = (turn: Turn): Rival[] => [
  ...captains.map((_, place) => captainRow(place)),
  ...players(turn).map(playerRow),
];

function standings(turn: Turn) {
  const own = playerRow(turn.me).row;
  // Applied only after `ranked` has ordered the rows, which needs plain points; a grade is a list
  // of numbers.
  const graded = (row: RankRow): RankRow => ({ ...row, s: gradeOf(row.s) });
  const order = (rows: RankRow[]) => {
    const { list, myRank } = ranked([...rows, own], own);
    return { list: list.map(graded), myRank: graded(myRank) };
  };
  const rows = field(turn).map(({ row }) => row);
  const [grade] = gradeOf(own.s);
  // Compares only the first number of the grade, so all its stages share one list.
  return { all: order(rows), same: order(rows.filter((row) => gradeOf(row.s)[0] === grade)) };
}

/** Also when the season of somebody who was matched in time has ended. */
function rivalOf(turn: Turn, uid: number): Rival | undefined {
  const captain = captainOf(uid);
  if (captain) return captainRow(captains.indexOf(captain));
  const player = turn.account(uid);
  return player && playerRow(player);
}

function matchedIn(turn: Turn) {
  const { match } = turn.me.storm;
  // The client names its opponent again, and it has to be the one stored. The stored object itself
  // is returned, so what the callers change on it stays in the account.
  demand(match && match.u === turn.form.whole('o', 1), 'noPlayer');
  return match;
}

/** The cross-server arena. */
export const arenaCross = {
  [ServerMsg.ranking_show](turn) {
    // Both steps change the account, so they must come before the answer is put together from it.
    keepSeason(turn);
    growTickets(turn);
    return {
      ...info(turn),
      rankingStartRemain: seasonClock(turn.now).rankingStartRemain,
      rankingTop3: standings(turn).all.list.slice(0, 3),
      rankingDot: rankingDot(turn.me, turn.now),
    };
  },

  [ServerMsg.ranking_rank](turn) {
    const { all, same } = standings(turn);
    return { currGradeRank: same, allGradeRank: all };
  },

  [ServerMsg.ranking_record]: ({ me }) => ({ rankingRecordList: me.storm.records }),

  [ServerMsg.ranking_robot_detail]({ form }) {
    // An unknown uid finds no captain, `indexOf` then gives -1, and the next line refuses it.
    const place = captains.indexOf(captainOf(form.whole('op', 1))!);
    demand(place >= 0, 'noPlayer');
    return cardOf(captainRow(place));
  },

  [ServerMsg.ranking_modify_troop](turn) {
    turn.me.storm.troop = ownTroop(turn);
    return info(turn);
  },

  [ServerMsg.ranking_match](turn) {
    const { me, now, random } = turn;
    keepSeason(turn);
    growTickets(turn);
    demand(me.storm.season, 'notDone');
    // Only asks for a ticket; it is paid when the fight starts, or at its end if the opponent was
    // crushed without one.
    demand(owned(me, TICKET) > 0, 'short');
    const own = powerOf(fightersOf(me, me.storm.troop));
    demand(own > 0, 'noTroop');
    const rivals = field(turn);
    // Aims at a share of the player's power: with 1000, the target is 800, 860, 920 or 1060. The
    // row that comes back must be one of those passed in, as the fighters are looked up by
    // identity.
    const row = takeMatch(
      rivals.map((rival) => rival.row),
      own * pick(strengths, random),
      random,
    );
    const { heroes } = rivals.find((rival) => rival.row === row)!;
    const isCrushed = own >= CRUSHING * row.p!;
    // Replaces an earlier match, even a running one, whose ticket is then spent for nothing.
    me.storm.match = { u: row.u, isCrushed, isRunning: false };
    return {
      ...battleAgainst(heroes, now, { avatar: row.h, level: row.l! }),
      rankingEnemyInfo: { u: row.u, h: row.h, n: row.n, l: row.l, p: row.p, c: Number(isCrushed) },
    };
  },

  [ServerMsg.ranking_fight_start](turn) {
    const match = matchedIn(turn);
    // Starting the same match again, after a lost answer for instance, costs no second ticket.
    if (!match.isRunning) pay(turn.me, { [TICKET]: 1 });
    match.isRunning = true;
  },

  [ServerMsg.ranking_fight_end](turn) {
    const { me, form } = turn;
    const { storm } = me;
    const match = matchedIn(turn);
    const win = form.flag('win');
    if (!match.isRunning) {
      // Without a start, only a win over an opponent who was weak enough to be crushed counts, and
      // its ticket is paid now.
      demand(match.isCrushed && win, 'notDone');
      pay(me, { [TICKET]: 1 });
    }
    const rival = rivalOf(turn, match.u);
    demand(rival, 'noPlayer');
    const before = storm.points;
    // Never below zero: a loss at 0 points leaves 0, and the record then shows a change of 0.
    storm.points = Math.max(0, before + (win ? 1 : -1));
    // Never falls within a season, so a grade once reached stays claimable after losses.
    storm.best = Math.max(storm.best, gradeOf(storm.points)[0]);
    storm.fights++;
    earnPoints(me, turn.now, Race.arena, win ? 20 : 10);
    if (win) storm.wins++;
    storm.streak = win ? storm.streak + 1 : 0;
    // A second end of the same fight finds no match and is refused.
    storm.match = null;
    const { h, n, l, p, z, u, ri, rt } = rival.row;
    // Here `s` is the change of points, not the opponent's score. The newest records are at the
    // end, so the oldest fall out.
    storm.records = [...storm.records, { h, n, l, p, z, u, ri, rt, s: storm.points - before }].slice(-MOST_RECORDS);
    return { rewards: win ? grant(me, winRewards(gradeOf(storm.points))) : {}, ...info(turn) };
  },

  [ServerMsg.ranking_buy_ticket](turn) {
    const { me, form } = turn;
    const way = form.oneOf('type', 'video', 'share', 'playCard', 'diamond');
    growTickets(turn);
    if (way === 'diamond') {
      // Gives the count before this purchase, so the first of the day costs TICKET_PRICE once.
      const bought = useToday(me, `${TICKET}Diamond`);
      demand(bought < TICKETS_FOR_SALE, 'noneLeft');
      pay(me, { diamond: TICKET_PRICE * (bought + 1) });
    } else {
      // Video, share and playCard draw on one common allowance for the day.
      demand(useToday(me, `${TICKET}Video`) < VIDEOS_A_DAY, 'noneLeft');
      demandVideo(turn);
    }
    return { rewards: grant(me, { [TICKET]: 1 }), ...info(turn) };
  },

  [ServerMsg.ranking_grade_reward](turn) {
    const { me, form } = turn;
    const row = rankingGradeRewards.find(({ grade }) => grade === form.whole('id', 1));
    demand(row, 'malformed');
    demand(row.grade <= me.storm.best, 'notDone');
    demand(!me.storm.got.includes(row.grade), 'claimed');
    // Noted before the answer is built, so that `info` already shows the grade as claimed.
    me.storm.got.push(row.grade);
    return { rewards: grant(me, amountsOf(row.rewardType, row.rewardNum)), ...info(turn) };
  },
} satisfies Routes;
