import { Global } from './data/Global';
import { ServerMsg } from './data/ServerMsg';
import { scenes, setErrorReporter } from './engine';
import { mountStage, useWebAssets } from './engine/browser';
import { loadFonts } from './fonts';
import { BOOT_SCENE } from './manager/network/reLogin';
import { registerPrefabs } from './prefabs';

async function start(): Promise<void> {
  setErrorReporter((error) => console.error(error));
  registerPrefabs();
  if (Global.isDevelopment) {
    // The local game server is the one that the page came from.
    ServerMsg.path ||= location.origin;
    ServerMsg.pathWS ||= `${location.origin.replace(/^http/, 'ws')}/push`;
  }
  await Promise.all([mountStage(document.getElementById('stage')!), useWebAssets(), loadFonts()]);
  await scenes.open(BOOT_SCENE);
}

void start();
