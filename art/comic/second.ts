/*
 * Draws the panels of a comic page, one skeleton for each. A function composes SVG strings in the
 * panel's own coordinates, then gives a Panel its corners on the page, a painted backdrop and, in
 * some panels, parts on named bones. The closing build call takes two sets of keys: the first
 * brings the parts in and ends at their rest values, the second holds the motion that goes on
 * afterwards. Keys find their parts by the names given in put, so both must be renamed together.
 */
import { spot } from '../draw/paint';
import { drawHead } from '../heroes/head';
import { looks } from '../heroes/looks';
import type { Skeleton } from '../pipeline/recipe';
import { darker, disc, ink, lighter, moved, oval, shape, stroke } from '../rig/ink';
import { glide, swing } from '../rig/keys';
import { Panel } from './Panel';
import { fog, garland, glare, house, lamplight, lighthouse, sailboat, scatter, sea, sky, stars } from './scenery';

/**
 * Each word is looked up in a head's eyes or mouth drawings, so a new mood needs a picture under
 * that name.
 */
type Mood = { eyes: 'open' | 'shut' | 'glad' | 'hurt'; mouth: 'calm' | 'shout' | 'hurt' };

/** A head around 0 0; a figure's head is drawn high above its feet. */
function face(hero: number, { eyes, mouth }: Mood, x = 0, y = 0, turn = 0, scale = 1): string {
  // The inner move brings the head to 0 0 first, so that turn and scale of the outer one act
  // around the head and not around the feet. The hero number must exist in looks; an unknown one
  // throws here.
  const head = drawHead(looks[hero]!.face);
  return moved(
    moved(head.head + head.mouth[mouth] + head.eyes[eyes] + head.brows + head.hair + head.hat, 0, 264),
    x,
    y,
    turn,
    scale,
  );
}

/**
 * Depth sets a stone's place and size together: 0 gives y + 12 with radii 13 and 4, 1 gives y +
 * 132 with radii 26 and 9, so lower stones look nearer. Backdrops paint the cobbles last, to cover
 * the feet of the buildings.
 */
const cobbles = (y: number, color: string, seed: number): string => {
  const next = scatter(seed);
  return (
    shape(`M-460 ${y} H460 V${y + 260} H-460Z`, color, 0) +
    Array.from({ length: 34 }, () => {
      // Three numbers are drawn per stone, for depth, x and shade. One more call in between would
      // shift all later stones.
      const depth = next();
      return `<ellipse cx="${(next() * 760 - 380).toFixed(0)}" cy="${(y + 12 + depth * 120).toFixed(0)}" rx="${(13 + depth * 13).toFixed(0)}" ry="${(4 + depth * 5).toFixed(0)}" fill="${next() > 0.5 ? lighter(color, 0.13) : darker(color, 0.16)}"/>`;
    }).join('')
  );
};

/** Rays from a point, for a face that deserves them. */
const rays = (x: number, y: number, light: string, dark: string): string =>
  `<rect x="-460" y="-320" width="920" height="640" fill="${dark}"/>` +
  Array.from(
    { length: 14 },
    (_, i) =>
      `<path d="M${x} ${y} L${x - 62} ${y - 700} H${x + 62}Z" fill="${light}" transform="rotate(${(i * 360) / 14} ${x} ${y})"/>`,
  ).join('');

