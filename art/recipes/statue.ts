/** The hall of honour, the statue on its hill, and the signs in the stars above it. */
import {
  card,
  cream,
  down,
  gold,
  plate,
  qualityColors,
  rounded,
  type SignName,
  shiny,
  sign,
  spot,
} from '../draw/paint';
import { cloud, flipped, put, stars } from '../draw/scenery';
import { still } from '../draw/still';
import { looks } from '../heroes/looks';
import { drawFigure } from '../heroes/portrait';
import type { Picture, Recipe } from '../pipeline/recipe';
import { bloom, breathing, fade, flung, makeEffect, many, rising } from '../rig/effect';
import { darker, disc, lighter } from '../rig/ink';

const picture = (path: string, width: number, height: number, svg: string): Picture => ({
  path: `images/windows/${path}`,
  width,
  height,
  svg,
});
/**
 * Each landscape gets a sheet of its own, named after its path: `honor/hall` goes on
 * `statue-honor-hall`. `replace` with a string changes only the first slash, so the path should
 * hold just one.
 */
const landscape = (path: string, svg: string): Picture => ({
  ...picture(path, 750, 1624, svg),
  sheet: `statue-${path.replace('/', '-')}`,
  scale: 0.75,
});

function hall(): string {
  const banner = (x: number, color: string, mark: SignName) =>
    `<path d="M${x - 62} 260 h124 v330 l-62 -54 l-62 54z" fill="${color}"/>` +
    `<path d="M${x - 62} 260 h124 v16 h-124z" fill="${gold}"/>` +
    sign(mark, x, 400, 84, lighter(color, 0.6), 0);
  const pillar = (x: number) =>
    rounded(x - 34, 190, 68, 600, 10, '#8a6b9c') +
    rounded(x - 26, 190, 18, 600, 8, '#a586b5') +
    rounded(x - 48, 170, 96, 34, 8, '#b99ac6') +
    rounded(x - 48, 770, 96, 34, 8, '#6f5382');
  // The lines lie 10, 30, 50 units apart and so on, from y 550 to 1550, and grow from 3 to 9 in
  // width, which makes the floor run away from the viewer.
  const planks = Array.from(
    { length: 11 },
    (_, i) => `<path d="M0 ${550 + i * i * 10} H750" stroke="#8f5f3c" stroke-width="${3 + i * 0.6}" opacity=".55"/>`,
  ).join('');
  // Pillars and banners are placed as if the wall were 250 lower, then lifted as a group. The
  // pillars' bases end at 554 after that, so the floor from 546 on has to come later to cover
  // their feet, and the skirting hides the seam.
  return (
    down(['#4b3a6b', '#7c5f93', '#a9809d'], (fill) => rounded(0, 0, 750, 800, 0, fill)) +
    spot(375, 330, 360, 330, '#ffdf9a', 0.5) +
    '<g transform="translate(0 -250)">' +
    banner(150, '#c2414f', 'lion') +
    banner(600, '#2f7fa8', 'eagle-emblem') +
    [34, 266, 484, 716].map(pillar).join('') +
    '</g>' +
    down(['#c98d5c', '#a86e45', '#7d4d33'], (fill) => rounded(0, 546, 750, 1078, 0, fill)) +
    planks +
    rounded(0, 540, 750, 14, 0, '#6b4530')
  );
}

const night = () =>
  down(['#2a2557', '#4b3f86', '#8a68a8', '#e0a08f'], (fill) => rounded(0, 0, 750, 1624, 0, fill)) +
  stars(90, 800, 7) +
  spot(375, 640, 360, 380, '#ffe2a0', 0.42) +
  put(130, 420, cloud(220, '#c9b3e6', 0.5)) +
  put(620, 560, cloud(260, '#e8c3d4', 0.45)) +
  `<path d="M0 1000 Q190 900 375 930 T750 980 V1624 H0Z" fill="#4a6a63"/>` +
  `<path d="M0 1090 Q240 1000 430 1030 T750 1060 V1624 H0Z" fill="#35524f"/>`;

/** Everything in one metal, from its shadows to its lights. */
function cast(svg: string): string {
  // Five outputs a channel, for greys 0, .25, .5, .75 and 1, with straight lines between them. A
  // middle grey of .5 comes out as red .93, green .64 and blue .2; black becomes .2, .12 and .16.
  const tones = { R: '.2 .56 .93 1 1', G: '.12 .32 .64 .86 .97', B: '.16 .14 .2 .42 .74' };
  const functions = Object.entries(tones).map(
    ([channel, values]) => `<feFunc${channel} type="table" tableValues="${values}"/>`,
  );
  // Saturation 0 has to come first: it makes the three channels equal, so that the tables see
  // brightness alone. `sRGB` is stated because filters reckon in linear light by default, where
  // the same grey would meet another part of the table. The filter region is exactly the box of
  // the figure, without the usual margin. The id is fixed, so one picture should hold one cast.
  return `<filter id="cast" x="0" y="0" width="1" height="1" color-interpolation-filters="sRGB"><feColorMatrix type="saturate" values="0"/><feComponentTransfer>${functions.join('')}</feComponentTransfer></filter><g filter="url(#cast)">${svg}</g>`;
}

