/*
 * Draws item icons, 96 square, and yields them under images/commonItem with icon_ before the key.
 * The SVG strings are made once, when the module loads: small helpers for coins, tickets, bottles,
 * stones and puzzle pieces fill a table of drawings, and two computed lists add numbered stones
 * and runes. The recipe then joins the three as pairs of key and SVG and walks through them, so a
 * key decides the file name.
 */
import { coin, cream, down, emoji, gold, qualityColors, type SignName, shiny, sign, spot } from '../draw/paint';
import { chest, purse } from '../draw/things';
import type { Picture, Recipe } from '../pipeline/recipe';
import { darker, lighter, shape, stroke } from '../rig/ink';

/**
 * The helper paths hold fixed coordinates for a box of 96, so changing size alone would not
 * rescale them.
 */
const size = 96;
const middle = size / 2;

const silver = '#b9c6da';

/** A struck coin with a sign: each currency has its metal. */
const money = (name: SignName, metal: string, color = lighter(metal, 0.75)) =>
  coin(middle, middle, 41, metal, sign(name, middle, middle, 46, color, 1.6));

/**
 * Uses ticketWith before the line that defines it, which works because ticket is first called
 * further down, when both constants have their values.
 */
const ticket = (name: SignName, color: string) => ticketWith(sign(name, 48, 48, 40, cream, 2), color);
/**
 * The mark sits inside the turned group and tilts with the paper. Arcs of radius 10 from 38 to 58
 * bite a half circle out of both short sides, and the dashed lines at 26 and 70 are the tear
 * lines.
 */
const ticketWith = (mark: string, color: string) =>
  `<g transform="rotate(-14 48 48)">` +
  down([lighter(color, 0.4), color], (fill) =>
    shape(
      'M8 26 Q8 20 14 20 H82 Q88 20 88 26 V38 A10 10 0 0 0 88 58 V70 Q88 76 82 76 H14 Q8 76 8 70 V58 A10 10 0 0 0 8 38Z',
      fill,
      5,
    ),
  ) +
  `<path d="M26 24 V72 M70 24 V72" stroke="${darker(color, 0.3)}" stroke-width="3" stroke-dasharray="5 5" fill="none"/>${mark}</g>`;

/**
 * Glass first, then the liquid, whose span from 18 to 78 stays within the glass from 12 to 84;
 * cork, glint and mark come later to lie on top.
 */
const bottle = (liquid: string, mark: SignName) =>
  shape('M38 8 H58 V30 Q84 42 84 64 Q84 90 48 90 Q12 90 12 64 Q12 42 38 30Z', '#eaf6ff', 5) +
  down(
    [lighter(liquid, 0.35), liquid, darker(liquid, 0.2)],
    (fill) => `<path d="M18 56 Q34 48 48 56 Q64 64 78 56 Q80 84 48 84 Q16 84 18 56Z" fill="${fill}"/>`,
  ) +
  shape('M36 5 H60 V17 H36Z', '#c08a52', 5) +
  stroke('M24 52 Q28 42 36 39', '#ffffff', 5) +
  sign(mark, 49, 68, 26, cream, 1.4);

/** A cut stone with a glow of its own. */
const stone = (color: string, mark?: SignName) =>
  spot(middle, middle, 48, 48, color, 0.5) +
  shape('M26 12 H70 L90 40 L48 90 L6 40Z', color, 5) +
  `<path d="M26 14 L36 40 H8Z M70 14 L60 40 H88Z" fill="${lighter(color, 0.45)}"/><path d="M26 14 H70 L60 40 H36Z" fill="${lighter(color, 0.7)}"/>` +
  `<path d="M36 40 H60 L48 86Z" fill="${lighter(color, 0.25)}"/><path d="M60 40 H88 L48 86Z" fill="${darker(color, 0.18)}"/>` +
  (mark ? sign(mark, 48, 46, 34, '#ffffff', 2) : '');

