/*
 * Draws two festival effects: a dragon that chases a pearl, and a lotus under the moon with five
 * carried nodes around it. The dragon has no bones of its own: its head, rings, legs, whiskers and
 * pearl all read the same travelling wave at different delays, which is what holds the body
 * together. The lotus is built twice from the same parts, open and closed, by changing the petal
 * angle and the strength of the light. Specks are listed from back to front, so their order
 * decides what covers what.
 */
import { emoji, gold } from '../draw/paint';
import type { Skeleton } from '../pipeline/recipe';
import { type Act, breathing, makeEffect, many, rising, type Speck } from '../rig/effect';
import { darker, disc, glow, ink, lighter, moved, oval, shape, stroke } from '../rig/ink';

const { sin, cos, PI } = Math;

const jade = '#35b58a';
const fin = '#f2663f';
const belly = '#ffe3a0';

/**
 * Sets the number of body rings and also how fast they taper, since the radius depends on i /
 * RINGS.
 */
const RINGS = 15;
const SECONDS = 3.2;
/**
 * The head stays at this x while the body moves up and down; the places of rings, legs, whiskers
 * and pearl are counted from it.
 */
const HEAD_X = 170;

/** The way that the head takes; every ring comes after it. */
const wave = (share: number, ring: number) => {
  // Each ring lags half a radian behind the one before it, so fifteen rings span a little more
  // than one wave. A negative ring number runs ahead of the head. The slope is the cosine of the
  // same phase, at most 16 degrees, so a ring leans upwards where the body climbs towards the
  // head.
  const at = 2 * PI * share - ring * 0.5;
  return { y: sin(at) * (30 + ring * 0.6), slope: cos(at) * 16 };
};

function ring(i: number): Speck {
  // The radius shrinks slowly near the head and faster towards the tail: 43 for ring 0, about 36
  // for ring 7 and about 16 for ring 14.
  const r = 43 * (1 - (i / RINGS) ** 2 * 0.72);
  const isLast = i === RINGS - 1;
  // The last ring carries the tail fin and the others a back fin scaled by r. The fin comes first
  // in the string, so the disc covers its root.
  const svg =
    (isLast
      ? shape('M4 0 Q-26 -44 -70 -40 Q-46 -22 -66 -4 Q-48 10 -62 38 Q-24 34 4 0Z', fin, 6)
      : shape(
          `M${-r * 0.5} ${-r * 0.8} Q${-r * 0.75} ${-r * 1.75} ${-r * 1.05} ${-r * 1.7} Q${r * 0.1} ${-r * 1.6} ${r * 0.5} ${-r * 0.8}Z`,
          fin,
          5,
        )) +
    disc(0, 0, r, i % 2 ? jade : darker(jade, 0.1), 6) +
    `<path d="M${-r * 0.8} ${r * 0.45} Q0 ${r * 0.05} ${r * 0.8} ${r * 0.45} Q0 ${r * 1.25} ${-r * 0.8} ${r * 0.45}Z" fill="${belly}"/>` +
    oval(-r * 0.1, -r * 0.5, r * 0.42, r * 0.2, lighter(jade, 0.45), 0);
  // Rings stand 31 apart, from 124 behind the head to -310 at the tail. The legs repeat this
  // formula, so change both together.
  const x = HEAD_X - 46 - i * 31;
  return {
    svg,
    life: (share) => {
      // The head uses ring 0 of the wave, so the body starts at 1.
      const { y, slope } = wave(share, i + 1);
      return { x, y, turn: slope };
    },
  };
}

/**
 * A leg belongs to ring i: it takes that ring's x and height and hangs 34 lower. Its swing of 24
 * degrees is shifted by i, so neighbouring legs do not step together.
 */
const leg = (i: number): Speck => ({
  svg:
    shape('M-14 -8 Q-20 26 -8 44 L20 46 Q28 36 14 32 L12 -6Z', darker(jade, 0.16), 6) +
    stroke('M0 46 V38 M11 46 V40', ink, 4),
  life: (share) => {
    const { y } = wave(share, i + 1);
    return { x: HEAD_X - 46 - i * 31, y: y - 34, turn: 24 * sin(2 * PI * share - i) };
  },
});

const horn = 'M0 0 Q-16 -34 -48 -50 Q-34 -34 -34 -26 Q-50 -30 -60 -26 Q-34 -14 -22 6Z';
/**
 * Later shapes paint over earlier ones. Mane and horn come first so that the skull hides their
 * roots, and the teeth come after the skull so that they hang over the open mouth.
 */
