/*
 * Computes scale factors from a target size and a picture size, and applies them to a sprite's
 * node. The component listens for picture changes on its own node and for resizing on the followed
 * one, and both lead to updateSize. The static entry does the same once for any node, without
 * following anything.
 */
import { Component, type Node, Sprite } from '../engine';

export enum EReSizePolicy {
  NONE = -1,
  /** Both axes stretched. */
  EXACT_FIT,
  /** The whole picture inside the target. */
  SHOW_ALL,
  /** The target covered. */
  NO_BORDER,
  FIXED_HEIGHT,
  FIXED_WIDTH,
}

interface Size {
  width: number;
  height: number;
}

/**
 * The source sides must not be zero, as they are divisors. NONE gives 1 and 1, so scaleWithPolicy
 * resets the scale, whereas updateSize leaves the node alone under NONE.
 */
function factors(policy: EReSizePolicy, target: Size, source: Size): [x: number, y: number] {
  const x = target.width / source.width;
  const y = target.height / source.height;
  const uniform = {
    [EReSizePolicy.SHOW_ALL]: Math.min(x, y),
    [EReSizePolicy.NO_BORDER]: Math.max(x, y),
    [EReSizePolicy.FIXED_HEIGHT]: y,
    [EReSizePolicy.FIXED_WIDTH]: x,
  };
  if (policy === EReSizePolicy.NONE) return [1, 1];
  return policy === EReSizePolicy.EXACT_FIT ? [x, y] : [uniform[policy], uniform[policy]];
}

/**
 * Fits the sprite beside it to the size of another node, its parent unless told otherwise, and again whenever its picture
 * or that node changes.
 */
export class SpriteAutoSize extends Component {
  private followed: Node | null = null;
  private policy = EReSizePolicy.NONE;

  get target(): Node | null {
    return this.followed;
  }
  set target(target: Node | null) {
    // Drops the listener on the former target first, or its resizing would still trigger updates
    // here.
    this.followed?.off('resize', undefined, this);
    this.followed = target;
    target?.on('resize', this.updateSize, this);
    this.updateSize();
  }

  get spritReSizePolicy(): EReSizePolicy {
    return this.policy;
  }
  set spritReSizePolicy(policy: EReSizePolicy) {
    this.policy = policy;
    this.updateSize();
  }

  onLoad(): void {
    this.node.on('picture', this.updateSize, this);
    // A target set before loading is already being listened to, so only the size is computed;
    // otherwise the setter subscribes to the parent.
    if (this.followed) this.updateSize();
    else this.target = this.node.parent;
  }

  onDestroy(): void {
    // The followed node may outlive this component, so the listener has to go.
    this.followed?.off('resize', undefined, this);
  }

  updateSize(): void {
    const sprite = this.node?.getComponent(Sprite);
    const texture = sprite?.texture;
    // Does nothing until picture, target and policy are all there, so they may arrive in any
    // order.
    if (!texture?.width || !this.followed || this.policy === EReSizePolicy.NONE) return;
    const [x, y] = factors(this.policy, this.followed, texture);
    // A sprite sized by its node gets a new node size; any other is scaled instead.
    if (sprite!.size === 'node') this.node.setSize(texture.width * x, texture.height * y);
    else SpriteAutoSize.scaleNode(this.node, x, y);
  }

  static scaleWithPolicy(policy: EReSizePolicy, node: Node, target: Size, source: Size = node): void {
    SpriteAutoSize.scaleNode(node, ...factors(policy, target, source));
  }

  private static scaleNode(node: Node, x: number, y: number): void {
    node.scaleX = x;
    node.scaleY = y;
  }
}
