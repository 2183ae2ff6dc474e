import { settingOf, settings } from '../base/settings';
import { isMiniGame } from '../data/builds';
import { Global, I18Global } from '../data/Global';
import { realTimers, stage } from '../engine';
import { host, type VideoKind } from '../manager/host';
import { muted } from '../manager/SoundManager';
import { Toast } from '../manager/Toast';
import { ViewManager } from '../manager/ViewManager';
import { t } from '../module/i18n/i18n';
import type { TextKey } from '../module/i18n/TextKey';

export interface VideoResult {
  video?: boolean;
  /** The host granted or refused the reward for sharing in place of a video. */
  share?: boolean;
  /** There was nothing to show. */
  none?: boolean;
}
type VideoCallback = (result: VideoResult) => void;

const LONGEST_LOADING = 10;
/** No video is longer; after it the sound comes back whatever the host does. */
const LONGEST_VIDEO = 90;

function showLoading(text: TextKey): () => void {
  const hide = () => ViewManager._ins.hideLoading();
  ViewManager._ins.showLoading(t(text));
  const end = realTimers.add(hide, LONGEST_LOADING, 1);
  return () => {
    end.cancel();
    hide();
  };
}

/** Until the returned function is called, the player comes back to the game, or any video would be over. */
function silence(): () => void {
  const release = muted.take();
  const end = () => {
    limit.cancel();
    stage.off('show', end);
    release();
  };
  const limit = realTimers.add(end, LONGEST_VIDEO, 1);
  stage.on('show', end);
  return end;
}

/** Rewarded videos. One of the two callbacks comes, once, or none when the host never answers. */
export const AdManager = {
  /** Ends the video that is under way. */
  settle: null as ((isWatched: boolean, kind: VideoKind) => void) | null,

  showVideo(onSuccess: VideoCallback, onFail: VideoCallback | null, placement: string): void {
    const start = (text: TextKey, unmute?: () => void) => {
      const hide = showLoading(text);
      const settle = (isWatched: boolean, kind: VideoKind) => {
        // Hosts report some videos more than once, and late ones after the next has begun.
        if (AdManager.settle !== settle) return;
        AdManager.settle = null;
        unmute?.();
        hide();
        if (isWatched) onSuccess({ video: true, share: kind === 'share' });
        else onFail?.({ video: kind === 'video', share: kind === 'share', none: kind === 'none' });
      };
      AdManager.settle = settle;
      return settle;
    };
    if (isMiniGame()) {
      if (!host.api.shareOrVideo) {
        onFail?.({ none: true });
        return;
      }
      const settle = start('TIPS_9', silence());
      host.api.shareOrVideo(
        (kind) => settle(true, kind),
        (kind) => settle(false, kind),
      );
    } else if (host.shell && !Global.isH5) {
      start('COMMON_LOADING_VIDEO');
      const id = `${I18Global.channel}.${host.shell.system}.${placement}`;
      host.shell.showVideo?.(settingOf(settings.VITE_VIDEO_IDS, id));
    } else {
      // Pages have no videos: there the reward comes at once.
      if (!Global.isH5) Toast.show(t('HOST_TIP_27'));
      onSuccess({ video: true });
    }
  },
};
