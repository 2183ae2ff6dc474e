import { Button, realTimers, type TimerHandle, type Touch } from '../../engine';

const LOCK_SECONDS = 1;

/**
 * The game's button. An accepted tap locks all such buttons until its handler is done, so that one tap's work cannot be
 * started twice. What goes on longer keeps the lock: for a second at most with `keepLock()`, as opening windows do, or
 * until `setLock(false)` with `setLock()`. Enabling or disabling any of the buttons frees it; whoever waits for the server
 * or for a window covers them until that is there, and no finger reaches through a cover.
 */
export class ComButton extends Button {
  private static locked = false;
  private static release: TimerHandle | null = null;
  private static isKept = false;

  /** Obeys and takes the lock. */
  isLockRepeat = true;
  /** Fires again and again while held. */
  isLongerTouch = false;
  /** Seconds between two firings while held. */
  delayLonger = 0.5;
  isBlock = false;
  private blockFunc: (() => void) | null = null;
  private held: { touch: Touch; inside: boolean; fired: boolean; timer: TimerHandle } | null = null;

  /** Without a timer: a lock set here lasts until somebody frees it. */
  static setLock(value = true): void {
    ComButton.release?.cancel();
    ComButton.release = null;
    ComButton.locked = value;
  }

  /** What the tap has begun goes on after its handler. */
  static keepLock(): void {
    ComButton.isKept = true;
  }

  static get isLocked(): boolean {
    return ComButton.locked;
  }

  /** A blocked button runs `func` in place of its handler. */
  setBlockAndFunc(blocked: boolean, func: (() => void) | null = null): void {
    this.isBlock = !!blocked;
    this.blockFunc = func;
  }

  override onEnable(): void {
    super.onEnable();
    this.reset();
  }

  override onDisable(): void {
    super.onDisable();
    this.reset();
  }

  override click(touch?: Touch): void {
    if (!this.onClick && !this.isBlock) return;
    if (this.isLockRepeat && ComButton.locked) return;
    if (this.isLongerTouch) return;
    if (this.isBlock) {
      Button.onTap();
      this.blockFunc?.();
      return;
    }
    if (!this.isLockRepeat) {
      super.click(touch);
      return;
    }
    ComButton.setLock();
    const second = realTimers.add(() => ComButton.setLock(false), LOCK_SECONDS, 1);
    ComButton.release = second;
    ComButton.isKept = false;
    try {
      super.click(touch);
    } finally {
      // Another lock has taken the place of this one when its timer is gone.
      if (!ComButton.isKept && ComButton.release === second) ComButton.setLock(false);
    }
  }

  protected override touchStarted(touch: Touch): void {
    super.touchStarted(touch);
    if (!this.isLongerTouch || !this.interactable || (this.isLockRepeat && ComButton.locked)) return;
    if (this.isLockRepeat) ComButton.setLock();
    const timer = this.schedule(() => this.repeat(), this.delayLonger);
    this.held = { touch, inside: true, fired: false, timer };
    this.node.on('touchmove', this.touchMoved, this);
  }

  private touchMoved(touch: Touch): void {
    if (this.held) this.held.inside = this.node.contains(touch.at);
  }

  private repeat(): void {
    if (!this.held?.inside) return;
    this.held.fired = true;
    super.click(this.held.touch);
  }

  protected override touchEnded(touch: Touch): void {
    super.touchEnded(touch);
    if (!this.held) return;
    const short = !this.held.fired;
    if (short) super.click(touch);
    this.reset();
  }

  protected override touchCancelled(touch: Touch): void {
    super.touchCancelled(touch);
    if (this.held) this.reset();
  }

  private reset(): void {
    if (this.isLockRepeat) ComButton.setLock(false);
    this.held?.timer.cancel();
    this.held = null;
    this.node.off('touchmove', undefined, this);
  }
}
