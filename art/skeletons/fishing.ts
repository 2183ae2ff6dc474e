/*
 * Builds the fishing skeletons: an angler on his pier, one small skeleton for each catch, and five
 * light effects for bites, catches, titles and rewards. The angler is one rig whose rod, reel,
 * float and hook are exchanged through skins, while his animations move bones by offsets from
 * their resting places. Those animations follow the stages of a catch, and the end pose of one is
 * largely the start pose of the next, so their keys have to be changed together. Bones count y
 * upwards and SVG downwards, which is why pictures negate y.
 */
import { emoji, qualityColors, spot } from '../draw/paint';
import { catches } from '../fish/catalogue';
import type { Recipe, Skeleton } from '../pipeline/recipe';
import { animate, type Keys } from '../rig/acts';
import { type Act, bloom, breathing, fade, flung, makeEffect, many, out, rising } from '../rig/effect';
import { darker, disc, ink, lighter, moved, oval, rod, shape, stroke } from '../rig/ink';
import { Rig, ramp } from '../rig/Rig';

/**
 * A swing as time and value pairs: up at a quarter, down at three quarters, and back to the start
 * so that a loop closes. For example wave(2.4, 8, -40) gives -40 at 0, -32 at 0.6, -48 at 1.8 and
 * -40 at 2.4.
 */
const wave = (seconds: number, by: number, start = 0): Keys => [
  [0, start],
  [seconds / 4, start + by],
  [(seconds * 3) / 4, start - by],
  [seconds, start],
];

/** A fish on its own, beating its tail; things only bob. */
function swimmer(id: number, svg: string): Skeleton {
  // Tail and head turn about the same point just right of the middle, so the picture bends there
  // instead of coming apart.
  const rig = new Rig().bone('root', null).bone('tail', 'root', 4, 0).bone('head', 'root', 4, 0);
  // The id decides between fish and things: below 24000 it swims and gets eight columns to bend,
  // from 24000 on it stays one stiff piece that only bobs.
  const swims = id < 24_000;
  rig.slot('fish', 'root').cloth(
    'fish',
    svg,
    (x) => {
      // The two weights add up to 1 at each point, so the picture neither shrinks nor drifts.
      // Points to the right follow the head, points to the left the tail.
      const ahead = ramp(-30, 34, x);
      return [
        ['head', ahead],
        ['tail', 1 - ahead],
      ];
    },
    { columns: swims ? 8 : 1, rows: 1, sharpness: 1.2 },
  );
  // The tail swings 9 degrees while the head answers with 4 the other way. The slight narrowing at
  // half time, to 0.96, fits the bend of the body. Both kinds of idle end on their first values
  // and can loop.
  const idle = swims
    ? animate({
        bones: {
          tail: {
            turn: wave(0.9, 9),
            width: [
              [0, 1],
              [0.45, 0.96],
              [0.9, 1],
            ],
          },
          head: { turn: wave(0.9, -4) },
        },
      })
    : animate({ bones: { root: { y: wave(1.6, 5), turn: wave(1.6, 3) } } });
  return { ...rig.build(`spine/windows/fishing/fish/${id}`, { idle }), sheet: 'fish' };
}

/** Where the float lies on the water, and the rod's tip. */
const FLOAT = { x: 36, y: 560 };
/**
 * The rod is drawn up to this point, the tip bone stands on it and the line starts from it, so
 * moving it moves all three.
 */
const TIP = { x: 132, y: 306 };
/** A landed fish hangs on the hook, below the float. */
const HELD = { x: TIP.x - 8, y: TIP.y - 192 };
/**
 * The turn in degrees at which a landed fish comes to rest. It closes fish_done and is the middle
 * of the swing in fish_done_init, so the fish does not jump between the two.
 */
const HUNG = 72;
/**
 * Where the rod is held. The rod bone turns about this point, and the shaft, the reel and the arms
 * are drawn from it.
 */
const GRIP = { x: 40, y: 104 };
const middle = { x: (TIP.x + FLOAT.x) / 2, y: (TIP.y + FLOAT.y) / 2 };

const rods = ['#b0803c', '#4f9a58', '#3f86d0', '#9a5bd8', '#e59a24', '#e0484f'];

