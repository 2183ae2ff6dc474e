/** The fair with its guests, puzzles and cave. */
import { backdrop } from '../draw/backdrop';
import { banner, landOf } from '../draw/banner';
import { type CaveLook, cave, drawCave } from '../draw/cave';
import { eventTab } from '../draw/eventBanners';
import {
  across,
  coin,
  cream,
  down,
  type EmojiName,
  emoji,
  gold,
  letters,
  night,
  plate,
  rounded,
  type SignName,
  shiny,
  sign,
  spot,
} from '../draw/paint';
import {
  barrel,
  crate,
  crystal,
  dice,
  feet,
  ground,
  house,
  lamp,
  lighthouse,
  moon,
  mushroom,
  put,
  rock,
  sky,
  stall,
  stars,
  water,
} from '../draw/scenery';
import { still } from '../draw/still';
import { chest, openChest } from '../draw/things';
import { looks } from '../heroes/looks';
import { drawBust } from '../heroes/portrait';
import { strangers } from '../heroes/strangers';
import { weapons } from '../heroes/weapons';
import type { Picture, Recipe } from '../pipeline/recipe';
import { darker, disc, ink, lighter, moved, shape, stroke } from '../rig/ink';
import { arena, festivals, paperLantern } from './rooms';

/**
 * Puts a picture below weekAct, on the sheet of the fair unless told otherwise. Callers that need
 * more fields spread the result and add or replace them.
 */
const picture = (name: string, width: number, height: number, svg: string, sheet = 'fair'): Picture => ({
  path: `images/windows/weekAct/${name}`,
  width,
  height,
  svg,
  sheet,
});

/** The guest of each round; in the last one all come together. */
const guests = [[303], [305], [308], [309], [311], [311, 303]] as const;
/**
 * One colour per round, read at round - 1. Rounds count from 1, so guests, scenes, caves and
 * festivals are read the same way, and a new round needs an entry in all of them.
 */
const themes = ['#7d72b8', '#5f9c82', '#b0685c', '#7fa6cf', '#c9954a', '#8a6fb0'] as const;
const rounds = [1, 2, 3, 4, 5, 6] as const;

// The fairground by the sea

const horizon = feet - 150;
/**
 * A string of nine bulbs between two points of equal height; sag is how far its middle hangs below
 * them.
 */
const lights = (y: number, sag: number, from: number, to: number) => {
  const colors = ['#ffd35c', '#ff8f7a', '#8fe0ff', '#b8ff9a'];
  const count = 9;
  // The same curve as the drawn cord, whose control point lies 2 * sag down, so the bulbs sit on
  // it. For 300 to 690 at y 262 with sag 60, the middle is at 495, 322.
  const at = (share: number) => [from + (to - from) * share, y + 4 * sag * share * (1 - share)] as const;
  const bulbs = Array.from({ length: count }, (_, i) => {
    // The half step keeps bulbs away from both ends, so strings that meet, as in the fairground,
    // don't pile two bulbs on one spot.
    const [x, foot] = at((i + 0.5) / count);
    const color = colors[i % colors.length]!;
    return `${spot(x, foot + 12, 46, 46, color, 0.6)}<circle cx="${x}" cy="${foot + 12}" r="11" fill="${color}" stroke="${ink}" stroke-width="4"/>`;
  }).join('');
  return `<path d="M${from} ${y} Q${(from + to) / 2} ${y + 2 * sag} ${to} ${y}" fill="none" stroke="${ink}" stroke-width="5"/>${bulbs}`;
};
/** Its cabins hang straight, wherever the wheel has brought them. */
function wheel(r: number): string {
  const cabins = ['#ff8f7a', '#ffd35c', '#8fe0ff', '#b8ff9a', '#d9a8ff'];
  const count = 10;
  const at = Array.from({ length: count }, (_, i) => {
    // The half step puts the first cabin at 18 degrees. Five colours go round twice, so cabins
    // opposite each other match.
    const angle = ((i + 0.5) * 2 * Math.PI) / count;
    // Cabins are moved to these points and not rotated with the wheel, which is what keeps them
    // upright.
    return { x: r * Math.cos(angle), y: r * Math.sin(angle), color: cabins[i % cabins.length]! };
  });
  const spokes = at.map(({ x, y }) => `M0 0 L${x} ${y}`).join(' ');
  // From back to front: glow, legs, spokes, rim, cabins, hub. The legs end 1.5 radii below the
  // hub, so at r = 176 the wheel needs 264 units under its centre.
  return (
    spot(0, 0, r * 1.5, r * 1.5, '#ffb46a', 0.4) +
    stroke(`M0 0 L${-r * 0.62} ${r * 1.5} M0 0 L${r * 0.62} ${r * 1.5}`, '#5a4a86', 13) +
    stroke(spokes, '#8f80c4', 4) +
    `<circle r="${r}" fill="none" stroke="${ink}" stroke-width="13"/><circle r="${r}" fill="none" stroke="#c8b8f0" stroke-width="7"/>` +
    `<circle r="${r * 0.62}" fill="none" stroke="#8f80c4" stroke-width="5"/>` +
    at
      .map(
        ({ x, y, color }) =>
          spot(x, y + 20, 44, 44, color, 0.55) +
          put(
            x,
            y,
            stroke('M0 0 V12', ink, 4) +
              shape('M-19 26 Q-19 10 0 10 Q19 10 19 26Z', color, 4) +
              shape('M-17 30 H17 L13 46 H-13Z', darker(color, 0.12), 4),
          ),
      )
      .join('') +
    disc(0, 0, 17, '#ffd35c', 5)
  );
}
/**
 * Painted from back to front: the ground comes after wheel, house and lighthouse and covers what
 * reaches below its edge, while stalls and lamps come after the ground. The two strings of lights
 * overlap between 670 and 690, so they look like one.
 */