/** The captain who lit the first lamp, and holds it up for the ships, between two lions. */
const statue = () => {
  const marble = '#b9b3c9';
  // This one is flipped already; the right-hand lion is flipped again, so the two mirror each
  // other.
  const lion = flipped(shiny('lion', 0, 0, 124, '#d8d2e6', 5));
  const figure = still(cast(drawFigure(looks[101]!, 112)), -200, -480, 420, 490);
  // In the picture's units, not the figure's: if the figure moves, the lamp has to be moved along.
  // It stays outside `cast` and so keeps its own colours.
  const lamp = { x: 344, y: 252 };
  // The plinth's plates are all centred on x 240, as 109 + 131 or 30 + 210, and the lowest ends at
  // 564 + 56, the picture's height of 620.
  return (
    spot(240, 240, 236, 240, '#ffe7a8', 0.6) +
    put(240, 372, figure, 0.82) +
    spot(lamp.x, lamp.y, 96, 96, '#fff0a8', 0.95) +
    shiny('lantern', lamp.x, lamp.y, 92, '#ffd35c', 4) +
    plate(262, 40, 10, lighter(marble, 0.25), { x: 109, y: 366 }) +
    plate(214, 130, 8, marble, { x: 133, y: 402 }) +
    disc(240, 462, 42, darker(gold, 0.45), 5) +
    disc(240, 460, 35, gold, 0) +
    sign('star-formation', 240, 460, 52, '#fff8dc', 3) +
    put(70, 474, lion) +
    put(410, 474, flipped(lion)) +
    plate(420, 52, 12, '#a39cb8', { x: 30, y: 520 }) +
    plate(480, 56, 12, '#8e86a6', { x: 0, y: 564 })
  );
};

const spark = `${spot(0, 0, 12, 12, '#cfe0ff', 0.8)}${disc(0, 0, 4, '#ffffff', 0)}`;

/** The four signs; their marks have a shape for each place. */
const beasts: readonly SignName[] = ['lion', 'eagle-emblem', 'deer', 'pocket-watch'];
const shapes: readonly SignName[] = ['third-eye', 'crossed-swords', 'sunrise', 'lightning-tree', 'hearts', 'scales'];

function* signs(): ReturnType<Recipe> {
  // The number after `StarMark` is 0 for the bare discs, one for each quality, and 1 to 4 for the
  // marks of the beasts: `StarMark2_3` is the eagle with the sunrise.
  const folder = 'statue/starSign/starMark/StarMark';
  for (const [i, color] of qualityColors.entries()) {
    const face =
      disc(60, 60, 52, darker(color, 0.35), 5) +
      down([lighter(color, 0.2), darker(color, 0.3)], (fill) => disc(60, 60, 45, fill, 0));
    yield picture(`${folder}0_${i + 1}`, 120, 120, face);
  }
  for (const [i, beast] of beasts.entries()) {
    for (const [j, shape] of shapes.entries()) {
      // No disc behind it; the picture has the disc's size of 120, so the two can be laid over
      // each other.
      const mark = sign(shape, 60, 54, 62, '#ffffff', 3) + sign(beast, 60, 96, 26, '#ffffff', 2);
      yield picture(`${folder}${i + 1}_${j + 1}`, 120, 120, mark);
    }
    const sky =
      down(['#1d1a45', '#3a3175', '#5b4694'], (fill) => rounded(0, 0, 700, 600, 36, fill)) +
      stars(60, 600, 11 + i) +
      `<g opacity=".16">${sign(beast, 350, 300, 480, '#c9d6ff', 0)}</g>`;
    yield { ...picture(`statue/starSign/starSignUI/ui_xz${i + 1}`, 700, 600, sky), sheet: 'statue-signs', scale: 1 };
    yield picture(`statue/starSign/starSignUI/sign${i + 1}`, 84, 84, sign(beast, 42, 42, 70, '#fff3cf', 4));
  }
  for (const [i, beast] of beasts.entries()) {
    const light = sign(beast, 0, 0, 470, '#9fc0ff', 0);
    // The beast's glow follows a full sine between .14 and .34 and ends where it began, so it
    // closes the loop without a jump. The sparks' places come from a remainder, not from chance:
    // -280, -107, 66 and so on, the same in every run.
    yield makeEffect(`spine/windows/statue/sign${i + 1}`, {
      loop: {
        seconds: 3,
        specks: [
          { svg: spot(0, 0, 300, 260, '#7f9cff', 0.5), life: breathing(0.92, 1.04, 0.8), glows: true, sharpness: 0.4 },
          { svg: light, life: (s) => ({ alpha: 0.24 + 0.1 * Math.sin(s * 2 * Math.PI) }), sharpness: 0.8 },
          ...many(8, (k) => ({ svg: spark, life: rising(((k * 173) % 560) - 280, -230, 420, 14), glows: true })),
        ],
      },
    });
  }
  /** A place has got something new. */
  yield makeEffect('spine/windows/statue/mark', {
    show: {
      seconds: 0.8,
      specks: [
        { svg: spot(0, 0, 110, 110, '#fff3b0'), life: bloom(0.3, 1.5, 0.9), glows: true, sharpness: 0.4 },
        ...Array.from({ length: 10 }, (_, k) => ({ svg: spark, life: flung(k * 36, 130, { from: 20 }), glows: true })),
      ],
    },
  });
  const star = (color: string) => shiny('round-star', 22, 22, 40, color, 3);
  yield picture('statue/starSign/starSignUI/star1_1', 44, 44, star(gold));
  yield picture('statue/starSign/starSignUI/star1_0', 44, 44, star('#6a6285'));
  yield picture('statue/starSign/starSignUI/star2_1', 44, 44, star('#4fe0e0'));
  yield picture('statue/starSign/starSignUI/star2_0', 44, 44, star('#6a6285'));
}

