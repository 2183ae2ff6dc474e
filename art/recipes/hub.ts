/*
 * Draws the hub's images as SVG text, from buttons and road stones to panels, banners and the
 * reward ribbon. Small generators yield them in groups, and the recipe chains these with yield*,
 * so a picture is built when the consumer asks for the next one. Makers bound to a folder turn a
 * short name into a path. Within a drawing, the order of the joined strings is the order of
 * painting, from back to front. Where four border numbers are given, they read left, top, right,
 * bottom.
 */
import {
  across,
  around,
  cream,
  down,
  type EmojiName,
  emoji,
  gold,
  night,
  plate,
  rounded,
  sign,
  spot,
} from '../draw/paint';
import type { Border, Picture, Recipe } from '../pipeline/recipe';
import { darker, disc, ink, lighter, moved, shape, stroke } from '../rig/ink';

/**
 * Called in two steps: the first fixes the folder, the second makes pictures in it, so
 * main('dock', ...) gets the path images/windows/main/dock. Without a border argument the field is
 * there but undefined.
 */
const folder =
  (path: string) =>
  (name: string, width: number, height: number, svg: string, border?: Border): Picture => ({
    path: `images/windows/${path}/${name}`,
    width,
    height,
    svg,
    border,
  });
const main = folder('main');
const patrol = folder('hangUp');
const bag = folder('bag');

/** Buttons of the hub: things from the harbour, each on a glow of its own colour. */
const icons: Record<string, [EmojiName, string]> = {
  hero: ['shield', '#ffb13d'],
  recruit: ['scroll', '#b983ff'],
  shop: ['shopping-bags', '#5ccf7a'],
  guild: ['castle', '#ff8a6b'],
  fishing: ['fishing-pole', '#5cc3ff'],
  card: ['ticket', '#ffd35c'],
  gift: ['wrapped-gift', '#ff7aa8'],
  community: ['houses', '#8fe0a8'],
  club: ['speech-balloon', '#8fd0ff'],
  desktop: ['mobile-phone-with-arrow', '#8fd0ff'],
  daily: ['calendar', '#ffb38a'],
  sidebar: ['pushpin', '#ffd35c'],
};

const menuIcons: Record<string, EmojiName> = {
  bag: 'backpack',
  mail: 'love-letter',
  task: 'clipboard',
  grocery: 'shopping-cart',
  friend: 'handshake',
  hall: 'classical-building',
  notice: 'megaphone',
  setting: 'gear',
};

function* buttons() {
  for (const [name, [thing, glow]] of Object.entries(icons)) {
    yield main(`icon_${name}`, 96, 96, spot(48, 52, 46, 42, glow, 0.75) + emoji(thing, 48, 48, 78, 4));
  }

  yield main(
    'icon_menu',
    96,
    96,
    spot(48, 52, 46, 42, '#c9b8ff', 0.6) +
      [30, 48, 66].map((y) => plate(62, 15, 7, cream, { x: 17, y: y - 8, line: 3, lip: 2 })).join(''),
  );
  for (const [name, thing] of Object.entries(menuIcons)) {
    yield main(`menu_${name}`, 92, 92, plate(92, 92, 24, '#7d5fc4', { lip: 6 }) + emoji(thing, 46, 43, 58, 3));
  }
  const modes: [number, EmojiName, string][] = [
    [302, 'compass', '#2fa7a0'],
    [301, 'crossed-swords', '#d9573f'],
  ];
  for (const [key, thing, color] of modes) {
    const badge = (tone: string) =>
      disc(50, 53, 45, darker(tone, 0.4), 6) +
      down([lighter(tone, 0.35), tone], (fill) => disc(50, 48, 44, fill, 6)) +
      `<path d="M14 40 a38 38 0 0 1 72 0 q-36 -18 -72 0z" fill="#fff" opacity=".25"/>`;
    yield main(`icon_${key}`, 100, 100, badge(color) + emoji(thing, 50, 48, 62, 3.5));
    // The opacity sits on a group around the emoji alone; the padlock is added after the group and
    // stays at full strength.
    yield main(
      `icon_${key}_0`,
      100,
      100,
      `${badge('#8b8598')}<g opacity=".4">${emoji(thing, 50, 48, 62, 3.5)}</g>${emoji('locked', 50, 52, 44, 3)}`,
    );
  }
  yield main('auto', 40, 40, disc(20, 20, 17, '#5fb04a', 4) + sign('clockwise-rotation', 20, 20, 24, cream, 0));
  yield main('badge', 56, 36, plate(56, 36, 16, '#d9573f', { line: 3, lip: 3 }), [20, 16, 20, 16]);
}