const rough = (color: string, mark: SignName) =>
  down([lighter(color, 0.45), color, darker(color, 0.25)], (fill) =>
    shape('M22 22 L46 8 L76 18 L88 48 L74 80 L40 90 L12 70 L8 42Z', fill, 5),
  ) +
  stroke('M22 24 L44 14 L72 22', lighter(color, 0.7), 3) +
  sign(mark, 48, 50, 46, cream, 2.4);

/** Pieces that stand in for fragments. */
const wildPiece = (color: string) =>
  spot(middle, middle, 48, 48, color, 0.45) +
  down([lighter(color, 0.6), color], (fill) =>
    shape(
      'M10 22 H34 Q30 6 48 6 Q66 6 62 22 H86 V44 Q70 40 70 54 Q70 68 86 64 V88 H62 Q66 76 48 76 Q30 76 34 88 H10 V64 Q24 68 24 54 Q24 40 10 44Z',
      fill,
      5,
    ),
  ) +
  sign('round-star', 48, 50, 38, '#fffbe8', 2.4);

/**
 * Taken by position: a changed order in qualityColors would recolour the tickets, stones, bags and
 * runes below, while their names stay.
 */
const [blue, purple, orange, red, cyan] = qualityColors;

/**
 * A key here is the tail of a file name: exp_box gives icon_exp_box. A key such as spiritStone_1
 * or glyphs_1 would clash with the numbered names made further down.
 */
const drawings: Record<string, string> = {
  diamond: emoji('gem-stone', middle, middle, 90, 4),
  gold: money('lighthouse', '#f7b52c'),
  exp: shiny('upgrade', middle, middle, 84, '#a77bff', 4),
  exp_box: bottle('#8a5be6', 'upgrade'),
  gold_box: purse('#c8843c', 'crown-coin'),
  prestige: shiny('laurels-trophy', middle, middle, 84, '#ffb52e', 4),
  coinMinting: money('anvil', silver),
  coinMinting1: purse('#7f8fae', 'anvil', 0.8),
  coinMinting2: purse('#7f8fae', 'anvil', 0.9),
  coinMinting3: purse('#5f78b8', 'anvil'),
  noblePoints: shiny('jewel-crown', middle, middle, 88, '#ffc53d', 4),
  starDiamond: stone('#ff7ad0', 'round-star'),

  recruitRoll: ticketWith(emoji('scroll', 48, 48, 46, 3), purple),
  limitRoll: ticket('round-star', '#f08a24'),
  towerRoll: ticket('white-tower', blue),
  arenaTicket: ticket('crossed-swords', red),
  rankBattleTicket: ticket('lightning-storm', '#5b6fd0'),
  refresh: ticket('clockwise-rotation', '#3fae8a'),
  speedReel: ticket('fishing-pole', cyan),

  box1: chest('#a8703f', '#d9c8a0'),
  box2: chest('#b8433a', gold),
  medal1: shiny('star-medal', middle, middle, 86, '#c3cfe0', 4),
  medal2: shiny('star-medal', middle, middle, 86, '#ffb52e', 4),

  sanctuaryCoin: money('crystal-shrine', '#a06fe0'),
  velkCoin: money('ship-wheel', '#3fa8a0'),
  darknessCoin: money('horned-skull', '#7a3f66'),
  cast: money('fishing-hook', '#4aa3d8'),
  silver: money('double-fish', silver),
  exchangeCoin: money('present', '#ee7f9c'),
  luckyCoin: money('clover', '#5fb85a'),

  healingPotion: bottle('#ef4f5f', 'health-normal'),
  strongPotion: bottle('#3fbf7a', 'linked-rings'),

  succinctStone: rough('#4f9fd8', 'stone-crafting'),
  tieStone: rough('#8f6fd8', 'crossed-chains'),
  displaceStone: rough('#e0803f', 'swap-bag'),
  runeStone: rough('#7a8aa8', 'rune-stone'),
  hearthStone: rough('#e05a3a', 'flame'),
  holyLight: spot(middle, middle, 48, 48, '#ffe27a', 0.9) + shiny('candle-light', middle, middle, 78, '#ffcf4a', 4),
  crystalLight: spot(middle, middle, 48, 48, '#8fe8ff', 0.9) + shiny('crystal-shine', middle, middle, 82, '#6fd6ff', 4),
  divineStone: stone('#4fd0e0', 'sunrise'),
  templeDust: shiny('powder-bag', middle, middle, 84, '#d8c49a', 4),
  bread: emoji('bread', middle, middle, 86, 4),
  bait1: emoji('worm', middle, middle, 86, 4),
  bait2: emoji('shrimp', middle, middle, 84, 4),
  bait3: emoji('honey-pot', middle, middle, 84, 4),
  bait4: spot(middle, middle, 48, 48, '#9affc8', 0.95) + emoji('bug', middle, middle, 78, 4),
  bait5: emoji('cheese-wedge', middle, middle, 86, 4),
  bait6: spot(middle, middle, 48, 48, '#d8c8ff', 0.95) + emoji('crescent-moon', middle, middle, 76, 4),
  bait7: spot(middle, middle, 48, 48, '#ffe27a', 0.95) + emoji('cricket', middle, middle, 80, 4),
  starCrystal: stone('#6f7fff', 'falling-star'),
  passCheckScore: shiny('open-book', middle, middle, 84, '#ff9d4a', 4),

  shareDebris: wildPiece(cyan),
  shareDebris1: wildPiece(purple),
  shareDebris2: wildPiece(orange),
  shareDebris3: wildPiece(red),
  soulStone1: stone(purple, 'hearts'),
  soulStone2: stone(orange, 'hearts'),
  soulStone3: stone(red, 'hearts'),

  blueBag: purse(blue, 'present', 0.95),
  purpleBag: purse(purple, 'present', 0.95),
  orangeBag: purse(orange, 'present'),
  allBag: purse('#e0559a', 'round-star'),
};

