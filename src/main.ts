import { Global } from './data/Global';
import { scenes, setErrorReporter, stage } from './engine';
import { mountStage, useWebAssets } from './engine/browser';
import { loadFonts } from './fonts';
import { BOOT_SCENE } from './manager/network/reLogin';
import { installPlatform } from './platform/platform';
import { registerPrefabs } from './prefabs';

async function start(): Promise<void> {
  setErrorReporter((error) => console.error(error));
  registerPrefabs();
  await Promise.all([mountStage(document.getElementById('stage')!), useWebAssets(), loadFonts(), installPlatform()]);
  // For the console, and for tests that play the built game.
  if (Global.isDevelopment) Object.assign(globalThis, { game: { stage } });
  await scenes.open(BOOT_SCENE);
}

void start();
