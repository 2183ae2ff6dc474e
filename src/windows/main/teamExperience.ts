import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';

/** What the team has gathered for its next level, and what that takes; from the table's end on, its last row counts. */
export function teamExperience(): { owned: number; needed: number } {
  const row = DataCfg.roleLevels[GameData.PlayerData.roleLevel] ?? DataCfg.roleLevels.at(-1);
  return { owned: DataProxy.getResourceCnt(ResourceType.Prestige), needed: row?.prestige ?? 0 };
}