const fairground = () =>
  sky(['#1f2560', '#4c4296', '#b76c9c', '#ffb98a'], horizon + 40) +
  stars(70, 420, 5) +
  put(930, 210, moon(64, '#fff3c8')) +
  water(horizon, feet, ['#4a6fb0', '#2f4a86'], 4) +
  put(1010, horizon + 34, lighthouse(260, { beam: 0 })) +
  put(390, horizon + 60, house(170, 120, '#e8d0b8', '#a8484a', { seed: 3 })) +
  put(680, 486, wheel(176)) +
  ground({ grass: '#6a7f5c', way: '#e0c090', near: '#3f5248', tuft: '#86a06c' }, 7) +
  put(420, feet - 20, stall(210, '#e5533f')) +
  put(700, feet - 46, stall(190, '#4d9be8')) +
  put(960, feet - 20, stall(210, '#ffb42e')) +
  put(560, feet + 10, lamp(190)) +
  put(840, feet + 10, lamp(190)) +
  lights(262, 60, 300, 690) +
  lights(262, 60, 670, 1070);

// The cave

const inCave = (name: string, width: number, height: number, svg: string) =>
  picture(`ui/lkDig/${name}`, width, height, svg, 'cave');

/**
 * Shared by the tiles and by ui/shade, so that the shade covers a tile exactly.
 */
const TILE = { width: 118, height: 128 };
/**
 * variant runs from 1 to 4: the first three differ in pebbles and cracks, the fourth is a darker
 * block with a skull. Any other number would append the text undefined to the SVG.
 */
function tile(color: string, variant: number): string {
  const block = plate(TILE.width, TILE.height, 20, variant === 4 ? darker(color, 0.3) : color, { line: 4, lip: 16 });
  // The lighter ellipse is smaller and shifted up and left, which leaves a dark rim below as
  // shadow.
  const pebble = (x: number, y: number, r: number) =>
    `<ellipse cx="${x}" cy="${y}" rx="${r}" ry="${r * 0.7}" fill="${darker(color, 0.22)}"/><ellipse cx="${x - 1}" cy="${y - 2}" rx="${r * 0.8}" ry="${r * 0.5}" fill="${lighter(color, 0.2)}"/>`;
  const crack = (d: string) =>
    `<path d="${d}" fill="none" stroke="${darker(color, 0.36)}" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/>`;
  const details = [
    pebble(34, 40, 10) + pebble(84, 74, 13) + pebble(46, 84, 7),
    crack('M26 34 L44 50 L38 66 M80 30 L72 46 M88 92 L74 80') + pebble(90, 54, 8),
    pebble(30, 84, 11) + crack('M60 28 L68 44 L86 48') + pebble(62, 72, 7),
    sign('horned-skull', 59, 60, 74, darker(color, 0.52), 0),
  ];
  return block + details[variant - 1];
}

const pedestal = (color: string) =>
  `${shape('M20 60 H76 L82 84 Q48 96 14 84Z', darker(color, 0.1), 5)}${shape('M12 52 Q48 40 84 52 V60 Q48 72 12 60Z', lighter(color, 0.3), 4)}`;
/**
 * Frame and opening are the same for the closed and the open door, so exchanging the two pictures
 * doesn't make the doorway jump.
 */
const arch = (inside: string) =>
  shape('M8 92 V44 Q10 6 48 6 Q86 6 88 44 V92Z', '#9a8fb0', 5) +
  shape('M20 92 V46 Q22 18 48 18 Q74 18 76 46 V92Z', inside, 4);