/** Something comes round the corner, and the cat has seen it. */
function fogInTheStreet(): Skeleton {
  // The tail is one path stroked twice, 17 wide in ink and 8 in fur, which leaves a rim of 4.5 on
  // each side.
  const cat =
    shape(
      'M-44 0 Q-52 -34 -30 -40 Q-4 -66 24 -42 Q36 -34 34 0 H24 Q24 -18 16 -20 Q-8 -30 -24 -18 Q-32 -14 -32 0Z',
      '#2a2540',
      6,
    ) +
    stroke('M-40 -30 Q-62 -52 -48 -86', ink, 17) +
    stroke('M-40 -30 Q-62 -52 -48 -86', '#2a2540', 8) +
    shape('M16 -30 Q12 -66 22 -74 L32 -62 H44 L54 -74 Q64 -60 56 -38 Q36 -22 16 -30Z', '#2a2540', 6) +
    oval(30, -48, 5, 7, '#d7ff7a', 0) +
    oval(46, -48, 5, 7, '#d7ff7a', 0) +
    oval(31, -48, 2, 5, ink, 0) +
    oval(47, -48, 2, 5, ink, 0);
  // Corners go round from the top left in page coordinates. Neighbouring panels keep 14 units
  // between them: this slanted side runs from 8 to -16, that of the next panel from 22 to -2, so a
  // corner can't be moved alone. The eyes hang on the murk's bone and fade in from 0.5 to 0.7,
  // just as the cat, crouched until 0.55, leaps to its peak at 0.68.
  return new Panel([
    [-360, -750],
    [8, -750],
    [-16, -497.5],
    [-360, -486],
  ])
    .paint(
      'street',
      sky(['#11133a', '#2a2d66'], -160, 80) +
        stars(4, 18, -130, -70) +
        house(-132, 62, { width: 110, height: 110, wall: '#7c77a8', roof: '#4a4080', lit: false }) +
        house(-22, 62, { width: 84, height: 84, wall: '#6d6a9c', roof: '#5a4a80', lit: false, chimney: false }) +
        cobbles(60, '#39376b', 8),
    )
    .put(
      'murk',
      150,
      110,
      moved(
        fog([
          [0, 0, 66],
          [-40, 34, 42],
          [20, -62, 58],
          [50, 20, 70],
          [-74, 56, 26],
        ]),
        -18,
        -70,
      ),
      { isCut: true },
    )
    .put('eyes', 124, -18, glare(0, 0, 0.72), { bone: 'murk' })
    .put('cat', -66, 96, cat)
    .build(
      'start_anim_hw7',
      {
        bones: {
          murk: { scalex: glide([0, 0.3], [0.8, 1]), scaley: glide([0, 0.2], [0.8, 1]) },
          cat: {
            translatey: glide([0, 0], [0.55, 0], [0.68, 26], [0.82, 0]),
            scaley: glide([0, 0.85], [0.55, 0.85], [0.68, 1.2], [0.9, 1]),
          },
        },
        slots: { eyes: { alpha: glide([0, 0], [0.5, 0], [0.7, 1]) } },
      },
      {
        bones: {
          murk: { scalex: swing(3, 1, 0.95) },
          cat: { translatex: glide([0, 0], [0.05, 1.5], [0.1, -1.5], [0.15, 0], [0.3, 0]) },
        },
      },
    );
}

/** The guard of the gate, a moment after waking. */
function awake(): Skeleton {
  // The marks stay small and invisible until 0.25, the moment when the head overshoots its place
  // by 16, so they seem to burst out of it. These times belong together. Later the head rests
  // except for a short shake between 0.9 and 1.2.
  return new Panel([
    [22, -750],
    [360, -750],
    [360, -510],
    [-2, -498],
  ])
    .paint('rays', rays(0, 40, '#f6b545', '#ee8f36'))
    .put('head', 44, 34, face(101, { eyes: 'hurt', mouth: 'hurt' }, 0, 0, 0, 0.82))
    .put(
      'marks',
      44,
      30,
      stroke('M-112 -62 L-140 -82 M-122 -26 L-154 -32 M104 -74 L128 -98', ink, 11) +
        stroke('M-112 -62 L-140 -82 M-122 -26 L-154 -32 M104 -74 L128 -98', '#fff', 5),
    )
    .build(
      'start_anim_hw8',
      {
        bones: {
          head: { translatey: glide([0, -90], [0.25, 16], [0.4, 0]), scaley: glide([0, 0.8], [0.25, 1.12], [0.45, 1]) },
          marks: {
            scalex: glide([0, 0.3], [0.25, 0.3], [0.45, 1.1], [0.55, 1]),
            scaley: glide([0, 0.3], [0.25, 0.3], [0.45, 1.1], [0.55, 1]),
          },
        },
        slots: { marks: { alpha: glide([0, 0], [0.25, 0], [0.35, 1]) } },
      },
      {
        bones: {
          head: { rotate: glide([0, 0], [0.9, 0], [1, -4], [1.1, 4], [1.2, 0], [2.4, 0]) },
          marks: { scalex: swing(1.2, 1, 1.06), scaley: swing(1.2, 1, 1.06) },
        },
      },
    );
}

