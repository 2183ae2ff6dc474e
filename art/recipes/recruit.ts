/*
 * Paints the pictures of the recruit windows as SVG text and hands them out one by one from a
 * generator. The painters return strings of markup, and joining them sets the depth: a later
 * string covers an earlier one, so the order of the terms is part of the drawing. One helper then
 * adds path and size to the finished string. The two tall scenes scatter their details by
 * remainders of the index, not by chance, which keeps those positions the same on each run.
 */
import {
  across,
  around,
  cream,
  down,
  emoji,
  gold,
  letters,
  plate,
  qualityColors,
  rounded,
  type SignName,
  shiny,
  sign,
  spot,
} from '../draw/paint';
import { chest, sized } from '../draw/things';
import type { Border, Picture, Recipe } from '../pipeline/recipe';
import { darker, disc, ink, lighter, shape } from '../rig/ink';

const picture = (name: string, width: number, height: number, svg: string, border?: Border): Picture => ({
  path: `images/windows/recruit/${name}`,
  width,
  height,
  svg,
  border,
});

const box = (wood: string, metal: string, glow: string) =>
  spot(160, 150, 160, 140, glow, 0.7) + sized(chest(wood, metal), 260, 30, 22);

/** A tall playing card; its head lies above the picture of what was won. */
const tallCard = (color: string) =>
  rounded(0, 0, 180, 240, 28, ink) +
  down([lighter(color, 0.6), lighter(color, 0.2)], (fill) => rounded(5, 5, 170, 230, 24, fill)) +
  down([lighter(color, 0.2), color, darker(color, 0.35)], (fill) => rounded(13, 13, 154, 214, 18, fill)) +
  around(
    [
      ['#ffffff', 0.55],
      ['#ffffff', 0],
    ],
    (fill) => `<circle cx="90" cy="105" r="74" fill="${fill}"/>`,
  );

/**
 * The three stars stand at x 64, 90 and 116, even about the middle of a 180 wide card. The middle
 * one sits 4 lower because the lower edge sags there, to y 43 against 34 at its ends.
 */
const cardHead = (color: string) =>
  shape('M18 8 H162 L150 34 Q90 52 30 34Z', color, 5) +
  [-26, 0, 26].map((x, i) => sign('round-star', 90 + x, i === 1 ? 27 : 23, 24, '#fff6c8', 1.6)).join('');

/**
 * Both tails go down first, so the plate hides their inner ends: it spans x 50 to 350, while the
 * tails reach in to 70 and 330. The inner mark comes last and should be centred on x 200.
 */
const ribbonWith = (color: string, inner: string) =>
  shape('M4 34 L70 24 V100 L4 110 L26 72Z M396 34 L330 24 V100 L396 110 L374 72Z', darker(color, 0.35), 5) +
  plate(300, 104, 26, color, { x: 50, y: 4, line: 5, lip: 8 }) +
  inner;

/** Five shrines, each burning brighter than the last. */
const shrines: readonly (readonly [SignName, string])[] = [
  ['candle-light', '#4a8fe0'],
  ['lantern', '#a05be6'],
  ['fire-bowl', '#f5a81c'],
  ['lighthouse', '#e5484d'],
  ['sunrise', '#1fb8c9'],
];

