import type { Account } from '../accounts/Account';
import { dayOf, weekOf } from '../Clock';
import { Deed } from '../content/deeds';
import { dailySupplies } from '../content/start';
import { did } from './deeds';
import { renewEvents } from './events';
import { settle } from './settle';
import { owned } from './stock';

/** Begins a new day or week for a player who comes back after midnight. */
export function keepCalendar(me: Account, now: number): void {
  const before = me.seenAt;
  me.seenAt = now;
  const blank = { counts: {}, tasks: [], chests: [] };
  if (me.today.number !== dayOf(now)) {
    settle(me, before, now);
    if (me.week.number !== weekOf(now)) me.week = { ...structuredClone(blank), number: weekOf(now) };
    me.today = { ...structuredClone(blank), number: dayOf(now), used: {} };
    // "Do not remind me today" is over.
    me.starUpTip = 1;
    for (const [key, { amount, most }] of Object.entries(dailySupplies)) {
      me.stock[key] = Math.max(owned(me, key), Math.min(most, owned(me, key) + amount));
    }
  }
  renewEvents(me, now);
  if (!me.today.counts[Deed.login]) did(me, Deed.login);
}

/** Uses one of a day's allowance up and tells how many were used before. */
export function useToday(me: Account, allowance: string): number {
  const before = me.today.used[allowance] ?? 0;
  me.today.used[allowance] = before + 1;
  return before;
}
export const usedToday = (me: Account, allowance: string): number => me.today.used[allowance] ?? 0;
