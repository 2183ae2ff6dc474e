/*
 * Builds the game's short sounds from parts, each a rendered wave with its start in seconds and
 * its level. Note names become parts through run and chord, mixed joins the parts, and a mix may
 * then go through room by way of hall or struck. The tables hold functions, so a sound is rendered
 * when it is called, not at load. Afterwards art/sounds/index.ts scales each finished wave to a
 * set loudness, so the levels here only weigh parts against one another. Two loops add the beasts
 * and the comic panels to the tables while this module loads, before an importer walks them.
 */
import { pitchOf } from './song';
import {
  bell,
  choir,
  clang,
  ending,
  flute,
  horn,
  kick,
  lute,
  marimba,
  mixed,
  musicBox,
  type Part,
  reed,
  room,
  slide,
  snap,
  snare,
  strings,
  swell,
  thud,
  tick,
  tom,
  type Voice,
  wind,
} from './synth';

type Make = () => Float32Array;

/** Notes one after the other, every `gap` seconds. */
const run = (voice: Voice, notes: string, gap: number, level: number, start = 0, length = gap): Part[] =>
  notes.split(' ').map((note, i) => [voice(pitchOf(note), length), start + i * gap, level] as const);
/** Notes together. */
const chord = (voice: Voice, notes: string, seconds: number, level: number, start = 0): Part[] =>
  notes.split(' ').map((note) => [voice(pitchOf(note), seconds), start, level] as const);

const hall = (parts: readonly Part[], level = 0.3, seconds = 0.9): Float32Array => room(mixed(parts), level, seconds);
/** A blow in the open: walls and ground give it a body. */
const struck = (parts: readonly Part[]): Float32Array => room(mixed(parts), 0.4, 0.35);
/**
 * The order of the two pitches gives the direction: the defaults climb from 700 to 2400, while
 * spear passes 2400 and 900 to fall.
 */
const whoosh = (seconds = 0.2, from = 700, to = 2400) => wind(seconds, from, to, swell, 0.45);
/**
 * Cubing the share pushes the peak late: the sine is at its top where share ** 3 is 0.5, so at
 * about 0.79 of the length. A swing of 0.34 seconds is thus loudest near 0.27, and the curve is
 * back at zero at the end, so the sound doesn't break off.
 */
const arriving = (share: number) => Math.sin(Math.PI * share ** 3) ** 2;
/**
 * The remainder scatters the pitches over a range of 900 above 2300 without using chance, so they
 * come out the same on each build: 2300, 2697, 3094, 2591, 2988. The fifth coin starts 0.22
 * seconds after the first.
 */
const coins = (start: number, count = 5): Part[] =>
  Array.from({ length: count }, (_, i) => [clang(2300 + ((i * 397) % 900), 0.03), start + i * 0.055, 0.22] as const);
/**
 * Rendered once at load and laid into several sounds, as are plop and boom below, so code that
 * gets these arrays must not write into them.
 */
const splash = wind(0.3, 900, 2600, ending, 0.15);
const plop = slide(0.12, 260, 620, ending);
const boom = mixed([
  [thud(46, 0.6), 0, 1],
  [wind(0.6, 900, 120, ending, 0.05), 0, 0.9],
]);
/** Sparks in the key of what they fall on. */
const glitter = (start: number, key: keyof typeof sparks): Part[] => run(musicBox, sparks[key], 0.05, 0.14, start);
/**
 * Declared after glitter, which works because glitter is called only from inside the makers, once
 * this module has loaded; a call at load time above this line would throw. Each row has five
 * notes, so glitter(0.3, 'c') starts them at 0.3, 0.35, 0.4, 0.45 and 0.5.
 */
const sparks = { c: 'e7 c7 g7 d7 e7', d: 'f#7 d7 a7 e7 f#7', f: 'a6 f6 c7 g6 a6', a: 'c#7 a6 e7 b6 c#7' };

/**
 * The game's own sounds, by their name. Music goes on under most of them: those have no other notes than c, d, e, g and a,
 * which fit it wherever they are heard.
 */
