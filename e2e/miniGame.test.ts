/*
 * Builds the game for a host without a page, runs it in a web worker and plays it up to the end of
 * the first fight. The page keeps little more than a canvas and passes touches on, so taps and
 * keyboard messages go through the page, while what is drawn and what the host noted is read
 * inside the worker. The build must be complete before the game is opened from its folder, and the
 * worker must exist before a player can look into it.
 */
import { execFileSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import type { Page, Worker } from 'playwright-core';
import { expect, it } from 'vitest';
import { Const } from '../src/data/Const';
import { GuideEventType, GuideFirstStep } from '../src/data/guide';
import { openGame } from './game';
import { Player } from './player';

const ADDRESS = 'https://game.test';

/** Runs in the page: gives its canvas to the worker, and the touches that fall on it. */
function lend(): void {
  // The function is pasted as source text into the served page, so nothing from this module can be
  // used in its body.
  const canvas = document.querySelector('canvas')!;
  const app = new Worker('/host.js');
  const screen = { windowWidth: innerWidth, windowHeight: innerHeight, pixelRatio: 1 };
  // The canvas must also stand in the transfer list below, since an offscreen canvas can be moved
  // but not cloned.
  const given = canvas.transferControlToOffscreen();
  app.postMessage({ canvas: given, screen }, [given]);
  const names = {
    pointerdown: 'TouchStart',
    pointermove: 'TouchMove',
    pointerup: 'TouchEnd',
    pointercancel: 'TouchCancel',
  };
  for (const [type, name] of Object.entries(names)) {
    canvas.addEventListener(type, (event) => {
      const { pointerId: identifier, clientX, clientY } = event as PointerEvent;
      app.postMessage({ name, event: { changedTouches: [{ identifier, clientX, clientY }] } });
    });
  }
  Object.assign(window, { app });
}

it('plays from the title into the first fight in an app that has no page', async () => {
  const env = {
    ...process.env,
    VITE_PLATFORM: 'WXTOVA',
    VITE_GAME_SERVER: `${ADDRESS}/`,
    HOST_SDK: 'e2e/publisher.js',
  };
  execFileSync('npx', ['vite', 'build', '--mode', 'test', '--logLevel', 'error'], { env });
  let running!: Promise<Worker>;
  const game = await openGame('host.html', {
    files: 'dist/wxtova',
    address: ADDRESS,
    prepare: async (page: Page) => {
      // Only stored, not awaited: the page that starts the worker gets its route further down, so
      // waiting here would never end.
      running = page.waitForEvent('worker');
      await page.route('**/host.html', (route) =>
        route.fulfill({
          contentType: 'text/html',
          body: `<body style="margin:0"><canvas style="display:block;width:100vw;height:100vh;touch-action:none"></canvas>
            <script>(${lend})()</script>`,
        }),
      );
      // A worker obeys the policy sent with its own script; this one refuses code made from
      // strings.
      await page.route('**/host.js', (route) =>
        route.fulfill({
          contentType: 'text/javascript',
          headers: { 'Content-Security-Policy': "script-src 'self'" },
          body: readFileSync('e2e/host.js', 'utf8'),
        }),
      );
    },
  });
  const host = await running;
  const player = new Player(game.page, 180_000, host);
  const account = () => game.accounts()[0]!;
  // An account that has not begun the tutorial has no entry, which counts as step 0.
  const step = () => account().clientData[Const.GUIDE_HEAD + GuideEventType.GuideFirst] ?? 0;
  const heard = () => host.evaluate(() => (globalThis as any).heard);
  const tell = (name: string, value: string) =>
    game.page.evaluate(([name, value]) => (window as any).app.postMessage({ name, event: { value } }), [name, value]);
  try {
    await player.play(() => player.sees('images/comic/caption'));
    // Typed on the app's own keyboard.
    await host.evaluate(() => (globalThis as any).game.views.showView('windows/setting/SettingNameView'));
    await player.play(async () => (await heard()).keyboards > 0, account().name);
    await tell('KeyboardInput', '海风');
    // Typing has to show on the screen first; the account is checked only after the keyboard is
    // completed and the change is confirmed.
    await player.play(() => player.sees('海风'));
    await tell('KeyboardComplete', '海风');
    await player.play(() => account().name === '海风', '修改');

    // As the hosts' pictures of their players come.
    const width = await host.evaluate(async (address) => {
      const { assets } = (globalThis as any).game;
      return (await assets.picture(`${address}/art/${assets.index.atlases[0].file}`)).width;
    }, ADDRESS);
    expect(width).toBeGreaterThan(1);

    // Adds four steps of 0.03 s every 30 ms to the game's own frames, so about five times as much
    // game time passes.
    await player.hurry(5);
    await player.play(() => account().clientData[Const.COMIC_SEEN], 'images/comic/caption');
    await player.follow(() => step() > GuideFirstStep.Battle_End);
    expect(game.errors).toEqual([]);
    const { sounds, packages, hasEval } = await heard();
    expect(sounds).toContainEqual(expect.stringMatching(`^${ADDRESS}/art/audio-music_fight`));
    expect({ packages, hasEval }).toEqual({ packages: ['windows'], hasEval: false });
  } catch (error) {
    await game.page.screenshot({ path: '.cache/miniGame.png' });
    throw error;
  } finally {
    await game.close();
  }
}, 300_000);
