/** What goes on over the battlefields and between the ships of the guilds. */
import { weapons } from '../heroes/weapons';
import { type Act, bloom, breathing, fade, flung, out, type Speck } from '../rig/effect';
import { darker, disc, glow, lighter, moved, oval, shape, stroke } from '../rig/ink';

const { abs, sin, cos, PI } = Math;
const flip = (svg: string) => `<g transform="scale(-1 1)">${svg}</g>`;

/**
 * Three outlined circles, placed and sized in multiples of `r`. The path comes last and has no
 * stroke, so it covers the outlines that cross the lower part and joins the circles into one
 * cloud.
 */
const puff = (r: number) =>
  `<g fill="#fff4dc">${[
    [-0.7, 0.1, 0.62],
    [0.1, -0.35, 0.8],
    [0.8, 0.15, 0.55],
  ]
    .map(([x, y, size]) => `<circle cx="${x! * r}" cy="${y! * r}" r="${size! * r}" stroke="#b99a78" stroke-width="5"/>`)
    .join('')}<path d="M${-r} ${r * 0.2} H${r} V${r * 0.45} H${-r}Z"/></g>`;

/** Two blades meet in a cloud of dust, over and over. */
export const clash: Act = {
  seconds: 0.8,
  specks: [
    ...[-58, -20, 22, 60].map(
      (x, i): Speck => ({
        svg: puff(24),
        phase: i / 4,
        // Each puff drifts outwards from 0.7 to 1.2 times its x, so the one at -58 moves from
        // about -41 to -70, while rising and growing. `fade` covers the jump back to the start.
        life: (share) => ({
          x: x * (0.7 + share * 0.5),
          y: -52 + share * 22,
          size: 0.6 + share * 0.7,
          alpha: fade(share),
        }),
      }),
    ),
    ...[-1, 1].map(
      (side): Speck => ({
        svg: side < 0 ? weapons.sword.svg : flip(weapons.sword.svg),
        // Fast towards each other, slowly apart.
        life: (share) => ({
          x: side * (56 - 10 * abs(cos(share * PI))),
          y: -44,
          turn: -side * (44 + 44 * abs(cos(share * PI)) ** 1.6),
        }),
      }),
    ),
    { svg: glow(0, 0, 44, '#ffd24a'), phase: 0.5, life: bloom(0.3, 1.1, 0.4, 0.6), glows: true, sharpness: 0.6 },
    ...[20, 75, 130, 180, 250, 310].map(
      (angle): Speck => ({
        svg: shape('M0 -13 L4 -4 L13 0 L4 4 L0 13 L-4 4 L-13 0 L-4 -4Z', '#ffe27a', 3.5),
        phase: 0.5,
        // The splinters finish their flight at share 0.625 of their own time; the clamp then holds
        // them in their final look. They share the phase of the glow above, so both start
        // together.
        life: (share) => ({ ...flung(angle, 74, { drop: 26, spin: 120, from: 14 })(Math.min(1, share * 1.6)) }),
      }),
    ),
  ],
};

/** A straw man waits on the free training ground and takes a blow now and then. */
export const strawMan: Act = {
  seconds: 2.4,
  specks: [
    {
      svg:
        stroke('M0 0 V-60', '#241b2f', 15) +
        stroke('M0 0 V-60', '#a8703f', 8) +
        stroke('M-46 -52 H46', '#241b2f', 15) +
        stroke('M-46 -52 H46', '#a8703f', 8) +
        shape('M-26 -66 H26 L20 -6 Q0 4 -20 -6Z', '#e8c060', 5) +
        stroke('M-24 -36 H24', '#c2453a', 7) +
        disc(0, -88, 29, '#f0d080', 5) +
        stroke('M-14 -96 l8 8 m0 -8 l-8 8 M6 -96 l8 8 m0 -8 l-8 8 M-9 -76 H9', '#241b2f', 4) +
        shape('M-32 -104 Q0 -116 32 -104 L20 -110 Q18 -132 0 -132 Q-18 -132 -20 -110Z', '#b0703a', 5),
      // The blow swings the figure two and a half times with shrinking force: about 11.7 degrees
      // at share 0.05, nothing from 0.5 on. The still second half lasts 1.2 seconds and makes the
      // loop's seam invisible.
      life: (share) => ({ turn: share < 0.5 ? sin(share * 10 * PI) * 13 * (1 - share * 2) : 0 }),
    },
    {
      svg: moved(shape('M0 -24 L6 -8 L24 -6 L10 5 L14 23 L0 13 L-14 23 L-10 5 L-24 -6 L-6 -8Z', '#ffe27a', 5), 20, -66),
      // The star of the blow appears as the swing begins and is gone by share 0.2, about half a
      // second. `max` keeps alpha from going negative for the rest of the loop.
      life: (share) => ({ size: 0.5 + out(Math.min(1, share * 5)), alpha: Math.max(0, 1 - share * 5) }),
    },
  ],
};

