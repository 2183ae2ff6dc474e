/*
 * Paints the backdrops behind the game's windows: square landscapes and one tall indoor scene.
 * Each painter builds a single SVG string from the far layers to the near ones, so moving a term
 * changes what hides what. In the landscapes most heights are measured from the shared ground line
 * feet, with smaller y higher up, and parts drawn about their own origin are moved into place with
 * put. Some painters are exported for use elsewhere; the recipe at the end runs them and gives
 * each result its path, sheet and size.
 */
import { whaleRibs } from '../draw/cave';
import { down, rounded, spot } from '../draw/paint';
import {
  barrel,
  boat,
  cloud,
  crags,
  crate,
  crystal,
  deadTree,
  dice,
  feet,
  flipped,
  flower,
  ground,
  house,
  lamp,
  land,
  lighthouse,
  mist,
  moon,
  mushroom,
  put,
  reeds,
  rock,
  scatter,
  seamless,
  side,
  sky,
  stars,
  sun,
  tree,
  water,
} from '../draw/scenery';
import type { Picture, Recipe } from '../pipeline/recipe';
import { darker, ink, lighter, mix, stroke } from '../rig/ink';

/**
 * Lies 150 above the ground line, since y grows downwards.
 */
const horizon = feet - 150;

const field = (name: string, svg: string): Picture => ({
  path: `images/windows/mainBg/${name}`,
  sheet: `land-${name}`,
  scale: 1,
  width: side,
  height: side,
  svg,
});

/** A ring for duels: full stands, banners, sand. */
export function arena(colors: readonly string[], stand: string, flags: readonly string[], isNight: boolean): string {
  // One roll serves the whole crowd, three calls to a spectator: x, y, then skin. A call added or
  // moved among them changes how the following spectators look.
  const roll = dice(7);
  const heads = Array.from({ length: 5 }, (_, row) =>
    Array.from({ length: 46 }, (__, i) => {
      // Odd rows shift by 15, half the distance between neighbours, so their heads show in the
      // gaps of the row before. The roll of up to 4 either way breaks the grid.
      const x = i * 30 + (row % 2) * 15 + roll(-4, 4);
      const y = feet - 330 + row * 44 + roll(-5, 5);
      const skin = mix('#f2d3b1', '#80502f', roll(0, 0.8));
      // The colours repeat along the row, so flags must not be empty: a remainder by 0 is NaN and
      // finds no colour. The banners rely on the same rule.
      const cloth = mix(flags[i % flags.length]!, stand, 0.35);
      return `<path d="M${x - 14} ${y + 34} Q${x - 13} ${y + 10} ${x} ${y + 10} Q${x + 13} ${y + 10} ${x + 14} ${y + 34}Z" fill="${cloth}"/><circle cx="${x}" cy="${y}" r="10" fill="${mix(skin, stand, 0.3)}"/>`;
    }).join(''),
  );
  // Rows go from the top down. Each crowd's heads sit about 18 above its own step, over the step
  // before it; in reverse order that step would cover them. Each step is 0.08 darker than the
  // last, up to 0.32 at the front.
  const steps = heads
    .map(
      (row, i) =>
        `<rect y="${feet - 312 + i * 44}" width="${side}" height="44" fill="${darker(stand, 0.08 * i)}"/>${row}`,
    )
    .join('');
  const banner = (color: string) =>
    `<path d="M0 0 V170 L34 148 L68 170 V0Z" fill="${color}"/><path d="M34 0 V148 L68 170 V0Z" fill="${darker(color, 0.2)}"/><circle cx="34" cy="64" r="20" fill="#ffe27a"/><rect x="-8" y="-8" width="84" height="12" rx="5" fill="#6b4a35"/>`;
  const posts = Array.from({ length: 6 }, (_, i) =>
    put(i * 227 + 40, feet - 420, banner(flags[i % flags.length]!)),
  ).join('');
  // Night swaps sun and clouds for stars and moon and adds four lamps before the barrier; the rest
  // is shared by both. The barrier follows the stands because it covers the lower part of the
  // front step, and the ground closes the picture.
  return (
    sky(colors, feet) +
    (isNight
      ? stars(120, 420, 4) + put(960, 200, moon(50, '#fff3cf'))
      : put(960, 190, sun(46, '#fff6cf', '#ffe28a')) +
        [
          [200, 200],
          [620, 140],
          [1200, 260],
        ]
          .map(([x, y]) => put(x!, y!, cloud(200, '#ffffff', 0.9)))
          .join('')) +
    `<rect y="${feet - 360}" width="${side}" height="360" fill="${darker(stand, 0.1)}"/>${steps}` +
    `<rect y="${feet - 366}" width="${side}" height="14" fill="${lighter(stand, 0.3)}"/>` +
    posts +
    `<rect y="${feet - 120}" width="${side}" height="60" fill="#a5683a"/><rect y="${feet - 124}" width="${side}" height="12" fill="#d99a5c"/>` +
    Array.from(
      { length: 17 },
      (_, i) => `<rect x="${i * 80 + 34}" y="${feet - 112}" width="12" height="52" fill="#7f4f2c"/>`,
    ).join('') +
    (isNight ? Array.from({ length: 4 }, (_, i) => put(i * 340 + 120, feet - 60, lamp(190))).join('') : '') +
    ground({ grass: '#c9975c', way: '#f0cf97', near: '#b98650', tuft: '#c9975c' }, 17)
  );
}

