/*
 * Draws the pictures of the fight window as SVG strings: light effects, bars, buttons, result
 * plates, digits and the studs that mark effects. Small helpers supply gradients, plates, round
 * buttons and signs from the icon set, and six generators use them, run one after another by the
 * recipe. Nothing passes between the generators. Gradient ids are short and repeat from picture to
 * picture, so each SVG has to be rendered by itself, and two uses of one helper in a single
 * picture would clash.
 */
import gameIcons from '@iconify-json/game-icons/icons.json' with { type: 'json' };
import type { EffectSign } from '../../src/battle/view/signs';
import { emoji, qualityColors } from '../draw/paint';
import { openChest, sized } from '../draw/things';
import type { Border, Picture, Recipe } from '../pipeline/recipe';
import { darker, ink, lighter } from '../rig/ink';

const cream = '#fff6e0';
const gold = '#ffc53d';
const night = '#3a2d57';

/**
 * The cast lets any string be looked up, so a misspelt name is not caught by the type check and
 * throws when its body is read. The icons are drawn on a 512 square in the current colour, which
 * is why the helper below sets a colour on the group and divides the size by 512.
 */
const icons = gameIcons.icons as Record<string, { body: string }>;

/** A sign of the open set, in a square. */
const sign = (name: string, x: number, y: number, size: number, color = cream) =>
  `<g transform="translate(${x} ${y}) scale(${size / 512})" color="${color}">${icons[name]!.body}</g>`;

/**
 * A linear gradient runs from left to right by default; x2 of 0 and y2 of 1 turn it to run from
 * top to bottom. It returns only the definition, so the caller must put it in defs and fill with
 * the same id.
 */
const down = (id: string, top: string, bottom: string) =>
  `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>`;
/**
 * Full colour in the centre, .6 at the middle stop and nothing at the rim, so the shape filled
 * with it has no hard edge.
 */
const glowing = (id: string, color: string, middle = 0.35) =>
  `<radialGradient id="${id}"><stop stop-color="${color}"/><stop offset="${middle}" stop-color="${color}" stop-opacity=".6"/>
   <stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>`;

/**
 * The border stays undefined for pictures that give none. Where it is given, the first and third
 * numbers add up to less than the width and the other two to less than the height, as in 30 + 30
 * of 80 and 24 + 24 of 56.
 */
const picture = (name: string, width: number, height: number, svg: string, border?: Border): Picture => ({
  path: `images/windows/fight/${name}`,
  width,
  height,
  svg,
  border,
});

const plate = (width: number, height: number, radius: number, color: string, line = 4) =>
  `<defs>${down('p', lighter(color, 0.25), darker(color, 0.2))}</defs>
   <rect x="${line / 2}" y="${line / 2}" width="${width - line}" height="${height - line}" rx="${radius}"
     fill="url(#p)" stroke="${ink}" stroke-width="${line}"/>
   <rect x="${line + 2}" y="${line + 2}" width="${width - 2 * line - 4}" height="${height * 0.34}" rx="${radius * 0.7}"
     fill="#fff" opacity=".16"/>`;

/**
 * The inner marks use the coordinates of the whole 80 square and should be centred on 40, 39, the
 * middle of the face. The dark disc sits 3 units lower and shows beneath it as a rim.
 */
const round = (name: string, inner: string, color = night) =>
  picture(
    name,
    80,
    80,
    `<defs>${down('r', lighter(color, 0.3), darker(color, 0.15))}</defs>
     <circle cx="40" cy="42" r="37" fill="${ink}"/><circle cx="40" cy="39" r="34" fill="url(#r)" stroke="${cream}"
       stroke-width="3"/><g>${inner}</g>`,
  );

const arrows = (count: number) =>
  Array.from({ length: count }, (_, i) => {
    // Spreads the arrows evenly about the middle, 17 apart and 18 wide, so neighbours overlap by
    // 1. One arrow starts at 32; two start at 23.5 and 40.5.
    const x = 40 + (i - (count - 1) / 2) * 17 - 8;
    return `<path d="M${x} 25 L${x + 18} 39 L${x} 53Z" fill="${cream}" stroke="${ink}" stroke-width="3" stroke-linejoin="round"/>`;
  }).join('');

