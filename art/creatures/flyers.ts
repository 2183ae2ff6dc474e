/*
 * Builds three kinds of flyer: a bird coloured by its plumage, a moth, and a swarm of bees. Bird
 * and moth share one solver, so both must have the joints it names; the swarm has its own, which
 * spreads one stance over five bees. In all three `flap` drives the wings, and the `beats` in
 * their manner keep it swinging through each move. Slots are added from back to front, so on bird
 * and moth the far wing comes first and the near wing last.
 */
import { darker, disc, ink, lighter, outline, oval, rod, shape, stroke, within } from '../rig/ink';
import type { Stance } from '../rig/motion';
import { addEyes, type Beast, joint } from './beast';
import type { BeastStance } from './moves';

/**
 * Wings reach back to the left of their hinge, so a negative turn lifts them; the far one goes
 * 0.85 as far, 37.4 for a flap of 44. The beak points right, so there a negative turn drops it.
 * The floor of -120 limits how far the body sinks: a `height` of 100 gives a death fall of -90,
 * which stays above it.
 */
const flying = ({ x, y, lean, tall, head, jaw, flap }: Stance<BeastStance>) => ({
  body: { x, y: Math.max(-120, y), turn: lean, scaleY: tall, scaleX: 1 / Math.sqrt(tall) },
  head: { turn: head * 0.6 },
  mouth: { turn: -jaw * 32 },
  wing: { turn: -flap },
  wing2: { turn: -flap * 0.85 },
});

/**
 * `belly` also colours the head, `tip` the tail and the wing's rear edge, and `beak` the feet.
 */
interface Plumage {
  back: string;
  belly: string;
  tip: string;
  beak: string;
  hat?: string;
  size?: number;
}

/** A sea bird or a bird of prey, side on, in the air. */
export function bird({ back, belly, tip, beak, hat, size = 1 }: Plumage): Beast {
  const trunk = 'M-104 -168 Q-60 -222 6 -214 Q64 -206 70 -160 Q50 -112 -8 -112 Q-70 -118 -104 -168Z';
  const wing = (color: string) =>
    shape(
      'M-36 -196 Q4 -206 26 -186 Q0 -150 -30 -112 Q-84 -40 -150 -34 Q-140 -52 -146 -62 Q-122 -66 -124 -82 Q-98 -92 -98 -110 Q-56 -140 -36 -196Z',
      color,
    ) + stroke('M-146 -42 Q-110 -58 -70 -108', tip, 12);
  // `beats` is rounded to whole beats for each move: an idle of 2 seconds at 2.4 holds 5, so the
  // loop closes without a jump.
  return {
    size,
    joints: [
      joint('root', null),
      joint('body', 'root', 0, 165),
      joint('tail', 'body', -92, 170),
      joint('wing2', 'body', 6, 190),
      joint('head', 'body', 44, 196),
      joint('mouth', 'head', 84, 214),
      joint('wing', 'body', -8, 190),
      joint('weapon', 'head', 110, 214),
      joint('fire', 'head', 130, 214),
      joint('hit', 'body', 0, 165),
    ],
    loose: [{ bone: 'tail', length: 60, angle: 180, spring: 200, limit: 24 }],
    solve: flying,
    manner: { lunge: 110, beats: 2.4, height: 100, shoots: true, pace: 0.5 },
    bite: [60, 50, 60, 70],
    shadow: 58,
    draw(rig) {
      rig.slot('wing2', 'wing2').picture('wing2', `<g transform="translate(34 -8)">${wing(darker(back, 0.3))}</g>`);
      rig.slot('tail', 'tail').picture('tail', shape('M-84 -178 L-160 -196 L-150 -172 L-162 -154 L-86 -158Z', tip));
      rig.slot('feet', 'body').picture('feet', rod('M-18 -116 L-34 -92 M8 -114 L-4 -90', beak, 7, 5));
      // Fill first, then the clipped patch of `back`, and the outline last, so that the patch
      // can't cover the inner half of the line.
      rig
        .slot('body', 'body')
        .picture(
          'body',
          shape(trunk, belly, 0) +
            within(trunk, `<path d="M-130 -230 H90 V-178 Q-20 -150 -130 -164Z" fill="${back}"/>`) +
            `<path d="${trunk}" fill="none"${outline(7)}/>`,
        );
      // Goes in before the head, whose upper beak then covers its top edge; only this lower half
      // turns with the jaw.
      rig.slot('beak', 'mouth').picture('beak', shape('M70 -212 L122 -210 Q110 -192 74 -196Z', darker(beak, 0.15), 6));
      rig
        .slot('head', 'head')
        .picture(
          'head',
          disc(48, -222, 46, belly) +
            shape('M80 -236 Q128 -238 140 -206 Q118 -212 78 -208Z', beak, 6) +
            (hat
              ? shape('M14 -258 Q48 -282 84 -258 L78 -244 Q46 -260 18 -244Z', hat, 6) + oval(48, -266, 25, 11, hat, 6)
              : shape('M8 -246 Q40 -284 88 -250 Q60 -262 48 -246 Q30 -256 8 -246Z', back, 6)),
        );
      addEyes(rig, 'head', [[60, 226, 17]]);
      rig.slot('wing', 'wing').picture('wing', wing(back));
    },
  };
}