/** Underground, by the light of what grows there. */
function cavern(
  rockColor: string,
  light: string,
  things: (i: number, roll: ReturnType<typeof dice>) => string,
  seed: number,
): string {
  // Mirrors a row of crags so that it hangs from above: what would rise 200 over its base line
  // ends 200 below y instead.
  const roof = (y: number, color: string, at: number) =>
    `<g transform="translate(0 ${y}) scale(1 -1)">${crags(0, 260, color, at, 12)}</g>`;
  // Wall and roof take turns from far to near, each with its own seed so that their outlines
  // differ. One cavern uses seed to seed + 4, and the festivals space theirs by 10, so none of
  // these seeds is used twice. The ribs grow from 170 to 316 while their share of rock colour
  // falls from 0.62 to 0.3, which brings the last one closest.
  return (
    sky([darker(rockColor, 0.7), darker(rockColor, 0.45), mix(rockColor, light, 0.35)], side) +
    spot(680, feet - 220, 620, 360, light, 0.55) +
    crags(feet - 120, 260, darker(rockColor, 0.25), seed, 11) +
    roof(120, darker(rockColor, 0.4), seed + 1) +
    crags(feet - 60, 130, rockColor, seed + 2, 14) +
    roof(10, darker(rockColor, 0.55), seed + 3) +
    [170, 236, 316]
      .map((height, i) => put(680, feet - 46, whaleRibs(height, mix('#f0e6cf', rockColor, 0.62 - 0.16 * i))))
      .join('') +
    seamless(scatter(9, seed + 4, () => feet - 58, things)) +
    ground(
      {
        grass: darker(rockColor, 0.12),
        way: lighter(rockColor, 0.35),
        near: darker(rockColor, 0.4),
        tuft: mix(rockColor, light, 0.4),
      },
      seed,
    )
  );
}

/** The deck of one's own ship, with the other fleet behind. */
export const seaBattle = (): string =>
  sky(['#3b4f9c', '#7a78c4', '#f0a59a', '#ffd9a0'], horizon) +
  put(300, 380, sun(60, '#fff0c0', '#ffc08a')) +
  [
    [120, 240],
    [700, 300],
    [1150, 200],
  ]
    .map(([x, y]) => put(x!, y!, cloud(240, '#ffc9c0', 0.7)))
    .join('') +
  water(horizon, side, ['#8f8fc8', '#3f5fa4', '#2a3f80'], 4, '#ffe9c8') +
  put(240, horizon + 30, boat(300, '#7a3f4a', '#ffe3c0')) +
  put(760, horizon + 16, boat(220, '#3f4a7a', '#fff0dc')) +
  put(1140, horizon + 36, flipped(boat(330, '#7a3f4a', '#ffd0c0'))) +
  deck();

