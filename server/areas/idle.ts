import { ServerMsg } from '../../src/data/ServerMsg';
import type { Amounts, HangUpData } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { Deed } from '../content/deeds';
import { FREE_QUICK_A_DAY, hangupRewards, IDLE_LIMIT_HOURS, QUICK_HOURS, quickPrices } from '../content/idle';
import { demand } from '../refuse';
import { usedToday, useToday } from '../rules/calendar';
import { did } from '../rules/deeds';
import { grant, pay } from '../rules/stock';
import type { Routes } from '../Turn';

const rateIndex = (me: Account) => me.story.stage - 1;

const idleSeconds = (me: Account, now: number) =>
  Math.min(IDLE_LIMIT_HOURS * 3600, Math.max(0, Math.floor((now - me.idle.since) / 1000)));

/** What so many seconds of patrol bring at the stage that the player has reached. */
export function patrolRewards(me: Account, seconds: number): Amounts {
  const { mGold, mPrestige, mExp } = hangupRewards[rateIndex(me)]!;
  const rewards = { gold: mGold, exp: mExp, prestige: mPrestige };
  const gathered = Object.entries(rewards).map(([key, rate]) => [key, Math.floor((rate * seconds) / 60)] as const);
  return Object.fromEntries(gathered.filter(([, amount]) => amount > 0));
}

export function hangupInfo(me: Account, now: number): HangUpData {
  const bought = usedToday(me, 'quickBought');
  return {
    hangupTime: idleSeconds(me, now),
    hangupTimeLimit: IDLE_LIMIT_HOURS,
    currentIndex: rateIndex(me),
    freeQuickRemainNum: Math.max(0, FREE_QUICK_A_DAY - usedToday(me, 'quickFree')),
    diamondQuickRemainNum: Math.max(0, quickPrices.length - bought),
    quickDiamondCost: quickPrices[bought] ?? quickPrices.at(-1)!,
  };
}

export const idle: Routes = {
  [ServerMsg.hangup_show]: ({ me, now }) => ({
    hangupInfo: hangupInfo(me, now),
    rewards: patrolRewards(me, idleSeconds(me, now)),
  }),

  [ServerMsg.hangup_get]({ me, now }) {
    const rewards = grant(me, patrolRewards(me, idleSeconds(me, now)));
    me.idle.since = now;
    did(me, Deed.idleClaim);
    return { rewards, hangupInfo: hangupInfo(me, now) };
  },

  [ServerMsg.hangup_quick_get]({ me, now, form }) {
    if (form.oneOf('type', 'free', 'diamond') === 'free') {
      demand(useToday(me, 'quickFree') < FREE_QUICK_A_DAY, 'noneLeft');
    } else {
      const price = quickPrices[useToday(me, 'quickBought')];
      demand(price, 'noneLeft');
      pay(me, { diamond: price });
    }
    did(me, Deed.quickPatrol);
    return { rewards: grant(me, patrolRewards(me, QUICK_HOURS * 3600)), hangupInfo: hangupInfo(me, now) };
  },
};
