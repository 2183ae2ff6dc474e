/*
 * Describes how heroes move, as poses at points in time. A way picks a resting stance, and both
 * the moves common to all heroes and the four blows of that way are built around it, so the same
 * run or hurt suits a bow as well as a hammer. Keys give only the values that change, sway adds a
 * wave on top of them, and shows, fades and marks switch pictures, dim them and name a moment.
 * Nothing is drawn or interpolated here: the result of movesOf is plain data that hero.ts bakes,
 * together with the figure built from the same restOf.
 */
import type { Move, Stance } from '../rig/motion';
import type { HeroStance } from './frame';
import type { Way } from './weapons';

/**
 * Times in keys, marks, fades and shows are all in seconds from the start of the move. In shows,
 * names and times alternate: 'calm 0.26 shout 0.74 calm' is calm until 0.26, shouting until 0.74,
 * then calm again, and a dash stands for no picture.
 */
export type HeroMove = Move<HeroStance>;
/**
 * A full stance, unlike the partial ones in keys. A key that is simply rest therefore brings back
 * every value, whatever the move has changed before it.
 */
type Rest = Stance<HeroStance>;
type Keys = HeroMove['keys'];

/**
 * Gives eleven common moves and four blows for any way. It reads tables declared further down, so
 * it may be called only once this module has finished loading, as makeHero does.
 */
export function movesOf(way: Way): Record<string, HeroMove> {
  const rest = restOf(way);
  // The table holds functions, not finished moves, because each blow has to end in this way's own
  // rest. The same slash returns a bow to arm -48 and a blade to -62.
  const own = Object.entries(blows[way]).map(([name, make]) => [name, make(rest)]);
  // Blows are spread last, so one with the name of a common move would replace it. At present no
  // names coincide.
  return { ...common(rest), ...Object.fromEntries(own) };
}

/**
 * The stance that guards change in part, so it has to give every value. Arm and weapon angles are
 * counted from level ahead: thrust brings both near 0, while rally raises them to 82 and 92. Here
 * the arm hangs at -62 with the weapon tilted up at 50, feet 21 to either side, and tall 1 is the
 * natural height.
 */
const standing: Rest = {
  x: 0,
  y: -3,
  lean: 0,
  bend: 0,
  head: 0,
  arm: -62,
  stretch: 0.72,
  weapon: 50,
  arm2: -112,
  stretch2: 0.84,
  item: 0,
  grab: 0,
  pull: 0,
  footX: 21,
  footY: 0,
  footTurn: 0,
  foot2X: -21,
  foot2Y: 0,
  foot2Turn: 0,
  tall: 1,
  brow: 0,
  glow: 0,
};

/** At ease but ready, by what the hands hold. */
const guards: Record<Way, Partial<HeroStance>> = {
  blade: {},
  great: { arm: -74, stretch: 0.6, weapon: 62, grab: 1, pull: -22 },
  spear: { arm: -70, stretch: 0.62, weapon: 68, grab: 1, pull: -34 },
  hurl: { arm: -52, stretch: 0.7, weapon: 74 },
  shield: { arm: -40, stretch: 0.55, weapon: 0 },
  bow: { arm: -48, stretch: 0.8, weapon: 24, arm2: -84, stretch2: 0.66 },
  gun: { arm: -66, stretch: 0.62, weapon: 28, grab: 1, pull: 34 },
  throw: { arm: -50, stretch: 0.66, weapon: 42, arm2: -100, stretch2: 0.7 },
  staff: { arm: -44, stretch: 0.74, weapon: 84 },
  wand: { arm: -46, stretch: 0.7, weapon: 58 },
  play: { arm: -96, stretch: 0.62, weapon: 24, arm2: -66, stretch2: 0.62 },
};

/**
 * The guard goes over the standing pose, so great gets arm -74 from its guard and keeps arm2 at
 * -112 from standing, and blade, with an empty guard, is the standing pose itself. Each call makes
 * a new object.
 */
