/** How the player reaches the people behind the game. */
import { isMiniGame } from '../../data/builds';
import { GameData } from '../../data/GameData';
import { Global } from '../../data/Global';
import { host } from '../../manager/host';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';

/** What `CommonTipView` shows; its button copies the account. */
export interface ContactCard {
  title: string;
  des: string;
  callback: () => void;
}

/** Puts a text on the host's clipboard. Only one host says nothing of its own about it. */
function copyInfo(text: string): void {
  if (!isMiniGame()) return;
  host.api.setClipboardData?.(text, Global.isQQ ? () => Toast.show(t('UI_STANDARD_80')) : undefined);
}

export const contactCard = (title: TextKey, message: TextKey, account: string): ContactCard => ({
  title: t(title),
  des: t(message, account),
  callback: () => copyInfo(account),
});

/** Name of the customer service's account in this build. */
function supportAccount(): string {
  const { EnvConf } = GameData;
  // The part before the first character does not count: an id that begins with the word is another publisher's.
  const webKey = Global.h5GameId.indexOf('kesto') > 0 ? 'KF_KESTOH5' : 'KF_TOVAH5';
  const keys: [boolean, string][] = [
    [Global.isH5, webKey],
    [Global.isALITOVA, 'KF_TOVAZFB'],
    [Global.isTTTOVA, 'KF_TOVADY'],
    [Global.isWXTOVA, 'KF_TOVAWX'],
  ];
  return EnvConf[keys.find(([applies]) => applies)?.[1] ?? 'KF_KESTOWX'] ?? '';
}

/** The shell has a page of its own for it; elsewhere the account is shown. */
export function contactSupport(show: (card: ContactCard) => void): void {
  if (host.shell) host.shell.showCustom();
  // Under review the host's own button lies over this one.
  else if (!(Global.isTTTOVA && Global.isAudit)) {
    show(contactCard('CBL_SZ_INFO_9', 'CBL_SZ_INFO_26', supportAccount()));
  }
}
