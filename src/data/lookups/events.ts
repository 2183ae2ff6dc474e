/*
 * Answers questions about the tables of recruiting, shops and timed events. Simple searches come
 * straight from the makers, while prices, weekly rounds and tiers of offers are worked out from
 * DataCfg at the time of the call. The weekly queries build on each other: the kind picks a table,
 * the round picks its rows, and their highest scores add up to the base of a later round. Some
 * results are cloned, so that a caller can change them without altering the tables.
 */
import { DataCfg } from '../DataCfg';
import type { RecruitBuyType } from '../GameEnum';
import type { DoubleDanExchangesRow, LinkageJigsawRewardsRow, WeeklyScoreRow, WeeklyShopRow } from '../tables';
import { amount, firstRow, highest, row, rows } from './makers';

/**
 * The three lists run in parallel: one index stands for a way of paying in all of them.
 */
interface DrawPrices {
  buyType: number[];
  price: number[];
  price10: number[];
}

/** Price of one draw or of ten, by the way of paying. */
function drawPrice(prices: DrawPrices | undefined, buyType: RecruitBuyType, isTen?: boolean): number {
  // With buyType [4, 7] and price10 [900, 30], paying by 7 for ten draws finds index 1 and returns
  // 30. A way that isn't listed gives index -1, which no list holds, and so a price of 0, as does
  // a missing row.
  const place = prices?.buyType.indexOf(buyType) ?? -1;
  return (isTen ? prices?.price10 : prices?.price)?.[place] ?? 0;
}

/** The weekly event's kinds: odd ones are score tracks, each followed by its shop. */
const weekTables = {
  1: 'weeklyActivityRecruits',
  2: 'weeklyActivityRecruitShops',
  3: 'weeklyActivityArenas',
  4: 'weeklyActivityArenaShops',
  5: 'weeklyActivityArtifacts',
  6: 'weeklyActivityArtifactShops',
} as const;
type WeekRow = WeeklyScoreRow | WeeklyShopRow;

const weekRows = (kind: number): WeekRow[] => {
  // The cast only satisfies the type checker. At run time an unknown kind finds no table and
  // yields an empty list.
  const table = weekTables[kind as keyof typeof weekTables];
  return table ? DataCfg[table] : [];
};
/**
 * Ascending by score, which getWeekActRoundBaseScore needs to find a round's highest score at the
 * end. The filter makes a new array, so sorting leaves the table's order alone.
 */
const getWeekActByRound = (kind: number, round: number): WeekRow[] =>
  weekRows(kind)
    .filter((found) => found.round === round)
    .sort((one, other) => one.heroIntegral - other.heroIntegral);

const jigsawFragments = rows('linkageJigsawFragments', 'timeNum');
/**
 * `rewardCount` counts completions from 1, so the getter below adds 1: a player with none
 * completed gets row 1.
 */
const jigsawRewards = firstRow('linkageJigsawRewards', 'timeNum', 'rewardCount');
const exploreBuffs = rows('exploreBuffs', 'hostSkill');
const bigDraws = rows('doubleDanDraws', 'display');
const shownPrizes = rows('springDrawPools', 'externalIdentifying');

