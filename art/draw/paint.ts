/*
 * Builds pieces of SVG as plain strings: gradient fills, rounded boxes, icons from two sets,
 * letters, and the plates, cards and coins put together from them. The gradient helpers write the
 * definition first and then hand its url to a callback, so the shape that uses the fill follows
 * right behind it. Bigger pieces stack shapes from back to front, ink first and the coloured face
 * over it. No state is kept here between calls; results are joined by concatenation, and what
 * comes later covers what came before.
 */
import emojis from '@iconify-json/fluent-emoji-flat/icons.json' with { type: 'json' };
import signs from '@iconify-json/game-icons/icons.json' with { type: 'json' };
import { hashOf } from '../pipeline/files';
import { darker, ink, lighter, outline } from '../rig/ink';

export const cream = '#fff6e0';
/** The violet of bars, plates and the sky after sunset. */
export const night = '#3a2d57';
export const gold = '#ffc53d';

/** By quality: 0 common, then the four that heroes and items have. */
export const qualityColors = ['#4a8fe0', '#a05be6', '#f5a81c', '#e5484d', '#1fb8c9'] as const;

/**
 * A bare colour counts as fully opaque; the pair adds an alpha from 0 to 1.
 */
type Stop = string | readonly [color: string, alpha: number];
type Draw = (fill: string) => string;

/**
 * The id is hashed from the gradient's own contents, so a repeated gradient brings the same id
 * with an identical definition, and it does not matter which copy a browser resolves. At least two
 * stops are needed, because the offsets divide by their count less one.
 */
