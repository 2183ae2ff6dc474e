/*
 * Draws fish and a few other sea animals as SVG strings. A form holds the outlines of one build of
 * fish and a pattern turns a colour into markings; fishBody joins one of each with a colour, so
 * that each form can wear each pattern. Shades for fins, belly and markings are derived from that
 * single colour. The animals after it are drawn whole from a colour, and face is a separate piece
 * that a caller lays over them. Nothing here keeps state: the same arguments give the same string.
 */
import { spot } from '../draw/paint';
import { darker, disc, ink, lighter, moved, shape, stroke, within } from '../rig/ink';

/** Fish swim to the right around the middle, about 150 long. */
interface Form {
  /**
   * A closed path, since it is filled, stroked and also used as the clip for belly, pattern and
   * shine.
   */
  body: string;
  /**
   * Painted before the body, which hides its root. An empty string means no tail, as with the eel,
   * whose body already tapers into one.
   */
  tail: string;
  /**
   * Also painted before the body, so their inner ends may reach into it. The list may be empty.
   */
  fins: string[];
  /**
   * The radius also sets pupil, shine and the distance of the gill, so a larger eye pushes the
   * gill further back.
   */
  eye: readonly [x: number, y: number, r: number];
  mouth: string;
  /** Drawn over the body: whiskers, a spear. */
  extra?: (color: string) => string;
}

/**
 * A tail with a deep notch. Its root lies at x + 8, inside the body, and its tips at x - size. For
 * the slim fish, fork(-44, 32) starts at -36, has its tips at -76 and its notch at about -64; the
 * body ends at -50 and covers the joint.
 */
const fork = (x: number, size: number) =>
  `M${x + 8} 0 Q${x - size * 0.5} ${-size * 0.3} ${x - size} ${-size} Q${x - size * 0.62} 0 ${x - size} ${size} Q${x - size * 0.5} ${size * 0.3} ${x + 8} 0Z`;
/**
 * The fuller tail: the sides bulge out early, the tips spread to only 0.8 of size, and the notch
 * is shallower, at 0.7 instead of 0.62.
 */
const fan = (x: number, size: number) =>
  `M${x + 8} 0 Q${x - size * 0.3} ${-size * 0.9} ${x - size} ${-size * 0.8} Q${x - size * 0.7} 0 ${x - size} ${size * 0.8} Q${x - size * 0.3} ${size * 0.9} ${x + 8} 0Z`;

/**
 * Both strokes must follow the same path: the ink, 9 wide, shows as an edge of 2.5 around the
 * lighter line of 4.
 */
const whiskers = () =>
  stroke('M56 10 Q74 16 78 34 M50 16 Q62 30 58 46 M58 4 Q80 0 88 12', ink, 9) +
  stroke('M56 10 Q74 16 78 34 M50 16 Q62 30 58 46 M58 4 Q80 0 88 12', '#e8d0b0', 4);

