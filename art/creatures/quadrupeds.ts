/*
 * Builds a four-legged beast from a coat: colours, ear shape, and the lengths of snout and tail.
 * Both lengths feed the joints as well as the drawing, so muzzle, weapon point and tail bend stay
 * matched when they change. The solver lets the body sink and lean, then corrects the legs for it,
 * since they hang from the body. Far legs and tail are drawn first, then the body, the near legs
 * and the head.
 */
import { darker, disc, ink, lighter, outline, oval, shape, stroke, within } from '../rig/ink';
import { type Pull, ramp } from '../rig/Rig';
import { addEyes, type Beast, joint } from './beast';

interface Coat {
  fur: string;
  belly: string;
  ears: 'pointed' | 'round';
  snout: number;
  tail: number;
  size?: number;
}

/**
 * The last number is a phase in steps of 100 degrees, added to `step`, so the far hind leg runs
 * 300 degrees ahead of the near one.
 */
const legs = [
  ['legB2', -58, 3],
  ['legF2', 56, 1],
  ['legB', -78, 0],
  ['legF', 36, 2],
] as const;

export function quadruped({ fur, belly, ears, snout, tail, size = 1 }: Coat): Beast {
  const trunk = 'M-112 -120 Q-108 -166 -50 -164 Q30 -172 72 -150 Q96 -118 70 -88 Q-10 -60 -84 -76 Q-112 -88 -112 -120Z';
  const tip = 92 + snout;
  return {
    size,
    joints: [
      joint('root', null),
      joint('body', 'root', 0, 110),
      joint('tail1', 'body', -104, 130),
      joint('tail2', 'tail1', -104 - tail * 0.5, 140),
      ...legs.map(([name, x]) => joint(name, 'body', x, 84)),
      joint('head', 'body', 62, 150),
      joint('mouth', 'head', 84, 156),
      joint('weapon', 'head', tip, 160),
      joint('fire', 'head', tip, 160),
      joint('hit', 'body', 0, 120),
    ],
    loose: [
      { bone: 'tail1', length: 50, angle: 165, spring: 220, limit: 40, wind: 0.4 },
      { bone: 'tail2', length: 50, angle: 165, spring: 150, limit: 40, wind: 0.3 },
    ],
    // At `tall` 0.8 the body drops 12 and scales to 0.9. The legs divide that drop by 110, the
    // height of the body joint, and shorten to 0.89; from a drop of 44 they stay at 0.6. The head
    // takes back half the lean it inherits.
    solve: ({ x, y, lean, tall, head, jaw, step, stride, claw }) => ({
      body: { x, y: y - (1 - tall) * 60, turn: lean, scaleY: 1 - (1 - tall) * 0.5 },
      head: { turn: head - lean * 0.5 },
      mouth: { turn: -jaw * 34 },
      ...Object.fromEntries(
        legs.map(([name, , phase]) => {
          const swing = Math.sin(((step + phase * 100) * Math.PI) / 180) * stride;
          // Only the near front leg paws: a claw of 70 adds a turn of 49.
          const raised = name === 'legF' ? claw * 0.7 : 0;
          // Legs stay on the ground while the body leans and sinks.
          return [name, { turn: swing + raised - lean, scaleY: Math.max(0.6, 1 + (y - (1 - tall) * 60) / 110) }];
        }),
      ),
    }),
    manner: { lunge: 104, pace: 0.46 },
    bite: [50, 50, 70, 70],
    shadow: 108,
    draw(rig) {
      const leg = (name: string, x: number, color: string) =>
        rig
          .slot(name, name)
          .picture(
            name,
            shape(
              `M${x - 17} -104 L${x + 17} -104 L${x + 13} -20 Q${x + 30} -16 ${x + 26} 0 L${x - 15} 0 L${x - 14} -30Z`,
              color,
            ),
          );
      leg('legB2', -58, darker(fur, 0.3));
      leg('legF2', 56, darker(fur, 0.3));
      const tailPull = (x: number): Pull => {
        // For a tail of 100 the bend runs from x -129 to -184, around the `tail2` joint at -154.
        // The limits go downwards because the tail points left, so its tip belongs to `tail2`.
        const end = ramp(-104 - tail * 0.25, -104 - tail * 0.8, x);
        return [
          ['tail1', 1 - end],
          ['tail2', end],
        ];
      };
      rig
        .slot('tail', 'tail1')
        .cloth(
          'tail',
          shape(`M-92 -146 Q${-110 - tail * 0.6} -176 ${-104 - tail} -152 Q${-110 - tail * 0.5} -112 -92 -116Z`, fur) +
            stroke(`M${-90 - tail} -154 Q${-100 - tail * 0.5} -150 -110 -140`, lighter(fur, 0.3), 7),
          tailPull,
          { columns: 5, rows: 1 },
        );
      rig
        .slot('body', 'body')
        .picture(
          'body',
          shape(trunk, fur, 0) +
            within(
              trunk,
              `<path d="M-130 -92 Q0 -110 110 -100 V-40 H-130Z" fill="${belly}"/>` +
                stroke('M-80 -154 L-70 -140 M-50 -158 L-42 -142 M-18 -160 L-10 -146', darker(fur), 6),
            ) +
            `<path d="${trunk}" fill="none"${outline(7)}/>`,
        );
      leg('legB', -78, fur);
      leg('legF', 36, fur);
      // Lies under the muzzle, which covers its top edge, so just the lower rim shows until the
      // jaw turns it down.
      rig
        .slot('chin', 'mouth')
        .picture('chin', shape(`M66 -168 L${tip - 8} -164 Q${tip - 14} -140 74 -140Z`, belly, 6));
      const ear =
        ears === 'pointed'
          ? (x: number) =>
              shape(`M${x - 20} -226 L${x - 6} -284 L${x + 24} -236Z`, fur) +
              shape(`M${x - 6} -238 L${x - 1} -264 L${x + 12} -240Z`, belly, 0)
          : (x: number) => disc(x, -240, 21, fur) + disc(x, -238, 10, belly, 0);
      // Ears come first, so that the oval of the skull covers their bases.
      rig
        .slot('head', 'head')
        .picture(
          'head',
          ear(22) +
            ear(70) +
            oval(52, -192, 62, 54, fur) +
            shape(`M72 -204 Q${tip - 6} -206 ${tip} -180 Q${tip - 2} -156 78 -156 Q62 -176 72 -204Z`, belly, 6) +
            oval(tip - 4, -190, 12, 9, ink, 0) +
            stroke('M2 -178 L-10 -168 M6 -166 L-4 -154', darker(fur), 5),
        );
      addEyes(rig, 'head', [
        [38, 208, 17],
        [74, 212, 14],
      ]);
    },
  };
}
