/** The lunar festival, the spring carnival and the limited hero's visit. */
import { backdrop } from '../draw/backdrop';
import { banner, landOf } from '../draw/banner';
import { eventTab, pageBanner } from '../draw/eventBanners';
import { around, down, type EmojiName, emoji, rounded, spot } from '../draw/paint';
import { dice } from '../draw/scenery';
import type { Picture, Recipe } from '../pipeline/recipe';
import { darker, disc, ink, lighter, mix } from '../rig/ink';
import { blossomMeadow, lanternSquare } from './rooms';

/**
 * Counts from 0 and leaves out the end: range(22) gives 0 to 21.
 */
const range = (count: number) => Array.from({ length: count }, (_, i) => i);

/**
 * Puts the picture on the shared festivals sheet; the greetings name a sheet of their own and so
 * do not go through here.
 */
const page = (name: string, width: number, height: number, svg: string): Picture => ({
  path: `images/windows/weekAct/${name}`,
  width,
  height,
  svg,
  sheet: 'festivals',
});

/** A way on the festival's page: a coloured plate with a thing in its light. */
const ways: readonly [name: string, color: string, thing: EmojiName, second: EmojiName][] = [
  ['wish', '#b8433a', 'shooting-star', 'red-paper-lantern'],
  ['trial', '#7a4fb0', 'dragon', 'crossed-swords'],
  ['exchange', '#c9803a', 'dumpling', 'four-leaf-clover'],
  ['gift', '#c2416e', 'wrapped-gift', 'firecracker'],
  ['sign', '#3f8f7a', 'spiral-calendar', 'fireworks'],
];
/**
 * Layers go from the dark edge inwards, 6 units a side, then the line, the dots and the light. The
 * dots alternate between y 30 and y 148. The main thing sits at y 88, half of 176, over the light
 * spot, which leaves the left part of the plate without emoji.
 */
const plateOf = (color: string, thing: EmojiName, second: EmojiName) =>
  rounded(0, 0, 690, 176, 34, ink) +
  down([lighter(color, 0.28), color, darker(color, 0.3)], (fill) => rounded(6, 6, 678, 164, 29, fill)) +
  rounded(16, 16, 658, 144, 22, 'none', ' stroke="#ffe3a0" stroke-opacity=".55" stroke-width="4"') +
  [60, 150, 240, 330, 420].map((x, i) => disc(x, i % 2 ? 148 : 30, 5, '#ffe3a0', 0)).join('') +
  spot(560, 88, 130, 90, '#ffe9a8', 0.75) +
  emoji(second, 452, 104, 76, 3) +
  emoji(thing, 566, 88, 128, 5);

/**
 * The keys become part of the icon file names, so renaming one renames its picture.
 */
const materials: Record<string, EmojiName> = {
  springBud: 'seedling',
  kiteString: 'kite',
  honeyCake: 'moon-cake',
  rainBell: 'bell',
  willowWreath: 'herb',
  paintedEgg: 'egg',
  petalLamp: 'cherry-blossom',
  carnivalMask: 'performing-arts',
};

/** Gifts for noble points, each finer than the one before. */
const wrappings: readonly [paper: string, ribbon: string][] = [
  ['#5f9fd8', '#eaf4ff'],
  ['#58b07a', '#fff3c4'],
  ['#a06bd6', '#ffd9f2'],
  ['#e08a3c', '#fff0b8'],
  ['#d24a5c', '#ffd75e'],
];
/**
 * Everything is centred on x 48: the ribbon on the body runs from 42 to 54, the one on the lid
 * from 41 to 55, and the loops sit 13 to either side. The body and the lid share the same three
 * tones.
 */
