/*
 * Decides whether a gated feature is open and words what is still needed to open it. A model picks
 * the config table and a key picks the row; the row's condition kind then selects a test against
 * live player and stage data in GameData. The lock text takes the same row and kind but reads its
 * own threshold field. Nothing is cached here, so each call reflects the current progress.
 */
import { t } from '../module/i18n/i18n';
import { difficultyOfStage } from '../module/i18n/keys';
import { Const } from './Const';
import { DataProxy } from './DataProxy';
import { GameData } from './GameData';
import { UnlockCondition } from './GameEnum';
import type { FunctionUnlockRow } from './tables';

/** Which table holds the row of a gated feature. */
export enum FuncModel {
  MainRight = 1,
  Main,
  Activity,
}

export enum FuncMainRight {
  Setting = 101,
  Notice = 102,
  VarietyShop = 104,
  Mail = 106,
  Task = 107,
  Bag = 108,
  Hall = 109,
  Friend = 110,
}

export enum FuncActivity {
  /**
   * Later members count up from here, so Trials is 202, Abyss 203 and Dark 204; inserting one in
   * between shifts the keys used for the row lookup.
   */
  Towwer = 201,
  Trials,
  Abyss,
  Dark,
}

export enum FuncMain {
  PVP = 301,
  Activity = 302,
  Shop = 304,
  PlayCard = 305,
  NewbieGift = 306,
  Guild = 307,
  Fishing = 308,
  WeekAct = 309,
  LimitRecruit = 310,
  GuildWar = 311,
  NewPlayerAct = 312,
  Chat = 313,
  ArenaCross = 314,
  DEgg = 315,
  ArtifactRecruit = 316,
  LKAct = 317,
  GVG = 318,
  Spring = 319,
  Vornhouse = 10002,
}

const rows: Record<FuncModel, (key: number) => FunctionUnlockRow | null> = {
  [FuncModel.MainRight]: (key) => DataProxy.getUnlockFunctionsCfg(key),
  [FuncModel.Main]: (key) => DataProxy.getUnlockMainFunctionsCfg(key),
  [FuncModel.Activity]: (key) => DataProxy.getUnlockActivitysCfg(key),
};

export const getFuncCfg = (model: FuncModel, key: number): FunctionUnlockRow | null => rows[model](key);

/** A stage counts as cleared once the player stands on a later one, or may move on from it. */
function isStageCleared(stageId: number): boolean {
  const { barrierId, nextChapter, nextDifficult } = GameData.BarrierData;
  // Without a row for the current barrier this falls to 0, so no positive stage id counts as
  // cleared.
  const current = DataProxy.getBarrierCfgById(barrierId)?.[0]?.id ?? 0;
  // With stageId 120, standing on 121 is enough; standing on 120 itself needs nextChapter or
  // nextDifficult above 0.
  return current > stageId || (current >= stageId && (nextChapter > 0 || nextDifficult > 0));
}

const conditions: Record<UnlockCondition, (threshold: number) => boolean> = {
  [UnlockCondition.HonorLevel]: (level) => GameData.PlayerData.roleLevel >= level,
  [UnlockCondition.Chapter]: isStageCleared,
  [UnlockCondition.ServerDays]: (days) => GameData.PlayerData.zoneDay >= days,
};

/**
 * A kind with no entry in the table yields false, so a row with an unknown condition keeps its
 * feature locked.
 */
export const isConditionMet = (kind: number, threshold: number): boolean =>
  conditions[kind as UnlockCondition]?.(threshold) ?? false;

/** What has to be reached, in words. */
export function unlockFunctionLab(kind: number, threshold: number | readonly number[]): string {
  // A plain number fills only `first`; chapter and stage then stay 0 in the Chapter text.
  const [first = 0, chapter = 0, stage = 0] = typeof threshold === 'number' ? [threshold] : threshold;
  switch (kind) {
    case UnlockCondition.HonorLevel:
      return t('UI_STANDARD_72', first);
    case UnlockCondition.Chapter:
      return t('UI_STANDARD_69', difficultyOfStage(first), chapter, stage);
    case UnlockCondition.ServerDays:
      return t('ZCDB_ENTER_INFO_12', first);
    default:
      return '';
  }
}

/** A feature without a row is open: nothing says otherwise. */
export function isUnlockFunction(model: FuncModel, key: number): boolean {
  const row = getFuncCfg(model, key);
  return !row || isConditionMet(row.unlockingCondition, row.unlockingNum);
}

export function lockText(model: FuncModel, key: number): string {
  const row = getFuncCfg(model, key);
  // Empty both for a feature without a row and for an unknown kind, though the latter is locked.
  return row ? unlockFunctionLab(row.unlockingCondition, row.unlockingNum1) : '';
}

/** Client flag that says that the feature's unlock was announced. */
export const getFuncConst = (_model: FuncModel, key: number): number => Const.UNLOCK_FUNCTION + key;
