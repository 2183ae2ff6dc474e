/**
 * `npm start`: installs, builds and serves the game with its local server.
 * `npm run dev`: the same, with pages that reload on a change.
 */
import { spawn, spawnSync } from 'node:child_process';
import { installPackages } from './install.mjs';

const dev = process.argv.includes('--dev');
const run = (...args) => {
  const { status } = spawnSync('npx', args, { stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
};

installPackages();
// A missing picture keeps nobody from playing.
run('tsx', 'art/build.ts', '--anyway');
if (!dev) run('vite', 'build', '--logLevel', 'warn');

const { PORT = '8080' } = process.env;
const game = { VITE_GAME_SERVER: `http://localhost:${PORT}`, VITE_PUSH_SERVER: `ws://localhost:${PORT}/ws` };
/** Nothing stands between, so that they end when this is told to. */
const begin = (tool, args = [], env = {}) =>
  spawn(process.execPath, [`node_modules/${tool}`, ...args], { stdio: 'inherit', env: { ...process.env, ...env } });
const children = dev
  ? [begin('tsx/dist/cli.mjs', ['watch', 'server/main.ts', '--dev']), begin('vite/bin/vite.js', [], game)]
  : [begin('tsx/dist/cli.mjs', ['server/main.ts'])];
for (const signal of ['SIGINT', 'SIGTERM']) {
  process.on(signal, () => {
    for (const child of children) child.kill(signal);
  });
}
for (const child of children) child.on('exit', (code) => process.exit(code ?? 0));
