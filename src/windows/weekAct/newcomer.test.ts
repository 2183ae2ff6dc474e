/*
 * Checks the newcomer rules and the gift lists built on them against the server's config document
 * and a hand-made state. That state stands on day 4 in chapter 6, with the first two payment gifts
 * and the first chapter gift claimed. Tests change `GameData` directly, so it is filled before
 * each one and reset after it.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { configDocument } from '../../../server/content';
import { initCfgs } from '../../data/DataCfg';
import { GameData, resetGameData } from '../../data/GameData';
import { chapterGifts, topUpGifts } from './NewPlayerActGiftItem';
import { getSevenDot, getSignDot, inTaskOrder, isPaymentDot, isThroughtDot } from './newcomer';

beforeEach(() => {
  // The clone keeps the imported document untouched, so one test's tables can't leak into the
  // next.
  initCfgs(structuredClone(configDocument));
  GameData.NewbieData = {
    valid: 100,
    newbieDot: 0,
    newbieCreate: 1,
    nowDay: 4,
    sevenScore: 0,
    sevenScoreGot: {},
    signGot: { 1: 1, 2: 1, 3: 1, 4: 1 },
    sevenTask: {},
    currChapter: 6,
    throughGot: { 1: 1 },
    paymentDay: 2,
    paymentGot: { 1: 1, 2: 1 },
    gotoPayment: 1,
  };
});
afterEach(resetGameData);

it('leads to the shop for the next gift only, and only while today has no purchase yet', () => {
  // Gifts 1 and 2 are claimed, which makes the third the next one.
  expect(topUpGifts().map(({ button }) => button)).toEqual(['locked', 'locked', 'shop', 'locked', 'locked']);
  GameData.NewbieData.gotoPayment = 0;
  expect(topUpGifts().some(({ button }) => button === 'shop')).toBe(false);
});

it('lays claimed chapters last and counts those that are cleared', () => {
  const gifts = chapterGifts();
  expect(gifts.at(-1)).toMatchObject({ id: 1, isClaimed: true, count: 5 });
  // Five chapters are cleared but only gift 1 is taken, hence the first dot. Both payment days and
  // all four sign-in days so far are claimed.
  expect([isThroughtDot(), isPaymentDot(), getSignDot()]).toEqual([true, false, false]);
});

it('puts what can be claimed first, and keeps quiet about days that have not come', () => {
  const task = (id: number, done: 0 | 1, got: 0 | 1) => ({ id, done, got, process: [0, 1] as [number, number] });
  const tasks = [task(1, 1, 1), task(2, 0, 0), task(3, 1, 0), task(4, 1, 0)];
  // Tasks 3 and 4 are both claimable, so the lower id decides between them.
  expect(inTaskOrder(tasks).map(({ id }) => id)).toEqual([3, 4, 2, 1]);
  GameData.NewbieData.sevenTask = { 4: tasks, 5: tasks };
  // Day 5 holds the same claimable tasks as day 4 but lies ahead; day 6 has no tasks at all.
  expect([4, 5, 6].map((day) => getSevenDot(day))).toEqual([true, false, false]);
});
