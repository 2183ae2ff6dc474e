import { BaseItem } from '../../base/BaseItem';
import { RewardChest } from '../../common/RewardChest';
import { EventConst } from '../../data/EventConst';
import { transResDataToList } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import type { TaskWeekScoreRewardsRow } from '../../data/tables';
import { type Component, prefab } from '../../engine';
import { act } from '../../manager/act';
import { ComButton } from '../../module/exBtn/ComButton';
import { periodForm, type TaskType } from './tasks';

export interface ScoreChestRecord extends TaskWeekScoreRewardsRow {
  /** Place on the bar, from its left end. */
  _xNode: number;
  _isGot: boolean;
  _isCanGot: boolean;
  /** The period of a task chest. */
  _type?: TaskType;
  /** A chest of the game club instead, by its `id`. */
  isGameClub?: boolean;
  id?: number;
}

/** A chest on a bar of activity points. */
export class TaskBoxItem extends BaseItem<ScoreChestRecord> {
  chest!: RewardChest;

  override onData(): void {
    const { score, _xNode, _isGot, _isCanGot } = this.data;
    this.node.x = _xNode;
    this.chest.init({ score, isClaimed: _isGot, canGet: _isCanGot });
  }

  onClickBtnBox(): void {
    const { rewardType, rewardNum, _isGot, _isCanGot, _type, isGameClub, id } = this.data;
    if (!_isCanGot) this.chest.preview(transResDataToList(rewardType, rewardNum, true), _isGot);
    else if (isGameClub)
      act(this, { post: ServerMsg.game_club_score, body: { id }, reward: true, event: EventConst.GAME_CLUB_REFRESH });
    else claimChests(this, _type!);
  }
}

/** All chests of a period that are open. */
export function claimChests(owner: Component, type: TaskType): void {
  act(owner, {
    post: ServerMsg.task_got_all,
    body: periodForm(type),
    reward: true,
    event: EventConst.TASK_REFRESH_VIEW,
  });
}

export default prefab(
  TaskBoxItem,
  <ComButton width={96} height={110} onClick="onClickBtnBox">
    <RewardChest bind="chest" />
  </ComButton>,
);
