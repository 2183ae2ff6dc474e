/** What a fresh machine lacks: the packages, and for the browser tests Chromium and fonts. */
import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync, readFileSync, statSync } from 'node:fs';
import { createRequire } from 'node:module';

/**
 * Throws when the command fails, so no later step runs after a broken one.
 */
const run = (command, args) => execFileSync(command, args, { stdio: 'inherit' });

export function installPackages() {
  const marker = 'node_modules/.package-lock.json';
  // A lock file changed after the last install is newer than npm's marker, and only then is npm
  // run.
  if (existsSync(marker) && statSync(marker).mtimeMs >= statSync('package-lock.json').mtimeMs) return;
  // `ci` installs exactly what the lock file says; `install` amends the folder that is already
  // there.
  run('npm', [existsSync('node_modules') ? 'install' : 'ci', '--no-audit', '--no-fund']);
}

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

export function findChromium() {
  // A path that doesn't exist is passed over, and the search goes on along the PATH.
  if (process.env.CHROMIUM && existsSync(process.env.CHROMIUM)) return process.env.CHROMIUM;
  for (const name of names) {
    // Where `which` itself can't be started, stdout is null and the name counts as not found.
    const found = spawnSync('which', [name], { encoding: 'utf8' }).stdout?.trim();
    if (found) return found;
  }
  return null;
}

/**
 * Windows has no `getuid`, so the answer there is false.
 */
const isDebianRoot = () =>
  process.getuid?.() === 0 &&
  existsSync('/etc/os-release') &&
  /debian|ubuntu/i.test(readFileSync('/etc/os-release', 'utf8'));

/** On the PATH, else from Debian's packages when root, else by the browser tool's own installer. */
export function installChromium() {
  // Without `fc-list` this is undefined, the same as having no Chinese font.
  const fonts = spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' }).stdout?.trim();
  const found = findChromium();
  if (found && fonts) return found;
  if (isDebianRoot()) {
    run('apt-get', ['update', '-qq']);
    run('apt-get', ['install', '-y', '-qq', 'chromium', 'fonts-noto-cjk']);
    return findChromium();
  }
  if (found) {
    console.warn('No Chinese font is installed: Chinese texts will show boxes in the browser tests.');
    return found;
  }
  const require = createRequire(import.meta.url);
  run('node', [require.resolve('playwright-core/cli.js'), 'install', 'chromium']);
  return require('playwright-core').chromium.executablePath();
}
