/** The canyon that the guilds fight for, seen from above: strips that go on in each other. */
import { darker, lighter, mix } from '../rig/ink';
import { forts, parapet } from './forts';
import { down, spot } from './paint';
import {
  bush,
  crags,
  crystal,
  dice,
  feet,
  flipped,
  ground,
  house,
  lamp,
  palm,
  put,
  rock,
  sky,
  sun,
  tuft,
} from './scenery';

/**
 * The strip's own coordinates run from 0 to this width; the margin lies outside them, so x goes
 * from -125 to 875.
 */
export const canyonWidth = 750;
/** What broad screens show of the rocks on either side. */
export const canyonMargin = 125;
/**
 * Every way enters or leaves a strip at this x, which is also where `fork` starts and ends, so
 * that the trail runs on from one strip into the next.
 */
const centre = canyonWidth / 2;
const sand = '#e9c48a';
const stone = '#b9694a';
const trail = '#f7e2b4';
/**
 * Base inset of the walls. A cliff stacks four of them at 70, 56, 38 and 18, the widest first, so
 * that each later one leaves a band of the earlier ones showing.
 */
const EDGE = 46;

/** A rock wall along the left side; where strips meet, all of them stand equally far in. */
function wall(height: number, seed: number, inset: number, color: string): string {
  const roll = dice(seed);
  // One step for about every 34 units: a height of 500 gives 15 steps and 16 points, some 33
  // apart. The height must be at least 17, or there would be no step to divide by.
  const steps = Math.round(height / 34);
  const points = Array.from({ length: steps + 1 }, (_, i) => {
    // The first and last points keep the bare inset without a roll. This is what lets a strip's
    // wall meet that of the next one, whatever their seeds are.
    const isEnd = i === 0 || i === steps;
    return `${(isEnd ? inset : inset + roll(-16, 22)).toFixed(1)} ${((height * i) / steps).toFixed(1)}`;
  });
  // The shape is closed far out at the margin, so broad screens see solid rock there.
  return `<path d="M${-canyonMargin} 0 L${points.join(' L')} L${-canyonMargin} ${height}Z" fill="${color}"/>`;
}

/** From the shadow at its foot up to the sunny top. */
const cliff = (height: number, seed: number): string =>
  wall(height, seed, EDGE + 24, mix(sand, '#8a5238', 0.45)) +
  wall(height, seed, EDGE + 10, darker(stone, 0.35)) +
  wall(height, seed + 1, EDGE - 8, stone) +
  wall(height, seed + 2, EDGE - 28, lighter(stone, 0.25));

/**
 * The right side is the left one mirrored: x becomes 750 - x, so an inset of 56 lands at 694. Its
 * seeds start 5 higher, clear of the three that the left side uses, and the two sides differ.
 */
const cliffs = (height: number, seed: number): string =>
  `${cliff(height, seed)}<g transform="translate(${canyonWidth}) scale(-1 1)">${cliff(height, seed + 5)}</g>`;

/**
 * Begins at y 0 and spans the margins too; whoever needs it lower has to move it.
 */
const across = (height: number, fill: string): string =>
  `<rect x="${-canyonMargin}" width="${canyonWidth + 2 * canyonMargin}" height="${height}" fill="${fill}"/>`;

/** Trodden by many feet, from one strip into the next. */
const ways = (d: string): string =>
  [
    [mix(trail, '#9a6a3c', 0.4), 46],
    [trail, 36],
  ]
    .map(
      ([color, width]) =>
        `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round"/>`,
    )
    .join('') +
  `<path d="${d}" fill="none" stroke="#d9b078" stroke-width="4" stroke-dasharray="3 17" stroke-linecap="round"/>`;

function floor(height: number, seed: number): string {
  const roll = dice(seed);
  // Middles keep 24 away from the upper and lower edge while a patch is at most 15 high to either
  // side, so none is cut where two strips meet.
  const patches = Array.from(
    { length: 16 },
    () =>
      `<ellipse cx="${roll(90, 660).toFixed(0)}" cy="${roll(24, height - 24).toFixed(0)}" rx="${roll(16, 52).toFixed(0)}" ry="${roll(6, 15).toFixed(0)}" fill="${roll(0, 1) > 0.5 ? lighter(sand, 0.3) : darker(sand, 0.1)}" fill-opacity=".6"/>`,
  ).join('');
  return `${across(height, sand)}${patches}`;
}

/**
 * The place is where the thing's foot stands, and its shadow is centred there.
 */
type Thing = readonly [x: number, y: number, svg: string];
/**
 * Sorts a copy by y, as the lists are shared constants. What stands further down is drawn later
 * and covers what is behind it, so the order within a list only matters for equal y.
 */
const things = (list: readonly Thing[]): string =>
  [...list]
    .sort(([, a], [, b]) => a - b)
    .map(
      ([x, y, svg]) =>
        `<ellipse cx="${x}" cy="${y}" rx="34" ry="8" fill="#7a4a2c" fill-opacity=".28"/>${put(x, y, svg)}`,
    )
    .join('');

/**
 * Drawn for a size of 100 and scaled. The same line is stroked dark at 30 and then light at 20,
 * which leaves an outline of 5 on each side.
 */
const cactus = (size: number): string =>
  `<g transform="scale(${size / 100})" fill="none" stroke-linecap="round" stroke-linejoin="round">${[
    ['#2c6a48', 30],
    ['#55a86a', 20],
  ]
    .map(
      ([color, width]) =>
        `<path d="M0 -4 V-88 M0 -32 H-30 V-62 M0 -46 H28 V-74" stroke="${color}" stroke-width="${width}"/>`,
    )
    .join('')}</g>`;

