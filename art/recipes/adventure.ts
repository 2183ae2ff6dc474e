import { landOf } from '../draw/banner';
import { down } from '../draw/paint';
import { side } from '../draw/scenery';
import type { Picture, Recipe } from '../pipeline/recipe';
import { darker, disc, ink, lighter, shape } from '../rig/ink';

const picture = (path: string, width: number, height: number, svg: string): Picture => ({
  path: `images/windows/activity/${path}`,
  width,
  height,
  svg,
});

/** A landscape behind a whole screen, dim enough to read on. */
function backdrop(path: string, chapter: number): Picture {
  const scale = 1624 / side;
  const veil = down(
    [
      ['#241a3d', 0.6],
      ['#241a3d', 0.3],
      ['#241a3d', 0.75],
    ],
    (fill) => `<rect width="750" height="1624" fill="${fill}"/>`,
  );
  const land = `<g transform="translate(${(750 - 1624) / 2} 0) scale(${scale})">${landOf(chapter)}</g>`;
  return { ...picture(path, 750, 1624, land + veil), sheet: path.replaceAll('/', '-'), scale: 0.6 };
}

/** A storey of the tower from outside: masonry with a wide opening. */
function storey(): string {
  const stone = '#8f86a8';
  const bricks = [0, 1, 2, 3, 4, 5]
    .flatMap((row) =>
      [0, 1].map((side) => {
        const x = (side ? 662 : 2) - (row % 2) * 4;
        return `<rect x="${x}" y="${10 + row * 42}" width="30" height="36" rx="6" fill="${lighter(stone, (row % 3) * 0.09)}"/>`;
      }),
    )
    .join('');
  return (
    `<rect width="690" height="270" rx="14" fill="${ink}"/><rect x="5" y="5" width="680" height="260" rx="10" fill="${darker(stone, 0.18)}"/>${bricks}` +
    `<rect x="0" y="250" width="690" height="20" rx="8" fill="${ink}"/><rect x="4" y="252" width="682" height="13" rx="6" fill="${lighter(stone, 0.25)}"/>`
  );
}

const recipe: Recipe = function* () {
  yield backdrop('tower/background', 9);
  yield backdrop('trials/background', 5);
  yield picture('tower/storey', 690, 270, storey());
  yield picture(
    'trials/arrow',
    76,
    76,
    disc(38, 40, 34, '#2f6fb0', 5) +
      down(['#8fd0ff', '#3f8fe0'], (fill) => disc(38, 37, 30, fill, 0)) +
      shape('M30 20 L52 37 L30 54Z', '#fff6e0', 4),
  );
};
export default recipe;
