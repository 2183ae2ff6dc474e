/*
 * Yields the shop window's pictures and one spark effect. Each entry of the table of stalls gives
 * colours and goods, from which the builders paint a backdrop, the nook behind a keeper or the
 * counter in front. Backdrop and nook share the same shelf boards, so they look like one room.
 * Banners are left to the shared banner helper and gathered on one sheet. The SVG text is joined
 * from back to front: later shapes cover earlier ones, so the order of a sum matters.
 */
import { banner, landOf } from '../draw/banner';
import { down, type EmojiName, emoji, gold, plate, rounded, type SignName, shiny, spot } from '../draw/paint';
import { feet } from '../draw/scenery';
import { openChest, present, purse, sized } from '../draw/things';
import type { Picture, Recipe } from '../pipeline/recipe';
import { makeEffect } from '../rig/effect';
import { darker, ink, moved, shape, stroke } from '../rig/ink';

const picture = (name: string, width: number, height: number, svg: string): Picture => ({
  path: `images/windows/shop/${name}`,
  width,
  height,
  svg,
});

/**
 * The index goes into the file name, `tab_0` to `tab_4`, so a new tab belongs at the end.
 */
const tabs: readonly (readonly [SignName, string])[] = [
  ['price-tag', '#ff8f4a'],
  ['growth', '#7ed957'],
  ['infinity', '#6fc8ff'],
  ['cut-diamond', '#8fe8ff'],
  ['crown', '#ffc53d'],
];

/**
 * Each ray is a triangle with its tip at the centre of the 430 square and 38 wide at the rim,
 * about 10 degrees. Fourteen of them stand 25.7 degrees apart, which leaves gaps wider than the
 * rays.
 */
const rays = Array.from(
  { length: 14 },
  (_, i) =>
    `<path d="M215 215 L196 6 H234Z" fill="#fff3c4" opacity=".3" transform="rotate(${(i * 360) / 14} 215 215)"/>`,
).join('');

const stripes = (color: string) =>
  Array.from({ length: 10 }, (_, i) => {
    const fill = i % 2 ? '#fff3dc' : color;
    // Ten flaps of 75 fill the backdrop's 750. The curve's control point lies at 96, but the flap
    // itself hangs down only to 77, halfway between 58 and 96.
    return `<path d="M${i * 75} 0 H${i * 75 + 75} V58 Q${i * 75 + 37} 96 ${i * 75} 58Z" fill="${fill}" stroke="${ink}" stroke-width="3"/>`;
  }).join('');
/** Wider than a tall screen, for low ones. */
const COUNTER = 860;
const shelf = (y: number) =>
  `<rect y="${y}" width="${COUNTER}" height="22" fill="#6b4433"/><rect y="${y}" width="${COUNTER}" height="7" fill="#9a6a4a"/>`;

/**
 * `nook` reads `goods` by index, so it needs eight names, the first four for the upper shelf. It
 * paints its wall from `walls[1]` alone, while the backdrop uses the whole list.
 */
interface Stall {
  /** Of the boards, from above. */
  walls: readonly string[];
  awning: string;
  /** On the shelves at the keeper's sides, from left to right, the upper ones first. */
  goods: readonly EmojiName[];
  /** On the counter, at its ends. */
  tools: readonly [EmojiName, EmojiName];
}
/**
 * The key becomes part of the names of the nook, the counter and their common sheet: `fair` gives
 * `nook_fair` and `counter_fair` on `shop-nook-fair`.
 */
const stalls: Record<string, Stall> = {
  grocery: {
    walls: ['#5a3f78', '#4a3468', '#33254f'],
    awning: '#e5644f',
    goods: ['teapot', 'honey-pot', 'candle', 'amphora', 'bread', 'cheese-wedge', 'red-apple', 'grapes'],
    tools: ['balance-scale', 'bellhop-bell'],
  },
  jewels: {
    walls: ['#5a3f78', '#4a3468', '#33254f'],
    awning: '#e5644f',
    goods: ['crown', 'hourglass-done', 'crystal-ball', 'ring', 'money-bag', 'trophy', 'old-key', 'nazar-amulet'],
    tools: ['balance-scale', 'coin'],
  },
  pier: {
    walls: ['#3b6a8c', '#2f5478', '#213a5c'],
    awning: '#3f93c8',
    goods: ['spiral-shell', 'ring-buoy', 'compass', 'anchor', 'canned-food', 'lobster', 'thread', 'hook'],
    tools: ['bucket', 'tropical-fish'],
  },
  fair: {
    walls: ['#4a3f8c', '#3a3174', '#251f54'],
    awning: '#f09a2e',
    goods: [
      'red-paper-lantern',
      'crystal-ball',
      'teddy-bear',
      'nesting-dolls',
      'wrapped-gift',
      'mirror-ball',
      'kite',
      'lollipop',
    ],
    tools: ['balance-scale', 'fire'],
  },
};