export const effects: Record<string, Make> = {
  // No hall here, so the answer to a touch is the bare mix without added echo. The word click in
  // the name also matters: levelOf in art/sounds/index.ts looks for it and picks the touch level.
  click: () =>
    mixed([
      [tick, 0, 0.5],
      [marimba(pitchOf('g5'), 0.05), 0, 0.4],
    ]),
  guide_talk_click: () =>
    mixed([
      [slide(0.07, 380, 620, swell), 0, 0.6],
      [marimba(pitchOf('c6'), 0.05), 0.04, 0.3],
    ]),
  get_rewards: () => hall([...run(bell, 'c5 e5 g5 c6', 0.075, 0.34), ...coins(0.2), ...glitter(0.3, 'c')]),
  honor_add: () => hall(run(musicBox, 'g5 c6', 0.09, 0.5)),
  // The run takes three gaps of 0.11 and ends at 0.33, and the chord comes in at 0.34. Change the
  // gap or the number of notes and the chord's start has to move with it, here and in the other
  // sounds built as a run and then a chord.
  honor_upgrade: () =>
    hall([...run(horn, 'g4 c5 e5', 0.11, 0.3), ...chord(horn, 'c5 e5 g5', 0.5, 0.2, 0.34), ...glitter(0.4, 'c')]),
  glyphs_equip: () => hall([[thud(120, 0.12), 0, 0.6], ...run(bell, 'd5 a5', 0.07, 0.4, 0.05)]),
  glyphs_down: () => hall([[thud(100, 0.14), 0.08, 0.6], ...run(bell, 'a5 d5', 0.07, 0.3)]),
  equip_upgrade: () => hall([[clang(pitchOf('d5'), 0.09), 0, 0.7], ...run(bell, 'g5 d6', 0.08, 0.3, 0.1)]),
  equip_quality_up: () =>
    hall([
      [clang(pitchOf('c5'), 0.08), 0, 0.6],
      [clang(pitchOf('d5'), 0.1), 0.2, 0.7],
      ...run(bell, 'g5 c6 e6 g6', 0.07, 0.3, 0.34),
      ...glitter(0.5, 'c'),
    ]),
  hero_upgrade: () => hall([...run(marimba, 'g4 c5 e5 g5', 0.055, 0.5), ...run(bell, 'c6', 0.1, 0.25, 0.2)]),
  hero_star_up: () =>
    hall(
      [
        ...run(musicBox, 'f4 g4 a4 c5 d5 f5 a5', 0.06, 0.4),
        ...chord(bell, 'f4 c5 f5 a5', 0.6, 0.2, 0.45),
        ...chord(choir, 'f4 c5 a5', 0.7, 0.12, 0.4),
        ...glitter(0.6, 'f'),
      ],
      0.4,
      1.4,
    ),
  statue_star_up: () =>
    hall(
      [
        [thud(64, 0.4), 0, 0.8],
        ...chord(choir, 'd4 a4 d5 f#5', 0.8, 0.16, 0.15),
        ...run(bell, 'a5 d6 f#6', 0.1, 0.26, 0.3),
      ],
      0.5,
      1.6,
    ),
  get_new_hero: () =>
    hall(
      [
        [kick, 0, 0.6],
        ...run(horn, 'g4 g4 c5', 0.13, 0.3),
        ...chord(horn, 'c5 e5 g5', 0.9, 0.2, 0.42),
        ...chord(strings, 'c4 g4 c5', 0.9, 0.16, 0.42),
        [kick, 0.42, 0.6],
        ...run(bell, 'g5 c6 e6 g6', 0.08, 0.22, 0.6),
        ...glitter(0.95, 'c'),
      ],
      0.4,
      1.4,
    ),
  unlock_function: () =>
    hall([
      [clang(900, 0.03), 0, 0.5],
      [clang(700, 0.04), 0.12, 0.5],
      ...chord(bell, 'd5 f#5 a5 d6', 0.4, 0.2, 0.26),
      ...glitter(0.4, 'd'),
    ]),
  role_level_up: () =>
    hall(
      [
        ...run(horn, 'd4 f#4 a4', 0.1, 0.3),
        ...chord(horn, 'd4 a4 d5 f#5', 0.8, 0.2, 0.32),
        [kick, 0.32, 0.6],
        ...run(bell, 'd6 f#6 a6', 0.09, 0.2, 0.4),
      ],
      0.4,
      1.3,
    ),
  // Drums mark the chords: kick, snare and kick start at 0.38, 0.8 and 1.14, the same times as the
  // three horn chords. The first two chords are given lengths that end at 0.74 and 1.12, just
  // before the next one, so the harmonies don't blur.
  fight_win: () =>
    hall(
      [
        ...run(horn, 'd4 d4 d4', 0.12, 0.3),
        ...chord(horn, 'f#4 a4 d5', 0.36, 0.22, 0.38),
        ...chord(horn, 'g4 b4 d5', 0.32, 0.2, 0.8),
        ...chord(horn, 'a4 d5 f#5', 1, 0.22, 1.14),
        [kick, 0.38, 0.6],
        [snare, 0.8, 0.3],
        [kick, 1.14, 0.7],
        ...glitter(1.3, 'd'),
      ],
      0.35,
      1.3,
    ),
  fight_fail: () =>
    hall(
      [...run(reed, 'a4 g#4 g4', 0.3, 0.24), ...chord(reed, 'f#4 d4', 1, 0.2, 0.92), [tom(70), 0.92, 0.6]],
      0.35,
      1.2,
    ),

  recruit_normal: () =>
    hall([[whoosh(0.4, 300, 1800), 0, 0.7], [thud(80, 0.25), 0.34, 0.8], ...run(bell, 'g5 c6 e6', 0.06, 0.3, 0.38)]),
  recruit_high: () =>
    hall(
      [
        [whoosh(0.7, 240, 3000), 0, 0.8],
        [boom, 0.62, 0.5],
        ...chord(choir, 'c4 g4 c5 e5', 0.9, 0.14, 0.62),
        ...run(bell, 'c6 e6 g6 c7', 0.07, 0.24, 0.68),
        ...glitter(0.9, 'c'),
      ],
      0.45,
      1.5,
    ),
  recruit_card: () =>
    mixed([
      [wind(0.09, 1800, 4200, swell, 0.3), 0, 0.8],
      [tick, 0.07, 0.3],
    ]),
  recruit_herocard: () =>
    hall([
      [wind(0.12, 1400, 4200, swell, 0.3), 0, 0.7],
      ...run(bell, 'e5 g5 a5 e6', 0.05, 0.3, 0.08),
      ...glitter(0.25, 'c'),
    ]),
  artRecruit_select: () => hall([[clang(1100, 0.05), 0, 0.4], ...run(musicBox, 'a5 e6', 0.07, 0.4)]),
  artRecruit_show: () =>
    hall(
      [
        [whoosh(0.5, 260, 2000), 0, 0.7],
        ...chord(strings, 'a3 e4 a4', 0.6, 0.2, 0.2),
        ...run(bell, 'e5 a5 d6', 0.1, 0.26, 0.3),
      ],
      0.4,
    ),
  artRecruit_getArt: () =>
    hall(
      [...chord(choir, 'a3 e4 c#5', 0.8, 0.16), ...run(bell, 'a5 c#6 e6 a6', 0.07, 0.3, 0.1), ...glitter(0.4, 'a')],
      0.45,
      1.4,
    ),
  artRecruit_getNoArt: () => hall([[thud(90, 0.2), 0, 0.5], ...run(marimba, 'e5 c5', 0.12, 0.4, 0.05)]),

  aCross_matching: () => hall(run(marimba, 'a4 e5 a4 e5', 0.16, 0.34), 0.4),
  aCross_anim_1: () =>
    hall([
      [whoosh(0.3, 400, 2600), 0, 0.8],
      [clang(pitchOf('e5'), 0.12), 0.26, 0.8],
      [boom, 0.27, 0.5],
    ]),
  aCross_upGrade: () =>
    hall([
      ...run(horn, 'c4 e4 g4 c5', 0.1, 0.28),
      ...chord(horn, 'e4 g4 c5 e5', 0.7, 0.18, 0.42),
      ...glitter(0.5, 'c'),
    ]),
  // The thud starts at 0.48, exactly where three notes of 0.16 end, as a last step below them.
  // Note names may carry b for a flat, so pitchOf has to read ab4 and eb4 as well as sharps.
  aCross_downGrade: () => hall([...run(horn, 'c5 ab4 eb4', 0.16, 0.24), [thud(60, 0.3), 0.48, 0.7]]),
  aCross_upStar: () => hall(run(bell, 'c6 e6 g6', 0.07, 0.34)),
  aCross_downStar: () => hall([...run(bell, 'e5 c5', 0.1, 0.28), [clang(500, 0.03), 0.2, 0.3]]),

  fish_thrown: () =>
    mixed([
      [whoosh(0.34, 500, 1900), 0, 0.8],
      [plop, 0.5, 0.6],
      [splash, 0.54, 0.3],
    ]),
  // The shared splash grows with the outcome, at levels 0.5, 0.6 and 0.7 in this and the next two
  // sounds, and the tune tells them apart: it falls here, from f5 to bb4, and climbs in the
  // others.
  fish_fail: () => hall([[splash, 0, 0.5], ...run(marimba, 'f5 d5 bb4', 0.13, 0.4, 0.1)]),
  fish_normal: () => hall([[splash, 0, 0.6], [plop, 0.06, 0.5], ...run(marimba, 'f5 a5 c6', 0.08, 0.4, 0.16)]),
  fish_high: () => hall([[splash, 0, 0.7], ...run(bell, 'f5 a5 c6 f6', 0.07, 0.3, 0.16), ...glitter(0.42, 'f')]),
  fish_result: () => hall([...run(flute, 'g4 c5', 0.12, 0.34), ...chord(musicBox, 'g5 c6 e6', 0.4, 0.26, 0.26)]),

  lk_dig_open: () =>
    hall(
      [
        [wind(0.5, 240, 160, swell, 0.1), 0, 1],
        [thud(55, 0.35), 0.42, 0.9],
      ],
      0.45,
      1.2,
    ),
  lk_dig_coin: () => mixed(coins(0, 4)),
  lk_dig_power: () => hall([[slide(0.3, 300, 900, swell, 0.2), 0, 0.4], ...run(bell, 'e5 a5', 0.08, 0.26, 0.18)]),
  lk_dig_openBox: () =>
    hall([
      [wind(0.16, 500, 900, swell, 0.7), 0, 0.5],
      [thud(130, 0.12), 0.14, 0.6],
      ...run(bell, 'g5 a5 e6', 0.06, 0.28, 0.2),
      ...coins(0.24),
    ]),
  // run hands its voice a pitch and a length, 0.07 here. The small function drops that length and
  // gives clang 0.05 instead; passing clang itself would let the gap set its second value.
  lk_dig_key: () => hall([...run((pitch) => clang(pitch, 0.05), 'e6 a6 g6', 0.07, 0.34)]),
  lk_dig_pass: () => hall([...run(lute, 'a4 c5 e5', 0.08, 0.5), ...chord(bell, 'a5 e6', 0.4, 0.26, 0.26)]),
};