export const restOf = (way: Way): Rest => ({ ...standing, ...guards[way] });

const { sin, cos, max, PI } = Math;

/** One turn is two steps; `pace` 1 is a run. */
const steps =
  (pace: number, stride: number, lift: number) =>
  (turn: number): Partial<HeroStance> => {
    // Path of one foot, as offsets. In the first half of its turn it is on the ground and slides
    // from front to back under the body; in the second half it swings forward through the air.
    const foot = (phase: number) => {
      // Cut off at 0, so a foot never sinks below the ground while it is the one that stands.
      const up = max(0, -sin(phase));
      // Halfway through the swing of a run, at phase 1.5 PI, up is 1: the foot is at x 0, raised
      // by 36 and turned by -42. At the walk's pace of 0.55 the same moment turns it by about -23.
      return { x: cos(phase) * stride, y: up * lift, turn: -up * 42 * pace };
    };
    const near = foot(turn);
    // Half a turn later than the near foot, so one is in the air while the other stands.
    const far = foot(turn + PI);
    // All of this is added to the key's pose, which is why run and walk set both foot positions to
    // 0: the strides then swing around -8 and 8 and not around the standing 21 and -21. Body, head
    // and height use twice the turn, one bob for each step, with small shifts so that they don't
    // all peak at once. The arms go once per turn, the near one against the near foot and the
    // other with it.
    return {
      footX: near.x - 8,
      footY: near.y,
      footTurn: near.turn,
      foot2X: far.x + 8,
      foot2Y: far.y,
      foot2Turn: far.turn,
      y: cos(2 * turn + 0.9) * 6 * pace,
      tall: cos(2 * turn + 0.5) * 0.02 * pace,
      bend: cos(2 * turn) * 2 * pace,
      head: -cos(2 * turn - 0.6) * 3 * pace,
      arm: cos(turn + PI) * 14 * pace,
      weapon: cos(turn + PI + 0.5) * 8 * pace,
      arm2: cos(turn) * 36 * pace,
    };
  };

