/*
 * Keeps up to `limit` detached instances and hands out the latest one returned, or a new one when
 * none is left.
 */
import { instantiate } from './blueprint';
import type { Component, ConcreteComponent } from './Component';

/** Prefab instances that wait to be used again. */
export class NodePool<T extends Component> {
  private waiting: T[] = [];

  constructor(
    private readonly type: ConcreteComponent<T>,
    private readonly limit = 50,
  ) {}

  take(): T {
    // Instances destroyed while they waited are dropped here.
    for (let item = this.waiting.pop(); item; item = this.waiting.pop()) if (item.isValid) return item;
    return instantiate(this.type);
  }

  give(item: T): void {
    if (!item.isValid) return;
    if (this.waiting.length >= this.limit) item.node.destroy();
    else {
      // Detaching disables the components without ending them; whoever takes the item must give it
      // a parent.
      item.node.removeFromParent();
      this.waiting.push(item);
    }
  }

  clear(): void {
    for (const item of this.waiting.splice(0)) if (item.isValid) item.node.destroy();
  }
}
