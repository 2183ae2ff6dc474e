/*
 * Builds the login art as SVG strings and yields it picture by picture: a harbour background, a
 * Latin name sign and two Chinese ones. The background is one long concatenation painted from back
 * to front, so the order of its parts decides what covers what: sky and hill first, then water
 * with its lights and boats, the pier last. The signs share `logo`, which calls a `Word` several
 * times with other colours and widths to build up its layers. `latin` and `chinese` both return
 * such a function, so the layering is the same for either script.
 */
import { han } from '../draw/han';
import { down, letters, spot } from '../draw/paint';
import {
  barrel,
  boat,
  cloud,
  crate,
  dice,
  flipped,
  gull,
  house,
  lamp,
  lighthouse,
  pine,
  put,
  stars,
  sun,
  tree,
} from '../draw/scenery';
import type { Recipe } from '../pipeline/recipe';
import { ink, mix, outline, stroke } from '../rig/ink';

const width = 750;
const height = 1624;
/**
 * Sky ends and water begins at this height, and reflections measure their depth from it. The slope
 * and the pier hold literal coordinates, so a change here or to `height` does not move them.
 */
const shore = 1030;

const range = (count: number) => Array.from({ length: count }, (_, i) => i);

/** Light that lies on the water below its source, broken by the waves. */
function reflection(x: number, foot: number, spread: number, color: string, seed: number): string {
  const roll = dice(seed);
  return range(26)
    .map((i) => {
      // An exponent above 1 crowds the strips near the shore and spreads them towards the viewer.
      // With a foot of 1500, strip 0 lies at 1042, strip 13 at about 1233 and strip 25 at about
      // 1489.
      const y = shore + 12 + (foot - shore) * (i / 26) ** 1.3;
      const half = (spread * (0.35 + i / 26) * roll(0.4, 1)) / 2;
      const at = x + roll(-8, 8) * (1 + i / 8);
      // Opacity falls from 0.75 to 0.18 over the 26 strips. It would reach zero at i = 33, so a
      // longer reflection needs a gentler divisor.
      return `<rect x="${at - half}" y="${y}" width="${half * 2}" height="${3 + i / 5}" rx="4" fill="${color}" fill-opacity="${(0.75 - i / 44).toFixed(2)}"/>`;
    })
    .join('');
}

/** Houses climb the slope behind the harbour, the farther the dimmer. */
function hillTown(): string {
  const roll = dice(23);
  const walls = ['#f3d3a4', '#e9c0a0', '#d9b4b4', '#f0dcb4'];
  const roofs = ['#b8483f', '#3f5f8f', '#a5683a', '#5f4a86'];
  // Listed from the top of the slope down, because later rows are painted over earlier ones and
  // the nearer, larger houses must cover the farther.
  const rows = [
    { y: 846, from: 380, to: 590, size: 0.5, dusk: 0.5 },
    { y: 902, from: 330, to: 680, size: 0.62, dusk: 0.36 },
    { y: 960, from: 262, to: 740, size: 0.78, dusk: 0.22 },
    { y: 1022, from: 226, to: 800, size: 0.95, dusk: 0.1 },
  ];
  return rows
    .map(({ y, from, to, size, dusk }, row) => {
      const step = 112 * size;
      // Only whole steps count: the top row has 210 units at a step of 56, which gives 3 houses.
      return range(Math.floor((to - from) / step))
        .map((i) => {
          // Walls step forward through their list while roofs, by the factor 3, step backward, so
          // neighbours differ in both. The first row pairs wall and roof as 0-0, 1-3, 2-2. Both
          // lists must keep four entries to match the modulo.
          const [wall, roof] = [walls[(i + row) % 4]!, roofs[(i * 3 + row) % 4]!];
          const home = house(roll(84, 108), roll(70, 130), mix(wall, '#4a3a7c', dusk), mix(roof, '#3a2d6c', dusk), {
            seed: i + row * 7,
          });
          return put(from + i * step + roll(-6, 6), y + roll(-5, 5), home, size);
        })
        .join('');
    })
    .join('');
}

/**
 * The slope reaches down to 1040, ten below the shore, and the water painted after the houses
 * hides that lower edge. The thin dark strip then covers the seam. The two large reflections take
 * their x, 112 and 668, from the sun and the lighthouse, so each pair has to move together.
 */
