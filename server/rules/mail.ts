import type { Amounts } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { epochSeconds } from '../Clock';
import type { letters } from '../content/letters';

export function sendMail(me: Account, now: number, letter: keyof typeof letters, rewards: Amounts = {}): void {
  me.mails.unshift({ id: me.nextMail++, letter, rewards, got: false, at: epochSeconds(now) });
}

export const mailDot = (me: Account): number => Number(me.mails.some((mail) => !mail.got));
