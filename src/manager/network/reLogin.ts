import { Const } from '../../data/Const';
import { DataProxy } from '../../data/DataProxy';
import { Global, I18Global } from '../../data/Global';
import { scenes, stage } from '../../engine';
import { Hold } from '../Hold';
import { ViewManager } from '../ViewManager';
import { Http } from './Http';
import { session } from './session';

export const BOOT_SCENE = 'windows/boot/LoginScene';

/** What else has to end with a login, such as the tutorial: called in the order of registration. */
const endings: (() => void)[] = [];
export const atReLogin = (end: () => void): number => endings.push(end);

/** Takes the running game down and starts the boot again. Nothing of the old login reaches the new one. */
export function reLogin(): void {
  I18Global.socketNotRecon = true;
  Global.SocketItem?.drop();
  Const.FIST_OPEN_MAINVIEW = true;
  const views = ViewManager._ins;
  views.uiView.isUnshow = true;
  views.destroyAllView();
  for (const end of endings) end();
  // What all of them have still asked for as they closed belongs to the old login.
  session.next();
  Http._ins.clearSerialize();
  DataProxy.clearData();
  views.uiView.isUnshow = false;
  Hold.releaseEverything();
  views.hideAllMasks();
  stage.paused = false;
  stage.timeScale = 1;
  void scenes.open(BOOT_SCENE);
}