/** What each kind of blessing raises, in the order of the blessings. */
const blessings: readonly SignName[] = [
  ...(['broadsword', 'shield', 'heart-plus', 'bullseye', 'pierced-heart', 'checked-shield'] as const),
  ...(['armor-punch', 'stone-wall', 'armor-upgrade', 'sprint', 'vampire-dracula', 'shield-reflect'] as const),
  ...(['health-increase', 'healing', 'health-potion', 'punch', 'magic-shield', 'sharp-smile'] as const),
  ...(['mirror-mirror', 'crossed-axes', 'high-shot', 'padlock', 'magic-swirl', 'hourglass'] as const),
];

const recipe: Recipe = function* () {
  for (const [i, mark] of blessings.entries()) {
    // Colours start again after the last one. They and the file names follow from the position, so
    // a blessing put in the middle shifts all that come after it.
    const color = qualityColors[i % qualityColors.length]!;
    const icon = card(80, color, sign(mark, 40, 39, 56, cream, 2.4));
    yield picture(`activity/sanctum/enterIcon/bless_${i + 1}`, 80, 80, icon);
  }
  yield landscape('honor/hall', hall());
  yield landscape('statue/background', night());
  yield picture('statue/statue', 480, 620, statue());
  /** Over a bar of 520 units: a light runs along it, and one that is full keeps glowing. */
  const ember = disc(0, 0, 5, '#fff6cf', 0);
  yield makeEffect('spine/windows/statue/bar', {
    show: {
      seconds: 0.7,
      specks: [
        { svg: spot(0, 0, 90, 34, '#fff3b0'), life: (s) => ({ x: -250 + 500 * s, alpha: fade(s) }), glows: true },
        ...Array.from({ length: 12 }, (_, i) => ({
          svg: ember,
          life: (s: number) => {
            // Each ember has a third of the time to itself, from `i / 18` on. The last, 11, runs
            // from .61 to .94, so it is done before the show ends; outside its own time the clamp
            // holds it at 0 or 1.
            const own = Math.min(1, Math.max(0, (s - i / 18) * 3));
            return { ...rising(-240 + i * 44, 0, 60)(own), alpha: fade(own) };
          },
        })),
      ],
    },
    loop: {
      seconds: 1.8,
      specks: [
        { svg: spot(0, 0, 300, 40, '#ffd35c', 0.8), life: breathing(0.94, 1.02, 0.7), glows: true, sharpness: 0.4 },
        ...many(10, (i) => ({ svg: ember, life: rising(((i * 137) % 500) - 250, -12, 22, 3), glows: true })),
      ],
    },
  });
  yield picture('statue/star1', 50, 50, shiny('round-star', 25, 25, 46, gold, 3));
  yield picture('statue/star0', 50, 50, `<g opacity=".45">${shiny('round-star', 25, 25, 46, '#8b839d', 3)}</g>`);
  yield* signs();
};
export default recipe;
