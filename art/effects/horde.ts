/*
 * Builds the skill, crate and cast effects of the dark activity and puts them on one shared sheet.
 * An act is a list of specks: each pairs an SVG drawing with a function that turns the act's
 * progress, 0 to 1, into position, size, turn and alpha. The generator at the end hands three
 * tables of such acts to `makeEffect`; the skill table is built from `darkSkills`, the other two
 * are written out. Parts of an act keep time with each other only through matching share values,
 * so a moved start must be moved in its partners too. Looks count y upwards, while the drawings
 * count it downwards as SVG does.
 */
import { cream, down, emoji, gold, type SignName, sign } from '../draw/paint';
import type { Skeleton } from '../pipeline/recipe';
import {
  type Act,
  bloom,
  breathing,
  circling,
  fade,
  flung,
  makeEffect,
  many,
  out,
  rising,
  type Speck,
} from '../rig/effect';
import { darker, disc, glow, ink, lighter, moved, outline, shape, stroke } from '../rig/ink';

const { sin, PI, min, max } = Math;
const path = (name: string) => `spine/windows/activity/dark/${name}` as const;

/** The player's own skills at the gate, by the last two digits of their ids: sign, colour, and what stirs around them. */
export const darkSkills: readonly (readonly [mark: SignName, color: string, bits: string])[] = [
  ['lighthouse', '#f5a81c', emoji('sparkles', 0, 0, 26)],
  ['stone-wall', '#4a8fe0', shape('M-11 -7 H11 V7 H-11Z', '#b9cbe6', 4)],
  ['snowing', '#4fc0d9', emoji('snowflake', 0, 0, 24)],
  ['fire-ring', '#e5533f', emoji('fire', 0, 0, 26)],
  ['cauldron', '#58b35a', shape('M-4 -12 H4 V-4 H12 V4 H4 V12 H-4 V4 H-12 V-4 H-4Z', '#c8f7a0', 4)],
  ['anchor', '#7a6fd0', emoji('droplet', 0, 0, 24)],
];

const medal = (mark: SignName, color: string) => disc(0, 0, 50, color, 5) + sign(mark, 0, -1, 76, cream, 3);

/**
 * Twelve wedges, 30 degrees apart, solid up to 0.3 of the radius and fading to nothing at its
 * edge. The gradient's id is fixed, so two of these in different colours cannot share one SVG.
 */
const sunbeams = (color: string, r: number): string =>
  `<radialGradient id="b" gradientUnits="userSpaceOnUse" r="${r}" cx="0" cy="0"><stop offset=".3" stop-color="${color}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>` +
  Array.from(
    { length: 12 },
    (_, i) => `<path d="M0 0 L${-r * 0.1} ${-r} H${r * 0.1}Z" transform="rotate(${i * 30})" fill="url(#b)"/>`,
  ).join('');

/** For the choice, the hub and its captions, and the battle's button before and after it is charged. */
function skillActs(): Record<string, Act> {
  const acts: Record<string, Act> = {};
  // The position in `darkSkills` gives the number in the act's name, from 1. Each skill fills four
  // acts, so the first makes `init_1_1`, `loop_1_1`, `init_2_1` and `loop_2_1`.
  darkSkills.forEach(([mark, color, bits], i) => {
    const face = (life: Speck['life']): Speck => ({ svg: medal(mark, color), life });
    // The bits run on a slightly flattened orbit, 0.94 as high as it is wide.
    const stir = (count: number, r: number): Speck[] =>
      many(count, () => ({ svg: bits, life: circling(0, r, r * 0.94) }));
    acts[`init_1_${i + 1}`] = { seconds: 2.4, specks: [face(breathing(0.97, 1.02))] };
    acts[`loop_1_${i + 1}`] = { seconds: 2.4, specks: [face(breathing(0.95, 1.03)), ...stir(3, 47)] };
    // The medal before it is charged: a half-transparent ink disc dims it. Both breathe over the
    // same range, 0.95 to 0.99, so the shade stays on the medal's face instead of sliding off its
    // edge.
    acts[`init_2_${i + 1}`] = {
      seconds: 2.4,
      specks: [
        face(breathing(0.95, 0.99)),
        { svg: `<circle r="50" fill="${ink}"/>`, life: breathing(0.95, 0.99, 0.42), sharpness: 0.5 },
      ],
    };
    // The charged state runs at twice the pace of the others, with a larger pulse, sunbeams behind
    // the medal and five bits instead of three.
    acts[`loop_2_${i + 1}`] = {
      seconds: 1.2,
      specks: [
        { svg: glow(0, 0, 104, lighter(color, 0.4)), life: breathing(0.9, 1.15, 0.9), glows: true, sharpness: 0.5 },
        // A twelfth of a turn brings the same picture back.
        { svg: sunbeams('#ffe9a0', 112), life: (share) => ({ turn: -30 * share }), glows: true, sharpness: 0.6 },
        face(breathing(1, 1.1)),
        ...stir(5, 58),
      ],
    };
  });
  return acts;
}

