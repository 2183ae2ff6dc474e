/*
 * Yields the small pictures of heroes, creatures, weapons and cards as square or upright SVGs,
 * each with its path, sheet and size. Most figures are drawn once in their own coordinates, then
 * `framed` fits a square of that drawing to each picture size. Heroes use fixed squares, while
 * creatures and weapons are measured first by `frameOf`. Cards, career badges and stars are drawn
 * directly at their final size, and their position in a list becomes the number in their path. The
 * recipe at the end chains these generators and picks which of them each group of figures gets.
 */
import { Resvg } from '@resvg/resvg-js';
import type { Beast } from '../creatures/beast';
import { card, cream, down, qualityColors, rounded, type SignName, sign, spot } from '../draw/paint';
import { Sketch } from '../draw/Sketch';
import { type Look, looks } from '../heroes/looks';
import { drawBust, drawFace } from '../heroes/portrait';
import { strangers } from '../heroes/strangers';
import { weapons } from '../heroes/weapons';
import type { Picture, Recipe } from '../pipeline/recipe';
import { darker, disc, ink, lighter, moved, shape, stroke } from '../rig/ink';
import { creatures } from '../skeletons/creatures';

interface Frame {
  x: number;
  y: number;
  size: number;
}
/**
 * SVG applies the rightmost transform first: the frame's corner moves to the origin, then the
 * square is scaled to `width`. With the head frame at 96, the point (-136, -400) lands on (0, 0)
 * and (136, -128) on (96, 96).
 */
const framed = (svg: string, { x, y, size }: Frame, width: number): string =>
  `<g transform="scale(${width / size}) translate(${-x} ${-y})">${svg}</g>`;

/** The square that holds the whole drawing. */
function frameOf(svg: string, edge = 8): Frame {
  // The view box reaches 1000 in each direction around the origin, since figures are drawn with
  // negative coordinates too.
  const whole = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-1000 -1000 2000 2000">${svg}</svg>`;
  // The drawing must have something visible in it, because the result is taken as present without
  // a check.
  const box = new Resvg(whole, { font: { loadSystemFonts: false } }).getBBox()!;
  // The longer side decides the square, and the shorter one is centred in it. A box of 200 by 300
  // with an edge of 8 gives 316, starting 58 left of the box and 8 above it. The edge counts in
  // drawing units, so it shrinks with the picture.
  const size = Math.max(box.width, box.height) + edge * 2;
  return { x: box.x + (box.width - size) / 2, y: box.y + (box.height - size) / 2, size };
}

/**
 * Both frames are centred on x = 0 and the same for every hero, so heads keep their relative sizes
 * from one portrait to the next instead of each filling its square.
 */
const headFrame: Frame = { x: -136, y: -400, size: 272 };
const bustFrame: Frame = { x: -146, y: -412, size: 292 };

function* portraits(id: string, look: Look): Iterable<Picture> {
  const bust = drawBust(look);
  yield {
    path: `images/commonHead/head${id}`,
    sheet: 'heads',
    width: 96,
    height: 96,
    svg: framed(drawFace(look.face), headFrame, 96),
  };
  yield {
    path: `images/hero/head_${id}`,
    sheet: 'portraits',
    width: 124,
    height: 124,
    svg: framed(bust, bustFrame, 124),
  };
  yield {
    path: `images/heroIcon/hero_${id}`,
    sheet: 'portraits',
    width: 150,
    height: 150,
    svg: framed(bust, bustFrame, 150),
  };
}

function* creaturePortraits(id: string, beast: Beast): Iterable<Picture> {
  const sketch = new Sketch();
  // Bones go in before `draw` is called, and the frame is measured only after it, when the sketch
  // holds the whole creature.
  for (const { name, parent, x, y } of beast.joints) sketch.bone(name, parent, x, y);
  beast.draw(sketch);
  const frame = frameOf(sketch.svg);
  const picture = (path: Picture['path'], sheet: string, size: number): Picture => ({
    path,
    sheet,
    width: size,
    height: size,
    svg: framed(sketch.svg, frame, size),
  });
  yield picture(`images/commonHead/head${id}`, 'heads', 96);
  yield picture(`images/hero/head_${id}`, 'portraits', 124);
}

