/*
 * Builds a piece that is heard once: `ends` makes play return it without passing it through
 * looped. Strains sound in the order of the list, and those that spread parade replace whole
 * fields of it, not parts of one. The flute strain spreads nothing and so has no drums. Every tune
 * must last exactly as long as the chords of its strain, or play throws.
 */
import type { Beat, Song, Strain } from '../song';
import { flute, horn, kick, lute, snare, strings } from '../synth';
import { broken, low, softer, tune } from './patterns';

const entry = `g4:.75 g4:.25 c5 e5:2 | d5:.75 c5:.25 g4 c5:2 | a4:.75 c5:.25 f5 e5 d5 | g5:3 - |
  e5:.75 e5:.25 g5 e5:2 | c5:.75 d5:.25 e5 a4:2 | f5 e5 d5 a4 | b4:2 g4:2`;
const cheer = `a4 c5 f5:2 | e5 g5 c5:2 | d5:.75 e5:.25 f5 d5 b4 | c5:4`;
/**
 * Goes with cheer beat for beat, so a change of rhythm must be made in both: d5:.75 e5:.25 there
 * is b4:.75 c5:.25 here.
 */
const cheered = `c4 f4 a4:2 | g4 c5 g4:2 | b4:.75 c5:.25 d5 b4 g4 | g4:4`;
const drums: Beat[] = [
  [0, kick, 0.5],
  [1, snare, 0.2],
  [1.5, snare, 0.14],
  [2, kick, 0.45],
  [3, snare, 0.24],
  [3.5, snare, 0.14],
  [3.75, snare, 0.14],
];
/**
 * The bass plays c and the g above it for C, but for G (root 7) the fifth is 7 + 7 - 12 = 2, the d
 * below. Without a fill, drums also plays every fourth bar; the last strain needs its empty fill
 * to stop that.
 */
const parade: Strain = {
  chords: 'C C F G | C Am Dm G',
  pad: { voice: strings, level: 0.12, octave: 4 },
  bass: [0, 2],
  drums,
};

/** The crowd stands up, holds its breath, and stands up again. */
export const arena: Song = {
  tempo: 116,
  bar: 4,
  hall: 0.35,
  ends: true,
  strains: [
    { ...parade, tunes: [tune(horn, 0.4, entry)] },
    { ...parade, chords: 'F C G C', tunes: [tune(horn, 0.4, cheer)] },
    {
      chords: 'Am Em F C | Dm Am E G',
      tunes: [
        tune(flute, 0.42, 'e5:3 c5 | b4:2 g5:2 | a5:2 f5:2 | e5:3 - | f5:2 d5:2 | e5:2 a4:2 | g#4:2 b4:2 | d5:2 b4:2'),
      ],
      picks: [{ voice: lute, level: 0.3, octave: 3, pattern: broken([0, 2, 3, 4, 3, 2, 3, 2], 0.7, 0.45) }],
      pad: { voice: strings, level: 0.1, octave: 4 },
      bass: [0],
    },
    {
      ...parade,
      tunes: [tune(horn, 0.4, entry), tune(strings, 0.16, 'e5:4 | e5:4 | c5:4 | d5:4 | g5:4 | e5:4 | a4:4 | b4:4')],
    },
    {
      ...parade,
      chords: 'F C G Am | F C G C',
      drums: [[0, low, 0.4], [1.5, low, 0.3], ...softer(drums, 0.8)],
      tunes: [
        tune(horn, 0.4, `a4 c5 f5:2 | e5 g5 c5:2 | d5:.75 e5:.25 f5 d5 b4 | c5:2 e5:2 | ${cheer}`),
        tune(horn, 0.2, `c4 f4 a4:2 | g4 c5 g4:2 | b4:.75 c5:.25 d5 b4 g4 | a4:2 c5:2 | ${cheered}`),
      ],
    },
    {
      ...parade,
      chords: 'F G C C',
      drums: [
        [0, kick, 0.5],
        [0, low, 0.4],
      ],
      fill: [],
      tunes: [tune(horn, 0.4, 'a4 c5 f5:2 | g5 f5 d5 b4 | c5+e5+g5:4 | -:4')],
    },
  ],
};
