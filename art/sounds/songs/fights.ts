/*
 * Writes two looped pieces in minor, one on the base strain ride and one on giant. Both bases have
 * a fill, which play uses in bars 4 and 8. A strain that replaces `drums` alone therefore keeps
 * the fill of its base, at the levels written there. One strain in each piece spreads neither base
 * and has no drums at all.
 */
import { type Beat, eighths, type Song, type Strain } from '../song';
import { bell, choir, horn, kick, lute, snare, strings } from '../synth';
import { broken, high, low, moved, softer, tune } from './patterns';

const march = `d4:1.5 d4:.5 f4 e4 | d4 a3 d4:2 | d4:1.5 d4:.5 f4 d4 | e4 g4 e4:2 |
  a4:1.5 g4:.5 f4 e4 | f4 e4 d4:2 | f4 d4 f4 bb4 | a4:3 -`;
const banner = `a4:2 c5:2 | g4 c5 g4:2 | bb4 a4 g4:2 | f4 g4 a4:2 | d5:2 bb4:2 | c5 bb4 g4:2 | a4 e5 c#5 e5 | a5:3 -`;
/**
 * Made of notes from ride's own chords, such as g5 and e5 in C and c#5 in A. It does not belong
 * under banner, whose strains have other chords.
 */
const over = `a4:4 | d5:4 | d5:2 f5:2 | g5:2 e5:2 | f5:2 a5:2 | d5:4 | f5:2 d5:2 | c#5:3 -`;
/**
 * Follows the chords of banner, F C Gm Dm | Bb C A A: f4 and a4 in F, c#4 and e4 in A.
 */
const under = `f4:2 a4:2 | e4:4 | d4:2 g4:2 | d4:2 f4:2 | f4:2 d4:2 | e4:2 c4:2 | e4:4 | c#4:2 e4:2`;
/**
 * Over Dm C Bb A the first four bars begin on the root and the next four on the third: d5 then f5,
 * c5 then e5, bb4 then d5, a4 then c#5.
 */
const run = `d5:.5 e5:.5 f5 e5 d5 | c5:.5 d5:.5 e5 d5 c5 | bb4:.5 c5:.5 d5 c5 bb4 | a4 c#5 e5:2 |
  f5:.5 g5:.5 a5 g5 f5 | e5:.5 f5:.5 g5 f5 e5 | d5:.5 e5:.5 f5 e5 d5 | c#5 e5 a5:2`;

/**
 * Hits may share a beat, as kick and shaker do at 0, since play adds each one as a part of its
 * own.
 */
const drums: Beat[] = [
  [0, kick, 0.62],
  [1, snare, 0.3],
  [1.5, kick, 0.4],
  [2, kick, 0.55],
  [3, snare, 0.34],
  [3.5, low, 0.25],
  ...eighths(4, 0.1),
];
/**
 * Takes the place of the whole bar and is not added to drums, so the shaker is silent while it
 * plays.
 */
const fill: Beat[] = [
  [0, kick, 0.62],
  [1, snare, 0.3],
  [2, high, 0.4],
  [2.5, high, 0.35],
  [3, low, 0.42],
  [3.25, low, 0.36],
  [3.5, snare, 0.36],
  [3.75, snare, 0.3],
];
/**
 * Six bass notes get 0.24 * sqrt(2 / 6), about 0.14 each. Root and fifth alternate by place in the
 * list and not by beat, so one more beat at the front would swap all the others.
 */
const ride: Strain = {
  chords: 'Dm Dm Bb C | Dm Dm Bb A',
  picks: [{ voice: lute, level: 0.26, octave: 3, pattern: broken([0, 2, 3, 2, 4, 2, 3, 2]) }],
  bass: [0, 0.75, 1.5, 2, 3, 3.5],
  drums,
  fill,
};