function* shrinePictures(): Iterable<Picture> {
  const name = (part: string) => `artifactRecruit/artifactRecruitUI/${part}`;
  for (const [i, [mark, color]] of shrines.entries()) {
    // Flames grow from 8 at the first shrine to 16 at the fifth, spread evenly: 45 degrees apart
    // at first, 22.5 at last. Array.from passes its callback only a value and an index, so count
    // always takes its default; Array.prototype.map would pass the array there and spoil the
    // angles.
    const flames = Array.from(
      { length: 8 + i * 2 },
      (_, k, count = 8 + i * 2) =>
        `<path d="M110 6 L98 46 H122Z" transform="rotate(${(k * 360) / count} 110 110)" fill="${lighter(color, 0.4)}" stroke="${ink}" stroke-width="4" stroke-linejoin="round"/>`,
    ).join('');
    // The discs must follow the flames. A flame's base lies 64 from the centre, so the disc of
    // radius 72 covers it and only the tips stick out.
    yield picture(
      name(`sun_${i + 1}`),
      220,
      220,
      spot(110, 110, 110, 110, color, 0.7) +
        flames +
        disc(110, 110, 72, lighter(color, 0.2), 6) +
        disc(110, 110, 58, darker(color, 0.45), 4) +
        sign(mark, 110, 110, 86, cream, 4),
    );
    yield picture(
      name(`fx${i + 1}`),
      32,
      32,
      spot(16, 16, 16, 16, lighter(color, 0.4)) +
        `<path d="M16 2 L19 13 L30 16 L19 19 L16 30 L13 19 L2 16 L13 13Z" fill="#fff"/>`,
    );
  }
  // Takes the colours at 1, 2 and 3, but entries() counts from 0 again, so heroMask1 has
  // qualityColors[1]. Both circles share radius 69, and the 10 wide stroke on the 20 wide one
  // leaves 5 of ink on either side.
  for (const [i, color] of qualityColors.slice(1, 4).entries()) {
    yield picture(
      name(`heroMask${i + 1}`),
      160,
      160,
      `<g fill="none"><circle cx="80" cy="80" r="69" stroke="${ink}" stroke-width="20"/><circle cx="80" cy="80" r="69" stroke="${lighter(color, 0.4)}" stroke-width="10"/></g>`,
    );
  }
  yield picture(name('lightBg1'), 120, 120, disc(60, 60, 56, '#6d6482', 5) + disc(60, 60, 44, '#3b3252', 0));
  yield picture(
    name('lightBg2'),
    120,
    120,
    spot(60, 60, 60, 60, '#ffe27a') + disc(60, 60, 50, gold, 5) + disc(60, 60, 40, '#fff3c4', 0),
  );
}

/** A paved square under strings of lanterns, lit in the middle, where the box stands. */
function festivalNight(): string {
  const rays = Array.from(
    { length: 12 },
    (_, i) =>
      `<path d="M375 640 L325 -360 H425Z" transform="rotate(${i * 30} 375 640)" fill="#fff3c0" fill-opacity=".07"/>`,
  ).join('');
  // 197 shares no factor with 750, so no two of the 60 stars get the same x. Every fourth one,
  // starting with the first, is golden.
  const stars = Array.from({ length: 60 }, (_, i) =>
    disc((i * 197) % 750, (i * 131) % 760, 1.5 + (i % 3), i % 4 ? '#cfd8ff' : '#ffe9a0', 0),
  ).join('');
  const roofs = (y: number, color: string, step: number) =>
    Array.from({ length: 8 }, (_, i) => {
      const x = i * step - 60;
      // The ridge lies 60 to 149 above y, uneven from house to house: in the row at 700 the first
      // peak is at 640, the second at 587.
      const top = y - 60 - ((i * 53) % 90);
      return `<path d="M${x} 1000 V${top + 50} L${x + step / 2} ${top} L${x + step} ${top + 50} V1000Z" fill="${color}"/>${disc(x + step / 2, top + 86, 9, '#ffcf6a', 0)}`;
    }).join('');
  const strings = [180, 330]
    .map((y, row) => {
      const lamps = Array.from({ length: 7 }, (_, i) => {
        const x = 50 + i * 108;
        // The sine follows the string drawn below, whose control point 140 down makes it sag 70 in
        // the middle. The extra 16 lets the lamp hang under it: the fourth lamp of the first
        // string, at x 374, starts at about 266.
        const hang = y + 70 * Math.sin((Math.PI * x) / 750) + 16;
        const color = ['#ffb42e', '#ec5a4d', '#58bf4a', '#4d9be8'][(i + row) % 4]!;
        return (
          spot(x, hang + 20, 62, 62, color, 0.45) +
          rounded(x - 17, hang, 34, 42, 14, ink) +
          rounded(x - 13, hang + 4, 26, 34, 11, lighter(color, 0.3))
        );
      }).join('');
      return `<path d="M0 ${y} Q375 ${y + 140} 750 ${y}" fill="none" stroke="${ink}" stroke-width="5"/>${lamps}`;
    })
    .join('');
  const rings = [330, 240, 150]
    .map(
      (r) =>
        `<ellipse cx="375" cy="850" rx="${r}" ry="${r * 0.3}" fill="none" stroke="#ffe3a0" stroke-opacity=".3" stroke-width="6"/>`,
    )
    .join('');
  // The roofs run down to y 1000, and the pavement from 752 on has to come after them to cut them
  // off. The strings come last, in front of the whole square.
  return (
    down(['#1b2a66', '#5a3f9c', '#c86a8e'], (fill) => `<rect width="750" height="1000" fill="${fill}"/>`) +
    stars +
    rays +
    roofs(700, '#40307c', 120) +
    roofs(770, '#2f2361', 150) +
    down(['#7a5a9c', '#33265e'], (fill) => `<rect y="752" width="750" height="872" fill="${fill}"/>`) +
    rings +
    spot(375, 690, 380, 380, '#ffe9a0', 0.45) +
    strings
  );
}