function deck(): string {
  const roll = dice(5);
  const planks = Array.from({ length: 10 }, (_, i) => {
    // The square term makes planks deeper towards the viewer. The first runs from feet - 62 to
    // feet - 28, the second on to feet + 14; less the gap of 4 they are 30 and 38 high.
    const [top, next] = [i, i + 1].map((row) => feet - 62 + row * 30 + row * row * 4);
    return `<rect y="${top}" width="${side}" height="${next! - top! - 4}" fill="${mix('#c08a55', '#9c6a3f', roll(0, 1))}"/>`;
  }).join('');
  const rail = Array.from(
    { length: 18 },
    (_, i) => `<rect x="${i * 78 + 20}" y="${feet - 126}" width="14" height="66" rx="5" fill="#8a5a34"/>`,
  ).join('');
  // The dark sheet has to lie under the planks, as it is what shows in the gaps between them. It
  // also covers the lowest 6 of the rail posts.
  return `${rail}<rect y="${feet - 134}" width="${side}" height="16" rx="6" fill="#b07a48"/><rect y="${feet - 66}" width="${side}" height="${side}" fill="#6f4628"/>${planks}${put(180, feet - 40, barrel(70))}${put(1180, feet - 40, crate(70))}`;
}

/** Where the great one comes up out of the fog. */
export const tidemawBay = (): string =>
  sky(['#1a1440', '#3a2f78', '#6f5fb0', '#a59ad4'], horizon + 20) +
  stars(80, 360, 6) +
  put(1080, 240, moon(64, '#e6e0ff')) +
  crags(horizon + 10, 240, '#3f3878', 12, 8) +
  mist(horizon - 30, '#c4b8f0', 0.5, 3) +
  water(horizon, side, ['#6a64b0', '#3a3a80', '#222458'], 7, '#d0c8ff') +
  put(980, feet - 76, rock(320, '#4a4480')) +
  put(
    200,
    feet - 90,
    put(0, 0, rock(240, '#4a4480')) + put(0, -120, lighthouse(260, { wall: '#cfc6ee', band: '#6a5fb0', beam: 0.3 })),
  ) +
  mist(feet - 110, '#a89ae0', 0.45, 8) +
  ground({ grass: '#5a5f9c', way: '#b0a8d4', near: '#343468', stone: '#8a84b4', tuft: '#7a80bc' }, 23);

/** A paper lantern with its tassel, hung at 0, 0. */
export const paperLantern = (size: number, color: string) =>
  `${spot(0, size * 0.6, size, size, '#ffb46a', 0.55)}<path d="M0 ${-size * 0.2} V${size * 0.1} M0 ${size * 1.1} V${size * 1.7}" stroke="${ink}" stroke-width="5"/>` +
  `<ellipse cx="0" cy="${size * 0.6}" rx="${size * 0.62}" ry="${size * 0.5}" fill="${color}" stroke="${ink}" stroke-width="5"/>` +
  `<path d="M${-size * 0.24} ${size * 0.16} Q${-size * 0.4} ${size * 0.6} ${-size * 0.24} ${size * 1.04} M${size * 0.24} ${size * 0.16} Q${size * 0.4} ${size * 0.6} ${size * 0.24} ${size * 1.04}" fill="none" stroke="${darker(color, 0.3)}" stroke-width="5"/>` +
  `<rect x="${-size * 0.26}" y="${size * 0.06}" width="${size * 0.52}" height="${size * 0.13}" rx="4" fill="#ffd35c" stroke="${ink}" stroke-width="4"/>` +
  `<rect x="${-size * 0.26}" y="${size * 1.02}" width="${size * 0.52}" height="${size * 0.13}" rx="4" fill="#ffd35c" stroke="${ink}" stroke-width="4"/>`;

