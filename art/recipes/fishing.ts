/*
 * Draws the pictures of the fishing windows as SVG strings and yields them one at a time, each
 * with a path, a size and, where given, a sheet, scale or border. One table of shores feeds the
 * backgrounds, the cards and most banners, so a fishery shows the same stretch of land wherever it
 * appears. Small helpers return bare SVG fragments, and the generator at the end wraps them into
 * pictures. Many file numbers come from positions in the tables, so reordering a table gives
 * existing paths other pictures.
 */
import { banner as draw } from '../draw/banner';
import { card, cream, down, type EmojiName, emoji, plate, qualityColors, rounded, spot } from '../draw/paint';
import { feet, side, water } from '../draw/scenery';
import { anyOf, catches } from '../fish/catalogue';
import type { Border, Picture, Recipe } from '../pipeline/recipe';
import { darker, disc, ink, lighter, moved, rod, shape, stroke } from '../rig/ink';
import { chapters } from './landscapes';

const picture = (name: string, width: number, height: number, svg: string, border?: Border): Picture => ({
  path: `images/windows/fishing/${name}`,
  width,
  height,
  svg,
  border,
});

/** Each fishery lies before the land of a chapter: which one, from where it is seen, and its water. */
const shores: readonly (readonly [chapter: number, left: number, waters: readonly string[], glint?: string])[] = [
  [0, 606, ['#6cc4e0', '#2f8fc0', '#1f5f96', '#173f70']],
  [2, 360, ['#8fcfae', '#4a9a92', '#2b6a72', '#1b4656'], '#fff6c8'],
  [3, 120, ['#7fcdec', '#3b93cc', '#2566a0', '#183f74']],
  [4, 200, ['#8ad0a0', '#3f8f78', '#24605c', '#173f46'], '#efffc8'],
  [5, 420, ['#e0a4b0', '#7f78b4', '#45508c', '#2a2f62'], '#ffe9c8'],
  [7, 90, ['#b8e6f4', '#6ab4dc', '#3f7ab4', '#28508a']],
  [9, 500, ['#a48ac8', '#5f4a90', '#3a2b66', '#221740'], '#d8c8ff'],
];
const SHORE = 470;
const HEIGHT = 1624;

const shore = (chapter: number, left: number): string => {
  // Only the first two layers of the chapter are used. The shift puts the line y = feet at 470 +
  // 66 = 536, so water painted afterwards from SHORE laps over the foot of the land. A chapter
  // number in shores needs an entry in chapters, or this call throws.
  const [far, middle] = chapters[chapter]!();
  return `<g transform="translate(${-left} ${SHORE + 66 - feet})">${far}${middle}</g>`;
};

/** Planks that run towards the water, with the posts that carry them. */
function pier(): string {
  const wood = '#b98a58';
  // Half the pier's width at height y, measured from the middle at x = 300: 150 at y = 20 and
  // about 286 at y = 344, which matches the corners of the shadow.
  const edge = (y: number) => 150 + (y - 20) * 0.42;
  const planks = Array.from({ length: 12 }, (_, i) => {
    // Planks are 25 deep and start every 27; the last one ends at 342, just inside the picture's
    // height of 346.
    const y = 20 + i * 27;
    const [top, foot] = [edge(y), edge(y + 25)];
    // Every third plank is dark and the others go by odd and even: dark, plain, light, dark,
    // light, plain, then the row repeats.
    const tone = i % 3 ? (i % 2 ? wood : lighter(wood, 0.16)) : darker(wood, 0.1);
    return `<path d="M${300 - top} ${y} H${300 + top} L${300 + foot} ${y + 25} H${300 - foot}Z" fill="${tone}" stroke="${darker(wood, 0.5)}" stroke-width="3"/>`;
  }).join('');
  const post = (x: number, y: number) =>
    rod(`M${x} ${y} V${y - 46}`, darker(wood, 0.35), 20, 5) + disc(x, y - 48, 12, lighter(wood, 0.1), 5);
  return (
    `<path d="M150 22 H450 L586 344 H14Z" fill="#150d24" opacity=".45" transform="translate(0 12)"/>${planks}` +
    [
      [130, 66],
      [470, 66],
      [86, 190],
      [514, 190],
    ]
      .map(([x, y]) => post(x!, y!))
      .join('') +
    moved(emoji('bucket', 0, 0, 84, 4), 430, 150) +
    moved(emoji('tropical-fish', 0, 0, 40, 3), 430, 110, -30)
  );
}

const buttons: Record<string, readonly [color: string, thing: EmojiName]> = {
  card: ['#f0a63a', 'ticket'],
  scene: ['#4f9fd8', 'world-map'],
  dex: ['#8a6be0', 'open-book'],
  tool: ['#4fa86a', 'fishing-pole'],
  shop: ['#e0703f', 'shopping-bags'],
  shelf: ['#3fb0c0', 'tropical-fish'],
  order: ['#c98a4b', 'scroll'],
  help: ['#7a6a9a', 'ring-buoy'],
};

