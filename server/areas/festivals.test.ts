/*
 * Plays the seasonal events against a clock that the tests turn by hand. Each test starts with
 * atEvent, which finds the first day of a run and gives a new player ample stock, so that refusals
 * come from the event's rules and not from poverty. Most then check an order of steps: what is
 * refused too early, what works once, and what a new day or a finished round resets.
 */
import { expect, it } from 'vitest';
import { ServerMsg } from '../../src/data/ServerMsg';
import { Clock } from '../Clock';
import { GIFT_DAY } from '../content/dEgg';
import { heroStarGifts, SCORE_FOR_THE_HERO, visitorOf } from '../content/limit';
import { runOf } from '../rules/events';
import { enrich, testPlayer, testServer } from '../testing';

const DAY = 86_400_000;

/** On the first day of the event's next run. */
function atEvent(event: 'doubleDan' | 'spring' | 'limitRecruit') {
  const clock = Clock.standing(Date.parse('2026-07-01T12:00:00Z'));
  // Runs are searched day by day from a fixed date, so the result does not depend on when the
  // tests are run. The server is made only afterwards, so the player is new on day 1.
  while (runOf(event, clock.now).day !== 1) clock.turn(DAY);
  const game = testServer({ clock });
  const player = testPlayer(game);
  enrich(player.account);
  return { clock, game, player };
}

it('the festival gives each day once, opens the great gift in time, and ends', () => {
  const { clock, player } = atEvent('doubleDan');
  expect(player.ask(ServerMsg.double_dan_sign, 'id=1').rewards).toMatchObject({ diamond: 50 });
  expect(player.try(ServerMsg.double_dan_sign, 'id=1').errcode).not.toBe(0);
  // The second day cannot be signed on the first.
  expect(player.try(ServerMsg.double_dan_sign, 'id=2').errcode).not.toBe(0);
  expect(player.try(ServerMsg.double_dan_new_year).errcode).not.toBe(0);
  // From day 1, GIFT_DAY - 1 turns lead exactly to GIFT_DAY.
  clock.turn((GIFT_DAY - 1) * DAY);
  player.ask(ServerMsg.double_dan_sign, 'id=2');
  const { doubleDanInfo } = player.ask(ServerMsg.double_dan_new_year);
  expect(doubleDanInfo).toMatchObject({ newYearGot: 1, signGot: { 1: 1, 2: 1 }, day: GIFT_DAY });
  // Two weeks further the run is over, and a day not yet signed stays closed.
  clock.turn(14 * DAY);
  expect(player.try(ServerMsg.double_dan_sign, 'id=3').errcode).not.toBe(0);
});

it('the dream hero comes within sixty wishes, and then the count starts over', () => {
  const { player } = atEvent('doubleDan');
  // No wishes are taken until a hero has been chosen.
  expect(player.try(ServerMsg.double_dan_draw, 'buyType=runeStone&buy10=true').errcode).not.toBe(0);
  player.ask(ServerMsg.double_dan_wish_hero, 'uuid=302');
  let wishes = 0;
  let got = false;
  // Only the guarantee ends this loop for certain; the bound of sixty is checked afterwards.
  while (!got) {
    const { rewards } = player.ask(ServerMsg.double_dan_draw, 'buyType=runeStone&buy10=false');
    got = Object.keys(rewards).some((key) => key.startsWith('hero_302'));
    wishes++;
  }
  expect(wishes).toBeLessThanOrEqual(60);
  // drawFloor counts down to the guarantee, so 60 means that a full count lies ahead again.
  expect(player.ask(ServerMsg.double_dan_show).doubleDanInfo.drawFloor).toBe(60);
});

it('a floor of the exchange opens with the one before it; the last one resets them all', () => {
  const { player } = atEvent('doubleDan');
  expect(player.try(ServerMsg.double_dan_exchange, 'id=21').errcode).not.toBe(0);
  // The tens digit is the floor: one purchase on each opens the next, which is why 21 was refused
  // before 11. On the fifth floor 51 and 52 are not enough for the reset; 53 must follow.
  for (const id of [11, 21, 31, 41, 51, 52]) player.ask(ServerMsg.double_dan_exchange, `id=${id}`);
  expect(player.try(ServerMsg.double_dan_exchange_reset).errcode).not.toBe(0);
  player.ask(ServerMsg.double_dan_exchange, 'id=53');
  const { doubleDanInfo } = player.ask(ServerMsg.double_dan_exchange_reset);
  expect(doubleDanInfo.exchange).toEqual({ 1: {}, 2: {}, 3: {}, 4: {}, 5: {} });
});

