/** The built game with its local server, in headless Chromium at phone size. */
import { type Browser, chromium, type Page } from 'playwright-core';
// @ts-expect-error A plain script shared with `npm test`.
import { findChromium } from '../scripts/install.mjs';
import type { Account } from '../server/accounts/Account';
import { createServer } from '../server/createServer';

export interface Game {
  page: Page;
  address: string;
  /** Errors that the page threw or logged. */
  errors: string[];
  /** The server's own records of the players. */
  accounts(): Account[];
  close(): Promise<void>;
}

/** Runs in the page: takes away what the oldest browsers lack. */
function forget(): void {
  const newer: [kind: object, ...names: string[]][] = [
    [Array.prototype, 'at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced', 'with'],
    [Object.getPrototypeOf(Int8Array.prototype), 'at'],
    [String.prototype, 'at'],
    [Object, 'hasOwn'],
    [AbortSignal, 'timeout', 'any'],
    [window, 'structuredClone'],
  ];
  for (const [kind, ...names] of newer) for (const name of names) Reflect.deleteProperty(kind, name);
}

export async function openGame(
  query = '',
  {
    files = 'dist/client',
    viewport = { width: 390, height: 844 },
    /** Under which the game was built to find its server. */
    address: named = undefined as string | undefined,
    /** Runs before the game is asked for. */
    prepare = (_page: Page): unknown => undefined,
  } = {},
): Promise<Game> {
  const server = createServer({ files, address: named });
  const port = await server.listen(0);
  const address = `http://localhost:${port}`;
  const browser: Browser = await chromium.launch({
    executablePath: findChromium() ?? undefined,
    args: ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
  });
  const page = await browser.newPage({ viewport, deviceScaleFactor: 2, hasTouch: true, locale: 'en-US' });
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(String(error.stack ?? error)));
  page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));
  await page.addInitScript(forget);
  await prepare(page);
  await page.goto(`${address}/${query}`, { waitUntil: 'commit' });
  return {
    page,
    address,
    errors,
    accounts: () => [...server.game.store.all()],
    async close() {
      await browser.close();
      await server.close();
    },
  };
}