/**
 * The box's resting place, shared by both crate acts so that the opening starts about where the
 * hanging crate was.
 */
const CRATE = { x: 0, y: -44 };
const box = shape('M-35 -28 H35 V32 H-35Z', '#b07a48', 6) + stroke('M-32 -8 H32 M-32 14 H32', '#7a4f2c', 5);
const lid = shape('M-40 -6 H40 V8 H-40Z', '#c99058', 6);
const canopy =
  down(['#ff8a7a', '#d0405a'], (fill) =>
    shape(
      'M-57 -30 Q-55 -80 0 -80 Q55 -80 57 -30 Q45 -42 29 -30 Q15 -42 0 -30 Q-15 -42 -29 -30 Q-45 -42 -57 -30Z',
      fill,
      5,
    ),
  ) + stroke('M-53 -30 L-23 22 M53 -30 L23 22 M0 -32 V18', ink, 4);

/** A supply crate on its parachute, and how it opens. */
const crateActs: Record<string, Act> = {
  loop: {
    seconds: 2,
    specks: [
      { svg: canopy, life: (share) => ({ turn: 4 * sin(2 * PI * share), size: 1 + 0.03 * sin(4 * PI * share) }) },
      {
        svg: box + moved(lid, 0, -30),
        // The box swings half a radian behind the canopy, about 0.16 seconds, which makes it look
        // hung on cords. The x after the spread replaces the one from `CRATE`.
        life: (share) => ({ ...CRATE, x: 5 * sin(2 * PI * share - 0.5), turn: 6 * sin(2 * PI * share - 0.5) }),
      },
    ],
  },
  show: {
    seconds: 1,
    specks: [
      {
        svg: canopy,
        // The canopy is transparent from share 0.42 on; the rest of its movement is not seen.
        life: (share) => ({
          x: share * 90,
          y: out(min(1, share * 2)) * 60,
          turn: -share * 120,
          size: 1 - share * 0.5,
          alpha: max(0, 1 - share * 2.4),
        }),
      },
      {
        svg: glow(0, 0, 110, '#ffe27a'),
        life: (share) => ({ y: CRATE.y + 30, size: 0.3 + out(share), alpha: fade(share, 0.35, 0.4) }),
        glows: true,
        sharpness: 0.5,
      },
      {
        svg: box,
        life: (share) => {
          // The box is pressed flat and springs back within the first 0.3, deepest at share 0.15
          // with a height of 0.78. Scaling works around the drawing's origin, so the box is also
          // lowered by 6.6 to keep its bottom close to the ground.
          const squash = share < 0.3 ? 0.22 * sin((share / 0.3) * PI) : 0;
          return { ...CRATE, y: CRATE.y - squash * 30, tall: 1 - squash, alpha: min(1, (1 - share) * 5) };
        },
      },
      {
        svg: lid,
        life: (share) => {
          // The lid leaves at share 0.28, just as the box has almost sprung back, and `way` runs
          // from 0 to 1 over the rest. At 0 the lid lies at CRATE.y + 30, which matches the lid
          // drawn 30 above the box in the loop.
          const way = max(0, share - 0.28) / 0.72;
          return {
            x: -way * 70,
            y: CRATE.y + 30 + out(way) * 130 - way * way * 120,
            turn: way * 260,
            alpha: min(1, (1 - way) * 3),
          };
        },
      },
      ...Array.from(
        { length: 9 },
        (_, i): Speck => ({
          svg: emoji('sparkles', 0, 0, 24),
          life: (share) => {
            const own = max(0, (share - 0.3) / 0.7);
            // The sparkles fan out at angles from 20 to 160 degrees. `y` is taken out of the look
            // to lift the burst to the height of the lid; before share 0.3 they are hidden.
            const { y = 0, ...look } = flung(20 + i * 17.5, 96, { drop: 40, spin: 120, from: 12 })(own);
            return { ...look, y: y + CRATE.y + 30, alpha: own === 0 ? 0 : look.alpha };
          },
        }),
      ),
    ],
  },
};