/**
 * What hits and flies, by the names that heroes and skills give it. Each is loudest where it begins, since it is played
 * when the weapon lands or the shot leaves, and has an edge on top, since phones play nothing that is low.
 */
export const attacks: Record<string, Make> = {
  sword: () =>
    struck([
      [snap(5200, 0.06), 0, 0.7],
      [clang(1480, 0.12), 0, 1],
      [thud(150, 0.12), 0, 0.3],
    ]),
  blade: () =>
    struck([
      [snap(7200, 0.07), 0, 0.8],
      [clang(2500, 0.03), 0, 0.4],
      [snap(6000, 0.09), 0.07, 0.6],
      [clang(2100, 0.04), 0.07, 0.4],
    ]),
  axe: () =>
    // It bites, and wood splits.
    struck([
      [snap(6500, 0.04), 0, 0.9],
      [thud(96, 0.16), 0, 0.5],
      ...[0.06, 0.11, 0.17, 0.25].map((at, i) => [snap(3000 + i * 700, 0.035), at, 1 - i * 0.1] as const),
    ]),
  blunt: () =>
    // Wood on a padded coat.
    struck([
      [snap(1900, 0.05), 0, 0.9],
      [thud(115, 0.26), 0, 0.9],
      [wind(0.3, 760, 240, ending, 0.3), 0, 1.4],
    ]),
  hammer: () =>
    // On an anvil.
    hall([
      [snap(3400, 0.05), 0, 0.8],
      [thud(62, 0.34), 0, 0.8],
      ...run(bell, 'd5', 0.2, 0.5),
      [clang(pitchOf('d5'), 0.07), 0, 0.5],
    ]),
  claw: () =>
    // Three strokes that tear, and a growl.
    mixed([
      ...[0, 0.07, 0.14].map((at, i) => [wind(0.1, 1500 + i * 250, 3400, ending, 0.1), at, 1] as const),
      [slide(0.3, 170, 95, ending, 0.9), 0, 0.8],
    ]),
  knife: () =>
    // Thin steel that sings as it leaves the hand.
    struck([
      [snap(9000, 0.03), 0, 0.5],
      [clang(3700, 0.09), 0, 0.8],
      [wind(0.3, 9500, 6000, ending, 0.8), 0.02, 0.4],
    ]),
  spear: () =>
    // A shaft that drums after the thrust.
    struck([
      [snap(2600, 0.04), 0, 0.9],
      ...[0, 0.045, 0.09, 0.135].map((at, i) => [snap(1250 - i * 120, 0.035), at, 0.9 - i * 0.18] as const),
      [whoosh(0.16, 2400, 900), 0, 0.5],
    ]),
  bow: () =>
    struck([
      [snap(4200, 0.025), 0, 0.4],
      [lute(pitchOf('f3'), 0.2), 0, 1],
      [wind(0.34, 4600, 1500, ending, 0.7), 0, 0.9],
    ]),
  crossbow: () =>
    // The lock clacks twice.
    struck([
      [snap(1700, 0.05), 0, 1],
      [thud(140, 0.12), 0, 0.7],
      [clang(940, 0.02), 0.08, 0.9],
      [snap(3200, 0.03), 0.08, 0.9],
    ]),
  // Spacing and length are both 0.055, so the six puffs follow without a gap or an overlap; change
  // one and the other must change too. The first sweeps from 1300 to 900 at level 1, the last, at
  // 0.275, from 650 to 450 at level 0.3.
  sling: () =>
    // The stone tumbles away: air that flutters.
    mixed([
      [snap(2400, 0.03), 0, 0.9],
      ...[0, 1, 2, 3, 4, 5].map((i) => [whoosh(0.055, 1300 - i * 130, 900 - i * 90), i * 0.055, 1 - i * 0.14] as const),
    ]),
  pipe: () =>
    // One breath through a tube, and nothing after it.
    mixed([
      [slide(0.13, 620, 400, ending, 0.3), 0, 0.9],
      [wind(0.1, 5200, 2600, ending, 0.3), 0, 0.6],
    ]),
  // Three later snaps stand for the echoes, at 0.17, 0.31 and 0.45. Their first values go down,
  // 2600, 1900, 1200, and so do their levels, 0.42, 0.21, 0.14, since the level is divided by the
  // echo's place in the list.
  gun: () =>
    // The report, and what the cliffs make of it.
    hall(
      [
        [snap(6500, 0.09), 0, 1],
        [snap(1900, 0.14), 0, 0.8],
        [thud(60, 0.3), 0, 0.9],
        ...[0.17, 0.31, 0.45].map((at, i) => [snap(2600 - i * 700, 0.12), at, 0.42 / (i + 1)] as const),
      ],
      0.2,
      1,
    ),
  bomb: () =>
    // It roars on.
    hall(
      [
        [snap(3200, 0.1), 0, 0.8],
        [boom, 0, 0.9],
        [wind(0.7, 2600, 240, ending, 0.1), 0.02, 1.2],
      ],
      0.3,
      0.9,
    ),
  stone: () =>
    // It breaks, and the pieces roll away.
    struck([
      [snap(2200, 0.07), 0, 0.9],
      [thud(68, 0.34), 0, 1],
      ...[0.07, 0.13, 0.22, 0.3, 0.41].map((at, i) => [snap(1500 - i * 160, 0.04), at, 0.8 - i * 0.1] as const),
    ]),
  ladle: () =>
    struck([
      [snap(4000, 0.03), 0, 0.4],
      [clang(1080, 0.07), 0, 0.8],
      [thud(190, 0.08), 0, 0.4],
    ]),
  pen: () => struck([0, 0.05, 0.11].map((at, i) => [wind(0.08, 6200 - i * 700, 3600, ending, 0.4), at, 0.8] as const)),
  staff: () =>
    hall([[snap(3600, 0.04), 0, 0.3], ...run(bell, 'd5 a5', 0.05, 0.4), [slide(0.2, 720, 300, ending), 0, 0.3]]),
  light: () => hall([...run(bell, 'd6 a6', 0.03, 0.34), [wind(0.3, 9000, 4200, ending, 0.5), 0, 0.4]]),
  star: () => hall([...run(musicBox, 'a6 f6 d6', 0.035, 0.4), [slide(0.22, 2600, 900, ending), 0, 0.16]]),
  petal: () => hall([...run(musicBox, 'f5 a5 c6', 0.03, 0.4), [wind(0.26, 5200, 2200, ending, 0.4), 0, 0.4]]),
  fire: () =>
    struck([
      [wind(0.4, 1700, 380, ending, 0.1), 0, 1.3],
      [snap(4200, 0.05), 0, 0.4],
      ...[0.07, 0.12, 0.19, 0.27].map((at) => [snap(5400, 0.02), at, 0.3] as const),
    ]),
  ice: () => hall([[snap(9000, 0.05), 0, 0.5], ...run(bell, 'a6 d7 f7', 0.028, 0.26), [clang(4100, 0.03), 0, 0.3]]),
  fog: () =>
    struck([
      [wind(0.5, 900, 420, ending, 0.85), 0, 1],
      [slide(0.45, 233, 147, ending, 0.4), 0, 0.6],
    ]),
  water: () =>
    struck([
      [plop, 0, 0.6],
      [wind(0.34, 1500, 3600, ending, 0.15), 0, 0.8],
      ...[0.08, 0.17, 0.25].map((at, i) => [slide(0.08, 340 + i * 130, 800 + i * 260, ending), at, 0.5] as const),
    ]),
  // The key does not hide the imported wind: a property name is no variable, so the call inside
  // still reaches the synth's function. The same goes for lute below.
  wind: () => struck([[wind(0.42, 2900, 700, ending, 0.7), 0, 1]]),
  lightning: () =>
    struck([
      [snap(8000, 0.12), 0, 1],
      [wind(0.26, 3600, 500, ending, 0.1), 0.03, 1],
      [slide(0.16, 1900, 160, ending, 0.6), 0, 0.4],
    ]),
  // A strum: the notes start only 0.014 apart but are given 0.3 seconds, so the four strings sound
  // together from 0.042 on. The length is the last parameter of run, which is why the start of 0
  // is written out; without a length each note would be as short as the gap.
  lute: () => hall(run(lute, 'd4 a4 d5 f5', 0.014, 0.5, 0, 0.3)),
  drum: () =>
    hall(
      [
        [snap(2400, 0.07), 0, 1],
        [marimba(587, 0.05), 0, 0.7],
        [tom(100), 0, 0.7],
        [snap(2800, 0.06), 0.11, 0.7],
        [marimba(880, 0.05), 0.11, 0.5],
        [tom(150), 0.11, 0.5],
      ],
      0.2,
      0.5,
    ),
  clock: () => hall([[tick, 0, 0.8], ...run(bell, 'd6', 0.2, 0.34), [tick, 0.1, 0.5]]),
  // Two voices almost in tune beat against each other, which makes the buzz: 262 against 268 at
  // the start, six beats a second, and 208 against 201 at the end, seven. The first begins lower
  // and ends higher, so they cross on the way, where the beating dies down and returns.
  bee: () =>
    struck([
      [slide(0.32, 262, 208, ending, 0.7), 0, 0.5],
      [slide(0.32, 268, 201, ending, 0.7), 0, 0.5],
      [wind(0.1, 5000, 3000, ending, 0.3), 0, 0.4],
    ]),

  // What the dark door's commander lets loose.
  dark_war: () =>
    hall([
      ...chord(horn, 'd4 a4', 0.5, 0.3),
      ...chord(horn, 'd4 a4 d5', 0.4, 0.3, 0.4),
      [tom(82), 0, 0.8],
      [tom(82), 0.4, 0.9],
    ]),
  dark_ward: () => hall([[clang(420, 0.2), 0, 0.6], ...chord(choir, 'd4 a4 d5', 0.7, 0.2, 0.05), ...glitter(0.3, 'f')]),
  dark_cold: () =>
    hall([[wind(0.9, 5200, 900, ending, 0.6), 0, 0.9], ...run(bell, 'd7 a6 f6 d6', 0.07, 0.24)], 0.4, 1.2),
  dark_fire: () =>
    hall([
      [wind(0.9, 300, 2600, swell, 0.2), 0, 1.2],
      [boom, 0.35, 0.7],
      ...[0.4, 0.5, 0.62, 0.8].map((at) => [snap(5000, 0.03), at, 0.4] as const),
    ]),
  dark_heal: () =>
    hall([...run(musicBox, 'd5 f5 a5 c6 d6', 0.08, 0.4), ...chord(choir, 'd4 a4 f5', 0.8, 0.14, 0.1)], 0.4, 1.2),
  dark_thunder: () =>
    hall(
      [
        [snap(8000, 0.2), 0, 1],
        [wind(0.5, 3600, 300, ending, 0.1), 0.04, 1],
        [boom, 0.12, 1],
      ],
      0.4,
      1.4,
    ),

  // What belongs to every fight. A weapon on its way is loudest just before it lands.
  swing: () => wind(0.34, 700, 3800, arriving, 0.45),
  // Shaped by arriving, so with 0.36 seconds the peak falls near 0.29. It is bare wind without
  // room, so no added echo trails into the sound of the blow itself.
  swing_heavy: () => wind(0.36, 280, 1700, arriving, 0.4),
  critical: () =>
    struck([
      [snap(7600, 0.1), 0, 1],
      [clang(2900, 0.06), 0, 0.5],
      [slide(0.16, 700, 90, ending, 0.3), 0, 0.9],
    ]),
  heal: () => hall([...run(musicBox, 'a5 d6 f6', 0.06, 0.4), ...chord(choir, 'd5 a5', 0.3, 0.06)]),
  fall: () =>
    struck([
      [slide(0.3, 500, 130, ending, 0.2), 0, 0.5],
      [thud(80, 0.24), 0.2, 0.8],
      [wind(0.34, 1800, 500, ending, 0.2), 0.2, 0.6],
    ]),
  fall_boss: () =>
    hall(
      [
        [slide(0.9, 220, 48, ending, 0.8), 0, 0.8],
        [boom, 0.45, 1],
        [snap(2400, 0.14), 0.45, 0.7],
        ...[0.55, 0.66, 0.82].map((at) => [snap(3200, 0.06), at, 0.3] as const),
      ],
      0.35,
      1.4,
    ),
};

