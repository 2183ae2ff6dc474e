/*
 * Turns a table of bullets into skeletons with two acts each: a loop for the flight and a boom for
 * the hit. Each drawing points to the right with its middle near 0 0, and its one colour also
 * tints the trail, the glow and the ring of the hit. The table is filled when the module loads,
 * partly from emoji, partly from shrunken weapons and partly from the small drawing helpers here.
 * The generator at the end walks through it, puts a plain bullet first, and adds the corners of a
 * box around each bullet.
 */
import { emoji } from '../draw/paint';
import { weapons } from '../heroes/weapons';
import type { Skeleton } from '../pipeline/recipe';
import { type Act, bloom, fade, flung, makeEffect, many, type Speck } from '../rig/effect';
import { disc, glow, lighter, moved, outline, shape, stroke } from '../rig/ink';

/**
 * Without spin a bullet bobs instead of turning, and without size it counts as 36 by 16. That
 * default stands both in flight and in the generator, so the two must change together.
 */
export interface Bullet {
  /** Flies to the right, its middle at 0 0. */
  thing: string;
  /** What it leaves behind, and the light of its hit. */
  color: string;
  /** What flies about when it hits; sparks without it. */
  bits?: string;
  /** Turns so many degrees in a loop. */
  spin?: number;
  /** Half its length and half its height. */
  size?: readonly [number, number];
  /** Lights up what is around it. */
  shines?: boolean;
}

const puff = (color: string, r = 15): string => disc(0, 0, r, color, 0);
/**
 * Lies along the x axis, so that hit can turn it into the direction it flies.
 */
const spark = (color: string): string => shape('M-13 0 Q0 -4 13 0 Q0 4 -13 0Z', color, 0);
const ring = (color: string): string =>
  `<circle r="40" fill="none" stroke="#fff" stroke-width="7"/><circle r="40" fill="none" stroke="${color}" stroke-width="4"/>`;

/**
 * Bits tumble by 160 and drop by 34. Sparks get no spin and drop by only 10, because each is
 * already turned to lie along its way, the one at 62 by -62, and spinning would undo that.
 */
export function hit({ color, bits }: Pick<Bullet, 'color' | 'bits'>): Act {
  // Six directions, roughly but not exactly 60 degrees apart, which keeps the burst from looking
  // regular.
  const angles = [8, 62, 118, 176, 232, 300];
  return {
    seconds: 0.36,
    specks: [
      { svg: glow(0, 0, 50, color), life: bloom(0.3, 0.8, 0.6, 0.3), glows: true, sharpness: 0.6 },
      { svg: ring(color), life: bloom(0.2, 0.7, 0.75, 0.85), sharpness: 0.9 },
      {
        svg: `<path d="M0 -40 L9 -11 L38 -15 L16 4 L28 32 L2 17 L-22 34 L-15 6 L-38 -9 L-10 -11Z" fill="#fff"${outline(5, color)}/>`,
        life: bloom(0.3, 0.55, 0.45),
      },
      ...angles.map(
        (angle): Speck => ({
          svg: bits ?? moved(spark(lighter(color, 0.5)), 0, 0, -angle),
          life: flung(angle, 58, { drop: bits ? 34 : 10, spin: bits ? 160 : 0, from: 10 }),
        }),
      ),
    ],
  };
}

/**
 * Only the first number of size is used, and inside this function half is that number, not the
 * helper of the same name further down.
 */
function flight({ thing, color, spin = 0, shines, size: [half] = [36, 16] }: Bullet): Act {
  const trail = many(4, (i, phase) => ({
    svg: puff(lighter(color, 0.25), 11),
    phase,
    // A puff starts halfway between the middle and the tail and falls back by 66: with a half
    // length of 36 it goes from -18 to -84. Odd and even ones drift apart by 5 to either side
    // while they shrink to 0.2.
    life: (share) => ({
      x: -half * 0.5 - share * 66,
      y: (i % 2 ? 5 : -5) * share,
      size: 1 - share * 0.8,
      alpha: fade(share, 0.1, 1) * 0.6,
    }),
  }));
  return {
    seconds: 0.5,
    specks: [
      ...(shines ? [{ svg: glow(0, 0, 54, color), life: () => ({ alpha: 0.5 }), glows: true, sharpness: 0.6 }] : []),
      ...trail,
      {
        svg: thing,
        // Spins are whole multiples of 360, so the turn closes with the loop; 720 makes two rounds
        // in half a second. With spin 0 the spread adds a bob of 2 up and down, otherwise it
        // spreads false, which adds nothing.
        life: (share) => ({ turn: -spin * share, ...(!spin && { y: Math.sin(share * 2 * Math.PI) * 2 }) }),
      },
    ],
  };
}

