/*
 * Yields the pictures of the contests in four groups: ranking rows, honours and badges, tower and
 * trials banners, and the sanctum. Each group is a generator that the recipe passes on in turn.
 * Most pictures come in numbered series, where a loop's index picks the colour or mark from a list
 * and also ends the file name, so reordering a list changes what existing names show. The number
 * of honours is the one count that comes from the configuration.
 */
import { configDocument } from '../../server/content';
import { banner, landOf } from '../draw/banner';
import { crestAt, medal, metals, numberPlate, rankRow, stretch } from '../draw/crest';
import { card, cream, down, letters, plate, qualityColors, rounded, type SignName, sign, spot } from '../draw/paint';
import { openChest, sized } from '../draw/things';
import type { Border, Picture, Recipe } from '../pipeline/recipe';
import { darker, disc, ink, lighter, shape, stroke } from '../rig/ink';

/**
 * Border stays undefined for pictures that are not to be stretched.
 */
const picture = (path: string, width: number, height: number, svg: string, border?: Border): Picture => ({
  path: `images/windows/${path}`,
  width,
  height,
  svg,
  border,
});

/** Places 1 to 3, the field, and the player's own row. */
const places = ['#f5b52e', '#a9b8d0', '#d08a55', '#c9ac84', '#58b35a'];
/**
 * Goes with places index by index: the paper of a row and the colour of its frame. A new place
 * needs an entry in both.
 */
const papers = ['#fff3cf', '#f3f6fb', '#ffeadb', '#fff7e6', '#e9fbdc'];

function* rows(): Iterable<Picture> {
  // File names count from 1 and the lists from 0, so rank_bg_1 takes the first colour and
  // rank_bg_5 the player's own.
  for (const [i, color] of places.entries()) {
    yield picture(`activity/tower/ui/rank_bg_${i + 1}`, 96, 96, rankRow(color, papers[i]!), stretch(32));
    yield picture(`activity/tower/ui/rank_panel_${i + 1}`, 60, 44, numberPlate(lighter(color, 0.55)), [20, 18, 20, 20]);
  }
  // The arena's rows reuse the last two entries, the field and the player's own row, so a change
  // of those colours shows in both contests.
  yield picture('arena/rankItemBg1', 96, 96, rankRow(places[3]!, papers[3]!), stretch(32));
  yield picture('arena/rankItemBg2', 96, 96, rankRow(places[4]!, papers[4]!), stretch(32));
  yield picture('arena/selectItemBg', 96, 96, rankRow(places[3]!, papers[3]!), stretch(32));
  yield picture('arena/selectItemBg2', 96, 96, rankRow('#6f7fc8', '#4a5694'), stretch(32));
  for (const [i, color] of ['#f0dcb4', '#cdeebc', '#ecd9b4', '#39447c'].entries()) {
    yield picture(`arena/numBg${i + 1}`, 60, 44, numberPlate(color), [20, 18, 20, 20]);
  }
  // The trials' medals have the number written on top; the arena's are the bare medal.
  for (let place = 1; place <= 3; place++) {
    yield picture(`arena/rankBg${place}`, 72, 72, medal(place));
    yield picture(`guild/guildTrialsUI/rank${place}`, 72, 72, medal(place) + letters(place, 36, 41, 34, '#fff', 6));
  }
}

/** Honour goes up through the metals, and in each through four marks. */
const honours: readonly SignName[] = [
  'sword-brandish',
  'crossed-swords',
  'eagle-emblem',
  'lion',
  'lighthouse',
  'sunrise',
];

/** A strip of cloth, so that nobody takes it for a button. */
const rankTag = (color: string) =>
  down([lighter(color, 0.15), darker(color, 0.2)], (fill) => shape('M3 3 H93 L83 20 L93 37 H3 L13 20Z', fill, 4)) +
  stroke('M14 8 H82 M14 32 H82', lighter(color, 0.45), 1.6);

