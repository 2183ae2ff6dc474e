/*
 * The tests enter the game with a prepared account, show the main view and drive it through its
 * own click handlers. Most follow one path: change the account before the login or GameData after
 * it, act, wait with `until` or `opened` for what arrives later, then compare the windows shown,
 * the requests in `play.asked` or the state of nodes. What is written to the account has to be
 * there before `play.enter()`, whereas changes to GameData come after it. `updateRemain` stands in
 * for the passing seconds, so countdowns are checked without waiting for them.
 */
import { expect, it, vi } from 'vitest';
import { enrich } from '../../../server/testing';
import { EventCenter } from '../../base/EventCenter';
import { LayerType } from '../../base/LayerType';
import { Const } from '../../data/Const';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { GotoType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import { FuncActivity, FuncMain, FuncMainRight } from '../../data/unlock';
import { type Node, Sprite, stage } from '../../engine';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType, type WindowPath } from '../../manager/ViewType';
import { i18n, t } from '../../module/i18n/i18n';
import { open, opened, playEachTest, until } from '../testKit';
// Brings the features' controllers along.
import './MainScene';
import type { MainView } from './MainView';
import { updateRemain } from './ticker';

const play = playEachTest();
const views = ViewManager._ins;

/**
 * Enriches the account first and logs in afterwards. Tests that need something special on the
 * account call `enrich` themselves, make their change and go on with `enterHub`.
 */
async function openHub(): Promise<MainView> {
  enrich(play.player.account);
  return enterHub();
}
async function enterHub(): Promise<MainView> {
  play.enter();
  // Set after the login and before the view is shown; the festival test sets it to true at the
  // same point to get its greeting.
  Const.FIST_OPEN_MAINVIEW = false;
  views.showView(ViewType.MainView, { layer: LayerType.bottomLayer });
  return opened(ViewType.MainView);
}

it('announces the festival that runs to whoever logs in', async () => {
  enrich(play.player.account);
  play.enter();
  Const.FIST_OPEN_MAINVIEW = true;
  views.showView(ViewType.MainView, { layer: LayerType.bottomLayer });
  const greetings = [ViewType.DEggDisplayView, ViewType.SpringDisplayView];
  // Either greeting will do, so the test does not depend on which of the two festivals is running.
  await until(() => greetings.some((type) => views.isShow(type)));
});

it('celebrates everything that has opened together, once an account', async () => {
  const { account } = play.player;
  enrich(account);
  const news = [FuncMain.PVP, FuncMainRight.Task, FuncActivity.Trials];
  // `isNew` in the unlocks passes over a feature whose flag is set, so taking the three flags away
  // makes these features news again. It happens between `enrich` and the login.
  for (const key of news) delete account.clientData[Const.UNLOCK_FUNCTION + key];
  const played = vi.spyOn(SoundManager._ins, 'playEffect');
  // Counts only the unlock sound, since other effects go through the same method.
  const fanfares = () => played.mock.calls.filter(([sound]) => sound === SoundType.unlock_function).length;
  const hub = await enterHub();
  // A missing window alone would also be true before the celebration has begun; the sound proves
  // that it took place.
  await until(() => fanfares() > 0 && !views.getView(ViewType.UnlockFuncView));
  await until(() => news.every((key) => play.player.account.clientData[Const.UNLOCK_FUNCTION + key]));
  // By now all three flags are on the account, so a second look must find nothing: no window is
  // wanted and the count of sounds stays at one.
  hub.updateFunc();
  expect(views.isWanted(ViewType.UnlockFuncView)).toBe(false);
  expect(fanfares()).toBe(1);
});

