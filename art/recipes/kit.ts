/*
 * Draws shared pieces of the interface as SVG: buttons, panels, title plates, bars, toggles, small
 * marks and a full-screen background. The recipe yields the background first and then runs the
 * generators one after another, which give their pictures under images/kit. Many shapes are stacks
 * of similar boxes or discs, dark at the back and bright in front, where small offsets make the
 * rim and the thickness, so the order of the joined strings matters. Border widths read left, top,
 * right, bottom and have to hold the corners.
 */
import { medal, medals } from '../draw/crest';
import { around, cream, down, gold, letters, plate, rounded, shiny, sign, spot } from '../draw/paint';
import type { Border, Picture, Recipe } from '../pipeline/recipe';
import { darker, disc, ink, lighter, shape, stroke } from '../rig/ink';

const picture = (name: string, width: number, height: number, svg: string, border?: Border): Picture => ({
  path: `images/kit/${name}`,
  width,
  height,
  svg,
  border,
});
/**
 * Twice the edge has to stay below the picture's size: 44 on a panel of 120 leaves 32 in the
 * middle.
 */
const even = (edge: number): Border => [edge, edge, edge, edge];

const buttonColors = {
  primary: '#ffb42e',
  confirm: '#58bf4a',
  neutral: '#4d9be8',
  danger: '#ec5a4d',
  quiet: '#6f5d9e',
  grey: '#a39db0',
};

/**
 * Ink of radius 35 leaves 4 around the inner discs of radius 31. The bright one sits 3 higher than
 * the dark one, whose lower edge shows as the button's side. Symbols should centre on 36, 34, the
 * bright disc's middle.
 */
const roundButton = (name: string, color: string, inner: string) =>
  picture(
    name,
    72,
    72,
    disc(36, 37, 35, ink, 0) +
      disc(36, 37, 31, darker(color, 0.34), 0) +
      down([lighter(color, 0.3), color], (fill) => disc(36, 34, 31, fill, 0)) +
      `<ellipse cx="36" cy="20" rx="20" ry="11" fill="#fff" opacity=".25"/>${inner}`,
  );
const mark = (d: string) => stroke(d, ink, 17) + stroke(d, cream, 9);

/** Of a podium, seen a little from above. */
const step = (metal: string, height: number) =>
  down([metal, darker(metal, 0.22)], (fill) => shape(`M3 26 H203 V${height - 3} H3Z`, fill, 5)) +
  `<path d="M14 36 H192 V${height} H14Z" fill="#fff" opacity=".16"/>` +
  shape('M22 3 H184 L203 26 H3Z', lighter(metal, 0.55), 5);

function* buttons() {
  for (const [kind, color] of Object.entries(buttonColors)) {
    yield picture(`button_${kind}`, 96, 88, plate(96, 88, 28, color, { lip: 8 }), [34, 36, 34, 38]);
  }
  yield roundButton('button_close', '#ec5a4d', mark('M26 24 L46 44 M46 24 L26 44'));
  yield roundButton('button_back', '#4d9be8', mark('M50 34 H25 M34 23 L23 34 L34 45'));
  yield roundButton('button_help', '#8a6be0', letters('?', 36, 49, 44, cream, 8));
  yield roundButton('button_plus', '#58bf4a', mark('M36 21 V47 M23 34 H49'));
  const dots = [24, 36, 48].flatMap((x) => [22, 34, 46].map((y) => rounded(x - 4, y - 4, 8, 8, 2.5, cream))).join('');
  yield roundButton('button_grid', '#4d9be8', rounded(16, 14, 40, 40, 9, '#1d1433', ' fill-opacity=".3"') + dots);
  yield roundButton('button_minus', '#ffb42e', mark('M23 34 H49'));
}

/** Frame colour outside, paper inside. */
const paper = (size: number, r: number, frame: string, inside: string, { line = 4, rim = 8 } = {}) => {
  const inner = line + rim;
  return (
    rounded(0, 0, size, size, r, ink) +
    down([lighter(frame, 0.25), frame, darker(frame, 0.15)], (fill) =>
      rounded(line, line, size - 2 * line, size - 2 * line, r - line, fill),
    ) +
    rounded(inner - 2, inner - 2, size - 2 * inner + 4, size - 2 * inner + 4, r - inner + 3, darker(frame, 0.4)) +
    rounded(inner, inner + 1, size - 2 * inner, size - 2 * inner - 1, r - inner, inside)
  );
};

