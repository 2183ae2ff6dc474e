/*
 * Checks which sheets are let go, in what order, and how they come back, using a fake host that
 * logs each request and release. The clock is faked because both the order and the grace period of
 * new sheets depend on `Date.now()`.
 */
import type { TextureSource } from 'pixi.js';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Sheets } from './Sheets';

const MB = 2 ** 20;
const asked: string[] = [];
const freed: unknown[] = [];
/** Sheets of one megabyte each. */
const sheets = () =>
  new Sheets(() => ({
    async sheet(file) {
      asked.push(file);
      // 512 × 512 pixels of 4 bytes make exactly 1 MB.
      return { pixelWidth: 512, pixelHeight: 512, file } as unknown as TextureSource;
    },
    async refill(file) {
      asked.push(`${file} again`);
    },
    letGo: (source) => freed.push((source as unknown as { file: string }).file),
  }));

beforeEach(() => {
  vi.useFakeTimers({ now: 0 });
  asked.length = freed.length = 0;
});
afterEach(() => vi.useRealTimers());

it('lets those go that nobody shows, the longest unused first, and brings them back into the same source', async () => {
  const all = sheets();
  const [a, b, c] = [await all.load('a'), await all.load('b'), await all.load('c')];
  vi.setSystemTime(10_000);
  await all.load('a');
  vi.setSystemTime(20_000);
  // One of three must go: `c` is shown, `a` was asked for at 10 s and `b` last at 0, so `b` goes.
  all.trim(2 * MB, [c!]);
  expect([freed, all.bytes / MB]).toEqual([['b'], 2]);
  all.trim(0, [c!]);
  expect([freed, all.bytes / MB]).toEqual([['b', 'a'], 1]);
  expect(all.restore([c!])).toBeNull();
  await all.restore([a!, b!, a!]);
  expect([asked, all.bytes / MB]).toEqual([['a', 'b', 'c', 'a again', 'b again'], 3]);
  expect(await all.load('a')).toBe(a);
});

it('keeps what has just arrived until it was shown, and tells of each arrival', async () => {
  const all = sheets();
  all.onGrowth = vi.fn();
  const a = await all.load('a');
  expect(all.onGrowth).toHaveBeenCalledOnce();
  vi.setSystemTime(1000);
  // Only 1 s old and not yet shown, so it stays; being shown once ends that grace.
  all.trim(0, []);
  all.trim(0, [a]);
  expect(freed).toEqual([]);
  all.trim(0, []);
  expect(freed).toEqual(['a']);
});