/**
 * Numbers start at 1: blue is spiritStone_1 and red spiritStone_4, while cyan has no stone here.
 * The as const keeps each entry a pair of key and SVG and not a loose array of strings.
 */
const spirits = [blue, purple, orange, red].map((color, i) => [`spiritStone_${i + 1}`, stone(color, 'ghost')] as const);

/** Energy, attack, life and effect, each from basic to eternal. */
const runeSigns: SignName[] = ['electric', 'broadsword', 'hearts', 'star-swirl'];
/**
 * Four signs times five colours, flattened into one list of twenty.
 */
const runes = runeSigns.flatMap((mark, kind) =>
  [blue, purple, orange, red, cyan].map((color, quality) => {
    const tile = down([lighter(color, 0.4), color, darker(color, 0.3)], (fill) =>
      shape('M30 8 H66 L88 30 V66 L66 88 H30 L8 66 V30Z', fill, 5),
    );
    // The sign steps by fives and the colour by ones, from glyphs_1 to glyphs_20: broadsword is
    // kind 1 and orange quality 2, so 1 * 5 + 2 + 1 gives glyphs_8. Moving a sign or a colour in
    // its list renumbers the runes, and a sixth colour would need the factor 5 changed too, or
    // numbers would repeat.
    return [
      `glyphs_${kind * 5 + quality + 1}`,
      `${tile}${stroke('M33 16 H63 L80 33 V63 L63 80 H33 L16 63 V33Z', lighter(color, 0.6), 3)}${sign(mark, 48, 48, 46, cream, 2.4)}`,
    ] as const;
  }),
);

const recipe: Recipe = function* () {
  // Yield order follows the three lists; satisfies checks the object's fields against Picture at
  // compile time.
  for (const [key, svg] of [...Object.entries(drawings), ...spirits, ...runes]) {
    yield { path: `images/commonItem/icon_${key}`, width: size, height: size, svg } satisfies Picture;
  }
};
export default recipe;
