/*
 * Hangs the ribbon with its text on a bone of the skeleton, so that it moves along with the
 * animation. Each time the node is enabled the entrance plays once, and its end starts the loop.
 */
import { Component, type Label, type Node, prefab, Skeleton } from '../engine';
import { setText } from '../module/i18n/LocalizedLabel';
import type { TextKey } from '../module/i18n/TextKey';
import { Band } from './kit';

/** The title over a success swings in, and glitters from then on. */
export class FestiveTitle extends Component {
  sparks!: Skeleton;
  plate!: Node;
  label!: Label;
  /**
   * Read once in `onLoad`; a later change does not reach the label.
   */
  text: TextKey = 'UI_STANDARD_47';

  onLoad(): void {
    setText(this.label, this.text);
    this.sparks.boneNode('text_node').addChild(this.plate);
  }

  onEnable(): void {
    this.sparks.play('show', false, () => this.sparks.play('loop', true));
  }
}

export default prefab(
  FestiveTitle,
  <node>
    <Skeleton bind="sparks" path="spine/windows/fishing/title">
      <Band bindNode="plate" bind="label" size={34} width={420} height={100} />
    </Skeleton>
  </node>,
);
