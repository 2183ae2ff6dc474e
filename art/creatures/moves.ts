import type { Move, Stance } from '../rig/motion';

/** How a creature holds itself, whatever limbs it has: each kind reads what it can use. */
export interface BeastStance {
  /** The body, from its place at rest. */
  x: number;
  y: number;
  lean: number;
  /** Height as a share: below 1 squashed, above 1 stretched. */
  tall: number;
  head: number;
  /** 0 shut to 1 wide open. */
  jaw: number;
  /** Where the legs are in their round, in degrees, and how far they swing. */
  step: number;
  stride: number;
  /** Wings: 0 level, positive up. */
  flap: number;
  /** Claws, fists, paws: turn up, and how far they are thrown ahead. */
  claw: number;
  thrust: number;
  claw2: number;
  glow: number;
}
type BeastMove = Move<BeastStance>;

export const restStance: Stance<BeastStance> = {
  x: 0,
  y: 0,
  lean: 0,
  tall: 1,
  head: 0,
  jaw: 0,
  step: 0,
  stride: 0,
  flap: 0,
  claw: 0,
  thrust: 0,
  claw2: 0,
  glow: 0,
};

export interface Manner {
  /** How far it throws itself at an enemy, in figure units. */
  lunge: number;
  /** Hops instead of walking. */
  hops?: boolean;
  /** Beats its wings all the time, so many times a second. */
  beats?: number;
  /** Shoots instead of biting when the enemy is far. */
  shoots?: boolean;
  /** How high it hovers; it falls that far when it dies. */
  height?: number;
  /** Seconds of one round of steps. */
  pace?: number;
}

const { sin, cos, max, PI } = Math;
const degrees = 180 / PI;

