/** The spring carnival. */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { SpringData } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { secondsToNextDay } from '../Clock';
import { amountsOf, upTo } from '../content/series';
import {
  GRAND_PERCENT,
  POOL_LEVELS,
  poolPrizes,
  springDrawCosts,
  springDrawPools,
  springExchanges,
  springShops,
  Welfare,
  wishesToThePrize,
} from '../content/spring';
import { demand } from '../refuse';
import { usedToday, useToday } from '../rules/calendar';
import { byChance, drawCount, note } from '../rules/draws';
import { runOf } from '../rules/events';
import { pick } from '../rules/luck';
import { boughtOf, packSales } from '../rules/packs';
import { counterOf, gearKey, isDue, welfaresOn } from '../rules/spring';
import { grant, grantEach, pay } from '../rules/stock';
import type { Routes, Turn } from '../Turn';

/**
 * Key of a daily counter: springShow turns to 1 once the page has been opened today.
 */
const SEEN = 'carnivalSeen';

export function springInfo(me: Account, now: number): SpringData {
  const run = runOf('spring', now);
  const { level, prize, misses, exchanged, bought } = me.events.spring;
  const today = welfaresOn(now);
  // Claimed gears of one welfare type become keys with the value 1; gears not claimed today are
  // left out, not sent as 0.
  const gotOf = (type: number) =>
    Object.fromEntries(
      today.filter((row) => row.welfareType === type && usedToday(me, gearKey(row))).map((row) => [row.welfareGear, 1]),
    );
  const gift = springShops[0]!;
  // Three things count as news: no prize chosen, a welfare row that is due, or purchases left in
  // the first shop row. springDot shows it only while the run is open.
  const hasNews = !prize || today.some((row) => isDue(me, row)) || boughtOf(me, bought, gift) < gift.limitNum;
  return {
    springCreate: run.opensAt,
    springEnd: run.endsAt,
    springValid: run.isOpen ? run.seconds : 0,
    springShow: Number(usedToday(me, SEEN) > 0),
    springDot: Number(run.isOpen && hasNews),
    resetCountdown: secondsToNextDay(now),
    day: Math.max(0, run.day),
    drawGrade: level,
    drawWish: prize,
    drawRemain: wishesToThePrize(level) - misses,
    exchangeCount: exchanged,
    welfareDiamond: counterOf(me, Welfare.diamonds),
    welfareCost: counterOf(me, Welfare.noble),
    welfareDiamondGot: gotOf(Welfare.diamonds),
    welfareCostGot: gotOf(Welfare.noble),
    shopBuyCount: Object.fromEntries(springShops.map((row) => [row.productIdentifying, boughtOf(me, bought, row)])),
  };
}

export const springSales = packSales('spring', springShops, (me) => me.events.spring.bought);

/**
 * Entry to the handlers that spend or claim: it refuses outside the run and returns the live event
 * state, so what they write to it stays with the account.
 */
function stateIn({ me, now }: Turn): Account['events']['spring'] {
  demand(runOf('spring', now).isOpen, 'over');
  return me.events.spring;
}

/** The grand prize raises the pool; until another one is chosen there is none to win. */
function wish({ me, random }: Turn): readonly [key: string, amount: number] {
  const state = me.events.spring;
  const grand = springDrawPools.find(({ id }) => id === state.prize);
  // Counted before the test, so the current draw is included: with a threshold of 50 and 49 misses
  // so far, this draw makes 50 and wins for certain.
  state.misses++;
  if (grand && (state.misses >= wishesToThePrize(state.level) || random() * 100 < GRAND_PERCENT)) {
    // The level wraps round: at POOL_LEVELS the remainder is 0 and the next level is 1. Clearing
    // prize sends the rest of a batch to the ordinary pools, though their misses still count.
    Object.assign(state, { misses: 0, prize: 0, level: (state.level % POOL_LEVELS) + 1 });
    return [grand.rewardType, grand.rewardNum];
  }
  // First a group by its chance, then one of its prizes; the prize is a record, of which the first
  // key and amount are taken.
  return Object.entries(pick(byChance(poolPrizes, random).prizes, random))[0]!;
}

export const spring = {
  [ServerMsg.spring_show]({ me, now }) {
    useToday(me, SEEN);
    return { spring: springInfo(me, now) };
  },

  [ServerMsg.spring_wish](turn) {
    const state = stateIn(turn);
    const id = turn.form.whole('id', 1);
    demand(
      springDrawPools.some((row) => row.rewardIdentifying === id && row.rewardGear === state.level),
      'choose',
    );
    // misses stays as it is, so a change of mind keeps the progress towards the certain win.
    state.prize = id;
    return {};
  },

  [ServerMsg.spring_draw](turn) {
    const state = stateIn(turn);
    demand(state.prize, 'choose');
    const count = drawCount(turn, springDrawCosts);
    // The draws share one state, so misses, level and prize carry over from each to the next
    // within the batch.
    const rewards = grantEach(
      turn.me,
      upTo(count).map(() => wish(turn)),
    );
    note(turn, state.notes, 'springDraw', rewards);
    return { rewards, spring: springInfo(turn.me, turn.now) };
  },
  // reverse works in place, so the notes are copied first; otherwise each request would turn the
  // stored list around.
  [ServerMsg.spring_draw_record]: ({ me }) => ({ springDrawRecord: [...me.events.spring.notes].reverse() }),

  [ServerMsg.spring_exchange](turn) {
    const { exchanged } = stateIn(turn);
    const id = turn.form.whole('id', 1);
    const row = springExchanges.find((one) => one.id === id);
    demand(row, 'malformed');
    const taken = exchanged[id] ?? 0;
    // A limit of 0 means no limit. With a limit of 3, a count of 2 passes and 3 is refused.
    demand(!row.limit || taken < row.limit, 'noneLeft');
    pay(turn.me, amountsOf(row.groupType, row.groupNum));
    exchanged[id] = taken + 1;
    return { rewards: grant(turn.me, { [row.rewardType]: row.rewardNum }) };
  },

  [ServerMsg.spring_welfare](turn) {
    stateIn(turn);
    const { me, form, now } = turn;
    const [type, gear] = [form.whole('welfareType', 1), form.whole('welfareGear', 1)];
    const row = welfaresOn(now).find((one) => one.welfareType === type && one.welfareGear === gear);
    demand(row && isDue(me, row), 'notDone');
    // gotOf reads the same key, so the gear shows as claimed for the rest of the day.
    useToday(me, gearKey(row));
    return { rewards: grant(me, amountsOf(row.rewardType, row.rewardNum)) };
  },
} satisfies Routes;
