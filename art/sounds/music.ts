import { eighths, type Song } from './song';
import {
  bell,
  choir,
  clap,
  flute,
  horn,
  kick,
  lute,
  marimba,
  musicBox,
  reed,
  scaled,
  snare,
  strings,
  tick,
  tom,
} from './synth';

const low = tom(82);
const high = tom(124);
const sleigh = scaled(bell(3100, 0.05), 0.35);

/** Harbour towns in the morning: a waltz for flute, lute and squeeze box. */
const main: Song = {
  tempo: 138,
  bar: 3,
  chords: 'G Em C D | G C D G | Em Bm C G | Am Em C D | G Em C D | G C D G',
  tunes: [
    {
      voice: flute,
      level: 0.5,
      notes: `d5 g5 b5 | b5:1.5 a5:.5 g5 | e5 g5 c6 | b5:.5 a5:2.5 | b5 d6 b5 | g5:1.5 a5:.5 g5 | a5 f#5 d5 | g5:3
        -:3 | -:3 | -:3 | -:3 | -:3 | -:3 | -:3 | -:2 d5
        g5:1.5 a5:.5 b5 | b5 a5 g5 | e5 g5 c6 | d6:.5 c6:.5 a5:2 | b5 d6 b5 | c6 a5 g5 | a5 b5:.5 a5:.5 f#5 | g5:3`,
    },
    {
      voice: reed,
      level: 0.2,
      notes: `-:3 | -:3 | -:3 | -:3 | -:3 | -:3 | -:3 | -:3
        b4 g4 e4 | d4 f#4 b4 | c5:1.5 b4:.5 g4 | b4:2 g4 | a4 c5 a4 | g4 b4 g4 | e4 g4 e4 | f#4 a4 d4
        b4:3 | b4:3 | c5:3 | a4:3 | b4:3 | c5:3 | a4:3 | b4:3`,
    },
    {
      voice: musicBox,
      level: 0.22,
      notes: `-:3 | -:3 | -:3 | -:3 | -:3 | -:3 | -:3 | -:2 b5:.5 d6:.5
        e6:3 | d6:3 | -:1 g6 e6 | d6:3 | -:1 e6 c6 | b5:3 | -:1 g5 c6 | d6:3
        -:3 | -:3 | -:3 | -:3 | -:3 | -:3 | -:3 | -:1 d6 g6`,
    },
  ],
  picks: [
    {
      voice: lute,
      level: 0.3,
      octave: 3,
      pattern: [
        [0, [0], 2, 0.8],
        [0.5, [2], 1, 0.45],
        [1, [3, 4], 1, 0.7],
        [1.5, [2], 1, 0.4],
        [2, [3, 4], 1, 0.6],
        [2.5, [2], 0.5, 0.4],
      ],
    },
  ],
  bass: [0],
  drums: [[0, low, 0.22], [1, clap, 0.05], [2, clap, 0.05], ...eighths(3, 0.07)],
  hall: 0.3,
};

/** Blades out: a march that never stands still. */
const fight: Song = {
  tempo: 148,
  bar: 4,
  chords: 'Dm Dm Bb C | Dm Dm Bb A | F C Gm Dm | Bb C A A | Dm Dm C A',
  tunes: [
    {
      voice: horn,
      level: 0.36,
      notes: `d4:1.5 d4:.5 f4 e4 | d4 a3 d4:2 | d4:1.5 d4:.5 f4 d4 | e4 g4 e4:2
        a4:1.5 g4:.5 f4 e4 | f4 e4 d4:2 | f4 d4 f4 bb4 | a4:3 -
        -:4 | -:4 | -:4 | -:4 | -:4 | -:4 | -:4 | a3 c#4 e4 a4
        d4:1 - d4:.5 e4:.5 f4 | d4 - a3:2 | c4 - c4:.5 d4:.5 e4 | c#4:2 e4:2`,
    },
    {
      voice: strings,
      level: 0.3,
      notes: `-:4 | -:4 | -:4 | -:4 | -:4 | -:4 | -:4 | -:4
        a4:2 c5:2 | g4 c5 g4:2 | bb4 a4 g4:2 | f4 g4 a4:2 | d5:2 bb4:2 | c5 bb4 g4:2 | a4 e5 c#5 e5 | a5:3 -
        a4:4 | d5:4 | e5:4 | c#5:4`,
    },
  ],
  picks: [
    {
      voice: lute,
      level: 0.26,
      octave: 3,
      pattern: [0, 1, 2, 3, 4, 5, 6, 7].map(
        (i) => [i / 2, [[0, 2, 3, 2, 4, 2, 3, 2][i]!], 0.5, i % 4 ? 0.55 : 0.9] as const,
      ),
    },
  ],
  bass: [0, 0.75, 1.5, 2, 3, 3.5],
  drums: [
    [0, kick, 0.62],
    [1, snare, 0.3],
    [1.5, kick, 0.4],
    [2, kick, 0.55],
    [3, snare, 0.34],
    [3.5, low, 0.25],
    ...eighths(4, 0.1),
  ],
  fill: {
    every: 4,
    drums: [
      [0, kick, 0.62],
      [1, snare, 0.3],
      [2, high, 0.4],
      [2.5, high, 0.35],
      [3, low, 0.42],
      [3.25, low, 0.36],
      [3.5, snare, 0.36],
      [3.75, snare, 0.3],
    ],
  },
  hall: 0.2,
};