function* ranks(): Iterable<Picture> {
  yield picture('honor/icon/honor0', 128, 128, crestAt({ metal: '#8d869b', mark: 'padlock' }, 128));
  // Honour 0 stands outside the climb through the metals and is made even when the configuration
  // has no stages. Then count is 0 and neither loop below runs, so nothing divides by it.
  const count = Object.values(configDocument.roleStages ?? {}).length;
  for (let id = 1; id <= count; id++) {
    // Spreads the stages evenly over the metals. With six metals and 24 stages, say, id 5 gives
    // floor(4 * 6 / 24) = 1, the second metal. The list of honours needs a mark for every metal.
    const step = Math.min(metals.length - 1, Math.floor(((id - 1) * metals.length) / count));
    // The first stage of this metal, counted from 0: the smallest index for which the line above
    // gives the same step. In that example step 1 starts at 4, which is id 5.
    const first = Math.ceil((step * count) / metals.length);
    // Pomp grows by one with each stage inside a metal and stops at 4. From the fifth metal on it
    // starts at 1 instead of 0: with 24 stages id 5 has 0, id 8 has 3 and id 17 has 1.
    yield picture(
      `honor/icon/honor${id}`,
      128,
      128,
      crestAt(
        { metal: metals[step]!, mark: honours[step]!, pomp: Math.min(4, id - 1 - first + (step > 3 ? 1 : 0)) },
        128,
      ),
    );
  }
  // One tag for three honours, the last one perhaps for fewer. It takes the metal of the first of
  // its three: with 24 stages tag 5 has the metal of honour 13.
  for (let stage = 1; stage <= Math.ceil(count / 3); stage++) {
    const color = metals[Math.min(metals.length - 1, Math.floor(((stage - 1) * metals.length * 3) / count))]!;
    yield picture(`arena/honorBg${stage}`, 96, 40, rankTag(color), [26, 16, 26, 16]);
  }
  // One mark a grade, paired with the first five metals. Grades count from 1, hence the - 1 at
  // each lookup.
  const grades: readonly SignName[] = ['lightning-storm', 'trident', 'wave-crest', 'dragon-head', 'lightning-branches'];
  for (let grade = 1; grade <= 5; grade++) {
    const look = { metal: metals[grade - 1]!, mark: grades[grade - 1]!, pomp: grade - 1 };
    // The same metal without a mark: a soft glow with two dark discs on it, around one centre.
    yield picture(
      `arenaCross/icon/badge0_${grade}`,
      170,
      170,
      spot(85, 85, 85, 85, lighter(look.metal, 0.3), 0.7) +
        disc(85, 85, 66, darker(look.metal, 0.4), 6) +
        disc(85, 85, 54, darker(look.metal, 0.62), 3),
    );
    yield picture(`arenaCross/icon/badge_${grade}`, 150, 150, crestAt(look, 150));
    // The highest grade has no stages, so numerals exist for grades 1 to 4 only, twenty in all.
    if (grade === 5) continue;
    for (let stage = 1; stage <= 5; stage++) {
      const roman = ['I', 'II', 'III', 'IV', 'V'][stage - 1]!;
      yield picture(
        `arenaCross/icon/badge_num_${grade}_${stage}`,
        72,
        44,
        letters(roman, 36, 35, 36, lighter(look.metal, 0.6), 9),
      );
    }
  }
}

function* tower(): Iterable<Picture> {
  // The order of the spreads matters: picture gives the full path and an empty svg, and the fields
  // that banner returns are laid over it. The other way round the empty svg would win.
  yield {
    ...picture('activity/tower/banner2_2', 640, 200, ''),
    ...banner({ width: 640, height: 200, land: landOf(9) }),
  };
  yield {
    ...picture('activity/tower/banner3', 640, 200, ''),
    ...banner({ width: 640, height: 200, land: landOf(2), more: sized(openChest('#a8603a', '#ffc53d'), 170, 60, 22) }),
  };
  // Each chapter chooses the land behind the map, and the mark stands for it in front; the
  // position in the list gives map1 to map3.
  for (const [i, [chapter, mark]] of (
    [
      [5, 'upgrade'],
      [7, 'jigsaw-piece'],
      [3, 'rune-stone'],
    ] as const
  ).entries()) {
    // Apart from the mushrooms and lamps behind it.
    const disc = '<circle cx="548" cy="106" r="92" fill="#241b2f" fill-opacity=".5"/>';
    // Here disc is the string of markup above, not the imported function. It comes before the
    // sign, and both are centred on 548, 106, so the sign lies on the dark circle.
    yield {
      ...picture(`activity/trials/ui/map${i + 1}`, 660, 300, ''),
      ...banner({ width: 660, height: 300, land: landOf(chapter), more: disc + sign(mark, 548, 106, 132, cream, 5) }),
    };
  }
}

