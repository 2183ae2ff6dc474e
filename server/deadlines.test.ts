/*
 * Checks that what falls due at the end of a day or week reaches players who were away, once, and
 * by the places as they stood then; one test deals with goods that change overnight instead. Each
 * test moves a server's clock by hand and plays through requests, writing some scores straight
 * into the accounts. Moving the clock settles nothing by itself: the next request does, so the
 * order of `turn` and `ask` matters throughout.
 */
import { expect, test } from 'vitest';
import { Clock } from './Clock';
import { FIRST_SCORE } from './content/arena';
import { darkRankRewards } from './content/dark';
import { linkageDigRankRewards } from './content/digging';
import { ORDERS_A_DAY } from './content/fishing/town';
import { heroTrialRanks } from './content/limit';
import { linkageChallengeRanks } from './content/linkage';
import { rankReward } from './rules/mail';
import { enrich, testPlayer, testServer } from './testing';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** The season in the storm ends in the night after it, the week's other races a day later. */
const SATURDAY = Date.parse('2026-07-04T12:00:00Z');
/**
 * Only the first of the three teams has heroes.
 */
const troop = `troop=${JSON.stringify({ 1: [101, 102, 103, 201, 202], 2: [], 3: [] })}`;

type Player = ReturnType<typeof testPlayer>;

/** Takes part in everything that compares players, better than any captain. */
function compete(player: Player, strength: number): void {
  const { ask, fight } = player;
  ask('/arena/modify-troop', troop);
  // The fight names a rival from this list, so the list has to be asked for first.
  const [rival] = ask('/arena/opponent-show').opponentList;
  fight('/arena', `win=true&fightType=challenge&op=${rival.u}&uuid=&${troop}`);
  // The digits are joined as text: strength 1 deals 10000000 and strength 2 deals 20000000, so the
  // stronger player is ahead in each of these three fights.
  fight('/linkage/challenge', `hurt=${strength}0000000&${troop}`);
  fight('/trial', `h=${strength}0000000&${troop}`);
  fight('/guild-hunting', `win=false&h=${strength}0000000&${troop}`);
  player.account.dark.score = 800 + strength;
  ask('/dark/sweep');
  ask('/linkage-explore/show');
  ask('/guild-war/train');
  ask('/ranking/show');
  ask('/ranking/modify-troop', troop);
  const { u } = ask('/ranking/match').rankingEnemyInfo;
  ask('/ranking/fight-start', `${troop}&p=&o=${u}`);
  ask('/ranking/fight-end', `win=true&o=${u}&${troop}`);
  // Set after the fights, so that these scores stand whatever the fights made of them: 9001 in the
  // arena for strength 1, 9002 for strength 2.
  const { arena, storm, events } = player.account;
  arena.score = 9000 + strength;
  storm.points = 900 + strength;
  events.linkage.dig.best = 90 + strength;
}

test('what was earned in any mode is there after the turn of the week, once, and for the place at the end', () => {
  const game = testServer({ clock: Clock.standing(SATURDAY) });
  const [ann, bob] = [testPlayer(game, 'ann'), testPlayer(game, 'bob')] as const;
  for (const { account } of [ann, bob]) enrich(account);
  const { guildBasic } = ann.ask('/guild/create', '&icon=3&notice=&verify=1&level=1&name=Herons');
  bob.ask('/guild/join', `gid=${guildBasic.id}`);
  compete(ann, 1);
  // In the evening she leaves all her prizes where they are, and her people in the cave.
  ann.ask('/smithy/show');
  // Starts the run in the cave that the next line gives points to.
  ann.ask('/linkage-explore/mode', 'diff=1');
  ann.account.events.linkage.dig.run!.points = 400;
  // Plenty for each order, so that the settlement can hand all of them in; `done.orders` is
  // compared with the full number below.
  for (const order of ann.account.fishing.orders.list) order.count = 99;
  ann.account.arena.weekWins = 10;
  ann.account.war.score = 1200;
  ann.account.mails = [];

  // Somebody overtakes her while she sleeps, and is the first to come when everything is over.
  game.clock.turn(HOUR);
  // An hour later it is still Saturday, so both players are ranked for the same day, and he is
  // ahead of her.
  compete(bob, 2);
  // Monday, past the end of both the day and the week. His request settles what is due to her,
  // too; her own comes a day later and must not add a second set.
  game.clock.turn(2 * DAY);
  bob.ask('/mail/show');
  game.clock.turn(DAY);
  expect(ann.ask('/mail/show').mailDot).toBe(1);
  // Lists the rewards of every letter of one sort, so a letter sent twice shows up as a second
  // entry.
  const gifts = (letter: string) =>
    ann.account.mails.filter((mail) => mail.letter === letter).map((mail) => mail.rewards);
  for (const [letter, rows] of [
    ['darkDoor', darkRankRewards],
    ['hall', linkageChallengeRanks],
    ['trial', heroTrialRanks],
    ['cave', linkageDigRankRewards],
  ] as const) {
    // The letter's name is compared along with the gifts only so that a failure tells which mode
    // it was.
    expect([letter, gifts(letter)]).toEqual([letter, [rankReward(rows, 2)]]);
  }
  // Here it only counts that there is exactly one letter; the place in the storm is checked
  // separately.
  for (const letter of ['hunt', 'storm', 'warGuild', 'warPerson'])
    expect([letter, gifts(letter).length]).toEqual([letter, 1]);
  expect(ann.account.storm.settled!.place).toBe(2);
  // The war's prizes for the score, and everything else.
  const [left, ofWar] = gifts('leftovers');
  expect(ofWar).toMatchObject({ velkCoin: expect.any(Number) });
  expect(ann.account.fishing.done.orders).toBe(ORDERS_A_DAY);
  expect(left).toMatchObject({ cast: expect.any(Number), medal1: 30, hearthStone: expect.any(Number) });

  // Places in the arena are kept there until asked for. Both are claimed here, which is why no dot
  // may be left at the end of the test.
  expect(ann.ask('/arena/rank-reward', 'rewardType=day').rank).toBe(2);
  expect(ann.ask('/arena/rank-reward', 'rewardType=week').rank).toBe(2);
  // The new week moves the score halfway back to the first one. The second week below halves the
  // distance again.
  expect(ann.account.arena.score).toBe(Math.round((9001 + FIRST_SCORE) / 2));
  // Her guild fights on without her.
  const own = () => ann.account.mails.filter(({ letter }) => letter !== 'warGuild').length;
  const before = own();
  const { score } = ann.account.arena;
  game.clock.turn(7 * DAY);
  ann.ask('/mail/show');
  // She has done nothing since, so a further week may bring no letter of her own.
  expect(own()).toBe(before);
  // Points move back after a week without a fight as well.
  expect(ann.account.arena.score).toBe(Math.round((score + FIRST_SCORE) / 2));
  expect(ann.ask('/arena/show').arenaInfo).toMatchObject({ dayRewardDot: false, weekRewardDot: false });
});

