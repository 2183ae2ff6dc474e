/*
 * Takes the calls of the native shell and passes them on to login, adverts, payment and windows.
 * Logins from both systems meet in `loggedIn`, and texts go through `read`, which turns broken
 * JSON into null.
 */
import { EventCenter } from '../../base/EventCenter';
import { EventConst } from '../../data/EventConst';
import { I18Global, type LoginData } from '../../data/Global';
import { host } from '../../manager/host';
import { reLogin } from '../../manager/network/reLogin';
import { ViewManager } from '../../manager/ViewManager';
import { AdManager } from '../AdManager';
import { PayManager } from '../PayManager';
import { onBackPressed } from './backKey';

const SHELL_PAUSE_MS = 100;
const RETRY_MS = 1000;

/** The shell calls out of turn: the game takes notice a moment later. */
const soon = (work: () => void) => setTimeout(work, SHELL_PAUSE_MS);

/**
 * Only the syntax is checked; the shape of the answer is taken on trust from the type.
 */
function read<Answer>(text: string): Answer | null {
  try {
    return JSON.parse(text);
  } catch {
    console.warn('The shell sent something that cannot be read');
    return null;
  }
}

/**
 * The data is stored before the event goes out, so listeners find it there. Null changes nothing
 * and sends no event.
 */
function loggedIn(data: LoginData | null): void {
  if (!data) return;
  const { account, session, packageId, channel, phoneType } = data;
  I18Global.loginData = { account, session, packageId, channel, phoneType };
  soon(() => EventCenter.dispatchEvent(EventConst.NATIVE_LOGIN_SUCESS));
}

/** What the native shell tells the game. */
export const NativeToJs = {
  androidLoginSuccess: (text: string) => loggedIn(read(text)),
  IOSLoginSuccess: (account: string, session: string, packageId: string, channel: string, phoneType: string) =>
    loggedIn({ account, session, packageId, channel, phoneType }),
  sdkInitSuccess: () => {
    I18Global.sdkInited = true;
  },
  // Each failure asks for the login again after a second, without a limit.
  loginFail: () => setTimeout(() => host.shell?.gameStart(), RETRY_MS),
  videoSuccess: () => soon(() => AdManager.settle?.(true, 'video')),
  videoFail: () => soon(() => AdManager.settle?.(false, 'none')),
  resProductConf: (text: string) => {
    // An unreadable text leaves the former products in place.
    I18Global.shopProductConf = read(text) ?? I18Global.shopProductConf;
  },
  paySuccess: () => PayManager._ins.checkOrder(I18Global.lastPayOrder),
  payFail: () => ViewManager._ins.hideLoading(),
  gameLogout: () => reLogin(),
  onBackPressed,
};
