/*
 * Runs the duels for places on a ladder that players share with the captains of the game.
 * `findOpponents` keeps five uids in the account, `rivalIn` admits only those or somebody who beat
 * the player's defence, and the end of a fight takes the ticket, moves the scores, counts the
 * fight, pays rewards and looks for five new rivals. Captains and players are both turned into a
 * `Rival`, so only `keepScore` has to tell them apart when it writes. Places noted by
 * `endArenaDay` wait in `arena.owed` until they are claimed.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { ArenaInfo, RankRow } from '../../src/data/state';
import type { RankRewards } from '../../src/data/tables';
import type { Account, DefenceRecord } from '../accounts/Account';
import { dayOf, epochSeconds, isSunday, secondsToNextDay, secondsToNextWeek, weekOf } from '../Clock';
import {
  ARENA_TICKET_LIMIT,
  arenaDayRewards,
  arenaSumRewards,
  arenaWeekRewards,
  arenaWinReward,
  FIRST_SCORE,
  REFRESH_PAUSE_SECONDS,
  SHIELD_SECONDS,
  TICKETS_FOR_SALE,
} from '../content/arena';
import { captainOf, captains } from '../content/captains';
import { constConfig } from '../content/constants';
import { Deed } from '../content/deeds';
import { amountsOf } from '../content/series';
import { Race } from '../content/weekAct';
import { demand } from '../refuse';
import { openWinChests, takeWinChests, winsIn } from '../rules/arena';
import { battleAgainst, beginBattle, chosenTroop, endBattle, fightersOf, ownTroop, powerOf } from '../rules/battle';
import { usedToday } from '../rules/calendar';
import { did } from '../rules/deeds';
import { fundDot } from '../rules/funds';
import { mailRankReward, rankReward } from '../rules/mail';
import { earnPoints } from '../rules/races';
import { placeAmong, ranked } from '../rules/ranking';
import { captainRival, playerRival, type Rival, takeMatch } from '../rules/rivals';
import { grant, pay } from '../rules/stock';
import { honourBonus } from '../rules/teamBonus';
import type { Routes, Turn } from '../Turn';

/**
 * One key for two numbers: the tickets held in `stock`, and in `today.used` those bought today.
 */
const TICKET = 'arenaTicket';
/** The power of the five opponents, as shares of the player's own: the first one hardly ever loses, the last ones do. */
const strengths = [1.12, 0.94, 0.85, 0.75, 0.62];
const MOST_RECORDS = 30;
/** A defender whose power is this much lower falls without a battle. */
const SWEEP_LAST = 1.2;

/**
 * A place with 0 is empty. Whoever has no hero in the defence is neither listed for others nor
 * found as an opponent, but still sees the own row.
 */
const defends = ({ arena }: Readonly<Account>) => (arena.defend[1] ?? []).some((id) => id > 0);
const defenders = (player: Readonly<Account>) => chosenTroop(player, player.arena.defend);
const defender = (player: Readonly<Account>) => playerRival(player, defenders(player), player.arena.score);

function rivalOf(turn: Turn, uid: number): Rival {
  const captain = captainOf(uid);
  const player = turn.account(uid);
  demand(captain || player, 'noPlayer');
  return captain ? captainRival(captain, turn.me.zone) : defender(player!);
}

/** All other players who defend in the player's zone. */
const neighbours = (turn: Turn) =>
  [...turn.everybody()].filter(({ zone, uid }) => zone === turn.me.zone && uid !== turn.uid).filter(defends);

const rivalRows = (turn: Turn): RankRow[] =>
  [...captains.map((captain) => captainRival(captain, 0)), ...neighbours(turn).map(defender)].map(({ row }) => row);

/**
 * Needs only uids and scores, so no troops are built. It must count the same people as `ladder`,
 * or the place that is paid would differ from the one shown.
 */
function placeOnLadder(turn: Turn): number {
  const scored = ({ uid, arena }: Readonly<Account>) => ({ u: uid, s: arena.score });
  const others = [...captains.map(({ uid, score }) => ({ u: uid, s: score })), ...neighbours(turn).map(scored)];
  return placeAmong(others, scored(turn.me));
}

function ladder(turn: Turn) {
  const own = defender(turn.me).row;
  return ranked([...rivalRows(turn), own], own);
}

type Period = 'day' | 'week';

const rankRewards: Record<Period, RankRewards[]> = {
  day: arenaDayRewards.map(({ dayRanking: ranking, ...row }) => ({ ranking, ...row })),
  week: arenaWeekRewards.map(({ weekRanking: ranking, ...row }) => ({ ranking, ...row })),
};

