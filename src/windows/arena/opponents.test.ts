/*
 * Plays a sweep that the server refuses, and waits for the reloaded list to show the lock.
 */
import { expect, it } from 'vitest';
import { enrich, testPlayer } from '../../../server/testing';
import { GameData } from '../../data/GameData';
import { ViewType } from '../../manager/ViewType';
import { open, playEachTest, until } from '../testKit';

const play = playEachTest();

it('shows the protection of an opponent whom somebody else has just beaten', async () => {
  enrich(play.player.account);
  play.enter();
  const bob = testPlayer(play.game, 'bob');
  play.player.ask('/arena/opponent-show');
  play.player.account.arena.opponents[4] = bob.login.uid;
  // canSweep weighs this troop; without its power the click would open a battle instead.
  GameData.ArenaData.defendTroop = play.player.account.story.troop;
  const view = await open(ViewType.ArenaSelectView, play.player.ask('/arena/opponent-show'));
  // Looked up afresh each time, since the reload fills the list again.
  const row = () => view.getBaseItemByIndex(4)!;
  expect(row().eChallengeBtn.node.active).toBe(true);
  // Changed on the server only, so the window still offers the challenge.
  bob.account.arena.shieldUntil = play.game.clock.now + 60_000;
  row().onClickChallengeBtn();
  await until(() => row().timer.active && !row().eChallengeBtn.node.active);
});