/** The angler sits on the pier with his back to us; rod, reel, float and hook come from the skins of their tiers. */
function angler(): Skeleton {
  // Bone places are given in the space of the whole figure, not relative to the parent: light
  // hangs on fish_node and names the same FLOAT. The chain arms, rod, rod2, tip lets a turn low
  // down carry everything above it, while float, sag, ripple, splash and fish_node hang on the
  // root and do not follow the rod by themselves.
  const rig = new Rig();
  rig.bone('root', null).bone('body', 'root').bone('head', 'body', 0, 150).bone('arms', 'body', 0, 100);
  rig.bone('rod', 'arms', GRIP.x, GRIP.y).bone('rod2', 'rod', 74, 180).bone('tip', 'rod2', TIP.x, TIP.y);
  rig.bone('float', 'root', FLOAT.x, FLOAT.y).bone('sag', 'root', middle.x, middle.y);
  rig.bone('ripple', 'root', FLOAT.x, FLOAT.y).bone('splash', 'root', FLOAT.x, FLOAT.y);
  rig
    .bone('mark', 'root', 70, 250)
    .bone('fish_node', 'root', FLOAT.x, FLOAT.y)
    .bone('light', 'fish_node', FLOAT.x, FLOAT.y);

  // The slots are painted in the order in which they are made here, so the light lies behind
  // everything and the mark, made last, in front.
  rig
    .slot('light', 'light')
    .picture('light', moved(spot(0, 0, 150, 150, '#ffe9a0', 0.95), FLOAT.x, -FLOAT.y), { sharpness: 0.4 });
  rig
    .slot('ripple', 'ripple')
    .picture(
      'ripple',
      `<g fill="none" stroke="#fff" transform="translate(${FLOAT.x} ${-FLOAT.y + 8})"><ellipse rx="40" ry="12" stroke-width="4" opacity=".7"/><ellipse rx="22" ry="6" stroke-width="3" opacity=".9"/></g>`,
    );
  const drops = [-34, -18, 0, 18, 34].map((x, i) =>
    shape(`M${x} ${-[22, 44, 58, 44, 22][i]!} q9 14 0 19 q-9 -5 0 -19Z`, '#d5f2ff', 4),
  );
  // The null leaves the slot empty at rest; the splash appears only in animations that name it
  // under shows. The mark below works the same way.
  rig
    .slot('splash', 'splash', null)
    .picture('splash', moved(drops.join('') + oval(0, 0, 34, 9, '#eefaff', 4), FLOAT.x, -FLOAT.y));

  // The line runs from the tip by way of its sag to the float.
  const way = (y: number) => Math.min(1, Math.max(0, (y - TIP.y) / (FLOAT.y - TIP.y)));
  // The line has no bone of its own. Its ten rows are shared out among tip, sag and float, so it
  // follows the rod and the float wherever they go.
  rig.slot('line', 'root').cloth(
    'line',
    `<path d="M${TIP.x} ${-TIP.y} L${FLOAT.x} ${-FLOAT.y}" stroke="#fff" stroke-width="3" opacity=".85"/>`,
    (_, y) => {
      // These are the weights of a quadratic curve with the sag as its control point, and they add
      // up to 1. Halfway, at y 433, s is 0.5 and the weights are 0.25, 0.5 and 0.25, so lowering
      // the sag by 40 lowers the middle of the line by 20. The clamp in way keeps the weights in
      // range for points beyond the ends.
      const s = way(y);
      return [
        ['tip', (1 - s) ** 2],
        ['sag', 2 * s * (1 - s)],
        ['float', s ** 2],
      ];
    },
    { rows: 10 },
  );

  // Each colour makes one tier, numbered from 1. A tier gets its own slots and pictures, but the
  // attachments share the names yugan, yupiao and yugou, so choosing a skin decides which tier is
  // seen. Rod, float and hook have separate skins and can be of different tiers.
  rods.forEach((color, i) => {
    const tier = i + 1;
    const at = (x: number, y: number) => `${x} ${-y}`;
    // The handle, the shaft and three rings at a quarter, a half and three quarters of the way
    // from grip to tip. The rings turn golden from tier 3 and grow from a radius of 4 to 5.5 from
    // tier 4.
    const shaft =
      rod(`M${at(GRIP.x - 12, GRIP.y - 30)} L${at(GRIP.x + 12, GRIP.y + 30)}`, '#5a3a26', 13, 4) +
      rod(`M${at(GRIP.x + 10, GRIP.y + 26)} L${at(TIP.x, TIP.y)}`, color, 6, 3) +
      [0.25, 0.5, 0.75]
        .map((s) =>
          disc(
            GRIP.x + (TIP.x - GRIP.x) * s + 6,
            -(GRIP.y + (TIP.y - GRIP.y) * s),
            4 + (tier > 3 ? 1.5 : 0),
            tier > 2 ? '#ffe08a' : '#d8dee8',
            3,
          ),
        )
        .join('');
    // Used for the rod and for the reel below, so both change together.
    const skin = `yu_gan/yugan_${tier}`;
    rig.slot(`yugan_${tier}`, 'rod', 'yugan').cloth(
      `yugan_${tier}`,
      shaft,
      (_, y) => {
        // First up hands the shaft from rod to rod2 between y 124 and 286, then bent hands part of
        // that on to the tip between 180 and 306. The three weights add up to 1 for any pair of
        // values, and because the two ranges overlap the shaft bends in a curve without a kink.
        const up = ramp(GRIP.y + 20, TIP.y - 20, y);
        const bent = ramp(180, TIP.y, y);
        return [
          ['rod', 1 - up],
          ['rod2', up * (1 - bent)],
          ['tip', up * bent],
        ];
      },
      { name: 'yugan', skin, rows: 8 },
    );
    // Sits on the rod bone alone, near the grip, so it turns with the handle and takes no part in
    // the bending.
    rig
      .slot(`xianzhou_${tier}`, 'rod', 'yugan')
      .picture(
        `xianzhou_${tier}`,
        disc(GRIP.x + 20, -(GRIP.y + 8), 15, darker(color, 0.15), 5) +
          disc(GRIP.x + 20, -(GRIP.y + 8), 6, '#ffe9b0', 4),
        { name: 'yugan', skin },
      );
    rig
      .slot(`yupiao_${tier}_1`, 'float', 'yupiao')
      .picture(
        `yupiao_${tier}_1`,
        moved(
          rod('M0 -26 V16', '#fff', 4, 3) +
            disc(0, 0, 13, color, 5) +
            `<path d="M-11 0 A11 11 0 0 1 11 0Z" fill="#fff6e0"/>`,
          FLOAT.x,
          -FLOAT.y,
        ),
        { name: 'yupiao', skin: `yu_piao/yupiao_${tier}` },
      );
    // The hook hangs on the float bone, so it needs no keys of its own and swings whenever the
    // float turns.
    rig
      .slot(`yugou_${tier}_1`, 'float', 'yugou')
      .picture(
        `yugou_${tier}_1`,
        moved(
          stroke('M0 18 V30 q0 12 -10 8', ink, 8) + stroke('M0 18 V30 q0 12 -10 8', lighter(color, 0.4), 4),
          FLOAT.x,
          -FLOAT.y,
        ),
        { name: 'yugou', skin: `yu_gou/yugou_${tier}` },
      );
  });

  const coat = '#2f8f9a';
  // Seen from behind, his hands and the rod's foot are hidden by his back; only the elbows stick out.
  rig
    .slot('arms', 'arms')
    .picture(
      'arms',
      rod(`M-44 -100 Q-84 -78 -70 -46 L${GRIP.x - 40} ${-GRIP.y + 44}`, darker(coat, 0.12), 22) +
        rod(`M46 -102 Q88 -92 78 -62 L${GRIP.x + 6} ${-GRIP.y - 4}`, darker(coat, 0.12), 22),
    );
  rig
    .slot('body', 'body')
    .picture(
      'body',
      shape('M-62 6 Q-70 -20 -52 -34 L52 -34 Q70 -20 62 6Z', '#4a5a8a') +
        shape('M-58 -18 Q-66 -96 -38 -122 Q0 -138 38 -122 Q66 -96 58 -18 Q0 -4 -58 -18Z', coat) +
        stroke('M0 -124 V-18', darker(coat, 0.25), 5) +
        stroke('M-44 -46 Q0 -34 44 -46', darker(coat, 0.3), 7) +
        shape('M-46 -118 Q0 -96 46 -118 Q34 -138 0 -140 Q-34 -138 -46 -118Z', '#f0b84a', 6),
    );
  rig
    .slot('head', 'head')
    .picture(
      'head',
      disc(-41, -166, 10, '#f5c9a0', 5) +
        disc(41, -166, 10, '#f5c9a0', 5) +
        shape(
          'M-40 -190 Q-44 -146 -30 -136 L-20 -144 L-10 -128 L0 -142 L11 -127 L20 -144 L31 -136 Q44 -146 40 -190Z',
          '#7a4a2c',
        ) +
        ['M-22 -172 Q-26 -156 -20 -150', 'M0 -174 V-150', 'M22 -172 Q26 -156 20 -150']
          .map((strand) => stroke(strand, darker('#7a4a2c', 0.3), 4))
          .join('') +
        oval(0, -188, 76, 22, '#e8bf5c') +
        shape('M-44 -190 Q-42 -238 0 -240 Q42 -238 44 -190 Q0 -178 -44 -190Z', '#f5d47a') +
        stroke('M-44 -196 Q0 -184 44 -196', '#d8504a', 11) +
        stroke('M-30 -226 Q0 -214 30 -226', '#d9ae4c', 4),
    );
  // Drawn near its bone at 70, 250, so that the size keys of the bite make it pop up on the spot.
  rig.slot('mark', 'mark', null).picture('mark', emoji('double-exclamation-mark', 70, -262, 74, 4));

  /** The float hangs below the tip. */
  const home = { x: TIP.x - FLOAT.x, y: TIP.y - 84 - FLOAT.y };
  // Offsets from the resting places, as the keys want them. The home of the float is 96, -338,
  // which puts it 84 straight below the tip; the sag comes to 48, -167, which is 40 below the tip.
  // With all three on one vertical the line hangs straight.
  const sagHome = { x: TIP.x - middle.x, y: TIP.y - 40 - middle.y };
  // One key at time 0 holds a bone in place for the whole animation. The casts are needed because
  // TypeScript would otherwise read the pairs as plain number arrays.
  const at = (place: { x: number; y: number }) => ({ x: [[0, place.x]] as Keys, y: [[0, place.y]] as Keys });
  // Empties the three slots that belong to single moments. Animations that show one of them write
  // their own shows instead of spreading this.
  const quiet = { shows: { splash: null, mark: null, light: null } };
  // Shrinks a bone and what hangs on it to a hundredth, which takes it out of sight without
  // touching any slot.
  const hidden = { size: [[0, 0.01]] as Keys };
  // A calm swelling of 1.2 percent with a small sway of the head. It ends on its first values, so
  // it can loop at whatever length is passed in.
  const breath = (seconds: number) => ({
    body: {
      size: [
        [0, 1],
        [seconds / 2, 1.012],
        [seconds, 1],
      ] as Keys,
    },
    head: { turn: wave(seconds, 1.5) },
  });
  // The pose of a rod under load, looping over the given seconds. Its first values, 24 for rod2,
  // 30 for the tip and -5 for the arms, are those on which step_3_show ends, so the pull goes on
  // without a jerk. The inner keys lie at different shares, which keeps rod and arms from moving
  // as one.
  const strain = (seconds: number) => ({
    rod2: {
      turn: [
        [0, 24],
        [seconds * 0.3, 34],
        [seconds * 0.6, 22],
        [seconds, 24],
      ] as Keys,
    },
    tip: {
      turn: [
        [0, 30],
        [seconds * 0.4, 40],
        [seconds * 0.7, 28],
        [seconds, 30],
      ] as Keys,
    },
    arms: {
      turn: [
        [0, -5],
        [seconds * 0.3, -8],
        [seconds * 0.7, -3],
        [seconds, -5],
      ] as Keys,
    },
    body: {
      turn: [
        [0, -3],
        [seconds * 0.5, -6],
        [seconds, -3],
      ] as Keys,
    },
  });
  /** From the water back to where the float hangs. */
  const reeled = (seconds: number) => ({
    float: {
      x: [
        [0, 0],
        [seconds, home.x],
      ] as Keys,
      y: [
        [0, 0],
        [seconds * 0.5, 60],
        [seconds, home.y],
      ] as Keys,
    },
    sag: {
      x: [
        [0, 0],
        [seconds, sagHome.x],
      ] as Keys,
      y: [
        [0, -40],
        [seconds, sagHome.y],
      ] as Keys,
    },
  });
  // The recoil when the pull is gone: rod2 springs from 28 to -12 within 0.12 seconds, swings back
  // to 6 and rests at 0 after half a second, with the tip swinging wider. Starting near the loaded
  // pose is what makes it fit after step_4_loop. The fish stays hidden, so this serves the two
  // endings without a catch.
  const loosened = {
    rod2: {
      turn: [
        [0, 28],
        [0.12, -12],
        [0.3, 6],
        [0.5, 0],
      ] as Keys,
    },
    tip: {
      turn: [
        [0, 34],
        [0.12, -20],
        [0.3, 8],
        [0.5, 0],
      ] as Keys,
    },
    body: {
      turn: [
        [0, -4],
        [0.2, 7],
        [0.6, 4],
        [1.2, 0],
      ] as Keys,
    },
    head: {
      turn: [
        [0, 0],
        [0.3, 8],
        [0.9, -6],
        [1.3, 0],
      ] as Keys,
    },
    fish_node: hidden,
  };
  // Shared by the three endings. It only sets sizes; the fading out is written in each animation,
  // which also has to show the splash.
  const burst = {
    splash: {
      size: [
        [0, 0.4],
        [0.2, 1.3],
        [0.5, 0.9],
      ] as Keys,
    },
    ripple: {
      size: [
        [0, 0.6],
        [0.5, 1.7],
        [1.2, 2],
      ] as Keys,
    },
  };
  // The offset of fish_node from the float's resting place to the hook, 88, -446. It is the last
  // place in fish_done and the only one in fish_done_init.
  const held = { x: HELD.x - FLOAT.x, y: HELD.y - FLOAT.y };

  // Waiting, casting, floating, the bite and the fight are step_0 to step_4; fish_lose,
  // fish_breakdown and fish_done are the endings, and fish_done_init holds the catch up. The cast
  // starts with the float at home and ends at offset 0 with the sag at -40, just where step_2_loop
  // begins. Its splash waits until 0.98 seconds because the float lands at 1. In fish_breakdown
  // the line fades within 0.08 seconds and the float shrinks away, while fish_lose reels the float
  // back home.
  return {
    ...rig.build('spine/windows/fishing/angler', {
      step_0_loop: animate({
        ...quiet,
        bones: {
          ...breath(3),
          float: { ...at(home), turn: wave(3, 10) },
          sag: at(sagHome),
          fish_node: hidden,
          ripple: hidden,
        },
      }),
      step_1_show: animate({
        bones: {
          arms: {
            turn: [
              [0, 0],
              [0.35, 26],
              [0.55, -20],
              [0.8, -6],
              [1.1, 0],
            ],
          },
          body: {
            turn: [
              [0, 0],
              [0.35, 7],
              [0.55, -8],
              [1.1, 0],
            ],
          },
          rod2: {
            turn: [
              [0, 0],
              [0.4, -14],
              [0.52, 24],
              [0.7, -8],
              [1.1, 0],
            ],
          },
          float: {
            x: [
              [0, home.x],
              [0.4, home.x + 70],
              [1, 0],
            ],
            y: [
              [0, home.y],
              [0.4, home.y - 30],
              [0.72, 190],
              [1, 0],
            ],
            size: [
              [0, 1.2],
              [0.6, 1.2],
              [1, 1],
            ],
          },
          sag: {
            x: [
              [0, sagHome.x],
              [0.4, sagHome.x + 40],
              [1, 0],
            ],
            y: [
              [0, sagHome.y],
              [0.72, 120],
              [1.1, -40],
            ],
          },
          splash: {
            size: [
              [0, 0.01],
              [0.98, 0.01],
              [1.06, 1],
              [1.15, 0.8],
            ],
          },
          ripple: {
            size: [
              [0, 0.01],
              [0.98, 0.01],
              [1.15, 1],
            ],
          },
          fish_node: hidden,
        },
        fades: {
          splash: [
            [0, 0],
            [0.98, 1],
            [1.15, 0],
          ],
        },
        shows: { mark: null, light: null, splash: 'splash' },
      }),
      step_2_loop: animate({
        ...quiet,
        bones: {
          ...breath(2.4),
          float: { y: wave(2.4, 5), turn: wave(2.4, 7) },
          sag: { y: wave(2.4, 8, -40) },
          ripple: {
            size: [
              [0, 0.7],
              [2.4, 1.7],
            ],
          },
          fish_node: hidden,
        },
        fades: {
          ripple: [
            [0, 1],
            [2.4, 0],
          ],
        },
      }),
      step_3_show: animate({
        bones: {
          float: {
            y: [
              [0, 0],
              [0.12, -16],
              [0.26, 4],
              [0.42, -34],
              [0.8, -40],
            ],
          },
          sag: {
            y: [
              [0, -40],
              [0.42, -6],
              [0.8, 0],
            ],
          },
          mark: {
            size: [
              [0, 0.2],
              [0.14, 1.25],
              [0.26, 1],
              [0.8, 1],
            ],
          },
          arms: {
            turn: [
              [0, 0],
              [0.4, 0],
              [0.6, 12],
              [0.8, -5],
            ],
          },
          rod2: {
            turn: [
              [0, 0],
              [0.42, 10],
              [0.8, 24],
            ],
          },
          tip: {
            turn: [
              [0, 0],
              [0.42, 14],
              [0.8, 30],
            ],
          },
          splash: {
            size: [
              [0, 0.5],
              [0.42, 0.6],
              [0.6, 1.2],
              [0.8, 1],
            ],
          },
          ripple: {
            size: [
              [0, 0.7],
              [0.8, 1.8],
            ],
          },
          fish_node: hidden,
        },
        fades: {
          splash: [
            [0, 0],
            [0.4, 0],
            [0.5, 1],
            [0.8, 0.9],
          ],
        },
        shows: { mark: 'mark', splash: 'splash', light: null },
      }),
      step_4_loop: animate({
        bones: {
          ...strain(1.2),
          float: {
            x: wave(1.2, 46),
            y: [
              [0, -30],
              [0.6, -44],
              [1.2, -30],
            ],
          },
          sag: { x: wave(1.2, 22), y: [[0, 0]] },
          splash: {
            x: wave(1.2, 46),
            size: [
              [0, 1],
              [0.3, 1.3],
              [0.6, 0.9],
              [0.9, 1.25],
              [1.2, 1],
            ],
          },
          ripple: {
            x: wave(1.2, 46),
            size: [
              [0, 1.2],
              [0.6, 1.6],
              [1.2, 1.2],
            ],
          },
          fish_node: hidden,
        },
        shows: { mark: null, splash: 'splash', light: null },
      }),
      fish_lose: animate({
        bones: { ...loosened, ...burst, ...reeled(1.3) },
        fades: {
          splash: [
            [0, 1],
            [0.5, 0],
          ],
          ripple: [
            [0, 1],
            [1.2, 0],
          ],
        },
        shows: { mark: null, splash: 'splash', light: null },
      }),
      fish_breakdown: animate({
        bones: {
          ...loosened,
          ...burst,
          float: {
            y: [
              [0, -40],
              [0.3, -70],
            ],
            size: [
              [0, 1],
              [0.3, 0.01],
            ],
          },
        },
        fades: {
          splash: [
            [0, 1],
            [0.5, 0],
          ],
          ripple: [
            [0, 1],
            [1.2, 0],
          ],
          line: [
            [0, 1],
            [0.08, 0],
            [1.3, 0],
          ],
        },
        shows: { mark: null, splash: 'splash', light: null },
      }),
      fish_done: animate({
        bones: {
          ...burst,
          rod2: {
            turn: [
              [0, 26],
              [0.25, -16],
              [0.6, 0],
            ],
          },
          tip: {
            turn: [
              [0, 32],
              [0.25, -18],
              [0.6, 0],
            ],
          },
          body: {
            turn: [
              [0, -4],
              [0.3, 4],
              [0.7, 0],
            ],
          },
          float: {
            x: [
              [0, 0],
              [0.7, home.x],
            ],
            y: [
              [0, -30],
              [0.35, 130],
              [0.7, home.y],
            ],
          },
          sag: {
            x: [
              [0, 0],
              [0.7, sagHome.x],
            ],
            y: [
              [0, 0],
              [0.7, sagHome.y],
            ],
          },
          fish_node: {
            x: [
              [0, 0],
              [0.7, held.x],
            ],
            y: [
              [0, -120],
              [0.35, 40],
              [0.7, held.y],
            ],
            size: [
              [0, 0.3],
              [0.35, 0.9],
              [0.7, 1.4],
              [0.9, 1.3],
            ],
            turn: [
              [0, 100],
              [0.35, 120],
              [0.7, 50],
              [0.9, 84],
              [1.1, HUNG],
            ],
          },
          light: {
            size: [
              [0, 0.01],
              [0.6, 0.1],
              [0.9, 1],
              [1.3, 1.05],
            ],
          },
        },
        fades: {
          splash: [
            [0, 1],
            [0.5, 0],
          ],
          ripple: [
            [0, 1],
            [1.2, 0],
          ],
        },
        shows: { mark: null, splash: 'splash', light: 'light' },
      }),
      fish_done_init: animate({
        bones: {
          ...breath(2),
          float: { ...at(home), turn: wave(2, 8) },
          sag: at(sagHome),
          ripple: hidden,
          fish_node: { x: [[0, held.x]], y: [[0, held.y]], turn: wave(2, 8, HUNG), size: [[0, 1.3]] },
          light: {
            size: [
              [0, 1],
              [1, 1.12],
              [2, 1],
            ],
          },
        },
        shows: { mark: null, splash: null, light: 'light' },
      }),
    }),
    sheet: 'fishing-pier',
  };
}