/** The town's square on the night of the lunar festival. */
export function lanternSquare(): string {
  const string = (y: number, sag: number, size: number) => {
    // Gives the exact height of the curve drawn below. A quadratic curve with its control point 2
    // * sag down hangs 4 * sag * t * (1 - t) at share t, so sag is the depth in the middle:
    // string(150, 90, 62) reaches 240 there. Change the two together, or the lanterns leave the
    // string.
    const at = (share: number) => y + 4 * sag * share * (1 - share);
    const lamps = Array.from({ length: 9 }, (_, i) => {
      const share = (i + 0.5) / 9;
      // A lantern's cord starts 0.2 of its size above its origin, so this offset puts the top of
      // the cord right on the string.
      return put(side * share, at(share) + size * 0.2, paperLantern(size, i % 2 ? '#e5484d' : '#f07a3a'));
    });
    return `<path d="M0 ${y} Q${side / 2} ${y + 2 * sag} ${side} ${y}" fill="none" stroke="${ink}" stroke-width="5"/>${lamps.join('')}`;
  };
  const homes = ['#c9584a', '#d8a05a', '#b0486a', '#c9784a', '#a8485a', '#d88a4a'].map((wall, i) =>
    put(110 + i * 228, feet - 62, house(190, 150 + (i % 3) * 26, wall, '#4a2f4f', { seed: i + 2 })),
  );
  // Houses come before the ground, while both strings and the two lamps follow it and so hang and
  // stand in front.
  return (
    sky(['#2a1450', '#7a2f5f', '#d8655a', '#ffb07a'], horizon + 60) +
    stars(80, 460, 9) +
    put(1040, 220, moon(84, '#fff3c8')) +
    homes.join('') +
    ground({ grass: '#8a4f5a', way: '#e8b48a', near: '#5a3048', tuft: '#a8606a' }, 11) +
    string(150, 90, 62) +
    string(330, 70, 46) +
    put(300, feet - 14, lamp(180)) +
    put(1060, feet - 14, lamp(180))
  );
}

/** Cherry trees in bloom over the hills, on the day of the spring carnival. */
export function blossomMeadow(): string {
  const roll = dice(19);
  const blossoms = ['#ffb6cf', '#ff9dbd', '#ffc9d9'];
  // Plants one row at a fixed height. The least and most bound each tree's size, so a far row gets
  // small numbers and a near row large ones; the three blossom colours take turns.
  const trees = (count: number, y: number, least: number, most: number, seed: number) =>
    seamless(
      scatter(
        count,
        seed,
        () => y,
        (i, size) => tree(size(least, most), blossoms[i % 3]!, '#8a5a4f'),
      ),
    );
  const petals = range(70).map(() => {
    const [x, y, size] = [roll(0, side), roll(160, side), roll(5, 11)];
    return `<ellipse cx="${x}" cy="${y}" rx="${size}" ry="${size * 0.55}" fill="#ffd3e0" fill-opacity=".9" transform="rotate(${roll(0, 180)} ${x} ${y})"/>`;
  });
  // Goes from the far hill with its small trees to the nearer hill with trees about twice as
  // large, then to the ground and its flowers. The petals come last, as they drift in front of
  // everything.
  return (
    sky(['#58b4ee', '#a9def6', '#ffe6ee', '#fff3d2'], horizon + 40) +
    put(980, 250, sun(54, '#fffbe2', '#ffe9a0')) +
    [170, 560, 1180].map((x, i) => put(x, 170 + (i % 2) * 110, cloud(200 + i * 40, '#ffffff', 0.92))).join('') +
    land(
      horizon + 10,
      [
        [1, 40, 0.2],
        [3, 16],
      ],
      '#bfe39a',
    ) +
    trees(9, horizon + 12, 110, 150, 5) +
    land(
      horizon + 44,
      [
        [2, 26, 0.6],
        [5, 8],
      ],
      '#9fd577',
    ) +
    trees(5, feet - 54, 230, 310, 8) +
    ground({ grass: '#8ccb5e', way: '#f2deb2', near: '#6db652', tuft: '#c4e878' }, 23) +
    seamless(
      scatter(
        12,
        3,
        () => feet + 190,
        (i, size) => flower(size(18, 30), i % 2 ? '#ffffff' : '#ff8fb4'),
      ),
    ) +
    petals.join('')
  );
}