it('asks for an event that runs, and only then says that it has been unlocked', async () => {
  const { account } = play.player;
  enrich(account);
  for (const key of [FuncMain.DEgg, FuncMain.LKAct, FuncMain.WeekAct])
    delete account.clientData[Const.UNLOCK_FUNCTION + key];
  await enterHub();
  const flag = (key: FuncMain) => `/player/set-client-data key=${Const.UNLOCK_FUNCTION + key}&val=1`;
  // Keeps the three events' questions and the unlock flags, and drops all other traffic of the
  // login. A question for the week's event would be caught too, so its absence from the list below
  // is part of the check.
  const news = /^\/(double-dan|linkage|week-act)\/show|key=21/;
  // The flag of DEgg is the last request expected, so the list is complete once it has been asked.
  await until(() => play.asked.includes(flag(FuncMain.DEgg)));
  expect(play.asked.filter((line) => news.test(line))).toEqual([
    flag(FuncMain.WeekAct),
    '/linkage/show',
    flag(FuncMain.LKAct),
    '/double-dan/show',
    flag(FuncMain.DEgg),
  ]);
});

it('leads from every button to its window, which stays when the words of another language arrive', async () => {
  const hub = await openHub();
  // Full ones would be offered before a battle.
  GameData.ResourceData.arenaTicket = 0;
  const { MainLeftView, MainRightView } = ViewType;
  const goto = (type: GotoType) => () => hub.onClickGoto(`${type}`);
  // The component is looked up at the moment of the tap, because the menus are opened only inside
  // the loop.
  const menu = (type: WindowPath) => views.getViewComponent(type) as any;
  const entry = (key: FuncMainRight) => () => menu(MainRightView).onClickEntry(`${key}`);
  // Each road names the window expected, the tap that leads there and, if the button sits in a
  // side menu, the menu that must be open first.
  const roads: [window: WindowPath, tap: () => void, menu?: WindowPath][] = [
    [ViewType.HeroView, goto(GotoType.Hero)],
    [ViewType.RecruitView, () => hub.onClickBtnRecruit()],
    [ViewType.ShopView, goto(GotoType.Shop)],
    [ViewType.GuildJoinView, () => hub.onClickBtnGuild()],
    [ViewType.FishingView, goto(GotoType.Fishing)],
    [ViewType.ArenaView, goto(GotoType.Arena)],
    [ViewType.PlayCardView, () => hub.onClickPlayCard()],
    [ViewType.NewbieGiftView, () => hub.onClickNewbieGift()],
    [ViewType.VornHouseView, () => hub.onClickBtnGameClub()],
    [ViewType.CommonTipView, () => hub.onClickSupport()],
    [ViewType.FightView, () => hub.onClickFight(true)],
    [ViewType.TrialsView, () => menu(MainLeftView).onClickBtnTrials(), MainLeftView],
    [ViewType.TowerView, () => menu(MainLeftView).onClickBtnTower(), MainLeftView],
    [ViewType.SanctumView, () => menu(MainLeftView).onClickBtnAbyss(), MainLeftView],
    [ViewType.DarkView, () => menu(MainLeftView).onClickBtnDark(), MainLeftView],
    [ViewType.BagView, entry(FuncMainRight.Bag), MainRightView],
    [ViewType.MailView, entry(FuncMainRight.Mail), MainRightView],
    [ViewType.TaskView, entry(FuncMainRight.Task), MainRightView],
    [ViewType.VarietyShopView, entry(FuncMainRight.VarietyShop), MainRightView],
    [ViewType.FriendView, entry(FuncMainRight.Friend), MainRightView],
    [ViewType.HonorView, entry(FuncMainRight.Hall), MainRightView],
    [ViewType.NoticeView, entry(FuncMainRight.Notice), MainRightView],
    [ViewType.SettingView, entry(FuncMainRight.Setting), MainRightView],
  ];
  for (const [window, tap, via] of roads) {
    if (via) {
      views.showView(via, { layer: LayerType.bottomLayer });
      await opened(via);
    }
    tap();
    await opened(window);
    // `opened` is not enough here: the opacity has to reach 255 before the state is taken as the
    // one to compare with.
    await until(() => views.getView(window)!.opacity === 255, `${window} to be seen`);
    // Some windows may cover the hub and others leave it visible, so the test notes which it is
    // and asks only that the new language does not change it.
    const isHubSeen = views.isShow(ViewType.MainView);
    i18n.updateSceneRenderers();
    const isAsBefore = () => views.getView(window)?.opacity === 255 && views.isShow(ViewType.MainView) === isHubSeen;
    await until(isAsBefore, `${window} in a new language`);
    // Clears away what this road has opened and shows the hub again, so that the next road starts
    // from the same place.
    views.destroyAllView(ViewType.MainView);
    views.showView(ViewType.MainView, { layer: LayerType.bottomLayer });
  }
}, 90_000);

