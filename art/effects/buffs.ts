/*
 * Builds the animated effects that surround a bearer and yields each as a skeleton for the sheet
 * of buffs. A table maps a name to its acts, mostly a loop and sometimes a boom; an act has a
 * length in seconds and a list of specks. A speck joins a drawing to a life function, which turns
 * the share of time gone by into place, size, turn and alpha. Small makers above the table produce
 * the specks that several effects have in common. Drawings count y downward as SVG does, while the
 * y of a life counts upward, so a sign mixes negative y in its path with positive y in its motion.
 */
import { emoji } from '../draw/paint';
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
import { disc, glow, ink, lighter, moved, outline, oval, rod, shape, stroke } from '../rig/ink';

/**
 * The angles here are in radians: sin(share * 2 * PI) has the same value at share 0 and 1, so a
 * loop built on it closes without a jump, and sin(share * PI) swells once and returns to 0. The
 * turn of a look is in degrees.
 */
const { sin, cos, PI, max, min } = Math;
/**
 * An empty look changes nothing, so the drawing stays as it was made.
 */
const still = () => ({});

/** A soft light on the ground, as wide as the bearer. */
const ground = (color: string, rx = 62): Speck => ({
  svg: `<g transform="scale(1 .3)">${glow(0, 0, rx, color)}</g>`,
  life: breathing(0.9, 1.12, 0.55),
  glows: true,
  sharpness: 0.6,
});
/**
 * The pale line of 8 lies under the coloured one of 4 and shows as a rim. The height is 0.28 of
 * the width, which lays the ring flat: rx 58 gives ry 16.24.
 */
const ringOnGround = (color: string, rx = 58): Speck => ({
  svg: `<ellipse rx="${rx}" ry="${rx * 0.28}" fill="none"${outline(8, lighter(color, 0.6))}/><ellipse rx="${rx}" ry="${rx * 0.28}" fill="none"${outline(4, color)}/>`,
  // Widens from 0.55 to 1.15 of its drawn size while it fades.
  life: (share) => ({ size: 0.55 + share * 0.6, alpha: fade(share, 0.25, 0.5) }),
  sharpness: 0.9,
});
/** Signs that rise beside the bearer. */
const signs = (svg: string, count = 4, height = 105): Speck[] =>
  many(count, (i) => ({ svg, life: rising([-36, 30, -12, 42, 8][i % 5]!, 10, height) }));
const falling = (svg: string, count = 4): Speck[] =>
  many(count, (i) => ({
    svg,
    // Sinks from 128 to 32 above the feet. The four places repeat when count is above 4, so a
    // fifth speck falls where the first did.
    life: (share) => ({ x: [-34, 32, -8, 40][i % 4]!, y: 128 - share * 96, alpha: fade(share) }),
  }));
/** Things that go round the bearer at a height. */
const round = (svg: string, count: number, y: number, rx: number, ry = rx * 0.28): Speck[] =>
  many(count, () => ({ svg, life: circling(y, rx, ry) }));

/**
 * Points up because its tip lies at y -20; the weak effect turns the same drawing by 180 degrees
 * to point down.
 */
const arrowUp = (color: string) =>
  shape('M0 -20 L17 0 H7 V18 H-7 V0 H-17Z', color, 5) + stroke('M-4 -6 V12', lighter(color, 0.7), 4);
const plus =
  shape('M-6 -17 H6 V-6 H17 V6 H6 V17 H-6 V6 H-17 V-6 H-6Z', '#6fe06a', 5) + stroke('M-2 -12 V-4', '#eaffd8', 4);
const wisp = (color: string) => shape('M0 -24 Q16 -6 12 10 Q8 22 0 22 Q-8 22 -12 10 Q-16 -6 0 -24Z', color, 0);
const cloud = (color: string) =>
  `<g opacity=".8">${shape('M-34 14 Q-48 -6 -26 -16 Q-16 -34 6 -24 Q30 -32 34 -10 Q50 4 32 16 Q10 26 0 16 Q-18 26 -34 14Z', color, 0)}</g>`;

/**
 * Eight pieces at uneven angles, so that the burst does not look like a wheel. Shield and frozen
 * use them for their boom, each in its own colour.
 */