/** Behind all pages of a shop: a stall with its awning. */
const stallOf = (name: string, { walls, awning }: Stall): Picture => ({
  ...picture(
    name,
    750,
    1624,
    down([...walls], (fill) => `<rect width="750" height="1624" fill="${fill}"/>`) +
      Array.from(
        { length: 15 },
        (_, i) => `<rect x="${i * 50}" width="2" height="1624" fill="#000" opacity=".12"/>`,
      ).join('') +
      [420, 760, 1100, 1440].map(shelf).join('') +
      spot(375, 520, 480, 420, '#ffb45a', 0.35) +
      stripes(awning),
  ),
  sheet: `shop-${name}`,
  scale: 0.8,
});

const NOOK = 600;
/** What stands behind a keeper; its foot is the counter's edge. */
function nook({ walls, goods }: Stall): string {
  // Mirrored about 430, half of `COUNTER`: 116 + 744 and 220 + 640 both make 860. The gap in the
  // middle is the keeper's place.
  const xs = [116, 220, 640, 744];
  // Shelves at y 270 and 466. Goods are centred 42 above the shelf, so one of size 92 reaches 4
  // below its top; the board is added after the goods to cover that. In the lower row the third
  // thing is `goods[1 * 4 + 2]`, index 6.
  const rows = [NOOK - 330, NOOK - 134].map(
    (y, row) =>
      xs
        .map(
          (x, i) =>
            spot(x, y - 4, 44, 9, '#150d24', 0.45) + emoji(goods[row * xs.length + i]!, x, y - 42, i % 2 ? 84 : 92, 4),
        )
        .join('') + shelf(y),
  );
  return (
    `<rect width="${COUNTER}" height="${NOOK}" fill="${darker(walls[1]!, 0.12)}"/>` +
    Array.from(
      { length: 18 },
      (_, i) => `<rect x="${i * 50}" width="2" height="${NOOK}" fill="#000" opacity=".16"/>`,
    ).join('') +
    spot(430, NOOK - 170, 330, 300, '#ffd08a', 0.75) +
    rows.join('')
  );
}

/** Wide boards, a lip, and what the keeper needs at hand. */
const counter = ({ tools }: Stall): string =>
  emoji(tools[0], 128, 44, 84, 4) +
  emoji(tools[1], 732, 44, 84, 4) +
  rounded(-10, 100, 880, 96, 0, ink) +
  down(['#a8683f', '#7d4a30'], (fill) => rounded(-10, 104, 880, 88, 0, fill)) +
  [150, 340, 520, 690]
    .map((x) => `<path d="M${x} 106 V190" stroke="#5c3524" stroke-width="4" opacity=".6"/>`)
    .join('') +
  rounded(-10, 78, 880, 30, 0, ink) +
  down(['#e0a56a', '#c08048'], (fill) => rounded(-10, 82, 880, 22, 0, fill));

/** What the player brings home: an open chest, purses and diamonds. */
const loot = () =>
  spot(210, 172, 200, 18, '#150d24', 0.4) +
  sized(purse('#c98a3f', 'two-coins'), 104, 26, 82) +
  sized(purse('#8a5bd0', 'two-coins'), 96, 296, 90) +
  sized(openChest('#b8683a', gold), 176, 122, 6) +
  [
    [96, 154, 50],
    [300, 160, 44],
    [250, 164, 56],
    [160, 168, 44],
  ]
    .map(([x, y, size]) => emoji('gem-stone', x!, y!, size!, 3))
    .join('');