/** What every hero does alike, around the rest of the own weapon. */
// biome-ignore format: a stance reads as a row
const common = (rest: Rest): Record<string, HeroMove> => ({
  idle: {
    seconds: 2.4, loop: true, keys: [[0, {}]], shows: { eyes: 'open 1.5 shut 1.62 open' },
    // Breathing starts in the body and reaches the other parts later: bend by 0.5, near arm by
    // 0.7, far arm by 0.9, head and weapon by 1. As these are whole waves over one turn, the loop
    // closes without a jump. The height swings between -3.4 and 1.4 around the rest, which is
    // itself -3.
    sway: (turn) => ({
      y: sin(turn) * 2.4 - 1, tall: sin(turn) * 0.018, bend: sin(turn - 0.5) * 1.2, head: sin(turn - 1) * 1.8,
      arm: sin(turn - 0.7) * 4, weapon: sin(turn - 1) * 4, arm2: sin(turn - 0.9) * 3,
    }),
  },
  run: {
    seconds: 0.54, loop: true, wind: 38, sway: steps(1, 50, 36),
    keys: [[0, { lean: -10, bend: -6, head: 11, y: -8, footX: 0, foot2X: 0, arm: rest.arm + 12, arm2: -96, stretch2: 0.7, brow: 3 }]],
  },
  walk: {
    seconds: 0.9, loop: true, wind: 12, sway: steps(0.55, 30, 18),
    keys: [[0, { lean: -3, head: 3, y: -5, footX: 0, foot2X: 0 }]],
  },
  /** Weapon up, feet apart: one breath before it starts. */
  prepare: {
    seconds: 0.7,
    keys: [
      [0.16, { y: -20, tall: 0.92, bend: -6, head: 5, arm: rest.arm - 14, weapon: rest.weapon - 22 }],
      [0.36, { y: 2, tall: 1.05, bend: 5, head: -3, arm: rest.arm + 38, weapon: rest.weapon + 26, footX: 34, foot2X: -34, brow: 4 }],
      [0.52, { y: -10, tall: 0.98, bend: 0, arm: rest.arm + 10, weapon: rest.weapon + 6 }],
      [0.7, rest],
    ],
  },
  /** A shout and a stamp. */
  start: {
    seconds: 0.9, shows: { mouth: 'calm 0.26 shout 0.74 calm' },
    keys: [
      [0.14, { y: -22, tall: 0.88, bend: -9, head: 6, arm: rest.arm - 10 }],
      [0.32, { y: 34, tall: 1.08, bend: 8, head: -8, arm: 70, stretch: 0.95, weapon: 88, grab: 0, arm2: 175, stretch2: 0.8,
        footY: 26, foot2Y: 26, footTurn: -24, foot2Turn: -24 }],
      [0.48, { y: -16, tall: 0.9, bend: 0, footX: 34, footY: 0, footTurn: 0, foot2X: -34, foot2Y: 0, foot2Turn: 0 }],
      [0.62, { y: -2, tall: 1.02, head: -5, arm: 66, weapon: 92, arm2: 170 }],
      [0.9, rest],
    ],
  },
  /** Drops in from above. */
  appear: {
    seconds: 0.75, shows: { eyes: 'shut 0.34 open' },
    keys: [
      [0, { y: 330, tall: 1.12, lean: 6, arm: 60, arm2: 130, stretch2: 0.9,
        footX: 14, footY: 300, footTurn: -36, foot2X: -14, foot2Y: 310, foot2Turn: -36 }],
      [0.22, { y: 30, tall: 1.14, footY: 16, footTurn: -16, foot2Y: 20, foot2Turn: -16 }],
      [0.3, { y: -34, tall: 0.8, lean: 0, arm: rest.arm - 10, arm2: -140,
        footX: 38, footY: 0, footTurn: 0, foot2X: -38, foot2Y: 0, foot2Turn: 0 }],
      [0.46, { y: 5, tall: 1.05, arm2: -100 }],
      [0.75, rest],
    ],
  },
  /** A hop for joy, weapon high. */
  show: {
    seconds: 1.2, shows: { eyes: 'open 0.3 glad 1.05 open', mouth: 'calm 0.3 shout 1.05 calm' },
    keys: [
      [0.12, { y: -24, tall: 0.87, bend: -8, arm: rest.arm - 16, arm2: -130 }],
      [0.34, { y: 62, tall: 1.09, bend: 4, lean: 6, head: 4, arm: 78, stretch: 0.95, weapon: 100, grab: 0, arm2: 150, stretch2: 0.85,
        footX: 30, footY: 66, footTurn: -30, foot2X: -16, foot2Y: 44, foot2Turn: -50 }],
      [0.54, { y: -24, tall: 0.88, lean: 0, footX: 30, footY: 0, footTurn: 0, foot2X: -30, foot2Y: 0, foot2Turn: 0 }],
      [0.7, { y: 0, tall: 1.03, head: 6, arm: 74, weapon: 84, arm2: -160 }],
      [0.95, { tall: 1, head: 4, arm: 70, weapon: 90 }],
      [1.2, rest],
    ],
  },
  hurt: {
    seconds: 0.4, shows: { eyes: 'hurt 0.3 open', mouth: 'hurt 0.32 calm' },
    keys: [
      [0.06, { lean: 17, head: 14, x: -16, y: -8, tall: 0.92, arm: rest.arm + 42, weapon: rest.weapon + 30, arm2: -150,
        footX: 30, footY: 8, footTurn: 18 }],
      [0.18, { lean: 9, head: 4, x: -10, y: -6 }],
      [0.4, rest],
    ],
  },
  die: {
    seconds: 1.15, shows: { eyes: 'hurt 0.45 shut', mouth: 'hurt' },
    keys: [
      [0.14, { lean: 18, x: -14, y: 6, head: 14, tall: 1.04, arm: 50, arm2: 150, weapon: rest.weapon + 40, grab: 0, footX: 34, footY: 10 }],
      [0.4, { lean: 62, x: -44, y: -34, head: 6, tall: 1, arm: 70, stretch: 0.9, weapon: 150, arm2: 170, stretch2: 0.85,
        footX: 34, footY: 22, footTurn: 60, foot2X: 16, foot2Y: 8, foot2Turn: 50 }],
      [0.5, { lean: 58, y: -42, footY: 30, foot2Y: 16 }],
      [0.64, { lean: 64, y: -56, head: 2, arm: 46, weapon: 176, footX: 30, footY: 2, footTurn: 70, foot2X: 14, foot2Y: 0, foot2Turn: 66 }],
    ],
  },
  /** On one knee, out of breath, the weapon for a stick: a battle was lost. */
  beaten: {
    seconds: 1.9, loop: true, shows: { eyes: 'hurt 1.2 shut 1.5 hurt', mouth: 'hurt' },
    // The weapon has no sway, so the stick keeps its angle of -84 while body and arm heave around
    // it. The key below lets go with grab 0, as some ways rest with it at 1, and the height moves
    // between -43 and -37.
    sway: (turn) => ({ y: sin(turn) * 3, bend: sin(turn - 0.4) * 3, head: sin(turn - 0.9) * 4, tall: sin(turn) * 0.03, arm: sin(turn - 0.6) * 3 }),
    keys: [[0, { y: -40, x: -4, lean: -9, bend: -13, head: -8, arm: -34, stretch: 0.8, weapon: -84, grab: 0, arm2: -96, stretch2: 0.9, brow: -6,
      footX: 44, footY: 0, footTurn: 0, foot2X: -30, foot2Y: 6, foot2Turn: -62 }]],
  },
  /** Sits and sleeps, for heroes that are out of play. */
  init: {
    seconds: 3.2, loop: true, shows: { eyes: 'shut' },
    // Only back, head and height breathe. With no sway in y the seat stays on the ground at -52,
    // and the arms lie still at the angles of the key.
    sway: (turn) => ({ bend: sin(turn) * 2.2, head: sin(turn - 0.4) * 3, tall: sin(turn) * 0.015 }),
    keys: [[0, { y: -52, x: -8, lean: 8, bend: -14, head: -12, arm: -70, stretch: 0.62, weapon: 8, grab: 0, arm2: -100, stretch2: 0.6,
      footX: 56, footY: 4, footTurn: 62, foot2X: 38, foot2Y: 2, foot2Turn: 54 }]],
  },
});

