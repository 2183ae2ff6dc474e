/*
 * Writes two looped songs as data for play, one with four beats to the bar and one with six. Most
 * strains spread squall or deck and then replace single fields, so the spread must come first or
 * it would overwrite them. The calm strain in each song spreads nothing and therefore has no
 * drums. Melodies and chords have to be changed together: play throws when their lengths differ,
 * but it does not notice notes that clash.
 */
import { type Beat, eighths, type Pick, type Song, type Strain } from '../song';
import { choir, clap, flute, horn, kick, lute, reed, snare, strings } from '../synth';
import { broken, high, low, moved, tune } from './patterns';

/**
 * Lengths in halves of a beat add up exactly in floating point. That matters because play compares
 * the end of a tune with the length of the chords by `!==`, without any tolerance.
 */
const gust = `c5:.5 d5:.5 eb5 c5:2 | c5:.5 d5:.5 eb5 ab5:2 | d5:.5 eb5:.5 f5 bb5 f5 | eb5 d5 c5:2 |
  g5:1.5 f5:.5 eb5:2 | bb5:1.5 ab5:.5 g5:2 | ab5 g5 f5 c5 | d5:2 b4:2`;
const crest = `eb5 ab5 c6:2 | d5 f5 bb5:2 | c6:1.5 bb5:.5 g5:2 | b5:2 g5:2 |
  c6 ab5 eb5:2 | d6 bb5 f5:2 | eb5:.5 d5:.5 c5:3 | c5:4`;
/**
 * Holds one note of squall's own chord in every bar, such as c4 in Ab, d4 in Bb and g4 in Eb. A
 * strain with other chords needs another line.
 */
const keel = 'c4:4 | c4:4 | d4:4 | c4:4 | g4:4 | g4:4 | f4:4 | d4:4';
/**
 * Does for crestChords what keel does for squall: d4 lies in both Bb and G, eb4 in both Cm and Ab.
 */
const wake = 'c4:4 | d4:4 | eb4:4 | d4:4 | eb4:4 | f4:4 | g4:2 eb4:2 | c4:4';
/**
 * The shaker adds eight hits, 0.08 on the beat and 0.048 between. Its 4 has to match the song's
 * `bar`, since play does not cut off hits that run into the next bar.
 */
const thunder: Beat[] = [
  [0, kick, 0.6],
  [0.75, low, 0.3],
  [1.5, low, 0.34],
  [2, snare, 0.28],
  [2.75, high, 0.26],
  [3, high, 0.3],
  [3.5, low, 0.34],
  ...eighths(4, 0.08),
];
/**
 * Eight bass notes get 0.24 * sqrt(2 / 8) = 0.12 each. Roots fall on the beats and fifths between
 * them: for Cm the g above c, for Ab (root 8) the eb below, as 8 + 7 - 12 = 3.
 */
const squall: Strain = { chords: 'Cm Ab Bb Cm | Cm Eb Fm G', bass: [0, 0.5, 1, 1.5, 2, 2.5, 3, 3.5], drums: thunder };
const crestChords = 'Ab Bb Cm G | Ab Bb Cm Cm';

/** Two crews, one wind. */
export const storm: Song = {
  tempo: 152,
  bar: 4,
  hall: 0.28,
  strains: [
    { ...squall, tunes: [tune(strings, 0.42, gust), tune(horn, 0.2, keel)] },
    { ...squall, chords: crestChords, tunes: [tune(strings, 0.42, crest), tune(horn, 0.22, wake)] },
    // The eye of the storm.
    {
      chords: 'Ab Eb Fm Cm | Ab Eb Fm G',
      tunes: [
        tune(
          flute,
          0.42,
          'c5:2 eb5:2 | g5:3 f5 | ab5:2 f5:2 | g5:2 eb5:2 | c6:3 bb5 | bb5:2 g5:2 | ab5:2 f5:2 | d5:2 g5:2',
        ),
      ],
      picks: [{ voice: lute, level: 0.28, octave: 3, pattern: broken([0, 2, 3, 4, 5, 4, 3, 2], 0.7, 0.45) }],
      pad: { voice: choir, level: 0.11, octave: 4 },
      bass: [0],
    },
    {
      ...squall,
      chords: 'Cm Bb Ab G | Cm Bb Ab G',
      bass: [0, 1.5, 3],
      drums: [[0, low, 0.4], [1.5, low, 0.34], [3, low, 0.36], ...eighths(4, 0.07)],
      tunes: [
        tune(
          horn,
          0.5,
          'eb4:1.5 d4:.5 c4:2 | d4:1.5 c4:.5 bb3:2 | c4:1.5 d4:.5 eb4:2 | d4:2 b3:2 | g4:1.5 f4:.5 eb4:2 | f4:1.5 eb4:.5 d4:2 | eb4:1.5 f4:.5 ab4:2 | g4:2 d4:2',
        ),
        tune(strings, 0.16, 'c5:4 | bb4:4 | c5:4 | b4:4 | eb5:4 | d5:4 | c5:4 | b4:4'),
      ],
    },
    { ...squall, tunes: [tune(strings, 0.42, gust), tune(horn, 0.2, keel)] },
    { ...squall, chords: crestChords, tunes: [tune(strings, 0.42, crest), tune(horn, 0.22, wake)] },
    { ...squall, chords: crestChords, tunes: [tune(horn, 0.5, moved(crest, -1)), tune(strings, 0.18, moved(wake, 1))] },
  ],
};