export const eventLookups = {
  getRecruitSeniorCoinCnt: (buyType: RecruitBuyType, isTen?: boolean) =>
    drawPrice(DataCfg.seniorSummons[0], buyType, isTen),
  getRecruitLimitCoinCnt: (buyType: RecruitBuyType, isTen?: boolean) =>
    drawPrice(DataCfg.limitSummons[0], buyType, isTen),
  getSummonProbabilitiesCfgById: row('summonProbabilities', 'id'),

  // Among rows with the same id the last one wins. The conversion lets an id that arrives as text
  // match too.
  getDailyDealSlotsCfgById: (slotId: number) =>
    Object.values(DataCfg.dailyDealSlots).findLast(({ id }) => id === Number(slotId)) ?? null,
  getGroceryUnlocksCfg: row('groceryUnlocks', 'key'),
  getShopDailyDealsById: firstRow('shopDailyDeals', 'id'),

  getNewbieTask: firstRow('newbieTaskInfos', 'taskCond'),
  getNewbieSevenTasks: firstRow('newbieSevenTasks', 'id'),

  // Null tells an unknown kind from a known one whose table is empty. The list is the table
  // itself, so don't sort or change it in place.
  getWeekActCfg: (kind: number): WeekRow[] | null => (kind in weekTables ? weekRows(kind) : null),
  getWeekActByRound,
  /** The score that the rounds before this one took. */
  getWeekActRoundBaseScore(kind: number, round: number): number {
    let score = 0;
    // Rounds count from 1. If rounds 1 and 2 end at 100 and 250, round 3 starts from 350, and
    // round 1 from 0. A round without rows adds nothing.
    for (let earlier = 1; earlier < round; earlier++)
      score += getWeekActByRound(kind, earlier).at(-1)?.heroIntegral ?? 0;
    return score;
  },
  // Reads the last row instead of searching for a maximum, so the table must keep its highest
  // round at the end.
  getWeekActRoundMax: (kind: number): number => weekRows(kind).at(-1)?.round ?? 0,

  /** Tier -> its offers. */
  getDoubleDanExchangesCfg(): Record<number, DoubleDanExchangesRow[]> {
    const tiers: Record<number, DoubleDanExchangesRow[]> = {};
    // Offers keep the table's order within a tier: groups 1, 2, 1 give tier 1 the first and third
    // offer, tier 2 the second.
    for (const offer of DataCfg.doubleDanExchanges) (tiers[offer.group] ??= []).push(offer);
    return tiers;
  },
  getDoubleDanDrawsBig: () => structuredClone(bigDraws(2)),
  getDoubleDanDrawCosts: amount('doubleDanDrawCosts', 'materialNum', 'materialType', 'drawNum'),
  getDoubleDanSignsMaxDay: highest('doubleDanSigns', 'id'),

  getSpringDrawPoolsByQuality: rows('springDrawPools', 'rewardQuality'),
  getSpringDrawPoolsShowList: () => shownPrizes(1),
  getSpringWelfaresByType: rows('springWelfares', 'welfareType', 'welfareDay'),
  getSpringDrawPoolsById: firstRow('springDrawPools', 'id'),
  getSpringDrawPoolsByType: firstRow('springDrawPools', 'rewardType'),
  getSpringDrawPoolsByGear: rows('springDrawPools', 'rewardGear'),
  getSpringDrawCosts: amount('springDrawCosts', 'materialNum', 'materialType', 'drawNum'),

  getLinkageJigsawFragmentsByTimeNum: (period: number) => structuredClone(jigsawFragments(period)),
  /** The reward of the next completion. */
  getLinkageJigsawRewards: (period: number, completed: number): LinkageJigsawRewardsRow | null =>
    structuredClone(jigsawRewards(period, completed + 1)),
  getExchangeHeroList: rows('linkageExchangeHeros', 'displace'),
  getLKBpTaskByTaskId: firstRow('linkageTasks', 'taskId'),
  getLKBpRewardsByTimeNum: rows('linkagePassportRewards', 'timeNum'),
  getLKBPBuyCfg: firstRow('linkagePassportParams', 'timeNum'),
  getLKBPGiftCfg: rows('linkageGifts', 'timeNum'),
  getExploreBuffsCfgByIdLv: firstRow('exploreBuffs', 'hostSkill', 'skillLevel'),
  // Returns the rows of every level reached, the given one included, whereas
  // getExploreBuffsCfgByIdLv asks for one level.
  getExploreBuffArr: (skillId: number, level: number) =>
    exploreBuffs(skillId).filter(({ skillLevel }) => skillLevel <= level),
};