const shards = (color: string): Speck[] =>
  [20, 70, 110, 160, 200, 250, 300, 345].map((angle) => ({
    svg: shape('M-12 -9 L10 -13 L15 8 L-6 13Z', color, 4),
    life: (share) => {
      // Takes y out of the look, with 0 when there is none, and leaves the rest as flung made it.
      // The added 80 starts the burst at about the middle of the bubble, whose centre is 76 above
      // the ground.
      const { y = 0, ...look } = flung(angle, 90, { drop: 60, spin: 200, from: 30 })(share);
      return { ...look, y: y + 80 };
    },
  }));
/**
 * Raises a single speck, in spite of the parameter's name, by wrapping its life; the speck passed
 * in stays unchanged.
 */
const lifted = (act: Speck, y: number): Speck => ({
  ...act,
  life: (share) => {
    const look = act.life(share);
    // A life may leave y out, and undefined plus a number would be NaN, hence the 0. The new y
    // comes after the spread, or the old one would win.
    return { ...look, y: (look.y ?? 0) + y };
  },
});
/**
 * A glow, a pale disc and eight flying bits share one centre. Since lifted raises all of them by
 * the same y, moving the blast means changing only that argument.
 */
const blast = (color: string, bits: string, y = 60): Act => ({
  seconds: 0.6,
  specks: [
    lifted({ svg: glow(0, 0, 90, color), life: bloom(0.3, 1.4, 0.7), glows: true, sharpness: 0.6 }, y),
    lifted({ svg: disc(0, 0, 46, lighter(color, 0.5), 0), life: bloom(0.3, 1.3, 0.4) }, y),
    ...[10, 55, 100, 145, 190, 235, 280, 325].map((angle) =>
      lifted({ svg: bits, life: flung(angle, 96, { drop: 40, spin: 90, from: 16 }) }, y),
    ),
  ],
});

/**
 * Needs a count of at least 2, since the gap between flames is 80 / (count - 1): five stand at
 * -40, -20, 0, 20 and 40, while a single one would get 0 times Infinity, which is NaN. The light
 * on the ground is added to the list at the end.
 */
const flames = (color: string, count = 5): Speck[] =>
  many(count, (i) => ({
    svg: moved(emoji('fire', 0, -16, 40), 0, 0),
    // Each flame swells early: the size peaks at 1.15 near share 0.36, is back at 0.55 from about
    // 0.71, and holds there while the flame goes on rising and fades. The min keeps the sine from
    // running below zero after that.
    life: (share) => ({
      x: -40 + i * (80 / (count - 1)) + sin(share * 6) * 3,
      y: share * 26 - 2,
      size: 0.55 + sin(min(1, share * 1.4) * PI) * 0.6,
      tall: 1 + 0.25 * sin(share * 9),
      alpha: fade(share, 0.2, 0.4),
    }),
  })).concat([ground(color)]);

/**
 * Only the filling is see-through; rim and gleam stand outside the faint group and keep their full
 * strength. The oval reaches from 162 above the ground to 10 below it, and inner is painted over
 * everything else.
 */
const bubbleBody = (color: string, inner: string) =>
  `<g opacity=".32">${oval(0, -76, 62, 86, color, 0)}</g>` +
  `<ellipse cy="-76" rx="62" ry="86" fill="none"${outline(5, lighter(color, 0.4))}/>` +
  stroke('M-42 -112 Q-32 -138 -10 -146', '#ffffff', 7) +
  inner;

const star = emoji('star', 0, 0, 26);
/**
 * One drawing serves both wings: side 1 leaves it as it is, and -1 mirrors it.
 */
const wing = (side: 1 | -1): Speck => ({
  svg: `<g transform="scale(${side} 1)">${shape('M0 0 Q30 -70 104 -74 Q98 -52 92 -46 Q98 -30 76 -26 Q78 -10 54 -10 Q40 6 0 0Z', '#fff3c4', 6)}${stroke('M14 -12 Q44 -46 84 -58 M24 -6 Q50 -24 74 -32', '#e8b83c', 4)}</g>`,
  // Place and turn are both multiplied by side, so the wings beat as mirror images. The angle
  // swings between -9 and 17 degrees, since the 4 shifts the middle of the beat.
  life: (share) => ({ x: side * 34, y: 66, turn: side * (sin(share * 2 * PI) * 13 + 4) }),
});

