/** Red dots of the pier. */
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import type { SmithyBoxroomsConfigRow } from '../../data/tables';
import { isBuyCard, isNewInArchive } from './autoRules';

/** The last row stands for every level that has none. */
export const shelfRow = (level: number): SmithyBoxroomsConfigRow =>
  DataProxy.getSmithBoxroomByLv(level) ?? DataCfg.smithyBoxroomsConfig.at(-1)!;

/** All steps of a level are paid. The next level begins without any. */
export function isShelfPaid(): boolean {
  const { level, progress } = GameData.FishingData.smithyShelfInfo;
  return progress >= shelfRow(level).buySilverCost.length;
}

/** A step can be paid, the next level be started, or a running upgrade be hurried. */
export function shelfDot(): boolean {
  const { level, full, progress, upgradeTime } = GameData.FishingData.smithyShelfInfo;
  if (upgradeTime > 0) return DataProxy.getResourceCnt(ResourceType.SpeedReel) > 0;
  if (full) return false;
  const price = shelfRow(level).buySilverCost[progress];
  return price === undefined || price <= DataProxy.getResourceCnt(ResourceType.Silver);
}

export const toolDot = (): boolean => Object.values(GameData.FishingData.smithyToolInfo).some(({ dot }) => dot);
export const cardDot = (): boolean => isBuyCard() && Number(GameData.FishingData.spDot) > 0;
export const dexDot = (group?: number): boolean =>
  DataCfg.smithyIllustratedsConfig.some(
    (row) => (!group || row.type === group) && row.openCondition.some(isNewInArchive),
  );
