/*
 * Shows a row of rewards in a bubble beside a given point. onOpen fills and measures the row,
 * chooses the side of the point, and then shifts the panel sideways to keep it on the screen while
 * the tail stays at the point.
 */
import { BaseView } from '../../base/BaseView';
import type { RewardRecord } from '../../common/CommonItem';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { Veil } from '../../common/kit';
import { pictures } from '../../common/theme';
import { Layout, type Node, type Point, prefab, Sprite, stage } from '../../engine';
import { BaseContent } from '../../module/exList/BaseContent';

export interface RewardBubble {
  rewardList: readonly RewardRecord[];
  /** The point that was tapped, in the world. */
  pos: Point;
  /**
   * Extra distance from the point, used upward and downward alike.
   */
  addY?: number;
}

const LIFT = 37;
const EDGE = 20;
const HEIGHT = 164;

/** How far a row over a point must move to the side to stay on the screen. */
export function shiftInside(x: number, width: number, screen: number): number {
  // x counts from the middle of the screen. With x 300, width 200 and screen 720 the limit is 340
  // and the right edge 400, so the shift is -60.
  const limit = screen / 2 - EDGE;
  if (x + width / 2 > limit) return limit - (x + width / 2);
  if (x - width / 2 < -limit) return -limit - (x - width / 2);
  return 0;
}

/** A bubble over a chest or a button: what it holds. */
export class ArenaBoxReward extends BaseView<RewardBubble> {
  bubble!: Node;
  tail!: Node;
  panel!: Node;
  row!: Layout;
  rewardList!: BaseContent<RewardRecord>;

  override onOpen(): void {
    const { rewardList, pos, addY = 0 } = this.data;
    this.rewardList.setData(rewardList);
    // Lays the row out now, because its width is read a few lines below.
    this.row.force();
    const { x, y } = this.node.toLocal(pos);
    const lift = LIFT + addY;
    const isRoomAbove = y + lift + HEIGHT < stage.height / 2;
    this.bubble.setPosition(x, isRoomAbove ? y + lift : y - lift);
    this.tail.scaleY = isRoomAbove ? 1 : -1;
    this.panel.y = (isRoomAbove ? 1 : -1) * (HEIGHT / 2 + 10);
    this.panel.width = this.row.node.width + 40;
    // The bubble already stands at x, so the panel inside it takes just the shift.
    this.panel.x = shiftInside(x, this.panel.width, stage.width);
  }
}

export default prefab(
  ArenaBoxReward,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil opacity={1} />
    <node bind="bubble">
      <Sprite bindNode="panel" picture={pictures.dialog} width={200} height={HEIGHT}>
        <Layout
          bind="row"
          direction="row"
          height={124}
          spacing={10}
          hug
          with={<BaseContent bind="rewardList" item={CommonRewardItem} />}
        />
      </Sprite>
      <Sprite bindNode="tail" picture="images/kit/bubble_tail" width={44} height={30} />
    </node>
  </node>,
);
