import type { Browser } from 'playwright-core';
import { comesBetween, Player } from '../e2e/player';
import { createServer } from '../server/createServer';
import { enrich, testPlayer } from '../server/testing';

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  args: { name?: string };
  /** Microseconds of processor time. */
  tdur?: number;
}

const POPUPS_MS = 4000;
const LATECOMERS_MS = 1500;

/**
 * Processor milliseconds of the longest task while the heroes open for the first time, in the built game. A cheap phone
 * takes four times as long, and should not stand still for more than a tenth of a second.
 */
export async function openHeroes(browser: Browser): Promise<Record<string, number>> {
  const server = createServer({ files: 'dist/client' });
  enrich(testPlayer(server.game).account);
  const address = `http://localhost:${await server.listen(0)}/?uname=tester`;
  const viewport = { width: 390, height: 844 };
  const page = await browser.newPage({ viewport, deviceScaleFactor: 2, hasTouch: true, locale: 'en-US' });
  try {
    await page.addInitScript('globalThis.__name = (named) => named');
    await page.goto(address, { waitUntil: 'commit' });
    const player = new Player(page);
    await player.play(() => player.sees('Hero'));
    // News of the day lie over the hub first.
    await page.waitForTimeout(POPUPS_MS);
    await player.play(async () => !(await player.sees(comesBetween[1]!)), ...comesBetween);
    await browser.startTracing(page, { categories: ['disabled-by-default-devtools.timeline'] });
    await player.play(() => player.sees('images/kit/hero_window'), 'Hero');
    await page.waitForTimeout(LATECOMERS_MS);
    const { traceEvents }: { traceEvents: TraceEvent[] } = JSON.parse(String(await browser.stopTracing()));
    const threadOf = ({ pid, tid }: TraceEvent) => `${pid} ${tid}`;
    const pages = new Set(traceEvents.filter(({ args }) => args.name === 'CrRendererMain').map(threadOf));
    const tasks = traceEvents.filter((event) => event.name === 'RunTask' && pages.has(threadOf(event)));
    return { open_heroes_task_ms: Math.max(...tasks.map(({ tdur = 0 }) => tdur)) / 1000 };
  } finally {
    await page.close();
    await server.close();
  }
}
