/*
 * Writes two looped songs, a slow one on the base strain sea and a quicker one on tunnel. Strains
 * replace chords and tunes together, because a tune of four bars over eight chords makes play
 * throw. In each song one strain stands alone: it has a pad, which the bases lack, and no drums.
 * Nothing is computed here beyond the lists themselves; play turns them into sound.
 */
import { type Beat, eighths, type Pick, type Song, type Strain } from '../song';
import { bell, choir, clap, flute, lute, marimba, musicBox, reed, strings, tick } from '../synth';
import { broken, high, low, moved, softer, tune } from './patterns';

/**
 * The last bar is set to B, whose third is d#5, while bars over D and Em use plain d5 or none.
 * Another chord there would clash with it.
 */
const call = `e5:1.5 f#5:.5 g5:2 | e5:1.5 d5:.5 c5:2 | d5 e5 f#5 a5 | g5 f#5 e5:2 |
  b5:1.5 a5:.5 g5:2 | d5 g5 b5:2 | a5:1.5 g5:.5 e5:2 | f#5:2 d#5:2`;
/**
 * Four bars for C D Em Em. The last strain puts it after four bars that begin the same way but end
 * on d5 and b4 over G, which makes eight.
 */
const reply = `e5 g5 c6:2 | b5 a5 f#5:2 | g5:1.5 f#5:.5 e5:2 | e5:4`;
/**
 * One note of sea's chord a bar: c5 in both C and Am, b4 in Em, G and B.
 */
const depths = 'b4:4 | c5:4 | a4:4 | b4:4 | g4:4 | b4:4 | c5:4 | b4:4';
/**
 * Each note lasts a whole beat but the next often comes after half of one, so they ring into each
 * other. In Em they are e4, b4, e5, g5, e5 and b4, and the last ends with the bar.
 */
const lamps: Pick[] = [
  [0, [0], 1, 0.9],
  [0.5, [2], 1, 0.6],
  [1, [3], 1, 0.7],
  [1.5, [4], 1, 0.6],
  [2.5, [3], 1, 0.6],
  [3, [2], 1, 0.5],
];
/**
 * The low hits on 0 and 2.5 fall on the same beats as sea's bass and should move with it.
 */
const pulse: Beat[] = [
  [0, low, 0.3],
  [2.5, low, 0.18],
  [3, high, 0.14],
];
/**
 * For Em the bass plays e2 on beat 0 and b2 on 2.5. With no fill, a strain that adds the shaker to
 * `drums` hears it in every bar.
 */
const sea: Strain = {
  chords: 'Em C D Em | Em G Am B',
  picks: [{ voice: bell, level: 0.13, octave: 4, pattern: lamps }],
  bass: [0, 2.5],
  drums: pulse,
};

/** Far from the lamps. */
export const deep: Song = {
  tempo: 96,
  bar: 4,
  hall: 0.5,
  strains: [
    { ...sea, tunes: [tune(flute, 0.4, call), tune(choir, 0.2, depths)] },
    { ...sea, chords: 'C D Em Em', tunes: [tune(flute, 0.4, reply), tune(choir, 0.2, 'e5:4 | d5:4 | b4:4 | g4:4')] },
    {
      chords: 'C G/B Am Em | F C/E D B',
      tunes: [
        tune(strings, 0.3, 'g5:3 e5 | d5:2 b4:2 | c5:3 e5 | b4:4 | a4:2 c5:2 | e5:2 g5:2 | f#5:2 a5:2 | f#5:2 d#5:2'),
      ],
      picks: [{ voice: lute, level: 0.22, octave: 3, pattern: broken([0, 2, 3, 4, 5, 4, 3, 2], 0.7, 0.4) }],
      pad: { voice: choir, level: 0.1, octave: 4 },
      bass: [0],
    },
    {
      ...sea,
      drums: [...pulse, ...eighths(4, 0.05)],
      tunes: [
        tune(reed, 0.34, moved(call, -1)),
        tune(choir, 0.18, moved(depths, 0)),
        tune(flute, 0.14, 'g5:4 | g5:4 | f#5:4 | b5:4 | e5:4 | g5:4 | e5:4 | f#5:4'),
      ],
    },
    {
      ...sea,
      chords: 'C D Em G | C D Em Em',
      tunes: [
        tune(flute, 0.4, `e5 g5 c6:2 | b5 a5 f#5:2 | g5:1.5 f#5:.5 e5:2 | d5:2 b4:2 | ${reply}`),
        tune(choir, 0.18, 'e5:4 | d5:4 | b4:4 | b4:4 | e5:4 | d5:4 | b4:4 | g4:4'),
      ],
    },
  ],
};

