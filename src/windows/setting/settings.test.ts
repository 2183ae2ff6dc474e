import { afterEach, expect, it, vi } from 'vitest';
import { Global } from '../../data/Global';
import { storage } from '../../engine';
import { host } from '../../manager/host';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { i18n, t } from '../../module/i18n/i18n';
import { open, opened, playEachTest, until } from '../testKit';

playEachTest();
/**
 * A shallow copy: replaced fields come back after a test, but a key that a test adds to `Global`
 * would stay.
 */
const before = { ...Global };
const { api } = host;
afterEach(async () => {
  Object.assign(Global, before);
  vi.unstubAllGlobals();
  host.api = api;
  await i18n.init('zh');
});

const choose = (window: any, language: string) =>
  window.list.items.find((item: any) => item.getComponent('SettingLangItem').data.type === language);

it('keeps the host’s own button away from every window that it opens', async () => {
  Global.isWX = true;
  // Counts the buttons that exist right now: creating one adds 1 and `destroy` takes 1 away, so
  // one left behind shows as 1 where 0 is expected.
  let buttons = 0;
  host.api = {
    createUserInfoButton() {
      buttons++;
      return { destroy: () => buttons-- };
    },
  };
  const view = await open(ViewType.SettingView);
  await until(() => buttons === 1);
  view.onClickBtnLanguage();
  const languages = await opened(ViewType.SettingLaguageView);
  expect(buttons).toBe(0);
  choose(languages, 'en').getComponent('SettingLangItem').onClickItem();
  await until(() => view.serverLab.text.startsWith('War Zone'));
  expect([buttons, storage.get('language')]).toEqual([0, 'en']);
  languages.onClickClose();
  await until(() => buttons === 1);
  ViewManager._ins.destroyView(ViewType.SettingView);
  expect(buttons).toBe(0);
});

it('stays in its language when another one does not load, and says so', async () => {
  const languages = await open(ViewType.SettingLaguageView);
  const { init } = i18n;
  i18n.init = () => Promise.reject(new Error('offline'));
  await choose(languages, 'tw').getComponent('SettingLangItem').onClickItem();
  // Put back before the checks, because the clean-up after the test loads 'zh' through `init`
  // again.
  i18n.init = init;
  expect(Toast.show).toHaveBeenCalledWith(t('ERROR_2'));
  expect([Global.language, i18n.i18nLanguage]).toEqual(['zh', 'zh']);
});
