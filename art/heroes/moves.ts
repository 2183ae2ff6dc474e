import type { Move, Stance } from '../rig/motion';
import type { HeroStance } from './frame';
import type { Way } from './weapons';

type HeroMove = Move<HeroStance>;
type Stances = Record<Way, Partial<HeroStance>>;

const standing: Stance<HeroStance> = {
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
};

/** At ease but ready, by what the hands hold. */
const guards: Stances = {
  blade: {},
  great: { arm: -74, stretch: 0.6, weapon: 62, grab: 1, pull: -22 },
  spear: { arm: -70, stretch: 0.62, weapon: 68, grab: 1, pull: -34 },
  shield: { arm: -40, stretch: 0.55, weapon: 0 },
  bow: { arm: -48, stretch: 0.8, weapon: 24, arm2: -80, stretch2: 0.66 },
  gun: { arm: -66, stretch: 0.62, weapon: 26, grab: 1, pull: 34 },
  throw: { arm: -54, stretch: 0.66, weapon: 40, arm2: -100, stretch2: 0.7 },
  staff: { arm: -44, stretch: 0.74, weapon: 84 },
  wand: { arm: -46, stretch: 0.7, weapon: 58 },
  play: { arm: -84, stretch: 0.6, weapon: 24, arm2: -74, stretch2: 0.55, grab: 0 },
};

export const stanceOf = (way: Way): Stance<HeroStance> => ({ ...standing, ...guards[way] });

const { sin, cos, max, PI } = Math;

/** Movements that every hero has in common, around the stance of the own weapon. */
function common(rest: Stance<HeroStance>): Record<string, HeroMove> {
  const run =
    (pace: number, stride: number, lift: number) =>
    (t: number): Partial<HeroStance> => {
      const foot = (phase: number) => ({
        x: cos(phase) * stride,
        y: max(0, -sin(phase)) * lift,
        turn: -max(0, -sin(phase)) * 42 * pace,
      });
      const near = foot(t);
      const far = foot(t + PI);
      return {
        footX: near.x - 8,
        footY: near.y,
        footTurn: near.turn,
        foot2X: far.x + 8,
        foot2Y: far.y,
        foot2Turn: far.turn,
        y: cos(2 * t + 0.9) * 5 * pace,
        tall: cos(2 * t + 0.5) * 0.02 * pace,
        bend: cos(2 * t) * 2 * pace,
        head: -cos(2 * t - 0.6) * 3 * pace,
        arm: cos(t + PI) * 14 * pace,
        weapon: cos(t + PI + 0.5) * 8 * pace,
        arm2: cos(t) * 36 * pace,
      };
    };
  return {
    idle: {
      seconds: 2.4,
      loop: true,
      keys: [[0, {}]],
      sway: (t) => ({
        y: sin(t) * 2.2 - 1,
        tall: sin(t) * 0.016,
        bend: sin(t - 0.5) * 1.2,
        head: sin(t - 1) * 1.6,
        arm: sin(t - 0.7) * 3.5,
        weapon: sin(t - 1) * 4,
        arm2: sin(t - 0.9) * 3,
      }),
      shows: {
        eyes: [
          [0, 'open'],
          [1.5, 'shut'],
          [1.62, 'open'],
        ],
      },
    },
    run: {
      seconds: 0.56,
      loop: true,
      wind: 38,
      keys: [
        [
          0,
          {
            lean: -9,
            bend: -5,
            head: 10,
            y: -8,
            footX: 0,
            foot2X: 0,
            arm: rest.arm + 12,
            arm2: -96,
            stretch2: 0.7,
            tall: 1,
          },
        ],
      ],
      sway: run(1, 46, 34),
    },
    walk: {
      seconds: 0.9,
      loop: true,
      wind: 12,
      keys: [[0, { lean: -3, head: 3, y: -5, footX: 0, foot2X: 0 }]],
      sway: run(0.55, 30, 18),
    },
    hurt: {
      seconds: 0.4,
      keys: [
        [0, { lean: 0, head: 0, x: 0, tall: 1 }],
        [
          0.07,
          {
            lean: 17,
            head: 14,
            x: -16,
            y: -8,
            tall: 0.93,
            arm: rest.arm + 45,
            weapon: rest.weapon + 35,
            arm2: -150,
            footX: 30,
            footY: 8,
            footTurn: 18,
          },
        ],
        [0.2, { lean: 9, head: 4, x: -10, y: -6 }],
        [
          0.4,
          {
            lean: 0,
            head: 0,
            x: 0,
            y: rest.y,
            tall: 1,
            arm: rest.arm,
            weapon: rest.weapon,
            arm2: rest.arm2,
            footX: rest.footX,
            footY: 0,
            footTurn: 0,
          },
        ],
      ],
      shows: {
        eyes: [
          [0, 'hurt'],
          [0.3, 'open'],
        ],
        mouth: [
          [0, 'hurt'],
          [0.32, 'calm'],
        ],
      },
    },
    die: {
      seconds: 1.1,
      keys: [
        [0, { lean: 0, x: 0, y: rest.y, head: 0, footX: 21, foot2X: -21, footY: 0, foot2Y: 0 }],
        [
          0.14,
          {
            lean: 20,
            x: -14,
            y: 4,
            head: 16,
            arm: 60,
            arm2: 150,
            weapon: rest.weapon + 40,
            grab: 0,
            footY: 10,
            footX: 34,
          },
        ],
        [
          0.42,
          {
            lean: 88,
            x: -34,
            y: -46,
            head: -6,
            arm: 92,
            stretch: 0.9,
            arm2: -160,
            stretch2: 0.8,
            weapon: 172,
            footX: 44,
            footY: 14,
            footTurn: 70,
            foot2X: 34,
            foot2Y: 4,
            foot2Turn: 64,
          },
        ],
        [0.52, { lean: 84, y: -40, head: 6, footY: 24, foot2Y: 12 }],
        [
          0.66,
          {
            lean: 90,
            y: -56,
            head: -4,
            arm: 84,
            weapon: 180,
            footX: 40,
            footY: 2,
            footTurn: 78,
            foot2X: 32,
            foot2Y: 0,
            foot2Turn: 78,
          },
        ],
      ],
      shows: {
        eyes: [
          [0, 'hurt'],
          [0.45, 'shut'],
        ],
        mouth: [[0, 'hurt']],
      },
    },
  };
}

