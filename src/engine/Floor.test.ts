/*
 * Checks the geometry that a sloped ground picture gets, and its return to a plain sprite. A
 * helper puts a textured floor on the shared stage and reads its mesh back as rows of vertices,
 * which the tests compare after scrolling.
 */
import { type Mesh, Texture } from 'pixi.js';
import { expect, it } from 'vitest';
import { Floor, Node, stage } from './index';

const slope = { far: 0.5, near: 0.75, widening: 2 };

function lay(x: number): { node: Node; rows: () => { y: number; left: number; right: number }[] } {
  const node = stage.root.addChild(new Node('Floor'));
  node.setAnchor(0, 0);
  node.setSize(1000, 1000);
  node.x = x;
  const floor = node.addComponent(Floor);
  floor.slope = slope;
  floor.texture = Texture.WHITE;
  const rows = () => {
    const { positions } = (node.view.children[0] as Mesh).geometry;
    const found = new Map<number, number[]>();
    for (let i = 0; i < positions.length; i += 2) {
      // Vertices are in the node's own units; adding its x makes two floors comparable.
      const [at, y] = [positions[i]! + node.x, positions[i + 1]!];
      found.set(y, [...(found.get(y) ?? []), at]);
    }
    return [...found].map(([y, xs]) => ({ y, left: Math.min(...xs), right: Math.max(...xs) }));
  };
  return { node, rows };
}

it('lays copies of a ground side by side without a gap, wherever they have scrolled to', () => {
  // The first ends where the second begins: -300 + 1000 = 700.
  const [first, second] = [lay(-300), lay(700)];
  for (const step of [0, -120, -250]) {
    first.node.x = -300 + step;
    second.node.x = 700 + step;
    // Moving a node leaves its vertices alone until lateUpdate spreads them around the new middle.
    stage.step(1 / 60);
    const ahead = second.rows();
    for (const [i, { right }] of first.rows().entries()) expect(right).toBeCloseTo(ahead[i]!.left, 2);
  }
  const rows = first.rows();
  // Depth 0 keeps the width at 1000; depth 1 in the last row doubles it.
  expect(rows[0]!.right - rows[0]!.left).toBeCloseTo(1000);
  expect(rows.at(-1)!.right - rows.at(-1)!.left).toBeCloseTo(2000);
});

it('is a plain picture again without a slope', () => {
  const { node } = lay(0);
  // The setter redraws at once, so no step is needed.
  node.getComponent(Floor)!.slope = null;
  expect(node.view.children).toHaveLength(0);
  expect(node.view._texture).toBe(Texture.WHITE);
});
