/*
 * Turns two parallel lists, attribute numbers and their values, into a column of lines with a name
 * and a value each. AttributeLines.show pairs the lists into tuples and hands them to the list,
 * which draws each tuple with an AttributeLine.
 */
import { BaseItem } from '../../base/BaseItem';
import { Words } from '../../common/kit';
import { colors } from '../../common/theme';
import { Component, type Label, Layout, prefab } from '../../engine';
import { BaseContent } from '../../module/exList/BaseContent';
import { attrName, getValLab } from './gearValues';

class AttributeLine extends BaseItem<[uuid: number, value: number, display?: number]> {
  type!: Label;
  val!: Label;

  override onData(): void {
    const [uuid, value, display] = this.data;
    this.type.text = attrName(uuid);
    this.val.text = getValLab(value, display);
  }
}
prefab(
  AttributeLine,
  <node width={480} height={38}>
    <Words bind="type" size={25} x={-230} anchorX={0} width={300} height={36} align="left" />
    <Words
      bind="val"
      font="title"
      size={25}
      x={230}
      anchorX={1}
      width={150}
      height={36}
      align="right"
      color={colors.good}
    />
  </node>,
);

const MOST = 3;

/** What a bait or a pack does to fishing, in up to three lines. */
export class AttributeLines extends Component {
  lines!: BaseContent<[number, number, number?]>;

  show(uuids: readonly number[] = [], values: readonly number[] = [], display?: number): void {
    // Name and value are paired by position, so `values` must be at least as long as the part of
    // `uuids` that is shown. Four uuids give three lines, and the single `display` is passed to
    // each.
    this.lines.setData(uuids.slice(0, MOST).map((uuid, i) => [uuid, values[i]!, display]));
  }
}
export default prefab(
  AttributeLines,
  <Layout
    direction="column"
    width={480}
    height={130}
    spacing={4}
    with={<BaseContent bind="lines" item={AttributeLine} />}
  />,
);
