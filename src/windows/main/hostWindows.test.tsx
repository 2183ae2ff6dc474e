/*
 * Tests windows that lean on the host, along with the survey and the club's progress bar. Where a
 * test needs the host, it sets `host.api` to a small fake with just the calls in question, and
 * time passes only as far as the stage is stepped by hand. `play` gives access to the messages
 * sent and to the player's state behind them. The flags and the host are put back after each test,
 * so that none depends on another.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { GameData } from '../../data/GameData';
import { GotoType } from '../../data/GameEnum';
import { Global, I18Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import { stage } from '../../engine';
import { host, type PageBox } from '../../manager/host';
import { gotoView } from '../../manager/jumps';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { open, opened, playEachTest, until } from '../testKit';
import { clubProgress } from './GameClubView';

const play = playEachTest();
/**
 * A shallow copy is enough, because the tests replace whole values such as `isWX`.
 */
const before = { ...Global };

afterEach(() => {
  // Written back into the same object, since other modules hold a reference to it.
  Object.assign(Global, before);
  host.api = {};
});

it('gives the gift for a shortcut once there is one, and only once', async () => {
  // Keeps the window's callback, so the test decides when the host answers.
  const shortcuts: ((exists: boolean) => void)[] = [];
  host.api = { checkShortcut: (tell) => shortcuts.push(tell), addShortcut: (done) => done() };
  const view = await open(ViewType.AddToSceneView);
  shortcuts[0]!(false);
  expect([view.btnGo.active, view.btnGet.node.active]).toEqual([true, false]);
  view.onClickGo();
  expect([view.btnGo.active, view.btnGet.interactable]).toEqual([false, true]);
  view.onClickGet();
  await until(() => GameData.PlayerData.desktop);
  await until(() => !view.btnGet.interactable);
  // The second tap must send nothing: the list below still holds a single message.
  view.onClickGet();
  expect(play.asked).toEqual([ServerMsg.douyin_desktop]);
});

it('tells how the daily gift is earned to players who came another way', async () => {
  const view = await open(ViewType.AddDailyView);
  view.onClickGet();
  // Without the flag, a tap brings a toast and no message.
  expect([play.asked, vi.mocked(Toast.show).mock.calls.length]).toEqual([[], 1]);
  Global.isTTDesktopLogin = true;
  view.onClickGet();
  await until(() => GameData.PlayerData.dayDesk);
});

it('records until the host stops, and goes back to rest when it cannot begin', async () => {
  let stop = (): void => undefined;
  let fail = (): void => undefined;
  host.api = {
    startRecord(onStop, onFail) {
      stop = onStop;
      fail = onFail;
    },
    // Ends the recording through the callback handed over at the start.
    stopRecord: () => stop(),
  };
  const view = await open(ViewType.RecordTTView);
  const tap = () => view.recordNode.emit('touchend');
  tap();
  // 61 steps of 0.05 make 3.05 seconds, a little past the edge, so that rounding can't leave the
  // clock at 2.
  for (let i = 0; i < 61; i++) stage.step(0.05);
  expect(view.timeLab.text).toBe('00:00:03');
  fail();
  expect([view.timeLab.text, vi.mocked(Toast.show).mock.calls.length]).toEqual(['', 1]);
  // The first tap begins again after the failure; the second stops, which opens the window for
  // sharing.
  tap();
  tap();
  await until(
    () => ViewManager._ins.isShow(ViewType.RecordShareView) && ViewManager._ins.getView(ViewType.RecordShareView),
  );
});

it('keeps the recorder over everything, and takes it for no window', async () => {
  await open(ViewType.RecordTTView);
  expect(ViewManager._ins.isHasViewShow()).toBe(false);
  await new Promise<void>((done) => gotoView(GotoType.Hero, done));
  expect(ViewManager._ins.getView(ViewType.RecordTTView)?.active).toBe(true);
});

