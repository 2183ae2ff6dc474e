import { Component } from '../engine';

/**
 * Something that several owners may hold at once: a click mask, a loading mask, a pause, muted effects. It is on while
 * anybody holds it. A hold ends with its release, with its owner, or with `releaseAll` at a new login; releasing twice
 * does nothing. A window, page or cell holds only while it is on the screen: whatever hides it frees what it held.
 */
export class Hold {
  private static all = new Set<Hold>();
  private leases = new Map<symbol, unknown>();

  constructor(private readonly change: (on: boolean) => void) {
    Hold.all.add(this);
  }

  get isOn(): boolean {
    return this.leases.size > 0;
  }

  take(owner?: unknown): () => void {
    if (owner instanceof Component) {
      if (!owner.node.activeInHierarchy) return () => undefined;
      owner.node.requireComponent(Leaver);
    }
    const lease = Symbol('lease');
    this.leases.set(lease, owner);
    if (this.leases.size === 1) this.change(true);
    return () => this.end(lease);
  }

  private end(lease: symbol): void {
    if (this.leases.delete(lease) && this.leases.size === 0) this.change(false);
  }

  releaseOf(owner: unknown): void {
    for (const [lease, holder] of [...this.leases]) if (holder === owner) this.end(lease);
  }

  releaseAll(): void {
    for (const lease of [...this.leases.keys()]) this.end(lease);
  }

  static releaseOwner(owner: unknown): void {
    for (const hold of Hold.all) hold.releaseOf(owner);
  }

  static releaseEverything(): void {
    for (const hold of Hold.all) hold.releaseAll();
  }
}

/** Frees what the components of its node hold when they leave the screen. */
class Leaver extends Component {
  onDisable(): void {
    for (const component of this.node.getComponents(Component)) Hold.releaseOwner(component);
  }
}
