import { Global } from '../../data/Global';
import { storage } from '../../engine';
import { deviceLanguage, host } from '../../manager/host';
import { i18n, isSpoken } from '../../module/i18n/i18n';

/** The player's own choice, else the device's; builds for Chinese hosts know only one. */
export async function chooseLanguage(): Promise<void> {
  const device = () => deviceLanguage(host.shell ? host.shell.language() : navigator.language);
  const chosen = storage.get('language');
  const own = isSpoken(chosen) ? chosen : device();
  Global.language = Global.isAPP ? own : 'zh';
  await i18n.init(Global.language);
}
