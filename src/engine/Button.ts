import { Component } from './Component';
import type { Touch } from './Input';
import { Tween } from './Tween';

/** One that finds nothing to do returns false, and its button makes no sound. */
export type ClickHandler = (parameter: string, button: Button) => unknown;

/** Calls its handler when a touch begins and ends on its node; a pressed button shrinks a little. */
export class Button extends Component {
  /** Handed to the handler. */
  parameter = '';
  /** Heard at every tap that a button accepts: the game's click. */
  static onTap: () => void = () => undefined;
  /** Its handler makes a sound of its own. */
  isSilent = false;
  /** Scale while pressed; 1 for no effect. */
  pressScale = 0.94;
  onClick: ClickHandler | null = null;
  private open = true;
  private pressed = false;
  private press: Tween<Button> | null = null;

  get interactable(): boolean {
    return this.open;
  }
  set interactable(value: boolean) {
    if (value === this.open) return;
    this.open = value;
    if (!value) this.release();
    this.node?.emit('interactable', value);
  }

  onEnable(): void {
    const { node } = this;
    node.on('touchstart', this.touchStarted, this);
    node.on('touchend', this.touchEnded, this);
    node.on('touchcancel', this.touchCancelled, this);
  }

  onDisable(): void {
    this.release();
    for (const event of ['touchstart', 'touchend', 'touchcancel']) this.node.off(event, undefined, this);
  }

  protected touchStarted(touch: Touch): void {
    if (!this.open || this.pressed || touch.pressed) return;
    this.pressed = true;
    touch.pressed = !!this.onClick;
    this.pressTo(this.pressScale);
  }

  protected touchEnded(touch: Touch): void {
    const fires = this.pressed && this.open;
    this.release();
    if (fires) this.click(touch);
  }

  protected touchCancelled(_touch: Touch): void {
    this.release();
  }

  /** Fires as a tap does. */
  click(_touch?: Touch): void {
    if (this.onClick?.(this.parameter, this) !== false && !this.isSilent) Button.onTap();
  }

  private release(): void {
    if (!this.pressed) return;
    this.pressed = false;
    this.pressTo(1);
  }

  private pressTo(size: number): void {
    if (this.pressScale === 1) return;
    this.press?.stop();
    // Of no node: whoever stops a node's movements would leave it pressed.
    this.press = new Tween(this as Button, null).to(0.08, { size }, 'quadOut').start();
  }

  /** @internal Share of the drawn size that a finger leaves. */
  get size(): number {
    return this.node.squeeze;
  }
  set size(share: number) {
    if (this.isValid) this.node.squeeze = share;
  }
}
