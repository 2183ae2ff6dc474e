/*
 * Draws the signs, cards, frames and backgrounds for heroes and their gear, runes and artifacts,
 * with some for the bag and recruit windows. Each group has its own generator, and the recipe at
 * the end joins them. Most work the same way: a table pairs signs with colours, and a loop sets
 * each pair on a shared shape and numbers it by its position. Colours by quality come from one
 * imported list, but some groups put an entry of their own before it, so the same number can mean
 * different colours in different groups.
 */
import { configDocument } from '../../server/content';
import {
  card,
  cream,
  down,
  gold,
  letters,
  night,
  plate,
  qualityColors,
  rounded,
  type SignName,
  sign,
  spot,
} from '../draw/paint';
import { looks } from '../heroes/looks';
import type { Border, Picture, Recipe } from '../pipeline/recipe';
import { darker, disc, ink, lighter, shape } from '../rig/ink';

const picture = (path: string, width: number, height: number, svg: string, border?: Border): Picture => ({
  path: `images/${path}`,
  width,
  height,
  svg,
  border,
});
/**
 * The picture is always square. Signs and cards drawn for it are centred by hand, so a new size
 * also needs new coordinates.
 */
const ui = (name: string, size: number, svg: string) => picture(`windows/hero/ui/${name}`, size, size, svg);

/** Talents wear the colour of the hero who has them first. */
function* talents(): Iterable<Picture> {
  const owners = new Map<string, number>();
  // The first entry that lists an icon decides its owner and later ones are ignored, so each icon
  // is drawn once even if several heroes share it. Without the config section nothing is yielded.
  for (const { heroId, talentIcon } of Object.values(configDocument.heroSkillNum ?? {})) {
    for (const icon of talentIcon) if (!owners.has(icon)) owners.set(icon, heroId);
  }
  for (const [icon, heroId] of owners) {
    // A hero without a look falls back to night and gold. The colour is then the first deep one of
    // cloth, trim and night, so night itself has to pass isDeep, or find gives undefined.
    const { cloth, trim } = looks[heroId]?.clothes ?? { cloth: night, trim: gold };
    // White coats would leave a white sign unseen.
    const color = [cloth, trim, night].find((tone) => isDeep(tone))!;
    // The cast satisfies only the compiler: the icon names in the config have to be names of
    // signs.
    yield {
      ...picture(`heroTalent/${icon}`, 112, 112, card(112, color, sign(icon as SignName, 56, 54, 76, cream, 3))),
      sheet: 'talents',
    };
  }
}
/**
 * Weighs red, green and blue by how bright they look and calls a colour deep below 170. White
 * gives 255 and fails; #e5533f gives about 125 and passes. The colour has to be written as # and
 * six hex digits, because the pairs are read at fixed places.
 */
const isDeep = (color: string): boolean => {
  const [r, g, b] = [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16)) as [number, number, number];
  return r * 0.3 + g * 0.59 + b * 0.11 < 170;
};

/**
 * These five tones group the attributes by kind, and the runes further down reuse four of them, so
 * a change here shows in both.
 */
const fierce = '#e5533f';
const sturdy = '#3f8fe0';
const lively = '#4aa850';
const tricky = '#9a5be0';
const swift = '#f09a2a';

/**
 * The key becomes part of the path, as in prop_damage. The type allows any string as a key, so a
 * misspelt one compiles and merely ends up under another path.
 */
