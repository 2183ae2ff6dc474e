import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { configDocument } from '../../../server/content';
import { enrich, testPlayer, testServer } from '../../../server/testing';
import { FootTab } from '../../common/FootTab';
import { ERotationBannerType as Event, newestEvent, shownEvents } from '../../data/calendar';
import { initCfgs } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { GameData, resetGameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { instantiate, stage } from '../../engine';
import { Http } from '../../manager/network/Http';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { registerPrefabs } from '../../prefabs';
import { EventBanner } from './EventBanner';
import { openEvent } from './events';
import type { RotateActivityView } from './RotateActivityView';
import { RotationBanner } from './RotationBanner';

registerPrefabs();
const views = ViewManager._ins;
const PATIENCE_MS = 20_000;
const { path } = ServerMsg;
let asked: string[];
/** A path whose requests the server refuses for now. */
let refused = '';

beforeEach(() => {
  const game = testServer();
  const player = testPlayer(game);
  enrich(player.account);
  initCfgs(structuredClone(configDocument));
  asked = [];
  refused = '';
  ServerMsg.path = 'http://localhost';
  Http.transport = async (address, init) => {
    const { pathname } = new URL(address);
    asked.push(pathname);
    if (pathname === refused) return JSON.stringify({ errcode: 40001, errmsg: 'no', data: null });
    return game.transport(address, init as never);
  };
  vi.spyOn(Toast, 'show').mockImplementation(() => undefined);
  DataProxy.fillFromLogin(testPlayer(game).login);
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
    if (performance.now() > deadline) throw new Error(`Nothing came of it; asked: ${asked.join(', ')}`);
    stage.step(0.05);
    await new Promise((resolve) => setImmediate(resolve));
  }
}

const view = () => views.getViewComponent<RotateActivityView>(ViewType.RotateActivityView);
const shownPages = () => view()!.body.children.flatMap(({ name, active }) => (active ? name : []));
const count = (address: string) => asked.filter((one) => one === address).length;

const onlyStandingEvents = () =>
  Object.assign(GameData, { LimitRecruitData: { valid: 0 }, linkageData: {}, DEggData: {}, SpringData: null });

it('lists what runs, and greets with the newest', () => {
  const cases: [change: () => void, shown: boolean, newest: Event | null][] = [
    [() => undefined, true, Event.NewPlayerAct],
    [() => Object.assign(GameData.NewbieData, { newbieCreate: GameData.WeekActData.create }), true, Event.WeekAct],
    [() => Object.assign(GameData.WeekActData, { open: 0 }), true, Event.NewPlayerAct],
    [() => Object.assign(GameData.NewbieData, { valid: 0 }), false, null],
  ];
  onlyStandingEvents();
  for (const [change, shown, newest] of cases) {
    change();
    expect([shownEvents().includes(Event.NewPlayerAct), newestEvent()]).toEqual([shown, newest]);
  }
  expect(shownEvents()).toEqual([Event.WeekAct, Event.Thos]);
});

it(
  'asks for a page once, shows one at a time, and closes when the first cannot be had',
  async () => {
    openEvent(Event.NewPlayerAct);
    await until(() => view()?.node.opacity === 255 && count(ServerMsg.thousands_show));
    expect(shownPages()).toEqual(['NewPlayerActView']);
    await until(() => view()!.body.children.length > 2);
    const tabs = view()!.tabs.node.getComponentsInChildren(FootTab);
    tabs[0]!.node.parent!.requireComponent(ComButton).click();
    await until(() => shownPages()[0] === 'WeekActView');
    expect([shownPages().length, count(ServerMsg.week_act_show)]).toEqual([1, 1]);

    views.destroyView(ViewType.RotateActivityView);
    refused = ServerMsg.week_act_show;
    openEvent(Event.WeekAct);
    await until(() => count(ServerMsg.week_act_show) > 1 && !view());
    expect(Toast.show).toHaveBeenCalled();
  },
  PATIENCE_MS,
);

it('turns from banner to banner, from the first that waits for the player on', () => {
  onlyStandingEvents();
  Object.assign(GameData.WeekActData, { dot: 0, buyDot: 0 });
  const carousel = instantiate(RotationBanner);
  stage.root.addChild(carousel.node);
  carousel.initBanner();
  const types = () => carousel.view.pages.map((page) => page.getComponent(EventBanner)!.type);
  const first = types().indexOf(Event.NewPlayerAct);
  expect(carousel.view.page).toBe(first);
  for (let i = 0; i < 6 * 10; i++) stage.step(0.1);
  expect(carousel.view.page).toBe((first + 1) % types().length);
  carousel.initBanner(Event.Thos);
  expect(types()[carousel.view.page]).toBe(Event.Thos);
  carousel.node.destroy();
});
