import { readdir, readFile, writeFile } from 'node:fs/promises';
import { join, resolve } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import type { Plugin } from 'vite';

const packs = { br: promisify(brotliCompress), gz: promisify(gzip) };
/** Smaller files fit into one packet as they are. */
const smallestBytes = 1200;

/** Puts a compressed copy beside every text of the built game, for the server to send. */
export function packTexts(): Plugin {
  let folder = '';
  return {
    name: 'pack-texts',
    apply: 'build',
    configResolved: ({ root, build }) => {
      folder = resolve(root, build.outDir);
    },
    async closeBundle() {
      const files = await readdir(folder, { recursive: true });
      await Promise.all(
        files.filter((file) => /\.(js|css|html|json|svg)$/.test(file)).map((file) => pack(join(folder, file))),
      );
    },
  };
}

async function pack(file: string): Promise<void> {
  const text = await readFile(file);
  if (text.length < smallestBytes) return;
  const brotli = { params: { [constants.BROTLI_PARAM_SIZE_HINT]: text.length } };
  await Promise.all([
    packs.br(text, brotli).then((packed) => writeFile(`${file}.br`, packed)),
    packs.gz(text, { level: 9 }).then((packed) => writeFile(`${file}.gz`, packed)),
  ]);
}