const glints = emoji('sparkles', 0, 0, 40);

const full = 2 * Math.PI;
/**
 * The number of wedges in a wheel; both the wedge angles and the turn of the halo are derived from
 * it.
 */
const RAYS = 12;
/** A wheel of light; after `360 / RAYS` degrees it looks as before. */
const rays = (radius: number, color: string) =>
  Array.from({ length: RAYS }, (_, i) => {
    // A wedge fills the first half of its twelfth: 15 degrees of light, then 15 degrees of gap.
    // With a radius of 128 the second wedge runs from 110.9 64.0 to 90.5 90.5.
    const [from, to] = [(i * full) / RAYS, ((i + 0.5) * full) / RAYS].map(
      (angle) => `${(radius * Math.cos(angle)).toFixed(1)} ${(radius * Math.sin(angle)).toFixed(1)}`,
    );
    return `<path d="M0 0 L${from} L${to}Z" fill="${color}"/>`;
  }).join('');

/** Behind a landed catch: light in the colour of its quality, and the more of it the rarer the catch is. */
function halo(color: string, quality: number): Act {
  // The wheel moves on by one wedge step, 30 degrees, in a life. It then looks as it did at the
  // start, so the loop shows no jump although the angle falls back to 0.
  const turn = 360 / RAYS;
  const spark = disc(0, 0, 7, lighter(color, 0.75), 0);
  // The rarity works through counts and alpha: quality 1 gets 5 rising sparks, one glint and a
  // wheel at 0.35, quality 5 gets 13 sparks, five glints and a wheel at 0.55. From quality 4 a
  // second, paler wheel turns the other way. The remainder by 440 scatters the sparks over x from
  // -220 to 219 without chance: -220, -123, -26 and so on.
  return {
    seconds: 3,
    specks: [
      {
        svg: spot(0, 0, 250, 124, lighter(color, 0.5), 0.9),
        life: breathing(0.86, 1, 0.9),
        glows: true,
        sharpness: 0.4,
      },
      { svg: rays(128, lighter(color, 0.6)), life: (s) => ({ turn: s * turn, alpha: 0.3 + 0.05 * quality }) },
      ...(quality > 3 ? [{ svg: rays(108, '#fff8d8'), life: (s: number) => ({ turn: -s * turn, alpha: 0.32 }) }] : []),
      ...many(3 + 2 * quality, (i) => ({
        svg: spark,
        life: rising(((i * 97) % 440) - 220, -120, 230, 12),
        glows: true,
      })),
      ...many(quality, (i) => ({
        svg: glints,
        // Both lists hold five places, one for each glint up to quality 5; a higher quality needs
        // more entries.
        life: (s) => ({ x: [-190, 176, -120, 206, 120][i]!, y: [56, 66, -74, -50, 92][i]!, alpha: fade(s, 0.3, 0.3) }),
      })),
    ],
  };
}

