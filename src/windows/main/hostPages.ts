import { settings } from '../../base/settings';
import { host } from '../../manager/host';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';

const link = (place: string, more = '') =>
  `alipays://platformapi/startapp?appId=${settings.VITE_HOST_PAGE_APP ?? ''}&url=${settings.VITE_HOST_PAGE_URL ?? ''}` +
  `&chInfo=${place}&sms=YES&appClearTop=false${more}`;

const open = (schema: string) => host.api.navigateToMiniProgramBySchema?.(schema, () => Toast.show(t('HOST_TIP_18')));

/** Where the host lets the player put the game on its home page. */
export const openHomePage = () => open(link('gamesetlattice'));

/** Where the host lists the player's games. */
export const openGameCentre = () =>
  open(link('returnvisit', /android/i.test(navigator.userAgent) ? '' : '&startMultApp=YES'));
