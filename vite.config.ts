import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';
import { titlePage } from './art/pipeline/titlePage.ts';
import { arrivedImports } from './scripts/arrivedImports.ts';
import { checkSettings } from './scripts/checkSettings.ts';
import { leaveOutUnusedPixi } from './scripts/leaveOut.ts';
import { forPages, miniGame } from './scripts/miniGame.ts';
import { lendToOldBrowsers, oldestBrowsers, refuseLookbehinds } from './scripts/oldBrowsers.ts';
import { packTexts } from './scripts/packTexts.ts';
import { phraseTables } from './src/module/i18n/phraseTables.ts';

const jsxRuntime = fileURLToPath(new URL('./src/engine/jsx-runtime.ts', import.meta.url));

/** What the page loads before it asks for anything. */
const atOnce = { tags: ['$initial' as const], includeDependenciesRecursively: false };

export default defineConfig({
  plugins: [
    checkSettings(),
    phraseTables(),
    refuseLookbehinds(),
    leaveOutUnusedPixi(),
    miniGame(),
    ...forPages(arrivedImports(), lendToOldBrowsers(), titlePage(), packTexts()),
  ],
  resolve: { alias: [{ find: /^@jsx\/jsx-(dev-)?runtime$/, replacement: jsxRuntime }] },
  // What the art build makes.
  publicDir: '.cache/public',
  // Windows are loaded when they open; a package found only then would load the page anew.
  optimizeDeps: {
    include: [
      'pixi.js',
      'howler',
      'pako',
      '@noble/ciphers/aes.js',
      '@noble/hashes/legacy.js',
      '@noble/hashes/utils.js',
      'opencc-js/cn2t',
    ],
  },
  build: {
    outDir: 'dist/client',
    target: oldestBrowsers,
    chunkSizeWarningLimit: 900,
    rolldownOptions: {
      // Nodes have dozens of fields: defining each by a call would take the time that opening a window has.
      transform: { assumptions: { setPublicClassFields: true } },
      // The start brings some windows along that are otherwise loaded by their paths.
      checks: { ineffectiveDynamicImport: false },
      output: {
        // On a slow line each further file costs more than its bytes: the title screen comes in three, and what the hub
        // needs besides in one.
        codeSplitting: {
          groups: [
            { name: 'libraries', test: /\/node_modules\//, priority: 4, ...atOnce },
            { name: 'start', priority: 3, ...atOnce },
            { name: 'renderer', test: /\/(WebGLRenderer|browserAll|webworkerAll)\.mjs$/, priority: 2 },
            { name: 'hub', test: /\/windows\/main\/(MainScene|MainView)\.tsx$/, priority: 1 },
          ],
        },
      },
    },
  },
  test: {
    include: ['{src,art,server,scripts}/**/*.test.{ts,tsx}'],
    environment: 'node',
    setupFiles: ['src/engine/headless.ts', 'src/module/i18n/inTests.ts'],
    // A busy machine is slow, not wrong.
    testTimeout: 60_000,
  },
});
