/*
 * Draws and animates the skeletons of the main screen and the glow behind rewards. Each builder
 * makes its own Rig, places bones, hangs slots with SVG pictures on them and hands named
 * animations to rig.build; the recipe at the end collects the results. Bones count y upwards and
 * drawings downwards in one shared space, so most pictures are drawn around 0 0 or in place and
 * then moved to the negated y of their bone. Animations refer to bones, slots and pictures by
 * plain strings, so a renamed one must be changed in both places.
 */
import type { AnimationJson } from '../../src/engine/skeleton/format';
import { around, cream, down, emoji, gold, rounded, spot } from '../draw/paint';
import type { Recipe } from '../pipeline/recipe';
import { animate, type Keys } from '../rig/acts';
import { darker, disc, ink, lighter, moved, shape, stroke } from '../rig/ink';
import { Rig } from '../rig/Rig';

/** Beams around the middle, for everything that is worth a look. */
function rays(radius: number, color: string, count = 12): string {
  // Each beam is a wedge from the middle to the rim, a fifth of the radius wide at its end. Ten
  // beams of radius 110 are 22 wide and stand 36 degrees apart. Callers that loop a turn rely on
  // this spacing: a turn by a whole number of beams looks the same as no turn.
  const beams = Array.from(
    { length: count },
    (_, i) =>
      `<path d="M0 0 L${-radius * 0.1} ${-radius} H${radius * 0.1}Z" transform="rotate(${(i * 360) / count})"/>`,
  ).join('');
  // With userSpaceOnUse all beams share one gradient centred on 0 0. Without it the gradient would
  // be fitted to the bounding box of each beam, and the light would no longer fade from the middle
  // outwards.
  return around(
    [
      [color, 0.95],
      [color, 0.4],
      [color, 0],
    ],
    (fill) => `<g fill="${fill}">${beams}</g>`,
    `gradientUnits="userSpaceOnUse" cx="0" cy="0" r="${radius}"`,
  );
}

/**
 * Overshoots to 1.12, dips to 0.96 and settles on 1 at 0.44. The other tracks of the show
 * animations also end at 0.44, so a change here has to be matched there.
 */
const popIn: Keys = [
  [0, 0.2],
  [0.22, 1.12],
  [0.34, 0.96],
  [0.44, 1],
];

/**
 * The position in this list gives the mood its number, counted from 1: the first entry becomes
 * plate1, show_1 and loop_1. Reordering the entries changes which colour each animation shows.
 */
const moods = [
  { color: '#f5912a', sign: '' },
  { color: '#3fa6e8', sign: emoji('money-bag', 0, 0, 62, 3.5) },
  { color: '#d9423f', sign: emoji('crown', 0, 0, 66, 3.5) },
  { color: '#56b948', sign: '' },
];

