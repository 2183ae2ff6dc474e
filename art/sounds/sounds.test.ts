import { expect, it } from 'vitest';
import { configDocument } from '../../server/content';
import { SoundType } from '../../src/manager/SoundManager';
import sounds from './index';

it('makes every sound that the game and its tables name', () => {
  const { hero = [], heroSkills = [] } = configDocument;
  const named = [
    ...Object.values(SoundType),
    ...hero.map((row) => row.attackSound && `audio/attack/${row.attackSound}`),
    ...heroSkills.map((row) => row.skillSound && `audio/attack/${row.skillSound}`),
  ];
  const made = new Set<string>(Object.keys(sounds));
  expect([...new Set(named)].filter((path) => path && !made.has(path))).toEqual([]);
});

it('keeps short sounds whole and within bounds', () => {
  const faults = Object.entries(sounds)
    .filter(([path]) => !/music|guide|_skill/.test(path))
    .filter(([, make]) => {
      const wave = make().channels[0]!;
      const peak = wave.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
      // Not a number, too loud, silent, or longer than anybody wants to hear a hundred times.
      return !(peak > 0.2 && peak <= 0.7) || wave.length > 4 * 22050;
    });
  expect(faults.map(([path]) => path)).toEqual([]);
});