/** A colonnade over the sea at moonrise; the shrines hang from its beam, the altar stands on its steps. */
function moonlitTemple(): string {
  const stars = Array.from({ length: 46 }, (_, i) =>
    disc((i * 197) % 750, 40 + ((i * 131) % 620), 1.5 + (i % 3), i % 4 ? '#cfd8ff' : '#ffe9a0', 0),
  ).join('');
  const moon =
    spot(375, 560, 400, 400, '#ffe9b8', 0.5) +
    down(['#fff8dc', '#ffe2a0'], (fill) => disc(375, 560, 196, fill, 0)) +
    [
      [300, 500, 34],
      [440, 620, 46],
      [360, 660, 20],
      [455, 500, 18],
    ]
      .map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}" fill="#f0cf8c" fill-opacity=".5"/>`)
      .join('');
  const glitter = Array.from({ length: 13 }, (_, i) => {
    // Streaks widen towards the viewer by 9 a row, with an uneven share of 0 to 89 on top: 30 for
    // the first, 86 for the second, 162 for the last.
    const wide = 30 + ((i * 47) % 90) + i * 9;
    return rounded(375 - wide / 2 + ((i * 29) % 34) - 17, 738 + i * 11, wide, 5, 2.5, '#ffe9b8', ' opacity=".55"');
  }).join('');
  const column = (x: number, wide: number, top: number, foot: number, shade: number) => {
    const stone = darker('#b9a8d8', shade);
    const plinths = (y: number) =>
      rounded(x - wide * 0.72, y, wide * 1.44, 26, 7, ink) +
      rounded(x - wide * 0.72 + 5, y + 5, wide * 1.44 - 10, 15, 4, lighter(stone, 0.25));
    return (
      rounded(x - wide / 2, top, wide, foot - top, 8, ink) +
      across([darker(stone, 0.45), lighter(stone, 0.2), stone, darker(stone, 0.5)], (fill) =>
        rounded(x - wide / 2 + 5, top, wide - 10, foot - top, 4, fill),
      ) +
      [-0.22, 0, 0.22]
        .map((at) => rounded(x + at * wide - 2, top + 30, 4, foot - top - 60, 2, ink, ' opacity=".28"'))
        .join('') +
      plinths(top) +
      plinths(foot - 20)
    );
  };
  const beam =
    rounded(-20, 276, 790, 150, 0, ink) +
    down(['#8f7cb8', '#5a4a8c'], (fill) => rounded(-20, 282, 790, 138, 0, fill)) +
    rounded(-20, 300, 790, 8, 0, '#ffd98a', ' opacity=".55"') +
    rounded(-20, 396, 790, 8, 0, '#ffd98a', ' opacity=".55"');
  const joints = Array.from({ length: 13 }, (_, i) => {
    const x = (i - 6) * 150;
    // Both ends spread from x 375, by 0.5 at the horizon and by 2.4 at the bottom edge, so the
    // joints fan out as on a receding floor. The one right of the middle runs from x 450 to 735.
    return `<path d="M${375 + x * 0.5} 880 L${375 + x * 2.4} 1624" stroke="${ink}" stroke-opacity=".3" stroke-width="5"/>`;
  }).join('');
  const rows = [900, 934, 984, 1056, 1160, 1310, 1520]
    .map((y) => `<path d="M0 ${y} H750" stroke="${ink}" stroke-opacity=".3" stroke-width="5"/>`)
    .join('');
  // Ordered from the widest and lowest step to the narrowest and highest, as each is painted over
  // the one before. The ink ellipse 16 below each top serves as its riser.
  const steps = [
    [320, 1034, '#4f4284'],
    [262, 1006, '#6a59a6'],
    [206, 980, '#8a78c4'],
  ] as const;
  const fire = (x: number) =>
    spot(x, 900, 130, 130, '#ff9d3c', 0.55) +
    shape(`M${x - 10} 950 L${x - 18} 1050 H${x + 18} L${x + 10} 950Z`, '#6d5a9c', 5) +
    emoji('fire', x, 896, 92, 4) +
    shape(`M${x - 50} 926 H${x + 50} Q${x + 40} 968 ${x} 968 Q${x - 40} 968 ${x - 50} 926Z`, '#c98a3c', 6);
  // The sea starts at 728 and is painted after the moon, which reaches down to 756, so the moon
  // seems to rise from the water. The far columns come before the beam, which hides their tops;
  // the near ones come after it, so their capitals overlap its lower edge.
  return (
    down(['#121a46', '#38387f', '#7c62b4'], (fill) => `<rect width="750" height="760" fill="${fill}"/>`) +
    stars +
    moon +
    down(['#4a55a4', '#2a3374'], (fill) => `<rect y="728" width="750" height="160" fill="${fill}"/>`) +
    glitter +
    down(['#6e5da8', '#453878', '#2a2150'], (fill) => `<rect y="880" width="750" height="744" fill="${fill}"/>`) +
    joints +
    rows +
    `<path d="M0 880 H750" stroke="${ink}" stroke-width="8"/>` +
    column(118, 52, 400, 910, 0.35) +
    column(632, 52, 400, 910, 0.35) +
    beam +
    column(26, 92, 400, 1010, 0.12) +
    column(724, 92, 400, 1010, 0.12) +
    steps
      .map(
        ([r, y, color]) =>
          `<ellipse cx="375" cy="${y + 16}" rx="${r}" ry="${r * 0.26}" fill="${ink}"/>` +
          `<ellipse cx="375" cy="${y}" rx="${r}" ry="${r * 0.26}" fill="${color}" stroke="${ink}" stroke-width="5"/>`,
      )
      .join('') +
    fire(96) +
    fire(654)
  );
}

