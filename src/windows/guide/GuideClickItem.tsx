import { Heading } from '../../common/kit';
import { pictures } from '../../common/theme';
import { type Box, Component, type Label, type Node, prefab, Skeleton, Sprite, stage } from '../../engine';
import { setText } from '../../module/i18n/LocalizedLabel';
import { speak } from './voice';

/** Room that the hand takes beside the place that it taps. */
const HAND = 130;
const EDGE = 16;
const WICK_WIDTH = 76;

/** A hand that taps on something, with a tip that says why. */
export class GuideClickItem extends Component {
  hand!: Node;
  bubble!: Node;
  label!: Label;

  init(tipKey: string): void {
    this.bubble.active = !!tipKey;
    if (!tipKey) return;
    setText(this.label, tipKey);
    this.bubble.width = this.label.node.width + WICK_WIDTH + 56;
    speak(tipKey);
  }

  /** Both keep inside the stage, and neither covers the target. */
  pointAt(target: Box, lift = 0): void {
    const { node, hand, bubble } = this;
    const at = { x: target.x + target.width / 2, y: target.y + target.height / 2 };
    const place = node.parent!.toLocal(at);
    node.setPosition(place.x, place.y);
    const isRight = at.x + HAND > stage.width;
    const isLow = at.y < HAND;
    hand.scaleX = isRight ? -1 : 1;
    hand.scaleY = isLow ? -1 : 1;
    const half = bubble.width / 2 + EDGE;
    const rise = lift + target.height / 2 + 56 + (isLow ? HAND - Math.min(HAND, target.height / 2) : 0);
    bubble.x = Math.min(stage.width - half, Math.max(half, at.x)) - at.x;
    bubble.y = at.y + rise + 60 > stage.height ? -(target.height / 2 + HAND + 40) : rise;
  }
}

export default prefab(
  GuideClickItem,
  <node>
    <Skeleton bindNode="hand" path="spine/windows/guide/yindao_2" loop="loop" />
    <Sprite bindNode="bubble" picture={pictures.pill} width={300} height={72}>
      <Skeleton path="spine/windows/guide/000" loop="loop" scale={0.3} left={WICK_WIDTH / 2 + 6} bottom={8} />
      <Heading bind="label" size={28} anchorX={0} left={WICK_WIDTH + 12} y={2} />
    </Sprite>
  </node>,
);