/**
 * A finished string built as the module loads, so arch has to be defined above it; the same goes
 * for the helpers that tools calls.
 */
const planks =
  arch('#a8703f') +
  `<path d="M38 20 V90 M58 20 V90" stroke="${ink}" stroke-opacity=".45" stroke-width="4"/><circle cx="66" cy="60" r="5" fill="${gold}" stroke="${ink}" stroke-width="3"/>`;

const statue = (name: SignName, color: string) => spot(48, 48, 46, 46, color, 0.7) + shiny(name, 48, 48, 78, color, 5);
/**
 * The keys become file names under tool/, so renaming one renames its picture. All are laid out
 * for a square of 96 with its centre at 48. Broken jars and bottles sit 6 lower than the whole
 * ones, jar2 at 54 and jar_open2 at 60, as they are flatter.
 */
const tools: Record<string, string> = {
  box1: chest('#a8703f', '#d9c8a0'),
  box2: chest('#5f78c8', '#dfe8f4'),
  box3: chest('#b8433a', gold),
  box_open1: openChest('#a8703f', '#d9c8a0'),
  box_open2: openChest('#5f78c8', '#dfe8f4'),
  box_open3: openChest('#b8433a', gold),
  jar1: shiny('amphora', 48, 48, 92, '#e0964a', 5),
  jar2: shiny('amphora', 48, 54, 70, '#c9a67a', 5),
  jar_open1: shiny('broken-pottery', 48, 54, 80, '#b0825a', 5),
  jar_open2: shiny('broken-pottery', 48, 60, 62, '#a8947a', 5),
  drug1: shiny('round-potion', 48, 48, 90, '#5fd06f', 5),
  drug2: shiny('round-potion', 48, 54, 68, '#9ad86a', 5),
  drug_open1: shiny('broken-bottle', 48, 54, 76, '#a8b8b0', 5),
  drug_open2: shiny('broken-bottle', 48, 60, 58, '#a8b8b0', 5),
  key: spot(48, 48, 48, 48, '#ffe27a', 0.95) + emoji('old-key', 48, 48, 80, 4),
  import_icon: disc(48, 48, 40, '#e5484d', 6) + letters('!', 48, 68, 62, '#fff', 0),
  stage_speed: pedestal('#5fa8e0'),
  stage_break: pedestal('#e0705a'),
  stage_dodge: pedestal('#6fc08a'),
  stage_block: pedestal('#b09a78'),
  stage_null: pedestal('#8a8498'),
  top_speed: statue('wingfoot', '#7fc8ff'),
  top_break: statue('hammer-drop', '#ff9a7a'),
  top_dodge: statue('feathered-wing', '#9af0b0'),
  top_block: statue('shield', '#e8cf9a'),
  strengthenBuff: spot(48, 40, 48, 46, '#c58aff', 0.95) + shiny('anvil', 48, 54, 84, '#a88fd8', 5),
  door: planks,
  door_open: arch('#3a2d57') + spot(48, 62, 40, 44, '#fff0a8', 1),
  door_lock: emoji('locked', 48, 48, 80, 4),
  coin: coin(48, 48, 44, '#4fb8d8', sign('flame', 48, 46, 46, '#e8fbff', 3)),
  drop: shiny('drop', 48, 48, 88, '#ffd84a', 5),
};

/**
 * The ids become file names under buff/. 1001 to 1003 carry the same signs as the statues
 * top_speed, top_break and top_dodge, so a change to one of those belongs in both places.
 */
const buffSigns: Record<number, SignName> = {
  101: 'lantern',
  102: 'shield',
  103: 'hot-meal',
  104: 'hand-wing',
  105: 'eye-target',
  106: 'heart-armor',
  107: 'fog',
  108: 'armor-downgrade',
  109: 'candle-flame',
  110: 'three-friends',
  111: 'wheat',
  112: 'gate',
  113: 'wind-slap',
  114: 'drum',
  115: 'bloody-sword',
  116: 'snowflake-1',
  117: 'clover',
  1001: 'wingfoot',
  1002: 'hammer-drop',
  1003: 'feathered-wing',
  1004: 'stone-block',
};
/**
 * Numbered from 1 in the file names. Each colour makes both a small background, ui/buff_bg, and a
 * tall one, buff_bigBg.
 */
const tiers = ['#b560ff', '#ffb42e', '#ff5e44', '#4fc0b4'] as const;

/**
 * Yields what the rounds share, so the recipe runs it once, outside its loop over them. Most go
 * through inCave; the tall backgrounds use picture directly, because they lie outside ui/lkDig and
 * carry a border as well.
 */
