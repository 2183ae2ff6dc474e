/*
 * Builds a table of weapon drawings and their measures once, as the module loads. Small helpers
 * return pieces of SVG as strings, and rows join them with +, so a later piece paints over an
 * earlier one. The row function then enlarges a drawing and its measures together by the factor of
 * its way, which keeps reach and picture in step. The constants and arrow helpers must stand above
 * the table because its rows call them at once, whereas the function declarations below it are
 * hoisted.
 */
import { box, darker, disc, ink, lighter, mix, moved, outline, oval, rod, shape, stroke, within } from '../rig/ink';

/** How a weapon is carried and used; `moves.ts` has a stance and blows for each way. */
export type Way = 'blade' | 'great' | 'spear' | 'hurl' | 'shield' | 'bow' | 'gun' | 'throw' | 'staff' | 'wand' | 'play';

/**
 * What leaves the table is already enlarged: length, half, string, svg and arrow all carry the
 * factor of the way. Code that reads a weapon must not apply that factor a second time, and an
 * entry made without `row` would have to bring sizes that fit by itself.
 */
export interface Weapon {
  /**
   * Besides the stance, this picks the factor in `sizes`, so moving a weapon to another way also
   * changes its size and reach: a length of 100 gives 114 as a blade but 106 as great.
   */
  way: Way;
  /** Drawn from the grip at 0 0, pointing right, in figure units. */
  svg: string;
  /** Reach from the grip: where shots leave, and how far a blow touches. */
  length: number;
  /** Half the height of what strikes. */
  half: number;
  /** String of a bow: its two ends; the hand draws its middle. */
  string?: number;
  /** What flies off the string or the hand, and is seen before it does. */
  arrow?: string;
  /** Colour of its magic or its fire. */
  light?: string;
}

/**
 * Steel is the fill that blades, spearheads and arrowheads fall back on, so a change here
 * recolours every drawing that names no fill of its own. The same holds for the wood of shafts and
 * for the gold and leather of hilts.
 */
const steel = '#d5dde8';
const iron = '#8e99ab';
const wood = '#a8703f';
const gold = '#f2b63c';
const leather = '#7b4a2e';

/**
 * Draws along the x axis from 10, where the guard will cover its root, to a point at `length`. The
 * edges run straight until `tip` units before the end: for blade(122, 11) they turn inwards at 104
 * and meet at 122. A darker strip then shades the lower half and a light line marks the upper one.
 * Keep `half` above 3.5, or the strip flips to the upper side, and `length` above `tip` by more
 * than 26, or the light line runs backwards.
 */
const blade = (length: number, half: number, fill = steel, tip = 18) =>
  shape(`M10 ${-half} L${length - tip} ${-half} L${length} 0 L${length - tip} ${half} L10 ${half}Z`, fill) +
  shape(`M12 0 L${length - 5} 0 L${length - tip - 1} ${half - 3.5} L12 ${half - 3.5}Z`, darker(fill, 0.16), 0) +
  stroke(`M20 ${-half / 2.2} L${length - tip - 6} ${-half / 2.2}`, lighter(fill, 0.7), 3);
/**
 * Lies around the hand at 0 0: the grip runs from -17 to 6, the knob sits behind it and the guard
 * spans 4 to 15. The guard overlaps the root of a blade, which starts at 10, so add the hilt after
 * the blade to hide that seam. `half` is half the height of the guard, and `guard` colours the
 * knob too.
 */
const hilt = (guard = gold, half = 22, grip = leather) =>
  rod('M-17 0 L6 0', grip, 9, 5) + disc(-21, 0, 7, guard, 6) + box(4, -half, 11, half * 2, 5, guard, 6);
/**
 * A negative `from` lets the pole stick out behind the hand: shaft(-62, 106) leaves 62 units
 * behind the grip and 106 in front.
 */
const shaft = (from: number, to: number, color = wood, width = 9) => rod(`M${from} 0 L${to} 0`, color, width, 5);
/**
 * The stone isn't even about `x`: it reaches `r` to the left but 1.3 times `r` to the right, so
 * that it points forwards. gem(70, 0, 18) spans 52 to 93.4. The second shape is a pale facet,
 * lying mostly in the upper left, and has to come last to show.
 */
