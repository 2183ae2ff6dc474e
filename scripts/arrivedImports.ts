import { fileURLToPath } from 'node:url';
import type { Plugin } from 'vite';

const ours = fileURLToPath(new URL('../src/engine/importArrived.ts', import.meta.url));

/** The builder wraps each `import()` in a helper of its own and tells it which files come with it: ours takes its place. */
export function arrivedImports(): Plugin {
  let isPlaced = false;
  return {
    name: 'arrived-imports',
    apply: 'build',
    enforce: 'pre',
    config: () => ({
      build: { modulePreload: { resolveDependencies: (file, others) => [...new Set([file, ...others])] } },
    }),
    load: {
      filter: { id: /vite\/preload-helper/ },
      handler: () => {
        isPlaced = true;
        return `export { importArrived as __vitePreload } from ${JSON.stringify(ours)};`;
      },
    },
    generateBundle() {
      if (!isPlaced) this.error('The builder has another helper for imports now: a file that got lost would stay lost');
    },
  };
}
