/*
 * Plays the friend routes through a test server, once between two players and once between a
 * player and the captains. The steps of each test build on one another, so their order matters.
 */
import { expect, test } from 'vitest';
import { captains } from '../content/captains';
import { constConfig } from '../content/constants';
import { testPlayer, testServer } from '../testing';

test('friends: asked, accepted, a gift a day each way, and parted again', () => {
  const game = testServer();
  const [ann, bob] = [testPlayer(game, 'ann'), testPlayer(game, 'bob')];
  // Keeps the rows of Ann and Bob only, since captains fill up the recommendations.
  const states = (answer: any) =>
    [...answer.friendList, ...answer.friendRecommends]
      .filter((row: any) => [ann, bob].some(({ login }) => login.uid === row.uid))
      .map((row: any) => row.status);
  const [toAnn, toBob] = [ann, bob].map((player) => `fid=${player.login.uid}`);
  // Before they are friends, neither a gift nor an acceptance without a request is possible.
  expect(ann.try('/friend/donate', toBob).errcode).toBe(40001);
  expect(bob.try('/friend/accept', toAnn).errcode).toBe(40001);

  expect(states(ann.ask('/friend/show'))).toEqual([1]);
  ann.ask('/friend/request', toBob);
  // In a recommendation, 2 means that the request is already on its way.
  expect(ann.ask('/friend/refresh-recommend').friendRecommends[0].status).toBe(2);
  bob.ask('/friend/accept-all');
  expect([ann, bob].map((player) => player.account.friends.list)).toEqual([[bob.login.uid], [ann.login.uid]]);

  const bread = () => bob.account.stock.bread!;
  const before = bread();
  ann.ask('/friend/donate-all');
  // The second round on the same day must send nothing more.
  ann.ask('/friend/donate-all');
  expect(states(bob.ask('/friend/show'))).toEqual([1]);
  bob.ask('/friend/donate', toAnn);
  expect(bread()).toBe(before + 1);
  // Bob has both collected and sent today, hence status 4 and no second reward.
  expect(bob.ask('/friend/donate', toAnn)).toMatchObject({ rewards: {}, friendList: [{ status: 4 }] });

  bob.ask('/friend/del', toAnn);
  // Parting also removes Bob's gift, which Ann had not collected.
  expect(ann.account.friends).toMatchObject({ list: [], received: [] });
});

test('who plays alone finds friends among the captains', () => {
  const player = testPlayer(testServer());
  const [captain] = player.ask('/friend/show').friendRecommends;
  // A captain joins at once, and 2 now means that a gift can be sent.
  expect(player.ask('/friend/request', `fid=${captain.uid}`).friendList).toMatchObject([{ ...captain, status: 2 }]);
  const gift = () => player.ask('/friend/donate', `fid=${captain.uid}`);
  // The first gift brings the captain's own, which the second call collects.
  expect(gift()).toMatchObject({ rewards: {}, friendList: [{ status: 1 }] });
  expect(gift()).toMatchObject({ rewards: { bread: 1 }, friendList: [{ status: 4 }] });
  expect(player.ask('/friend/del', `fid=${captain.uid}`).friendList).toEqual([]);

  // Fills the list directly up to the limit, so a further captain finds no room.
  player.account.friends.list = captains.slice(0, constConfig.friendLimit).map(({ uid }) => uid);
  const [other] = player.ask('/friend/refresh-recommend').friendRecommends;
  expect(player.try('/friend/request-all', `fids=[${other.uid}]`).errmsg).toContain('full');
});