/** The button that invites to the next battle: breathing, its swords clashing, a light that runs over it. */
function fightButton() {
  const rig = new Rig();
  rig.bone('root', null).bone('glow', 'root').bone('button', 'root').bone('shine', 'button', -190, 0);
  rig.bone('left', 'button', -8, 14).bone('right', 'button', 8, 14).bone('extra', 'button', 104, 44);
  rig.bone('bone_node', 'button', 0, 4);
  rig.slot('glow', 'glow').picture('glow', spot(0, 0, 200, 110, '#ffe28a', 0.9), { sharpness: 0.5 });
  rig.slot('plate', 'button', 'plate1');
  moods.forEach(({ color }, i) => {
    const face = [lighter(color, 0.45), color, darker(color, 0.12)];
    // Three stacked layers make the button look thick. The dark layer is 112 high and the coloured
    // face only 100 from the same top, so a strip of 12 stays visible along the bottom as the side
    // of the button.
    rig.picture(
      'plate',
      rounded(-148, -58, 296, 124, 54, ink) +
        rounded(-142, -52, 284, 112, 49, darker(color, 0.4)) +
        down(face, (fill) => rounded(-142, -52, 284, 100, 49, fill)) +
        rounded(-126, -46, 252, 34, 17, '#fff', ' opacity=".32"') +
        rounded(-136, -46, 272, 88, 43, 'none', ' stroke="#fff3c9" stroke-width="3" opacity=".7"'),
      { name: `plate${i + 1}` },
    );
  });
  // Draws one upright sword and leans it by side * 50, so -1 and 1 give a mirrored pair that
  // crosses over the button. The calls below then shift each sword onto its own bone, at -8 and 8.
  const blade = (side: number) =>
    moved(
      shape('M-9 30 L-11 -62 L0 -82 L11 -62 L9 30Z', '#e9eef7', 6) +
        `<path d="M0 -76 L10 -61 L8 30 H0Z" fill="#b9c5da"/>` +
        shape('M-30 26 H30 V40 H-30Z', gold, 6) +
        shape('M-7 40 H7 V66 H-7Z', '#8a5a34', 6) +
        disc(0, 70, 9, '#ff6a4d', 5),
      0,
      8,
      side * 50,
      1.12,
    );
  rig.slot('blade1', 'left').picture('blade1', moved(blade(-1), -8, -14));
  rig.slot('blade2', 'right').picture('blade2', moved(blade(1), 8, -14));
  rig.slot('extra', 'extra', null);
  // A mood without a sign adds no picture to the extra slot. The same test in showsOf yields null
  // for it, and the two must agree, or an animation would ask for a picture that was never drawn.
  moods.forEach(({ sign }, i) => {
    if (sign) rig.picture('extra', moved(sign, 104, -44), { name: `extra${i + 1}` });
  });
  rig
    .slot('shine', 'shine')
    .picture('shine', moved('<path d="M-14 -44 H16 L-4 44 H-34Z" fill="#fff" opacity=".5"/>', -190, 0), {
      sharpness: 0.5,
    });

  // Names what each slot shows in a mood; mood counts from 1, hence mood - 1 for the list. For
  // mood 4 both swords are set to null as well, while for the others the spread of false adds
  // nothing.
  const showsOf = (mood: number) => ({
    plate: `plate${mood}`,
    extra: moods[mood - 1]!.sign ? `extra${mood}` : null,
    ...(mood === 4 && { blade1: null, blade2: null }),
  });
  const animations: Record<string, AnimationJson> = {};
  // These numbers are written out by hand and must match the length of moods. The non-null mark in
  // showsOf silences the compiler, so a number beyond the list would fail only when the recipe
  // runs.
  for (const mood of [1, 2, 3, 4]) {
    // The entrance ends where the loop of the same mood starts: button size 1, swords at 0, glow
    // at 0.6 and shine at 0. Changing one of these end values without its partner would make a
    // visible jump.
    animations[`show_${mood}`] = animate({
      bones: {
        button: { size: popIn },
        left: {
          turn: [
            [0, 50],
            [0.3, -6],
            [0.44, 0],
          ],
        },
        right: {
          turn: [
            [0, -50],
            [0.3, 6],
            [0.44, 0],
          ],
        },
      },
      fades: {
        glow: [
          [0, 0],
          [0.44, 0.6],
        ],
        shine: [
          [0, 0],
          [0.44, 0],
        ],
      },
      shows: showsOf(mood),
    });
    // One round lasts 3.2 seconds and staggers its events: the light crosses first, the swords
    // clash between 1.5 and 2.05. The shine bone rests at -190, so its offsets 60 to 330 carry it
    // from -130 to 140, inside the plate that spans -148 to 148. It is visible only between 0.55
    // and 1.15, so its jump back at the restart goes unseen.
    animations[`loop_${mood}`] = animate({
      bones: {
        button: {
          size: [
            [0, 1],
            [0.8, 1.035],
            [1.6, 1],
            [2.4, 1.035],
            [3.2, 1],
          ],
        },
        glow: {
          size: [
            [0, 1],
            [0.8, 1.1],
            [1.6, 1],
            [2.4, 1.1],
            [3.2, 1],
          ],
        },
        left: {
          turn: [
            [0, 0],
            [1.5, 0],
            [1.72, 13],
            [1.86, -5],
            [2.05, 0],
            [3.2, 0],
          ],
        },
        right: {
          turn: [
            [0, 0],
            [1.5, 0],
            [1.72, -13],
            [1.86, 5],
            [2.05, 0],
            [3.2, 0],
          ],
        },
        extra: {
          turn: [
            [0, -5],
            [0.8, 5],
            [1.6, -5],
            [2.4, 5],
            [3.2, -5],
          ],
        },
        shine: {
          x: [
            [0, 60],
            [0.5, 60],
            [1.2, 330],
            [3.2, 330],
          ],
        },
      },
      fades: {
        glow: [
          [0, 0.6],
          [0.8, 1],
          [1.6, 0.6],
          [2.4, 1],
          [3.2, 0.6],
        ],
        shine: [
          [0, 0],
          [0.55, 0],
          [0.7, 1],
          [1, 1],
          [1.15, 0],
          [3.2, 0],
        ],
      },
      shows: showsOf(mood),
    });
  }
  return rig.build('spine/windows/main/fight', animations);
}

