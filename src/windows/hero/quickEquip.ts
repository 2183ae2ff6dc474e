import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';

/**
 * Equipment levels that one tap may lead to: the last before each affix, as far as the player can pay. Nothing is offered
 * right before an affix, nor before he has raised the piece once by hand.
 */
export function getQuickLevelList(level: number, handLevels: number): number[] {
  if (GameData.PlayerData.roleLevel < DataCfg.constConfig.fastEquip || handLevels < 1) return [];
  const highest = DataProxy.getHeroEquipCanToMaxLevel(level);
  const stops = DataCfg.equipColors.map(({ equipAffixUnlock }) => equipAffixUnlock - 1).sort((a, b) => a - b);
  return stops.includes(level) ? [] : stops.filter((stop) => stop > level && stop <= highest);
}
