/**
 * `npm run look -- steps.ts`: plays steps in the game under development and puts the pictures they take on one sheet.
 * The steps file exports a function; it gets the hands below. The account owns everything unless POOR=1 is set; SCALE=2
 * takes sharper pictures, which cost four times the work.
 */
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { chromium, type Page } from 'playwright-core';
import { createServer as createVite } from 'vite';
import type { Account } from '../server/accounts/Account';
import { createServer } from '../server/createServer';
import { enrich } from '../server/testing';
// @ts-expect-error A plain script shared with `npm test`.
import { findChromium } from './install.mjs';

export type Hands = ReturnType<typeof handsFor>;

const [steps, sheet = '.cache/look/sheet.png'] = process.argv.slice(2);
if (!steps) throw new Error('Name a file with steps');

const server = createServer({});
const { game } = server;
if (!process.env.POOR) {
  const put = game.store.put.bind(game.store);
  let first = true;
  game.store.put = (account: Account) => {
    if (first) enrich(account);
    first = false;
    put(account);
  };
}
const port = await server.listen(0);
process.env.VITE_GAME_SERVER = `http://localhost:${port}`;
process.env.VITE_PUSH_SERVER = `ws://localhost:${port}/ws`;
const cacheDir = `.cache/look/vite-${process.pid}`;
mkdirSync(cacheDir, { recursive: true });
const vite = await createVite({ cacheDir, logLevel: 'error', server: { port: 0, hmr: false, watch: null } });
await vite.listen();

const browser = await chromium.launch({
  executablePath: findChromium() ?? undefined,
  args: ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
});
const page = await browser.newPage({
  viewport: { width: 390, height: Number(process.env.HEIGHT ?? 844) },
  deviceScaleFactor: Number(process.env.SCALE ?? 1),
  hasTouch: true,
  locale: process.env.LOCALE ?? 'en-US',
});
// Pictures need few frames, and drawing them without a graphics card keeps a whole machine busy.
await page.addInitScript(`
  const { requestAnimationFrame } = window;
  window.requestAnimationFrame = (draw) => setTimeout(() => requestAnimationFrame(draw), 90);
`);
const problems = new Map<string, number>();
const note = (text: string) => problems.set(text, (problems.get(text) ?? 0) + 1);
page.on('pageerror', (error) => note(String(error.stack ?? error)));
page.on('console', (message) => ['error', 'warning'].includes(message.type()) && note(message.text()));
page.on('response', (response) => response.status() >= 400 && note(`${response.status()} ${response.url()}`));

const shots: { name: string; data: string }[] = [];
const hands = handsFor(page);
try {
  await page.goto(vite.resolvedUrls!.local[0]!);
  await page.evaluate('window.mod = (path) => import(path)');
  if (!process.env.POOR) {
    await hands.until('MainView');
    // The title lies over the hub until that is complete.
    await hands.js(`const { settled } = await mod('/src/engine/settled.ts'); await settled();`);
    await hands.sleep(500);
  }
  const { default: play } = await import(pathToFileURL(resolve(steps)).href);
  await play(hands);
} catch (error) {
  console.error(error);
  await hands.shot('at the error').catch(() => {});
  process.exitCode = 1;
}
// A running game would leave the album no time to draw itself.
await page.close();
await writeSheet();
for (const [text, times] of problems) console.log(`${times}x ${text.slice(0, 600)}`);
await browser.close();
await vite.close();
await server.close();
rmSync(cacheDir, { recursive: true, force: true });
process.exit();

function handsFor(page: Page) {
  const sleep = (ms: number) => new Promise((done) => setTimeout(done, ms));
  const js = (code: string): Promise<any> => page.evaluate(`(async () => { ${code} })()`);
  const views = `const { ViewManager } = await mod('/src/manager/ViewManager.ts'); const views = ViewManager._ins;`;
  const type = (name: string) =>
    `const { ViewType } = await mod('/src/manager/ViewType.ts'); const type = ViewType[${JSON.stringify(name)}];`;
  const isOpen = (name: string): Promise<boolean> => js(`${views}${type(name)} return !!views.getView(type)?.active;`);
  return {
    page,
    game,
    sleep,
    /** Runs code in the page; `mod(path)` gives a module of the game. */
    js,
    get account(): Account {
      return [...game.store.all()][0] as Account;
    },
    async shot(name: string) {
      shots.push({ name, data: (await page.screenshot()).toString('base64') });
    },
    isOpen,
    async until(name: string, seconds = 20) {
      for (let i = 0; i < seconds * 10; i++) {
        if (await isOpen(name).catch(() => false)) return sleep(900);
        await sleep(100);
      }
      throw new Error(`${name} did not open`);
    },
    /** Opens a window by its name in `ViewType`. */
    async open(name: string, data?: unknown, wait = 900) {
      await js(`${views}${type(name)} views.showView(type, { data: ${JSON.stringify(data) ?? 'undefined'} });`);
      await sleep(wait);
    },
    async close(name: string) {
      await js(`${views}${type(name)} views.destroyView(type);`);
      await sleep(300);
    },
    /** Calls a method of an open window: `call('HeroView', 'tabBar.select', [1])`. */
    async call(name: string, path: string, args: unknown[] = [], wait = 600) {
      const keys = JSON.stringify(path.split('.'));
      const result = await js(
        `${views}${type(name)}const view = views.getViewComponent(type); const keys = ${keys}; const last = keys.pop();
         const on = keys.reduce((at, key) => at[key], view); return (await on[last](...${JSON.stringify(args)})) && null;`,
      );
      await sleep(wait);
      return result;
    },
    /** Taps a point of the 750 wide design screen, counted from the top left. */
    async tap(x: number, y: number, wait = 700) {
      await page.touchscreen.tap((x * 390) / 750, (y * 390) / 750);
      await sleep(wait);
    },
  };
}

async function writeSheet() {
  if (shots.length === 0) return;
  const cells = shots
    .map(
      ({ name, data }) => `<figure><figcaption>${name}</figcaption><img src="data:image/png;base64,${data}"></figure>`,
    )
    .join('');
  const columns = Math.min(shots.length, 5);
  const width = 390 * columns + 20;
  const album = await browser.newPage({ viewport: { width, height: 800 } });
  await album.setContent(
    `<style>body{margin:0;display:flex;flex-wrap:wrap}figure{margin:2px;font:14px sans-serif}img{width:385px}</style>${cells}`,
  );
  writeFileSync(sheet, await album.screenshot({ fullPage: true }));
  console.log(`${shots.length} pictures: ${sheet}`);
}
