/*
 * Describes creatures that are mostly one body: a slime, a barrel, a keg on wheels and a gun on
 * legs. Each is a Beast whose solve turns a stance into bone poses and whose draw fills slots from
 * back to front. The bodies of the first three keep their bulk when squashed, since scaleX is 1 /
 * sqrt(tall): tall 0.64 gives a width of 1.25. Drawings use the coordinates of the joints with y
 * turned over, so moving a joint means moving its picture too.
 */
import { box, darker, disc, ink, lighter, outline, oval, rod, shape, stroke, within } from '../rig/ink';
import type { Stance } from '../rig/motion';
import { type Rig, ramp } from '../rig/Rig';
import { addEyes, type Beast, joint } from './beast';
import type { BeastStance } from './moves';

/** Body, face and mouth of things that are all body. */
const solve = ({ x, y, lean, tall, head, jaw }: Stance<BeastStance>) => ({
  body: { x, y, turn: lean, scaleY: tall, scaleX: 1 / Math.sqrt(tall) },
  head: { turn: head },
  mouth: { scaleY: 0.22 + jaw * 0.9 },
});

/**
 * width is half the width, and y is the upper lip. The mouth bones sit close to that lip, so
 * scaling them in y opens the mouth downwards. With y -64 and height 34 the tongue ends near -32,
 * just inside the lower edge at -30.
 */
const grin = (x: number, y: number, width: number, height: number, inside = '#7a2440') =>
  shape(
    `M${x - width} ${y} Q${x} ${y + 5} ${x + width} ${y} Q${x + width * 0.7} ${y + height} ${x} ${y + height} Q${x - width * 0.7} ${y + height} ${x - width} ${y}Z`,
    inside,
    5,
  ) + oval(x, y + height * 0.76, width * 0.5, height * 0.18, '#e87a94', 0);

export function slime(color: string, size = 1): Beast {
  const d = 'M-112 0 Q-126 -40 -100 -84 Q-74 -150 -6 -152 Q66 -154 96 -92 Q126 -36 112 0 Q60 14 0 10 Q-60 14 -112 0Z';
  // The head hangs on the loose jelly, so the face wobbles with it, while weapon and hit stay on
  // the steadier body.
  return {
    size,
    joints: [
      joint('root', null),
      joint('body', 'root'),
      joint('jelly', 'body', 0, 60),
      joint('head', 'jelly', 10, 84),
      joint('mouth', 'head', 26, 62),
      joint('weapon', 'body', 70, 60),
      joint('fire', 'head', 90, 70),
      joint('hit', 'body', 0, 80),
    ],
    loose: [{ bone: 'jelly', length: 90, angle: 90, spring: 190, limit: 22, follow: 0.6, wind: 0.5 }],
    solve,
    manner: { lunge: 96, hops: true, pace: 0.7 },
    bite: [64, 60, 60, 50],
    shadow: 112,
    draw(rig: Rig) {
      // These patches reach beyond the body on purpose; within cuts them to its outline.
      const light =
        `<path d="M-140 -170 L-50 -170 L-96 20 L-140 20Z" fill="${lighter(color, 0.25)}"/>` +
        `<path d="M60 -170 L140 -170 L140 20 L10 20 Q70 -60 60 -170Z" fill="${darker(color, 0.22)}"/>` +
        disc(-60, -44, 11, lighter(color, 0.35), 0) +
        disc(72, -40, 8, darker(color, 0.1), 0) +
        disc(-34, -22, 6, lighter(color, 0.35), 0);
      // The two weights of a point add up to 1 at any height. Between 10 and 130 the hold passes
      // from body to jelly, so the foot stays put while the top sways. Rim and shine are drawn
      // outside the group with opacity and stay solid.
      rig.slot('body', 'body').cloth(
        'body',
        `<g opacity=".94">${shape(d, color, 0)}${within(d, light)}</g><path d="${d}" fill="none"${outline(7)}/>${stroke('M-66 -112 Q-46 -132 -18 -136', '#ffffff', 9)}`,
        (_x, y) => [
          ['body', 1 - ramp(10, 130, y)],
          ['jelly', ramp(10, 130, y)],
        ],
        { columns: 2, rows: 6 },
      );
      rig.slot('mouth', 'mouth').picture('mouth', grin(32, -64, 24, 34));
      addEyes(rig, 'head', [
        [6, 96, 21],
        [60, 98, 18],
      ]);
    },
  };
}

/**
 * The outline is drawn last, over the cut ends of hoops and staves. Each hoop is stroked 22 wide
 * in ink and then 11 in colour, which leaves a rim of 5.5 on both sides.
 */