/** The crowd stands up. */
const arena: Song = {
  tempo: 116,
  bar: 4,
  chords: 'C C F G | C Am Dm G | F C G C',
  tunes: [
    {
      voice: horn,
      level: 0.4,
      notes: `g4:.75 g4:.25 c5:1 e5:2 | d5:.75 c5:.25 g4:1 c5:2 | a4:.75 c5:.25 f5:1 e5 d5 | g5:3 -
        e5:.75 e5:.25 g5:1 e5:2 | c5:.75 d5:.25 e5:1 a4:2 | f5 e5 d5 a4 | b4:2 g4:2
        a4 c5 f5:2 | e5 g5 c5:2 | d5:.75 e5:.25 f5:1 d5 b4 | c5:4`,
    },
  ],
  picks: [{ voice: strings, level: 0.17, octave: 4, pattern: [[0, [0, 1, 2], 3.6, 1]] }],
  bass: [0, 2],
  drums: [
    [0, kick, 0.5],
    [1, snare, 0.2],
    [1.5, snare, 0.14],
    [2, kick, 0.45],
    [3, snare, 0.24],
    [3.5, snare, 0.14],
    [3.75, snare, 0.14],
  ],
  hall: 0.35,
  ends: true,
};

/** Nothing bites, and nobody minds. */
const fish: Song = {
  tempo: 104,
  bar: 4,
  chords: 'F Dm Bb C | F Dm Gm C | Bb F C F',
  tunes: [
    {
      voice: marimba,
      level: 0.5,
      notes: `c5 a4:.5 c5:.5 f5:1.5 -:.5 | d5 f5:.5 a5:.5 f5:2 | d5 bb4:.5 d5:.5 f5 d5 | e5:1.5 g5:.5 e5:2
        a5 f5:.5 a5:.5 c6:1.5 -:.5 | a5 f5 d5:2 | bb5 a5:.5 g5:.5 d5:2 | e5:.5 g5:.5 c6:3
        d6 bb5 f5:2 | c6 a5 f5:2 | g5:.5 a5:.5 g5 e5 c5 | f5:3 -`,
    },
    {
      voice: flute,
      level: 0.2,
      notes: '-:4 | -:4 | -:4 | -:4 | f5:4 | f5:4 | g5:4 | g5:4 | f5:4 | f5:4 | e5:4 | f5:4',
    },
  ],
  picks: [
    {
      voice: lute,
      level: 0.3,
      octave: 3,
      pattern: [
        [0, [0], 1.5, 0.7],
        [1, [3, 4], 0.5, 0.7],
        [2, [2], 1.5, 0.6],
        [2.5, [4], 0.5, 0.4],
        [3, [3, 5], 0.5, 0.7],
      ],
    },
  ],
  bass: [0, 2],
  drums: [[1, tick, 0.14], [3, tick, 0.14], [3.5, tick, 0.08], ...eighths(4, 0.07)],
  hall: 0.3,
};

