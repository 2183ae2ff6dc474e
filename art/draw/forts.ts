/** What stands on the battlefields of the canyon. Foot at 0 0, 200 high at most; whoever holds one looks over its parapet. */
import { darker, disc, ink, lighter, mix, shape, stroke } from '../rig/ink';
import { cream, down, gold, rounded, type SignName, sign, spot } from './paint';

/** So high above its foot the parapet hides who stands behind it. */
export const parapet = 96;

/**
 * Takes the outline once and lets `down` supply the fill made of three tones, lightest first.
 */
const shaded = (d: string, color: string, line = 6) =>
  down([lighter(color, 0.28), color, darker(color, 0.14)], (fill) => shape(d, fill, line));
/**
 * The ground under a fort, so it has to be drawn first. For a half of 64 the shadow reaches 72,
 * the dark rim 64 and the grass 59.
 */
const island = (half: number) =>
  `<ellipse cy="2" rx="${half + 8}" ry="20" fill="#6a4428" fill-opacity=".35"/><ellipse cy="-3" rx="${half}" ry="15" fill="${ink}"/><ellipse cy="-6" rx="${half - 5}" ry="11" fill="#86b85c"/>`;
/**
 * `x` and `y` are the foot of the pole and `tall` is its length. `way` is 1 for a cloth that flies
 * to the right and -1 for the left; it turns only the offsets of the cloth, which ends 34 from the
 * pole.
 */
const banner = (x: number, y: number, color: string, way = 1, tall = 46) =>
  stroke(`M${x} ${y} V${y - tall}`, ink, 8) +
  stroke(`M${x} ${y} V${y - tall}`, '#a8703f', 3.5) +
  shape(
    `M${x + 3 * way} ${y - tall} Q${x + 16 * way} ${y - tall - 7} ${x + 34 * way} ${y - tall + 2} L${x + 26 * way} ${y - tall + 11} L${x + 34 * way} ${y - tall + 21} Q${x + 16 * way} ${y - tall + 14} ${x + 3 * way} ${y - tall + 20}Z`,
    color,
    4,
  );
/**
 * `height` is where the arch begins, not its top. The curve peaks 0.3 of the width above that: a
 * gate of 30 by 30 reaches 39, and its middle plank line stops just below, at 38.4.
 */
const gate = (width: number, height: number, wood = '#8a5a34') =>
  shape(`M${-width / 2} -10 V${-height} Q0 ${-height - width * 0.6} ${width / 2} ${-height} V-10Z`, wood, 5) +
  stroke(
    `M0 -12 V${-height - width * 0.28} M${-width / 4} -12 V${-height - 4} M${width / 4} -12 V${-height - 4}`,
    darker(wood, 0.4),
    2.5,
  );
/**
 * Placed by its middle; the lit part is 3 smaller on every side, which leaves the frame.
 */
const pane = (x: number, y: number) =>
  rounded(x - 7, y - 11, 14, 22, 7, ink) + rounded(x - 4, y - 8, 8, 16, 4, '#ffe08a');

/** Merlons on a jutting edge. */
function battlement(half: number, y: number, color: string, teeth: number): string {
  // Teeth and the gaps between them are equally wide, with one gap fewer than teeth. For a half of
  // 60 and 4 teeth, 120 is shared by 7 parts of about 17.1.
  const pitch = (half * 2) / (teeth * 2 - 1);
  const top = Array.from({ length: teeth }, (_, i) => {
    const x = -half + i * 2 * pitch;
    // Up 18, across the tooth, down again, then across the gap. The last tooth leaves out the gap
    // because it already ends at the right edge; another step would overshoot it.
    return `V${y - 18} H${(x + pitch).toFixed(1)} V${y}${i < teeth - 1 ? ` H${(x + 2 * pitch).toFixed(1)}` : ''}`;
  }).join(' ');
  // Below the teeth the slab is 28 deep and narrows by 10 on each side. At the parapet's height it
  // spans -96 to -68 and so covers the top edge of the wall in `keep`, which ends at -78.
  return shaded(
    `M${-half} ${y} ${top} L${half} ${y + 16} L${half - 10} ${y + 28} H${-half + 10} L${-half} ${y + 16}Z`,
    color,
  );
}
/**
 * Offsets are taken from both edges, so the marks stay near the sides and leave the middle to gate
 * and sign.
 */
const stones = (half: number, color: string) =>
  stroke(
    `M${-half + 12} -34 h14 M${half - 28} -26 h14 M${-half + 18} -62 h12 M${half - 30} -58 h14`,
    darker(color, 0.24),
    4,
  );

/**
 * The battlement is 8 wider than the wall on each side, hence the jutting edge. The sign comes
 * last since it overlaps the slab.
 */
const keep = (half: number, color: string, mark: SignName, markColor: string, teeth = 4) =>
  shaded(`M${-half} -4 L${-half + 8} -78 H${half - 8} L${half} -4 Q0 8 ${-half} -4Z`, color) +
  `<path d="M${half * 0.4} -2 L${half * 0.36} -76 H${half - 9} L${half - 3} -5Z" fill="${darker(color, 0.4)}" fill-opacity=".35"/>` +
  stones(half, color) +
  battlement(half + 8, -parapet, color, teeth) +
  gate(30, 30) +
  sign(mark, 0, -62, 30, markColor, 3);

