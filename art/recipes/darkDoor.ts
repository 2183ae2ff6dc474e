/*
 * Draws the pictures of the dark activity windows as SVG strings, each with its size and output
 * path. One night landscape is built by a single helper and used twice: as a square land, and
 * scaled up as the tall window background under a dark veil. The smaller icons and frames are made
 * from lists whose order decides the number in the file name. No state is kept between pictures,
 * so they can be yielded in another order without changing how they look.
 */
import { card, cream, down, night, rounded, type SignName, sign, spot } from '../draw/paint';
import {
  crags,
  deadTree,
  type dice,
  feet,
  ground,
  mist,
  moon,
  put,
  rock,
  scatter,
  seamless,
  side,
  sky,
  stars,
} from '../draw/scenery';
import type { Picture, Recipe } from '../pipeline/recipe';
import { darker, disc, ink, lighter, shape, stroke } from '../rig/ink';

const picture = (name: string, width: number, height: number, svg: string): Picture => ({
  path: `images/windows/activity/dark/${name}`,
  width,
  height,
  svg,
});

/** A ring of old stone with the night behind it. */
const gate = (height: number): string =>
  `<g transform="scale(${height / 300})">${spot(0, -150, 220, 230, '#b04aff', 0.55)}` +
  `<ellipse cx="0" cy="4" rx="130" ry="22" fill="#120a20" opacity=".6"/>` +
  shape(
    'M-120 0 V-170 Q-120 -300 0 -300 Q120 -300 120 -170 V0 H78 V-166 Q78 -256 0 -256 Q-78 -256 -78 -166 V0Z',
    '#5a4f7c',
    7,
  ) +
  down(
    ['#ff7ae0', '#7a2fd0', '#1a0a38'],
    (fill) => `<path d="M-74 0 V-166 Q-74 -252 0 -252 Q74 -252 74 -166 V0Z" fill="${fill}"/>`,
  ) +
  [-40, 0, 40]
    .map((x, i) => stroke(`M${x} -${40 + i * 20} Q${x + 24} -${110 + i * 10} ${x - 8} -${170 + i * 8}`, '#ffc8ff', 5))
    .join('') +
  [-99, 99]
    .map((x) => `<circle cx="${x}" cy="-110" r="11" fill="#ff9af0"/><circle cx="${x}" cy="-60" r="8" fill="#ff9af0"/>`)
    .join('') +
  '</g>';

/**
 * The sky and the far crags both take horizon + 40, which is feet - 110, so they move together;
 * the nearer layers are tied to feet directly.
 */
const horizon = feet - 150;
/**
 * Later strings paint over earlier ones, so the order runs from far to near. The things passed in
 * stand before the trees and rocks, but the mist and the ground are laid over them.
 */
const wasteland = (things: string): string =>
  sky(['#150a2c', '#3a1f5c', '#7a3f7c', '#c0607a'], horizon + 40) +
  stars(90, 380, 8) +
  put(360, 260, moon(58, '#ffd0d8')) +
  crags(horizon + 40, 300, '#33204f', 5, 9) +
  crags(feet - 70, 190, '#2a1a44', 11, 8) +
  seamless(
    scatter(
      6,
      4,
      () => feet - 60,
      (i, roll: ReturnType<typeof dice>) =>
        i % 2 ? deadTree(roll(180, 260), '#1c1030') : rock(roll(80, 150), '#4a3868'),
    ),
  ) +
  things +
  mist(feet - 120, '#b06ad0', 0.35, 5) +
  ground({ grass: '#3f2f5c', way: '#7a6494', near: '#251a3c', stone: '#5f5080', tuft: '#5a4480' }, 41);

/**
 * The place in the list is the file number: broadsword becomes equip/1 and knight-banner equip/7,
 * so a new sign belongs at the end.
 */
