/*
 * Turns a landscape into a full window picture, centred, cropped and covered by a shade.
 */
import type { Picture } from '../pipeline/recipe';
import { down } from './paint';
import { side } from './scenery';

/** A landscape behind a whole screen, dim enough to read on. */
export function backdrop(path: string, land: string, shade = '#241a3d'): Picture {
  // The square land becomes 1624 wide as well as high; the shift of -437 then centres it.
  const scale = 1624 / side;
  return {
    path: `images/windows/${path}`,
    width: 750,
    height: 1624,
    svg: `<g transform="translate(${(750 - 1624) / 2} 0) scale(${scale})">${land}</g>${down(
      [
        [shade, 0.55],
        [shade, 0.25],
        [shade, 0.7],
      ],
      (fill) => `<rect width="750" height="1624" fill="${fill}"/>`,
    )}`,
    sheet: path.replaceAll('/', '-'),
    scale: 0.6,
  };
}
