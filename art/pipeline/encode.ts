import sharp from 'sharp';
import { encodeFlac } from './flac';
import type { Sound } from './recipe';
import { encodeWav } from './wav';

/** `ART_FORMAT=png npm run art` makes sheets for hosts that show no WebP; three times the bytes. */
export const sheetFormat = process.env.ART_FORMAT === 'png' ? 'png' : 'webp';

/** `ART_SOUND=wav npm run art` makes sounds for hosts that play no FLAC. */
export const soundFormat = process.env.ART_SOUND === 'wav' ? 'wav' : 'flac';

export const encodeSound = (sound: Sound): Buffer => (soundFormat === 'wav' ? encodeWav : encodeFlac)(sound);

/** A sheet of straight-alpha RGBA pixels. Its alpha stays exact; what WebP loses of the colours no eye misses. */
export function encodeSheet(pixels: Uint8Array, width: number, height: number): Promise<Buffer> {
  // The crew's threads share the work already.
  sharp.concurrency(1);
  const sheet = sharp(pixels, { raw: { width, height, channels: 4 } });
  const encoded = sheetFormat === 'png' ? sheet.png() : sheet.webp({ quality: 88, effort: 3 });
  return encoded.toBuffer();
}
