/*
 * Plays the guides through as a player would, with taps on the real windows and a test server
 * behind them. A test prepares the account, opens the game with `restart` and then alternates
 * between `play`, which reacts to what is on the screen, and `wait`, which moves the game's time
 * on and lets answers arrive. `follow` does this until a guide is over and reports where the hand
 * appeared. The server in `game` is made anew before each test, so no progress is carried over
 * through it.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { configDocument } from '../../../server/content';
import { enrich, testPlayer, testServer } from '../../../server/testing';
import { Const } from '../../data/Const';
import { initCfgs } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { GuideAbyssStep, GuideEventType, GuideFirstStep } from '../../data/guide';
import { ServerMsg } from '../../data/ServerMsg';
import { input, type Node, scenes, stage } from '../../engine';
import { features } from '../../manager/features';
import { Http } from '../../manager/network/Http';
import { reLogin } from '../../manager/network/reLogin';
import { Socket } from '../../manager/network/Socket';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { MAIN_SCENE, ViewType, type WindowPath } from '../../manager/ViewType';
import { registerPrefabs } from '../../prefabs';
import { GuideMapData } from './steps';

registerPrefabs();
const views = ViewManager._ins;
/**
 * Kept so that `afterEach` can put the address back.
 */
const { path } = ServerMsg;
let game: ReturnType<typeof testServer>;

beforeEach(() => {
  game = testServer();
  initCfgs(configDocument);
  ServerMsg.path = 'http://localhost';
  Http.transport = (address, init) => game.transport(address, init as never);
  // A connection over which nothing ever arrives; whatever the tests get from the server comes
  // through `Http`.
  Socket.make = () => ({ send: () => undefined, close: () => undefined }) as unknown as WebSocket;
  vi.spyOn(Toast, 'show').mockImplementation(() => undefined);
  // Pictures and sounds are not there.
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
});

afterEach(() => {
  reLogin();
  scenes.current?.node.destroy();
  stage.step(0);
  ServerMsg.path = path;
  // Takes back the spies only. `Http.transport` and `Socket.make` are plain assignments, which the
  // next `beforeEach` overwrites.
  vi.restoreAllMocks();
});

/** The game is left, wherever it stands, and opened again. */
async function restart(): Promise<void> {
  reLogin();
  // The client's data is filled from the account here, so a test has to change the account before
  // it calls `restart`.
  DataProxy.fillFromLogin(testPlayer(game).login);
  await scenes.open(MAIN_SCENE);
}

function tap(node: Node, height = 0.5): void {
  const box = node.worldBox;
  // `height` is a share of the box: with y = 100 and a height of 200, 0.5 taps at 200 and 0.1 at
  // 120.
  const at = { x: box.x + box.width / 2, y: box.y + box.height * height };
  input.begin(1, at);
  input.end(1, at);
}

/** What comes between, with the button that leads on. */
const between: [type: WindowPath, button: string][] = [
  [ViewType.NewHeroView, 'btnClose'],
  [ViewType.SanctumEntranceAni, 'sureBtn'],
];
const greetings = [ViewType.DEggDisplayView, ViewType.SpringDisplayView, ViewType.LKBPDisplayView, ViewType.NoticeView];

/** A player who does what the hand says, reads on, and closes what comes between. True when the hand was there. */
function play(): boolean {
  const guide = views.getViewComponent(ViewType.GuideNode);
  if (guide?.node.active && guide.show.active) {
    // Read before the tap, which may end the step and hide the hand.
    const points = guide.finger.node.active;
    // The tap goes to the hand and not to the target, so a hand in the wrong place would lead
    // nowhere.
    tap(points ? guide.finger.node : guide.person.node);
    return points;
  }
  if (views.isShow(ViewType.GetRewardView)) tap(stage.root, 0.1);
  for (const [type, button] of between) {
    const window = views.isShow(type) && (views.getViewComponent(type) as any);
    if (window) tap(window[button]);
  }
  for (const type of greetings) if (views.isShow(type)) views.getViewComponent(type)!.onClickClose();
  return false;
}

async function wait(): Promise<void> {
  // Eight steps make 0.4 seconds, less than the `TALK_SECONDS` of GuideNode, so a talk can need
  // more than one round before a tap counts. `setImmediate` lets pending promises go on between
  // the steps.
  for (let i = 0; i < 8; i++) {
    stage.step(0.05);
    await new Promise((resolve) => setImmediate(resolve));
  }
}

/** The last words about the sanctum follow a victory. */
const lateSteps: Partial<Record<GuideEventType, number>> = { [GuideEventType.GuideAbyss]: GuideAbyssStep.Talk_2 };

