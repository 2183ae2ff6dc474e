/*
 * Opens the comic's view, presses the back key, and checks that the main scene is asked for, the
 * view goes away and exactly one message went to the server, the one that stores the comic as
 * seen.
 */
import { expect, it, vi } from 'vitest';
import { Const } from '../data/Const';
import { ServerMsg } from '../data/ServerMsg';
import { scenes } from '../engine';
import { ViewManager } from '../manager/ViewManager';
import { MAIN_SCENE, ViewType } from '../manager/ViewType';
import { onBackPressed } from '../platform/native/backKey';
import { open, playEachTest, until } from '../windows/testKit';

const play = playEachTest();

it('the device’s back key skips the comic, behind which nothing goes on', async () => {
  // Stubbed, so that the change of scene is only recorded and none is loaded.
  const enter = vi.spyOn(scenes, 'open').mockResolvedValue(null);
  await open(ViewType.Cg1View);
  await until(() => !ViewManager._ins.isCovered);
  onBackPressed();
  expect(enter).toHaveBeenCalledWith(MAIN_SCENE);
  await until(() => !ViewManager._ins.getView(ViewType.Cg1View));
  expect(play.asked).toEqual([`${ServerMsg.player_set_client_data} key=${Const.COMIC_SEEN}&val=1`]);
});
