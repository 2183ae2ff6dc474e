/*
 * Draws the battle scenery as SVG strings and yields it as pictures, three stacked layers to a
 * scene. A scene is a function that joins sky, land, water and objects into strings, and since SVG
 * paints in order, whatever comes later in a string covers what came before. Heights hang on the
 * shared feet, horizon, farEdge and nearEdge, and y grows downward, so subtracting moves a thing
 * up. Two scenes also take a view, which bends their paved ground into perspective. The recipe at
 * the end calls the scenes in list order and derives the file names from their positions, so that
 * order matters.
 */
import { paved } from '../../src/common/ground';
import {
  barrel,
  boat,
  bush,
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
  gull,
  house,
  iceberg,
  lamp,
  land,
  lighthouse,
  lineAt,
  mist,
  moon,
  mushroom,
  palm,
  pine,
  put,
  reeds,
  rock,
  scatter,
  seamless,
  shafts,
  side,
  sky,
  stall,
  stars,
  strewn,
  sun,
  tree,
  tuft,
  type Wave,
  water,
  wayDepth,
  willow,
  windmill,
} from '../draw/scenery';
import type { Recipe } from '../pipeline/recipe';
import { darker, lighter, mix } from '../rig/ink';

/** Sky and far land, middle distance, ground: the nearer, the faster they pass. */
export type Layers = readonly [far: string, middle: string, near: string];

/**
 * The line where sky meets sea or land, 150 units above the feet. The scenes place far things by
 * small offsets from it, so moving it shifts the whole distance together.
 */
const horizon = feet - 150;
/**
 * Indexed with a fixed modulus of 5, here and for the stalls of drownedMarket. A sixth colour
 * would stay unused until those are changed too.
 */
const roofs = ['#d9573f', '#3f7fae', '#c9842f', '#5a8f5a', '#a5527a'];
const walls = ['#fbeccb', '#f3d9b0', '#e9d3d6', '#dfe6d2', '#f6e3bd'];

/** Along the front edge of the way, before the fighters. */
const wayside = [feet + wayDepth - 44, feet + wayDepth + 4] as const;

/**
 * Drawn upward from its hinge at the origin, so the point it is put at is where it touches the
 * ground. Odd numbers come out pink, even ones cream.
 */
const shell = (i: number) =>
  `<path d="M0 0 L-11 -9 A12 11 0 0 1 11 -9Z" fill="${i % 2 ? '#ffb9a6' : '#fff0dc'}" stroke="#c98f78" stroke-width="2" stroke-linejoin="round"/><path d="M0 -1 L-5 -15 M0 -1 V-17 M0 -1 L5 -15" stroke="#c98f78" stroke-width="1.4"/>`;

/**
 * Heights swing up to 90 units above and below y along a sine. The seed is also the phase of that
 * sine, so two banks of clouds in one sky rise and fall at different places.
 */
const clouds = (y: number, color: string, seed: number, alpha = 0.9, count = 5): string =>
  seamless(
    scatter(
      count,
      seed,
      (x) => y + 90 * Math.sin(x * 0.013 + seed),
      (_, roll) => cloud(roll(120, 300), color, alpha),
    ),
  );

/**
 * Everything stands on one height y; the callback gets the index and a roll. Its type is taken
 * from the fourth parameter of scatter, so the two can't drift apart.
 */
const row = (count: number, seed: number, y: number, thing: Parameters<typeof scatter>[3]) =>
  seamless(scatter(count, seed, () => y, thing));

/**
 * With a tint, walls and roofs are mixed towards one colour by share; without one they keep their
 * own. drownedMarket uses 0.55 for its distant houses and 0.2 for the close ones.
 */
const town = (count: number, seed: number, y: number, lit = true, tint?: string, share = 0) =>
  row(count, seed, y, (i, roll) => {
    // Roofs advance by two where walls advance by one, so neighbours differ in both. With seed 4,
    // house 0 takes wall 4 and roof 4, house 1 wall 0 and roof 1. The pairs repeat after five
    // houses.
    const [wall, roof] = [walls[(i + seed) % 5]!, roofs[(i * 2 + seed) % 5]!];
    const tone = (color: string) => (tint ? mix(color, tint, share) : color);
    return house(roll(84, 124), roll(76, 168), tone(wall), tone(roof), { lit, seed: seed + i });
  });