/**
 * Painted from back to front: the ribbons first, so that the disc hides their upper ends, the text
 * last. `paint-order` puts the thick outline behind the letters instead of over them. The text
 * needs the Fredoka font wherever the SVG is rendered.
 */
const bestBadge = (metal: string, left: string, right: string) =>
  shape('M-34 20 L-46 74 L-24 62 L-10 78 L-4 24Z', left, 5) +
  shape('M34 20 L46 74 L24 62 L10 78 L4 24Z', right, 5) +
  disc(0, 0, 52, metal, 6) +
  disc(0, -2, 42, lighter(metal, 0.5), 0) +
  oval(0, 0, 34, 34, darker(metal, 0.12), 4) +
  `<text y="11" text-anchor="middle" font-family="Fredoka" font-weight="700" font-size="31" fill="#fff" stroke="#241b2f" stroke-width="7" stroke-linejoin="round" paint-order="stroke">MVP</text>`;

/** The one who did best: the badge swings in its own light. */
export const mvp: Act = {
  seconds: 2,
  specks: [
    { svg: glow(0, 0, 92, '#ffd24a'), life: breathing(0.86, 1.1, 0.7), glows: true, sharpness: 0.5 },
    {
      svg: bestBadge('#f5a81c', '#e5533f', '#c2453a'),
      // One wave of swinging and two of swelling per loop, both whole, so the badge returns to its
      // starting pose.
      life: (share) => ({ turn: sin(share * 2 * PI) * 5, size: 1 + 0.03 * sin(share * 4 * PI) }),
    },
    ...[0, 1, 2].map(
      (i): Speck => ({
        svg: shape('M0 -12 L3 -3 L12 0 L3 3 L0 12 L-3 3 L-12 0 L-3 -3Z', '#fff6c8', 2.5),
        phase: i / 3,
        // Here `fade` drives the size, not alpha, so the sparkles grow and shrink. A quarter turn
        // brings a four-pointed star back to the same picture.
        life: (share) => ({ x: [-46, 50, 22][i]!, y: [30, 12, 48][i]!, size: fade(share, 0.4, 0.4), turn: share * 90 }),
      }),
    ),
  ],
};

/** The best of those who lost: the badge hangs, and a small cloud rains on it alone. */
export const mvpBeaten: Act = {
  seconds: 2.4,
  specks: [
    { svg: bestBadge('#9aa3b8', '#6f7fa6', '#5d6b90'), life: (share) => ({ turn: -7 + sin(share * 2 * PI) * 3 }) },
    ...[-40, -16, 8, 32, -28, 20].map(
      (x, i): Speck => ({
        svg: shape('M0 -9 Q7 3 0 7 Q-7 3 0 -9Z', '#8fd0ff', 3),
        phase: i / 6,
        // Three drops a round fall as fast as rain.
        life: (share) => ({ x, y: 66 - ((share * 3) % 1) * 84, alpha: (share * 3) % 1 < 0.86 ? 1 : 0 }),
      }),
    ),
    {
      svg: shape('M-52 12 Q-66 -8 -44 -18 Q-40 -42 -14 -36 Q6 -54 26 -34 Q52 -36 50 -12 Q66 2 48 12Z', '#8d97b5', 6),
      // The cloud drifts 7 to either side at y 84, just above the 66 where the drops begin to
      // fall.
      life: (share) => ({ x: sin(share * 2 * PI) * 7, y: 84, size: 1 + 0.02 * sin(share * 4 * PI) }),
    },
  ],
};
