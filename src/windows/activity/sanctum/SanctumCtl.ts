/** The way into the sanctum, and what battles there need to know. */

import { BATTLE_TYPE } from '../../../data/Const';
import { DataProxy } from '../../../data/DataProxy';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import { instantiate } from '../../../engine';
import { features } from '../../../manager/features';
import { Http } from '../../../manager/network/Http';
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

const heldEffects = () => GameData.SanctumData.chooseBuffsInfo?.hasChoose ?? [];

export function openSanctumView(onEnd?: () => void): void {
  const end = () => onEnd?.();
  Http._ins.getReq(
    ServerMsg.sanctum_show,
    '',
    (answer) => {
      DataProxy.updateData(answer);
      GameData.SanctumData = answer;
      ViewManager._ins.showView(ViewType.SanctumView, {
        data: answer,
        onShown() {
          ViewManager._ins.destroyView(ViewType.MainLeftView);
          end();
        },
        onFail: end,
      });
    },
    end,
  );
}

Object.assign(features, { openSanctumView });

fightExtras[BATTLE_TYPE.SANCTUM] = {
  addSkills: (battle) => {
    new SanctumSkillManager(
      battle,
      heldEffects().map(({ buffId }) => buffId),
    );
  },
  heldEffects: (descPos) =>
    heldEffects().map((buffInfo) => {
      const icon = instantiate(SanctumSelectBuff);
      icon.init({ buffInfo, descPos });
      icon.node.scale = 0.8;
      return icon.node;
    }),
};
