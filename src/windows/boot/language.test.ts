import { expect, it, vi } from 'vitest';
import { Global } from '../../data/Global';
import { storage } from '../../engine';
import { chooseLanguage } from './language';

it.each([
  ['tw', 'tw'],
  ['', 'en'],
  ['日本語\n', 'en'],
  ['constructor', 'en'],
])('the device keeps "%s": the game speaks "%s"', async (kept, spoken) => {
  vi.stubGlobal('navigator', { language: 'en-GB' });
  storage.set('language', kept);
  await chooseLanguage();
  expect(Global.language).toBe(spoken);
  vi.unstubAllGlobals();
});