/** The guild's beasts open their mouths, each with a voice of its own: where it begins, in hertz. */
const beastVoices = { 601: 95, 602: 150, 603: 72, 604: 210, 605: 120 };
// Runs at load, so the beasts are in attacks before art/sounds/index.ts walks the table. These
// names share the form of the heroes' great skills and end up under the same attack/ path, so an
// id must not be used in both: the later one would silently replace the earlier.
for (const [beast, pitch] of Object.entries(beastVoices)) {
  // The pitches of voice and wind follow from the one number. For 603, at 72, the voice slides
  // down to 46.8 while the wind moves from 194.4 to 396. The ending _skill matters too: blowLevel
  // in art/sounds/index.ts reads it to choose the skill level.
  attacks[`battle_${beast}_skill`] = () =>
    hall(
      [
        [slide(0.9, pitch, pitch * 0.65, swell, 0.9), 0, 0.8],
        [wind(0.9, 2.7 * pitch, 5.5 * pitch, swell, 0.3), 0, 0.9],
        [boom, 0.6, 0.8],
      ],
      0.35,
      1.2,
    );
}

/** One phrase for each panel of the comic, from fog over the water to the lamps coming on. */
const scenes: Record<number, Make> = {
  1: () => hall([[wind(1.8, 240, 420, swell, 0.4), 0, 1], ...chord(choir, 'd3 a3 f4', 1.3, 0.2, 0.2)], 0.5, 1.6),
  2: () => hall([...run(musicBox, 'd5 f5 a5 d6', 0.2, 0.4), ...chord(strings, 'd4 a4', 0.9, 0.16, 0.2)], 0.5, 1.6),
  3: () => hall([...run(bell, 'a5 d6 f#6 a6', 0.13, 0.3), ...chord(choir, 'd4 f#4 a4', 1, 0.18, 0.3)], 0.5, 1.6),
  4: () => hall([...run(flute, 'd5 g5 b5 d6', 0.2, 0.34), ...chord(strings, 'g3 d4 b4', 1, 0.18)], 0.4, 1.6),
  // The tom starts at 0.9, the moment the slide and the wind end, so both have to keep that length
  // for the fall to land on it.
  5: () =>
    hall(
      [
        [slide(0.9, 700, 130, swell, 0.2), 0, 0.3],
        [wind(0.9, 900, 200, swell, 0.3), 0, 0.8],
        [tom(60), 0.9, 0.9],
      ],
      0.5,
      1.6,
    ),
  6: () => hall([...chord(strings, 'c3 f#3 c4', 1.2, 0.26), [tom(58), 0, 0.8], [tom(58), 0.5, 0.9]], 0.4, 1.4),
  9: () => hall([...run(horn, 'd4 a4', 0.3, 0.3), ...chord(strings, 'd3 a3 d4', 1, 0.2)], 0.4, 1.4),
  10: () =>
    hall(
      [
        [whoosh(0.4, 400, 2400), 0, 0.8],
        [clang(900, 0.14), 0.34, 0.7],
        [boom, 0.36, 0.5],
      ],
      0.3,
      1,
    ),
  11: () => hall([...run(flute, 'a5 g5 e5 d5', 0.2, 0.32), ...chord(choir, 'd4 a4', 1, 0.16)], 0.5, 1.5),
  12: () => hall([...run(bell, 'd5 a5 d6', 0.16, 0.32), ...glitter(0.5, 'd')], 0.5, 1.5),
  13: () =>
    hall(
      [...run(horn, 'd4 f#4 a4', 0.16, 0.28), ...chord(horn, 'd4 a4 d5 f#5', 1.1, 0.2, 0.5), ...glitter(0.8, 'd')],
      0.45,
      1.6,
    ),
};
// Runs at load for the same reason as the beasts' loop. Panel 9 becomes cg/hw_comic_guide_9, which
// art/sounds/index.ts stores under audio/; the name matches none of its special cases, so the
// phrase gets the reward level.
for (const [panel, make] of Object.entries(scenes)) effects[`cg/hw_comic_guide_${panel}`] = make;
