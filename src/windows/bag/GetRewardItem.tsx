import { BaseItem } from '../../base/BaseItem';
import type { RewardRecord } from '../../common/CommonItem';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { DataProxy } from '../../data/DataProxy';
import { prefab, Skeleton, tween } from '../../engine';

const glows = ['blue', 'purple', 'yellow', 'red', 'rainbow'];

/** A card that lands in the reward pop-up, with the glow of its quality. */
export class GetRewardItem extends BaseItem<RewardRecord & { isShowBg?: boolean }> {
  card!: CommonRewardItem;
  glow!: Skeleton;

  override onData(): void {
    this.card.data = { ...this.data, isHideBg: !this.data.isShowBg };
    const glow = glows[DataProxy.getGoodCfg(this.data.type)?.frame ?? 0];
    this.glow.node.active = !!glow;
    if (glow) this.glow.play(glow, true);
  }

  actShow(delaySeconds: number): void {
    const { node } = this;
    node.scale = 1.5;
    node.opacity = 0;
    tween(node).delay(delaySeconds).set({ opacity: 160 }).to(0.2, { scale: 1, opacity: 255 }, 'backOut').start();
  }
}

export default prefab(
  GetRewardItem,
  <node width={132} height={150}>
    <Skeleton bind="glow" path="spine/windows/bag/reward_glow" />
    <CommonRewardItem bind="card" />
  </node>,
);
