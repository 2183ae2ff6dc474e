/** The pictures by which the hub and the event window know an event. */
import type { Picture } from '../pipeline/recipe';
import { banner } from './banner';
import { down, type EmojiName, emoji, spot } from './paint';

export interface EventScene {
  /** A landscape. */
  land: string;
  heroes?: readonly (number | string)[];
  thing?: EmojiName;
}

const foot = (width: number, height: number, from: number) =>
  down(
    [
      ['#1d1433', 0],
      ['#1d1433', 0.9],
    ],
    (fill) => `<rect y="${from}" width="${width}" height="${height - from}" fill="${fill}"/>`,
  );
const lit = (name: EmojiName | undefined, x: number, y: number, size: number) =>
  name ? spot(x, y, size * 0.8, size * 0.75, '#ffe9a8', 0.8) + emoji(name, x, y, size, 4) : '';

const folder = 'images/windows/rotateActivity/limitRecruit';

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
      more: lit(thing, heroes.length ? 78 : 150, 50, 64) + foot(236, 116, 52),
    }),
  };
  yield {
    path: `${folder}/banner_big_${key}`,
    sheet: 'event-greetings',
    ...banner({ width: 480, height: 172, land, heroes, more: lit(thing, heroes.length ? 296 : 390, 92, 84) }),
  };
}

/** Across an event's page. */
export const pageBanner = (path: string, { land, heroes = [], thing }: EventScene, height = 220): Picture => ({
  path: `images/windows/weekAct/${path}`,
  sheet: 'event-pages',
  ...banner({ width: 710, height, land, heroes, more: lit(thing, heroes.length ? 450 : 580, height / 2 + 10, 112) }),
});

/** On the tab in the event window. */
export const eventTab = (name: string, thing: EmojiName): Picture => ({
  path: `images/windows/rotateActivity/tab_${name}`,
  width: 64,
  height: 64,
  svg: emoji(thing, 32, 32, 56, 3),
});
