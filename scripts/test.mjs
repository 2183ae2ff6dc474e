/** `npm test`: installs what is missing and runs every check, the quick ones first. */
import { spawnSync } from 'node:child_process';
import { installChromium, installPackages } from './install.mjs';

installPackages();
const chromium = installChromium();
/**
 * Handed to every check, so that the browser tests find the installed browser.
 */
const env = { ...process.env, CHROMIUM: chromium ?? '' };

/**
 * The first text is the name to print, the rest goes to npx.
 */
const checks = [
  ['format and lint', 'biome', 'ci', '--diagnostic-level=error', '.'],
  ['types', 'tsc', '--noEmit'],
  ['art', 'tsx', 'art/build.ts'],
  ['unit tests', 'vitest', 'run'],
  ['build', 'vite', 'build', '--logLevel', 'warn'],
  ['browser tests', 'vitest', 'run', '--config', 'e2e/vitest.config.ts'],
];
for (const [name, ...command] of checks) {
  console.log(`\n── ${name}`);
  const began = Date.now();
  const { status } = spawnSync('npx', command, { stdio: 'inherit', env });
  // The first failure ends the run. A check killed by a signal has a null status and leaves with
  // 1.
  if (status !== 0) {
    console.error(`\n${name} failed`);
    process.exit(status ?? 1);
  }
  console.log(`${name}: ${((Date.now() - began) / 1000).toFixed(1)} s`);
}
