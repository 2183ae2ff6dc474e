/*
 * Places a bubble of rich text over the whole screen, at the height of a given point. The
 * horizontal position stays as laid out, so only the point's y matters.
 */
import { BaseView } from '../../base/BaseView';
import { Veil } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { Layout, type Node, type Point, prefab, RichText, Sprite } from '../../engine';

/** Stands this far above the place. */
const RISE = 20;

/** Explains something above the place that was tapped; any tap closes it. */
export class GlyphsAttrPropTipView extends BaseView<{ pos: Point; desc: string }> {
  bubble!: Node;
  des!: RichText;

  override onOpen(): void {
    this.des.text = this.data.desc;
    // The point is converted into this view's own space before the rise is added: a local y of 100
    // puts the bubble at 120. Its anchorY of 0 makes that its lower edge, so longer text grows
    // upwards, away from the place.
    this.bubble.y = this.node.toLocal(this.data.pos).y + RISE;
  }
}

export default prefab(
  GlyphsAttrPropTipView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil opacity={1} />
    <Layout
      bindNode="bubble"
      direction="column"
      width={480}
      padding={24}
      paddingBottom={42}
      anchorY={0}
      hug
      with={<Sprite picture={pictures.bubble} />}
    >
      <RichText bind="des" fontSize={24} maxWidth={420} color={colors.ink} />
    </Layout>
  </node>,
);
