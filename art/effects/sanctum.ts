/** The sanctum's way: towers that are held, flags that were planted, and the arrow that points at the next fight. */
import { down, spot } from '../draw/paint';
import { type Act, bloom, breathing, fade, many, out, type Speck } from '../rig/effect';
import { darker, disc, glow, ink, lighter, shape, stroke } from '../rig/ink';

/**
 * In the life functions below, y counts upward, while inside a picture's path it counts downward.
 * That is why a pole put at y 66 stands on a tower drawn up to -66.
 */
const { sin, PI, min, max, floor } = Math;
/** Common, elite, boss. */
const colors = ['#5fa8dc', '#a05be6', '#e5533f'];
/**
 * Indexed by kind like colors, so both lists must stay equally long. The number is the floor
 * between the battlements; their teeth reach 8 higher.
 */
const heights = [66, 80, 94];

/** Its feet stand at 0, 0. */
const tower = (color: string, height: number) =>
  spot(0, 2, 46, 10, '#150d24', 0.5) +
  down([lighter(color, 0.45), darker(color, 0.1)], (fill) => shape(`M-29 0 L-23 ${12 - height} H23 L29 0Z`, fill, 5)) +
  shape(
    `M-31 ${12 - height} V${-8 - height} H-19 V${-height} H-7 V${-8 - height} H7 V${-height} H19 V${-8 - height} H31 V${12 - height}Z`,
    color,
    5,
  ) +
  shape('M-9 0 V-20 Q0 -32 9 -20 V0Z', '#2a1d40', 4);

/**
 * Each picture is a sixth of a wave further on, so the step from the last back to the first is as
 * large as the others and the loop has no jump.
 */
const FRAMES = 6;
/** Cloth in the wind, from its pole to the right; a few pictures take turns. */
const cloth = (color: string, width: number, height: number, dip: number): Speck[] =>
  Array.from({ length: FRAMES }, (_, frame) => {
    // At x 0 the wave is 0, which keeps the cloth fixed to its pole, and it swings wider towards
    // the free end. With width 50, dip 8 and frame 1, the free end gives 8 * sin(2π * 5/6), about
    // -6.9.
    const wave = (x: number) => (x / width) * dip * sin(2 * PI * (x / width - frame / FRAMES));
    // The upper edge runs from left to right and the lower one takes the same points reversed;
    // otherwise the outline would cross itself.
    const edge = (y: number, xs: number[]) => xs.map((x) => `L${x} ${y + wave(x)}`).join(' ');
    const xs = [0, 1, 2, 3, 4, 5, 6].map((i) => (i * width) / 6);
    return {
      svg: shape(`M0 0 ${edge(0, xs)} ${edge(height, [...xs].reverse())}Z`, color, 4),
      // Exactly one picture is visible at a time. Without the cap at 0.999, share 1 would give 6,
      // which matches no frame, and the cloth would vanish at the very end.
      life: (share) => ({ alpha: floor(min(share, 0.999) * FRAMES) === frame ? 1 : 0 }),
    };
  });

const at = (specks: readonly Speck[], x: number, y: number): Speck[] =>
  specks.map(({ life, ...speck }) => ({
    ...speck,
    // The shift is added to whatever position the speck's own life gives, with a missing x or y
    // counting as 0; alpha, size and the rest pass through.
    life: (share) => {
      const look = life(share);
      return { ...look, x: x + (look.x ?? 0), y: y + (look.y ?? 0) };
    },
  }));

const held = (color: string, kind: number): Act => {
  const height = heights[kind]!;
  return {
    seconds: 0.9,
    specks: [
      { svg: stroke('M0 0 V-30', ink, 8) + stroke('M0 -1 V-29', '#c98a4b', 4), life: () => ({ y: height }) },
      ...at(cloth(lighter(color, 0.25), 26, 15, 5), 1, height + 29),
      { svg: tower(color, height), life: () => ({}) },
      {
        svg: glow(0, 0, 20, '#ffb84a'),
        life: (share) => ({ ...breathing(0.85, 1.1, 0.8)(share), y: 12 }),
        glows: true,
      },
      // Sparks of whoever waits inside.
      ...many(kind * 2, (i) => ({
        svg: disc(0, 0, 4, i % 2 ? '#ffe27a' : lighter(color, 0.5), 0),
        // The four starts are enough for the highest kind: kinds 0, 1 and 2 get 0, 2 and 4 sparks.
        // A further kind would need more of them here, and another entry in heights.
        life: (share) => ({ x: [-30, 26, -12, 34][i]!, y: 10 + share * height, alpha: fade(share) }),
        glows: true,
      })),
    ],
  };
};