/** Loves the lamps more than is good for them. */
export const moth: Beast = {
  joints: [
    joint('root', null),
    joint('body', 'root', 0, 160),
    joint('wing2', 'body', 4, 190),
    joint('lamp', 'body', -24, 130),
    joint('head', 'body', 26, 200),
    joint('mouth', 'head', 50, 190),
    joint('feelers', 'head', 36, 236),
    joint('wing', 'body', -6, 190),
    joint('weapon', 'body', 60, 170),
    joint('fire', 'body', 70, 170),
    joint('hit', 'body', 0, 165),
  ],
  loose: [
    { bone: 'feelers', length: 50, angle: 70, spring: 220, limit: 26, wind: 0.6 },
    { bone: 'lamp', length: 60, angle: -100, spring: 160, limit: 26, wind: 0.4 },
  ],
  solve: flying,
  manner: { lunge: 100, beats: 3.2, height: 90, shoots: true, pace: 0.6 },
  bite: [90, 60, 40, 70],
  shadow: 56,
  light: '#ffd24a',
  draw(rig) {
    const wing = (color: string, spot: string) =>
      shape(
        'M0 -190 Q-40 -290 -130 -284 Q-168 -262 -146 -214 Q-120 -182 -66 -176 Q-134 -160 -126 -116 Q-108 -84 -64 -104 Q-20 -132 0 -180Z',
        color,
      ) +
      disc(-108, -240, 20, spot, 5) +
      disc(-108, -240, 8, '#fff6d8', 0) +
      disc(-92, -126, 12, spot, 5);
    rig.slot('wing2', 'wing2').picture('wing2', `<g transform="translate(26 -6)">${wing('#b79a78', '#e0a23c')}</g>`);
    rig
      .slot('lamp', 'lamp')
      .picture(
        'lamp',
        shape('M-44 -134 Q-50 -90 -34 -66 Q-18 -54 -4 -70 Q8 -98 0 -134Z', '#ffd24a') +
          stroke('M-46 -112 Q-22 -102 2 -112 M-42 -90 Q-20 -80 -2 -90', '#e0922e', 7),
      );
    rig
      .slot('body', 'body')
      .picture(
        'body',
        oval(2, -166, 42, 44, '#efe2c8') +
          stroke('M-20 -184 L-12 -170 M2 -190 L6 -176 M20 -158 L10 -148', '#cbb48c', 5),
      );
    // The roots start inside the head's disc, which is painted next and hides them.
    rig
      .slot('feelers', 'feelers')
      .picture(
        'feelers',
        rod('M22 -234 Q26 -276 58 -288 M46 -232 Q62 -262 92 -262', '#8a6a48', 6, 5) +
          disc(60, -289, 7, '#ffd24a', 5) +
          disc(94, -262, 7, '#ffd24a', 5),
      );
    rig.slot('head', 'head').picture('head', disc(34, -206, 38, '#efe2c8'));
    rig.slot('mouth', 'mouth').picture('mouth', stroke('M42 -186 Q52 -178 62 -186', ink, 5));
    addEyes(rig, 'head', [
      [26, 212, 16],
      [58, 212, 14],
    ]);
    rig.slot('wing', 'wing').picture('wing', wing('#e8d3ae', '#ff9d3c'));
  },
};