/** The streak that a blow leaves in the air. */
const streak = (at: number, name = 'trail'): Partial<HeroMove> => ({
  shows: { trail: `- ${at - 0.03} ${name} ${at + 0.15} -` },
  fades: {
    trail: [
      [0, 0.95],
      [at + 0.04, 0.95],
      [at + 0.15, 0],
    ],
  },
});

/** A blow lands at `mark`, with a shout, and ends at rest. */
function strike(rest: Rest, seconds: number, mark: number, keys: Keys, more: Partial<HeroMove> = {}): HeroMove {
  // The order of the spreads decides who wins. Length, keys and marks always come from the
  // arguments, while the mouth is only a default that more.shows may replace, as rally and shot
  // do; spreading more alone would lose it. For a mark at 0.33 the shout lasts from 0.21 to 0.53.
  // The rest is added as last key at seconds, so the keys passed in must all end before that.
  return {
    ...more,
    seconds,
    keys: [...keys, [seconds, rest]],
    marks: [[mark, 'atk_event']],
    shows: { mouth: `calm ${mark - 0.12} shout ${mark + 0.2} calm`, ...more.shows },
  };
}

// biome-ignore format: a stance reads as a row
const strikes = {
  /** Over the head and down, with a long step. */
  slash: (rest: Rest) => strike(rest, 0.72, 0.33, [
    [0.18, { lean: 7, bend: 9, head: -8, x: -14, y: -10, arm: 104, stretch: 0.85, weapon: 150, grab: 0, arm2: -62, foot2X: -26, tall: 0.96, brow: 5 }],
    [0.25, { lean: 9, bend: 11, head: -9, x: -16, arm: 112, weapon: 166, tall: 0.97 }],
    [0.33, { lean: -14, bend: -12, head: 16, x: 44, y: -16, arm: 6, stretch: 1, weapon: -8, arm2: -170, stretch2: 0.9,
      footX: 86, foot2X: -26, foot2Turn: -24, tall: 1.04 }],
    [0.43, { lean: -16, bend: -14, head: 18, x: 48, y: -18, arm: -42, stretch: 0.95, weapon: -50, arm2: -176, foot2Turn: -28, tall: 0.98 }],
  ], streak(0.34)),

  /** Both hands, wide and heavy. */
  sweep: (rest: Rest) => strike(rest, 0.9, 0.44, [
    [0.26, { lean: 10, bend: 14, head: -12, x: -22, y: -14, arm: 118, stretch: 0.8, weapon: 150, grab: 1, footX: 26, foot2X: -34, tall: 0.94, brow: 5 }],
    [0.35, { lean: 12, bend: 16, x: -24, arm: 124, weapon: 172, tall: 0.95 }],
    [0.44, { lean: -16, bend: -14, head: 18, x: 46, y: -20, arm: 4, stretch: 0.96, weapon: -12, footX: 88, foot2X: -30, foot2Turn: -26, tall: 1.05 }],
    [0.56, { lean: -20, bend: -18, head: 22, x: 52, y: -26, arm: -46, weapon: -46, tall: 0.95 }],
    [0.66, { lean: -16, x: 46, weapon: -40 }],
  ], streak(0.45)),

  /** Straight ahead from the hip. */
  thrust: (rest: Rest) => strike(rest, 0.7, 0.31, [
    [0.2, { lean: 8, bend: 8, head: -8, x: -26, y: -14, arm: -112, stretch: 0.6, weapon: 6, grab: 1, footX: 16, foot2X: -40, tall: 0.95, brow: 5 }],
    [0.24, { x: -28, arm: -118 }],
    [0.31, { lean: -14, bend: -8, head: 14, x: 50, y: -18, arm: -2, stretch: 1, weapon: 0, footX: 92, foot2X: -30, foot2Turn: -26, tall: 1.03 }],
    [0.4, { lean: -15, x: 54, arm: -4, weapon: -2 }],
  ], streak(0.32, 'jab')),

  /** The shield first, the body behind it. */
  bash: (rest: Rest) => strike(rest, 0.74, 0.34, [
    [0.2, { lean: 10, bend: 6, head: -6, x: -24, y: -16, arm: -70, stretch: 0.4, weapon: 10, arm2: -70, footX: 16, foot2X: -38, tall: 0.92, brow: 6 }],
    [0.27, { lean: 12, x: -26 }],
    [0.34, { lean: -18, bend: -6, head: 18, x: 66, y: -14, arm: -6, stretch: 0.98, weapon: -6, arm2: -170, footX: 104, foot2X: -14, foot2Turn: -34, tall: 1.05 }],
    [0.44, { lean: -19, x: 72, weapon: -10 }],
  ], streak(0.35, 'jab')),

  /** The shield comes down like a gate. */
  drop: (rest: Rest) => strike(rest, 1.1, 0.52, [
    [0.26, { y: 20, tall: 1.08, lean: 6, bend: 6, head: -8, arm: 72, stretch: 0.95, weapon: 12, arm2: 120, stretch2: 0.8, footX: 36, foot2X: -30, brow: 6 }],
    [0.4, { y: 26, arm: 78, weapon: 16 }],
    [0.52, { y: -32, tall: 0.85, lean: -14, bend: -8, head: 16, x: 44, arm: -30, stretch: 0.95, weapon: -2, arm2: -160, footX: 84, foot2X: -20 }],
    [0.66, { y: -34, tall: 0.9 }],
    [0.85, { y: -16, tall: 1, x: 30 }],
  ], streak(0.53, 'jab')),

  /** Up into the air and down with all weight. */
  slam: (rest: Rest) => strike(rest, 1.1, 0.6, [
    [0.16, { y: -34, tall: 0.82, bend: -12, head: 8, arm: -110, weapon: rest.weapon - 40, brow: 6 }],
    [0.36, { y: 96, x: 12, tall: 1.1, lean: 10, bend: 10, head: -12, arm: 112, stretch: 0.9, weapon: 140, grab: 0, arm2: 150, stretch2: 0.8,
      footX: 34, footY: 92, footTurn: -30, foot2X: -6, foot2Y: 70, foot2Turn: -56 }],
    [0.5, { y: 100, x: 36, lean: 12, bend: 14, arm: 122, weapon: 176 }],
    [0.6, { y: -34, x: 58, tall: 0.86, lean: -18, bend: -16, head: 22, arm: -8, stretch: 1, weapon: -20, arm2: -176,
      footX: 96, footY: 0, footTurn: 0, foot2X: 0, foot2Y: 0, foot2Turn: -20 }],
    [0.72, { y: -38, tall: 0.9, arm: -30, weapon: -34 }],
    [0.84, { y: -26, tall: 1, lean: -10 }],
  ], streak(0.61)),

  /** Weapon to the sky: strength for oneself or for friends. */
  rally: (rest: Rest) => strike(rest, 1.1, 0.5, [
    [0.18, { y: -26, tall: 0.87, bend: -10, head: 8, arm: -96, stretch: 0.6, weapon: rest.weapon - 30, arm2: -80, stretch2: 0.6, glow: 0.2 }],
    [0.42, { y: 12, tall: 1.08, bend: 8, head: -10, arm: 82, stretch: 1, weapon: 92, grab: 0, arm2: 160, stretch2: 0.9, footX: 34, foot2X: -34, brow: 4, glow: 1.2 }],
    [0.5, { y: 6, tall: 1.04, glow: 1.6 }],
    [0.78, { y: 4, arm: 80, weapon: 88, arm2: 156, glow: 1 }],
    [0.95, { glow: 0 }],
  ], { shows: { glow: 'glow 1 -', mouth: 'calm 0.36 shout 0.86 calm' } }),

  /** Aims along `aim`, draws the string and lets go. */
  shot: (rest: Rest, seconds: number, mark: number, aim: number) => strike(rest, seconds, mark, [
    [mark * 0.4, { arm: aim - 4, stretch: 0.9, weapon: aim, grab: 1, pull: 0, lean: 2, footX: 30, foot2X: -30, brow: 4 }],
    [mark * 0.85, { arm: aim, stretch: 1, weapon: aim, pull: -78, lean: 5, bend: 5, head: -6, x: -8, y: -8, tall: 0.98 }],
    [mark, { pull: -80 }],
    [mark + 0.035, { pull: 8, grab: 1, x: -14, lean: 7, weapon: aim + 5 }],
    [mark + 0.07, { pull: 0, grab: 0, arm2: 170, stretch2: 0.85, weapon: aim + 8 }],
    [mark + 0.2, { lean: 2, x: -4, weapon: aim + 2 }],
  ], { shows: { arrow: `- ${mark * 0.3} arrow ${mark} -`, mouth: 'calm' } }),

  /** Levels the weapon, fires and is pushed back. */
  blast: (rest: Rest, seconds: number, mark: number, kick: number) => strike(rest, seconds, mark, [
    [mark * 0.6, { arm: -16, stretch: 0.72, weapon: 3, grab: 1, lean: -3, head: 4, footX: 34, foot2X: -30, y: -8, brow: 5 }],
    [mark, { arm: -15, weapon: 1, x: 4, glow: 0 }],
    [mark + 0.04, { arm: -8, stretch: 0.5, weapon: 12 * kick, x: -14 * kick, lean: 7 * kick, head: 8 * kick, glow: 1.3 * kick }],
    [mark + 0.13, { weapon: 16 * kick, glow: 0, x: -18 * kick }],
    [mark + 0.3, { arm: -22, weapon: 6, x: -6, lean: 0, stretch: 0.7 }],
  ], { shows: { glow: `- ${mark} glow ${mark + 0.14} -`, mouth: 'calm' } }),

  /** Out of the hand: the next one is there a moment later. */
  fling: (rest: Rest, seconds = 0.68, mark = 0.32) => strike(rest, seconds, mark, [
    [mark * 0.6, { lean: 9, bend: 10, head: -8, x: -14, y: -8, arm: 130, stretch: 0.85, weapon: 160, arm2: -40, foot2X: -30, footY: 8, brow: 4 }],
    [mark * 0.8, { arm: 136, weapon: 176, x: -16 }],
    [mark, { lean: -12, bend: -12, head: 14, x: 28, y: -12, arm: 14, stretch: 1, weapon: 4, arm2: -165, footX: 62, footY: 0, foot2Turn: -20 }],
    [mark + 0.1, { lean: -15, arm: -44, weapon: -60, x: 32 }],
  ], { shows: { gear: `gear ${mark} - ${mark + 0.24} gear` } }),

  /** Level over the shoulder, then away. */
  hurl: (rest: Rest, seconds = 0.78, mark = 0.38) => strike(rest, seconds, mark, [
    [mark * 0.6, { lean: 10, bend: 8, head: -8, x: -16, y: -8, arm: 142, stretch: 0.85, weapon: 8, arm2: -20, stretch2: 0.9, foot2X: -34, footY: 8, brow: 4 }],
    [mark * 0.84, { arm: 148, weapon: 4, x: -20 }],
    [mark, { lean: -14, bend: -12, head: 16, x: 32, y: -12, arm: 12, stretch: 1, weapon: -2, arm2: -165, footX: 70, footY: 0, foot2Turn: -24 }],
    [mark + 0.1, { lean: -17, arm: -40, weapon: -10, x: 36 }],
  ], { shows: { gear: `gear ${mark} - ${mark + 0.26} gear` } }),

  /** Gathers light at the tip and sends it off. */
  cast: (rest: Rest, seconds = 0.82, mark = 0.42) => strike(rest, seconds, mark, [
    [mark * 0.55, { lean: 6, bend: 6, head: -6, x: -10, y: -4, arm: 64, stretch: 0.85, weapon: 108, arm2: -60, stretch2: 0.8, tall: 1.03, glow: 0.7 }],
    [mark * 0.82, { arm: 76, weapon: 122, x: -14, lean: 8, glow: 1.25 }],
    [mark, { lean: -9, bend: -9, head: 12, x: 20, y: -12, arm: 10, stretch: 1, weapon: 14, arm2: -160, footX: 50, foot2Turn: -14, tall: 0.98, glow: 1.5 }],
    [mark + 0.08, { weapon: 2, arm: 2, glow: 0.5 }],
    [mark + 0.18, { glow: 0, lean: -8, x: 22 }],
  ], { shows: { glow: `glow ${mark + 0.18} -` } }),

  /** Three beats on the strings or the skin. */
  tune: (rest: Rest, seconds = 0.86, mark = 0.44) => strike(rest, seconds, mark, [
    [mark * 0.3, { arm2: -30, stretch2: 0.75, lean: 4, head: 6, y: -8, tall: 0.96 }],
    [mark * 0.5, { arm2: -78, stretch2: 0.72, lean: -3, head: -5, y: 0, tall: 1.02, glow: 0.5 }],
    [mark * 0.75, { arm2: -18, stretch2: 0.85, lean: 6, head: 7, y: -10, tall: 0.95, glow: 0.8 }],
    [mark, { arm2: -92, stretch2: 0.75, lean: -8, head: -8, x: 10, y: 4, tall: 1.04, weapon: rest.weapon + 10, glow: 1.6 }],
    [mark + 0.16, { glow: 0, weapon: rest.weapon + 4 }],
  ], { shows: { glow: `glow ${mark + 0.16} -`, eyes: `open ${mark * 0.6} glad ${mark + 0.3} open` } }),
};

