/*
 * Plays one sign through its whole course on a test server, where each step relies on the marks
 * and levels that the earlier ones left behind.
 */
import { expect, test } from 'vitest';
import { starMarkKey } from '../content/starSigns';
import { addStarMark } from '../rules/starSigns';
import { testPlayer, testServer } from '../testing';

test('marks are placed, raised with their like, and dismantled; the belt lets its sign rise', () => {
  const player = testPlayer(testServer());
  const { account } = player;
  account.statue.level = 5;
  account.stock.starCrystal = 10_000;
  for (let place = 1; place <= 6; place++) addStarMark(account, starMarkKey(1, place, 1));
  // The marks are numbered as they are added: 1 to 6 from the loop, 7 a second one like mark 1,
  // and 8 another kind for place 2.
  addStarMark(account, starMarkKey(1, 1, 1));
  addStarMark(account, starMarkKey(1, 2, 3));

  for (let level = 0; level < 10; level++) player.ask('/star-sign/sign-upgrade', 'type=1');
  // Level 10 is as far as the sign goes without its belt; the six placed marks then open level 11.
  expect(player.try('/star-sign/sign-upgrade', 'type=1').errcode).not.toBe(0);
  for (let place = 1; place <= 6; place++) player.ask('/star-sign/mark-place', `type=1&pos=${place}&uuid=${place}`);
  expect(player.ask('/star-sign/sign-upgrade', 'type=1').starSign[1].level).toBe(11);

  expect(player.try('/star-sign/mark-place', 'type=1&pos=1&uuid=8').errcode).not.toBe(0);
  expect(player.try('/star-sign/mark-decompose', 'uuids=[1]').errcode).not.toBe(0);
  // This uses up mark 7, the one spare of that kind, so the next attempt fails.
  expect(player.ask('/star-sign/mark-upgrade', 'type=1&pos=1').starMark[1].level).toBe(1);
  expect(player.try('/star-sign/mark-upgrade', 'type=1&pos=1').errcode).not.toBe(0);
  expect(player.ask('/star-sign/mark-decompose', 'uuids=[8]').rewards).toEqual({ starCrystal: 20 });
  expect(player.try('/star-sign/mark-place', 'type=2&pos=1&uuid=2').errcode).not.toBe(0);
});