it('the wishing pool rises with its grand prize and then wants another one chosen', () => {
  const { player } = atEvent('spring');
  expect(player.try(ServerMsg.spring_draw, 'buyType=luckyCoin&buy10=false').errcode).not.toBe(0);
  // Prize 201 belongs to a grade that the pool has not reached.
  expect(player.try(ServerMsg.spring_wish, 'id=201').errcode).not.toBe(0);
  player.ask(ServerMsg.spring_wish, 'id=101');
  let spring = { drawGrade: 1, drawWish: 101, drawRemain: 35 };
  // 35 draws empty the first pool, so the grand prize must fall within them. The loop stops as
  // soon as the grade rises, because the next draw would need a new wish.
  for (let i = 0; i < 35 && spring.drawGrade === 1; i++) {
    spring = player.ask(ServerMsg.spring_draw, 'buyType=luckyCoin&buy10=false').spring;
  }
  expect(spring).toMatchObject({ drawGrade: 2, drawWish: 0, drawRemain: 40 });
});

it('what is spent in a day earns its gifts, each once, until the morning', () => {
  const { clock, player } = atEvent('spring');
  const claim = () => player.try(ServerMsg.spring_welfare, 'welfareType=1&welfareGear=1').errcode;
  expect(claim()).not.toBe(0);
  player.ask(ServerMsg.spring_wish, 'id=101');
  // Paid in diamonds and not in coins, since the gift claimed here counts diamonds spent.
  player.ask(ServerMsg.spring_draw, 'buyType=diamond&buy10=true');
  expect(claim()).toBe(0);
  expect(claim()).not.toBe(0);
  clock.turn(DAY);
  // The morning clears both the sum spent and the marks of the gifts taken.
  expect(player.ask(ServerMsg.spring_show).spring).toMatchObject({ day: 2, welfareDiamond: 0, welfareDiamondGot: {} });
});

it('the limited hero is two of three mythic ones, never missed twice, and earned by points', () => {
  const { clock, player } = atEvent('limitRecruit');
  const visitor = visitorOf(runOf('limitRecruit', clock.now).number);
  const mythics: boolean[] = [];
  // Forty rounds of ten make the 400 draws that the numbers below rest on.
  for (let i = 0; i < 40; i++) {
    const { rewards } = player.ask(ServerMsg.summon_limit, 'buyType=4&buy10=true');
    for (const key of Object.keys(rewards)) {
      const hero = Number(/^hero_(\d+)/.exec(key)?.[1]);
      // Keys that are not heroes give NaN, which passes neither test. What is kept is whether each
      // mythic hero was the visitor, in the order they came.
      if (player.login.initialQuality?.[hero] === 3 || hero > 300) mythics.push(hero === visitor);
    }
  }
  // At least one mythic hero in fifty draws makes 8.
  expect(mythics.length).toBeGreaterThanOrEqual(400 / 50);
  // Looks for two misses in a row. Behind the last entry stands undefined, which is not false, so
  // a miss at the very end is allowed.
  expect(mythics.some((isVisitor, i) => !isVisitor && mythics[i + 1] === false)).toBe(false);
  const { limitRecruit } = player.ask(ServerMsg.summon_limit_score);
  // One point for each draw, less the price of the hero claimed just before.
  expect(limitRecruit.summonScore).toBe(400 - SCORE_FOR_THE_HERO);
});

it('the star fund gives first and sells then; the trial pays for the best blow of the day', () => {
  const { player } = atEvent('limitRecruit');
  const key = heroStarGifts[0]!.productIdentifying;
  const buy = () => player.try(ServerMsg.shop_buy, `productId=${key}`).errcode;
  // The sale stays closed until the free part has been taken, and then works a single time.
  expect(buy()).not.toBe(0);
  player.ask(ServerMsg.trial_star_got, `key=${key}`);
  expect(buy()).toBe(0);
  expect(buy()).not.toBe(0);
  // The JSON has to be encoded, as it travels inside a form.
  const troop = encodeURIComponent(JSON.stringify({ 1: [101, 0, 0, 0, 0], 2: [0, 0, 0, 0, 0], 3: [0, 0, 0, 0, 0] }));
  player.fight('/trial', `h=100000&troop=${troop}`);
  // The weaker second blow must not lower the day's best of 100_000.
  const { heroTrial } = player.fight('/trial', `h=100&troop=${troop}`);
  expect(heroTrial).toMatchObject({ mHurt: 100_000, hasBuy: { [key]: 1 } });
  // Somebody else leads the ranking, with more than the player's best.
  expect(heroTrial.rankTop3[0].s).toBeGreaterThan(100_000);
  expect(player.ask(ServerMsg.trial_reward).heroTrial.rGot).toEqual({ 1: 1, 2: 1 });
});
