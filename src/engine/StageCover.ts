import { Component } from './Component';
import { frame } from './frame';
import type { Node } from './Node';
import { Sprite } from './Sprite';
import { stage } from './Stage';

const covers = new Set<StageCover>();
let covered = new Set<Node>();

/**
 * Nothing shines through this node's picture. While it fills the stage, what lies below is neither drawn nor fitted for
 * it (`lateUpdate`); it stays active, can be looked at, and its timers, tweens and animations go on.
 */
export class StageCover extends Component {
  onEnable(): void {
    covers.add(this);
  }

  onDisable(): void {
    covers.delete(this);
  }

  /** Not while the window fades or pops in, nor before its picture has arrived. */
  get fillsStage(): boolean {
    if (!this.getComponent(Sprite)?.texture) return false;
    for (let node: Node | null = this.node; node; node = node.parent) if (node.opacity < 255) return false;
    const { x, y, width, height } = this.node.worldBox;
    return x < 1 && y < 1 && x + width > stage.width - 1 && y + height > stage.height - 1;
  }
}

/** All that is drawn before a node. */
function addBelow(top: Node, found: Set<Node>): void {
  for (let node = top; node.parent; node = node.parent) {
    for (const sibling of node.parent.drawnChildren) {
      if (sibling === node) break;
      found.add(sibling);
    }
  }
}

/** As the last thing before a frame is drawn: whatever moved, opened or closed in it counts at once. */
stage.on('frame', () => {
  if (covers.size === 0 && covered.size === 0) return;
  const now = new Set<Node>();
  for (const cover of covers) if (cover.fillsStage) addBelow(cover.node, now);
  const uncovered = [...covered].filter((node) => !now.has(node) && node.isValid);
  for (const node of uncovered) node.isCovered = false;
  for (const node of now) node.isCovered = true;
  covered = now;
  if (uncovered.length > 0) frame.followUp();
});
