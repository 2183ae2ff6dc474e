import { Graphics } from 'pixi.js';
import { Component } from './Component';
import type { Box } from './Node';
import { OWN_LAYER } from './Sprite';
import { Tween, tween } from './Tween';

const FAR = 3000;
const SOFT_STEPS = 8;

/** Darkens the whole screen but for one soft-edged hole: a rounded rectangle, or a circle when `radius` is half of it. */
export class Spotlight extends Component {
  darkness = 0.65;
  softness = 16;
  /** Corner radius of the hole. */
  radius = 20;
  /** The hole, in the node's coordinates. */
  holeX = 0;
  holeY = 0;
  holeWidth = 0;
  holeHeight = 0;
  private shape: Graphics | null = null;
  private drawn = '';

  /** Moves the hole onto a box of the stage. */
  focus(world: Box, seconds = 0, onEnd?: () => void): void {
    const corner = this.node.toLocal(world);
    const scale = this.node.worldScale;
    const goal = {
      holeWidth: world.width / scale.x,
      holeHeight: world.height / scale.y,
      holeX: corner.x + world.width / scale.x / 2,
      holeY: corner.y + world.height / scale.y / 2,
    };
    Tween.stopOf(this);
    tween(this as Spotlight)
      .to(seconds, goal, 'cubicOut')
      .call(() => onEnd?.())
      .start();
  }

  onLoad(): void {
    this.shape = new Graphics();
    this.shape.zIndex = OWN_LAYER;
    this.node.view.addChildAt(this.shape, 0);
  }

  onDestroy(): void {
    this.shape?.destroy();
    this.shape = null;
  }

  /** Whether a point of the stage lies in the hole. */
  lights(world: { x: number; y: number }): boolean {
    const { x, y } = this.node.toLocal(world);
    return Math.abs(x - this.holeX) <= this.holeWidth / 2 && Math.abs(y - this.holeY) <= this.holeHeight / 2;
  }

  lateUpdate(): void {
    const { holeX: x, holeY: y, holeWidth: width, holeHeight: height, darkness, softness, radius } = this;
    const state = [x, y, width, height, darkness, softness, radius].join();
    if (state === this.drawn || !this.shape) return;
    this.drawn = state;
    this.shape.clear();
    // Rings of the same small darkness pile up to a soft edge.
    const layer = 1 - (1 - darkness) ** (1 / SOFT_STEPS);
    for (let i = 0; i < SOFT_STEPS; i++) {
      const grow = (softness * i) / SOFT_STEPS;
      const w = width + 2 * grow;
      const h = height + 2 * grow;
      this.shape.rect(-FAR, -FAR, 2 * FAR, 2 * FAR).fill({ color: 0x000000, alpha: layer });
      if (width > 0 && height > 0) {
        this.shape.roundRect(x - w / 2, -y - h / 2, w, h, Math.min(radius + grow, w / 2, h / 2)).cut();
      }
    }
  }
}
