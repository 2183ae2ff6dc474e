/*
 * Measures the effects as samples and the songs as written notes, so that a change to either is
 * caught without listening. Effects are rendered and judged by peak, loudness and the notes that
 * `notesHeardIn` finds in them; songs are judged by their chords, tunes and drums and are not
 * rendered. Notes are compared as semitones above c, 0 to 11, whatever their octave. Offenders are
 * gathered in lists that must be empty, so a failure names them.
 */
import { expect, it } from 'vitest';
import { configDocument } from '../../server/content';
import { ringing } from '../../src/battle/view/BattleSounds';
import type { MusicType } from '../../src/data/GameEnum';
import { higher, music, SoundType, small } from '../../src/manager/SoundManager';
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
  // Rows without a sound leave a falsy entry, which is dropped here. The check runs one way: a
  // made sound that nobody names passes.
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
      // Blows must lie within 1 of -18 LUFS so that none stands out in a fight; the rest may lie
      // anywhere between -26 and -11.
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

/** Notes that ring on after a sound's beginning, as semitones above c; none where noise or steel covers them. */
function notesHeardIn(path: string): number[] {
  const { channels, rate } = sounds[path as keyof typeof sounds]!();
  const size = Math.round(0.2 * rate);
  const start = Math.round(0.15 * rate);
  // The squared sine fades the 0.2 second cut in and out, so that its edges don't smear a pitch
  // over its neighbours. A sound over before 0.15 seconds leaves no power and so no notes.
  const end = channels[0]!.slice(start, start + size).map((value, i) => value * Math.sin((Math.PI * i) / size) ** 2);
  const power = end.reduce((sum, value) => sum + value * value, 0);
  const shareOf = (note: number) => {
    // Note 57 is the a of 440 hertz, which makes 48 a c and `note % 12` the semitones above c.
    const turn = (2 * Math.PI * 440 * 2 ** ((note - 57) / 12)) / rate;
    const [x, y] = [Math.cos, Math.sin].map((wave) => end.reduce((sum, value, i) => sum + value * wave(turn * i), 0));
    // Scaled so that a pure sine at this pitch gives about 1: with amplitude A, x² + y² is
    // A²·size²/16 and the power 3·A²·size/16.
    return (3 * (x! ** 2 + y! ** 2)) / (power * size);
  };
  // From 220 hertz up to about 2349. Below that, semitones lie too close together for 0.2 seconds
  // to tell apart.
  const heard = Array.from({ length: 42 }, (_, i) => ({ note: 45 + i, share: shareOf(45 + i) }));
  // Noise spreads its power between the notes, so their shares add up to little and it counts as
  // having none.
  const isClear = power > 0.0004 * size && heard.reduce((sum, { share }) => sum + share, 0) > 0.35;
  return isClear ? heard.filter(({ share }) => share > 0.05).map(({ note }) => note % 12) : [];
}

it('has effects that fit the music under them', () => {
  const notes = [0, 2, 4, 7, 9];
  const off = [...small]
    // Nobody but the fishing window plays these, and its music is in F.
    .filter((path) => !/fish_(fail|normal|high)/.test(path))
    .filter((path) => notesHeardIn(path).some((note) => !notes.includes(note)));
  const strange = Object.entries(music).filter(([place, name]) => {
    const chords = (songs as Record<string, Song>)[name]!.strains.flatMap(barsOf);
    const scale = new Set(chords.flatMap(({ root, notes }) => notes.map((note) => (root + note) % 12)));
    // An effect is moved by as many semitones as its place asks for, then must fall on a note of
    // the song's chords: with 2, the notes 0 2 4 7 9 become 2 4 6 9 11.
    return notes.some((note) => !scale.has((note + (higher[Number(place) as MusicType] ?? 0)) % 12));
  });
  expect([off, strange]).toEqual([[], []]);
});

it('knows which blows ring, and tunes them to the music of the fights', () => {
  const blows = Object.keys(sounds).filter((path) => /attack\/(?!battle|dark|fall|swing)/.test(path));
  const ring = blows.filter((path) => notesHeardIn(path).length > 0);
  // Equality holds both ways: a blow that starts or stops ringing must be entered in or taken out
  // of `ringing`.
  expect(ring.map((path) => path.split('/').pop()).sort()).toEqual([...ringing].sort());
  const scale = [0, 2, 4, 5, 7, 9, 10];
  expect(ring.filter((path) => notesHeardIn(path).some((note) => !scale.includes(note)))).toEqual([]);
});

it('lets no long note stand against its chord, and gives the drums a rest', () => {
  const wrong = Object.entries(songs as Record<string, Song>).flatMap(([name, { bar, strains }]) => {
    const notes = strains.flatMap((strain) => {
      const chords = barsOf(strain);
      return (strain.tunes ?? []).flatMap((tune) =>
        notesOf(tune, bar)
          .filter(({ beats }) => beats > bar / 2)
          .flatMap(({ at, names }) => {
            // The chord is the one sounding where the note starts: in bars of 4 beats, a note at
            // beat 6 belongs to chord 1.
            const chord = chords[Math.floor(at / bar)]!;
            // Adding 120, a multiple of 12, keeps the remainder from going negative: -3 becomes
            // 117 and then 9.
            const isIn = (note: string) => chord.notes.includes((semitone(note) - chord.root + 120) % 12);
            return names.filter((note) => !isIn(note)).map((note) => `${name}: ${note} in ${tune.notes}`);
          }),
      );
    });
    // One strain without drums is enough for the whole song.
    return strains.some(({ drums = [] }) => drums.length === 0) ? notes : [...notes, `${name} drums without end`];
  });
  expect(wrong).toEqual([]);
});
