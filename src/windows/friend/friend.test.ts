import { beforeEach, expect, it } from 'vitest';
import { enrich, testPlayer } from '../../../server/testing';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { listen, open, opened, playEachTest, until } from '../testKit';
import { FriendBtnStatus, FriendItem } from './FriendItem';
import type { FriendView } from './FriendView';

const play = playEachTest();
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
  for (const one of [ann!, bob!]) one.ask('/friend/request', `fid=${play.player.login.uid}`);
  view.tabs.onPick!(FriendBtnStatus.apply);
  expect(rows(view)).toHaveLength(2);

  rows(view)[0]!.onClickAgreeBtn();
  await until(() => view.numLab.text.includes('1/'));
  view.onClickAgreeBtn();
  await until(() => view.numLab.text.includes('2/'));
  expect(view.empty.active).toBe(true);

  bob!.ask('/friend/donate', `fid=${play.player.login.uid}`);
  DataProxy.updateData(play.player.ask('/friend/show'));
  view.setPage(FriendBtnStatus.friend);
  view.onClickRDBtn();
  (await opened(ViewType.GetRewardView)).onClickClose();
  await until(() => !ViewManager._ins.getView(ViewType.GetRewardView));

  // Everything is given and taken: no pop-up with nothing in it.
  view.onClickRDBtn();
  await until(() => play.asked.filter((request) => request.startsWith('/friend/donate-all')).length === 2);
  await until(() => true);
  expect(ViewManager._ins.getView(ViewType.GetRewardView)).toBeFalsy();

  view.onClickDelectBtn();
  rows(view)[0]!.onClickDelectFriendBtn();
  await until(() => view.numLab.text.includes('1/'));
  expect(GameData.FriendData.friendList).toHaveLength(1);
});
