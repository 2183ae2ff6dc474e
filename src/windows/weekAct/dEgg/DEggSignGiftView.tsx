/*
 * Shows the rewards of the festival's great gift and lets the player claim them once its countdown
 * has run out. The rewards are set once on opening, while `draw` runs every second and swaps the
 * waiting time for the button. The countdown comes from the helpers of the sign view, so both
 * windows agree on it.
 */
import { BaseView } from '../../../base/BaseView';
import type { RewardRecord } from '../../../common/CommonItem';
import { Dialog, TextButton, Words } from '../../../common/kit';
import { RewardStrip } from '../../../common/RewardStrip';
import { colors } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, type Node, prefab, setGrey } from '../../../engine';
import { act } from '../../../manager/act';
import type { BaseContent } from '../../../module/exList/BaseContent';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { giftTime, giftWaits } from './DEggSignView';

/** The great gift of the festival. */
export class DEggSignGiftView extends BaseView {
  rewards!: BaseContent<RewardRecord>;
  btn!: Node;
  btnLab!: Label;
  timeLab!: Label;

  override onOpen(): void {
    const isClaimed = !!GameData.DEggData.newYearGot;
    // Only the first configured row is used, and without one the dialog opens with no rewards.
    const { rewardType = [], rewardNum = [] } = DataCfg.doubleDanNewYears[0] ?? {};
    this.rewards.setData(rewardType.map((type, i) => ({ type, num: rewardNum[i]!, isClaimed, canPreview: true })));
    this.schedule(this.draw, 1);
    this.draw();
  }

  private draw(): void {
    const isClaimed = !!GameData.DEggData.newYearGot;
    // A claimed gift does not count as waiting, which leaves three states: the time alone, the
    // live button, or the greyed button with the claimed text.
    const waits = !isClaimed && giftWaits() > 0;
    this.btn.active = !waits;
    this.timeLab.node.active = waits;
    this.timeLab.text = giftTime();
    setText(this.btnLab, isClaimed ? 'UI_STANDARD_60' : 'TASK_INFO_8');
    setGrey(this.btn, isClaimed);
  }

  onClickBtnGot() {
    // Checks the claim and the countdown again at the tap, since `draw` only runs once a second.
    if (GameData.DEggData.newYearGot || giftWaits() > 0) return false;
    act(this, {
      post: ServerMsg.double_dan_new_year,
      reward: true,
      event: EventConst.UPDATE_DEGG_SIGN_VIEW,
      // The dialog closes from `then`, not at the tap, so it stays up while the request is under
      // way.
      then: () => this.close(),
    });
  }
}

export default prefab(
  DEggSignGiftView,
  <Dialog title="activity_dan_info_5" width={640} height={420}>
    <RewardStrip bind="rewards" y={40} />
    <TextButton bindNode="btn" labelBind="btnLab" width={240} y={-116} onClick="onClickBtnGot" />
    <Words bind="timeLab" size={27} width={520} height={40} y={-116} color={colors.inkSoft} />
  </Dialog>,
);
