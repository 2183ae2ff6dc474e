/*
 * Plays the moments when an event's day or run ends under the player's eyes, with the game running
 * against a server in the same process. The usual path is enter, which turns the clock to a day of
 * the run and opens the event, then pass, which moves time on, then settled, which waits for
 * silence and tells which event requests were made. The tests then compare the page, the stored
 * data and the number of farewells. The steps share play, whose clock, player and request log they
 * all use.
 */
import { afterEach, expect, it, vi } from 'vitest';
import type { EventName } from '../../../server/content/events';
import { runOf } from '../../../server/rules/events';
import { enrich } from '../../../server/testing';
import type { BaseItem } from '../../base/BaseItem';
import { Const } from '../../data/Const';
import { ERotationBannerType as Event } from '../../data/calendar';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import { I18Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import { assets, stage } from '../../engine';
import { Http } from '../../manager/network/Http';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { updateRemain } from '../main/ticker';
import { open, opened, playEachTest, until } from '../testKit';
import { LimitRecruitGiftItem } from '../weekAct/limit/LimitGiftPage';
import { LimitRecruitFundItem } from '../weekAct/limit/LimitRecruitFundView';
import { NewPlayerActSignItem } from '../weekAct/NewPlayerActSignNode';
import { WeekActGiftItem } from '../weekAct/WeekActGiftItem';
import { EventBanner } from './EventBanner';
import { eventRows, openEvent } from './events';
import { ThousandsCardItem, ThousandsView } from './ThousandsView';

/**
 * In seconds; the clock is turned in milliseconds, hence the factor of 1000 where the two meet.
 */
const DAY = 86_400;
const play = playEachTest();
const view = () => ViewManager._ins.getViewComponent(ViewType.RotateActivityView);
/**
 * The window keeps hidden pages in its body as well, so the page in view is the child that is
 * active.
 */
const shownPage = () => view()?.body.children.find(({ active }) => active)?.name;

/**
 * Counts the toasts that say an event is over, so a test can tell one farewell from two.
 */
const farewells = () => vi.mocked(Toast.show).mock.calls.filter(([text]) => text === t('UI_STANDARD_84')).length;

/** Time goes on for the server, for the game's counters and for the windows. */
function pass(seconds: number): void {
  // The server's clock moves first, so whatever the counters or windows ask for next is answered
  // at the new time.
  play.game.clock.turn(seconds * 1000);
  updateRemain(seconds);
  // Thirty steps of 0.05 make 1.5 seconds however long the jump was, enough for work that is
  // scheduled once a second to run.
  for (let i = 0; i < 30; i++) stage.step(0.05);
}

/**
 * Events with a run in the server's calendar; one that is missing here is counted from the
 * player's own first day.
 */
const names: Partial<Record<Event, EventName>> = {
  [Event.WeekAct]: 'weekAct',
  [Event.LimitRecruit]: 'limitRecruit',
  [Event.DEggAct]: 'doubleDan',
  [Event.LK]: 'linkage',
  [Event.Spring]: 'spring',
};

/** Opens an event on a day of its run; the newcomer's and the giveaway's days are those of the player. */
async function enter(event: Event, day: number): Promise<void> {
  const { clock } = play.game;
  const name = names[event];
  // Moves on in whole days until the run stands at the wanted day, so the hour stays as it was.
  if (name) while (runOf(name, clock.now).day !== day) clock.turn(DAY * 1000);
  else clock.turn((day - 1) * DAY * 1000);
  // The account is filled and the game entered after the clock has been turned, so the game starts
  // with the state of that day.
  enrich(play.player.account);
  play.enter();
  openEvent(event);
  // The window is transparent until its first page is ready, so full opacity together with an
  // active page means that it has opened.
  await until(() => view()?.node.opacity === 255 && shownPage(), Event[event]);
  // The other pages load as well, and ask.
  await until(() => view()!.body.children.length >= 4);
  await settled();
}

/**
 * Gathers the paths from show and showAgain of all rows, so settled can pick the events' own
 * questions out of the log.
 */
const eventPaths: string[] = Object.values(eventRows).flatMap(({ show, showAgain }) =>
  Object.values({ ...show, ...showAgain }),
);

/** Longer than a window waits with its next question. */
const QUIET_ROUNDS = 60;

/** Lets all answers arrive; tells which events were asked for meanwhile. The hub behind them has questions of its own. */
async function settled(): Promise<string[]> {
  // Remembers the length of the log, so the slice below holds just what was asked during this
  // wait.
  const before = play.asked.length;
  let quiet = 0;
  await until(() => {
    // An open request or a loading asset sets the count back to 0, so the rounds of silence have
    // to come in one stretch.
    quiet = Http._ins.waiting || assets.inFlight ? 0 : quiet + 1;
    return quiet > QUIET_ROUNDS;
  }, 'silence');
  // An entry of the log starts with the path and a space; what follows is cut off before
  // comparing.
  return play.asked.slice(before).filter((request) => eventPaths.includes(request.split(' ')[0]!));
}

// Answers still on their way would otherwise arrive in the middle of the next test.
afterEach(async () => {
  await settled();
});

/**
 * The remainder after whole days: 200,000 seconds left are two days and 27,200 seconds, so the day
 * ends in 27,200.
 */
const untilDayEnds = (event: Event) => eventRows[event].left() % DAY;

it.each<[event: Event, lastDay: number]>([
  [Event.NewPlayerAct, 14],
  [Event.LimitRecruit, 14],
  [Event.DEggAct, 14],
  [Event.Spring, 14],
  [Event.LK, 84],
])('leaves an event that ends while it is seen, says so, and asks for nothing more (%s)', async (event, lastDay) => {
  await enter(event, lastDay);
  // Stops 5 seconds short to show that the page is still there, so the next 5 seconds are what
  // ends it.
  pass(untilDayEnds(event) - 5);
  expect(shownPage()).toBeDefined();
  pass(5);
  await settled();
  // The window must be gone and the mask over the screen off, or the player could not touch the
  // hub.
  expect([view(), ViewManager._ins.clickMask.isOn]).toEqual([null, false]);
  expect(farewells()).toBe(1);
  // A second wait, since a window that still ticked would go on asking after the first silence.
  expect(await settled()).toEqual([]);
});

it('refuses an event that is over already, and leaves the player at the hub', async () => {
  // Ends the event in the client's data alone, so the refusal comes from the check made on
  // opening.
  GameData.NewbieData.valid = 0;
  openEvent(Event.NewPlayerAct);
  await until(() => farewells() && !view());
  expect(farewells()).toBe(1);
});

const festival = () => GameData.DEggData;
const fair = () => GameData.linkageData.linkage;

// Each row gives a day, a value to read and what it must be on either side of midnight. The weekly
// event is taken twice, as it opens (0 to 1) and as it closes (1 to 0).
it.each<[event: Event, day: number, seen: () => unknown, before: unknown, after: unknown]>([
  [Event.WeekAct, 0, () => GameData.WeekActData.open, 0, 1],
  [Event.WeekAct, 6, () => GameData.WeekActData.open, 1, 0],
  [Event.NewPlayerAct, 2, () => GameData.NewbieData.nowDay, 2, 3],
  [Event.DEggAct, 3, () => [festival().day, festival().giftBuy.pay15100 ?? 0], [3, 0], [4, 0]],
  [Event.Spring, 3, () => GameData.SpringData.day, 3, 4],
  [Event.LK, 14, () => fair()?.round, 1, 2],
  [Event.Thos, 1, () => I18Global.thosData?.thousands.status, 1, 1],
])(
  'brings the page of an event up to date where it stands when its day ends (%s, day %i)',
  async (event, day, seen, before, after) => {
    await enter(event, day);
    const page = shownPage();
    // Checked first, so that a value which was wrong from the start is not taken for a change.
    expect(seen()).toEqual(before);
    pass(untilDayEnds(event));
    await settled();
    expect([shownPage(), seen()]).toEqual([page, after]);
    // Two more seconds let the window look at the clock again; it must not ask a second time for a
    // day it already has.
    pass(2);
    expect(await settled()).toEqual([]);
    // A new day is not the end of the event, so nobody says goodbye.
    expect(farewells()).toBe(0);
  },
);

it.each([-1, 1, 3])(
  'begins a day of the fair when the server does, though the clocks are changed by %i h before its end',
  async (hours) => {
    await enter(Event.LK, 14);
    // Shifts the end by -3,600, 3,600 or 10,800 seconds, so the time left no longer tells when the
    // day turns.
    GameData.linkageData.linkage!.valid += hours * 3600;
    // Follows the countdown to the daily refresh instead: nothing may be asked 5 seconds before
    // it, and the next round must be there once those 5 seconds have passed.
    pass(GameData.VarietyData.refreshRemainTime - 5);
    expect(await settled()).toEqual([]);
    pass(5);
    await settled();
    expect([shownPage(), fair()?.round]).toEqual(['LKActView', 2]);
  },
);

it('hears of a festival that begins while the game runs', async () => {
  const { clock } = play.game;
  // Day 0 lies before the first day of the run, so the game is entered while spring is still to
  // come.
  while (runOf('spring', clock.now).day !== 0) clock.turn(DAY * 1000);
  enrich(play.player.account);
  play.enter();
  // Nobody greets: the banners are there at once.
  Object.assign(Const, { FIST_OPEN_MAINVIEW: false, IS_CLOSE_ROTATION_BIG: true });
  const hub = await open(ViewType.MainView);
  const banners = () => hub.node.getComponentsInChildren(EventBanner).map(({ type }) => type);
  // Waits for some banners first, since an empty hub would lack the spring one for the wrong
  // reason.
  await until(() => banners().length > 0 && !banners().includes(Event.Spring));
  await settled();
  pass(eventRows[Event.WeekAct].left());
  await until(() => banners().includes(Event.Spring));
});

/**
 * Asks the server directly as the player, past the game's windows, to set a scene quickly.
 */
const ask = (path: string, form?: string) => play.player.ask(path, form);
/**
 * Three teams of five places, with a single hero in the first place of the first team. The start
 * and the end of the fight are given the same one.
 */
const troop = `troop=${JSON.stringify({ 1: [101, 0, 0, 0, 0], 2: [0, 0, 0, 0, 0], 3: [0, 0, 0, 0, 0] })}`;
/**
 * Also puts the answer into the game's data, for windows that read it from there and not from what
 * they are opened with.
 */
const merged = (path: string, form?: string) => DataProxy.updateData(ask(path, form));

interface Edge {
  event: Event;
  day: number;
  window: keyof typeof ViewType;
  /** Sets the scene; what comes back is the window's data. */
  prepare: () => any;
  /**
   * Reads a value that belongs to one day, taken from the window itself or from the data behind
   * it.
   */
  seen: (window: any) => unknown;
  before: unknown;
  after: unknown;
}
it.each<Edge>([
  {
    event: Event.DEggAct,
    day: 3,
    window: 'DEggGiftView',
    // Buying the first gift makes its count 1, which has to be 0 again the next day.
    prepare: () => merged(ServerMsg.shop_buy, `productId=${DataCfg.doubleDanGifts[0]!.productIdentifying}`),
    seen: (window) => window.daily._items[0].data._buyCnt,
    before: 1,
    after: 0,
  },
  {
    event: Event.LK,
    day: 14,
    window: 'LKShopView',
    prepare: () => ask(ServerMsg.linkage_shop_show),
    seen: (window) => window.rows[0]._round,
    before: 1,
    after: 2,
  },
  {
    event: Event.LK,
    day: 14,
    window: 'LKGiftView',
    prepare: () => ask(ServerMsg.linkage_buy_package),
    seen: (window) => window.rows[0].timeNum,
    before: 1,
    after: 2,
  },
  {
    event: Event.LK,
    day: 14,
    window: 'LKBossView',
    // A fight has to be started before its result can be sent; only the result is merged into the
    // game's data.
    prepare() {
      ask(ServerMsg.linkage_challenge_fight_start, troop);
      merged(ServerMsg.linkage_challenge_fight_end, `hurt=700000&${troop}`);
    },
    // The damage goes back to 0, and the walkers, counted in the window itself, go from one to
    // two.
    seen: (window) => [GameData.LinkageChallengeInfo.maxHurt, window.walkers.walkers.length],
    before: [700_000, 1],
    after: [0, 2],
  },
  {
    event: Event.LK,
    day: 3,
    window: 'LKBPTaskView',
    prepare: () => ask(ServerMsg.linkage_task_got, 'id=1'),
    seen: (window) => window.data.task.find(({ taskId }: { taskId: number }) => taskId === 1).got,
    before: 1,
    after: 0,
  },
])('keeps nothing of yesterday in $window', async ({ event, day, window, prepare, seen, before, after }) => {
  await enter(event, day);
  // The argument is worked out before the call, so the purchase or claim is done by the time the
  // window opens.
  const view = await open(ViewType[window], prepare());
  await settled();
  expect(seen(view)).toEqual(before);
  pass(untilDayEnds(event));
  await settled();
  // Leaves time for a follow-up question, in case a first answer is still to be drawn.
  pass(2);
  await settled();
  // The window has to stay open and show the new value; one that was closed and opened again would
  // not be valid here.
  expect([view.isValid, seen(view)]).toEqual([true, after]);
});

/**
 * Describes one claim: how to reach it, which request it sends, which cell shows it and how that
 * cell tells that it has been given.
 */
interface Claim {
  event: Event;
  /** Turns the page to where the claim is. */
  turn?: (page: any) => void;
  path: string;
  cell: typeof BaseItem<any>;
  tap: (cell: any) => void;
  seen: (cell: any) => unknown;
}
it.each<Claim>([
  {
    event: Event.NewPlayerAct,
    path: ServerMsg.newbie_sign,
    cell: NewPlayerActSignItem,
    tap: (cell) => cell.onClickItem(),
    seen: (cell) => cell.gotMark.active,
  },
  {
    event: Event.Thos,
    path: ServerMsg.thousands_got,
    cell: ThousandsCardItem,
    // The claim button belongs to the page and not to the card, so the cell passed in is left
    // aside.
    tap: () => view()!.body.getComponentsInChildren(ThousandsView)[0]!.onClickBtnGet(),
    seen: (cell) => cell.gotMark.active,
  },
  {
    event: Event.LimitRecruit,
    turn: (page) => page.initPage(2),
    path: ServerMsg.trial_star_got,
    cell: LimitRecruitFundItem,
    tap: (cell) => cell.onClickBuy(),
    seen: (cell) => cell.free.data.isClaimed,
  },
  {
    event: Event.LimitRecruit,
    turn: (page) => page.initPage(3),
    path: ServerMsg.shop_buy,
    cell: LimitRecruitGiftItem,
    tap: (cell) => cell.onClickBuy(),
    seen: (cell) => cell.pack.isSoldOut,
  },
  {
    event: Event.WeekAct,
    turn: (page) => page.goToShop(),
    path: ServerMsg.shop_buy,
    cell: WeekActGiftItem,
    tap: (cell) => cell.onClickBuy(),
    seen: (cell) => cell.pack.isSoldOut,
  },
  {
    event: Event.Spring,
    turn: (page) => page.choose(3),
    path: ServerMsg.shop_buy,
    cell: WeekActGiftItem,
    tap: (cell) => cell.onClickBuy(),
    seen: (cell) => cell.pack.isSoldOut,
  },
])('shows what was given although the answer got lost ($path, event $event)', async (claim) => {
  const { event, turn, path, cell, tap, seen } = claim;
  await enter(event, 1);
  const page = view()!.body.children.find(({ active }) => active)!;
  // A page's node bears the name of its component, so the name also serves to find the component.
  turn?.(page.getComponent(shownPage()!));
  await settled();
  // Looked up anew at each call, as a redraw may have put another cell in its place. Cells of
  // hidden pages are passed over.
  const first = () => page.getComponentsInChildren(cell).find(({ node }) => node.activeInHierarchy)!;
  expect(seen(first())).toBe(false);
  // The server carries out the request but its answer is lost, so the mark can appear only if the
  // game finds out by other means.
  play.moods[path] = 'cut';
  tap(first());
  await settled();
  expect(seen(first())).toBe(true);
});

it('leads out of a cave whose season is over', async () => {
  await enter(Event.LK, 7);
  // The season is opened and its mode chosen before the map, which draws on this data.
  merged(ServerMsg.linkage_explore_show);
  merged(ServerMsg.linkage_explore_mode, 'diff=1');
  await open(ViewType.LKDigMapView);
  pass(untilDayEnds(Event.LK));
  // Waits for the window that the player is led to, and then for the map to go.
  await opened(ViewType.LKDigView);
  await until(() => !ViewManager._ins.getView(ViewType.LKDigMapView));
  // Neither the waiting sign nor the mask may stay behind, since either would keep the player from
  // going on.
  expect(ViewManager._ins.awaiting.isOn || ViewManager._ins.clickMask.isOn).toBe(false);
});

it('does not draw from the next pool while the last one is shown', async () => {
  await enter(Event.LimitRecruit, 14);
  const draw = { rewards: { hero_101: 1 }, isNormal: false, isTen: false, isLimit: true, useCoin: 'limitRoll' };
  const result = await open(ViewType.RecruitResultView, draw);
  pass(untilDayEnds(Event.LimitRecruit));
  // Brings in the next pool's data while the old result is still on the screen, so a further draw
  // would come from the wrong pool.
  merged(ServerMsg.summon_limit_show);
  result.onClickBtnAgain();
  await settled();
  // The space after the path keeps out longer paths that begin the same way.
  expect(play.asked.filter((one) => one.startsWith(`${ServerMsg.summon_limit} `))).toEqual([]);
});
