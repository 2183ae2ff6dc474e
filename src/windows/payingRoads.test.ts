/*
 * Each way of spending or paying is tried with each kind of troubled answer from the server. A
 * road prepares the account, leads to the right screen and hands back the tap; the test then sets
 * the mood for that road's request, taps three times and waits until the game stops waiting.
 * Whatever the answer, there must be a single request and no lock left, and except for one mood
 * the client's resources must equal those on the account.
 */
import { expect, it } from 'vitest';
import type { Mood } from '../../server/moods';
import { enrich } from '../../server/testing';
import { ERotationBannerType } from '../data/calendar';
import { DataCfg } from '../data/DataCfg';
import { DataProxy } from '../data/DataProxy';
import { GameData } from '../data/GameData';
import { GotoType } from '../data/GameEnum';
import { ServerMsg } from '../data/ServerMsg';
import { gotoView } from '../manager/jumps';
import { ViewManager } from '../manager/ViewManager';
import { ViewType } from '../manager/ViewType';
import { ComButton } from '../module/exBtn/ComButton';
import type { HeroRecruitView } from './recruit/HeroRecruitView';
import { openEvent } from './rotateActivity/events';
import { shopBuy } from './shop/ShopCtl';
import { open, opened, playEachTest, until } from './testKit';
import type { LimitRecruitActView } from './weekAct/limit/LimitRecruitActView';

const play = playEachTest();
const views = ViewManager._ins;

interface Road {
  /** What the tap asks for. */
  path: string;
  /** Leads there, and gives the tap. */
  come(): Promise<() => void>;
}

/**
 * Writes to the account first and logs in after that, so the client starts with this stock.
 * Anything else a road changes on the account has to come before this call or be followed by
 * another login.
 */
const stocked = (stock: Record<string, number>): void => {
  Object.assign(play.player.account.stock, stock);
  play.enter();
};

/**
 * The key becomes part of the test's name. The path serves twice: to set the mood of the answer
 * and to count the requests.
 */
const roads: Record<string, Road> = {
  'a pack': {
    path: ServerMsg.shop_buy,
    async come() {
      // The shop's answer goes straight into the client's data, so the purchase needs no window.
      DataProxy.updateData(play.player.ask(ServerMsg.shop_show));
      return () => shopBuy('pay1002');
    },
  },
  'a recruit': {
    path: ServerMsg.summon_senior,
    async come() {
      // Plenty of diamonds and no rolls, so the draw cannot be paid for with a roll.
      stocked({ diamond: 9000, recruitRoll: 0 });
      const view = await open(ViewType.RecruitView);
      await until(() => view.node.opacity === 255);
      const page = view.content.children.find((node) => node.active)!;
      return () => (page.getComponent('HeroRecruitView') as HeroRecruitView).onClickOnce();
    },
  },
  'a catch': {
    path: ServerMsg.smithy_sale_curr_equip,
    async come() {
      stocked({ bread: 5 });
      // The catch is made on the server directly, after the login in `stocked`; the second login
      // brings it to the client.
      play.player.ask(ServerMsg.smithy_forge_equip);
      play.enter();
      gotoView(GotoType.Fishing);
      await opened(ViewType.FishingView);
      const { smithyForgeEquipInfo } = GameData.FishingData;
      const result = await open(ViewType.FishingResultView, { ...smithyForgeEquipInfo, buttonType: [1] });
      return () => result.onClickSale();
    },
  },
  'a composed hero': {
    path: ServerMsg.backpack_composite,
    async come() {
      const { itemType, itemNeedNum } = DataCfg.resourceComposites[0]!;
      // Exactly what one composition takes, so the stock holds nothing for a second.
      stocked({ [itemType]: itemNeedNum });
      const compose = await open(ViewType.ItemComposeView, { type: itemType, num: itemNeedNum });
      return () => compose.onClickBtnCompose();
    },
  },
  'a wish at the festival': {
    path: ServerMsg.double_dan_draw,
    async come() {
      // The wish's hero is chosen on the account before `stocked` logs in.
      play.player.account.events.doubleDan.hero = 302;
      stocked({ runeStone: 5 });
      const wishes = await open(ViewType.DEggWishView);
      return () => wishes.onClickOnce();
    },
  },
  'a draw for the visitor': {
    path: ServerMsg.summon_limit,
    async come() {
      // Comes before `stocked`, which then sets the five rolls on the enriched account and logs
      // in.
      enrich(play.player.account);
      stocked({ limitRoll: 5 });
      openEvent(ERotationBannerType.LimitRecruit);
      const events = await opened(ViewType.RotateActivityView);
      // Waits until the window is fully visible and no request is pending, because the test later
      // reads `awaiting` as the sign of its own request.
      await until(() => events.node.opacity === 255 && !views.awaiting.isOn);
      const page = events.body.children.find((node) => node.active)!;
      return () => (page.getComponent('LimitRecruitActView') as LimitRecruitActView).draws.onClickOnce();
    },
  },
};

const moods: Mood[] = ['late', 'cut', 'lost', 'page', 'refused', 'bare'];

// Pairs six roads with six moods, 36 cases in all. The title uses the name and the mood; the road
// itself comes along as the third value.
it.each(Object.entries(roads).flatMap(([name, road]) => moods.map((mood) => [name, mood, road] as const)))(
  'never locks the player nor takes twice for %s when the answer is %s',
  async (_, mood, { path, come }) => {
    const tap = await come();
    // Compares the whole path before the first space, so parameters do not matter and a longer
    // path with the same beginning is not counted.
    const times = () => play.asked.filter((request) => request.split(' ')[0] === path).length;
    // Set only after `come()` has finished, so the requests on the way there get their usual
    // answers.
    play.moods[path] = mood;
    // Two taps follow each other with nothing in between, as in a double click; the third comes
    // when the game is known to be waiting. Together they may send one request.
    tap();
    tap();
    expect(views.awaiting.isOn).toBe(true);
    tap();
    await until(() => !views.awaiting.isOn);
    expect([times(), views.clickMask.isOn, ComButton.isLocked]).toEqual([1, false, false]);
    // After this answer only the single request and the released locks are checked, not the
    // resources.
    if (mood === 'bare') return;
    const { stock } = play.player.account;
    // Takes the account's keys and counts a resource unknown to the client as 0, so both sides
    // have the same shape.
    const own = Object.fromEntries(Object.keys(stock).map((key) => [key, GameData.ResourceData[key] ?? 0]));
    expect(own).toEqual(stock);
  },
);
