/*
 * Plays the daily economy through the server's own request paths: levelling, recruiting, idle
 * rewards, stages and rebirth. Each test sets up a fresh server and player, and some write stock
 * or counters straight into the account to reach a situation quickly. `ask` is used where a
 * request should succeed, `try` where the error code itself is under test. Time moves only when a
 * test turns the game's clock.
 */
import { expect, test } from 'vitest';
import { heroIds, heroRow, initialQuality } from '../content/heroes';
import { GUARANTEE } from '../content/recruit';
import { testPlayer, testServer } from '../testing';

const HOUR_MS = 3_600_000;
/**
 * A troop is sent as three waves, of which only the first is filled here.
 */
const troop = (ids: number[]) => `troop=${JSON.stringify({ 1: ids, 2: [], 3: [] })}`;
/**
 * Heroes 401 and 101 are ones the test player owns from the start; a stranger would have the
 * request refused.
 */
const win = (stage: number) => `win=true&small=1&id=${stage}&${troop([401, 101])}`;

// Each row gives a title, a path, its form and a piece of the message expected. The piece matters:
// it shows that the request failed for the intended reason and not for an earlier one.
test.each([
  ['a hero who is not there', '/hero/level', 'h=305', "don't own"],
  ['a level above the team', '/hero/quick-level', 'h=101&n=11', 'battle team level'],
  ['stars without fragments', '/hero/star', 'h=101', "don't have enough"],
  ['equipment before its time', '/hero/equip-level', 'h=101&p=1', 'locked'],
  ['a hero without the fragments', '/hero/composite', 'h=305', "don't have enough"],
  ['a hero who is owned', '/hero/composite', 'h=101', 'already own'],
  ['ten recruits without the money', '/summon/senior', 'buyType=2&buy10=true', 'Insufficient Diamonds'],
  ['recruits in a currency that has no price', '/summon/senior', 'buyType=4&buy10=false', 'could not be read'],
  ['a recruit for a play pass that has run out', '/summon/ordinary', 'buyType=1&type=playCard', 'locked'],
  ['more items than there are', '/backpack/exchange', 'propType=recruitRoll&num=9', "don't have this item"],
  ['an item that does nothing', '/backpack/exchange', 'propType=recruitRoll&num=1', "can't be used"],
  ['a negative count', '/backpack/exchange', 'propType=recruitRoll&num=-5', 'could not be read'],
  ['a stage out of turn', '/barrier/fight-end', win(2), 'progress has changed'],
  ['a troop of strangers', '/barrier/update-troop', `small=1&${troop([305])}`, "don't own"],
  ['an empty troop', '/barrier/update-troop', `small=1&${troop([0, 0])}`, 'No heroes'],
  ['a chapter that is not over', '/barrier/next-chapter', '', 'progress has changed'],
  ['a main task that is not done', '/mission/get', '', 'not finished'],
  ['a daily task that is not done', '/task/got', 'g=d&type=task&id=2', 'not finished'],
  ['a name of nothing', '/setting/name', 'name=%20', "can't be used"],
])('%s is refused and leaves no trace', (_, path, form, reason) => {
  const player = testPlayer(testServer());
  // The account is changed in place, so only a deep copy can show whether a refused request left
  // something behind.
  const before = structuredClone(player.account);
  expect(player.try(path, form)).toMatchObject({ errcode: 40001, errmsg: expect.stringContaining(reason) });
  expect(player.account).toEqual(before);
});

test('an answer carries what changed, and nothing else', () => {
  const player = testPlayer(testServer());
  // Whatever else the answer carries lands in `rest`, which must be empty.
  const { resource, heroInfo, ...rest } = player.ask('/hero/level', 'h=101');
  expect(resource.exp).toBeLessThan(player.login.resource.exp);
  const power = (heroes: { uuid: number; power: number }[]) => heroes.find(({ uuid }) => uuid === 101)!.power;
  expect(power(heroInfo.heroes)).toBeGreaterThan(power(player.login.heroInfo.heroes));
  expect(rest).toEqual({});
  // Saving client data touches nothing the client has to redraw, so its answer is empty.
  expect(player.ask('/player/set-client-data', 'key=4&val=1')).toEqual({});
});