/** At the end of a day: notes the places that whoever fought is paid for. A reward that still waited goes by mail. */
export function endArenaDay(turn: Turn): void {
  const { me, now } = turn;
  const { owed, foughtDay, foughtWeek, paidDay, paidWeek } = me.arena;
  const over: Period[] = [];
  // `now` must still lie in the day that ends; a moment later `dayOf` gives the next number and
  // the fight no longer matches. The week is closed with its Sunday in the same way.
  if (foughtDay === dayOf(now) && foughtDay !== paidDay) over.push('day');
  if (foughtWeek === weekOf(now) && foughtWeek !== paidWeek && isSunday(dayOf(now))) over.push('week');
  for (const period of over) {
    // Has to come before the next line, which overwrites the one place that is kept for each
    // period.
    mailRankReward(me, now, 'leftovers', rankRewards[period], owed[period]);
    owed[period] = placeOnLadder(turn);
  }
}

/** A new week begins half way back to where everybody starts. */
export function beginArenaWeek({ me }: Turn): void {
  // A score 200 above the start keeps 100 of its lead, and one 200 below it gets 100 back.
  me.arena.score = Math.round((me.arena.score + FIRST_SCORE) / 2);
}

export function arenaInfo(me: Account, now: number): ArenaInfo {
  const { arena } = me;
  const wins = winsIn(me, weekOf(now));
  // The claimed boxes are cleared by the first fight of a new week, in `countFight`. Until then
  // the list is last week's, so without wins it is shown as empty.
  const boxes = wins ? arena.boxes : [];
  const { day, week } = arena.owed;
  return {
    winCount: wins,
    winRewardGet: Object.fromEntries(boxes.map((box) => [box, 1])),
    dayCooldown: secondsToNextDay(now),
    weekCooldown: secondsToNextWeek(now),
    dayRewardDot: day > 0,
    weekRewardDot: week > 0,
    remainBuyCnt: TICKETS_FOR_SALE - usedToday(me, TICKET),
    remainRefreshTime: Math.max(0, Math.ceil(REFRESH_PAUSE_SECONDS - (now - arena.refreshedAt) / 1000)),
    troop: arena.troop,
    arenaTicketLimit: ARENA_TICKET_LIMIT,
    arenaDot: Number(openWinChests(me, weekOf(now)).length > 0 || day > 0 || week > 0),
    honorFundDot: fundDot(me, 'honor'),
  };
}

/**
 * Five rivals that were not on the list just now, the strongest first; luck moves them all a little. Until the first win,
 * the easiest one stands first.
 */
function findOpponents(turn: Turn): void {
  const { me } = turn;
  const isNew = (row: RankRow) => !me.arena.opponents.includes(row.u);
  const own = powerOf(fightersOf(me, chosenTroop(me, me.arena.troop)));
  // Captains have no account, which `shieldOf` reads as no shield.
  const rivals = rivalRows(turn).filter((row) => isNew(row) && shieldOf(turn.account(row.u), turn.now) === 0);
  // With an own power of 1000 the targets are 1120, 940, 850, 750 and 620. Luck can change the
  // order of what is found, hence the sorting by real power.
  const found = strengths.map((strength) => takeMatch(rivals, own * strength, turn.random)).sort((a, b) => b.p! - a.p!);
  if (me.arena.wins === 0) found.unshift(found.pop()!);
  me.arena.opponents = found.map(({ u }) => u);
}

const opponentList = (turn: Turn) =>
  turn.me.arena.opponents.map((uid) => ({ ...rivalOf(turn, uid).row, dt: shieldOf(turn.account(uid), turn.now) }));

function recordIn({ me, form }: Turn): DefenceRecord {
  const id = form.whole('uuid', 1);
  // `w` means that the defence held and `r` that revenge was had, so a record serves only while it
  // is a defeat not yet avenged. An unknown id is refused in the same way.
  const record = me.arena.records.find(({ ui }) => ui === id);
  demand(record && !record.w && !record.r, 'claimed');
  return record;
}

/** Who is fought: one of the five, or somebody who beat the player's defence. */
function rivalIn(turn: Turn): Rival {
  const uid = turn.form.whole('op', 1);
  // The uid must fit the record, or one defeat would allow an attack on anybody. As the end of a
  // fight checks this again, a list refreshed during a challenge makes its result fail with
  // `noPlayer`.
  if (turn.form.oneOf('fightType', 'challenge', 'revenge') === 'revenge') demand(recordIn(turn).u === uid, 'malformed');
  else demand(turn.me.arena.opponents.includes(uid), 'noPlayer');
  return rivalOf(turn, uid);
}

