/*
 * Shows a describing text, with or without an icon, at a world position and keeps it within the
 * stage's width. BubbleLayout is the matching content for subclasses: its bound names are the
 * fields of DescBubble, and its veil calls onClick.
 */
import { BaseView } from '../../../base/BaseView';
import { Veil } from '../../../common/kit';
import { colors, pictures } from '../../../common/theme';
import { Layout, type Node, type Point, RichText, Sprite, stage } from '../../../engine';

export interface Description {
  desc: string;
  /** In the world. */
  descPos: Point;
  iconPath?: string;
}

const EDGE = 16;

/** Base of the bubbles that describe an effect; any tap closes them. */
export abstract class DescBubble extends BaseView<Description> {
  bubble!: Node;
  icon!: Sprite;
  desc!: RichText;

  override onOpen(): void {
    const { desc, descPos, iconPath } = this.data;
    this.desc.text = desc;
    this.icon.node.active = !!iconPath;
    this.icon.picture = iconPath ?? '';
    const { x, y } = this.node.toLocal(descPos);
    // The layout must run now: the bubble hugs its content, so its width is right only after the
    // new text and icon are measured.
    this.bubble.getComponent(Layout)!.force();
    // On a stage 750 wide a bubble of 400 gets (750 - 400) / 2 - 16 = 159, so an x of 300 becomes
    // 159. Only x is limited.
    const room = (stage.width - this.bubble.width) / 2 - EDGE;
    this.bubble.setPosition(Math.max(-room, Math.min(room, x)), y);
  }

  onClick(): void {
    this.close();
  }
}

export const BubbleLayout = () => (
  <node left={0} right={0} top={0} bottom={0}>
    <Veil opacity={1} onClick="onClick" />
    <Layout
      bindNode="bubble"
      direction="row"
      height={120}
      spacing={14}
      padding={22}
      hug
      with={<Sprite picture={pictures.dialog} />}
    >
      <Sprite bind="icon" width={72} height={72} />
      <RichText bind="desc" fontSize={25} maxWidth={400} color={colors.ink} />
    </Layout>
  </node>
);