const tools: EmojiName[] = ['fishing-pole', 'ring-buoy', 'hook', 'thread'];
const tiers = ['#8f9bb4', ...qualityColors];

/** A tool before the light of its tier, with a pip for each. */
const toolOf = (tool: number, tier: number): string => {
  const color = tiers[tier - 1]!;
  // The pips stay centred on x = 60 for any tier: tier 3 puts them at 45, 60 and 75, tier 2 at
  // 52.5 and 67.5.
  const pips = Array.from({ length: tier }, (_, i) =>
    disc(60 + (i - (tier - 1) / 2) * 15, 108, 5.5, '#ffe9a8', 3.5),
  ).join('');
  return spot(60, 56, 56, 56, lighter(color, 0.3), 0.95) + emoji(tools[tool]!, 60, 54, 88, 4) + pips;
};

const paperOf = (color: string) =>
  plate(200, 92, 18, '#fff1d2', { line: 4, lip: 5 }) +
  rounded(6, 6, 12, 76, 6, color) +
  rounded(8, 8, 5, 70, 3, lighter(color, 0.5));

const banner = (group: number): string => {
  // Group 1 belongs to no shore and gets a row of things instead. Group 2 takes shores[0], so
  // group 8 takes the last of the seven.
  const scene = group === 1 ? '' : shore(shores[group - 2]![0], shores[group - 2]![1]);
  // The frame keeps 4 from the edges, so the outer 3.5 of its ink line still fits the picture.
  const frame = 'M20 4 H600 Q616 4 616 20 V140 Q616 156 600 156 H20 Q4 156 4 140 V20 Q4 4 20 4Z';
  // The scene is scaled first and lifted afterwards: the land's foot at 536 lands at 536 * 0.84 -
  // 330, about 120, near the lower edge of the frame. The group number in the ids keeps banners
  // from sharing a clip or gradient if they stand in one document.
  const picture = scene
    ? `<clipPath id="b${group}"><path d="${frame}"/></clipPath><g clip-path="url(#b${group})"><g transform="translate(0 -330) scale(.84)">${scene}</g></g>`
    : down(['#8a6aa8', '#5a4484'], (fill) => `<path d="${frame}" fill="${fill}"/>`) +
      (['hiking-boot', 'red-paper-lantern', 'duck', 'anchor', 'compass'] as const)
        .map((thing, i) => moved(emoji(thing, 0, 0, 76, 3), 250 + i * 78, 84 - (i % 2) * 14, i * 9 - 16))
        .join('');
  return (
    picture +
    `<linearGradient id="n${group}"><stop stop-color="#1d1236" stop-opacity=".82"/><stop offset=".7" stop-color="#1d1236" stop-opacity="0"/></linearGradient><path d="${frame}" fill="url(#n${group})"/>` +
    `<path d="${frame}" fill="none" stroke="${ink}" stroke-width="7"/><path d="${frame}" fill="none" stroke="#ffd98a" stroke-width="2.5"/>`
  );
};

const helps: readonly (readonly [string, EmojiName[]])[] = [
  ['#5fa8dc', ['fishing-pole', 'ring-buoy', 'hook']],
  ['#e0a04a', ['scroll', 'tropical-fish', 'coin']],
  ['#8a6be0', ['ticket', 'bread', 'sparkles']],
  ['#4fa86a', ['world-map', 'frog', 'crab']],
];

