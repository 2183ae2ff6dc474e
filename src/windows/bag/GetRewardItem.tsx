/*
 * Draws one reward card over a looping glow chosen by the item's frame. onData sets the contents,
 * and actShow separately plays the landing, with a delay so that a row of cards can arrive one
 * after another.
 */
import { BaseItem } from '../../base/BaseItem';
import type { RewardRecord } from '../../common/CommonItem';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { DataProxy } from '../../data/DataProxy';
import { prefab, Skeleton } from '../../engine';
import { appear, grow } from '../../module/motion';

const glows = ['blue', 'purple', 'yellow', 'red', 'rainbow'];

/** A card that lands in the reward pop-up, with the glow of its quality. */
export class GetRewardItem extends BaseItem<RewardRecord & { isShowBg?: boolean }> {
  card!: CommonRewardItem;
  glow!: Skeleton;

  override onData(): void {
    this.card.data = { ...this.data, isHideBg: !this.data.isShowBg };
    // A frame of 3 gives red. Goods without a config fall back to 0, blue, and a frame beyond the
    // list finds no name, which hides the glow.
    const glow = glows[DataProxy.getGoodCfg(this.data.type)?.frame ?? 0];
    this.glow.node.active = !!glow;
    if (glow) this.glow.play(glow, true);
  }

  actShow(delaySeconds: number): void {
    grow(this.node, 0.2, { from: 1.5, delay: delaySeconds });
    appear(this.node, 0.1, { delay: delaySeconds });
  }
}

export default prefab(
  GetRewardItem,
  <node width={132} height={150}>
    <Skeleton bind="glow" path="spine/windows/bag/reward_glow" />
    <CommonRewardItem bind="card" />
  </node>,
);
