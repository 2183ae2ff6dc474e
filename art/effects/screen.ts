/*
 * Describes the animated effects of the game's windows and yields them as skeletons. An act is a
 * length in seconds and a list of specks; a speck pairs an SVG picture with a life function that
 * turns the share of time passed, 0 to 1, into position, size, turn and alpha. Small builders take
 * colours or sizes and return acts, so that variants differ only in their arguments. One table
 * files these acts, together with those from the guild and sanctum modules, under a path and an
 * animation name, and the generator at the end walks that table and hands each entry to
 * makeEffect.
 */
import { cream, emoji, gold, qualityColors, rounded } from '../draw/paint';
import type { Skeleton } from '../pipeline/recipe';
import { type Act, bloom, breathing, fade, flung, makeEffect, many, out, rising, type Speck } from '../rig/effect';
import { darker, disc, glow, ink, lighter, moved, outline, shape, stroke } from '../rig/ink';
import { clash, mvp, mvpBeaten, strawMan } from './guild';
import { wayArrow, wayPoint } from './sanctum';

const { sin, PI, min, max } = Math;

/**
 * Each ray is a wedge from the middle, 0.22 r wide at its far end, or about 12.6 degrees. With the
 * usual 12 rays, 30 degrees apart, some 17 degrees stay empty between them; from about 28 rays on
 * they would touch. The gradient is measured in the drawing's own units, so it runs out at r.
 */
export const rays = (color: string, r: number, count = 12): string =>
  `<radialGradient id="rays${r}" gradientUnits="userSpaceOnUse" r="${r}" cx="0" cy="0"><stop stop-color="${color}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>` +
  Array.from(
    { length: count },
    (_, i) =>
      `<path d="M0 0 L${-r * 0.11} ${-r} H${r * 0.11}Z" transform="rotate(${(i * 360) / count})" fill="url(#rays${r})"/>`,
  ).join('');
/**
 * The ring is made uneven on purpose of looks alone: odd sparks are turned 14 degrees further, and
 * those whose index divides by 3 get only 0.72 of the distance. With count 10 and far 100, spark 1
 * leaves at 50 degrees for 100, and spark 3 at 122 for 72.
 */
export const sparks = (svg: string, far: number, count = 10, drop = 30): Speck[] =>
  Array.from({ length: count }, (_, i) => ({
    svg,
    life: flung((i * 360) / count + (i % 2) * 14, far * (i % 3 ? 1 : 0.72), { drop, spin: 180, from: far * 0.15 }),
  }));
export const flash = (color: string, r: number): Speck => ({
  svg: glow(0, 0, r, color),
  life: bloom(0.3, 1.3, 0.8),
  glows: true,
  sharpness: 0.5,
});
/**
 * Swells up to share 0.3 and then settles from 1.18 to exactly 1 at 0.42, where it stays. The
 * second branch begins at 1.18, the factor of the first, so a change to one of them has to be made
 * in both.
 */
const pop = (share: number): number =>
  share < 0.3 ? out(share / 0.3) * 1.18 : 1.18 - 0.18 * min(1, (share - 0.3) / 0.12);
const star = emoji('glowing-star', 0, 0, 34);

const starUp: Act = {
  seconds: 1.2,
  specks: [
    {
      svg: rays('#ffe9a0', 250),
      life: (share) => ({ turn: share * 50, size: 0.5 + out(share) * 0.6, alpha: fade(share, 0.15, 0.4) }),
      glows: true,
      sharpness: 0.6,
    },
    flash('#ffd24a', 170),
    {
      svg: emoji('glowing-star', 0, 0, 170),
      // The turn stops changing at share 0.417, just as pop settles, so the star comes to rest in
      // one moment. It keeps full alpha until 0.75 and is gone at 1.
      life: (share) => ({
        size: pop(share),
        turn: (1 - out(min(1, share * 2.4))) * -90,
        alpha: min(1, (1 - share) * 4),
      }),
    },
    ...sparks(star, 210, 12),
  ],
};