const recipe: Recipe = function* () {
  yield picture('kb_normal', 320, 300, box('#a8703f', '#d9c8a0', '#ffe9b0'));
  yield picture('kb_high', 320, 300, box('#8a4fd0', gold, '#ffd35c'));
  // The first quality has no card. The numbers in the names still start at 1, so heroBg_1 and
  // card_top_1 use qualityColors[1].
  for (const [i, color] of qualityColors.slice(1).entries()) {
    yield picture(`ui/heroBg_${i + 1}`, 180, 240, tallCard(color));
    yield picture(`ui/card_top_${i + 1}`, 180, 56, cardHead(color));
  }
  // Here tier 1 does use the first colour, so the same number means another colour than on the
  // cards. The list must hold at least five colours.
  for (let tier = 1; tier <= 5; tier++) {
    const color = qualityColors[tier - 1]!;
    yield picture(
      `ui/ui_up${tier}`,
      64,
      64,
      shiny('upgrade', 32, 32, 56, color, 3) + letters(tier, 48, 60, 26, '#fff', 6),
    );
  }
  yield { ...picture('background', 750, 1624, festivalNight()), sheet: 'recruit-background', scale: 1 };
  yield { ...picture('shrines', 750, 1624, moonlitTemple()), sheet: 'recruit-shrines', scale: 1 };
  yield picture(
    'wish',
    110,
    110,
    spot(55, 55, 55, 55, '#ffe9a0', 0.8) + shiny('falling-star', 55, 55, 88, '#ffd35c', 4),
  );
  yield picture(
    'ui/card_back',
    260,
    348,
    rounded(0, 0, 260, 348, 40, ink) +
      down(['#8a6be0', '#4b3592'], (fill) => rounded(7, 7, 246, 334, 34, fill)) +
      rounded(20, 20, 220, 308, 24, 'none', ` stroke="${gold}" stroke-width="5"`) +
      spot(130, 174, 110, 110, '#ffe9a0', 0.5) +
      shiny('lantern', 130, 174, 132, '#ffd35c', 6),
  );
  yield picture('title_bread', 400, 116, ribbonWith('#e0803f', emoji('bread', 200, 52, 80, 4)));
  yield picture(
    'title_artifaceRecruit',
    400,
    116,
    ribbonWith('#8a6be0', sign('candle-light', 200, 52, 80, '#ffe27a', 4)),
  );
  yield* shrinePictures();
};
export default recipe;