const gem = (x: number, y: number, r: number, color: string) =>
  shape(
    `M${x - r} ${y} L${x - r * 0.3} ${y - r} L${x + r * 0.8} ${y - r * 0.6} L${x + r * 1.3} ${y} L${x + r * 0.8} ${y + r * 0.6} L${x - r * 0.3} ${y + r}Z`,
    color,
    6,
  ) +
  shape(
    `M${x - r * 0.6} ${y} L${x - r * 0.2} ${y - r * 0.6} L${x + r * 0.4} ${y - r * 0.3} L${x + r * 0.2} ${y}Z`,
    lighter(color, 0.75),
    0,
  );
/**
 * `y` lies near the bottom of the fire, not in its middle: the highest tip is 1.9 times `r` above
 * it and the base 1.1 times `r` below. With a radius of 20 that is -38 and 22. In flameBowl the
 * fire is moved by -26, which puts its base at -4, just under the rim at -8, and the bowl drawn
 * afterwards covers it.
 */
const flame = (x: number, y: number, r: number, color = '#ff8a2a') =>
  shape(
    `M${x - r} ${y + r * 0.6} Q${x - r * 1.3} ${y - r * 0.4} ${x - r * 0.4} ${y - r * 0.9} Q${x - r * 0.2} ${y - r * 0.3} ${x + r * 0.1} ${y - r * 0.5} Q${x + r * 0.1} ${y - r * 1.3} ${x + r * 0.5} ${y - r * 1.9} Q${x + r * 1.5} ${y - r * 0.6} ${x + r} ${y + r * 0.5} Q${x + r * 0.6} ${y + r * 1.1} ${x} ${y + r * 1.1} Q${x - r * 0.7} ${y + r * 1.1} ${x - r} ${y + r * 0.6}Z`,
    color,
    5,
  ) +
  shape(
    `M${x - r * 0.4} ${y + r * 0.5} Q${x - r * 0.3} ${y} ${x + r * 0.2} ${y - r * 0.5} Q${x + r * 0.7} ${y + r * 0.2} ${x + r * 0.4} ${y + r * 0.7} Q0 ${y + r} ${x - r * 0.4} ${y + r * 0.5}Z`,
    '#ffe27a',
    0,
  );
/** A shield stands upright in front of the hand. */
const shield = (d: string, fill: string, rim: string, mark: string) =>
  shape(d, fill, 0) +
  within(
    d,
    `${mark}<path d="${d}" fill="none" stroke="${rim}" stroke-width="22"/><path d="M12 -200 H90 V200 H12Z" fill="${ink}" opacity=".13"/>`,
  ) +
  `<path d="${d}" fill="none"${outline(7)}/>`;
/**
 * `x` is the socket and the point lies 48 further on, so spearhead(100) ends at 148, the length
 * its row gives. Move one and the other has to follow, or blows land beside the point.
 */
const spearhead = (x: number, fill = steel) =>
  shape(`M${x} -6 L${x + 10} -15 L${x + 48} 0 L${x + 10} 15 L${x} 6Z`, fill) +
  stroke(`M${x + 8} 0 L${x + 36} 0`, darker(fill, 0.2), 3);
/**
 * The limbs end at x -12, `half` above and below the grip. A row's `string` should equal this
 * `half`, as 74 does for the bow, or the string misses the tips; with two pairs of limbs it
 * follows the larger, 80 in doubleBow. `belly` pushes the curve forwards, and the handle sits at
 * 0.45 of it: 15.3 for the usual 34.
 */
const bowLimbs = (half: number, color: string, belly = 34) =>
  rod(
    `M-12 ${-half} Q${belly} ${-half * 0.7} ${belly * 0.45} -12 L${belly * 0.45} 12 Q${belly} ${half * 0.7} -12 ${half}`,
    color,
    10,
    5,
  ) + rod(`M${belly * 0.45} -11 L${belly * 0.45} 11`, leather, 11, 4);
