/*
 * Checks the arena screen with a test player and a server that answers in the test: the invitation
 * after the welcome, the return of the menus after a refused match, and the stars of the grade
 * node through interrupted changes.
 */
import { expect, it } from 'vitest';
import { enrich } from '../../../server/testing';
import { DataProxy } from '../../data/DataProxy';
import { ServerMsg } from '../../data/ServerMsg';
import { Sprite, stage } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { open, opened, playEachTest, until } from '../testKit';
import { GradeStatusType } from './grades';

const play = playEachTest();

async function openHub(hasTroop: boolean) {
  const { account } = play.player;
  enrich(account);
  // Copies the seats of the story troop, so the two troops do not share one array. Without this
  // step the screen takes the path to the welcome.
  if (hasTroop) account.storm.troop = { 1: [...account.story.troop[1]!] };
  play.enter();
  // The view chooses its path from GameData as it opens, so the data must be there before.
  DataProxy.updateData(play.player.ask(ServerMsg.ranking_show));
  return open(ViewType.ArenaCrossView);
}

it('asks in again who has closed the welcome', async () => {
  const hub = await openHub(false);
  const welcome = await opened(ViewType.ArenaCrossFirstTroopView);
  expect(hub.invitation.active).toBe(false);
  welcome.onClickClose();
  await until(() => hub.invitation.active);
  hub.welcome();
  await opened(ViewType.ArenaCrossFirstTroopView);
});

it('gives everything back when no opponent was found, even while it still leaves', async () => {
  const hub = await openHub(true);
  play.refused = ServerMsg.ranking_match;
  hub.onClickBtnMatch();
  await until(() => !ViewManager._ins.clickMask.isOn);
  // Twenty steps of 0.05 make one second, well beyond the slowest slide of 0.1 delay plus 0.25.
  for (let i = 0; i < 20; i++) stage.step(0.05);
  for (const node of [hub.btnClose, hub.rankNode, hub.leftNode, hub.bottomMainNode, hub.gradeItem.node]) {
    // The name is in both arrays just so that a failure tells which node it was.
    expect([node.name, node.active, node.squeeze, node.shiftX, node.shiftY]).toEqual([node.name, true, 1, 0, 0]);
  }
});

it('shows the stars of the new stage once they have grown back', async () => {
  const { gradeItem } = await openHub(true);
  const lit = () =>
    gradeItem.stars.children.filter((node) => /star_on/.test(node.getComponent(Sprite)!.picture)).length;
  gradeItem.initGrade(1, 3, 3);
  expect(lit()).toBe(3);
  gradeItem.initGrade(1, 2, 1, GradeStatusType.UpStage);
  await until(() => lit() === 1);
  // Another change halfway through.
  gradeItem.initGrade(5, 1, 7, GradeStatusType.UpGrade);
  // The highest grade shows one star with a number instead of single stars, so 7 is read from the
  // label.
  await until(() => gradeItem.kingStar.active);
  expect(gradeItem.kingStarLab.text).toBe('7');
});
