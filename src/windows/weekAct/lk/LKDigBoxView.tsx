/*
 * Fills a small bubble below a given point with three chest counters, each showing opened out of
 * limit. Opening the window places the bubble and writes the labels once, from GameData and the
 * event table; a click on the veil closes it.
 */
import { BaseView } from '../../../base/BaseView';
import { Veil, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors, pictures } from '../../../common/theme';
import { GameData } from '../../../data/GameData';
import { ELKDigEventType as Dig, ResourceDigCellType } from '../../../data/GameEnum';
import { type Label, type Node, type Point, prefab, Sprite } from '../../../engine';
import { getEventData } from './LKDigCtl';

/**
 * The order matters twice: entry i is drawn at x (i - 1) * 116, so at -116, 0 and 116, and its
 * count goes to the label named count plus i.
 */
const chests = [
  [Dig.Box1, ResourceDigCellType.Box1],
  [Dig.Box2, ResourceDigCellType.Box2],
  [Dig.Box3, ResourceDigCellType.Box3],
] as const;

/** How many chests of each kind may still be opened this week. */
export class LKDigBoxView extends BaseView<{ pos: Point }> {
  bubble!: Node;
  count0!: Label;
  count1!: Label;
  count2!: Label;

  /**
   * A missing count or table row reads as 0, so a kind without a row shows 0/0 in the bad colour,
   * since 0 >= 0.
   */
  override onOpen(): void {
    const { x, y } = this.node.toLocal(this.data.pos);
    this.bubble.setPosition(x, y - 110);
    [this.count0, this.count1, this.count2].forEach((label, i) => {
      const [code] = chests[i]!;
      const opened = GameData.lkDigData.bGotCnt?.[code] ?? 0;
      const limit = getEventData(code)?.openNumsLimit ?? 0;
      label.text = `${opened}/${limit}`;
      label.node.color = opened >= limit ? colors.bad : colors.ink;
    });
  }

  onClick(): void {
    this.close();
  }
}

export default prefab(
  LKDigBoxView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil opacity={1} onClick="onClick" />
    <Sprite bindNode="bubble" picture={pictures.dialog} width={380} height={140}>
      {chests.map(([, name], i) => (
        <node x={(i - 1) * 116}>
          <Sprite picture={paths.getLKDigCellIcon(name)} width={76} height={76} y={14} />
          <Words bind={`count${i}`} size={24} width={110} height={34} y={-40} />
        </node>
      ))}
    </Sprite>
  </node>,
);