/**
 * Half is only the default scale. The x shift pulls a long weapon back so that its middle comes
 * near 0, and moved takes angle and size in the other order than this helper does.
 */
const half = (svg: string, size = 0.5, x = 0, angle = 0) => moved(svg, x, 0, angle, size);
/**
 * The gleam is placed in shares of r and so keeps its look at any size: for r 20 it sits at -6 -7
 * with a radius of 5.2.
 */
const ball = (color: string, r = 17) => disc(0, 0, r, color, 5) + disc(-r * 0.3, -r * 0.35, r * 0.26, '#ffffff', 0);
/**
 * The round end is on the right and the tail on the left, since bullets fly to the right.
 */
const drop = (color: string) =>
  shape('M-30 0 Q-8 -18 8 -17 Q24 -14 24 0 Q24 14 8 17 Q-8 18 -30 0Z', color, 5) +
  stroke('M4 -8 Q12 -9 15 -3', '#ffffff', 4);
const leaf = shape('M-22 0 Q0 -18 26 0 Q0 18 -22 0Z', '#7cc25a', 5) + stroke('M-20 0 L14 0', '#4a8a3a', 3);
/**
 * Has its tip at x 34 and a notch at the back, so it points the way it flies.
 */
const shard = (color: string) =>
  shape('M-26 -8 L4 -12 L34 0 L4 12 L-26 8 L-14 0Z', color, 5) + stroke('M-8 -4 L14 -3', '#ffffff', 3);
const cloud = (color: string) =>
  shape('M-26 10 Q-38 -4 -22 -12 Q-14 -28 4 -20 Q22 -26 26 -8 Q40 0 26 12 Q10 22 0 14 Q-14 22 -26 10Z', color, 5) +
  stroke('M-10 -8 Q-2 -14 6 -9', lighter(color, 0.6), 4);

