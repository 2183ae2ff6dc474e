/*
 * Checks that a new login starts clean. The first test loads the state with one player's leftovers
 * and unanswered requests, calls reLogin, fills in a second player and repeats the same actions,
 * which must work again. The second looks at the request queue and the remembered pay order right
 * after reLogin.
 */
import { expect, it, vi } from 'vitest';
import { testPlayer } from '../../../server/testing';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';

import { Global, I18Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import { EditBox, Node, scenes, stage } from '../../engine';
import { ChatProxy } from '../../windows/chat/ChatProxy';
import { sendLine } from '../../windows/chat/sendLine';
import { confirmSettlement, settlement } from '../../windows/guild/guildWar/war';
import { playEachTest, until } from '../../windows/testKit';
import { ask } from '../act';
import { ChatTagType } from '../chatHooks';
import { getRewardShow } from '../rewardQueue';
import { ViewManager } from '../ViewManager';
import { ViewType } from '../ViewType';
import { Http } from './Http';
import { reLogin } from './reLogin';

const play = playEachTest();
/**
 * A deep copy, so that later changes to these objects cannot alter the snapshot taken before the
 * test sets them.
 */
const flags = () =>
  structuredClone([Global.isSanctumSeen, Global.isRoleLevelUp, I18Global.thosData, I18Global.vornHouseData]);

it('lets nothing of one player reach the next, nor a request that the end of the login has cut off', async () => {
  // The boot scene stays closed; the test does the second login itself through fillFromLogin.
  vi.spyOn(scenes, 'open').mockResolvedValue(null);
  const [views, fresh] = [ViewManager._ins, flags()];
  const box = stage.root.addChild(new Node('box')).addComponent(EditBox);
  const say = () => {
    box.text = 'hello';
    sendLine(box, box, { type: ChatTagType.ZoneSelf }, () => undefined);
  };
  const won = { rewards: { gold: 5 } };
  const win = () => Object.assign(GameData.GuildWarData, { record: { 1: { score: 5 } } });

  // Everything at once, and an answer that never comes.
  play.moods = { [ServerMsg.guild_war_commit_record]: 'late', [ServerMsg.chat_send_zone_msg]: 'late' };
  Object.assign(Global, { isSanctumSeen: true, isRoleLevelUp: true });
  Object.assign(I18Global, { thosData: {}, vornHouseData: {} });
  ChatProxy.addMsg(ChatProxy.getChatMsgData('mine'), ChatTagType.ZoneSelf);
  win();
  confirmSettlement();
  say();
  // Three in a row, so that rewards are still queued behind the first when the login ends.
  for (let i = 0; i < 3; i++) getRewardShow(won);
  reLogin();
  stage.step(0);

  // From here answers come normally again, while the first player's two late requests were never
  // answered.
  play.moods = {};
  play.player = testPlayer(play.game, 'second');
  DataProxy.fillFromLogin(play.player.login);
  expect(flags()).toEqual(fresh);
  expect([views.isHasViewShow(), views.isCovered, ChatProxy.getChatListByType(ChatTagType.ZoneSelf)]).toEqual([
    false,
    false,
    [],
  ]);
  win();
  // The first player's confirmation is still unanswered, yet it must not hide the second player's
  // settlement.
  expect(settlement()).not.toBeNull();
  say();
  await until(() => ChatProxy.getChatListByType(ChatTagType.ZoneSelf).length > 0);
  getRewardShow(won);
  await until(() => views.getView(ViewType.GetRewardView)?.active);
});

it('leaves the line free for the new login, and knows the order that the store may still report', () => {
  vi.spyOn(scenes, 'open').mockResolvedValue(null);
  const closing = vi.spyOn(ViewManager._ins, 'destroyAllView');
  // Asks in the midst of closing, as a window might; a queue cleared before the windows close
  // would still hold this request.
  closing.mockImplementation(() => ask({ post: ServerMsg.player_set_client_data, body: { key: 1, val: 1 } }));
  I18Global.lastPayOrder = 'order';
  reLogin();
  expect([Http._ins.waiting, I18Global.lastPayOrder]).toEqual([0, 'order']);
  closing.mockRestore();
});
