/*
 * Builds the six panels of a comic page, each as a skeleton with two animations: one that plays as
 * the panel pops up and one for as long as the page is looked at. Each function gives four corners
 * on the page, stacks its pictures from back to front in the order of the calls, and ends with
 * `build`. Positions within a scene count from the mean of the corners. A joint has to be made
 * before a picture hangs on it. Names given to `put` and `joint` are the keys that the animations
 * move, so the two must be changed together.
 */
import { across, spot } from '../draw/paint';
import type { Skeleton } from '../pipeline/recipe';
import { disc, ink, lighter, moved, oval, shape, stroke } from '../rig/ink';
import { glide, swing } from '../rig/keys';
import { Panel } from './Panel';
import {
  ember,
  fog,
  garland,
  glare,
  house,
  lamplight,
  lantern,
  lighthouse,
  moon,
  rowboat,
  sailboat,
  scatter,
  sea,
  sky,
  stars,
  teeth,
  waves,
} from './scenery';

/** The fog has teeth, and somebody rows past them. */
function darkSea(): Skeleton {
  // The mean of these corners is 0 -554.5, so the boat at -176 92 lies at -176 -462.5 on the page.
  // `murk` comes before `jaw` and `eyes`, which hang on its joint and follow its breathing, though
  // their x y still count from the panel's middle. In the show the fog appears from the start, the
  // eyes stay shut until 0.75 s and then spring open past their full height. In the loop the keys
  // of jaw and eyes start and end at 1 over 4 s, so the repeat does not jump; the eyes blink at
  // 2.7 s. The front waves are painted last and cover the foot of the boat.
  return new Panel([
    [-360, -750],
    [360, -750],
    [360, -378],
    [-360, -340],
  ])
    .paint(
      'sky',
      sky(['#0b0c26', '#1a1f4e', '#31407e'], -220, 60) +
        stars(5, 60, -200, -40) +
        moon(-262, -118, 30) +
        sea(48, ['#223168', '#101638', '#0a0c24'], 7, '#b9c8ff', -262),
    )
    .put(
      'murk',
      150,
      110,
      moved(
        fog([
          [0, -30, 118],
          [-112, 12, 76],
          [110, -8, 92],
          [-62, -92, 66],
          [66, -104, 70],
          [186, 44, 62],
          [-176, 54, 48],
          [20, 60, 96],
        ]),
        0,
        -100,
      ),
      { isCut: true },
    )
    .put(
      'jaw',
      150,
      42,
      shape('M-92 -22 Q0 -54 96 -24 Q104 34 0 52 Q-98 40 -92 -22Z', '#1a1440', 6) +
        teeth(2, -30, 164, 8, 44) +
        moved(teeth(0, 0, 140, 7, 34), 2, 44, 180),
      { bone: 'murk' },
    )
    .put('eyes', 150, -62, glare(0, 0, 1.35), { bone: 'murk' })
    .put('boat', -176, 92, rowboat(0, 0, 1.05))
    .paint('front', waves(122, 900, '#17204f', 44), { bone: 'panel' })
    .build(
      'start_anim_hw1',
      {
        bones: {
          murk: { scalex: glide([0, 0.5], [1, 1]), scaley: glide([0, 0.1], [0.8, 1.04], [1, 1]) },
          eyes: { scaley: glide([0, 0], [0.75, 0], [0.95, 1.15], [1.1, 1]) },
          jaw: { scaley: glide([0, 0.1], [0.8, 0.1], [1.1, 1]) },
        },
        slots: {
          murk: { alpha: glide([0, 0], [0.7, 1]) },
          jaw: { alpha: glide([0, 0], [0.6, 0], [0.9, 1]) },
          eyes: { alpha: glide([0, 0], [0.5, 0], [0.8, 1]) },
        },
      },
      {
        bones: {
          murk: { scaley: swing(4, 1, 0.97), scalex: swing(4, 1, 0.985) },
          jaw: { scaley: glide([0, 1], [1.4, 0.82], [2, 1.08], [4, 1]) },
          eyes: { scaley: glide([0, 1], [2.6, 1], [2.7, 0.1], [2.8, 1], [4, 1]) },
          boat: { translatey: swing(2, 0, 5), rotate: swing(4, -3, 3) },
        },
      },
    );
}

