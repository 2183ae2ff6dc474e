/*
 * Checks the movements by stepping the engine's stage by hand and comparing what the view shows
 * with the node's own values. Nodes start at (30, 40) with scale 2, so a wrong rest state shows
 * up.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { Node, stage, Tween } from '../engine';
import { appear, arrive, depart, grow, pop, settle, shake, shrink, sway, vanish } from './motion';

/**
 * Rounded, since 0.07 * 100 comes out a hair above 7 and would add an eighth step.
 */
const pass = (seconds: number) => {
  for (let i = 0; i < Math.round(seconds * 100); i++) stage.step(0.01);
};

const added: Node[] = [];
function shown(): Node {
  const node = new Node();
  node.setPosition(30, 40);
  node.scale = 2;
  stage.root.addChild(node);
  added.push(node);
  return node;
}
afterEach(() => {
  // `splice(0)` empties the list as well, so no node is destroyed again after the next test.
  for (const node of added.splice(0)) node.destroy();
});

const drawn = ({ view }: Node) => [view.position.x, -view.position.y, view.scale.x];

it('moves what is seen and leaves place and size alone', () => {
  const node = shown();
  const ended = vi.fn();
  grow(node, 0.2, { ease: 'linear', onEnd: ended });
  arrive(node, { x: -150 }, 0.2, { ease: 'linear' });
  // Building a window takes as long as an entrance.
  stage.step(0.25);
  // The long step must not count: x is still 30 - 150 = -120.
  expect([drawn(node), node.x, node.scale]).toEqual([[-120, 40, 0], 30, 2]);
  pass(0.1);
  expect(drawn(node)).toEqual([expect.closeTo(-45), 40, expect.closeTo(1)]);
  pass(0.12);
  expect([drawn(node), ended.mock.calls.length]).toEqual([[30, 40, 2], 1]);
});

// Both ways stop the shrinking tween, whose `settle` restores the size; `onEnd` hangs on the last
// step, which is never reached.
it.each<[string, (node: Node) => void]>([
  ['begun anew', (node) => pop(node, 0.1, { from: 0.5 })],
  ['stopped from outside', (node) => Tween.stopOf(node)],
])('ends at rest when it is %s halfway', (_, disturb) => {
  const node = shown();
  const ended = vi.fn();
  shrink(node, 0.2, { onEnd: ended });
  pass(0.1);
  disturb(node);
  pass(0.3);
  expect([drawn(node)[2], ended.mock.calls.length]).toEqual([2, 0]);
});

it('is off after leaving, unless its end brings it back', () => {
  const node = shown();
  depart(node, { y: 100 }, 0.1);
  pass(0.12);
  expect([node.active, drawn(node)]).toEqual([false, [30, 40, 2]]);
  node.active = true;
  // `move` stops the course, which switches the node off, before it calls `onEnd`; so this `true`
  // stands.
  shrink(node, 0.1, { onEnd: () => (node.active = true) });
  pass(0.12);
  expect(node.active).toBe(true);
});

it('fades to the strength that the node has at rest, also after a change of mind', () => {
  const node = shown();
  node.opacity = 100;
  vanish(node, 0.2);
  pass(0.1);
  // Stopping the fade first puts 100 back; otherwise the half-faded value would be taken for the
  // rest.
  appear(node, 0.2);
  pass(0.3);
  expect([node.opacity, node.active]).toEqual([100, true]);
});

it('stands straight again after rocking, and in its place after a shock', () => {
  const node = shown();
  node.angle = 10;
  sway(node, 3, 0.1);
  shake(node, { x: 5 }, 2);
  pass(0.08);
  expect([node.angle === 10, drawn(node)[0] === 30]).toEqual([false, false]);
  sway(node, 3, 0.1);
  pass(0.3);
  settle(node);
  expect([node.angle, drawn(node)]).toEqual([10, [30, 40, 2]]);
});
