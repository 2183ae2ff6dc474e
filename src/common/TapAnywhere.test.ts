/*
 * Plays taps on two real windows to check that one closes by a tap on its panel, yet stays open
 * after a drag.
 */
import { beforeEach, expect, it } from 'vitest';
import { BATTLE_TYPE } from '../data/Const';
import { input, type Node, type Point } from '../engine';
import { ViewManager } from '../manager/ViewManager';
import { ViewType } from '../manager/ViewType';
import { open, playEachTest, until } from '../windows/testKit';

const play = playEachTest();
beforeEach(() => play.enter());

/**
 * Without a second point the touch ends where it began, which makes it a tap.
 */
const tap = (start: Point, end = start) => {
  input.begin(1, start);
  input.end(1, end);
};
/** Of the window's panel, once it has come in. */
async function middle({ node }: { node: Node }): Promise<Point> {
  const panel = node.getChild('effectNode')!;
  // While the panel is still growing, its points in the world are not final.
  await until(() => panel.scale === 1);
  return panel.toWorld({ x: 0, y: 0 });
}

it('closes by a tap on what is no button, not by a drag', async () => {
  const rewards = [{ type: 'diamond', num: 5 }];
  const tickets = await open(ViewType.GetExtraRewardView, rewards);
  const { x, y } = await middle(tickets);
  // Moves 200 units left of the middle.
  const panel = { x: x - 200, y };
  // Ending 60 units away exceeds the 20 that TapAnywhere allows for a tap, so the window must
  // stay.
  tap(panel, { ...panel, y: y + 60 });
  expect(ViewManager._ins.isShow(ViewType.GetExtraRewardView)).toBe(true);
  tap(panel);
  expect(ViewManager._ins.isShow(ViewType.GetExtraRewardView)).toBe(false);

  const side = { headMine: '', lvMine: 1, headOther: '', lvOther: 1, winMine: true, resultData: { 1: [], 2: [] } };
  const statistics = await open(ViewType.FightDataView, { ...side, battleType: BATTLE_TYPE.ARENA } as never);
  tap(await middle(statistics));
  expect(ViewManager._ins.isShow(ViewType.FightDataView)).toBe(false);
});