/** A street to run through; the runners join on the page. */
function toTheGate(): Skeleton {
  const dash = (x: number, y: number, width: number) => stroke(`M${x} ${y} h${width}`, '#fff', 6);
  // x is the middle and y the foot: for 262 and 70 the wall spans 176 to 348. The middle bar is 92
  // long because the arch peaks there, halfway between its ends at 66 and its control point at
  // 118.
  const gate = (x: number, y: number) =>
    shape(
      `M${x - 86} ${y} V${y - 150} H${x - 60} V${y - 172} H${x - 30} V${y - 150} H${x + 30} V${y - 172} H${x + 60} V${y - 150} H${x + 86} V${y}Z`,
      '#8c86a8',
      6,
    ) +
    shape(`M${x - 40} ${y} V${y - 66} Q${x} ${y - 118} ${x + 40} ${y - 66} V${y}Z`, '#3b2c40', 6) +
    stroke(
      `M${x - 20} ${y} V${y - 84} M${x} ${y} V${y - 92} M${x + 20} ${y} V${y - 84} M${x - 38} ${y - 40} H${x + 38}`,
      '#8a5233',
      5,
    );
  // The speed lines sweep from 30 to -24 twice in 0.8. Alpha is 0 from 0.36 to 0.41 and again from
  // 0.76, which hides the jump back to 30, so position and alpha must be retimed together.
  return new Panel([
    [-360, -472],
    [360, -496],
    [360, -176],
    [-360, -196],
  ])
    .paint(
      'street',
      sky(['#23275f', '#5a4f94', '#e08a6a'], -170, 80) +
        stars(14, 22, -150, -60) +
        house(-290, 66, { width: 100, height: 96 }) +
        house(-180, 66, { width: 84, height: 76, roof: '#3f78b5' }) +
        house(-82, 66, { width: 74, height: 92, roof: '#7a9a4b' }) +
        house(12, 66, { width: 84, height: 70 }) +
        gate(262, 70) +
        cobbles(64, '#7a6a86', 12),
    )
    .put('lights', -90, -44, garland(-240, 0, 20, 6, 7, 30))
    .put(
      'speed',
      0,
      40,
      `<g opacity=".8">${dash(-320, -40, 90) + dash(-250, 0, 70) + dash(-330, 44, 110) + dash(-60, 52, 60) + dash(-40, -20, 46)}</g>`,
    )
    .build(
      'start_anim_hw9',
      { bones: { speed: { translatex: glide([0, 160], [0.5, 0]) } } },
      {
        bones: {
          speed: { translatex: glide([0, 30], [0.4, -24], [0.41, 30], [0.8, -24]) },
          lights: { rotate: swing(0.8, -0.8, 0.8) },
        },
        slots: { speed: { alpha: glide([0, 0], [0.1, 1], [0.36, 0], [0.41, 0], [0.5, 1], [0.76, 0], [0.8, 0]) } },
      },
    );
}

