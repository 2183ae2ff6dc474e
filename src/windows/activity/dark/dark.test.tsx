/*
 * Plays the dark door's screens against a test player whose account can be read and changed
 * directly. openHub prepares the account, enters the game and opens DarkView; the tests then call
 * the handlers that buttons would call and compare the toasts, the views and the account. Steps
 * that wait for an answer use opened or until, while the rest is checked at once.
 */
import { expect, it } from 'vitest';
import { configDocument } from '../../../../server/content';
import { enrich } from '../../../../server/testing';
import { EventCenter } from '../../../base/EventCenter';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { t } from '../../../module/i18n/i18n';
import { open, opened, playEachTest, until } from '../../testKit';
import type { DarkView } from './DarkView';
import { listOf } from './troop';

const play = playEachTest();
const views = ViewManager._ins;
/**
 * DarkData has to be filled before the view opens, because DarkView reads it in onOpen.
 */
async function openHub(): Promise<DarkView> {
  enrich(play.player.account);
  play.enter();
  GameData.DarkData = play.player.ask(ServerMsg.dark_show);
  return open(ViewType.DarkView);
}

/**
 * Stands in for a tap on a hero in the picker; DarkView's handler reads only the uuid.
 */
const tap = (uuid: number) => EventCenter.dispatchEvent(EventConst.FIGHT_CHANGE_HERO, { uuid, changeType: 1 });

it('reads a troop slot for slot and drops what lies beyond the open ones', () => {
  // Eight heroes are saved but seven places are open, so hero 8 is dropped and zeros fill the list
  // up to ten. The third row adds nothing.
  const troop = { 1: [1, 2, 3, 4, 5], 2: [6, 7, 8, 0, 0], 3: [0, 0, 0, 0, 0] };
  expect(listOf(troop, 7)).toEqual([1, 2, 3, 4, 5, 6, 7, 0, 0, 0]);
});

it('sends only a whole troop, and offers the later start that the player has earned', async () => {
  // Set before openHub asks for dark_show, so that the view starts from it. The tip at the end
  // offers wave 26.
  play.player.account.dark.score = 60;
  // Nobody stands there yet.
  GameData.BarrierData.troop = {};
  const hub = await openHub();
  hub.onClickBtnStart();
  // Those who walk the story stand there already.
  const [first, ...others] = GameData.BarrierData.troop[1]!;
  // Tapping a hero who already stands in the troop takes him out, which leaves a gap and makes the
  // save fail.
  tap(first!);
  hub.setup.onClickStart();
  expect(Toast.show).toHaveBeenLastCalledWith(t('UI_FUNCTION_107'));
  // The seat that was left is taken again; a sixth hero finds none.
  for (const id of [401, 301]) tap(id);
  hub.setup.onClickStart();
  const tip = await opened(ViewType.CommonTipView);
  // Hero 401 has the freed first seat and 301 is absent, as the troop was full again by then.
  expect(play.player.account.dark.troop[1]).toEqual([401, ...others]);
  expect(tip.data!.des).toBe(t('UI_FUNCTION_137', 26));
});

it('opens a place on the bench as soon as the quartermaster has one', async () => {
  const hub = await openHub();
  const openPlaces = () => hub.troop.strip._items.filter(({ data }) => data.isOpen).length;
  expect(openPlaces()).toBe(5);
  DataProxy.updateData(play.player.ask(ServerMsg.dark_upgrade, 'type=1'));
  // DarkView answers this event with troop.restore, after which the sixth place counts as open.
  EventCenter.dispatchEvent(EventConst.UPDATE_DARK_COMMANDER);
  expect(openPlaces()).toBe(6);
});

it('lends a battle skill only to who has earned it', async () => {
  await openHub();
  const view = await open(ViewType.DarkSkillView);
  const pick = (place: number) => view.list._items[place]!.data.pick();
  // The sixth skill is not earned yet, so the change ends in a toast.
  pick(5);
  view.onClickBtnChangeSkill();
  expect(Toast.show).toHaveBeenLastCalledWith(t('LEADER_RANK_40'));
  const [first, second] = configDocument.darkSkillTypes!;
  // The kill count is raised in the client's data and in the account, so that both agree that the
  // second skill is earned.
  GameData.DarkData.dark.kill = second!.skillUnlock;
  play.player.account.dark.kill = second!.skillUnlock;
  expect(play.player.account.dark.skill).toBe(first!.skillId);
  pick(1);
  view.onClickBtnChangeSkill();
  await until(() => play.player.account.dark.skill === second!.skillId);
  await until(() => !views.isShow(ViewType.DarkSkillView));
});