function* shades() {
  // The middle stop divides by 2.4 and not by 2, so it lies below the mean: 0.6 to 0 passes
  // through 0.25 instead of 0.3, and 0 to 0.72 through 0.3 instead of 0.36. The darkness thus
  // gathers at the strong end.
  const fade = (top: number, bottom: number) =>
    down(
      [
        ['#140b2a', top],
        ['#140b2a', (top + bottom) / 2.4],
        ['#140b2a', bottom],
      ],
      (fill) => `<rect width="16" height="120" fill="${fill}"/>`,
    );
  yield main('shade_top', 16, 120, fade(0.6, 0));
  yield main('shade_bottom', 16, 120, fade(0, 0.72));
}

/** The story's road: five stones, what stands on them, its caption and the badge of the difficulty. */
function* road() {
  yield main(
    'road',
    80,
    40,
    rounded(0, 12, 80, 18, 9, ink) + rounded(4, 15, 72, 9, 5, '#a7865c') + rounded(4, 15, 72, 4, 2, '#d9b98a'),
    [16, 12, 16, 12],
  );
  const stone = (color: string) =>
    disc(23, 25, 18, darker(color, 0.4), 4) + down([lighter(color, 0.4), color], (fill) => disc(23, 21, 17, fill, 4));
  yield main('ui_map2', 46, 46, stone('#62b84c'));
  yield main('ui_map3', 46, 46, stone('#8c7bb0'));
  yield main('ui_map4', 34, 30, stroke('M6 14 L14 22 L28 7', ink, 12) + stroke('M6 14 L14 22 L28 7', '#fff', 6));
  // The pin is drawn with its tip at 0, 0 and then moved, so the tip lands on 30, 66 and the eye,
  // 40 above it, on 30, 26.
  yield main(
    'ui_map5',
    60,
    72,
    `<g transform="translate(30 66)">${shape('M0 0 C-10 -18 -22 -24 -22 -40 A22 22 0 0 1 22 -40 C22 -24 10 -18 0 0Z', '#ff6a4d', 5)}${disc(0, -40, 10, cream, 4)}</g>`,
  );
  yield main('ui_map6', 44, 46, emoji('money-bag', 22, 22, 38, 2.5));
  yield main('ui_map7', 52, 58, emoji('crown', 26, 30, 46, 3));
  yield main(
    'caption',
    90,
    52,
    shape('M8 8 L82 8 L88 26 L82 44 L8 44 L2 26Z', ink, 2) +
      down(['#6a4fae', '#4b3686'], (fill) => `<path d="M11 11 L79 11 L84 26 L79 41 L11 41 L6 26Z" fill="${fill}"/>`) +
      `<path d="M13 13 L77 13 L80 20 L10 20Z" fill="#fff" opacity=".2"/>`,
    [24, 14, 24, 14],
  );
  const difficulties = ['#4a8fe0', '#c94fc0', '#e04a4a', '#22a8a0', '#3a6fd0'];
  // Names start at 2: index 0 gives map_diff_2 and the fifth colour map_diff_6. Reordering the
  // list moves colours to other names.
  for (const [i, color] of difficulties.entries()) {
    yield main(`map_diff_${i + 2}`, 130, 44, plate(130, 44, 14, color, { line: 3, lip: 4 }), [18, 14, 18, 14]);
  }
}

