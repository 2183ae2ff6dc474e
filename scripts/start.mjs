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
const children = [spawn('npx', ['tsx', ...(dev ? ['watch'] : []), 'server/main.ts'], { stdio: 'inherit' })];
if (dev) {
  const game = { VITE_GAME_SERVER: `http://localhost:${PORT}`, VITE_PUSH_SERVER: `ws://localhost:${PORT}/ws` };
  children.push(spawn('npx', ['vite'], { stdio: 'inherit', env: { ...process.env, ...game } }));
}
for (const signal of ['SIGINT', 'SIGTERM']) {
  process.on(signal, () => {
    for (const child of children) child.kill(signal);
  });
}
for (const child of children) child.on('exit', (code) => process.exit(code ?? 0));
