/*
 * Builds a crab: a list of joints, a solver that turns one stance into bone poses, and a draw step
 * that hangs pictures on those bones. The leg table feeds all three by index, so bone, pose and
 * slot share the names `leg0` to `leg5`. Slots are added from back to front, which puts the left
 * claw behind the shell and the right one before it.
 */
import { darker, disc, lighter, outline, oval, rod, shape, stroke, within } from '../rig/ink';
import { ramp } from '../rig/Rig';
import { addEyes, type Beast, joint } from './beast';

const shell = 'M-104 -70 Q-96 -142 0 -146 Q96 -142 104 -70 Q80 -26 0 -24 Q-80 -26 -104 -70Z';
/**
 * Each row holds x, the side the leg points to, and its phase in steps of 120 degrees. Phases 0
 * and 3 both land on a full round, so legs 0 and 4 swing together, as do 2 and 3, and 1 and 5.
 */
const legs = [
  [-86, -1, 0],
  [-66, -1, 2],
  [-44, -1, 4],
  [44, 1, 1],
  [66, 1, 3],
  [86, 1, 5],
] as const;

/** Walks sideways into trouble; `stony` ones carry a rock for a shell. */
export function crab(color: string, { stony = false, size = 1 } = {}): Beast {
  return {
    size,
    joints: [
      joint('root', null),
      joint('body', 'root', 0, 40),
      joint('head', 'body', 0, 110),
      joint('stalks', 'head', 14, 134),
      ...legs.map(([x], i) => joint(`leg${i}`, 'root', x, 46)),
      joint('arm', 'body', 84, 92),
      joint('weapon', 'arm', 132, 104),
      joint('pincer', 'weapon', 140, 104),
      joint('arm2', 'body', -84, 92),
      joint('pincer2', 'arm2', -132, 104),
      joint('fire', 'head', 40, 90),
      joint('hit', 'body', 0, 90),
    ],
    loose: [{ bone: 'stalks', length: 40, angle: 90, spring: 320, limit: 16, wind: 0.3 }],
    // Legs hang from the root, so they need the body's x and y themselves; y is held at 0 or more,
    // so a dip lowers the shell but not the feet. Width goes by one over the square root of
    // height: a `tall` of 0.81 gives 1.11. `tall` must stay above 0.
    solve: ({ x, y, lean, tall, head, jaw, step, stride, claw, thrust, claw2 }) => ({
      body: { x, y, turn: lean * 0.6, scaleY: tall, scaleX: 1 / Math.sqrt(tall) },
      head: { turn: head * 0.4 },
      ...Object.fromEntries(
        legs.map(([, , phase], i) => [
          `leg${i}`,
          { x, y: Math.max(0, y), turn: Math.sin(((step + phase * 120) * Math.PI) / 180) * stride * 0.7 },
        ]),
      ),
      arm: { turn: claw * 0.7, x: thrust * 46 },
      pincer: { turn: 6 + jaw * 34 },
      arm2: { turn: -claw2 * 0.6 },
      pincer2: { turn: -6 - jaw * 30 },
    }),
    manner: { lunge: 84, pace: 0.5 },
    bite: [86, 50, 60, 50],
    shadow: 116,
    draw(rig) {
      legs.forEach(([x, side], i) => {
        rig
          .slot(`leg${i}`, `leg${i}`)
          .picture(`leg${i}`, rod(`M${x} -48 L${x + side * 34} -44 L${x + side * 42} -4`, darker(color, 0.12), 11, 6));
      });
      // Drawn about its own hinge, then mirrored by `side` and moved to x, so one path serves both
      // claws. The right one rides on `weapon`, the left one straight on `arm2`.
      const claw = (x: number, side: 1 | -1, slot: string) => {
        const flip = (svg: string) => `<g transform="translate(${x} -104) scale(${side} 1)">${svg}</g>`;
        rig
          .slot(slot, slot === 'claw' ? 'weapon' : 'arm2')
          .picture(
            slot,
            flip(
              shape('M-34 10 Q-20 -38 26 -42 Q64 -40 72 -6 Q50 -20 30 -8 Q20 2 24 14 Q-4 30 -34 10Z', color) +
                stroke('M-12 -14 Q2 -30 26 -31', lighter(color, 0.5), 6),
            ),
          );
        // Turns `claw2` into `pincer2`, which has to be a joint name as well as a slot.
        const pincer = slot.replace('claw', 'pincer');
        rig
          .slot(pincer, pincer)
          .picture(pincer, flip(shape('M6 12 Q30 -6 68 4 Q60 34 24 34 Q0 32 6 12Z', lighter(color, 0.14))));
      };
      const arm = (slot: string, side: 1 | -1) =>
        rig
          .slot(slot, slot)
          .picture(slot, rod(`M${side * 80} -88 Q${side * 108} -80 ${side * 124} -100`, darker(color, 0.1), 18, 6));
      arm('arm2', -1);
      claw(-132, -1, 'claw2');
      const shades =
        `<path d="M30 -170 H130 V0 H-20 Q60 -60 30 -170Z" fill="${darker(color, 0.2)}"/><path d="M-130 -60 Q0 10 130 -60 V0 H-130Z" fill="${lighter(color, 0.32)}"/>` +
        (stony ? '' : disc(-62, -112, 9, lighter(color, 0.3), 0) + disc(-40, -126, 5, lighter(color, 0.3), 0));
      rig
        .slot('body', 'body')
        .picture(
          'body',
          (stony
            ? shape('M-92 -110 L-70 -176 L-24 -202 L34 -196 L78 -160 L96 -108 Q0 -86 -92 -110Z', '#8d8a86') +
              stroke('M-70 -176 L-30 -150 L-24 -202 M34 -196 L40 -150 L78 -160', '#65625f', 5) +
              shape('M-52 -170 Q-30 -188 -12 -172 Q-26 -158 -52 -170Z', '#7fb25a', 4)
            : '') +
            shape(shell, color, 0) +
            within(shell, shades) +
            `<path d="${shell}" fill="none"${outline(7)}/>`,
        );
      rig.slot('mouth', 'head').picture('mouth', stroke('M0 -72 Q26 -58 52 -72', '#241b2f', 6));
      // Roots at height 130 stay with the head and tips at 165 follow the springy bone; the two
      // weights add up to 1.
      rig.slot('stalks', 'head').cloth(
        'stalks',
        rod('M-4 -128 L-8 -166 M44 -128 L50 -164', color, 10, 6) + oval(20, -130, 1, 1, color, 0),
        (_x, y) => [
          ['head', 1 - ramp(130, 165, y)],
          ['stalks', ramp(130, 165, y)],
        ],
        { rows: 3 },
      );
      addEyes(rig, 'stalks', [
        [-8, 176, 21],
        [52, 174, 19],
      ]);
      arm('arm', 1);
      claw(132, 1, 'claw');
    },
  };
}