/** Six countries of the festivals: what stands there, under which light. */
export const festivals: readonly (() => string)[] = [
  () => cavern('#6a5f9c', '#ffd98a', (i, roll) => (i % 2 ? crystal(roll(90, 190), '#8fd0ff') : lamp(130)), 3),
  () =>
    cavern(
      '#4a7a6a',
      '#b8ff9a',
      (i, roll) => (i % 2 ? mushroom(roll(80, 180), '#5fd0a0') : reeds(90, '#7ad08a', i)),
      13,
    ),
  () =>
    cavern(
      '#8a4f4a',
      '#ffb04a',
      (i, roll) => (i % 2 ? crystal(roll(80, 170), '#ff9a4a') : rock(roll(70, 150), '#9c5f54')),
      23,
    ),
  () =>
    cavern(
      '#5a7fa8',
      '#d0f4ff',
      (i, roll) => (i % 2 ? crystal(roll(100, 210), '#c8f0ff') : rock(roll(70, 140), '#8ab0d0')),
      33,
    ),
  () =>
    cavern('#7a5a3c', '#ffe08a', (i, roll) => (i % 3 ? barrel(roll(44, 66)) + put(46, 4, crate(44)) : lamp(140)), 43),
  () =>
    cavern(
      '#5f3f7c',
      '#ff9ae0',
      (i, roll) => (i % 2 ? deadTree(roll(170, 260), '#3c2654') : mushroom(roll(80, 160), '#e070c0')),
      53,
    ),
];