/**
 * Only the quay in the near layer goes through view. The default may name asItLies although that
 * is declared further down, because defaults are evaluated when the scene is called, after the
 * module has loaded.
 */
const lampHarbour = (view = asItLies): Layers => [
  sky(['#4fb4ee', '#8ed3f5', '#d9f1ec', '#ffe9bf'], horizon) +
    put(1010, 300, sun(46, '#fff6cf', '#ffe28a')) +
    clouds(250, '#ffffff', 3) +
    clouds(430, '#f3fbff', 8, 0.65, 4) +
    land(
      horizon - 34,
      [
        [1, 26, 0.1],
        [3, 12, 0.5],
      ],
      '#a7cfdc',
    ) +
    land(
      horizon - 12,
      [
        [2, 16, 0.4],
        [5, 6],
      ],
      '#86bccb',
    ) +
    water(horizon, side, ['#7fcfe4', '#43a6cf', '#2c7fb2'], 5) +
    put(250, horizon + 22, boat(70, '#8a4f3a', '#fff6e6')) +
    put(620, horizon + 10, boat(44, '#5a6a8a', '#ffe2c2')) +
    put(1120, horizon + 34, boat(92, '#a5493c', '#ffffff')) +
    [
      [180, 420],
      [240, 395],
      [700, 470],
      [1200, 380],
    ]
      .map(([x, y]) => put(x!, y!, gull(34)))
      .join(''),
  seamless(put(1130, feet - 110, rock(360, '#8a94a8')) + put(1130, feet - 150, lighthouse(430))) +
    town(11, 4, feet - 62) +
    row(7, 9, feet - 58, (i) => (i % 2 ? lamp(120) : barrel(34) + put(34, 2, crate(30)))),
  quay(view),
];

/**
 * Where a point of the ground is drawn. The client draws a paved ground as it lies, with whatever runs away from the eye
 * straight down in the picture; a still picture has to show it as it is seen.
 */
type View = (x: number, y: number) => readonly [number, number];
const asItLies: View = (x, y) => [x, y];
/**
 * Top and bottom of the paved strip, as fractions of side that come from the common ground module.
 * Stones, boards, wall and posts are all measured from these two, so change the fractions there
 * and not here.
 */
const [farEdge, nearEdge] = [side * paved.far, side * paved.near];
/**
 * Widens x away from a fixed axis the nearer a point lies, and leaves y alone. With a widening of
 * 3, a point 100 right of the axis stays there at the far edge, is 200 away halfway down and 300
 * away at the near edge.
 */
export const asSeen: View = (x, y) => {
  // Clamped, so that points beyond an edge, like the board ends at nearEdge + 4, keep the widening
  // of that edge.
  const depth = Math.max(0, Math.min(1, (y - farEdge) / (nearEdge - farEdge)));
  // The axis lies a little right of the centre; a point on it isn't moved at any depth.
  const middle = side * 0.55;
  return [middle + (x - middle) * (1 + (paved.widening - 1) * depth), y];
};

/** A flat piece of the ground, its corners a little round. */
function slab(view: View, left: number, top: number, width: number, height: number, color: string, round = 3): string {
  // The corners are drawn in by r and a stroke of width 2r in the same colour fills that margin
  // again, which gives round corners at full size. The thirds keep opposite corners from crossing:
  // a width of 6 with round 3 gives r = 2, leaving a core 2 wide.
  const r = Math.min(round, width / 3, height / 3);
  // Each corner goes through view by itself, so a rectangle can turn into a trapezoid. They run
  // clockwise, as the path needs to stay free of crossings.
  const corners = [
    [left + r, top + r],
    [left + width - r, top + r],
    [left + width - r, top + height - r],
    [left + r, top + height - r],
  ].map(([x, y]) =>
    view(x!, y!)
      .map((at) => at.toFixed(1))
      .join(' '),
  );
  return `<path d="M${corners.join(' L')}Z" fill="${color}" stroke="${color}" stroke-width="${(2 * r).toFixed(1)}" stroke-linejoin="round"/>`;
}

