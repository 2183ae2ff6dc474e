/*
 * Writes a PNG by hand with nothing but zlib: signature, header, one block of deflated rows, end
 * mark. Rows are filtered before they are deflated, and each chunk is framed with its length and
 * checksum.
 */
import { crc32, deflateSync } from 'node:zlib';

/** A PNG of straight-alpha RGBA pixels. */
export function encodePng(pixels: Uint8Array, width: number, height: number): Buffer {
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  // Eight bits a channel, colour type 6 (RGBA), then the standard compression and filtering, not
  // interlaced.
  header.set([8, 6, 0, 0, 0], 8);
  return Buffer.concat([
    Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(filterRows(pixels, width, height), { level: 7 })),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

function chunk(type: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const framed = Buffer.alloc(body.length + 8);
  framed.writeUInt32BE(data.length, 0);
  framed.set(body, 4);
  // The checksum covers type and data, but not the length before them.
  framed.writeUInt32BE(crc32(body), body.length + 4);
  return framed;
}

/** Each row as its difference from the row above: flat vector art packs best that way. */
function filterRows(pixels: Uint8Array, width: number, height: number): Uint8Array {
  const stride = width * 4;
  const rows = new Uint8Array((stride + 1) * height);
  for (let y = 0; y < height; y++) {
    const from = y * stride;
    const to = y * (stride + 1) + 1;
    rows[to - 1] = 2;
    // The array keeps differences modulo 256, as PNG wants: 10 below 20 is stored as 246. The
    // first row has zeros above it.
    for (let x = 0; x < stride; x++) rows[to + x] = pixels[from + x]! - (y ? pixels[from + x - stride]! : 0);
  }
  return rows;
}
