/*
 * Draws the guild's pictures, from badges, chests and hall banners to the pieces of its land war
 * and its sea battles. Four generators each cover one area, and the recipe at the end runs them
 * one after another, so pictures come out lazily and in a fixed order. They share one helper that
 * sets the folder, and take most of their figures, forts, ships and landscapes from the drawing
 * modules, adding mainly placement, colour and size. Where a number in a path comes from a list,
 * the order of that list is part of the result.
 */
import { tidemaw } from '../creatures/tidemaw';
import { backdrop } from '../draw/backdrop';
import { banner, landOf, type Scene } from '../draw/banner';
import { canyonFoot, canyonHead, canyonMargin, canyonMiddle, canyonView, canyonWidth } from '../draw/canyon';
import { forts } from '../draw/forts';
import { islands } from '../draw/islands';
import { around, card, coin, cream, down, gold, plate, rounded, type SignName, shiny, sign, spot } from '../draw/paint';
import { Sketch } from '../draw/Sketch';
import { dice, put, side, water } from '../draw/scenery';
import { hull, rigging, wreck } from '../draw/ships';
import { still } from '../draw/still';
import { chest, openChest, present, sized } from '../draw/things';
import { looks } from '../heroes/looks';
import { drawBust } from '../heroes/portrait';
import type { Border, Picture, Recipe } from '../pipeline/recipe';
import { darker, disc, ink, lighter, shape, stroke } from '../rig/ink';
import { seaBattle, tidemawBay } from './rooms';

const picture = (path: string, width: number, height: number, svg: string, border?: Border): Picture => ({
  path: `images/windows/guild/${path}`,
  width,
  height,
  svg,
  border,
});

/** Badges that a guild can choose; 0 stands for none. */
const badges: readonly (readonly [SignName, string])[] = [
  ['lighthouse', '#e5533f'],
  ['anchor', '#3f8fe0'],
  ['ship-wheel', '#c9842f'],
  ['crab', '#f07a3a'],
  ['octopus', '#9a5be0'],
  ['wave-crest', '#2fa8b0'],
  ['lantern', '#f5a81c'],
  ['seagull', '#5f7fb0'],
  ['trident', '#2f9f7a'],
  ['shark-jaws', '#5b6478'],
  ['star-formation', '#5b5fd0'],
  ['flame', '#e8503a'],
  ['oak-leaf', '#4aa850'],
  ['crown', '#b04fa0'],
];

/**
 * The rod is stroked twice, 13 wide in ink and 6 wide in wood, which leaves a rim of 3.5 on either
 * side. The cloth comes after it and covers its middle, and inner comes last so that the sign lies
 * on top of the gold seam.
 */
const pennant = (color: string, inner: string) =>
  stroke('M12 8 H84', ink, 13) +
  stroke('M12 8 H84', '#a8703f', 6) +
  down([lighter(color, 0.25), color, darker(color, 0.25)], (fill) => shape('M16 10 H80 V74 L48 92 L16 74Z', fill, 5)) +
  `<path d="M22 14 H74 V71 L48 85 L22 71Z" fill="none" stroke="${gold}" stroke-width="2.5"/>${inner}`;

