/*
 * Builds the SVG markup for a figure's body as plain strings: the clothed torso in one call, and
 * sleeve, hand, leg, boot and cape in calls of their own. Coordinates belong to the figure at
 * rest, with x 0 in the middle, the ground at y 0 and heights negative. Markup painted later
 * covers what came before, so the order of the joined strings is the order of the layers. The
 * torso is looked up in a table of garments by name, and the extras from a second table are
 * appended to it. No state is kept; the same colours give the same string.
 */
import { box, darker, disc, ink, lighter, mix, outline, oval, shape, stroke, within } from '../rig/ink';

export interface Clothes {
  /**
   * Taken from the table's own keys, so a new garment becomes a valid value just by being added
   * there.
   */
  wears: keyof typeof garments;
  /**
   * Usually the main surface, but the vest puts it on the two front panels and gives the body to
   * `trim`.
   */
  cloth: string;
  trim: string;
  /** Scarf, collar, shoulder pieces … from back to front. */
  extras?: readonly (readonly [kind: keyof typeof extras, color: string])[];
}

/** Light from the upper left: a bright edge there, shade opposite. */
function garment(d: string, fill: string, inner = ''): string {
  // The fill comes first without a pen, then shade, light and `inner`, and the outline last. Drawn
  // earlier, the outline would lose its inner half to the shading. `inner` follows the shading, so
  // belts and hems keep their flat colour; its strokes may overshoot the silhouette because
  // `within` holds them to `d`.
  return (
    shape(d, fill, 0) +
    within(
      d,
      `<path d="M16 -200 L90 -200 L90 0 L30 0 Q34 -100 16 -200Z" fill="${darker(fill, 0.22)}"/>` +
        `<path d="M-60 -200 L-26 -200 L-40 0 L-90 0Z" fill="${lighter(fill, 0.22)}"/>${inner}`,
    ) +
    `<path d="${d}" fill="none"${outline(7)}/>`
  );
}
/**
 * The same curve twice: 19 wide in ink, then 9 wide in colour, which leaves an edge of 5 on both
 * sides. The control point lies 10 lower, so the middle of the belt sags by half of that: at y
 * -106 it passes x 0 at -101.
 */
const belt = (color: string, y = -106) =>
  stroke(`M-56 ${y} Q0 ${y + 10} 56 ${y}`, ink, 19) + stroke(`M-56 ${y} Q0 ${y + 10} 56 ${y}`, color, 9);
/**
 * Centred on `y`, which has to be the belt's y plus 5 to sit on the sagging middle. The defaults
 * match (-106 and -101); the vest passes -88 and -83, the furs -104 and -99.
 */
const buckle = (color: string, y = -101) => box(-9, y - 9, 18, 18, 4, lighter(color, 0.5), 5);