/**
 * Several of these are plain white, which leaves their colour to whoever tints them; dust, spark
 * and rays carry warm colours of their own.
 */
function* light() {
  // The corner radius of 5 lies within the border of 6, so the whole curve belongs to the corner.
  yield picture('rounded', 16, 16, '<rect width="16" height="16" rx="5" fill="#fff"/>', [6, 6, 6, 6]);
  yield picture('white', 8, 8, '<rect width="8" height="8" fill="#fff"/>');
  yield picture(
    'glow',
    96,
    96,
    `<defs>${glowing('g', '#fff', 0.3)}</defs><circle cx="48" cy="48" r="48" fill="url(#g)"/>`,
  );
  yield picture(
    'dust',
    64,
    64,
    `<g fill="#f3e6cf"><circle cx="24" cy="38" r="17"/><circle cx="41" cy="40" r="15"/><circle cx="33" cy="26" r="14"/></g>
     <g fill="#fff" opacity=".5"><circle cx="28" cy="24" r="7"/><circle cx="19" cy="34" r="6"/></g>`,
  );
  // Sixteen points, 22.5 degrees apart: odd ones are the notches at 15, every fourth is a long tip
  // at 47 and the remaining four are short tips at 32. The first point is at x 48 + 47 = 95, just
  // inside the 96 square.
  const star = Array.from({ length: 16 }, (_, i) => {
    const radius = i % 2 ? 15 : i % 4 ? 32 : 47;
    const turn = (i * Math.PI) / 8;
    return `${48 + radius * Math.cos(turn)},${48 + radius * Math.sin(turn)}`;
  }).join(' ');
  yield picture(
    'spark',
    96,
    96,
    `<polygon points="${star}" fill="#ffe48a"/><circle cx="48" cy="48" r="17" fill="#fff"/>`,
  );
  yield picture(
    'ring',
    128,
    128,
    '<circle cx="64" cy="64" r="54" fill="none" stroke="#fff" stroke-width="7" opacity=".9"/>',
  );
  // Twelve wedges turned by 30 degrees fill the circle, each 28 wide at its outer end and meeting
  // the others at the centre.
  const beams = Array.from(
    { length: 12 },
    (_, i) => `<path d="M200 200 L186 0 L214 0Z" transform="rotate(${i * 30} 200 200)" fill="url(#g)"/>`,
  ).join('');
  // The gradient is set in picture units because the default would fit it to the box of each
  // wedge. This way it starts at the shared centre and has faded to nothing at 200, where the
  // wedges end.
  yield picture(
    'rays',
    400,
    400,
    `<defs><radialGradient id="g" gradientUnits="userSpaceOnUse" cx="200" cy="200" r="200"><stop stop-color="#ffe9a0"/>
     <stop offset="1" stop-color="#ffe9a0" stop-opacity="0"/></radialGradient></defs>${beams}`,
  );
}

