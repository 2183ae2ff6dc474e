/*
 * Plays whole rounds of automatic fishing and then checks the account, the requests sent and the
 * toasts. Global.isAutoFishing is the thread through the tests: it goes up when the fishing
 * starts, and most of them wait for it to fall before they look at the outcome. Changes to the
 * account and its rules are made before play.enter(), while moods and refusals are set afterwards
 * to disturb the running game.
 */
import { afterEach, expect, it } from 'vitest';
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import { GotoType } from '../../data/GameEnum';
import { Global } from '../../data/Global';
import { gotoView } from '../../manager/jumps';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { opened, playEachTest, until } from '../testKit';
import { isCastOut, startAuto, stopAuto } from './angling';
import { hasCatch } from './autoRules';

const play = playEachTest();
/**
 * Compares only the beginning of each request, so whatever follows the path does not matter.
 */
const times = (path: string) => play.asked.filter((request) => request.startsWith(path)).length;

// The flag is global, so a test that breaks off midway would otherwise leave automatic fishing on
// for the next one.
afterEach(() => {
  Global.isAutoFishing = false;
});

/** Comes to the pier while automatic fishing runs, and waits for its end. */
async function fishAlone(bread: number, rules: { quality: number; quaCheck: number }): Promise<void> {
  const { fishing, stock } = play.player.account;
  fishing.done.caught = DataCfg.constConfig.fishingNum;
  // With the other three checks at 0, quality alone can hold a catch back for the player.
  fishing.auto = { higherCheck: 0, newCheck: 0, orderCheck: 0, ...rules };
  stock.bread = bread;
  play.enter();
  // Set before the window opens, which thus finds automatic fishing already running.
  Global.isAutoFishing = true;
  gotoView(GotoType.Fishing);
  await opened(ViewType.FishingView);
  await until(() => !Global.isAutoFishing);
}

it('keeps its dot for a reward that waits there, not for orders that were seen', async () => {
  const dots: unknown[] = [];
  for (const count of [0, 99]) {
    play.player.ask('/smithy/show');
    for (const order of play.player.account.fishing.orders.list) order.count = count;
    gotoView(GotoType.Fishing);
    await opened(ViewType.FishingView);
    dots.push(GameData.FishingData.smithyDot);
    // Without this the second round would not open the window anew with the changed orders.
    ViewManager._ins.destroyView(ViewType.FishingView);
  }
  expect(dots).toEqual([0, 1]);
});

it('casts and sells until the bread is gone', async () => {
  // With quaCheck at 0, checkQuality gives false before it compares anything, so the 5 has no
  // effect here.
  await fishAlone(4, { quality: 5, quaCheck: 0 });
  const { fishing, stock } = play.player.account;
  expect(stock.bread ?? 0).toBe(0);
  expect(fishing.line).toBeNull();
  expect(times('/smithy/forge-equip')).toBeGreaterThanOrEqual(4);
  // The count of catches began at fishingNum, so the difference is what was caught here: four new
  // catches need four sales.
  expect(times('/smithy/sale-curr-equip')).toBe(fishing.done.caught! - DataCfg.constConfig.fishingNum);
  expect(Toast.show).toHaveBeenCalledWith(t('DIAOYU_153'));
});

it('leaves a catch that is good enough to the player', async () => {
  // A catch of quality 3 passes, as 3 >= 1. The 30 bread make sure that the stop comes from the
  // catch and not from an empty stock.
  await fishAlone(30, { quality: 1, quaCheck: 1 });
  expect(play.player.account.fishing.line?.uuid).toBeGreaterThan(0);
  expect(times('/smithy/sale-curr-equip')).toBe(0);
});

it('goes on by itself after a cast by hand, a lost answer and the end of the window', async () => {
  const before = play.player.account;
  before.fishing.done.caught = DataCfg.constConfig.fishingNum;
  before.fishing.auto = { higherCheck: 0, newCheck: 0, orderCheck: 0, quality: 5, quaCheck: 0 };
  before.stock.bread = 6;
  play.enter();
  // Looks the account up at each call instead of relying on the object held in `before`.
  const bread = () => play.player.account.stock.bread ?? 0;
  gotoView(GotoType.Fishing);
  const pier = await opened(ViewType.FishingView);
  pier.onClickBtnForging();
  // The cast that is out is waited for, and its catch is sold although the answer gets lost.
  startAuto();
  play.moods['/smithy/sale-curr-equip'] = 'cut';
  await until(() => times('/smithy/sale-curr-equip') > 0);
  play.moods = {};
  // From 6 down to below 3 takes more than the first cast, which proves that the lost answer did
  // not end the fishing.
  await until(() => bread() < 3);
  // Bread is still left here; that it reaches 0 below shows that the casts go on without the
  // window.
  pier.onClickClose();
  await until(() => !Global.isAutoFishing);
  expect(bread()).toBe(0);
  expect(play.player.account.fishing.line).toBeNull();
  // Each catch was offered once.
  expect(times('/smithy/sale-curr-equip')).toBe(play.player.account.fishing.done.sold);
});

it('ends with a word when one request after the other fails', async () => {
  play.player.account.fishing.done.caught = DataCfg.constConfig.fishingNum;
  play.player.account.stock.bread = 5;
  play.enter();
  play.refused = '/smithy/forge-equip';
  startAuto();
  await until(() => !Global.isAutoFishing);
  expect(times('/smithy/forge-equip')).toBe(5);
  // Another text than the one for missing bread. It has to be the last toast, whatever the single
  // failures showed before.
  expect(Toast.show).toHaveBeenLastCalledWith(t('DY_QYK_22'));
});

it('shows a catch only when it has come up, although automatic fishing was stopped meanwhile', async () => {
  play.player.account.fishing.done.caught = DataCfg.constConfig.fishingNum;
  play.enter();
  gotoView(GotoType.Fishing);
  const pier = await opened(ViewType.FishingView);
  startAuto();
  // hasCatch looks only at the data, which knows the catch while the cast is still out.
  await until(hasCatch);
  stopAuto();
  // The first click comes too early and must open nothing; the same click works once isCastOut()
  // is false.
  pier.onClickBtnForging();
  const isShown = () => ViewManager._ins.isWanted(ViewType.FishingResultView);
  expect(isShown()).toBe(false);
  await until(() => !isCastOut());
  pier.onClickBtnForging();
  await until(isShown);
});