test('idle rewards grow with time up to their limit, and start anew once claimed', () => {
  const game = testServer();
  const player = testPlayer(game);
  // An answer without gold counts as 0 rather than as undefined.
  const gold = () => player.ask('/hangup/show').rewards.gold ?? 0;
  // A newcomer's troop has been on patrol already.
  player.ask('/hangup/get');
  game.clock.turn(HOUR_MS);
  const hour = gold();
  expect(hour).toBeGreaterThan(0);
  game.clock.turn(100 * HOUR_MS);
  // By now 101 hours have passed, yet only twelve pay. A precision of -1 allows a difference of
  // less than 5, which leaves room for the rounding of a single hour.
  expect(gold()).toBeCloseTo(12 * hour, -1);
  const before = player.account.stock.gold!;
  expect(player.ask('/hangup/get').resource.gold).toBe(before + 12 * hour);
  // The clock has not moved since the last claim, so there is nothing to give.
  expect(player.ask('/hangup/get').rewards).toEqual({});
});

test('temple dust becomes artifacts, and fragments for whoever has one as good', () => {
  const player = testPlayer(testServer());
  player.account.stock.templeDust = 100_000;
  const { rewards } = player.ask('/backpack/composite', 'propType=templeDust&num=1000');
  const made = Object.entries(rewards as Record<string, number>);
  // A whole artifact may come only once, hence the amount of 1; repeats must arrive as fragments
  // under the other prefix.
  expect(made.every(([key, amount]) => (key.startsWith('art_') ? amount === 1 : key.startsWith('artf_')))).toBe(true);
  // Without this the line above would also pass if only one of the two kinds had come.
  expect(new Set(made.map(([key]) => key.split('_')[0]))).toEqual(new Set(['art', 'artf']));
  // A thousand pieces use up all 100_000 dust, so one costs 100.
  expect(player.account.stock.templeDust).toBe(0);
});

test('daily allowances come back with the new day', () => {
  const game = testServer();
  const player = testPlayer(game);
  const patrol = () => player.try('/hangup/quick-get', 'type=free').errcode;
  // The calls run from left to right: the free patrol works once and is refused the second time.
  expect([patrol(), patrol()]).toEqual([0, 40001]);
  expect(player.ask('/hero/batch-star-tip', 'noTip=true').starUpTip).toBe(0);
  game.clock.turn(24 * HOUR_MS);
  const { hangupInfo, starUpTip } = player.ask('/hangup/show');
  // Silencing the star tip lasts only for the day too, so it is back at 1 beside the free patrol.
  expect([hangupInfo.freeQuickRemainNum, starUpTip]).toEqual([1, 1]);
  expect(patrol()).toBe(0);
});

test('a chapter ends with a way to the next one', () => {
  const player = testPlayer(testServer());
  for (let stage = 1; stage <= 10; stage++) {
    const { rewards, barrierInfo } = player.ask('/barrier/fight-end', win(stage));
    expect(rewards.gold).toBeGreaterThan(0);
    // After stage 3 the player stands at 4, but after stage 10 he stays at 10 with the way to the
    // next chapter open.
    expect(barrierInfo).toMatchObject({ barrierId: Math.min(10, stage + 1), nextChapter: Number(stage === 10) });
  }
  // Until he takes that way there is no further stage to fight.
  expect(player.try('/barrier/fight-show', 'small=1').errcode).toBe(40001);
  const { barrierInfo, hangupInfo } = player.ask('/barrier/next-chapter');
  expect(barrierInfo).toMatchObject({ barrierId: 11, nextChapter: 0 });
  expect(hangupInfo.currentIndex).toBe(10);
});