/** Five fields on either side of the way. */
const fork =
  'M375 0 V120 M375 112 Q250 96 125 170 M375 112 Q500 96 625 170 M375 112 Q330 250 243 390 M375 112 Q420 250 507 390 M243 390 Q330 470 375 500 M507 390 Q420 470 375 500';

/**
 * Indexed by the variant of `canyonMiddle`. These places are fixed and do not follow its height,
 * and neither does `fork`, which ends at y 500: the trail only meets the next strip exactly if the
 * strip is 500 high.
 */
const middles: readonly (readonly Thing[])[] = [
  [
    [372, 316, rock(84, '#c98a5c')],
    [410, 326, tuft(13, '#8fa84e')],
    [92, 320, rock(74, '#c98a5c')],
    [668, 340, cactus(92)],
    [120, 470, tuft(14, '#8fa84e')],
    [640, 480, bush(64, '#7fa84a')],
    [250, 54, tuft(13, '#8fa84e')],
    [540, 48, rock(46, '#b9805a')],
  ],
  [
    [374, 296, rock(96, '#c98a5c')],
    [410, 306, tuft(13, '#8fa84e')],
    [96, 346, cactus(104)],
    [664, 322, flipped(palm(140))],
    [112, 478, bush(60, '#7fa84a')],
    [650, 470, rock(52, '#b9805a')],
    [214, 50, rock(40, '#b9805a')],
    [520, 56, tuft(14, '#8fa84e')],
  ],
];

/** The same canyon from a rider's height; `holder` looks over the parapet of a fort, with his shoulders at 0 0. */
export const canyonView = (holder: string): string =>
  sky(['#3a2a68', '#b0587a', '#f59a62', '#ffe0a0'], feet) +
  put(860, feet - 250, sun(70, '#fff3c0', '#ffb070')) +
  crags(feet - 150, 300, '#9a5058', 31, 7) +
  crags(feet - 70, 170, '#b9694a', 44, 9) +
  ground({ grass: '#d99a62', way: '#f0cf98', near: '#c98450', stone: '#b97a50', tuft: '#9aa84e' }, 37) +
  put(610, feet - 40, cactus(86)) +
  put(890, feet + 4, put(0, -parapet, holder) + forts[3]!(), 1.5);

/** A part of the canyon with five fields; there are two of them. */
export const canyonMiddle = (height: number, variant: 0 | 1): string =>
  floor(height, 3 + variant) + ways(fork) + cliffs(height, 11 + 20 * variant) + things(middles[variant]!);

/** Where it ends: the king's field below the evening sky. */
export function canyonHead(height: number): string {
  // The cliffs are moved down to 230 and are 230 shorter than the strip, so they still end exactly
  // at its lower edge, at the inset where the next strip takes over.
  const horizon = 250;
  // `x` and `width` measure the foot, `tall` the height above the horizon. With 60, 200 and 70 the
  // foot runs from 60 to 260 at y 280, and the top from 88 at y 180 to 228 at y 190. The second
  // path is the sunlit band under that top.
  const mesa = (x: number, width: number, tall: number, color: string) =>
    `<path d="M${x} ${horizon + 30} L${x + width * 0.14} ${horizon - tall} L${x + width * 0.84} ${horizon - tall + 10} L${x + width} ${horizon + 30}Z" fill="${color}"/><path d="M${x + width * 0.14} ${horizon - tall} L${x + width * 0.84} ${horizon - tall + 10} L${x + width * 0.87} ${horizon - tall + 28} L${x + width * 0.11} ${horizon - tall + 22}Z" fill="${lighter(color, 0.3)}"/>`;
  // The order matters: the sky hides the upper part of the floor, and the curved sand comes after
  // the mesas to bury their feet, which reach 30 below the horizon.
  return (
    floor(height, 9) +
    down(['#2c1f4a', '#7a4480', '#f08a5a', '#ffd08a'], (fill) => across(horizon + 4, fill)) +
    spot(centre, horizon, 300, 120, '#fff0b0', 0.8) +
    mesa(60, 200, 70, '#a85a5c') +
    mesa(470, 240, 92, '#a85a5c') +
    mesa(-140, 290, 120, '#8a4650') +
    mesa(620, 290, 130, '#8a4650') +
    `<path d="M${-canyonMargin} ${horizon + 2} Q${centre} ${horizon - 22} ${canyonWidth + canyonMargin} ${horizon + 2} V${horizon + 40} H${-canyonMargin}Z" fill="${sand}"/>` +
    ways(`M${centre} 430 V${height}`) +
    spot(centre, 420, 250, 84, '#fff0c0', 0.75) +
    `<g transform="translate(0 ${horizon - 20})">${cliffs(height - horizon + 20, 51)}</g>` +
    things([
      [150, 470, lamp(150)],
      [600, 470, flipped(lamp(150))],
      [128, 360, crystal(84, '#c07aff')],
      [628, 352, crystal(96, '#c07aff')],
      [190, 560, rock(60, '#c98a5c')],
      [580, 556, bush(64, '#7fa84a')],
    ])
  );
}

/** Where it opens: the camp of those who still learn. */
export const canyonFoot = (height: number): string =>
  floor(height, 17) +
  ways(`M${centre} 0 V240`) +
  spot(centre, 250, 230, 90, '#fff0c0', 0.7) +
  cliffs(height, 71) +
  things([
    [140, 190, house(120, 120, '#fff0d8', '#c8563f', { seed: 3 })],
    [612, 196, house(130, 116, '#f6e2c4', '#4f83c0', { seed: 5 })],
    [84, 350, palm(130)],
    [676, 356, flipped(palm(124))],
    [226, 400, bush(70, '#7fa84a')],
    [540, 404, cactus(80)],
  ]);
