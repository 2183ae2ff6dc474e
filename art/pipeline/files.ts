import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, renameSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { threadId } from 'node:worker_threads';

const root = fileURLToPath(new URL('../..', import.meta.url));

export const folders = {
  art: join(root, 'art'),
  /** What the page loads. */
  output: join(root, '.cache/public/art'),
  /** Rendered pictures by the hash of their drawing. */
  rendered: join(root, '.cache/art'),
  modules: join(root, 'node_modules'),
};

export const hashOf = (...contents: (string | Uint8Array)[]): string => {
  const hash = createHash('sha1');
  for (const content of contents) hash.update(content).update('\0');
  return hash.digest('hex').slice(0, 16);
};

/** Whole or not at all, since several builds may run at once. */
export function writeWhole(file: string, content: string | Uint8Array): void {
  const unfinished = `${file}.${process.pid}-${threadId}`;
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(unfinished, content);
  renameSync(unfinished, file);
}

/** Files named after their content need writing only once. */
export function writeOnce(file: string, content: () => string | Uint8Array): void {
  if (!existsSync(file)) writeWhole(file, content());
}