/** The chest of the patrol: it hops a little, and overflows when it is full. */
function idleChest() {
  const rig = new Rig();
  // The lid hangs on a bone at its left end, -58, 52, so turning that bone opens it like a hinge.
  // As a child of box it also rides along with the hop.
  rig
    .bone('root', null)
    .bone('rays', 'root', 0, 56)
    .bone('box', 'root')
    .bone('lid', 'box', -58, 52)
    .bone('coins', 'box', 0, 50);
  for (const [i, x] of [-34, 4, 36].entries()) rig.bone(`coin${i}`, 'root', x, 70);
  rig
    .slot('shadow', 'root')
    .picture('shadow', '<ellipse rx="70" ry="13" fill="#150d24" opacity=".4"/>', { sharpness: 0.5 });
  rig.slot('rays', 'rays', null).picture('rays', moved(rays(110, '#ffe28a', 10), 0, -56), { sharpness: 0.5 });
  const wood = '#b0703a';
  const coin = (x: number, y: number) => disc(x, y, 13, gold, 4.5) + disc(x, y, 6, '#fff0b8', 0);
  // The coins alternate between two heights, -62 for x -36 and 14, -70 for -12 and 38. With their
  // radius they reach up to about 85, which stays under the closed lid with its top at 100.
  rig
    .slot('inside', 'coins')
    .picture(
      'inside',
      shape('M-54 -46 H54 V-62 H-54Z', '#4a2c18', 5) +
        [-36, -12, 14, 38].map((x, i) => coin(x, -62 - (i % 2) * 8)).join(''),
    );
  rig
    .slot('lid', 'lid')
    .picture(
      'lid',
      down([lighter(wood, 0.3), wood], (fill) =>
        shape('M-60 -52 V-66 Q-58 -100 0 -100 Q58 -100 60 -66 V-52Z', fill, 6),
      ) +
        shape('M-42 -53 V-92 L-26 -97 V-53Z', gold, 5) +
        shape('M42 -53 V-92 L26 -97 V-53Z', gold, 5),
    );
  rig
    .slot('box', 'box')
    .picture(
      'box',
      down([wood, darker(wood, 0.2)], (fill) => shape('M-60 -54 H60 L54 0 H-54Z', fill, 6)) +
        shape('M-42 -54 H-26 L-25 0 H-39Z', gold, 5) +
        shape('M42 -54 H26 L25 0 H39Z', gold, 5) +
        shape('M-14 -60 H14 V-32 Q0 -22 -14 -32Z', '#ffe9a8', 5) +
        disc(0, -44, 4.5, ink, 0),
    );
  // placeOf gives y counted upwards, so it is negated for the drawing: coin0 at -34, 70 is drawn
  // at -34 -70. The slots start empty, and a coin appears only when an animation shows it.
  for (const i of [0, 1, 2]) {
    const { x, y } = rig.placeOf(`coin${i}`);
    rig.slot(`coin${i}`, `coin${i}`, null).picture(`coin${i}`, coin(x, -y));
  }
  // A hop of 9 is followed by a smaller one of 4. The last key holds 0 until 2.6 and matches the
  // end of the lid's track, which swings open by 9 during the same hop.
  const hop: Keys = [
    [0, 0],
    [1.6, 0],
    [1.75, 9],
    [1.9, 0],
    [2, 4],
    [2.1, 0],
    [2.6, 0],
  ];
  // Throws a coin in an arc of 0.7 seconds: sideways by way, up to 46 halfway, then down to 18
  // below where it began. The track has no key for the way back, so seen must have hidden the coin
  // by the end.
  const fly = (start: number, way: number) => ({
    x: [
      [0, 0],
      [start, 0],
      [start + 0.7, way],
    ] as Keys,
    y: [
      [0, 0],
      [start, 0],
      [start + 0.35, 46],
      [start + 0.7, -18],
    ] as Keys,
  });
  // Shows a coin just for its flight, fading it to 0 at start + 0.7, the moment fly ends. The last
  // key closes the round at 1.6, so start must stay below 0.9 to keep the times in order; the
  // latest coin starts at 0.85 and is gone at 1.55.
  const seen = (start: number): Keys => [
    [0, 0],
    [start, 0],
    [start + 0.06, 1],
    [start + 0.5, 1],
    [start + 0.7, 0],
    [1.6, 0],
  ];
  // Both loops set the rays and all three coins, so a switch from loop2 back to loop1 clears them.
  // In loop2 the rays turn by 72 degrees in 1.6 seconds, which is two of the ten beams at 36
  // degrees each, so the restart does not show.
  return rig.build('spine/windows/main/chest', {
    loop1: animate({
      bones: {
        box: { y: hop },
        lid: {
          turn: [
            [0, 0],
            [1.6, 0],
            [1.8, 9],
            [2, 0],
            [2.6, 0],
          ],
        },
      },
      shows: { rays: null, coin0: null, coin1: null, coin2: null },
    }),
    loop2: animate({
      bones: {
        rays: {
          turn: [
            [0, 0],
            [0.8, 36],
            [1.6, 72],
          ],
          size: [
            [0, 1],
            [0.8, 1.12],
            [1.6, 1],
          ],
        },
        box: {
          size: [
            [0, 1],
            [0.4, 1.04],
            [0.8, 1],
            [1.2, 1.04],
            [1.6, 1],
          ],
        },
        lid: {
          turn: [
            [0, 30],
            [0.4, 36],
            [0.8, 30],
            [1.2, 36],
            [1.6, 30],
          ],
        },
        coin0: fly(0, -50),
        coin1: fly(0.5, 14),
        coin2: fly(0.85, 52),
      },
      fades: { coin0: seen(0), coin1: seen(0.5), coin2: seen(0.85) },
      shows: { rays: 'rays', coin0: 'coin0', coin1: 'coin1', coin2: 'coin2' },
    }),
  });
}