it('shows the five stages around the player, and what waits at their end', async () => {
  const { road } = await openHub();
  // Takes the last character of the tag's picture name, or an empty text if there is no picture;
  // `roadAt` turns the latter into a dot.
  const tagOf = (node: Node) => node.getChild('tag')!.getComponent(Sprite)!.picture.at(-1) ?? '';
  // Puts the player at a stage and sums up the drawing in one text: five tags, a space and the
  // last character of the fight button's animation. Stage 6 gives "5...7 1": the player stands on
  // the first of five, three have no tag, and the last ends the chapter.
  const roadAt = (stage: number, more = {}) => {
    // Both flags go back to 0 on each call unless `more` sets them, so one call leaves nothing
    // behind for the next.
    Object.assign(GameData.BarrierData, { barrierId: stage, nextChapter: 0, nextDifficult: 0, ...more });
    road.initBarrier();
    return `${road.lvNodeArr.map((node) => tagOf(node) || '.').join('')} ${road.fightSpine.current?.at(-1)}`;
  };
  // 4 done, 5 here, 6 a chest, 7 the end of the chapter; then the mood of the fight button.
  expect([1, 5, 6, 10].map((stage) => roadAt(stage))).toEqual(['5...6 1', '44445 2', '5...7 1', '44445 3']);
  // The same stage 10 gave mood 3 above; only `nextChapter` makes it 4.
  expect(roadAt(10, { nextChapter: 1 })).toBe('44445 4');
  expect(road.nextLab.active).toBe(true);
  expect(road.mapDiffNode.node.active).toBe(false);
  roadAt(101);
  expect(road.mapDiffNode.node.active).toBe(true);
});

it('moves on to the next chapter in place of a battle, and says so when the story is over', async () => {
  const { account } = play.player;
  enrich(account);
  // Set on the account before the login, so that the first tap on fight meets a chapter that is
  // ready to turn.
  account.story.turn = true;
  const hub = await enterHub();
  hub.onClickFight(true);
  await until(() => GameData.BarrierData.barrierId === 61);
  await opened(ViewType.MainChapterChangeView);
  expect(play.asked).not.toContain(ServerMsg.barrier_clear_record);
  GameData.BarrierData.full = 1;
  const arrived = vi.fn();
  // The callback is expected at once, without waiting: with the story over, the call reports back
  // directly and only shows a toast.
  hub.onClickFight(null, null, arrived);
  expect(arrived).toHaveBeenCalledOnce();
  expect(Toast.show).toHaveBeenLastCalledWith(t('UI_STANDARD_79'));
});

it('gathers loot up to its limit, hands it over, and sells patrols once the free one is used', async () => {
  const hub = await openHub();
  const { HangUpData } = GameData;
  // Two seconds short of the limit. Five more would make 43,203, but the counter stops at 43,200,
  // which is twelve hours.
  HangUpData.hangupTime = 3600 * HangUpData.hangupTimeLimit - 2;
  updateRemain(5);
  hub.chest.initHangUp();
  expect([GameData.HangUpData.hangupTime, hub.chest.hangUpSpine.current]).toEqual([43_200, 'loop2']);

  // One hour in milliseconds, so that there is loot to show when the chest is tapped.
  play.game.clock.turn(3_600_000);
  hub.chest.onClickHangUp();
  const loot = await opened(ViewType.HangUpView);
  expect(loot.rewardList.listData.length).toBe(3);
  // Both the time and what it has brought go on.
  const gathered = () => loot.rewardList.listData[0].num;
  const before = gathered();
  // The same two minutes pass twice: on the game's clock in milliseconds, and in the client's
  // counters in seconds.
  play.game.clock.turn(120_000);
  updateRemain(120);
  await until(() => gathered() > before);
  const gold = GameData.ResourceData.gold;
  loot.onClickGet();
  await until(() => !views.getView(ViewType.HangUpView));
  expect(GameData.ResourceData.gold).toBeGreaterThan(gold!);

  const patrol = await open(ViewType.HangUpTipView);
  expect([patrol.btnFree.active, patrol.btnBuy.active]).toEqual([true, false]);
  patrol.onClickFree();
  await until(() => patrol.btnBuy.active);
  // One diamond less than the price, so the purchase must end in the toast.
  GameData.ResourceData.diamond = GameData.HangUpData.quickDiamondCost - 1;
  patrol.onClickBuy();
  expect(Toast.show).toHaveBeenLastCalledWith(t('UI_STANDARD_73'));
});

