import { Component, EditBox, safely, tween } from '../engine';
import { EventCenter, type Listeners } from './EventCenter';

const POP_SECONDS = 0.5;

/** What the window manager does for the windows; it puts itself here, since they must not know it. */
let hands = { close(_view: BaseView<any>): void {}, freeHeld(_view: BaseView<any>): void {} };
export function setWindowHands(manager: typeof hands): void {
  hands = manager;
}

/**
 * Base of every window. The manager gives it its `data` and opens it: `onOpen` fills the window (also when a kept one is
 * opened again), then a child named "effectNode" pops in, then `onEffectComplete`. The events that `events` lists are
 * heard from the opening to the closing, and what the window schedules ends with it.
 */
export abstract class BaseView<Data = undefined> extends Component {
  data!: Data;
  /** Set by the manager before every opening. */
  effectEndFunc: (() => void) | null = null;
  closeEndFunc: (() => void) | null = null;
  /** Goes up with every opening and closing: work that was started for an earlier one can tell. */
  opening = 0;
  /** A battle, a story, a draw: what can't begin again goes on in the words with which it began. */
  protected playsOn = false;

  /** Puts the picture behind everything in its place, where the player's state names it: the window waits for it. */
  hangBackdrop?(): void;
  onOpen(): void {}
  /** Takes in what a further opening brings while the window is open; windows without it refuse that. */
  onOpenAgain?(data: Data): void;
  onEffectComplete(): void {}
  onClose(): void {}

  /** Event names with what they call, while the window is open. */
  protected events(): Listeners {
    return {};
  }

  private deafen: (() => void) | null = null;

  registerEvent(): void {
    this.removeEvent();
    this.deafen = EventCenter.hear(this.events(), this);
  }

  removeEvent(): void {
    this.deafen?.();
  }

  openBaseView(): void {
    const opening = ++this.opening;
    this.onOpen();
    // It may find that there is nothing to show, and close: then it hears nothing any more.
    if (opening === this.opening) this.onViewEffect();
    if (opening === this.opening) this.registerEvent();
  }

  closeBaseView(): void {
    this.opening++;
    safely(() => this.onClose());
    this.removeEvent();
    this.unscheduleAll();
    safely(this.closeEndFunc);
  }

  /** Fills an open window anew where it stands, as if it had just been opened. What the player has typed stays. */
  openAnew(): void {
    if (this.playsOn) return;
    safely(() => this.onClose());
    // Whoever would have given it back may have been cut short, as the effect of an opening is.
    hands.freeHeld(this);
    this.removeEvent();
    this.unscheduleAll();
    const opening = ++this.opening;
    const typed = this.node.getComponentsInChildren(EditBox).map((box) => ({ box, text: box.text }));
    this.onOpen();
    for (const { box, text } of typed) if (box.isValid) box.text = text;
    if (opening === this.opening) safely(() => this.onEffectComplete());
    if (opening === this.opening) this.registerEvent();
  }

  private onViewEffect(): void {
    const opening = this.opening;
    const end = () => {
      if (opening !== this.opening) return;
      safely(() => this.onEffectComplete());
      this.effectEndFunc?.();
    };
    const popped = this.node.getChild('effectNode');
    if (!popped) {
      end();
      return;
    }
    popped.scale = 0.1;
    tween(popped).nextFrame().to(POP_SECONDS, { scale: 1 }, 'backOut').call(end).start();
  }

  onClickClose(): void {
    this.close();
  }

  /** The device's own key to go back. */
  onBackKey(): void {
    this.onClickClose();
  }

  close(): void {
    hands.close(this);
  }
}