/** A small light, and somebody small who holds it up. */
function firstLamp(): Skeleton {
  // Drawn with the feet at the origin, which is where `put` sets the joint, so the slight stretch
  // in the loop lifts the head and leaves the feet on the rock. The arm is stroked twice along one
  // path: ink 21 wide, then colour 10 wide, which leaves an outline of 5.5 on both sides. The hand
  // at 64 -98 matters outside this drawing: with the keeper at 8 74 it comes to 72 -24, and the
  // lamp's joint is set at 72 -22 to hang from it. Move one and the other must follow.
  const keeper =
    shape('M-26 2 Q-26 -58 -4 -68 Q22 -62 26 2Z', '#2f8f8a', 6) +
    stroke('M-2 -36 Q34 -40 62 -92', ink, 21) +
    stroke('M-2 -36 Q34 -40 62 -92', '#3aa8a2', 10) +
    disc(64, -98, 9, '#f2d3b1', 5) +
    disc(-2, -82, 24, '#f2d3b1', 6) +
    shape('M-28 -84 Q-30 -114 0 -112 Q28 -110 24 -84 Q6 -98 -28 -84Z', '#e9e4f2', 6) +
    oval(6, -82, 2.8, 4.5, ink, 0) +
    oval(16, -82, 2.8, 4.5, ink, 0) +
    stroke('M6 -70 Q11 -66 16 -70', ink, 3);
  // The edges fit the neighbours with a gap of 14 in y. The upper panel's lower edge runs from
  // -340 at x -360 to -378 at x 360, which is about -355.8 at x -60; this panel has -341.8 there.
  // Whoever moves a corner has to move the neighbour's as well. `halo` gets its joint separately
  // because `paint` does not shift a drawing, so 66 10 appears in both calls and must agree. In
  // the show the fog banks start 54 closer together and part from 0.6 s, just after the halo
  // begins to grow at 0.55 s; the lamp swells to 1.25 at 0.65 s.
  return new Panel([
    [-360, -326],
    [-60, -341.8],
    [-90, 1.7],
    [-360, -8],
  ])
    .paint(
      'sky',
      sky(['#10123a', '#27306c', '#4a5a9e'], -200, 80) +
        stars(9, 30, -190, -60) +
        sea(52, ['#2b3a78', '#12183e'], 4, '#ffd98a', 14),
    )
    .put(
      'left',
      -120,
      40,
      fog(
        [
          [0, 0, 62],
          [-40, -54, 50],
          [30, 44, 52],
          [10, -104, 34],
        ],
        5,
      ),
      { isCut: true },
    )
    .put(
      'right',
      130,
      50,
      fog(
        [
          [0, 0, 56],
          [30, -50, 48],
          [-26, 42, 46],
          [14, -98, 32],
        ],
        5,
      ),
      { isCut: true },
    )
    .joint('halo', 66, 10)
    .paint('halo', spot(66, 10, 200, 200, '#ffc65a', 0.8), { bone: 'halo', isSoft: true, glows: true })
    .paint(
      'rock',
      shape('M-92 190 Q-88 96 -54 78 Q-10 58 40 76 Q86 96 94 190Z', '#3d3a6b', 6) +
        stroke('M-40 100 Q-10 84 24 92 M-60 134 Q-40 118 -20 124', '#6f6aa6', 5),
    )
    .put('keeper', 8, 74, keeper)
    .put('lamp', 72, -22, lantern(0, 32, 2), { bone: 'keeper' })
    .build(
      'start_anim_hw2',
      {
        bones: {
          halo: { scalex: glide([0, 0], [0.55, 0], [0.9, 1]), scaley: glide([0, 0], [0.55, 0], [0.9, 1]) },
          left: { translatex: glide([0, 54], [0.6, 54], [1, 0]) },
          right: { translatex: glide([0, -54], [0.6, -54], [1, 0]) },
          lamp: {
            scalex: glide([0, 0.8], [0.5, 0.8], [0.65, 1.25], [0.9, 1]),
            scaley: glide([0, 0.8], [0.5, 0.8], [0.65, 1.25], [0.9, 1]),
          },
        },
      },
      {
        bones: {
          halo: {
            scalex: glide([0, 1], [0.7, 0.94], [1.2, 0.99], [2, 0.93], [3, 1]),
            scaley: glide([0, 1], [0.7, 0.94], [1.2, 0.99], [2, 0.93], [3, 1]),
          },
          left: { translatex: swing(3, 0, 6) },
          right: { translatex: swing(3, 0, -6) },
          lamp: { rotate: swing(3, -5, 5) },
          keeper: { scaley: swing(1.5, 1, 1.02) },
        },
      },
    );
}

