/** The lunar festival. */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { Amounts, DEggData } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { beginOf, secondsTo, secondsToNextDay } from '../Clock';
import {
  doubleDanDrawCosts,
  doubleDanExchanges,
  doubleDanGifts,
  doubleDanNewYears,
  doubleDanSigns,
  FLOORS,
  GIFT_DAY,
  TRIALS,
  trialBoss,
  trialPrize,
  trialTroop,
  WISHES_TO_THE_HERO,
  wishPrizes,
} from '../content/dEgg';
import { heroIds, initialQuality } from '../content/heroes';
import { amountsOf, listed, upTo } from '../content/series';
import { demand } from '../refuse';
import { battleAgainstMonsters, beginBattle, endBattle, ownTroop } from '../rules/battle';
import { usedToday, useToday } from '../rules/calendar';
import { byChance, drawCount, note } from '../rules/draws';
import { runOf } from '../rules/events';
import { pick } from '../rules/luck';
import { boughtOf, packSales } from '../rules/packs';
import { enemyTroop } from '../rules/stats';
import { canPay, grant, grantEach, pay } from '../rules/stock';
import type { Routes, Turn } from '../Turn';

const MYTHIC = 3;
/**
 * These name counters of the day, so what they show is forgotten when the day changes.
 */
const SEEN = 'festivalSeen';
const FOUGHT = 'festivalFight';

/**
 * Turns a list into the client's form: [2, 5] becomes { 2: 1, 5: 1 }.
 */
const flags = (list: readonly number[]) => Object.fromEntries(list.map((id) => [id, 1]));
const claimedOn = (me: Account, floor: number) =>
  doubleDanExchanges.filter(({ group, id }) => group === floor && me.events.doubleDan.exchanged.includes(id));
/** A floor opens when something was taken on each one before it. */
const isFloorOpen = (me: Account, floor: number) => upTo(floor - 1).every((one) => claimedOn(me, one).length > 0);

/**
 * Days of the festival count from 1, hence the minus one: if it opened on day 100 and the gift
 * belonged to day 3, it could be taken from the beginning of day 102. Callers take 0 to mean that
 * the time has come.
 */
const opensGift = (now: number) => secondsTo(beginOf(runOf('doubleDan', now).opens + GIFT_DAY - 1), now);

export function festivalInfo(me: Account, now: number): DEggData {
  const run = runOf('doubleDan', now);
  const { signed, hasGift, exchanged, bought, hero, misses, stage } = me.events.doubleDan;
  // Before the opening the day may lie below 1; clamped to 0 it leaves every sign with an id from
  // 1 on closed.
  const day = Math.max(0, run.day);
  const countdown = opensGift(now);
  // Signs of earlier days can be made up for: on day 3 all of 1 to 3 light the dot until they are
  // signed.
  const signDot =
    doubleDanSigns.some(({ id }) => id <= day && !signed.includes(id)) || (!hasGift && run.isOpen && countdown === 0);
  // The dot needs all three: not taken yet, on an open floor, and affordable right now.
  const exchangeDot = doubleDanExchanges.some(
    ({ id, group, price }) => !exchanged.includes(id) && isFloorOpen(me, group) && canPay(me, { exchangeCoin: price }),
  );
  // The first row is taken as the free gift, so the order of the table matters here.
  const free = doubleDanGifts[0]!;
  const giftDot = boughtOf(me, bought, free) < free.limitNum;
  const instanceDot = stage < TRIALS && !usedToday(me, FOUGHT);
  return {
    doubleDanCreate: run.opensAt,
    doubleDanEnd: run.endsAt,
    doubleDanValid: run.isOpen ? run.seconds : 0,
    doubleDanShow: Number(usedToday(me, SEEN) > 0),
    doubleDanDot: Number(run.isOpen && (signDot || exchangeDot || giftDot || instanceDot)),
    create: run.opensAt,
    newYearCountdown: countdown,
    resetCountdown: secondsToNextDay(now),
    instanceDot: Number(instanceDot),
    exchangeDot: Number(exchangeDot),
    giftDot: Number(giftDot),
    day,
    signGot: flags(signed),
    newYearGot: Number(hasGift),
    giftBuy: Object.fromEntries(doubleDanGifts.map((row) => [row.productIdentifying, boughtOf(me, bought, row)])),
    exchange: Object.fromEntries(upTo(FLOORS).map((floor) => [floor, flags(claimedOn(me, floor).map(({ id }) => id))])),
    wishHero: hero,
    drawFloor: WISHES_TO_THE_HERO - misses,
  };
}

export const festivalSales = packSales('doubleDan', doubleDanGifts, (me) => me.events.doubleDan.bought);

/** The state, for as long as the festival runs. */
function stateIn({ me, now }: Turn): Account['events']['doubleDan'] {
  // Refuses before the opening as well as after the end. festivalInfo reads the state without this
  // check and can therefore answer outside the festival too.
  demand(runOf('doubleDan', now).isOpen, 'over');
  return me.events.doubleDan;
}

const DREAM_PERCENT = 1;
/**
 * One wish. The miss is counted before the test, so if the limit were 10, a player with 9 misses
 * would reach 10 and surely get the hero. drawFloor shows the same count from the other side: 10 -
 * 9 leaves 1 wish.
 */
