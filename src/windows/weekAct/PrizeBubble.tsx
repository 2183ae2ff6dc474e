/*
 * Shows one prize, driven by its prize setter: a value fills the card and shows the node,
 * undefined hides the node and leaves the card as it was.
 */
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { Component, prefab, Sprite } from '../../engine';

/** A prize that floats in a soap bubble. */
export class PrizeBubble extends Component {
  card!: CommonRewardItem;

  /** Without one there is no bubble. */
  set prize(prize: { rewardType: string; rewardNum: number } | undefined) {
    // Set before the return, so a hidden bubble comes back with the next prize.
    this.node.active = !!prize;
    if (!prize) return;
    const { rewardType: type, rewardNum: num } = prize;
    this.card.data = { type, num, isHideBg: true, isCenterNum: true, canPreview: true };
  }
}

export default prefab(
  PrizeBubble,
  <node width={136} height={136}>
    <Sprite picture="images/windows/weekAct/bubble" width={136} height={136} />
    <CommonRewardItem bind="card" scale={0.9} />
  </node>,
);
