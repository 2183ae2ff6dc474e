/*
 * Shows a short text and a gold time side by side on one band of fixed height.
 */
import { Component, type Label, Layout, prefab, Sprite } from '../engine';
import { Heading } from './kit';
import { colors, pictures } from './theme';

/** A tip with a time beside it. */
export class Toast3 extends Component {
  tip!: Label;
  time!: Label;
  band!: Layout;

  fill({ tip, time }: { tip: string; time: string }): void {
    this.tip.text = tip;
    this.time.text = time;
    // One layout pass after both texts: the band's width hugs the two labels together, so forcing
    // it earlier would miss the later text.
    this.band.force();
  }
}

export default prefab(
  Toast3,
  <node>
    <Layout
      bind="band"
      direction="row"
      height={90}
      spacing={16}
      paddingLeft={48}
      paddingRight={48}
      hug
      with={<Sprite picture={pictures.toast} />}
    >
      <Heading bind="tip" font="text" size={28} />
      <Heading bind="time" size={28} color={colors.gold} />
    </Layout>
  </node>,
);