const head =
  shape(
    'M-30 -46 Q-74 -78 -98 -62 Q-80 -50 -82 -38 Q-110 -36 -116 -14 Q-92 -18 -86 -6 Q-108 8 -102 30 Q-84 18 -74 28 Q-84 48 -70 62 Q-50 40 -22 40Z',
    fin,
    6,
  ) +
  moved(shape(horn, gold, 6), -18, -46, 6) +
  shape('M-26 22 Q24 24 70 18 Q78 36 54 48 Q12 62 -22 46Z', darker(jade, 0.12), 7) +
  shape('M-8 24 Q30 26 62 20 Q58 36 40 40 Q10 44 -8 24Z', '#a32a3a', 0) +
  shape('M-58 -14 Q-54 -58 -6 -62 Q28 -62 40 -40 Q66 -52 88 -34 Q106 -14 92 10 Q60 26 0 26 Q-46 34 -58 -14Z', jade, 7) +
  '<path d="M8 24 L14 38 L21 24Z M40 23 L46 36 L53 21Z M72 18 L76 30 L83 14Z" fill="#fff"/>' +
  oval(-22, -42, 22, 8, lighter(jade, 0.45), 0) +
  disc(82, -20, 5, ink, 0) +
  disc(0, -22, 19, '#fff', 5) +
  disc(6, -20, 9, ink, 0) +
  disc(9, -24, 3.5, '#fff', 0) +
  shape('M-26 -40 Q0 -58 30 -36 Q6 -44 -22 -30Z', gold, 5) +
  `<ellipse cx="-22" cy="6" rx="13" ry="8" fill="#ff8a6a" opacity=".6"/>`;
/**
 * The same curve is stroked twice, 11 wide in ink and 5 wide in gold, which leaves an outline of 3
 * on both sides. An up of -1 mirrors the curve vertically.
 */
const whisker = (up: number) =>
  stroke(`M0 0 Q40 ${-26 * up} 62 ${6 * up} T96 ${8 * up}`, ink, 11) +
  stroke(`M0 0 Q40 ${-26 * up} 62 ${6 * up} T96 ${8 * up}`, gold, 5);

const pearl = disc(0, 0, 24, '#fff2c0', 6) + oval(-7, -8, 8, 5, '#fff', 0) + stroke('M10 12 Q16 6 17 -2', '#f0b650', 4);

/** The paper dragon of the lunar festival dances after its pearl. */
const dragon: Act = {
  seconds: SECONDS,
  specks: [
    ...[11, 4].map(leg),
    ...Array.from({ length: RINGS }, (_, i) => ring(RINGS - 1 - i)),
    ...[12, 5].map(leg),
    {
      svg: whisker(-1),
      // Besides following the head, a whisker swings twice in a loop. The front one subtracts the
      // same term, so the two swing against each other.
      life: (share) => {
        const { y, slope } = wave(share, 0);
        return { x: HEAD_X + 72, y: y + 2, turn: slope + 14 * sin(4 * PI * share) };
      },
    },
    { svg: head, life: (share) => ({ x: HEAD_X, y: wave(share, 0).y + 8, turn: wave(share, 0).slope * 0.7 }) },
    {
      svg: whisker(1),
      life: (share) => {
        const { y, slope } = wave(share, 0);
        return { x: HEAD_X + 62, y: y - 2, turn: slope - 14 * sin(4 * PI * share) };
      },
    },
    {
      svg: glow(0, 0, 62, '#ffd977'),
      // Doubling the share and taking the remainder gives two breaths in one loop. The place is
      // written after the spread so that it wins over whatever breathing returns, and it has to
      // match the pearl's formula below or the light would slip off the pearl.
      life: (share) => ({
        ...breathing(0.85, 1.1, 0.8)((share * 2) % 1),
        x: HEAD_X + 168,
        y: wave(share, -1.4).y * 1.2,
      }),
      glows: true,
      sharpness: 0.5,
    },
    {
      svg: pearl,
      // Ring -1.4 puts the pearl 0.7 radians ahead of the head, so the head follows its path. It
      // rises and falls by about 35, that is (30 - 0.84) * 1.2.
      life: (share) => ({ x: HEAD_X + 168, y: wave(share, -1.4).y * 1.2, turn: -20 * sin(2 * PI * share) }),
    },
  ],
};