function* caveThings(): Iterable<Picture> {
  for (const [name, svg] of Object.entries(tools)) yield inCave(`tool/${name}`, 96, 96, svg);
  for (const [id, name] of Object.entries(buffSigns)) {
    yield inCave(`buff/${id}`, 96, 96, sign(name, 48, 48, 82, '#ffffff', 3));
  }
  for (const [i, color] of tiers.entries()) {
    yield inCave(
      `ui/buff_bg${i + 1}`,
      96,
      96,
      plate(96, 96, 26, color, { lip: 6 }) + rounded(11, 10, 74, 70, 18, night, ' opacity=".86"'),
    );
    // The cream field starts at 176 and leaves the coloured upper part, with its glow at 72, free.
    // The border is added next to the spread because picture doesn't set one.
    yield {
      ...picture(
        `buff_bigBg${i + 1}`,
        212,
        400,
        plate(212, 400, 26, color, { lip: 9 }) +
          rounded(11, 176, 190, 206, 18, cream) +
          spot(106, 72, 92, 80, '#fff', 0.4),
        'cave',
      ),
      border: [32, 200, 32, 40],
    };
  }
  for (const [i, color] of themes.entries()) {
    // The same 1 to 4 that tile accepts. With six themes this makes 24 tiles, land_1_1 to
    // land_6_4.
    for (const variant of [1, 2, 3, 4]) {
      yield inCave(`land/land_${i + 1}_${variant}`, TILE.width, TILE.height, tile(color, variant));
    }
    const frame = plate(212, 178, 26, color, { lip: 8 }) + rounded(10, 106, 192, 58, 16, night, ' opacity=".6"');
    yield inCave(`ui/rankBg_${i + 1}`, 212, 178, frame);
  }
  yield inCave(
    'ui/ground',
    112,
    112,
    rounded(2, 2, 108, 108, 18, ink) + rounded(7, 12, 98, 94, 14, '#4f4468') + rounded(16, 22, 80, 30, 14, '#5e5278'),
  );
  // Translucent, so the tile below can still be made out.
  yield inCave(
    'ui/shade',
    TILE.width,
    TILE.height,
    rounded(0, 0, TILE.width, TILE.height, 20, '#140d26', ' opacity=".58"'),
  );
  yield inCave('ui/cross', 96, 96, sign('crossed-bones', 48, 48, 86, '#ff9a8a', 5));
  // Two outlines without a filling, so what they surround stays visible. At 228 by 416 it's 16
  // larger both ways than the tall buff background, which leaves 8 on each side. The strokes cover
  // 0 to 10 and 9 to 13 from the border, so no gap opens between them.
  yield inCave(
    'ui/chosen',
    228,
    416,
    rounded(5, 5, 218, 406, 32, 'none', ` stroke="#ffd35c" stroke-width="10"`) +
      rounded(11, 11, 206, 394, 27, 'none', ` stroke="#fff6c8" stroke-width="4"`),
  );
  yield inCave('ui/pick', 170, 170, shiny('war-pick', 85, 85, 156, '#c3cfe0', 7));
  yield inCave(
    'ui/vein',
    170,
    130,
    put(85, 126, rock(168, '#8a7fa8')) + put(70, 84, crystal(84, '#8fe0ff')) + put(112, 96, crystal(56, '#ffd35c')),
  );
  // The beam narrows from 104 at the top to 44 at the bottom. A slimmer copy inside it, 44 to 20,
  // doubles the light along the middle.
  yield inCave(
    'ui/beam',
    104,
    210,
    down(
      [
        ['#fff6c8', 0],
        ['#fff0a8', 0.9],
      ],
      (fill) =>
        `<path d="M30 210 L0 0 H104 L74 210Z" fill="${fill}"/><path d="M42 210 L30 0 H74 L62 210Z" fill="${fill}"/>`,
    ),
  );
  yield inCave(
    'ui/lantern',
    150,
    150,
    spot(75, 75, 75, 75, '#ffe27a', 1) + shiny('lantern-flame', 75, 75, 124, gold, 7),
  );
}

// Puzzles

const SIDE = 5;
/**
 * Five pieces of 130 make a board of 650. puzzle/frame uses the same size, so pieces and their
 * outline stay in step.
 */
const PIECE = 130;
const BOARD = SIDE * PIECE;
/**
 * What sets one round's puzzle apart from the others. land is a function so that the scenery is
 * built when the puzzle is drawn and not when the module loads.
 */