/**
 * Fades in over 0.2 seconds and out over the last 0.3. The total must be longer than 0.5 or the
 * middle keys would run backwards; for 2.6 the fade out begins at 2.3.
 */
const held = (seconds: number): Keys => [
  [0, 0],
  [0.2, 1],
  [seconds - 0.3, 1],
  [seconds, 0],
];

/** A new feature: a lock falls open over a ribbon that carries the name. */
function unlock() {
  const seconds = 2.6;
  const rig = new Rig();
  rig.bone('root', null).bone('rays', 'root', 0, 60).bone('lock', 'root', 0, 60).bone('shackle', 'lock', -22, 86);
  // The label bone has the same place as the ribbon and is its child, so it stretches open
  // together with the band.
  rig.bone('ribbon', 'root', 0, -78).bone('node_label2', 'ribbon', 0, -78);
  rig.slot('rays', 'rays').picture('rays', moved(rays(230, '#ffe28a', 14), 0, -60), { sharpness: 0.5 });
  // The shackle is made before the lock so that its ends stay behind the body: they stop at -66,
  // and the top edge of the lock lies at -78. Its bone is near the left leg, so it swings open
  // around that side.
  rig
    .slot('shackle', 'shackle')
    .picture(
      'shackle',
      stroke('M-30 -66 V-104 A30 30 0 0 1 30 -104 V-66', ink, 30) +
        stroke('M-30 -66 V-104 A30 30 0 0 1 30 -104 V-66', '#d7deea', 17),
    );
  rig
    .slot('lock', 'lock')
    .picture(
      'lock',
      rounded(-62, -78, 124, 104, 24, ink) +
        down(['#ffe07a', '#f0951f'], (fill) => rounded(-55, -71, 110, 90, 18, fill)) +
        rounded(-47, -65, 94, 24, 11, '#fff', ' opacity=".4"') +
        shape('M-9 -26 A13 13 0 1 1 9 -26 L13 2 H-13Z', ink, 0),
    );
  rig.slot('ribbon', 'ribbon').picture('ribbon', ribbon('#7a52d6', 250, 78));
  // The steps follow one another: the lock pops in by 0.4, shakes from 0.42 to 0.65, and only then
  // does the shackle lift by 22 and tilt by 26. The ribbon unrolls from 0.45, overlapping the
  // opening. Each slot needs its own fade here, since lock and shackle are separate slots although
  // their bones are linked.
  return rig.build('spine/windows/main/unlock', {
    show: animate({
      bones: {
        rays: {
          turn: [
            [0, 0],
            [seconds, 70],
          ],
          size: [
            [0, 0.2],
            [0.5, 1],
            [seconds, 1.1],
          ],
        },
        lock: {
          size: [
            [0, 0.1],
            [0.25, 1.2],
            [0.4, 1],
            [0.62, 1],
            [0.72, 1.14],
            [0.85, 1],
          ],
          turn: [
            [0, 0],
            [0.42, 0],
            [0.47, -9],
            [0.53, 9],
            [0.59, -7],
            [0.65, 0],
          ],
        },
        shackle: {
          y: [
            [0, 0],
            [0.65, 0],
            [0.78, 22],
          ],
          turn: [
            [0, 0],
            [0.65, 0],
            [0.85, 26],
          ],
        },
        ribbon: {
          width: [
            [0, 0],
            [0.45, 0],
            [0.75, 1.08],
            [0.86, 1],
          ],
        },
      },
      fades: { rays: held(seconds), lock: held(seconds), shackle: held(seconds), ribbon: held(seconds) },
    }),
  });
}

