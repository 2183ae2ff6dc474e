/*
 * Prepares the game's data, texts and views, waits until the bag has been shown once, and then
 * times thirty reopenings. Frames are stepped by hand and nothing is drawn, so the figure is
 * script time only.
 */
import type { LoginAnswer } from '../src/data/answers';
import { type ConfigDocument, initCfgs } from '../src/data/DataCfg';
import { DataProxy } from '../src/data/DataProxy';
import { stage } from '../src/engine';
import { useWebAssets } from '../src/engine/browser';
import { ViewManager } from '../src/manager/ViewManager';
import { ViewType } from '../src/manager/ViewType';
import { i18n } from '../src/module/i18n/i18n';
import { registerPrefabs } from '../src/prefabs';

/** Opening the full bag again after it was closed: script milliseconds until its first frame is ready. */
export async function openWindow(login: LoginAnswer, tables: ConfigDocument): Promise<number> {
  registerPrefabs();
  await useWebAssets(null, '/art/');
  initCfgs(tables);
  DataProxy.fillFromLogin(login);
  await i18n.init('en');
  const views = ViewManager._ins;
  await views.ready;
  await new Promise<void>((onShown, reject) => {
    views.showView(ViewType.BagView, { onShown, onFail: () => reject(new Error('The bag does not open')) });
    // Keeps stepping after the promise has settled, but its timer cannot cut into the loop below,
    // which never awaits.
    const turn = () => {
      stage.step(1 / 60);
      setTimeout(turn, 16);
    };
    turn();
  });
  const times: number[] = [];
  for (let i = 0; i < 30; i++) {
    // Closing stays outside the clock.
    views.hideView(ViewType.BagView);
    stage.step(1 / 60);
    const began = performance.now();
    views.showView(ViewType.BagView);
    stage.step(1 / 60);
    times.push(performance.now() - began);
  }
  // The middle of thirty sorted times, so single outliers do not count.
  return times.sort((a, b) => a - b)[15]!;
}
