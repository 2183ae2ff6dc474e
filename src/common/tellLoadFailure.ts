import { Toast } from '../manager/Toast';
import { t } from '../module/i18n/i18n';

/** For a figure's `onData`: the player hears of it when a hero cannot be shown. */
export function tellLoadFailure(loaded: boolean): void {
  if (!loaded) Toast.show(t('TIPS_10'));
}
