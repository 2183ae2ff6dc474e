/*
 * Checks with faked time that the clock never runs back, and that days and weeks turn at five in
 * the morning on the wall. Time and zone are replaced for the whole process, so each test's end
 * restores them.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Clock, dayOf, secondsToNextDay, secondsToNextWeek, weekOf } from './Clock';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

test('a clock that is put back goes on from where it was, also after a start', () => {
  vi.useFakeTimers({ now: Date.parse('2026-07-03T12:00:00Z') });
  const clock = new Clock();
  const before = clock.now;
  vi.setSystemTime(Date.parse('2020-01-01T00:00:00Z'));
  vi.advanceTimersByTime(90_000);
  expect(clock.now - before).toBe(90_000);
  const restarted = new Clock();
  restarted.goOnFrom(before);
  vi.advanceTimersByTime(1000);
  expect(restarted.now - before).toBe(1000);
  // The machine has found the time again.
  vi.setSystemTime(before + 200_000);
  expect(clock.now - before).toBe(200_000);
});

test('a new day begins at five by the clock on the wall, also when that is changed', () => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  for (const [night, hours] of [
    ['2026-03-28T21:00:00+01:00', 7],
    ['2026-10-24T21:00:00+02:00', 9],
    ['2026-10-25T21:00:00+01:00', 8],
  ] as const) {
    // Nine in the evening to five is eight hours; the spring change takes one away, the autumn
    // change adds one.
    const now = Date.parse(night);
    expect([night, secondsToNextDay(now) / 3600]).toEqual([night, hours]);
    const morning = now + hours * 3_600_000;
    // The last millisecond before five still belongs to the old day.
    expect([dayOf(morning - 1) + 1, dayOf(morning)]).toEqual([dayOf(morning), dayOf(now) + 1]);
    expect(weekOf(now + secondsToNextWeek(now) * 1000)).toBe(weekOf(now) + 1);
  }
});