const staves = (color: string, hoop: string) => {
  const d = 'M-66 -10 Q-84 -80 -66 -150 L66 -150 Q84 -80 66 -10 Q0 8 -66 -10Z';
  return (
    shape(d, color, 0) +
    within(
      d,
      `<path d="M26 -170 H100 V20 H26Z" fill="${darker(color, 0.2)}"/><path d="M-100 -170 H-44 V20 H-100Z" fill="${lighter(color, 0.16)}"/>` +
        stroke('M-38 -160 Q-50 -80 -38 10 M0 -160 V10 M38 -160 Q50 -80 38 10', darker(color, 0.4), 4) +
        stroke('M-90 -124 Q0 -112 90 -124 M-90 -32 Q0 -18 90 -32', ink, 22) +
        stroke('M-90 -124 Q0 -112 90 -124 M-90 -32 Q0 -18 90 -32', hoop, 11),
    ) +
    `<path d="${d}" fill="none"${outline(7)}/>`
  );
};

/** A barrel that is not empty. */
export const mimic: Beast = {
  joints: [
    joint('root', null),
    joint('body', 'root', 0, 14),
    joint('head', 'body', -62, 150),
    joint('mouth', 'body', 0, 150),
    joint('foot1', 'root', -34, 0),
    joint('foot2', 'root', 34, 0),
    joint('weapon', 'head', 40, 150),
    joint('fire', 'body', 70, 160),
    joint('hit', 'body', 0, 100),
  ],
  // The feet hang on the root, so they add the body's x themselves. They swing in opposite
  // directions: step 90 with stride 20 puts one 20 ahead and the other 20 behind. Their y stops at
  // 0, which keeps them on the ground when the body sinks. The lid turns around the left rim, from
  // 5 when shut to 57 at jaw 1.
  solve: ({ x, y, lean, tall, head, jaw, step, stride }) => ({
    body: { x, y, turn: lean, scaleY: tall, scaleX: 1 / Math.sqrt(tall) },
    // The lid is its upper jaw.
    head: { turn: 5 + jaw * 52 + head * 0.5 },
    mouth: { scaleY: 0.3 + jaw },
    foot1: { x: x + Math.sin((step * Math.PI) / 180) * stride, y: Math.max(0, y) },
    foot2: { x: x - Math.sin((step * Math.PI) / 180) * stride, y: Math.max(0, y) },
  }),
  manner: { lunge: 92 },
  bite: [96, 60, 60, 120],
  shadow: 82,
  draw(rig) {
    for (const [foot, x] of [
      ['foot1', -34],
      ['foot2', 34],
    ] as const) {
      rig
        .slot(foot, foot)
        .picture(foot, shape(`M${x - 20} -18 H${x + 14} Q${x + 32} -14 ${x + 30} 0 H${x - 20}Z`, '#6b452f'));
    }
    // Comes before the body, so the front of the barrel covers the lower half of this opening.
    rig
      .slot('inside', 'mouth')
      .picture(
        'inside',
        oval(0, -152, 62, 26, '#4a1830') +
          shape('M-14 -152 Q24 -168 44 -146 Q54 -124 40 -116 Q28 -116 24 -132 Q8 -142 -14 -140Z', '#f07a98', 6),
      );
    // The upper teeth stand 26 apart and the lower ones at -40, -13, 13 and 40 fall into the gaps
    // between them, so the rows mesh when the lid shuts.
    rig
      .slot('lid', 'head')
      .picture(
        'lid',
        shape('M-68 -150 Q-70 -196 0 -198 Q70 -196 68 -150Z', '#b5763f') +
          stroke('M-62 -164 Q0 -150 62 -164', '#8e99ab', 9) +
          [-52, -26, 0, 26, 52].map((x) => shape(`M${x - 11} -150 L${x} -126 L${x + 11} -150Z`, '#fff8e6', 5)).join(''),
      );
    rig
      .slot('body', 'body')
      .picture(
        'body',
        [-40, -13, 13, 40].map((x) => shape(`M${x - 11} -148 L${x} -172 L${x + 11} -148Z`, '#fff8e6', 5)).join('') +
          staves('#b5763f', '#8e99ab'),
      );
    // The eyes sit on the body, as the head bone is the lid and would carry them up with it.
    addEyes(rig, 'body', [
      [6, 84, 19],
      [50, 86, 16],
    ]);
  },
};

