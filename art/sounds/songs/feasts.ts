/*
 * Writes two looped songs, one on the base strain quay and one on street. Each strain takes the
 * base and swaps chords, tunes or drums, except a quiet one in each song that stands alone and has
 * no drums. The patterns are built once when the module loads and shared by reference, so a strain
 * has to replace them and not alter them in place.
 */
import type { Beat, Song, Strain } from '../song';
import { bell, choir, clap, flute, lute, marimba, musicBox, scaled, strings, tick } from '../synth';
import { broken, high, low, softer, tune } from './patterns';

const snow = `c6 a5:.5 c6:.5 f6:2 | e6 c6:.5 e6:.5 g6:2 | f6:.5 e6:.5 d6 a5:2 | bb5:.5 c6:.5 d6 f5:2 |
  a5 c6:.5 f6:.5 a6:2 | g6:.5 f6:.5 d6 bb5:2 | c6 e6 g6 e6 | f6:3 -`;
/**
 * Set to Bb F Gm C | F Dm C F, so a strain that plays it must replace quay's chords.
 */
const lights = `d6 f6:.5 d6:.5 bb5:2 | c6 f6:.5 c6:.5 a5:2 | bb5 d6:.5 bb5:.5 g5:2 | c6 d6 e6:2 |
  f6 c6:.5 f6:.5 a6:2 | f6:.5 e6:.5 d6 a5:2 | g5 c6 e6 g6 | f6:3 -`;
/**
 * One note of quay's chord a bar: f4 under Bb, bb4 under Gm. carolTwo does the same for the chords
 * of lights, so the two cannot change places.
 */
const carol = 'a4:4 | g4:4 | a4:4 | f4:4 | a4:4 | bb4:4 | g4:4 | a4:4';
const carolTwo = 'd5:4 | c5:4 | bb4:4 | g4:4 | a4:4 | a4:4 | g4:4 | a4:4';
/**
 * Calls bell as play calls a voice, with hertz and seconds. The result is a single wave that all
 * hits share, and its 0.05 s does not stretch with the tempo as a note's length does.
 */
const sleigh = scaled(bell(3100, 0.05), 0.35);
/**
 * The remainder is 0 on a whole beat and 0.5 between, so beat 2 gets 0.16 and beat 2.5 gets 0.09.
 */
const harness: Beat[] = [0, 0.5, 1, 1.5, 2, 2.5, 3, 3.5].map((beat) => [beat, sleigh, beat % 1 ? 0.09 : 0.16]);
/**
 * In F the lute plays f3, f4, c4 and a4, one a beat. The bass goes up from f to c, because a root
 * of 5 is not yet lowered, but down from bb to f.
 */
const quay: Strain = {
  chords: 'F C Dm Bb | F Gm C F',
  picks: [
    {
      voice: lute,
      level: 0.2,
      octave: 3,
      pattern: [
        [0, [0], 1, 0.7],
        [1, [3], 1, 0.5],
        [2, [2], 1, 0.6],
        [3, [4], 1, 0.5],
      ],
    },
  ],
  bass: [0, 2],
  drums: harness,
};

/** Snow on the quay. */
export const winter: Song = {
  tempo: 112,
  bar: 4,
  hall: 0.45,
  strains: [
    { ...quay, drums: softer(harness, 0.6), tunes: [tune(musicBox, 0.5, snow)] },
    { ...quay, chords: 'Bb F Gm C | F Dm C F', tunes: [tune(musicBox, 0.5, lights), tune(choir, 0.15, carolTwo)] },
    // Indoors, the window is dark.
    {
      chords: 'Dm Bb F C | Gm Dm Gm C',
      tunes: [
        tune(
          flute,
          0.42,
          'd5:1.5 e5:.5 f5:2 | d5:1.5 c5:.5 bb4:2 | c5:2 f5:2 | e5:4 | bb5:1.5 a5:.5 g5:2 | a5:2 f5:2 | g5:1.5 f5:.5 d5:2 | e5:2 g5:2',
        ),
      ],
      picks: [{ voice: lute, level: 0.26, octave: 3, pattern: broken([0, 2, 3, 4, 5, 4, 3, 2], 0.7, 0.45) }],
      pad: { voice: strings, level: 0.09, octave: 4 },
      bass: [0],
    },
    { ...quay, tunes: [tune(musicBox, 0.5, snow), tune(choir, 0.15, carol)] },
    { ...quay, chords: 'Bb F Gm C | F Dm C F', tunes: [tune(bell, 0.36, lights), tune(choir, 0.15, carolTwo)] },
  ],
};