const attributes: Record<string, readonly [SignName, string]> = {
  damage: ['broadsword', fierce],
  defense: ['checked-shield', sturdy],
  life: ['hearts', lively],
  attackSpeed: ['quick-slash', swift],
  attackRange: ['archery-target', swift],
  movingSpeed: ['running-shoe', swift],
  critical: ['bullseye', fierce],
  criticalHurt: ['explosive-materials', fierce],
  criticalResist: ['shield-reflect', sturdy],
  criticalHurtResist: ['shield-bash', sturdy],
  broken: ['cracked-shield', fierce],
  dodge: ['dodging', swift],
  resistWeight: ['stone-wall', sturdy],
  resistDamage: ['stone-block', sturdy],
  sucking: ['vampire-dracula', tricky],
  rebound: ['divert', tricky],
  lifeRecovery: ['heart-plus', lively],
  cureEffect: ['health-potion', lively],
  heal: ['healing', lively],
  finalHurt: ['sword-clash', fierce],
  reduceHurt: ['armor-vest', sturdy],
  physicsHurt: ['punch', fierce],
  magicHurt: ['magic-swirl', tricky],
  physicsResist: ['breastplate', sturdy],
  magicResist: ['magic-shield', sturdy],
  nearHurt: ['sword-wound', fierce],
  remoteHurt: ['arrow-flights', fierce],
  nearReduce: ['sword-break', sturdy],
  remoteReduce: ['broken-arrow', sturdy],
  controlReduction: ['breaking-chain', tricky],
  reduceControlTime: ['hourglass', tricky],
  repelResist: ['anchor', sturdy],
  lifeInjury: ['broken-heart', fierce],
  damageReduce: ['armor-downgrade', sturdy],
  moderateResist: ['snail', sturdy],
  burnResist: ['fire-shield', sturdy],
  methysisResist: ['poison-bottle', sturdy],
  bleedingResist: ['bandage-roll', sturdy],
  electricResist: ['lightning-shield', sturdy],
  burnHurt: ['flame', fierce],
  methysisHurt: ['poison-cloud', fierce],
  bleedingHurt: ['bleeding-wound', fierce],
  electricHurt: ['lightning-arc', fierce],
  vertigoResist: ['star-swirl', sturdy],
  frostResist: ['ice-cube', sturdy],
  tieResist: ['root-tip', sturdy],
  repelEffectPre: ['push', tricky],
  energyIncrease: ['electric', swift],
  energySurplus: ['battery-plus', swift],
};

/** In rows of attributes, and in the shrine's hall. */
function* attributeMarks(): Iterable<Picture> {
  // The ids have gaps, so they are listed one by one. All of them share one sign and colour and
  // differ only in name.
  const energies = [1, 3, 4, 6, 9, 10, 11, 16].map((id) => [`energy${id}`, ['electric', swift]] as const);
  for (const [key, [name, color]] of [...Object.entries(attributes), ...energies]) {
    yield ui(`prop_${key}`, 44, card(44, color, sign(name, 22, 21, 30, cream, 1.4)));
  }
}

/** By class, then weapon, armour, boots and charm. */
const equipment: readonly (readonly SignName[])[] = [
  ['broadsword', 'mail-shirt', 'metal-boot', 'eagle-emblem'],
  ['checked-shield', 'trench-body-armor', 'steeltoe-boots', 'ringing-bell'],
  ['pocket-bow', 'cloak', 'sandal', 'whistle'],
  ['wizard-staff', 'robe', 'slippers', 'gem-pendant'],
];
/** A locked slot, then the colours that things of the same worth have everywhere, and one for the last affix. */
const grades = ['#8d9aae', ...qualityColors, '#e86fb8'];

function* gear(): Iterable<Picture> {
  for (const [kind, pieces] of equipment.entries()) {
    for (const [place, name] of pieces.entries()) {
      // Class and place are joined without a separator, from equip_11 to equip_44. With more than
      // nine of either, two pieces could end up with the same key.
      const key = `equip_${kind + 1}${place + 1}`;
      yield ui(key, 84, sign(name, 42, 42, 72, cream, 3.4));
      // The same sign in grey, kept apart by the ending _0.
      yield ui(`${key}_0`, 84, sign(name, 42, 42, 72, '#a9a2b8', 3.4));
    }
  }
  yield ui('equip_lock', 84, sign('padlock', 42, 42, 64, '#d7d2e2', 3.4));
  for (const [grade, color] of grades.entries()) {
    yield ui(`equip_panel_bg_${grade}`, 104, card(104, color, ''));
    const gem = (fill: string) =>
      shape('M22 4 L38 16 V30 L22 41 L6 30 V16Z', fill, 4) +
      `<path d="M22 7 L34 16 L22 21 L10 16Z" fill="#fff" fill-opacity=".45"/>`;
    // Grade 0 is the locked slot: its gem is grey and carries a padlock. The other grades show the
    // gem alone in their own colour.
    yield ui(
      `ui_equit_prop_${grade}`,
      44,
      grade ? gem(color) : gem('#79718a') + sign('padlock', 22, 23, 20, '#d7d2e2', 1.5),
    );
  }
}

