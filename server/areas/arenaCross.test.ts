/*
 * Plays the arena through its routes on a test server, from the match to the settlement of a
 * season. The tests share `contender`, which opens the season with a first show before it sets the
 * troop. They then reach into `account.storm` wherever chance or many fights would otherwise
 * decide the state, and turn the clock to get past the season's end.
 */
import { expect, it } from 'vitest';
import { enrich, testPlayer, testServer } from '../testing';

const DAY = 86_400_000;

/** A rich player with a troop, on the first day of a season. */
function contender() {
  const game = testServer();
  const player = testPlayer(game);
  enrich(player.account);
  Object.assign(player.account.stock, { rankBattleTicket: 10 });
  // Key 1 needs an id above zero, or other players would not find this one in the field; the 0 is
  // an empty place.
  const troop = encodeURIComponent(JSON.stringify({ 1: [101, 201, 301, 401, 0], 2: [], 3: [] }));
  player.ask('/ranking/show');
  player.ask('/ranking/modify-troop', `troop=${troop}`);
  return { game, player, troop };
}

it('takes a ticket for a fight, moves the grade and counts the season', () => {
  const { player, troop } = contender();
  const fight = (win: boolean) => {
    const { rankingEnemyInfo, enemyHeroes } = player.ask('/ranking/match');
    expect(enemyHeroes.heroes.length).toBeGreaterThan(0);
    // The ticket is taken here, so the end of the same fight takes none: two fights bring 10
    // tickets down to 8.
    player.ask('/ranking/fight-start', `troop=${troop}&p=&o=${rankingEnemyInfo.u}`);
    return player.ask('/ranking/fight-end', `win=${win}&o=${rankingEnemyInfo.u}&troop=${troop}`);
  };
  expect(fight(true)).toMatchObject({ rankingInfo: { gradeInfo: [1, 5, 1], straightWinCount: 1 } });
  expect(fight(false)).toMatchObject({ rankingInfo: { gradeInfo: [1, 5, 0], fightCount: 2, fightWinCount: 1 } });
  expect(player.account.stock.rankBattleTicket).toBe(8);
  expect(player.ask('/ranking/record').rankingRecordList.map((row: { s: number }) => row.s)).toEqual([1, -1]);
});

it('refuses a win without a battle over an equal, and one without a match', () => {
  const { player, troop } = contender();
  expect(player.try('/ranking/fight-end', `win=true&o=1001&troop=${troop}`).errcode).not.toBe(0);
  const { u } = player.ask('/ranking/match').rankingEnemyInfo;
  // The match was never started, so only `isCrushed` could let a win pass; with it off, the end
  // must be refused.
  player.account.storm.match!.isCrushed = false;
  expect(player.try('/ranking/fight-end', `win=true&o=${u}&troop=${troop}`).errcode).not.toBe(0);
});

it.each(['captain', 'player'])('lets a fight against a %s end after the season', (kind) => {
  const { game, player, troop } = contender();
  const other = testPlayer(game, 'other');
  enrich(other.account);
  other.ask('/ranking/show');
  other.ask('/ranking/modify-troop', `troop=${troop}`);
  const { u } = player.ask('/ranking/match').rankingEnemyInfo;
  const rival = kind === 'captain' ? u : other.login.uid;
  // The opponent is drawn at random, so the wanted one is written into the match by hand.
  player.account.storm.match!.u = rival;
  // A started match outlives the settlement of its season, while one that was only matched is
  // dropped.
  player.ask('/ranking/fight-start', `troop=${troop}&p=&o=${rival}`);
  game.clock.turn(4 * DAY);
  const { rewards } = player.ask('/ranking/fight-end', `win=true&o=${rival}&troop=${troop}`);
  expect(rewards).toMatchObject({ gold: expect.any(Number) });
  game.clock.turn(DAY);
  expect(player.ask('/ranking/show').rankingInfo.fightCount).toBe(0);
});

it('settles a season once and opens the next a grade lower', () => {
  const { game, player } = contender();
  // The 45 points give the settled grade [3, 4]; the new season starts from lowered points, at [2,
  // 4, 1].
  Object.assign(player.account.storm, { points: 45, place: 3 });
  game.clock.turn(7 * DAY);
  const { rankingInfo } = player.ask('/ranking/show');
  expect(rankingInfo).toMatchObject({ settleGrade: [3, 4], settleRank: 3, gradeInfo: [2, 4, 1], fightCount: 0 });
  // What was not claimed of the grades comes with the place's reward, and the settlement names both.
  const mail = player.account.mails.find(({ letter }) => letter === 'storm');
  expect(mail!.rewards).toEqual(rankingInfo.settleRewards);
  expect(Object.keys(mail!.rewards).length).toBeGreaterThan(0);
  const letters = () => player.account.mails.filter(({ letter }) => letter === 'storm').length;
  expect(letters()).toBe(1);
  // By now the storm carries the new week, so a second look finds nothing to settle and sends no
  // second letter.
  player.ask('/ranking/show');
  expect(letters()).toBe(1);
});