function harbourAtDusk(): string {
  const slope = 'M190 1040 Q196 985 236 950 Q300 850 420 800 Q520 770 590 690 Q640 640 700 636 L750 640 V1040Z';
  return (
    down(
      ['#1d1b52', '#3b2f7e', '#7a4a9c', '#d9688c', '#ff9f6e', '#ffd08a'],
      (fill) => `<rect width="${width}" height="${shore}" fill="${fill}"/>`,
    ) +
    `<svg width="${width}" height="520" viewBox="0 0 ${width} 520">${stars(110, 480, 5)}</svg>` +
    put(112, 944, sun(66, '#fff3c4', '#ffb86e')) +
    [
      [90, 640, 210, '#c9639a', 0.55],
      [330, 720, 260, '#ee8a8a', 0.5],
      [40, 800, 190, '#ffb08a', 0.6],
      [640, 470, 230, '#7a4fa4', 0.5],
      [210, 500, 170, '#8a55a8', 0.45],
    ]
      .map(([x, y, size, color, alpha]) =>
        put(x as number, y as number, cloud(size as number, color as string, alpha as number)),
      )
      .join('') +
    `<path d="M0 985 Q120 955 240 975 T480 968 T750 950 V1040 H0Z" fill="#8a5a9c"/>` +
    down(['#5a4488', '#4a3a78', '#3a2f66'], (fill) => `<path d="${slope}" fill="${fill}"/>`) +
    `<path d="M590 690 Q640 640 700 636 L750 640 V720 Q680 690 590 690Z" fill="#7a5f9c"/>` +
    put(668, 652, lighthouse(330, { wall: '#ffe9cf', band: '#d9483f', beam: 0.5 })) +
    put(590, 700, pine(84, '#2f3f6c')) +
    put(560, 724, pine(64, '#2f3f6c')) +
    put(738, 655, pine(90, '#2f3f6c')) +
    put(470, 796, tree(70, '#4a4f86', '#3a2d5c')) +
    hillTown() +
    down(
      ['#ff9f7a', '#c0608c', '#6a4490', '#3a2d70', '#251f54'],
      (fill) => `<rect y="${shore}" width="${width}" height="${height - shore}" fill="${fill}"/>`,
    ) +
    `<rect y="${shore - 4}" width="${width}" height="10" fill="#3b2a5c"/>` +
    reflection(112, 1500, 170, '#ffe3a8', 3) +
    reflection(668, 1400, 60, '#fff0b8', 4) +
    [270, 350, 440, 530, 600].map((x, i) => reflection(x, 1230, 26, '#ffcf7e', i + 9)).join('') +
    put(300, 1106, boat(150, '#6b3a4c', '#ffd9b0')) +
    put(520, 1160, flipped(boat(210, '#54355c', '#fff0d8'))) +
    put(500, 1118, spot(0, 0, 50, 50, '#ffdf7e', 0.5)) +
    put(100, 1180, boat(130, '#4a2f54')) +
    put(84, 1128, spot(0, 0, 40, 40, '#ffdf7e', 0.8)) +
    [
      [250, 610],
      [300, 585],
      [420, 640],
    ]
      .map(([x, y]) => put(x!, y!, gull(34, '#ffe9dc')))
      .join('') +
    pier()
  );
}

/** The foreground, where the player stands. */
function pier(): string {
  // Each plank is 66 wide at the bottom and 44 at the far end, with steps of 70 and 46, so the
  // boards fan out towards the viewer and the dark base shows through the gaps. The shade repeats
  // every four planks.
  const planks = range(13)
    .map(
      (i) =>
        `<path d="M${-60 + i * 70} 1624 L${90 + i * 46} 1424 H${134 + i * 46} L${6 + i * 70} 1624Z" fill="${mix('#5a3d5c', '#3d2a4c', ((i * 5) % 4) / 3)}"/>`,
    )
    .join('');
  return (
    `<path d="M-80 1624 L80 1418 H700 L850 1624Z" fill="#2c1f40"/>${planks}` +
    `<path d="M80 1418 H700 L708 1432 H70Z" fill="#8a5f70"/>` +
    put(110, 1440, lamp(250)) +
    put(664, 1440, flipped(lamp(250))) +
    put(580, 1470, barrel(70)) +
    put(632, 1486, crate(66)) +
    put(
      188,
      1470,
      `<ellipse cx="0" cy="-6" rx="42" ry="14" fill="#2a1d3a"/>${[0, -9, -18].map((y) => `<ellipse cy="${y - 8}" rx="36" ry="11" fill="none" stroke="#b98a5c" stroke-width="8"/>`).join('')}`,
    )
  );
}

