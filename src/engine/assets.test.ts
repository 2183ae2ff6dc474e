/*
 * Checks two points of timing on the shared `assets` object: a picture asked for early waits for
 * the index, and one loaded picture makes its sheet's others available synchronously. The second
 * test puts index and host back.
 */
import { TextureSource } from 'pixi.js';
import { expect, it, vi } from 'vitest';
import { assets } from './assets';

it('takes no picture for missing before the index is there', async () => {
  const warn = vi.spyOn(assets, 'warnOnce').mockImplementation(() => undefined);
  assets.expectIndex();
  const asked = assets.picture('images/early');
  // The timer fires after the pending promise steps, so a premature warning would show by now.
  await new Promise((resolve) => setTimeout(resolve));
  expect(warn).not.toHaveBeenCalled();
  assets.useIndex(assets.index);
  await asked;
  expect(warn).toHaveBeenCalledOnce();
});

it('has the other pictures of a sheet at once when the first has brought it', async () => {
  const source = new TextureSource({ width: 8, height: 8 });
  const host = assets.host;
  assets.host = { sheet: async () => source } as never;
  const before = assets.index;
  assets.useIndex({
    ...before,
    atlases: [{ file: 'digits', scale: 1 }],
    images: { one: [0, 0, 0, 4, 8], two: [0, 4, 0, 4, 8] },
  } as never);
  expect(assets.pictureNow('two')).toBeNull();
  await assets.picture('one');
  expect(assets.pictureNow('two')?.source).toBe(source);
  assets.useIndex(before);
  assets.host = host;
});