type Blows = Record<'atk_near' | 'atk_far' | 'skill' | 'skill2', HeroMove>;

function bladeBlows(rest: Stance<HeroStance>): Blows {
  const slash: HeroMove = {
    seconds: 0.72,
    keys: [
      [
        0,
        {
          lean: 0,
          bend: 0,
          head: 0,
          x: 0,
          y: rest.y,
          arm: rest.arm,
          stretch: rest.stretch,
          weapon: rest.weapon,
          arm2: rest.arm2,
          footX: 21,
          foot2X: -21,
          tall: 1,
          brow: 0,
        },
      ],
      // Winds up,
      [
        0.2,
        {
          lean: 7,
          bend: 9,
          head: -8,
          x: -14,
          y: -10,
          arm: 96,
          stretch: 0.82,
          weapon: 158,
          arm2: -62,
          footX: 26,
          foot2X: -24,
          tall: 0.96,
          brow: 5,
        },
      ],
      [0.25, { lean: 8, bend: 10, head: -9, x: -15, arm: 100, weapon: 166, tall: 0.97 }],
      // strikes with the whole body,
      [
        0.33,
        {
          lean: -14,
          bend: -12,
          head: 16,
          x: 42,
          y: -16,
          arm: 6,
          stretch: 1,
          weapon: -8,
          arm2: -170,
          stretch2: 0.9,
          footX: 84,
          footY: 0,
          foot2X: -26,
          foot2Turn: -24,
          tall: 1.04,
        },
      ],
      [
        0.42,
        {
          lean: -16,
          bend: -14,
          head: 18,
          x: 46,
          y: -18,
          arm: -42,
          stretch: 0.95,
          weapon: -52,
          arm2: -176,
          foot2Turn: -28,
          tall: 0.98,
        },
      ],
      // and comes back.
      [
        0.72,
        {
          lean: 0,
          bend: 0,
          head: 0,
          x: 0,
          y: rest.y,
          arm: rest.arm,
          stretch: rest.stretch,
          weapon: rest.weapon,
          arm2: rest.arm2,
          stretch2: rest.stretch2,
          footX: 21,
          foot2X: -21,
          foot2Turn: 0,
          tall: 1,
          brow: 0,
        },
      ],
    ],
    marks: [[0.34, 'atk_event']],
    shows: {
      mouth: [
        [0, 'calm'],
        [0.2, 'shout'],
        [0.5, 'calm'],
      ],
    },
  };
  return { atk_near: slash, atk_far: slash, skill: slash, skill2: slash };
}

export function movesOf(way: Way): Record<string, HeroMove> {
  const rest = stanceOf(way);
  return { ...common(rest), ...bladeBlows(rest) };
}