interface PuzzleScene {
  land: () => string;
  /** Hangs in the sky, and stands for the round. */
  thing: EmojiName;
  /** Three side by side; who stands in the middle is the round's guest. */
  heroes: readonly [number, number, number];
  /** What lies before them. */
  table: readonly EmojiName[];
  /**
   * Base tone of the table: darkened for the front, lightened for the top.
   */
  wood: string;
}
/**
 * In the first five rounds the middle hero is the one listed in guests; the sixth brings three of
 * them together. Heroes are looked up in looks by number, so each number needs an entry there.
 */
const scenes: readonly PuzzleScene[] = [
  {
    land: fairground,
    thing: 'red-paper-lantern',
    heroes: [104, 303, 111],
    table: ['lollipop', 'teddy-bear', 'candle', 'red-apple'],
    wood: '#a8683f',
  },
  {
    land: () => landOf(2),
    thing: 'ferry',
    heroes: [107, 305, 102],
    table: ['anchor', 'compass', 'ring-buoy', 'wrench'],
    wood: '#6f7f9c',
  },
  {
    land: () => landOf(5),
    thing: 'ghost',
    heroes: [112, 308, 106],
    table: ['teapot', 'teacup-without-handle', 'cookie', 'candle'],
    wood: '#7d5a78',
  },
  {
    land: () => landOf(6),
    thing: 'snowman',
    heroes: [108, 309, 103],
    table: ['hot-beverage', 'ice-skate', 'scarf', 'pie'],
    wood: '#7a8fb0',
  },
  {
    land: () => landOf(3),
    thing: 'spouting-whale',
    heroes: [110, 311, 107],
    table: ['spiral-shell', 'tropical-fish', 'crab', 'lobster'],
    wood: '#b0824f',
  },
  {
    land: fairground,
    thing: 'pot-of-food',
    heroes: [305, 308, 303],
    table: ['bread', 'cheese-wedge', 'grapes', 'shortcake'],
    wood: '#a8683f',
  },
];

/** Friends behind a table, with half of the picture above them for the sky. */
function friends({ thing, heroes, table, wood }: PuzzleScene, width: number, height: number): string {
  const top = height * 0.8;
  // Measured by height alone, so the busts keep their proportions in square and wide pictures
  // alike. At 650 high the factor is about 1.22.
  const size = (height * 0.62) / 330;
  // The smaller limit wins. On the 650 square that is the width, about 210 apart; on the 312 by
  // 216 card it is the height, about 91, which keeps the three close together.
  const pitch = Math.min(width / 3.1, height * 0.42);
  // Left, right, then middle, so that the guest is painted last and stands in front of the other
  // two.
  const people = [0, 2, 1].map((i) => {
    const x = width / 2 + (i - 1) * pitch;
    // The middle one is larger, as if nearer; the right one is mirrored below by a negative scale.
    const scale = size * (i === 1 ? 1.12 : 0.94);
    // The bust's frame ends at -40, and 112 scaled units of drop put that edge 72 below the table
    // top. The front of the table is painted over it, so the cut never shows.
    return `<g transform="translate(${x} ${top + 112 * scale}) scale(${i === 2 ? -scale : scale} ${scale})">${still(drawBust(looks[heroes[i]!]!), -190, -440, 380, 400)}</g>`;
  });
  // Reaches 10 beyond both sides, which keeps the outlines of its ends out of the picture.
  const board = (y: number, thick: number, color: string) =>
    `<rect x="-10" y="${y}" width="${width + 20}" height="${thick}" fill="${color}" stroke="${ink}" stroke-width="${height / 130}"/>`;
  const things = table.map((name, i) =>
    emoji(name, (width * (i + 0.5)) / table.length, top - height * 0.03, height * 0.15),
  );
  // The order makes the scene: sky thing, people, table front, table top, then what lies on it.
  // Painting the table earlier would uncover the lower edges of the busts.
  return (
    spot(width * 0.16, height * 0.2, height * 0.24, height * 0.22, '#ffe9a8', 0.75) +
    emoji(thing, width * 0.16, height * 0.2, height * 0.28) +
    people.join('') +
    board(top + height * 0.03, height * 0.2, darker(wood, 0.2)) +
    board(top, height * 0.05, lighter(wood, 0.2)) +
    things.join('')
  );
}

