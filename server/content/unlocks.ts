/*
 * Lays down when the buttons, banners and tabs of the client's menus unlock, and in which order
 * they are sorted. Menu rows go through `row`, which merges an unlock condition with common
 * defaults; the shop's tabs need no such defaults and are written out. Conditions come from three
 * helpers: a stage, a team level or a day of the server. All of it is plain data, built once at
 * load.
 */
import type { FunctionUnlockRow, GroceryUnlocksRow, Unlock } from '../../src/data/tables';
import { afterStage, fromServerDay, fromTeamLevel } from './stages';

/**
 * The condition is spread into each row that uses it, so rows get their own copies of its fields.
 */
const always = fromTeamLevel(1);

/** Buttons in this place are there from the start; nobody announces them. */
const UNANNOUNCED = 100;
/**
 * Differs from `UNANNOUNCED`, so that the two can be told apart by `sort` alone. The row that
 * bears it still has an ordinary unlock condition.
 */
const SWITCHED_OFF = 101;

/**
 * `more` is spread last and therefore wins over the defaults: row 306 ends up with `iconState` 2
 * and `animation` 0 instead of 1 and 1. Put new defaults before it, or rows can no longer change
 * them.
 */
const row = (key: number, name: string, unlock: Unlock, sort: number, more: Partial<FunctionUnlockRow> = {}) => ({
  key,
  name,
  ...unlock,
  sort,
  iconState: 1,
  animation: 1,
  specialActivity: 0,
  ...more,
});
/**
 * Leaves `animation` at its default of 1; row 309 has to switch that off itself, after spreading
 * this.
 */
const event = { specialActivity: 1, iconState: 2 };

/** The right-hand menu. */
export const unlockFunctions: FunctionUnlockRow[] = [
  row(108, 'UI_SETTING_7', afterStage(1, 1, 1), 1, { animation: 0 }),
  row(106, 'UI_SETTING_5', afterStage(1, 1, 2), 2, { animation: 0 }),
  row(107, 'UI_SETTING_6', afterStage(1, 1, 5), 3),
  row(104, 'UI_SETTING_3', fromTeamLevel(11), 4),
  row(110, 'UI_FRIEND_1', fromTeamLevel(7), 5),
  row(109, 'UI_SETTING_9', fromTeamLevel(22), 6),
  row(102, 'UI_SETTING_8', always, UNANNOUNCED),
  row(101, 'UI_SETTING_1', always, UNANNOUNCED),
];

/** The adventure menu. */
export const unlockActivitys: FunctionUnlockRow[] = [
  row(202, 'UI_FUNCTION_12', afterStage(1, 1, 8), 1, { displayReward: ['exp', 'shareDebris1', 'shareDebris2'] }),
  row(201, 'UI_FUNCTION_1', afterStage(1, 2, 3), 2, { displayReward: ['diamond', 'recruitRoll', 'coinMinting'] }),
  row(203, 'MMSS_INFO_1', afterStage(1, 4, 6), 3, { displayReward: ['sanctuaryCoin', 'gold', 'shareDebris2'] }),
  row(204, 'UI_FUNCTION_29', afterStage(1, 5, 3), 4, { displayReward: ['darknessCoin', 'starCrystal'] }),
];

/** Buttons and banners of the hub. */
export const unlockMainFunctions: FunctionUnlockRow[] = [
  row(302, 'UI_MAIN_5', afterStage(1, 1, 8), 1, { animation: 0 }),
  row(301, 'UI_MAIN_4', afterStage(1, 2, 5), 2),
  row(304, 'UI_SETTING_2', fromTeamLevel(4), 3),
  row(305, 'UI_MAIN_3', fromTeamLevel(10), 4, { animation: 0 }),
  row(306, 'UI_MAIN_2', afterStage(1, 1, 4), 5, { iconState: 2, animation: 0 }),
  row(313, 'GUILD_61', fromTeamLevel(8), 6, { animation: 0 }),
  row(312, 'XSHD_2', afterStage(1, 1, 6), 7, { animation: 0 }),
  row(307, 'UI_MAIN_13', fromTeamLevel(16), 8),
  row(308, 'UI_MAIN_8', afterStage(1, 3, 10), 9),
  row(316, 'artifactPray', fromTeamLevel(30), 10),
  row(311, 'GUILD_67', fromTeamLevel(36), 11, { animation: 0 }),
  row(314, 'Rank_Name', fromTeamLevel(42), 12),
  row(318, 'ZCDB_NAME', fromServerDay(14), 13, { animation: 0 }),
  row(309, 'XSHD_29', fromTeamLevel(24), 14, { ...event, animation: 0 }),
  row(310, 'UI_SUMMON_22', fromTeamLevel(21), 15, event),
  // One after the other: each brings heroes, and the second week wants something new as well.
  row(317, 'LK_HDRK_1', fromTeamLevel(48), 17, event),
  row(315, 'activity_dan_name', fromTeamLevel(60), 16, event),
  row(319, 'SPRING_DAY', fromTeamLevel(60), 18, event),
  row(10002, 'hw_vorn_house32', fromTeamLevel(6), SWITCHED_OFF, { animation: 0 }),
];

/** Tabs of the variety shop. */
export const groceryUnlocks: GroceryUnlocksRow[] = [
  { key: 401, name: 'ZHD_INFO_1', ...always, sort: 1 },
  { key: 402, name: 'ZHD_INFO_2', ...afterStage(1, 4, 6), sort: 2 },
  { key: 403, name: 'ZHD_INFO_3', ...fromTeamLevel(16), sort: 3 },
];
