import { reportError } from '../engine/EventTarget';

/** Every event with what it carries; `undefined` for most. src/data/EventConst.ts fills it. */
// biome-ignore lint/suspicious/noEmptyInterface: filled elsewhere
export interface Events {}
export type EventName = keyof Events;
/** An event that may come with nothing. */
export type PlainEvent = { [Name in EventName]: undefined extends Events[Name] ? Name : never }[EventName];
/** What goes behind an event's name when it is sent. */
export type Carrying<Name extends EventName> = undefined extends Events[Name]
  ? [carried?: Events[Name]]
  : [carried: Events[Name]];
/** Events with what they call. */
export type Listeners = { [Name in EventName]?: (carried: Events[Name]) => void };

interface Listener {
  callback: (carried: any) => void;
  target: unknown;
}

const same = (a: Listener, b: Listener) => a.callback === b.callback && a.target === b.target;

/** The one hub over which parts of the game tell others that something changed. */
export class EventCenter {
  private static events = new Map<EventName, readonly Listener[]>();

  /** A callback and its target are registered once, however often this is asked for. */
  static onEvent<Name extends EventName>(
    event: Name,
    callback: (carried: Events[Name]) => void,
    target?: unknown,
    inFront = false,
  ): void {
    const listeners = EventCenter.listeners(event);
    const listener = { callback, target };
    if (listeners.some((known) => same(known, listener))) {
      console.log('注册过了');
      return;
    }
    EventCenter.events.set(event, inFront ? [listener, ...listeners] : [...listeners, listener]);
  }

  /** Without a callback, nobody hears the event any more. */
  static offEvent<Name extends EventName>(
    event: Name,
    callback?: (carried: Events[Name]) => void,
    target?: unknown,
  ): void {
    const kept = callback ? EventCenter.listeners(event).filter((known) => !same(known, { callback, target })) : [];
    if (kept.length > 0) EventCenter.events.set(event, kept);
    else EventCenter.events.delete(event);
  }

  /** Hears several events, until what it gives back is called. */
  static hear(listeners: Listeners, target: unknown): () => void {
    const heard = Object.entries(listeners) as [EventName, () => void][];
    for (const [event, callback] of heard) EventCenter.onEvent(event, callback, target);
    return () => {
      for (const [event, callback] of heard) EventCenter.offEvent(event, callback, target);
    };
  }

  /**
   * Calls every listener once, in order: those of this moment, without the ones that are removed meanwhile, then those
   * that were added meanwhile. A listener that fails is reported and holds up nobody.
   */
  static dispatchEvent<Name extends EventName>(event: Name, ...[carried]: Carrying<Name>): void {
    const called: Listener[] = [];
    let waiting = EventCenter.listeners(event);
    while (waiting.length > 0) {
      for (const listener of waiting) {
        if (!EventCenter.listeners(event).includes(listener)) continue;
        called.push(listener);
        try {
          listener.callback.call(listener.target, carried);
        } catch (error) {
          reportError(error);
        }
      }
      waiting = EventCenter.listeners(event).filter((listener) => !called.some((known) => same(known, listener)));
    }
  }

  /** Lists are replaced, never changed, so that a dispatch can walk the one that it found. */
  private static listeners(event: EventName): readonly Listener[] {
    return EventCenter.events.get(event) ?? [];
  }
}