test('a new fight leaves an old reward where it is, and the next one sends it by mail', () => {
  const game = testServer({ clock: Clock.standing(SATURDAY) });
  const player = testPlayer(game);
  enrich(player.account);
  // Medals serve as the mark of an arena reward among the letters.
  const letters = () => player.account.mails.filter(({ rewards }) => rewards.medal1).length;
  const fight = () => {
    const [{ u }] = player.ask('/arena/opponent-show').opponentList;
    player.fight('/arena', `win=true&fightType=challenge&op=${u}&uuid=&${troop}`);
    return player.ask('/arena/show').arenaInfo.dayRewardDot;
  };
  // On the first day no earlier place can be waiting.
  expect(fight()).toBe(false);
  game.clock.turn(DAY);
  // Saturday's place now waits in the arena and has not been mailed.
  expect([fight(), letters()]).toEqual([true, 0]);
  game.clock.turn(DAY);
  // Sunday's place takes the waiting spot, and Saturday's goes out by mail, so one dot and one
  // letter are right.
  expect([fight(), letters()]).toEqual([true, 1]);
});

test('in the second in which goods change nobody buys what he has not seen', () => {
  const game = testServer();
  const player = testPlayer(game);
  enrich(player.account);
  const deal = () => player.try('/grocery/daily-deal', 'id=5');
  const silver = () => player.try('/smithy/silver-buy', 'id=1');
  player.ask('/smithy/show');
  game.clock.turn(DAY);
  for (const [show, buy] of [
    ['/smithy/show', silver],
    ['/grocery/show', deal],
  ] as const) {
    const { stock } = player.account;
    // `buy()` runs first within the array, so the stock beside it is the one after the refused
    // attempt.
    expect([buy().errmsg, player.account.stock]).toEqual([expect.stringContaining('just changed'), stock]);
    // Seeing the new goods is all it takes for the same purchase to go through.
    player.ask(show);
    expect(buy().errmsg).toBe('');
    game.clock.turn(DAY);
  }
});

test('a date that was put back holds no reward up', () => {
  const game = testServer({ clock: Clock.standing(SATURDAY) });
  const player = testPlayer(game);
  enrich(player.account);
  player.account.mails = [];
  player.fight('/trial', `h=70000000&${troop}`);
  // As if the clock had once been 90 days ahead and deadlines had been kept up to then.
  game.store.world = { ...game.store.world, keptUntil: SATURDAY + 90 * DAY };
  // This request brings `keptUntil` back to the present. Without it, the one after the turn of the
  // day would still find the date ahead, take everything for settled and send nothing.
  player.ask('/mail/show');
  game.clock.turn(DAY);
  player.ask('/mail/show');
  expect(player.account.mails.map(({ letter }) => letter)).toContain('trial');
});

test('an older server’s player gets the places of his last day, however long ago, and none twice', () => {
  const game = testServer({ clock: Clock.standing(SATURDAY) });
  const player = testPlayer(game);
  const { account } = player;
  enrich(account);
  account.mails = [];
  const [{ u }] = player.ask('/arena/opponent-show').opponentList;
  player.fight('/arena', `win=true&fightType=challenge&op=${u}&uuid=&${troop}`);
  player.fight('/trial', `h=70000000&${troop}`);
  // Marks the place of that day as paid already, so it must not be owed again, while the week's
  // place still is.
  player.account.arena.paidDay = player.account.arena.foughtDay;
  // Zero stands for a world without a record of kept deadlines; the start is then taken from when
  // players were last seen.
  game.store.world = { ...game.store.world, keptUntil: 0 };
  // Longer than the eight days that are looked back on, but the end of his last day lies within
  // eight days of his last visit and is therefore still settled.
  game.clock.turn(12 * DAY);
  player.ask('/mail/show');
  expect(player.account.mails.map(({ letter }) => letter)).toContain('trial');
  expect(player.account.arena.owed).toEqual({ day: 0, week: expect.any(Number) });
  expect(player.account.arena.owed.week).toBeGreaterThan(0);
});