/** Far from the lamps. */
const deep: Song = {
  tempo: 96,
  bar: 4,
  chords: 'Em C D Em | Em G Am B | C D Em Em',
  tunes: [
    {
      voice: choir,
      level: 0.24,
      notes: 'b4:4 | c5:4 | a4:4 | b4:4 | g4:4 | b4:4 | c5:4 | b4:4 | e5:4 | d5:4 | b4:4 | g4:4',
    },
    {
      voice: flute,
      level: 0.4,
      notes: `e5:1.5 f#5:.5 g5:2 | e5:1.5 d5:.5 c5:2 | d5 e5 f#5 a5 | g5:1 f#5:1 e5:2
        b5:1.5 a5:.5 g5:2 | d5:1 g5 b5:2 | a5:1.5 g5:.5 e5:2 | f#5:2 d#5:2 | e5 g5 c6:2 | b5 a5 f#5:2 | g5:1.5 f#5:.5 e5:2 | e5:4`,
    },
  ],
  picks: [
    {
      voice: bell,
      level: 0.13,
      octave: 4,
      pattern: [
        [0, [0], 1, 0.9],
        [0.5, [2], 1, 0.6],
        [1, [3], 1, 0.7],
        [1.5, [4], 1, 0.6],
        [2.5, [3], 1, 0.6],
        [3, [2], 1, 0.5],
      ],
    },
  ],
  bass: [0, 2.5],
  drums: [
    [0, low, 0.3],
    [2.5, low, 0.18],
    [3, high, 0.14],
  ],
  hall: 0.5,
};

/** On tiptoe below the ground, with a lamp and a shovel. */
const dig: Song = {
  tempo: 126,
  bar: 4,
  chords: 'Am Am Dm E | Am F E Am | Dm Am E Am',
  tunes: [
    {
      voice: marimba,
      level: 0.5,
      notes: `a4:.5 c5:.5 e5:.5 c5:.5 a4 - | a4:.5 c5:.5 e5:.5 a5:.5 e5 - | f5:.5 e5:.5 d5:.5 f5:.5 a5 - | g#5 e5 b4 -
        a5:.5 e5:.5 c5:.5 e5:.5 a5 - | c6:.5 a5:.5 f5:.5 a5:.5 c6 - | b5 g#5 e5 d5 | c5:.5 b4:.5 a4 - -
        d5:.5 f5:.5 a5:1 f5 - | c5:.5 e5:.5 a5:1 e5 - | b4 e5 g#5 b5 | a5 e5 a4 -`,
    },
  ],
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
  drums: [
    [0, tick, 0.2],
    [1, clap, 0.09],
    [2, tick, 0.16],
    [2.75, tick, 0.1],
    [3, clap, 0.1],
  ],
  hall: 0.4,
};

/** Two crews, one wind. */
const storm: Song = {
  tempo: 152,
  bar: 4,
  chords: 'Cm Ab Bb Cm | Cm Eb Fm G | Ab Bb Cm G | Ab Bb Cm Cm',
  tunes: [
    {
      voice: strings,
      level: 0.32,
      notes: `c5:.5 d5:.5 eb5:1 c5:2 | c5:.5 d5:.5 eb5:1 ab5:2 | d5:.5 eb5:.5 f5:1 bb5 f5 | eb5 d5 c5:2
        g5:1.5 f5:.5 eb5:2 | bb5:1.5 ab5:.5 g5:2 | ab5 g5 f5 c5 | d5:2 b4:2
        eb5 ab5 c6:2 | d5 f5 bb5:2 | c6:1.5 bb5:.5 g5:2 | b5:2 g5:2 | c6 ab5 eb5:2 | d6 bb5 f5:2 | eb5:.5 d5:.5 c5:3 | c5:4`,
    },
    {
      voice: horn,
      level: 0.22,
      notes:
        'c4:4 | c4:4 | d4:4 | eb4:4 | g4:4 | g4:4 | f4:4 | d4:4 | c4:4 | d4:4 | eb4:4 | d4:4 | eb4:4 | f4:4 | g4:2 eb4:2 | c4:4',
    },
  ],
  bass: [0, 0.5, 1, 1.5, 2, 2.5, 3, 3.5],
  drums: [
    [0, kick, 0.6],
    [0.75, low, 0.3],
    [1.5, low, 0.34],
    [2, snare, 0.28],
    [2.75, high, 0.26],
    [3, high, 0.3],
    [3.5, low, 0.34],
    ...eighths(4, 0.08),
  ],
  hall: 0.28,
};