function* hall(): Iterable<Picture> {
  yield picture('badge/icon_mark0', 96, 96, pennant('#8d869b', sign('help', 48, 46, 44, cream, 2.4)));
  for (const [i, [mark, color]] of badges.entries()) {
    // Number 0 is taken by the question sign above, so badges[0] becomes icon_mark1. A new badge
    // belongs at the end of the list, or the later ones change their numbers.
    yield picture(`badge/icon_mark${i + 1}`, 96, 96, pennant(color, sign(mark, 48, 46, 46, cream, 2.4)));
  }
  for (const [i, [wood, metal]] of (
    [
      ['#a8703f', '#d9c8a0'],
      ['#4f83c0', '#dfe6f0'],
      ['#9a5bd0', gold],
      ['#c2453a', gold],
    ] as const
  ).entries()) {
    yield picture(`guildUI/icon_help_box${i + 1}`, 96, 96, chest(wood, metal));
  }
  yield picture('guildUI/icon_president1', 52, 52, shiny('queen-crown', 26, 26, 46, gold, 2.6));
  yield picture('guildUI/icon_president2', 52, 52, shiny('star-medal', 26, 26, 46, '#b9c6da', 2.6));
  // The body spans x = 10 to 86 and leaves 10 on either side for a tail. The tail has the colour
  // of the rim, and the lighter face lies 3 inside the rim at the top and sides but 6 above its
  // lower edge.
  const bubble = (color: string, tail: string) =>
    rounded(10, 0, 76, 72, 22, darker(color, 0.3)) +
    `<path d="${tail}" fill="${darker(color, 0.3)}"/>` +
    rounded(13, 3, 70, 63, 19, color);
  // The two bubbles mirror each other: the tail's x values 14, 0 and 12 become 82, 96 and 84, and
  // the first and third numbers of the border change places with them.
  yield picture('guildUI/ui_bubble1', 96, 72, bubble('#fffaf0', 'M14 22 L0 18 L12 38Z'), [36, 40, 32, 28]);
  yield picture('guildUI/ui_bubble2', 96, 72, bubble('#c9f0b0', 'M82 22 L96 18 L84 38Z'), [32, 40, 36, 28]);
  const signs: readonly SignName[] = [
    ...(['wave-strike', 'swallow', 'fog'] as const),
    ...(['crab-claw', 'cracked-shield', 'swamp', 'poison-cloud'] as const),
    ...(['lightning-storm', 'feather', 'fangs', 'wolf-howl'] as const),
  ];
  // The sign's own name is the file name, so putting another sign in the list also changes the
  // path.
  for (const mark of signs)
    yield picture(`guildTrialsUI/${mark}`, 96, 96, card(96, '#4a4f9c', sign(mark, 48, 47, 68, cream, 3)));
}

/**
 * Both discs touch y = 7 at the top, but the dark one reaches 93 and the bright face only 85,
 * which leaves a lip of 8 below.
 */
const round = (color: string, mark: SignName) =>
  disc(48, 50, 43, darker(color, 0.35), 5) +
  down([lighter(color, 0.35), color], (fill) => disc(48, 46, 39, fill, 0)) +
  sign(mark, 48, 46, 56, cream, 3);

/** What the guild hunts, looking at the words. */
function prey(): string {
  // The joints go into the sketch before the creature is drawn on it, so that draw finds its bones
  // there.
  const sketch = new Sketch();
  for (const { name, parent, x, y } of tidemaw.joints) sketch.bone(name, parent, x, y);
  tidemaw.draw(sketch);
  // The negative x scale turns the creature round. Its box from x = -300 to 360 lands between
  // about 752 and 303, in the right part of a banner 710 wide.
  return `<g transform="translate(548 268) scale(-.68 .68)">${still(sketch.svg, -300, -420, 660, 450)}</g>`;
}

/**
 * The shift of 156 happens inside the scaled group, so it moves the bust down by only about 66
 * units of the scene. The mirrored x scale turns it to the other side.
 */
const defender = (): string =>
  `<g transform="scale(-.42 .42) translate(0 156)">${still(drawBust(looks[203]!), -190, -440, 380, 400)}</g>`;