/** Blades out: a march that never stands still, but for one long breath. */
export const fight: Song = {
  tempo: 148,
  bar: 4,
  hall: 0.2,
  strains: [
    { ...ride, tunes: [tune(horn, 0.5, march)] },
    { ...ride, tunes: [tune(horn, 0.46, march), tune(strings, 0.2, over)] },
    { ...ride, chords: 'F C Gm Dm | Bb C A A', tunes: [tune(strings, 0.42, banner), tune(horn, 0.2, under)] },
    {
      chords: 'Bb C F/A Dm | Gm Dm Asus A',
      tunes: [
        tune(
          strings,
          0.42,
          'd5:3 f5 | e5:2 c5:2 | f5:3 e5 | d5:2 a4:2 | bb4:2 d5:2 | f5:2 d5:2 | e5:2 d5:2 | c#5:2 e5:2',
        ),
      ],
      picks: [{ voice: lute, level: 0.26, octave: 3, pattern: broken([0, 2, 3, 4, 3, 2, 3, 2], 0.7, 0.45) }],
      pad: { voice: choir, level: 0.1, octave: 4 },
      bass: [0],
    },
    {
      ...ride,
      chords: 'Dm C Bb A | Dm C Bb A',
      drums: [[0, low, 0.4], [1.5, low, 0.3], [2, high, 0.3], [3, low, 0.36], ...eighths(4, 0.08)],
      tunes: [
        tune(strings, 0.28, run),
        tune(horn, 0.18, moved('d5:4 | c5:4 | bb4:4 | a4:4 | a5:4 | g5:4 | d5:4 | e5:4', -1)),
      ],
    },
    { ...ride, chords: 'F C Gm Dm | Bb C A A', tunes: [tune(strings, 0.42, banner), tune(horn, 0.22, under)] },
    { ...ride, drums: softer(drums, 0.8), tunes: [tune(horn, 0.5, march), tune(strings, 0.16, moved(over, -1))] },
  ],
};

/**
 * A sign counts for its own note only: bar 7 has eb4 (semitone 51) and bar 8 has e4 (52).
 */
const stride = `d4:2.5 d4:.5 f4 | a4:3 g4 | g4:2 eb4:2 | d4:4 | f4:2.5 f4:.5 bb4 | bb4:2 g4:2 | g4:1.5 f4:.5 eb4:2 | e4:2 c#4:2`;
const shadow = `a4:4 | f4:4 | bb4:4 | a4:4 | d5:4 | d5:4 | bb4:4 | a4:4`;
const cry = `d5:2 bb4:2 | a4:2 f5:2 | g5:2 eb5:2 | d5:2 f5:2 | bb5:2 g5:2 | f5 e5 d5 a4 | c#5:2 e5:2 | a5:3 -`;
/**
 * The first four entries, up to the snare on 2, are also the start of giant's fill, so their order
 * matters.
 */
const steps: Beat[] = [
  [0, kick, 0.7],
  [0, low, 0.4],
  [1.5, kick, 0.45],
  [2, snare, 0.36],
  [2.75, low, 0.3],
  [3, low, 0.36],
  [3.5, high, 0.26],
  ...eighths(4, 0.07),
];
/**
 * The fill splits its last beat in three, at 3, 3.33 and 3.67, and leaves out the shaker. The
 * pad's notes are remembered from strain to strain, even past the bell strain that has no pad, so
 * each return starts near the last chord held.
 */
const giant: Strain = {
  chords: 'Dm Dm Eb Dm | Bb Gm Eb A',
  picks: [{ voice: lute, level: 0.28, octave: 3, pattern: broken([0, 0, 3, 0, 2, 0, 1, 0]) }],
  pad: { voice: strings, level: 0.07, octave: 4 },
  bass: [0, 0.5, 1.5, 2, 2.5, 3.5],
  drums: steps,
  fill: [...steps.slice(0, 4), [2.5, high, 0.4], [3, low, 0.44], [3.33, low, 0.4], [3.67, low, 0.44]],
};

/** Something large has noticed you. */
export const boss: Song = {
  tempo: 132,
  bar: 4,
  hall: 0.3,
  strains: [
    { ...giant, tunes: [tune(horn, 0.5, stride)] },
    { ...giant, tunes: [tune(horn, 0.5, stride), tune(choir, 0.2, shadow)] },
    { ...giant, chords: 'Gm Dm Eb Bb | Gm Dm A A', tunes: [tune(strings, 0.42, cry)] },
    {
      chords: 'Dm Bb F C | Gm Dm Eb A',
      tunes: [
        tune(choir, 0.42, 'a4:4 | bb4:4 | a4:4 | g4:4 | bb4:4 | a4:4 | g4:4 | e4:4'),
        tune(bell, 0.36, 'd5:2 a5:2 | f5:2 d5:2 | c5:2 f5:2 | e5:2 g5:2 | d5:2 bb5:2 | a5:2 f5:2 | eb5:2 bb5:2 | a5:4'),
      ],
      bass: [0],
    },
    { ...giant, drums: softer(steps, 0.85), tunes: [tune(horn, 0.5, stride), tune(strings, 0.2, moved(shadow, 1))] },
    { ...giant, chords: 'Gm Dm Eb Bb | Gm Dm A A', tunes: [tune(strings, 0.42, cry), tune(horn, 0.2, moved(cry, -1))] },
  ],
};
