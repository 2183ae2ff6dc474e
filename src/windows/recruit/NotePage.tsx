/*
 * Fills a page with a heading and rich text, fits its panel to the height of that text and shows
 * it. The page stays hidden until `open` is called; a tap on the veil or on the panel hides it
 * again, so one instance can be opened repeatedly with other words.
 */
import { coverWindow } from '../../common/coverWindow';
import { TextPage, Veil, Words } from '../../common/kit';
import { pictures } from '../../common/theme';
import { Component, type Label, type Node, prefab, type RichText, Sprite } from '../../engine';
import { ComButton } from '../../module/exBtn/ComButton';

const LOWEST = 300;
const HIGHEST = 760;
/** Heading and margins. */
const AROUND = 160;

/** A page over its screen that explains something; a tap anywhere closes it. */
export class NotePage extends Component {
  panel!: Node;
  title!: Label;
  text!: RichText;

  /** A number that the text explains stands above it. */
  open(title: string, text: string, number = ''): void {
    coverWindow(this.node);
    this.node.active = true;
    this.title.text = title;
    this.text.text = number ? `<size=40><b>${number}</b></size><br/><br/>${text}` : text;
    // The text must be set before this, since its height decides the panel: 400 gives 560, 100 is
    // lifted to 300, and 700 would give 860 but stops at 760.
    this.panel.height = Math.min(HIGHEST, Math.max(LOWEST, this.text.node.height + AROUND));
  }

  onClickPageClose(): void {
    this.node.active = false;
  }
}

export default prefab(
  NotePage,
  <node left={0} right={0} top={0} bottom={0} active={false}>
    <Veil onClick="onClickPageClose" />
    <ComButton
      bindNode="panel"
      width={650}
      height={HIGHEST}
      pressScale={1}
      onClick="onClickPageClose"
      with={<Sprite picture={pictures.dialog} />}
    >
      <Words bind="title" font="title" size={34} width={520} height={50} top={30} centerX={0} />
      <TextPage bind="text" width={580} top={100} bottom={40} centerX={0} />
    </ComButton>
  </node>,
);