/** A band with folded ends around x 0, its middle `y` below. */
function ribbon(color: string, half: number, y: number): string {
  // Side is -1 or 1 and mirrors the x values. With half at 250 an end starts at 220, 30 inside the
  // band, reaches out to 312 and is notched back to 284.
  const end = (side: number) =>
    shape(
      `M${side * (half - 30)} ${y - 20} L${side * (half + 62)} ${y - 14} L${side * (half + 34)} ${y + 14} L${side * (half + 62)} ${y + 44} L${side * (half - 30)} ${y + 44}Z`,
      darker(color, 0.35),
      6,
    );
  // Both ends come first so that the band covers their inner 30. They also hang 4 lower than the
  // band, which makes them look folded behind it.
  return (
    end(-1) +
    end(1) +
    down([lighter(color, 0.3), color], (fill) =>
      rounded(-half, y - 40, half * 2, 80, 16, fill, ` stroke="${ink}" stroke-width="6"`),
    ) +
    rounded(-half + 10, y - 32, half * 2 - 20, 20, 10, '#fff', ' opacity=".22"')
  );
}

/** A new level of the battle team: a shield between two wings of light, with room for the number. */
function levelUp() {
  const seconds = 2.4;
  const rig = new Rig();
  rig
    .bone('root', null)
    .bone('rays', 'root')
    .bone('badge', 'root')
    .bone('left', 'root', -60, 0)
    .bone('right', 'root', 60, 0);
  rig.slot('rays', 'rays').picture('rays', rays(250, '#9fe0ff', 14), { sharpness: 0.5 });
  // Builds three feathers that get shorter downwards, with tips at 210, 176 and 142. The list is
  // reversed before joining, so the longest, topmost feather is painted last and overlaps the
  // others. All of them start at x 60, the place of the wing's bone, so the width track unfolds a
  // wing from its root.
  const wing = (side: number) =>
    [0, 1, 2]
      .map((i) => {
        const y = -34 + i * 34;
        const end = 210 - i * 34;
        return shape(
          `M${side * 60} ${y} Q${side * end * 0.7} ${y - 52} ${side * end} ${y - 40} Q${side * end * 0.8} ${y + 12} ${side * 60} ${y + 26}Z`,
          i % 2 ? '#ffe9a8' : gold,
          6,
        );
      })
      .reverse()
      .join('');
  rig.slot('left', 'left').picture('left', wing(-1));
  rig.slot('right', 'right').picture('right', wing(1));
  rig
    .slot('badge', 'badge')
    .picture(
      'badge',
      shape('M0 -112 L92 -78 V10 Q88 78 0 116 Q-88 78 -92 10 V-78Z', ink, 4) +
        down(['#6fb4ff', '#3a5fc8'], (fill) => shape('M0 -102 L83 -71 V9 Q79 69 0 104 Q-79 69 -83 9 V-71Z', fill, 0)) +
        shape('M0 -84 L66 -60 V6 Q62 54 0 84 Q-62 54 -66 6 V-60Z', 'none', 0) +
        '<path d="M0 -84 L66 -60 V6 Q62 54 0 84 Q-62 54 -66 6 V-60Z" fill="none" stroke="#cfe6ff" stroke-width="5" opacity=".8"/>',
    );
  // The right wing uses these turns as they are and the left one negates them, so 14 on one side
  // meets -14 on the other. The beat ends at 4 and not at 0, because show is not built to close as
  // a loop.
  const beat: Keys = [
    [0, 0],
    [0.3, 0],
    [0.55, 14],
    [0.9, -4],
    [1.3, 8],
    [1.8, -2],
    [seconds, 4],
  ];
  // Only the rays fade out again; the badge and the wings have no fade and are still in view at
  // the end. The wings wait until 0.3, when the badge has already passed its largest size.
  return rig.build('spine/windows/main/level_up', {
    show: animate({
      bones: {
        rays: {
          turn: [
            [0, 0],
            [seconds, 60],
          ],
          size: [
            [0, 0.2],
            [0.5, 1],
            [seconds, 1.1],
          ],
        },
        badge: {
          size: [
            [0, 0.1],
            [0.26, 1.2],
            [0.4, 0.96],
            [0.5, 1],
          ],
        },
        left: {
          width: [
            [0, 0],
            [0.3, 0],
            [0.55, 1.1],
            [0.7, 1],
          ],
          turn: beat.map(([time, value]) => [time, -value]),
        },
        right: {
          width: [
            [0, 0],
            [0.3, 0],
            [0.55, 1.1],
            [0.7, 1],
          ],
          turn: beat,
        },
      },
      fades: { rays: held(seconds) },
    }),
  });
}

