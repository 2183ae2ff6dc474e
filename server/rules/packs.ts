import type { Amounts } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import type { EventName } from '../content/events';
import { amountsOf } from '../content/series';
import { demand } from '../refuse';
import { usedToday, useToday } from './calendar';
import { runOf } from './events';

/** What the buyer of a product gets; refuses what cannot be sold to them now. */
export type Sale = (me: Account, now: number) => Amounts;

interface PackRow {
  productIdentifying: string;
  limitNum: number;
  /** 1 for packs of the day. */
  limitType?: number;
  rewardType: string[];
  rewardNum: number[];
}

const isDaily = ({ limitType }: PackRow) => limitType === 1;

/** How often a pack was bought in this run of its event, or today. */
export const boughtOf = (me: Account, bought: Record<string, number>, row: PackRow): number =>
  isDaily(row) ? usedToday(me, row.productIdentifying) : (bought[row.productIdentifying] ?? 0);

/** Sells an event's packs as long as it runs, and notes them in its state. */
export const packSales = (
  event: EventName,
  rows: readonly PackRow[],
  boughtBy: (me: Account) => Record<string, number>,
): Record<string, Sale> =>
  Object.fromEntries(
    rows.map((row): [string, Sale] => [
      row.productIdentifying,
      (me, now) => {
        const bought = boughtBy(me);
        const product = row.productIdentifying;
        demand(runOf(event, now).isOpen, 'over');
        demand(boughtOf(me, bought, row) < row.limitNum, 'noneLeft');
        if (isDaily(row)) useToday(me, product);
        else bought[product] = (bought[product] ?? 0) + 1;
        return amountsOf(row.rewardType, row.rewardNum);
      },
    ]),
  );
