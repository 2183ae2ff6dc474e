import { Clip, type Node, type Point } from '../../engine';

/** Lets some touches through the wall that its node is: all, those on one node, or none. */
export class TouchBlocker extends Clip {
  private door: Node | 'everywhere' | null = null;

  blockAll(): void {
    this.door = null;
  }

  passAll(): void {
    this.door = 'everywhere';
  }

  setTarget(target: Node | null): void {
    this.door = target;
  }

  /** Whether the wall stands there. */
  shows(at: Point): boolean {
    if (this.door === 'everywhere') return false;
    return !this.door?.isValid || !this.door.contains(at);
  }
}