it('lays the host’s buttons over those that stand still in view, and takes them from under other windows', async () => {
  Global.isWX = true;
  const laid = new Map<string, PageBox>();
  host.api = {
    createGameClubButton: (box, { openlink = 'club' } = {}) => {
      // A button without a link goes under "club". As `destroy` removes the entry, the map holds
      // just the buttons lying there now.
      laid.set(openlink, box);
      return { destroy: () => laid.delete(openlink) };
    },
  };
  const links = Array.from({ length: 8 }, (_, i) => `post${i}`);
  const post = { title: '', author: '', banner: '' };
  Object.assign(GameData.GameClubInfo, { postInfo: links.map((link, order) => ({ ...post, link, order })) });
  for (const task of Object.values(GameData.GameClubInfo.taskInfo)) task.got = 1;
  // Half a second covers several looks of the club button, which come every 0.1 seconds. It needs
  // two looks with the same box before it lays the host's button.
  const wait = () => {
    for (let i = 0; i < 10; i++) stage.step(0.05);
    return [...laid.keys()].sort();
  };
  const view = await open(ViewType.GameClubView);
  view.tabs.onPick!(1);
  wait();
  expect(wait()).toEqual(['club', 'post0', 'post1', 'post2']);
  const { y } = view.hotList.getOffsetOfIndex(4);
  view.hotList.scrollView.scrollTo({ x: 0, y });
  // Just over one look: it finds the rows moved and lifts their buttons, but can't yet know that
  // they stand still. The button outside the list hasn't moved and stays.
  stage.step(0.11);
  expect([...laid.keys()]).toEqual(['club']);
  expect(wait()).toEqual(['club', 'post4', 'post5', 'post6']);
  ViewManager._ins.showView(ViewType.AddDailyView);
  await opened(ViewType.AddDailyView);
  // The buttons still stand where they were, but their window is no longer the last one, so all
  // are lifted.
  expect(wait()).toEqual([]);
});

it('plays a survey to its end, sending answers as the server counts them', async () => {
  // Must be there before the window opens, as its `onOpen` only reads the data.
  I18Global.vornHouseData = play.player.ask(ServerMsg.vorn_house_show);
  const { question } = await open(ViewType.VornHouseView);
  const state = () => I18Global.vornHouseData!.question;
  question.onClickBtnStartQues();
  await until(() => state().status === 2);
  // Nothing is picked yet, so this ends in the toast and sends no answer.
  question.onClickBtnNextQuestion();
  expect(Toast.show).toHaveBeenCalledOnce();
  // One entry for each question, with places counted from 0; the empty one stands for the question
  // that wants text. Tapping 2 before 0 checks the sorting: it must arrive as "1_3".
  const picks = [[1], [2, 0], [0], []];
  for (const [i, places] of picks.entries()) {
    // The next question must have arrived first, or the draw that follows it would empty the new
    // picks. Its number counts from 1, hence i + 1.
    await until(() => state().questionInfo?.nextQuestionId === i + 1);
    for (const place of places) question.choices._items[place]!.data.pick(place);
    if (places.length === 0) question.ansEdit.text = 'a & b = c';
    question.onClickBtnNextQuestion();
  }
  await until(() => state().status === 3);
  // The messages are compared as sent, still encoded. The text holds "&" and "=" to show that they
  // don't break the body apart.
  expect(play.asked.filter((line) => line.includes('answer=')).map((line) => line.split('answer=')[1])).toEqual([
    '2',
    '1_3',
    '1',
    encodeURIComponent('a & b = c'),
  ]);
  // On the other side the text is back to what was typed.
  expect(play.player.account.community.answers!.at(-1)).toBe('a & b = c');
  question.onClickBtnQuestionRewards();
  // Claiming closes the section, and its tab goes with it.
  await until(() => !state().unlock);
});

it('gives every chest of the club its own stretch of the bar', () => {
  // Three chests get a third of the bar each, however far apart their scores. 50 is half of the
  // first stretch, so 0.167; 200 lies midway between 100 and 300, so 0.333 + 0.167 = 0.5; 900 is
  // past the last and stays at 1.
  const rows = [100, 300, 600];
  expect([0, 50, 100, 200, 600, 900].map((score) => Number(clubProgress(score, rows).toFixed(3)))).toEqual([
    0, 0.167, 0.333, 0.5, 1, 1,
  ]);
});
