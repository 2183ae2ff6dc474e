/** Ways back into the game, and what the makers have for their players beside it. */
import { cream, down, emoji, gold, plate, rounded, shiny, sign, spot } from '../draw/paint';
import { present, sized } from '../draw/things';
import type { Picture, Recipe } from '../pipeline/recipe';
import { disc, ink } from '../rig/ink';

const picture = (name: string, width: number, height: number, svg: string): Picture => ({
  path: `images/windows/main/host_${name}`,
  width,
  height,
  svg,
});

/** A phone's page with its apps; ours shines among them. */
const phone = (at: number) =>
  rounded(150, 8, 240, 204, 24, ink) +
  down(['#8fd0ff', '#5a8fe0'], (fill) => rounded(157, 15, 226, 190, 18, fill)) +
  [0, 1, 2, 3, 4, 5]
    .map((i) => {
      // Six tiles in three columns and two rows, counted from the upper left. Columns start at
      // 172, 242 and 312, rows at 34 and 112, so slot 4 lands at 242, 112, and the last tile ends
      // at 368, inside the screen's right edge at 383.
      const x = 172 + (i % 3) * 70;
      const y = 34 + Math.floor(i / 3) * 78;
      // The gold tile is 60 wide against 56 and starts 2 earlier, so it stays centred on its slot;
      // the glow comes first to lie beneath it.
      return i === at
        ? spot(x + 28, y + 28, 54, 54, '#fff3a8') +
            plate(60, 60, 16, gold, { x: x - 2, y: y - 2 }) +
            sign('lantern', x + 28, y + 26, 42)
        : rounded(x, y, 56, 56, 15, '#ffffff', ' opacity=".45"');
    })
    .join('');

/**
 * The glow is put before the inner drawing because SVG paints later elements over earlier ones.
 */
const badge = (color: string, inner: string) => spot(120, 110, 118, 108, color, 0.6) + inner;

const recipe: Recipe = function* () {
  yield picture('desktop', 540, 220, phone(4) + sized(present('#e5533f', '#ffd35c'), 96, 400, 106));
  yield picture(
    'sidebar',
    540,
    220,
    phone(0) + shiny('plain-arrow', 112, 66, 70, gold, 5) + sized(present('#4d9be8', '#ffd35c'), 96, 400, 106),
  );
  yield picture('record', 96, 96, disc(48, 48, 42, '#fffaf0', 5) + disc(48, 48, 24, '#e5484d', 4));
  yield picture('shield', 240, 220, badge('#9ad4ff', shiny('checked-shield', 120, 110, 190, '#4d9be8', 8)));
  // The middle star is larger and higher, 116 at 84 against 88 at 124, which makes an arch of the
  // three.
  yield picture(
    'review',
    240,
    220,
    badge(
      '#ffe08a',
      [46, 120, 194].map((x, i) => shiny('round-star', x, i === 1 ? 84 : 124, i === 1 ? 116 : 88, gold, 6)).join(''),
    ),
  );
  yield picture('survey', 240, 220, badge('#d9c2ff', emoji('memo', 120, 110, 176, 6)));
  yield picture(
    'club',
    560,
    230,
    plate(560, 230, 36, '#58bf4a', { line: 6, lip: 12 }) +
      rounded(22, 20, 516, 178, 22, '#fff', ' opacity=".14"') +
      sign('three-friends', 200, 108, 160, cream, 6) +
      sized(present('#e5533f', '#ffd35c'), 130, 350, 42),
  );
};
export default recipe;
