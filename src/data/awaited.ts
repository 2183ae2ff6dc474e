import { DataCfg } from './DataCfg';
import { GameData } from './GameData';

/** Whether an item of a themed event, such as "hero_601", still waits for the hero whom it belongs to. */
export const isAwaited = (item: string): boolean =>
  DataCfg.lkHeroActivates.some(
    ({ itemType, obtainCondition }) => itemType === item && !GameData.HeroHasList.includes(obtainCondition),
  );