/**
 * The rests are part of the count: bar 8 is .5 + .5 + 1 and two silent beats. The g#5 in bars 4
 * and 7 is the third of E.
 */
const tiptoe = `a4:.5 c5:.5 e5:.5 c5:.5 a4 - | a4:.5 c5:.5 e5:.5 a5:.5 e5 - | f5:.5 e5:.5 d5:.5 f5:.5 a5 - | g#5 e5 b4 - |
  a5:.5 e5:.5 c5:.5 e5:.5 a5 - | c6:.5 a5:.5 f5:.5 a5:.5 c6 - | b5 g#5 e5 d5 | c5:.5 b4:.5 a4 - -`;
/**
 * Half as long as tiptoe, and set to Dm Am E Am, so its strains replace the chords as well.
 */
const crouch = `d5:.5 f5:.5 a5 f5 - | c5:.5 e5:.5 a5 e5 - | b4 e5 g#5 b5 | a5 e5 a4 -`;
const clicks: Beat[] = [
  [0, tick, 0.2],
  [1, clap, 0.09],
  [2, tick, 0.16],
  [2.75, tick, 0.1],
  [3, clap, 0.1],
];
/**
 * Four bass notes get 0.24 * sqrt(2 / 4), about 0.17 each, and in Am go between a2 and the e2
 * below. The lute answers between them with a4, c5, a4 and e5, each cut to 0.3 of a beat, about
 * 0.14 s at this tempo.
 */
const tunnel: Strain = {
  chords: 'Am Am Dm E | Am F E Am',
  picks: [
    {
      voice: lute,
      level: 0.26,
      octave: 3,
      pattern: [
        [0.5, [3], 0.3, 0.6],
        [1.5, [4], 0.3, 0.6],
        [2.5, [3], 0.3, 0.6],
        [3.5, [5], 0.3, 0.6],
      ],
    },
  ],
  bass: [0, 1, 2, 3],
  drums: clicks,
};

/** On tiptoe below the ground, with a lamp and a shovel. */
export const dig: Song = {
  tempo: 126,
  bar: 4,
  hall: 0.4,
  strains: [
    { ...tunnel, tunes: [tune(marimba, 0.5, tiptoe)] },
    { ...tunnel, chords: 'Dm Am E Am', tunes: [tune(marimba, 0.5, crouch)] },
    {
      ...tunnel,
      chords: 'F C G Am | F Dm E E',
      tunes: [
        tune(
          reed,
          0.26,
          'c5 f5 a5 - | g5 e5 c5 - | d5 g5 b5 - | c6 b5 a5 - | a5 f5 c5 - | d5 f5 a5 - | g#5:2 b5:2 | e5:3 -',
        ),
      ],
    },
    // A cave, and water that drips.
    {
      chords: 'Am Fmaj7 Dm E | Am Fmaj7 Dm E',
      tunes: [
        tune(
          musicBox,
          0.5,
          'a5:2 - e6 | -:2 c6:2 | d6:2 - a5 | -:2 g#5:2 | e6:2 - c6 | -:2 a5:2 | f6:2 - d6 | b5:2 g#5:2',
        ),
      ],
      pad: { voice: choir, level: 0.1, octave: 4 },
      bass: [0],
    },
    {
      ...tunnel,
      tunes: [tune(marimba, 0.5, tiptoe), tune(reed, 0.12, 'e4:4 | e4:4 | f4:4 | e4:4 | e4:4 | f4:4 | e4:4 | e4:4')],
    },
    { ...tunnel, chords: 'Dm Am E Am', tunes: [tune(marimba, 0.5, crouch)] },
    {
      ...tunnel,
      chords: 'F C G Am | Dm Am E E',
      drums: softer(clicks, 0.7),
      tunes: [
        tune(
          reed,
          0.26,
          'c5 f5 a5 - | g5 e5 c5 - | d5 g5 b5 - | c6 b5 a5 - | d5 f5 a5 - | c5 e5 a5 - | g#5:2 b5:2 | e5:3 -',
        ),
      ],
    },
  ],
};