/** A loft above the harbour, where heroes get ready. */
function loft(): string {
  const floor = 752;
  // Boards are 67 wide at every 70, so 3 of the dark wall behind shows as a seam. The remainder
  // gives the tones 0, 0.4, 0.8, 0.2 and 0.6 in turn, which keeps neighbours apart.
  const boards = range(11)
    .map(
      (i) =>
        `<rect x="${i * 70 - 10}" width="67" height="${floor}" fill="${mix('#8a5f44', '#6f4a38', ((i * 7) % 5) / 5)}"/>`,
    )
    .join('');
  const planks = range(13)
    .map((i) => {
      const tone = mix('#a8744c', '#8a5c3c', ((i * 3) % 4) / 4);
      // Planks start every 51 at the wall and end every 204 at the bottom edge, four times as
      // wide, which gives the floor its depth. The middle one, i = 6, goes from x 376 to 424 above
      // to 324 to 518 below.
      return `<path d="M${-900 + i * 204} 1624 L${70 + i * 51} ${floor} H${118 + i * 51} L${-706 + i * 204} 1624Z" fill="${tone}"/>`;
    })
    .join('');
  const pane = 'M212 592 V370 Q212 176 375 176 Q538 176 538 370 V592Z';
  // Fills the whole rectangle around the arch, 212 to 538 across; the clip path made from the same
  // pane outline trims it to the curve.
  const view =
    down(
      ['#3b4f9c', '#a06fb0', '#ffb08a'],
      (fill) => `<rect x="212" y="176" width="326" height="416" fill="${fill}"/>`,
    ) +
    put(300, 440, sun(36, '#fff3c4', '#ffb86e')) +
    put(440, 310, cloud(120, '#ffc9c0', 0.7)) +
    '<rect x="212" y="470" width="326" height="124" fill="#5a5aa0"/>' +
    put(462, 480, lighthouse(190)) +
    put(300, 514, boat(84, '#6b3a4c', '#ffe3c0'));
  const lantern = (x: number) =>
    spot(x, 300, 190, 230, '#ffcf7e', 0.6) +
    stroke(`M${x} 0 V240`, '#4a3028', 6) +
    `<path d="M${x - 26} 256 H${x + 26} L${x + 34} 326 H${x - 34}Z" fill="#ffe6a0" stroke="#4a3028" stroke-width="7" stroke-linejoin="round"/>` +
    `<path d="M${x - 30} 256 Q${x} 220 ${x + 30} 256Z" fill="#4a3028"/>`;
  // The view must be in place before the frame, whose strokes cover its clipped edge: 32 of ink
  // under 24 of wood leaves a line of 4 on both sides. The dark veil stays last, since it shades
  // walls, lanterns and goods alike, most strongly at the top and bottom.
  return (
    `<rect width="750" height="1624" fill="#4f3530"/>${boards}` +
    `<clipPath id="pane"><path d="${pane}"/></clipPath><g clip-path="url(#pane)">${view}</g>` +
    `<path d="${pane}" fill="none" stroke="${ink}" stroke-width="32"/><path d="${pane}" fill="none" stroke="#c08a55" stroke-width="24"/>` +
    stroke('M375 180 V590 M215 390 H535', '#c08a55', 14) +
    rounded(170, 588, 410, 28, 8, '#d9a468') +
    `<rect y="${floor - 20}" width="750" height="24" fill="#5a3c30"/><rect y="${floor}" width="750" height="${1624 - floor}" fill="#6b4632"/>${planks}` +
    '<ellipse cx="375" cy="838" rx="320" ry="72" fill="#7a3f5c"/><ellipse cx="375" cy="838" rx="288" ry="60" fill="none" stroke="#ffcf7e" stroke-width="6"/>' +
    lantern(100) +
    lantern(650) +
    put(56, 790, barrel(120)) +
    put(690, 790, crate(110)) +
    put(700, 682, crate(74)) +
    down(
      [
        ['#2a1a30', 0.5],
        ['#2a1a30', 0],
        ['#2a1a30', 0.1],
        ['#2a1a30', 0.6],
      ],
      (fill) => `<rect width="750" height="1624" fill="${fill}"/>`,
    )
  );
}
/**
 * Counts from 0, so range(3) gives 0, 1, 2 and range(0) an empty list. Painters above use it
 * although it is a const set here; that works because they run only once the module has loaded.
 * Calling one of them at the top level above this line would throw.
 */
const range = (count: number) => Array.from({ length: count }, (_, i) => i);

const recipe: Recipe = function* () {
  yield field('bg', arena(['#4fb4ee', '#a8def5', '#fff0c8'], '#c9a070', ['#e5533f', '#3f8fe0', '#f5b53a'], false));
  yield field(
    'bg_arenaCross',
    arena(['#1b1f58', '#4a3f8c', '#b06a9c'], '#6f5f9c', ['#8a5be0', '#e0559a', '#3fa8d0'], true),
  );
  yield field('bg_gvg_1', seaBattle());
  yield field('bg_guildBoss', tidemawBay());
  yield field('bg_dEgg', lanternSquare());
  // The place in the list makes the name, bg_lk_1 for the first, so reordering the festivals gives
  // the names other scenes.
  for (const [i, draw] of festivals.entries()) yield field(`bg_lk_${i + 1}`, draw());
  // Built by hand because field would force the square size and the mainBg folder on it.
  yield { path: 'images/kit/hero_window', sheet: 'loft', scale: 1, width: 750, height: 1624, svg: loft() };
};
export default recipe;