/** Three doors open. */
function neighbours(): Skeleton {
  // The roof reaches 122 to either side of x. With the doors 236 apart, neighbouring roofs overlap
  // by 8 and leave no gap at the eaves.
  const door = (x: number, wall: string, roof: string, sign: string) =>
    shape(`M${x - 104} 78 V-96 H${x + 104} V78Z`, wall, 6) +
    shape(`M${x - 122} -88 L${x - 76} -150 H${x + 76} L${x + 122} -88Z`, roof, 6) +
    stroke(`M${x - 70} -138 L${x - 102} -98`, lighter(roof, 0.3), 6) +
    shape(`M${x - 52} 78 V-26 Q${x} -74 ${x + 52} -26 V78Z`, '#ffd98a', 6) +
    spot(x, 30, 90, 80, '#fff3c4', 0.7) +
    sign;
  const plate = (x: number, inner: string) =>
    stroke(`M${x} -84 v12`, ink, 5) + disc(x, -56, 20, '#f4e7cd', 5) + moved(inner, x, -56);
  // Nothing moves in this panel. The shear keys carry no values, only times, so they merely give
  // the two animations their lengths of 0.5 and 1.
  return new Panel([
    [-360, -182],
    [360, -162],
    [360, 98],
    [-360, 118],
  ])
    .paint(
      'street',
      sky(['#23275f', '#5a4f94'], -170, 90) +
        door(
          -236,
          '#c9b596',
          '#5a6a8c',
          plate(-236, stroke('M-8 8 L4 -4', '#8a5233', 5) + shape('M-4 -10 L10 4 L14 -2 L2 -14Z', '#8e99ab', 3)),
        ) +
        door(
          0,
          '#e3c79c',
          '#c1503f',
          plate(
            0,
            shape('M-10 -2 H10 Q8 10 0 10 Q-8 10 -10 -2Z', '#8a5233', 3) +
              stroke('M-4 -6 q3 -4 0 -8 M4 -6 q3 -4 0 -8', ink, 2.5),
          ),
        ) +
        door(236, '#b5b89a', '#7a9a4b', plate(236, oval(0, 2, 9, 6, '#8e99ab', 3) + stroke('M9 4 q8 2 8 -6', ink, 3))) +
        cobbles(76, '#7a6a86', 22),
    )
    .build(
      'start_anim_hw10',
      { bones: { root: { shear: [{}, { time: 0.5 }] } } },
      { bones: { root: { shear: [{}, { time: 1 }] } } },
    );
}

/** Behind the bravest of them. */
function brave(): Skeleton {
  // The joint stands at 0 60, the point from which the rays spread, so move both together. The
  // rays are wedges 700 long, enough to pass the farthest corner of their backing, some 597 away.
  // The empty shear keys only give the animations a length.
  return new Panel([
    [-360, 132],
    [-70, 123.9],
    [-100, 416.3],
    [-360, 412],
  ])
    .joint('rays', 0, 60)
    .paint(
      'back',
      rays(0, 60, '#f7c65c', '#ee9f3d') + shape('M-240 190 V112 Q-60 70 60 92 Q150 104 240 128 V190Z', '#5c8a52', 6),
    )
    .build(
      'start_anim_hw11',
      { bones: { root: { shear: [{}, { time: 0.4 }] } } },
      { bones: { root: { shear: [{}, { time: 1 }] } } },
    );
}

