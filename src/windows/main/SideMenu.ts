/*
 * Gives side menus their sliding entrance and exit, and keeps their feature items up to date
 * through events. A subclass names the screen edge and the resting place of the close button, and
 * both slides work on the widget's distance from that edge, so the same code serves left and
 * right. Closing goes through leave, which lets the exit finish before the view is really closed.
 */
import { BaseView } from '../../base/BaseView';
import { CommonFuncItem } from '../../common/CommonFuncItem';
import { EventConst } from '../../data/EventConst';
import { type Node, tween, Widget } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';

/** A menu of gated features that slides over the hub from one side, with its close button behind it. */
export abstract class SideMenu extends BaseView {
  viewNode!: Node;
  btnClose!: Node;
  unlockContent!: Node;
  protected abstract readonly edge: 'left' | 'right';
  /** Distance of the close button from that edge. */
  protected abstract readonly closeAt: number;
  /**
   * Never reset: once the exit has begun, further calls to leave are ignored and close is not
   * asked for twice.
   */
  private isLeaving = false;

  protected override events() {
    return { [EventConst.UPDATE_UNLOCK_FUNCTION]: this.updateFunc, [EventConst.UPDATE_DOT]: this.updateDot };
  }

  protected abstract updateDot(): void;

  protected get funcs(): CommonFuncItem[] {
    return this.unlockContent.getComponentsInChildren(CommonFuncItem);
  }

  private updateFunc(): void {
    for (const item of this.funcs) item.refreshItem();
  }

  private slide(node: Node, from: number, to: number, delay: number, seconds: number, onEnd?: () => void): void {
    const widget = node.requireComponent(Widget);
    widget[this.edge] = from;
    tween(widget)
      .delay(delay)
      .to(seconds, { [this.edge]: to }, to < from ? 'sineOut' : 'sineIn')
      .call(() => onEnd?.())
      .start();
  }

  protected actShow(onEnd?: () => void): void {
    // Holds off touches until the entrance is over. The button's slide gives them back, as it ends
    // last: at 0.15 + 0.15 = 0.3 seconds, against 0.2 for the menu.
    const release = ViewManager._ins.clickMask.take(this);
    this.slide(this.viewNode, -this.viewNode.width, 0, 0, 0.2);
    this.slide(this.btnClose, this.closeAt - this.btnClose.width, this.closeAt, 0.15, 0.15, () => {
      release();
      onEnd?.();
    });
  }

  private actHide(onEnd: () => void): void {
    ViewManager._ins.clickMask.take(this);
    // Here the menu ends last, at 0.05 + 0.2 = 0.25 seconds against 0.2 for the button, so onEnd
    // hangs on it; otherwise the view would close in mid-slide.
    this.slide(this.viewNode, 0, -this.viewNode.width, 0.05, 0.2, onEnd);
    this.slide(this.btnClose, this.closeAt, this.closeAt - this.btnClose.width, 0, 0.2);
  }

  /** Also called by the device's back key. */
  override onClickClose(): void {
    this.leave();
  }

  protected leave(): void {
    if (this.isLeaving || !this.isValid) return;
    this.isLeaving = true;
    this.actHide(() => this.close());
  }
}
