import { LivePart } from '../../base/LivePart';
import type { HeroRecord } from '../../data/state';
import { type Node, Tween, tween } from '../../engine';

/** One of the menus that the hero screen shows for the chosen hero. */
export abstract class HeroPanel extends LivePart {
  /** What the list of all heroes covers. */
  lower!: Node;

  /** Draws a hero; without `force` only when it is another one than before. */
  abstract initView(hero: HeroRecord, force?: boolean): void;

  /** Comes in or goes out; the screen waits for `onEnd`. */
  actNode(show: boolean, onEnd?: () => void): void {
    const { node } = this;
    Tween.stopOf(node, 'panel');
    node.active = true;
    node.opacity = show ? 0 : 255;
    tween(node)
      .to(0.2, { opacity: show ? 255 : 0 })
      .call(() => {
        node.active = show;
        node.opacity = 255;
        onEnd?.();
      })
      .tag('panel')
      .start();
  }
}