function* panels() {
  // The gold line is 3 wide on a box set in by 1.5, so its outer edge meets the panel's edge and
  // is not cut off.
  yield main(
    'task',
    120,
    96,
    rounded(0, 0, 120, 96, 26, ink, ' opacity=".55"') +
      down(
        [
          ['#5a4296', 0.92],
          ['#3a2a6a', 0.92],
        ],
        (fill) => rounded(3, 3, 114, 90, 23, fill),
      ) +
      rounded(8, 7, 104, 26, 16, '#fff', ' opacity=".12"') +
      rounded(1.5, 1.5, 117, 93, 25, 'none', ` stroke="${gold}" stroke-width="3" opacity=".85"`),
    [40, 40, 40, 40],
  );
  // The dock of the lower menu: a plank with a brass edge, over the screen's whole width.
  yield main(
    'dock',
    40,
    150,
    `<rect width="40" height="150" y="6" fill="${ink}"/>` +
      down(['#5b459c', '#3f2f73', '#2b2055'], (fill) => `<rect width="40" height="138" y="12" fill="${fill}"/>`) +
      `<rect width="40" height="5" y="12" fill="${gold}"/><rect width="40" height="2" y="12" fill="#fff3c9"/>` +
      '<rect width="40" height="30" y="19" fill="#fff" opacity=".07"/>',
    [10, 60, 10, 60],
  );
  yield main(
    'support',
    60,
    60,
    disc(30, 31, 26, darker('#5b8fd0', 0.4), 4) +
      down([lighter('#5b8fd0', 0.35), '#5b8fd0'], (fill) => disc(30, 29, 25, fill, 4)) +
      emoji('headphone', 30, 29, 36, 2.5),
  );
  yield main('gauge', 60, 34, rounded(0, 0, 60, 34, 17, ink) + rounded(3, 3, 54, 28, 14, '#4a3b6b'), [20, 14, 20, 14]);
  yield main(
    'gauge_fill',
    150,
    26,
    down(['#ffe27a', '#f5a02c'], (fill) => rounded(0, 0, 150, 26, 13, fill)) +
      rounded(8, 4, 134, 7, 3.5, '#fff', ' opacity=".55"'),
  );
  yield main(
    'notice',
    100,
    72,
    rounded(0, 0, 100, 72, 34, ink, ' opacity=".82"') + rounded(3, 3, 94, 66, 31, night, ' opacity=".8"'),
    [40, 34, 40, 34],
  );
  yield main('arrow', 34, 34, shape('M4 12 H16 V4 L31 17 L16 30 V22 H4Z', '#7ee05a', 3.5));

  // Panels that slide in from a side: their free upper corner is round, the other edges lie beyond the screen.
  const side = (way: 1 | -1) => {
    // Outline for one inset; the two branches mirror each other about x = 50. The corner's radius
    // is 44 - inset / 2, so 44 at inset 0 and 39 at inset 10. The path runs to 101 below and to -1
    // or 101 at the side, past the 100 box, so no seam shows there.
    const face = (inset: number) =>
      way > 0
        ? `M${100 - inset} 101 V${44 + inset / 2} Q${100 - inset} ${inset} ${56 - inset / 2} ${inset} H-1 V101Z`
        : `M${inset} 101 V${44 + inset / 2} Q${inset} ${inset} ${44 + inset / 2} ${inset} H101 V101Z`;
    return (
      shape(face(0), ink, 0) +
      shape(face(5), gold, 0) +
      down(['#5b459c', '#33265e'], (fill) => shape(face(10), fill, 0))
    );
  };
  // The round corner is upper left here and upper right in the next picture, so the wide border of
  // 56 moves from left to right with it, while 4 is enough on the straight sides.
  yield main('menu_right', 100, 100, side(-1), [56, 56, 4, 4]);
  yield main('menu_left', 100, 100, side(1), [4, 56, 56, 4]);
  // The body runs to 66 in a picture 64 wide, so its right outline falls outside and that side
  // looks open.
  yield main(
    'menu_close',
    64,
    120,
    down(['#ffcf5c', '#f0951f'], (fill) => shape('M66 4 H26 Q4 4 4 26 V94 Q4 116 26 116 H66Z', fill, 6)) +
      stroke('M24 40 L42 60 L24 80', ink, 16) +
      stroke('M24 40 L42 60 L24 80', cream, 8),
  );
}

