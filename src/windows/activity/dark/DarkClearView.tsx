/*
 * Shows the best score and the rewards passed in by whoever opens the window, and claims them when
 * the player agrees. Opening only fills the texts and the reward row, while confirming posts the
 * sweep through act, which is told to announce UPDATE_DARK_VIEW and to close the window.
 */
import { BaseView } from '../../../base/BaseView';
import { Dialog, Panel, TextButton, Words } from '../../../common/kit';
import { RewardRow } from '../../../common/RewardRow';
import { colors } from '../../../common/theme';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { transResObjToList } from '../../../data/rewards';
import { ServerMsg } from '../../../data/ServerMsg';
import type { Amounts } from '../../../data/state';
import { type Label, Layout, prefab } from '../../../engine';
import { act } from '../../../manager/act';
import { t } from '../../../module/i18n/i18n';

/** Takes the rewards of the best battle without fighting another. */
export class DarkClearView extends BaseView<{ rewards: Amounts }> {
  des!: Label;
  rewardList!: RewardRow;

  override onOpen(): void {
    this.des.text = t('UI_FUNCTION_44', GameData.DarkData.score);
    // The rewards arrive as an object of amounts, and the row wants a list.
    this.rewardList.rewards = transResObjToList(this.data.rewards, true);
  }

  /**
   * The request carries no body: neither the score nor the rewards on display are sent along, so
   * what is shown here does not decide what is granted.
   */
  onClickBtnSure(): void {
    act(this, {
      post: ServerMsg.dark_sweep,
      reward: true,
      event: EventConst.UPDATE_DARK_VIEW,
      then: () => this.close(),
    });
  }
}

export default prefab(
  DarkClearView,
  <Dialog title="UI_FUNCTION_24" width={620}>
    <Words bind="des" size={26} width={520} fit="wrap" />
    <Panel kind="inset" width={560} height={180}>
      <Words text="JJC_INFO_27" size={23} y={68} color={colors.inkSoft} />
      <RewardRow bind="rewardList" width={548} y={-16} />
    </Panel>
    <Layout direction="row" width={520} height={92} spacing={28}>
      <TextButton text="UI_STANDARD_2" kind="neutral" width={220} onClick="onClickClose" />
      <TextButton text="UI_STANDARD_1" width={220} onClick="onClickBtnSure" />
    </Layout>
  </Dialog>,
);
