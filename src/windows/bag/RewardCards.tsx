import { Component, prefab } from '../../engine';
import { BaseList } from '../../module/exList/BaseList';
import { GetRewardItem } from './GetRewardItem';

const PER_LINE = 4;
const PITCH = 160;
const MARGIN = 10;
const LOWEST = 322;
const HIGHEST = 588;
const CARD_SECONDS = 0.06;

/** The cards of a reward: a short row stands in the middle, more fill lines, many scroll. */
export class RewardCards extends Component {
  list!: BaseList;

  /** `centred` is the largest number that still makes a row of its own. */
  show(rewards: readonly { type: string; num: number }[], centred = PER_LINE): void {
    const { list } = this;
    const lines = Math.ceil(rewards.length / PER_LINE);
    const room = list.node.width;
    const inRow = rewards.length <= centred ? rewards.length : PER_LINE;
    list.left = (room - (inRow * PITCH - list.spacingX)) / 2;
    const content = lines * PITCH + MARGIN;
    list.top = Math.max(MARGIN, (LOWEST - content + MARGIN) / 2);
    const height = Math.min(HIGHEST, Math.max(LOWEST, content + MARGIN));
    list.node.height = height;
    // More lines go down: the title stands above.
    list.node.y = (LOWEST - height) / 2;
    list.setDataProvider(rewards);
    list.items.forEach((item, i) => {
      item.getComponent(GetRewardItem)?.actShow(i * CARD_SECONDS);
    });
  }
}

export default prefab(
  RewardCards,
  <node width={690} height={LOWEST}>
    <BaseList
      bind="list"
      item={GetRewardItem}
      layoutType="GIRD"
      spacingX={28}
      spacingY={10}
      top={MARGIN}
      width={690}
      height={LOWEST}
    />
  </node>,
);