/** Follows a guide to its end. Gives the steps at which a hand showed what to tap on. */
async function follow(guide: GuideEventType, atStep: (step: number) => unknown = () => undefined): Promise<number[]> {
  // Measured in real time, so that a guide that is stuck fails with the name of its step.
  const deadline = performance.now() + 40_000;
  const pointed = new Set<number>();
  let last = -1;
  // For a guide without an entry in `lateSteps` the second comparison is with undefined and holds
  // for every step.
  while (!features.isGuideEnd(guide) && features.getGuideStep(guide) !== lateSteps[guide]) {
    const step = features.getGuideStep(guide);
    if (performance.now() > deadline) throw new Error(`${GuideEventType[guide]} hangs at step ${step}`);
    // Only a step beyond all earlier ones counts as new. `restart` throws the guide back to the
    // start of its section, and restarting there again each time would never get past it.
    if (step > last) await atStep(step);
    last = Math.max(last, step);
    if (play()) pointed.add(step);
    await wait();
  }
  // A set keeps the order of insertion and each step once, however many taps it took, so the list
  // can be compared with `handsOf`.
  return [...pointed];
}

/**
 * Gives the numbers of the steps with a hand; an empty tip counts as well. Tips of undefined, 'A'
 * and '' give 1 and 2.
 */
const handsOf = (guide: GuideEventType) =>
  GuideMapData[guide].flatMap(({ tip }, step) => (tip === undefined ? [] : step));

it('leads a newcomer from the first battle to the quests', async () => {
  await restart();
  expect(await follow(GuideEventType.GuideFirst)).toEqual(handsOf(GuideEventType.GuideFirst));
  expect(views.isShow(ViewType.MainView)).toBe(true);
});

it('goes on when the game is left and opened again at any step', async () => {
  await restart();
  // The steps returned don't matter here; the test passes if the guide reaches its end.
  await follow(GuideEventType.GuideFirst, restart);
});

it('comes back when what the hand pointed at has not come', async () => {
  const { transport } = Http;
  let lost = 0;
  Http.transport = (address, init) => {
    // `lost` is raised after this check, so six requests fail, at 0 to 5, and the seventh goes
    // through.
    if (!address.includes(ServerMsg.hangup_show) || lost > 5) return transport(address, init);
    lost++;
    return Promise.reject(new Error('reset'));
  };
  testPlayer(game).account.clientData[Const.GUIDE_HEAD] = GuideFirstStep.HangUp_1_1;
  await restart();
  while (features.getGuideStep(GuideEventType.GuideFirst) <= GuideFirstStep.HangUp_Point) {
    await wait();
    play();
  }
  // Without this, the test would also pass if the request had never been made.
  expect(lost).toBeGreaterThan(0);
}, 40_000);

it('counts no tap that the game has not heard', async () => {
  const step = () => features.getGuideStep(GuideEventType.GuideFirst);
  testPlayer(game).account.clientData[Const.GUIDE_HEAD] = GuideFirstStep.HeroTeam_1_1;
  await restart();
  while (step() < GuideFirstStep.HeroTeam_2) {
    await wait();
    play();
  }
  // The hand has just come, and nothing can be touched yet.
  stage.step(0.01);
  const { x, y } = views.getViewComponent(ViewType.GuideNode)!.finger.node.worldBox;
  input.begin(1, { x, y });
  // The touch began while the wall still blocked everything. These 0.25 seconds take the step past
  // `OTHER_SECONDS`, so at the release only the memory of where the touch began keeps it from
  // counting.
  for (let i = 0; i < 5; i++) stage.step(0.05);
  input.end(1, { x, y });
  expect(step()).toBe(GuideFirstStep.HeroTeam_2);
}, 20_000);

const inHub = [
  GuideEventType.GuideTrials,
  GuideEventType.GuideTower,
  GuideEventType.GuidePvp,
  GuideEventType.GuideAbyss,
  GuideEventType.GuideArtRecruit,
];
const withHeroes = [GuideEventType.GuideHeroEquip, GuideEventType.GuideGlyphs];

it.each([...inHub, ...withHeroes].map((guide) => [GuideEventType[guide], guide] as const))(
  'introduces %s',
  async (_, guide) => {
    const { account } = testPlayer(game);
    enrich(account);
    account.clientData[Const.GUIDE_HEAD + guide] = 0;
    for (const hero of account.heroes) hero.l = 100;
    await restart();
    if (withHeroes.includes(guide)) views.showView(ViewType.HeroView);
    const window = withHeroes.includes(guide) ? ViewType.HeroView : ViewType.MainView;
    // The guide is asked for only once its window is there. The loop has no deadline of its own;
    // the limit of the test ends it.
    while (!views.getViewComponent(window)) {
      stage.step(0.05);
      await new Promise((resolve) => setImmediate(resolve));
    }
    features.showGuide(guide, 0);
    expect(await follow(guide)).toEqual(handsOf(guide));
  },
  80_000,
);
