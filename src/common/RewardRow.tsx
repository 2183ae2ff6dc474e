/*
 * Lays out reward cards in one horizontal list, centred or scrollable depending on the room left.
 */
import type { RewardItem } from '../data/rewards';
import { Component, prefab } from '../engine';
import { BaseList } from '../module/exList/BaseList';
import { CommonRewardItem } from './CommonRewardItem';

const CARD = 120;
const SPACING = 12;
const MARGIN = 6;

/** Rewards side by side: around the middle while all of them fit, else to be scrolled. */
export class RewardRow extends Component {
  list!: BaseList<RewardItem>;

  /**
   * In a width of 560, three cards take 3 * 132 - 12 = 384, leaving 176 free and a left margin of
   * 88. Five take 648, so free is -88: the margin falls to 6 and scrolling is unlocked.
   */
  set rewards(rewards: readonly RewardItem[]) {
    const free = this.node.width - (rewards.length * (CARD + SPACING) - SPACING);
    this.list.left = Math.max(MARGIN, free / 2);
    this.list.scrollView.scrollLocked = free >= 0;
    this.list.setDataProvider(rewards);
  }
}

export default prefab(
  RewardRow,
  <node width={560} height={130}>
    <node
      left={0}
      right={0}
      top={0}
      bottom={0}
      with={<BaseList bind="list" item={CommonRewardItem} layoutType="HORIZONTAL" spacing={SPACING} />}
    />
  </node>,
);
