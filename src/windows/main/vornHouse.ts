import { EventCenter } from '../../base/EventCenter';
import { EventConst } from '../../data/EventConst';
import { I18Global } from '../../data/Global';
import type { HouseSection } from '../../data/records';
import type { PostPath } from '../../data/ServerMsg';
import type { Component } from '../../engine';
import { act } from '../../manager/act';

/** The parts of the house as the server tells them; each tab shows one. */
export const sections = [
  'bindAccount',
  'community',
  'storeReview',
  'question',
] as const satisfies readonly HouseSection[];

/** Asks the house for something: its part of the state changes, and the dots with it. */
export function askHouse(
  owner: Component,
  section: HouseSection,
  {
    post,
    body,
    reward,
    then,
  }: { post: PostPath; body?: Record<string, string | number>; reward?: boolean; then: () => void },
): void {
  act(owner, {
    post,
    body,
    reward,
    done: (answer) => {
      if (I18Global.vornHouseData) I18Global.vornHouseData[section] = answer[section];
      if (answer.vornHouseDot !== undefined) I18Global.vornHouseDot = answer.vornHouseDot;
      EventCenter.dispatchEvent(EventConst.UPDATE_DOT);
      if (owner.isValid) then();
    },
  });
}