/** The secret sanctum: its maps, bonus effects and frames. */
function* sanctum(): Iterable<Picture> {
  const folder = 'activity/sanctum';
  const entries: readonly (readonly [string, SignName, string])[] = [
    ['prop_broken', 'cracked-shield', '#e5533f'],
    ['prop_controlReduction', 'breaking-chain', '#9a5be0'],
    ['prop_critical', 'bullseye', '#e5533f'],
    ['prop_dodge', 'dodging', '#f09a2a'],
    ['prop_energyIncrease', 'electric', '#f09a2a'],
    ['prop_energySurplus', 'battery-plus', '#f09a2a'],
    ['prop_magicHurt', 'magic-swirl', '#9a5be0'],
    ['prop_physicsHurt', 'punch', '#e5533f'],
    ['prop_reduceControlTime', 'hourglass', '#9a5be0'],
    ['prop_resistWeight', 'stone-wall', '#3f8fe0'],
  ];
  for (const [name, mark, color] of entries) {
    // The same card goes into both folders, so ten effects make twenty pictures.
    for (const place of ['enterIcon', 'buff'])
      yield picture(`${folder}/${place}/${name}`, 80, 80, card(80, color, sign(mark, 40, 39, 56, cream, 2.4)));
  }
  for (const [i, [mark, color]] of (
    [
      ['crossed-swords', '#e5533f'],
      ['horned-skull', '#9a5be0'],
      ['crowned-skull', '#f5a81c'],
    ] as const
  ).entries()) {
    // One entry makes two pictures whose numbers run apart: the first mark becomes icon_top1 and
    // buff_3, the last icon_top3 and buff_5.
    yield picture(
      `${folder}/sanctumUI/icon_top${i + 1}`,
      72,
      72,
      disc(36, 36, 33, color, 5) + sign(mark, 36, 35, 46, cream, 2),
    );
    yield picture(
      `${folder}/sanctumUI/buff_${i + 3}`,
      60,
      60,
      disc(30, 30, 27, darker(color, 0.2), 4) + sign(mark, 30, 30, 38, cream, 2),
    );
  }
  // Quality is used as the index itself, so entry 0 of the colours is never taken here.
  for (let quality = 1; quality <= 4; quality++) {
    const color = qualityColors[quality]!;
    // Three shapes laid on each other, each further in: 5 units of ink remain visible at the edge,
    // then 6 of the light colour, then the darkening field.
    yield picture(
      `${folder}/sanctumUI/kuang${quality}_1`,
      120,
      160,
      rounded(0, 0, 120, 160, 28, ink) +
        rounded(5, 5, 110, 150, 24, lighter(color, 0.35)) +
        down([color, darker(color, 0.55)], (fill) => rounded(11, 11, 98, 138, 19, fill)),
      stretch(36),
    );
    yield picture(
      `${folder}/sanctumUI/kuang${quality}_2`,
      90,
      36,
      plate(90, 36, 14, color, { line: 3, lip: 3 }),
      [20, 14, 20, 16],
    );
    // With the even-odd rule the second outline cuts a hole, so whatever lies under the frame
    // shows through. The coloured line has no fill, which would close the hole again. It runs from
    // 2.5 to 7.5 within the 9 units of ink, leaving a dark edge on both sides.
    yield picture(
      `${folder}/sanctumUI/kuang${quality}_4`,
      84,
      84,
      `<path fill-rule="evenodd" d="M20 0 H64 Q84 0 84 20 V64 Q84 84 64 84 H20 Q0 84 0 64 V20 Q0 0 20 0Z M20 9 Q9 9 9 20 V64 Q9 75 20 75 H64 Q75 75 75 64 V20 Q75 9 64 9Z" fill="${ink}"/>${rounded(5, 5, 74, 74, 16, 'none', ` stroke="${lighter(color, 0.2)}" stroke-width="5"`)}`,
    );
  }
  // This and the next are the same two discs in gold and in grey, so one can take the other's
  // place without a shift.
  yield picture(`${folder}/sanctumUI/ui_5`, 110, 110, disc(55, 55, 50, '#ffcf4a', 5) + disc(55, 55, 40, '#57417f', 3));
  yield picture(`${folder}/sanctumUI/ui_6`, 110, 110, disc(55, 55, 50, '#7a7390', 5) + disc(55, 55, 40, '#3b3452', 3));
}

const recipe: Recipe = function* () {
  yield* rows();
  yield* ranks();
  yield* tower();
  yield* sanctum();
};
export default recipe;
