/** Lights that live on the hero screen and at the shrines: runes, artifacts, stars, the way of a wish. */
import { gold, qualityColors } from '../draw/paint';
import type { Skeleton } from '../pipeline/recipe';
import {
  type Act,
  bloom,
  breathing,
  circling,
  fade,
  flung,
  type Look,
  makeEffect,
  many,
  out,
  rising,
  type Speck,
} from '../rig/effect';
import { disc, glow, lighter, shape, star, stroke } from '../rig/ink';
import { flash, rays, sparks } from './screen';

/**
 * A look's `share` is the act's progress from 0 to 1, so `share * 2 * PI` inside `sin` is one
 * whole wave per loop. Whole waves end where they began and leave no jump at the seam.
 */
const { sin, PI } = Math;

/** What stirs around a rune says what it does: energy crackles, attack slashes, life rises, an effect circles. */
const stirring: ((color: string) => Speck[])[] = [
  (color) =>
    many(3, (i) => ({
      svg: stroke('M-7 -15 L4 -4 L-4 2 L7 15', '#ffffff', 9) + stroke('M-7 -15 L4 -4 L-4 2 L7 15', color, 4),
      // The bolt is lit twice early in the loop. `share * 50` is in radians, so the sine test
      // holds up to about share 0.07, fails until about 0.12, and holds again until about 0.2. The
      // last dark stretch then runs past the 0.24 limit. The arrays are indexed by `i` and need
      // one entry per copy.
      life: (share): Look => ({
        x: [-46, 44, 10][i]!,
        y: [18, 6, -46][i]!,
        turn: [20, -30, 80][i]!,
        alpha: share < 0.24 && sin(share * 50) > -0.4 ? 1 : 0,
      }),
    })),
  (color) =>
    many(3, (i) => ({
      svg: `<path d="M-26 5 Q0 -13 26 5 Q0 -4 -26 5Z" fill="#ffffff" stroke="${color}" stroke-width="3" stroke-linejoin="round"/>`,
      // The slash lives in the first 0.4 of the loop: `share * 2.5` stretches that part to the 0
      // to 1 that `fade` receives. Growth ends at a third of the loop, where `min` holds the
      // easing's input at 1. Meanwhile x drifts from 13 left of its place towards 13 right of it.
      life: (share): Look => ({
        x: [-34, 36, 0][i]! + share * 26 - 13,
        y: [22, 14, -40][i]!,
        turn: [50, -50, 0][i]!,
        size: 0.5 + out(Math.min(1, share * 3)) * 0.6,
        alpha: share > 0.4 ? 0 : fade(share * 2.5, 0.2, 0.5),
      }),
    })),
  (color) =>
    many(4, (i) => ({
      svg: `<path d="M0 10 C-16 -1 -9 -12 0 -5 C9 -12 16 -1 0 10Z" fill="${lighter(color, 0.45)}" stroke="#fff" stroke-width="2.5"/>`,
      life: rising([-44, 42, -26, 30][i]!, -36, 84, 5),
    })),
  (color) =>
    many(4, () => ({
      svg: star(13, lighter(color, 0.65)),
      // The spread comes first so that this turn and alpha replace any that `circling` returns.
      life: (share): Look => ({ ...circling(0, 50, 50)(share), turn: share * 360, alpha: 0.9 }),
    })),
];

/**
 * `kind` counts from 1 and picks `stirring[kind - 1]`, so a new kind needs its own entry there or
 * the call throws. Each quality colour gives two acts, numbered from 1: kind 2 with the first
 * colour makes `loop_2_1` and `show_2_1`.
 */
const rune = (kind: number): Record<string, Act> =>
  Object.fromEntries(
    qualityColors.flatMap((color, i): [string, Act][] => [
      [
        `loop_${kind}_${i + 1}`,
        {
          seconds: 2.4,
          specks: [
            { svg: glow(0, 0, 62, color), life: breathing(0.84, 1.06, 0.5), glows: true, sharpness: 0.5 },
            ...stirring[kind - 1]!(color),
          ],
        },
      ],
      [
        `show_${kind}_${i + 1}`,
        {
          seconds: 0.6,
          specks: [
            flash(color, 74),
            {
              svg: `<circle r="50" fill="none" stroke="${lighter(color, 0.6)}" stroke-width="9"/>`,
              life: bloom(1.5, 0.95, 0.6),
              glows: true,
            },
            ...sparks(star(13, lighter(color, 0.5)), 92, 8, 0),
          ],
        },
      ],
    ]),
  );

/** A free slot invites: its ring turns and breathes. */
const freeSlot = (color: string): Act => ({
  seconds: 3,
  specks: [
    {
      svg: `<circle r="38" fill="none" stroke="${lighter(color, 0.35)}" stroke-width="4" stroke-linecap="round" stroke-dasharray="18 21.8"/>`,
      // Dash and gap add up to 39.8, and the ring's circumference is about 238.8, so six dashes
      // fit exactly and the picture repeats every 60 degrees. A turn of 120 therefore closes the
      // loop. Changing the radius means changing the dash lengths too. Alpha swings between 0.15
      // and 0.85.
      life: (share) => ({ turn: share * -120, alpha: 0.5 + 0.35 * sin(share * 2 * PI) }),
    },
    { svg: glow(0, 0, 46, color), life: breathing(0.7, 1, 0.3), glows: true, sharpness: 0.5 },
  ],
});
/**
 * The position decides the act's name: the first colour becomes `loop_1` of the free slot.
 * Reordering the list recolours existing acts.
 */