/** Light after light, and the fog has had enough. */
function townsLightUp(): Skeleton {
  // Three houses around one foot point, moved and scaled as a unit. The walls of the outer two end
  // at -17 and 17, while the middle one reaches from -24 to 24. It therefore overlaps both by 7,
  // and it has to be drawn last to stand in front.
  const town = (x: number, y: number, size: number) =>
    moved(
      house(-46, 2, { width: 58, roof: '#3f78b5' }) +
        house(44, 4, { width: 54, height: 70, roof: '#c1503f' }) +
        house(0, 6, { width: 48, height: 42, roof: '#7a9a4b', chimney: false }),
      x,
      y,
      0,
      size,
    );
  // A garland with the count first and a fixed sag of 22. The ends are given around the joint that
  // `put` sets, roughly evenly to both sides, so the small rotation in the loop tilts the line
  // about its middle.
  const light = (count: number, x: number, y: number, toX: number, toY: number) =>
    garland(x, y, toX, toY, count, 22, 0.8);
  // The towns are part of the one still picture `land`; only the garlands are slots of their own,
  // so that they can be lit one by one. Their alpha rises from 0.3 to 0.5 s, from 0.65 to 0.85 s
  // and from 1 to 1.2 s. Meanwhile the fog, which begins 90 to the left over the town, draws back
  // from 0.5 to 1.5 s. `eyes` hangs on `murk` and is carried along; its own keys in the loop add a
  // glance of 7 to the left and return to 0 at 5 s.
  return new Panel([
    [-46, -342.6],
    [360, -364],
    [360, 18],
    [-76, 2.3],
  ])
    .paint(
      'land',
      sky(['#1b1d52', '#3b3f86', '#e08a6a'], -220, 80) +
        stars(12, 34, -200, -90) +
        sea(60, ['#4a5aa0', '#1d2558'], 9, '#ffd98a', 40) +
        shape(
          'M-260 220 L-260 20 Q-190 -6 -150 10 Q-96 24 -70 70 Q-30 96 10 100 Q70 104 110 150 Q120 200 130 220Z',
          '#3f5f58',
          6,
        ) +
        stroke('M-236 42 Q-170 18 -130 44 M-80 92 Q-40 116 0 118', '#5c8a72', 5) +
        town(-132, 28, 0.82) +
        town(-6, 108, 1),
    )
    .put(
      'murk',
      150,
      30,
      fog(
        [
          [0, 0, 58],
          [-44, 20, 38],
          [40, 12, 46],
          [-10, -44, 40],
          [30, -38, 32],
        ],
        5,
      ),
      { isCut: true },
    )
    .put(
      'eyes',
      146,
      -6,
      oval(-16, 0, 6, 9, ink, 0) +
        oval(14, 0, 6, 9, ink, 0) +
        stroke('M-26 -18 L-10 -13 M24 -18 L8 -13', ink, 5) +
        stroke('M-14 24 Q-2 14 12 24', ink, 5),
      { bone: 'murk' },
    )
    .put('first', -126, -48, light(4, -58, 0, 60, 6))
    .put('second', -4, 30, light(4, -64, 0, 66, 0))
    .put('third', -150, 74, light(4, -56, -10, 76, 16))
    .build(
      'start_anim_hw3',
      {
        bones: { murk: { translatex: glide([0, -90], [0.5, -90], [1.5, 0]) } },
        slots: {
          first: { alpha: glide([0, 0], [0.3, 0], [0.5, 1]) },
          second: { alpha: glide([0, 0], [0.65, 0], [0.85, 1]) },
          third: { alpha: glide([0, 0], [1, 0], [1.2, 1]) },
        },
      },
      {
        bones: {
          murk: { translatex: swing(5, 0, -12), translatey: swing(2.5, 0, 4) },
          eyes: { translatex: glide([0, 0], [1.5, -7], [2.6, -7], [3.2, 0], [5, 0]) },
          first: { rotate: swing(5, -1.5, 1.5) },
          second: { rotate: swing(5, 1.2, -1.2) },
          third: { rotate: swing(5, -1, 1) },
        },
      },
    );
}

