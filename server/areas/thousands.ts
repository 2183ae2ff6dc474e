/*
 * Gives away senior cards in a fixed number of claims, DRAWS_A_CLAIM cards each time. A status
 * worked out from the lifetime count, the day's count and the last top-up decides whether a claim
 * is open, and the dot, the page and the claim itself all rest on it.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { Account } from '../accounts/Account';
import { dayOf } from '../Clock';
import { CLAIMS, DRAWS_A_CLAIM } from '../content/thousands';
import { demand } from '../refuse';
import { usedToday, useToday } from '../rules/calendar';
import { grantEach } from '../rules/stock';
import type { Routes } from '../Turn';
import { seniorCards } from './recruit';

const CLAIM = 'thousands';

/** As the client numbers them. */
const Status = { open: 1, wantsTopUp: 2, openAgain: 3, done: 4 } as const;

/** Once a day, and once more for whoever tops up. */
function statusOf(me: Account, now: number): number {
  const claimed = usedToday(me, CLAIM);
  if (me.events.thousands.claims >= CLAIMS || claimed > 1) return Status.done;
  if (!claimed) return Status.open;
  // Reached with exactly one claim today, so a top-up on an earlier day does not open the second.
  return me.newcomer.lastTopUp === dayOf(now) ? Status.openAgain : Status.wantsTopUp;
}
const isOpen = (status: number) => status === Status.open || status === Status.openAgain;

export const thousandsDot = (me: Account, now: number): number => Number(isOpen(statusOf(me, now)));

function giveaway(me: Account, now: number) {
  // today names the claim that is open, or else the last one made: after 3 claims it is 4 while a
  // further one is open, otherwise 3.
  const { claims } = me.events.thousands;
  const status = statusOf(me, now);
  return {
    total: CLAIMS * DRAWS_A_CLAIM,
    recruit: DRAWS_A_CLAIM,
    totalGot: claims * DRAWS_A_CLAIM,
    totalDay: CLAIMS,
    day: claims,
    today: claims + Number(isOpen(status)),
    status,
  };
}

export const thousands = {
  [ServerMsg.thousands_show]: ({ me, now }) => ({ thousands: giveaway(me, now) }),

  [ServerMsg.thousands_got](turn) {
    const { me, now } = turn;
    demand(isOpen(statusOf(me, now)), 'claimed');
    // Both counts must rise: the daily one limits claims within a day, claims limits them over all
    // days. The answer below is built afterwards and shows the new status.
    useToday(me, CLAIM);
    me.events.thousands.claims++;
    const cards = seniorCards(turn, DRAWS_A_CLAIM);
    return { rewards: grantEach(me, cards), thousandsDot: thousandsDot(me, now), thousands: giveaway(me, now) };
  },
} satisfies Routes;
