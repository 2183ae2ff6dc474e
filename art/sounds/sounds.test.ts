import { expect, it } from 'vitest';
import { configDocument } from '../../server/content';
import { SoundType } from '../../src/manager/SoundManager';
import sounds from './index';
import { loudest } from './loudness';
import { songs } from './music';
import { barsOf, notesOf, type Song, semitone } from './song';

it('makes every sound that the game and its tables name', () => {
  const { hero = [], heroSkills = [] } = configDocument;
  const named = [
    ...Object.values(SoundType),
    ...['swing', 'swing_heavy', 'critical', 'heal', 'fall', 'fall_boss'].map((name) => `audio/attack/${name}`),
    ...hero.map((row) => row.attackSound && `audio/attack/${row.attackSound}`),
    ...heroSkills.map((row) => row.skillSound && `audio/attack/${row.skillSound}`),
  ];
  const made = new Set<string>(Object.keys(sounds));
  expect([...new Set(named)].filter((path) => path && !made.has(path))).toEqual([]);
});

it('keeps short sounds within bounds, as loud as their kind, and free of clicks', () => {
  const faults = Object.entries(sounds)
    .filter(([path]) => !/music|guide|_skill/.test(path))
    .flatMap(([path, make]) => {
      const { channels, rate } = make();
      const wave = channels[0]!;
      const peak = wave.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
      const level = loudest(wave, rate);
      const isBlow = /attack\/(?!swing|dark)/.test(path);
      const isWell =
        peak < 0.85 &&
        wave.length < 4 * rate &&
        Math.abs(wave[0]!) + Math.abs(wave.at(-1)!) < 0.01 * peak &&
        (isBlow ? Math.abs(level + 18) < 1 : level > -26 && level < -11);
      return isWell ? [] : [`${path}: ${level.toFixed(1)} LUFS`];
    });
  expect(faults).toEqual([]);
});

it('lets no long note stand against its chord, and gives the drums a rest', () => {
  const wrong = Object.entries(songs as Record<string, Song>).flatMap(([name, { bar, strains }]) => {
    const notes = strains.flatMap((strain) => {
      const chords = barsOf(strain);
      return (strain.tunes ?? []).flatMap((tune) =>
        notesOf(tune, bar)
          .filter(({ beats }) => beats > bar / 2)
          .flatMap(({ at, names }) => {
            const chord = chords[Math.floor(at / bar)]!;
            const isIn = (note: string) => chord.notes.includes((semitone(note) - chord.root + 120) % 12);
            return names.filter((note) => !isIn(note)).map((note) => `${name}: ${note} in ${tune.notes}`);
          }),
      );
    });
    return strains.some(({ drums = [] }) => drums.length === 0) ? notes : [...notes, `${name} drums without end`];
  });
  expect(wrong).toEqual([]);
});
