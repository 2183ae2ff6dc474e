import { Global } from './data/Global';
import { assets, reportError, scenes, setErrorReporter, stage, within } from './engine';
import { hasGraphics, mountStage, useWebAssets } from './engine/browser';
import { loadFonts } from './fonts';
import { BOOT_SCENE } from './manager/network/reLogin';
import { installPlatform } from './platform/platform';
import { registerPrefabs } from './prefabs';
// What the title shows comes with the start, in one file.
import './common/atStart';
import './windows/boot/LoginScene';
import { chooseLanguage } from './windows/boot/language';

declare global {
  /** The page's own word for what is wrong, which needs nothing that may be missing; resolves with a tap. */
  function askToRetry(trouble?: 'line' | 'graphics'): Promise<void>;
  /** Ends the page's watch over the first files. */
  function gameArrived(): void;
}

/** What did not arrive is asked for by a new page: some browsers remember code that was missing once. */
async function startAnew(error: unknown): Promise<never> {
  console.error('The game did not start', error);
  await askToRetry(hasGraphics() ? 'line' : 'graphics');
  location.reload();
  return new Promise(() => undefined);
}

async function start(): Promise<void> {
  setErrorReporter((error) => console.error(error));
  // What nobody catches reaches the log all the same.
  addEventListener('error', ({ error }) => error && reportError(error));
  addEventListener('unhandledrejection', ({ reason }) => reportError(reason));
  registerPrefabs();
  // On a slow machine the sign of waiting asks for its pictures before anything else is ready.
  assets.expectIndex();
  // The page draws and hears taps before the renderer is set up, which takes a slow phone long.
  await new Promise((done) => setTimeout(done));
  const mounted = mountStage(document.getElementById('stage')!);
  await Promise.all([
    within(mounted.then(({ renderer }) => useWebAssets(renderer))),
    loadFonts(),
    within(installPlatform()).then(chooseLanguage),
  ]);
  // For the console, and for tests that play the built game.
  if (Global.isDevelopment) Object.assign(globalThis, { game: { stage, assets } });
  await scenes.open(BOOT_SCENE);
  // The page's own title looks like the game's.
  await within(assets.asked()).catch(() => undefined);
  leavePage();
}

/** The game's own title lies under the page's by now. */
function leavePage(): void {
  const title = document.getElementById('title')!;
  title.style.opacity = '0';
  title.addEventListener('transitionend', () => title.remove());
}

gameArrived();
start().catch(startAnew);