/** The same rule by which the client offers to win without a battle. */
function mayBeSwept({ me }: Turn, rival: Rival): boolean {
  // Measured by the defence troop, not by the one that attacked last. Against the last opponent, a
  // rival of 1000 takes more than 1200.
  const own = powerOf(fightersOf(me, defenders(me)));
  if (rival.row.u === me.arena.opponents.at(-1)) return own > SWEEP_LAST * rival.row.p!;
  return me.roleLevel >= constConfig.arenaRankBattleBreak && rival.row.p! <= own * constConfig.rankBattleBreakEnemy;
}

/** Seconds for which nobody may attack a player whose defence has fallen. */
const shieldOf = (player: Readonly<Account> | undefined, now: number): number =>
  Math.max(0, Math.ceil(((player?.arena.shieldUntil ?? 0) - now) / 1000));

/** Whoever attacks gives up the own shield. */
function attack(turn: Turn): void {
  const { row } = rivalIn(turn);
  // Checked when a battle starts or is skipped, not when its result comes in, so a shield that the
  // rival gains during the battle does not void it. A refused attack leaves the own shield up.
  demand(shieldOf(turn.account(row.u), turn.now) === 0, 'cooling');
  turn.me.arena.shieldUntil = 0;
}

/** Points move towards whom the ladder did not expect to win. */
const stake = (winner: number, loser: number) => Math.max(5, Math.min(40, Math.round(20 + (loser - winner) / 20)));

function keepScore(turn: Turn, rival: Rival, win: boolean): [own: number, other: number] {
  const { me, now } = turn;
  const [own, theirs] = [me.arena.score, rival.row.s as number];
  // The winner's score goes first. At 1000 against 1200 a win moves 20 + 200 / 20 = 30 points and
  // a defeat 10. The limit of 5 is reached when the winner was 300 ahead, that of 40 when he was
  // 400 behind.
  const moved = win ? stake(own, theirs) : stake(theirs, own);
  const before = own;
  me.arena.score = Math.max(0, own + (win ? moved : -moved));
  const player = captainOf(rival.row.u) ? undefined : turn.account(rival.row.u);
  if (player) {
    player.arena.score = Math.max(0, player.arena.score + (win ? -moved : moved));
    if (win) player.arena.shieldUntil = now + SHIELD_SECONDS * 1000;
    // `arena.troop` was set to the troop of this battle before the call, so the record shows who
    // really attacked; after a sweep it is the troop of the last battle.
    const { u, n, l, h, p } = playerRival(me, me.arena.troop).row;
    const record = {
      u,
      n,
      l: l!,
      h,
      p: p!,
      ui: ++player.arena.nextRecord,
      at: epochSeconds(now),
      w: !win,
      s: moved,
      r: false,
    };
    player.arena.records.unshift(record);
    // New records stand in front, so the cut takes the oldest, and with them the chance of
    // revenge.
    player.arena.records.length = Math.min(player.arena.records.length, MOST_RECORDS);
    turn.push(player.uid, 'arena:show');
  }
  // The own change is measured after the floor at zero: with 4 points left, a defeat worth 10 is
  // reported as -4.
  return [me.arena.score - before, win ? -moved : moved];
}

function countFight(me: Account, now: number, win: boolean): void {
  const { arena } = me;
  // Must run before `foughtWeek` is overwritten, or the wins and boxes of last week would go on
  // counting.
  if (arena.foughtWeek !== weekOf(now)) Object.assign(arena, { weekWins: 0, boxes: [] });
  Object.assign(arena, { foughtDay: dayOf(now), foughtWeek: weekOf(now) });
  did(me, Deed.arena);
  earnPoints(me, now, Race.arena, win ? 10 : 5);
  // A defeat still counts as a fight for the daily and weekly places, the deed and the race.
  if (!win) return;
  arena.wins++;
  arena.weekWins++;
}

function winRewards({ me, random }: Turn, power: number) {
  // Both ends of a range belong to it; a power outside all of them gets the last row.
  const row =
    arenaWinReward.find(({ playerFraction: [least, most] }) => power >= least! && power <= most!) ??
    arenaWinReward.at(-1)!;
  const rewards = amountsOf(row.rewardType, row.rewardNum);
  rewards.gold = Math.round(rewards.gold! * (1 + honourBonus(me, 'arenaGold')));
  if (random() < honourBonus(me, 'extraBadge')) rewards.medal1!++;
  return rewards;
}