export const forms = {
  slim: {
    body: 'M62 2 C44 -24 -12 -30 -50 -5 L-50 5 C-12 28 44 24 62 2Z',
    tail: fork(-44, 32),
    fins: ['M-4 -22 Q-18 -42 -32 -38 L-26 -16Z', 'M2 20 Q-10 38 -22 34 L-18 18Z'],
    eye: [38, -6, 10],
    mouth: 'M58 8 Q50 12 44 9',
  },
  round: {
    body: 'M58 2 C48 -44 -16 -52 -48 -7 L-48 7 C-16 50 46 46 58 2Z',
    tail: fan(-42, 34),
    fins: ['M18 -36 Q-4 -64 -34 -46 L-28 -24Z', 'M0 38 Q-14 56 -28 48 L-22 26Z'],
    eye: [32, -10, 12],
    mouth: 'M54 10 Q46 18 36 14',
  },
  tall: {
    body: 'M54 2 C42 -40 -6 -54 -42 -7 L-42 7 C-6 54 42 42 54 2Z',
    tail: fan(-36, 32),
    fins: ['M16 -34 Q-8 -78 -44 -70 Q-30 -46 -24 -26Z', 'M16 34 Q-8 78 -44 70 Q-30 46 -24 26Z'],
    eye: [30, -8, 11],
    mouth: 'M51 8 Q44 14 38 11',
  },
  long: {
    body: 'M80 6 C60 -18 -16 -24 -60 -5 L-60 5 C-16 24 50 24 80 6Z',
    tail: fork(-54, 28),
    fins: ['M-18 -20 Q-34 -42 -50 -34 L-42 -12Z', 'M-12 20 Q-24 36 -38 30 L-34 14Z', 'M30 14 Q24 30 10 28 L14 12Z'],
    eye: [48, -5, 9],
    mouth: 'M78 8 Q62 13 52 9',
  },
  big: {
    body: 'M62 10 C62 -42 -12 -52 -52 -8 L-52 8 C-16 44 50 50 62 10Z',
    tail: fan(-46, 30),
    fins: ['M20 -38 L10 -58 L-4 -44 L-14 -58 L-26 -40 L-38 -46 L-40 -20Z', 'M4 36 Q-6 56 -22 48 L-18 26Z'],
    eye: [32, -10, 11],
    mouth: 'M62 10 Q50 26 30 18',
  },
  cat: {
    body: 'M62 8 C58 -34 -16 -32 -58 -6 L-58 6 C-20 36 46 40 62 8Z',
    tail: fan(-52, 28),
    fins: ['M8 -28 Q-8 -52 -22 -46 L-18 -26Z', 'M0 32 Q-12 48 -26 42 L-20 24Z'],
    eye: [34, -8, 9],
    mouth: 'M60 10 Q46 24 28 16',
    extra: whiskers,
  },
  shark: {
    body: 'M76 0 C58 -30 -12 -34 -60 -5 L-60 5 C-12 32 52 26 76 0Z',
    tail: 'M-50 0 Q-72 -22 -78 -46 Q-62 -30 -52 -14 Z M-50 0 Q-64 14 -74 26 Q-58 20 -48 8Z',
    fins: ['M6 -26 Q-6 -62 -22 -66 Q-20 -42 -28 -22Z', 'M16 20 Q2 52 -18 50 Q-6 34 -6 20Z'],
    eye: [46, -8, 8],
    mouth: 'M66 8 Q54 20 38 14',
  },
  marlin: {
    body: 'M56 2 C40 -26 -14 -28 -56 -5 L-56 5 C-14 26 40 24 56 2Z',
    tail: fork(-50, 32),
    fins: ['M28 -22 Q10 -72 -42 -40 L-36 -14Z', 'M8 20 Q-4 40 -16 36 L-12 18Z'],
    eye: [34, -6, 9],
    mouth: 'M54 8 Q46 13 38 10',
    // The spear starts at 52, a little inside the nose at 56, and is painted after the body, so no
    // gap opens between them.
    extra: (color) => shape('M52 -5 L96 -2 L54 7Z', darker(color, 0.25), 5),
  },
  flat: {
    body: 'M60 0 C40 -40 -26 -48 -48 -6 L-48 6 C-26 48 40 40 60 0Z',
    tail: fan(-42, 26),
    fins: ['M48 -24 Q0 -66 -44 -28 L-36 -14 Q0 -44 42 -18Z', 'M48 24 Q0 66 -44 28 L-36 14 Q0 44 42 18Z'],
    eye: [34, -12, 9],
    mouth: 'M57 4 Q50 12 44 8',
    // A second eye: this fish lies on its side and shows both. fishBody paints the first one
    // afterwards, so that one would be on top if they touched.
    extra: () => disc(30, 10, 9, '#fff', 4) + disc(33, 10, 4.5, ink, 0),
  },
  ray: {
    body: 'M58 0 C34 -14 18 -58 -14 -62 C-14 -34 -30 -14 -46 0 C-30 14 -14 34 -14 62 C18 58 34 14 58 0Z',
    tail: 'M-40 -4 Q-70 -10 -94 6 Q-68 2 -40 6Z',
    fins: [],
    eye: [32, -9, 8],
    mouth: 'M50 0 Q46 4 40 4',
    extra: () => disc(32, 11, 8, '#fff', 4) + disc(34, 11, 4, ink, 0),
  },
  eel: {
    body: 'M76 -16 C60 -44 34 -30 14 -6 C-4 16 -22 14 -38 -4 C-52 -18 -74 -14 -88 6 C-70 0 -62 6 -48 22 C-22 48 8 36 28 14 C44 0 66 8 76 -16Z',
    tail: '',
    fins: ['M22 -18 Q8 -36 -10 -18 Q-18 -8 -30 -14 L-22 4 Q0 8 22 -18Z'],
    eye: [54, -20, 8],
    mouth: 'M74 -14 Q64 -6 54 -8',
  },
  puffer: {
    body: 'M50 0 A46 44 0 1 0 -42 0 A46 44 0 1 0 50 0Z',
    tail: fan(-36, 24),
    fins: [-70, -35, 0, 35, 70, 110, 145, 180, 215, 250].map((angle) => {
      // Gives a point around 4, 0, the middle of the body's ellipse. Angles start at the top and
      // run clockwise because of the - 90: angle 0 with radius 60 is the point 4, -60.
      const at = (r: number, turn: number) => {
        const a = ((angle + turn - 90) * Math.PI) / 180;
        return `${(4 + Math.cos(a) * r).toFixed(1)} ${(Math.sin(a) * r).toFixed(1)}`;
      };
      // A spike stands on radius 40, inside the body of 46 by 44, and sticks out to 60. The angles
      // above are 35 apart but leave 40 free at 90 and at 270, where mouth and tail are.
      return `M${at(40, -9)} L${at(60, 0)} L${at(40, 9)}Z`;
    }),
    eye: [26, -10, 12],
    mouth: 'M46 8 Q40 16 32 12',
  },
  sun: {
    body: 'M50 0 C46 -52 -30 -56 -34 -30 L-34 30 C-30 56 46 52 50 0Z',
    tail: 'M-30 -32 Q-52 -16 -46 0 Q-52 16 -30 32Z',
    fins: ['M0 -40 Q-10 -74 -30 -74 L-26 -36Z', 'M0 40 Q-10 74 -30 74 L-26 36Z'],
    eye: [28, -10, 10],
    mouth: 'M46 8 Q42 12 38 10',
  },
} satisfies Record<string, Form>;
/**
 * Taken from the table itself, which satisfies leaves with its exact keys, so a new form extends
 * this type without further work.
 */
