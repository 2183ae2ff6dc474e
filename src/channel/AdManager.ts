export interface VideoResult {
  video: boolean;
  /** The host granted the reward for sharing in place of a video. */
  share?: boolean;
  none?: boolean;
}

/** Rewarded videos. The browser has none: there the reward comes at once. */
export const AdManager = {
  showVideo(
    onSuccess: (result: VideoResult) => void,
    _onFail: (result: VideoResult) => void,
    _placement: string,
  ): void {
    onSuccess({ video: true });
  },
};