/**
 * Beats are short here: at 318 a minute one lasts about 0.19 s and a bar of six about 1.13 s. The
 * first bar adds up as 2 + 1 + 2 + 1.
 */
const haul = `d5:2 d5 f#5:2 a5 | f#5:2 e5 d5:3 | b4:2 d5 g5:2 b5 | a5:3 e5:3 |
  a5:2 b5 a5:2 f#5 | d5:2 e5 f#5:3 | g5:2 f#5 e5:2 d5 | c#5:3 e5:3`;
const heave = `g5:2 b5 d6:2 b5 | a5:2 f#5 d5:3 | e5:2 f#5 g5:2 e5 | f#5:3 d5:3 |
  b5:2 g5 b5:2 d6 | a5:2 b5 a5:3 | g5:2 e5 c#5:2 e5 | d5:5 -`;
/**
 * Each note lies in deck's own chord, c#5 in A and b4 in G, Bm and Em, so it is not for strains
 * that use heaving.
 */
const mates = `a4:6 | a4:6 | b4:6 | c#5:6 | d5:6 | b4:6 | b4:6 | a4:6`;
/**
 * The counterpart of mates for heaving: d6 in G, a5 in D and A.
 */
const above = `d6:6 | a5:6 | a5:6 | a5:6 | b5:6 | f#5:6 | e5:6 | f#5:6`;
/**
 * The inner lists choose from six tones: 0 to 2 are the chord, 3 to 5 the same an octave higher.
 * In D this gives d3, d4 with f#4, a3, and the pair again. The lengths 2 + 1 + 2 + 1 fill the bar
 * without overlap.
 */
const rope: Pick[] = [
  [0, [0], 2, 0.8],
  [2, [3, 4], 1, 0.6],
  [3, [2], 2, 0.7],
  [5, [3, 4], 1, 0.6],
];
const deck: Strain = {
  chords: 'D D G A | D Bm Em A',
  picks: [{ voice: lute, level: 0.3, octave: 3, pattern: rope }],
  bass: [0, 3],
  drums: [
    [0, kick, 0.42],
    [2, clap, 0.08],
    [3, snare, 0.16],
    [5, clap, 0.1],
  ],
};
/**
 * Only the chords need replacing: play works out lute and bass anew from the chord of each bar.
 */
const heaving = 'G D A D | G D A D';

/** A shanty: six beats to the bar, two to the rope. */
export const ship: Song = {
  tempo: 318,
  bar: 6,
  hall: 0.22,
  strains: [
    { ...deck, tunes: [tune(reed, 0.34, haul)] },
    { ...deck, tunes: [tune(reed, 0.34, haul), tune(horn, 0.14, moved(mates, -1))] },
    { ...deck, chords: heaving, tunes: [tune(reed, 0.34, heave)] },
    { ...deck, chords: heaving, tunes: [tune(reed, 0.34, heave), tune(flute, 0.2, above)] },
    // Night watch.
    {
      chords: 'Bm G D A | Bm G Em F# | Bm G D A | Em G A A',
      tunes: [
        tune(
          flute,
          0.42,
          `f#5:3 b5:3 | b5:3 d5:3 | a5:3 f#5:3 | e5:6 | d5:3 f#5:3 | g5:3 b5:3 | b5:3 g5:3 | f#5:3 a#4:3 |
           b4:3 d5:3 | g5:3 b5:3 | a5:3 f#5:3 | e5:3 a5:3 | g5:3 e5:3 | d5:3 g5:3 | a5:6 | c#5:3 e5:3`,
        ),
      ],
      picks: [
        {
          voice: lute,
          level: 0.28,
          octave: 3,
          pattern: [0, 1, 2, 3, 4, 5].map((beat, i) => [beat, [[0, 2, 3, 4, 3, 2][i]!], 2, i ? 0.45 : 0.75] as const),
        },
      ],
      pad: { voice: strings, level: 0.08, octave: 4 },
      bass: [0],
    },
    { ...deck, tunes: [tune(flute, 0.4, haul), tune(reed, 0.14, mates)] },
    { ...deck, chords: heaving, tunes: [tune(reed, 0.34, heave)] },
    { ...deck, tunes: [tune(reed, 0.34, haul), tune(flute, 0.2, moved(mates, 1))] },
    { ...deck, chords: heaving, tunes: [tune(reed, 0.34, heave), tune(flute, 0.2, above)] },
  ],
};
