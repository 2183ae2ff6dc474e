import { Component, type Node } from '../engine';

const MOST = 255;
const shades: Shade[] = [];

function strengthOf(veil: Node): number {
  let strength = 1;
  for (let node: Node | null = veil; node; node = node.parent) strength *= node.opacity / MOST;
  return strength;
}

/** Several veils over each other would be a night: those below give way, so that together they are as dark as one. */
export class Shade extends Component {
  private full = 0;

  onLoad(): void {
    this.full = this.node.opacity / MOST;
  }

  onEnable(): void {
    shades.push(this);
    share();
  }

  onDisable(): void {
    shades.splice(shades.indexOf(this), 1);
    share();
  }

  /** The one above may still be fading in. */
  update(): void {
    if (shades.at(-1) === this) share();
  }

  /** @internal */
  dim(light: number): void {
    this.node.opacity = light > 0 ? MOST * Math.max(0, 1 - (1 - this.full) / light) : 0;
  }
}

/** From the last one that came down to the first. */
function share(): void {
  let light = 1;
  for (let i = shades.length - 1; i >= 0; i--) {
    const shade = shades[i]!;
    shade.dim(light);
    light *= 1 - strengthOf(shade.node);
  }
}