/** From the collar down; the waist lies at -112, the ground at 0. */
const garments = {
  // The hem stroke runs from -60 to 60 although the cloth ends near 51, so the trim reaches both
  // edges after clipping. Buckle and collar are added outside `garment` to lie over its outline.
  tunic: (cloth: string, trim: string) =>
    garment(
      'M-30 -180 Q0 -188 30 -180 Q43 -174 44 -158 L51 -66 Q0 -52 -51 -66 L-44 -158 Q-43 -174 -30 -180Z',
      cloth,
      stroke('M-60 -66 Q0 -50 60 -66', trim, 18) + belt(trim),
    ) +
    buckle(trim) +
    shape('M-17 -184 L0 -156 L17 -184Z', trim, 5),
  // The belt comes after the vertical band and crosses over it.
  robe: (cloth: string, trim: string) =>
    garment(
      'M-30 -180 Q0 -188 30 -180 Q43 -174 43 -158 L62 -26 Q0 -12 -62 -26 L-43 -158 Q-43 -174 -30 -180Z',
      cloth,
      stroke('M-70 -26 Q0 -10 70 -26', trim, 22) + stroke('M0 -180 L0 0', trim, 12) + belt(trim, -110),
    ) + shape('M-20 -184 Q0 -150 20 -184Z', trim, 5),
  dress: (cloth: string, trim: string) =>
    garment(
      'M-26 -180 Q0 -186 26 -180 Q36 -174 36 -158 L32 -112 Q62 -74 68 -42 Q54 -30 42 -40 Q28 -26 14 -38 Q0 -24 -14 -38 Q-28 -26 -42 -40 Q-54 -30 -68 -42 Q-62 -74 -32 -112 L-36 -158 Q-36 -174 -26 -180Z',
      cloth,
      stroke('M-22 -100 Q-34 -70 -34 -40 M20 -100 Q32 -70 34 -40 M0 -100 L0 -36', darker(cloth, 0.25), 4) +
        belt(trim, -114),
    ) + shape('M-22 -184 Q-10 -164 0 -176 Q10 -164 22 -184Z', trim, 5),
  // The panel, its ties and the pocket are not clipped, so their points must themselves stay near
  // the silhouette.
  apron: (cloth: string, trim: string) =>
    garment('M-30 -180 Q0 -188 30 -180 Q43 -174 44 -158 L54 -54 Q0 -40 -54 -54 L-44 -158 Q-43 -174 -30 -180Z', cloth) +
    shape('M-22 -160 L24 -160 L30 -112 Q42 -84 40 -62 Q2 -50 -36 -62 Q-38 -84 -28 -112Z', trim, 6) +
    stroke('M-50 -112 Q0 -102 52 -112', darker(trim, 0.25), 6) +
    stroke('M-14 -92 Q2 -86 18 -92 L16 -72 Q2 -66 -12 -72Z', darker(trim, 0.3), 4),
  // Two garments: the skirt first, in the trim colour, then the breastplate, whose lower edge
  // hides the skirt's straight top at -112.
  armour: (cloth: string, trim: string) =>
    garment(
      'M-46 -112 L46 -112 L54 -62 Q0 -46 -54 -62Z',
      trim,
      stroke('M-20 -112 L-24 -50 M20 -112 L24 -50', darker(trim, 0.3), 6),
    ) +
    garment(
      'M-32 -182 Q0 -190 32 -182 Q46 -174 47 -156 L42 -106 Q0 -92 -42 -106 L-47 -156 Q-46 -174 -32 -182Z',
      cloth,
      stroke('M0 -180 L0 -96', darker(cloth, 0.3), 5) + stroke('M-30 -160 Q-24 -172 -8 -172', '#ffffff', 6),
    ) +
    stroke('M-40 -112 Q0 -98 40 -112', trim, 7),
  // The hem is notched up to -92 to part the coat over the legs. The collar shape goes down before
  // the lapels, which cover its slanting edges. The buttons keep their gold whatever colours are
  // passed.
  coat: (cloth: string, trim: string) =>
    garment(
      'M-30 -180 Q0 -188 30 -180 Q44 -174 45 -158 L58 -40 Q34 -32 12 -40 L4 -92 L-10 -40 Q-34 -30 -58 -40 L-45 -158 Q-44 -174 -30 -180Z',
      cloth,
      belt(darker(cloth, 0.45), -108),
    ) +
    shape('M-20 -184 L2 -124 L24 -184Z', trim, 5) +
    shape('M-30 -182 L-20 -186 L2 -126 L-14 -146Z M32 -182 L22 -186 L2 -126 L18 -146Z', lighter(cloth, 0.18), 5) +
    disc(2, -92, 4, '#f2c14e', 3) +
    disc(3, -76, 4, '#f2c14e', 3),
  // The colours swap roles: `trim` fills the whole shirt, and `cloth` the two panels laid over it.
  vest: (cloth: string, trim: string) =>
    garment('M-30 -180 Q0 -188 30 -180 Q43 -174 44 -158 L49 -68 Q0 -54 -49 -68 L-44 -158 Q-43 -174 -30 -180Z', trim) +
    shape(
      'M-32 -181 Q-18 -186 -14 -180 Q-2 -140 -8 -92 L-46 -96 L-45 -158 Q-44 -176 -32 -181Z M32 -181 Q18 -186 14 -180 Q10 -140 14 -92 L46 -96 L45 -158 Q44 -176 32 -181Z',
      cloth,
      6,
    ) +
    belt(darker(cloth, 0.35), -88) +
    buckle('#f2c14e', -83),
  furs: (cloth: string, trim: string) =>
    garment(
      'M-34 -180 Q0 -188 34 -180 Q46 -174 48 -156 L54 -72 L42 -60 L32 -72 L20 -56 L8 -70 L-6 -54 L-18 -70 L-30 -56 L-42 -70 L-54 -64 L-48 -156 Q-46 -174 -34 -180Z',
      cloth,
      stroke('M-50 -120 L24 -186', darker(cloth, 0.45), 12) + belt(trim, -104),
    ) + buckle(trim, -99),
  // The cracks start and end on corners of the outline, such as -58 -116 and 10 -54; move a corner
  // and its crack has to follow.
  rocks: (cloth: string, trim: string) =>
    garment(
      'M-40 -184 L20 -190 L54 -168 L60 -120 L48 -66 L10 -54 L-40 -62 L-58 -116 L-56 -162Z',
      cloth,
      stroke('M-40 -184 L-24 -140 L-58 -116 M-24 -140 L20 -120 L54 -168 M20 -120 L10 -54', darker(cloth, 0.35), 5),
    ) + shape('M-56 -166 L-40 -186 L20 -192 L54 -170 Q40 -156 24 -168 Q8 -148 -8 -166 Q-30 -150 -56 -166Z', trim, 6),
  // The stripes at -154 and -130 are 24 apart, and the place for the next one, -106, is left free
  // for the belt.
  stripes: (cloth: string, trim: string) =>
    garment(
      'M-30 -180 Q0 -188 30 -180 Q43 -174 44 -158 L50 -70 L36 -58 L22 -68 L6 -54 L-10 -68 L-28 -56 L-50 -70 L-44 -158 Q-43 -174 -30 -180Z',
      cloth,
      stroke('M-60 -154 Q0 -146 60 -154 M-60 -130 Q0 -122 60 -130 M-60 -84 Q0 -76 60 -84', trim, 10) + belt('#5a4632'),
    ),
} satisfies Record<string, (cloth: string, trim: string) => string>;