export const arena = {
  [ServerMsg.arena_show](turn) {
    const { list, myRank } = ladder(turn);
    return { arenaInfo: arenaInfo(turn.me, turn.now), list, myRank, defendTroop: defenders(turn.me) };
  },

  [ServerMsg.arena_opponent_show](turn) {
    if (turn.me.arena.opponents.length === 0) findOpponents(turn);
    return { opponentList: opponentList(turn) };
  },
  [ServerMsg.arena_opponent_refresh](turn) {
    const { me, now } = turn;
    demand(arenaInfo(me, now).remainRefreshTime === 0, 'cooling');
    pay(me, { gold: constConfig.arenaRefreshConsumeGold });
    me.arena.refreshedAt = now;
    findOpponents(turn);
    return { opponentList: opponentList(turn), arenaInfo: arenaInfo(me, now) };
  },

  [ServerMsg.arena_modify_troop](turn) {
    turn.me.arena.defend = turn.form.troop();
    for (const id of turn.me.arena.defend[1]!)
      demand(id === 0 || turn.me.heroes.some((hero) => hero.uuid === id), 'notOwned');
    return { defendTroop: turn.me.arena.defend };
  },

  [ServerMsg.arena_fight_show](turn) {
    const { heroes, row } = rivalIn(turn);
    return battleAgainst(heroes, turn.now, { avatar: row.h, level: row.l! });
  },
  /** The ticket is taken with the result, so that nobody pays for a battle that never ran. */
  [ServerMsg.arena_fight_start](turn) {
    demand((turn.me.stock[TICKET] ?? 0) > 0, 'short');
    attack(turn);
    beginBattle(turn, 'arena');
  },

  [ServerMsg.arena_fight_end](turn) {
    const { me, form, now } = turn;
    const rival = rivalIn(turn);
    const win = form.flag('win');
    // A sweep comes without `arena_fight_start`, so the shields are handled here. A fought battle
    // did that at its start and has only to be ended, whether won or lost.
    if (form.text('sweep') === 'true') {
      demand(win && mayBeSwept(turn, rival), 'notDone');
      attack(turn);
    } else {
      endBattle(turn, 'arena');
      me.arena.troop = ownTroop(turn);
    }
    pay(me, { [TICKET]: 1 });
    // Only a victory uses the record up; after a defeat the revenge can be tried again.
    if (form.text('fightType') === 'revenge' && win) recordIn(turn).r = true;
    const [own, theirs] = keepScore(turn, rival, win);
    countFight(me, now, win);
    const rewards = win ? grant(me, winRewards(turn, rival.row.p!)) : {};
    // Comes after `countFight`, because the first win ends the order with the easiest rival in
    // front, and after `rivalIn`, which needs the old five.
    findOpponents(turn);
    const { list, myRank } = ladder(turn);
    // The rival's row was built before the scores moved, so the change is added to it below, while
    // the own score is read fresh from the account.
    const settled = ({ n, l, h }: Rival['row'], s: number, as: number) => ({ n, l, h, s, as });
    return {
      rewards,
      list,
      myRank,
      settlementList: [
        settled(defender(me).row, me.arena.score, own),
        settled(rival.row, rival.row.s + theirs, theirs),
      ],
      arenaInfo: arenaInfo(me, now),
    };
  },

  [ServerMsg.arena_defend_record]: (turn) => ({
    recordList: turn.me.arena.records.map((record) => ({ ...record, dt: shieldOf(turn.account(record.u), turn.now) })),
  }),

  [ServerMsg.arena_buy_ticket]({ me, form, now }) {
    const count = form.whole('cnt', 1);
    demand(usedToday(me, TICKET) + count <= TICKETS_FOR_SALE, 'noneLeft');
    pay(me, { diamond: constConfig.arenaDiamondPayNum * count });
    me.today.used[TICKET] = usedToday(me, TICKET) + count;
    return { rewards: grant(me, { [TICKET]: count }), arenaInfo: arenaInfo(me, now) };
  },

  [ServerMsg.arena_sum_reward]({ me, form, now }) {
    const box = form.whole('id', 1);
    const row = arenaSumRewards[box - 1];
    demand(row, 'malformed');
    demand(winsIn(me, weekOf(now)) >= row.sumVictoryTime, 'notDone');
    // Enough wins this week mean that `countFight` has already cleared the boxes of the week
    // before, so this list can be read as it is.
    demand(!me.arena.boxes.includes(box), 'claimed');
    return { rewards: grant(me, takeWinChests(me, weekOf(now), [box])), arenaInfo: arenaInfo(me, now) };
  },

  [ServerMsg.arena_rank_reward]({ me, form, now }) {
    const period = form.oneOf('rewardType', 'day', 'week');
    // Holds the place itself, with 0 for nothing to claim. It is cleared before `arenaInfo` is
    // built, so the answer no longer shows the dot for this period.
    const rank = me.arena.owed[period];
    demand(rank > 0, 'claimed');
    me.arena.owed[period] = 0;
    return { rewards: grant(me, rankReward(rankRewards[period], rank)), rank, arenaInfo: arenaInfo(me, now) };
  },
} satisfies Routes;