/**
 * Returns an object with the one key loop, so that it can be an entry of the table by itself or be
 * spread next to a boom.
 */
const loop = (seconds: number, ...specks: Speck[]): { loop: Act } => ({ loop: { seconds, specks } });

/** By the names that the tables give them. All stand at the bearer's feet unless they are said to hang over the head. */
export const effects: Record<string, Record<string, Act>> = {
  shield: {
    ...loop(1.6, { svg: bubbleBody('#6fc3ff', ''), life: breathing(0.97, 1.03) }),
    boom: { seconds: 0.5, specks: shards('#a8dcff') },
  },
  might: loop(1.2, ground('#ff5a3a'), ...signs(arrowUp('#ff6a4a'))),
  guard: loop(1.8, ground('#5fa8ff'), ...round(emoji('shield', 0, 0, 38), 3, 70, 56)),
  haste: loop(
    0.7,
    ...many(6, (i) => ({
      svg: rod('M0 -22 V22', '#bff4ff', 5, 3),
      // The x list has one place for each of the six streaks; a higher count would need more
      // places, as the exclamation mark only silences the type check. Each streak rises from 10 to
      // 130 and stretches from 0.6 to 1.6.
      life: (share) => ({
        x: [-46, -22, 4, 26, 46, -34][i]!,
        y: 10 + share * 120,
        alpha: fade(share, 0.2, 0.4),
        tall: 0.6 + share,
      }),
    })),
    ringOnGround('#6fe0ff'),
  ),
  heal: loop(1.3, ground('#7fe87a'), ...signs(plus, 5)),
  energy: loop(1, ground('#5f9fff'), ...signs(emoji('high-voltage', 0, 0, 30), 4)),
  rage: loop(
    0.8,
    ...flames('#ff4a2a', 5),
    ...many(2, (i) => ({
      svg: emoji('anger-symbol', 0, 0, 32),
      // The first sign pops up on the left and the second on the right, swelling from 0.6 to 1.1
      // and back over the share.
      life: (share) => ({
        x: i ? 40 : -34,
        y: 136 + share * 14,
        size: 0.6 + sin(share * PI) * 0.5,
        alpha: fade(share),
      }),
    })),
  ),
  thorns: loop(
    2,
    ...round(shape('M-7 10 Q-6 -10 8 -28 Q4 -8 10 10 Q2 15 -7 10Z', '#9a6a8a', 4), 7, 42, 62),
    ...round(emoji('rose', 0, 0, 24), 2, 46, 62),
  ),
  bless: loop(
    1.6,
    {
      svg: `<linearGradient id="beam" x2="0" y2="1"><stop stop-color="#ffe9a0" stop-opacity="0"/><stop offset="1" stop-color="#ffe9a0" stop-opacity=".75"/></linearGradient><path d="M-40 -190 H40 L56 0 Q0 14 -56 0Z" fill="url(#beam)"/>`,
      life: breathing(0.94, 1.04, 0.6),
      glows: true,
      sharpness: 0.6,
    },
    ...signs(emoji('sparkles', 0, 0, 30), 4, 130),
  ),
  // The lighthouse finds its heroes.
  beam: loop(
    1,
    {
      svg: `<linearGradient id="spot" x2="0" y2="1"><stop stop-color="#fff0a8" stop-opacity="0"/><stop offset="1" stop-color="#ffe27a" stop-opacity=".85"/></linearGradient><path d="M-18 -260 H18 L66 0 Q0 18 -66 0Z" fill="url(#spot)"/>`,
      life: breathing(0.94, 1.04, 0.9),
      glows: true,
      sharpness: 0.6,
    },
    ground('#ffd24a'),
    ...signs(emoji('sparkles', 0, 0, 28), 3, 120),
  ),
  mist: loop(
    3,
    ...many(5, (i) => ({
      svg: cloud(i % 2 ? '#b7a6dc' : '#cfc3ea'),
      // Drifts from -56 to 56 in three rows, 16, 40 and 64 high. The factor 0.85 comes on top of
      // the fade, so the mist stays thinner than the fade alone would make it.
      life: (share) => ({
        x: -56 + share * 112,
        y: 16 + (i % 3) * 24,
        size: 0.8 + 0.4 * sin(share * PI),
        alpha: fade(share, 0.3, 0.3) * 0.85,
      }),
    })),
  ),
  dust: loop(
    0.6,
    ...many(6, (i) => ({
      svg: cloud('#e6d6b4'),
      // Blows to the left, from -20 to -100, and grows from 0.35 to 0.95 while it thins out.
      life: (share) => ({
        x: -20 - share * 80,
        y: 6 + (i % 3) * 8 + share * 14,
        size: 0.35 + share * 0.6,
        alpha: fade(share, 0.1, 0.7),
      }),
    })),
  ),
  wings: loop(
    1.2,
    { svg: glow(0, -80, 90, '#ffe27a'), life: breathing(0.95, 1.05, 0.6), glows: true, sharpness: 0.5 },
    wing(1),
    wing(-1),
    ...signs(emoji('feather', 0, 0, 24), 3),
  ),
  burn: { ...loop(0.9, ...flames('#ff8a3a', 5)), boom: blast('#ff8a3a', emoji('fire', 0, 0, 34)) },
  poison: loop(
    1.5,
    ground('#8fd04a'),
    ...many(6, (i) => ({
      svg: `<g opacity=".9">${disc(0, 0, 11 - (i % 3) * 2, '#9fdc4a', 4)}${disc(-3, -4, 3, '#f4ffd8', 0)}</g>`,
      life: rising([-40, 20, -14, 38, 4, -28][i]!, 4, 92, 8),
    })),
  ),
  bleed: loop(1.1, ...falling(emoji('drop-of-blood', 0, 0, 30), 4), ringOnGround('#d8303a', 44)),
  frozen: {
    ...loop(
      1.6,
      {
        svg:
          `<g opacity=".72">${shape('M-58 0 L-66 -70 L-42 -132 L6 -160 L50 -130 L66 -62 L56 0 Q0 12 -58 0Z', '#bfeaff', 6)}</g>` +
          stroke('M-40 -40 L-30 -100 M20 -130 L34 -84 M-6 -22 L8 -60', '#ffffff', 6),
        life: breathing(1, 1.015),
      },
      ...many(3, (i) => ({ svg: emoji('snowflake', 0, 0, 24), life: rising([-50, 46, 6][i]!, 40, 90) })),
    ),
    boom: { seconds: 0.55, specks: shards('#bfeaff') },
  },
  roots: loop(
    1.8,
    {
      svg:
        rod(
          'M-60 0 Q-50 -40 -22 -34 Q6 -28 -4 -56 M58 0 Q52 -50 20 -46 Q-14 -40 -10 -74 M-30 0 Q-8 -26 26 -18 Q52 -12 44 -34',
          '#7a5a36',
          12,
          5,
        ) +
        moved(emoji('herb', 0, 0, 28), -6, -78) +
        moved(emoji('herb', 0, 0, 24), 46, -40),
      life: breathing(0.98, 1.04),
    },
    ground('#6fae4a'),
  ),
  stun: loop(1.4, ...round(star, 4, 0, 46, 12)),
  silence: loop(1.6, {
    svg:
      shape(
        'M-40 -28 Q-40 -44 -20 -44 H20 Q40 -44 40 -28 V0 Q40 16 20 16 H2 L-12 34 L-12 16 H-20 Q-40 16 -40 0Z',
        '#ffffff',
        6,
      ) + stroke('M-15 -29 L15 1 M15 -29 L-15 1', '#e0404a', 10),
    life: (share) => ({ y: 14 + sin(share * 2 * PI) * 4, turn: sin(share * 2 * PI) * 4 }),
  }),
  slow: loop(1.8, ringOnGround('#7fa8e0'), ...round(emoji('snail', 0, 0, 34), 2, 14, 52)),
  weak: loop(1.3, ground('#8a6ad0'), ...falling(`<g transform="rotate(180)">${arrowUp('#9a7ae0')}</g>`, 4)),
  crack: loop(
    1.5,
    ...many(3, (i) => ({
      svg:
        emoji('shield', 0, 0, 42) +
        stroke('M-3 -20 L6 -7 L-6 3 L3 19', ink, 6) +
        stroke('M-3 -20 L6 -7 L-6 3 L3 19', '#ffffff', 2.5),
      // The squared share makes the shields fall faster and faster: from 112 they have lost 23 at
      // half time and 92 at the end. The middle one would have a turn factor of 0, which ||
      // replaces by 0.4, so the three tilt by -50, 20 and 50 degrees.
      life: (share) => ({
        x: [-36, 34, 0][i]!,
        y: 112 - share * share * 92,
        turn: share * (i - 1 || 0.4) * 50,
        alpha: fade(share, 0.2, 0.3),
      }),
    })),
  ),
  mark: loop(1.2, {
    svg:
      `<circle r="30" fill="none"${outline(11)}/><circle r="30" fill="none"${outline(5, '#ff4a4a')}/>` +
      stroke('M0 -42 V-16 M0 42 V16 M-42 0 H-16 M42 0 H16', ink, 11) +
      stroke('M0 -42 V-16 M0 42 V16 M-42 0 H-16 M42 0 H16', '#ff4a4a', 5) +
      disc(0, 0, 5, '#ff4a4a', 3),
    // A quarter turn is enough for a seamless loop, because the cross looks the same after 90
    // degrees. The size runs from 1.06 down to 0.82 and back.
    life: (share) => ({ y: 12, turn: -share * 90, size: 0.94 + 0.12 * cos(share * 2 * PI) }),
  }),
  drain: loop(
    1.1,
    ground('#a04ae0'),
    ...many(7, (i) => ({
      svg: wisp('#b870f0'),
      // Draws inward as it rises: the factor shrinks from 58 to 14, so the wisp with i 0 goes from
      // x 58 to 14. The cosine gives each wisp its side, and the turn with the opposite sign tilts
      // it.
      life: (share) => ({
        x: cos(i * 0.9) * (58 - share * 44),
        y: 10 + share * 120,
        turn: -cos(i * 0.9) * 24,
        size: 1 - share * 0.5,
        alpha: fade(share, 0.2, 0.4) * 0.9,
      }),
    })),
  ),
  fuse: {
    ...loop(
      0.8,
      {
        svg: moved(emoji('bomb', 0, 0, 58), 0, 0),
        // Swells twice in a loop, from 0.94 to 1.04; max cuts off the negative halves of the sine,
        // which leaves a rest after each beat.
        life: (share) => ({
          x: 30,
          y: 40,
          size: 0.94 + 0.1 * max(0, sin(share * 4 * PI)),
          turn: sin(share * 2 * PI) * 5,
        }),
      },
      {
        svg: emoji('sparkles', 0, 0, 26),
        // Squaring the sine keeps it from going negative and doubles its peaks, so the spark
        // flares six times a loop, between 0.8 and 1.2.
        life: (share) => ({ x: 50, y: 66, turn: share * 90, size: 0.8 + 0.4 * sin(share * 6 * PI) ** 2 }),
      },
    ),
    boom: blast('#ff9a3a', emoji('fire', 0, 0, 40)),
  },
  whirl: loop(
    1.2,
    ...many(3, () => ({
      svg: `<ellipse rx="76" ry="22" fill="none"${outline(10, '#2f86c0')}/><ellipse rx="76" ry="22" fill="none"${outline(5, '#9fe4ff')} stroke-dasharray="60 26"/>`,
      // Runs the other way than ringOnGround: the rings shrink from 1.15 to 0.25 and so seem to be
      // sucked into the middle.
      life: (share) => ({ size: 1.15 - share * 0.9, y: 4 - share * 4, alpha: fade(share, 0.25, 0.25) }),
    })),
    ...round(emoji('droplet', 0, 0, 24), 4, 14, 66, 18),
  ),
  storm: loop(
    1.6,
    ...many(2, (i) => ({
      svg: emoji('cloud', 0, 0, 92),
      life: (share) => ({ x: (i ? 34 : -34) + sin(share * 2 * PI) * 6, y: 178 + i * 10 }),
    })),
    ...many(3, (i) => ({
      svg: moved(emoji('high-voltage', 0, 0, 74), 0, 0),
      // Switches hard between 0 and 1 instead of fading, so the bolt is seen only between shares
      // 0.1 and 0.28, as a flash.
      life: (share) => ({ x: [-46, 12, 52][i]!, y: 96, tall: 1.7, alpha: share > 0.1 && share < 0.28 ? 1 : 0 }),
    })),
    ground('#7fb4ff', 90),
  ),
  garden: loop(
    2.4,
    ground('#8fe07a', 100),
    ...many(7, (i) => ({
      svg: moved(
        emoji(
          (['tulip', 'sunflower', 'cherry-blossom', 'hibiscus', 'tulip', 'blossom', 'sunflower'] as const)[i]!,
          0,
          -16,
          36,
        ),
        0,
        0,
      ),
      // Seven flowers stand 32 apart from -96 to 96, every second one 12 higher. The inner min
      // ends the growth at a third of the share, and the outer one holds the size to 1 at most,
      // whatever out returns. Adding i to the angle keeps them from swaying in step.
      life: (share) => ({
        x: -96 + i * 32,
        y: (i % 2) * 12,
        size: 0.2 + 0.8 * min(1, out(min(1, share * 3))),
        turn: sin(share * 2 * PI + i) * 8,
        alpha: fade(share, 0.08, 0.15),
      }),
    })),
  ),
  sun: loop(
    2.4,
    ground('#ffd24a', 110),
    {
      svg: `<g transform="scale(1 .3)">${Array.from({ length: 12 }, (_, i) => `<path d="M-9 -72 L0 -104 L9 -72Z" transform="rotate(${i * 30})" fill="#ffd24a"${outline(4, '#f09a2a')}/>`).join('')}<circle r="62" fill="none"${outline(8, '#f09a2a')}/><circle r="62" fill="none"${outline(4, '#fff0b0')}/></g>`,
      life: breathing(0.94, 1.06, 0.95),
    },
    ...signs(emoji('sparkles', 0, 0, 26), 4, 80),
  ),
  song: loop(
    2,
    ringOnGround('#ff8ac4', 92),
    ground('#ffb0dc', 100),
    ...many(5, (i) => ({
      svg: emoji(i % 2 ? 'musical-note' : 'musical-notes', 0, 0, 32),
      life: rising([-70, 62, -24, 30, 0][i]!, 10, 110, 12),
    })),
  ),
  cocoon: cocoon(),
};

