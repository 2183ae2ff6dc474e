/*
 * Measures the hub's frame in a fresh page, then goes from one menu destination to the next and
 * records the peak of `sheets.bytes`. The measuring code travels as text and runs inside the page:
 * `holdFrames` goes in before the game's scripts, so that it catches their frame callback, and the
 * evaluated block imports the game's modules from the dev server. Hub figures come first, before
 * the tour loads further sheets.
 */
import type { Browser } from 'playwright-core';
import { GotoType } from '../src/data/GameEnum';

/** Not windows of a menu: a battle, a single hero. */
const elsewhere = new Set([GotoType.ChapterFight, GotoType.HeroId]);
/**
 * A numeric enum also maps its numbers back to names, so `Object.values` gives both: `{ A: 1 }`
 * compiles to the values 'A' and 1. The type check keeps the numbers.
 */
const places = Object.values(GotoType).filter((type) => typeof type === 'number' && !elsewhere.has(type));

/** Lets the page draw frames one after the other, without waiting for the screen: `frameMs` is the middle one. */
const holdFrames = `
  const { requestAnimationFrame: ask } = window;
  let frame, held = false;
  window.requestAnimationFrame = (draw) => {
    frame = draw;
    return held ? 0 : ask(draw);
  };
  window.frameMs = () => {
    held = true;
    const times = [];
    for (let i = 0, at = performance.now(); i < 400; i++) {
      const began = performance.now();
      frame((at += 1000 / 60));
      times.push(performance.now() - began);
    }
    held = false;
    ask(frame);
    return times.sort((a, b) => a - b)[200];
  };`;

/**
 * The hub's frame, and megabytes of decoded sheets while and after a player who owns everything hurries everywhere that
 * the hub's menus lead.
 */
export async function tour(browser: Browser, address: string): Promise<Record<string, number>> {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  try {
    await page.addInitScript(holdFrames);
    await page.goto(address, { waitUntil: 'commit' });
    await page.waitForSelector('canvas', { timeout: 300_000 });
    // As text, the import is left to the browser, which resolves the paths used below against the
    // dev server.
    await page.evaluate('window.mod = (path) => import(path)');
    // The text cannot reach variables out here, so `places` and the hub's number are written into
    // it.
    return await page.evaluate(`(async () => {
      const { assets, settled, realTimers, stage } = await mod('/src/engine/index.ts');
      const { countShown, vsPlain } = await mod('/bench/sprites.ts');
      const { gotoView } = await mod('/src/manager/jumps.ts');
      const { ViewManager } = await mod('/src/manager/ViewManager.ts');
      const pause = (seconds) => new Promise((done) => realTimers.add(done, seconds, 1));
      while (!ViewManager._ins.isShow('windows/main/MainView')) await pause(0.2);
      await settled();
      await pause(2);
      const hub_frame_ms = frameMs();
      const hub_vs_sprites = await vsPlain(hub_frame_ms, countShown(stage.root.view));
      let most = 0;
      const { sheets } = assets;
      const { onGrowth } = sheets;
      sheets.onGrowth = () => {
        most = Math.max(most, sheets.bytes);
        onGrowth();
      };
      for (const place of ${JSON.stringify(places)}) {
        await settled();
        gotoView(place);
        await pause(1);
      }
      gotoView(${GotoType.Main});
      await settled();
      await pause(6);
      const mb = (bytes) => bytes / 2 ** 20;
      return {
        hub_frame_ms,
        hub_vs_sprites,
        sheets_mb_on_tour: mb(most),
        sheets_mb_after_tour: mb(assets.sheets.bytes),
      };
    })()`);
  } finally {
    // Runs after a timeout too; the browser itself stays open for the caller.
    await page.close();
  }
}
