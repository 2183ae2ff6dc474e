/*
 * Yields the pictures of the arena and its cross-server sibling, and the tail of a speech bubble.
 * Small helpers build the SVG strings, so that pictures of one kind differ only in colour and
 * mark. The local picture helper puts every path under images/windows; the bubble's tail belongs
 * elsewhere and is therefore written out in full.
 */
import { backdrop } from '../draw/backdrop';
import { crestAt, metals } from '../draw/crest';
import { cream, down, type SignName, sign } from '../draw/paint';
import { chest, openChest, sized } from '../draw/things';
import type { Picture, Recipe } from '../pipeline/recipe';
import { darker, disc, ink, lighter, shape } from '../rig/ink';
import { arena } from './rooms';

const picture = (path: string, width: number, height: number, svg: string): Picture => ({
  path: `images/windows/${path}`,
  width,
  height,
  svg,
});

/**
 * The upper disc is 4 smaller and sits 4 higher, so the two meet at the top and 8 units of the
 * dark one show below as a rim.
 */
const round = (color: string, mark: SignName) =>
  disc(48, 50, 43, darker(color, 0.35), 5) +
  down([lighter(color, 0.35), color], (fill) => disc(48, 46, 39, fill, 0)) +
  sign(mark, 48, 46, 56, cream, 3);

/**
 * File name, colour and mark of each round button; the name becomes the end of the picture's path.
 */
const entries: readonly (readonly [string, string, SignName])[] = [
  ['day', '#f5a81c', 'sun'],
  ['week', '#4d9be8', 'calendar'],
  ['lineup', '#58b35a', 'three-friends'],
  ['log', '#a06a4a', 'scroll-unfurled'],
  ['fund', '#e5533f', 'trophy'],
  ['rank', '#9a5be0', 'podium'],
  ['gifts', '#e0559a', 'present'],
];

const recipe: Recipe = function* () {
  yield backdrop(
    'arena/background',
    arena(['#4fb4ee', '#a8def5', '#fff0c8'], '#c9a070', ['#e5533f', '#3f8fe0', '#f5b53a'], false),
  );
  yield backdrop(
    'arenaCross/background',
    arena(['#1b1f58', '#4a3f8c', '#b06a9c'], '#6f5f9c', ['#8a5be0', '#e0559a', '#3fa8d0'], true),
  );
  for (const [name, color, mark] of entries) yield picture(`arena/${name}`, 96, 96, round(color, mark));
  // At 92 wide in a picture of 96, a chest needs 2 units on the left to stand in the middle. Open
  // and closed chests share colours and measure.
  yield picture('arena/box1', 96, 92, sized(chest('#a8603a', '#ffc53d'), 92, 2, 0));
  yield picture('arena/box3', 96, 92, sized(openChest('#a8603a', '#ffc53d'), 92, 2, 0));
  // Both stars share one outline, so switching between them changes nothing but the colour.
  const star = (color: string) =>
    down([lighter(color, 0.5), color], (fill) =>
      shape('M48 6 L60 34 L91 37 L68 58 L75 88 L48 72 L21 88 L28 58 L5 37 L36 34Z', fill, 6),
    );
  yield picture('arenaCross/star_on', 96, 94, star('#ffc53d'));
  yield picture('arenaCross/star_off', 96, 94, star('#6a6090'));
  // The dark stroke of 22 shows 5 units on either side of the lighter one of 12. A dash and its
  // gap take 114 of a circumference of about 917: eight rounds, and a remnant of 5 that joins the
  // first dash.
  yield picture(
    'arenaCross/ring',
    330,
    330,
    `<circle cx="165" cy="165" r="146" fill="#241a3d" fill-opacity=".6" stroke="${ink}" stroke-width="22"/>` +
      '<circle cx="165" cy="165" r="146" fill="none" stroke="#8a7bd8" stroke-width="12" stroke-dasharray="90 24"/>',
  );
  // Shifting by 8 centres a crest of 104 in a width of 120.
  yield picture(
    'arenaCross/banner',
    120,
    104,
    `<g transform="translate(8 0)">${crestAt({ metal: metals[3], mark: 'lightning-storm', pomp: 4 }, 104)}</g>`,
  );
  // The top 4 units are a bar of ink that the border keeps unstretched; the tip points down, at 27
  // of 30.
  yield {
    path: 'images/kit/bubble_tail',
    width: 44,
    height: 30,
    border: [0, 4, 0, 0],
    svg: `${shape('M3 0 H41 L22 27Z', '#7a5fd0', 5)}<rect width="44" height="4" fill="${ink}"/>`,
  };
};
export default recipe;