/** Worn over the garment, below the head. */
const extras = {
  scarf: (color: string) =>
    shape('M-40 -184 Q0 -160 42 -184 Q48 -164 34 -156 Q0 -144 -34 -156 Q-48 -164 -40 -184Z', color) +
    shape('M-30 -158 Q-40 -130 -34 -108 L-16 -112 Q-18 -136 -12 -152Z', color, 6),
  fur: (color: string) =>
    shape(
      'M-56 -176 Q-58 -192 -36 -192 Q0 -198 38 -192 Q58 -192 56 -174 Q60 -156 42 -154 Q34 -142 20 -150 Q8 -138 -4 -148 Q-18 -138 -28 -150 Q-46 -144 -50 -160 Q-62 -166 -56 -176Z',
      color,
    ) + stroke('M-34 -170 L-30 -160 M-10 -172 L-6 -160 M14 -172 L18 -160 M36 -172 L40 -164', darker(color), 4),
  // `side` is -1 or 1 and multiplies every x, so one path serves both shoulders: 22 becomes -22.
  // The highlight is mirrored too.
  pauldrons: (color: string) =>
    [-1, 1]
      .map(
        (side) =>
          shape(
            `M${side * 22} -182 Q${side * 58} -192 ${side * 62} -150 Q${side * 44} -142 ${side * 26} -152Z`,
            color,
          ) + stroke(`M${side * 34} -172 Q${side * 50} -174 ${side * 54} -158`, lighter(color, 0.6), 4),
      )
      .join(''),
  sash: (color: string) => stroke('M-44 -160 L48 -86', ink, 23) + stroke('M-43 -159 L47 -87', color, 12),
  // The y values are matched to the x values by index, so both lists must stay equally long; the
  // `!` would hide a missing one from the type check.
  beads: (color: string) =>
    [-26, -15, -3, 10, 22].map((x, i) => disc(x, [-168, -158, -154, -157, -167][i]!, 6, color, 4)).join(''),
  // Tips reach lowest in the middle: the feather at x 0 ends at -128, those at -46 and 46 at -140.
  // Odd indexes are lighter, which sets neighbours apart.
  feathers: (color: string) =>
    [-46, -24, 0, 24, 46]
      .map((x, i) =>
        shape(
          `M${x - 13} -180 Q${x} -186 ${x + 13} -180 Q${x + 8} ${[-140, -132, -128, -132, -140][i]! + 8} ${x} ${[-140, -132, -128, -132, -140][i]}  Q${x - 8} -146 ${x - 13} -180Z`,
          i % 2 ? lighter(color, 0.12) : color,
          6,
        ),
      )
      .join(''),
  // Each petal is drawn 9 above the flower's centre and turned about it in steps of 72 degrees;
  // the centre comes last to cover the petals' inner ends.
  flower: (color: string) =>
    [0, 72, 144, 216, 288]
      .map((angle) => `<g transform="translate(-24 -150) rotate(${angle})">${oval(0, -9, 7, 9, color, 4)}</g>`)
      .join('') + disc(-24, -150, 5, '#ffd75a', 3),
  emblem: (color: string) => disc(0, -136, 14, color, 6) + disc(0, -136, 5, lighter(color, 0.7), 0),
} satisfies Record<string, (color: string) => string>;

