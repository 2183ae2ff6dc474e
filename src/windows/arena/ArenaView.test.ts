/*
 * Opens the ladder window while arena_show is set to the 'bare' mood, and checks by identity that
 * GameData still holds the very arenaInfo object it had before.
 */
import { expect, it } from 'vitest';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { ViewType } from '../../manager/ViewType';
import { opened, playEachTest } from '../testKit';
import { openArenaView } from './ArenaCtl';

const play = playEachTest();

it('shows what is known when the server has nothing to say', async () => {
  const { arenaInfo } = GameData.ArenaData;
  play.moods[ServerMsg.arena_show] = 'bare';
  openArenaView();
  await opened(ViewType.ArenaView);
  expect(GameData.ArenaData.arenaInfo).toBe(arenaInfo);
});
