/*
 * Plays the rotating events through the window, its tabs and the hub's carousel. Before each test
 * the account is enriched and the game entered; a test then changes `GameData` or opens an event,
 * and `until` waits for what loads asynchronously. The helpers read the outcome from the window's
 * body and from the list of requests.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { enrich } from '../../../server/testing';
import { EventCenter } from '../../base/EventCenter';
import { FootTab } from '../../common/FootTab';
import { TabBar } from '../../common/TabBar';
import { ERotationBannerType as Event, newestEvent, shownEvents } from '../../data/calendar';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { MusicType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import { instantiate, stage } from '../../engine';
import { SoundManager } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { i18n } from '../../module/i18n/i18n';
import { playEachTest, until } from '../testKit';
import { EventBanner } from './EventBanner';
import { eventRows, openEvent } from './events';
import { RotationBanner } from './RotationBanner';

const play = playEachTest();
const views = ViewManager._ins;

beforeEach(() => {
  enrich(play.player.account);
  play.enter();
});

const view = () => views.getViewComponent(ViewType.RotateActivityView);
/**
 * Pages that were left remain children of the body, merely inactive, so only the active ones count
 * as shown.
 */
const shownPages = () => view()!.body.children.flatMap(({ name, active }) => (active ? name : []));
/**
 * Compares the whole first word of a request, so an address that merely begins alike isn't
 * counted.
 */
const count = (address: string) => play.asked.filter((one) => one.split(' ')[0] === address).length;

/**
 * Empties what `runs` reads for four of the rows. The weekly event and Thos, which run at all
 * times, are left, and the newcomer's event while its `valid` is above 0.
 */
const onlyStandingEvents = () =>
  Object.assign(GameData, { LimitRecruitData: { valid: 0 }, linkageData: {}, DEggData: {}, SpringData: null });

it('lists what runs, and greets with the newest', () => {
  // The changes add up from case to case. Equal creation times in the second let the weekly event
  // win; `open: 0` in the third makes its creation time 0, so the newcomer's event leads again.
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
  // The weekly event is closed by now but still listed, since its row runs between two rounds as
  // well.
  expect(shownEvents()).toEqual([Event.WeekAct, Event.Thos]);
});

it('asks for a page once, shows one at a time, and closes when the first cannot be had', async () => {
  openEvent(Event.NewPlayerAct);
  // Only the newcomer's page was opened, yet the request for Thos is awaited too: the other pages
  // load behind it and must not become visible.
  await until(() => view()?.node.opacity === 255 && count(ServerMsg.thousands_show));
  expect(shownPages()).toEqual(['NewPlayerActView']);
  await until(() => view()!.body.children.length > 2);
  const tabs = view()!.tabs.node.getComponentsInChildren(FootTab);
  tabs[0]!.node.parent!.requireComponent(ComButton).click();
  await until(() => shownPages()[0] === 'WeekActView');
  // The tap shows the page that was already fetched, so the count of requests stays at one.
  expect([shownPages().length, count(ServerMsg.week_act_show)]).toEqual([1, 1]);

  views.destroyView(ViewType.RotateActivityView);
  play.refused = ServerMsg.week_act_show;
  openEvent(Event.WeekAct);
  // The first opening already made one request, so a second proves that this opening asked.
  // `!view()` alone would hold right after the window was destroyed.
  await until(() => count(ServerMsg.week_act_show) > 1 && !view());
  expect(Toast.show).toHaveBeenCalled();
});

it('follows the latest tap on a tab, and its page has the music', async () => {
  const music = vi.spyOn(SoundManager._ins, 'changeBGM');
  openEvent(Event.LK);
  await until(() => view()?.node.opacity === 255 && view()!.body.children.length > 3);
  // Tabs stand in the order of `shownEvents`, so an event's index there is also that of its
  // button.
  const tap = (type: Event) =>
    view()!.tabs.node.getComponentsInChildren(ComButton)[shownEvents().indexOf(type)]!.click();
  // Each row starts on the page where the one before ended: the first leaves LK and returns to it,
  // the second taps the shown LK and then leaves.
  for (const [first, second, tune] of [
    [Event.WeekAct, Event.LK, MusicType.LK],
    [Event.LK, Event.WeekAct, MusicType.Main],
    [Event.WeekAct, Event.Thos, MusicType.Main],
    [Event.WeekAct, Event.LK, MusicType.LK],
  ] as const) {
    tap(first);
    tap(second);
    // Twenty turns of the event loop let both taps finish. Waiting for the right page instead
    // would stop too early to notice a late answer to the first tap.
    for (let i = 0; i < 20; i++) await new Promise((resolve) => setImmediate(resolve));
    expect([shownPages(), music.mock.lastCall![0]]).toEqual([[eventRows[second].page.split('/').pop()], tune]);
  }
});

it('shows every event with all its pages', async () => {
  const seen = new Set<Event>();
  for (let day = 0; day < 30; day++, play.game.clock.turn(24 * 3_600_000)) {
    // Entering again after the clock has turned brings the events of the new day.
    play.enter();
    const event = shownEvents().find((one) => !seen.has(one));
    if (event === undefined) continue;
    seen.add(event);
    openEvent(event);
    await until(() => view()?.node.opacity === 255 && shownPages().length === 1, Event[event]);
    // Taps through the tabs inside the page, so that its inner pages are built as well.
    for (const tabs of view()!.body.getComponentsInChildren(TabBar)) {
      for (const tab of tabs.node.getComponentsInChildren(ComButton)) tab.click();
    }
    views.destroyView(ViewType.RotateActivityView);
  }
  // One for each row of `events`; a new row that comes up within the thirty days raises it.
  expect(seen.size).toBe(7);
});

it('turns from banner to banner, from the first that waits for the player on', () => {
  onlyStandingEvents();
  // Without its dots the weekly event no longer waits for the player, which makes the newcomer's
  // banner the first that does.
  Object.assign(GameData.WeekActData, { dot: 0, buyDot: 0 });
  const carousel = instantiate(RotationBanner);
  stage.root.addChild(carousel.node);
  carousel.initBanner();
  const types = () => carousel.view.pages.map((page) => page.getComponent(EventBanner)!.type);
  const first = types().indexOf(Event.NewPlayerAct);
  expect(carousel.view.page).toBe(first);
  // Sixty steps of 0.1 make six seconds, enough for one turn and too short for two. From the last
  // banner the turn leads back to 0.
  for (let i = 0; i < 6 * 10; i++) stage.step(0.1);
  expect(carousel.view.page).toBe((first + 1) % types().length);
  // A named event is shown even if it is shy, as Thos is.
  carousel.initBanner(Event.Thos);
  expect(types()[carousel.view.page]).toBe(Event.Thos);
  carousel.node.destroy();
});

it('tells the events in the language that the player has changed to', async () => {
  onlyStandingEvents();
  const carousel = instantiate(RotationBanner);
  stage.root.addChild(carousel.node);
  carousel.initBanner(Event.Thos);
  const title = () => carousel.view.pages[carousel.view.page]!.getComponent(EventBanner)!.title.text;
  const before = title();
  // The texts are loaded before the event is sent, because the banners read their titles again
  // when it arrives.
  await i18n.init('en');
  EventCenter.dispatchEvent(EventConst.SELECT_LANG, 'en');
  expect(title()).not.toBe(before);
  expect(title()).toBe(eventRows[Event.Thos].banner.title());
  // The language outlives the test, so it is set back for whatever runs next.
  await i18n.init('zh');
  carousel.node.destroy();
});
