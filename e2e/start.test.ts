import { expect, it } from 'vitest';
import { openGame } from './game';
import { Player } from './player';

/** What breaks, one after the other, on the way to the first screen: each is there when it is asked for again. */
const LOST = null;
/** Neither arrives nor fails. */
const STALLED = undefined;
const mishaps: [file: RegExp, answer: string | null | undefined][] = [
  [/\/assets\/libraries-/, LOST],
  [/\/assets\/index-/, STALLED],
  [/\/art\/index\./, LOST],
  [/\/basic\/login/, '<html>'],
  [/\/config\//, 'null'],
  [/\/config\//, '{"hero":7}'],
  [/\/assets\/Cg1View-/, LOST],
  [/\/assets\/Cg1View-/, STALLED],
];
const fonts = /\.woff2/;

it('offers every step of the start again', async () => {
  const left = [...mishaps];
  /** What broke since the player has last tried again. */
  const broken = new Set<unknown>();
  const game = await openGame('', {
    prepare: (page) =>
      page.route('**/*', (route) => {
        const url = route.request().url();
        const next = left.find(([file]) => file.test(url));
        if (!next) return fonts.test(url) ? undefined : route.continue();
        broken.add(next);
        if (next[1] === STALLED) return;
        return next[1] === LOST ? route.abort() : route.fulfill({ body: next[1] });
      }),
  });
  const player = new Player(game.page);
  const retry = async () => {
    left.shift();
    await game.page.mouse.click(195, 640);
  };
  try {
    // Before the game can draw, the page itself says what is wrong.
    for (let i = 0; i < 3; i++) {
      await game.page.getByText('Tap to try again').waitFor({ timeout: 60_000 });
      await retry();
    }
    while (left.length > 0) {
      await player.play(() => broken.has(left[0]), 'Try again');
      await player.play(() => player.sees('Try again'));
      left.shift();
      broken.clear();
    }
    await player.play(() => player.sees('images/comic/caption'), 'Try again');
    expect(game.accounts()).toHaveLength(1);
  } catch (error) {
    await game.page.screenshot({ path: '.cache/start.png' });
    throw error;
  } finally {
    await game.close();
  }
}, 300_000);

it('says in words that it cannot draw', async () => {
  const game = await openGame('', {
    prepare: (page) => page.addInitScript('HTMLCanvasElement.prototype.getContext = () => null'),
  });
  try {
    await game.page.getByText('WebGL').waitFor();
  } finally {
    await game.close();
  }
});
