/*
 * Shows upgrade gains as a list on a band. `fill` hands the rows to the list, which draws each
 * with `Gain`: the name on the left, the amount in gold on the right.
 */
import { BaseItem } from '../base/BaseItem';
import { Component, type Label, Layout, prefab, Sprite } from '../engine';
import type { GainRow } from '../manager/Toast';
import { BaseContent } from '../module/exList/BaseContent';
import { Heading } from './kit';
import { colors, pictures } from './theme';

class Gain extends BaseItem<GainRow> {
  title!: Label;
  gain!: Label;

  override onData(): void {
    this.title.text = String(this.data.name);
    this.gain.text = this.data.addNum;
  }
}
prefab(
  Gain,
  <node width={440} height={52}>
    <Sprite picture="images/kit/arrow_up" width={32} height={32} x={-180} />
    <Heading bind="title" size={28} x={-150} anchorX={0} align="left" />
    <Heading bind="gain" size={28} x={190} anchorX={1} align="right" color={colors.gold} />
  </node>,
);

/** What an upgrade has brought, a row each. */
export class Toast2 extends Component {
  rows!: BaseContent<GainRow>;
  band!: Layout;

  fill(rows: readonly GainRow[]): void {
    this.rows.setData(rows);
    // Comes after the rows are set, because the band hugs its content and has to be laid out
    // around the new rows, not the previous ones.
    this.band.force();
  }
}

export default prefab(
  Toast2,
  <node>
    <Layout
      bind="band"
      direction="column"
      width={480}
      padding={20}
      hug
      with={[<Sprite picture={pictures.toast} />, <BaseContent bind="rows" item={Gain} />]}
    />
  </node>,
);