const giftBox = (paper: string, ribbon: string): string => {
  const tones = [lighter(paper, 0.3), paper, darker(paper, 0.25)];
  const loop = (x: number, turn: number) =>
    `<ellipse cx="${x}" cy="20" rx="14" ry="9" fill="${ribbon}" stroke="${ink}" stroke-width="4" transform="rotate(${turn} ${x} 20)"/>`;
  // The loops are painted before the lid so that its upper edge, at y 24, covers their lower part;
  // the knot comes last, over both.
  return (
    rounded(12, 38, 72, 52, 11, ink) +
    down(tones, (fill) => rounded(16, 40, 64, 46, 8, fill)) +
    rounded(42, 40, 12, 46, 0, ribbon) +
    loop(35, 24) +
    loop(61, -24) +
    rounded(5, 24, 86, 26, 10, ink) +
    down(tones, (fill) => rounded(9, 28, 78, 18, 7, fill)) +
    rounded(41, 28, 14, 18, 0, ribbon) +
    disc(48, 24, 8, ribbon, 4)
  );
};

/**
 * The middle stop and the rim are more opaque than the first one, .3 and .75 against .05, so what
 * lies behind the bubble still shows through it. A radius of 64 about 68 leaves 4 units free on
 * each side.
 */
const bubble = `${around(
  [
    ['#ffffff', 0.05],
    ['#bfe8ff', 0.3],
    ['#ffffff', 0.75],
  ],
  (fill) => `<circle cx="68" cy="68" r="64" fill="${fill}"/>`,
)}<ellipse cx="46" cy="36" rx="18" ry="10" fill="#fff" fill-opacity=".85" transform="rotate(-32 46 36)"/>`;

/** Water in a ring of stones; what rises out of it comes up behind the nearer half of them. */
const POOL = { width: 680, height: 290 };
/**
 * Both halves use the same coordinates and must be laid at the same spot, with the rising thing
 * between them. The widest part is the shadow: it ends at y 132 + 32 + 122 = 286 and starts at x
 * 12, so it just fits in 680 by 290. Growing the ring means growing POOL.
 */
function pool(): { back: string; front: string } {
  const [x, y, rx, ry] = [POOL.width / 2, 132, 268, 92];
  const roll = dice(6);
  // The stones are built once, in index order, and afterwards only picked and sorted, so the two
  // halves always belong to the same ring.
  const stones = range(22).map((i) => {
    const angle = (i * 2 * Math.PI) / 22;
    // In SVG y grows downwards, so a positive sine is a stone nearer to the viewer.
    const [at, depth] = [x + rx * Math.cos(angle), y + ry * Math.sin(angle)];
    // Size follows depth: .82 at the farthest point, .97 level with the centre and 1.12 at the
    // nearest.
    const size = 0.82 + 0.3 * ((depth - y + ry) / (2 * ry));
    // These are radii, not full widths, so a stone is about twice as broad as the number.
    const [w, h] = [(44 + roll(-4, 6)) * size, (27 + roll(-2, 4)) * size];
    const tone = mix('#c9bdd2', '#a394b4', roll(0, 1));
    // The darker ellipse lies lower by .55 of the height and shows as the side of the stone; the
    // last one is a highlight, up and to the left.
    return (
      `<ellipse cx="${at}" cy="${depth + h * 0.55}" rx="${w}" ry="${h}" fill="${darker(tone, 0.3)}" stroke="${ink}" stroke-width="5"/>` +
      `<ellipse cx="${at}" cy="${depth}" rx="${w}" ry="${h}" fill="${tone}" stroke="${ink}" stroke-width="5"/>` +
      `<ellipse cx="${at - w * 0.2}" cy="${depth - h * 0.35}" rx="${w * 0.5}" ry="${h * 0.3}" fill="${lighter(tone, 0.5)}"/>`
    );
  });
  // From the far side to the near one, on both sides at once.
  const ordered = (from: number, to: number) =>
    range(22)
      .filter((i) => Math.sin((i * 2 * Math.PI) / 22) >= from && Math.sin((i * 2 * Math.PI) / 22) < to)
      .sort((a, b) => Math.sin((a * 2 * Math.PI) / 22) - Math.sin((b * 2 * Math.PI) / 22))
      .map((i) => stones[i])
      .join('');
  // Shares below 1 keep the rings inside the water: .82 gives a radius of about 220 across against
  // 268.
  const ripples = [0.82, 0.56, 0.3]
    .map(
      (share) =>
        `<ellipse cx="${x}" cy="${y + 8}" rx="${rx * share}" ry="${ry * share}" fill="none" stroke="#eafcff" stroke-opacity=".65" stroke-width="5"/>`,
    )
    .join('');
  // Starts at the middle of the leaf, goes out to its right edge and takes the long way round the
  // ellipse. Closing the path back to the middle leaves the notch at the upper right.
  const pad = (at: number, depth: number, size: number) =>
    `<path d="M${at} ${depth} L${at + size} ${depth - size * 0.16} A${size} ${size * 0.42} 0 1 1 ${at + size * 0.8} ${depth - size * 0.27}Z" fill="#5fbf6a" stroke="${ink}" stroke-width="4" stroke-linejoin="round"/>`;
  // The halves split at a sine of -0.05 rather than 0, so the two stones level with the centre
  // fall to the front whatever the rounding. That makes 12 stones in front and 10 behind. The
  // bounds of 1.1 lie beyond any sine, and the lower one is inclusive and the upper one not, so no
  // stone is lost or drawn twice.
  return {
    back:
      `<ellipse cx="${x}" cy="${y + 32}" rx="${rx + 60}" ry="${ry + 30}" fill="#1d1433" fill-opacity=".28"/>` +
      ordered(-1.1, -0.05) +
      down(
        ['#a6f0f4', '#55b9e2', '#2f86c4'],
        (fill) => `<ellipse cx="${x}" cy="${y + 6}" rx="${rx}" ry="${ry}" fill="${fill}"/>`,
      ) +
      ripples +
      spot(x, y + 4, 150, 54, '#fff6c8', 0.85) +
      pad(x - 178, y + 20, 36) +
      pad(x + 140, y + 44, 42) +
      pad(x + 176, y - 14, 26) +
      emoji('cherry-blossom', x - 186, y + 6, 40, 3) +
      emoji('cherry-blossom', x + 138, y + 26, 46, 3),
    front: ordered(-0.05, 1.1),
  };
}

