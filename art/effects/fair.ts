/** What moves at the fair: its chest, the packs of the puzzles, the cave's door. */
import { gold } from '../draw/paint';
import { chest, purse, sized } from '../draw/things';
import type { Skeleton } from '../pipeline/recipe';
import {
  type Act,
  bloom,
  breathing,
  circling,
  fade,
  type Look,
  makeEffect,
  many,
  out,
  rising,
  type Speck,
} from '../rig/effect';
import { disc, glow, lighter, shape, star, stroke } from '../rig/ink';
import { rays, sparks } from './screen';

const { sin, cos, PI, min, max } = Math;
const light = (color: string, r: number, strength = 0.7) => ({
  svg: glow(0, 0, r, color),
  life: breathing(0.86, 1.1, strength),
  glows: true,
  sharpness: 0.5,
});

// The guidebook's chest carries the level on its lid.

const trunk = sized(chest('#8a5be6', gold), 116, -58, -58);
/**
 * The label sits at the same -34 here as in the waiting loop at rest, so it does not jump when one
 * act follows the other.
 */
const still: Act = {
  seconds: 1,
  specks: [{ svg: trunk, life: () => ({}) }],
  carries: { label_node: () => ({ y: -34 }) },
};
/** Two short shakes, then a moment's peace. */
const unrest = (share: number): Look => {
  // The envelope rises from 0 to 1 at share 0.25 and is back at 0 by 0.5. The second half is
  // still, so the loop's seam falls in the pause.
  const strength = share < 0.5 ? sin(share * 2 * PI) : 0;
  // The chest rocks quickly while it hops, both scaled by the envelope. At share 0.25 the turn
  // reaches its full 8 degrees while the hop is just at 0. `Math.abs` keeps the hop above the
  // ground.
  return { turn: 8 * strength * sin(share * 26 * PI), y: 7 * strength * Math.abs(sin(share * 8 * PI)) };
};
/**
 * The label calls `unrest` with the same share as the chest, so it hops in step with the lid. It
 * takes over only y, not the turn. `y` is optional in a look, hence the fallback to 0.
 */
const waiting: Act = {
  seconds: 1.6,
  specks: [
    { svg: rays('#ffe27a', 104, 10), life: (share) => ({ turn: share * 36 }), sharpness: 0.6 },
    { svg: trunk, life: unrest },
    ...many(4, (i) => ({ svg: star(11, '#fff6c0'), life: rising([-40, 34, -8, 50][i]!, 6, 66, 5) })),
  ],
  carries: { label_node: (share) => ({ y: -34 + (unrest(share).y ?? 0) }) },
};

/** Behind a prize that waits on the guidebook's tracks. */
const prize = (color: string): Act => ({
  seconds: 4,
  specks: [
    { svg: rays(color, 112, 10), life: (share) => ({ turn: share * 36 }), sharpness: 0.6 },
    ...many(4, () => ({
      svg: star(17, gold),
      life: (share: number): Look => ({ ...circling(0, 72, 66)(share), turn: share * 360 }),
    })),
  ],
});

// Packs: the rarer what they may hold, the more bursts out of them.

const OPENING_SECONDS = 1.5;
/**
 * The moment the pack bursts, as a share of the act: 0.76 of 1.5 seconds is 1.14 seconds. The glow
 * of `swap` further down uses it too through `after`, so moving it shifts both.
 */
const BURST = 0.76;
/**
 * Progress since the burst: 0 up to and including share 0.76, 0.5 at 0.88, 1 at the end. Looks
 * also use it as a condition, because 0 counts as false and keeps a part hidden.
 */
const after = (share: number) => max(0, (share - BURST) / (1 - BURST));
const before = (share: number) => min(1, share / BURST);

/**
 * Rank scales the whole show: ranks 1, 3 and 5 get 10, 14 and 18 sparks, and 0, 9 and 11 circling
 * stars. The bag grows in, trembles harder and harder, then swells and vanishes while glow and
 * sparks take over.
 */