function* puzzle(number: number): Iterable<Picture> {
  // Rounds count from 1, the list from 0.
  const look = scenes[number - 1]!;
  const land = look.land();
  const scene = banner({ width: BOARD, height: BOARD, land, r: 0, isOpen: true, more: friends(look, BOARD, BOARD) });
  // Done once before the loop; all 25 pieces embed this same result, so they fit together at their
  // edges.
  const drawn = still(scene.svg, 0, 0, BOARD, BOARD, 1.5);
  // Moves the whole scene so that the piece's corner lands on the origin; the size of the picture
  // does the cutting.
  const cut = (x: number, y: number) => `<g transform="translate(${-x} ${-y})">${drawn}</g>`;
  for (let i = 0; i < SIDE * SIDE; i++) {
    // Row by row from the top left. For i = 7 the corner is at 260, 130, and the file is numbered
    // 8.
    const [x, y] = [(i % SIDE) * PIECE, Math.floor(i / SIDE) * PIECE];
    yield picture(`puzzle/lk_${number}/puzzle${number}_${i + 1}`, PIECE, PIECE, cut(x, y), `puzzle-${number}`);
  }
  // Laid out anew at card size instead of shrinking the board, so friends can move the heroes to
  // suit the wider shape.
  const small = banner({ width: 312, height: 216, land, r: 18, isOpen: true, more: friends(look, 312, 216) });
  // The order of the spreads counts: the banner's svg replaces the blank one from picture, and
  // sheet comes last so that neither can override it.
  yield { ...picture(`card/lk_card_${number}`, 312, 216, ''), ...small, sheet: 'puzzle-cards' };
}

// Banners

const goods = put(0, 0, crate(92)) + put(64, 6, barrel(84)) + put(-10, -88, crate(66));
/** What lies about in the caves of each round. */
const caves: readonly CaveLook[] = [
  { color: '#6a5f9c', light: '#ffd98a', things: [goods, put(0, 0, barrel(96)) + put(-62, 8, crate(74))] },
  {
    color: '#4a7a6a',
    light: '#d8ffb0',
    things: [shiny('gears', 0, -64, 150, '#d9a23c', 6), shiny('big-gear', 0, -56, 124, '#c98a4a', 6)],
  },
  {
    color: '#7a5a8c',
    light: '#ffc8b0',
    things: [mushroom(150, '#b06bff') + put(64, 6, mushroom(90, '#8f5fe0')), mushroom(130, '#e070c0')],
  },
  {
    color: '#5a7fa8',
    light: '#e0f8ff',
    things: [crystal(190, '#c8f0ff'), crystal(150, '#a8dcff') + put(-70, 8, crystal(96, '#d8f6ff'))],
  },
  { color: '#7a5a3c', light: '#ffe08a', things: [goods, shiny('dinosaur-bones', -6, -62, 160, '#f0e6cf', 6)] },
  {
    color: '#8a3f5c',
    light: '#ffb0a0',
    things: [crystal(180, '#ff7a8c'), crystal(140, '#ff9a6a') + put(-66, 8, crystal(90, '#ff7a8c'))],
  },
];

/** Hangs over the way into a cave. */
const signboard = (color: string) =>
  stroke('M190 14 V40 M560 14 V40', '#8a8498', 7) +
  rounded(-10, -6, 770, 28, 6, ink) +
  rounded(-10, -10, 770, 27, 6, '#8a5a38') +
  rounded(-10, -10, 770, 12, 6, '#a8744c') +
  put(62, 24, paperLantern(58, '#f07a3a')) +
  put(688, 24, paperLantern(58, '#f07a3a')) +
  plate(470, 100, 20, color, { x: 140, y: 28, lip: 8 });

/** Somebody has been digging already. */
const wayIn = (look: CaveLook) =>
  `<g transform="scale(.83) translate(0 -500)">${still(drawCave(look), 0, 440, 750, 360, 1)}</g>` +
  across(
    [
      ['#140d26', 0.75],
      ['#140d26', 0.1],
      ['#140d26', 0],
    ],
    (fill) => `<rect width="620" height="208" fill="${fill}"/>`,
  ) +
  `<g transform="translate(508 262) scale(-.56 .56)">${moved(weapons.pick.svg, 70, -190, -52, 1.5)}${still(drawBust(strangers.digger!), -190, -440, 380, 400)}</g>`;

/**
 * All pictures that change with the round, apart from the puzzle. They go to a sheet of the
 * round's own, except the map, which cave builds with its own fields.
 */
function* banners(round: (typeof rounds)[number]): Iterable<Picture> {
  // Built once and used as the default land of the wide banners below.
  const land = festivals[round - 1]!();
  const heroes = guests[round - 1]!;
  // Only the running round's are ever loaded.
  const sheet = `fair-round-${round}`;
  // scene is spread after land, so a banner can bring its own. As scene is typed as a plain
  // object, the compiler won't notice a misspelt option.
  const wide = (name: string, width: number, height: number, scene: object) => ({
    ...picture(name + round, width, height, '', sheet),
    ...banner({ width, height, land, ...scene }),
  });
  const look = caves[round - 1]!;
  // Brings its own land in place of the festival's, and the cave entrance comes in through more.
  yield wide('ui/lk/btn_lk_banner_', 620, 208, { land: '', more: wayIn(look) });
  yield wide('banner_libao', 710, 230, { land: fairground(), heroes });
  // The one wide banner that keeps the festival's land; the others replace it.
  yield wide('banner_bp', 710, 250, { heroes });
  yield wide('banner_open', 600, 400, { land: fairground(), isOpen: true });
  yield picture(`lkDigBanner_${round}`, 750, 180, signboard(look.color), sheet);
  yield cave(`weekAct/banner_map${round}`, look);
}