/** A keg on wheels with a key in its back, and a fuse. */
export const rollingKeg: Beast = {
  size: 0.85,
  joints: [
    joint('root', null),
    joint('body', 'root', 0, 74),
    joint('head', 'body', 0, 74),
    joint('mouth', 'head', 40, 56),
    joint('key', 'body', -78, 84),
    joint('wheel1', 'root', -44, 26),
    joint('wheel2', 'root', 44, 26),
    joint('weapon', 'body', 60, 70),
    joint('fire', 'body', 80, 80),
    joint('hit', 'body', 0, 80),
  ],
  // Both wheels share one pose, and turn is -step so that they roll the way the keg goes. The
  // key's cosine fakes a spin seen from the side: with no thrust, step 0 gives full height, 45 a
  // flat line and 90 the mirrored key.
  solve: ({ x, y, lean, tall, head, jaw, step, thrust }) => {
    const roll = { x, y: Math.max(0, y), turn: -step };
    return {
      body: { x, y, turn: lean, scaleY: tall, scaleX: 1 / Math.sqrt(tall) },
      head: { turn: head },
      mouth: { scaleY: 0.22 + jaw },
      key: { scaleY: Math.cos(((step * 2 + thrust * 300) * Math.PI) / 180) },
      wheel1: roll,
      wheel2: roll,
    };
  },
  manner: { lunge: 100, pace: 0.4 },
  bite: [70, 60, 40, 50],
  shadow: 84,
  draw(rig) {
    rig
      .slot('key', 'key')
      .picture(
        'key',
        rod('M-100 -84 L-70 -84', '#f2b63c', 8, 5) +
          oval(-112, -100, 13, 16, '#f2b63c', 6) +
          oval(-112, -68, 13, 16, '#f2b63c', 6),
      );
    // Read the transforms from right to left: the barrel's middle at -80 is brought to 0, turned
    // by 90 degrees and set down at -76, so it lies on its side.
    rig
      .slot('body', 'body')
      .picture(
        'body',
        `<g transform="translate(-78 -76) rotate(90)"><g transform="translate(0 -78) scale(.8 1)">${''}</g></g><g transform="translate(0 -76) rotate(90) translate(0 80)">${staves('#c98a4a', '#c4513a')}</g>`,
      );
    rig.slot('mouth', 'mouth').picture('mouth', grin(40, -58, 20, 26));
    addEyes(rig, 'head', [
      [16, 92, 17],
      [56, 92, 15],
    ]);
    // The wheel centres at -26 match the height of their bones, so they spin in place; the crossed
    // spokes make the turning visible.
    for (const [wheel, x] of [
      ['wheel1', -44],
      ['wheel2', 44],
    ] as const) {
      rig
        .slot(wheel, wheel)
        .picture(
          wheel,
          disc(x, -26, 24, '#8e99ab') +
            stroke(`M${x - 18} -26 H${x + 18} M${x} -44 V-8`, ink, 5) +
            disc(x, -26, 7, '#f2b63c', 5),
        );
    }
  },
};
/** A small gun on three legs. */
export const turret: Beast = {
  size: 0.9,
  joints: [
    joint('root', null),
    joint('body', 'root', 0, 70),
    joint('head', 'body', 0, 104),
    joint('weapon', 'head', 60, 118),
    joint('fire', 'weapon', 128, 118),
    joint('hit', 'body', 0, 90),
  ],
  // The gun hardly leaves its spot: it takes a tenth of x, no y at all and half of the squash, so
  // tall 0.6 becomes 0.8. Thrust, where positive, is a recoil of up to 26 at 1. Fire hangs on the
  // weapon and goes back with it.
  solve: ({ x, lean, tall, head, thrust, claw }) => ({
    body: { x: x * 0.1, scaleY: 1 - (1 - tall) * 0.5, turn: lean * 0.3 },
    head: { turn: head * 0.7 + claw * 0.12 },
    weapon: { x: -Math.max(0, thrust) * 26 },
  }),
  manner: { lunge: 40, shoots: true },
  bite: [170, 40, 40, 60],
  shadow: 70,
  light: '#ffd28a',
  draw(rig) {
    rig
      .slot('legs', 'body')
      .picture(
        'legs',
        rod('M0 -76 L-52 -4 M0 -76 L52 -4 M0 -76 L4 -2', '#7b4a2e', 11, 6) + disc(0, -78, 16, '#c4713a'),
      );
    // The rear of the barrel lies behind the head, which is drawn later, so the recoil slides it
    // into the dome. The muzzle ends at 124, just short of fire at 128.
    rig
      .slot('gun', 'weapon')
      .picture('gun', rod('M10 -118 L116 -118', '#8e99ab', 20, 7) + box(104, -134, 20, 32, 6, '#c4713a'));
    rig
      .slot('head', 'head')
      .picture(
        'head',
        shape('M-56 -92 Q-64 -160 0 -164 Q58 -160 54 -92 Q0 -80 -56 -92Z', '#c4713a') +
          stroke('M-44 -104 Q0 -94 44 -104', '#f0b07a', 8) +
          [-40, 40].map((x) => disc(x, -112, 4, '#f0b07a', 3)).join('') +
          rod('M-14 -164 L-20 -190', '#8e99ab', 5, 4) +
          disc(-21, -196, 9, '#ff5a4a', 5),
      );
    addEyes(rig, 'head', [
      [2, 130, 19],
      [38, 132, 16],
    ]);
  },
};
