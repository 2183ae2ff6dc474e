/*
 * Draws the pictures of the event windows: tabs, banners, backdrops and the plates and buttons on
 * them. A scene names a land, its heroes and mostly a thing, and the same scene object is often
 * handed to both banner helpers, so one edit changes several pictures. The main generator hands
 * over to the banner generator and then yields the rest itself.
 */
import { backdrop } from '../draw/backdrop';
import { landOf } from '../draw/banner';
import { type EventScene, eventBanners, eventTab, pageBanner } from '../draw/eventBanners';
import { emoji, plate, rounded } from '../draw/paint';
import { looks } from '../heroes/looks';
import type { Picture, Recipe } from '../pipeline/recipe';
import { disc } from '../rig/ink';
import { blossomMeadow, festivals, lanternSquare } from './rooms';

const weekly = (name: string, width: number, height: number, svg: string): Picture => ({
  path: `images/windows/weekAct/${name}`,
  width,
  height,
  svg,
});

/** By the number of the weekly event's part: races each have their own, the shops share one. */
const parts: Record<number, EventScene> = {
  1: { land: landOf(3), heroes: [202], thing: 'scroll', hasButton: true },
  2: { land: landOf(2), heroes: [105], thing: 'shopping-bags' },
  3: { land: landOf(5), heroes: [104], thing: 'crossed-swords', hasButton: true },
  5: { land: landOf(7), heroes: [301], thing: 'glowing-star', hasButton: true },
};

/** What to do is told across the foot of a banner. */
const STRIP = 60;

/**
 * Page banners are numbered by position, from 1 to 4, and the first scene also serves the
 * newPlayerAct banners, so reordering changes both.
 */
const newcomerPages: readonly EventScene[] = [
  { land: landOf(1), heroes: [101], thing: 'wrapped-gift', foreground: STRIP },
  { land: landOf(4), heroes: [201], thing: 'trophy' },
  { land: landOf(6), heroes: [203], thing: 'world-map', foreground: STRIP },
  { land: landOf(2), heroes: [105], thing: 'money-bag', foreground: STRIP },
];

/** Heroes that an event can be about. */
const stars = Object.keys(looks).filter((id) => Number(id) > 300 && Number(id) < 500);

/**
 * The heroes for the limited and LK banners come from the filtered ids, so adding a hero between
 * existing ids shifts the lands and pairs of those after it.
 */
function* banners(): Iterable<Picture> {
  for (const [part, scene] of Object.entries(parts)) {
    // Object.entries gives keys back as strings, hence the comparison with '2'. That part still
    // gets its page banner and toggle below.
    if (part !== '2') yield* eventBanners(`week${part}`, scene);
    yield pageBanner(`banner_${part}`, scene);
    yield weekly(`ui/toggle_${part}`, 72, 72, emoji(scene.thing!, 36, 36, 62, 3));
  }
  yield* eventBanners('newPlayerAct', newcomerPages[0]!);
  // Shared with banner_thousands further down; its foreground is 60 + 8 = 68.
  const giveaway: EventScene = { land: landOf(6), heroes: [303], thing: 'admission-tickets', foreground: STRIP + 8 };
  yield* eventBanners('thos', giveaway);
  yield* eventBanners('dEgg', { land: lanternSquare(), heroes: [402, 306], thing: 'red-paper-lantern' });
  yield* eventBanners('spring', { land: blossomMeadow(), heroes: [307, 305], thing: 'cherry-blossom' });
  for (const [i, id] of stars.entries()) yield* eventBanners(`limit${id}`, { land: landOf(i + 1), heroes: [id] });
  // Seven rounds take two heroes each, so the list must hold at least fourteen: round 6 reads
  // places 12 and 13. The festival index wraps, so round 6 is back at festival 0.
  for (let round = 0; round <= 6; round++) {
    const heroes = [stars[round * 2]!, stars[round * 2 + 1]!];
    yield* eventBanners(`LK_${round}`, { land: festivals[round % 6]!(), heroes });
  }
  yield pageBanner('banner_thousands', giveaway, 240);
  for (const [i, scene] of newcomerPages.entries()) yield pageBanner(`newPlayer_banner_${i + 1}`, scene);
}

const ticket: Picture = {
  path: 'images/commonItem/icon_hw_thousandCard',
  width: 96,
  height: 96,
  svg: emoji('admission-tickets', 48, 48, 84, 4),
};

const recipe: Recipe = function* () {
  yield eventTab('week', 'calendar');
  yield eventTab('newcomer', 'wrapped-gift');
  yield eventTab('thousands', 'admission-tickets');
  yield* banners();
  yield backdrop('weekAct/week', landOf(5), '#1f3a4a');
  yield backdrop('weekAct/newcomer', landOf(4), '#2a2a60');
  yield backdrop('weekAct/market', landOf(6), '#2a2057');
  yield ticket;
  yield { path: 'images/windows/rotateActivity/today', width: 48, height: 48, svg: emoji('pushpin', 24, 24, 42, 3) };

  // Two widths times two states make four plates. The inner panel is inset 12 on both sides, so it
  // is 140 wide on the first kind and 316 on the second.
  for (const [kind, width] of [
    ['1', 164],
    ['2', 340],
  ] as const) {
    // The index of the colour is the state in the file name: 0 is lilac, 1 is gold.
    for (const [state, color] of ['#cbb9e6', '#ffc53d'].entries()) {
      yield weekly(
        `ui/newPlayer/sign_${kind}_${state}`,
        width,
        256,
        plate(width, 256, 26, color, { lip: 8 }) + rounded(12, 50, width - 24, 186, 18, '#fff', ' opacity=".5"'),
      );
    }
  }
  yield weekly('ui/newPlayer/point', 64, 64, emoji('glowing-star', 32, 32, 56, 3));
  // Numbered like the sign plates, with 0 for the violet button and 1 for the orange one.
  for (const [state, color] of ['#6a52a8', '#ffb347'].entries()) {
    yield weekly(`ui/newPlayer/challenge_btn_${state}`, 96, 76, plate(96, 76, 18, color, { lip: 6 }));
  }
  yield { path: 'images/windows/main/page_dot', width: 14, height: 14, svg: disc(7, 7, 5, '#fff6e0', 2.5) };
};
export default recipe;