const equips: readonly SignName[] = [
  'broadsword',
  'checked-shield',
  'visored-helm',
  'gauntlet',
  'boots',
  'horseshoe',
  'knight-banner',
];
const grades = ['#5a5070', '#58b35a', '#4a8fe0', '#a05be6', '#f5a81c'];
/**
 * Signs and colours are paired by index, and the non-null mark hides a missing colour, so a sixth
 * track needs a sixth colour too.
 */
function* hub(): Iterable<Picture> {
  const tracks: readonly SignName[] = ['three-friends', 'anvil', 'cloud-ring', 'spell-book', 'crown'];
  for (const [i, mark] of tracks.entries()) {
    yield picture(
      `commander/commander_icon_${i + 1}`,
      96,
      96,
      card(96, ['#3f8fe0', '#8d869b', '#4fb0c0', '#9a5be0', '#f5a81c'][i]!, sign(mark, 48, 47, 66, cream, 3)),
    );
  }
  // The inner corner radius is the outer one less the edge, 24 - 5 = 19, which keeps the dark edge
  // evenly thick round the corners.
  yield picture(
    'ui/ui_hero_bg_1',
    120,
    150,
    rounded(0, 0, 120, 150, 24, ink) + down(['#7a66b8', '#43356c'], (fill) => rounded(5, 5, 110, 140, 19, fill)),
  );
  yield picture('ui/ui_hero_bg_0', 120, 150, rounded(0, 0, 120, 150, 24, ink) + rounded(5, 5, 110, 140, 19, '#4b4560'));
}

/**
 * The darker disc reaches from 7 to 93 and the lighter one from 7 to 85, so 8 units of shade show
 * at the foot and none at the top.
 */
const round = (color: string, mark: SignName) =>
  disc(48, 50, 43, darker(color, 0.35), 5) +
  down([lighter(color, 0.35), color], (fill) => disc(48, 46, 39, fill, 0)) +
  sign(mark, 48, 46, 56, cream, 3);

const recipe: Recipe = function* () {
  yield* hub();
  yield {
    path: 'images/windows/mainBg/bg_dark',
    sheet: 'land-bg_dark',
    scale: 1,
    width: side,
    height: side,
    svg: wasteland(put(900, feet - 40, gate(330))),
  };
  // The gate stands where the hub's panels leave room for it.
  const scale = 1.6;
  const veil = down(
    [
      ['#150a2c', 0.25],
      ['#150a2c', 0.15],
      ['#150a2c', 0.75],
    ],
    (fill) => `<rect width="750" height="1624" fill="${fill}"/>`,
  );
  // The gate lands in the middle: 1155 / 1.6 is its place in the scene, and scaling and shifting
  // give 1155 - 780 = 375, half of 750. The veil stays outside the scaled group because it is
  // already in window units.
  yield {
    ...picture(
      'background',
      750,
      1624,
      `<g transform="translate(-780 0) scale(${scale})">${wasteland(put(1155 / scale, feet - 24, gate(170)))}</g>${veil}`,
    ),
    sheet: 'dark-background',
    scale: 0.6,
  };
  for (const [i, mark] of equips.entries()) yield picture(`equip/${i + 1}`, 72, 72, sign(mark, 36, 36, 62, cream, 3));
  for (const [i, color] of grades.entries()) yield picture(`equip/ui_DE${i}`, 76, 76, card(76, color, ''));
  yield picture(
    'skill/frame',
    146,
    146,
    disc(73, 75, 68, ink, 0) +
      down(['#ffe27a', '#c98a2a'], (fill) => disc(73, 73, 64, fill, 0)) +
      disc(73, 73, 54, night, 0),
  );
  yield picture('quartermaster', 96, 96, round('#a06a4a', 'anvil-impact'));
  yield picture('sweep', 96, 96, round('#4d9be8', 'fast-forward-button'));
  yield {
    path: 'images/windows/fight/skull',
    width: 56,
    height: 56,
    svg: sign('horned-skull', 28, 28, 52, '#ffd0e8', 3),
  };
};
export default recipe;