/** By the names that the tables give them. */
export const bullets: Record<string, Bullet> = {
  arrow: { thing: half(weapons.bow.arrow!, 0.66, -34), color: '#e8d9b8' },
  bolt: { thing: half(weapons.bow.arrow!, 0.5, -26), color: '#c9d3e0' },
  bomb: { thing: emoji('bomb', 0, 0, 46), color: '#ff8a3a', spin: 360, bits: emoji('fire', 0, 0, 22), size: [20, 20] },
  bubble: {
    thing: `<g opacity=".85">${ball('#8fe4ff', 20)}</g>`,
    color: '#8fe4ff',
    bits: `<g opacity=".8">${ball('#bff0ff', 7)}</g>`,
    size: [22, 20],
  },
  dart: {
    thing:
      shape('M-26 -8 L-10 0 L-26 8 L-18 0Z', '#8cc63f', 4) +
      stroke('M-18 0 L22 0', '#241b2f', 8) +
      stroke('M-16 0 L20 0', '#d8e0ea', 3),
    color: '#a6d44a',
    size: [26, 8],
  },
  fan: { thing: half(weapons.fans.svg, 0.52, -20), color: '#9df0cf', spin: 360, size: [28, 24] },
  feather: { thing: emoji('feather', 0, 0, 46), color: '#dfe9f4', bits: emoji('feather', 0, 0, 20), spin: 0 },
  flame: {
    thing: moved(emoji('fire', 0, 0, 52), 0, 0, 90),
    color: '#ff8a3a',
    shines: true,
    bits: emoji('fire', 0, 0, 20),
  },
  fog: { thing: cloud('#b9a5dd'), color: '#9f86d0', bits: `<g opacity=".8">${half(cloud('#cbbcec'), 0.4)}</g>` },
  harpoon: { thing: half(weapons.harpoon.svg, 0.5, -24), color: '#d8e4e8', size: [60, 12] },
  honey: { thing: drop('#f7b52c'), color: '#ffd23c', bits: half(drop('#f7b52c'), 0.4) },
  ice: { thing: shard('#bfeaff'), color: '#a8e4ff', shines: true, bits: emoji('snowflake', 0, 0, 20) },
  ink: { thing: drop('#2b3f78'), color: '#4a63b0', bits: half(drop('#2b3f78'), 0.4) },
  knife: { thing: half(weapons.sword.svg, 0.4, -18), color: '#d5dde8', spin: 720, size: [28, 20] },
  leaf: { thing: leaf, color: '#a8e86a', spin: 360, bits: half(leaf, 0.45), size: [26, 14] },
  light: { thing: ball('#fff2a0', 16), color: '#ffe27a', shines: true, size: [18, 18] },
  lightning: { thing: moved(emoji('high-voltage', 0, 0, 54), 0, 0, 78), color: '#8fd0ff', shines: true },
  moon: { thing: emoji('crescent-moon', 0, 0, 44), color: '#dfe6ff', shines: true, spin: 360, size: [22, 22] },
  note: {
    thing: emoji('musical-note', 0, 0, 44),
    color: '#ffb0dc',
    bits: emoji('musical-note', 0, 0, 20),
    size: [22, 22],
  },
  petal: {
    thing: emoji('cherry-blossom', 0, 0, 42),
    color: '#ffb0d0',
    spin: 360,
    bits: emoji('cherry-blossom', 0, 0, 18),
    size: [21, 21],
  },
  sand: { thing: cloud('#f2cf7a'), color: '#f2cf7a', bits: disc(0, 0, 5, '#e0b04a', 3) },
  shell: { thing: emoji('spiral-shell', 0, 0, 42), color: '#ffd2dc', spin: 360, size: [21, 21] },
  slug: { thing: shape('M-18 -7 H8 Q20 -6 20 0 Q20 6 8 7 H-18Z', '#c9a04a', 5), color: '#ffe08a', size: [20, 8] },
  soup: {
    thing: emoji('steaming-bowl', 0, 0, 46),
    color: '#ffb45a',
    bits: half(drop('#ff9a4a'), 0.35),
    size: [23, 20],
  },
  star: {
    thing: emoji('star', 0, 0, 44),
    color: '#ffe27a',
    shines: true,
    spin: 360,
    bits: emoji('star', 0, 0, 18),
    size: [22, 22],
  },
  stone: { thing: emoji('rock', 0, 0, 42), color: '#c9c4ba', spin: 360, bits: emoji('rock', 0, 0, 16), size: [21, 18] },
  thorn: { thing: shape('M-28 -7 Q0 -10 32 0 Q0 10 -28 7 L-18 0Z', '#4f9a4a', 5), color: '#a8e86a', size: [30, 9] },
  water: { thing: drop('#4fb4ee'), color: '#8fd8ff', bits: half(drop('#8fd8ff'), 0.4) },
};

/** A blow without any colour of its own. */
const plain: Bullet = { thing: ball('#fff2c8', 13), color: '#ffe9a8', size: [16, 14] };

export default function* (): Iterable<Skeleton> {
  // The plain bullet comes first, as its key is not a whole number that would be sorted ahead and
  // the spread follows it. An entry of the same name in the table would replace it.
  for (const [name, bullet] of Object.entries({ '000_1': plain, ...bullets })) {
    const [x, y] = bullet.size ?? [36, 16];
    // The corners go round the box in order, so neighbours share a side: size 60 by 12 gives -60
    // -12, -60 12, 60 12 and 60 -12. The box does not turn with the spin worked out in flight.
    const touches = [
      [-x, -y],
      [-x, y],
      [x, y],
      [x, -y],
    ] as const;
    const acts = { loop: flight(bullet), boom: hit(bullet) };
    yield { ...makeEffect(`spine/bullet/${name}`, acts, { touches }), sheet: 'bullets' };
  }
}
