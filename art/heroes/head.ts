/*
 * Turns the description of a face into separate SVG pictures, so that eyes, mouth, brows, hair and
 * hat can be swapped or moved apart from the head. The avatar library draws the whole face with
 * marker colours, and the result is cut into named layers. `drawHead` picks layers, replaces the
 * markers by gradients and moves them from avatar units into the figure. Other expressions come
 * from running the library again with one part changed. Hats, beards and masks are drawn by hand
 * in figure units from a table, which also says whether they go with the head or on top.
 */
import * as adventurer from '@dicebear/adventurer';
import { darker, disc, ink, lighter, moved, outline, oval, rod, shape, stroke } from '../rig/ink';

export interface Face {
  /**
   * The library's full name of the style, passed on without a prefix. Null gives an empty list, so
   * no style is picked.
   */
  hair: string | null;
  /**
   * Does not reach the library; it colours the gradient that later replaces the hair marker.
   */
  hairColor: string;
  skin?: string;
  /**
   * The number of a variant as text: '26' is passed on as 'variant26'. This one is for the open
   * eyes; the other expressions bring their own.
   */
  eyes?: string;
  brows?: string;
  mouth?: string;
  /**
   * Names used as they are, unlike the numbered variants, which get a prefix.
   */
  features?: 'mustache' | 'blush' | 'birthmark' | 'freckles';
  glasses?: string;
  earrings?: string;
  /** Things on the head, from back to front. */
  wears?: readonly HeadWear[];
}
/**
 * The type does not check how many colours follow, so give as many as the piece draws with: one
 * for the beard, two for the witch hat.
 */
export type HeadWear = readonly [kind: keyof typeof headWear, ...colors: string[]];

/**
 * Used where a face names no skin; exported so that other drawings can match it.
 */
export const fairSkin = '#f2d3b1';

/**
 * The order in which the library emits its groups. Names are given to the pieces purely by
 * position, so swapping two entries here would silently swap two layers.
 */
const layerNames = ['base', 'eyes', 'brows', 'mouth', 'features', 'glasses', 'hair', 'earrings'] as const;
type Layers = Record<(typeof layerNames)[number], string>;

/** Colours that stand for a gradient until the drawing is put together. */
const hairMark = '#a1b2c3';
/**
 * Both markers must differ from each other and from any colour the avatar uses itself, as every
 * occurrence is replaced.
 */
const skinMark = '#c3b2a1';

/** The avatar's parts one by one, so that each can move on its own. */
function layersOf(face: Face): Layers {
  // Defaults apply to parts left undefined. Glasses, earrings and features have none, so `chosen`
  // turns them into empty lists and they stay away even though their probability is 100.
  const { hair, eyes = '26', brows = '10', mouth = '02', features, glasses, earrings } = face;
  const chosen = (name: string | undefined | null, prefix = 'variant') => (name ? [prefix + name] : []);
  const options = {
    base: ['default'],
    hair: chosen(hair, ''),
    hairProbability: 100,
    eyes: chosen(eyes),
    eyebrows: chosen(brows),
    mouth: chosen(mouth),
    features: chosen(features, ''),
    featuresProbability: 100,
    glasses: chosen(glasses),
    glassesProbability: 100,
    earrings: chosen(earrings),
    earringsProbability: 100,
    hairColor: [hairMark.slice(1)],
    skinColor: [skinMark.slice(1)],
  };
  // Nothing is left to chance: each list has one entry.
  const prng = { pick: (list: string[]) => list[0], bool: (likelihood: number) => likelihood > 0 };
  const { body } = adventurer.create({ prng, options } as any);
  // The closing quote in the search keeps longer colours such as #000000 from matching. The split
  // uses a lookahead, which consumes nothing, so the pieces keep their opening group tags and are
  // complete on their own. The count is checked next, because a library that grouped its drawing
  // differently would give wrong names to the layers.
  const parts = body.replaceAll('#000"', `${ink}"`).split(/(?=<g transform="translate\(-161 -83\)">)/);
  if (parts.length !== layerNames.length) throw new Error('The avatar has other layers than those that are known');
  return Object.fromEntries(layerNames.map((name, i) => [name, parts[i]!])) as Layers;
}

