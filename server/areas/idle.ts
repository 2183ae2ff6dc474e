/*
 * Turns patrol time into rewards at the per-minute rates of the player's story stage, raised by
 * privileges. The show request only computes, while both claiming requests go through claim, which
 * grants the result. An ordinary claim pays for the time since me.idle.since and then restarts
 * that clock. A quick patrol pays for a fixed number of hours, costs a free turn or diamonds, and
 * leaves the clock running.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { Amounts, HangUpData } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { Deed } from '../content/deeds';
import { FREE_QUICK_A_DAY, hangupRewards, IDLE_LIMIT_HOURS, QUICK_HOURS, quickPrices } from '../content/idle';
import { demand } from '../refuse';
import { usedToday, useToday } from '../rules/calendar';
import { did } from '../rules/deeds';
import { privilege } from '../rules/privileges';
import { grant, pay } from '../rules/stock';
import type { Routes } from '../Turn';

/** Share of the patrols' prestige that the welfare card brings when it is bought. */
const WELFARE_SHARE = 0.2;

const rateIndex = (me: Account) => me.story.stage - 1;

const limitHours = (me: Account, now: number) => IDLE_LIMIT_HOURS + privilege(me, now, 'idleHours');
/**
 * Whole seconds, held between 0 and the limit: a start later than now counts as 0, and with a
 * limit of 10 hours nothing beyond 36000 seconds is paid.
 */
const idleSeconds = (me: Account, now: number) =>
  Math.min(limitHours(me, now) * 3600, Math.max(0, Math.floor((now - me.idle.since) / 1000)));
const freeLeft = (me: Account, now: number) =>
  FREE_QUICK_A_DAY + privilege(me, now, 'quickPatrols') - usedToday(me, 'quickFree');

/** What so many seconds of patrol bring at the stage that the player has reached. */
export function patrolRewards(me: Account, now: number, seconds: number): Amounts {
  const { mGold, mPrestige, mExp } = hangupRewards[rateIndex(me)]!;
  const rewards = {
    gold: mGold * (1 + privilege(me, now, 'idleGold')),
    exp: mExp * (1 + privilege(me, now, 'idleExp')),
    prestige: mPrestige,
  };
  // Rates are per minute and the product is rounded down: a rate of 5 over 90 seconds gives 7.
  const gathered = Object.entries(rewards).map(([key, rate]) => [key, Math.floor((rate * seconds) / 60)] as const);
  // Amounts of zero are left out, which is why claim has to allow for a missing prestige entry.
  return Object.fromEntries(gathered.filter(([, amount]) => amount > 0));
}

/** Hands the rewards over; the welfare card's share of the prestige waits for its buyer. */
function claim(me: Account, now: number, seconds: number): Amounts {
  const rewards = patrolRewards(me, now, seconds);
  // The share is put aside on top of the full grant, not taken from it: 57 prestige adds 11 to
  // saved, and the player still receives all 57.
  if (!me.shop.welfare) me.shop.saved += Math.floor((rewards.prestige ?? 0) * WELFARE_SHARE);
  return grant(me, rewards);
}

export function hangupInfo(me: Account, now: number): HangUpData {
  // Today's purchases index the price list. With prices of 50, 80 and 100 and one bought, the next
  // costs 80 and two remain; past the end the last price is still shown.
  const bought = usedToday(me, 'quickBought');
  return {
    hangupTime: idleSeconds(me, now),
    hangupTimeLimit: limitHours(me, now),
    currentIndex: rateIndex(me),
    freeQuickRemainNum: Math.max(0, freeLeft(me, now)),
    diamondQuickRemainNum: Math.max(0, quickPrices.length - bought),
    quickDiamondCost: quickPrices[bought] ?? quickPrices.at(-1)!,
  };
}

export const idle = {
  [ServerMsg.hangup_show]: ({ me, now }) => ({
    hangupInfo: hangupInfo(me, now),
    rewards: patrolRewards(me, now, idleSeconds(me, now)),
  }),

  [ServerMsg.hangup_get]({ me, now }) {
    const rewards = claim(me, now, idleSeconds(me, now));
    // The clock restarts only after the claim has been worked out, since the seconds would
    // otherwise be 0.
    me.idle.since = now;
    did(me, Deed.idleClaim);
    return { rewards, hangupInfo: hangupInfo(me, now) };
  },

  [ServerMsg.hangup_quick_get]({ me, now, form }) {
    if (form.oneOf('type', 'free', 'diamond') === 'free') {
      demand(freeLeft(me, now) > 0, 'noneLeft');
      useToday(me, 'quickFree');
    } else {
      const price = quickPrices[useToday(me, 'quickBought')];
      demand(price, 'noneLeft');
      pay(me, { diamond: price });
    }
    did(me, Deed.quickPatrol);
    return { rewards: claim(me, now, QUICK_HOURS * 3600), hangupInfo: hangupInfo(me, now) };
  },
} satisfies Routes;