export function beastMoves({
  lunge,
  hops,
  beats = 0,
  height = 0,
  shoots,
  pace = 0.6,
}: Manner): Record<string, BeastMove> {
  const rest = restStance;
  /** Wings beat through everything; a loop holds whole beats. */
  const winged = (move: BeastMove): BeastMove => {
    if (!beats) return move;
    const rounds = max(1, Math.round(move.seconds * beats));
    const { sway } = move;
    return {
      ...move,
      sway: (turn) => {
        const own = sway?.(turn) ?? {};
        const beat = turn * rounds;
        return { ...own, flap: (own.flap ?? 0) + sin(beat) * 44, y: (own.y ?? 0) - cos(beat) * (beats > 6 ? 3 : 9) };
      },
    };
  };
  const going = (seconds: number, stride: number): BeastMove => ({
    seconds,
    loop: true,
    wind: stride * 0.7,
    keys: [[0, { lean: beats ? -10 : -2 }]],
    sway: (turn) =>
      hops
        ? {
            y: max(0, sin(turn)) * stride * 1.1,
            tall: sin(turn) > 0 ? 0.06 * sin(turn * 2) + 0.03 : 0.14 * sin(turn),
            lean: cos(turn) * 6,
          }
        : {
            step: turn * degrees,
            stride,
            y: cos(2 * turn) * stride * 0.14,
            lean: sin(2 * turn + 1) * 2.5,
            head: sin(2 * turn) * 3,
            claw: sin(turn) * 8,
            claw2: -sin(turn) * 8,
          },
  });
  const blow = (seconds: number, mark: number, far: number, high = 0): BeastMove => ({
    seconds,
    keys: [
      [
        mark * 0.6,
        { x: -lunge * 0.3, lean: 9, tall: 0.86, head: 8, jaw: 0.25, claw: 70, thrust: -0.3, claw2: 50, flap: 30 },
      ],
      [mark * 0.78, { x: -lunge * 0.34, lean: 11, tall: 0.84, y: high * 0.4 }],
      [
        mark,
        {
          x: far,
          y: high * 0.15,
          lean: -13,
          tall: 1.08,
          head: -8,
          jaw: 1,
          claw: -6,
          thrust: 1,
          claw2: 10,
          flap: -30,
          stride: 20,
          step: 60,
        },
      ],
      [mark + 0.07, { x: far * 1.05, jaw: 0.1, tall: 0.97, thrust: 1 }],
      [mark + 0.16, { x: far * 0.9, jaw: 0 }],
      [seconds, rest],
    ],
    marks: [[mark, 'atk_event']],
  });
  const near = blow(0.72, 0.34, lunge);
  const shot: BeastMove = {
    seconds: 0.8,
    keys: [
      [0.22, { lean: 10, tall: 0.92, head: 12, jaw: 0.2, claw: 40, x: -14, flap: 24, glow: 0.6 }],
      [0.34, { lean: 12, x: -16, glow: 1.2 }],
      [0.42, { lean: -8, tall: 1.06, head: -10, jaw: 1, claw: 10, thrust: 0.5, x: 16, flap: -26, glow: 1.5 }],
      [0.54, { jaw: 0.7, glow: 0 }],
      [0.8, rest],
    ],
    marks: [[0.42, 'atk_event']],
    shows: { glow: 'glow 0.54 -' },
  };
  const roar: BeastMove = {
    seconds: 1.05,
    keys: [
      [0.2, { tall: 0.84, head: -8, lean: -4, claw: -10 }],
      [0.42, { tall: 1.12, head: 16, lean: 7, jaw: 1, claw: 75, claw2: 75, flap: 30, y: 8 }],
      [0.55, { tall: 1.08, head: 13 }],
      [0.78, { tall: 1.1, head: 16, jaw: 0.9, claw: 68, claw2: 68 }],
      [1.05, rest],
    ],
    marks: [[0.5, 'atk_event']],
  };
  const moves: Record<string, BeastMove> = {
    idle: {
      seconds: 2,
      loop: true,
      keys: [[0, {}]],
      sway: (turn) => ({
        tall: sin(turn) * 0.03,
        head: sin(turn - 0.8) * 2.5,
        lean: sin(turn - 0.4),
        claw: sin(turn - 1) * 5,
        claw2: sin(turn - 1.6) * 5,
        jaw: max(0, sin(turn)) * 0.05,
      }),
      shows: { eyes: 'open 1.3 shut 1.42 open' },
    },
    run: going(pace, 34),
    walk: going(pace * 1.6, 20),
    prepare: {
      seconds: 0.6,
      keys: [
        [0.2, { tall: 0.86, lean: 5 }],
        [0.4, { tall: 1.06, claw: 30 }],
        [0.6, rest],
      ],
    },
    start: roar,
    appear: {
      seconds: 0.7,
      keys: [
        [0, { y: 300, tall: 1.15 }],
        [0.24, { y: 0, tall: 1.1 }],
        [0.32, { y: 0, tall: 0.72 }],
        [0.5, { tall: 1.06 }],
        [0.7, rest],
      ],
    },
    show: {
      seconds: 1.1,
      keys: [
        [0.14, { tall: 0.8 }],
        [0.34, { y: 60, tall: 1.12, claw: 60, claw2: 60, head: 10, jaw: 0.6 }],
        [0.52, { y: 0, tall: 0.8, claw: 0 }],
        [0.72, { y: 26, tall: 1.06, claw2: 20, jaw: 0.3 }],
        [0.86, { y: 0, tall: 0.9 }],
        [1.1, rest],
      ],
    },
    hurt: {
      seconds: 0.4,
      keys: [
        [0.06, { x: -18, lean: 14, tall: 0.86, head: 12, jaw: 0.5, claw: 40, claw2: 30 }],
        [0.2, { x: -10, lean: 5, tall: 1.05 }],
        [0.4, rest],
      ],
      shows: { eyes: 'hurt 0.3 open' },
    },
    die: {
      seconds: 1.1,
      keys: [
        [0.12, { x: -16, lean: 16, tall: 1.06, y: 14, jaw: 0.7, claw: 60, claw2: 60 }],
        [0.4, { x: -30, lean: 8, tall: 0.6, y: -height * 0.9, head: -14, claw: -30, claw2: -30, flap: -50, jaw: 0.3 }],
        [0.52, { tall: 0.66 }],
        [0.7, { tall: 0.5, head: -20, jaw: 0.1 }],
      ],
      shows: { eyes: 'hurt 0.36 shut' },
    },
    init: {
      seconds: 3,
      loop: true,
      keys: [[0, { tall: 0.86, head: -10, claw: -16, claw2: -16 }]],
      sway: (turn) => ({ tall: sin(turn) * 0.03 }),
      shows: { eyes: 'shut' },
    },
    atk_near: near,
    atk_far: shoots ? shot : near,
    skill: blow(1, 0.52, lunge * 1.1, 160),
    skill2: roar,
  };
  return Object.fromEntries(Object.entries(moves).map(([name, move]) => [name, winged(move)]));
}
