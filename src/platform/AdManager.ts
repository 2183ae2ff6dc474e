import { settingOf, settings } from '../base/settings';
import { isMiniGame } from '../data/builds';
import { Global, I18Global } from '../data/Global';
import { realTimers } from '../engine';
import { host, type VideoKind } from '../manager/host';
import { muted } from '../manager/SoundManager';
import { ViewManager } from '../manager/ViewManager';
import { t } from '../module/i18n/i18n';

export interface VideoResult {
  video?: boolean;
  /** The host granted or refused the reward for sharing in place of a video. */
  share?: boolean;
  /** There was nothing to show. */
  none?: boolean;
}
type VideoCallback = (result: VideoResult) => void;

const LONGEST_LOADING = 10;

function showLoading(text: string): () => void {
  const hide = () => ViewManager._ins.hideLoading();
  ViewManager._ins.showLoading(t(text));
  const end = realTimers.add(hide, LONGEST_LOADING, 1);
  return () => {
    end.cancel();
    hide();
  };
}

/** Rewarded videos. One of the two callbacks comes, or none when the host never answers. */
export const AdManager = {
  /** Of the native video that is under way. */
  videoSuccess: null as VideoCallback | null,
  videoFail: null as VideoCallback | null,

  showVideo(onSuccess: VideoCallback, onFail: VideoCallback, placement: string): void {
    if (isMiniGame()) {
      if (host.api.shareOrVideo) playOnHost(onSuccess, onFail);
      else onFail({ none: true });
    } else if (host.shell && !Global.isH5) {
      const hide = showLoading('COMMON_LOADING_VIDEO');
      const ending = (callback: VideoCallback) => (result: VideoResult) => {
        hide();
        callback(result);
      };
      AdManager.videoSuccess = ending(onSuccess);
      AdManager.videoFail = ending(onFail);
      const id = `${I18Global.channel}.${host.shell.system}.${placement}`;
      host.shell.showVideo?.(settingOf(settings.VITE_VIDEO_IDS, id));
      // Pages have no videos: there the reward comes at once.
    } else onSuccess({ video: true });
  },
};

function playOnHost(onSuccess: VideoCallback, onFail: VideoCallback): void {
  const hide = showLoading('TIPS_9');
  const release = muted.take();
  const end = () => {
    release();
    hide();
  };
  host.api.shareOrVideo!(
    (kind: VideoKind) => {
      end();
      onSuccess({ video: true, share: kind === 'share' });
    },
    (kind: VideoKind) => {
      end();
      onFail({ video: kind === 'video', share: kind === 'share', none: kind === 'none' });
    },
  );
}