/** Shapes of a word in the middle of the sign, with their foot at y. `edge` is the width of an outline around them. */
type Word = (y: number, color: string, edge?: number, edgeColor?: string) => string;

/**
 * The outline colour is set by replacing `ink` throughout the finished markup. A fill of `ink`
 * would be replaced as well, so a call with another edge colour must not fill with `ink`.
 */
const latin =
  (text: string, size: number): Word =>
  (y, color, edge = 0, edgeColor = ink) =>
    letters(text, 280, y, size, color, edge).replaceAll(ink, edgeColor);

/** From x on, round and heavy like the letters. */
const chinese =
  (text: string, x: number): Word =>
  (y, color, edge = 0, edgeColor = color) =>
    [...text]
      .map((character, i) => {
        // `han` must hold a path for each character used. Characters stand 128 apart, so a word
        // starting at 46 has its second at 174.
        const place = `transform="translate(${x + i * 128} ${y - 106}) scale(1.24)"`;
        const shape = (paint: string, width: number) =>
          `<path d="${han[character]}" ${place} fill="${paint}" stroke="${paint}" stroke-width="${width}" stroke-linejoin="round"/>`;
        // The stroke is scaled along with the glyph, so the edge is divided by 1.24 to keep its
        // width on the sign. The 7 thickens the character itself and is part of both shapes, or
        // the outline would come out too thin.
        return (edge ? shape(edgeColor, 7 + edge / 1.24) : '') + shape(color, 7);
      })
      .join('');

/** The name of the game on a board of light. */
function logo(top: Word, foot: Word, [x, y]: [number, number]): string {
  const frame = 'M-15 26 H15 L20 66 H-20Z';
  const lantern =
    spot(0, 44, 66, 66, '#ffdf7e', 0.9) +
    stroke('M0 0 V14', '#fff6dc', 13) +
    `<path d="${frame}" fill="#fff6dc"${outline(24, '#fff6dc')}/>` +
    stroke('M0 -4 V14', ink, 7) +
    `<path d="${frame}" fill="#ffe27a"${outline(9)}/><path d="M-20 26 Q0 0 20 26Z" fill="${ink}"${outline(5)}/>` +
    '<ellipse cy="48" rx="7" ry="11" fill="#fff"/>';
  // Layers go from widest to narrowest, so each leaves a rim of the one beneath: a shadow 7 lower,
  // a pale edge, a dark edge, then the gradient. The gradient's id contains y, so the two words
  // need different heights. At least two colours are needed, since the offsets divide by their
  // count less one.
  const word = (write: Word, y: number, colors: string[]) =>
    write(y + 7, ink, 34) +
    write(y, '#7a3b1e', 26, '#fff6dc') +
    write(y, ink, 13) +
    `<linearGradient id="l${y}" x2="0" y2="1">${colors.map((color, i) => `<stop offset="${i / (colors.length - 1)}" stop-color="${color}"/>`).join('')}</linearGradient>` +
    write(y, `url(#l${y})`);
  // Each `t` mirrors the curve before it, so crests and troughs alternate. Eight arcs of 46 run
  // from 96 to 464, centred on 280 like the sign.
  const waves = 'M96 278 q23 -16 46 0 t46 0 t46 0 t46 0 t46 0 t46 0 t46 0 t46 0';
  return (
    spot(280, 150, 280, 150, '#ffdf9e', 0.5) +
    word(top, 128, ['#fff6c4', '#ffd24a', '#ff9d2e']) +
    word(foot, 232, ['#e4fbff', '#7fd8f2', '#3f9fe0']) +
    stroke(waves, ink, 15) +
    stroke(waves, '#fff6dc', 6) +
    put(x, y, lantern)
  );
}

const recipe: Recipe = function* () {
  yield { path: 'images/login/background', sheet: 'login', scale: 1.25, width, height, svg: harbourAtDusk() };
  const sign = { width: 560, height: 300 };
  yield { path: 'images/login/name', ...sign, svg: logo(latin('Lantern', 128), latin('Coast', 116), [490, 150]) };
  // Only those who read them load them.
  for (const [language, lantern] of Object.entries({ zh: '灯火', tw: '燈火' })) {
    // The first word differs between the two scripts, while the second is the same for both.
    const svg = logo(chinese(lantern, 46), chinese('海岸', 262), [390, 34]);
    yield { path: `images/login/logo_${language}`, sheet: `logo_${language}`, ...sign, svg };
  }
};
export default recipe;
