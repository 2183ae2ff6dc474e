import { LivePart } from '../../base/LivePart';
import type { HeroRecord } from '../../data/state';
import type { Node } from '../../engine';
import { appear, settle, vanish } from '../../module/motion';

/** An opening panel waits that long for the last one to fade; its parts begin when they can be seen. */
const TURN = 0.1;

/** One of the menus that the hero screen shows for the chosen hero. */
export abstract class HeroPanel extends LivePart {
  /** What the list of all heroes covers. */
  lower!: Node;

  /** Draws a hero; without `force` only when it is another one than before. */
  abstract initView(hero: HeroRecord, force?: boolean): void;

  /** Stands there at once, or is gone. */
  setShown(isShown: boolean): void {
    settle(this.node);
    this.node.active = isShown;
  }

  /** Fades in or out while its parts move. */
  actNode(isShown: boolean): void {
    // First, so that they have arrived when the panel goes.
    this.moveParts(isShown, isShown ? TURN : 0);
    if (isShown) appear(this.node, 0.2, { delay: TURN });
    else vanish(this.node, 0.2);
  }

  /** The entrance of its parts, from `delay` seconds on, or their exit, which takes 0.2 s at most. */
  protected abstract moveParts(isShown: boolean, delay: number): void;
}
