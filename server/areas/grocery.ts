/*
 * Runs the daily deals and the two coin shops, and reports what is left in them. The deals need no
 * stored offer: the goods follow from the day and the player, and counters of daily use tell how
 * many remain. Showing and selling both read a slot through the same function, so the price shown
 * is the price charged. Every sale answers with fresh shop information, taken after the use has
 * been counted.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { Amounts, VarietyData } from '../../src/data/state';
import type { CoinShopRow } from '../../src/data/tables';
import type { Account } from '../accounts/Account';
import { secondsToNextDay } from '../Clock';
import { Deed } from '../content/deeds';
import {
  dailyDealSlots,
  discounts,
  freeBox,
  goods,
  guildShops,
  Slot,
  STOCK,
  sanctumShops,
  VIDEO_PAUSE_SECONDS,
  VIDEOS_A_DAY,
} from '../content/grocery';
import { demand } from '../refuse';
import { usedToday, useToday } from '../rules/calendar';
import { did } from '../rules/deeds';
import { demandVideo } from '../rules/privileges';
import { grant, pay } from '../rules/stock';
import type { Routes, Turn } from '../Turn';

const slots = Object.values(dailyDealSlots);

/** Every player finds their own goods each day; the day and the player's number choose them. */
function offer(me: Account, slot: number) {
  // On day 10, player 3 finds in slot 1 the pick 310 + 21 + 13 = 344. The remainder by the length
  // of `goods` chooses the goods, and 344 >> 2 = 86 chooses the discount in the same way. Nothing
  // random may enter here, since the offer is worked out again at the sale.
  const pick = me.today.number * 31 + me.uid * 7 + slot * 13;
  const [key, amount, price] = goods[pick % goods.length]!;
  const discount = discounts[(pick >> 2) % discounts.length]!;
  return { rewards: { [key]: amount }, price: Math.round(price * discount), discount };
}

const used = (me: Account, slot: number) => usedToday(me, `deal${slot}`);
/**
 * Whole seconds, rounded up, so 0 means that the pause is truly over. A slot without a video so
 * far counts from time 0 and is therefore ready.
 */
const coolDown = (me: Account, slot: number, now: number) =>
  Math.max(0, Math.ceil(VIDEO_PAUSE_SECONDS - (now - (me.grocery.videoAt[slot] ?? 0)) / 1000));
/**
 * The counter's name joins the shop and the zero-based row; `barter` counts under the same name,
 * and the two must stay alike.
 */
const left = (me: Account, shop: string, rows: CoinShopRow[]) =>
  rows.map((_, i) => STOCK - usedToday(me, `${shop}${i}`));

function deal(me: Account, slot: number) {
  const { id: slotId, positionType } = slots[slot]!;
  if (positionType === Slot.goods) return { slotId, remainCnt: 1 - used(me, slot), ...offer(me, slot) };
  const most = positionType === Slot.free ? 1 : VIDEOS_A_DAY;
  // A video's box is rolled when it is claimed, so nothing can be shown for it beforehand.
  const rewards = positionType === Slot.free ? freeBox : {};
  return { slotId, remainCnt: most - used(me, slot), rewards, price: 0, discount: 1 };
}

export function groceryInfo(me: Account, now: number): VarietyData {
  const videos = slots.flatMap((row, slot) => (row.positionType === Slot.video ? [slot] : []));
  // The dot is lit while the first slot is unused today, or while some video has uses left and no
  // pause running.
  const dealDot = Number(
    used(me, 0) === 0 || videos.some((slot) => deal(me, slot).remainCnt > 0 && !coolDown(me, slot, now)),
  );
  return {
    dailyVideoCoolDown: Object.fromEntries(videos.map((slot) => [slots[slot]!.positionId, coolDown(me, slot, now)])),
    refreshRemainTime: secondsToNextDay(now),
    groceryDot: dealDot,
    dailyDealDot: dealDot,
    dailyDeal: slots.map((_, slot) => deal(me, slot)),
    sanctumShopRemainCnt: left(me, 'sanctumShop', sanctumShops),
    guildShopRemainCnt: left(me, 'guildShop', guildShops),
  };
}

function videoBox({ random }: Turn, slot: number): Amounts {
  const { typeIcon2, typeNumber2, randomProbability } = slots[slot]!;
  // Each item has its own roll, so a box may hold several of them or none.
  const found = typeIcon2.flatMap((key, i) => (random() < randomProbability[i]! ? [[key, typeNumber2[i]!]] : []));
  return Object.fromEntries(found);
}

/** Sells a row of a coin shop. */
function barter(turn: Turn, shop: string, rows: CoinShopRow[], coin: string) {
  // The form counts rows from 1; a number past the end finds no row and is refused.
  const place = turn.form.whole('id', 1) - 1;
  const row = rows[place];
  demand(row, 'malformed');
  demand(useToday(turn.me, `${shop}${place}`) < STOCK, 'noneLeft');
  pay(turn.me, { [coin]: row.exchangeNumber });
  did(turn.me, Deed.shopping);
  return { rewards: grant(turn.me, { [row.itmeID]: row.number }), groceryInfo: groceryInfo(turn.me, turn.now) };
}

export const grocery = {
  [ServerMsg.grocery_show]: ({ me, now }) => ({ groceryInfo: groceryInfo(me, now) }),

  [ServerMsg.grocery_daily_deal](turn) {
    const { me, form, now } = turn;
    const slot = form.whole('id', 1) - 1;
    const kind = slots[slot]?.positionType;
    // A slot number past the end has no kind.
    demand(kind, 'malformed');
    // The offer changes with the day, so goods chosen from yesterday's list must not be sold at
    // today's price.
    if (kind === Slot.goods) demand(!turn.isNewDay, 'renewed');
    const { remainCnt, rewards, price } = deal(me, slot);
    demand(remainCnt > 0, 'noneLeft');
    if (kind === Slot.video) {
      demand(coolDown(me, slot, now) === 0, 'cooling');
      demandVideo(turn);
      // The pause starts here, after the demand for the video has passed.
      me.grocery.videoAt[slot] = now;
    }
    useToday(me, `deal${slot}`);
    // Free and video slots have the price 0; goods cost what `offer` worked out.
    pay(me, { diamond: price });
    if (kind === Slot.goods) did(me, Deed.shopping);
    return {
      rewards: grant(me, kind === Slot.video ? videoBox(turn, slot) : rewards),
      groceryInfo: groceryInfo(me, now),
    };
  },

  [ServerMsg.grocery_sanctum_shop]: (turn) => barter(turn, 'sanctumShop', sanctumShops, 'sanctuaryCoin'),
  [ServerMsg.grocery_guild_shop]: (turn) => barter(turn, 'guildShop', guildShops, 'velkCoin'),
} satisfies Routes;
