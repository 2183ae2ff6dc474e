import type { Beat, Pick, Tune } from '../song';
import { tom, type Voice } from '../synth';

export const tune = (voice: Voice, level: number, notes: string): Tune => ({ voice, level, notes });
/** The whole tune so many octaves higher or lower. */
export const moved = (notes: string, octaves: number): string =>
  notes.replace(/([a-g][#b]?)(\d)/g, (_, name, octave) => `${name}${Number(octave) + octaves}`);

export const low = tom(82);
export const high = tom(124);

/** One note of the chord on every half beat, the first of each group of four the loudest. */
export const broken = (order: readonly number[], loud = 0.9, soft = 0.55): Pick[] =>
  order.map((note, i) => [i / 2, [note], 0.5, i % 4 ? soft : loud]);

/** Softer, or left out where nothing is left. */
export const softer = (drums: readonly Beat[], level: number): Beat[] =>
  drums.map(([beat, wave, loud]) => [beat, wave, loud * level]);