function opening(color: string, rank: 1 | 3 | 5): Act {
  const bag = sized(purse(color, 'present'), 240, -120, -120);
  const swell = (share: number): Look => {
    const at = before(share);
    // The trembling starts after a quarter of the time before the burst, at share 0.19, and
    // reaches 1 at the burst itself.
    const fear = at > 0.25 ? (at - 0.25) / 0.75 : 0;
    // The sine factors are whole multiples of PI at full fear (13 PI for rank 5), so the bag
    // stands upright and on the ground when it bursts. From there it swells from 1.1 to 2.5 and is
    // transparent by share 0.856, well before it stops growing.
    return {
      size: at < 0.25 ? out(at / 0.25) : 1 + fear * 0.1 + after(share) * 1.4,
      turn: (4 + rank) * fear * sin(fear * (8 + rank) * PI),
      y: rank > 1 ? fear * 22 * Math.abs(sin(fear * 5 * PI)) : 0,
      alpha: 1 - min(1, after(share) * 2.5),
    };
  };
  return {
    seconds: OPENING_SECONDS,
    specks: [
      {
        svg: rays(lighter(color, 0.4), 180 + rank * 50, 8 + rank * 2),
        life: (share) => ({ size: 0.3 + before(share) * 0.9, turn: share * 50, alpha: fade(share, 0.4, 0.12) }),
        sharpness: 0.5,
      },
      ...many(rank > 1 ? 6 + rank : 0, () => ({
        svg: star(15, lighter(color, 0.7)),
        life: (share: number): Look => {
          // Only the position is taken from `circling`, so that it can be scaled: the orbit
          // tightens to 40 percent of its size as the act runs, as if the stars were drawn into
          // the bag. Both coordinates are optional in a look and default to 0.
          const { x = 0, y = 0 } = circling(0, 210, 200)(share);
          return { x: x * (1 - share * 0.6), y: y * (1 - share * 0.6), turn: share * 360, alpha: fade(share) };
        },
      })),
      { svg: bag, life: swell },
      {
        svg: glow(0, 0, 250, rank > 3 ? '#fff2b8' : lighter(color, 0.5)),
        // Alpha is a plain switch here: nothing before the burst, full light after it. The size
        // grows with the rank.
        life: (share) => ({ size: 0.2 + out(after(share)) * (0.8 + rank * 0.12), alpha: after(share) ? 1 : 0 }),
        glows: true,
        sharpness: 0.4,
      },
      ...sparks(star(14 + rank * 2, rank > 3 ? '#ffe27a' : lighter(color, 0.6)), 250 + rank * 20, 8 + rank * 2, 40).map(
        (speck) => ({
          ...speck,
          // Replays each spark's own life within the time after the burst. Without this wrapper
          // the sparks would fly from the start of the act, out of a bag that is still closed.
          life: (share: number): Look => (after(share) ? speck.life(after(share)) : { alpha: 0 }),
        }),
      ),
    ],
  };
}

/** Behind a piece, by its stars. */
const rarity = (color: string, stars: number): Act => ({
  seconds: 6,
  specks: [
    { svg: rays(lighter(color, 0.4), 330, 14), life: (share) => ({ turn: share * 51.4, alpha: 0.8 }), sharpness: 0.4 },
    light(color, 270, 0.6),
    ...many(stars * 2, () => ({
      svg: star(13 + stars * 2, lighter(color, 0.7)),
      life: (share: number): Look => ({ ...circling(0, 250, 262)(share), turn: share * 720 }),
    })),
  ],
});
/**
 * The index plus one is both the number of stars and the name of the act: the first colour gives
 * `1_loop` with two circling stars, the last `5_loop` with ten.
 */
const rarities = ['#8fb8d8', '#5fb0ff', '#b06bff', '#ffb02e', '#ff5f6b'] as const;

// The cave

const stone = (svg: string) => ({ svg, life: () => ({}) });
/**
 * The ground is at y 0 and the arch rises to -86, as SVG counts y downwards. The dark opening is
 * painted last, over the stones, and is slightly larger than the light that `doorway` lays on it.
 */
const gate =
  shape('M-40 0 V-48 Q-38 -86 0 -86 Q38 -86 40 -48 V0Z', '#9a8fb0', 5) +
  stroke('M-34 -50 L-28 -52 M-24 -76 L-19 -70 M24 -76 L19 -70 M34 -50 L28 -52 M0 -84 V-76', '#6f658a', 4) +
  shape('M-28 0 V-46 Q-26 -74 0 -74 Q26 -74 28 -46 V0Z', '#2a1f45', 4);