const petal = (color: string) =>
  shape('M0 14 Q-58 -40 -34 -104 Q-20 -128 0 -146 Q20 -128 34 -104 Q58 -40 0 14Z', color, 6) +
  `<path d="M0 -6 Q-22 -50 0 -112 Q22 -50 0 -6Z" fill="#fff" opacity=".35"/>`;

/** A lotus whose petals stand at that angle from the middle; the outer ones lie behind. */
const lotus = (spread: number): Speck[] =>
  [3, 2, 1, 0].flatMap((from) =>
    (from ? [-1, 1] : [1]).map((side) => ({
      svg: petal(from % 2 ? '#f07aa8' : '#ff9cc0'),
      // The angle grows with the distance from the middle: a spread of 31 puts the outermost
      // petals near 93 degrees, a spread of 13 near 39. The middle petal has from 0 and stays
      // upright. Taking from off the phase lets the sway run outwards through the flower.
      life: (share: number) => ({
        turn: -side * from * (spread + 2.5 * sin(2 * PI * share - from)),
        size: 1 - from * 0.03,
      }),
    })),
  );
/**
 * The petals are listed from the outside in, so the middle one lies on top, and the two ovals then
 * cover their upper ends.
 */
const seat: Speck = {
  svg:
    [-118, 118, -62, 62, 0]
      .map((x) =>
        moved(
          shape('M-52 -14 Q-30 46 0 52 Q30 46 52 -14 Q0 12 -52 -14Z', '#ff9cc0', 6),
          x,
          18 - Math.abs(x) * 0.16,
          -x * 0.14,
        ),
      )
      .join('') +
    oval(0, 0, 158, 33, '#f0b93f', 6) +
    oval(0, -4, 134, 23, '#ffe08a', 0),
  life: () => ({}),
};
const moonlight = (strength: number): Speck[] => [
  {
    svg: glow(0, -230, 330, '#ffdf9a'),
    // Alpha swings between 0.55 and 0.95 of the strength; at a strength of 0.55 that is about 0.3
    // to 0.52.
    life: (share) => ({ alpha: strength * (0.75 + 0.2 * sin(2 * PI * share)) }),
    glows: true,
    sharpness: 0.3,
  },
  {
    svg:
      disc(0, -230, 186, '#fff0c2', 0) +
      disc(-70, -290, 26, '#f4dca0', 0) +
      disc(64, -180, 38, '#f4dca0', 0) +
      disc(30, -330, 16, '#f4dca0', 0),
    life: () => ({ alpha: strength * 0.9 }),
    sharpness: 0.7,
  },
];
/**
 * The list has one x for each of the seven wishes; a higher count needs more entries.
 */
const wishes = many(7, (i) => ({
  svg: emoji('sparkles', 0, 0, 34),
  life: rising([-230, 190, -110, 250, 60, -170, 120][i]!, 20, 420),
}));

/** Where the five prizes float, from the feet of whoever stands in the lotus. */
const bubbles = [
  [-272, 190],
  [-212, 376],
  [0, 476],
  [212, 376],
  [272, 190],
] as const;

/**
 * Shared by both acts, so the open and the closed lotus sway at the same pace.
 */
const SECONDS_OF_A_WISH = 4;
/**
 * The carried nodes are named node_0 to node_4 by their order in bubbles, so reordering that list
 * moves what hangs on them. A phase step of 1.9 keeps them from bobbing together, by up to 9 each.
 */
const wishing: Act = {
  seconds: SECONDS_OF_A_WISH,
  specks: [...moonlight(1), ...lotus(31), seat, ...wishes],
  carries: Object.fromEntries(
    bubbles.map(([x, y], i) => [
      `node_${i}`,
      (share: number) => ({ x: x * (1 + 0.01 * sin(2 * PI * share + i)), y: y + 9 * sin(2 * PI * share + i * 1.9) }),
    ]),
  ),
};
/** Nobody has been wished for yet: the lotus is closed. */
const waiting: Act = { seconds: SECONDS_OF_A_WISH, specks: [...moonlight(0.55), ...lotus(13), seat] };

export default function* (): Iterable<Skeleton> {
  // The keys of these objects become the names of the animations: loop alone for the dragon, loop
  // for the open lotus and loop2 for the closed one.
  yield makeEffect('spine/windows/dEgg/dragon', { loop: dragon });
  yield makeEffect('spine/windows/dEgg/wish', { loop: wishing, loop2: waiting });
}
export const acts = { dragon, wishing, waiting };