/** A hero's artifact is the weapon that the name belongs to. */
function* artifacts(id: string, look: Look): Iterable<Picture> {
  const { svg } = weapons[look.weapon];
  // The tilt comes before measuring, because turning a long weapon changes its box. A frame taken
  // from the upright drawing would not fit.
  const tilted = moved(svg, 0, 0, -45);
  const frame = frameOf(tilted, 10);
  const drawn = (size: number) => framed(tilted, frame, size);
  yield {
    path: `images/windows/hero/artifact/artIcon/art_${id}`,
    sheet: 'artifacts',
    width: 96,
    height: 96,
    svg: drawn(96),
  };
  yield {
    path: `images/windows/hero/artifact/artBig/art_${id}`,
    sheet: 'artifacts',
    width: 260,
    height: 260,
    svg: spot(130, 130, 130, 130, '#ffe9a8', 0.5) + drawn(260),
  };
  // The outline is laid over the weapon and does not cut it. The weapon is shrunk to about 72 and
  // shifted by 6, so it spans roughly 6 to 78, much like the shard.
  const shard = 'M8 34 L30 6 L58 10 L78 30 L70 62 L44 78 L14 64Z';
  yield {
    path: `images/commonFragment/icon_artf_${id}`,
    sheet: 'heads',
    width: 84,
    height: 84,
    svg: `<g transform="translate(6 6) scale(.86)">${drawn(84)}</g>${stroke(shard, '#ffffff', 3)}`,
  };
}

/** Warrior, support, marksman, mage. */
const careers: readonly (readonly [SignName, string])[] = [
  ['crossed-swords', '#e5533f'],
  ['checked-shield', '#3f8fe0'],
  ['high-shot', '#4aa850'],
  ['wizard-staff', '#9a5be0'],
];

/** Large enough for a face: its knobs are small. */
const puzzle =
  'M10 16 H37 Q33 3 46 3 Q59 3 55 16 H82 V42 Q94 37 94 50 Q94 63 82 58 V90 H57 Q61 79 48 79 Q35 79 39 90 H10 V61 Q21 65 21 53 Q21 41 10 45Z';

function* cards(): Iterable<Picture> {
  // The index is the quality number in the paths, so the order of `qualityColors` decides which
  // colour each number gets. From quality 3 on, the square also has a pale diagonal band.
  for (const [quality, color] of qualityColors.entries()) {
    const square = card(
      120,
      color,
      quality > 2 ? `<path d="M14 106 L106 14 V40 L40 106Z" fill="#fff" fill-opacity=".13"/>` : '',
    );
    for (const folder of ['commonItem', 'commonHead', 'commonFragment']) {
      yield { path: `images/${folder}/itemBg_${quality}`, sheet: 'cards', width: 120, height: 120, svg: square };
    }
    yield {
      path: `images/commonFragment/fragment_bg_${quality}`,
      sheet: 'cards',
      width: 96,
      height: 96,
      svg: down(['#fffaf0', '#f3dfb8'], (fill) => shape(puzzle, fill, 5)),
    };
    yield {
      path: `images/hero/heroBg_${quality}`,
      sheet: 'cards',
      width: 136,
      height: 168,
      svg: heroCard(color, quality),
    };
    yield {
      path: `images/hero/tower_quality_${quality}`,
      sheet: 'cards',
      width: 96,
      height: 96,
      svg: card(96, color, ''),
    };
  }
  const empty =
    rounded(0, 0, 120, 120, 27, '#1d1433', ' fill-opacity=".45"') +
    rounded(
      4,
      4,
      112,
      112,
      23,
      'none',
      ' stroke="#fff" stroke-opacity=".35" stroke-width="4" stroke-dasharray="14 10"',
    );
  for (const folder of ['commonItem', 'commonFragment', 'commonHead']) {
    yield { path: `images/${folder}/itemBg_null`, sheet: 'cards', width: 120, height: 120, svg: empty };
  }
  yield {
    path: 'images/windows/recruit/ui/heroBg_0',
    sheet: 'cards',
    width: 136,
    height: 168,
    svg:
      rounded(0, 0, 136, 168, 26, '#1d1433', ' fill-opacity=".5"') +
      rounded(
        4,
        4,
        128,
        160,
        22,
        'none',
        ' stroke="#fff" stroke-opacity=".4" stroke-width="4" stroke-dasharray="14 10"',
      ) +
      `<g fill="#fff" fill-opacity=".3"><circle cx="68" cy="68" r="24"/><path d="M26 134 Q28 98 68 98 Q108 98 110 134Z"/></g>`,
  };
  // The paths count from 1, so the first career becomes number 1. Reordering the list would give
  // the badges other numbers.
  for (const [i, [name, color]] of careers.entries()) {
    const badge =
      disc(20, 20, 19, ink, 0) +
      disc(20, 20, 16, color, 0) +
      `<ellipse cx="20" cy="12" rx="11" ry="6" fill="#fff" fill-opacity=".3"/>` +
      sign(name, 20, 20, 24, cream, 1.2);
    // The same badge goes to two paths, one with an underscore before the number and one without.
    // `as const` keeps them as literal types instead of widening them to string.
    for (const path of [`images/hero/hero_career_${i + 1}`, `images/commonHead/hero_career${i + 1}`] as const) {
      yield { path, sheet: 'cards', width: 40, height: 40, svg: badge };
    }
  }
}