/**
 * Extras are painted in list order over the finished garment; without a list the garment stands
 * alone.
 */
export const drawTorso = ({ wears, cloth, trim, extras: worn = [] }: Clothes): string =>
  garments[wears](cloth, trim) + worn.map(([kind, color]) => extras[kind](color)).join('');

/** A sleeve that hangs straight down from a shoulder at x, with its cuff. */
export function drawSleeve(x: number, cloth: string, trim: string): string {
  // With x 37 the sleeve hangs from the shoulder joint at height 166, passes the elbow at 124 and
  // ends at about 91, just above the hand joint at 84.
  const d = `M${x - 14} -170 Q${x} -184 ${x + 14} -170 L${x + 13} -94 Q${x} -88 ${x - 13} -94Z`;
  return (
    shape(d, cloth, 0) +
    within(
      d,
      `<path d="M${x + 3} -190 H${x + 30} V-80 H${x + 1}Z" fill="${darker(cloth, 0.2)}"/><path d="M${x - 20} -106 H${x + 20} V-80 H${x - 20}Z" fill="${trim}"/>`,
    ) +
    `<path d="${d}" fill="none"${outline(7)}/>`
  );
}

export const drawHand = (x: number, y: number, skin: string): string =>
  disc(x, y, 14, skin, 6) + stroke(`M${x - 6} ${y - 3} Q${x} ${y - 9} ${x + 7} ${y - 5}`, lighter(skin, 0.5), 4);

/**
 * The leg spans heights 86 to 10, a little above the hip joint at 80 and down to almost the ankle
 * at 8, where the boot overlaps it.
 */
export function drawLeg(x: number, cloth: string): string {
  const d = `M${x - 15} -86 L${x + 15} -86 L${x + 13} -10 L${x - 13} -10Z`;
  return shape(d, cloth, 7) + stroke(`M${x + 6} -78 L${x + 5} -18`, darker(cloth, 0.3), 7);
}

/**
 * The toe reaches 30 to the right of `x`, the heel only 16 to the left, so the foot points right.
 * The sole lies on 0.
 */
export const drawBoot = (x: number, color: string): string =>
  shape(`M${x - 16} -24 Q${x} -30 ${x + 13} -24 L${x + 15} -14 Q${x + 30} -12 ${x + 30} 0 L${x - 16} 0Z`, color) +
  stroke(`M${x - 10} -21 L${x + 7} -21`, lighter(color, 0.4), 5);

/**
 * Folds and hem band are clipped to the cape, then the outline is drawn over them, as for a
 * garment.
 */
export function drawCape(color: string): string {
  const d = 'M-34 -180 Q-6 -190 26 -180 Q52 -110 62 -34 Q26 -18 -8 -27 Q-48 -16 -84 -36 Q-64 -110 -34 -180Z';
  const folds = stroke(
    'M-26 -150 Q-42 -90 -54 -20 M0 -150 Q-4 -90 -8 -20 M24 -150 Q36 -90 42 -20',
    darker(color, 0.3),
    10,
  );
  return (
    shape(d, color, 0) +
    within(d, folds + stroke('M-90 -34 Q-8 -12 70 -34', mix(color, '#ffffff', 0.25), 9)) +
    `<path d="${d}" fill="none"${outline(7)}/>`
  );
}
