import { expect, it, vi } from 'vitest';
import { openGame } from './game';

it('logs a newcomer in and shows the way into the story', async () => {
  const game = await openGame();
  try {
    await vi.waitUntil(() => game.accounts().length === 1, { timeout: 40_000, interval: 100 });
    const still = async () => (await game.page.screenshot()).toString('base64');
    const first = await still();
    await vi.waitUntil(async () => (await still()) !== first, { timeout: 20_000, interval: 500 });
    expect(game.errors.filter((text) => !/404/.test(text))).toEqual([]);
  } finally {
    await game.close();
  }
});