/**
 * Keeps to d, e, f#, a and b, as lanterns and ribbon do, although the chords also contain g and
 * c#.
 */
const dragon = `a5 b5:.5 a5:.5 f#5 e5 | d5 e5:.5 f#5:.5 a5:2 | b5 d6:.5 b5:.5 a5 f#5 | e5:1.5 f#5:.5 e5:2 |
  a5 b5:.5 d6:.5 b5 a5 | f#5 a5:.5 f#5:.5 e5 d5 | e5 f#5:.5 a5:.5 b5 a5 | e5:3 -`;
/**
 * The rest at the end is needed: without `-:2` the last bar would have two beats and notesOf would
 * throw.
 */
const lanterns = `b5:.5 d6:.5 e6 d6 b5 | a5:.5 b5:.5 d6 b5 a5 | f#5:.5 a5:.5 b5 a5 f#5 | d5:2 f#5:2 |
  b5 a5:.5 b5:.5 d6 b5 | a5 f#5:.5 e5:.5 a5 e5 | f#5:.5 e5:.5 d5:3 | d5:2 -:2`;
const ribbon = 'd5:4 | a5:4 | b5:4 | a5:4 | a5:4 | b5:4 | b5:4 | a5:4';
/**
 * The order counts, because street takes the first four entries by their place; a hit put in among
 * them changes the fill too.
 */
const beat: Beat[] = [
  [0, low, 0.34],
  [1, tick, 0.12],
  [1.5, high, 0.16],
  [2, low, 0.26],
  [3, clap, 0.1],
  [3.5, tick, 0.1],
];
/**
 * The fill plays in bars 4 and 8. It keeps the hits up to beat 2 and drops the clap on 3 and the
 * tick on 3.5 to make room for its own. The marimba stays between the beats, in D with a4 and d5
 * by turns.
 */
const street: Strain = {
  chords: 'D D G A | D Bm Em A',
  picks: [
    {
      voice: marimba,
      level: 0.18,
      octave: 4,
      pattern: [
        [0.5, [2], 0.5, 0.6],
        [1.5, [3], 0.5, 0.6],
        [2.5, [2], 0.5, 0.6],
        [3.5, [3], 0.5, 0.6],
      ],
    },
  ],
  bass: [0, 2],
  drums: beat,
  fill: [...beat.slice(0, 4), [2.5, high, 0.24], [3, low, 0.3], [3.25, high, 0.2], [3.5, low, 0.3]],
};

/** Lanterns, dumplings and a dragon: five notes are enough. */
export const spring: Song = {
  tempo: 120,
  bar: 4,
  hall: 0.26,
  strains: [
    { ...street, tunes: [tune(lute, 1.25, dragon)] },
    {
      ...street,
      chords: 'G A D Bm | G A D D',
      tunes: [tune(lute, 1.25, lanterns), tune(flute, 0.2, 'b5:4 | a5:4 | a5:4 | f#5:4 | b5:4 | a5:4 | f#5:4 | d5:4')],
    },
    // Rain on paper lamps.
    {
      chords: 'Bm G D A | Em Bm G A',
      tunes: [
        tune(
          flute,
          0.44,
          'f#5:1.5 e5:.5 d5:2 | b4:2 d5:2 | f#5:1.5 a5:.5 f#5:2 | e5:4 | b5:1.5 a5:.5 e5:2 | f#5:2 d5:2 | b4:1.5 d5:.5 b5:2 | a5:3 -',
        ),
      ],
      picks: [{ voice: lute, level: 0.3, octave: 3, pattern: broken([0, 2, 3, 4, 5, 4, 3, 2], 0.7, 0.45) }],
      pad: { voice: strings, level: 0.08, octave: 4 },
      bass: [0],
    },
    { ...street, tunes: [tune(lute, 1.25, dragon), tune(flute, 0.22, ribbon)] },
    {
      ...street,
      chords: 'G A D Bm | G A D D',
      tunes: [tune(lute, 1.25, lanterns), tune(flute, 0.2, 'b5:4 | a5:4 | a5:4 | f#5:4 | b5:4 | a5:4 | f#5:4 | d5:4')],
    },
    { ...street, chords: 'D G Em A', tunes: [tune(marimba, 0.4, 'd5 f#5 a5 f#5 | b5 g5 d5:2 | e5 g5 b5 g5 | a5:3 -')] },
  ],
};
