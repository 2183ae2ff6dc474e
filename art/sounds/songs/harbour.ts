/*
 * Writes one looped waltz: every tune, pick and drum pattern is laid out for bars of three beats.
 * Strains spread home and replace what differs, and the one that stands alone has no drums. Since
 * home has no fill, whatever a strain sets as `drums` holds for all its bars, and an empty list
 * silences them all.
 */
import { eighths, type Pick, type Song, type Strain } from '../song';
import { clap, flute, lute, musicBox, reed, strings } from '../synth';
import { low, softer, tune } from './patterns';

const theme = `d5 g5 b5 | b5:1.5 a5:.5 g5 | e5 g5 c6 | b5:.5 a5:2.5 | b5 d6 b5 | g5:1.5 a5:.5 g5 | a5 f#5 d5 | g5:3`;
const answer = `g5:1.5 a5:.5 b5 | b5 a5 g5 | e5 g5 c6 | d6:.5 c6:.5 a5:2 | b5 d6 b5 | c6 a5 g5 | a5 b5:.5 a5:.5 f#5 | g5:3`;
const second = `b4:2 d5 | g4:2 b4 | c5:2 e5 | d5:2 c5 | b4:2 d5 | e5:2 c5 | c5:2 a4 | b4:3`;
const quay = `b4 g4 e4 | d4 f#4 b4 | c5:1.5 b4:.5 g4 | b4:2 g4 | a4 c5 a4 | g4 b4 g4 | e4 g4 e4 | f#4 a4 d4`;
/**
 * Rests count as beats, so `- g6 e6` is a full bar that enters on the second beat. The notes fit
 * Em Bm C G | Am Em C D, the chords given with quay.
 */
const gulls = `e6:3 | d6:3 | - g6 e6 | d6:3 | - e6 c6 | b5:3 | - g5 c6 | d6:3`;

/**
 * In G the bass string is g3, the notes between the beats are d4, and beats 1 and 2 have g4 with
 * b4. Nothing lasts past beat 3, where the next chord begins.
 */
const waltz: Pick[] = [
  [0, [0], 2, 0.8],
  [0.5, [2], 1, 0.45],
  [1, [3, 4], 1, 0.7],
  [1.5, [2], 1, 0.4],
  [2, [3, 4], 1, 0.6],
  [2.5, [2], 0.5, 0.4],
];
/**
 * Start and length add up to 3 in each entry (0 + 3, 1 + 2, 1.5 + 1.5, 2 + 1), so the chord builds
 * up and all its notes end together.
 */
const slow: Pick[] = [
  [0, [0], 3, 0.8],
  [1, [2], 2, 0.5],
  [1.5, [3], 1.5, 0.5],
  [2, [4], 1, 0.6],
];
/**
 * Without `as const` the entries would be typed as plain arrays and not as the tuples that Beat
 * asks for.
 */
const drums = [[0, low, 0.22], [1, clap, 0.05], [2, clap, 0.05], ...eighths(3, 0.07)] as const;

/**
 * The single bass note is at 0.24, as the factor sqrt(2 / 1) is capped at 1. With no second note
 * the fifth is not played.
 */
const home: Strain = {
  chords: 'G Em C D | G C D7 G',
  picks: [{ voice: lute, level: 0.3, octave: 3, pattern: waltz }],
  bass: [0],
  drums,
};

/** Harbour towns in the morning: a waltz for flute, lute and squeeze box. */
export const harbour: Song = {
  tempo: 138,
  bar: 3,
  hall: 0.3,
  strains: [
    { ...home, drums: softer(drums, 0.5), tunes: [tune(flute, 0.5, theme)] },
    { ...home, tunes: [tune(flute, 0.5, answer), tune(reed, 0.17, second)] },
    { ...home, chords: 'Em Bm C G | Am Em C D', tunes: [tune(reed, 0.42, quay), tune(musicBox, 0.32, gulls)] },
    { ...home, tunes: [tune(flute, 0.5, answer), tune(reed, 0.17, second)] },
    // Fog comes in; the drums stay ashore.
    {
      chords: 'Em C G D/F# | Em C Am B | C D Bm Em | C G/B Am D',
      tunes: [
        tune(
          flute,
          0.44,
          `e5:2 f#5 | g5:2 e5 | d5:2 b4 | a4:3 | b4:2 e5 | g5:2 e5 | c6:1.5 b5:.5 a5 | b5:2 d#5
           e5:2 g5 | f#5:2 a5 | b5:2 f#5 | g5:3 | e5 g5 c6 | b5:2 d5 | c5 e5 a5 | a5:1.5 g5:.5 f#5`,
        ),
      ],
      picks: [{ voice: lute, level: 0.3, octave: 3, pattern: slow }],
      pad: { voice: strings, level: 0.09, octave: 4 },
      bass: [0],
    },
    {
      ...home,
      drums: softer(drums, 0.5),
      tunes: [tune(musicBox, 0.4, theme), tune(reed, 0.15, second)],
      pad: { voice: strings, level: 0.05, octave: 4 },
    },
    { ...home, chords: 'Em Bm C G | Am Em C D', tunes: [tune(reed, 0.42, quay), tune(musicBox, 0.32, gulls)] },
    // The last ones on the quay play for themselves.
    {
      ...home,
      chords: 'G C/G G D',
      drums: [],
      tunes: [tune(musicBox, 0.26, 'd6:2 b5 | c6:2 g5 | b5:2 g5 | a5 f#5 d5')],
    },
  ],
};
