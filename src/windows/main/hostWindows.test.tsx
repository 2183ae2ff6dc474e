import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { configDocument } from '../../../server/content';
import { testPlayer, testServer } from '../../../server/testing';
import { initCfgs } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { GameData, resetGameData } from '../../data/GameData';
import { Global, I18Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import { stage } from '../../engine';
import { host } from '../../manager/host';
import { Http } from '../../manager/network/Http';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { registerPrefabs } from '../../prefabs';
import type { AddDailyView } from './AddDailyView';
import type { AddToSceneView } from './AddToSceneView';
import { clubProgress } from './GameClubView';
import type { RecordTTView } from './RecordTTView';
import type { VornHouseView } from './VornHouseView';

registerPrefabs();
const views = ViewManager._ins;
const PATIENCE_MS = 20_000;
const { path } = ServerMsg;
const before = { ...Global };
const toast = vi.spyOn(Toast, 'show').mockImplementation(() => undefined);
let player: ReturnType<typeof testPlayer>;
let asked: string[];

beforeEach(() => {
  const game = testServer();
  player = testPlayer(game);
  initCfgs(structuredClone(configDocument));
  asked = [];
  toast.mockClear();
  ServerMsg.path = 'http://localhost';
  Http.transport = async (address, init) => {
    asked.push(`${new URL(address).pathname} ${String(init.body ?? '').replace(/&?time=\d+/, '')}`.trim());
    return game.transport(address, init as never);
  };
  DataProxy.fillFromLogin(player.login);
});

afterEach(() => {
  views.destroyAllView();
  stage.step(0);
  Http._ins.clearSerialize();
  resetGameData();
  Object.assign(Global, before);
  host.api = {};
  ServerMsg.path = path;
});

async function until(holds: () => unknown): Promise<void> {
  const deadline = performance.now() + PATIENCE_MS;
  while (!holds()) {
    if (performance.now() > deadline) throw new Error(`Nothing came of it; asked: ${asked.join(', ')}`);
    stage.step(0.05);
    await new Promise((resolve) => setImmediate(resolve));
  }
}

async function open<View>(type: string, data?: unknown): Promise<View> {
  views.showView(type, { data });
  await until(() => views.getViewComponent(type));
  return views.getViewComponent(type) as View;
}

it(
  'gives the gift for a shortcut once there is one, and only once',
  async () => {
    const shortcuts: ((exists: boolean) => void)[] = [];
    host.api = { checkShortcut: (tell) => shortcuts.push(tell), addShortcut: (done) => done() };
    const view = await open<AddToSceneView>(ViewType.AddToSceneView);
    shortcuts[0]!(false);
    expect([view.btnGo.active, view.btnGet.node.active]).toEqual([true, false]);
    view.onClickGo();
    expect([view.btnGo.active, view.btnGet.interactable]).toEqual([false, true]);
    view.onClickGet();
    await until(() => GameData.PlayerData.desktop);
    await until(() => !view.btnGet.interactable);
    view.onClickGet();
    expect(asked).toEqual([ServerMsg.douyin_desktop]);
  },
  PATIENCE_MS,
);

it(
  'tells how the daily gift is earned to players who came another way',
  async () => {
    const view = await open<AddDailyView>(ViewType.AddDailyView);
    view.onClickGet();
    expect([asked, toast.mock.calls.length]).toEqual([[], 1]);
    Global.isTTDesktopLogin = true;
    view.onClickGet();
    await until(() => GameData.PlayerData.dayDesk);
  },
  PATIENCE_MS,
);

it(
  'records until the host stops, and goes back to rest when it cannot begin',
  async () => {
    let stop = (): void => undefined;
    let fail = (): void => undefined;
    host.api = {
      startRecord(onStop, onFail) {
        stop = onStop;
        fail = onFail;
      },
      stopRecord: () => stop(),
    };
    const view = await open<RecordTTView>(ViewType.RecordTTView);
    const tap = () => view.recordNode.emit('touchend');
    tap();
    for (let i = 0; i < 61; i++) stage.step(0.05);
    expect(view.timeLab.text).toBe('00:00:03');
    fail();
    expect([view.timeLab.text, toast.mock.calls.length]).toEqual(['', 1]);
    tap();
    tap();
    await until(() => views.isShow(ViewType.RecordShareView) && views.getView(ViewType.RecordShareView));
  },
  PATIENCE_MS,
);

it(
  'plays a survey to its end, sending answers as the server counts them',
  async () => {
    I18Global.vornHouseData = player.ask(ServerMsg.vorn_house_show);
    const { question } = await open<VornHouseView>(ViewType.VornHouseView);
    const state = () => I18Global.vornHouseData!.question;
    question.onClickBtnStartQues();
    await until(() => state().status === 2);
    question.onClickBtnNextQuestion();
    expect(toast).toHaveBeenCalledOnce();
    const picks = [[1], [2, 0], [0], []];
    for (const [i, places] of picks.entries()) {
      await until(() => state().questionInfo?.nextQuestionId === i + 1);
      for (const place of places) question.choices._items[place]!.data.pick(place);
      if (places.length === 0) question.ansEdit.text = 'a & b = c';
      question.onClickBtnNextQuestion();
    }
    await until(() => state().status === 3);
    expect(asked.filter((line) => line.includes('answer=')).map((line) => line.split('answer=')[1])).toEqual([
      '2',
      '1_3',
      '1',
      encodeURIComponent('a & b = c'),
    ]);
    expect(player.account.community.answers!.at(-1)).toBe('a & b = c');
    question.onClickBtnQuestionRewards();
    await until(() => !state().unlock);
  },
  PATIENCE_MS,
);

it('gives every chest of the club its own stretch of the bar', () => {
  const rows = [100, 300, 600];
  expect([0, 50, 100, 200, 600, 900].map((score) => Number(clubProgress(score, rows).toFixed(3)))).toEqual([
    0, 0.167, 0.333, 0.5, 1, 1,
  ]);
});
