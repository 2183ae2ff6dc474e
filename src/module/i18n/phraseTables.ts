import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { ConverterFactory, Locale } from 'opencc-js/cn2t';
import type { Plugin } from 'vite';

const folder = fileURLToPath(new URL('.', import.meta.url));
const modulePrefix = 'virtual:phrases/';

/** Words that the converter would choose differently from a player in Taiwan. */
const corrections: [string, string][] = [];

const toTraditional = ConverterFactory(Locale.from.cn, Locale.to.twp, [corrections]);

function filesOf(language: string): string[] {
  const written = join(folder, language === 'tw' ? 'zh' : language);
  return readdirSync(written)
    .filter((name) => name.endsWith('.json'))
    .sort()
    .map((name) => join(written, name));
}

/** All texts of a language: its groups in one table. */
export function readTable(language: string): Record<string, string> {
  const table: Record<string, string> = Object.assign(
    {},
    ...filesOf(language).map((file) => JSON.parse(readFileSync(file, 'utf8'))),
  );
  if (language !== 'tw') return table;
  return Object.fromEntries(Object.entries(table).map(([key, text]) => [key, toTraditional(text)]));
}

/** Serves "virtual:phrases/en", "…/zh" and "…/tw": one module, and so one chunk, for each language. */
export function phraseTables(): Plugin {
  return {
    name: 'phrase-tables',
    resolveId: (id) => (id.startsWith(modulePrefix) ? `\0${id}` : undefined),
    load(id) {
      if (!id.startsWith(`\0${modulePrefix}`)) return;
      const language = id.slice(modulePrefix.length + 1);
      for (const file of filesOf(language)) this.addWatchFile(file);
      return `export default JSON.parse(${JSON.stringify(JSON.stringify(readTable(language)))});`;
    },
  };
}
