/** Gifts of the spring carnival for what is spent in a day. */
import type { Amounts } from '../../src/data/state';
import type { SpringWelfaresRow } from '../../src/data/tables';
import type { Account } from '../accounts/Account';
import { amountsOf, gather } from '../content/series';
import { springWelfares, Welfare } from '../content/spring';
import { runOf } from './events';

export const gearKey = ({ welfareType, welfareGear }: SpringWelfaresRow) => `carnival${welfareType}_${welfareGear}`;
export const counterOf = (me: Account, type: number): number =>
  me.today.used[type === Welfare.diamonds ? 'diamondsSpent' : 'noblePoints'] ?? 0;
export const isDue = (me: Account, row: SpringWelfaresRow): boolean =>
  row.complianceNum <= counterOf(me, row.welfareType) && !me.today.used[gearKey(row)];
export const welfaresOn = (now: number): SpringWelfaresRow[] =>
  springWelfares.filter(({ welfareDay }) => welfareDay === runOf('spring', now).day);

/** Of a day that is over, while its counts are still there. */
export function welfaresLeft(me: Account, at: number): Amounts {
  const left: Amounts = {};
  for (const row of welfaresOn(at).filter((one) => isDue(me, one))) {
    gather(left, amountsOf(row.rewardType, row.rewardNum));
  }
  return left;
}