/** The title card of a chapter: a band that unrolls, darker and with sparks for the hard roads. */
function chapter() {
  const rig = new Rig();
  rig.bone('root', null).bone('band', 'root').bone('upper', 'root', 0, 104).bone('lower', 'root', 0, -104);
  rig.slot('band', 'band', 'calm');
  // The gradient id is the first colour without its hash, so two bands need different first
  // colours. The five stops run from clear through 0.92 to clear again, alternating the two
  // colours, which makes both ends of the band melt away.
  const band = (colors: readonly string[]) =>
    `<linearGradient id="${colors[0]!.slice(1)}">${[0, 1, 1, 1, 0]
      .map((alpha, i) => `<stop offset="${i / 4}" stop-color="${colors[i % 2]}" stop-opacity="${alpha * 0.92}"/>`)
      .join(
        '',
      )}</linearGradient><rect x="-375" y="-104" width="750" height="208" fill="url(#${colors[0]!.slice(1)})"/>`;
  rig.picture('band', band(['#3c2a78', '#5a3fae']), { name: 'calm', sharpness: 0.5 });
  rig.picture('band', band(['#5a1838', '#94284a']), { name: 'hard', sharpness: 0.5 });
  const line = `<path d="M-330 0 H-40 L0 -9 L40 0 H330 L40 3 L0 9 L-40 3Z" fill="${gold}"/>${disc(0, 0, 9, cream, 4)}`;
  rig.slot('upper', 'upper').picture('upper', moved(line, 0, -104));
  rig.slot('lower', 'lower').picture('lower', moved(line, 0, 104));
  // The two lines start near the middle and part with the band: the upper one rests at 104 and
  // begins at -90 from there, so at 14, the lower one at -14. The unchanging size of the band
  // serves to stretch the animation to 2.3 seconds, as the other tracks end by 0.4.
  const show = (name: string) =>
    animate({
      bones: {
        band: {
          size: [
            [0, 1],
            [2.3, 1],
          ],
          width: [
            [0, 0.1],
            [0.35, 1],
          ],
        },
        upper: {
          width: [
            [0, 0],
            [0.4, 1],
          ],
          y: [
            [0, -90],
            [0.35, 0],
          ],
        },
        lower: {
          width: [
            [0, 0],
            [0.4, 1],
          ],
          y: [
            [0, 90],
            [0.35, 0],
          ],
        },
      },
      fades: {
        band: [
          [0, 0],
          [0.25, 1],
        ],
      },
      shows: { band: name },
    });
  return rig.build('spine/windows/main/chapter', { show: show('calm'), show2: show('hard') });
}