/** The coast in its best light. */
function coast(): Skeleton {
  // The hills run out to 400 on either side although the frame ends at 360, so their outlines at
  // the outer edge are cut away and no ink line stands beside the frame.
  const hill = (d: string, color: string) => shape(d, color, 6);
  const next = scatter(31);
  // Two draws per tuft, x first, then y. Seed 31 gives 0.447 and 0.623, so the first tuft stands
  // at -216 127 in every build. One more draw inside the loop would shift each tuft after it. The
  // range keeps them on the near hill at the left: x from -350 to -50, y from 96 to 146.
  const meadow = Array.from({ length: 16 }, () => {
    const [x, y] = [-350 + next() * 300, 96 + next() * 50];
    return stroke(`M${x.toFixed(0)} ${y.toFixed(0)} l3 -9 M${(x + 6).toFixed(0)} ${y.toFixed(0)} l-1 -8`, '#7fae62', 4);
  }).join('');
  // Within `land` the order is the depth: sky, sun, sea, far hills with small houses, then the
  // near hills and the larger houses. The beam is put before the tower, which hides its narrow
  // end, and its joint sits near the lamp: the tower stands at 92 with scale 0.98, so a lamp 178
  // up comes to about -82, against -90 for the beam. That makes the beam turn about the lamp. The
  // two garlands of `lights` meet at 10 14 and look like one line. Boat and gulls end the show at
  // 0, where their glides hand over to the loop.
  return new Panel([
    [-360, 6],
    [360, 32],
    [360, 316],
    [-360, 336],
  ])
    .paint(
      'land',
      sky(['#35407f', '#8a5f9c', '#f08f6a', '#ffd08a'], -170, 40) +
        spot(96, -10, 150, 120, '#fff0c0', 0.7) +
        disc(96, -6, 36, '#fff3cc', 0) +
        sea(22, ['#f0a277', '#7a78b5', '#34407c'], 15, '#fff2c8', 96) +
        hill('M-400 40 Q-330 -18 -262 -10 Q-180 -6 -150 26 Q-130 40 -96 44 L-80 60 H-400Z', '#566a8c') +
        hill('M400 60 H170 Q190 22 240 16 Q296 -20 400 -14Z', '#566a8c') +
        moved(
          house(-250, -6, { width: 44, height: 36, line: 4 }) +
            house(-206, 6, { width: 40, height: 34, roof: '#3f78b5', line: 4 }),
          0,
          0,
        ) +
        house(268, 20, { width: 42, height: 36, line: 4, roof: '#7a9a4b' }) +
        house(312, 10, { width: 46, height: 40, line: 4 }) +
        hill('M-400 180 V84 Q-320 60 -250 78 Q-170 92 -120 118 Q-60 140 -30 180Z', '#4c7a58') +
        meadow +
        hill('M400 180 V70 Q330 64 286 88 Q236 108 200 136 Q176 160 170 180Z', '#4c7a58') +
        house(-320, 94, { width: 74, height: 62 }) +
        house(-236, 106, { width: 62, height: 52, roof: '#3f78b5' }),
    )
    .put(
      'beam',
      296,
      -90,
      across(
        [
          ['#fff0b0', 0],
          ['#fff0b0', 0.55],
        ],
        (fill) => `<path d="M0 -3 L-330 -40 V34 L0 3Z" fill="${fill}"/>`,
      ),
      { isSoft: true },
    )
    .put('tower', 300, 92, lighthouse(0, 0, 0.98))
    .put('lights', -206, 24, garland(-150, 0, 10, 14, 6, 26) + garland(10, 14, 150, 74, 5, 22))
    .put('boat', 70, 92, sailboat(0, 0, 1.05))
    .put('boat2', -40, 46, sailboat(0, 0, 0.5, '#ffd9a8', '#5a6fae'))
    .put(
      'gulls',
      0,
      -92,
      stroke(
        'M-60 0 q14 -14 24 0 q10 -14 24 0 M20 26 q10 -10 18 0 q8 -10 18 0 M60 -12 q8 -9 15 0 q7 -9 15 0',
        '#fff8ea',
        5,
      ),
    )
    .build(
      'start_anim_hw4',
      {
        bones: {
          boat: { translatex: glide([0, -70], [1.2, 0]) },
          gulls: { translatex: glide([0, -60], [1.2, 0]), translatey: glide([0, -14], [1.2, 0]) },
        },
        slots: {
          beam: { alpha: glide([0, 0], [0.5, 0], [0.9, 1]) },
          lights: { alpha: glide([0, 0], [0.2, 0], [0.6, 1]) },
        },
      },
      {
        bones: {
          boat: { translatey: swing(3, 0, 5), rotate: swing(6, -2.5, 2.5), translatex: swing(6, 0, 16) },
          boat2: { translatey: swing(3, 0, 3), translatex: swing(6, 0, -10) },
          beam: { rotate: swing(6, -5, 8) },
          gulls: {
            translatex: swing(6, 0, 26),
            translatey: swing(3, 0, 8),
            scaley: glide([0, 1], [0.4, 0.7], [0.8, 1], [6, 1]),
          },
          lights: { rotate: swing(6, -0.8, 0.8) },
        },
      },
    );
}

