import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { configDocument } from '../../../../server/content';
import { enrich, testPlayer, testServer } from '../../../../server/testing';
import { EventCenter } from '../../../base/EventCenter';
import type { CommonTipView } from '../../../common/CommonTipView';
import { initCfgs } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData, resetGameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import { stage } from '../../../engine';
import { Http } from '../../../manager/network/Http';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { t } from '../../../module/i18n/i18n';
import { registerPrefabs } from '../../../prefabs';
import type { DarkSkillView } from './DarkSkillView';
import type { DarkView } from './DarkView';
import { listOf } from './troop';

registerPrefabs();
const views = ViewManager._ins;
const PATIENCE_MS = 20_000;
const { path } = ServerMsg;
const heroes = [401, 101, 102, 201, 301, 302, 303];
let player: ReturnType<typeof testPlayer>;

beforeEach(() => {
  const game = testServer();
  enrich(testPlayer(game).account);
  player = testPlayer(game);
  initCfgs(configDocument);
  ServerMsg.path = 'http://localhost';
  Http.transport = (address, init) => game.transport(address, init as never);
  vi.spyOn(Toast, 'show').mockImplementation(() => undefined);
  DataProxy.fillFromLogin(player.login);
});

afterEach(() => {
  views.destroyAllView();
  stage.step(0);
  Http._ins.clearSerialize();
  resetGameData();
  ServerMsg.path = path;
  vi.restoreAllMocks();
});

async function until(holds: () => unknown): Promise<void> {
  const deadline = performance.now() + PATIENCE_MS;
  while (!holds()) {
    if (performance.now() > deadline) throw new Error('Nothing came of it');
    stage.step(0.05);
    await new Promise((resolve) => setImmediate(resolve));
  }
}

async function open<View>(type: string): Promise<View> {
  views.showView(type);
  await until(() => views.getViewComponent(type));
  return views.getViewComponent(type) as unknown as View;
}

async function openHub(): Promise<DarkView> {
  GameData.DarkData = player.ask(ServerMsg.dark_show);
  return open(ViewType.DarkView);
}

const tap = (uuid: number) => EventCenter.dispatchEvent(EventConst.FIGHT_CHANGE_HERO, { uuid, changeType: 1 });

it('reads a troop slot for slot and drops what lies beyond the open ones', () => {
  const troop = { 1: [1, 2, 3, 4, 5], 2: [6, 7, 8, 0, 0], 3: [0, 0, 0, 0, 0] };
  expect(listOf(troop, 7)).toEqual([1, 2, 3, 4, 5, 6, 7, 0, 0, 0]);
});

it('sends only a whole troop, and offers the later start that the player has earned', async () => {
  player.account.dark.score = 60;
  const hub = await openHub();
  hub.onClickBtnStart();
  for (const id of heroes.slice(0, 4)) tap(id);
  hub.setup.onClickStart();
  expect(Toast.show).toHaveBeenLastCalledWith(t('UI_FUNCTION_107'));
  // A seat that was left is the first to be taken again; a sixth hero finds none.
  tap(101);
  for (const id of heroes.slice(4)) tap(id);
  hub.setup.onClickStart();
  await until(() => views.getViewComponent(ViewType.CommonTipView));
  expect(player.account.dark.troop[1]).toEqual([401, 301, 102, 201, 302]);
  const tip = views.getViewComponent(ViewType.CommonTipView) as unknown as CommonTipView;
  expect(tip.data!.des).toBe(t('UI_FUNCTION_137', 26));
}, 30_000);

it('opens a place on the bench as soon as the quartermaster has one', async () => {
  const hub = await openHub();
  const openPlaces = () => hub.strip._items.filter(({ data }) => data.isOpen).length;
  expect(openPlaces()).toBe(5);
  DataProxy.updateData(player.ask(ServerMsg.dark_upgrade, 'type=1'));
  EventCenter.dispatchEvent(EventConst.UPDATE_DARK_COMMANDER);
  expect(openPlaces()).toBe(6);
}, 30_000);

it('lends a battle skill only to who has earned it', async () => {
  await openHub();
  const view = await open<DarkSkillView>(ViewType.DarkSkillView);
  const pick = (place: number) => view.list._items[place]!.data.pick();
  pick(5);
  view.onClickBtnChangeSkill();
  expect(Toast.show).toHaveBeenLastCalledWith(t('LEADER_RANK_40'));
  const [first, second] = configDocument.darkSkillTypes!;
  GameData.DarkData.dark.kill = second!.skillUnlock;
  player.account.dark.kill = second!.skillUnlock;
  expect(player.account.dark.skill).toBe(first!.skillId);
  pick(1);
  view.onClickBtnChangeSkill();
  await until(() => player.account.dark.skill === second!.skillId);
  await until(() => !views.isShow(ViewType.DarkSkillView));
}, 30_000);