function* bars() {
  yield picture(
    'life_back',
    40,
    38,
    `<rect x="1" y="1" width="38" height="36" rx="13" fill="${ink}" stroke="${cream}" stroke-opacity=".35" stroke-width="2"/>`,
    [16, 16, 16, 16],
  );
  // Only white and greys, so the shading survives when the bar is tinted.
  yield picture(
    'life_fill',
    30,
    26,
    `<defs>${down('f', '#fff', '#b9b4c4')}</defs><rect width="30" height="26" rx="9" fill="url(#f)"/><rect x="3" y="4" width="24" height="6" rx="3" fill="#fff" opacity=".7"/>`,
    [11, 11, 11, 11],
  );
  yield picture('power_plate', 80, 56, plate(80, 56, 24, night), [30, 24, 30, 24]);
  yield picture('title', 80, 46, plate(80, 46, 20, '#57417f'), [28, 20, 28, 20]);
  // Fades out at both ends. Between the stops at .3 and .7, that is from about 29 to 67, the tone
  // is even, and the 16 units left between the borders of 40 lie wholly inside that stretch.
  yield picture(
    'skill_plate',
    96,
    38,
    `<defs><linearGradient id="s"><stop stop-color="#3b1d5e" stop-opacity="0"/><stop offset=".3" stop-color="#3b1d5e" stop-opacity=".62"/>
     <stop offset=".7" stop-color="#3b1d5e" stop-opacity=".62"/><stop offset="1" stop-color="#3b1d5e" stop-opacity="0"/></linearGradient></defs>
     <rect width="96" height="38" fill="url(#s)"/>`,
    [40, 2, 40, 2],
  );
  // Tinted by the side.
  yield picture(
    'cry',
    240,
    84,
    `<path d="M44 6 H238 L196 78 H2Z" fill="${ink}" opacity=".92"/><path d="M49 13 H226 L191 71 H14Z" fill="#fff"/>
     <path d="M49 13 H226 L221 21 H44Z" fill="#fff"/><path d="M19 62 H196 L191 71 H14Z" fill="${ink}" opacity=".28"/>`,
    [100, 4, 100, 4],
  );
  // The same kind of fade turned upright: clear at the top and the bottom, darkest from .2 to .8
  // of the height.
  yield picture(
    'band',
    64,
    64,
    `<defs><linearGradient id="b" x2="0" y2="1"><stop stop-color="#1a1030" stop-opacity="0"/><stop offset=".2" stop-color="#1a1030" stop-opacity=".75"/>
     <stop offset=".8" stop-color="#1a1030" stop-opacity=".75"/><stop offset="1" stop-color="#1a1030" stop-opacity="0"/></linearGradient></defs>
     <rect width="64" height="64" fill="url(#b)"/>`,
  );
  yield picture(
    'card_shade',
    40,
    40,
    '<rect width="40" height="40" rx="12" fill="#140c26" opacity=".38"/>',
    [14, 14, 14, 14],
  );
}

function* marks() {
  yield picture('power', 48, 48, sign('crossed-swords', 2, 2, 44, gold));
  yield picture('rage', 48, 48, sign('flame', 2, 2, 44, '#ff7a3d'));
  yield picture(
    'all',
    52,
    52,
    `<circle cx="26" cy="26" r="25" fill="${ink}"/><circle cx="26" cy="26" r="21" fill="${night}"/>${sign('three-friends', 8, 8, 36)}`,
  );
  yield picture('box', 96, 96, sign('locked-chest', 4, 4, 88, gold));
  // The outline is painted before the fill, otherwise half of its 14 units would eat into the
  // letters. The S comes second, so its outline lies over the V.
  yield picture(
    'vs',
    120,
    96,
    `<g font-family="Fredoka" font-weight="700" font-size="76" text-anchor="middle" stroke="${ink}" stroke-width="14" stroke-linejoin="round" paint-order="stroke"><text x="40" y="66" fill="#ffd35c">V</text><text x="82" y="80" fill="#ff7a4d">S</text></g>`,
  );
  yield picture(
    'clock',
    104,
    104,
    `<defs>${down('c', '#5a4588', '#2c2048')}</defs><circle cx="52" cy="54" r="48" fill="${ink}"/><circle cx="52" cy="51" r="45" fill="url(#c)" stroke="${gold}" stroke-width="5"/>`,
  );
  yield round(
    'pause',
    `<g fill="${cream}" stroke="${ink}" stroke-width="3"><rect x="25" y="24" width="11" height="30" rx="3"/><rect x="44" y="24" width="11" height="30" rx="3"/></g>`,
  );
  // One dash and gap make 67.5, and four of them 270, which nearly equals the circumference of 2 ×
  // π × 43, about 270.2. So the ring shows four even arcs; another radius needs other dashes. The
  // round caps take 5 units off each gap.
  yield picture(
    'speed_ring',
    94,
    94,
    `<circle cx="47" cy="47" r="43" fill="none" stroke="${cream}" stroke-width="5" stroke-linecap="round" stroke-dasharray="42 25.5" opacity=".75"/>`,
  );
  // The numbers run against the count: fight_19 has one arrow and fight_18 has two.
  yield round('fight_19', arrows(1));
  yield round('fight_18', arrows(2), '#d9772b');
  yield round(
    'statistics',
    `<g fill="${cream}" stroke="${ink}" stroke-width="3"><rect x="21" y="38" width="11" height="17"/><rect x="35" y="24" width="11" height="31"/><rect x="49" y="32" width="11" height="23"/></g>`,
  );
  // The sign is placed by its corner: 16 + 24 and 15 + 24 give 40, 39, the centre of the button's
  // face.
  yield round('reset', sign('anticlockwise-rotation', 16, 15, 48));
  yield picture('way_train', 96, 96, emoji('crossed-swords', 48, 48, 84, 4));
  yield picture('way_recruit', 96, 96, emoji('scroll', 48, 48, 86, 4));
  yield picture('way_loot', 96, 96, sized(openChest('#a8603a', gold), 92, 2, 3));
}

