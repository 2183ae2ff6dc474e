import type { Component } from './Component';
import { reportError } from './EventTarget';
import type { Node } from './Node';

/** The enabled components that want frames, and the nodes that wait for their end. */
class Frame {
  private active: (Component | null)[] = [];
  private waiting: Component[] = [];
  private dead: Node[] = [];
  /** How many of the active ones take part in this frame. */
  private count = 0;

  add(component: Component): void {
    if (component.start && !component.started) this.waiting.push(component);
    if (component.update || component.lateUpdate) this.active.push(component);
  }

  remove(component: Component): void {
    const index = this.active.indexOf(component);
    // Left as a hole: a loop may be under way.
    if (index >= 0) this.active[index] = null;
  }

  free(node: Node): void {
    this.dead.push(node);
  }

  step(dt: number): void {
    this.begin();
    if (this.active.includes(null)) this.active = this.active.filter((component) => component !== null);
    this.count = this.active.length;
    for (let i = 0; i < this.count; i++) this.guard(this.active[i], 'update', dt);
    this.followUp();
  }

  /** Once more when a node comes to light after that. */
  followUp(): void {
    for (let i = 0; i < this.count; i++) {
      const component = this.active[i];
      if (component?.lateUpdate && !component.node.isHidden) this.guard(component, 'lateUpdate', 0);
    }
  }

  private begin(): void {
    const waiting = this.waiting;
    if (waiting.length === 0) return;
    this.waiting = [];
    for (const component of waiting) {
      if (component.started || component.stage !== 2) continue;
      component.started = true;
      this.guard(component, 'start', 0);
    }
  }

  private guard(component: Component | null | undefined, step: 'start' | 'update' | 'lateUpdate', dt: number): void {
    if (!component) return;
    try {
      component[step]?.(dt);
    } catch (error) {
      reportError(error);
    }
  }

  /** Destroyed nodes leave here; destroying may destroy more. */
  clean(): void {
    while (this.dead.length > 0) for (const node of this.dead.splice(0)) node.release();
  }
}

export const frame = new Frame();
