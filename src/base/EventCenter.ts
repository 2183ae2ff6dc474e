import { reportError } from '../engine/EventTarget';

type Callback = (argument?: any) => void;

interface Listener {
  callback: Callback;
  target: unknown;
}

const same = (a: Listener, b: Listener) => a.callback === b.callback && a.target === b.target;

/** The one hub over which parts of the game tell others that something changed. */
export class EventCenter {
  private static events = new Map<string, readonly Listener[]>();

  /** A callback and its target are registered once, however often this is asked for. */
  static onEvent(event: string, callback: Callback, target?: unknown, inFront = false): void {
    const listeners = EventCenter.listeners(event);
    const listener = { callback, target };
    if (listeners.some((known) => same(known, listener))) return;
    EventCenter.events.set(event, inFront ? [listener, ...listeners] : [...listeners, listener]);
  }

  /** Without a callback, nobody hears the event any more. */
  static offEvent(event: string, callback?: Callback, target?: unknown): void {
    const kept = callback ? EventCenter.listeners(event).filter((known) => !same(known, { callback, target })) : [];
    if (kept.length > 0) EventCenter.events.set(event, kept);
    else EventCenter.events.delete(event);
  }

  /**
   * Calls every listener once, in order: those of this moment, without the ones that are removed meanwhile, then those
   * that were added meanwhile. A listener that fails is reported and holds up nobody.
   */
  static dispatchEvent(event: string, argument?: unknown): void {
    const called: Listener[] = [];
    let waiting = EventCenter.listeners(event);
    while (waiting.length > 0) {
      for (const listener of waiting) {
        if (!EventCenter.listeners(event).includes(listener)) continue;
        called.push(listener);
        try {
          listener.callback.call(listener.target, argument);
        } catch (error) {
          reportError(error);
        }
      }
      waiting = EventCenter.listeners(event).filter((listener) => !called.some((known) => same(known, listener)));
    }
  }

  /** Lists are replaced, never changed, so that a dispatch can walk the one that it found. */
  private static listeners(event: string): readonly Listener[] {
    return EventCenter.events.get(event) ?? [];
  }
}