/**
 * Laid out for a 560 by 160 picture with fixed coordinates. The tails are painted first and the
 * front band covers their inner ends. The highlight stands outside the group so that it does not
 * inherit the outline.
 */
const ribbon = (color: string) =>
  `<defs>${down('r', lighter(color, 0.3), darker(color, 0.15))}</defs>
   <g stroke="${ink}" stroke-width="6" stroke-linejoin="round">
   <path d="M8 62 L110 48 L110 138 L8 150 L40 106Z" fill="${darker(color, 0.4)}"/>
   <path d="M552 62 L450 48 L450 138 L552 150 L520 106Z" fill="${darker(color, 0.4)}"/>
   <path d="M72 34 Q280 -6 488 34 L488 128 Q280 88 72 128Z" fill="url(#r)"/></g>
   <path d="M84 44 Q280 6 476 44 L476 62 Q280 24 84 62Z" fill="#fff" opacity=".25"/>`;

const badge = (color: string) => plate(96, 96, 24, color, 5);

/**
 * The pairs fight_28 with fight_29 and fight_data_5 with fight_data_6 use the same two colours,
 * gold and slate, so a change of tone should be made in both places.
 */
function* results() {
  yield picture('fight_28', 560, 160, ribbon('#f0a020'));
  yield picture('fight_29', 560, 160, ribbon('#6a7494'));
  yield picture('fight_12', 80, 56, plate(80, 56, 16, '#f0a020'));
  yield picture('fight_13', 70, 46, plate(70, 46, 14, night));
  yield picture('fight_36', 96, 96, badge('#5fb04a'));
  yield picture('fight_37', 96, 96, badge('#6a7494'));
  for (const [quality, color] of qualityColors.entries()) {
    // Quality 0 would be written as fight_19, the name already used by the single-arrow button. At
    // the other end, quality 9 would reach fight_28, the ribbon.
    if (quality === 0) continue;
    yield picture(
      `fight_${19 + quality}`,
      120,
      124,
      `<defs>${down('q', lighter(color, 0.35), darker(color, 0.25))}</defs>
       <rect x="3" y="3" width="114" height="118" rx="20" fill="url(#q)" stroke="${ink}" stroke-width="5"/>
       <rect x="10" y="10" width="100" height="104" rx="14" fill="#fff" opacity=".18"/>`,
    );
  }
  for (const [name, mark, color] of [
    ['attack', 'broadsword', '#ff8a3d'],
    ['reduceHp', 'checked-shield', '#4f9bff'],
    ['recover', 'hearts', '#63c74d'],
  ] as const) {
    yield picture(
      `stat_${name}`,
      44,
      44,
      `<circle cx="22" cy="22" r="20" fill="${color}" stroke="${ink}" stroke-width="3"/>${sign(mark, 8, 8, 28)}`,
    );
  }
  yield picture('fight_data_5', 120, 44, plate(120, 44, 18, '#f0a020'));
  yield picture('fight_data_6', 120, 44, plate(120, 44, 18, '#6a7494'));
}

/**
 * White, so that a tint makes the kinds of numbers; the dark edge stays dark. Behind them lies a light rim, which tells
 * them from dark bodies and from those of their own colour.
 */
