import { bass, looped, mixed, type Part, rate, room, shaker, type Voice } from './synth';

/** [beat in the bar, what sounds, level]. */
type Beat = readonly [beat: number, wave: Float32Array, level: number];
/** [beat in the bar, which notes of the chord (0 is the lowest), beats that they last, level]. */
type Pick = readonly [beat: number, notes: readonly number[], beats: number, level: number];

export interface Tune {
  voice: Voice;
  level: number;
  /** `g5` one beat, `g5:2` two, `-` silence, `a4+c5` together; bars are set apart by `|`, which only helps the eye. */
  notes: string;
}

export interface Song {
  /** Beats a minute. */
  tempo: number;
  /** Beats a bar. */
  bar: number;
  /** One a bar: `G Em C D7`. */
  chords: string;
  tunes: readonly Tune[];
  /** How chords are broken, by voice. */
  picks?: readonly { voice: Voice; level: number; octave: number; pattern: readonly Pick[] }[];
  /** Beats of a bar on which the bass plays its root, then its fifth, and so on. */
  bass?: readonly number[];
  drums?: readonly Beat[];
  /** Another rhythm in the last bar of each so many. */
  fill?: { every: number; drums: readonly Beat[] };
  hall?: number;
  /** Ends in silence and is not looped. */
  ends?: boolean;
}

const steps: Record<string, number> = { c: 0, d: 2, e: 4, f: 5, g: 7, a: 9, b: 11 };

/** Semitones above the C of the lowest octave. */
function semitone(name: string): number {
  const [, letter, sign, octave] = /^([a-g])([#b]?)(\d)$/.exec(name) ?? [];
  if (!letter) throw new Error(`"${name}" is no note`);
  return steps[letter]! + (sign === '#' ? 1 : sign === 'b' ? -1 : 0) + Number(octave) * 12;
}
export const pitchOf = (name: string): number => pitch(semitone(name));
const pitch = (semitones: number) => 440 * 2 ** ((semitones - 57) / 12);

/** Three notes over two octaves, from the root up. */
function chordOf(name: string): number[] {
  const [, letter, sign = '', kind = ''] = /^([A-G])([#b]?)(m7|m|7|sus)?$/.exec(name) ?? [];
  if (!letter) throw new Error(`"${name}" is no chord`);
  const root = semitone(`${letter.toLowerCase()}${sign}0`);
  const third = kind.startsWith('m') ? 3 : kind === 'sus' ? 5 : 4;
  const notes = kind.endsWith('7') ? [0, third, 7, 10] : [0, third, 7];
  return [...notes, ...notes.map((note) => note + 12)].map((note) => root + note);
}

export function play({
  tempo,
  bar,
  chords,
  tunes,
  picks = [],
  bass: roots,
  drums = [],
  fill,
  hall = 0.22,
  ends,
}: Song) {
  const beat = 60 / tempo;
  const parts: Part[] = [];
  const bars = chords
    .split(/[\s|]+/)
    .filter(Boolean)
    .map(chordOf);
  for (const { voice, level, notes } of tunes) {
    let at = 0;
    for (const token of notes.split(/[\s|]+/).filter(Boolean)) {
      const [names, beats = '1'] = token.split(':');
      const length = Number(beats) * beat;
      if (names !== '-')
        for (const name of names!.split('+')) parts.push([voice(pitchOf(name), length * 0.94), at, level]);
      at += length;
    }
    if (Math.abs(at - bars.length * bar * beat) > 0.01) {
      throw new Error(`A tune has ${(at / beat).toFixed(2)} beats, its song ${bars.length * bar}`);
    }
  }
  const low = new Map<number, Float32Array>();
  bars.forEach((chord, i) => {
    const start = i * bar * beat;
    roots?.forEach((when, turn) => {
      // The fifth below the root where that is not too low to hear.
      const note = turn % 2 ? chord[2]! - (chord[0]! > 5 ? 12 : 0) : chord[0]!;
      if (!low.has(note)) low.set(note, bass(pitch(note + 24), beat));
      parts.push([low.get(note)!, start + when * beat, 0.24]);
    });
    for (const { voice, level, octave, pattern } of picks) {
      for (const [when, notes, beats, loud] of pattern) {
        for (const index of notes) {
          parts.push([voice(pitch(chord[index]! + octave * 12), beats * beat), start + when * beat, level * loud]);
        }
      }
    }
    const rhythm = fill && i % fill.every === fill.every - 1 ? fill.drums : drums;
    for (const [when, wave, loud] of rhythm) parts.push([wave, start + when * beat, loud]);
  });
  const seconds = bars.length * bar * beat;
  const whole = room(mixed(parts, seconds), hall, 1.4);
  return ends ? whole : looped(whole, Math.round(seconds * rate) / rate);
}

/** Every half beat, the off-beats softer. */
export const eighths = (beats: number, level: number): Beat[] =>
  Array.from({ length: beats * 2 }, (_, i) => [i / 2, shaker, i % 2 ? level * 0.6 : level]);
