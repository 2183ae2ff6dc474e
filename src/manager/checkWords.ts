import { isSdkBuild } from '../data/builds';
import { host } from './host';
import { Toast } from './Toast';

const REFUSED = '文本有敏感字，请重新输入';

/** What others will read is first judged by the host, where there is one; `onPass` goes on. */
export function checkWords(text: string, onPass: () => void): void {
  const check = isSdkBuild() ? host.api.wxCheckWord : undefined;
  if (check) check(text, onPass, () => Toast.show(REFUSED));
  else onPass();
}

const ignore = () => undefined;

/** What is said in the chat goes out at once; the host only hears of it. */
export function showWords(text: string): void {
  if (isSdkBuild()) host.api.wxCheckWord?.(text, ignore, ignore);
}