/** The hall: where it leads, each with a picture of its own. */
function* ways(): Iterable<Picture> {
  yield backdrop('guild/background', landOf(1));
  yield backdrop('guild/sea', tidemawBay(), '#141030');
  // openSea is a const declared further down. That works because the body of a generator runs only
  // when it is iterated, after the whole module has been set up.
  yield backdrop('guild/fleet', openSea(), '#1d2a5c');
  // The banner's result is spread after the picture's, so that its drawing replaces the empty svg;
  // in the other order the hall would show blank banners.
  const wide = (name: string, scene: Omit<Scene, 'width' | 'height'>): Picture => ({
    ...picture(`hall/${name}`, 710, 290, ''),
    ...banner({ width: 710, height: 290, ...scene }),
    sheet: 'guildHall',
  });
  yield wide('trials', { land: tidemawBay(), more: prey() });
  yield wide('war', { land: canyonView(defender()), heroes: [301] });
  yield wide('tournament', { land: seaBattle(), heroes: [306, 204] });
  const signs: readonly (readonly [string, string, SignName])[] = [
    ['members', '#4d9be8', 'three-friends'],
    ['sign', '#f5a81c', 'notebook'],
    ['shop', '#58b35a', 'shop'],
    ['settings', '#8d869b', 'gears'],
    ['rename', '#a06a4a', 'quill'],
    ['ranking', '#9a5be0', 'podium'],
    ['gift', '#e0559a', 'present'],
  ];
  for (const [name, color, mark] of signs) yield picture(`hall/${name}`, 96, 96, round(color, mark));
  yield picture('guildUI/icon_medal', 48, 48, coin(24, 24, 21, '#f08a4a', sign('ship-wheel', 24, 24, 24, cream, 1)));
  // frame0 is the dull frame with a faint light of 0.35, frame1 the golden one with 0.9.
  for (const [i, color] of ['#8d7ab0', gold].entries()) {
    yield picture(
      `badge/frame${i}`,
      200,
      200,
      spot(100, 100, 100, 100, lighter(color, 0.4), i ? 0.9 : 0.35) +
        disc(100, 100, 88, darker(color, 0.3), 5) +
        around([lighter(color, 0.55), color], (fill) => disc(100, 100, 78, fill, 0)),
    );
  }
  // These belong to the main window, so the path set after the spread replaces the guild path, and
  // the empty name is never seen.
  for (const [i, color] of ['#b0703a', '#3f86c8', '#8a55c8'].entries())
    yield {
      ...picture('', 84, 24, plate(84, 24, 10, color, { line: 2, lip: 2 })),
      path: `images/windows/main/ui_chat_${i + 1}`,
    };

  yield picture(
    'sign/bubble',
    130,
    130,
    around(
      [
        ['#ffffff', 0.1],
        ['#bfe6ff', 0.35],
        ['#8fd0ff', 0.85],
      ],
      (fill) => `<circle cx="65" cy="65" r="60" fill="${fill}" stroke="#e9f7ff" stroke-width="4"/>`,
    ) +
      '<path d="M26 48 Q34 24 58 18" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" opacity=".9"/>',
  );
  // The colour fades to nothing at the rim of the ellipse, so the sky has no visible edge against
  // what lies behind it.
  yield {
    ...picture(
      'sign/sky',
      700,
      620,
      around(
        [
          ['#8fd0ff', 0.95],
          ['#4a6fd0', 0.75],
          ['#2a2a70', 0],
        ],
        (fill) => `<ellipse cx="350" cy="310" rx="350" ry="310" fill="${fill}"/>`,
      ),
    ),
    sheet: 'guildSign',
    scale: 0.6,
  };
  // A broad leaf that bends to the left, its stalk at the lower right.
  yield picture(
    'sign/leaf',
    230,
    190,
    down(['#b6e070', '#5fb050', '#2f8050'], (fill) =>
      shape(
        'M206 178 Q214 120 186 78 L166 98 L170 56 Q150 34 122 24 L112 58 L96 20 Q62 14 14 34 Q26 52 36 60 L72 62 L46 78 Q58 104 78 120 L104 104 L94 132 Q130 158 176 156Z',
        fill,
        6,
      ),
    ) +
      stroke('M200 170 Q150 92 44 46 M160 112 L150 66 M132 88 L108 100 M106 72 L98 44', '#2a6a40', 5) +
      stroke('M112 34 Q80 28 48 38', '#e6ffb0', 5),
  );
  // The side and the top are the same ellipse drawn 14 apart, at y = 88 and 74, which gives the
  // disc its thickness. The ink below sticks out by 6 as an outline.
  yield picture(
    'sign/base',
    420,
    150,
    `<ellipse cx="210" cy="92" rx="204" ry="54" fill="${ink}"/><ellipse cx="210" cy="88" rx="198" ry="48" fill="#a8703f"/><ellipse cx="210" cy="74" rx="198" ry="48" fill="#d9a05c"/><ellipse cx="210" cy="72" rx="160" ry="36" fill="#e8ba7a"/>`,
  );
}