const camp = () =>
  island(64) +
  shaded('M-54 -6 L0 -88 L54 -6Z', '#e0a860') +
  shape('M-16 -6 L0 -62 L16 -6Z', '#6a4428', 4) +
  stroke('M0 -88 V-104', ink, 7) +
  banner(0, -84, '#8d869b', 1, 34);

/**
 * The towers are moved, not mirrored, so that their shading matches; only the banners get `side`
 * and fly outwards. The wall follows the towers and covers their inner edges, from 44 to 52.
 */
const castle = () =>
  island(98) +
  [-1, 1]
    .map(
      (side) =>
        `<g transform="translate(${side * 66})">${banner(0, -128, '#e0559a', side, 44)}${shaded('M-22 -4 V-104 H22 V-4 Q0 4 -22 -4Z', '#e8c07a')}${shaded('M-28 -100 L0 -146 L28 -100Z', '#d9503f')}${pane(0, -74)}</g>`,
    )
    .join('') +
  shaded('M-52 -4 V-82 H52 V-4 Q0 8 -52 -4Z', '#f5d08a') +
  stones(52, '#f5d08a') +
  battlement(58, -parapet, '#f5d08a', 4) +
  gate(36, 32, '#a8552f') +
  spot(0, -64, 34, 26, '#fff0a0', 0.8) +
  sign('crown', 0, -66, 42, gold, 4);

/**
 * The railing takes the place of the battlement: its upper edge lies at -104, a little above the
 * parapet's height.
 */
const beacon = () =>
  island(62) +
  shaded('M-36 -4 L-28 -80 H28 L36 -4 Q0 6 -36 -4Z', cream) +
  `<path d="M-33 -28 H33 L31 -50 H-31Z M-29 -72 H29 L28 -80 H-28Z" fill="#e5533f"/><path d="M14 -2 L11 -79 H27 L34 -5Z" fill="#3a2040" fill-opacity=".2"/>` +
  gate(24, 18) +
  shaded(`M-52 -84 H52 L44 -72 H-44Z`, '#d9503f') +
  shape(`M-50 ${-parapet - 8} H50 V-84 H-50Z`, '#fff6e0', 5) +
  stroke(
    `M-34 ${-parapet - 6} V-86 M-17 ${-parapet - 6} V-86 M0 ${-parapet - 6} V-86 M17 ${-parapet - 6} V-86 M34 ${-parapet - 6} V-86`,
    '#d9503f',
    5,
  ) +
  disc(-50, -86, 9, '#ffe27a', 4) +
  disc(50, -86, 9, '#ffe27a', 4);

const palisade = () => {
  // `top` is the tip, 12 above the shoulders. The shade alternates from post to post: x -45 gives
  // 15 / 60 = 0.25 and x -27 gives 33 / 60 = 0.55. Adding 60 keeps the remainder positive.
  const post = (x: number, top: number) =>
    shaded(
      `M${x - 9} -4 V${top + 12} L${x} ${top} L${x + 9} ${top + 12} V-4Z`,
      mix('#b0703a', '#d9a05c', ((x + 60) % 36) / 60),
      5,
    );
  // Posts are 18 wide and 18 apart, so they close the wall; their tips alternate between -104 and
  // -95. The beams come afterwards, to lie across them.
  return (
    island(66) +
    [-45, -27, -9, 9, 27, 45].map((x, i) => post(x, -parapet - 8 + (i % 2) * 9)).join('') +
    stroke('M-52 -72 H52 M-52 -24 H52', ink, 13) +
    stroke('M-52 -72 H52 M-52 -24 H52', '#8a5a34', 7) +
    disc(0, -50, 23, '#c98a4a', 5) +
    disc(0, -50, 15, '#e8b070', 0) +
    sign('crossed-swords', 0, -50, 26, cream, 2.5)
  );
};

const yard = () =>
  island(78) +
  banner(-58, -40, '#58b35a', -1, 58) +
  shaded('M-62 -4 V-58 H62 V-4Z', '#c9905a') +
  stroke('M-42 -8 V-54 M-21 -8 V-54 M0 -8 V-54 M21 -8 V-54 M42 -8 V-54', darker('#c9905a', 0.28), 3) +
  shaded(`M-68 -54 V-70 H68 V-54Z`, '#e0b070') +
  disc(0, -34, 24, cream, 5) +
  disc(0, -34, 16, '#e5533f', 0) +
  disc(0, -34, 8, cream, 0);

/** By grade: nothing held yet, then from the king's castle down to the training ground. */
export const forts: readonly (() => string)[] = [
  camp,
  castle,
  beacon,
  () => island(70) + banner(-40, -112, '#f5a81c', -1) + keep(52, '#f0b845', 'anchor', '#fff6e0', 4),
  () => island(66) + banner(38, -110, '#7f9fd0', 1) + keep(46, '#b9c4d8', 'ship-wheel', '#f4f8ff', 4),
  palisade,
  yard,
];