export type FormName = keyof typeof forms;

const dots = [-40, -26, -12, 2, 14, -34, -18, -4, 10, -28, -10, 22].map((x, i) => {
  // The two lists belong together by position and must keep the same length. The radius repeats in
  // threes: 3.5, 5.1, 6.7.
  const y = [-12, 10, -20, 6, -26, 22, -2, 24, -10, -24, 14, 12][i]!;
  return `<circle cx="${x}" cy="${y}" r="${3.5 + (i % 3) * 1.6}"/>`;
});

/**
 * Markings may run past the body, because fishBody clips them to its outline. They need not know
 * the form they end up on.
 */
export const patterns = {
  plain: () => '',
  spots: (color) => `<g fill="${darker(color, 0.3)}" opacity=".75">${dots.join('')}</g>`,
  // The bands reach from -60 to 60, further than the bodies they are laid on, so the clip gives
  // them their ends.
  bands: (color) =>
    [-40, -20, 0, 18].map((x) => stroke(`M${x} -60 Q${x + 10} 0 ${x} 60`, darker(color, 0.32), 8)).join(''),
  lines: (color) => stroke('M-60 -6 Q0 -16 66 -4 M-60 4 Q0 4 40 8', darker(color, 0.3), 5),
  // Odd columns sit 8 lower, half of the spacing of 16, which sets the scales off against each
  // other: column 0 starts at -32, -16, 0 and 16, column 1 at -24, -8, 8 and 24.
  scales: (color) =>
    [-38, -24, -10, 4]
      .flatMap((x, i) =>
        [-24, -8, 8, 24].map((y) => stroke(`M${x} ${y + (i % 2) * 8 - 8} q10 8 0 16`, darker(color, 0.3), 3.5)),
      )
      .join(''),
} satisfies Record<string, (color: string) => string>;
export type PatternName = keyof typeof patterns;

/**
 * The order of the pieces is the order of painting. Tail and fins come first so that the body
 * covers their roots; the clipped belly, pattern and shine follow; eye, pupil and glint come last,
 * above whatever extra draws.
 */
