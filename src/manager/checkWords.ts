import { isSdkBuild } from '../data/builds';
import { t } from '../module/i18n/i18n';
import { host } from './host';
import { Toast } from './Toast';

/** What others will read is first judged by the host, where there is one; `onPass` goes on. */
export function checkWords(text: string, onPass: () => void): void {
  const check = isSdkBuild() ? host.api.wxCheckWord : undefined;
  if (check) check(text, onPass, () => Toast.show(t('HOST_TIP_19')));
  else onPass();
}

const ignore = () => undefined;

/** What is said in the chat goes out at once; the host only hears of it. */
export function showWords(text: string): void {
  if (isSdkBuild()) host.api.wxCheckWord?.(text, ignore, ignore);
}
