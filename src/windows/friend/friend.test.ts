/*
 * Plays the friends' window against the test server, with further test players as the other side.
 * Requests are sent by the window's own handlers, and the tests then wait for the number, the rows
 * or the list of requests to change. The friends' data is loaded before the window opens, and what
 * others do afterwards has to arrive by itself.
 */
import { beforeEach, expect, it } from 'vitest';
import { enrich, testPlayer } from '../../../server/testing';
import { DataProxy } from '../../data/DataProxy';
import { hasDot } from '../../data/dots';
import { GameData } from '../../data/GameData';
import { FuncMainRight, FuncModel } from '../../data/unlock';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { listen, open, opened, playEachTest, until } from '../testKit';
import { ASKED, FriendBtnStatus, FriendGiftStatus, FriendItem } from './FriendItem';
import type { FriendView } from './FriendView';

const play = playEachTest();
/**
 * Hidden rows are left out, as they would spoil the counts.
 */
const rows = (view: FriendView) => view.list.node.getComponentsInChildren(FriendItem).filter(({ node }) => node.active);

beforeEach(() => {
  enrich(play.player.account);
  play.enter();
  listen(play);
});

async function openFriends(): Promise<FriendView> {
  DataProxy.updateData(play.player.ask('/friend/show'));
  return open(ViewType.FriendView);
}

it('takes in who asks, counts him at once, and trades gifts with him', async () => {
  const [ann, bob] = ['ann', 'bob'].map((name) => testPlayer(play.game, name));
  const view = await openFriends();
  // Here the others ask the player, so `fid` is the player's own uid.
  for (const one of [ann!, bob!]) one.ask('/friend/request', `fid=${play.player.login.uid}`);
  expect(hasDot(FuncModel.MainRight, FuncMainRight.Friend)).toBe(true);
  view.tabs.onPick!(FriendBtnStatus.apply);
  expect(rows(view)).toHaveLength(2);

  rows(view)[0]!.onClickAgreeBtn();
  // The number stands before the limit, so "1/" means one friend.
  await until(() => view.numLab.text.includes('1/'));
  view.onClickAgreeBtn();
  await until(() => view.numLab.text.includes('2/'));
  // Both requests are answered, so the page has no rows left and shows its text for an empty list.
  expect(view.list.node.getChild('empty')!.active).toBe(true);
  expect(hasDot(FuncModel.MainRight, FuncMainRight.Friend)).toBe(false);

  // A gift is seen on its row.
  view.setPage(FriendBtnStatus.friend);
  bob!.ask('/friend/donate', `fid=${play.player.login.uid}`);
  // Only bob has given something; ann must not appear among the waiting gifts.
  const waiting = GameData.FriendData.friendList.filter(({ status }) => status === FriendGiftStatus.giftCanGot);
  expect(waiting.map(({ uid }) => uid)).toEqual([bob!.login.uid]);
  view.onClickRDBtn();
  (await opened(ViewType.GetRewardView)).onClickClose();
  await until(() => !ViewManager._ins.getView(ViewType.GetRewardView));

  // Everything is given and taken: no pop-up with nothing in it.
  view.onClickRDBtn();
  // The first round of gifts was request one, this is the second. The further wait below gives its
  // answer time to open a pop-up before the test says that there is none.
  await until(() => play.asked.filter((request) => request.startsWith('/friend/donate-all')).length === 2);
  await until(() => true);
  expect(ViewManager._ins.getView(ViewType.GetRewardView)).toBeFalsy();

  view.onClickDelectBtn();
  rows(view)[0]!.onClickDelectFriendBtn();
  await until(() => view.numLab.text.includes('1/'));
  expect(GameData.FriendData.friendList).toHaveLength(1);
});

it('counts those who say yes at once, and marks everybody who was asked', async () => {
  const view = await openFriends();
  view.tabs.onPick!(FriendBtnStatus.recommend);
  const { length } = GameData.FriendData.friendRecommends;
  rows(view)[0]!.onClickAddFriendBtn();
  // The first recommended player accepts at once, which raises the number without a further step.
  await until(() => view.numLab.text.includes('1/'));
  view.onClickAllAddBtn();
  await until(() => rows(view).every(({ data }) => data.player.status === ASKED));
  // Asking marks the players but takes nobody off the list.
  expect(GameData.FriendData.friendRecommends).toHaveLength(length);
});
