/** `npm run bench`: one line a figure, "name: value". Ratios and counts hold on any machine; milliseconds are a guide. */
import { existsSync, readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { chromium } from 'playwright-core';
import { createServer } from 'vite';
// @ts-expect-error A plain script shared with `npm test`.
import { findChromium } from '../scripts/install.mjs';
import { configDocument } from '../server/content';
import { enrich, testPlayer, testServer } from '../server/testing';
import { battleFigures } from './battle';

const print = (figures: Record<string, number>) => {
  for (const [name, value] of Object.entries(figures)) console.log(`${name}: ${Number(value.toFixed(2))}`);
};

/** Gzipped script that the page loads before anything else is asked for: the entry and what it imports at once. */
function firstScriptKb(): number {
  const page = readFileSync('dist/client/index.html', 'utf8');
  const files = [...page.matchAll(/(?:src|href)="\.?\/?([^"]+\.js)"/g)].map((match) => match[1]!);
  return files.reduce((sum, file) => sum + gzipSync(readFileSync(`dist/client/${file}`)).length / 1024, 0);
}

if (existsSync('dist/client/index.html')) print({ first_script_kb: firstScriptKb() });
else console.log('first_script_kb: run `npm run build` first');

print(battleFigures());

const server = await createServer({ logLevel: 'error', server: { port: 0, host: '127.0.0.1' } });
await server.listen();
const { port } = server.httpServer!.address() as { port: number };
const browser = await chromium.launch({ executablePath: findChromium() ?? undefined, args: ['--use-gl=swiftshader'] });
try {
  const page = await browser.newPage();
  page.on('pageerror', (error) => console.error(error));
  await page.goto(`http://127.0.0.1:${port}/bench/index.html`);
  await page.waitForFunction(() => 'benches' in window);
  const game = testServer();
  enrich(testPlayer(game).account);
  const known = { login: testPlayer(game).login, tables: configDocument };
  const names = await page.evaluate(() => Object.keys((window as any).benches));
  for (const name of names)
    print(await page.evaluate(([key, data]) => (window as any).benches[key as string](data), [name, known]));
} finally {
  await browser.close();
  await server.close();
}
