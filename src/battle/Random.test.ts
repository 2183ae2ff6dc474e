/*
 * Pins the draws that follow from seed 0, and the count that goes on across seeds.
 */
import { expect, it } from 'vitest';
import { Random } from './Random';

it('draws the sequence that the server knows', () => {
  const random = new Random();
  expect([random.seedRandom(), random.seedRandom(), random.seedRandom()]).toEqual([21, 70, 54]);
  expect(random.getRadNum()).toBe(54);
  random.setSeed(0);
  expect(random.getRadCnt()).toBe(3);
  // The draw is 21: below 22, but not below 21.
  expect(random.chance(0.22)).toBe(true);
  random.setSeed(0);
  expect(random.chance(0.21)).toBe(false);
  expect(random.seedRandom(5, 6)).toBe(5);
});