/**
 * Drawn with its hinge at x 0 and reaching to 27, so scaling narrows it towards the hinge. Side -1
 * mirrors it; placed at -27 and 27, the two leaves meet in the middle.
 */
const leaf = (side: 1 | -1) =>
  `<g transform="scale(${side} 1)">${shape('M0 0 V-46 Q2 -73 27 -74 V0Z', '#a8703f', 4)}${stroke('M9 -2 V-60 M18 -2 V-70', '#7f4f2c', 3)}${disc(21, -30, 3.5, gold, 2.5)}</g>`;
/** Its leaves turn on their hinges; behind them it is bright. */
const doorway = (openAt: (share: number) => number): Act['specks'] => [
  stone(gate),
  {
    svg: shape('M-26 0 V-46 Q-24 -72 0 -72 Q24 -72 26 -46 V0Z', '#fff0a8', 0) + glow(0, -36, 44, '#ffe27a'),
    life: (share) => ({ alpha: openAt(share) }),
  },
  ...([1, -1] as const).map((side) => ({
    svg: leaf(side),
    life: (share: number): Look => {
      // A leaf narrows from 1 to 0.2 as it opens. `size` shrinks the height as well, so `tall`
      // takes the inverse to undo that: half open gives 0.6 and about 1.67. `openAt` has to stay
      // within 0 and 1, since 1.25 would make the width 0.
      const width = 1 - 0.8 * openAt(share);
      return { x: side * -27, size: width, tall: 1 / width };
    },
  })),
];

/** Something stirs at the edges of the cell, under the ground as well as above it. */
const menace: Act = {
  seconds: 2.4,
  specks: [
    {
      svg: `<rect x="-54" y="-57" width="108" height="114" rx="18" fill="none" stroke="#ff5a3c" stroke-width="7"/><rect x="-54" y="-57" width="108" height="114" rx="18" fill="none" stroke="#ffd08a" stroke-width="2.5"/>`,
      // Size and alpha share one wave, so the frame is brightest when it is widest. Alpha runs
      // between 0.3 and 1.
      life: (share) => ({ size: 1 + 0.02 * sin(share * 2 * PI), alpha: 0.65 + 0.35 * sin(share * 2 * PI) }),
    },
    ...many(6, (i) => ({
      svg: disc(0, 0, 4.5, '#ff9a4a', 2),
      life: rising([-50, 46, -30, 52, -54, 26][i]!, -54, 78, 5),
    })),
  ],
};

// Where stars change their owner

const stand = (color: string, strength: number, count: number): Act => ({
  seconds: 3,
  specks: [
    {
      svg: `<ellipse rx="118" ry="30" fill="none" stroke="${color}" stroke-width="7"/>`,
      life: (share) => ({ size: 0.9 + 0.08 * sin(share * 2 * PI), alpha: strength * 0.8 }),
      glows: true,
      sharpness: 0.7,
    },
    ...many(count, (i) => ({
      svg: star(12, lighter(color, 0.6)),
      life: rising(((i * 67) % 200) - 100, -8, 90 + strength * 200, 8),
    })),
  ],
});

/** Two trails of stars cross from one side to the other. */
const swap: Act = {
  seconds: 1.1,
  specks: [
    ...[1, -1].flatMap((side) =>
      Array.from(
        { length: 9 },
        (_, i): Speck => ({
          svg: star(30 - i * 2, side > 0 ? '#ffe27a' : '#9ad8ff') + disc(0, 0, 5, '#fff', 0),
          life: (share) => {
            // Each star starts a little after the one before it. The first crosses from share 0 to
            // 0.76, the ninth from about 0.19 to 0.95, so the whole trail arrives before the act
            // ends.
            const at = min(1, max(0, (share * 1.25 - i * 0.03) / 0.95));
            // Half an ellipse from one side to the other. The sign flips both axes, so one trail
            // passes above and the other below. Stars still waiting or already there have alpha 0.
            return {
              x: side * 190 * cos(at * PI),
              y: side * 96 * sin(at * PI),
              turn: 300 * at,
              alpha: at > 0 && at < 1 ? 1 : 0,
            };
          },
        }),
      ),
    ),
    {
      svg: glow(0, 0, 150, '#fff2b8'),
      // The glow opens at share 0.76, just when the first stars of both trails arrive.
      life: (share) => (after(share) ? bloom(0.2, 1.4)(after(share)) : { alpha: 0 }),
      glows: true,
      sharpness: 0.4,
    },
  ],
};