/** Upper edges of rows that lie behind each other: the nearer, the deeper they look. */
function rowsOf(count: number, growth = 1.19): number[] {
  // Height of the farthest row, solved from the sum of a geometric series so that all rows
  // together fill the strip. A depth of 70 with 3 rows and growth 2 gives 10, with edges at 0, 10,
  // 30 and 70. A growth of exactly 1 would divide by zero.
  const first = ((nearEdge - farEdge) * (growth - 1)) / (growth ** count - 1);
  // Gives count + 1 edges, from farEdge to nearEdge inclusive, so callers drop the ones they don't
  // need.
  return Array.from({ length: count + 1 }, (_, i) => farEdge + (first * (growth ** i - 1)) / (growth - 1));
}

/** Paved shore with a wall down to the water. */
function quay(view: View): string {
  // One roll serves the stones and then the wall, so an extra draw in the loop shifts the tones of
  // everything that follows it.
  const roll = dice(11);
  const rows = rowsOf(8);
  const count = 20;
  const width = side / count;
  // The last edge is left out because it only closes the last row; that is also why rows[i + 1]
  // always exists here.
  const stones = rows.slice(0, -1).flatMap((top, i) => {
    const height = rows[i + 1]! - top;
    // Joints widen with nearness, from 1 in the farthest row to 2.54 in the eighth.
    const gap = 1 + i * 0.22;
    const found: string[] = [];
    for (let k = 0; k < count; k++) {
      // Some stones are twice as long.
      const long = k + 1 < count && roll(0, 1) < 0.2 ? 2 : 1;
      // The power pulls rolls towards 0, 0.5 becoming about 0.38, so the tones gather near one end
      // of the mix instead of spreading evenly.
      const tone = mix('#efdcb8', '#d9bd92', roll(0, 1) ** 1.4);
      const [left, wide] = [k * width + gap, long * width - 2 * gap];
      // The darker slab has the full height and the lighter one covers its upper nine tenths,
      // which leaves a shaded lower edge on the stone.
      found.push(
        slab(view, left, top + gap, wide, height - 2 * gap, darker(tone, 0.13)),
        slab(view, left, top + gap, wide, (height - 2 * gap) * 0.9, tone),
      );
      // About one stone in eight is cracked. The crack starts at most 0.6 of the way down and
      // drops another 0.14, so it ends inside its stone, and its points go through view to stay
      // there.
      if (roll(0, 1) < 0.12) {
        const [x, y] = [left + wide * roll(0.2, 0.5), top + height * roll(0.3, 0.6)];
        const crack = [view(x, y), view(x + 8, y + height * 0.14), view(x + 20, y + height * 0.1)];
        found.push(
          `<path d="M${crack.map((at) => at.join(' ')).join(' L')}" fill="none" stroke="${darker(tone, 0.25)}" stroke-width="2" stroke-linecap="round"/>`,
        );
      }
      // Skips the place that a double stone has taken: one laid at 4 covers 4 and 5, and the loop
      // goes on at 6.
      k += long - 1;
    }
    return found;
  });
  const wall = Array.from({ length: 3 }, (_, i) =>
    Array.from({ length: 11 }, (__, k) => {
      // The middle course is shifted by half a stone so that the joints don't line up. Starting at
      // -68 lets the outer courses begin beyond the left border.
      const x = k * 136 + (i % 2) * 68 - 68;
      return `<rect x="${x + 2}" y="${nearEdge + 24 + i * 34}" width="132" height="30" rx="7" fill="${mix('#8d8299', '#746a86', roll(0, 1))}"/>`;
    }).join(''),
  ).join('');
  // The first rectangle shows through the gaps as mortar. Water comes last and starts at nearEdge
  // + 123, just under the lowest course, which ends at 122, so it hides the foot of the wall.
  return (
    `<rect y="${farEdge - 6}" width="${side}" height="${nearEdge - farEdge + 6}" fill="#b3956c"/>${stones.join('')}` +
    `<rect y="${nearEdge}" width="${side}" height="20" fill="#f4e3c0"/><rect y="${nearEdge + 15}" width="${side}" height="130" fill="#5f5673"/>${wall}` +
    water(nearEdge + 123, side, ['#2f86b0', '#24648f', '#1b466e'], 17)
  );
}