/** Somebody out of sight shouts for help: the bubble shakes, its mark jumps, and the call rings out. */
function helpCall() {
  const rig = new Rig().bone('root', null).bone('glow', 'root').bone('bubble', 'root', 40, -48);
  rig.bone('mark', 'bubble', 0, -12);
  rig.slot('glow', 'glow').picture('glow', spot(0, 0, 88, 84, '#ffd35c', 0.9), { sharpness: 0.5 });
  // Arcs of radius 64, 81 and 98 around 0 0, all to the upper left and away from the bubble. The
  // factors 0.94 and 0.34 put both ends on the circle, since their squares add up to about 1. The
  // returned names become the keys of the fades below.
  const calls = [0, 1, 2].map((i) => {
    const r = 64 + i * 17;
    rig.bone(`call${i}`, 'root').slot(`call${i}`, `call${i}`);
    const arc = `M${-r * 0.94} ${-r * 0.34} A${r} ${r} 0 0 1 ${-r * 0.34} ${-r * 0.94}`;
    rig.picture(`call${i}`, stroke(arc, ink, 13) + stroke(arc, '#ffe07a', 6.5));
    return `call${i}`;
  });
  rig
    .slot('bubble', 'bubble')
    .picture(
      'bubble',
      moved(shape('M20 62 A50 46 0 1 1 96 96 L118 124 L72 108 A50 46 0 0 1 20 62Z', cream, 6), -70, -66),
    );
  rig.slot('mark', 'mark').picture('mark', emoji('red-exclamation-mark', 0, -6, 66, 0));
  // The arcs light up one after another from the inside, 0.12 seconds apart: at 0.1, 0.22 and
  // 0.34. They go out together between 0.75 and 0.95, and the last key keeps them dark until the
  // round ends at 1.4.
  const rings = (i: number): Keys => [
    [0, 0],
    [0.1 + i * 0.12, 0],
    [0.2 + i * 0.12, 1],
    [0.75, 1],
    [0.95, 0],
    [1.4, 0],
  ];
  return rig.build('spine/windows/main/help', {
    loop: animate({
      bones: {
        bubble: {
          turn: [
            [0, 0],
            [0.08, 5],
            [0.18, -5],
            [0.28, 4],
            [0.38, -3],
            [0.48, 0],
            [1.4, 0],
          ],
          size: [
            [0, 1],
            [0.2, 1.08],
            [0.55, 1],
            [1.4, 1],
          ],
        },
        mark: {
          y: [
            [0, 0],
            [0.15, 9],
            [0.32, 0],
            [0.42, 4],
            [0.52, 0],
            [1.4, 0],
          ],
        },
        glow: {
          size: [
            [0, 0.9],
            [0.3, 1.1],
            [1.4, 0.9],
          ],
        },
      },
      fades: Object.fromEntries(calls.map((call, i) => [call, rings(i)])),
    }),
  });
}

/** The light behind a won thing, by its quality. */
function rewardGlow() {
  const rig = new Rig();
  rig.bone('root', null).bone('rays', 'root').bone('soft', 'root');
  const colors = { blue: '#5aa8ff', purple: '#c07bff', yellow: '#ffd35c', red: '#ff6a5c', rainbow: '#6ff0e0' };
  // The slots start on blue before any picture exists, so the loop below has to draw soft_blue and
  // rays_blue. Soft is made first and lies behind the rays.
  rig.slot('soft', 'soft', 'soft_blue').slot('rays', 'rays', 'rays_blue');
  const animations: Record<string, AnimationJson> = {};
  for (const [name, color] of Object.entries(colors)) {
    rig.picture('soft', spot(0, 0, 92, 92, color, 0.95), { name: `soft_${name}`, sharpness: 0.5 });
    rig.picture('rays', rays(94, lighter(color, 0.4), 8), { name: `rays_${name}`, sharpness: 0.6 });
    // The animation is named after the colour alone, so one more entry in colors is enough for a
    // new quality. Eight beams stand 45 degrees apart, and a turn of 90 in 4 seconds moves them by
    // two, which hides the restart.
    animations[name] = animate({
      bones: {
        rays: {
          turn: [
            [0, 0],
            [2, 45],
            [4, 90],
          ],
        },
        soft: {
          size: [
            [0, 1],
            [1, 1.1],
            [2, 1],
            [3, 1.1],
            [4, 1],
          ],
        },
      },
      shows: { soft: `soft_${name}`, rays: `rays_${name}` },
    });
  }
  return rig.build('spine/windows/bag/reward_glow', animations);
}

/**
 * The chapter card stays outside the shared sheet. The other six are copied with the same sheet
 * name, which would also replace a sheet set by the builder.
 */
const recipe: Recipe = () => [
  // A newcomer sees it while the others are still on their way.
  chapter(),
  ...[fightButton(), idleChest(), unlock(), levelUp(), helpCall(), rewardGlow()].map((skeleton) => ({
    ...skeleton,
    sheet: 'hub-skeletons',
  })),
];
export default recipe;