const levelUp: Act = {
  seconds: 0.95,
  specks: [
    {
      svg: `<linearGradient id="beam" x2="0" y2="1"><stop stop-color="#8fe8ff" stop-opacity="0"/><stop offset="1" stop-color="#8fe8ff" stop-opacity=".9"/></linearGradient><path d="M-80 -330 H80 L104 0 Q0 26 -104 0Z" fill="url(#beam)"/>`,
      life: (share) => ({ size: 0.6 + 0.4 * out(share), alpha: fade(share, 0.15, 0.5) }),
      glows: true,
      sharpness: 0.5,
    },
    ...many(6, (i) => ({
      phase: 0,
      svg: shape('M0 -26 L24 2 H10 V26 H-10 V2 H-24Z', '#6fd8ff', 5) + stroke('M-5 -8 V18', '#ffffff', 5),
      life: (share) => {
        // The arrows share phase 0 and get their delay here. Arrow 0 runs from share 0 to 0.67,
        // arrow 5 from 0.27 to 0.93, so even the last one finishes before the act ends. A seventh
        // would need its own start in the list below.
        const own = max(0, min(1, share * 1.5 - i * 0.08));
        return rising([-84, 70, -34, 36, 92, 0][i]!, 10, 230, 0)(own);
      },
    })),
    ...sparks(emoji('sparkles', 0, 0, 30), 130, 6, -60),
  ],
};

const unlock: Act = {
  seconds: 0.7,
  specks: [
    flash('#ffe27a', 80),
    {
      svg: emoji('unlocked', 0, 0, 64),
      // The lock rattles through two full swings in the first third and ends that at 0, upright.
      // It rises slowly at first because share is squared, and it begins to fade at about 0.71.
      life: (share) => ({
        size: pop(share),
        turn: sin(min(1, share * 3) * 4 * PI) * 12,
        y: share * share * 26,
        alpha: min(1, (1 - share) * 3.4),
      }),
    },
    ...sparks(emoji('sparkles', 0, 0, 24), 86, 8),
  ],
};

/** A divinity has risen: light leaves its ring. */
const blessing = (r: number): Act => ({
  seconds: 0.8,
  specks: [
    flash('#a8e4ff', r * 1.3),
    {
      svg: `<circle r="${r}" fill="none" stroke="#fff2b8" stroke-width="${r * 0.12}"/>`,
      // The ring, the flash and the sparks are measured by r, so the two sizes in the table look
      // alike and need no numbers of their own.
      life: (share) => ({ size: 0.7 + out(share) * 0.7, alpha: fade(share, 0.1, 0.6) }),
      glows: true,
    },
    ...sparks(emoji('sparkles', 0, 0, r * 0.5), r * 1.5, 8, -20),
  ],
});

/** The frame in its old colour bursts, and the next one stands in its light. */
const quality = (old: number): Act => {
  // Qualities count from 1 while the list counts from 0, so old - 1 is the present colour and old
  // is already the next. For old 1 that gives entries 0 and 1.
  const before = qualityColors[old - 1]!;
  // A quality without a successor in the list bursts into its own colour again.
  const after = qualityColors[old] ?? before;
  // The same rectangle is stroked twice, first 16 wide and then 8 wide in the colour, which leaves
  // a rim of 4 on either side.
  const frame = (color: string) =>
    `<rect x="-66" y="-66" width="132" height="132" rx="20" fill="none"${outline(16)}/><rect x="-66" y="-66" width="132" height="132" rx="20" fill="none"${outline(8, color)}/>`;
  return {
    seconds: 1,
    specks: [
      {
        svg: rays(lighter(after, 0.5), 170),
        life: (share) => ({ turn: share * 60, alpha: fade(share, 0.3, 0.4), size: 0.6 + out(share) * 0.5 }),
        glows: true,
        sharpness: 0.6,
      },
      {
        svg: frame(before),
        // The old frame is invisible from share 0.45 on, shortly before it stops growing at 0.5.
        // Without max its alpha would go below 0 afterwards.
        life: (share) => ({ size: 1 + out(min(1, share * 2)) * 0.6, alpha: max(0, 1 - share * 2.2) }),
      },
      {
        svg: frame(after),
        // Shrinks from 1.5 to 0.99 by share 0.3 and is then held at 1, so the change of branch
        // cannot be seen.
        life: (share) => ({ size: share < 0.3 ? 1.5 - share * 1.7 : 1, alpha: fade(share, 0.3, 0.2) }),
      },
      ...sparks(disc(0, 0, 8, after, 4), 130, 10),
    ],
  };
};

