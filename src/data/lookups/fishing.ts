/*
 * Serves the fishing and smithy screens from two sources. Orders, equipment and storeroom levels
 * come from the configuration tables, while unlocked grounds and materials come from the player's
 * own data and can change between calls.
 */
import { t } from '../../module/i18n/i18n';
import { DataCfg } from '../DataCfg';
import { GameData } from '../GameData';
import { firstRow } from './makers';

/**
 * Held in a constant because two entries below share this one query.
 */
const getSmithDailyOrderById = firstRow('smithyDailyOrdersConfig', 'uuid');

export const fishingLookups = {
  getSmithInfoById: firstRow('smithiesConfig', 'id'),
  getSmithEquipById: firstRow('smithyEquipsConfig', 'uuid'),
  getSmithBrokenEquipById: firstRow('smithyDamageEquipsConfig', 'uuid'),
  getSmithTaskById: firstRow('smithyOrderConfig', 'uuid'),
  getSmithDailyOrderById,
  getSmithOrderById: getSmithDailyOrderById,
  getSmithForgeAttrs: firstRow('smithyForgeAttrsConfig', 'uuid'),
  getSmithBoxroomByLv: firstRow('smithyBoxroomsConfig', 'level'),
  // Null both before the smithy's data has come and for a ground that it lacks.
  getSmithLockInfoById: (groundId: number) => GameData.FishingData.smithyInfo?.smithy[groundId] ?? null,
  getSmithMaterial: (typeId: number) =>
    GameData.FishingData.smithyMaterialInfo?.material.find((bait) => bait.typeId === typeId) ?? null,
  /** Title of a collection category from 1: the collectibles, then one for each fishing ground. */
  getFishingDexItemNameString(category: number): string {
    // Category 2 is the first ground, at index 0, hence the shift by 2; category 5 reads index 3.
    return category === 1 ? t('DIAOYU_101') : t(DataCfg.smithiesConfig[category - 2]?.name ?? '');
  },
};
