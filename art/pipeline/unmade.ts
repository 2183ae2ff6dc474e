import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/** Picture names in the client's code that no made picture has, or begins with: run time puts an end to some names. */
export function unmadePictures(made: readonly string[], code = 'src'): string[] {
  const missing = new Map<string, string>();
  for (const file of readdirSync(code, { recursive: true, encoding: 'utf8' }).sort()) {
    if (!/\.tsx?$/.test(file) || file.includes('.test.')) continue;
    for (const [, name] of readFileSync(join(code, file), 'utf8').matchAll(/['"`](images\/[\w/.-]+)['"`]/g)) {
      if (!made.some((path) => path.startsWith(name!))) missing.set(name!, file);
    }
  }
  return [...missing].map(([name, file]) => `${name} (${file})`);
}
