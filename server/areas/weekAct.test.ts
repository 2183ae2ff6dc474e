/*
 * Plays the weekly races, their packs and the free draws through the server's routes and compares
 * the answers. Every test builds its own game, with racer() bringing it to a week of race 1, and
 * then moves the clock by whole days. Steps within a test build on each other: each claim or
 * purchase changes what the next answer must show.
 */
import { expect, it } from 'vitest';
import { weekRaces } from '../content/weekAct';
import { enrich, testPlayer, testServer } from '../testing';

const DAY = 86_400_000;

/** On a Wednesday of a week that races for recruits. */
function racer() {
  const game = testServer();
  const player = testPlayer(game);
  enrich(player.account);
  const detail = () => player.ask('/week-act/show').weekActDetail;
  // Whole weeks keep the weekday; the loop stops at the first week whose activity holds race 1.
  while (!detail().activity.includes(1)) game.clock.turn(7 * DAY);
  return { game, player, detail };
}

it('turns recruits into points, pays each step once, and goes on to the next round when all are claimed', () => {
  const { player, detail } = racer();
  player.ask('/summon/senior', 'buyType=3&buy10=true');
  expect(detail()).toMatchObject({ open: 1, score: { 1: 100 }, round: { 1: 1 }, dot: 1 });
  const steps = weekRaces[1].filter((row) => row.round === 1);
  expect(player.try('/week-act/got', `id=${steps[3]!.id}&type=1`).errcode).not.toBe(0);
  // Written straight into the account: 70 points above the fourth step, enough for every claim in
  // the loop below.
  player.account.events.weekAct.scores[1] = steps[3]!.heroIntegral + 70;
  for (const { id } of steps) player.ask('/week-act/got', `id=${id}&type=1`);
  expect(player.try('/week-act/got', `id=${steps[0]!.id}&type=1`).errcode).not.toBe(0);
  // The points beyond the round count for the next one, whose first step asks for more.
  expect(detail()).toMatchObject({ round: { 1: 2 }, dot: 0, got: { 1: { [steps[3]!.id]: 1 } } });
});

it('sells the packs of the day anew each morning, the others so often a week, and none between two weeks', () => {
  const { game, player, detail } = racer();
  const [gift, small] = ['pay1201', 'pay1202'];
  const buy = (product: string) => player.try('/shop/buy', `productId=${product}`).errcode === 0;
  expect([buy(gift), buy(gift)]).toEqual([true, false]);
  expect(Array.from({ length: 6 }, () => buy(small))).toEqual([true, true, true, true, true, false]);
  // buyDot stays 1 although the gift is bought, because an open shop still has another unbought
  // row with buyCondition 2.
  expect(detail()).toMatchObject({ recruitBuy: { 1: 1, 2: 5 }, buyDot: 1 });
  game.clock.turn(DAY);
  expect([buy(gift), buy(small)]).toEqual([true, false]);
  // Five days after Wednesday it is Monday: the event is closed and the count of pack 2 reads 0
  // again.
  game.clock.turn(4 * DAY);
  expect(detail()).toMatchObject({ open: 0, dot: 0, buyDot: 0, recruitBuy: { 2: 0 } });
  expect(buy(gift)).toBe(false);
});

it('gives the free draws once a day, and once more after a purchase', () => {
  const { game, player } = racer();
  const claim = () => player.try('/thousands/got').errcode === 0;
  const status = () => player.ask('/thousands/show').thousands.status;
  // Status 1 and 3 mean that a claim is waiting, 2 and 4 that it has been taken.
  expect([status(), claim(), status(), claim()]).toEqual([1, true, 2, false]);
  player.ask('/shop/buy', 'productId=pay4001');
  expect([status(), claim(), status(), claim()]).toEqual([3, true, 4, false]);
  game.clock.turn(DAY);
  expect(player.ask('/thousands/show').thousands).toMatchObject({ status: 1, day: 2, today: 3, totalGot: 20 });
});