function* digits() {
  // The two symbols are spelt out for the file name; digits and the letters k and m stand for
  // themselves.
  const names: Record<string, string> = { '-': 'minus', '+': 'plus' };
  for (const digit of '0123456789-+km') {
    const name = names[digit] ?? digit;
    // Both looks share one position and font size, so the rim lies exactly behind its digit. The
    // character goes into the SVG unescaped, which suits this set but not a character such as & or
    // <.
    const written = (look: string) =>
      `<text x="22" y="36" text-anchor="middle" font-family="Fredoka" font-weight="700" font-size="38"
       stroke-linejoin="round" paint-order="stroke" ${look}>${digit}</text>`;
    yield picture(
      `digit_${name}`,
      44,
      44,
      `<defs>${down('d', '#fff', '#cfc9da')}</defs>${written(`fill="url(#d)" stroke="${ink}" stroke-width="8"`)}`,
    );
    // Half of a stroke falls outside the letter: 6 units here against 4 for the dark edge, so 2
    // units of cream show around it.
    yield picture(`digit_rim_${name}`, 44, 44, written(`fill="${cream}" stroke="${cream}" stroke-width="12"`));
  }
}

/** What stands at the feet of those who bear an effect, on a dark stud that is ringed by what it does to them. */
function* effects() {
  const good = '#8cf27a';
  const bad = '#ff7a6e';
  // Points up when turn is 0; turning it by 180 about the centre of the 40 square makes it point
  // down, as for weak.
  const arrow = (color: string, turn: number) =>
    `<path d="M20 8 L31 20 H24.5 V31 H15.5 V20 H9Z" transform="rotate(${turn} 20 20)" fill="${color}"/>`;
  // Keyed by the effect type, so a sign added there fails the type check until it has a ring and a
  // glyph here. Emoji are given their centre, 20, 20, while the icon sign takes its corner: 8 + 12
  // puts the lighthouse at x 20.
  const signs: Record<EffectSign, [ring: string, glyph: string]> = {
    might: [good, arrow('#ff7a52', 0)],
    guard: [good, emoji('shield', 20, 20, 25)],
    haste: [
      good,
      '<path d="M9 11 L18 20 L9 29 M20 11 L29 20 L20 29" fill="none" stroke="#8fe9ff" stroke-width="5.5"/>',
    ],
    heal: [good, '<path d="M20 9 V31 M9 20 H31" stroke="#7cf05a" stroke-width="8"/>'],
    energy: [good, emoji('high-voltage', 20, 20, 26)],
    rage: [good, emoji('anger-symbol', 20, 20, 27)],
    thorns: [good, emoji('rose', 20, 20, 26)],
    bless: [good, emoji('sparkles', 20, 20, 26)],
    beam: [good, sign('lighthouse', 8, 7, 24, '#ffe27a')],
    mist: [good, emoji('fog', 20, 20, 25)],
    dust: [good, emoji('dashing-away', 20, 20, 25)],
    weak: [bad, arrow('#b99bff', 180)],
    crack: [
      bad,
      `${emoji('shield', 20, 20, 25)}<path d="M18 8 L23 17 L17 22 L21 32" fill="none" stroke="${ink}" stroke-width="3.5"/>`,
    ],
    slow: [bad, emoji('snail', 20, 20, 26)],
    drain: [bad, emoji('cyclone', 20, 20, 25)],
    poison: [bad, emoji('skull', 20, 20, 24)],
    bleed: [bad, emoji('drop-of-blood', 20, 20, 25)],
  };
  for (const [name, [ring, glyph]] of Object.entries(signs)) {
    // The ring covers radii 15.25 to 17.75 and the dark disc reaches 19, which leaves a thin dark
    // edge of 1.25 outside the colour.
    yield picture(
      `sign_${name}`,
      40,
      40,
      `<circle cx="20" cy="20" r="19" fill="${ink}"/><circle cx="20" cy="20" r="16.5" fill="${night}" stroke="${ring}" stroke-width="2.5"/>${glyph}`,
    );
  }
}

/**
 * The order decides only the sequence in which the pictures come out. Their names must stay
 * distinct across all six parts, since they share one folder.
 */
const recipe: Recipe = function* () {
  yield* light();
  yield* effects();
  yield* bars();
  yield* marks();
  yield* results();
  yield* digits();
};
export default recipe;
