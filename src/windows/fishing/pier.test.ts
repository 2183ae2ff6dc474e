import { afterEach, expect, it } from 'vitest';
import { DataCfg } from '../../data/DataCfg';
import { GotoType } from '../../data/GameEnum';
import { Global } from '../../data/Global';
import { gotoView } from '../../manager/jumps';
import { Toast } from '../../manager/Toast';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { opened, playEachTest, until } from '../testKit';

const play = playEachTest();
const times = (path: string) => play.asked.filter((request) => request.startsWith(path)).length;

afterEach(() => {
  Global.isAutoFishing = false;
});

/** Comes to the pier while automatic fishing runs, and waits for its end. */
async function fishAlone(bread: number, rules: { quality: number; quaCheck: number }): Promise<void> {
  const { fishing, stock } = play.player.account;
  fishing.done.caught = DataCfg.constConfig.fishingNum;
  fishing.auto = { higherCheck: 0, newCheck: 0, orderCheck: 0, ...rules };
  stock.bread = bread;
  play.enter();
  Global.isAutoFishing = true;
  gotoView(GotoType.Fishing);
  await opened(ViewType.FishingView);
  await until(() => !Global.isAutoFishing);
}

it('casts and sells until the bread is gone', async () => {
  await fishAlone(4, { quality: 5, quaCheck: 0 });
  const { fishing, stock } = play.player.account;
  expect(stock.bread ?? 0).toBe(0);
  expect(fishing.line).toBeNull();
  expect(times('/smithy/forge-equip')).toBeGreaterThanOrEqual(4);
  expect(times('/smithy/sale-curr-equip')).toBe(fishing.done.caught! - DataCfg.constConfig.fishingNum);
  expect(Toast.show).toHaveBeenCalledWith(t('DIAOYU_153'));
});

it('leaves a catch that is good enough to the player', async () => {
  await fishAlone(30, { quality: 1, quaCheck: 1 });
  expect(play.player.account.fishing.line?.uuid).toBeGreaterThan(0);
  expect(times('/smithy/sale-curr-equip')).toBe(0);
});