// Recruitment

const tiers = { p: '#a05be6', y: '#f5a81c', r: '#e5484d' } as const;

/**
 * Box and lid are separate pictures because they move separately, yet they are drawn around one
 * origin, at the middle of the chest's foot. With no shift at all the lid sits on the box, so
 * movements must return to 0 to close it. The straps are stroked 22 wide in ink and 12 wide in
 * metal, which leaves an edge of 5 on each side.
 */
function chest(wood: string, metal: string): { box: string; lid: string } {
  return {
    box:
      shape('M-104 0 L-96 -78 H96 L104 0 Q0 16 -104 0Z', wood, 8) +
      shape('M30 -74 H92 L98 -4 Q66 4 30 6Z', darker(wood, 0.2), 0) +
      stroke('M-62 -74 L-66 4 M62 -74 L66 4', ink, 22) +
      stroke('M-62 -74 L-66 4 M62 -74 L66 4', metal, 12) +
      shape('M-20 -86 H20 V-52 Q0 -34 -20 -52Z', metal, 7) +
      disc(0, -66, 6, ink, 0),
    lid:
      shape('M-100 -80 Q-104 -150 0 -152 Q104 -150 100 -80 Q0 -66 -100 -80Z', lighter(wood, 0.08), 8) +
      stroke('M-64 -80 Q-66 -132 -40 -146 M64 -80 Q66 -132 40 -146', ink, 22) +
      stroke('M-64 -80 Q-66 -132 -40 -146 M64 -80 Q66 -132 40 -146', metal, 12) +
      stroke('M-30 -136 Q0 -142 26 -137', '#ffffff', 7),
  };
}

/** Waits; the restless one knows that somebody is about to open it. */
const waiting = (wood: string, metal: string, restless: boolean): Act => {
  const { box, lid } = chest(wood, metal);
  // Six whole swings, so the value is 0 at the start and at the end and the loop closes without a
  // jerk. Other factors must stay even multiples of PI.
  const shake = (share: number) => (restless ? sin(share * 12 * PI) * 3.4 : 0);
  return {
    seconds: restless ? 0.8 : 2.2,
    specks: [
      {
        svg: moved(glow(0, 0, 190, metal), 0, -80),
        life: breathing(0.9, 1.1, restless ? 0.75 : 0.4),
        glows: true,
        sharpness: 0.4,
      },
      ...(restless
        ? [
            {
              svg: moved(shape('M-84 -84 H84 L120 -150 H-120Z', '#fff2b0', 0), 0, 0),
              // Swings between 0.25 and 0.85 in step with the lid below, which uses the same sine:
              // the gap shines brightest when the lid is highest.
              life: (share: number) => ({ alpha: 0.55 + 0.3 * sin(share * 6 * PI) }),
              glows: true,
              sharpness: 0.5,
            },
          ]
        : []),
      {
        svg: lid,
        // The restless lid hovers between 2 and 14 above the box and never quite closes, which
        // leaves room for the light. The calm one only sways by 2.
        life: (share) => ({ y: restless ? 8 + 6 * sin(share * 6 * PI) : sin(share * 2 * PI) * 2, turn: shake(share) }),
      },
      {
        svg: box,
        // The box follows the lid's shaking at 0.4 of its strength, 1.36 at most. A calm box
        // breathes instead, by little more than a hundredth of its height.
        life: (share) => ({ turn: shake(share) * 0.4, tall: 1 + (restless ? 0 : 0.012 * sin(share * 2 * PI)) }),
      },
      ...many(3, (i) => ({ svg: emoji('sparkles', 0, 0, 30), life: rising([-90, 84, 10][i]!, 60, 120) })),
    ],
  };
};