function* panels() {
  yield picture('panel_dialog', 120, 120, paper(120, 36, '#7a5fd0', '#fff1d2', { line: 5, rim: 10 }), even(44));
  yield picture('panel_window', 120, 120, paper(120, 32, '#c98a4b', '#fbe6bf', { line: 5, rim: 8 }), even(40));
  // Two boxes start at 3, 3, but the front one is 62 high and not 66, which leaves a tan edge of 4
  // at the bottom.
  yield picture(
    'panel_card',
    72,
    72,
    rounded(0, 0, 72, 72, 20, '#b98d5c') + rounded(3, 3, 66, 66, 17, '#e2bd85') + rounded(3, 3, 66, 62, 17, '#fffaf0'),
    even(26),
  );
  yield picture(
    'panel_row',
    72,
    72,
    rounded(0, 0, 72, 72, 18, '#d9b27c') + rounded(2, 2, 68, 65, 16, '#fff7e6') + rounded(6, 5, 60, 10, 5, '#ffffff'),
    even(24),
  );
  yield picture(
    'panel_inset',
    60,
    60,
    rounded(0, 0, 60, 60, 16, '#c7a06b') + rounded(0, 3, 60, 57, 15, '#f0d6a8') + rounded(2, 4, 56, 54, 14, '#ecd0a0'),
    even(22),
  );
  yield picture('panel_dark', 60, 60, rounded(0, 0, 60, 60, 18, '#1d1433', ' opacity=".62"'), even(24));
  yield picture(
    'edit_field',
    60,
    60,
    rounded(0, 0, 60, 60, 16, '#9c7a55') + rounded(3, 4, 54, 53, 13, '#fffdf6'),
    even(22),
  );
  yield picture(
    'pill',
    60,
    52,
    rounded(0, 0, 60, 52, 26, '#1d1433', ' opacity=".68"') +
      rounded(2, 2, 56, 48, 24, 'none', ' stroke="#fff" stroke-opacity=".18" stroke-width="2"'),
    [28, 25, 28, 25],
  );
  // The tail hangs between 26 and 46 and down to 92, so the left border of 50 and the lower one of
  // 44 hold it whole, while 26 is enough for the corners above and on the right.
  yield picture(
    'speech_bubble',
    100,
    96,
    shape('M24 3 H76 Q97 3 97 24 V54 Q97 75 76 75 H46 L26 92 L30 75 H24 Q3 75 3 54 V24 Q3 3 24 3Z', '#fffdf4', 5),
    [50, 26, 26, 44],
  );
}

const ribbonColor = '#ef6a4e';
function* titles() {
  // Tails first, as the plate covers 16 to 124 and hides their inner parts; their notches reach
  // just to its edges. Side borders of 60 keep both tails whole and leave 20 of the 140 to
  // stretch.
  const plateBody = (color: string) =>
    shape('M4 22 L34 16 V70 L4 76 L16 49Z M136 22 L106 16 V70 L136 76 L124 49Z', darker(color, 0.35), 5) +
    plate(108, 78, 26, color, { x: 16, y: 2, line: 5, lip: 7 });
  yield picture('title_plate', 140, 84, plateBody('#8a6be0'), [60, 40, 60, 40]);
  yield picture('ribbon', 140, 84, plateBody(ribbonColor), [60, 40, 60, 40]);
  // Both gradients are flat where the picture stretches: side borders of 64 leave 64 to 96, the
  // dark one is even from 48 to 112 and the gold one from exactly 64 to 96. Narrower borders would
  // pull the fading ends of the gold lines into the middle.
  yield picture(
    'toast',
    160,
    90,
    `<linearGradient id="t"><stop stop-color="#1d1433" stop-opacity="0"/><stop offset=".3" stop-color="#1d1433" stop-opacity=".85"/><stop offset=".7" stop-color="#1d1433" stop-opacity=".85"/><stop offset="1" stop-color="#1d1433" stop-opacity="0"/></linearGradient>
     <rect width="160" height="90" fill="url(#t)"/>` +
      `<linearGradient id="l"><stop stop-color="${gold}" stop-opacity="0"/><stop offset=".4" stop-color="${gold}"/><stop offset=".6" stop-color="${gold}"/><stop offset="1" stop-color="${gold}" stop-opacity="0"/></linearGradient>
     <rect width="160" height="3" fill="url(#l)"/><rect y="87" width="160" height="3" fill="url(#l)"/>`,
    [64, 30, 64, 30],
  );
}

