/** What the pages and windows of the spring carnival share. */
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import type { SpringDrawPoolsRow, SpringWelfaresRow } from '../../../data/tables';
import { t } from '../../../module/i18n/i18n';
import { eventPrice, type Price } from '../../recruit/price';
import { tipText } from '../dEgg/festival';

/**
 * Prices one draw or ten with the lucky coin as the event's own currency. The type in the result
 * is what the draw requests send as buyType, so the price shown and the payment asked for come
 * from the same place.
 */
export const poolPrice = (isTen: boolean): Price =>
  eventPrice(ResourceType.LuckyCoin, isTen ? 10 : 1, DataProxy.getSpringDrawCosts);
export const poolTip = (): string =>
  tipText(t('CRSD_INFO_15', `<color=#C4FD7B>${GameData.SpringData.drawRemain}</color>`));
export const poolLevel = (): string => t('CRSD_INFO_10', GameData.SpringData.drawGrade);

/**
 * Null while no prize is wished for; the page takes that as its sign to hide the draw buttons.
 */
export const chosenPrize = (): SpringDrawPoolsRow | null =>
  DataProxy.getSpringDrawPoolsById(GameData.SpringData.drawWish);
/**
 * Depends on the current level, so the result changes once a draw has raised it.
 */
export const grandPrizes = (): SpringDrawPoolsRow[] =>
  DataProxy.getSpringDrawPoolsByGear(GameData.SpringData.drawGrade);

/**
 * The values are compared with welfareType in the table, so they must keep their numbers.
 */
export enum Welfare {
  Diamonds = 1,
  Noble,
}
/**
 * Every type other than Diamonds is counted by cost. A count not yet present is taken as 0.
 */
export const welfareCount = (type: number): number =>
  (type === Welfare.Diamonds ? GameData.SpringData.welfareDiamond : GameData.SpringData.welfareCost) ?? 0;
export const isWelfareGot = ({ welfareType, welfareGear }: SpringWelfaresRow): boolean => {
  const { welfareDiamondGot, welfareCostGot } = GameData.SpringData;
  // Claims are looked up by gear within their own type; a missing record or entry means not
  // claimed.
  return !!(welfareType === Welfare.Diamonds ? welfareDiamondGot : welfareCostGot)?.[welfareGear];
};
/**
 * Reaching the mark exactly is enough: with a mark of 100, a count of 100 is due and 99 is not,
 * and a claimed row is never due.
 */
export const isWelfareDue = (row: SpringWelfaresRow): boolean =>
  !isWelfareGot(row) && row.complianceNum <= welfareCount(row.welfareType);
export const welfaresToday = (type: Welfare): SpringWelfaresRow[] =>
  DataProxy.getSpringWelfaresByType(type, GameData.SpringData.day).sort((a, b) => a.welfareGear - b.welfareGear);

const FREE = 2;
/** Of the pages; the exchange has none. */
export const carnivalDots = {
  wish: () => !GameData.SpringData.drawWish,
  gift: () => [Welfare.Diamonds, Welfare.Noble].some((type) => welfaresToday(type).some(isWelfareDue)),
  // Only the first free offer is looked at. With a limit of 1 the dot shows at 0 purchases and
  // goes at 1; without such an offer there is no dot.
  shop: () => {
    const gift = DataCfg.springShops.find(({ buyCondition }) => buyCondition === FREE);
    return !!gift && (GameData.SpringData.shopBuyCount?.[gift.productIdentifying] ?? 0) < gift.limitNum;
  },
};
