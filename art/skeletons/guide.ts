/*
 * Draws a lantern figure that waves and a gloved hand that taps, and returns both as skeletons
 * when the default export is called. Each builder sets up bones in a fresh Rig, hangs slots with
 * SVG pictures on them, then passes one animation called loop to rig.build. Bone places count y
 * upwards while drawings count it downwards in the same space, so the arm bone at 74, 140 sits
 * where its rod starts, at 74 -140.
 */
import type { AnimationJson } from '../../src/engine/skeleton/format';
import type { Skeleton } from '../pipeline/recipe';
import { darker, disc, ink, lighter, oval, rod, shape, stroke, within } from '../rig/ink';
import { glide, swing } from '../rig/keys';
import { Rig } from '../rig/Rig';

const brass = '#e0a13a';
const glass = '#ffd766';

/**
 * The gradient id is made from the radius alone, w190 for a radius of 190, so two glows in one
 * picture need different radii to keep their own colours. Opacity falls to 0 at the rim, which
 * leaves no hard edge.
 */
const glow = (x: number, y: number, r: number, color: string) =>
  `<radialGradient id="w${r}"><stop stop-color="${color}" stop-opacity=".85"/><stop offset=".45" stop-color="${color}" stop-opacity=".35"/>
   <stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient><circle cx="${x}" cy="${y}" r="${r}" fill="url(#w${r})"/>`;

const eye = (x: number) => `${oval(x, -158, 11, 15, ink, 0)}<circle cx="${x + 4}" cy="-164" r="4.5" fill="#fff"/>`;
/**
 * A closed lid spans x - 11 to x + 11, as wide as the open eye, so a blink does not shift the
 * face.
 */
const shut = (x: number) => stroke(`M${x - 11} -156 Q${x} -148 ${x + 11} -156`, ink, 6);

function lantern(): string {
  const pane = 'M-66 -222 Q0 -238 66 -222 L74 -92 Q0 -76 -74 -92Z';
  // The outline goes on last, over the light and the slanted gleam clipped to the same pane. The
  // lit rect is wider than the pane, -90 to 90 against -74 to 74, so the clip sets the edge.
  return (
    shape(pane, glass, 0) +
    within(
      pane,
      `<radialGradient id="pane" cx=".5" cy=".55" r=".6"><stop stop-color="#fff7cf"/><stop offset=".55" stop-color="${glass}"/><stop offset="1" stop-color="#f79a35"/></radialGradient>
       <rect x="-90" y="-250" width="180" height="190" fill="url(#pane)"/>
       <path d="M-52 -230 L-26 -230 L-40 -70 L-68 -70Z" fill="#fff" opacity=".35"/>`,
    ) +
    `<path d="${pane}" fill="none" stroke="${ink}" stroke-width="8" stroke-linejoin="round"/>`
  );
}

/** Wick, the lamp spirit: a lantern on legs, with a flame for hair. */
function wick(): Skeleton {
  const rig = new Rig()
    .bone('root', null)
    .bone('body', 'root', 0, 60)
    .bone('face', 'body', 0, 150)
    .bone('flame', 'body', 0, 268)
    .bone('arm', 'body', 74, 140)
    .bone('arm2', 'body', -74, 140);
  // Gives a slot and its picture one name. The eyes need two pictures in one slot, so they go
  // through rig directly.
  const picture = (name: string, bone: string, svg: string, look = {}) => rig.slot(name, bone).picture(name, svg, look);

  picture('shadow', 'root', `<g opacity=".28">${oval(0, 0, 74, 14, '#1c1236', 0)}</g>`);
  picture('glow', 'body', glow(0, -160, 190, '#ffcf5a'), { sharpness: 0.4 });
  for (const [name, x] of [
    ['leg2', -30],
    ['leg', 30],
  ] as const) {
    // The legs hang on root and stay planted while the body bobs. Their rods reach up to -70,
    // behind the frame whose lower edge is near -56 here, so the body can rise by 9 without
    // opening a gap.
    picture(
      name,
      'root',
      rod(`M${x} -70 L${x} -22`, '#5a3a2c', 13) +
        shape(`M${x - 17} -28 L${x + 12} -28 Q${x + 32} -18 ${x + 30} 0 L${x - 17} 0Z`, '#2f8f8a', 7),
    );
  }
  picture(
    'arm2',
    'arm2',
    rod('M-74 -140 Q-104 -128 -108 -100', '#5a3a2c', 12) + disc(-108, -94, 15, lighter('#2f8f8a', 0.2)),
  );
  picture(
    'flame',
    'flame',
    shape(
      'M-30 -262 Q-46 -296 -18 -318 Q-16 -300 -4 -302 Q-8 -340 22 -362 Q20 -334 36 -320 Q54 -292 30 -262Z',
      '#ff8a2a',
      7,
    ) + shape('M-14 -264 Q-22 -286 -2 -302 Q2 -292 10 -296 Q12 -312 20 -318 Q36 -286 18 -264Z', '#ffe27a', 0),
  );
  picture('lantern', 'body', lantern());
  picture(
    'frame',
    'body',
    shape('M-80 -92 Q0 -74 80 -92 L84 -64 Q0 -46 -84 -64Z', brass, 8) +
      stroke('M-66 -76 Q0 -60 66 -76', lighter(brass, 0.5), 5) +
      shape('M-82 -218 Q-44 -264 -26 -266 L26 -266 Q44 -264 82 -218 Q0 -236 -82 -218Z', brass, 8) +
      stroke('M-50 -236 Q-32 -254 -16 -256', lighter(brass, 0.6), 6) +
      shape('M22 -262 L26 -266 Q44 -264 82 -218 Q66 -224 46 -227Z', darker(brass, 0.25), 0),
  );
  rig.slot('eyes', 'face', 'open');
  rig.picture('eyes', eye(-24) + eye(26), { name: 'open' });
  rig.picture('eyes', shut(-24) + shut(26), { name: 'shut' });
  picture(
    'smile',
    'face',
    `${shape('M-14 -134 Q2 -126 18 -134 Q16 -110 2 -110 Q-12 -110 -14 -134Z', '#8f2530', 6)}<path d="M-6 -116 Q2 -122 10 -116 Q6 -112 2 -112Q-3 -112 -6 -116Z" fill="#ff8d84"/>
     <g fill="#ff7a4d" opacity=".55"><ellipse cx="-44" cy="-136" rx="11" ry="7"/><ellipse cx="48" cy="-136" rx="11" ry="7"/></g>`,
  );
  picture(
    'arm',
    'arm',
    rod('M74 -140 Q108 -150 118 -178', '#5a3a2c', 12) + disc(120, -186, 15, lighter('#2f8f8a', 0.2)),
  );

  const seconds = 2.4;
  // Each glide ends at 2.4 on the value it began with, so the loop closes without a jump. The eyes
  // shut at 1.5 for 0.12 seconds while the face is still held 5 to the side, and the arm swings up
  // to 22 twice before it rests from 1.3.
  const loop: AnimationJson = {
    bones: {
      body: {
        translatey: swing(seconds, 0, 9),
        rotate: glide([0, -2], [0.6, 2], [1.2, -1.5], [1.8, 2], [seconds, -2]),
        scalex: swing(seconds, 1.015, 0.985),
      },
      face: { translatex: glide([0, 0], [1, 5], [1.7, 5], [seconds, 0]) },
      flame: {
        scaley: glide([0, 1], [0.3, 1.16], [0.6, 0.94], [1, 1.12], [1.4, 0.98], [1.9, 1.18], [seconds, 1]),
        rotate: glide([0, -4], [0.5, 5], [1.1, -6], [1.7, 4], [seconds, -4]),
      },
      arm: { rotate: glide([0, 0], [0.3, 22], [0.6, -4], [0.9, 22], [1.3, 0], [seconds, 0]) },
      arm2: { rotate: swing(seconds, 0, -10) },
    },
    slots: {
      eyes: {
        attachment: [
          { time: 0, name: 'open' },
          { time: 1.5, name: 'shut' },
          { time: 1.62, name: 'open' },
        ],
      },
      glow: { alpha: glide([0, 0.8], [0.5, 1], [1.1, 0.75], [1.7, 1], [seconds, 0.8]) },
    },
  };
  return rig.build('spine/windows/guide/000', { loop });
}