/**
 * Kept apart from the bow's own drawing because it leaves the string. The notch between its
 * feathers is at -4 and the point at 112, so its 0 0 lies close to where the string holds it.
 */
const arrow = (color = '#e8d9b8', head = steel) =>
  rod('M-4 0 L92 0', color, 4, 3.5) +
  shape('M88 -9 L112 0 L88 9Z', head, 5) +
  shape('M-10 -8 L8 -8 L14 0 L8 8 L-10 8 L-4 0Z', '#d8453c', 4);
/**
 * The middle stays on the axis, at y 0. The white glint sits up and to the left in proportion to
 * `r`: for ball(48, 26) its middle is at 40.2 -9.1.
 */
const ball = (x: number, r: number, color: string) =>
  disc(x, 0, r, color) + disc(x - r * 0.3, -r * 0.35, r * 0.26, '#ffffff', 0);

/** Small things in the hand are drawn larger, so that they can be read on a phone. */
const sizes: Record<Way, number> = {
  blade: 1.14,
  great: 1.06,
  spear: 1.12,
  hurl: 1.12,
  shield: 1,
  bow: 1.04,
  gun: 1.12,
  throw: 1.4,
  staff: 1.08,
  wand: 1.4,
  play: 1.2,
};

/**
 * Takes measures and drawings in plain units and returns them enlarged about the grip, which stays
 * at 0 0. A sword given as 122 and 20 comes out with length 139.08 and half 22.8, and its drawing
 * grows by the same 1.14.
 */
function row(way: Way, length: number, half: number, svg: string, more: Partial<Weapon> = {}): Weapon {
  // `sizes` must hold a factor for each way, so adding a way to the type fails to compile until it
  // gets one here.
  const size = sizes[way];
  // Wrapping the finished string in a group spares the helpers from knowing the factor; their
  // coordinates stay those written in the table.
  const scaled = (drawing: string) => `<g transform="scale(${size})">${drawing}</g>`;
  // The order matters: `more` is spread first, so the enlarged string and arrow at the end replace
  // its raw ones. Where either is absent, the condition yields undefined, and spreading that adds
  // no key. `light` is a colour and passes through as it is.
  return {
    ...more,
    way,
    length: length * size,
    half: half * size,
    svg: scaled(svg),
    ...(more.string && { string: more.string * size }),
    ...(more.arrow && { arrow: scaled(more.arrow) }),
  };
}

/**
 * Lengths are given before enlarging and needn't match the outline: burningSword has 132, though
 * its blade ends at 124 and its fire at 146. The round shields close their circle 0.1 short of its
 * start, since SVG leaves out an arc whose two ends coincide. Each chain link in ballAndChain is
 * drawn twice, in ink 10 wide and then in steel 4 wide, which leaves a dark edge of 3 on both
 * sides.
 */