// Where stars change their owners

function observatory(): string {
  // Centre and radius of the dial. x is half the width of 750; everything on the dial is measured
  // from these three.
  const [x, y, r] = [375, 590, 330];
  const signs: readonly SignName[] = [
    'aries',
    'taurus',
    'gemini',
    'cancer',
    'leo',
    'virgo',
    'libra',
    'scorpio',
    'sagittarius',
    'capricorn',
    'aquarius',
    'pisces',
  ];
  const ring = (radius: number, color: string, width: number) =>
    `<circle cx="${x}" cy="${y}" r="${radius}" fill="none" stroke="${color}" stroke-width="${width}"/>`;
  const dial =
    spot(x, y, r * 1.5, r * 1.5, '#8f7af0', 0.55) +
    disc(x, y, r, '#2a2468', 9) +
    ring(r - 14, '#c9a24a', 12) +
    ring(r - 92, '#c9a24a', 6) +
    signs
      .map((name, i) => {
        // Steps of 30 degrees, starting a quarter turn back so that the first sign stands at the
        // top. As y grows downward they run clockwise, and the fourth is at the right. The signs
        // sit 276 out, about midway between the rings at 238 and 316.
        const angle = (i * Math.PI) / 6 - Math.PI / 2;
        return sign(name, x + (r - 54) * Math.cos(angle), y + (r - 54) * Math.sin(angle), 54, '#ffe9a8', 0);
      })
      .join('') +
    Array.from({ length: 72 }, (_, i) => {
      const angle = (i * Math.PI) / 36;
      // Marks point inward from the inner ring, one for every 5 degrees. They are 12 long, but
      // every sixth is 28 long and so falls in line with a sign.
      const [from, to] = [r - 92, r - (i % 6 ? 104 : 120)];
      return `M${x + from * Math.cos(angle)} ${y + from * Math.sin(angle)} L${x + to * Math.cos(angle)} ${y + to * Math.sin(angle)}`;
    }).reduce((svg, d) => svg + stroke(d, '#c9a24a', 4), '') +
    spot(x, y, 190, 190, '#fff0b8', 0.7) +
    shiny('sun', x, y, 190, gold, 6);
  const roll = dice(31);
  // Scattered down to 1000, although the sky ends at 968; the floor is painted later and hides the
  // rest, as the dial hides those behind it.
  const sparks = Array.from({ length: 130 }, () => {
    const [cx, cy, size] = [roll(0, 750), roll(0, 1000), roll(1, 3.6)];
    return `<circle cx="${cx}" cy="${cy}" r="${size}" fill="#fff8dc" fill-opacity="${roll(0.3, 0.95)}"/>`;
  }).join('');
  const floor = 968;
  // Floor lines that spread towards the viewer. The middle one is straight; the next starts at 445
  // and ends at 613, its distance from the centre multiplied by 3.4.
  const tiles = Array.from({ length: 13 }, (_, i) => {
    const at = (i - 6) * 70;
    return `M${375 + at} ${floor} L${375 + at * 3.4} 1624`;
  }).join(' ');
  // Distances grow with the square of i, 12, 25, 64 and so on, which makes the floor look deep.
  // The last line falls at 1617, just inside the height of 1624.
  const rows = Array.from({ length: 8 }, (_, i) => `M0 ${floor + 12 + i * i * 13} H750`).join(' ');
  // Twelve balusters 68 apart, from -10 to 760, so the row runs past both borders.
  const rail = Array.from({ length: 12 }, (_, i) =>
    shape(`M${i * 68 - 10} ${floor} q-14 -40 0 -74 h22 q14 34 0 74Z`, '#b9aee0', 5),
  ).join('');
  // The rail comes after the dial and crosses its lower rim: the handrail starts at 876 and the
  // dial reaches down to 920. The dark line at the end covers the seam between wall and floor.
  return (
    down(
      ['#140f3c', '#2f2670', '#6a4a9c', '#c880a8'],
      (fill) => `<rect width="750" height="${floor}" fill="${fill}"/>`,
    ) +
    sparks +
    dial +
    rail +
    rounded(-10, floor - 92, 770, 22, 6, ink) +
    rounded(-10, floor - 88, 770, 15, 4, '#d9d0f4') +
    down(
      ['#7a6ab4', '#4a3f86', '#251d52'],
      (fill) => `<rect y="${floor}" width="750" height="${1624 - floor}" fill="${fill}"/>`,
    ) +
    `<path d="${tiles} ${rows}" fill="none" stroke="#1d1648" stroke-opacity=".45" stroke-width="4"/>` +
    `<rect y="${floor - 4}" width="750" height="9" fill="${ink}"/>` +
    spot(375, floor + 130, 420, 120, '#ffe9b0', 0.3)
  );
}

