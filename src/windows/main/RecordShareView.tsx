/*
 * Lets the player share the recording that has just ended, through the host's own share call. What
 * follows a successful share depends on whether today's reward is already taken and on how long
 * the recording was. The length in seconds comes in with the view's data.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, TextButton } from '../../common/kit';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { host } from '../../manager/host';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';

const REWARDED_SECONDS = 15;

/** Offers a fresh recording to the player's friends; the first long one of a day earns something. */
export class RecordShareView extends BaseView<{ recordTime: number }> {
  onClickShare(): void {
    const { recordTime } = this.data;
    host.api.shareRecord?.(
      () => {
        // The order matters: a player who has had today's reward is not told about the length.
        // Otherwise 14 seconds earn only a message, while 15 are enough to post for the reward.
        if (GameData.PlayerData.dayVideo) Toast.show(t('HOST_TIP_10'));
        else if (recordTime < REWARDED_SECONDS) Toast.show(t('HOST_TIP_14'));
        else act(this, { post: ServerMsg.douyin_day_video, reward: true, event: EventConst.UPDATE_TT_BUTTON });
      },
      () => Toast.show(t('HOST_TIP_11')),
    );
    // Closes at once, without waiting for either callback; on a host that cannot share, this is
    // all that happens.
    this.close();
  }
}

export default prefab(
  RecordShareView,
  <Dialog title="HOST_TIP_12" width={560}>
    <Sprite picture="images/windows/main/host_record" width={180} height={180} />
    <TextButton text="HOST_TIP_9" kind="confirm" width={280} onClick="onClickShare" />
  </Dialog>,
);
