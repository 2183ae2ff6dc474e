/** The way into the sanctum, and what battles there need to know. */
import { BATTLE_TYPE } from '../../../data/Const';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import { instantiate } from '../../../engine';
import { ask } from '../../../manager/act';
import { features } from '../../../manager/features';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { fightExtras } from '../../fight/fightExtras';
import { SanctumSelectBuff } from './SanctumSelectBuff';
import { SanctumSkillManager } from './SanctumSkillManager';

export enum SanctunPointType {
  nomal = 1,
  elite,
  boss,
}

export const POINTS = 10;
export const MOST_HELD = 5;

/**
 * Read afresh on each call, and empty while no choice is stored.
 */
const heldEffects = () => GameData.SanctumData.chooseBuffsInfo?.hasChoose ?? [];

/**
 * onEnd is called once the view is shown, and also when the request or the opening fails, so a
 * caller can wait for it either way.
 */
export function openSanctumView(onEnd?: () => void): void {
  const end = () => onEnd?.();
  ask({
    get: ServerMsg.sanctum_show,
    done: () =>
      ViewManager._ins.showView(ViewType.SanctumView, {
        // MainLeftView goes only when the sanctum is on screen; a failed opening leaves it alone.
        onShown() {
          ViewManager._ins.destroyView(ViewType.MainLeftView);
          end();
        },
        onFail: end,
      }),
    fail: end,
  });
}

/** What was refused belonged to a day that is over: the map shows the new one. */
export const showToday = (): void => ask({ get: ServerMsg.sanctum_show, event: EventConst.REFRESH_SANCTUM_POINTSTATE });

// Importing this module registers the function, so callers reach it through features without a
// direct import.
Object.assign(features, { openSanctumView });

fightExtras[BATTLE_TYPE.SANCTUM] = {
  addSkills: (battle) => {
    new SanctumSkillManager(
      battle,
      heldEffects().map(({ buffId }) => buffId),
    );
  },
  // An effect without a config entry adds nothing, since flatMap dissolves the empty list.
  skills: () => heldEffects().flatMap(({ buffId }) => DataProxy.getSanctumSkillBaseCfgById(buffId) ?? []),
  // Makes new icons on each call; placing them is left to the caller. The heldEffects called
  // inside is the function above, not this property.
  heldEffects: (descPos) =>
    heldEffects().map((buffInfo) => {
      const icon = instantiate(SanctumSelectBuff, { scale: 0.8 });
      icon.init({ buffInfo, descPos });
      return icon.node;
    }),
};
