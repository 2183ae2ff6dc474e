import { looks } from '../heroes/looks';
import { drawBust } from '../heroes/portrait';
import type { Drawing } from '../pipeline/recipe';
import { asSeen, chapters } from '../recipes/landscapes';
import { ink } from '../rig/ink';
import { rounded } from './paint';
import { feet, side } from './scenery';
import { still } from './still';

export interface Scene {
  width: number;
  height: number;
  /** A landscape, drawn as all landscapes are: square, with feet at 57 % of its height. */
  land: string;
  /** Heroes from the right edge inwards; the first stands in front. */
  heroes?: readonly (number | string)[];
  /** Height of what will lie in front of the heroes: they stand smaller and above it. */
  foreground?: number;
  /** Their faces fill the picture, and their shoulders are behind what lies in front. */
  isClose?: boolean;
  /** Anything else, in banner units, above land and heroes. */
  more?: string;
  /** Nothing will be written on it: it is as bright on the left. */
  isOpen?: boolean;
  /** Corner radius; 0 for pictures that fill their place. */
  r?: number;
}

/** The land of a chapter, from 1. */
export const landOf = (chapter: number): string => chapters[(chapter - 1) % chapters.length]!(asSeen).join('');

/** A wide picture with room for words on its left. */
export function banner({
  width,
  height,
  land,
  heroes = [],
  foreground = 0,
  isClose,
  isOpen,
  more = '',
  r = 22,
}: Scene): Drawing {
  const wide = side * 0.62;
  const tall = (wide * height) / width;
  const free = height - foreground;
  const [size, depth] = isClose ? [free * 1.08, 172] : [free * 0.86, 124];
  const people = heroes
    .map((id, i) => {
      const look = looks[id];
      const scale = (size * (i ? 0.86 : 1)) / 300;
      const x = width - height * 0.52 - i * height * 0.62;
      return look
        ? `<g transform="translate(${x} ${free + depth * scale}) scale(${-scale} ${scale})">${still(drawBust(look), -190, -440, 380, 400)}</g>`
        : '';
    })
    .reverse()
    .join('');
  const svg =
    `<clipPath id="banner"><rect width="${width}" height="${height}" rx="${r}"/></clipPath><g clip-path="url(#banner)">` +
    `<g transform="scale(${width / wide}) translate(${-side * 0.3} ${Math.min(0, tall - feet - 30)})">${land}</g>` +
    (isOpen
      ? ''
      : `<linearGradient id="veil"><stop stop-color="#1d1433" stop-opacity=".62"/><stop offset=".62" stop-color="#1d1433" stop-opacity="0"/></linearGradient><rect width="${width}" height="${height}" fill="url(#veil)"/>`) +
    `${people}${more}</g>` +
    (r
      ? rounded(2.5, 2.5, width - 5, height - 5, r - 2, 'none', ` stroke="${ink}" stroke-width="5"`) +
        rounded(
          6,
          6,
          width - 12,
          height - 12,
          r - 5,
          'none',
          ' stroke="#ffe9b0" stroke-width="2.5" stroke-opacity=".8"',
        )
      : '');
  return { width, height, svg };
}
