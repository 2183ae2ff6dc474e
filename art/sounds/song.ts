import { bass, dice, looped, mixed, type Part, rate, room, shaker, type Voice } from './synth';

/** [beat in the bar, what sounds, level]. */
export type Beat = readonly [beat: number, wave: Float32Array, level: number];
/** [beat in the bar, which notes of the chord (0 is the lowest), beats that they last, level]. */
export type Pick = readonly [beat: number, notes: readonly number[], beats: number, level: number];

export interface Tune {
  voice: Voice;
  level: number;
  /** `g5` one beat, `g5:2` two, `-` silence, `a4+c5` together; `|` ends a bar. */
  notes: string;
}

/** A stretch of a piece with its own players. */
export interface Strain {
  /** One a bar: `G Em C D7`, `C/E` with another note in the bass. */
  chords: string;
  tunes?: readonly Tune[];
  /** How chords are broken, by voice. */
  picks?: readonly { voice: Voice; level: number; octave: number; pattern: readonly Pick[] }[];
  /** Held chords; each voice goes to the nearest note of the next one. */
  pad?: { voice: Voice; level: number; octave: number };
  /** Beats of a bar on which the bass plays its root, then its fifth, and so on. */
  bass?: readonly number[];
  drums?: readonly Beat[];
  /** Another rhythm in every fourth bar. */
  fill?: readonly Beat[];
}

export interface Song {
  /** Beats a minute. */
  tempo: number;
  /** Beats a bar. */
  bar: number;
  strains: readonly Strain[];
  hall?: number;
  /** Ends in silence and is not looped. */
  ends?: boolean;
}

const steps: Record<string, number> = { c: 0, d: 2, e: 4, f: 5, g: 7, a: 9, b: 11 };