export const weapons = {
  sword: row('blade', 122, 20, blade(122, 11) + hilt()),
  greatsword: row('great', 168, 24, blade(168, 16, '#c9ced9', 26) + hilt('#a3293a', 28)),
  sunBlade: row(
    'blade',
    134,
    22,
    blade(134, 13, '#ffe08a', 22) + hilt('#fff3cf', 26, '#c6862a') + disc(9, 0, 9, '#ff9d2e', 5),
  ),
  burningSword: row(
    'blade',
    132,
    24,
    shape(
      'M14 14 Q20 -30 44 -18 Q48 -44 72 -26 Q82 -52 98 -28 Q124 -46 146 0 Q124 18 100 14 Q88 28 70 16 Q50 28 38 14Z',
      '#ff7a2a',
    ) +
      blade(124, 9, '#4a3440') +
      hilt('#c23a2a', 20, '#33242e'),
    { light: '#ff7a3a' },
  ),
  sabre: row(
    'blade',
    122,
    22,
    shape('M10 -9 Q70 -22 124 -34 Q104 8 58 12 Q30 14 10 9Z', steel) +
      stroke('M22 -4 Q66 -12 106 -24', lighter(steel, 0.8), 3) +
      rod('M-17 0 L6 0', leather, 9, 5) +
      rod('M8 -18 Q-8 26 -20 6', gold, 5, 4),
  ),
  hammer: row(
    'blade',
    112,
    34,
    shaft(-22, 84, wood, 10) +
      box(72, -38, 40, 76, 8, iron) +
      box(72, -38, 40, 15, 6, lighter(iron, 0.3), 5) +
      box(72, 23, 40, 15, 6, darker(iron, 0.25), 5),
  ),
  club: row(
    'blade',
    112,
    24,
    shape('M-18 -6 L52 -13 Q108 -24 112 0 Q108 24 52 13 L-18 6Z', wood) +
      stroke('M30 -3 L70 -6 M48 6 L88 6', darker(wood), 4) +
      disc(84, -8, 4, steel, 4) +
      disc(98, 6, 4, steel, 4),
  ),
  rollingPin: row(
    'blade',
    104,
    18,
    shaft(-16, 104, darker(wood, 0.15), 10) +
      box(14, -15, 74, 30, 11, '#e2b079') +
      stroke('M24 -6 L74 -6', '#f8dcb0', 4),
  ),
  sickle: row(
    'blade',
    96,
    34,
    shaft(-18, 34, wood, 9) +
      shape('M30 -8 Q92 -12 84 -62 Q122 12 34 12Z', steel) +
      stroke('M40 2 Q86 2 92 -28', '#fff', 3),
  ),
  claws: row(
    'blade',
    74,
    26,
    box(-18, -17, 34, 34, 10, leather) +
      [-14, 0, 14]
        .map((y) => shape(`M10 ${y - 5} Q50 ${y - 12} 76 ${y + 4} Q44 ${y + 4} 10 ${y + 5}Z`, '#f4efe2', 5))
        .join(''),
  ),
  axe: row(
    'great',
    138,
    44,
    shaft(-34, 126, wood, 10) +
      shape('M88 -8 Q80 -40 66 -52 Q112 -60 136 -40 Q128 -20 126 -8Z', steel) +
      shape('M88 8 Q80 40 66 52 Q112 60 136 40 Q128 20 126 8Z', steel) +
      stroke('M78 -47 Q108 -52 128 -38 M78 47 Q108 52 128 38', '#fff', 4) +
      box(84, -11, 44, 22, 6, iron, 6),
  ),
  pick: row(
    'great',
    132,
    60,
    shaft(-34, 116, wood, 10) +
      shape('M98 -12 Q98 -48 70 -66 Q122 -58 128 -12 V12 Q122 58 70 66 Q98 48 98 12Z', steel) +
      stroke('M88 -57 Q116 -46 119 -14', '#fff', 4) +
      box(92, -13, 38, 26, 7, iron, 6),
  ),
  spear: row('spear', 148, 15, shaft(-62, 106, '#8c4a5c') + spearhead(100) + box(92, -8, 12, 16, 4, gold, 5)),
  harpoon: row(
    'hurl',
    148,
    18,
    shaft(-58, 100, wood) +
      shape('M98 -6 L112 -6 L106 -20 L148 0 L106 20 L112 6 L98 6Z', steel) +
      rod('M-50 0 Q-60 30 -30 22', '#e8d9b8', 4, 3),
  ),
  anchor: row(
    'great',
    120,
    46,
    shaft(-30, 104, iron, 12) +
      disc(-36, 0, 11, 'none', 17) +
      `<circle cx="-36" cy="0" r="11" fill="none" stroke="${iron}" stroke-width="7"/>` +
      rod('M8 -24 L8 24', iron, 10, 5) +
      rod('M76 -46 Q124 -36 116 0 Q124 36 76 46', iron, 13, 6) +
      shape('M70 -34 L58 -52 L90 -56Z', iron, 6) +
      shape('M70 34 L58 52 L90 56Z', iron, 6),
  ),
  ballAndChain: row(
    'great',
    150,
    42,
    shaft(-20, 26, wood, 11) +
      [40, 54, 68]
        .map(
          (x, i) =>
            `<ellipse cx="${x}" cy="${i % 2 ? 3 : -2}" rx="9" ry="6" fill="none" stroke="${ink}" stroke-width="10"/><ellipse cx="${x}" cy="${i % 2 ? 3 : -2}" rx="9" ry="6" fill="none" stroke="${steel}" stroke-width="4"/>`,
        )
        .join('') +
      box(76, -34, 66, 68, 6, '#9a958e') +
      [-34, -8, 18].map((y) => box(136, y, 16, 16, 3, '#9a958e', 6)).join('') +
      stroke('M84 -12 L104 -12 M112 8 L132 8 M88 24 L108 24', '#6d6861', 4),
  ),
  towerShield: row(
    'shield',
    46,
    84,
    shield('M-34 -70 Q8 -90 50 -70 L50 58 Q8 96 -34 58Z', '#8792a6', '#c7cfdd', disc(8, -4, 17, '#c7cfdd', 6)),
  ),
  gateShield: row(
    'shield',
    50,
    88,
    shield(
      'M-38 -52 Q8 -108 54 -52 L54 82 L-38 82Z',
      '#3f6fb0',
      '#b9c4d6',
      stroke('M-10 -90 V90 M26 -90 V90 M-40 -10 H60 M-40 38 H60', '#b9c4d6', 9) + disc(8, 14, 9, gold, 5),
    ),
  ),
  sunShield: row(
    'shield',
    52,
    66,
    shield(
      'M8 -62 A62 62 0 1 1 7.9 -62Z',
      '#f2a93c',
      '#fff0c0',
      Array.from({ length: 8 }, (_, i) => moved(shape('M-8 -20 L0 -44 L8 -20Z', '#fff0c0', 0), 8, 0, i * 45)).join('') +
        disc(8, 0, 18, '#ffd76a', 5),
    ),
  ),
  roundShield: row(
    'shield',
    44,
    50,
    shield('M6 -48 A48 48 0 1 1 5.9 -48Z', '#c98a4a', '#8e99ab', disc(6, 0, 12, steel, 5)),
  ),
  bow: row('bow', 74, 16, bowLimbs(74, wood), { string: 74, arrow: arrow() }),
  doubleBow: row('bow', 80, 18, bowLimbs(70, '#5f8fc0', 52) + bowLimbs(80, '#d9a441', 30), {
    string: 80,
    arrow: arrow('#f0ead8', gold),
  }),
  shadowBow: row(
    'bow',
    80,
    18,
    bowLimbs(82, '#4a4360', 40) + shape('M-12 -82 L-30 -96 L-4 -92Z M-12 82 L-30 96 L-4 92Z', '#8d6bd0', 5),
    { string: 82, arrow: arrow('#8d6bd0', '#c9a8ff') },
  ),
  crossbow: row(
    'gun',
    84,
    16,
    rod('M-30 3 L64 0', wood, 14, 5) +
      rod('M44 -44 Q72 -14 66 0 Q72 14 44 44', iron, 8, 5) +
      stroke('M45 -44 L20 0 L45 44', '#f0ead8', 3) +
      shape('M62 -7 L86 0 L62 7Z', steel, 5) +
      rod('M-8 8 L-14 24', leather, 8, 5),
  ),
  rifle: row(
    'gun',
    132,
    12,
    shape('M-46 -4 L-8 -10 L30 -10 L30 8 L-8 10 L-44 24Z', wood) +
      rod('M26 -4 L124 -4', iron, 8, 5) +
      rod('M6 -20 L44 -20', gold, 9, 4) +
      disc(16, 0, 9, gold, 5) +
      disc(16, 0, 3, ink, 0) +
      box(116, -12, 12, 16, 3, gold, 5),
  ),
  blowpipe: row(
    'gun',
    96,
    10,
    rod('M-12 0 L92 0', '#b8c95a', 11, 5) + [16, 44, 72].map((x) => rod(`M${x} -5 L${x} 5`, '#7d9136', 4, 0)).join(''),
  ),
  bombThrower: row(
    'gun',
    92,
    24,
    rod('M-34 4 L14 0', wood, 13, 5) +
      shape('M6 -14 L62 -18 L90 -27 L90 27 L62 18 L6 14Z', '#c4713a') +
      stroke('M16 -6 L76 -12', '#f0b07a', 5) +
      box(28, -19, 10, 38, 4, gold, 5),
  ),
  knives: row(
    'throw',
    62,
    12,
    moved(blade(56, 7), 0, 0, -20) + moved(blade(56, 7), 0, 0, 16) + rod('M-12 0 L6 0', '#5a3a8a', 10, 4),
  ),
  sling: row('throw', 66, 14, rod('M-4 0 Q34 -22 54 6 Q30 10 0 4', leather, 5, 4) + disc(56, 4, 12, '#a7a39b', 6)),
  fans: row(
    'throw',
    74,
    36,
    shape('M-6 0 L44 -46 Q76 -28 78 0 Q76 28 44 46Z', '#d8fff0') +
      stroke('M0 0 L58 -32 M0 0 L70 -12 M0 0 L70 12 M0 0 L58 32', '#4fb894', 4) +
      rod('M-8 0 L4 0', '#2f8f72', 9, 4),
  ),
  crystalWand: row('wand', 92, 20, shaft(-24, 58, '#a78bd8', 8) + disc(54, 0, 9, gold, 5) + gem(70, 0, 18, '#b79cff'), {
    light: '#c9a8ff',
  }),
  icicleWand: row(
    'wand',
    100,
    16,
    shaft(-22, 40, '#7aa7d8', 8) +
      shape('M36 -15 L60 -10 L104 0 L60 10 L36 15 L46 0Z', '#bfeaff', 6) +
      stroke('M52 -3 L82 -1', '#fff', 4),
    { light: '#a8e4ff' },
  ),
  ladle: row(
    'wand',
    96,
    20,
    rod('M-20 0 L66 0', iron, 7, 5) +
      shape('M58 -4 Q62 22 82 22 Q102 22 104 -4Z', steel) +
      oval(81, -4, 22, 6, '#f0a04a', 5),
    { light: '#ffd28a' },
  ),
  pen: row(
    'wand',
    104,
    18,
    shape('M-2 4 Q30 -38 104 -30 Q84 14 24 10Z', '#f4f0e4') +
      stroke('M0 4 Q44 -16 92 -26', '#b8b0a0', 4) +
      shape('M-26 14 L2 -2 L8 8Z', gold, 5),
    { light: '#9fb4ff' },
  ),
  honeyDipper: row(
    'wand',
    94,
    18,
    shaft(-24, 52, '#d99a4e', 8) +
      [52, 64, 76, 88]
        .map((x, i) => rod(`M${x} ${-[10, 16, 16, 10][i]!} L${x} ${[10, 16, 16, 10][i]!}`, '#f0b64a', 5, 4))
        .join(''),
    { light: '#ffd23c' },
  ),
  lantern: row('wand', 62, 26, rod('M-18 0 L34 0', wood, 8, 5) + moved(lanternBody('#ffd24a'), 40, 6), {
    light: '#ffc04a',
  }),
  greatLantern: row('staff', 84, 34, shaft(-76, 60, '#d9a441', 9) + moved(lanternBody('#fff2a8', 1.35), 74, 0, 90), {
    light: '#fff0a0',
  }),
  censer: row(
    'wand',
    60,
    24,
    rod('M-12 0 L24 0', '#b58a3a', 7, 5) +
      stroke('M24 0 L40 22', ink, 7) +
      stroke('M24 0 L40 22', gold, 3) +
      disc(44, 38, 18, '#b58a3a') +
      stroke('M30 36 L58 36', '#6d4f1c', 4) +
      disc(40, 28, 3, ink, 0) +
      disc(49, 28, 3, ink, 0),
    { light: '#b8f08a' },
  ),
  starGlobe: row(
    'wand',
    76,
    28,
    rod('M-16 0 L22 0', gold, 9, 5) +
      ball(48, 26, '#33408f') +
      star(42, 4, 9) +
      star(58, -8, 6) +
      `<ellipse cx="48" cy="0" rx="35" ry="9" transform="rotate(-24 48 0)" fill="none" stroke="${gold}" stroke-width="5"/>`,
    { light: '#9fb4ff' },
  ),
  fogBottle: row(
    'wand',
    66,
    24,
    shape('M2 -8 L18 -8 Q24 -26 44 -26 Q68 -24 68 0 Q68 24 44 26 Q24 26 18 8 L2 8Z', '#b9a5dd') +
      shape('M26 4 Q34 -8 46 2 Q58 10 64 2 Q62 20 44 21 Q30 20 26 4Z', '#7d63b0', 0) +
      box(-8, -9, 12, 18, 4, wood, 5) +
      stroke('M32 -16 Q40 -20 48 -18', '#fff', 5),
    { light: '#b79cff' },
  ),
  flameBowl: row(
    'wand',
    62,
    30,
    moved(flame(0, 0, 20), 40, -26) +
      shape('M8 -8 L72 -8 Q66 24 40 24 Q14 24 8 -8Z', '#6a3a2a') +
      stroke('M16 0 L64 0', gold, 5) +
      rod('M-8 2 L10 4', gold, 8, 5),
    { light: '#ff8a3a' },
  ),
  hourglass: row(
    'wand',
    66,
    30,
    shape('M20 -24 L60 -24 Q60 -6 44 0 Q60 6 60 24 L20 24 Q20 6 36 0 Q20 -6 20 -24Z', '#d8f4f0') +
      shape('M26 20 Q40 6 54 20Z M34 -8 L46 -8 L40 -1Z', gold, 0) +
      rod('M14 -27 L66 -27 M14 27 L66 27', '#2a9a94', 8, 5) +
      rod('M-8 0 L14 0', '#2a9a94', 8, 5),
    { light: '#7fe8dc' },
  ),
  curledStaff: row(
    'staff',
    92,
    30,
    shaft(-84, 56, wood, 11) +
      rod('M54 0 Q96 6 94 -20 Q90 -42 68 -36 Q54 -28 66 -16 Q76 -12 76 -22', wood, 11, 6) +
      disc(70, -24, 5, '#8fe06a', 4),
    { light: '#a8e86a' },
  ),
  gnarledStaff: row(
    'staff',
    96,
    30,
    rod('M-84 4 Q-40 -8 0 0 Q30 6 60 0 L88 -20 M58 0 L92 16 M70 -8 L74 -28', '#7a5a3a', 11, 6) +
      leaf(94, -22, -30) +
      leaf(76, -30, -80) +
      leaf(96, 16, 20),
    { light: '#b8f08a' },
  ),
  coralStaff: row(
    'staff',
    98,
    30,
    shaft(-80, 52, '#3fa79a', 9) +
      rod('M50 0 L94 0 M62 0 L78 -24 M70 0 L84 22 M72 -16 L90 -18', '#ff7f6a', 9, 5) +
      disc(54, 0, 8, '#fff', 5),
    { light: '#7fe0e0' },
  ),
  shellStaff: row(
    'staff',
    96,
    30,
    shaft(-80, 56, '#e9e2f4', 9) +
      shape('M54 0 Q58 -34 90 -32 Q104 0 90 32 Q58 34 54 0Z', '#ffd2dc') +
      stroke('M62 0 L90 -22 M62 0 L96 0 M62 0 L90 22', '#e08aa4', 4) +
      disc(60, 0, 8, '#7fe0e0', 5),
    { light: '#ffc0dc' },
  ),
  tridentOrb: row(
    'staff',
    104,
    30,
    shaft(-80, 60, '#3d8fb0', 9) +
      rod('M62 -24 L96 -24 M62 0 L102 0 M62 24 L96 24 M62 -24 L62 24', '#d9e6ef', 8, 5) +
      ball(62, 14, '#6fe0ff'),
    { light: '#7fd8ff' },
  ),
  lute: row(
    'play',
    70,
    26,
    rod('M14 0 L66 -10', leather, 10, 5) +
      shape('M-34 4 Q-36 -24 -8 -24 Q14 -22 22 -4 Q20 26 -8 28 Q-34 28 -34 4Z', '#e0a45a') +
      disc(-8, 2, 8, ink, 0) +
      stroke('M-24 4 L64 -10', '#fff4d8', 2) +
      box(60, -18, 14, 14, 4, leather, 5),
    { light: '#ffb0dc' },
  ),
  moonHarp: row(
    'play',
    66,
    44,
    rod('M34 -48 Q-34 -50 -30 6 Q-24 48 40 44', '#dfe6f4', 13, 6) +
      stroke('M34 -46 L40 44', ink, 10) +
      stroke('M34 -46 L40 44', gold, 4) +
      stroke('M-6 -38 L2 36 M10 -44 L18 42 M-20 -20 L-14 22', '#9db4e0', 3),
    { light: '#cfd8ff' },
  ),
  drum: row(
    'play',
    60,
    36,
    shape('M-34 -24 L34 -24 L34 28 Q0 40 -34 28Z', '#d8453c') +
      stroke('M-34 -14 L-14 26 L6 -14 L26 30 L34 0', '#fff4d8', 5) +
      oval(0, -24, 34, 11, '#fff4e0'),
    { light: '#ffd28a' },
  ),
  boulder: row(
    'blade',
    56,
    34,
    shape('M-26 -12 L-8 -32 L26 -34 L48 -14 L46 18 L20 34 L-14 28 L-28 10Z', '#a3a297') +
      stroke('M-8 -32 L4 -8 L46 18 M4 -8 L-28 10', '#74736b', 4),
  ),
} satisfies Record<string, Weapon>;
/**
 * The table is checked with `satisfies` rather than given a Record type, so its exact keys survive
 * and this becomes a union of them. A misspelt weapon then fails to compile, and a new row is
 * known here without further work.
 */
