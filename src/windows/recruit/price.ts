import { DataProxy } from '../../data/DataProxy';
import { RecruitBuyType, ResourceType } from '../../data/GameEnum';

export interface Price {
  type: string;
  num: number;
  /** The player has too little of it. */
  isShort: boolean;
}
export interface DrawPrice extends Price {
  buyType: RecruitBuyType;
}

/** Events take their own coin as long as it covers all draws, else diamonds. */
export function eventPrice(coin: string, count: number, priceOf: (type: string, count: number) => number): Price {
  const coins = priceOf(coin, count);
  if (DataProxy.getResourceCnt(coin) >= coins) return { type: coin, num: coins, isShort: false };
  const num = priceOf(ResourceType.Diamond, count);
  return { type: ResourceType.Diamond, num, isShort: DataProxy.getResourceCnt(ResourceType.Diamond) < num };
}

/** Draws are paid with rolls as long as they cover all of them, else with diamonds. */
export function drawPrice(isTen: boolean, isLimit = false): DrawPrice {
  const priceOf = isLimit ? DataProxy.getRecruitLimitCoinCnt : DataProxy.getRecruitSeniorCoinCnt;
  const roll = isLimit ? ResourceType.LimitRoll : ResourceType.RecruitRoll;
  const buyType = isLimit ? RecruitBuyType.LimitRoll : RecruitBuyType.RecruitRoll;
  const rolls = priceOf(buyType, isTen);
  if (DataProxy.getResourceCnt(roll) >= rolls) return { type: roll, num: rolls, buyType, isShort: false };
  const num = priceOf(RecruitBuyType.Diamond, isTen);
  const isShort = DataProxy.getResourceCnt(ResourceType.Diamond) < num;
  return { type: ResourceType.Diamond, num, buyType: RecruitBuyType.Diamond, isShort };
}