function* war(): Iterable<Picture> {
  for (const [i, fort] of forts.entries())
    yield { ...picture(`guildWar/stage/stage${i}`, 210, 220, put(105, 200, fort())), sheet: 'guildWar' };
  for (const [i, color] of ['#6d6482', '#4aa850', '#e5533f', '#f5a81c'].entries()) {
    yield picture(
      `guildWar/stage/nameBg${i}`,
      110,
      36,
      plate(110, 36, 14, color, { line: 3, lip: 3 }),
      [20, 14, 20, 16],
    );
  }
  // Each entry draws itself for the height it is given. The two middle pieces differ only in the
  // last argument, and head and foot are passed as they are because they need just the height.
  const strips: readonly (readonly [name: string, height: number, draw: (height: number) => string])[] = [
    ['bg_middle0', 500, (height) => canyonMiddle(height, 0)],
    ['bg_middle1', 500, (height) => canyonMiddle(height, 1)],
    ['land1', 592, canyonHead],
    ['land6', 440, canyonFoot],
  ];
  for (const [name, height, draw] of strips) {
    // The drawing starts one margin in from the left, and the picture is two margins wider than
    // the canyon, so what reaches beyond either side is kept.
    const strip = put(canyonMargin, 0, draw(height));
    yield {
      ...picture(`guildWar/${name}`, canyonWidth + 2 * canyonMargin, height, strip),
      scale: 0.8,
      sheet: 'guildWarLand',
    };
  }
  yield picture(
    'guildWar/shield',
    150,
    150,
    around(
      [
        ['#bfe6ff', 0.05],
        ['#8fd0ff', 0.35],
        ['#5fb8ff', 0.85],
      ],
      (fill) => `<circle cx="75" cy="75" r="70" fill="${fill}" stroke="#e9f7ff" stroke-width="4"/>`,
    ),
  );
  // The order gives the numbers: icon_gift1 is the open chest and icon_gift4 the present.
  const prizes = [
    openChest('#c2453a', gold),
    chest('#9a5bd0', gold),
    chest('#4f83c0', '#dfe6f0'),
    present('#f08a4a', '#fff1d2'),
  ];
  for (const [i, prize] of prizes.entries())
    yield picture(`guildWar/guildWarUI/icon_gift${i + 1}`, 80, 80, sized(prize, 80));
}

/** Nothing but water, for ships to lie on; a horizon would cut across the titles. */
const openSea = (): string => water(0, side, ['#6fc0e0', '#3f8fc8', '#2a5f9c'], 9);

/** Crests that drift over the sea; the right edge goes on at the left one. */
function crests(width: number, height: number): string {
  // Three rolls are taken for each crest, in the order place, length and opacity. One more roll,
  // or another order, would change the crests that follow too.
  const roll = dice(23);
  const drawn = Array.from({ length: 52 }, (_, i) => {
    // Grows from 0 at the top towards 1 at the bottom. It sets the row and also makes lower crests
    // longer, higher and thicker, so they look closer; the stroke goes from 3 to almost 6.
    const near = i / 52;
    const [x, y, length] = [roll(0, width), 20 + near * (height - 40), roll(40, 90) * (0.6 + near)];
    // The curve rises for half the length and t mirrors it into a trough for the other half. A
    // roll of 60 in the first row gives a length of 36: q9 -7 18 0 t18 0.
    return `<path d="M${x.toFixed(0)} ${y.toFixed(0)} q${(length / 4).toFixed(0)} ${(-7 - 6 * near).toFixed(0)} ${(length / 2).toFixed(0)} 0 t${(length / 2).toFixed(0)} 0" stroke-width="${(3 + 3 * near).toFixed(1)}" stroke-opacity="${roll(0.16, 0.4).toFixed(2)}"/>`;
  }).join('');
  // The second copy lies one width to the left. A crest from x = 700 to 800 in a picture 750 wide
  // is cut at the right edge, and its copy shows the missing 50 at the left.
  return `<g fill="none" stroke="#fff" stroke-linecap="round">${drawn}<g transform="translate(${-width})">${drawn}</g></g>`;
}

