import { expect, it, vi } from 'vitest';
import { assets } from './assets';

it('takes no picture for missing before the index is there', async () => {
  const warn = vi.spyOn(assets, 'warnOnce').mockImplementation(() => undefined);
  assets.expectIndex();
  const asked = assets.picture('images/early');
  await new Promise((resolve) => setTimeout(resolve));
  expect(warn).not.toHaveBeenCalled();
  assets.useIndex(assets.index);
  await asked;
  expect(warn).toHaveBeenCalledOnce();
});