/** The avatar's head is a ball of radius 96 around 0 -264 in the figure, looking right. */
const size = 0.43;
/**
 * Read the transforms from right to left: the avatar's point 365 387 goes to the origin, is scaled
 * and mirrored, then moved to 0 -264. Avatar x 520 becomes (520 - 365) * -0.43, about -67, so its
 * right side is the figure's left. A pen 15 wide shrinks to about 6.5, close to the 7 used for the
 * body.
 */
const placed = (svg: string) =>
  `<g transform="translate(0 -264) scale(${-size} ${size}) translate(-365 -387)">${svg}</g>`;

/**
 * Coordinates are avatar units, before mirroring: the light end at x 520 lands on the upper left
 * of the figure, the same side as on the clothes. User space makes all shapes share one run of
 * light; otherwise each lock of hair would have its own.
 */
const gradient = (id: string, color: string, y1: number, y2: number, light: number, dark: number) =>
  `<linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="520" y1="${y1}" x2="300" y2="${y2}">` +
  `<stop offset="0" stop-color="${lighter(color, light)}"/><stop offset=".45" stop-color="${color}"/>` +
  `<stop offset="1" stop-color="${darker(color, dark)}"/></linearGradient>`;

/** A thicker outline: the same shapes once more below, with a pen around them. */
const outlined = (svg: string, width = 15) => `<g${outline(width)}>${svg}</g>${svg}`;

/**
 * All pictures are already placed in the figure, so they can be stacked without further offsets.
 */
export interface HeadPictures {
  /** Ball, ear, cheeks, beard. */
  head: string;
  /**
   * The glasses are part of these pictures, not of `head`, so they have to be shown through
   * whichever eyes are visible.
   */
  eyes: Record<'open' | 'shut' | 'glad' | 'hurt', string>;
  mouth: Record<'calm' | 'shout' | 'hurt', string>;
  brows: string;
  hair: string;
  /**
   * Holds the pieces marked as front; empty if the face wears none of them.
   */
  hat: string;
}

/**
 * One call runs the library six times: once for the face as given, three times for other eyes and
 * twice for other mouths.
 */
export function drawHead(face: Face): HeadPictures {
  const skin = face.skin ?? fairSkin;
  const own = layersOf(face);
  // Every picture brings its own gradient definitions and so does not depend on another one being
  // drawn. The markers are replaced here and nowhere else, so a layer that skips this step would
  // show the marker colours.
  const painted = (svg: string) =>
    placed(
      gradient('hair', face.hairColor, 120, 760, 0.3, 0.3) +
        gradient('skin', skin, 160, 640, 0.3, 0.16) +
        svg.replaceAll(hairMark, 'url(#hair)').replaceAll(skinMark, 'url(#skin)'),
    );
  // The first path of the base layer is taken for the outline of the head, and the code relies on
  // there being one. It clips the hair's shadow to the face. That shadow is the hair moved down by
  // 15 avatar units, about 6.5 in the figure, with its fills removed so that the ink of the
  // surrounding group takes effect.
  const ball = /d="([^"]+)"/.exec(own.base)![1]!;
  // The hair throws a soft shadow onto the face.
  const shadow = own.hair
    ? `<clipPath id="ball"><path d="${ball}"/></clipPath><g clip-path="url(#ball)"><g transform="translate(0 15)" fill="${ink}" opacity=".16">${own.hair.replace(/ fill="[^"]*"/g, '')}</g></g>`
    : '';
  // Called once for each side. Filtering keeps the order of the list, so pieces on the same side
  // still stack from back to front.
  const wears = (front: boolean) =>
    (face.wears ?? [])
      .filter(([kind]) => headWear[kind].front === front)
      .map(([kind, ...colors]) => headWear[kind].draw(...(colors as [string, string])))
      .join('');
  // Takes the eyes from the new run but the glasses from the original layers, so they stay the
  // same in every expression.
  const eyes = (variant: string) => painted(layersOf({ ...face, eyes: variant }).eyes + own.glasses);
  // Only the mouth of the new run is used; its other layers are dropped.
  const mouth = (variant: string) => painted(layersOf({ ...face, mouth: variant }).mouth);
  // Worn pieces are added outside `painted`, since they are drawn in figure units already and
  // would otherwise be shrunk and mirrored. Pieces behind the hair come last in `head`, which lets
  // a beard or a bear mask cover the ball and the cheeks.
  return {
    head: painted(outlined(own.base) + shadow + own.features + own.earrings) + wears(false),
    eyes: { open: painted(own.eyes + own.glasses), shut: eyes('20'), glad: eyes('19'), hurt: eyes('08') },
    mouth: { calm: painted(own.mouth), shout: mouth('26'), hurt: mouth('14') },
    brows: painted(own.brows),
    hair: own.hair ? painted(outlined(own.hair)) : '',
    hat: wears(true),
  };
}

