import { BATTLE_TYPE } from '../../data/Const';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import { GuideEventType } from '../../data/guide';
import { features } from '../../manager/features';

/** Whether a victory leads to another battle in the same place: the next stage, or the next floor of the tower. */
export function canFightOn(type: BATTLE_TYPE, topStorey: number): boolean {
  const { barrierId, nextChapter, nextDifficult } = GameData.BarrierData;
  if (type === BATTLE_TYPE.BARRIER) return barrierId > DataCfg.constConfig.nextLevel && !nextChapter && !nextDifficult;
  return (
    type === BATTLE_TYPE.TOWER &&
    GameData.TowerData.storey < topStorey &&
    DataProxy.getResourceCnt(ResourceType.TowerRoll) > 0
  );
}

/** The player has switched it on, and his team is far enough for it. */
export function fightsOnByItself(type: BATTLE_TYPE): boolean {
  const { autoFight, roleLevel } = GameData.PlayerData;
  const { teamLevel, towerLevel } = DataCfg.constConfig;
  const needed = type === BATTLE_TYPE.BARRIER ? teamLevel : towerLevel;
  return !!autoFight && features.isGuideEnd(GuideEventType.GuideFirst) && roleLevel >= needed;
}
