/*
 * Makes one great-skill sound for each hero in a table of blow, voice and notes. Each entry
 * becomes a function named after the hero's id, and calling it lays the notes, a rising wind and
 * the hero's blow from effects.ts around GREAT_BLOW, a moment taken from the battle view. The gap
 * between notes and the time of the final hit are worked out from that constant, so the sound
 * follows if it changes.
 */
import { GREAT_BLOW } from '../../src/battle/view/moments';
import { attacks } from './effects';
import { pitchOf } from './song';
import {
  bell,
  choir,
  flute,
  horn,
  lute,
  marimba,
  mixed,
  musicBox,
  reed,
  room,
  snap,
  strings,
  swell,
  type Voice,
  wind,
} from './synth';

/** What a hero strikes with, the voice, and the own call: five notes of one scale, which fits the music of the fights. */
const calls: Record<number, readonly [blow: string, voice: Voice, notes: string]> = {
  101: ['sword', horn, 'd4 a4 d5'],
  102: ['blunt', reed, 'f4 g4 a4 f4'],
  103: ['bow', flute, 'a5 d6'],
  104: ['petal', musicBox, 'f5 a5 c6 f6'],
  105: ['hammer', horn, 'd4 d4 a4'],
  106: ['staff', reed, 'a4 f4 d4 a4'],
  107: ['spear', reed, 'd4 g4 c5'],
  108: ['ladle', marimba, 'c5 a4 c5 f5'],
  109: ['blunt', horn, 'd4 c4 d4'],
  110: ['crossbow', lute, 'd4 f4 a4'],
  111: ['fire', bell, 'a4 c5 f5'],
  112: ['blade', strings, 'a4 g4 d4'],
  113: ['blunt', marimba, 'd4 f4 g4 d4'],
  114: ['lute', lute, 'a4 c5 d5 f5 a5'],
  115: ['pen', marimba, 'a5 g5 a5 d6'],
  116: ['sling', marimba, 'd5 f5 g5 a5 d6'],
  201: ['sword', horn, 'a3 d4 f4 a4'],
  202: ['water', flute, 'd5 f5 g5 c6'],
  203: ['blunt', reed, 'd4 a3 d4'],
  204: ['knife', musicBox, 'd6 c6 a5 c6'],
  205: ['staff', flute, 'f5 d5 g5'],
  206: ['star', bell, 'd6 a5 f5 d5'],
  207: ['axe', horn, 'f4 d4 g4'],
  208: ['pipe', flute, 'a5 c6 a5 g5 f5'],
  209: ['bee', reed, 'a4 c5 a4 c5'],
  210: ['drum', marimba, 'd4 d4 f4 d4 a4'],
  211: ['spear', strings, 'd5 a4 d5 f5'],
  301: ['sword', horn, 'd4 f4 a4 d5'],
  302: ['lightning', strings, 'd5 c5 a4 g4 d4'],
  303: ['gun', musicBox, 'd5 a5 d5 a5 d6'],
  304: ['staff', reed, 'd4 f4 g4'],
  305: ['fire', lute, 'd5 f5 d5 g5 a5'],
  306: ['bow', flute, 'd6 c6 a5 d6'],
  307: ['blunt', horn, 'a3 a3 d4'],
  308: ['ice', bell, 'f6 d6 a5'],
  309: ['blade', reed, 'a4 d5 c5 a4 d5'],
  310: ['bomb', marimba, 'f5 d5 f5 d5 a5'],
  311: ['lute', lute, 'd4 a4 f5 d5'],
  401: ['light', choir, 'd5 f5 a5'],
  402: ['claw', horn, 'd4 f4 d4 c4'],
  403: ['water', choir, 'a4 d5 g5'],
  404: ['bow', strings, 'd5 f5 d5 a4'],
  405: ['clock', bell, 'a5 f5 g5 c5'],
  406: ['stone', horn, 'd4 c4 a3'],
  407: ['wind', flute, 'g5 a5 c6 d6 f6'],
  408: ['fire', horn, 'a3 c4 d4 g4'],
  409: ['fog', choir, 'd5 c5 g4'],
  410: ['sword', bell, 'd5 g5 a5 d6'],
};

/** A great skill: air that gathers, the hero's call, and its last note once more as a chord when the blow lands. */
function greatSkill(blow: string, voice: Voice, notes: string): Float32Array {
  const call = notes.split(' ').map(pitchOf);
  // Each note gets one slot, but the last slot stays silent, since its note comes back as the
  // chord. The slots begin at 0.02 and so end at GREAT_BLOW - 0.06, just before the chord starts
  // at GREAT_BLOW - 0.05.
  const gap = (GREAT_BLOW - 0.08) / call.length;
  // Multiplied below by 1, 1.5 and 2, it gives the note, its fifth and its octave, at levels 0.4,
  // 0.2 and about 0.13.
  const last = call.at(-1)!;
  return room(
    mixed([
      [wind(GREAT_BLOW, 500, 5200, (share) => swell(share ** 2), 0.5), 0.04, 0.5],
      ...call.slice(0, -1).map((pitch, i) => [voice(pitch, gap), 0.02 + i * gap, 0.5] as const),
      ...[1, 1.5, 2].map((ratio, i) => [voice(last * ratio, 0.4), GREAT_BLOW - 0.05, 0.4 / (1 + i)] as const),
      [attacks[blow]!(), GREAT_BLOW, 0.5],
      [snap(6400, 0.06), GREAT_BLOW, 0.3],
    ]),
    0.3,
    0.9,
  );
}

/**
 * The functions run later, so a blow that attacks lacks would throw only when that hero's sound is
 * rendered.
 */
export const greatSkills: Record<string, () => Float32Array> = Object.fromEntries(
  Object.entries(calls).map(([id, call]) => [`battle_${id}_skill`, () => greatSkill(...call)]),
);
