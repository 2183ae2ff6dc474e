/*
 * Shows one attribute with its icon, name, present value and next value. Both numbers go through
 * changeValue, which receives the label's node, its resting x, the slide flag and a callback that
 * writes the text.
 */
import { getHeroPropNumString, getHeroPropString } from '../../common/attributes';
import { Panel, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors } from '../../common/theme';
import { Component, type Label, prefab, Sprite } from '../../engine';
import { changeValue } from './changeValue';

const WHOLE = 1;
/**
 * These two positions serve the prefab and show alike, so the place where a label is laid out and
 * the home passed to changeValue can't drift apart.
 */
const NOW_X = 40;
const NEXT_X = 200;

/** An attribute now and at the next level. */
export class EquipAttributeRow extends Component {
  icon!: Sprite;
  title!: Label;
  now!: Label;
  next!: Label;

  show(key: string, now: number, next: number, slides: boolean): void {
    this.icon.picture = paths.getHeroPropIcon(`prop_${key}`);
    this.title.text = getHeroPropString(key);
    const write = (label: Label, home: number, value: number) =>
      changeValue(label.node, home, slides, () => {
        // Written inside the callback, so the label keeps its old number until changeValue calls
        // it.
        label.text = getHeroPropNumString(WHOLE, value);
      });
    write(this.now, NOW_X, now);
    write(this.next, NEXT_X, next);
  }
}

export default prefab(
  EquipAttributeRow,
  <Panel kind="row" width={560} height={56}>
    <Sprite bind="icon" width={40} height={40} x={-246} />
    <Words bind="title" size={25} x={-212} anchorX={0} align="left" width={160} height={40} />
    <Words bind="now" size={26} x={NOW_X} width={140} height={40} />
    <Sprite picture="images/kit/arrow_right" width={30} height={26} x={120} />
    <Words bind="next" size={26} x={NEXT_X} width={130} height={40} color={colors.good} />
  </Panel>,
);