/**
 * The boat at horizon + 6 floats between the top of the water at horizon - 20 and the beach, whose
 * land starts around horizon + 50 and is painted after it. On the way, every third thing is a rock
 * and the rest are shells.
 */
const dunes = (): Layers => [
  sky(['#38a9dd', '#7fd0e6', '#fff0c4', '#ffdc9c'], horizon) +
    put(330, 260, sun(56, '#fffbe0', '#ffe69a')) +
    clouds(330, '#ffffff', 12, 0.8, 4) +
    water(horizon - 20, side, ['#5cd0d4', '#2fb0c4', '#2390b0'], 8) +
    put(860, horizon + 6, boat(56, '#a5493c', '#fff6e6')) +
    land(
      horizon + 50,
      [
        [1, 30, 0.2],
        [3, 10],
      ],
      '#f0d79c',
    ) +
    [
      [520, 360],
      [590, 330],
      [980, 420],
    ]
      .map(([x, y]) => put(x!, y!, gull(36)))
      .join(''),
  land(
    feet - 96,
    [
      [2, 34, 0.1],
      [3, 16, 0.7],
    ],
    '#e2bd7c',
  ) +
    land(
      feet - 66,
      [
        [1, 24, 0.6],
        [4, 10],
      ],
      '#ecca8c',
    ) +
    seamless(
      put(250, feet - 70, palm(300)) +
        put(310, feet - 64, flipped(palm(220))) +
        put(900, feet - 70, palm(260)) +
        put(620, feet - 66, `<g transform="rotate(-14)">${boat(220, '#8a5a3c')}</g>`) +
        put(1150, feet - 60, rock(130, '#c59a6c')) +
        put(1236, feet - 58, rock(70, '#b58a5e')),
    ) +
    row(9, 31, feet - 60, (_, roll) => tuft(roll(18, 30), '#a9b04e')),
  ground({ grass: '#eccb8d', way: '#f8e2b0', near: '#dcb273', tuft: '#b9b457' }, 21) +
    strewn(9, 3, wayside, (i) => (i % 3 ? shell(i) : rock(26, '#d29a78'))),
];

/**
 * The piles reach from feet - 60 up to feet - 130 and the house is put at feet - 118, so it
 * overlaps them by 12 and seems to rest on them. Move both together.
 */
const reedMarsh = (): Layers => [
  sky(['#2c6f8a', '#5fa9a4', '#c6d9a0', '#f6e2a4'], horizon) +
    put(900, 430, sun(60, '#fff3bd', '#ffd98a')) +
    clouds(300, '#dff0d8', 4, 0.5, 5) +
    land(
      horizon - 26,
      [
        [2, 18],
        [5, 8, 0.4],
      ],
      '#7fb39a',
    ) +
    land(
      horizon,
      [
        [3, 14, 0.2],
        [4, 8],
      ],
      '#5c9a86',
    ) +
    water(horizon + 16, side, ['#8cc4a4', '#4f9a90', '#35757a'], 12, '#fff6c8'),
  row(5, 41, feet - 80, (i, roll) => willow(roll(230, 340), i % 2 ? '#5d9a55' : '#74a852')) +
    seamless(
      put(
        700,
        feet - 60,
        `<path d="M-60 0 V-70 M-20 0 V-70 M20 0 V-70 M60 0 V-70" stroke="#5d4434" stroke-width="9"/>`,
      ) + put(700, feet - 118, house(120, 74, '#c9b083', '#7f8f45', { seed: 3 })),
    ) +
    row(13, 43, feet - 52, (i, roll) => reeds(roll(70, 130), '#5c8f4c', i)),
  ground({ grass: '#6da054', way: '#b99a68', near: '#4a7f58', stone: '#8f7348' }, 31) +
    row(
      5,
      45,
      feet + 190,
      (_, roll) =>
        `<ellipse rx="${roll(60, 120)}" ry="16" fill="#5fa6a0" fill-opacity=".8"/><ellipse cx="14" cy="-3" rx="22" ry="6" fill="#7cc06a"/>`,
    ),
];

/**
 * The gulls grow along the list, from 30 to 50. The meadow is painted over the crags, so its
 * colour caps the cliff.
 */
