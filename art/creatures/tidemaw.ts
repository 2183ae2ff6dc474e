/*
 * Builds one large sea beast whose body is a bending cloth, not a stiff picture. The solver cuts
 * down the stance, so it moves heavily, while tail, back and lure get no pose there and are left
 * to their springs. The head hangs from the springy back, and the lamp and its halo from the joint
 * `fire` at the end of the lure. Slots are added from back to front, from the tail to the lamp.
 */
import { darker, disc, glow, ink, lighter, outline, oval, rod, shape, stroke, within } from '../rig/ink';
import { ramp } from '../rig/Rig';
import { addEyes, type Beast, joint } from './beast';

const skin = '#4f5c8c';
const belly = '#b9c7de';
const trunk =
  'M-196 -30 Q-214 -140 -150 -210 Q-96 -262 -10 -258 Q84 -262 130 -206 Q168 -158 164 -110 Q196 -70 176 -26 Q150 8 90 4 L-130 4 Q-184 6 -196 -30Z';

/** The guild's boss: half whale, half toad, with a lamp to lure the curious. Drawn at its full size. */
export const tidemaw: Beast = {
  joints: [
    joint('root', null),
    joint('tail', 'root', -170, 50),
    joint('body', 'root', -10, 10),
    joint('back', 'body', -20, 130),
    joint('lure1', 'back', 20, 254),
    joint('lure2', 'lure1', 124, 322),
    joint('head', 'back', 40, 150),
    joint('mouth', 'head', 20, 128),
    joint('arm2', 'body', -30, 76),
    joint('arm', 'body', 96, 76),
    joint('weapon', 'body', 130, 90),
    joint('fire', 'lure2', 206, 276),
    joint('hit', 'body', 20, 120),
  ],
  loose: [
    { bone: 'lure1', length: 124, angle: 33, spring: 150, limit: 40, follow: 0.8 },
    { bone: 'lure2', length: 94, angle: -29, spring: 90, limit: 50, follow: 0.4 },
    { bone: 'tail', length: 90, angle: 165, spring: 110, limit: 30 },
    { bone: 'back', length: 130, angle: 90, spring: 150, limit: 12, follow: 0.7 },
  ],
  // A lunge of 96 moves the body just 52.8. The mouth is drawn open and squashed to 0.34 of its
  // height when shut, reaching 1.14 at jaw 1. In a run the arms take the same swing with opposite
  // signs, so one goes ahead as the other goes back; with stride 34 that is 20.4 at most.
  solve: ({ x, y, lean, tall, head, jaw, claw, thrust, claw2, step, stride }) => ({
    body: { x: x * 0.55, y: y * 0.4, turn: lean * 0.5, scaleY: tall, scaleX: 1 / Math.sqrt(tall) },
    head: { turn: head * 0.3 },
    mouth: { scaleY: 0.34 + jaw * 0.8, scaleX: 1 + jaw * 0.06 },
    arm: { turn: claw * 0.9 + Math.sin((step * Math.PI) / 180) * stride * 0.6, x: thrust * 30 },
    arm2: { turn: claw2 * 0.7 - Math.sin((step * Math.PI) / 180) * stride * 0.6 },
  }),
  manner: { lunge: 96, pace: 1.1 },
  bite: [110, 90, 180, 80],
  shadow: 196,
  light: '#fff2a0',
  draw(rig) {
    const sharp = { sharpness: 1.35 };
    rig
      .slot('tail', 'tail')
      .picture(
        'tail',
        shape(
          'M-150 -74 Q-220 -70 -246 -120 Q-262 -150 -298 -152 Q-290 -112 -262 -92 Q-296 -82 -300 -44 Q-262 -44 -238 -64 Q-196 -24 -140 -20Z',
          darker(skin, 0.15),
        ),
        sharp,
      );
    const arm = (x: number, color: string) =>
      shape(
        `M${x - 28} -98 Q${x + 8} -116 ${x + 30} -84 Q${x + 52} -40 ${x + 70} -14 Q${x + 72} 4 ${x + 46} 2 L${x - 4} 2 Q${x - 26} -30 ${x - 28} -98Z`,
        color,
      ) +
      [8, 28, 48].map((dx) => shape(`M${x + dx - 7} 4 L${x + dx + 6} -14 L${x + dx + 14} 5Z`, '#f4efe2', 5)).join('');
    rig.slot('arm2', 'arm2').picture('arm2', arm(-60, darker(skin, 0.3)), sharp);
    const inner =
      `<path d="M-240 -54 Q-40 -96 30 -86 Q120 -82 220 -108 V40 H-240Z" fill="${belly}"/>` +
      stroke(
        'M-60 -66 Q-40 -30 -54 10 M-10 -72 Q4 -30 -6 10 M44 -72 Q58 -30 50 10 M98 -72 Q112 -34 104 10',
        darker(belly, 0.18),
        6,
      ) +
      `<path d="M-240 -300 H-120 Q-190 -160 -170 40 H-240Z" fill="${darker(skin, 0.25)}"/>` +
      [
        [-130, -176, 20],
        [-92, -214, 13],
        [-150, -120, 13],
        [-60, -190, 10],
        [-100, -140, 9],
      ]
        .map(([x, y, r]) => disc(x!, y!, r!, lighter(skin, 0.16), 4))
        .join('');
    // Up to height 50 the cloth follows `body`, from 220 it follows `back`, and in between it
    // blends, so the top can sway while the base keeps its place. The bend runs upwards, hence
    // more rows than columns.
    rig.slot('body', 'body').cloth(
      'body',
      shape(trunk, skin, 0) +
        within(trunk, inner) +
        `<path d="${trunk}" fill="none"${outline(8)}/>` +
        stroke('M-110 -232 Q-60 -252 0 -246', lighter(skin, 0.45), 9),
      (_x, y) => [
        ['body', 1 - ramp(50, 220, y)],
        ['back', ramp(50, 220, y)],
      ],
      { columns: 3, rows: 6, ...sharp },
    );
    // The teeth are part of the mouth picture, so they flatten with it when the jaw shuts. The
    // distance from the middle tooth curves the row: its tip is at y -98, the outer two at -96.
    const teeth = [-34, 2, 40, 78, 114]
      .map((x, i) =>
        shape(
          `M${x - 13} ${-126 + Math.abs(i - 2) * 2} L${x + 1} ${-98 + Math.abs(i - 2)} L${x + 14} -126Z`,
          '#fffbee',
          5,
        ),
      )
      .join('');
    rig
      .slot('mouth', 'mouth')
      .picture(
        'mouth',
        shape('M-64 -138 Q46 -118 158 -142 Q166 -60 96 -34 Q40 -20 -14 -40 Q-64 -66 -64 -138Z', '#571b3c') +
          oval(50, -52, 52, 18, '#e06a88', 5) +
          teeth,
        sharp,
      );
    // These mounds in skin colour sit behind the eyes, so they go in before `addEyes`; both ride
    // on `head` and keep together.
    rig
      .slot('brows', 'head')
      .picture(
        'brows',
        shape(
          'M-14 -238 Q20 -270 62 -246 Q60 -222 24 -214 Q-6 -214 -14 -238Z M84 -240 Q116 -262 146 -232 Q142 -210 112 -208 Q86 -212 84 -240Z',
          skin,
          7,
        ),
        sharp,
      );
    addEyes(rig, 'head', [
      [26, 222, 30],
      [114, 218, 25],
    ]);
    rig.slot('arm', 'arm').picture('arm', arm(96, skin), sharp);
    // Path, joints and loose lengths trace one line: from `lure2` to `fire` is 82 across and 46
    // down, which gives the length 94 and angle -29 set above. Move one and the others must
    // follow. The blend from 90 to 160 lies around `lure2` at x 124.
    rig.slot('lure', 'lure1').cloth(
      'lure',
      rod('M20 -254 Q60 -330 126 -324 Q190 -322 204 -286', darker(skin, 0.1), 10, 6),
      (x) => [
        ['lure1', 1 - ramp(90, 160, x)],
        ['lure2', ramp(90, 160, x)],
      ],
      { columns: 6, rows: 1, ...sharp },
    );
    rig
      .slot('halo', 'fire', 'halo', { blend: 'additive' })
      .picture('halo', `<g opacity=".7">${glow(206, -262, 74, '#ffe27a')}</g>`, { sharpness: 0.5 });
    // Each bar is stroked 10 wide in ink, then 5 wide in gold, which leaves an edge of 2.5 on
    // either side.
    rig
      .slot('lamp', 'fire')
      .picture(
        'lamp',
        shape('M186 -282 H226 L234 -242 Q206 -226 178 -242Z', '#ffe680') +
          stroke('M182 -284 H230 M178 -240 H234', ink, 10) +
          stroke('M182 -284 H230 M178 -240 H234', '#f2b63c', 5),
        sharp,
      );
  },
};
