export type Listener<Args extends unknown[] = any[]> = (...args: Args) => void;

interface Entry {
  listener: Listener;
  owner: unknown;
  once: boolean;
  capture: boolean;
  removed: boolean;
}

/**
 * Named events with listeners bound to an owner. A dispatch walks a snapshot: a listener that is removed meanwhile is
 * skipped, one that is added waits for the next dispatch, and one that throws is reported and does not stop the rest.
 */
export class EventTarget {
  private entries?: Map<string, Entry[]>;

  on(event: string, listener: Listener, owner?: unknown, capture = false): void {
    this.entries ??= new Map();
    const list = this.entries.get(event);
    const entry: Entry = { listener, owner, once: false, capture, removed: false };
    if (!list) this.entries.set(event, [entry]);
    else if (!list.some((e) => e.listener === listener && e.owner === owner && e.capture === capture)) list.push(entry);
  }

  once(event: string, listener: Listener, owner?: unknown): void {
    this.on(event, listener, owner);
    this.entries!.get(event)!.at(-1)!.once = true;
  }

  /** Without a listener, all listeners of the owner; without an owner too, all of the event. */
  off(event: string, listener?: Listener, owner?: unknown): void {
    const list = this.entries?.get(event);
    if (!list) return;
    const kept = list.filter((e) => {
      e.removed ||= (!listener || e.listener === listener) && (owner === undefined || e.owner === owner);
      return !e.removed;
    });
    if (kept.length > 0) this.entries!.set(event, kept);
    else this.entries!.delete(event);
  }

  offOwner(owner: unknown): void {
    for (const event of [...(this.entries?.keys() ?? [])]) this.off(event, undefined, owner);
  }

  has(event: string): boolean {
    return this.entries?.has(event) ?? false;
  }

  emit(event: string, ...args: unknown[]): void {
    this.call(event, false, args);
    this.call(event, true, args);
  }

  /** Calls the listeners of one phase only. */
  protected call(event: string, capture: boolean, args: unknown[]): void {
    const list = this.entries?.get(event);
    if (!list) return;
    for (const entry of [...list]) {
      if (entry.removed || entry.capture !== capture) continue;
      if (entry.once) this.off(event, entry.listener, entry.owner);
      try {
        entry.listener.apply(entry.owner, args);
      } catch (error) {
        reportError(error);
      }
    }
  }

  protected clearListeners(): void {
    this.entries?.clear();
  }
}

/** Where errors of listeners, timers and components go; the game puts its log behind it. */
let report = (error: unknown): void => console.error(error);
export const reportError = (error: unknown): void => report(error);
export function setErrorReporter(reporter: (error: unknown) => void): void {
  report = reporter;
}

/** Runs what others have handed over: its mistake is reported, and holds up nobody. */
export function safely<Args extends unknown[]>(callback: ((...args: Args) => void) | null | undefined, ...args: Args) {
  try {
    callback?.(...args);
  } catch (error) {
    reportError(error);
  }
}