/**
 * The names double as animation names in the finished skeleton. As the table below is typed by
 * them, a new way has to supply all four before it compiles.
 */
type Blow = 'atk_near' | 'atk_far' | 'skill' | 'skill2';

/**
 * Taken out by name so that the table can list them bare. Those with default times, such as fling
 * or cast, work there with the rest alone; shot and blast have no defaults and need a wrapper that
 * gives their numbers.
 */
const { slash, sweep, thrust, bash, drop, slam, rally, shot, blast, fling, hurl, cast, tune } = strikes;
/**
 * A slower cast for a skill. Gathering stretches with the mark, its first key moving from about
 * 0.23 to 0.33, but what follows the mark keeps its pace: the glow is gone 0.18 later, at 0.78,
 * well before the end at 1.1.
 */
const longCast = (rest: Rest) => cast(rest, 1.1, 0.6);
/**
 * Ways that fight hand to hand use one blow for near and far; the others keep slash or thrust for
 * near and something that flies or sounds for far. Staff and wand have rally as skill and their
 * long cast as skill2, whereas the other ways have rally as skill2. A way's entry can be changed
 * without touching other ways, but changing a strike reaches every way that lists it.
 */
const blows: Record<Way, Record<Blow, (rest: Rest) => HeroMove>> = {
  blade: { atk_near: slash, atk_far: slash, skill: slam, skill2: rally },
  great: { atk_near: sweep, atk_far: sweep, skill: slam, skill2: rally },
  spear: { atk_near: thrust, atk_far: thrust, skill: slam, skill2: rally },
  hurl: { atk_near: thrust, atk_far: hurl, skill: (rest) => hurl(rest, 1, 0.54), skill2: rally },
  shield: { atk_near: bash, atk_far: bash, skill: drop, skill2: rally },
  bow: {
    atk_near: slash,
    // Level shot, released at 0.42. The first key falls at 0.168 and full draw at about 0.36; the
    // arrow lies on the string from 0.126 and vanishes at the release, in step with the mark.
    atk_far: (rest) => shot(rest, 0.85, 0.42, 0),
    // Aimed 22 upwards and drawn longer, with the release at 0.66. The keys after it run to 0.86,
    // so seconds must stay above that for the return to rest to come last.
    skill: (rest) => shot(rest, 1.15, 0.66, 22),
    skill2: rally,
  },
  gun: {
    atk_near: slash,
    // A light recoil: 0.8 scales the push to x -11.2 and the flash to 1.04, both 0.04 after the
    // mark.
    atk_far: (rest) => blast(rest, 0.8, 0.34, 0.8),
    // Nearly twice the kick: the body is pushed to x -21 and then -27, and the flash reaches 1.95.
    // The last key before the rest is 0.3 after the mark, at 0.86, which leaves 0.24 to settle.
    skill: (rest) => blast(rest, 1.1, 0.56, 1.5),
    skill2: rally,
  },
  throw: { atk_near: slash, atk_far: fling, skill: (rest) => fling(rest, 0.95, 0.5), skill2: rally },
  staff: { atk_near: slash, atk_far: cast, skill: rally, skill2: longCast },
  wand: { atk_near: slash, atk_far: cast, skill: rally, skill2: longCast },
  play: { atk_near: slash, atk_far: tune, skill: (rest) => tune(rest, 1.15, 0.66), skill2: rally },
};
