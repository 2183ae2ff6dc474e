/*
 * Shows the rewards for finishing a puzzle once more and, if it is complete, lets the player claim
 * them. The caller passes isAll, so the window does not work out completeness itself and keeps the
 * answer it was opened with. onOpen() uses the number of rounds already finished to find the next
 * reward. A claim sends LK_PUZZLE_VIEW_UPDATE along with its request, the event that both the
 * puzzle and the list of puzzles redraw on.
 */
import { BaseView } from '../../../base/BaseView';
import type { RewardRecord } from '../../../common/CommonItem';
import { Dialog, TextButton, Words } from '../../../common/kit';
import { Rays } from '../../../common/Rays';
import { RewardStrip } from '../../../common/RewardStrip';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, type Node, prefab, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import type { BaseContent } from '../../../module/exList/BaseContent';
import { t } from '../../../module/i18n/i18n';
import { ROUNDS } from './fair';
import { boxImage, roundsOf } from './puzzles';

/** What the next completion of a puzzle brings. */
export class LKPuzzleRewardView extends BaseView<{ timeNum: number; isAll: boolean }> {
  box!: Sprite;
  des!: Label;
  rewards!: BaseContent<RewardRecord>;
  claimBtn!: Node;

  override onOpen(): void {
    const { timeNum, isAll } = this.data;
    const [done] = roundsOf(timeNum);
    const { rewardType = [], rewardNum = [] } = DataProxy.getLinkageJigsawRewards(timeNum, done) ?? {};
    // Types and amounts are two lists paired by position, so they must be equally long. Without a
    // reward row both are empty and the strip shows nothing.
    this.rewards.setData(rewardType.map((type, i) => ({ type, num: rewardNum[i]!, canPreview: true })));
    this.box.picture = boxImage(timeNum);
    // The first five puzzles bring a guest.
    this.des.text = t(done === 0 && timeNum < ROUNDS ? 'LK_PT_20' : 'LK_PT_36');
    // An unfinished puzzle gets the same window as a mere preview.
    this.claimBtn.active = isAll;
  }

  onClickClaim(): void {
    act(this, {
      post: ServerMsg.linkage_jigsaw_reward,
      body: { jigsawId: this.data.timeNum },
      reward: true,
      event: EventConst.LK_PUZZLE_VIEW_UPDATE,
      // Closing waits for the answer, so the window stays until the claim has gone through.
      then: () => this.close(),
    });
  }
}

export default prefab(
  LKPuzzleRewardView,
  <Dialog title="LK_PT_30" width={640} height={600}>
    <Rays width={260} height={260} y={150} opacity={150} />
    <Sprite bind="box" width={160} height={160} y={150} />
    <Words bind="des" size={25} width={590} height={80} y={20} fit="shrinkWrap" />
    <RewardStrip bind="rewards" width={600} spacing={18} y={-90} />
    <TextButton bindNode="claimBtn" text="CLUB_UI_7" kind="confirm" width={260} y={-216} onClick="onClickClaim" />
  </Dialog>,
);