function* controls() {
  // Here text is the opacity of the light patch, given as a string. The lower corners are square
  // and lie on the picture's edge at 76, so the tab can stand flush on what is below it.
  const tab = (color: string, text: string) =>
    shape('M3 76 V28 Q3 3 28 3 H68 Q93 3 93 28 V76Z', color, 5) +
    `<path d="M14 26 Q14 12 28 12 H68 Q82 12 82 26Z" fill="#fff" opacity="${text}"/>`;
  yield picture('tab_on', 96, 76, tab('#ffb42e', '.35'), [32, 32, 32, 16]);
  // Slides along a bar with round ends.
  yield picture(
    'tab_light',
    76,
    66,
    rounded(0, 0, 76, 66, 32, ink) +
      rounded(5, 5, 66, 56, 27, darker('#ffb42e')) +
      down([lighter('#ffb42e', 0.3), '#ffb42e'], (fill) => rounded(5, 5, 66, 50, 25, fill)) +
      rounded(18, 10, 40, 14, 7, '#fff', ' opacity=".35"'),
    [36, 32, 36, 32],
  );
  yield picture('tab_off', 96, 76, tab('#6d5a9c', '.12'), [32, 32, 32, 16]);

  yield picture(
    'bar_back',
    48,
    30,
    rounded(0, 0, 48, 30, 15, ink) + rounded(3, 4, 42, 23, 11, '#4b3f63'),
    [16, 14, 16, 14],
  );
  yield picture(
    'bar_fill',
    40,
    22,
    down(['#ffffff', '#f0eef4', '#c9c4d4'], (fill) => rounded(0, 0, 40, 22, 10, fill)) +
      rounded(5, 3, 30, 5, 2.5, '#fff'),
    [12, 10, 12, 10],
  );
  yield picture(
    'slider_knob',
    48,
    48,
    disc(24, 25, 22, ink, 0) +
      down(['#fff3c9', gold], (fill) => disc(24, 23, 18, fill, 0)) +
      disc(24, 23, 7, '#fff', 0),
  );
  // The knob stands at 67 here and at 25 in toggle_off, mirrored about the middle at 46; size and
  // frame match, so one can replace the other without a shift.
  yield picture(
    'toggle_on',
    92,
    48,
    rounded(0, 0, 92, 48, 24, ink) + rounded(4, 5, 84, 39, 20, '#58bf4a') + disc(67, 23, 19, cream, 3),
  );
  yield picture(
    'toggle_off',
    92,
    48,
    rounded(0, 0, 92, 48, 24, ink) + rounded(4, 5, 84, 39, 20, '#8d869b') + disc(25, 23, 19, cream, 3),
  );
  yield picture('check_box', 44, 44, rounded(0, 0, 44, 44, 13, ink) + rounded(4, 5, 36, 35, 9, '#fffaf0'));
  const tick = 'M11 30 L26 44 L54 12';
  yield picture(
    'check_mark',
    64,
    56,
    stroke(tick, ink, 20) + stroke(tick, '#62d24f', 12) + stroke('M12 28 L26 41 L52 12', '#b4f59a', 3),
  );
}