/**
 * The standing flag and the planted one both hang their cloth 3 below this height, so a longer
 * pole takes them along.
 */
const POLE = 78;
const pole: string =
  spot(0, 2, 22, 6, '#150d24', 0.5) + stroke(`M0 0 V${-POLE}`, ink, 11) + stroke(`M0 -1 V${1 - POLE}`, '#c98a4b', 6);
const won = (color: string): Act => ({
  seconds: 0.9,
  specks: [{ svg: pole, life: () => ({}) }, ...at(cloth(color, 50, 34, 8), 3, POLE - 3)],
});

/** It comes down, sticks, and unfolds. */
const planted = (color: string): Act => {
  // Falls from 110 and touches the ground at share 0.3; halfway there, at 0.15, it is at 27.5.
  const fall = (share: number) => 110 * (1 - min(1, share / 0.3)) ** 2;
  const open = (share: number) => {
    // Unfolding starts only once the pole has landed and lasts until share 0.7. The sine added
    // below is 0 at both ends, so the swell leaves the closed and the fully open size untouched.
    const own = max(0, min(1, (share - 0.3) / 0.4));
    return own + 0.3 * sin(own * PI) * out(own);
  };
  return {
    seconds: 0.7,
    specks: [
      {
        svg: pole,
        // The swing begins at sin(0), so there is no jerk on landing, and the factor 1 - share
        // brings it to rest by the end.
        life: (share) => ({ y: fall(share), turn: share < 0.3 ? 0 : 9 * sin((share - 0.3) * 24) * (1 - share) }),
      },
      {
        svg: shape('M0 0 Q24 -8 50 2 V36 Q24 26 0 34Z', color, 4),
        // The cloth uses the same fall as the pole and so stays attached to it. Until it opens,
        // its size is held at 0.05.
        life: (share) => ({ x: 3, y: POLE - 3 + fall(share), size: max(0.05, open(share)) }),
      },
      ...[-1, 1].flatMap((side) =>
        [20, 38].map(
          (far): Speck => ({
            svg: disc(0, 0, 9, '#fff0d8', 3),
            life: (share) => {
              const own = max(0, (share - 0.28) / 0.72);
              // Before share 0.28 own is 0, and 1 - own would show the dust at full strength while
              // the flag is still in the air, hence the test.
              return { x: side * far * out(own), y: 4 + 10 * own, size: 1 - 0.5 * own, alpha: own ? 1 - own : 0 };
            },
          }),
        ),
      ),
    ],
  };
};

/**
 * The tip lies at 0, 0, so the position of a speck is the point that the arrow touches.
 */
const arrow = down(['#ffe27a', '#f59a1c'], (fill) => shape('M-10 -44 H10 V-24 H21 L0 0 L-21 -24 H-10Z', fill, 4));

/**
 * Names count from 1 and lists from 0: kind 0 becomes tower_1, loop_1 and show_1.
 */
export const wayPoint: Record<string, Act> = Object.fromEntries(
  colors.flatMap((color, kind) => [
    [`tower_${kind + 1}`, held(color, kind)],
    [`loop_${kind + 1}`, won(color)],
    [`show_${kind + 1}`, planted(color)],
  ]),
);

/**
 * In the loop the arrow is 0.9 tall at the ground and 1 at its top, 16 up. The fourth power keeps
 * the squash to the moment of touching: at half height it is already above 0.99.
 */
export const wayArrow: Record<string, Act> = {
  show: {
    seconds: 0.3,
    specks: [
      { svg: glow(0, 0, 50, '#ffd24a'), life: (share) => ({ y: 20, ...bloom(0.3, 1.4)(share) }), glows: true },
      { svg: arrow, life: () => ({}) },
    ],
  },
  loop: {
    seconds: 0.9,
    specks: [
      { svg: arrow, life: (share) => ({ y: 16 * sin(share * PI), tall: 1 - 0.1 * (1 - sin(share * PI)) ** 4 }) },
    ],
  },
};