/** A gloved hand that taps at 0 0 and sends out a ring. */
function tappingHand(): Skeleton {
  const rig = new Rig().bone('root', null).bone('ring', 'root').bone('hand', 'root');
  const white = '#fffaf0';
  rig
    .slot('ring', 'ring')
    .picture(
      'ring',
      `<circle r="46" fill="none" stroke="${ink}" stroke-opacity=".35" stroke-width="15"/><circle r="46" fill="none" stroke="#ffe27a" stroke-width="9"/>`,
    );
  const cuff = shape('M62 118 L116 74 Q130 92 136 112 Q112 134 84 144 Q70 132 62 118Z', '#e8503a', 7);
  const finger =
    'M-4 6 Q-8 -8 6 -8 Q14 -8 22 4 L46 34 Q52 24 64 28 Q70 18 82 24 Q90 16 100 26 Q124 48 118 78 L70 120 Q44 118 32 98 Q14 84 18 74 Q26 66 42 76 L-4 6Z';
  rig
    .slot('hand', 'hand')
    .picture(
      'hand',
      cuff +
        shape(finger, white, 0) +
        within(
          finger,
          `<path d="M100 20 L130 80 L70 126 L40 108 Q90 100 100 20Z" fill="${darker(white, 0.14)}"/>${stroke('M46 34 L54 46 M64 28 L72 42 M82 24 L90 38', ink, 5)}`,
        ) +
        `<path d="${finger}" fill="none" stroke="${ink}" stroke-width="7" stroke-linejoin="round"/>`,
      { sharpness: 1.3 },
    );
  const seconds = 1;
  // The fingertip rests on 0 0 from 0.34 to 0.46, then draws back 24 right and 26 down. The hand
  // bone sits on that point, so the squeeze to 0.93 keeps the tip in place. The ring grows from
  // 0.2 to 1.35, a radius of about 9 to 62, and has faded out by 0.9, which hides its return to
  // the small size.
  const loop: AnimationJson = {
    bones: {
      hand: {
        translatex: glide([0, 24], [0.34, 0], [0.46, 0], [seconds, 24]),
        translatey: glide([0, -26], [0.34, 0], [0.46, 0], [seconds, -26]),
        scalex: glide([0, 1], [0.34, 0.93], [0.46, 0.93], [0.7, 1]),
        scaley: glide([0, 1], [0.34, 0.93], [0.46, 0.93], [0.7, 1]),
      },
      ring: { scalex: glide([0, 0.2], [0.34, 0.2], [0.9, 1.35]), scaley: glide([0, 0.2], [0.34, 0.2], [0.9, 1.35]) },
    },
    slots: { ring: { alpha: glide([0, 0], [0.33, 0], [0.36, 1], [0.9, 0], [seconds, 0]) } },
  };
  return rig.build('spine/windows/guide/yindao_2', { loop });
}

export default () => [wick(), tappingHand()];