/** A cloud of dust with most of the army in it. */
function scuffle(): Skeleton {
  const dust = ['#fff6e0', '#ead6b4', '#c9ac84'];
  // Drawn in relative steps from the top point, each a share of r, so the form is the same at any
  // size. For r 10 the two lower points lie 8.6 below the middle and 6.1 to either side.
  const star = (x: number, y: number, r: number) =>
    shape(
      `M${x} ${y - r} l${r * 0.3} ${r * 0.62} l${r * 0.68} ${r * 0.1} l${-r * 0.5} ${r * 0.46} l${r * 0.13} ${r * 0.68} l${-r * 0.61} ${-r * 0.34} l${-r * 0.61} ${r * 0.34} l${r * 0.13} ${-r * 0.68} l${-r * 0.5} ${-r * 0.46} l${r * 0.68} ${-r * 0.1}Z`,
      lamplight,
      4,
    );
  const boot = (turn: number) => moved(shape('M-12 -30 H12 V-6 Q30 -4 30 10 H-12Z', '#5d4030', 6), 0, 0, turn);
  // Boots are put before the cloud, heads and stars after it, so legs stick out from behind the
  // dust while faces stay readable. The large turns, such as -170 for the head upside down, are
  // part of the pictures; the bones only swing a little on top of that.
  return new Panel([
    [-56, 123.6],
    [360, 112],
    [360, 424],
    [-86, 416.6],
  ])
    .paint(
      'street',
      sky(['#7cc4f5', '#d8f0e2'], -170, 90) +
        house(-190, 60, { width: 90, height: 80 }) +
        house(190, 60, { width: 90, height: 74, roof: '#3f78b5' }) +
        cobbles(58, '#b3a08a', 40),
    )
    .put('boot', 112, -34, boot(58))
    .put('boot2', -116, 58, boot(-100))
    .put(
      'cloud',
      0,
      -4,
      fog(
        [
          [0, 0, 74],
          [-70, 18, 54],
          [68, 14, 58],
          [-34, -48, 46],
          [38, -46, 48],
          [0, 52, 52],
          [-104, 40, 30],
          [104, 42, 32],
        ],
        6,
        dust,
      ),
    )
    .put('one', -60, -52, face(101, { eyes: 'shut', mouth: 'shout' }, 0, 0, -22, 0.38))
    .put('two', 56, -42, face(102, { eyes: 'hurt', mouth: 'hurt' }, 0, 0, 20, 0.38))
    .put('three', -4, 16, face(105, { eyes: 'shut', mouth: 'shout' }, 0, 0, -170, 0.36))
    .put('stars', 0, 10, star(-112, -60, 18) + star(118, -78, 15) + star(10, -122, 18) + star(132, 30, 12))
    .build(
      'start_anim_hw12',
      {
        bones: {
          cloud: { scalex: glide([0, 0.4], [0.35, 1.1], [0.5, 1]), scaley: glide([0, 0.4], [0.35, 1.1], [0.5, 1]) },
          stars: { scalex: glide([0, 0], [0.2, 0], [0.5, 1]), scaley: glide([0, 0], [0.2, 0], [0.5, 1]) },
        },
      },
      {
        bones: {
          cloud: { rotate: swing(0.6, -4, 4), scalex: swing(0.3, 1, 1.04), scaley: swing(0.4, 1, 1.05) },
          one: { translatex: swing(0.4, -8, 6), translatey: swing(0.6, 0, 9), rotate: swing(0.8, -12, 12) },
          two: { translatex: swing(0.5, 7, -7), translatey: swing(0.4, 6, -4), rotate: swing(0.7, 10, -10) },
          three: { translatex: swing(0.6, -9, 9), rotate: swing(0.6, -10, 14) },
          boot: { rotate: swing(0.3, -20, 20) },
          boot2: { rotate: swing(0.4, 24, -16) },
          stars: { rotate: swing(1.2, -9, 9) },
        },
      },
    );
}

/** The pier at first light; those who wait there join on the page. */
function yourTurn(): Skeleton {
  // The deck widens from 300 at y 64 to 400 at y 200, and the seams follow it: half is 312, 330
  // and 348 at 82, 102 and 126, within 3 units of the edge.
  const plank = (y: number, half: number) => stroke(`M${-half} ${y} H${half}`, '#6b4630', 4);
  return new Panel([
    [-360, 426],
    [360, 438],
    [360, 750],
    [-360, 750],
  ])
    .paint(
      'pier',
      sky(['#35407f', '#b06a90', '#ffb27a', '#ffe0a0'], -170, 40) +
        spot(0, 20, 330, 190, '#fff3c4', 0.8) +
        disc(0, 22, 60, '#fff6d8', 0) +
        sea(24, ['#f0a277', '#7a78b5', '#34407c'], 25, '#fff2c8', 0) +
        sailboat(-250, 40, 0.7) +
        lighthouse(282, 74, 0.66) +
        shape('M214 84 Q280 58 400 66 V120 H210Z', '#4c7a58', 6) +
        shape('M-300 64 H300 L400 200 H-400Z', '#a8703f', 6) +
        [82, 102, 126].map((y, i) => plank(y, 312 + i * 18)).join('') +
        `<path d="M-300 64 H300 L304 70 H-304Z" fill="${lighter('#a8703f', 0.35)}"/>`,
    )
    .put('lights', 0, -66, garland(-340, -34, -60, 0, 6, 34) + garland(60, 0, 340, -34, 6, 34))
    .build(
      'start_anim_hw13',
      { bones: { lights: { translatey: glide([0, 60], [0.5, 0]) } } },
      { bones: { lights: { translatey: swing(4, 0, 4) } } },
    );
}

/**
 * Each call draws the panels anew, in page order from top to bottom.
 */
export const secondPage = (): Skeleton[] => [
  fogInTheStreet(),
  awake(),
  toTheGate(),
  neighbours(),
  brave(),
  scuffle(),
  yourTurn(),
];