/** Where the heroes of a greeting stand: they come to life in the window. */
const greeting = (name: string, land: string): Picture => ({
  path: `images/windows/weekAct/greeting_${name}`,
  sheet: 'festival-greetings',
  ...banner({ width: 600, height: 330, land, isOpen: true }),
});

/**
 * The visit gets a tab and a backdrop but no greeting, unlike the festival and the spring.
 */
const recipe: Recipe = function* () {
  yield eventTab('festival', 'red-paper-lantern');
  yield eventTab('spring', 'cherry-blossom');
  yield eventTab('visit', 'glowing-star');
  yield backdrop('weekAct/festival', lanternSquare(), '#4a1438');
  yield backdrop('weekAct/spring', blossomMeadow(), '#2c4a6a');
  yield backdrop('weekAct/visit', landOf(1), '#2a2057');
  yield greeting('festival', lanternSquare());
  yield greeting('spring', blossomMeadow());

  // The rest of the tuple is spread into the last two parameters, so the larger thing must come
  // before the second one in the list.
  for (const [name, color, ...things] of ways) yield page(`festival_${name}`, 690, 176, plateOf(color, ...things));
  yield page('bubble', 136, 136, bubble);
  for (const [i, look] of wrappings.entries()) yield page(`ui/spring/icon_giftBox${i + 1}`, 96, 96, giftBox(...look));
  // Taken from a single call so that the back and the front are cut from the same stones.
  const { back, front } = pool();
  yield page('pool', POOL.width, POOL.height, back);
  yield page('pool_front', POOL.width, POOL.height, front);
  yield pageBanner('banner_sprine_1', { land: blossomMeadow(), heroes: [305], thing: 'kite' }, 200);
  yield pageBanner('banner_sprine_2', { land: blossomMeadow(), heroes: [307], thing: 'bouquet' }, 200);
  yield pageBanner('banner_sprine_3', { land: blossomMeadow(), heroes: [203], thing: 'shopping-bags' }, 200);
  // These icons live outside the weekAct folder, so they are written out in full but still go on
  // the festivals sheet.
  for (const [key, thing] of Object.entries(materials)) {
    yield {
      path: `images/commonItem/icon_${key}`,
      width: 96,
      height: 96,
      sheet: 'festivals',
      svg: emoji(thing, 48, 48, 84, 4),
    };
  }
};
export default recipe;
