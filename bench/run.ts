/** `npm run bench`: one line a figure, "name: value". Ratios and counts hold on any machine; milliseconds are a guide. */
import { existsSync, readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { chromium } from 'playwright-core';
import { createServer } from 'vite';
// @ts-expect-error A plain script shared with `npm test`.
import { findChromium } from '../scripts/install.mjs';
import { configDocument } from '../server/content';
import { createServer as createGame } from '../server/createServer';
import { enrich, testPlayer } from '../server/testing';
import { battleFigures } from './battle';
import { openHeroes } from './openHeroes';
import { tour } from './tour';
import { visits } from './visits';

const BUILT = 'dist/client/index.html';

const print = (figures: Record<string, number>) => {
  for (const [name, value] of Object.entries(figures)) console.log(`${name}: ${Number(value.toFixed(2))}`);
};

/** Gzipped script that the page loads before anything else is asked for: the entry and what it imports at once. */
function firstScriptKb(): number {
  const page = readFileSync(BUILT, 'utf8');
  // The page names its entry twice: it asks for it, and it has it on the way already.
  const files = new Set([...page.matchAll(/(?:src|href)="\.?\/?([^"]+\.js)"/g)].map((match) => match[1]!));
  return [...files].reduce((sum, file) => sum + gzipSync(readFileSync(`dist/client/${file}`)).length / 1024, 0);
}

if (existsSync(BUILT)) print({ first_script_kb: firstScriptKb() });
else console.log('first_script_kb, first_visit_kb, return_visit_kb, open_heroes_task_ms: run `npm run build` first');

print(battleFigures());

const game = createGame({});
enrich(testPlayer(game.game).account);
process.env.VITE_GAME_SERVER = `http://localhost:${await game.listen(0)}`;
// Only a page that is cut off from others gets a clock that counts microseconds.
const headers = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' };
const server = await createServer({ logLevel: 'error', server: { port: 0, host: '127.0.0.1', hmr: false, headers } });
await server.listen();
const { port } = server.httpServer!.address() as { port: number };
const address = `http://127.0.0.1:${port}`;
const browser = await chromium.launch({ executablePath: findChromium() ?? undefined, args: ['--use-gl=swiftshader'] });
try {
  const page = await browser.newPage();
  page.on('pageerror', (error) => console.error(error));
  await page.goto(`${address}/bench/index.html`);
  await page.waitForFunction(() => 'benches' in window);
  const known = { login: testPlayer(game.game).login, tables: configDocument };
  const names = await page.evaluate(() => Object.keys((window as any).benches));
  for (const name of names)
    print(await page.evaluate(([key, data]) => (window as any).benches[key as string](data), [name, known]));
  await page.close();
  print(await tour(browser, `${address}/?uname=tester`));
  if (existsSync(BUILT)) {
    print(await visits(browser));
    print(await openHeroes(browser));
  }
} finally {
  await browser.close();
  await server.close();
  await game.close();
}
process.exit();
