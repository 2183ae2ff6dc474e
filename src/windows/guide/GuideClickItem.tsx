import { Heading } from '../../common/kit';
import { pictures } from '../../common/theme';
import { type Box, Component, type Label, type Node, prefab, Skeleton, Sprite, stage } from '../../engine';
import { setText } from '../../module/i18n/LocalizedLabel';
import type { TextKey } from '../../module/i18n/TextKey';
import { legible, placeBeside } from './freePlace';
import { speak } from './voice';

/** Room that the hand takes beside the place that it taps. */
const HAND = 130;
const BUBBLE_HEIGHT = 72;
/** Wick looks out of the bubble. */
const WICK = { width: 76, rise: 50 };

/** A hand that taps on something, with a tip that says why. */
export class GuideClickItem extends Component {
  hand!: Node;
  bubble!: Node;
  label!: Label;
  /** The target's box for which the bubble has found its place. */
  private placedFor: Box | null = null;

  init(tipKey: TextKey | ''): void {
    this.placedFor = null;
    this.bubble.active = !!tipKey;
    if (!tipKey) return;
    setText(this.label, tipKey);
    this.bubble.width = this.label.node.width + WICK.width + 56;
    speak(tipKey);
  }

  /** Hand and tip keep inside the stage; the tip covers neither the target nor what there is to read around it. */
  pointAt(target: Node): void {
    const box = target.worldBox;
    const { placedFor, node, hand, bubble } = this;
    if (placedFor && isSame(placedFor, box)) return;
    this.placedFor = box;
    const at = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
    const place = node.parent!.toLocal(at);
    node.setPosition(place.x, place.y);
    const isRight = at.x + HAND > stage.width;
    const isLow = at.y < HAND;
    hand.scaleX = isRight ? -1 : 1;
    hand.scaleY = isLow ? -1 : 1;
    if (!bubble.active) return;
    const pointing = { x: isRight ? at.x - HAND : at.x, y: isLow ? at.y : at.y - HAND, width: HAND, height: HAND };
    const size = { width: bubble.width, height: BUBBLE_HEIGHT + WICK.rise };
    const free = placeBeside(box, size, [box, pointing, ...legible(target)]);
    bubble.setPosition(free.x - at.x, free.y - WICK.rise / 2 - at.y);
  }

  /** Where the tip stands, for what must not cover it. */
  get tipBox(): Box {
    return this.bubble.worldBox;
  }
}

const isSame = (a: Box, b: Box): boolean =>
  Math.abs(a.x - b.x) + Math.abs(a.y - b.y) + Math.abs(a.height - b.height) < 1;

export default prefab(
  GuideClickItem,
  <node>
    <Skeleton bindNode="hand" path="spine/windows/guide/yindao_2" loop="loop" />
    <Sprite bindNode="bubble" picture={pictures.pill} width={300} height={BUBBLE_HEIGHT}>
      <Skeleton path="spine/windows/guide/000" loop="loop" scale={0.3} left={WICK.width / 2 + 6} bottom={8} />
      <Heading bind="label" size={28} anchorX={0} left={WICK.width + 12} y={2} />
    </Sprite>
  </node>,
);
