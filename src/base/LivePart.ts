import { Component } from '../engine';
import { EventCenter, type Listeners } from './EventCenter';

/** A piece of a window, or of the hub, that hears its events only while it is seen. */
export abstract class LivePart extends Component {
  private deafen: (() => void) | null = null;

  /** Event names with what they call. */
  protected events(): Listeners {
    return {};
  }

  override beforeEnable(): void {
    this.deafen = EventCenter.hear(this.events(), this);
  }

  override beforeDisable(): void {
    this.deafen?.();
  }
}
