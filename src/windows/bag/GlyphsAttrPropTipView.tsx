import { BaseView } from '../../base/BaseView';
import { Veil } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { Layout, type Node, type Point, prefab, RichText, Sprite, stage } from '../../engine';

/** Explains something beside the place that was tapped; any tap closes it. */
export class GlyphsAttrPropTipView extends BaseView<{ pos: Point; desc: string }> {
  bubble!: Node;
  des!: RichText;

  override onOpen(): void {
    this.des.text = this.data.desc;
    const half = this.des.node.width / 2 + 40;
    const { x, y } = this.node.toLocal(this.data.pos);
    const limit = Math.max(0, stage.width / 2 - half);
    this.bubble.setPosition(Math.min(limit, Math.max(-limit, x)), y + 60);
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
      padding={26}
      anchorY={0}
      hug
      with={<Sprite picture={pictures.toast} />}
    >
      <RichText bind="des" fontSize={24} maxWidth={420} color={colors.white} />
    </Layout>
  </node>,
);
