/*
 * Checks how durations and moments are written, with the English texts. Durations are in seconds,
 * `noon` is in milliseconds, and `timeAgo` takes either.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { i18n } from '../i18n/i18n';
import { formatTime, formatTimeOnlyShowDay, setServerNow, TimeLabelType, timeAgo } from './time';

beforeAll(() => i18n.init('en'));
afterEach(() => vi.useRealTimers());

const { CoolRemain, HMS, AllTime, AllTimeTwo, HMS2, YMD, HMS3, DayOrHour, AllTimeNoSecond } = TimeLabelType;
/**
 * Built from local parts (month 2 is March), so the expected texts hold in whatever time zone the
 * test runs.
 */
const noon = new Date(2024, 2, 5, 9, 5, 7).getTime();

test.each([
  [CoolRemain, 125, 'Cooldown: 2m5s'],
  [HMS, 3725, '01:02:05'],
  [HMS, 360_000, '100:00:00'],
  [AllTime, 90_061, '1d 1h 1m 1s'],
  [AllTimeTwo, 90_000, '1d 1h'],
  [AllTimeTwo, 3599, '0h 59m'],
  [HMS2, 3600, '1h 0m'],
  [HMS2, 90_000, '25h 0m'],
  [HMS2, 61, '1m 1s'],
  [HMS2, 9, '9s'],
  [YMD, noon, '2024-03-05'],
  [HMS3, noon, '9:05:07'],
  [DayOrHour, 172_800, '2 days later'],
  [DayOrHour, 7199, '1 hours later'],
  [DayOrHour, 30, '1 mins later'],
  [AllTimeNoSecond, 0, '0h 1m'],
  [AllTimeNoSecond, 86_400, '1 d 0 h 1 mins'],
  [99 as TimeLabelType, 5, ''],
])('format %i writes %i as "%s"', (type, value, text) => {
  expect(formatTime(value, type)).toBe(text);
});

test('moments of the past are told in their largest unit, in seconds or milliseconds', () => {
  // Ten digits, which is how `timeAgo` recognises seconds; the thirteen digits further down are
  // taken as milliseconds.
  const now = 1_700_000_000;
  vi.useFakeTimers({ now: now * 1000 });
  const told = (secondsAgo: number) => timeAgo(now - secondsAgo);
  expect([-50, 59, 60, 7200, 172_800].map(told)).toEqual(['Just now', 'Just now', '1min ago', '2hr ago', '2d ago']);
  expect(told(31 * 86_400)).toBe('30 days ago');
  expect(timeAgo((now - 180) * 1000)).toBe('3min ago');
  // On a device that is two days ahead of the server.
  setServerNow((now - 172_800) * 1000);
  // The offset stays in the module after this test, so a later `timeAgo` test here would have to
  // set it again.
  expect(timeAgo(now - 172_800)).toBe('Just now');
  expect(formatTimeOnlyShowDay(86_401)).toBe('2 Days');
});
