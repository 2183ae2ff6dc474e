/*
 * Writes one looped song in bars of four beats, with most strains built on pier. The strain that
 * stands alone uses chords of four notes: play gives the lute only root, third and fifth, while
 * the pad leaves out the fifth and so carries the seventh. For Bbmaj7 that is bb, d and f against
 * bb, d and a.
 */
import { type Beat, eighths, type Pick, type Song, type Strain } from '../song';
import { flute, lute, marimba, reed, strings, tick } from '../synth';
import { broken, softer, tune } from './patterns';

const float = `c5 a4:.5 c5:.5 f5:1.5 -:.5 | d5 f5:.5 a5:.5 f5:2 | d5 bb4:.5 d5:.5 f5 d5 | e5:1.5 g5:.5 e5:2 |
  a5 f5:.5 a5:.5 c6:1.5 -:.5 | a5 f5 d5:2 | bb5 a5:.5 g5:.5 d5:2 | e5:.5 g5:.5 c6:3`;
/**
 * Has four bars, so the strains that play it must cut pier's eight chords down to four.
 */
const ripple = `d6 bb5 f5:2 | c6 a5 f5:2 | g5:.5 a5:.5 g5 e5 c5 | f5:3 -`;
const far = `f5:4 | f5:4 | f5:4 | g5:4 | f5:4 | f5:4 | g5:4 | g5:4`;

/**
 * Index 5, the fifth an octave up, is the highest there is; 6 would find no tone and turn the
 * pitch into NaN. In F, beat 3 plays f4 and c5.
 */
const stroll: Pick[] = [
  [0, [0], 1.5, 0.7],
  [1, [3, 4], 0.5, 0.7],
  [2, [2], 1.5, 0.6],
  [2.5, [4], 0.5, 0.4],
  [3, [3, 5], 0.5, 0.7],
];
/**
 * The shaker fills all eight half beats at 0.07 and 0.042, so the ticks on 1, 3 and 3.5 fall
 * together with it.
 */
const drums: Beat[] = [[1, tick, 0.14], [3, tick, 0.14], [3.5, tick, 0.08], ...eighths(4, 0.07)];
const pier: Strain = {
  chords: 'F Dm Bb C | F Dm Gm C',
  picks: [{ voice: lute, level: 0.3, octave: 3, pattern: stroll }],
  bass: [0, 2],
  drums,
};

/** Nothing bites, and nobody minds. */
export const fishing: Song = {
  tempo: 104,
  bar: 4,
  hall: 0.3,
  strains: [
    { ...pier, drums: softer(drums, 0.6), tunes: [tune(marimba, 0.5, float)] },
    {
      ...pier,
      chords: 'Bb F C F',
      tunes: [tune(marimba, 0.5, ripple), tune(flute, 0.18, 'f5:4 | f5:4 | e5:4 | f5:4')],
    },
    {
      ...pier,
      chords: 'Dm Gm C F | Bb Gm Dm C',
      tunes: [
        tune(
          flute,
          0.42,
          `a5:1.5 g5:.5 f5 d5 | g5:1.5 f5:.5 d5:2 | e5 g5 c6 bb5 | a5:3 - |
           bb5:1.5 a5:.5 f5:2 | g5:1.5 f5:.5 d5:2 | f5 a5 d5 f5 | e5:3 -`,
        ),
        tune(reed, 0.12, 'f4:4 | d4:4 | e4:4 | f4:4 | f4:4 | g4:4 | f4:4 | e4:4'),
      ],
    },
    // Clouds on the water.
    {
      chords: 'Bbmaj7 Am7 Gm7 F | Bbmaj7 Am7 Gm7 C',
      tunes: [
        tune(marimba, 0.5, 'd5:2 f5:2 | c5:2 e5:2 | bb4:2 d5:2 | a4:4 | f5:2 a5:2 | e5:2 g5:2 | d5:2 f5:2 | e5:2 g5:2'),
      ],
      picks: [{ voice: lute, level: 0.24, octave: 3, pattern: broken([0, 2, 3, 4, 5, 4, 3, 2], 0.7, 0.45) }],
      pad: { voice: strings, level: 0.1, octave: 4 },
      bass: [0],
    },
    { ...pier, tunes: [tune(marimba, 0.5, float), tune(flute, 0.2, far)] },
    {
      ...pier,
      chords: 'Bb F C F',
      tunes: [tune(marimba, 0.5, ripple), tune(flute, 0.18, 'f5:4 | f5:4 | e5:4 | f5:4')],
    },
  ],
};
