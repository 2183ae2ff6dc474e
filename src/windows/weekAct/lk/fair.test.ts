/*
 * Plays the fair's windows against a game server inside the test, with emphasis on answers that
 * get lost. Before each test the clock is turned to the first day of a fair, the account is
 * enriched and the player enters. The tests then change the account or set a mood for one request,
 * press the windows' own handlers and wait until the state shows the result.
 */
import { beforeEach, expect, it } from 'vitest';
import { runOf } from '../../../../server/rules/events';
import { enrich } from '../../../../server/testing';
import { EventCenter } from '../../../base/EventCenter';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import { byMethod, ServerMsg } from '../../../data/ServerMsg';
import { stage } from '../../../engine';
import { ask } from '../../../manager/act';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType, type WindowPath } from '../../../manager/ViewType';
import { open, opened, playEachTest, until } from '../../testKit';
import { starsOf } from './exchange';
import { guestHeroes } from './fair';
import { LKBPTaskItem } from './LKBPTaskView';

const DAY_MS = 86_400_000;
const play = playEachTest();
/**
 * A window that exists but is not active counts as closed.
 */
const isOpen = (type: WindowPath) => !!ViewManager._ins.getView(type)?.active;

/**
 * Sends one request and hands back its answer. The wait ends only with a truthy answer, so it does
 * not suit requests whose answer is lost.
 */
async function answerOf(path: string): Promise<any> {
  let told: any;
  const done = (answer: any) => {
    told = answer;
  };
  ask({ ...byMethod(path as never), done });
  await until(() => told);
  return told;
}

beforeEach(async () => {
  const { clock } = play.game;
  // The start day of the test clock is not fixed, so it moves on day by day until the run of the
  // fair is at day 1.
  while (runOf('linkage', clock.now).day !== 1) clock.turn(DAY_MS);
  enrich(play.player.account);
  play.enter();
  await answerOf(ServerMsg.linkage_show);
});

const diamonds = () => DataProxy.getResourceCnt(ResourceType.Diamond);
/** Opens the guidebook, and the question for the points that its level lacks. */
async function askForPoints() {
  const { passport } = await answerOf(ServerMsg.linkage_pass_show);
  const book = await open(ViewType.LKBPView, { passport: { ...passport, show: 0 } });
  // The second entry of the guidebook is used, whose level still lacks points.
  book.list.listData[1]!.buyPoints();
  return opened(ViewType.CommonTipView);
}

it('asks for the points of the next level once those of this one are bought', async () => {
  // Written to the account before the guidebook is asked for, so that its answer already holds the
  // 70 points.
  play.player.account.events.linkage.pass.points = 70;
  const question = await askForPoints();
  expect(question.data.des).toContain('60');
  const before = diamonds();
  question.onClickBtnSure();
  await until(() => diamonds() === before - 60);
  // The same window stays open and changes its text from the price of 60 to the next level's 200.
  await until(() => question.data.des.includes('200'));
  expect(isOpen(ViewType.CommonTipView)).toBe(true);
});

it('takes the question back when no answer comes, and when another round begins', async () => {
  play.moods[ServerMsg.linkage_buy_score] = 'mute';
  const before = diamonds();
  (await askForPoints()).onClickBtnSure();
  await until(() => !isOpen(ViewType.CommonTipView));

  // The guidebook is opened afresh with a new question. Nobody confirms this one, so the 200
  // diamonds that go missing next belong to the purchase that got no answer.
  ViewManager._ins.destroyView(ViewType.LKBPView);
  await askForPoints();
  // The line is well again.
  await until(() => diamonds() === before - 200);
  // Two weeks on, another round is running; the event tells the open windows so.
  play.game.clock.turn(14 * DAY_MS);
  EventCenter.dispatchEvent(EventConst.EVENTS_RENEWED);
  await until(() => !isOpen(ViewType.CommonTipView));
});

