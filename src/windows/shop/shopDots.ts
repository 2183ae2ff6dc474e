/** What waits to be claimed in the shop. */
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import type { FundTier } from '../../data/tables';

type Flags = Record<string, unknown> | undefined;

const FREE_DEAL = 'pay1001';

/** A tier within reach whose free reward, or the paid one of a bought fund, was not claimed. */
const tierWaits = ({ id }: FundTier, isBought: boolean, free: Flags, paid: Flags): boolean =>
  !free?.[id] || (isBought && !paid?.[id]);

export function isHaveDotGrowth(): boolean {
  const { roleLevel, growthFundBuy, growthFreeGotInfo, growthGotInfo } = GameData.ShopData;
  return DataCfg.shopGrowthFunds.some(
    (row) => roleLevel >= row.protagonistLevel && tierWaits(row, !!growthFundBuy, growthFreeGotInfo, growthGotInfo),
  );
}

export function isHaveDotHonor(): boolean {
  const { arenaAllWinCount, honorFundBuy, honorFreeGotInfo, honorGotInfo } = GameData.ShopData;
  return DataCfg.shopHonorFunds.some(
    (row) => arenaAllWinCount >= row.victorySessions && tierWaits(row, !!honorFundBuy, honorFreeGotInfo, honorGotInfo),
  );
}

export const haveDailyDealRed = (): boolean => !((GameData.ShopData.dailyDealBuyMap?.[FREE_DEAL] ?? 0) > 0);
export const haveWarOrderRed = (): boolean => isHaveDotGrowth() || isHaveDotHonor();
export const haveWelfareRed = (): boolean => !!GameData.ShopData.welfareBuy && !GameData.ShopData.welfareDailyGot;

/** Whether a noble gift of the levels from one to another was not claimed. */
function giftWaits(from: number, to: number): boolean {
  for (let level = from; level <= to; level++) if (!GameData.ShopData.privilegeFreeGotInfo?.[level]) return true;
  return false;
}

export const havePrivilegeRed = (): boolean => giftWaits(1, GameData.ShopData.privilegeLevel ?? 0);

/** The dots of the arrows beside the page of a level. */
export function havePrivilegeBtnRed(page: number): { leftRed: boolean; rightRed: boolean } {
  const level = GameData.ShopData.privilegeLevel ?? 0;
  return { leftRed: giftWaits(1, Math.min(page - 1, level)), rightRed: giftWaits(page + 1, level) };
}
