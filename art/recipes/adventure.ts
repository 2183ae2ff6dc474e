/*
 * Yields the pictures of the tower and the trials: a backdrop for each, the tower's hedge and
 * storey, and an arrow button. Shapes are strings of SVG markup joined together, and what comes
 * later in a string is painted over what comes before. Nothing is drawn until the caller walks
 * through the generator.
 */
import { backdrop } from '../draw/backdrop';
import { landOf } from '../draw/banner';
import { down } from '../draw/paint';
import { bush, dice, lamp, put } from '../draw/scenery';
import type { Picture, Recipe } from '../pipeline/recipe';
import { darker, disc, ink, lighter, shape } from '../rig/ink';

const picture = (path: string, width: number, height: number, svg: string): Picture => ({
  path: `images/windows/activity/${path}`,
  width,
  height,
  svg,
});

/** In front of the tower's foot, so that its storeys come out from behind something. */
function hedge(): string {
  // Both rows take their numbers from this one roll, first a shift and then an extra width for
  // each bush.
  const roll = dice(4);
  const row = (count: number, y: number, width: number, leaf: string) =>
    Array.from({ length: count }, (_, i) =>
      put((780 * (i + 0.5)) / count + roll(-14, 14), y, bush(width + roll(0, 26), leaf)),
    ).join('');
  // Back row, lamps, front row: the order puts the lamps between the bushes. Eight bushes stand
  // about 97 apart, the first around 49.
  const plants =
    row(8, 84, 118, '#3c5a6c') + put(86, 108, lamp(96)) + put(700, 108, lamp(96)) + row(9, 116, 108, '#4a6f76');
  // Its foot is lost in the dark.
  const fading = down(['#fff', '#fff', '#fff', '#000'], (fill) => `<rect width="780" height="112" fill="${fill}"/>`);
  // In a mask white shows and black hides, so the plants vanish where the fill turns black.
  return `<mask id="foot">${fading}</mask><g mask="url(#foot)">${plants}</g>`;
}

/** A storey of the tower from outside: masonry with a wide opening. */
function storey(): string {
  const stone = '#8f86a8';
  const bricks = [0, 1, 2, 3, 4, 5]
    .flatMap((row) =>
      [0, 1].map((side) => {
        // Odd rows sit 4 further left, at -2 and 658 instead of 2 and 662; the view box cuts off
        // what sticks out.
        const x = (side ? 662 : 2) - (row % 2) * 4;
        // Stones are 36 high with gaps of 6. The sixth ends at 256, and the ledge, painted later
        // from 250 on, covers its foot.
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
  yield backdrop('activity/tower/background', landOf(9));
  yield picture('tower/hedge', 780, 112, hedge());
  yield backdrop('activity/trials/background', landOf(5));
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