const gullCliffs = (): Layers => [
  sky(['#3d9be6', '#86c8f4', '#d8f0f8'], horizon) +
    clouds(220, '#ffffff', 6) +
    clouds(420, '#ffffff', 10, 0.7, 6) +
    water(horizon - 10, side, ['#6ec0e6', '#3b8fc9'], 14) +
    seamless(put(300, horizon + 60, iceberg(420, '#f2ead8')) + put(1020, horizon + 50, iceberg(300, '#efe5d0'))) +
    [
      [150, 350],
      [220, 330],
      [520, 420],
      [760, 300],
      [820, 320],
      [1180, 400],
    ]
      .map(([x, y], i) => put(x!, y!, gull(30 + i * 4)))
      .join(''),
  crags(feet - 40, 190, '#e9dcc2', 5, 10) +
    land(
      feet - 96,
      [
        [2, 26, 0.2],
        [5, 8],
      ],
      '#86c25a',
    ) +
    seamless(
      put(420, feet - 104, windmill(330)) +
        put(980, feet - 92, house(110, 80, '#fbeccb', '#d9573f', { lit: false })) +
        put(1080, feet - 88, tree(140, '#5fae4c')),
    ) +
    row(9, 51, feet - 74, (i, roll) => (i % 3 ? bush(roll(60, 100), '#62b050') : rock(roll(50, 90), '#d9ccb4'))),
  ground({ grass: '#7cc653', way: '#ecd9a8', near: '#5aa84a' }, 41) +
    strewn(22, 53, wayside, (i, roll) => flower(roll(8, 12), ['#ffffff', '#ffd0e0', '#ffe27a'][i % 3]!)),
];

/**
 * The pale rectangle lies over the far trees only, to push them back behind the middle layer.
 * Mushrooms fall on indexes divisible by 3, where i % 2 alternates their colour: 0 is orange, 3
 * red, 6 orange.
 */
const forest = (): Layers => [
  sky(['#1f6a5c', '#4fa070', '#a9d884', '#e6f2ac']) +
    row(16, 61, feet - 60, (_, roll) => tree(roll(380, 560), '#7dbb74', '#6a8f6a')) +
    `<rect width="${side}" height="${side}" fill="#b9e08c" fill-opacity=".28"/>`,
  row(9, 62, feet - 74, (i, roll) => tree(roll(420, 640), i % 2 ? '#3f9150' : '#2f7d4c', '#5f4434')) +
    shafts('#fff7b0', 5, 0.2) +
    row(12, 63, feet - 58, (i, roll) =>
      i % 3 === 0 ? mushroom(roll(60, 120), i % 2 ? '#e0503f' : '#e08a3f') : bush(roll(80, 140), '#358a4a'),
    ),
  ground({ grass: '#4c9a4a', way: '#b08a5a', near: '#2f7444', tuft: '#6fbc58' }, 51) +
    strewn(14, 65, wayside, (i, roll) => (i % 2 ? mushroom(roll(18, 28), '#f0a04a') : tuft(13, '#63b052'))),
];

/**
 * In the middle layer water is painted after houses and stalls and starts above their feet, so
 * they stand in it; crates and lamps come later and stay on top. Crates tilt by index: -7, 3 and
 * 13 degrees. The view reaches only the pier.
 */
const drownedMarket = (view = asItLies): Layers => [
  sky(['#4a4f9a', '#a06fb0', '#f09a9a', '#ffd09a'], horizon) +
    put(700, 470, sun(64, '#fff0c0', '#ffc08a')) +
    clouds(320, '#ffc9c0', 13, 0.7, 5) +
    land(
      horizon - 20,
      [
        [2, 20, 0.4],
        [3, 9],
      ],
      '#8a6fa8',
    ) +
    water(horizon, side, ['#e8a0a0', '#7f7fb8', '#46609c'], 6, '#ffe9c8') +
    town(8, 7, horizon + 46, true, '#8a6fa8', 0.55),
  town(7, 2, feet - 20, true, '#7a6aa8', 0.2) +
    row(6, 73, feet - 30, (i) => stall(150, roofs[i % 5]!)) +
    water(feet - 84, side, ['#5f8fb4', '#3f6f9c'], 9, '#ffe9c8') +
    row(6, 74, feet - 60, (i) => (i % 2 ? `<g transform="rotate(${i * 5 - 12})">${crate(46)}</g>` : lamp(130))),
  water(feet - 66, side, ['#4a80a8', '#345f8e', '#24406c'], 19, '#ffdcc0') + pier('#b07f55', 7, view),
];

