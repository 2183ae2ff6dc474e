/** Mini-game hosts without the publisher's SDK: no purchases, no videos, no check of texts. */

import type { HostUser, PageBox, PlatformApi } from '../../manager/host';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import {
  clubHost,
  hostBasics,
  hostRights,
  hostShares,
  isHostVersion,
  type MiniHost,
  modalOf,
  profileButton,
} from './MiniHost';

/**
 * The host's answer goes on as it is. The reason of a failure is dropped, and the caller may leave
 * fail out.
 */
const hostLogin =
  (host: MiniHost) =>
  (success: (user: HostUser) => void, fail?: () => void): void =>
    host.login({ success, fail: () => fail?.() });

/**
 * Only looks whether the host has the function, at the time of asking; no banner is made.
 */
const canCreateBanner = (host: MiniHost) => () => !!host.createBannerAd;

export const WXAPI = (wx: MiniHost) =>
  ({
    ...hostBasics(wx),
    ...hostShares(wx),
    ...clubHost(wx),
    login: hostLogin(wx),
    showModal: modalOf(wx, true),
    getSetting: (success) => wx.getSetting({ success, withSubscriptions: false }),
    createUserInfoButton: profileButton(wx),
    canCreateBanner: canCreateBanner(wx),
  }) satisfies PlatformApi & Record<string, unknown>;

export const TTAPI = (tt: MiniHost) => {
  // One slot for each API object, shared by inputComplete and setInputCallback. The keyboard
  // listener reads it when the text arrives, so a callback may be set before or after the listener
  // is registered, and a new one replaces the old without registering again.
  let onInput: ((text: string) => void) | null = null;
  return {
    ...hostBasics(tt),
    ...hostShares(tt),
    ...hostRights(tt),
    login: hostLogin(tt),
    showModal: modalOf(tt, true),
    createUserInfoButton: profileButton(tt),
    canCreateBanner: canCreateBanner(tt),
    /** What was typed on the host's keyboard goes to whoever asked for it last. */
    inputComplete: () => tt.onKeyboardComplete(({ value }: { value: string }) => onInput?.(value)),
    setInputCallback(callback: (text: string) => void) {
      onInput = callback;
    },
  } satisfies PlatformApi & Record<string, unknown>;
};

const FRIEND_SCENE = 6;

/** Has extras that no other host knows, some of them only from a version on. */
export const QQAPI = (qq: MiniHost) => {
  // Wraps an operation of the host in a version test that is made at each call. With library
  // 1.5.0, openGroupProfile (from 1.4.7 on) reaches the host, while saveAppToDesktop (from 1.7.1
  // on) only shows a toast, and the callbacks in its options stay uncalled.
  const since =
    <Options extends object>(least: string, operation: string) =>
    (options: Options) =>
      isHostVersion(least) ? qq[operation](options) : Toast.show(t('HOST_TIP_2'));
  return {
    ...hostBasics(qq),
    ...hostShares(qq),
    login: hostLogin(qq),
    showModal: modalOf(qq, false),
    getSetting: (success) => qq.getSetting({ success, withSubscriptions: false }),
    createUserInfoButton: profileButton(qq),
    createGameClubButton: (style: PageBox) => qq.createGameClubButton({ icon: 'green', type: 'text', text: '', style }),
    createFeedbackButton: (style: PageBox) => qq.createFeedbackButton({ type: 'text', text: '', style }),
    showToast: (options: object) => qq.showToast(options),
    getOpenDataContext: () => qq.getOpenDataContext(),
    setUserCloudStorage: (options: { KVDataList: object[] }) => qq.setUserCloudStorage(options),
    // Takes no argument: the scene is the same for each call, and a host without the function is
    // passed over.
    setMessageToFriendQuery: () => qq.setMessageToFriendQuery?.({ shareMessageToFriendScene: FRIEND_SCENE }),
    // Registers a listener that asks the host to collect garbage when memory runs low. Both
    // functions are optional on the host.
    onMemoryWarning: () => qq.onMemoryWarning?.(() => qq.triggerGC?.()),
    gameToMiniProgram: since<{ appId: string; path?: string }>('2.2.0', 'navigateToMiniProgram'),
    openGroupProfile: since<{ groupId: string }>('1.4.7', 'openGroupProfile'),
    saveAppToDesktop: since<{ success?: () => void }>('1.7.1', 'saveAppToDesktop'),
  } satisfies PlatformApi & Record<string, unknown>;
};