/** A banner of a side mode: a scene on its right, room for words on its left. */
function mode(name: string, sky: readonly string[], scene: string): Picture {
  // The clip's id carries the name, so banners set in one document would not take each other's
  // clip. Its box is set in by 6, which keeps the scenery off the ink frame.
  const clip = `<clipPath id="m${name}"><rect x="6" y="6" width="548" height="184" rx="26"/></clipPath>`;
  const back = down(sky, (fill) => `<rect width="560" height="196" fill="${fill}"/>`);
  // The dark veil comes after the scene but inside the clipped group, reaching to 330 at top and
  // bottom and to 300 halfway down. The thin white frame follows outside the group, so the clip
  // does not touch it.
  return main(
    `mode_${name}`,
    560,
    196,
    `${clip}${rounded(0, 0, 560, 196, 32, ink)}<g clip-path="url(#m${name})">${back}${scene}
      <path d="M0 0 H330 Q270 98 330 196 H0Z" fill="#1b1136" opacity=".42"/></g>
      ${rounded(7, 7, 546, 182, 25, 'none', ' stroke="#fff" stroke-width="3" opacity=".35"')}`,
  );
}

/** A tower of ever smaller floors with a flag, its foot at 0, 0. */
function towerOf(floors: number): string {
  // The flag has a fixed height that suits five floors, whose topmost roof ends at -148, just
  // under the pole's foot at -150. Another count needs another height here.
  let svg = stroke('M0 -150 V-176', ink, 7) + shape('M2 -176 L34 -166 L2 -154Z', '#ff6a4d', 4);
  for (let floor = 0; floor < floors; floor++) {
    // Half widths go 50, 43, 36, 29, 22 and feet 0, -29, -58 and so on. A roof ends 32 above its
    // floor's foot and the next floor starts at 29, so they overlap by 3 and no gap shows. An
    // eighth floor would have a half width of 1, and its walls would cross.
    const half = 50 - floor * 7;
    const y = -floor * 29;
    svg +=
      shape(
        `M${-half} ${y} L${-half + 5} ${y - 24} H${half - 5} L${half} ${y}Z`,
        floor % 2 ? '#e6d3b1' : '#f4e6c8',
        5,
      ) +
      shape(`M${-half - 5} ${y - 23} H${half + 5} L${half - 3} ${y - 32} H${-half + 3}Z`, '#d9573f', 5) +
      shape(`M-6 ${y - 2} V${y - 12} A6 6 0 0 1 6 ${y - 12} V${y - 2}Z`, '#ffd35c', 3.5);
  }
  return svg;
}

function* modes() {
  const hill = (color: string, d: string) => `<path d="${d}" fill="${color}"/>`;
  yield mode(
    'trials',
    ['#ffb36b', '#ff7a5c', '#b8476a'],
    spot(440, 70, 90, 80, '#ffe9a0') +
      hill('#7c2f52', 'M240 196 L340 90 L400 150 L470 60 L560 140 V196Z') +
      emoji('volcano', 448, 92, 150, 5),
  );
  yield mode(
    'tower',
    ['#8fd6ff', '#5ba8ef', '#3d6fc4'],
    spot(450, 60, 100, 70, '#fff', 0.7) +
      hill('#3f9a57', 'M200 196 Q330 120 460 150 T560 130 V196Z') +
      moved(towerOf(5), 446, 178),
  );
  yield mode(
    'sanctum',
    ['#7de0c8', '#2f9aa0', '#1f5a78'],
    spot(446, 90, 120, 90, '#e4fff2', 0.8) +
      hill('#17485f', 'M220 196 Q360 150 560 168 V196Z') +
      emoji('classical-building', 446, 96, 150, 5),
  );
  // The gate is drawn around its own middle and then moved by 446, 100, so its foot at 84 lands at
  // 184.
  yield mode(
    'dark',
    ['#3d2a6e', '#5a2f7c', '#8c3a6a'],
    spot(446, 92, 120, 96, '#ff5c8a', 0.85) +
      hill('#22143f', 'M200 196 Q330 140 420 166 T560 150 V196Z') +
      moved(
        shape('M-52 84 V-16 A52 60 0 0 1 52 -16 V84Z', '#3a2450', 8) +
          around(['#ffd0f0', '#e0489a', '#3b1148'], (fill) => shape('M-34 84 V-12 A34 42 0 0 1 34 -12 V84Z', fill, 6)),
        446,
        100,
      ),
  );
}

