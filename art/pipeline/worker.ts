/** The heavy steps, each a function of plain data: rendering, putting sheets together, making sounds. */
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { parentPort, workerData } from 'node:worker_threads';
import { deflateSync, inflateSync } from 'node:zlib';
import { Resvg } from '@resvg/resvg-js';
import { encodeSheet, encodeSound } from './encode';
import { folders, writeOnce, writeWhole } from './files';
import type { Sounds } from './recipe';

export interface Rendering {
  hash: string;
  svg: string;
}
/**
 * Sizes and places are in sheet pixels. A place's x and y are the corner of the picture itself, so
 * the plan must leave room for the bleed on all four sides.
 */
export interface SheetPlan {
  file: string;
  width: number;
  height: number;
  scale: number;
  places: { hash: string; x: number; y: number; width: number; height: number }[];
}
export interface SoundPlan {
  file: string;
  path: keyof Sounds;
}

/** Pixels around a picture that repeat its edge, so that stretched and tiled pictures show no seam. */
export const bleed = 2;

const renderedFile = (hash: string) => join(folders.rendered, 'pictures', hash);

const steps = {
  render({ hash, svg }: Rendering) {
    // The hash stands for the drawing, so a file of that name is already the right picture.
    if (existsSync(renderedFile(hash))) return;
    const font = { loadSystemFonts: false, fontFiles: workerData.fonts, defaultFontFamily: 'Fredoka' };
    const { pixels } = new Resvg(svg, { font }).render();
    // Only bare pixels are kept, still multiplied by their alpha and without a size; the sheet
    // step must get the size from its plan.
    writeWhole(renderedFile(hash), deflateSync(pixels, { level: 1 }));
  },

  async sheet({ file, width, height, places }: SheetPlan) {
    const target = join(folders.output, file);
    if (existsSync(target)) return;
    const sheet = new Uint8Array(width * height * 4);
    for (const place of places) {
      const pixels = inflateSync(readFileSync(renderedFile(place.hash)));
      // Rows above and below repeat the nearest real one: at height 10, y = -2 reads row 0 and y =
      // 11 reads row 9.
      for (let y = -bleed; y < place.height + bleed; y++) {
        const row = Math.min(Math.max(y, 0), place.height - 1) * place.width * 4;
        const to = ((place.y + y) * width + place.x) * 4;
        sheet.set(pixels.subarray(row, row + place.width * 4), to);
        // Bleed rows pass through here too, which fills the corners.
        for (let i = 1; i <= bleed; i++) {
          sheet.copyWithin(to - i * 4, to, to + 4);
          const last = to + (place.width - 1) * 4;
          sheet.copyWithin(last + i * 4, last, last + 4);
        }
      }
    }
    writeWhole(target, await encodeSheet(straightAlpha(sheet), width, height));
  },

  async sound({ file, path }: SoundPlan) {
    const module = '../sounds/index';
    // The sounds module is loaded only once a sound is asked for. Named through a variable, it
    // arrives untyped, hence the cast.
    const sounds = (await import(module)).default as Sounds;
    writeOnce(join(folders.output, file), () => encodeSound(sounds[path]!()));
  },
};
export type Steps = typeof steps;

/** The renderer gives colours multiplied by their alpha; sheets keep them apart. */
function straightAlpha(pixels: Uint8Array): Uint8Array {
  for (let i = 0; i < pixels.length; i += 4) {
    const alpha = pixels[i + 3]!;
    if (alpha === 0 || alpha === 255) continue;
    // Works in place: 64 at alpha 128 becomes 128. Alpha 0 was skipped above, as it would divide
    // by zero.
    for (let c = i; c < i + 3; c++) pixels[c] = Math.min(255, Math.round((pixels[c]! * 255) / alpha));
  }
  return pixels;
}

// Every message gets one answer, null for success or the error's text. The answer doesn't name its
// step, so the sender must know which plan it belongs to. On the main thread parentPort is null
// and nothing is listened for.
parentPort?.on('message', async ({ step, plan }: { step: keyof Steps; plan: any }) => {
  try {
    await steps[step](plan);
    parentPort!.postMessage(null);
  } catch (error) {
    parentPort!.postMessage(error instanceof Error ? error.message : String(error));
  }
});