/**
 * Takes the place of the first quality colour with a blue and keeps the rest, so numbers still
 * count from 0 and line up with qualityColors.
 */
const titled = ['#4a8fe0', ...qualityColors.slice(1)];

function* plates(): Iterable<Picture> {
  for (const [quality, color] of titled.entries()) {
    // The name of the quality stands on it in the quality's own colour.
    const tag =
      rounded(0, 0, 160, 48, 20, ink) +
      rounded(3, 3, 154, 42, 17, lighter(color, 0.25)) +
      rounded(7, 7, 146, 34, 14, darker(color, 0.78));
    yield picture(`windows/hero/ui/quality_${quality}`, 160, 48, tag, [26, 20, 26, 22]);
    yield picture(
      `windows/hero/illustrate/ill_quality_${quality}`,
      200,
      250,
      tallCard(200, 250, color),
      [30, 30, 30, 60],
    );
    yield picture(`windows/recruit/ui/title_quality_${quality}`, 420, 110, banner(420, 110, color));
  }
  // Leaving out 0 makes the numbers start at 1: bg_quality_1 has the first of the quality colours.
  for (const [i, color] of ['#55b35a', ...qualityColors].entries()) {
    if (i === 0) continue;
    yield picture(`windows/bag/ui/bg_quality_${i}`, 120, 150, infoPanel(color), [40, 70, 40, 40]);
  }
  // The face is 3 inside the edge at the top and sides but ends 6 above the bottom, which reads as
  // a lip.
  const strip = (back: string, edge: string) => rounded(0, 0, 72, 72, 18, edge) + rounded(3, 3, 66, 63, 15, back);
  yield picture('windows/hero/ui/panel_window_2', 72, 72, strip('#fff7e6', '#d9b27c'), [24, 24, 24, 24]);
  yield picture('windows/hero/ui/panel_window_3', 72, 72, strip('#d9d2de', '#a59cb2'), [24, 24, 24, 24]);
}

/**
 * Three rounded boxes lie inside each other, each 5 further in: ink, a light rim and the shaded
 * face. The corners shrink from 26 to 22 and 18 to follow.
 */
const tallCard = (width: number, height: number, color: string) =>
  rounded(0, 0, width, height, 26, ink) +
  rounded(5, 5, width - 10, height - 10, 22, lighter(color, 0.35)) +
  down([lighter(color, 0.4), color, darker(color, 0.4)], (fill) => rounded(10, 10, width - 20, height - 20, 18, fill));

/** Behind an item that is told about: a niche in its quality's colour. */
const infoPanel = (color: string) =>
  rounded(0, 0, 120, 150, 30, ink) +
  down([lighter(color, 0.25), darker(color, 0.1)], (fill) => rounded(5, 5, 110, 140, 26, fill)) +
  rounded(14, 14, 92, 122, 18, darker(color, 0.45)) +
  down([darker(color, 0.3), lighter(color, 0.12)], (fill) => rounded(14, 19, 92, 117, 18, fill));

/**
 * Both tails come before the plate, which hides their inner ends. For a width of 420 the left tail
 * runs from x = 6 to 76, and the plate starts at 45.
 */