export function fishBody(form: FormName, color: string, pattern: PatternName): string {
  // The cast is needed because satisfies keeps the exact type of each entry, and most entries have
  // no extra.
  const { body, tail, fins, eye, mouth, extra } = forms[form] as Form;
  const [x, y, r] = eye;
  const fin = darker(color, 0.2);
  // The outline is stroked a second time after the clipped parts, since these cover the inner half
  // of the first one. The gill is placed from the eye: for the slim fish, with its eye at 38, -6
  // and radius 10, it starts at 20, -14.
  return (
    (tail && shape(tail, fin, 6)) +
    fins.map((d) => shape(d, fin, 6)).join('') +
    shape(body, color, 7) +
    within(
      body,
      `<path d="M-90 14 Q0 4 90 10 V80 H-90Z" fill="${lighter(color, 0.6)}" opacity=".8"/>` +
        patterns[pattern](color) +
        '<path d="M-40 -30 Q10 -56 50 -20 Q10 -40 -40 -22Z" fill="#fff" opacity=".35"/>',
    ) +
    `<path d="${body}" fill="none" stroke="${ink}" stroke-width="5" stroke-linejoin="round"/>` +
    stroke(`M${x - r - 8} ${y - 8} q-9 12 0 26`, darker(color, 0.45), 4) +
    stroke(mouth, ink, 4.5) +
    (extra?.(color) ?? '') +
    disc(x, y, r, '#fff', 4) +
    disc(x + r * 0.28, y, r * 0.52, ink, 0) +
    disc(x + r * 0.05, y - r * 0.28, r * 0.2, '#fff', 0)
  );
}

/** A soft light around those that shine in the dark. */
export const halo = (color: string): string => spot(0, 0, 86, 66, color, 0.7);
/**
 * Sixteen spikes at steps of 22.5 close the circle. They start 30 from the middle, and the disc of
 * 36 painted last hides their feet.
 */
export const urchin = (color: string): string =>
  Array.from({ length: 16 }, (_, i) =>
    moved(shape('M-6 -30 L0 -66 L6 -30Z', darker(color, 0.2), 5), 0, 0, i * 22.5),
  ).join('') + disc(0, 0, 36, color, 6);
/**
 * The five dots lie on the arms, one on each, which leaves the middle free for a face.
 */
export const starfish = (color: string): string =>
  shape(
    'M0 -64 Q12 -26 20 -22 Q34 -20 62 -20 Q36 2 30 14 Q30 26 40 54 Q10 34 0 32 Q-10 34 -40 54 Q-30 26 -30 14 Q-36 2 -62 -20 Q-34 -20 -20 -22 Q-12 -26 0 -64Z',
    color,
    7,
  ) +
  [
    [0, -34],
    [30, -10],
    [-30, -10],
    [18, 28],
    [-18, 28],
  ]
    .map(([x, y]) => disc(x!, y!, 4, lighter(color, 0.5), 0))
    .join('');
/**
 * Seen from the side, with its snout to the right; the darker fin and the ridges are painted over
 * the body, so they have to stay within its outline.
 */
export const seahorse = (color: string): string =>
  shape(
    'M18 -60 Q44 -66 54 -44 L70 -38 Q66 -30 50 -32 Q36 -26 32 -14 Q38 14 16 30 Q4 44 14 52 Q26 56 28 44 Q36 58 20 66 Q-8 70 -8 44 Q-10 28 -2 10 Q-14 -6 -4 -30 Q0 -52 18 -60Z',
    color,
    6,
  ) +
  shape('M-4 -14 Q-30 -22 -32 2 Q-22 14 -4 8Z', darker(color, 0.2), 5) +
  stroke('M4 -22 H28 M0 -8 H30 M2 6 H30 M4 20 H22', darker(color, 0.3), 4);
/**
 * The pupils sit 1 to the right of the middle of each white, so the look goes slightly to the
 * right, the way the fish swim.
 */
export const face = (x: number, y: number, size = 1): string =>
  moved(
    disc(-9, 0, 6, '#fff', 3) +
      disc(9, 0, 6, '#fff', 3) +
      disc(-8, 0, 3, ink, 0) +
      disc(10, 0, 3, ink, 0) +
      stroke('M-6 11 Q0 16 6 11', ink, 3),
    x,
    y,
    0,
    size,
  );
