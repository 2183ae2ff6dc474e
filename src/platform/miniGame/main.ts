/** The game in the app of a host that runs scripts without a page. */
import { assets, reportError, scenes, setErrorReporter, sound, stage } from '../../engine';
import { BOOT_SCENE } from '../../manager/network/reLogin';
import { ViewManager } from '../../manager/ViewManager';
import { registerPrefabs } from '../../prefabs';
import { chooseLanguage } from '../../windows/boot/language';
import { installPlatform } from '../platform';
import { app } from './app';
import { useFiles } from './files';
import { mountStage } from './screen';
import { useStorage } from './storage';
import { useKeyboard } from './typing';
import '../../common/atStart';

async function start(): Promise<void> {
  setErrorReporter((error) => console.error(error));
  app.onError?.(reportError);
  app.onUnhandledRejection?.(({ reason }) => reportError(reason));
  app.onAudioInterruptionBegin?.(() => sound.pauseMusic('call'));
  app.onAudioInterruptionEnd?.(() => sound.resumeMusic('call'));
  registerPrefabs();
  useStorage();
  useKeyboard();
  useFiles(await mountStage());
  await installPlatform();
  await chooseLanguage();
  // For tests that play the built game.
  if (import.meta.env.MODE === 'test') Object.assign(globalThis, { game: { stage, assets, views: ViewManager._ins } });
  await scenes.open(BOOT_SCENE);
}

start().catch((error) => {
  console.error('The game did not start', error);
  // All of its code is there: what can be missing is the graphics.
  app.showModal?.({ title: '提示', content: '此设备无法显示游戏所需的3D图形', showCancel: false });
});
