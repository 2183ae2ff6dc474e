import { DataProxy } from '../../data/DataProxy';
import { RecruitBuyType, ResourceType } from '../../data/GameEnum';

export interface DrawPrice {
  type: string;
  num: number;
  buyType: RecruitBuyType;
  /** The player has too little of it. */
  isShort: boolean;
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