const scene = (name: string, chapter: number, hero: number, more = '', height = 190, foreground = 0): Picture => ({
  path: `images/windows/shop/${name}`,
  sheet: 'shop-banners',
  ...banner({ width: 710, height, land: landOf(chapter), heroes: [hero], foreground, more }),
});

const recipe: Recipe = function* () {
  yield stallOf('background', stalls.grocery!);
  yield stallOf('background_pier', stalls.pier!);
  yield stallOf('background_fair', stalls.fair!);
  for (const [name, stall] of Object.entries(stalls)) {
    yield { ...picture(`nook_${name}`, COUNTER, NOOK, nook(stall)), sheet: `shop-nook-${name}`, scale: 1 };
    // The front starts at y 100 and is 96 high, hence 196. It is painted from -10 to 870, so its
    // ends lie outside the picture.
    yield { ...picture(`counter_${name}`, COUNTER, 196, counter(stall)), sheet: `shop-nook-${name}`, scale: 1 };
  }
  for (const [i, [name, color]] of tabs.entries()) yield picture(`tab_${i}`, 64, 64, shiny(name, 32, 32, 54, color, 4));
  yield scene('banner_deals', 2, 105, sized(present('#e5533f', '#ffd35c'), 92, 392, 84));
  yield scene('banner_growth', 1, 101, '', 236, 64);
  yield scene('banner_honor', 4, 201, '', 236, 64);
  yield scene('banner_noble', 6, 301);
  yield {
    path: 'images/windows/shop/banner_gift',
    sheet: 'shop-banners',
    ...banner({ width: 640, height: 400, land: landOf(2), r: 26 }),
  };
  yield picture('video', 64, 64, emoji('clapper-board', 32, 32, 56, 3));
  yield picture('first', 116, 84, shape('M6 4 H110 V58 L58 80 L6 58Z', '#e5484d', 5));
  yield picture('tag', 118, 60, plate(118, 60, 18, '#e5484d', { line: 4, lip: 6 }));
  yield picture('rays', 430, 430, spot(215, 215, 215, 215, '#ffd98a', 0.7) + rays);
  // Moves the land so that its `feet` line comes to rest at y 680, with 260 units of the picture
  // below it.
  yield {
    ...picture('patrol', 750, 940, `<g transform="translate(-300 ${680 - feet})">${landOf(3)}</g>`),
    sheet: 'shop-patrol',
    scale: 0.9,
  };
  yield picture('loot', 420, 190, loot());
  // The ink stroke, 24 wide, goes under the red one of 14 and leaves a rim of 5 on both sides;
  // together they strike out the clapper-board painted before them.
  yield {
    path: 'images/windows/shop/pass',
    sheet: 'shop-banners',
    ...banner({
      width: 600,
      height: 240,
      land: landOf(1),
      heroes: [116],
      more:
        moved(emoji('clapper-board', 0, 0, 104, 5), 340, 92, -10) +
        stroke('M286 140 L394 44', ink, 24) +
        stroke('M288 138 L392 46', '#e5484d', 14) +
        sized(present('#e5533f', '#ffd35c'), 88, 328, 138),
    }),
  };
  yield picture('noble', 120, 120, shiny('shield', 60, 60, 116, '#f5a81c', 5));
  const arrow = (d: string) => shape(d, '#ffc53d', 6);
  yield picture('arrow_left', 64, 92, arrow('M54 8 L10 46 L54 84 L44 46Z'));
  yield picture('arrow_right', 64, 92, arrow('M10 8 L54 46 L10 84 L20 46Z'));
  const spark = `${spot(0, 0, 22, 22, '#ffd35c')}<path d="M0 -18 L4 -4 L18 0 L4 4 L0 18 L-4 4 L-18 0 L-4 -4Z" fill="#fff8d8"/>`;
  yield makeEffect('spine/windows/shop/flare', {
    show: {
      seconds: 0.7,
      specks: Array.from({ length: 10 }, (_, i) => ({
        svg: spark,
        glows: true,
        life: (share: number) => {
          const angle = (i * Math.PI) / 5;
          // The root makes the spark start fast and slow down: a quarter of the time brings it 75
          // units out, half of the full 150.
          const way = 150 * Math.sqrt(share);
          return { x: way * Math.cos(angle), y: way * Math.sin(angle), size: 1.4 - share, alpha: 1 - share };
        },
      })),
    },
  });
};
export default recipe;
