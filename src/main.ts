import { scenes, setErrorReporter } from './engine';
import { mountStage, useWebAssets } from './engine/browser';
import { loadFonts } from './fonts';
import { BOOT_SCENE } from './manager/network/reLogin';
import { installPlatform } from './platform/platform';
import { registerPrefabs } from './prefabs';

async function start(): Promise<void> {
  setErrorReporter((error) => console.error(error));
  registerPrefabs();
  await Promise.all([mountStage(document.getElementById('stage')!), useWebAssets(), loadFonts(), installPlatform()]);
  await scenes.open(BOOT_SCENE);
}

void start();