function gradient(kind: string, place: string, stops: readonly Stop[], draw: Draw): string {
  const marks = stops
    .map((stop, i) => {
      const [color, alpha] = typeof stop === 'string' ? [stop, 1] : stop;
      // Three stops land at 0, 0.5 and 1.
      return `<stop offset="${i / (stops.length - 1)}" stop-color="${color}" stop-opacity="${alpha}"/>`;
    })
    .join('');
  const id = `f${hashOf(kind, place, marks)}`;
  return `<${kind} id="${id}" ${place}>${marks}</${kind}>${draw(`url(#${id})`)}`;
}

/** Colours from top to bottom, evenly spread; `draw` gets the fill. */
export const down = (stops: readonly Stop[], draw: Draw): string =>
  gradient('linearGradient', 'x2="0" y2="1"', stops, draw);
/**
 * With no coordinates given, SVG runs a linear gradient from left to right.
 */
export const across = (stops: readonly Stop[], draw: Draw): string => gradient('linearGradient', '', stops, draw);
/** From the middle outwards. */
export const around = (stops: readonly Stop[], draw: Draw, middle = 'cx=".5" cy=".5" r=".5"'): string =>
  gradient('radialGradient', middle, stops, draw);

/** A soft spot of light or shade. */
export const spot = (x: number, y: number, rx: number, ry: number, color: string, alpha = 1): string =>
  around(
    [
      [color, alpha],
      [color, alpha * 0.55],
      [color, 0],
    ],
    (fill) => `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"/>`,
  );

/**
 * The radius is capped at half the shorter side: a box of 40 by 10 asked for 8 gets 5. `more` goes
 * in as raw attributes and has to bring its own leading space.
 */
export const rounded = (
  x: number,
  y: number,
  width: number,
  height: number,
  r: number,
  fill: string,
  more = '',
): string =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${Math.min(r, width / 2, height / 2)}" fill="${fill}"${more}/>`;

export type SignName = keyof typeof signs.icons;
export type EmojiName = keyof typeof emojis.icons;

const bodyOf = (set: { icons: object }, name: string): string => {
  // The cast allows a lookup that may fail at run time, so a missing icon stops here with its name
  // in the error.
  const icon = (set.icons as Record<string, { body: string }>)[name];
  if (!icon) throw new Error(`The icon set has no "${name}"`);
  return icon.body;
};

/** A one-coloured sign, `size` wide around x, y, with a dark edge. */
export function sign(name: SignName, x: number, y: number, size: number, color = cream, edge = size / 16): string {
  // Without a fill of its own the body takes that of the group around it, so one body serves both
  // the ink edge and the coloured face.
  const body = bodyOf(signs, name).replaceAll('currentColor', 'inherit').replaceAll('fill="inherit"', '');
  const scale = size / 512;
  // The edge is given in final units and converted to the icon's: size 64 has edge 4 and scale
  // 0.125, so 64 units are asked for, which shrink to 8. It is doubled because the coloured copy
  // on top hides the inner half. An edge of 0 leaves the border out.
  const border = edge ? `<g${outline((edge * 2) / scale)} fill="${ink}">${body}</g>` : '';
  return `<g transform="translate(${x - size / 2} ${y - size / 2}) scale(${scale})">${border}<g fill="${color}">${body}</g></g>`;
}

/** A coloured thing, `size` wide around x, y, with a dark edge. */
export function emoji(name: EmojiName, x: number, y: number, size: number, edge = size / 26): string {
  const body = bodyOf(emojis, name);
  const scale = size / 32;
  // Flattens the icon into a silhouette: colours and gradient stops become ink, while `none` stays
  // so that open shapes are not filled in. The leading space in the second pattern keeps
  // `fill-opacity` from matching.
  const inked = body
    .replace(/(fill|stroke|stop-color)="(?!none)[^"]*"/g, `$1="${ink}"`)
    .replace(/ opacity="[^"]*"/g, '');
  const border = edge ? `<g${outline((edge * 2) / scale)}>${inked}</g>` : '';
  return `<g transform="translate(${x - size / 2} ${y - size / 2}) scale(${scale})">${border}${body}</g>`;
}

/** Display letters around x with their foot at y. */
export const letters = (
  text: string | number,
  x: number,
  y: number,
  size: number,
  color = '#fff',
  edge = size / 6,
): string =>
  `<text x="${x}" y="${y}" font-family="Fredoka" font-weight="700" font-size="${size}" text-anchor="middle" fill="${color}"
    stroke="${ink}" stroke-width="${edge}" stroke-linejoin="round" paint-order="stroke">${text}</text>`;

/** A raised plate with an ink outline, light from above: buttons, cards, badges. */
export function plate(
  width: number,
  height: number,
  r: number,
  color: string,
  { line = 4, lip = 5, x = 0, y = 0 } = {},
): string {
  const inner = { x: x + line, y: y + line, width: width - line * 2, height: height - line * 2 };
  const face = inner.height - lip;
  return (
    rounded(x, y, width, height, r, ink) +
    rounded(inner.x, inner.y, inner.width, inner.height, r - line, darker(color, 0.34)) +
    down([lighter(color, 0.28), color, darker(color, 0.06)], (fill) =>
      rounded(inner.x, inner.y, inner.width, face, r - line, fill),
    ) +
    rounded(inner.x + 4, inner.y + 3, inner.width - 8, face * 0.4, r - line - 3, '#fff', ' opacity=".22"')
  );
}

/** A square card in a colour with something on it: skills, equipment, attributes. */
export const card = (size: number, color: string, inner: string): string =>
  plate(size, size, size * 0.22, color, { line: Math.max(3, size / 26), lip: size / 20 }) + inner;

/** A sign in a colour that shines from above. */
export function shiny(name: SignName, x: number, y: number, size: number, color: string, edge = size / 18): string {
  const scale = size / 512;
  const body = bodyOf(signs, name).replaceAll('fill="currentColor"', '');
  // The paint is inherited by each path in the body. The gradient is therefore measured in the
  // icon's own space, so that it runs once over the whole sign and does not start afresh in each
  // path.
  const fill = (paint: string) => `<g fill="${paint}">${body}</g>`;
  return (
    `<g transform="translate(${x - size / 2} ${y - size / 2}) scale(${scale})"><g${outline((edge * 2) / scale)} fill="${ink}">${body}</g>` +
    gradient(
      'linearGradient',
      'gradientUnits="userSpaceOnUse" x1="0" y1="40" x2="0" y2="470"',
      [lighter(color, 0.55), color, darker(color, 0.16)],
      fill,
    ) +
    '</g>'
  );
}

/** A struck coin. */
export function coin(x: number, y: number, r: number, metal: string, inner: string): string {
  // The face is moved up by 0.04 r, so the darker rim shows 0.01 r at the top and 0.09 r at the
  // bottom, which gives the coin its thickness. `inner` is added last and unmoved, so the caller
  // places it around x, y.
  return (
    `<circle cx="${x}" cy="${y}" r="${r}" fill="${ink}"/><circle cx="${x}" cy="${y}" r="${r * 0.91}" fill="${darker(metal, 0.3)}"/>` +
    down(
      [lighter(metal, 0.55), metal],
      (fill) => `<circle cx="${x}" cy="${y - r * 0.04}" r="${r * 0.86}" fill="${fill}"/>`,
    ) +
    `<circle cx="${x}" cy="${y}" r="${r * 0.66}" fill="${darker(metal, 0.1)}" stroke="${darker(metal, 0.36)}" stroke-width="${r * 0.07}"/>${inner}`
  );
}