/** Semitones above the C of the lowest octave. */
export function semitone(name: string): number {
  const [, letter, sign, octave] = /^([a-g])([#b]?)(\d)$/.exec(name) ?? [];
  if (!letter) throw new Error(`"${name}" is no note`);
  return steps[letter]! + (sign === '#' ? 1 : sign === 'b' ? -1 : 0) + Number(octave) * 12;
}
export const pitchOf = (name: string): number => pitch(semitone(name));
const pitch = (semitones: number) => 440 * 2 ** ((semitones - 57) / 12);

const kinds: Record<string, readonly number[]> = {
  '': [0, 4, 7],
  m: [0, 3, 7],
  7: [0, 4, 7, 10],
  m7: [0, 3, 7, 10],
  maj7: [0, 4, 7, 11],
  sus: [0, 5, 7],
};

export interface Chord {
  root: number;
  /** Above the root. */
  notes: readonly number[];
  bass: number;
}

export function chordOf(name: string): Chord {
  const [, letter, sign, kind, low] = /^([A-G])([#b]?)(m7|maj7|m|7|sus|)(?:\/([A-G][#b]?))?$/.exec(name) ?? [];
  if (!letter) throw new Error(`"${name}" is no chord`);
  const root = semitone(`${letter.toLowerCase()}${sign}0`);
  return { root, notes: kinds[kind!]!, bass: low ? semitone(`${low.toLowerCase()}0`) : root };
}

export const barsOf = ({ chords }: Strain): Chord[] =>
  chords
    .split(/[\s|]+/)
    .filter(Boolean)
    .map(chordOf);

export interface Note {
  at: number;
  beats: number;
  names: string[];
}

/** A tune's notes by the beat on which they begin. */
export function notesOf({ notes }: Tune, bar: number): Note[] {
  const found: Note[] = [];
  let at = 0;
  for (const [i, part] of notes.trim().split('|').entries()) {
    for (const token of part.trim().split(/\s+/)) {
      const [names = '', beats = '1'] = token.split(':');
      if (names !== '-') found.push({ at, beats: Number(beats), names: names.split('+') });
      at += Number(beats);
    }
    if (Math.abs(at / bar - Math.round(at / bar)) > 1e-6) throw new Error(`Bar ${i + 1} of "${notes}" is not full`);
  }
  found.push({ at, beats: 0, names: [] });
  return found;
}

/** The three notes of the chord that are nearest to those before, and not far from the middle of the voice. */
function voiced({ root, notes }: Chord, before: readonly number[], middle: number): number[] {
  // Of four notes the fifth is missed least.
  const tones = notes.length > 3 ? notes.filter((note) => note !== 7) : notes;
  let best: number[] = [];
  let least = Infinity;
  for (let lowest = middle - 9; lowest <= middle + 3; lowest++) {
    if (!tones.some((tone) => (lowest - root - tone) % 12 === 0)) continue;
    const chosen = tones.map((tone) => lowest + ((((root + tone - lowest) % 12) + 12) % 12)).sort((a, b) => a - b);
    const way = chosen.reduce((sum, note, i) => sum + Math.abs(note - (before[i] ?? note)), 0);
    const cost = way + 0.3 * Math.abs(chosen[1]! - middle);
    if (cost < least) [best, least] = [chosen, cost];
  }
  return best;
}

export function play({ tempo, bar, strains, hall = 0.22, ends }: Song): Float32Array {
  const beat = 60 / tempo;
  const parts: Part[] = [];
  // Nobody plays like a clock.
  const hand = dice(tempo);
  const known = new Map<Voice, Map<string, Float32Array>>();
  const sound = (voice: Voice, height: number, beats: number, at: number, level: number) => {
    if (!known.has(voice)) known.set(voice, new Map());
    const notes = known.get(voice)!;
    const key = `${height} ${beats}`;
    if (!notes.has(key)) notes.set(key, voice(pitch(height), beats * beat));
    parts.push([notes.get(key)!, Math.max(0, at * beat + hand() * 0.005), level * (1 + hand() * 0.08)]);
  };
  const hit = ([when, wave, level]: Beat, start: number) =>
    parts.push([wave, Math.max(0, (start + when) * beat + hand() * 0.002), level * (1 + hand() * 0.1)]);

  let start = 0;
  let held: number[] = [];
  for (const strain of strains) {
    const { tunes = [], picks = [], pad, bass: roots = [], drums = [], fill = drums } = strain;
    const bars = barsOf(strain);
    for (const tune of tunes) {
      const notes = notesOf(tune, bar);
      const { at: end } = notes.pop()!;
      if (end !== bars.length * bar) throw new Error(`"${tune.notes}" has ${end / bar} bars, not ${bars.length}`);
      for (const { at, beats, names } of notes)
        for (const name of names) sound(tune.voice, semitone(name), beats * 0.94, start + at, tune.level);
    }
    bars.forEach((chord, i) => {
      const first = start + i * bar;
      // However often it plays, it is no louder as a whole.
      const weight = 0.24 * Math.min(1, Math.sqrt(2 / roots.length));
      roots.forEach((when, turn) => {
        // The fifth below the root where that is not too low to hear.
        const note = turn % 2 ? chord.root + 7 - (chord.root > 5 ? 12 : 0) : chord.bass;
        sound(bass, note + 24, 1, first + when, weight);
      });
      const tones = [0, 12].flatMap((octave) => chord.notes.slice(0, 3).map((note) => chord.root + note + octave));
      for (const { voice, level, octave, pattern } of picks)
        for (const [when, notes, beats, loud] of pattern)
          for (const index of notes) sound(voice, tones[index]! + octave * 12, beats, first + when, level * loud);
      if (pad) {
        held = voiced(chord, held, pad.octave * 12 + 6);
        for (const note of held) sound(pad.voice, note, bar, first, pad.level);
      }
      for (const one of i % 4 === 3 ? fill : drums) hit(one, first);
    });
    start += bars.length * bar;
  }
  const seconds = start * beat;
  const whole = room(mixed(parts, seconds), hall, 1.4);
  return ends ? whole : looped(whole, (2 * Math.round((seconds * rate) / 2)) / rate);
}

/** Every half beat, the off-beats softer. */
export const eighths = (beats: number, level: number): Beat[] =>
  Array.from({ length: beats * 2 }, (_, i) => [i / 2, shaker, i % 2 ? level * 0.6 : level]);
