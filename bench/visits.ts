import type { Browser, BrowserContext } from 'playwright-core';
import { Player } from '../e2e/player';
import { createServer } from '../server/createServer';
import { Const } from '../src/data/Const';

const comic = (player: Player) => player.sees('images/comic/caption');
/** Complete: the title that lay before it has gone. */
const hub = async (player: Player) =>
  (await player.sees('spine/windows/main/fight')) && !(await player.sees('images/login/logo'));

/** Kilobytes that come over the line before a newcomer's comic and before a returning player's hub, with the built game. */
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
    return { first_visit_kb: first, return_visit_kb: await visit(context, address, hub) };
  } finally {
    await context.close();
    await server.close();
  }
}

async function visit(
  context: BrowserContext,
  address: string,
  isThere: (player: Player) => Promise<boolean>,
): Promise<number> {
  const page = await context.newPage();
  const line = await context.newCDPSession(page);
  let bytes = 0;
  line.on('Network.loadingFinished', ({ encodedDataLength }) => {
    bytes += encodedDataLength;
  });
  await line.send('Network.enable');
  await page.goto(address, { waitUntil: 'commit' });
  const player = new Player(page);
  await player.play(() => isThere(player));
  const sum = bytes;
  // What comes in the background is there for the next visit.
  await page.waitForLoadState('networkidle');
  await page.close();
  return sum / 1024;
}
