import { darker, disc, ink, lighter, shape, stroke } from '../rig/ink';
import { cream, down, rounded, type SignName, sign, spot } from './paint';

/** From bronze to starlight: what ranks are made of. */
export const metals = ['#c98354', '#b5c2d6', '#f5b52e', '#4fc3d9', '#b06ff0', '#f0566a'] as const;

export interface Crest {
  metal: string;
  mark: SignName;
  /** 0 is a plain shield; then laurels, wings and a crown are added. */
  pomp?: number;
}

/** A badge of rank in a square of 120. */
export function crest({ metal, mark, pomp = 0 }: Crest): string {
  const wing = (side: number) =>
    [0, 1, 2]
      .map((i) => {
        const y = 34 + i * 15;
        return shape(
          `M60 ${y + 10} L${60 + side * (56 - i * 8)} ${y - 12 + i * 3} L${60 + side * (50 - i * 8)} ${y + 10}Z`,
          lighter(metal, 0.55),
          4,
        );
      })
      .join('');
  const leaves = (side: number) =>
    [0, 1, 2, 3]
      .map((i) => {
        const turn = side * (38 + i * 26);
        return `<g transform="rotate(${-turn} 60 60)">${shape('M60 104 Q70 110 60 120 Q50 110 60 104Z', '#7fc85a', 3)}</g>`;
      })
      .join('');
  const shield = 'M60 12 L98 24 V58 Q96 92 60 110 Q24 92 22 58 V24Z';
  return (
    (pomp > 2 ? spot(60, 60, 60, 60, lighter(metal, 0.3), 0.8) : '') +
    (pomp > 1 ? wing(-1) + wing(1) : '') +
    (pomp > 0 ? leaves(-1) + leaves(1) : '') +
    down([lighter(metal, 0.6), metal, darker(metal, 0.25)], (fill) => shape(shield, fill, 5)) +
    `<path d="M60 24 L88 33 V58 Q86 83 60 97 Q34 83 32 58 V33Z" fill="${darker(metal, 0.5)}"/>` +
    stroke('M60 24 L88 33 V58 Q86 83 60 97 Q34 83 32 58 V33Z', lighter(metal, 0.4), 2.5) +
    sign(mark, 60, 59, 46, cream, 2.4) +
    (pomp > 3 ? shape('M38 18 L34 0 L48 9 L60 -4 L72 9 L86 0 L82 18Z', '#ffd24a', 4) : '')
  );
}
/** The same at another size; the crown needs some room above. */
export const crestAt = (look: Crest, size: number): string =>
  `<g transform="scale(${size / 128}) translate(4 8)">${crest(look)}</g>`;

/** Metal and ribbon of the best three. */
export const medals = [
  ['#ffc53d', '#e8453c'],
  ['#c9d3e2', '#4d9be8'],
  ['#e0935a', '#58a44c'],
] as const;

/** In a square of 72, without its number. */
export function medal(place: number): string {
  const [metal, band] = medals[place - 1]!;
  return (
    shape('M20 34 L12 68 L26 60 L34 70 L38 40Z M52 34 L60 68 L46 60 L38 70 L34 40Z', band, 4) +
    disc(36, 30, 27, darker(metal, 0.25), 5) +
    down([lighter(metal, 0.5), metal], (fill) => disc(36, 29, 21, fill, 0))
  );
}

/** A list row that stretches: a frame in the place's colour around paper. */
export const rankRow = (color: string, inside: string): string =>
  rounded(0, 0, 96, 96, 24, ink) +
  rounded(4, 4, 88, 88, 20, darker(color, 0.2)) +
  rounded(4, 4, 88, 82, 20, color) +
  rounded(9, 9, 78, 71, 15, inside);

/** A small stretching plate behind numbers. */
export const numberPlate = (color: string): string =>
  rounded(0, 0, 60, 44, 16, darker(color, 0.3)) + rounded(2, 3, 56, 39, 14, color);

export const stretch = (edge: number) => [edge, edge, edge, edge] as const;