export type WeaponName = keyof typeof weapons;

/**
 * Hangs from its own 0 0, with the hook up to -16 and the foot down to 33, so callers move it into
 * place. `size` multiplies with the factor of the row: greatLantern ends up at 1.35 times 1.08,
 * about 1.46.
 */
function lanternBody(light: string, size = 1): string {
  return `<g transform="scale(${size})">${rod('M0 -16 L0 -6', gold, 4, 4)}${shape('M-16 -6 L16 -6 L20 26 L-20 26Z', light)}${shape('M-8 20 Q-10 4 0 0 Q10 6 8 20Z', '#ff9d2e', 0)}${stroke('M-7 -4 L-9 24 M7 -4 L9 24', ink, 3)}${box(-22, -12, 44, 9, 4, gold, 5)}${box(-24, 24, 48, 9, 4, gold, 5)}</g>`;
}
/**
 * Five tips lie at `r` from the middle, with five notches between them at 0.45 of it.
 */
function star(x: number, y: number, r: number): string {
  const points = Array.from({ length: 10 }, (_, i) => {
    // Even steps are tips, odd ones notches; with a radius of 9 they lie 9 and 4.05 from the
    // middle.
    const far = i % 2 ? r * 0.45 : r;
    // Ten steps of 36 degrees make the full turn. Taking off a quarter turn starts it at the top,
    // because y grows downwards: star(42, 4, 9) begins at 42.0 -5.0 and goes on to 44.4 0.7.
    const turn = (i * Math.PI) / 5 - Math.PI / 2;
    return `${(x + Math.cos(turn) * far).toFixed(1)} ${(y + Math.sin(turn) * far).toFixed(1)}`;
  });
  // Only a fill and no outline, as ink around a star this small would swallow it.
  return `<path d="M${points.join(' L')}Z" fill="${mix(gold, '#ffffff', 0.4)}"/>`;
}
/**
 * The stalk is at 0 0 and the tip at 26 0 before moving, so `x` and `y` name the spot on the twig
 * where it grows, and `angle` is where it points.
 */
function leaf(x: number, y: number, angle: number): string {
  return moved(shape('M0 0 Q10 -14 26 0 Q10 14 0 0Z', '#7cc25a', 5), x, y, angle);
}