/** Rays behind the portrait grow with the quality; level and stars stand on the dark foot. */
function heroCard(color: string, quality: number): string {
  // Quality 0 has 4 rays, 90 degrees apart, and quality 3 has 10, 36 degrees apart. `Array.from`
  // passes only a value and an index, so `list` takes its default, the ray count. The rays turn
  // around (68, 92), and those pointing down are covered by the foot, which is painted after them.
  const rays = Array.from(
    { length: 4 + quality * 2 },
    (_, i, list = 4 + quality * 2) =>
      `<path d="M68 92 L${58} -30 H78Z" transform="rotate(${(i * 360) / list} 68 92)" fill="#fff" fill-opacity=".13"/>`,
  ).join('');
  return (
    rounded(0, 0, 136, 168, 24, ink) +
    rounded(4, 4, 128, 160, 20, lighter(color, 0.35)) +
    `<clipPath id="inside"><rect x="9" y="9" width="118" height="150" rx="15"/></clipPath><g clip-path="url(#inside)">` +
    down(
      [lighter(color, 0.35), color, darker(color, 0.3)],
      (fill) => `<rect width="136" height="168" fill="${fill}"/>`,
    ) +
    rays +
    `<rect y="131" width="136" height="40" fill="${darker(color, 0.62)}"/><rect y="131" width="136" height="2.5" fill="${lighter(color, 0.3)}"/></g>`
  );
}

/** A hero's stars change their kind every five; they are drawn plainly, since cards show them at a thumbnail's size. */
const fivePoints = 'M22 4 L27 15 L39 16.5 L30 25 L32.5 37 L22 31 L11.5 37 L14 25 L5 16.5 L17 15Z';
const crescent = 'M27 4 A18 18 0 1 0 39 29 A15 15 0 0 1 27 4Z';
/**
 * Radii alternate between 12.5 and 19, giving eight tips in steps of 22.5 degrees. The first
 * corner is (26.8, 10.5), and the last comes back to the start at (22, 3).
 */
const sunburst = `M22 3 ${Array.from({ length: 16 }, (_, i) => {
  const r = i % 2 ? 19 : 12.5;
  const turn = ((i + 1) * Math.PI) / 8 - Math.PI / 2;
  return `L${(22 + r * Math.cos(turn)).toFixed(1)} ${(22 + r * Math.sin(turn)).toFixed(1)}`;
}).join(' ')}Z`;
const crown = 'M5 12 L14 20 L22 6 L30 20 L39 12 L35 36 H9Z';
const tiers: readonly (readonly [string, string])[] = [
  [fivePoints, '#8f87a0'],
  [fivePoints, '#ffc93c'],
  [fivePoints, '#cf7dff'],
  [fivePoints, '#ff6b5e'],
  [crescent, '#ffe27a'],
  [sunburst, '#ff9d2e'],
  [crown, '#5fd8ff'],
];

/**
 * The position in `tiers` is the number in the path, so a new kind belongs at the end unless the
 * others may be renumbered.
 */
function* stars(): Iterable<Picture> {
  for (const [tier, [d, color]] of tiers.entries()) {
    const svg = down([lighter(color, 0.55), color, darker(color, 0.1)], (fill) => shape(d, fill, 4.5));
    yield { path: `images/hero/star_${tier}`, sheet: 'cards', width: 44, height: 44, svg };
  }
}

const recipe: Recipe = function* () {
  yield* cards();
  yield* stars();
  // Where an id is in both groups, the stranger's look wins, since it is spread last. Strangers
  // get portraits only; artifacts and fragments are made from `looks` alone.
  for (const [id, look] of Object.entries({ ...looks, ...strangers })) yield* portraits(id, look);
  for (const [id, look] of Object.entries(looks)) {
    yield* artifacts(id, look);
    yield {
      path: `images/commonFragment/icon_fragment_${id}`,
      sheet: 'heads',
      width: 84,
      height: 84,
      svg: framed(drawFace(look.face), headFrame, 84),
    };
  }
  // Creatures fill the same head paths as the portraits above, so their ids must differ from those
  // of heroes and strangers, and from 0, which the plain silhouette below takes.
  for (const [id, beast] of Object.entries(creatures)) yield* creaturePortraits(id, beast);
  yield {
    path: 'images/commonHead/head0',
    sheet: 'heads',
    width: 96,
    height: 96,
    svg: `<g fill="#cfc6e6"><circle cx="48" cy="38" r="20"/><path d="M12 92 Q14 62 48 62 Q82 62 84 92Z"/></g>`,
  };
};
export default recipe;