/**
 * Yields the angler first, then the catches, then the effects. The sheet is added after the spread
 * of a finished effect: halo and title go to fishing-result, the other effects to fishing-pier
 * with the angler, and the catches to a sheet of their own.
 */
const make: Recipe = function* () {
  yield angler();
  for (const [id, svg] of catches) yield swimmer(id, svg);
  /** Something rare is on the hook. */
  yield {
    ...makeEffect('spine/windows/fishing/high', {
      loop: {
        seconds: 1.4,
        specks: [
          {
            svg: spot(0, 0, 170, 90, '#ffd24a', 0.9),
            // Pulses once in a life between 0.2 and 0.9, so the light never goes out fully.
            life: (s) => ({ alpha: 0.55 + 0.35 * Math.sin(s * 2 * Math.PI) }),
            glows: true,
            sharpness: 0.4,
          },
          ...many(8, (i) => ({ svg: glints, life: rising([-120, 90, -60, 130, 30, -100, 70, -20][i]!, -10, 170) })),
        ],
      },
    }),
    sheet: 'fishing-pier',
  };
  // The animations are named 1_loop, 2_loop and so on, following the order of qualityColors, so
  // reordering the colours changes which quality a name stands for.
  yield {
    ...makeEffect(
      'spine/windows/fishing/halo',
      Object.fromEntries(qualityColors.map((color, i) => [`${i + 1}_loop`, halo(color, i + 1)])),
    ),
    sheet: 'fishing-result',
  };
  /** The title over a catch swings in, and glitters from then on. */
  yield {
    ...makeEffect('spine/windows/fishing/title', {
      show: {
        seconds: 0.6,
        specks: Array.from({ length: 12 }, (_, i) => ({
          svg: disc(0, 0, 10, qualityColors[i % 5]!, 4),
          life: flung(15 + i * 13.6, 300, { drop: 90, spin: 200, from: 60 }),
        })),
        carries: {
          // The drop gets its full input at s 0.625 and is over before the swelling is. The size
          // grows from 0.3 to 1.15 at half time and then settles at 1; both branches give 1.15 at
          // 0.5, so there is no jump.
          text_node: (s) => ({
            y: 70 * (1 - out(Math.min(1, s * 1.6))),
            size: s < 0.5 ? 0.3 + 1.7 * s : 1.3 - 0.3 * s,
          }),
        },
      },
      loop: {
        seconds: 2.4,
        specks: many(4, (i) => ({
          svg: glints,
          // One place for each of the four glints. Meanwhile the text sways by 4 from height 0,
          // where the show has left it.
          life: (s: number) => ({ x: [-196, 190, -120, 130][i]!, y: [22, 26, -30, -26][i]!, alpha: fade(s, 0.3, 0.4) }),
        })),
        carries: { text_node: (s) => ({ y: 4 * Math.sin(s * full) }) },
      },
    }),
    sheet: 'fishing-result',
  };
  /** Nobody lives here: the last bubbles rise, and the word floats up among them. */
  yield {
    ...makeEffect('spine/windows/fishing/vacant', {
      show: {
        seconds: 1.1,
        specks: Array.from({ length: 9 }, (_, i) => ({
          svg: disc(0, 0, 12, '#d9f6ff', 3) + disc(-4, -4, 3.5, '#ffffff', 0),
          // Bubbles set out one after another inside the one show, so each works out its own share
          // of life from s.
          life: (s: number) => {
            // Runs half again as fast as s and starts later for higher i. Bubble 0 is done at s
            // 0.67, while bubble 8 starts at about 0.27 and is done at about 0.93, so all of them
            // finish within the show. The clamp holds a bubble at its first or last look outside
            // its own time.
            const own = Math.min(1, Math.max(0, s * 1.5 - i * 0.05));
            // The size comes after the spread and so replaces any that rising gives. Sizes run
            // through 0.5, 0.75 and 1 and heights through 130, 150 and 170, over columns from -168
            // to 168.
            return { ...rising((i - 4) * 42, -78, 130 + (i % 3) * 20, 9)(own), size: 0.5 + (i % 3) * 0.25 };
          },
        })),
        carries: { text_node: (s) => ({ y: -46 * (1 - out(s)), size: 0.5 + 0.5 * out(s) }) },
      },
    }),
    sheet: 'fishing-pier',
  };
  /** A reward or a new level shines up. */
  yield {
    ...makeEffect('spine/windows/fishing/shine', {
      show: {
        seconds: 0.9,
        specks: [
          { svg: spot(0, 0, 240, 90, '#a8f0ff', 0.9), life: bloom(0.3, 1.4, 0.9), glows: true, sharpness: 0.4 },
          ...Array.from({ length: 10 }, (_, i) => ({
            svg: glints,
            life: flung(i * 36, 190, { drop: 20, spin: 90, from: 30 }),
          })),
        ],
      },
      loop: {
        seconds: 1.8,
        specks: many(5, (i) => ({
          svg: glints,
          // Size and alpha follow the same fade, so a glint grows as it brightens and shrinks as
          // it goes out.
          life: (s: number) => ({
            x: [-70, 60, -20, 74, 10][i]!,
            y: [30, 40, -34, -20, 4][i]!,
            size: 0.4 + 0.5 * fade(s, 0.4, 0.4),
            alpha: fade(s, 0.4, 0.4),
          }),
        })),
      },
    }),
    sheet: 'fishing-pier',
  };
};

export default make;
