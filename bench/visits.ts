import type { Browser, BrowserContext } from 'playwright-core';
import { Player } from '../e2e/player';
import { createServer } from '../server/createServer';
import { Const } from '../src/data/Const';

const comic = (player: Player) => player.sees('images/comic/caption');
/** Complete: the title that lay before it has gone. */
const hub = async (player: Player) =>
  (await player.sees('spine/windows/main/fight')) && !(await player.sees('images/login/logo'));

/** The sheet of the comic's first picture: the last thing that a newcomer waits for. */
const isComicArt = ({ url }: Loaded) => /\/spine-comic-.*\.webp$/.test(url);

interface Loaded {
  url: string;
  bytes: number;
}

/**
 * Kilobytes that come over the line for a newcomer's first picture and for a returning player's hub, with the built game.
 * What is asked for later does not count, however much of it a busy machine lets in before anybody looks.
 */
export async function visits(browser: Browser): Promise<Record<string, number>> {
  const server = createServer({ files: 'dist/client' });
  const address = `http://localhost:${await server.listen(0)}`;
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  // Functions that run in the page were compiled for here, where this one keeps their names.
  await context.addInitScript('globalThis.__name = (named) => named');
  try {
    const first = await visit(context, address, comic);
    for (const { clientData } of server.game.store.all()) clientData[Const.COMIC_SEEN] = 1;
    await visit(context, address, hub);
    const needed = first.slice(0, first.findIndex(isComicArt) + 1);
    return { first_visit_kb: kbOf(needed), return_visit_kb: kbOf(await visit(context, address, hub)) };
  } finally {
    await context.close();
    await server.close();
  }
}

const kbOf = (files: Loaded[]): number => files.reduce((sum, { bytes }) => sum + bytes, 0) / 1024;

/** What was asked for until the screen was there, in that order. */
async function visit(
  context: BrowserContext,
  address: string,
  isThere: (player: Player) => Promise<boolean>,
): Promise<Loaded[]> {
  const page = await context.newPage();
  const line = await context.newCDPSession(page);
  const files = new Map<string, Loaded>();
  line.on('Network.requestWillBeSent', ({ requestId, request: { url } }) => files.set(requestId, { url, bytes: 0 }));
  line.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    const file = files.get(requestId);
    if (file) file.bytes = encodedDataLength;
  });
  await line.send('Network.enable');
  await page.goto(address, { waitUntil: 'commit' });
  const player = new Player(page);
  await player.play(() => isThere(player));
  const asked = [...files.values()];
  // What comes in the background is there for the next visit.
  await page.waitForLoadState('networkidle');
  await page.close();
  return asked;
}
