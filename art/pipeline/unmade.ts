import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

const NAME = /['"`]((?:images|spine)\/(?:[\w/.-]|\$\{[^{}]*\})+)['"`]/g;
const VALUE = /\$\{[^{}]*\}/;
/** Folders of pictures that only a game server names. */
const NAMED_ELSEWHERE = /^images\/(i18n|windows\/gameClub)\//;

/**
 * Names of pictures and figures in the client's code that nothing made has, or begins with: run time puts an end to some
 * names, and values into others.
 */
export function unmadePictures(made: readonly string[], code = 'src'): string[] {
  const missing = new Map<string, string>();
  for (const file of readdirSync(code, { recursive: true, encoding: 'utf8' }).sort()) {
    if (!/\.tsx?$/.test(file) || file.includes('.test.')) continue;
    for (const [, name] of readFileSync(join(code, file), 'utf8').matchAll(NAME)) {
      if (NAMED_ELSEWHERE.test(name!)) continue;
      const pattern = new RegExp(`^${name!.split(VALUE).join('.+')}`);
      if (!made.some((path) => pattern.test(path))) missing.set(name!, file);
    }
  }
  return [...missing].map(([name, file]) => `${name} (${file})`);
}