it('offers a claimed task of the guidebook no more', async () => {
  const book = await open(ViewType.LKBPTaskView, await answerOf(ServerMsg.linkage_task_show));
  const [first] = book.list.node.getComponentsInChildren(LKBPTaskItem);
  // Remembered before the tap, because the task is looked up by its id afterwards and may stand
  // elsewhere in the list.
  const { taskId } = first!.data;
  first!.onClickBtnItem();
  await until(() => book.list.listData.some((task) => task.taskId === taskId && task.got));
});

it('shows exchanged stars although the answer got lost, and does not offer them again', async () => {
  const [one, other] = [303, 301];
  // Changed on the account first; entering again brings the nine stars to the client, where
  // starsOf reads them.
  play.player.account.heroes.find(({ uuid }) => uuid === one)!.s = 9;
  play.enter();
  const before = [starsOf(one), starsOf(other)];
  const hall = await open(ViewType.HeroExchangeView, { valid: 1000 });
  EventCenter.dispatchEvent(EventConst.EXCHANGE_HERO_OVER, { heroId: one, isLeft: true });
  EventCenter.dispatchEvent(EventConst.EXCHANGE_HERO_OVER, { heroId: other, isLeft: false });
  play.moods[ServerMsg.hero_exchange] = 'cut';
  hall.onClickChange();
  (await opened(ViewType.HeroExchangeTipView)).onClickSure();
  await opened(ViewType.HeroExchangeEndView);
  // The heroes are named in reverse order here, so equality with the earlier pair means that their
  // stars have changed places.
  expect([starsOf(other), starsOf(one)]).toEqual(before);
  expect(hall.offer.active).toBe(false);
});

it('puts a piece into the puzzle although the answer got lost', async () => {
  GameData.lkPuzzleData = (await answerOf(ServerMsg.linkage_jigsaw_show)).linkageJigsaw;
  const board = await open(ViewType.LKPuzzleView, { timeNum: 1 });
  play.moods[ServerMsg.linkage_jigsaw_open] = 'cut';
  board.bags._data[0]!.onUse(ResourceType.BlueBag);
  await until(() => board.foundLab.text === '1/25');
  // The flag has to be released after a lost answer as well, or the board would still count as
  // opening a bag.
  expect(board._isInOpenBag).toBe(false);
});

it('does not sell the same piece twice when the first answer got lost', async () => {
  GameData.lkPuzzleData = (await answerOf(ServerMsg.linkage_jigsaw_show)).linkageJigsaw;
  const board = await open(ViewType.LKPuzzleView, { timeNum: 1 });
  play.moods[ServerMsg.linkage_jigsaw_open] = 'cut';
  // Here the piece comes from the exchange window instead of a bag. That window must close and the
  // count must stand at one, though the answer is cut off.
  (await open(ViewType.LKPuzzleTransView, { id: 7, star: 2, timeNum: 1 })).onClickUse();
  await until(() => !isOpen(ViewType.LKPuzzleTransView));
  await until(() => board.foundLab.text === '1/25');
});

it('lets nobody in the hall talk over another', async () => {
  await answerOf(ServerMsg.linkage_challenge_show);
  const { walkers } = await open(ViewType.LKBossView);
  walkers.show(guestHeroes());
  let pairs = 0;
  // 1200 steps of 0.05 seconds cover a minute of talk, stepped by hand and without waiting.
  for (let frame = 0; frame < 1200; frame++) {
    stage.step(0.05);
    const tips = walkers.speech.children.filter(({ active }) => active).sort((a, b) => a.x - b.x);
    // x is measured from the middle of the stage, so the whole bubble has to lie within half its
    // width on either side.
    for (const tip of tips) expect(Math.abs(tip.x) + tip.width / 2).toBeLessThanOrEqual(stage.width / 2);
    const [left, right] = tips;
    if (!left || !right) continue;
    pairs++;
    // Two bubbles stay apart when their centres are farther from each other than half of both
    // widths together.
    expect(right.x - left.x).toBeGreaterThan((left.width + right.width) / 2);
  }
  // Without a moment when two speak at once, the check above would have passed without testing
  // anything.
  expect(pairs).toBeGreaterThan(0);
});
