/*
 * Checks the size each fitting policy gives a sprite, at first and after its parent is resized.
 */
import { expect, it } from 'vitest';
import { build, type Node, Sprite, stage } from '../engine';
import { EReSizePolicy, SpriteAutoSize } from './SpriteAutoSize';

// The 400 by 400 picture has factors 0.5 and 0.25 here; SHOW_ALL takes the smaller, hence 100 by
// 100.
it.each([
  [EReSizePolicy.EXACT_FIT, 200, 100],
  [EReSizePolicy.SHOW_ALL, 100, 100],
  [EReSizePolicy.NO_BORDER, 200, 200],
  [EReSizePolicy.FIXED_HEIGHT, 100, 100],
  [EReSizePolicy.FIXED_WIDTH, 200, 200],
])('policy %s fits a square picture into 200 by 100, and follows its frame', (policy, width, height) => {
  const frame: Node = build(
    <node width={200} height={100}>
      <Sprite with={<SpriteAutoSize spritReSizePolicy={policy} />} />
    </node>,
    null,
  ).node;
  stage.root.addChild(frame);
  const node = frame.children[0]!;
  node.getComponent(Sprite)!.texture = { width: 400, height: 400, destroyed: false } as never;
  expect([node.width, node.height]).toEqual([width, height]);
  frame.setSize(400, 200);
  // Both sides of the frame doubled, so the result doubles under every policy listed.
  expect([node.width, node.height]).toEqual([width * 2, height * 2]);
  frame.destroy();
});