interface Wear {
  /** Over the hair, or on the face below the mouth. */
  front: boolean;
  /**
   * Pieces with a single colour leave out the second parameter.
   */
  draw(color: string, second: string): string;
}
/**
 * Gives the drawing functions in the table their parameter types, so the entries need no
 * annotations.
 */
const wear = (front: boolean, draw: Wear['draw']): Wear => ({ front, draw });

/** Drawn in the figure, the head looking right: eyes near 20 -270 and 75 -265, ear at -95 -250, crown at 0 -362. */
const headWear = {
  beard: wear(false, (color) => {
    // The lower edge is uneven and the strands end above it, so they stay inside the beard.
    const d =
      'M-72 -244 Q-60 -206 -26 -212 Q10 -236 40 -222 Q66 -238 88 -232 Q98 -190 62 -160 Q40 -132 18 -146 Q-10 -132 -30 -156 Q-66 -170 -72 -244Z';
    return (
      shape(d, color, 6) +
      stroke('M-40 -188 Q-30 -166 -14 -160 M66 -190 Q60 -170 46 -160 M14 -176 L14 -158', darker(color), 4)
    );
  }),
  golem: wear(
    false,
    (stone, moss) =>
      shape('M-92 -214 L-104 -290 L-60 -352 L16 -364 L84 -330 L104 -258 L82 -196 L20 -166 L-52 -172Z', stone) +
      stroke('M-60 -352 L-40 -312 L-70 -280 M84 -330 L66 -300 M-52 -172 L-40 -200', darker(stone), 5) +
      shape(
        'M-96 -310 L-60 -356 L16 -368 L84 -334 L94 -306 Q70 -322 56 -300 Q40 -332 16 -318 Q-4 -340 -24 -314 Q-50 -330 -62 -296 Q-84 -316 -96 -310Z',
        moss,
        6,
      ) +
      disc(-44, -356, 9, '#ffd2e4', 4) +
      disc(-44, -356, 3, '#ffd75a', 0),
  ),
  barnacles: wear(false, (color) =>
    [
      [-70, -218, 9],
      [-56, -200, 7],
      [-78, -290, 8],
      [-62, -306, 6],
    ]
      .map(([x, y, r]) => disc(x!, y!, r!, color, 4) + disc(x!, y!, r! * 0.4, ink, 0))
      .join(''),
  ),
  witchHat: wear(
    true,
    (color, band) =>
      shape('M-62 -322 Q-40 -420 -84 -470 Q-10 -452 24 -408 Q52 -372 64 -322Z', color) +
      shape('M-64 -340 Q0 -320 66 -338 L66 -318 Q0 -300 -66 -320Z', band, 5) +
      oval(0, -316, 132, 21, color) +
      stroke('M-96 -314 Q0 -300 98 -314', darker(color), 4),
  ),
  bear: wear(
    false,
    (color, muzzle) =>
      [-70, 58].map((x) => disc(x, -346, 27, color) + disc(x, -344, 13, muzzle, 0)).join('') +
      disc(0, -264, 96, color) +
      oval(34, -210, 60, 40, muzzle, 6) +
      oval(64, -224, 15, 10, '#2a1c1a', 0),
  ),
  strawHat: wear(
    true,
    (color, band) =>
      shape('M-66 -322 Q-60 -396 4 -398 Q66 -394 70 -320Z', color) +
      shape('M-66 -336 Q0 -318 70 -334 L70 -316 Q0 -298 -66 -318Z', band, 5) +
      oval(2, -314, 128, 22, color) +
      stroke('M-92 -314 Q0 -298 96 -314 M-50 -368 Q0 -382 44 -370', darker(color, 0.2), 4),
  ),
  cap: wear(
    true,
    (color, band) =>
      shape('M-94 -296 Q-96 -386 2 -386 Q92 -384 92 -300Z', color) +
      stroke('M-50 -300 Q-48 -356 -14 -380 M44 -300 Q46 -352 20 -380', darker(color), 5) +
      shape('M-100 -312 Q0 -336 100 -312 L98 -282 Q0 -306 -98 -282Z', band, 6),
  ),
  stripedCap: wear(true, (color, second) => {
    // Kept in a constant because the same outline is needed twice, for the fill and for the pen.
    const d = 'M-94 -300 Q-92 -384 0 -386 Q88 -384 92 -304Z';
    // Fill without a pen, then stripes, then the outline, so that the stripes' ends disappear
    // under the line. Nothing clips them here, so their end points have to stay at the cap's edge.
    // Peak and button follow and cover the outline.
    return (
      shape(d, color, 0) +
      stroke('M-62 -310 Q-56 -372 -20 -384 M62 -310 Q56 -372 20 -384 M0 -310 L0 -384', second, 17) +
      `<path d="${d}" fill="none"${outline(7)}/>` +
      shape('M52 -312 Q120 -318 140 -288 Q100 -290 50 -290Z', second, 7) +
      disc(0, -388, 11, second, 6)
    );
  }),
  hood: wear(
    true,
    (color, lining) =>
      `<path fill-rule="evenodd" d="M-112 -176 Q-140 -300 -60 -366 Q10 -404 74 -356 Q124 -310 106 -196 Q96 -166 70 -160 Q106 -236 78 -296 Q30 -344 -34 -306 Q-78 -262 -50 -164 Q-84 -160 -112 -176Z" fill="${color}"${outline(7)}/>` +
      stroke('M-46 -172 Q-74 -262 -32 -300 Q30 -338 72 -292 Q98 -236 70 -168', lining, 7) +
      stroke('M-92 -200 Q-112 -290 -50 -346', lighter(color, 0.25), 5),
  ),
  helmet: wear(
    true,
    (color, plume) =>
      shape('M-30 -384 Q-96 -430 -112 -352 Q-84 -374 -52 -356Z', plume) +
      shape('M-102 -216 Q-116 -372 2 -380 Q112 -374 104 -296 L-44 -290 L-48 -204Z', color) +
      shape('M-46 -306 L106 -306 L106 -284 L-46 -280Z', lighter(color, 0.5), 6) +
      rod('M38 -292 L40 -246', lighter(color, 0.5), 8, 5) +
      stroke('M-76 -320 Q-60 -356 -16 -364', '#fff', 6) +
      disc(-72, -292, 5, lighter(color, 0.6), 4) +
      disc(-74, -236, 5, lighter(color, 0.6), 4),
  ),
  lampHelmet: wear(
    true,
    (color, lamp) =>
      shape('M-94 -304 Q-94 -390 0 -392 Q92 -388 94 -304Z', color) +
      stroke('M-68 -326 Q-62 -364 -24 -376', '#fff', 6) +
      shape('M-106 -316 Q0 -342 112 -314 L116 -290 Q0 -316 -104 -290Z', darker(color, 0.2), 6) +
      disc(42, -348, 24, '#6a6480', 6) +
      disc(46, -348, 15, lamp, 4),
  ),
  goggles: wear(
    true,
    (color, glass) =>
      stroke('M-94 -306 Q0 -334 94 -312', ink, 22) +
      stroke('M-94 -306 Q0 -334 94 -312', '#6b452f', 11) +
      [
        [14, -326],
        [64, -322],
      ]
        .map(
          ([x, y]) =>
            disc(x!, y!, 22, color) +
            disc(x!, y!, 13, glass, 4) +
            stroke(`M${x! - 6} ${y! - 3} L${x! + 1} ${y! - 8}`, '#fff', 4),
        )
        .join(''),
  ),
  rose: wear(
    true,
    (color) =>
      moved(shape('M0 0 Q22 -14 38 4 Q18 18 0 0Z M0 0 Q-24 -10 -36 8 Q-14 18 0 0Z', '#5faf57', 6), -66, -318) +
      disc(-66, -330, 23, color) +
      stroke('M-78 -332 Q-66 -350 -54 -334 Q-52 -320 -66 -322 Q-74 -326 -66 -333', darker(color, 0.35), 5),
  ),
  feathers: wear(
    true,
    (color, second) =>
      [
        [-58, -120, color],
        [-38, -98, second],
        [-14, -80, color],
      ]
        .map(([x, angle, fill]) =>
          moved(
            shape('M0 0 Q28 -22 78 -4 Q40 18 0 0Z', fill as string, 6) + stroke('M8 0 L58 -3', ink, 3),
            x as number,
            -338,
            angle as number,
          ),
        )
        .join('') +
      stroke('M-96 -300 Q0 -340 96 -312', ink, 17) +
      stroke('M-96 -300 Q0 -340 96 -312', second, 7),
  ),
  sunCrown: wear(
    true,
    (color, stone) =>
      [-56, -28, 0, 28, 56]
        .map((angle, i) => moved(shape('M-11 -98 L0 -138 L11 -98Z', color, 6), 0, -246, angle * (i === 2 ? 0 : 1)))
        .join('') +
      shape('M-88 -316 Q0 -364 90 -316 L86 -296 Q0 -342 -84 -296Z', color, 6) +
      disc(8, -334, 9, stone, 5),
  ),
  circlet: wear(
    true,
    (color, stone) =>
      stroke('M-94 -298 Q0 -338 96 -306', ink, 15) +
      stroke('M-94 -298 Q0 -338 96 -306', color, 6) +
      shape('M34 -338 L48 -322 L34 -300 L20 -322Z', stone, 5),
  ),
  shellCrown: wear(
    true,
    (color, pearl) =>
      [-52, -26, 0, 26, 52]
        .map((angle) =>
          moved(
            shape('M-16 -92 Q-22 -124 0 -132 Q22 -124 16 -92Z', color, 6) +
              stroke('M0 -98 L0 -122 M-7 -98 L-10 -118 M7 -98 L10 -118', darker(color, 0.2), 3),
            0,
            -246,
            angle,
          ),
        )
        .join('') +
      [-60, -36, -12, 12, 36, 60].map((angle) => moved(disc(0, -90, 8, pearl, 4), 0, -246, angle)).join(''),
  ),
  horns: wear(
    true,
    (color) =>
      shape('M-60 -336 Q-104 -356 -96 -408 Q-70 -378 -30 -368Z M48 -356 Q82 -386 72 -424 Q112 -388 82 -330Z', color) +
      stroke('M-82 -372 L-64 -362 M78 -392 L88 -378', darker(color), 4),
  ),
} satisfies Record<string, Wear>;
