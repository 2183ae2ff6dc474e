import type { ConfigDocument } from '../../src/data/DataCfg';
import { equipsAttrs } from './attributes';
import { constConfig } from './constants';
import { evaluateJudgeCals, heroIllustrates } from './encyclopaedia';
import { equipColors, equipHeros, equipUnlocks, equipUpgradeCosts } from './equipment';
import { heroLevelCosts, heroQualityCosts, heroStars } from './growth';
import { hangupRewards } from './idle';
import { boxGoods, goodsCfgs, resourceComposites } from './items';
import { seniorSummons, summonProbabilities } from './recruit';
import { roster } from './roster';
import { taskDailys, taskLists, taskWeekScoreRewards, taskWeeks } from './tasks';
import { roleLevels } from './team';
import { groceryUnlocks, unlockActivitys, unlockFunctions, unlockMainFunctions } from './unlocks';

/** The configuration document: what every client downloads after its login. A table that nobody has written is empty. */
export const configDocument: ConfigDocument = {
  constConfig,

  heroLevelCosts,
  heroStars,
  heroQualityCosts,
  heroIllustrates,
  evaluateJudgeCals,
  equipsAttrs,
  equipHeros,
  equipUnlocks,
  equipUpgradeCosts,
  equipColors,

  goodsCfgs,
  boxGoods,
  resourceComposites,

  roleLevels,
  unlockFunctions,
  unlockMainFunctions,
  unlockActivitys,
  groceryUnlocks,
  hangupRewards,
  taskLists,
  taskDailys,
  taskWeeks,
  taskWeekScoreRewards,

  seniorSummons,
  summonProbabilities,

  ...roster,
};
