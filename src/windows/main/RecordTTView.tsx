/*
 * Floats a record button over the game, which starts and stops the host's screen recording and can
 * be dragged up and down. One touch handler moves the button and another decides on release
 * whether it was a drag or a press. The host's callbacks, not the press, end the recording state,
 * and a finished recording leads on to RecordShareView with its length. A timer counts the seconds
 * while recording is on.
 */
import { BaseView } from '../../base/BaseView';
import { Band, Heading } from '../../common/kit';
import { pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { type Label, type Node, prefab, Sprite, type Touch } from '../../engine';
import { host } from '../../manager/host';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { formatTime, TimeLabelType } from '../../module/tools/time';

const HIGHEST = 460;
const LOWEST = -130;
/** A finger that moves the button further than this in one go does not press it. */
const DRAG = 10;
/**
 * Index of the recording's gift in DataCfg.douyinGifts.
 */
const RECORDING_GIFT = 3;

/** A button over everything that records the game; it can be moved up and down. */
export class RecordTTView extends BaseView {
  recordNode!: Node;
  mark!: Sprite;
  timeLab!: Label;
  rwdNode!: Node;
  rwdNum!: Label;
  private isRecording = false;
  private recordTime = 0;
  /**
   * Set by a drag and cleared by the release that ends it, so that this release is not taken for a
   * press.
   */
  private isMove = false;

  protected override events() {
    return { [EventConst.UPDATE_TT_BUTTON]: this.updateGift };
  }

  override onOpen(): void {
    this.recordNode.on('touchmove', this.moved, this);
    this.recordNode.on('touchend', this.released, this);
    this.recordNode.on('touchcancel', this.released, this);
    // The timer runs as long as the view is open; tick itself skips the seconds without a
    // recording.
    this.schedule(this.tick, 1);
    this.updateGift();
  }

  override onClose(): void {
    this.recordNode.offOwner(this);
  }

  private updateGift(): void {
    // The gift badge shows only while today's reward is still to be had. RecordShareView names the
    // same event in its request for that reward, which brings the update here.
    this.rwdNode.active = !GameData.PlayerData.dayVideo;
    this.rwdNum.text = `+${DataCfg.douyinGifts[RECORDING_GIFT]?.rewardValue[0] ?? 0}`;
  }

  private moved(touch: Touch): void {
    const { recordNode } = this;
    // The touch is converted to the parent's space, where y is measured, then kept from -130 to
    // 460: a finger at 600 leaves the button at 460.
    const y = Math.min(HIGHEST, Math.max(LOWEST, recordNode.parent!.toLocal(touch.at).y));
    if (Math.abs(y - recordNode.y) > DRAG) this.isMove = true;
    recordNode.y = y;
  }

  private released(): void {
    // Stopping only asks the host; the state changes when one of the callbacks given to
    // startRecord runs.
    if (this.isMove) this.isMove = false;
    else if (this.isRecording) host.api.stopRecord?.();
    else this.startRecord();
  }

  private startRecord(): void {
    if (!host.api.startRecord) return;
    // The count is reset here and not at the end, because the callback below still needs it after
    // recording is switched off.
    this.recordTime = 0;
    this.setRecording(true);
    host.api.startRecord(
      () => {
        this.setRecording(false);
        ViewManager._ins.showView(ViewType.RecordShareView, { data: { recordTime: this.recordTime } });
      },
      () => {
        this.setRecording(false);
        Toast.show(t('HOST_TIP_13'));
      },
    );
  }

  private setRecording(on: boolean): void {
    // The host may answer after the view is gone, when its nodes must no longer be touched.
    if (!this.isValid) return;
    this.isRecording = on;
    this.mark.node.color = on ? 0xe5484d : 0xffffff;
    this.timeLab.text = '';
  }

  private tick(): void {
    if (!this.isRecording) return;
    // The timer is not restarted with a recording, so the first second can be short: one begun 0.6
    // seconds after a tick counts 1 after a further 0.4.
    this.recordTime++;
    this.timeLab.text = formatTime(this.recordTime, TimeLabelType.HMS);
  }
}

export default prefab(
  RecordTTView,
  <node left={0} right={0} top={0} bottom={0}>
    <Sprite bindNode="recordNode" picture={pictures.pill} width={92} height={92} x={-322} y={-100}>
      <Sprite bind="mark" picture="images/windows/main/host_record" width={66} height={66} />
      <Heading bind="timeLab" font="text" size={20} width={120} height={30} y={-60} />
      <Band bindNode="rwdNode" bind="rwdNum" size={20} width={96} height={44} y={52} />
    </Sprite>
  </node>,
);
