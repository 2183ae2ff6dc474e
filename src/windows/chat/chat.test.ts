/*
 * Plays the chat with a second player against the test server and checks both what the view shows
 * and what the server has stored. The tests cover reading an open private conversation, typing
 * while a line is being sent, and losing the guild whose channel is open. Answers arrive later, so
 * the tests wait with until; where they don't wait, the change has to happen at once.
 */
import { beforeEach, expect, it } from 'vitest';
import { enrich, testPlayer } from '../../../server/testing';
import { EventCenter } from '../../base/EventCenter';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { ViewType } from '../../manager/ViewType';
import { listen, open, playEachTest, until } from '../testKit';
import { ChatTagType } from './ChatProxy';
import { ChatToggleItem } from './ChatToggleItem';
import type { ChatView } from './ChatView';

const play = playEachTest();
let bob: ReturnType<typeof testPlayer>;
const say = (msg: string) =>
  bob.ask('/chat/send-private-msg', `fid=${play.player.login.uid}&msg=${encodeURIComponent(msg)}`);
const texts = (view: ChatView) => view.messages.listData.map(({ msg }) => msg);

beforeEach(() => {
  enrich(play.player.account);
  play.enter();
  bob = testPlayer(play.game, 'bob');
  listen(play);
});

/**
 * Brings the view to the open conversation. The partners are put into GameData by hand, so the
 * view needs a redraw to show their heads. The event must name a channel other than the ZoneSelf
 * it opened with, which would be ignored. The view's uid changes only after readPrivate has called
 * back, hence the second wait.
 */
async function talkWithBob(): Promise<ChatView> {
  say('Ahoy');
  const view = await open(ViewType.ChatView);
  GameData.ChatRecentPlayersData = play.player.ask('/chat/show-recent-chat').recentChatList;
  EventCenter.dispatchEvent(EventConst.CHAT_VIEW_CHECK_TOGGLE, { type: ChatTagType.ZoneAll });
  await until(() => view.privateList.node.getComponentsInChildren(ChatToggleItem).length > 0);
  view.privateList.node.getComponentsInChildren(ChatToggleItem)[0]!.onClickBtnItem();
  await until(() => view.uid === bob.login.uid);
  return view;
}

it('has read what arrives in the open conversation, here and on the server', async () => {
  const view = await talkWithBob();
  expect(texts(view)).toEqual(['Ahoy']);
  // Moves the time on by a minute, so that the next line is later than the last reading.
  play.game.clock.turn(60_000);
  say('I <3 this game');
  await until(() => texts(view).length === 2 && !GameData.PlayerData.chatDot);
  expect(play.player.ask('/chat/show-recent-chat').chatDot).toBe(0);

  // What comes while another channel is shown waits with a dot.
  EventCenter.dispatchEvent(EventConst.CHAT_VIEW_CHECK_TOGGLE, { type: ChatTagType.ZoneSelf });
  play.game.clock.turn(60_000);
  say('Still there?');
  // Checked without waiting: the dot has to be set by the time say returns.
  expect(GameData.PlayerData.chatDot).toBe(true);
});

it('keeps what is typed while a line is sent, and gives back a refused one', async () => {
  const view = await open(ViewType.ChatView);
  const { editBox } = view;
  editBox.text = 'First';
  view.onClickBtnSend();
  editBox.text = 'Second';
  // The first line has left the box at the tap, so its answer must not touch what was typed since.
  await until(() => texts(view)[0] === 'First');
  expect(editBox.text).toBe('Second');

  play.refused = ServerMsg.chat_send_zone_msg;
  view.onClickBtnSend();
  // Sending empties the box at once, so this wait ends only when the refused line has been put
  // back.
  await until(() => editBox.text === 'Second');
  expect(texts(view)[0]).toBe('First');
});

it('leaves the channel of a guild with the guild', async () => {
  GameData.PlayerData.guildId = 7;
  const view = await open(ViewType.ChatView, { type: ChatTagType.Guild });
  expect(view.type).toBe(ChatTagType.Guild);
  GameData.PlayerData.guildId = 0;
  // Handled within the dispatch, so the channel can be checked right after it.
  EventCenter.dispatchEvent(EventConst.CHAT_MAIN_UPDATE);
  expect(view.type).toBe(ChatTagType.ZoneSelf);
});