test('the first ten advanced recruits hold a top hero, and a hero who is owned comes as fragments', () => {
  const player = testPlayer(testServer());
  // Exactly enough for the twenty rounds of ten in this test.
  player.account.stock.recruitRoll = 200;
  const { rewards, summonInfo } = player.ask('/summon/senior', 'buyType=3&buy10=true');
  expect(Object.keys(rewards)).toHaveLength(10);
  // Top heroes are recognised by ids that begin with 3 or 4.
  expect(Object.keys(rewards).some((key) => /^hero_[34]/.test(key))).toBe(true);
  expect(summonInfo).toMatchObject({ initFloor: 0, summonScore: 10 });
  for (let i = 0; i < 19; i++) player.ask('/summon/senior', 'buyType=3&buy10=true');
  const ids = player.account.heroes.map((hero) => hero.uuid);
  // A set drops doubles, so equal sizes mean that no hero is owned twice.
  expect(new Set(ids).size).toBe(ids.length);
  const draws = player.ask('/summon/record').summonRecord.map((record: any) => Object.entries(record.rewards));
  const isHero = ([key]: [string, number]) => key.startsWith('hero_');
  // Lists the draws without any hero key; an empty list means that each recorded draw brought one.
  expect(draws.filter((draw: any) => !draw.some(isHero))).toEqual([]);
  const repeated = draws.flat();
  // A hero newly won has the amount 1; twenty under such a key is a repeat paid in fragments.
  expect(repeated.some(([key, amount]: [string, number]) => key.startsWith('hero_') && amount === 20)).toBe(true);
});

test('a top hero off the wish list raises the tier, until a wished one comes', () => {
  const player = testPlayer(testServer());
  const { summon, stock } = player.account;
  // One wish for each of the four hero types, all of top initial quality.
  const wishes = [1, 2, 3, 4].map(
    (type) => heroIds.find((id) => initialQuality(id) === 3 && heroRow(id)?.heroType === type)!,
  );
  Object.assign(summon, { wishes, draws: 100 });
  stock.recruitRoll = 100;
  let tier = 0;
  for (let i = 0; i < 100; i++) {
    // Setting the counter to the guarantee before each draw forces a top hero every time, so all
    // hundred draws test the wish list.
    player.account.summon.floor = GUARANTEE;
    const { rewards, summonInfo } = player.ask('/summon/senior', 'buyType=3&buy10=false');
    const id = Number(/^hero_(\d+)/.exec(Object.keys(rewards)[0]!)?.[1]);
    // Two misses in a row lead from blue over purple to orange, and a wished hero returns to blue.
    // A fifth miss would run past the names and fail, so the test also shows that a wish comes
    // before that.
    tier = wishes.includes(id) ? 0 : tier + 1;
    expect(summonInfo.wishListRate).toBe(['blue', 'purple', 'orange', 'red', 'color'][tier]);
  }
});

test('a rebirth gives back exactly what was spent', () => {
  const player = testPlayer(testServer());
  // A hero cannot be levelled above the team, so the team is raised first.
  Object.assign(player.account, { roleLevel: 30 });
  Object.assign(player.account.stock, { exp: 1e6, gold: 1e6, coinMinting: 1e6 });
  // The stock is changed in place; without the copy the comparison at the end would compare it
  // with itself.
  const before = { ...player.account.stock };
  player.ask('/hero/quick-level', 'h=101&n=25');
  player.ask('/hero/equip-quick-level', 'h=101&p=1&n=9');
  player.ask('/hero/equip-level', 'h=101&p=2');
  player.ask('/hero/reset', 'h=101');
  // Full equality leaves no room for a fee or for rounding, over hero levels and both pieces of
  // equipment.
  expect(player.account.stock).toEqual(before);
  expect(player.account.heroes[0]).toMatchObject({ l: 1, e: {} });
});