/** Above the picture's edge on the tallest phones: what comes out of the sky has no end there. */
const SKY = 1500;
/**
 * The beam has its tip at the origin, so turning it swings the light about its source in the sky.
 * It is 80 longer than `SKY` and ends fully transparent. Its gradient id is fixed and must stay
 * unique within one SVG.
 */
const lightCone = `<linearGradient id="c" x1="0" x2="0" y1="0" y2="1"><stop offset=".3" stop-color="#fff6c8" stop-opacity=".95"/><stop offset=".7" stop-color="#ffe48a" stop-opacity=".6"/><stop offset="1" stop-color="#ffd24a" stop-opacity="0"/></linearGradient><path d="M-14 0 H14 L200 ${SKY + 80} H-200Z" fill="url(#c)"/>`;
/**
 * The glow is squeezed to half its height so that it seems to lie on the ground. Position comes
 * after the spread and so wins over anything `bloom` returns.
 */
const flash = (color: string, x: number, y: number, r = 240): Speck => ({
  svg: `<g transform="scale(1 .5)">${glow(0, 0, r, color)}</g>`,
  life: (share) => ({ ...bloom(0.3, 1.3, 0.8, 0.55)(share), x, y }),
  glows: true,
  sharpness: 0.4,
});
const pillar =
  shape('M-34 0 V-104 H34 V0Z', '#a3b8d8', 6) +
  shape('M-38 -118 H-14 V-104 H14 V-118 H38 V-96 H-38Z', '#c3d3ea', 6) +
  stroke('M-31 -64 H31 M-31 -32 H31 M0 -94 V-66 M-14 -62 V-34 M12 -30 V-3', '#6f87ad', 5);
/**
 * Gives a part its own clock within the act: 0 until `from`, 1 once `seconds` have passed, which
 * is a share of the act and not real seconds. `late(0.65, 0.3)` is 0.5. Without a length it runs
 * to the end, so `from` must be below 1 then.
 */
const late = (share: number, from: number, seconds = 1 - from): number => max(0, min(1, (share - from) / seconds));

