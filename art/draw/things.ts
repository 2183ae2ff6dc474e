/** Things that several pictures show, each in a square of 96. */
import { darker, ink, lighter, shape, stroke } from '../rig/ink';
import { down, gold, type SignName, sign, spot } from './paint';

/**
 * Painted from back to front: the box covers the lower edge of the lid, the straps run over both,
 * and the lock lies on top. Each strap is a dark line of 11 under a metal one of 6, which leaves a
 * rim of 2.5 on either side.
 */
export const chest = (wood: string, metal: string) =>
  shape('M10 46 Q10 16 40 16 H56 Q86 16 86 46Z', lighter(wood, 0.14), 5) +
  shape('M8 46 H88 V82 Q88 88 82 88 H14 Q8 88 8 82Z', wood, 5) +
  stroke('M26 18 V86 M70 18 V86', darker(metal, 0.45), 11) +
  stroke('M26 20 V85 M70 20 V85', metal, 6) +
  shape('M38 38 H58 V60 Q48 68 38 60Z', metal, 4) +
  `<circle cx="48" cy="49" r="4" fill="${ink}"/><path d="M16 40 Q18 24 34 22" fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="4" stroke-linecap="round"/>`;

/**
 * The order makes the depth: light, raised lid, coins, then the front of the box. The coins sit at
 * y 46 and 40 in turn with a radius of 10, so their lower parts vanish behind the box, which
 * begins at 48.
 */
export const openChest = (wood: string, metal: string) =>
  spot(48, 38, 50, 44, '#fff0a8', 0.95) +
  shape('M14 40 Q8 8 34 6 H62 Q88 8 82 40Z', darker(wood, 0.3), 5) +
  shape('M18 40 Q14 14 34 12 H62 Q82 14 78 40Z', darker(wood, 0.6), 0) +
  [22, 36, 50, 64, 74]
    .map(
      (x, i) => `<circle cx="${x}" cy="${46 - (i % 2) * 6}" r="10" fill="${gold}" stroke="${ink}" stroke-width="3"/>`,
    )
    .join('') +
  shape('M8 48 H88 V82 Q88 88 82 88 H14 Q8 88 8 82Z', wood, 5) +
  stroke('M26 52 V85 M70 52 V85', metal, 6) +
  shape('M39 48 H57 V62 Q48 68 39 62Z', metal, 4);

/**
 * Scales about the point 48 50 instead of the corner, so a smaller purse stays in the middle of
 * its square: at scale 0.5 its bottom moves from y 90 to 70. The sign lies inside the group and
 * shrinks along.
 */
export const purse = (color: string, mark: SignName, scale = 1) =>
  `<g transform="translate(48 50) scale(${scale}) translate(-48 -50)">` +
  down([lighter(color, 0.3), color, darker(color, 0.25)], (fill) =>
    shape('M34 30 Q10 48 12 72 Q14 90 48 90 Q82 90 84 72 Q86 48 62 30Z', fill, 5),
  ) +
  shape('M30 10 Q40 18 48 10 Q56 18 66 10 L62 30 H34Z', lighter(color, 0.2), 5) +
  stroke('M32 31 H64', darker(color, 0.55), 11) +
  stroke('M33 31 H63', gold, 5) +
  `${sign(mark, 48, 62, 36, '#ffe9a8', 2)}</g>`;

export const present = (paper: string, ribbon: string) =>
  shape('M12 44 H84 V84 Q84 90 78 90 H18 Q12 90 12 84Z', paper, 5) +
  shape('M6 28 H90 V46 H6Z', lighter(paper, 0.2), 5) +
  stroke('M48 30 V88', darker(ribbon, 0.4), 17) +
  stroke('M48 31 V87', ribbon, 12) +
  shape('M48 28 Q20 24 22 10 Q32 0 48 28 Q64 0 74 10 Q76 24 48 28Z', ribbon, 5);

/** At another size than 96, with its corner at x, y. */
export const sized = (thing: string, size: number, x = 0, y = 0): string =>
  `<g transform="translate(${x} ${y}) scale(${size / 96})">${thing}</g>`;