const kindColors = ['#f09a2a', '#e5533f', '#4aa850', '#9a5be0'];

/** A ring of light from which a slot jumps. */
const popping: Act = {
  seconds: 0.45,
  specks: [
    {
      svg: '<circle r="46" fill="none" stroke="#cfe8ff" stroke-width="10"/>',
      life: bloom(0.5, 1.5),
      glows: true,
      sharpness: 0.7,
    },
    ...sparks(star(11, '#ffffff'), 84, 6, 0),
  ],
};

/**
 * The loop turns its rays by 36 degrees, a tenth of a circle, to match the 10 passed to `rays`.
 * The show plays its 70 degrees once and needs no such match.
 */
const refining: Record<string, Act> = {
  loop: {
    seconds: 4,
    specks: [
      { svg: rays('#c9a8ff', 150, 10), life: (share) => ({ turn: share * 36, alpha: 0.75 }), sharpness: 0.5 },
      { svg: glow(0, 0, 96, '#b98af0'), life: breathing(0.88, 1.1, 0.6), sharpness: 0.4 },
      ...many(5, () => ({
        svg: star(12, '#ffe9a0'),
        // One full spin per loop, so that each star ends at the angle it started from.
        life: (share: number): Look => ({ ...circling(0, 128, 34)(share), turn: share * 360 }),
      })),
    ],
  },
  show: {
    seconds: 0.9,
    specks: [
      flash('#d8b8ff', 150),
      {
        svg: rays('#fff2b8', 210, 14),
        life: (share) => ({ turn: share * 70, size: 0.4 + out(share) * 0.8, alpha: fade(share, 0.1, 0.6) }),
        glows: true,
        sharpness: 0.5,
      },
      ...sparks(star(18, '#fff2b8'), 190, 12, 0),
    ],
  },
};

/** The better an artifact, the more moves around it. */
const renown = (color: string, stars: number): Act => ({
  seconds: 6,
  specks: [
    { svg: rays(lighter(color, 0.4), 230, 12), life: (share) => ({ turn: share * 60, alpha: 0.6 }), sharpness: 0.5 },
    { svg: glow(0, 0, 176, color), life: breathing(0.94, 1.06, 0.55), glows: true, sharpness: 0.4 },
    ...many(stars, () => ({
      svg: star(20, lighter(color, 0.7)),
      // Two full spins in six seconds; any other whole number would also close the loop.
      life: (share: number): Look => ({ ...circling(0, 178, 178)(share), turn: share * 720 }),
    })),
  ],
});

/** Lights that run towards the next shrine. */
const wayOn = (color: string, alpha: number): Act => ({
  seconds: 1.2,
  specks: many(3, () => ({
    svg: shape('M-8 -12 L6 0 L-8 12', 'none', 10) + stroke('M-8 -12 L6 0 L-8 12', color, 5),
    // The arrow runs from x -22 to 22 and then jumps back. `fade` hides that jump, and multiplying
    // by `alpha` afterwards keeps the dimmer variant at 0.55 of the brightness.
    life: (share) => ({ x: -22 + share * 44, alpha: fade(share, 0.3, 0.3) * alpha }),
  })),
});

/** A star takes its place. */
const starArrives: Act = {
  seconds: 0.5,
  specks: [flash('#ffe27a', 24), ...sparks(disc(0, 0, 3, gold, 1.5), 36, 7, 8)],
};

/** A full drop of light: what a wish has brought lands. */
const landing: Act = {
  seconds: 0.5,
  specks: [
    flash('#fff2b8', 90),
    ...Array.from({ length: 8 }, (_, i) => ({
      svg: star(12, '#ffe9a0'),
      life: flung(i * 45, 96, { spin: 180, from: 30 }),
    })),
  ],
};

/**
 * A key is the skeleton's path below `spine/windows/`, and its part before the slash also names
 * the sheet. The artifact loops pair the third to fifth quality colours with 2, 3 and 5 stars.
 */
const effects: Record<string, Record<string, Act>> = {
  ...Object.fromEntries([1, 2, 3, 4].map((kind) => [`hero/rune_${kind}`, rune(kind)])),
  'hero/rune_slot': {
    ...Object.fromEntries(kindColors.map((color, i) => [`loop_${i + 1}`, freeSlot(color)])),
    show: popping,
  },
  'hero/refine': refining,
  'hero/artifact': {
    loop2_1: renown(qualityColors[2], 2),
    loop2_2: renown(qualityColors[3], 3),
    loop2_3: renown(qualityColors[4], 5),
  },
  'hero/star': { show: starArrives },
  'recruit/way': { loop_1: wayOn('#b5aabf', 0.55), loop_2: wayOn('#ffd35c', 1) },
  'recruit/landing': { show: landing },
};

export default function* (): Iterable<Skeleton> {
  for (const [name, acts] of Object.entries(effects)) {
    // `hero/rune_1` lands on the sheet `charms-hero`, `recruit/way` on `charms-recruit`. `sheet`
    // stands after the spread so that it wins over any value from `makeEffect`.
    yield { ...makeEffect(`spine/windows/${name}`, acts), sheet: `charms-${name.split('/')[0]}` };
  }
}