/** The great flame looks up, shivers, and is gone. */
function lampGoesOut(): Skeleton {
  // Every coordinate is a multiple of `r`, so the outer flame of 52 and the inner one of 30 have
  // the same form. The foot lies 1.1 r below the origin: 57.2 for the outer, 33 for the inner,
  // which is moved down by 18 and so ends at 51, still inside.
  const flame = (r: number, color: string) =>
    shape(
      `M${-r} ${r * 0.5} Q${-r * 1.25} ${-r * 0.5} ${-r * 0.4} ${-r * 1.1} Q${-r * 0.2} ${-r * 0.5} ${r * 0.05} ${-r * 0.7} Q${r * 0.05} ${-r * 1.6} ${r * 0.5} ${-r * 2.1} Q${r * 1.5} ${-r * 0.7} ${r} ${r * 0.4} Q${r * 0.6} ${r * 1.1} 0 ${r * 1.1} Q${-r * 0.7} ${r * 1.1} ${-r} ${r * 0.5}Z`,
      color,
      6,
    );
  // The cage is painted last so that its bars stand in front of the fire, and the smoke lies
  // behind the flame. In the show the flame shrinks to 0 at 1.15 s while the smoke fades in from
  // 1.1 s, so there is no empty moment between them. The smoke's `translatey` goes from -50 to 0
  // and means rising: joints count y upwards, unlike the drawings. The loop gives flame, face and
  // halo a single key of alpha 0, which keeps them out; without it nothing in that animation would
  // say that they are gone.
  return new Panel([
    [-360, 350],
    [-110, 343],
    [-80, 750],
    [-360, 750],
  ])
    .paint('room', sky(['#141640', '#2a2f6c', '#3f4a8a'], -220, 220) + stars(21, 26, -200, 60))
    .put('halo', -4, 10, spot(0, 0, 215, 230, '#ffb84a', 0.9), { isSoft: true, glows: true })
    .put(
      'smoke',
      0,
      -20,
      `<g opacity=".85">${fog(
        [
          [0, 30, 20],
          [-14, -2, 26],
          [12, -40, 32],
          [-8, -84, 36],
        ],
        0,
        ['#d8d3ea', '#9a94bd', '#6f6aa6'],
      )}</g>`,
    )
    .put('flame', 0, 74, flame(52, ember) + moved(flame(30, lighter(lamplight, 0.4)), 2, 18))
    .put('face', 2, 62, oval(-14, 0, 6, 9, ink, 0) + oval(16, 0, 6, 9, ink, 0) + oval(1, 22, 8, 9, '#8f2530', 4), {
      bone: 'flame',
    })
    .paint(
      'cage',
      shape('M-74 128 H74 L58 162 H-58Z', '#b9832f', 6) +
        shape('M-170 162 H170 V240 H-170Z', '#8c3a35', 6) +
        stroke('M-150 176 H150', lighter('#8c3a35', 0.3), 5) +
        stroke('M-112 -220 V162 M112 -220 V162', ink, 17) +
        stroke('M-112 -220 V162 M112 -220 V162', '#5a5f8c', 7) +
        stroke('M-150 -60 H150', ink, 13) +
        stroke('M-150 -60 H150', '#5a5f8c', 5) +
        `<path d="M-96 -210 L-50 -210 L-92 60Z" fill="#fff" fill-opacity=".14"/>`,
    )
    .build(
      'start_anim_hw5',
      {
        bones: {
          flame: {
            scalex: glide([0, 1], [0.5, 1.06], [0.75, 0.9], [0.9, 1.02], [1.15, 0]),
            scaley: glide([0, 1], [0.4, 1.08], [0.75, 0.7], [0.9, 0.85], [1.15, 0]),
            rotate: glide([0, 0], [0.6, 0], [0.7, -8], [0.8, 8], [0.9, -6], [1.1, 0]),
          },
          halo: {
            scalex: glide([0, 1], [0.75, 0.9], [0.9, 1], [1.2, 0]),
            scaley: glide([0, 1], [0.75, 0.9], [0.9, 1], [1.2, 0]),
          },
          smoke: { scaley: glide([0, 0.2], [1.1, 0.2], [1.7, 1]), translatey: glide([0, -50], [1.1, -50], [1.7, 0]) },
        },
        slots: {
          smoke: { alpha: glide([0, 0], [1.1, 0], [1.3, 1]) },
          flame: { alpha: glide([0, 1], [1.1, 1], [1.15, 0]) },
          face: { alpha: glide([0, 1], [1.05, 1], [1.1, 0]) },
          halo: { alpha: glide([0, 1], [1, 1], [1.2, 0]) },
        },
      },
      {
        bones: { smoke: { translatey: swing(4, 0, 12), scalex: swing(4, 1, 1.12) } },
        slots: {
          smoke: { alpha: swing(4, 1, 0.7) },
          flame: { alpha: [{ value: 0 }] },
          face: { alpha: [{ value: 0 }] },
          halo: { alpha: [{ value: 0 }] },
        },
      },
    );
}