it('counts by the real clock and asks once when something is over', async () => {
  const asked = () => play.asked.filter((line) => line.startsWith(ServerMsg.fam_show)).length;
  // From 3, two seconds leave 1 and nothing is asked. Thirty more stop at 0 and bring the
  // question; the further second finds the counter still at 0 and must not ask again.
  GameData.FamData.countDown = 3;
  updateRemain(2);
  expect([GameData.FamData.countDown, asked()]).toEqual([1, 0]);
  updateRemain(30);
  updateRemain(1);
  await until(asked);
  expect([GameData.FamData.countDown > 0 || asked() === 1, asked()]).toEqual([true, 1]);
});

it('walks with the story troop, the leader in front, however often somebody runs', async () => {
  const { mainMapNode } = await openHub();
  // A fixed value decides who runs in `updateHeroAct`; it is raised afterwards, before time moves
  // on.
  const random = vi.spyOn(Math, 'random').mockReturnValue(0.21);
  mainMapNode.updateHeroAct();
  // Nobody else runs.
  random.mockReturnValue(0.9);
  // Ten seconds of the scene in steps of 0.05, enough for the runner to be back in a lane.
  for (let i = 0; i < 200; i++) stage.step(0.05);
  const places = mainMapNode.heroMap._items.filter(({ node }) => node.active).map(({ node }) => Math.round(node.x));
  // Sorted by number, since only the set of places counts: the five lanes must each be taken once,
  // whoever stands there.
  expect(places.sort((a, b) => a - b)).toEqual([0, 1, 2, 3, 4].map((lane) => Math.round(mainMapNode.getStartX(lane))));
  // Zeros are empty places, so the troop is one hero in the second place, who must still start in
  // lane 4, the front.
  GameData.BarrierData.troop = { 1: [0, 101, 0, 0, 0] };
  mainMapNode.initHeroMap();
  expect(mainMapNode.heroMap._items[0]!.node.x).toBe(mainMapNode.getStartX(4));
});

it('lights a dot only for what has opened, and lets tickets take its place', async () => {
  const hub = await openHub();
  const dots = () => {
    // Changing GameData does not redraw the dots; the event does. The badge is read after `dots()`
    // in each list below, so it is up to date as well.
    EventCenter.dispatchEvent(EventConst.UPDATE_DOT);
    return [hub.btnRightMenu, hub.match.node].map((button) => button.getChild('redpoint')!.active);
  };
  GameData.PlayerData.noticeDot = 0;
  GameData.ArenaData.arenaDot = 1;
  GameData.ResourceData.arenaTicket = 0;
  Object.assign(GameData.MailData, { mailDot: 1 });
  expect([...dots(), hub.ticketBadge.active]).toEqual([true, true, false]);
  // The arena's own dot value is still 1, yet the badge replaces the dot as soon as there are
  // tickets.
  GameData.ResourceData.arenaTicket = 2;
  expect([...dots(), hub.ticketBadge.active]).toEqual([true, false, true]);
  // Mail, arena dot and tickets stay as they are; the low stage and level alone must put out all
  // three.
  Object.assign(GameData.BarrierData, { barrierId: 1 });
  GameData.PlayerData.roleLevel = 1;
  expect([...dots(), hub.ticketBadge.active]).toEqual([false, false, false]);
});
