/*
 * Answers questions about stages, the tower, trials, the dark door and the several bosses from the
 * tables in DataCfg. The finders are made once when the module loads, but read their table at each
 * call, so they work before the tables have come and follow a replacement. For bosses the look-ups
 * work in pairs: a damage gives its tier, and the level of that tier then gives the tier below,
 * both from the same list. Only the trials also read the player's state.
 */
import { DataCfg } from '../DataCfg';
import { GameData } from '../GameData';
import { TrialsType } from '../GameEnum';
import type { BarrierConfigsRow } from '../tables';
import { amount, damageTier, firstRow, row, rows, tierBelow } from './makers';

const getTowerConfigsCfg = firstRow('towerConfigs', 'storey');
const getFamExpsCfg = row('famExps', 'id');
const getFamFragmentsCfg = row('famFragments', 'id');
const getfamGlyphsCfg = row('famGlyphs', 'id');
const darkHeroNums = firstRow('darkHeroNums', 'level');
const darkKillRewards = firstRow('darkKillRewards', 'killNum');
const lkBossTiers = rows('linkageChallengeRewards', 'timeNum');
/**
 * The grade is part of the key, so that a caller can fix it to 1.
 */
const firstGradeEquip = firstRow('darkAirEquips', 'bigType', 'smallType', 'equipGrade');

/**
 * Ties each type of trial to its table, its finder and its keys in FamData. The order of `fields`
 * matters, since getTrialsDataByType takes them apart by place: highest level, buys allowed, buys
 * made, free tries, troop.
 */
const trials = {
  [TrialsType.Exp]: { table: 'famExps', find: getFamExpsCfg, fields: ['eFam', 'ecb', 'ehc', 'efc', 'et'] },
  [TrialsType.Fragment]: {
    table: 'famFragments',
    find: getFamFragmentsCfg,
    fields: ['fFam', 'fcb', 'fhc', 'ffc', 'ft'],
  },
  [TrialsType.Glyphs]: { table: 'famGlyphs', find: getfamGlyphsCfg, fields: ['gFam', 'gcb', 'ghc', 'gfc', 'gt'] },
} as const;

/** Troop size of the dark door before its table has come. */
const USUAL_TROOP = 5;

export const stageLookups = {
  getBarrierCfgById: (stageId: number): BarrierConfigsRow[] | null => DataCfg.barrierConfigs[stageId] ?? null,
  // The first number of passLevel is the difficulty.
  getHangUpArrByDiff: (difficulty: number) =>
    DataCfg.hangupRewards.filter(({ passLevel }) => passLevel[0] === difficulty),
  // Counts places in the table from 0; no id is compared.
  getHangUpCfgByIdx: (index: number) => DataCfg.hangupRewards[index] ?? null,

  getTowerConfigsCfg,
  // Without a table the list is empty; otherwise each floor from first to last has a place, with
  // null where a row is missing. Floors 5 to 7 give three places, and a range that runs backwards
  // gives none.
  getTowerConfigsListCfg: (from: number, to: number) =>
    DataCfg.towerConfigs.length === 0
      ? []
      : Array.from({ length: Math.max(0, to - from + 1) }, (_, floor) => getTowerConfigsCfg(from + floor)),
  getTowerLargeRewardsCfg: () => DataCfg.towerLargeRewards,

  getFamExpsCfg,
  getFamFragmentsCfg,
  getfamGlyphsCfg,
  getFamUnlocksCfg: row('famUnlocks', 'id'),
  // Levels below 1 are read as 1, and a type without an entry gives null.
  getTrialsCfgByType: (type: TrialsType, level = 1) => trials[type]?.find(Math.max(1, level)) ?? null,
  // Hands out the table itself, not a copy, so changes to it reach DataCfg.
  getTrialsCfgListByType: (type: TrialsType) => (trials[type] ? DataCfg[trials[type].table] : null),
  // Gives the differently named keys of each trial common names. The numbers are a snapshot, while
  // `troop` is the state's own value.
  getTrialsDataByType(type: TrialsType) {
    if (!trials[type]) return null;
    const [maxLv, canBuyCnt, hasBuyCnt, freeCnt, troop] = trials[type].fields;
    const state = GameData.FamData;
    return {
      maxLv: state[maxLv],
      canBuyCnt: state[canBuyCnt],
      hasBuyCnt: state[hasBuyCnt],
      freeCnt: state[freeCnt],
      troop: state[troop],
    };
  },

  getDarkEnergyByCon: amount('darkEnergyRecovers', 'energyReplyNum', 'energyReplyCondition'),
  getDarkSkillTypes: firstRow('darkSkillTypes', 'skillId'),
  getDarkSupplys: firstRow('darkSupplys', 'level'),
  getDarkAirEquipsById: firstRow('darkAirEquips', 'uuid'),
  getDarkAirEquipsByBS: (bigType: number, smallType: number) => firstGradeEquip(bigType, smallType, 1),
  getDarkFinalhurtsByLv: firstRow('darkFinalHurts', 'level'),
  getReplaceSkillByOccu: firstRow('darkReplaceSkills', 'triggerSkillCondition'),
  getDarkBarrierById: firstRow('darkBarriers', 'id'),
  // With rows for 10 and 20 kills, 10 gives its own row and 15 the last one; 0 gives null.
  getDarkKillRewards: (kills: number) =>
    kills ? (darkKillRewards(kills) ?? DataCfg.darkKillRewards.at(-1) ?? null) : null,
  // A level without a row takes the last row's number.
  getDarkHeroNums: (level: number): number =>
    (darkHeroNums(level) ?? DataCfg.darkHeroNums.at(-1))?.heroNum ?? USUAL_TROOP,

  getSanctumMapsCfg: firstRow('sanctumMaps', 'id'),

  getGuildBossCfg: firstRow('guildHuntingBosss', 'bossSort'),
  // Relies on rows that rise by damageValue, because the first sufficient one is taken.
  getGuildHuntingRewards: (damage: number) => damageTier(DataCfg.guildHuntingRewards, damage),
  getGuildHuntingPreCfg: (level: number) => tierBelow(DataCfg.guildHuntingRewards, 'boxlevel', level),

  getLKBossCfg: firstRow('linkageChallenges', 'id'),
  getLKBossHurtCfg: (damage: number, period: number) => damageTier(lkBossTiers(period), damage),
  // Needs the period that gave the tier, as levels can repeat between periods.
  getLKBossHurtPreCfg: (level: number, period: number) => tierBelow(lkBossTiers(period), 'rewardLevel', level),
  getHeroBubbleByHeroId: firstRow('linkageChallengeBubbles', 'roleId'),

  getLimitBossCfg: () => DataCfg.heroTrials[0] ?? null,
  getLimitBossHurtCfg: (damage: number) => damageTier(DataCfg.heroTrialRewards, damage),
  getLimitBossHurtPreCfg: (level: number) => tierBelow(DataCfg.heroTrialRewards, 'rewardLevel', level),
  /** One row speaks for every hero of the limited boss. */
  getLimitHeroBubbleByHeroId: (_heroId?: number) => DataCfg.heroTrialBubbles[0] ?? null,
};
