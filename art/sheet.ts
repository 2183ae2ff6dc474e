/**
 * A contact sheet to look at: `npx tsx art/sheet.ts out.png images/kit/ [zoom]` draws every built picture whose path
 * contains the text.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';
import type { ArtIndex } from '../src/engine/assets';
import { folders } from './pipeline/files';
import { fontFiles } from './pipeline/fonts';

/**
 * Arguments go by position: a zoom can only be given after the output file and the text.
 */
const [out = 'sheet.png', text = 'images/', zoom = '1'] = process.argv.slice(2);
const pageWidth = 1500;
const caption = 16;
const gap = 10;

const index: ArtIndex = JSON.parse(readFileSync(join(folders.output, 'index.json'), 'utf8'));
/**
 * Besides paths, the text may be the name of an atlas file up to a dot, which picks everything on
 * that atlas.
 */
const chosen = Object.entries(index.images).filter(
  ([path, [atlas]]) => path.includes(text) || index.atlases[atlas!]!.file.startsWith(`${text}.`),
);
/**
 * Takes a rectangle in atlas pixels; 200 pixels at scale 2 and zoom 1 are drawn 100 wide. The
 * nested `svg` crops the shared sheet through its `viewBox`. Placing is left to `markup`, as the
 * layout needs the size first.
 */
const cut = (atlas: number, x: number, y: number, width: number, height: number) => {
  const { file, scale } = index.atlases[atlas]!;
  const size = { width: (width / scale) * Number(zoom), height: (height / scale) * Number(zoom) };
  const markup = (left: number, top: number) =>
    `<svg x="${left}" y="${top}" width="${size.width}" height="${size.height}" viewBox="${x} ${y} ${width} ${height}"
      preserveAspectRatio="none"><use href="#sheet${atlas}"/></svg>`;
  return { ...size, markup, file, atlas };
};

const used = new Map<number, string>();
let [x, y, rowHeight] = [gap, gap, 0];
const cells = chosen.map(([path, [atlas, ...place]]) => {
  const picture = cut(atlas!, ...(place as [number, number, number, number]));
  used.set(atlas!, picture.file);
  const width = Math.max(picture.width, 70);
  // Starts a new row below the tallest picture and its caption. With pictures 480 wide, three fit,
  // at 10, 500 and 990; the fourth wraps.
  if (x + width > pageWidth) [x, y, rowHeight] = [gap, y + rowHeight + caption + gap, 0];
  const cell =
    picture.markup(x, y) +
    `<text x="${x}" y="${y + picture.height + 11}" font-size="10" fill="#222">${path.split('/').pop()}</text>`;
  x += width + gap;
  rowHeight = Math.max(rowHeight, picture.height);
  return cell;
});
/**
 * Adds the last row, which no wrap has closed, so this must follow the layout above.
 */
const height = Math.ceil(y + rowHeight + caption + gap);
const sheets = await Promise.all(
  [...used].map(async ([atlas, file]) => {
    // The renderer reads no WebP.
    const { data, info } = await sharp(join(folders.output, file)).png().toBuffer({ resolveWithObject: true });
    // Drawn at its full pixel size, so that the `viewBox` of each cell meets the right spot. Each
    // atlas is embedded once, however many cells use it.
    return `<image id="sheet${atlas}" width="${info.width}" height="${info.height}" href="data:image/png;base64,${data.toString('base64')}"/>`;
  }),
);
const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${pageWidth}" height="${height}"><defs>${sheets.join('')}</defs>
  <rect width="100%" height="100%" fill="#9fb8c8"/>${cells.join('')}</svg>`;
/**
 * Without system fonts, captions do not depend on what the machine has installed.
 */
const font = { loadSystemFonts: false, fontFiles: fontFiles(), defaultFontFamily: 'Nunito' };
writeFileSync(out, new Resvg(svg, { font }).render().asPng());
console.log(`${chosen.length} pictures, ${pageWidth} x ${height}`);