/** Fleets against each other. */
function* fleets(): Iterable<Picture> {
  yield { ...picture('gvg/crests', 750, 1300, crests(750, 1300)), sheet: 'guildFleet', scale: 0.7 };
  yield picture(
    'gvg/course',
    24,
    16,
    `<ellipse cx="12" cy="9" rx="11" ry="6.5" fill="${ink}" fill-opacity=".35"/><ellipse cx="12" cy="7" rx="9" ry="5.5" fill="#fff1c4"/>`,
  );
  for (const [i, island] of islands.entries())
    yield { ...picture(`gvg/island${i}`, 240, 190, put(120, 160, island())), sheet: 'guildSeas' };
  yield picture(
    'gvg/trophy',
    300,
    300,
    spot(150, 150, 150, 150, '#ffe27a', 0.8) + shiny('trophy-cup', 150, 150, 230, gold, 10),
  );
  const ui = (name: string, width: number, height: number, svg: string, border?: Border) =>
    picture(`gvg/gvgViewUI/${name}`, width, height, svg, border);
  // The same blue and red return in myGuildBg and enemyGuildBg below, so a change here has to be
  // made there as well.
  const colors = ['#4d8fe0', '#e0574a'];
  for (const kind of [0, 1, 2]) {
    // All parts of a ship share this origin, in the middle and 20 above the lower edge. Hull and
    // rigging therefore fit when their pictures are laid over each other at the same spot.
    const place = (svg: string) => put(120, 236, svg);
    const ship = (name: string, svg: string) => ({ ...ui(name, 240, 256, svg), sheet: 'guildShips' });
    // The rigging comes first so that the hull covers its lower ends. This whole ship wears the
    // first colour; the separate rigging below comes in both.
    yield ship(`ship${kind}`, place(rigging(kind, colors[0]!) + hull(kind)));
    yield ship(`hull${kind}`, place(hull(kind)));
    yield ship(`wreck${kind}`, place(wreck(kind)));
    // Inside this loop side is the index of the colour, 0 or 1, and hides the imported side.
    for (const [side, color] of colors.entries()) yield ship(`rigging${kind}_${side}`, place(rigging(kind, color)));
  }
  const arrow = 'M16 4 H36 V24 H48 L26 48 L4 24 H16Z';
  yield ui('own', 52, 54, `${shape(arrow, '#62d24f', 5)}<path d="M19 8 H24 V27 H13Z" fill="#fff" fill-opacity=".45"/>`);
  const heart = 'M24 42 Q2 26 6 14 Q12 2 24 13 Q36 2 42 14 Q46 26 24 42Z';
  yield ui('heart1', 48, 46, shape(heart, '#6d6482', 4));
  yield ui(
    'heart2',
    48,
    46,
    `${shape(heart, '#f0503c', 4)}<ellipse cx="16" cy="15" rx="5" ry="4" fill="#fff" fill-opacity=".7"/>`,
  );
  yield ui('kind1', 60, 60, card(60, '#3f8fe0', sign('checked-shield', 30, 29, 42, cream, 2)));
  yield ui('kind2', 60, 60, card(60, '#e5533f', sign('crossed-swords', 30, 29, 42, cream, 2)));
  yield ui('myGuildBg', 120, 80, plate(120, 80, 24, '#4d8fe0', { lip: 6 }), [34, 32, 34, 34]);
  yield ui('enemyGuildBg', 120, 80, plate(120, 80, 24, '#e0574a', { lip: 6 }), [34, 32, 34, 34]);
  // Names ending in 1 have the grey ground and a broken sign, those ending in 2 a bright ground
  // and a whole one.
  const results: readonly (readonly [string, SignName, string])[] = [
    ['defend1', 'cracked-shield', '#8d869b'],
    ['defend2', 'checked-shield', '#4aa850'],
    ['atk1', 'sword-break', '#8d869b'],
    ['atk2', 'crossed-swords', '#e5533f'],
  ];
  for (const [name, mark, color] of results)
    yield ui(`icon_${name}`, 64, 64, disc(32, 32, 29, color, 4) + sign(mark, 32, 31, 42, cream, 2));
  yield ui('icon_gvg', 48, 48, coin(24, 24, 21, gold, sign('ship-wheel', 24, 24, 24, '#fff3c4', 1)));
  const tick = 'M11 26 L21 37 L39 12';
  // An ink stroke of 17 under a coloured one of 9 leaves an outline of 4 all round; the cross
  // below is made the same way.
  yield ui('ui_right', 50, 48, stroke(tick, ink, 17) + stroke(tick, '#62d24f', 9));
  const cross = 'M12 12 L38 36 M38 12 L12 36';
  yield ui('ui_wrong', 50, 48, stroke(cross, ink, 17) + stroke(cross, '#f0503c', 9));
}

const recipe: Recipe = function* () {
  yield* hall();
  yield* ways();
  yield* war();
  yield* fleets();
};
export default recipe;
