/*
 * Feeds thirty blows through BattleSounds at a chosen pace and reads, from a spy in place of the
 * real playback, how many were heard and at what pitch.
 */
import { expect, it, vi } from 'vitest';
import { SoundManager } from '../../manager/SoundManager';
import { duel } from '../testKit';
import { BattleSounds } from './BattleSounds';

const played = vi.spyOn(SoundManager._ins, 'playBlow').mockImplementation(() => undefined);

/** The pitches that are heard of thirty blows, five in each second of the battle. */
function strikes(pace: number, attackSound: string): number[] {
  played.mockClear();
  const { a } = duel({ a: { row: { attackSound } } });
  const sounds = new BattleSounds();
  sounds.pace = pace;
  for (let i = 0; i < 30; i++) {
    sounds.step(0.2, []);
    sounds.strike(a);
  }
  return played.mock.calls.map(([, { rate }]) => rate!);
}

it('a bell stays in tune where steel varies, and of a fast fight fewer blows are heard', () => {
  expect(new Set(strikes(1, 'staff')).size).toBe(1);
  expect(new Set(strikes(1, 'sword')).size).toBe(30);
  // Each step refills only 8 * 0.2 / 2 ** 1.5, about 0.57 of a blow, so with the four at once some
  // twenty are heard.
  expect(strikes(2, 'sword').length).toBeLessThan(25);
});
