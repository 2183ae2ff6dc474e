/*
 * Checks that a head does not keep asking for pictures that fail to load: over fifty frames the
 * requests stay at two.
 */
import { expect, it, vi } from 'vitest';
import { assets, instantiate, stage } from '../engine';
import { registerPrefabs } from '../prefabs';
import { CommonHead } from './CommonHead';
import { DEFAULT_HEAD, paths } from './picturePaths';

registerPrefabs();

it('a head asks without haste for pictures that cannot be had', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const sheet = vi.fn(async () => {
    // Fails a turn of the event loop later, as a real request would, and not within the call.
    await new Promise((resolve) => setImmediate(resolve));
    throw new Error('404');
  });
  assets.host = { sheet } as never;
  const images = Object.fromEntries([105, DEFAULT_HEAD].map((id) => [paths.getHeadImg(id), [0, 0, 0, 1, 1] as never]));
  assets.useIndex({ ...assets.index, atlases: [{ file: 'heads', scale: 1 }], images });
  const head = instantiate(CommonHead);
  stage.root.addChild(head.node);
  head.init({ headIcon: 105 });
  // Five seconds of stage time; the wait after each step lets pending failures arrive before the
  // next frame.
  for (let i = 0; i < 50; i++) {
    stage.step(0.1);
    await new Promise((resolve) => setImmediate(resolve));
  }
  // His own, and the one in its place.
  expect(sheet).toHaveBeenCalledTimes(2);
});
