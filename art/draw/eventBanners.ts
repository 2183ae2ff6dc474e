/** The pictures by which the hub and the event window know an event. */
import type { Picture } from '../pipeline/recipe';
import { banner } from './banner';
import { type EmojiName, emoji, spot } from './paint';

export interface EventScene {
  /** A landscape. */
  land: string;
  heroes?: readonly (number | string)[];
  thing?: EmojiName;
  /** Height of the strip of words that will lie across the foot of its page's banner. */
  foreground?: number;
  /** A button stands there, below the thing. */
  hasButton?: boolean;
}

/** What a title stands on. */
const foot = (width: number, height: number, from: number) =>
  `<rect y="${from}" width="${width}" height="${height - from}" fill="#2a1f4a"/><rect y="${from}" width="${width}" height="3" fill="#ffe9b0" fill-opacity=".8"/>`;
const lit = (name: EmojiName | undefined, x: number, y: number, size: number) =>
  name ? spot(x, y, size * 0.8, size * 0.75, '#ffe9a8', 0.8) + emoji(name, x, y, size, 4) : '';

const folder = 'images/windows/rotateActivity/limitRecruit';

const TITLE = 42;

/** A small one for the hub, with its title at the foot, and a large one that greets, with its words on the left. */
export function* eventBanners(key: string, { land, heroes = [], thing }: EventScene): Iterable<Picture> {
  yield {
    path: `${folder}/banner_${key}`,
    sheet: 'event-banners',
    ...banner({
      width: 236,
      height: 116,
      land,
      r: 18,
      heroes: heroes.slice(0, 1),
      foreground: TITLE,
      isClose: true,
      // The time that is left stands in the corner.
      more: lit(thing, heroes.length ? 118 : 150, 51, 46) + foot(236, 116, 116 - TITLE),
    }),
  };
  yield {
    path: `${folder}/banner_big_${key}`,
    sheet: 'event-greetings',
    // Two heroes leave no room for anything else.
    ...banner({
      width: 480,
      height: 172,
      land,
      heroes,
      more: heroes.length < 2 ? lit(thing, heroes.length ? 296 : 390, 92, 84) : '',
    }),
  };
}

/** Across an event's page. */
export const pageBanner = (
  path: string,
  { land, heroes = [], thing, foreground, hasButton }: EventScene,
  height = 220,
): Picture => ({
  path: `images/windows/weekAct/${path}`,
  sheet: 'event-pages',
  ...banner({
    width: 710,
    height,
    land,
    heroes,
    foreground,
    isClose: !!foreground,
    more: hasButton
      ? lit(thing, 462, 74, 92)
      : lit(thing, heroes.length ? 466 : 580, (height - (foreground ?? -20)) / 2, 100),
  }),
});

/** On the tab in the event window. */
export const eventTab = (name: string, thing: EmojiName): Picture => ({
  path: `images/windows/rotateActivity/tab_${name}`,
  width: 64,
  height: 64,
  svg: emoji(thing, 32, 32, 56, 3),
});