function wish(turn: Turn): readonly [key: string, amount: number] {
  const state = turn.me.events.doubleDan;
  state.misses++;
  // A random number from 0 up to 1, times 100, is below 1 in one case out of a hundred. Either way
  // of getting the hero starts the count anew.
  if (state.misses >= WISHES_TO_THE_HERO || turn.random() * 100 < DREAM_PERCENT) {
    state.misses = 0;
    return [`hero_${state.hero}`, 1];
  }
  const { prizes } = byChance(wishPrizes, turn.random);
  // Only the first entry of the chosen prize is given, so each prize should hold a single kind of
  // goods.
  return Object.entries(pick(prizes, turn.random))[0]!;
}

const stageInfo = (stage: number) => ({
  bossId: trialBoss(stage),
  recommendPower: enemyTroop(trialTroop(stage)).power,
  ...listed(trialPrize(stage)),
});
/**
 * Worked out once when the module loads and then shared by all answers, so nobody may change it.
 */
const levelInfo = Object.fromEntries(upTo(TRIALS).map((stage) => [stage, stageInfo(stage)]));

export const dEgg = {
  [ServerMsg.double_dan_show]({ me, now }) {
    // The visit is counted first, so that doubleDanShow is already 1 in this answer.
    useToday(me, SEEN);
    return { doubleDanInfo: festivalInfo(me, now) };
  },

  [ServerMsg.double_dan_sign](turn) {
    const { signed } = stateIn(turn);
    const id = turn.form.whole('id', 1);
    const row = doubleDanSigns.find((one) => one.id === id);
    // An unknown id gets the same answer as a day that has not come yet.
    demand(row && id <= runOf('doubleDan', turn.now).day, 'notDone');
    demand(!signed.includes(id), 'claimed');
    signed.push(id);
    return { rewards: grant(turn.me, amountsOf(row.rewardType, row.rewardNum)) };
  },

  [ServerMsg.double_dan_new_year](turn) {
    const state = stateIn(turn);
    demand(opensGift(turn.now) === 0, 'notDone');
    demand(!state.hasGift, 'claimed');
    state.hasGift = true;
    const { rewardType, rewardNum } = doubleDanNewYears[0]!;
    return { rewards: grant(turn.me, amountsOf(rewardType, rewardNum)) };
  },

  [ServerMsg.double_dan_exchange](turn) {
    const { exchanged } = stateIn(turn);
    const id = turn.form.whole('id', 1);
    const row = doubleDanExchanges.find((one) => one.id === id);
    demand(row && isFloorOpen(turn.me, row.group), 'locked');
    demand(!exchanged.includes(id), 'claimed');
    // Payment comes before the mark: if it is refused, the id is not recorded and can still be
    // exchanged.
    pay(turn.me, { exchangeCoin: row.price });
    exchanged.push(id);
    return { rewards: grant(turn.me, { [row.rewardType]: row.rewardNum }) };
  },

  [ServerMsg.double_dan_exchange_reset](turn) {
    const state = stateIn(turn);
    const last = doubleDanExchanges.filter(({ group }) => group === FLOORS);
    // Only the last floor must be emptied. The reset then clears all floors, so the way up begins
    // again from the first.
    demand(
      last.every(({ id }) => state.exchanged.includes(id)),
      'notDone',
    );
    state.exchanged = [];
    return {};
  },

  [ServerMsg.double_dan_wish_hero](turn) {
    const state = stateIn(turn);
    const id = turn.form.whole('uuid');
    // Only a hero who starts at this quality can be wished for; drawing is refused until one has
    // been chosen.
    demand(heroIds.includes(id) && initialQuality(id) === MYTHIC, 'choose');
    state.hero = id;
    return {};
  },

  [ServerMsg.double_dan_draw](turn) {
    const state = stateIn(turn);
    demand(state.hero, 'choose');
    const count = drawCount(turn, doubleDanDrawCosts);
    // The wishes are made one after another and share the count of misses, so a hero in the middle
    // of a batch starts the count anew for the rest of it.
    const rewards = grantEach(
      turn.me,
      upTo(count).map(() => wish(turn)),
    );
    note(turn, state.notes, 'doubleDanDraw', rewards);
    return { rewards };
  },
  // reverse works in place, so it is given a copy; otherwise each look would turn the stored notes
  // around.
  [ServerMsg.double_dan_draw_record]: ({ me }) => ({ doubleDanDrawRecord: [...me.events.doubleDan.notes].reverse() }),

  [ServerMsg.double_dan_instance_show](turn) {
    const { stage, troop } = stateIn(turn);
    return { doubleDanInstanceInfo: { levelId: stage, levelInfo, troop } };
  },
  [ServerMsg.double_dan_fight_show](turn) {
    const { stage } = stateIn(turn);
    demand(stage < TRIALS, 'atTop');
    // stage is the last one won, so the next opponent stands one above it.
    return battleAgainstMonsters(trialTroop(stage + 1), turn.now);
  },
  [ServerMsg.double_dan_fight_start](turn) {
    stateIn(turn).troop = ownTroop(turn);
    beginBattle(turn, 'festival');
    return {};
  },
  [ServerMsg.double_dan_fight_end](turn) {
    endBattle(turn, 'festival');
    const state = stateIn(turn);
    state.troop = ownTroop(turn);
    // Counted for a defeat as well. The count only puts out the dot for the day; it does not limit
    // the fights.
    useToday(turn.me, FOUGHT);
    demand(state.stage < TRIALS, 'atTop');
    if (!turn.form.flag('win')) return {};
    // Raised before the prize is looked up: whoever had won 4 has now beaten 5 and gets the prize
    // of 5, the stage that the fight was shown for.
    state.stage++;
    return { rewards: grant(turn.me, trialPrize(state.stage)) satisfies Amounts };
  },
} satisfies Routes;
