import { Component, type Label, Layout, prefab, Sprite } from '../engine';
import { Heading } from './kit';
import { pictures } from './theme';

const HEIGHT = 90;

/** A message on a dark band that fits around it. */
export class Toast extends Component {
  label!: Label;
  band!: Layout;

  fill(text: string): void {
    this.label.text = text;
    // Long messages break; short ones keep their width.
    if (this.label.node.width > 600) {
      this.label.fit = 'wrap';
      this.label.node.width = 600;
    }
    this.band.node.height = Math.max(HEIGHT, this.label.node.height + 34);
    this.band.force();
  }
}

export default prefab(
  Toast,
  <node>
    <Layout
      bind="band"
      direction="row"
      height={HEIGHT}
      paddingLeft={48}
      paddingRight={48}
      hug
      with={<Sprite picture={pictures.toast} />}
    >
      <Heading bind="label" font="text" size={28} />
    </Layout>
  </node>,
);
