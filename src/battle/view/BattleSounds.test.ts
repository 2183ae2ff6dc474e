import { expect, it, vi } from 'vitest';
import { SoundManager } from '../../manager/SoundManager';
import { duel } from '../testKit';
import { BattleSounds } from './BattleSounds';

const played = vi.spyOn(SoundManager._ins, 'playBlow').mockImplementation(() => undefined);

/** Strikes every tenth of a second of the battle's time. */
function strikes(pace: number, attackSound: string): number[] {
  played.mockClear();
  const { a } = duel({ a: { row: { attackSound } } });
  const sounds = new BattleSounds();
  sounds.pace = pace;
  for (let i = 0; i < 30; i++) {
    sounds.step(0.1, []);
    sounds.strike(a);
  }
  return played.mock.calls.map(([, { rate }]) => rate!);
}

it('a bell stays in tune where steel varies, and a fast fight has no more blows a second than a slow one', () => {
  expect(new Set(strikes(1, 'staff')).size).toBe(1);
  expect(new Set(strikes(1, 'sword')).size).toBe(30);
  expect(strikes(2, 'sword').length).toBeLessThanOrEqual(15);
});
