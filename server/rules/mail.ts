/*
 * Puts letters into a player's mailbox, newest first, and works out what a ranking place earns.
 * Ranking mail goes through the reward lookup before sending, and the unread mark follows from
 * letters whose prize has not been taken.
 */
import type { Amounts } from '../../src/data/state';
import type { RankRewards } from '../../src/data/tables';
import type { Account } from '../accounts/Account';
import { epochSeconds } from '../Clock';
import type { letters } from '../content/letters';
import { amountsOf } from '../content/series';

export function sendMail(me: Account, now: number, letter: keyof typeof letters, rewards: Amounts = {}): void {
  me.mails.unshift({ id: me.nextMail++, letter, rewards, got: false, at: epochSeconds(now) });
}

/** What a place on a ranking is worth; nothing without one. */
export function rankReward(rows: readonly RankRewards[], place: number): Amounts {
  // A row with a single number covers just that place, as the end defaults to the start; both ends
  // are included.
  const row = rows.find(({ ranking: [first, last = first] }) => place >= first! && place <= last!);
  return row ? amountsOf(row.rewardType, row.rewardNum) : {};
}

export function mailRankReward(
  me: Account,
  now: number,
  letter: keyof typeof letters,
  rows: readonly RankRewards[],
  place: number,
): void {
  const rewards = rankReward(rows, place);
  // A place without a reward sends no letter at all.
  if (Object.keys(rewards).length > 0) sendMail(me, now, letter, rewards);
}

export const mailDot = (me: Account): number => Number(me.mails.some((mail) => !mail.got));