/** Boards over water, laid from the houses to the edge, worn and uneven. */
function pier(color: string, seed: number, view: View): string {
  const roll = dice(seed);
  const count = 28;
  const width = side / count;
  const depth = nearEdge - farEdge;
  const posts = Array.from(
    { length: 9 },
    (_, i) =>
      `<rect x="${i * 151 + 40}" y="${nearEdge}" width="26" height="110" rx="5" fill="${darker(color, 0.45)}"/>`,
  ).join('');
  // Each board is nailed to the beams below it and ends on one of them.
  const beams = rowsOf(5).slice(1, -1);
  const boards = Array.from({ length: count }, (_, i) => {
    const left = i * width + 1.6;
    const wide = width - 3.2;
    // Picks one of the four inner beams: a roll of 2.7 gives beams[2].
    const joint = beams[Math.floor(roll(0, beams.length))]!;
    // Roughly six boards in ten are made of two pieces meeting at a beam. The 4 units beyond the
    // near edge are covered by the front beam, which is painted later.
    const ends = roll(0, 1) < 0.6 ? [farEdge, joint, nearEdge + 4] : [farEdge, nearEdge + 4];
    // Each foot is paired with the end before it, so ends[k] is the top of the same piece. Taking
    // 2 off the length leaves a dark slit at the joint.
    const pieces = ends.slice(1).map((foot, k) => {
      const top = ends[k]!;
      const tone = mix(lighter(color, 0.26), darker(color, 0.06), roll(0, 1));
      const grain = wide * roll(0.3, 0.7);
      // Three slabs: the board, a light strip along its left side, and a thin line of grain that
      // starts a fifth of the way down and ends at four fifths at most.
      return (
        slab(view, left, top, wide, foot - top - 2, tone) +
        slab(view, left, top, wide * 0.14, foot - top - 2, lighter(tone, 0.2), 1) +
        slab(view, left + grain, top + (foot - top) * 0.2, 1.6, (foot - top) * roll(0.3, 0.6), darker(tone, 0.14), 0.5)
      );
    });
    // Two nails on every inner beam, whether or not the board is jointed there, set 7 above the
    // beam line. Only x is taken from view, which relies on views leaving y unchanged.
    const nails = beams.flatMap((y) =>
      [0.25, 0.75].map((share) => {
        const [x] = view(left + wide * share, y - 7);
        const r = 1.3 + (1.5 * (y - farEdge)) / depth;
        return `<ellipse cx="${x.toFixed(1)}" cy="${(y - 7).toFixed(1)}" rx="${r.toFixed(1)}" ry="${(r * 0.7).toFixed(1)}" fill="${darker(color, 0.5)}"/>`;
      }),
    );
    return pieces.join('') + nails.join('');
  }).join('');
  // Posts come first so that boards and front beam cover their heads. The dark rectangle behind
  // the boards is what shows between them.
  return `${posts}<rect y="${farEdge - 4}" width="${side}" height="${depth + 4}" fill="${darker(color, 0.5)}"/>${boards}<rect y="${nearEdge}" width="${side}" height="20" fill="${darker(color, 0.28)}"/><rect y="${nearEdge}" width="${side}" height="5" fill="${lighter(color, 0.1)}"/>`;
}

/**
 * The rope of the hoist hangs at 360 + 140 = 500, the x where the hanging crate is put, so the two
 * have to be moved together.
 */