function* idle() {
  const stone = (color: string) => plate(120, 62, 20, color, { line: 3, lip: 4 });
  yield patrol('stage_reached', 120, 62, stone('#4f7fd0'), [28, 20, 28, 20]);
  yield patrol('stage_plain', 120, 62, stone('#5d5775'), [28, 20, 28, 20]);
  yield patrol('pointer', 34, 24, shape('M17 3 L31 21 H3Z', gold, 3.5));
  yield patrol(
    'patrol',
    260,
    200,
    spot(130, 110, 128, 88, '#ffd35c', 0.7) +
      emoji('hourglass-not-done', 62, 118, 80, 4) +
      emoji('money-bag', 190, 124, 92, 4) +
      emoji('running-shoe', 126, 84, 120, 5),
  );
}

function* rewards() {
  // A dark stage between two gilded lines that run out towards the edges; it stretches in the middle.
  const fading = (color: string, alpha: number, y: number, height: number) =>
    across(
      [0, 1, 1, 0].map((share) => [color, alpha * share] as const),
      (fill) => `<rect y="${y}" width="750" height="${height}" fill="${fill}"/>`,
    );
  // Side borders are 0, so the width has no protected ends. The 30 above and below covers the gold
  // lines at 4 and 14, and those at 104 and 112; the plain 60 between is what stretches in height.
  yield bag(
    'reward_band',
    750,
    120,
    across(
      [
        ['#2a1a52', 0.72],
        ['#4a3390', 0.94],
        ['#2a1a52', 0.72],
      ],
      (fill) => `<rect y="6" width="750" height="108" fill="${fill}"/>`,
    ) +
      [4, 112].map((y) => fading(gold, 1, y, 4)).join('') +
      [14, 104].map((y) => fading('#ffe9a8', 0.35, y, 2)).join(''),
    [0, 30, 0, 30],
  );
  // Mirrors by editing text: moved is asked for scale 1, and the words scale(1) become scale(-1 1)
  // or scale(1 1). If moved wrote them differently, replace would change nothing and raise no
  // error, and both tails would point the same way. The tails reach 92 outwards, so 104 and 456
  // give 12 and 548, even about the middle at 280.
  const tail = (x: number, flip: number) =>
    moved(shape('M0 0 L-92 10 L-62 44 L-92 80 L6 68Z', '#b8501f', 5), x, 36, 0, 1).replace(
      'scale(1)',
      `scale(${flip} 1)`,
    );
  yield bag(
    'reward_title',
    560,
    130,
    tail(104, 1) +
      tail(456, -1) +
      down(['#ffc14a', '#f0821f'], (fill) => shape('M76 28 Q280 -8 484 28 L484 104 Q280 66 76 104Z', fill, 6)) +
      '<path d="M88 36 Q280 4 472 36 L472 54 Q280 20 88 54Z" fill="#fff" opacity=".3"/>',
  );
}

const recipe: Recipe = function* () {
  yield* buttons();
  yield* shades();
  yield* road();
  yield* panels();
  yield* modes();
  yield* idle();
  yield* rewards();
};
export default recipe;
