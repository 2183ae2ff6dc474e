import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

/** The build translates newer syntax for them. */
export const oldestBrowsers = ['safari15', 'chrome90', 'firefox90'];

/** A script that gives them the functions that they lack. */
export const lentToOldBrowsers = (): string => readFileSync(new URL('./lent.js', import.meta.url), 'utf8');

/** Runs that script before all others. */
export function lendToOldBrowsers(): Plugin {
  return {
    name: 'lend-to-old-browsers',
    transformIndexHtml: () => [{ tag: 'script', children: lentToOldBrowsers(), injectTo: 'head' }],
  };
}

/** Nothing translates these, and Safari before 16.4 stops at the first. */
export function refuseLookbehinds(): Plugin {
  return {
    name: 'refuse-lookbehinds',
    apply: 'build',
    generateBundle(_options, bundle) {
      for (const file of Object.values(bundle)) {
        const found = file.type === 'chunk' && /.{0,60}\(\?<[=!].{0,40}/.exec(file.code);
        if (found) this.error(`${file.fileName} has a lookbehind, which older phones can't read: ${found[0]}`);
      }
    },
  };
}
