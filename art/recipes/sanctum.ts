/*
 * Draws the sanctum window's pictures as SVG and yields them one by one for the art pipeline.
 * Three landscape tables become tall map backgrounds, each skill of the server's list becomes a
 * buff icon on a card in its quality's colour, and three pieces of interface follow. Two joins
 * hold it together: landscapes meet the window's map points by index, and skills meet their marks
 * by id, so a change in either list has to be matched here.
 */
import { sanctumSkills } from '../../server/content/sanctum';
import { MAP_HEIGHT, mMapPoint } from '../../src/windows/activity/sanctum/mapPoints';
import { type Country, mountainWay } from '../draw/mountainWay';
import { card, cream, down, qualityColors, rounded, type SignName, sign } from '../draw/paint';
import { crystal, deadTree, iceberg, mushroom, pine, rock, stall } from '../draw/scenery';
import type { Border, Picture, Recipe } from '../pipeline/recipe';
import { disc, ink } from '../rig/ink';

const picture = (name: string, width: number, height: number, svg: string, border?: Border): Picture => ({
  path: `images/windows/activity/sanctum/${name}`,
  width,
  height,
  svg,
  border,
});

/**
 * Keyed by `skillUuid`. The recipe looks marks up with `!`, so a skill added to `sanctumSkills`
 * without a line here compiles but hands `sign` undefined.
 */
const marks: Record<number, SignName> = {
  101: 'crossed-swords',
  102: 'checked-shield',
  104: 'fast-arrow',
  105: 'wingfoot',
  107: 'targeting',
  108: 'coffee-cup',
  201: 'falling-star',
  202: 'snowflake-2',
  203: 'candle-light',
  204: 'shield-reflect',
  205: 'bow-arrow',
  206: 'boots',
  207: 'paper-lantern',
  301: 'battery-pack',
  302: 'grasping-claws',
  303: 'musical-notes',
  304: 'pirate-flag',
  305: 'lantern-flame',
  306: 'heart-wings',
};

/** A cave of lava, a hidden altar, a citadel of ice. */
const countries: readonly Country[] = [
  {
    sky: ['#2a0f1c', '#7a2a2c', '#e8743a'],
    crags: '#4a1f2c',
    soil: ['#8a4438', '#4a2430'],
    way: '#d29a6c',
    pond: '#ff9a34',
    things: [
      (roll) => rock(roll(70, 120), '#7a4648'),
      () => crystal(92, '#ff8440'),
      (roll) => deadTree(roll(110, 150), '#2f1820'),
      (roll) => rock(roll(50, 80), '#63383e'),
    ],
  },
  {
    sky: ['#1d1238', '#4a2a6b', '#c06ab0'],
    crags: '#3b2860',
    soil: ['#6f58a0', '#3a2a66'],
    way: '#c3acd8',
    pond: '#58c8e0',
    things: [
      (roll) => mushroom(roll(70, 110), '#e070c0'),
      (roll) => deadTree(roll(120, 160), '#241740'),
      () => crystal(90, '#7fe0ff'),
      (roll) => mushroom(roll(50, 70), '#8f6ff0'),
      (roll) => rock(roll(60, 100), '#6a5896'),
    ],
  },
  {
    sky: ['#2f5fa8', '#7fb8e8', '#e4f5ff'],
    crags: '#5f8fc8',
    soil: ['#e9f5fc', '#a9cfe8'],
    way: '#b3a58f',
    pond: '#4fa8dc',
    things: [
      (roll) => pine(roll(110, 160), '#3f7f7a', '#ffffff'),
      () => iceberg(110),
      () => crystal(90, '#6fc8ff'),
      (roll) => pine(roll(90, 120), '#35706f', '#ffffff'),
      (roll) => rock(roll(60, 90), '#8fa8c4'),
    ],
  },
];

const recipe: Recipe = function* () {
  for (const [i, country] of countries.entries()) {
    // Names count from 1 and indexes from 0: the first country takes `mMapPoint[0]` and the number
    // 7 and becomes `mapBg1` on sheet `sanctum-1`.
    yield {
      ...picture(`mapBg${i + 1}`, 750, MAP_HEIGHT, mountainWay(country, mMapPoint[i]!, 7 + i)),
      sheet: `sanctum-${i + 1}`,
      scale: 1,
    };
  }
  for (const { skillUuid, quality } of sanctumSkills) {
    // Qualities count from 1, so quality 1 takes the colour at index 0.
    const color = qualityColors[quality - 1]!;
    yield picture(`buff/${skillUuid}`, 80, 80, card(80, color, sign(marks[skillUuid]!, 40, 39, 56, cream, 2.4)));
  }
  yield picture('slot', 84, 84, rounded(0, 0, 84, 84, 20, ink) + rounded(5, 5, 74, 74, 16, '#4b4068'));
  yield picture(
    'shelf',
    120,
    100,
    rounded(0, 0, 120, 100, 26, '#1d1433', ' fill-opacity=".72"') +
      rounded(4, 4, 112, 92, 22, 'none', ' stroke="#8a76c8" stroke-width="3"'),
    [34, 34, 34, 34],
  );
  // Both discs have their top at y 7 (50 - 43 and 46 - 39), so the dark one shows as a lip below.
  yield picture(
    'shop',
    96,
    96,
    disc(48, 50, 43, '#2f6f8c', 5) +
      down(['#8fe0ec', '#3fa0c0'], (fill) => disc(48, 46, 39, fill, 0)) +
      `<g transform="translate(48 80) scale(.62)">${stall(100, '#e5533f')}</g>`,
  );
};
export default recipe;
