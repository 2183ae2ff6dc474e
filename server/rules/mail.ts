import type { Amounts } from '../../src/data/state';
import type { RankRewards } from '../../src/data/tables';
import type { Account } from '../accounts/Account';
import { epochSeconds } from '../Clock';
import type { letters } from '../content/letters';
import { amountsOf } from '../content/series';

export function sendMail(me: Account, now: number, letter: keyof typeof letters, rewards: Amounts = {}): void {
  me.mails.unshift({ id: me.nextMail++, letter, rewards, got: false, at: epochSeconds(now) });
}

/** The reward for a place on a ranking, if it has one. */
export function mailRankReward(
  me: Account,
  now: number,
  letter: keyof typeof letters,
  rows: RankRewards[],
  place: number,
): void {
  const row = rows.find(({ ranking: [first, last = first] }) => place >= first! && place <= last!);
  if (row) sendMail(me, now, letter, amountsOf(row.rewardType, row.rewardNum));
}

export const mailDot = (me: Account): number => Number(me.mails.some((mail) => !mail.got));
