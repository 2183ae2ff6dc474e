import { BaseView } from '../../base/BaseView';
import { Dialog, TextButton } from '../../common/kit';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { host } from '../../manager/host';
import { playClickSound } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';

const REWARDED_SECONDS = 15;

/** Offers a fresh recording to the player's friends; the first long one of a day earns something. */
export class RecordShareView extends BaseView<{ recordTime: number }> {
  onClickShare(): void {
    playClickSound();
    const { recordTime } = this.data;
    host.api.shareRecord?.(
      () => {
        if (GameData.PlayerData.dayVideo) Toast.show('分享成功');
        else if (recordTime < REWARDED_SECONDS) Toast.show('视频录制少于15s，不能获得奖励');
        else act(this, { post: ServerMsg.douyin_day_video, reward: true, event: EventConst.UPDATE_TT_BUTTON });
      },
      () => Toast.show('分享失败'),
    );
    this.close();
  }
}

export default prefab(
  RecordShareView,
  <Dialog plainTitle="录屏" width={560}>
    <Sprite picture="images/windows/main/host_record" width={180} height={180} />
    <TextButton plain="分享" kind="confirm" width={280} onClick="onClickShare" />
  </Dialog>,
);
