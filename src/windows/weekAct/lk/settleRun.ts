import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import type { Component } from '../../../engine';
import { act } from '../../../manager/act';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';

const FULL_STAMINA = 200;

/** Ends the run in the cave and tells how far it went; who has not taken a step has nothing to hear. */
export function settleRun(owner: Component, then?: () => void): void {
  const ended = GameData.lkDigData;
  const tell = () => {
    if (ended.energy < FULL_STAMINA) ViewManager._ins.showView(ViewType.LKDigResultView, { data: ended });
    then?.();
  };
  act(owner, {
    post: ServerMsg.linkage_explore_settle,
    body: { diff: ended.hard },
    event: EventConst.REFRESH_LKDIGVIEW,
    then: tell,
  });
}