/** It comes over the roofs and grins. */
function fogComesHome(): Skeleton {
  // The fog is drawn 180 above its joint, so the joint lies near its foot and the growth from 0.1
  // to 1.03 goes upwards, from behind the roofs. `eyes` and `grin` hang on it and appear only when
  // it is nearly up, from 0.9 s and from 1 s. Tower and town follow the fog in the order of
  // drawing and hide its lower part; `wisp` comes after them and so drifts in front of the houses.
  // One house alone is lit. Both glides of the eyes in the loop return to their first value at 4
  // s, so blink and glance repeat without a jump.
  return new Panel([
    [-96, 342.7],
    [360, 330],
    [360, 750],
    [-66, 750],
  ])
    .paint('sky', sky(['#0b0c26', '#1f2358', '#4b4a86'], -230, 140) + stars(17, 34, -210, -80))
    .put(
      'murk',
      20,
      150,
      moved(
        fog([
          [0, -10, 126],
          [-120, 36, 92],
          [118, 30, 100],
          [-66, -84, 76],
          [70, -92, 80],
          [190, 80, 76],
          [-190, 96, 60],
          [0, 96, 120],
          [110, 116, 84],
        ]),
        0,
        -180,
      ),
      { isCut: true },
    )
    .put('eyes', 14, -66, glare(0, 0, 1.5), { bone: 'murk' })
    .put(
      'grin',
      14,
      6,
      shape('M-98 -26 Q0 22 100 -28 Q92 54 2 60 Q-86 56 -98 -26Z', '#1a1440', 6) +
        moved(teeth(0, 0, 150, 8, 34), 2, 2) +
        moved(teeth(0, 0, 130, 7, 26), 2, 56, 180),
      { bone: 'murk' },
    )
    .put('tower', -150, 156, lighthouse(0, 0, 1.15, false, '#b7b3cf', '#7a4a6a'))
    .paint(
      'town',
      shape('M-260 240 V150 Q-180 128 -100 146 Q0 160 90 140 Q180 126 260 150 V240Z', '#2b3550', 6) +
        house(-58, 160, { lit: false, wall: '#8f88ad', roof: '#5a4a80' }) +
        house(20, 166, { width: 70, height: 66, lit: true, wall: '#a89bb0', roof: '#6a4a70' }) +
        house(102, 158, { lit: false, wall: '#8f88ad', roof: '#4f5a8c' }) +
        house(176, 164, { width: 56, height: 48, lit: false, wall: '#8f88ad', roof: '#5a4a80' }),
    )
    .put(
      'wisp',
      60,
      186,
      `<g opacity=".8">${fog(
        [
          [-150, 8, 34],
          [-96, 0, 42],
          [-30, 10, 38],
          [40, 2, 44],
          [110, 10, 36],
        ],
        0,
      )}</g>`,
      { isSoft: true, isCut: true },
    )
    .build(
      'start_anim_hw6',
      {
        bones: {
          murk: { scaley: glide([0, 0.1], [0.9, 1.03], [1.1, 1]), scalex: glide([0, 0.6], [1.1, 1]) },
          eyes: { scaley: glide([0, 0], [0.9, 0], [1.15, 1]) },
          grin: { scaley: glide([0, 0], [1, 0], [1.35, 1.1], [1.5, 1]) },
          wisp: { translatex: glide([0, -60], [1.4, 0]) },
        },
        slots: {
          murk: { alpha: glide([0, 0], [0.5, 1]) },
          eyes: { alpha: glide([0, 0], [0.9, 0], [1, 1]) },
          grin: { alpha: glide([0, 0], [1, 0], [1.1, 1]) },
        },
      },
      {
        bones: {
          murk: { scaley: swing(4, 1, 0.97), scalex: swing(4, 1, 0.985) },
          eyes: {
            scaley: glide([0, 1], [2.4, 1], [2.5, 0.1], [2.62, 1], [4, 1]),
            translatex: glide([0, 0], [1, -8], [2, 8], [4, 0]),
          },
          wisp: { translatex: swing(4, 0, -12) },
        },
      },
    );
}

/**
 * In reading order, top to bottom and left to right. Each call builds the skeletons anew. The
 * names passed to `build` become their paths, which the art build requires to be unique among all
 * entries.
 */
export const firstPage = (): Skeleton[] => [
  darkSea(),
  firstLamp(),
  townsLightUp(),
  coast(),
  lampGoesOut(),
  fogComesHome(),
];