const banner = (width: number, height: number, color: string) => {
  // The side is -1 for left and 1 for right, and every step inwards is subtracted times side, so
  // one path serves both. The last point, 22 further in at half height, cuts the notch.
  const tail = (side: number) => {
    const x = side < 0 ? 6 : width - 6;
    return shape(
      `M${x} 34 L${x - side * 70} 26 V${height - 16} L${x} ${height - 8} L${x - side * 22} ${(height + 26) / 2}Z`,
      darker(color, 0.35),
      5,
    );
  };
  return tail(-1) + tail(1) + plate(width - 90, height - 18, 24, color, { x: 45, y: 6, line: 5, lip: 7 });
};

/** Runes on a hero: frames, lines between them, and what kind belongs where. */
function* runes(): Iterable<Picture> {
  const kinds: readonly (readonly [SignName, string])[] = [
    ['electric', swift],
    ['broadsword', fierce],
    ['hearts', lively],
    ['star-swirl', tricky],
  ];
  // Straight edges move in by the full inset and the corners along them by 0.4 of it, which keeps
  // the slanted edges parallel and at almost the same distance. With 10, the slant from (78, 6) to
  // (106, 34) becomes the one from (74, 16) to (96, 38), about 9.9 further in.
  const octagon = (inset: number) =>
    `M${34 + inset * 0.4} ${6 + inset} H${78 - inset * 0.4} L${106 - inset} ${34 + inset * 0.4} V${78 - inset * 0.4} L${78 - inset * 0.4} ${106 - inset} H${34 + inset * 0.4} L${6 + inset} ${78 - inset * 0.4} V${34 + inset * 0.4}Z`;
  // Number 0 is a grey frame set before the quality colours, so emblem_gird_1 has the first of
  // them.
  for (const [quality, color] of ['#6d6482', ...qualityColors].entries()) {
    yield ui(
      `emblem_gird_${quality}`,
      112,
      shape(octagon(0), color, 5) +
        `<path d="${octagon(10)}" fill="#2b2140"/><path d="${octagon(10)}" fill="none" stroke="${lighter(color, 0.5)}" stroke-width="2.5"/>`,
    );
    yield picture(
      `windows/hero/ui/emblem_line_${quality}`,
      60,
      14,
      rounded(0, 0, 60, 14, 7, ink) + rounded(3, 3, 54, 8, 4, lighter(color, 0.3)),
      [8, 6, 8, 6],
    );
  }
  for (const [i, [name, color]] of kinds.entries()) {
    yield ui(`emblem_gtype_${i + 1}`, 60, sign(name, 30, 30, 50, lighter(color, 0.25), 2.4));
    yield picture(
      `windows/bag/ui/glyphs_prop_icon_${i + 1}`,
      44,
      44,
      card(44, color, sign(name, 22, 21, 30, cream, 1.4)),
    );
    // One thin wedge near the rim is repeated every 30 degrees around the middle at (300, 300).
    const ring = Array.from(
      { length: 12 },
      (_, k) => `<path d="M300 40 L292 90 H308Z" transform="rotate(${k * 30} 300 300)" fill="#fff" fill-opacity=".1"/>`,
    ).join('');
    // The replace touches only the first group tag in the sign's svg, which makes the large sign
    // in the middle faint. It depends on sign writing a <g with a space after it; without that,
    // the text would stay as it is and the sign would be solid white.
    yield {
      ...picture(
        `windows/hero/emblem_bg_${i + 1}`,
        600,
        600,
        spot(300, 300, 300, 300, '#140c26', 0.95) +
          `<circle cx="300" cy="300" r="262" fill="#1d1433" fill-opacity=".55"/>` +
          spot(300, 300, 260, 260, color, 0.5) +
          `<g fill="none" stroke="#fff" stroke-opacity=".22" stroke-width="4"><circle cx="300" cy="300" r="262"/><circle cx="300" cy="300" r="200"/><circle cx="300" cy="300" r="90"/></g>${ring}${sign(name, 300, 300, 120, '#ffffff', 0).replace('<g ', '<g fill-opacity=".25" ')}`,
      ),
      sheet: `runes-${i + 1}`,
      scale: 1,
    };
  }
  // Boxes count from 1 and the colours from 0, so qualityColors needs at least five entries.
  for (const box of [1, 2, 3, 4, 5]) {
    const color = qualityColors[box - 1]!;
    yield picture(
      `windows/bag/ui/icon_glyphsBox_${box}`,
      96,
      96,
      shape('M8 34 L48 14 L88 34 V74 L48 92 L8 74Z', color, 5) +
        `<path d="M48 52 V90 L86 73 V36Z" fill="${darker(color, 0.25)}"/><path d="M10 35 L48 17 L86 35 L48 52Z" fill="${lighter(color, 0.4)}"/>${sign('rune-stone', 48, 46, 44, cream, 2.4)}`,
    );
  }
}