const burst: Act = {
  seconds: 1.1,
  specks: [
    {
      svg: rays('#fff2b8', 420, 16),
      // From a size of 0.3 the rays keep growing through the whole act. Both the recruiting burst
      // and the guild's welcome use this one act, so a change here shows in both.
      life: (share) => ({ turn: share * 40, size: 0.3 + out(share), alpha: fade(share, 0.1, 0.5) }),
      glows: true,
      sharpness: 0.4,
    },
    flash('#ffe27a', 260),
    ...sparks(star, 300, 14, 80),
    ...sparks(emoji('sparkles', 0, 0, 40), 220, 8, 10),
  ],
};

/** The lid jumps, and light breaks out. */
const opening = (wood: string, metal: string): Act => {
  const { box, lid } = chest(wood, metal);
  return {
    seconds: 1,
    specks: [
      {
        svg: moved(rays('#fff2b8', 300, 14), 0, -80),
        life: (share) => ({ turn: share * 30, size: 0.3 + out(share), alpha: fade(share, 0.2, 0.4) }),
        glows: true,
        sharpness: 0.4,
      },
      {
        svg: lid,
        // One hop: the lid is highest, at 90, at share 0.42 and back on the box at 0.83, where the
        // cap holds it. The tilt follows the same curve, so it lands straight.
        life: (share) => ({ y: 90 * sin(min(1, share * 1.2) * PI), turn: -14 * sin(min(1, share * 1.2) * PI) }),
      },
      { svg: box, life: (share) => ({ tall: 1 + 0.08 * sin(share * 4 * PI) * (1 - share) }) },
      ...sparks(star, 260, 12, -60),
    ],
  };
};

/** Light and sparks of a card that turns its face. */
const turning = (color: string): Act => ({
  seconds: 0.55,
  specks: [
    { svg: glow(0, 0, 150, color), life: bloom(0.6, 1.3, 0.9, 0.9), glows: true, sharpness: 0.5 },
    {
      svg: rounded(-64, -86, 128, 172, 20, 'none', ` stroke="${lighter(color, 0.5)}" stroke-width="9"`),
      life: bloom(1, 1.45, 0.8),
      glows: true,
      sharpness: 0.7,
    },
    ...sparks(disc(0, 0, 7, color, 4), 150, 10),
  ],
});

/**
 * Ten rays stand 36 degrees apart, and the turn over one loop is also 36, so each ray ends where
 * its neighbour began and the restart is invisible. Whoever changes the number of rays must change
 * the turn to 360 divided by it.
 */
const halo = (color: string): Act => ({
  seconds: 2.4,
  specks: [
    { svg: rays(color, 190, 10), life: (share) => ({ turn: share * 36, alpha: 0.7 }), sharpness: 0.5 },
    { svg: moved(glow(0, 0, 150, color), 0, 0), life: breathing(0.92, 1.08, 0.6), sharpness: 0.4 },
    ...many(4, (i) => ({ svg: emoji('sparkles', 0, 0, 26), life: rising([-70, 62, -30, 78][i]!, -90, 170) })),
  ],
});

/** For lesser gifts: no rays. */
const shimmer = (color: string): Act => ({
  seconds: 2.4,
  specks: [
    { svg: glow(0, 0, 150, color), life: breathing(0.92, 1.08, 0.6), sharpness: 0.4 },
    ...many(3, (i) => ({ svg: emoji('sparkles', 0, 0, 22), life: rising([-62, 66, 8][i]!, -80, 150) })),
  ],
});

/** A hero that one has already falls into fragments. */
const fragments: Act = {
  seconds: 0.8,
  specks: [
    flash('#c9a8ff', 130),
    ...[20, 65, 110, 155, 200, 245, 290, 335].map((angle, i) => ({
      svg: shape('M-20 -16 L14 -22 L24 10 L-8 22Z', i % 2 ? '#b98af0' : '#e0c8ff', 5),
      life: flung(angle, 120, { drop: 70, spin: 220, from: 30 }),
    })),
  ],
};

/** Under the chosen banner: light gathers and rises from it. */
const banner = (color: string): Act => ({
  seconds: 2,
  specks: [
    {
      svg: `<g transform="scale(1 .32)">${glow(0, 0, 190, color)}</g>`,
      life: breathing(0.92, 1.08, 0.75),
      glows: true,
      sharpness: 0.4,
    },
    ...many(6, (i) => ({ svg: emoji('sparkles', 0, 0, 24), life: rising([-130, 108, -60, 34, 140, -16][i]!, -8, 74) })),
  ],
});