/** What a skill does to the whole field, whose middle is at 0, 0: friends stand on the left, enemies on the right. */
const castActs: Record<string, Act> = {
  // The light sweeps over the field and stays with the own side.
  cast_1: {
    seconds: 1.3,
    specks: [
      {
        svg: lightCone,
        // The beam sweeps from 18 to -10 degrees and comes to rest at share 0.71.
        life: (share) => ({ x: 60, y: SKY, turn: 18 - out(min(1, share * 1.4)) * 28, alpha: fade(share, 0.1, 0.35) }),
        glows: true,
        sharpness: 0.4,
      },
      flash('#ffe27a', -170, 20),
      ...many(8, (i) => ({
        svg: emoji('sparkles', 0, 0, 34),
        // The eight sparkles spread from x -300 to -20, all on the friends' side, at three
        // starting heights. The later alpha replaces the one from `rising`.
        life: (share: number) => ({
          ...rising(-300 + i * 40, -60 + (i % 3) * 50, 170)(late(share, 0.3)),
          alpha: fade(late(share, 0.3)),
        }),
        phase: 0,
      })),
    ],
  },
  // Blocks rise before the own side, from the back to the front, and sink again.
  cast_2: {
    seconds: 1.4,
    specks: [
      flash('#8fc4ff', -60, -10),
      ...Array.from(
        { length: 6 },
        (_, i): Speck => ({
          svg: pillar,
          life: (share) => {
            // The blocks come up one after the other: the first starts at share 0.04, the sixth at
            // 0.265, each taking 0.2. Later ones stand lower and larger, which makes them look
            // nearer. A block's foot is at its origin, so `tall` grows it out of the ground.
            const up = out(late(share, 0.04 + i * 0.045, 0.2));
            return {
              x: -70 + i * 15,
              y: 130 - i * 54 - (1 - up) * 30,
              size: 0.84 + i * 0.07,
              tall: 0.2 + 0.8 * up,
              alpha: min(up * 3, (1 - share) * 5),
            };
          },
        }),
      ),
    ],
  },
  // Snow drives against the enemy.
  cast_3: {
    seconds: 1.3,
    specks: [
      flash('#bff0ff', 170, 20, 300),
      ...Array.from(
        { length: 16 },
        (_, i): Speck => ({
          svg: i % 3 ? emoji('snowflake', 0, 0, 34) : stroke('M-46 0 H46', '#e6fbff', 7),
          life: (share) => {
            // Starts are staggered in eight steps, and the last flake begins at 0.35 and finishes
            // at 0.95. Heights come from a remainder rather than from chance, so the scatter is
            // the same each time it is built. Every third piece is a streak, which must not turn.
            const own = late(share, (i % 8) * 0.05, 0.6);
            return {
              x: -330 + own * 700,
              y: 210 - ((i * 61) % 340) + sin(own * 5 + i) * 18,
              turn: i % 3 ? own * 300 : 0,
              alpha: own === 0 ? 0 : fade(own, 0.15, 0.25),
            };
          },
        }),
      ),
    ],
  },
  // Embers fall, and where they land it burns.
  cast_4: {
    seconds: 1.3,
    specks: Array.from({ length: 9 }, (_, i): Speck[] => {
      // Remainders scatter the nine embers over the enemies' side, between x 30 and 339, the same
      // way each time. Each index yields two specks, the falling ember and the fire, which share
      // `x`, `y` and `at`; `flat` joins the pairs.
      const x = 30 + ((i * 73) % 310);
      const y = 90 - ((i * 59) % 210);
      const at = (i % 5) * 0.09;
      return [
        {
          svg: moved(emoji('fire', 0, 0, 46), 0, 0, 200),
          life: (share) => {
            // The ember falls for 0.28 of the act from 130 to the left and 420 above its target,
            // and is hidden before and after.
            const own = late(share, at, 0.28);
            return { x: x - (1 - own) * 130, y: y + (1 - own) * 420, alpha: own > 0 && own < 1 ? 1 : 0 };
          },
        },
        {
          svg: glow(0, 0, 80, '#ff9a3a') + emoji('fire', 0, -22, 70),
          life: (share) => {
            // The fire starts at the very share at which its ember lands. The 0.28 here and above
            // have to change together.
            const own = late(share, at + 0.28, 0.4);
            return { x, y, size: 0.4 + out(own) * 0.8, alpha: own > 0 ? fade(own, 0.1, 0.5) : 0 };
          },
        },
      ];
    }).flat(),
  },
  // A bowl of it for everybody who needs one.
  cast_5: {
    seconds: 1.4,
    specks: [
      flash('#9cf08a', -190, 0),
      {
        svg: emoji('pot-of-food', 0, 0, 170),
        life: (share) => ({
          x: -190,
          y: 230 + sin(share * 4 * PI) * 6,
          size: out(min(1, share * 4)) * 1.05,
          turn: sin(share * 6 * PI) * 7,
          alpha: min(1, (1 - share) * 5),
        }),
      },
      ...Array.from(
        { length: 9 },
        (_, i): Speck => ({
          svg:
            i % 2
              ? emoji('green-heart', 0, 0, 36)
              : shape('M-6 -17 H6 V-6 H17 V6 H6 V17 H-6 V6 H-17 V-6 H-6Z', '#7cf05a', 5),
          life: (share) => {
            // Hearts and crosses set out from 0.15 to 0.39 and sink from y 190 to -10, out of the
            // bowl and down onto the friends.
            const own = late(share, 0.15 + (i % 4) * 0.08, 0.6);
            return { x: -290 + i * 26, y: 190 - own * 200, alpha: own > 0 ? fade(own) : 0, turn: sin(own * 6) * 14 };
          },
        }),
      ),
    ],
  },
  // It comes down out of the sky, and the ground shakes.
  cast_6: {
    seconds: 1.3,
    specks: [
      {
        svg: `<ellipse rx="170" ry="52" fill="none"${outline(12, '#d8d0ff')}/>`,
        // The ring waits for the landing at share 0.2. Until then `late` gives 0, and the last
        // spread forces alpha to 0 because a bloom's first look may already be visible. Spreading
        // `false` afterwards adds nothing.
        life: (share) => ({
          ...bloom(0.2, 1.5, 0.8)(late(share, 0.2)),
          x: 190,
          y: -10,
          ...(share < 0.2 && { alpha: 0 }),
        }),
        glows: true,
      },
      {
        svg: sign('anchor', 0, -104, 230, '#a9a2d8', 9) + stroke(`M0 -206 V-${SKY}`, '#6f679c', 14),
        life: (share) => {
          // Squaring makes the anchor gather speed: at share 0.1 it is still at y 530, at 0.2 it
          // hits the ground at -10. Ring, debris and glow all start at that same 0.2.
          const fall = min(1, share / 0.2);
          return {
            x: 190,
            y: -10 + (1 - fall * fall) * 720,
            turn: 9 * sin(min(1, share * 2) * PI),
            alpha: min(1, (1 - share) * 4),
          };
        },
      },
      ...Array.from(
        { length: 10 },
        (_, i): Speck => ({
          svg:
            i % 2 ? disc(0, 0, 13, '#cfc3ea', 4) : shape('M-14 -10 L12 -14 L16 9 L-8 14Z', darker('#cfc3ea', 0.2), 4),
          life: (share) => {
            const own = late(share, 0.2, 0.6);
            // The pieces fly from the origin, so they are moved to where the anchor lands, 190 and
            // -10. They stay hidden until the impact.
            const { x = 0, y = 0, ...look } = flung(15 + i * 17, 220, { drop: 130, spin: 160, from: 30 })(own);
            return { ...look, x: x + 190, y: y - 10, alpha: own > 0 ? look.alpha : 0 };
          },
        }),
      ),
      {
        svg: glow(0, 0, 130, gold),
        life: (share) => ({
          x: 190,
          y: 10,
          ...bloom(0.2, 1.4, 0.5)(late(share, 0.2)),
          ...(share < 0.2 && { alpha: 0 }),
        }),
        glows: true,
        sharpness: 0.4,
      },
    ],
  },
};

export default function* (): Iterable<Skeleton> {
  // The three skeletons name the same sheet, so their pictures are meant to end up together.
  yield { ...makeEffect(path('skill'), skillActs()), sheet: 'horde' };
  yield { ...makeEffect(path('crate'), crateActs), sheet: 'horde' };
  yield { ...makeEffect(path('cast'), castActs), sheet: 'horde' };
}