/** Artifacts: backgrounds, rings and slots by quality. */
function* artifacts(): Iterable<Picture> {
  const signs: readonly SignName[] = [
    'sunrise',
    'moon',
    'flame',
    'wave-crest',
    'oak-leaf',
    'lightning-arc',
    'snowflake-1',
    'star-swirl',
    'crystal-shine',
    'anchor',
    'feather',
    'hourglass',
  ];
  // Here the number is the plain index, so 0 is the first quality colour, unlike the rune frames
  // above.
  for (const [quality, color] of qualityColors.entries()) {
    const name = (part: string) => `windows/hero/artifact/artifactUI/${part}${quality}`;
    // The colour is clear at the top and bottom edges and strongest halfway between, so the
    // background blends into the window without a hard line.
    yield {
      ...picture(
        name('bg'),
        750,
        600,
        down(
          [
            [color, 0],
            [color, 0.75],
            [darker(color, 0.3), 0],
          ],
          (fill) => `<rect width="750" height="600" fill="${fill}"/>`,
        ) + spot(375, 300, 340, 280, lighter(color, 0.5), 0.7),
      ),
      sheet: 'artifactBackgrounds',
      scale: 0.5,
    };
    yield picture(name('line'), 200, 10, rounded(0, 2, 200, 6, 3, lighter(color, 0.3)), [20, 4, 20, 4]);
    yield picture(
      name('ui_circle'),
      200,
      200,
      disc(100, 100, 94, lighter(color, 0.25), 6) +
        disc(100, 100, 80, darker(color, 0.45), 4) +
        spot(100, 100, 78, 78, lighter(color, 0.4), 0.8),
    );
    // Quality 0 gets a grey slot with a padlock instead of its colour.
    yield picture(
      name('ui_god'),
      96,
      96,
      quality
        ? disc(48, 48, 44, color, 5) + disc(48, 48, 35, darker(color, 0.5), 3)
        : disc(48, 48, 44, '#6d6482', 5) + sign('padlock', 48, 47, 44, '#d7d2e2', 2.4),
    );
    yield picture(
      `windows/hero/artifact/artifactTalentUI/ui_quality${quality}`,
      150,
      44,
      plate(150, 44, 18, color, { lip: 4 }),
      [24, 18, 24, 20],
    );
  }
  // The numbers follow the order of the list: 1 is the sunrise and 12 the hourglass.
  for (const [i, name] of signs.entries())
    yield picture(`windows/hero/artifact/godhood/${i + 1}`, 72, 72, sign(name, 36, 36, 60, cream, 2.8));
  // The arrow is grey for 0 and green from 1 on. The figure appears only from 2 upwards, so a
  // single step shows the bare arrow.
  for (let count = 0; count <= 6; count++) {
    yield picture(
      `windows/hero/artifact/artifactTalentUI/talent${count}`,
      44,
      44,
      shape('M22 3 L40 20 H31 V40 H13 V20 H4Z', count ? '#62d24f' : '#8d869b', 4) +
        (count > 1 ? letters(count, 22, 35, 22, '#fff', 5) : ''),
    );
  }
}

const recipe: Recipe = function* () {
  yield* talents();
  yield* attributeMarks();
  yield* gear();
  yield* plates();
  yield* runes();
  yield* artifacts();
};
export default recipe;