/**
 * Each row is x, height and size. The row number names the bones, such as `bee0` and `wings0`, and
 * so ties joints, poses and pictures together.
 */
const bees = [
  [0, 150, 1.25],
  [-74, 196, 0.95],
  [58, 212, 0.85],
  [-46, 96, 0.8],
  [66, 108, 0.95],
] as const;

/** Five bees with one mind. */
export const swarm: Beast = {
  joints: [
    joint('root', null),
    joint('body', 'root', 0, 150),
    joint('head', 'body', 0, 150),
    ...bees.flatMap(([x, y], i) => [joint(`bee${i}`, 'body', x, y), joint(`wings${i}`, `bee${i}`, x, y + 16)]),
    joint('weapon', 'body', 60, 150),
    joint('fire', 'body', 90, 150),
    joint('hit', 'body', 0, 150),
  ],
  solve: ({ x, y, lean, flap, jaw, thrust, tall }) => ({
    body: { x, y, turn: lean * 0.4 },
    ...Object.fromEntries(
      bees.flatMap(([homeX, homeY], i) => {
        // Each flies its own small round, and all close up to sting.
        const phase = (flap / 44) * (i % 2 ? 1 : -1);
        // How far the bees draw in on the point 0, 150: 0 leaves them at home, 1 would stack them
        // there. A full sting with thrust 1, jaw 1 and tall 1.08 gives 0.486, which moves the bee
        // at x -74 inwards by 36. The negative thrust of a wind-up counts as 0, and a squashed
        // stance pulls them in too.
        const close = Math.max(0, thrust) * 0.45 + jaw * 0.1 + (1 - tall) * 0.8;
        // With flap 44, bee 1 gets phase 1: 9 across, 4 up, wings at 1.05. Bee 0 gets phase -1: 7
        // back, 5 down, wings at 0.25. Later rows swing wider but less high.
        return [
          [
            `bee${i}`,
            { x: phase * (7 + i * 2) - homeX * close, y: phase * (5 - i) - (homeY - 150) * close, turn: phase * 9 },
          ],
          [`wings${i}`, { scaleY: 0.65 + phase * 0.4 }],
        ];
      }),
    ),
  }),
  manner: { lunge: 110, beats: 4, height: 100, pace: 0.5 },
  bite: [90, 70, 60, 80],
  shadow: 60,
  draw(rig) {
    bees.forEach(([x, y, size], i) => {
      // Each bee is drawn about its own middle and then placed. Joint heights go up while SVG's y
      // goes down, hence the minus.
      const put = (svg: string) => `<g transform="translate(${x} ${-y}) scale(${size})">${svg}</g>`;
      const trunk = 'M-34 0 Q-30 -22 0 -22 Q30 -22 32 0 Q30 22 0 22 Q-30 22 -34 0Z';
      rig
        .slot(`wings${i}`, `wings${i}`)
        .picture(
          `wings${i}`,
          put(`<g opacity=".85">${oval(-10, -30, 12, 20, '#e4f6ff', 4)}${oval(8, -32, 11, 19, '#ffffff', 4)}</g>`),
        );
      // The stripes run to 26 either way, past the trunk's 22, and are clipped back to its edge.
      rig
        .slot(`bee${i}`, `bee${i}`)
        .picture(
          `bee${i}`,
          put(
            shape('M-30 -5 L-46 0 L-30 5Z', ink, 3) +
              shape(trunk, '#ffc62e', 0) +
              within(
                trunk,
                stroke('M-16 -26 V26 M4 -26 V26', ink, 9) +
                  `<path d="M-40 8 H40 V30 H-40Z" fill="${darker('#ffc62e')}" opacity=".45"/>`,
              ) +
              `<path d="${trunk}" fill="none"${outline(5.5)}/>` +
              disc(20, -5, 9, '#ffffff', 4) +
              disc(23, -4, 4, ink, 0) +
              stroke('M12 -22 Q18 -34 26 -34', ink, 4) +
              stroke('M-14 -14 Q-4 -18 4 -17', lighter('#ffc62e', 0.7), 4),
          ),
        );
    });
  },
};