const recipe: Recipe = function* () {
  for (const [i, [chapter, left, waters, glint]] of shores.entries()) {
    yield {
      ...picture(`bg_${i + 1}`, 750, HEIGHT, shore(chapter, left) + water(SHORE, HEIGHT, waters, 11 + i, glint)),
      sheet: `fishing-bg-${i + 1}`,
      scale: 1,
    };
    // At a scale of .64 the card's 480 by 560 show 750 by 875 of the scene, so water down to 880
    // reaches past the lower edge.
    yield {
      ...picture(
        `card_${i + 1}`,
        480,
        560,
        `<g transform="scale(.64)">${shore(chapter, left)}${water(SHORE, 880, waters, 11 + i, glint)}</g>`,
      ),
      sheet: 'fishing-cards',
      scale: 1,
    };
  }
  for (let group = 1; group <= shores.length + 1; group++) {
    yield { ...picture(`dex/banner_${group}`, 620, 160, banner(group)), sheet: 'fishing-cards', scale: 1 };
  }
  const [far, middle] = chapters[0]!();
  // The size and the svg come from draw here, so the path is written out in full.
  yield {
    path: 'images/windows/fishing/banner_card',
    sheet: 'fishing-cards',
    ...draw({
      width: 620,
      height: 210,
      land: far + middle + water(feet - 70, side, shores[0]![2], 11),
      heroes: [107],
      more:
        moved(emoji('tropical-fish', 0, 0, 96, 4), 374, 128, -24) +
        moved(emoji('bread', 0, 0, 70, 4), 326, 168, 8) +
        moved(emoji('shrimp', 0, 0, 62, 4), 420, 176, -10),
    }),
  };
  const inSquare = (svg: string) => moved(svg, 60, 60, 0, 0.7);
  for (const [id, svg] of catches) {
    yield { ...picture(`fish/${id}`, 120, 120, inSquare(svg)), sheet: 'fishing-catches', scale: 1.2 };
  }
  // These numbered pictures share the folder with the catches above, so no catch may have one of
  // these numbers as its id.
  for (const [i, svg] of anyOf.entries()) {
    yield { ...picture(`fish/${i + 1}`, 120, 120, inSquare(svg)), sheet: 'fishing-catches', scale: 1.2 };
  }
  yield picture('pier', 600, 346, pier());
  for (const [name, [color, thing]] of Object.entries(buttons)) {
    yield picture(`ui/main/btn_${name}`, 96, 96, card(96, color, emoji(thing, 48, 45, 66, 3)));
  }
  yield picture('ui/main/btn_bait', 96, 96, card(96, '#c8b48a', ''));
  for (const [i, color] of qualityColors.entries()) {
    yield picture(`ui/main/order_panel_${i + 1}`, 200, 92, paperOf(color), [26, 24, 24, 26]);
  }
  for (let tool = 0; tool < tools.length; tool++) {
    // Tiers count from 1, as toolOf expects, while tools count from 0 and are raised by one only
    // in the file name.
    for (let tier = 1; tier <= tiers.length; tier++) {
      yield picture(`tools/tool_${tool + 1}_${tier}`, 120, 120, toolOf(tool, tier));
    }
  }
  const toggle = (color: string) => plate(250, 70, 24, color, { line: 4, lip: 6 });
  yield picture('ui/tool/tool_toggle_1', 250, 70, toggle('#6a7a9a'), [34, 26, 34, 30]);
  yield picture('ui/tool/tool_toggle_2', 250, 70, toggle('#f0a63a'), [34, 26, 34, 30]);
  yield picture('ui/auto', 200, 84, plate(200, 84, 38, '#f0803f', { line: 5, lip: 8 }), [44, 40, 44, 40]);
  yield picture(
    'ui/wave',
    120,
    44,
    stroke('M6 24 q18 -18 36 0 t36 0 t36 0', '#ffffff', 8) + stroke('M6 24 q18 -18 36 0 t36 0 t36 0', '#9fe0ff', 4),
  );
  yield picture(
    'ui/tank',
    600,
    190,
    rounded(0, 0, 600, 190, 26, ink) +
      down(['#a8ecf4', '#5fc0dc', '#3a8fbc'], (fill) => rounded(6, 6, 588, 178, 21, fill)) +
      `<path d="M6 150 Q80 134 160 150 T330 148 T500 152 T594 146 V166 Q594 184 576 184 H24 Q6 184 6 166Z" fill="#f0dca4"/>` +
      [70, 540].map((x, i) => moved(emoji('coral', 0, 0, 54, 3), x, 142 - i * 6)).join('') +
      rounded(18, 14, 564, 16, 8, '#fff', ' opacity=".45"'),
    [110, 60, 110, 60],
  );
  for (const [i, [color, things]] of helps.entries()) {
    // Three things stand at x = 62, 128 and 194, centred in the width of 256; a fourth would run
    // over the edge.
    const row = things.map((thing, k) => emoji(thing, 62 + k * 66, 62, 74, 3)).join('');
    yield picture(`help/banner_help_${i + 1}`, 256, 124, plate(256, 124, 26, color, { line: 5, lip: 7 }) + row);
  }
  // Marks of pages: not red, which means news.
  yield picture('ui/page', 26, 26, disc(13, 13, 9, '#e2cda0', 3));
  yield picture('ui/page_here', 26, 26, disc(13, 13, 9, '#3f93d8', 4) + disc(10, 10, 3, '#d9f1ff', 0));
  yield picture(
    'ui/mark',
    116,
    92,
    shape(
      'M58 4 L72 16 L92 12 L96 32 L112 44 L98 58 L98 78 L76 76 L58 88 L42 76 L20 78 L18 58 L4 46 L20 32 L22 12 L44 16Z',
      '#f0503f',
      5,
    ),
  );
  // The order hides the seam between tail and bubble: the outlined tail first, then the outlined
  // body over its top, then a smaller tail without a line that wipes out the body's outline where
  // the two meet.
  yield picture(
    'ui/bubble_tip',
    180,
    70,
    shape('M58 48 L73 66 L92 48Z', cream, 5) +
      rounded(3, 3, 174, 50, 25, cream, ` stroke="${ink}" stroke-width="5"`) +
      shape('M61 47 L73 61 L88 47Z', cream, 0),
    [40, 30, 40, 36],
  );
};
export default recipe;
