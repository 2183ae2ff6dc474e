import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { folders, hashOf, writeWhole } from '../pipeline/files';

/**
 * A drawing as pixels, to be put into others. The renderer dies of clipped or translucent groups that lie wholly outside
 * of what it draws; a still may stick out anywhere. `detail` is pixels a unit.
 */
export function still(svg: string, x: number, y: number, width: number, height: number, detail = 2): string {
  const whole = `<svg xmlns="http://www.w3.org/2000/svg" width="${width * detail}" height="${height * detail}" viewBox="${x} ${y} ${width} ${height}">${svg}</svg>`;
  const file = join(folders.rendered, 'stills', `${hashOf(whole)}.png`);
  if (!existsSync(file)) writeWhole(file, new Resvg(whole, { font: { loadSystemFonts: false } }).render().asPng());
  const data = readFileSync(file).toString('base64');
  return `<image x="${x}" y="${y}" width="${width}" height="${height}" href="data:image/png;base64,${data}"/>`;
}
