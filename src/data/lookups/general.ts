/*
 * Finds goods, unlock conditions and tasks in the tables, and stocks, heroes and chat partners in
 * the player's data. The stock query is also exported by itself, because the hero lookups pass it
 * on to work out what can be afforded.
 */
import { GameData } from '../GameData';
import type { HeroRecord } from '../state';
import { firstRow, row } from './makers';

/** The player's stock of a resource; an id completes the keys that end in "_". */
export function getResourceCnt(key: string, id?: number | string): number {
  // Key "hero_" with id 601 reads "hero_601". An id of 0 counts as none, and a resource without an
  // entry counts as 0.
  return GameData.ResourceData[id ? `${key}${id}` : key] || 0;
}

export const generalLookups = {
  getResourceCnt,
  getHeroCfgById: row('hero', 'uuid'),
  // Null when the player lacks the hero or the list hasn't come yet; ids given as text match as
  // well.
  getHeroDataById: (heroId: number | string): HeroRecord | null =>
    GameData.HeroData.heroes?.find(({ uuid }) => uuid === Number(heroId)) ?? null,
  getPurchaseInfo: firstRow('shopGoodsPrices', 'productIdentifying'),
  getGoodCfg: row('goodsCfgs', 'type'),
  getBoxGoodsCfg: row('boxGoods', 'boxType'),
  getComposeGoodsCfg: row('resourceComposites', 'itemType'),
  getUnlockFunctionsCfg: row('unlockFunctions', 'key'),
  getUnlockMainFunctionsCfg: row('unlockMainFunctions', 'key'),
  getUnlockActivitysCfg: row('unlockActivitys', 'key'),
  getTaskListCfg: row('taskLists', 'taskCond'),
  getTaskDailysCfg: row('taskDailys', 'id'),
  getTaskWeeksCfg: row('taskWeeks', 'id'),
  getChatRecentPlayerData: (uid: number | string) =>
    GameData.ChatRecentPlayersData.find((partner) => partner.uid === Number(uid)) ?? null,
};
