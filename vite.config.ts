import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';
import { packTexts } from './scripts/packTexts.ts';
import { phraseTables } from './src/module/i18n/phraseTables.ts';

const jsxRuntime = fileURLToPath(new URL('./src/engine/jsx-runtime.ts', import.meta.url));

export default defineConfig({
  plugins: [phraseTables(), packTexts()],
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
  build: { outDir: 'dist/client', chunkSizeWarningLimit: 900 },
  test: {
    include: ['{src,art,server,scripts}/**/*.test.{ts,tsx}'],
    environment: 'node',
    setupFiles: ['src/engine/headless.ts', 'src/module/i18n/inTests.ts'],
    // A busy machine is slow, not wrong.
    testTimeout: 60_000,
  },
});
