import { Component } from '../engine';
import type { EventHandler } from './BaseView';
import { EventCenter } from './EventCenter';

/** A piece of a window, or of the hub, that hears its events only while it is seen. */
export abstract class LivePart extends Component {
  private heard: [string, EventHandler][] = [];

  /** Event names with what they call. */
  protected events(): Record<string, EventHandler> {
    return {};
  }

  onEnable(): void {
    this.heard = Object.entries(this.events());
    for (const [event, handler] of this.heard) EventCenter.onEvent(event, handler, this);
  }

  onDisable(): void {
    for (const [event, handler] of this.heard) EventCenter.offEvent(event, handler, this);
    this.heard = [];
  }
}