/**
 * Shared pictures come first, then banners and puzzle for each round, then the cave and the small
 * icons. Each round's festival land is built afresh inside banners, nothing is passed from one
 * step to the next.
 */
const recipe: Recipe = function* () {
  yield eventTab('linkage', 'circus-tent');
  yield {
    path: 'images/windows/weekAct/observatory',
    width: 750,
    height: 1624,
    svg: observatory(),
    sheet: 'weekAct-observatory',
    scale: 0.8,
  };
  yield backdrop('weekAct/fair', fairground(), '#1d1440');
  yield backdrop(
    'weekAct/hall',
    arena(['#2a1f5c', '#6a4a9c', '#f0a0a8'], '#7a4a5a', ['#ffb42e', '#4fc0d0', '#e5533f'], true),
  );
  for (const round of rounds) {
    yield* banners(round);
    yield* puzzle(round);
  }
  yield* caveThings();

  const doors: Record<string, string> = {
    boss: emoji('crossed-swords', 48, 48, 86, 4),
    exchange: shiny('swap-bag', 48, 48, 88, '#e0803f', 5),
    task: emoji('clipboard', 48, 48, 86, 4),
    gift: emoji('wrapped-gift', 48, 48, 86, 4),
    shop: emoji('shopping-bags', 48, 48, 86, 4),
  };
  for (const [name, svg] of Object.entries(doors)) yield picture(`ui/lk/door_${name}`, 96, 96, svg);
  // The puzzle and the guidebook of each round.
  for (const round of rounds) {
    // The thing that hangs in the puzzle's sky is also on both buttons, so changing it in scenes
    // changes all three.
    const { thing } = scenes[round - 1]!;
    const color = themes[round - 1]!;
    yield picture(
      `ui/lk/btn_lk_puzzle${round}`,
      96,
      96,
      shiny('jigsaw-piece', 44, 48, 88, lighter(color, 0.1), 5) + emoji(thing, 60, 58, 58, 4),
    );
    yield picture(
      `ui/lk/icon_bp${round}`,
      96,
      96,
      shiny('book-cover', 48, 48, 90, color, 5) + emoji(thing, 52, 44, 48, 3),
    );
  }
  yield picture('ui/lk/exchange', 104, 104, shiny('clockwise-rotation', 52, 52, 92, gold, 6));

  // Levels of the guidebook: reached, and still to come.
  for (const [kind, color] of [
    [3, gold],
    [12, '#8f84b8'],
  ] as const) {
    yield picture(`ui/lk/bp/bg_${kind}`, 64, 64, plate(64, 64, 18, color, { lip: 5 }));
  }

  yield picture('card/icon_box1', 96, 96, chest('#8a5be6', gold));
  yield picture('card/icon_box2', 96, 96, chest('#b8433a', gold));
  yield picture(
    'puzzle/cover',
    126,
    126,
    plate(126, 126, 14, '#8f84b8', { lip: 6 }) + sign('jigsaw-piece', 63, 58, 92, '#a59ac8', 0),
  );
  // An outline without filling, the size of one piece, so it can lie over a piece without hiding
  // it.
  yield picture(
    'puzzle/frame',
    PIECE,
    PIECE,
    rounded(1, 1, PIECE - 2, PIECE - 2, 8, 'none', ` stroke="${ink}" stroke-opacity=".5" stroke-width="3"`),
  );
  yield picture('puzzle/fragment', 72, 72, shiny('jigsaw-piece', 36, 36, 64, '#b07ff0', 4));

  const woods = ['#a8703f', '#6f9a5a', '#5f78c8', '#8a5be6', '#b8433a', '#8a8498'] as const;
  for (const [i, wood] of woods.entries()) {
    // The numbers go on from 6, so six woods give lk_boss_6 to lk_boss_11. Gold fittings go to
    // indexes 3 and 4 only, which are numbers 9 and 10; the others are pale.
    yield picture(`ui/lkBoss/lk_boss_${6 + i}`, 96, 96, chest(wood, i > 2 && i < 5 ? gold : '#d9d2e0'));
  }
};
export default recipe;
