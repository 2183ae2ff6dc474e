/*
 * Shows one buff as a page to read, drawn by a card that takes its star, row and colours from
 * BuffFace. The window hands its record to the card, which fills in the text first and then
 * derives its own height from it.
 */
import { BaseView } from '../../../base/BaseView';
import { Heading, Veil } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { StarRow } from '../../../common/StarRow';
import { colors } from '../../../common/theme';
import { type Label, type Node, prefab, RichText, Sprite } from '../../../engine';
import { t } from '../../../module/i18n/i18n';
import { BuffFace, type BuffRecord, buffText, Face, tierOf } from './LKDigBuffItem';

const WIDTH = 480;
/** Of the card's coloured part. */
const HEAD = 176;
const EDGE = 34;

/** The card as a page to read: it is as high as its text. */
class LargeCard extends BuffFace {
  back!: Sprite;
  content!: Node;
  nameLab!: Label;
  desc!: RichText;

  /**
   * The text must be set before its height is read. With a text 200 high the card gets 176 + 200 +
   * 68 = 444, and content moves to 222, the top edge; its children hang from there by negative y.
   */
  override onData(): void {
    const row = this.drawFace();
    if (!row) return;
    this.back.picture = paths.getLKDigBuffBigBgIcon(tierOf(this.star));
    this.nameLab.text = t(row.name);
    this.desc.text = buffText(row);
    this.node.height = HEAD + this.desc.node.height + 2 * EDGE;
    this.content.y = this.node.height / 2;
  }
}
prefab(
  LargeCard,
  <node width={WIDTH} height={HEAD}>
    <Sprite bind="back" left={0} right={0} top={0} bottom={0} />
    <node bindNode="content">
      <Face size={130} x={-146} y={-88} />
      <Heading bind="nameLab" size={34} width={270} height={50} x={72} y={-70} />
      <StarRow bind="stars" x={72} y={-122} scale={1.3} />
      <RichText
        bind="desc"
        fontSize={28}
        maxWidth={WIDTH - 2 * EDGE}
        anchorY={1}
        y={-HEAD - EDGE + 8}
        align="center"
        color={colors.ink}
      />
    </node>
  </node>,
);

/** One buff, large enough to read. */
export class LKDigBuffView extends BaseView<BuffRecord> {
  card!: LargeCard;

  /**
   * With select off the star getter adds nothing: the page shows the record's star, or else the
   * owned one.
   */
  override onOpen(): void {
    this.card.data = { ...this.data, showDesc: false, showNeedCoin: false, select: false };
  }
}

export default prefab(
  LKDigBuffView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <node name="effectNode">
      <LargeCard bind="card" />
    </node>
  </node>,
);