function* marks() {
  yield picture(
    'red_dot',
    34,
    34,
    disc(17, 17, 16, '#fff', 0) +
      disc(17, 17, 13, '#e8332e', 0) +
      `<ellipse cx="14" cy="11" rx="6" ry="4" fill="#fff" opacity=".55"/>`,
  );
  // The fill of none leaves the bow open; a filled shape would close the hole in it. The body
  // follows and hides the bow's ends, as it starts at 14 and they reach 16.
  yield picture(
    'lock',
    34,
    34,
    shape('M10 16 V11 Q10 4 17 4 Q24 4 24 11 V16', 'none', 9) +
      stroke('M10 16 V11 Q10 4 17 4 Q24 4 24 11 V16', '#d7d2e2', 4) +
      plate(28, 18, 6, gold, { x: 3, y: 14, line: 3, lip: 2 }) +
      disc(17, 22, 2.6, ink, 0),
  );
  // Closed, both legs of the bow run to 24, behind the body that starts at 21. Open, the right leg
  // stops at 13 and so hangs free above it.
  for (const [name, body, bow] of [
    ['closed', gold, 'M15 24 V16 Q15 6 24 6 Q33 6 33 16 V24'],
    ['open', '#b9b2c8', 'M15 24 V14 Q15 4 24 4 Q33 4 33 13'],
  ] as const) {
    yield picture(
      `lock_${name}`,
      48,
      48,
      shape(bow, 'none', 11) + stroke(bow, '#e4e0ee', 5) + plate(38, 25, 7, body, { x: 5, y: 21, line: 3, lip: 3 }),
    );
  }
  yield picture(
    'slider_handle',
    48,
    48,
    disc(24, 25, 22, ink, 0) + disc(24, 23, 18, gold, 0) + disc(24, 21, 9, cream, 0),
  );
  yield picture('arrow_left', 60, 72, shape('M46 8 L12 36 L46 64 L40 36Z', '#ffd35c', 7));
  yield picture(
    'video',
    48,
    40,
    plate(48, 40, 9, '#5a4b8c', { line: 4, lip: 3 }) + shape('M18 10 L33 19 L18 28Z', cream, 2),
  );
  yield picture('badge_new', 104, 54, plate(104, 54, 18, '#ec5a4d', { line: 4, lip: 5 }));
  for (const place of [1, 2, 3])
    yield picture(`medal_${place}`, 72, 72, medal(place) + letters(place, 36, 41, 34, '#fff', 6));
  // Names count from 1, medals from 0: podium_1 takes medals[0] and the tallest step, 120. The !
  // asserts that medals has an entry for each of the three heights.
  for (const [i, height] of [120, 100, 84].entries())
    yield picture(`podium_${i + 1}`, 206, height, step(medals[i]![0], height));
  yield picture(
    'vip',
    48,
    30,
    plate(48, 30, 10, '#f0503c', { line: 3, lip: 2 }) + letters('VIP', 24, 21, 17, '#ffe27a', 3),
  );
  yield picture('arrow_up', 32, 32, shape('M16 3 L29 17 H21 V29 H11 V17 H3Z', '#62d24f', 3));
  // With evenodd the second outline becomes a hole, 80 wide from 12 to 92; filled with ink, it
  // would cover a portrait placed behind the frame.
  yield picture(
    'head_frame',
    104,
    104,
    `<path fill-rule="evenodd" d="M26 0 H78 Q104 0 104 26 V78 Q104 104 78 104 H26 Q0 104 0 78 V26 Q0 0 26 0Z M26 12 Q12 12 12 26 V78 Q12 92 26 92 H78 Q92 92 92 78 V26 Q92 12 78 12Z" fill="${ink}"/>` +
      rounded(6.5, 6.5, 91, 91, 20, 'none', ` stroke="${gold}" stroke-width="6"`) +
      rounded(5, 5, 94, 94, 22, 'none', ' stroke="#fff3c4" stroke-width="1.6"'),
  );
  yield picture(
    'picked',
    140,
    180,
    rounded(5, 5, 130, 170, 34, 'none', ' stroke="#ffe27a" stroke-width="9"'),
    [44, 44, 44, 44],
  );
  // Lines go from wide and faint to narrow and stronger, 22 at 0.14 down to 7 at 0.44. They
  // overlap, so the light gathers towards the pale line drawn last.
  yield picture(
    'glow_frame',
    136,
    136,
    [22, 17, 12, 7]
      .map((width, i) =>
        rounded(16, 16, 104, 104, 24, 'none', ` stroke="${gold}" stroke-width="${width}" opacity="${0.14 + i * 0.1}"`),
      )
      .join('') + rounded(16, 16, 104, 104, 24, 'none', ' stroke="#fff6c8" stroke-width="4"'),
  );
  yield picture('shadow', 160, 40, spot(80, 20, 80, 20, '#150d24', 0.6));
  yield picture('glow', 200, 200, spot(100, 100, 100, 100, '#fff'));
}

