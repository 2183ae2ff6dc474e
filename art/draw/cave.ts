/** The caves under the fair: a hall of whale bones that leads into the light of its depth. */
import type { Picture } from '../pipeline/recipe';
import { darker, ink, lighter, mix, rod, shape, stroke } from '../rig/ink';
import { down, spot } from './paint';
import { dice, put } from './scenery';

const WIDTH = 750;
const HEIGHT = 1624;
const middle = WIDTH / 2;
/** Where all lines run together. */
const depth = 700;
/** Where walls and ribs stand on the ground. */
const foot = 1300;
const bone = '#f0e6cf';

/** As seen from further away. */
const afar = (share: number, svg: string) =>
  `<g transform="translate(${middle} ${depth}) scale(${share}) translate(${-middle} ${-depth})">${svg}</g>`;
const mirrored = (svg: string) => `${svg}<g transform="translate(${WIDTH}) scale(-1 1)">${svg}</g>`;

/** Rock all around an opening with a ragged edge. */
function rockRing(color: string, seed: number): string {
  const roll = dice(seed);
  const points = Array.from({ length: 34 }, (_, i) => {
    const angle = Math.PI * (1 - i / 33);
    const out = 1 + roll(-0.07, 0.05) * (i % 2 ? 1 : 0.4);
    return `${(middle + 378 * out * Math.cos(angle)).toFixed(1)} ${(800 - 640 * out * Math.sin(angle)).toFixed(1)}`;
  });
  const edge = `M${middle - 378} ${foot} L${points.join(' L')} L${middle + 378} ${foot}`;
  return (
    `<path fill-rule="evenodd" d="M-2000 -2000 H2750 V${foot} H-2000Z ${edge}Z" fill="${color}"/>` +
    `<path d="${edge}" fill="none" stroke="${lighter(color, 0.16)}" stroke-width="9" stroke-opacity=".6"/>`
  );
}

/** Two ribs that meet in a vertebra, and stand in the ground. */
const ribs = (tone: string) =>
  mirrored(
    rod('M386 236 C600 214 716 470 706 800 S 716 1130 668 1296', tone, 34, 7) +
      stroke('M420 236 C590 240 692 480 684 780', lighter(tone, 0.6), 6) +
      `<ellipse cx="668" cy="1306" rx="62" ry="17" fill="${ink}" fill-opacity=".4"/>`,
  ) +
  shape('M326 206 Q375 172 424 206 L414 270 Q375 296 336 270Z', tone, 8) +
  shape('M356 190 Q375 128 394 190Z', tone, 8) +
  stroke('M346 226 Q375 212 404 226', lighter(tone, 0.6), 6);

/** Such a pair on its own, so high, with its foot at 0 0. */
export const whaleRibs = (height: number, tone: string): string => {
  const scale = height / (foot - 130);
  return `<g transform="scale(${scale}) translate(${-middle} ${-foot})">${ribs(tone)}</g>`;
};

function floor(color: string, seed: number): string {
  const roll = dice(seed);
  const sleepers = Array.from({ length: 11 }, (_, i) => {
    const near = ((i + 1) / 11) ** 2.1;
    const [y, half] = [depth + 150 + near * 820, 26 + near * 190];
    return `<rect x="${middle - half}" y="${y}" width="${half * 2}" height="${5 + near * 26}" rx="4" fill="#6b4a35" stroke="${ink}" stroke-width="${1 + near * 4}"/>`;
  });
  const pebbles = Array.from({ length: 40 }, () => {
    const [x, y, r] = [roll(0, WIDTH), roll(1060, 1600), roll(7, 22)];
    return `<ellipse cx="${x}" cy="${y}" rx="${r}" ry="${r * 0.4}" fill="${darker(color, 0.3)}" fill-opacity=".6"/>`;
  });
  const rail = (side: number) =>
    shape(
      `M${middle + side * 15} ${depth + 150} L${middle + side * 150} 1640 H${middle + side * 176} L${middle + side * 20} ${depth + 150}Z`,
      '#b9c0d4',
      4,
    );
  return (
    down(
      [lighter(color, 0.4), color, darker(color, 0.45)],
      (fill) => `<rect y="${depth + 130}" width="${WIDTH}" height="${HEIGHT - depth - 130}" fill="${fill}"/>`,
    ) +
    pebbles.join('') +
    sleepers.join('') +
    rail(-1) +
    rail(1)
  );
}

export interface CaveLook {
  color: string;
  light: string;
  /** What lies on the ground to the left and to the right of the way. */
  things: readonly [left: string, right: string];
}

/** In its own light; windows need it dimmer. */
export function drawCave({ color, light, things }: CaveLook): string {
  const deep = [0.26, 0.38, 0.54, 0.76, 1] as const;
  const halls = deep.map((share, i) => {
    const near = i / (deep.length - 1);
    const tone = mix(mix(bone, light, 0.35), darker(bone, 0.42), near * 0.75);
    return afar(
      share,
      rockRing(mix(mix(color, light, 0.42), darker(color, 0.68), near), i + 3) + (i ? ribs(tone) : ''),
    );
  });
  return (
    `<rect width="${WIDTH}" height="${HEIGHT}" fill="${light}"/>` +
    halls.slice(0, 1).join('') +
    spot(middle, depth, 330, 330, light, 0.9) +
    floor(mix(color, '#8a6f5a', 0.35), 5) +
    halls.slice(1).join('') +
    spot(middle, depth + 40, 420, 460, light, 0.34) +
    put(112, 1372, things[0]) +
    put(640, 1372, things[1])
  );
}

export function cave(path: string, look: CaveLook): Picture {
  const shade = down(
    [
      ['#140d26', 0.62],
      ['#140d26', 0.08],
      ['#140d26', 0.05],
      ['#140d26', 0.1],
      ['#140d26', 0.7],
    ],
    (fill) => `<rect width="${WIDTH}" height="${HEIGHT}" fill="${fill}"/>`,
  );
  return {
    path: `images/windows/${path}`,
    width: WIDTH,
    height: HEIGHT,
    svg: drawCave(look) + shade,
    sheet: path.replaceAll('/', '-'),
    scale: 0.8,
  };
}
