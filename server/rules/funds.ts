import type { FundTier } from '../../src/data/tables';
import type { Account, Fund } from '../accounts/Account';
import { fundsLock, shopGrowthFunds, shopHonorFunds } from '../content/products';
import { isUnlocked } from './unlocks';

interface FundRule {
  rows: FundTier[];
  /** How many of the rows the player has reached. */
  reached: (me: Account) => number;
  of: (me: Account) => Fund;
}

export const funds: Record<'growth' | 'honor', FundRule> = {
  growth: {
    rows: shopGrowthFunds,
    reached: (me) => shopGrowthFunds.filter((row) => me.roleLevel >= row.protagonistLevel).length,
    of: (me) => me.shop.growth,
  },
  honor: {
    rows: shopHonorFunds,
    reached: (me) => shopHonorFunds.filter((row) => me.arena.wins >= row.victorySessions).length,
    of: (me) => me.shop.honour,
  },
};

/** A reward of the fund can be claimed, and the shop's tab is there to do it. */
export function fundDot(me: Account, kind: keyof typeof funds): number {
  const { unlockCondition: unlockingCondition, unlockNum: unlockingNum } = fundsLock;
  if (!isUnlocked(me, { unlockingCondition, unlockingNum })) return 0;
  const { rows, reached, of } = funds[kind];
  const { bought, free, paid } = of(me);
  return Number(rows.slice(0, reached(me)).some(({ id }) => !free.includes(id) || (bought && !paid.includes(id))));
}
