import { settings } from '../../base/settings';
import { reportError } from '../../engine';
import type { NativeFiles, NativeShell } from '../../manager/host';

/** What the native app puts on the page as `nativeBridge`. Without `files` the game isn't updated by itself. */
export interface NativeBridge {
  system: 'ios' | 'android';
  files?: NativeFiles;
  callStaticMethod(className: string, method: string, ...rest: string[]): string | undefined;
}

/** An attribution event with its token; `payAmount` for those that stand for money. */
export interface AttributionEvent {
  token: string;
  eventName: string;
  payAmount?: number;
}

const IOS_CLASS = 'RootViewController';

/** The shapes that a static method of the Android shell may have. */
const NOTHING = '()V';
const TAKES_TEXT = '(Ljava/lang/String;)V';
const GIVES_TEXT = '()Ljava/lang/String;';

/** The shell's calls by what the game wants; the two systems name and fill them differently. */
export function createShell(bridge: NativeBridge) {
  const isIos = bridge.system === 'ios';
  /** An older shell that doesn't know a call keeps nobody from playing. */
  const call: NativeBridge['callStaticMethod'] = (...rest) => {
    try {
      return bridge.callStaticMethod(...rest);
    } catch (error) {
      reportError(error);
      return undefined;
    }
  };
  const ios = (selector: string, ...texts: string[]) => call(IOS_CLASS, selector, ...texts);
  const android = (method: string, shape: string, ...texts: string[]) =>
    call(settings.VITE_ANDROID_ACTIVITY ?? 'AppActivity', method, shape, ...texts);
  /** The same text for both systems. */
  const say = (method: string, text: string, selector = method) => {
    if (isIos) ios(`${selector}:`, text);
    else android(method, TAKES_TEXT, text);
  };
  const plain = (method: string) => {
    if (isIos) ios(`${method}:`, '');
    else android(method, NOTHING);
  };
  return {
    system: bridge.system,
    language() {
      if (isIos) return ios('getLanguage:', 'login') ?? '';
      const language = android('getLanguage', GIVES_TEXT) ?? '';
      return language.includes('zh') ? `${language}-${android('getCountry', GIVES_TEXT) ?? ''}` : language;
    },
    gameStart: () => plain('gameStart'),
    showCustom: () => plain('showCustom'),
    showFloatView: () => plain('showFloatView'),
    logout: () => plain('gameLogout'),
    roleLogin({ uid, name, zone, roleLevel }) {
      if (isIos)
        ios('roleLogin:name:serverId:level:vipLevel:', String(uid), name, String(zone), String(roleLevel), '1');
      else {
        const role = { roleId: uid, roleName: name, level: roleLevel, areaId: zone, area: zone };
        android('roleLogin', TAKES_TEXT, JSON.stringify(role));
      }
    },
    getProductConfig(uid) {
      if (isIos) ios('getProductConfig:', String(uid));
      else android('getProductConfig', NOTHING);
    },
    gotoUrl: (address) => say('gotoUrl', address),
    bindAccount: (address) => say('gotoUrl', address, 'bindAccount'),
    storeReview: () => say('storeReview', ''),
    showVideo: (placementId) => say('showVideo', placementId, 'ShowAdView'),
    payAction: (order) => say('payAction', JSON.stringify(order)),
    exitGame: () => plain('exitGame'),
    adjustLog: (event: AttributionEvent) => say('adjustLog', JSON.stringify(event)),
    adjustLogWithEvent: (event: AttributionEvent) => say('adjustLogWithEvent', JSON.stringify(event)),
  } satisfies NativeShell & Record<string, unknown>;
}
