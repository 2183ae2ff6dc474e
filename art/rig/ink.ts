/*
 * Builds pictures as strings of SVG markup, so pieces are joined by plain concatenation and later
 * ones paint over earlier ones. The filled shapes take their border from `outline`, while the
 * colour helpers all go through `mix`.
 */
import { hashOf } from '../pipeline/files';

/** The one outline of all figures. */
export const ink = '#241b2f';

const hex = (value: number) =>
  Math.round(Math.min(255, Math.max(0, value)))
    .toString(16)
    .padStart(2, '0');

/** Mixes two colours; 0 is the first, 1 the second. */
export function mix(from: string, to: string, share: number): string {
  // Reads two hex digits at 1, 3 and 5, so both colours must be written as `#rrggbb`; a short
  // `#fff` would yield NaN. `darker('#ffffff')` gives `#bfbdc7`.
  const part = (color: string, at: number) => Number.parseInt(color.slice(at, at + 2), 16);
  return `#${[1, 3, 5].map((at) => hex(part(from, at) + (part(to, at) - part(from, at)) * share)).join('')}`;
}
export const darker = (color: string, share = 0.28): string => mix(color, '#1c1236', share);
export const lighter = (color: string, share = 0.35): string => mix(color, '#fff8e0', share);

/** A closed or open shape with the outline; `line` 0 leaves it out. */
export const shape = (d: string, fill: string, line = 7): string => `<path d="${d}" fill="${fill}"${outline(line)}/>`;
/**
 * Returns attributes with a leading space, ready to follow another attribute, or nothing for width
 * 0.
 */
export const outline = (line: number, color = ink): string =>
  line ? ` stroke="${color}" stroke-width="${line}" stroke-linejoin="round" stroke-linecap="round"` : '';
export const stroke = (d: string, color: string, width: number): string =>
  `<path d="${d}" fill="none"${outline(width, color)}/>`;
/** A bar with an outline: shafts, straps, bones. */
export const rod = (d: string, color: string, width: number, line = 6): string =>
  stroke(d, ink, width + line * 2) + stroke(d, color, width);
export const disc = (x: number, y: number, r: number, fill: string, line = 7): string =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"${outline(line)}/>`;
export const oval = (x: number, y: number, rx: number, ry: number, fill: string, line = 7): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"${outline(line)}/>`;
export const box = (x: number, y: number, width: number, height: number, r: number, fill: string, line = 7): string =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${r}" fill="${fill}"${outline(line)}/>`;
/**
 * SVG applies these from right to left: scale, turn, then shift. So `x` and `y` are not scaled,
 * but outlines inside are.
 */
export const moved = (svg: string, x: number, y: number, angle = 0, scale = 1): string =>
  `<g transform="translate(${x} ${y}) rotate(${angle}) scale(${scale})">${svg}</g>`;

/** A soft ball of light. */
export const glow = (x: number, y: number, r: number, color: string): string =>
  `<radialGradient id="glow"><stop offset="0" stop-color="#fff"/><stop offset=".3" stop-color="${color}"/>` +
  `<stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient><circle cx="${x}" cy="${y}" r="${r}" fill="url(#glow)"/>`;

/** A spark of four rays. */
export const star = (r: number, color: string): string => {
  // The inner corners sit close to the middle, at 2.4 for a radius of 10, which makes the rays
  // thin. The star is centred on 0, 0.
  const waist = r * 0.24;
  return `<path d="M0 ${-r} L${waist} ${-waist} L${r} 0 L${waist} ${waist} L0 ${r} L${-waist} ${waist} L${-r} 0 L${-waist} ${-waist}Z" fill="${color}"/>`;
};

/** `inner` only where the shape `d` is. */
export function within(d: string, inner: string): string {
  // Ids count for the whole SVG document, so the clip is named after its shape to let several
  // stand side by side.
  const id = `c${hashOf(d)}`;
  return `<clipPath id="${id}"><path d="${d}"/></clipPath><g clip-path="url(#${id})">${inner}</g>`;
}
