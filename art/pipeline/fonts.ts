/*
 * Turns two WOFF fonts of the installed packages into plain TTF files and returns their paths.
 * Each path goes through writeOnce, which calls the unpacking only while the file is absent, so
 * later runs neither read nor inflate anything. The unpacking rebuilds the font's directory and
 * lays the tables behind it in the same order.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { inflateSync } from 'node:zlib';
import { folders, writeOnce } from './files.ts';

/** The game's two fonts, unpacked for the renderer, which reads no web fonts. */
export function fontFiles(): string[] {
  return ['fredoka/files/fredoka-latin-700-normal', 'nunito/files/nunito-latin-800-normal'].map((name) => {
    const file = join(folders.rendered, `${name.split('/').pop()}.ttf`);
    writeOnce(file, () => unpackWoff(readFileSync(join(folders.modules, '@fontsource', `${name}.woff`))));
    return file;
  });
}

/** A web font is the plain font with each table compressed. */
function unpackWoff(woff: Buffer): Buffer {
  const count = woff.readUInt16BE(12);
  const log = Math.floor(Math.log2(count));
  const head = Buffer.alloc(12 + count * 16);
  head.writeUInt32BE(woff.readUInt32BE(4), 0);
  head.writeUInt16BE(count, 4);
  // These three fields serve a binary search through the directory: 10 tables give log 3, a range
  // of 128 and a rest of 32.
  head.writeUInt16BE(2 ** log * 16, 6);
  head.writeUInt16BE(log, 8);
  head.writeUInt16BE((count - 2 ** log) * 16, 10);
  const tables: Buffer[] = [];
  let offset = head.length;
  for (let i = 0; i < count; i++) {
    const entry = woff.subarray(44 + i * 20, 64 + i * 20);
    const from = entry.readUInt32BE(4);
    const packed = entry.readUInt32BE(8);
    const length = entry.readUInt32BE(12);
    const raw = woff.subarray(from, from + packed);
    // WOFF stores a table as it is when compressing would not shrink it; inflating such a table
    // would throw.
    const table = packed < length ? inflateSync(raw) : raw;
    head.set(entry.subarray(0, 4), 12 + i * 16);
    head.writeUInt32BE(entry.readUInt32BE(16), 16 + i * 16);
    head.writeUInt32BE(offset, 20 + i * 16);
    head.writeUInt32BE(length, 24 + i * 16);
    // Tables start at multiples of four, so 13 bytes take 16, while the directory keeps the true
    // length of 13.
    const padded = Buffer.alloc((length + 3) & ~3);
    padded.set(table);
    tables.push(padded);
    offset += padded.length;
  }
  return Buffer.concat([head, ...tables]);
}
