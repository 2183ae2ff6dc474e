import { EventTarget } from './EventTarget';
import { frame } from './frame';
import { Node } from './Node';
import { gameTimers, realTimers, stepNodeTimers } from './Timers';
import { Tween } from './Tween';

/** The longest step that a frame may take in game time; a tab that slept does not fast-forward. */
const LONGEST_STEP_SECONDS = 0.25;

/**
 * The frame loop and the root of the scene. Browser and tests turn the same `step`.
 * Events: 'show' and 'hide' (the page comes and goes), 'resize'.
 */
class Stage extends EventTarget {
  readonly root = new Node('Root');
  /** Speed of game time: 0.5, 1, 2. */
  timeScale = 1;
  /** Game time stands still; drawing, input, real timers and the network go on. */
  paused = false;
  /** Real seconds since the start. */
  time = 0;
  frameCount = 0;
  private hidden = false;

  constructor() {
    super();
    this.root.becomeRoot();
    this.root.setAnchor(0, 0);
    this.root.setSize(750, 1334);
  }

  get width(): number {
    return this.root.width;
  }

  get height(): number {
    return this.root.height;
  }

  resize(width: number, height: number): void {
    if (width === this.width && height === this.height) return;
    this.root.setSize(width, height);
    this.emit('resize');
  }

  /** One frame after `seconds` of real time. */
  step(seconds: number): void {
    this.frameCount++;
    this.time += seconds;
    realTimers.step(seconds);
    if (!this.paused) {
      const dt = Math.min(seconds, LONGEST_STEP_SECONDS) * this.timeScale;
      gameTimers.step(dt);
      stepNodeTimers(dt);
      Tween.stepAll(dt);
      frame.step(dt);
    }
    this.emit('frame', seconds);
    frame.clean();
  }

  /** @internal Told by the host. */
  setHidden(hidden: boolean): void {
    if (hidden === this.hidden) return;
    this.hidden = hidden;
    this.emit(hidden ? 'hide' : 'show');
  }
}

export const stage = new Stage();