function* signs() {
  yield picture(
    'arrow_right',
    48,
    40,
    down(['#d9ff8f', '#62d24f', '#2fa34a'], (fill) => shape('M4 13 H24 V4 L44 20 L24 36 V27 H4Z', fill, 4)),
  );
  yield picture('power', 52, 52, shiny('crossed-swords', 26, 26, 48, '#ffb52e', 2.6));
  yield picture('score', 52, 52, shiny('trophy', 26, 26, 48, '#ffd24a', 2.6));
  const beams = Array.from(
    { length: 16 },
    (_, i) =>
      `<path d="M200 200 L${i % 2 ? 184 : 176} 0 H${i % 2 ? 216 : 224}Z" transform="rotate(${i * 22.5} 200 200)"/>`,
  ).join('');
  // By default a gradient is measured on each path's own box, which would give the beams separate
  // centres. With userSpaceOnUse it is fixed at 200, 200, the point the beams turn about, so they
  // fade evenly outwards.
  yield picture(
    'rays',
    400,
    400,
    around(
      [
        ['#fff1b8', 0.95],
        ['#ffe08a', 0.5],
        ['#ffd35c', 0],
      ],
      (fill) => `<g fill="${fill}">${beams}</g>`,
      'gradientUnits="userSpaceOnUse" cx="200" cy="200" r="200"',
    ),
  );
  yield picture(
    'plinth',
    320,
    90,
    `<ellipse cx="160" cy="52" rx="158" ry="37" fill="${ink}"/><ellipse cx="160" cy="49" rx="152" ry="33" fill="#5b4d7c"/>` +
      down(['#b7a6da', '#8a78b4'], (fill) => `<ellipse cx="160" cy="38" rx="152" ry="32" fill="${fill}"/>`) +
      `<ellipse cx="160" cy="38" rx="126" ry="24" fill="none" stroke="${gold}" stroke-width="4"/>` +
      spot(160, 38, 120, 22, '#fff0b0', 0.6),
  );
}

function* scenes() {
  yield picture('white', 8, 8, '<rect width="8" height="8" fill="#fff"/>', even(3));
  yield picture(
    'missing',
    64,
    64,
    rounded(2, 2, 60, 60, 14, '#b9b2c6', ` opacity=".55"`) + sign('lighthouse', 32, 32, 42, '#efeaf6', 0),
  );
  yield picture(
    'empty',
    160,
    160,
    spot(80, 140, 70, 14, '#6b4a2b', 0.35) + sign('fishing-net', 80, 76, 130, '#dcc096', 4),
  );
  // Strong and weak rays alternate: turn % 120 is 0 for 0, 120 and 240, which get 0.9, while 60,
  // 180 and 300 leave 60 and get 0.45.
  const rays = [0, 60, 120, 180, 240, 300]
    .map(
      (turn) =>
        `<path d="M55 55 L46 6 Q55 2 64 6Z" transform="rotate(${turn} 55 55)" fill="${gold}" opacity="${turn % 120 ? 0.45 : 0.9}"/>`,
    )
    .join('');
  yield picture(
    'spinner',
    110,
    110,
    rays +
      disc(55, 55, 22, ink, 0) +
      down(['#fff6c8', gold], (fill) => disc(55, 55, 17, fill, 0)) +
      disc(55, 55, 8, '#fff', 0),
  );
}

/** Behind every full-screen window: calm, so that cards and panels stand out. */
function backdrop(): string {
  // One swell is 150 wide: q makes the crest and t mirrors it into a trough. Six give 900, from
  // -75 to 825, which covers the width of 750 with 75 to spare on both sides.
  const wave = (y: number, alpha: number) => {
    const swells = Array.from({ length: 6 }, () => 'q37.5 -34 75 0 t75 0').join(' ');
    return `<path d="M-75 ${y} ${swells} V1624 H-75Z" fill="#8fb6ff" fill-opacity="${alpha}"/>`;
  };
  // Each wave is filled down to the bottom, so the layers add up: one of 0.05 from about 420, nine
  // from about 1540, together about 0.37.
  return (
    down(['#5a6fc4', '#4a57a8', '#3a4088', '#2e2f6c'], (fill) => `<rect width="750" height="1624" fill="${fill}"/>`) +
    spot(375, 120, 620, 420, '#a9c8ff', 0.4) +
    Array.from({ length: 9 }, (_, i) => wave(420 + i * 140, 0.05)).join('')
  );
}

const recipe: Recipe = function* () {
  // Written out by hand because picture takes neither sheet nor scale.
  yield { path: 'images/kit/background', sheet: 'backdrop', scale: 0.5, width: 750, height: 1624, svg: backdrop() };
  yield* buttons();
  yield* panels();
  yield* titles();
  yield* controls();
  yield* marks();
  yield* signs();
  yield* scenes();
};
export default recipe;