/** Stands where the bearer's body was: closes up, then stirs. */
function cocoon(): Record<string, Act> {
  // The table calls this function while the module is still loading, above the place where it is
  // written. That works because function declarations are hoisted, but the body may use only
  // constants set before the table, such as cloud and still.
  const shell =
    shape('M0 -132 Q52 -118 54 -58 Q54 2 0 4 Q-54 2 -54 -58 Q-52 -118 0 -132Z', '#d9cfee', 7) +
    stroke(
      'M-48 -84 Q0 -62 48 -88 M-52 -52 Q0 -30 52 -56 M-44 -22 Q0 -4 44 -24 M-34 -112 Q0 -96 34 -112',
      '#9c8ac4',
      6,
    ) +
    disc(10, -74, 11, '#ffffff', 4) +
    disc(34, -74, 9, '#ffffff', 4) +
    disc(13, -73, 4, ink, 0) +
    disc(36, -73, 4, ink, 0);
  // All three acts use the same shell string. move starts and ends at turn 0 and tall 1, the pose
  // that loop holds, so one can follow the other without a jerk.
  return {
    show: {
      seconds: 0.5,
      specks: [
        { svg: cloud('#cfc3ea'), life: (share) => ({ y: 60, size: 0.6 + share * 2, alpha: 1 - share }) },
        {
          svg: shell,
          // The growth ends at a share of about 0.77, when share * 1.3 reaches 1. The wobble in
          // height is weighted by 1 - share and dies away, so the shell ends at its plain height.
          life: (share) => ({ size: out(min(1, share * 1.3)), tall: 1 + 0.2 * sin(share * PI * 2) * (1 - share) }),
        },
      ],
    },
    move: {
      seconds: 1.2,
      specks: [
        { svg: shell, life: (share) => ({ turn: sin(share * 2 * PI) * 5, tall: 1 + 0.03 * sin(share * 4 * PI) }) },
      ],
    },
    loop: { seconds: 1.2, specks: [{ svg: shell, life: still }] },
  };
}

/**
 * As a generator it makes an effect only when the caller asks for the next one.
 */
export default function* (): Iterable<Skeleton> {
  // The key in the table becomes the last part of the skeleton's path, so renaming an entry
  // renames its output.
  for (const [name, acts] of Object.entries(effects))
    yield { ...makeEffect(`spine/buff/${name}`, acts), sheet: 'buffs' };
}