const quarry = (): Layers => [
  sky(['#5a2440', '#a8383c', '#ec7a3c', '#ffc46a'], horizon + 40) +
    put(980, 400, sun(70, '#fff0b0', '#ffb05a')) +
    clouds(260, '#7a3048', 15, 0.55, 6) +
    crags(horizon + 30, 330, '#a8483f', 8, 10) +
    crags(horizon + 60, 200, '#8a3840', 3, 12),
  crags(feet - 50, 240, '#6a2f3e', 9, 9) +
    seamless(
      put(
        360,
        feet - 60,
        `<path d="M-70 0 L-10 -250 L50 0 M-46 -100 H26 M-10 -250 L150 -190 M140 -190 V-110" fill="none" stroke="#4a2a30" stroke-width="13"/>${crate(10)}`,
      ) +
        put(500, feet - 130, crate(60)) +
        put(1000, feet - 60, crystal(150, '#ff8a3c')) +
        put(1090, feet - 56, crystal(90, '#ffb04a')),
    ) +
    row(9, 83, feet - 56, (i, roll) => (i % 3 ? rock(roll(70, 140), '#7a3b44') : lamp(120, '#ffb04a'))),
  ground({ grass: '#8a4a46', way: '#d08a5e', near: '#5f2f3c', stone: '#9a5a44', tuft: '#a85a48' }, 61) + embers(85),
];

/** Rivers of fire run through the rock. */
const lavaCave = (): Layers => [
  sky(['#1a0a18', '#3f1624', '#8a2f2c', '#ff9a4a'], horizon + 60) +
    crags(horizon - 60, 380, '#351421', 5, 9) +
    crags(horizon + 20, 220, '#4f1d2a', 8, 12) +
    water(horizon + 34, side, ['#ffe08a', '#ff9a34', '#d8482c'], 13, '#fff0b0') +
    mist(horizon + 30, '#ffb45a', 0.3, 6),
  row(8, 121, feet - 66, (i, roll) => rock(roll(150, 330), i % 2 ? '#4a1f2c' : '#5a2833')) +
    row(6, 123, feet - 58, (i, roll) =>
      i % 2 ? crystal(roll(90, 150), '#ff8440') : deadTree(roll(130, 190), '#2f1420'),
    ),
  ground({ grass: '#5f2a34', way: '#9a5848', near: '#35121f', stone: '#6f343a', tuft: '#7f3a40' }, 61) + embers(87),
];

/** Cracks in the ground with fire below. */
const embers = (seed: number): string =>
  row(
    5,
    seed,
    feet + 170,
    (_, roll) =>
      `<path d="M${-roll(60, 90)} 0 L-30 -8 L0 6 L34 -6 L${roll(60, 90)} 4" fill="none" stroke="#ff8a3c" stroke-width="9" stroke-linejoin="round"/><path d="M-50 0 L-30 -6 L0 5 L34 -5 L50 1" fill="none" stroke="#ffe08a" stroke-width="3"/>`,
  );

/**
 * Stars and aurora come before the crags, so the mountains cut them off. The three bands lie 70
 * apart, at 150, 220 and 290.
 */
const frostBay = (): Layers => [
  sky(['#1b2f6c', '#3f6fb4', '#8fd0e4', '#dff6f4'], horizon) +
    stars(90, 420, 3) +
    ['#7affc8', '#7ad8ff', '#c08aff'].map((color, i) => aurora(150 + i * 70, color, i)).join('') +
    crags(horizon + 20, 200, '#b4d4ec', 6, 12) +
    water(horizon + 8, side, ['#a4dcf0', '#5fa8d4', '#3f7fb8'], 4) +
    seamless(put(380, horizon + 40, iceberg(190)) + put(1120, horizon + 62, iceberg(260))),
  row(13, 91, feet - 70, (i, roll) => pine(roll(200, 360), i % 2 ? '#3f7f8f' : '#2f6a80', '#f4fbff')) +
    seamless(put(700, feet - 62, house(126, 84, '#b98a64', '#f2f9ff', { seed: 5 }))) +
    row(6, 93, feet - 56, (i) => (i % 2 ? lamp(120) : rock(80, '#c4dcec'))),
  ground({ grass: '#e9f5fc', way: '#cfe4f2', near: '#b4d4ec', stone: '#a4c4de', tuft: '#ffffff' }, 71),
];

/**
 * One line stroked three times, at widths 60, 38 and 18. The faint strokes add up where they
 * overlap, from 0.13 at the rim to about 0.34 in the core, which gives a soft glow without a
 * filter.
 */
