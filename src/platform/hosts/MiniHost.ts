/*
 * Builds the parts of a platform API from the raw object of a mini-game host. Each builder takes
 * that object and gives back a record of methods or a single method; a host's API spreads the
 * records together, where a later key replaces an earlier one of the same name. Building calls
 * nothing on the host; that happens when a finished method runs. The version test reads
 * Global.WxSystemInfo at the moment of the call and takes a missing one as version 0.
 */
import { EventCenter } from '../../base/EventCenter';
import { EventConst } from '../../data/EventConst';
import { Global } from '../../data/Global';
import type { HostDialog, HostProfile, PageBox, PlatformApi, ShareCard } from '../../manager/host';
import { t } from '../../module/i18n/i18n';
import { compareVersion } from '../../module/tools/wire';

/** The object that a mini-game host puts on the page. Its calls take one record, callbacks included. */
export type MiniHost = Record<string, any>;

/**
 * Takes the words for the log first and gives back the fail callback. The refusal ends in the
 * console, so the caller of the method doesn't hear of it.
 */
const ignore = (what: string) => (error: unknown) => console.info(`The host refused ${what}`, error);

/** Whether the host's own library is recent enough for something. */
export const isHostVersion = (least: string): boolean =>
  compareVersion(String(Global.WxSystemInfo?.SDKVersion ?? '0'), least) >= 0;

interface SavedFile {
  filePath: string;
  createTime: number;
}

/** What every host does in the same way. */
export const hostBasics = (host: MiniHost) =>
  ({
    clearOldCache() {
      const files = host.getFileSystemManager?.();
      files?.getSavedFileList({
        success({ fileList }: { fileList: SavedFile[] }) {
          // Sorts a copy, oldest first, and takes half. slice cuts the fraction off its end: of 5
          // files 2.5 becomes 2, and a single file gives 0.5, so it is kept.
          const oldest = [...fileList].sort((a, b) => a.createTime - b.createTime).slice(0, fileList.length / 2);
          for (const { filePath } of oldest) files.removeSavedFile({ filePath, fail: ignore('to remove a file') });
        },
        fail: ignore('its list of files'),
      });
    },
    getLaunchOptionsSync: () => host.getLaunchOptionsSync(),
    onShow: (handler) => host.onShow(handler),
    getSystemInfo: (success) => host.getSystemInfo({ success, fail: ignore('its system information') }),
    onCheckForUpdate() {
      const updates = host.getUpdateManager?.();
      // Applied as soon as it is ready, without asking the player.
      updates?.onUpdateReady(() => updates.applyUpdate());
      updates?.onUpdateFailed?.(ignore('an update'));
    },
    onShareMessageToFriend() {
      // Must be called once before anyone can hear of these shares; from then on the host's events
      // reach the listeners of WX_SHARE_FRIEND.
      host.onShareMessageToFriend?.((event: unknown) => EventCenter.dispatchEvent(EventConst.WX_SHARE_FRIEND, event));
    },
    exitMiniProgram: () => host.exitMiniProgram?.(),
    setClipboardData: (data, success) => host.setClipboardData({ data, success }),
    getUserInfo: (success) => host.getUserInfo({ success }),
  }) satisfies PlatformApi;

/** A dialog that cannot be shown leaves the player stuck: most hosts then end the game. */
export const modalOf =
  (host: MiniHost, endsGame: boolean) =>
  ({ title, content, confirmText = t('UI_STANDARD_1'), onConfirm, onCancel }: HostDialog): void =>
    host.showModal({
      title,
      content,
      confirmText,
      success: ({ confirm, cancel }: { confirm?: boolean; cancel?: boolean }) => {
        if (confirm) onConfirm?.();
        else if (cancel) onCancel?.();
      },
      // Neither onConfirm nor onCancel runs on this path.
      fail: () => endsGame && host.exitMiniProgram?.(),
    });

/** Sharing by the host's own means. */
export const hostShares = (host: MiniHost) =>
  ({
    showShareMenu: () => host.showShareMenu({}),
    // The card is fixed when this is called: the host gets the same one at each share until
    // another is registered.
    onShareAppMessage: (card: ShareCard) => host.onShareAppMessage(() => card),
    shareAppMessage: (card: ShareCard) => host.shareAppMessage(card),
  }) satisfies PlatformApi;

export const profileButton =
  (host: MiniHost): PlatformApi['createUserInfoButton'] =>
  (box, onInfo) => {
    const button = host.createUserInfoButton({ type: 'text', text: '', style: box });
    // A tap that brings no userInfo is dropped. Otherwise onInfo gets the whole answer, not just
    // the profile in it.
    button.onTap((info: { userInfo: HostProfile }) => info.userInfo && onInfo(info));
    return button;
  };

/** Asking for rights, on the hosts that let the game ask. */
export const hostRights = (host: MiniHost) =>
  ({
    getSetting: (success) => host.getSetting({ success, fail: ignore('its settings') }),
    openSetting: () => host.openSetting({ fail: ignore('to open its settings') }),
    authorize: (scope, onAnswer) => host.authorize({ scope, success: ({ data }: any) => onAnswer(data) }),
    createContactButton: (button) => host.createContactButton(button),
  }) satisfies PlatformApi;

/**
 * The fixed values come after the box, so they win over fields of the same name in it.
 */
const clubButtonStyle = (box: PageBox) => ({
  ...box,
  backgroundColor: '',
  fontSize: 20,
  textAlign: 'center',
  color: '#ffffff',
  lineHeight: 80,
  borderRadius: 6,
});

/** The host whose players have a club for each game. */
export const clubHost = (host: MiniHost) => {
  // The version is compared at each call, not when the API is built. On an older host only the
  // dialog appears, and the callbacks meant for the operation are not called.
  const whenRecent = (least: string, go: () => void) =>
    isHostVersion(least) ? go() : host.showModal({ title: t('UI_STANDARD_25'), content: t('HOST_TIP_1') });
  return {
    restartMiniProgram: () => whenRecent('2.22.1', () => host.restartMiniProgram({})),
    getGameClubData: (types, success, fail) =>
      whenRecent('2.25.4', () =>
        host.getGameClubData({ dataTypeList: types.map((type) => ({ type, subKey: '' })), success, fail }),
      ),
    // The options are spread last and can therefore replace the type, the text or the style.
    createGameClubButton: (box, options) =>
      host.createGameClubButton({ type: 'text', text: '', style: clubButtonStyle(box), ...options }),
  } satisfies PlatformApi;
};
