import { Component, type Label, type Node, prefab, Sprite } from '../engine';
import { setText } from '../module/i18n/LocalizedLabel';
import type { TextKey } from '../module/i18n/TextKey';
import { Heading, RedDot } from './kit';
import { pictures } from './theme';

const SIZE = 20;

/** A page's button at the foot of a window that has several. */
export class FootTab extends Component {
  plate!: Sprite;
  iconSprite!: Sprite;
  label!: Label;
  redpoint!: Node;

  set icon(picture: string) {
    this.iconSprite.picture = picture;
  }
  /** A text key. */
  set text(key: TextKey) {
    setText(this.label, key);
    // Chinese has no blanks, and breaks anywhere.
    this.label.fit = /\s/.test(this.label.text) ? 'shrinkWrap' : 'shrink';
  }
  set isOn(on: boolean) {
    this.plate.picture = on ? pictures.tabOn : pictures.tabOff;
    this.node.scale = on ? 1.06 : 1;
  }
}

/** The longest name sets the size of its row. */
export function writeAlike(tabs: readonly FootTab[]): void {
  for (const { label } of tabs) label.fontSize = SIZE;
  const size = Math.min(...tabs.map(({ label }) => label.fittedSize));
  for (const { label } of tabs) label.fontSize = size;
}

export default prefab(
  FootTab,
  <node width={122} height={124}>
    <Sprite bind="plate" picture={pictures.tabOff} left={0} right={0} top={0} bottom={0} />
    <Sprite bind="iconSprite" width={58} height={58} y={24} />
    <Heading bind="label" size={SIZE} left={3} right={3} height={50} y={-30} fit="shrinkWrap" />
    <RedDot bindNode="redpoint" right={0} top={0} />
  </node>,
);