const aurora = (y: number, color: string, i: number): string => {
  const wave: Wave[] = [
    [1, 40, i * 0.3],
    [3, 14, i * 0.2],
  ];
  const points = Array.from({ length: 69 }, (_, k) => `${k * 20} ${lineAt(y, wave, k * 20)}`);
  return [60, 38, 18]
    .map(
      (width) =>
        `<path d="M${points.join(' L')}" fill="none" stroke="${color}" stroke-width="${width}" stroke-opacity=".13"/>`,
    )
    .join('');
};

const oldLighthouse = (): Layers => [
  sky(['#141a44', '#2c2f72', '#5f4f9c', '#b07aa8'], horizon) +
    stars(140, 520, 8) +
    put(260, 250, moon(52, '#fff3cf')) +
    clouds(400, '#4a4488', 17, 0.7, 6) +
    water(horizon, side, ['#5f58a0', '#343a7c', '#20265c'], 21, '#ffe9b8') +
    land(
      horizon + 34,
      [
        [2, 20],
        [3, 12, 0.3],
      ],
      '#3a3772',
    ),
  seamless(
    put(690, feet - 120, rock(560, '#4f4a78')) +
      put(690, feet - 60, lighthouse(450, { wall: '#cfc6dc', band: '#7a4f8a', beam: 0.34 })),
  ) +
    row(7, 101, feet - 70, (i, roll) =>
      i % 3 ? rock(roll(100, 200), '#453f70') : deadTree(roll(160, 240), '#33294e'),
    ) +
    row(5, 103, feet - 58, () => lamp(130)),
  ground({ grass: '#4f5a8a', way: '#8f84ac', near: '#333866', stone: '#6f6692', tuft: '#6a78a8' }, 81),
];

/**
 * Mist goes between the things it should veil: the eyes are painted after the dead trees but
 * before the mist, while lamps and crystals come after it and stay clear.
 */
const murk = (): Layers => [
  sky(['#1c1236', '#43306c', '#7a5a9c', '#b59ac4'], side) +
    put(880, 330, moon(70, '#e6d4ff')) +
    crags(horizon + 20, 260, '#4f3d78', 4, 9) +
    mist(horizon - 40, '#cdb4e6', 0.5, 3) +
    mist(horizon + 60, '#a48ac8', 0.6, 5),
  row(7, 111, feet - 66, (_, roll) => deadTree(roll(300, 470), '#2c1f48')) +
    eyes(9) +
    mist(feet - 120, '#b89ad8', 0.42, 7) +
    row(5, 113, feet - 58, (i) => (i % 2 ? lamp(140, '#9affd8') : crystal(110, '#a05be6'))),
  ground({ grass: '#5a4684', way: '#8a78aa', near: '#332653', stone: '#66568a', tuft: '#7a62a8' }, 91) +
    mist(feet + 200, '#a48ac8', 0.26, 9),
];

/** Something in the fog looks back. */
function eyes(seed: number): string {
  // The second eye sits 3r to the right. With r at most 9, a pair starting at side - 60 ends at
  // side - 24, so no pair is cut at the border.
  const roll = dice(seed);
  return Array.from({ length: 9 }, () => {
    const [x, y, r] = [roll(60, side - 60), roll(feet - 300, feet - 120), roll(5, 9)];
    return `<g fill="#ffe66a"><ellipse cx="${x}" cy="${y}" rx="${r}" ry="${r * 0.7}"/><ellipse cx="${x + r * 3}" cy="${y}" rx="${r}" ry="${r * 0.7}"/></g>`;
  }).join('');
}

/** By the number of the scene, from 0. */
export const chapters = [
  lampHarbour,
  dunes,
  reedMarsh,
  gullCliffs,
  forest,
  drownedMarket,
  quarry,
  frostBay,
  oldLighthouse,
  murk,
];

const recipe: Recipe = function* () {
  // File numbers follow this order, so inserting a chapter renames the pictures of all scenes
  // behind it. The cave is appended here and isn't in chapters; with ten chapters it becomes
  // bg_11.
  for (const [i, draw] of [...chapters, lavaCave].entries()) {
    // Called without a view, so paved grounds are drawn flat, as they lie.
    for (const [layer, svg] of draw().entries()) {
      const name = `bg_${i + 1}_${layer + 1}` as const;
      yield { path: `images/windows/mainBg/${name}`, sheet: `land-${name}`, scale: 1, width: side, height: side, svg };
    }
  }
};
export default recipe;
