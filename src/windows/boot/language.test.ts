/*
 * Checks which language the boot picks: a kept code counts only if the game speaks it, otherwise
 * the device's tag is mapped to a game code.
 */
import { expect, it, vi } from 'vitest';
import { Global } from '../../data/Global';
import { storage } from '../../engine';
import { deviceLanguage } from '../../manager/host';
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

// Script outranks region: 'zh-Hans-TW' gives 'zh', though 'zh-TW' alone gives 'tw'.
it.each([
  ['zh-Hant-HK', 'tw'],
  ['zh-TW', 'tw'],
  ['zh-Hans-TW', 'zh'],
  ['zh_CN', 'zh'],
  ['in', 'id'],
  ['ko-KR', 'kr'],
  ['fr', 'en'],
  ['', 'tw'],
])('a device that reports "%s" speaks "%s"', (reported, code) => {
  expect(deviceLanguage(reported)).toBe(code);
});