/**
 * All points scale with `r`, and the origin lies near the base: for 17 the tip is 35.7 above it
 * and the bottom 11.9 below. Stretching the flame therefore moves mostly the tip.
 */
const flame = (r: number, color: string) =>
  `<path d="M0 ${-r * 2.1} Q${r * 0.2} ${-r * 1.2} ${r * 0.8} ${-r * 0.6} Q${r * 1.2} ${r * 0.3} ${r * 0.4} ${r * 0.7} H${-r * 0.4} Q${-r * 1.2} ${r * 0.3} ${-r * 0.8} ${-r * 0.6} Q${-r * 0.3} ${-r} 0 ${-r * 2.1}Z" fill="${color}"/>`;
/**
 * `lean` shifts the waves so that the inner and outer flame do not move as one. The factors of PI
 * are even, which gives 3, 7, 5 and 2 whole waves per loop; an odd one would make the flame jump
 * at the seam.
 */
const flicker =
  (lean: number): Speck['life'] =>
  (share) => ({
    tall: 1 + 0.14 * sin(share * 6 * PI + lean) + 0.06 * sin(share * 14 * PI),
    size: 1 + 0.05 * sin(share * 10 * PI + lean),
    turn: 5 * sin(share * 4 * PI + lean),
  });
/** A torch on its bracket throws a light that trembles. */
const torch: Act = {
  seconds: 1.6,
  specks: [
    {
      svg: glow(0, 0, 190, '#ffa44a'),
      life: (share) => ({ y: 34, size: 1 + 0.05 * sin(share * 6 * PI), alpha: 0.62 + 0.08 * sin(share * 10 * PI) }),
      glows: true,
      sharpness: 0.3,
    },
    {
      svg: shape('M-8 0 H8 L5 62 H-5Z', '#7a5236', 5) + shape('M-14 -10 H14 L10 10 H-10Z', '#5a5470', 5),
      life: () => ({}),
    },
    { svg: flame(17, '#ff7a2e'), life: (share) => ({ y: 22, ...flicker(0)(share) }) },
    { svg: flame(11, '#ffd35c'), life: (share) => ({ y: 18, ...flicker(1.4)(share) }) },
    ...many(3, (i) => ({ svg: disc(0, 0, 3, '#ffc86a', 0), life: rising([-8, 9, 2][i]!, 40, 90, 9) })),
  ],
};

/** By the window that shows them. */
const effects: Record<string, Record<string, Record<string, Act>>> = {
  page: { chest: { init: still, loop: waiting } },
  guidebook: { prize: { loop_1: prize('#7fd85f'), loop_2: prize('#ffb42e') } },
  packs: {
    pack: { show_1: opening('#4a8fe0', 1), show_3: opening('#a05be6', 3), show_5: opening('#f5a81c', 5) },
    rarity: Object.fromEntries(rarities.map((color, i) => [`${i + 1}_loop`, rarity(color, i + 1)])),
  },
  cave: {
    door: {
      init: { seconds: 0.5, specks: doorway(() => 0) },
      show: { seconds: 0.7, specks: doorway((share) => out(min(1, share * 1.2))) },
    },
    menace: { loop: menace },
    torch: { loop: torch },
  },
  observatory: { stand: { loop_1: stand('#b9a8ff', 0.3, 3), loop_2: stand('#ffe27a', 1, 9) }, swap: { show: swap } },
};

export default function* (): Iterable<Skeleton> {
  for (const [place, group] of Object.entries(effects)) {
    for (const [name, acts] of Object.entries(group)) {
      // The place goes into the sheet's name but not into the path. Names must therefore differ
      // across all places, or two skeletons would claim the same path.
      yield { ...makeEffect(`spine/windows/fair/${name}`, acts), sheet: `fair-effects-${place}` };
    }
  }
}
