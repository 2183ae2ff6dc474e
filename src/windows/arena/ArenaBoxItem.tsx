/*
 * Shows a chest for a number of arena wins and claims it on a tap. The two getters derive its
 * state from the row and arenaInfo on each read, so drawing and tapping follow the same rule.
 */
import { BaseItem } from '../../base/BaseItem';
import { RewardChest } from '../../common/RewardChest';
import { EventConst } from '../../data/EventConst';
import { transResDataToList } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import type { ArenaInfo } from '../../data/state';
import type { ArenaSumRewardsRow } from '../../data/tables';
import { prefab } from '../../engine';
import { act } from '../../manager/act';
import { ComButton } from '../../module/exBtn/ComButton';

interface WinBox {
  row: ArenaSumRewardsRow;
  arenaInfo: ArenaInfo;
}

/** A chest on the way of the week's victories. */
export class ArenaBoxItem extends BaseItem<WinBox> {
  chest!: RewardChest;

  private get isClaimed(): boolean {
    // itemID counts from 0 and the chest ids from 1, so the first chest is looked up under 1, the
    // same id that the claim sends. A missing entry means not claimed.
    return Number(this.data.arenaInfo.winRewardGet[this.itemID + 1] ?? 0) > 0;
  }
  private get canGet(): boolean {
    return !this.isClaimed && this.data.arenaInfo.winCount >= this.data.row.sumVictoryTime;
  }

  override onData(): void {
    const { isClaimed, canGet } = this;
    this.chest.init({ score: this.data.row.sumVictoryTime, isClaimed, canGet });
  }

  /**
   * A chest that can't be claimed, too early or already taken, shows its contents instead.
   */
  onClickBox(): void {
    if (this.canGet) {
      act(this, {
        post: ServerMsg.arena_sum_reward,
        body: { id: this.itemID + 1 },
        reward: true,
        event: EventConst.REFRESH_ARENABOX,
      });
      return;
    }
    const { rewardType, rewardNum } = this.data.row;
    this.chest.preview(transResDataToList(rewardType, rewardNum, true), this.isClaimed);
  }
}

export default prefab(
  ArenaBoxItem,
  <ComButton width={96} height={110} onClick="onClickBox">
    <RewardChest bind="chest" />
  </ComButton>,
);
