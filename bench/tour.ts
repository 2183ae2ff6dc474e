import type { Browser } from 'playwright-core';
import { GotoType } from '../src/data/GameEnum';

/** Not windows of a menu: a battle, a single hero. */
const elsewhere = new Set([GotoType.ChapterFight, GotoType.HeroId]);
const places = Object.values(GotoType).filter((type) => typeof type === 'number' && !elsewhere.has(type));

/** Megabytes of decoded sheets after a player who owns everything has been everywhere that the hub's menus lead. */
export async function tour(browser: Browser, address: string): Promise<Record<string, number>> {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  try {
    await page.goto(address, { waitUntil: 'commit' });
    await page.waitForSelector('canvas', { timeout: 300_000 });
    await page.evaluate('window.mod = (path) => import(path)');
    const megabytes = await page.evaluate(`(async () => {
      const { assets, settled, realTimers } = await mod('/src/engine/index.ts');
      const { gotoView } = await mod('/src/manager/jumps.ts');
      const { ViewManager } = await mod('/src/manager/ViewManager.ts');
      const pause = (seconds) => new Promise((done) => realTimers.add(done, seconds, 1));
      while (!ViewManager._ins.isShow('windows/main/MainView')) await pause(0.2);
      for (const place of ${JSON.stringify(places)}) {
        await settled();
        gotoView(place);
        await pause(1);
      }
      gotoView(${GotoType.Main});
      await settled();
      await pause(6);
      return assets.sheets.bytes / 2 ** 20;
    })()`);
    return { sheets_mb_after_tour: megabytes as number };
  } finally {
    await page.close();
  }
}
