import { Mesh, MeshGeometry } from 'pixi.js';
import { OWN_LAYER, Sprite } from './Sprite';
import { stage } from './Stage';

/** Where a picture shows ground that lies down, as shares of its height from above, and how much wider that is in front. */
export interface Slope {
  far: number;
  near: number;
  widening: number;
}

const COLUMNS = 16;
const ROWS = 10;

/**
 * A picture of the ground, drawn as seen from above: whatever runs straight down in it runs away to a point behind the
 * middle of the stage, wherever the node goes. Without a slope it is a plain sprite.
 */
export class Floor extends Sprite {
  private slant: Slope | null = null;
  private mesh: Mesh<MeshGeometry> | null = null;
  /** The middle of the stage in the node's own units. */
  private middle = 0;

  get slope(): Slope | null {
    return this.slant;
  }
  set slope(slope: Slope | null) {
    this.slant = slope;
    this.draw();
  }

  lateUpdate(): void {
    if (this.mesh && Math.abs(this.node.toLocal({ x: stage.width / 2, y: 0 }).x - this.middle) > 0.01) this.spread();
  }

  protected override draw(): void {
    const texture = this.enabled ? this.texture : null;
    if (!this.slant || !texture || !this.node?.isValid) {
      if (this.mesh) this.clear();
      super.draw();
      return;
    }
    this.node.view.setPicture(null, 0, 0, 0, 0);
    if (!this.mesh) {
      this.mesh = new Mesh({ geometry: grid(), texture });
      this.mesh.zIndex = OWN_LAYER;
      this.node.view.addChildAt(this.mesh, 0);
    }
    this.mesh.texture = texture;
    this.spread();
  }

  protected override clear(): void {
    this.mesh?.destroy();
    this.mesh = null;
    super.clear();
  }

  /** The far edge keeps its width, so that copies side by side meet all the way down. */
  private spread(): void {
    const { far, near, widening } = this.slant!;
    const { x, y, width, height } = this.node.localBox;
    const { geometry } = this.mesh!;
    const { positions, uvs } = geometry;
    this.middle = this.node.toLocal({ x: stage.width / 2, y: 0 }).x;
    let at = 0;
    for (let row = 0; row <= ROWS + 1; row++) {
      const depth = Math.min(1, row / ROWS);
      const down = row > ROWS ? 1 : far + (near - far) * depth;
      const wide = 1 + (widening - 1) * depth;
      for (let column = 0; column <= COLUMNS; column++) {
        const across = column / COLUMNS;
        positions[at] = this.middle + (x + across * width - this.middle) * wide;
        positions[at + 1] = -(y + height) + down * height;
        uvs[at] = across;
        uvs[at + 1] = down;
        at += 2;
      }
    }
    geometry.getBuffer('aPosition').update();
    geometry.getBuffer('aUV').update();
  }
}

/** The last row reaches down to the picture's foot. */
function grid(): MeshGeometry {
  const points = (COLUMNS + 1) * (ROWS + 2) * 2;
  const corners: number[] = [];
  for (let row = 0; row <= ROWS; row++) {
    for (let column = 0; column < COLUMNS; column++) {
      const a = row * (COLUMNS + 1) + column;
      const b = a + COLUMNS + 1;
      corners.push(a, a + 1, b, a + 1, b + 1, b);
    }
  }
  const geometry = new MeshGeometry({
    positions: new Float32Array(points),
    uvs: new Float32Array(points),
    indices: new Uint32Array(corners),
  });
  // Drawn together with the sprites around it.
  geometry.batchMode = 'batch';
  return geometry;
}