/** The bar of points that is ready: light runs along it. */
const points = (color: string): Act => ({
  seconds: 1.4,
  specks: [
    {
      svg: moved(glow(0, 0, 60, color), 0, 0),
      // The light crosses the bar at an even pace and is back at -170 when the loop restarts; the
      // fading at both ends covers that leap.
      life: (share) => ({ x: -170 + share * 340, alpha: fade(share, 0.2, 0.2), tall: 0.6 }),
      glows: true,
      sharpness: 0.6,
    },
    ...many(4, (i) => ({
      svg: disc(0, 0, 5, lighter(color, 0.6), 0),
      life: rising([-130, 90, -30, 140][i]!, -12, 44),
    })),
  ],
});

/** Not ready yet. */
const dark: Act = { seconds: 1, specks: [] };

/**
 * Builds one act for each tier letter. With the name `${tier}_cc` the keys are p_cc, y_cc and
 * r_cc, and a new entry in tiers appears in each group made this way.
 */
const forTiers = (name: (tier: string) => string, make: (color: string) => Act) =>
  Object.fromEntries(Object.entries(tiers).map(([tier, color]) => [name(tier), make(color)]));

/**
 * The outer key is the path of a skeleton, the inner one the name of an animation in it. An
 * animation that should show nothing is still listed, as dark, so that its name exists. The part
 * before the first slash also decides the sheet, so moving an entry to another group moves its
 * pictures too.
 */
const effects: Record<string, Record<string, Act>> = {
  'hero/star_up': { show1: starUp },
  'hero/level_up': { show: levelUp },
  'hero/equip_unlock': { show: unlock, idle: dark },
  'hero/equip_quality': Object.fromEntries([1, 2, 3, 4, 5].map((old) => [`show_${old}`, quality(old)])),
  'hero/divinity': { show: blessing(70), show2: blessing(46) },
  'recruit/box': {
    idle1: waiting('#b5763f', '#c9d3e0', false),
    idle1_2: waiting('#b5763f', '#c9d3e0', true),
    idle2: waiting('#8a4fc0', gold, false),
    idle2_2: waiting('#8a4fc0', gold, true),
  },
  'recruit/burst': { show: burst },
  'guild/chest': { idle: waiting('#3f8fb0', gold, false), show: opening('#3f8fb0', gold) },
  'guild/welcome': { show: burst, loop: halo('#ffd98a') },
  'guild/clash': { loop: clash },
  'guild/straw_man': { loop: strawMan },
  'guild/mvp': { loop: mvp },
  'fight/mvp': { loop: mvp, loop2: mvpBeaten },
  'activity/sanctum/point': wayPoint,
  'activity/sanctum/arrow': wayArrow,
  'recruit/card': forTiers((tier) => `${tier}_cc`, turning),
  'recruit/card_light': {
    ...forTiers((tier) => `${tier}_light_loop`, halo),
    ...forTiers((tier) => `${tier}_light_loop2`, shimmer),
  },
  // The wishing pool has grown; each level shines in its own colour.
  'spring/level': Object.fromEntries(qualityColors.map((color, i) => [`${i + 1}_loop`, halo(color)])),
  'recruit/change': { animation: fragments },
  'recruit/banner': { loop1: banner('#8fd0ff'), loop2: banner('#ffd24a') },
  'recruit/points': { type_1: dark, type_2: points('#ffd24a'), type_3: dark, type_4: points(cream) },
};

/**
 * Skeletons are made one at a time, as the caller asks for them, in the order of the table.
 */
export default function* (): Iterable<Skeleton> {
  for (const [name, acts] of Object.entries(effects)) {
    // For 'recruit/card_light' the name is spine/windows/recruit/card_light and the sheet
    // screen-recruit, which it shares with the box, the burst and the other recruit entries.
    yield { ...makeEffect(`spine/windows/${name}`, acts), sheet: `screen-${name.split('/')[0]}` };
  }
}