/** A shanty: six beats to the bar, two to the rope. */
const ship: Song = {
  tempo: 318,
  bar: 6,
  chords: 'D D G A | D Bm Em A | G D A D | G D A D',
  tunes: [
    {
      voice: reed,
      level: 0.34,
      notes: `d5:2 d5 f#5:2 a5 | f#5:2 e5 d5:3 | b4:2 d5 g5:2 b5 | a5:3 e5:3
        a5:2 b5 a5:2 f#5 | d5:2 e5 f#5:3 | g5:2 f#5 e5:2 d5 | c#5:3 e5:3
        g5:2 b5 d6:2 b5 | a5:2 f#5 d5:3 | e5:2 f#5 g5:2 e5 | f#5:3 d5:3
        b5:2 g5 b5:2 d6 | a5:2 b5 a5:3 | g5:2 e5 c#5:2 e5 | d5:5 -`,
    },
    { voice: flute, level: 0.2, notes: '-:24 | -:24 | d6:6 | a5:6 | a5:6 | a5:6 | b5:6 | f#5:6 | e5:6 | d5:6' },
  ],
  picks: [
    {
      voice: lute,
      level: 0.3,
      octave: 3,
      pattern: [
        [0, [0], 2, 0.8],
        [2, [3, 4], 1, 0.6],
        [3, [2], 2, 0.7],
        [5, [3, 4], 1, 0.6],
      ],
    },
  ],
  bass: [0, 3],
  drums: [
    [0, kick, 0.42],
    [2, clap, 0.08],
    [3, snare, 0.16],
    [5, clap, 0.1],
  ],
  hall: 0.22,
};

/** Snow on the quay. */
const winter: Song = {
  tempo: 112,
  bar: 4,
  chords: 'F C Dm Bb | F Gm C F | Bb F Gm C | F Dm C F',
  tunes: [
    {
      voice: musicBox,
      level: 0.5,
      notes: `c6 a5:.5 c6:.5 f6:2 | e6 c6:.5 e6:.5 g6:2 | f6:.5 e6:.5 d6 a5:2 | bb5:.5 c6:.5 d6 f5:2
        a5 c6:.5 f6:.5 a6:2 | g6:.5 f6:.5 d6 bb5:2 | c6 e6 g6 e6 | f6:3 -
        d6 f6:.5 d6:.5 bb5:2 | c6 f6:.5 c6:.5 a5:2 | bb5 d6:.5 bb5:.5 g5:2 | c6 d6 e6:2
        f6 c6:.5 f6:.5 a6:2 | f6:.5 e6:.5 d6 a5:2 | g5 c6 e6 g6 | f6:3 -`,
    },
    {
      voice: choir,
      level: 0.15,
      notes:
        'a4:4 | g4:4 | a4:4 | f4:4 | a4:4 | bb4:4 | g4:4 | a4:4 | d5:4 | c5:4 | bb4:4 | g4:4 | a4:4 | a4:4 | g4:4 | a4:4',
    },
  ],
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
  drums: [0, 0.5, 1, 1.5, 2, 2.5, 3, 3.5].map((beat) => [beat, sleigh, beat % 1 ? 0.09 : 0.16] as const),
  hall: 0.45,
};

/** Lanterns, dumplings and a dragon: five notes are enough. */
const spring: Song = {
  tempo: 120,
  bar: 4,
  chords: 'D D G A | D Bm Em A | G A D Bm | G A D D',
  tunes: [
    {
      voice: lute,
      level: 0.62,
      notes: `a5 b5:.5 a5:.5 f#5 e5 | d5 e5:.5 f#5:.5 a5:2 | b5 d6:.5 b5:.5 a5 f#5 | e5:1.5 f#5:.5 e5:2
        a5 b5:.5 d6:.5 b5 a5 | f#5 a5:.5 f#5:.5 e5 d5 | e5 f#5:.5 a5:.5 b5 a5 | e5:3 -
        b5:.5 d6:.5 e6 d6 b5 | a5:.5 b5:.5 d6 b5 a5 | f#5:.5 a5:.5 b5 a5 f#5 | d5:2 f#5:2
        b5 a5:.5 b5:.5 d6 b5 | a5 f#5:.5 e5:.5 a5 e5 | f#5:.5 e5:.5 d5:3 | d5:2 -:2`,
    },
    {
      voice: flute,
      level: 0.26,
      notes: '-:16 | d5:4 | b5:4 | b5:4 | a5:4 | d6:4 | e6:4 | d6:4 | b5:4 | d6:4 | a5:4 | f#5:4 | d5:4',
    },
  ],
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
  drums: [
    [0, low, 0.34],
    [1, tick, 0.12],
    [1.5, high, 0.16],
    [2, low, 0.26],
    [3, clap, 0.1],
    [3.5, tick, 0.1],
  ],
  hall: 0.26,
};

export const songs = {
  music_main: main,
  music_fight: fight,
  music_arena: arena,
  music_fish: fish,
  music_lk: deep,
  music_lk_dig: dig,
  music_storm: storm,
  music_warship: ship,
  music_christmas: winter,
  music_spring: spring,
} satisfies Record<string, Song>;
