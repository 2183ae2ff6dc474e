/*
 * Answers the requests of the fishing pier, from casting and selling to gear, bait, orders, shops
 * and the archive. Each handler in `work` changes the player's `fishing` state and stock, and
 * `withTown` wraps it: `catchUp` settles what time has brought, the handler runs, `catchUp` and
 * `openGrounds` follow, and `smithyInfo` describes the result. A catch stays in `fishing.line`
 * until it is sold, delivered or put in the aquarium, and blocks the next cast meanwhile. The
 * counters in `fishing.done` link the handlers to the tasks, since `progress` reads them to open
 * fisheries and to let gear reach its next tier.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { Amounts, FishingAttr, FishingData, FishingGear } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { dayOf, secondsToNextDay } from '../Clock';
import { constConfig } from '../content/constants';
import { Deed } from '../content/deeds';
import { catchRow, Display, FISH_KINDS, Gear, homeOf } from '../content/fishing/catch';
import {
  advanceTask,
  Goal,
  GROUNDS,
  LEVELS_PER_TIER,
  openingTasks,
  REFINED_LINES,
  refinable,
  refinedValue,
  refineOdds,
  TIERS,
  taskRow,
  toolAttrs,
  tools,
  upgradePrice,
} from '../content/fishing/gear';
import {
  BREAD_SECONDS,
  baitAttrs,
  baitKey,
  baitKinds,
  isWanted,
  ORDERS_A_DAY,
  orderRow,
  SHELF_LEVELS,
  SILVER_PERIOD_SECONDS,
  SILVER_SLOTS,
  silverGoods,
  smithyBoxrooms,
  smithyCards,
  smithyDailyOrders,
  smithyDiamondShops,
  smithyRefreshTickets,
  starOdds,
} from '../content/fishing/town';
import { amountsOf, gather } from '../content/series';
import { demand } from '../refuse';
import { usedToday, useToday } from '../rules/calendar';
import { cast, emptyLine } from '../rules/casting';
import { did } from '../rules/deeds';
import {
  archiveAttrs,
  doneOrders,
  emptyShelf,
  gearBonus,
  hasFishingCard,
  isOpen,
  shelfAttrs,
  takeOrder,
} from '../rules/fishing';
import { pick, placeByWeight, takeOut } from '../rules/luck';
import { clearedStages } from '../rules/missions';
import { demandVideo } from '../rules/privileges';
import { grant, owned, pay } from '../rules/stock';
import type { Handler, Routes, Turn } from '../Turn';

const coins = ['silver', 'cast', 'gold', 'diamond'];
/**
 * sellType counts from 1, so 1 pays silver and 4 pays diamond.
 */
const coinOf = (uuid: number) => coins[catchRow(uuid)!.sellType - 1]!;

const VIDEO_MINUTES = 30;
const VIDEO_PAUSE_SECONDS = 600;

/**
 * Rounds up, so 1500 ms left show as 2 seconds and zero appears only once the moment has come. A
 * moment in the past gives 0 too.
 */
const secondsLeft = (until: number, now: number) => Math.max(0, Math.ceil((until - now) / 1000));

// Progress

function progress(me: Account, { type, typeNum }: { type: number; typeNum: number[] }): number {
  const { done, sizes, shelf } = me.fishing;
  switch (type) {
    case Goal.stage:
      // typeNum[0] is the stage to reach, not an amount, so the answer is 0 or 1 and isDone
      // compares it with 1.
      return Number(clearedStages(me) >= typeNum[0]!);
    case Goal.archive:
      // sizes has one key for each kind of fish caught, so repeated catches of a kind do not raise
      // this.
      return Object.keys(sizes).length;
    case Goal.aquarium:
      return shelf.level;
    case Goal.quality:
      // Adds up the catches of typeNum[1] and every better quality: with typeNum [10, 4] the sum
      // is quality4 plus quality5, and isDone wants 10 of them.
      return [1, 2, 3, 4, 5].reduce((sum, q) => sum + (q >= typeNum[1]! ? (done[`quality${q}`] ?? 0) : 0), 0);
    case Goal.orders:
      return done.orders ?? 0;
    case Goal.sold:
      return done.sold ?? 0;
    case Goal.enhanced:
      return done.enhanced ?? 0;
    default:
      return done.caught ?? 0;
  }
}
/**
 * For all goals but the stage, typeNum[0] is the amount to reach. Going beyond it still counts as
 * done.
 */
const isDone = (me: Account, row: { type: number; typeNum: number[] }) =>
  progress(me, row) >= (row.type === Goal.stage ? 1 : row.typeNum[0]!);

/**
 * Adds to the stored counters in place. The names used here must match those that progress reads,
 * such as caught, sold, enhanced and quality1 to quality5.
 */
const count = (me: Account, what: string) => gather(me.fishing.done, { [what]: 1 });

// What time brings

const newOrder = (me: Account, random: () => number) => {
  // placeByWeight gives a place counted from 0, while stars count from 1.
  const star = 1 + placeByWeight(starOdds, random);
  // Rows of type 1 can come at any time, the others only once the home of their fish is open.
  // Orders already in the list are left out, so a uuid stands there once and orderOf can find an
  // order by it.
  const rows = smithyDailyOrders.filter((row) => {
    const isHere = row.type === 1 || homeOf(row.equip) <= me.fishing.open;
    return row.star === star && isHere && !me.fishing.orders.list.some(({ uuid }) => uuid === row.uuid);
  });
  return { uuid: pick(rows, random).uuid, count: 0, got: 0 };
};

function renewGoods({ me, now, random }: Turn): void {
  // takeOut draws from this copy, so no entry is offered twice in one period and the shared table
  // stays whole.
  const left = [...silverGoods];
  const slots = Array.from({ length: SILVER_SLOTS }, () => takeOut(left, random));
  me.fishing.store = {
    until: now + SILVER_PERIOD_SECONDS * 1000,
    goods: slots.map(([key, amount, price]) => ({ key, amount, price, isSold: false })),
  };
}

/** New orders and goods, grown bread, finished building: whatever was due since the last visit. */
function catchUp(turn: Turn): void {
  const { me, now, random } = turn;
  const { fishing } = me;
  // A new day replaces the whole list, while the spread keeps the other fields, such as quietDay.
  // Orders are pushed one by one because newOrder checks each draw against those already there.
  if (fishing.orders.day !== dayOf(now)) {
    fishing.orders = { ...fishing.orders, day: dayOf(now), list: [] };
    while (fishing.orders.list.length < ORDERS_A_DAY) fishing.orders.list.push(newOrder(me, random));
  }
  // Goods last for a fixed period from their renewal, not until the end of the day. However many
  // periods went by, they are renewed once.
  if (fishing.store.until <= now) renewGoods(turn);
  const { shelf } = fishing;
  // readyAt is 0 while nothing is being built, hence the first check. Setting it back to 0 keeps
  // the level from rising again on the next call.
  if (shelf.readyAt && shelf.readyAt <= now) {
    Object.assign(shelf, { level: shelf.level + 1, progress: 0, readyAt: 0, shines: true });
    // The old slots stay with their fish, and only the tail of the larger shelf is added: with 3
    // slots before and 5 now, the last 2 empty ones are appended.
    for (const [kind, slots] of Object.entries(emptyShelf(shelf.level))) {
      shelf.fish[kind] = [...shelf.fish[kind]!, ...slots.slice(shelf.fish[kind]!.length)];
    }
  }
  // Counts whole loaves only. The part of a loaf still growing is dealt with below, where breadAt
  // moves.
  const grown = Math.floor((now - fishing.breadAt) / 1000 / BREAD_SECONDS);
  if (grown > 0) {
    // The stock may lie above the limit, for instance through rewards. Room is then 0, so growth
    // adds nothing but takes nothing away either.
    const room = Math.max(0, constConfig.breadLimit - owned(me, 'bread'));
    me.stock.bread = owned(me, 'bread') + Math.min(room, grown);
    // If 2.5 periods have passed and there is room for 5, 2 loaves are added and breadAt moves by
    // 2 periods, so the half period still counts. With room for 1, the rest is lost and growth
    // starts again from now.
    fishing.breadAt = grown > room ? now : fishing.breadAt + grown * BREAD_SECONDS * 1000;
  }
}

/** The next fishery opens when its tasks are done. */
function openGrounds(me: Account): void {
  const { fishing } = me;
  // A loop, because counters that are already high enough can open several fisheries at once. A
  // fishery with an empty task list would open immediately.
  while (fishing.open < GROUNDS && openingTasks(fishing.open + 1).every((row) => isDone(me, row))) {
    fishing.open++;
    fishing.isNews = true;
  }
}

// What the client sees

function gearInfo(me: Account, tool: number): FishingGear {
  const { tier, level, refined, rolled } = me.fishing.gear[tool]!;
  // At its full level a tool moves on by a task instead of a payment, which decides the dot, the
  // cost and the next attributes below.
  const isFull = level === LEVELS_PER_TIER;
  const isTop = isFull && tier === TIERS;
  // There is no advance from the last tier, so a tool there keeps showing the task that led to it.
  const task = taskRow(advanceTask(tool, Math.min(tier, TIERS - 1)));
  const cost = isFull ? 0 : upgradePrice(tier, level);
  const fixed = toolAttrs(tool, tier, level);
  // The step after a full level is level 1 of the next tier. At the very top this value is dropped
  // and the client gets an empty object.
  const next = isFull ? toolAttrs(tool, tier + 1, 1) : toolAttrs(tool, tier, level + 1);
  // The dot means that the next step can be taken now: the task is done at a full level, or there
  // is enough cast below it. The newly rolled attributes are listed apart and do not count in
  // allAttribute until they are accepted.
  return {
    icon: [0, tier, level],
    dot: Number(isTop ? false : isFull ? isDone(me, task) : owned(me, 'cast') >= cost),
    cost,
    currFixedAttr: fixed,
    nextFixedAttr: isTop ? {} : next,
    task: { [task.uuid]: progress(me, task) },
    allAttribute: gather({ ...fixed }, Object.fromEntries(refined.map(({ attrUuid, attrNum }) => [attrUuid, attrNum]))),
    currRecoinAttr: refined,
    newRecoinAttr: rolled,
  };
}

function buttons(me: Account): number[] {
  const { line, orders } = me.fishing;
  const row = line && catchRow(line.uuid);
  if (!row) return [];
  const isOrdered = orders.list.some((order) => isOpen(order) && isWanted(orderRow(order.uuid), row.uuid));
  // Button 1 appears under the same condition that smithy_order_deliver checks, and button 2 for
  // the kinds up to FISH_KINDS.
  return [0, ...(isOrdered ? [1] : []), ...(row.equipType <= FISH_KINDS ? [2] : [])];
}
/** Orders that nobody has looked at yet, or a reward that waits at the pier. */
export const smithyDot = (me: Account, now: number): number =>
  Number(me.fishing.seenDay !== dayOf(now) || doneOrders(me).length > 0);
export const spCountDown = (me: Account, now: number): number => secondsLeft(me.fishing.cardUntil, now);
/**
 * Lit while the card runs and today's package has not been taken. Asking here must not use up the
 * day's claim, which smithy_package_got does.
 */
export const spDot = (me: Account, now: number): number =>
  Number(hasFishingCard(me, now) && !usedToday(me, 'fishingCard'));

/**
 * Reads the state without changing it, so catchUp has to run first. Periods are sent as seconds
 * left rather than as moments. Bait 1 is listed with -1 because it is never used up, and the bread
 * countdown is 0 while the stock is full.
 */
export function smithyInfo(me: Account, now: number): FishingData {
  const { fishing } = me;
  const { shelf, orders, store } = fishing;
  return {
    smithyInfo: {
      currentSmithy: fishing.ground,
      dot: Number(fishing.isNews),
      smithy: Object.fromEntries(
        Array.from({ length: GROUNDS }, (_, i) => i + 1).map((id) => {
          // Tasks are sent for the next fishery only. With 2 open, fishery 3 carries its progress,
          // while the others have an empty object.
          const isNext = id === fishing.open + 1;
          const tasks = isNext ? openingTasks(id).map((row) => [row.uuid, progress(me, row)]) : [];
          return [id, { unlock: Number(id <= fishing.open), Tasks: Object.fromEntries(tasks) }];
        }),
      ),
    },
    smithyForgeEquipInfo: fishing.line ? { ...fishing.line, buttonType: buttons(me) } : emptyLine(),
    smithyShelfInfo: {
      level: shelf.level,
      full: Number(shelf.level === SHELF_LEVELS),
      progress: shelf.progress,
      upgradeTime: secondsLeft(shelf.readyAt, now),
      animate: Number(shelf.shines),
      shelfEquip: shelf.fish,
    },
    shelfVideoCool: secondsLeft(shelf.coolUntil, now),
    smithyToolInfo: Object.fromEntries(tools.map((tool) => [tool, gearInfo(me, tool)])),
    smithyOrderInfo: {
      order: orders.list,
      countdown: secondsToNextDay(now),
      noTip: Number(orders.quietDay === dayOf(now)),
    },
    smithyAutoConfigInfo: fishing.auto,
    smithyMaterialInfo: {
      currentMaterial: fishing.bait,
      material: baitKinds.map(({ typeId }) => ({
        typeId,
        count: typeId === 1 ? -1 : owned(me, baitKey(typeId)),
        ...baitAttrs(typeId),
      })),
    },
    smithyShopInfo: {
      valid: secondsLeft(store.until, now),
      info: Object.fromEntries(
        store.goods.map(({ key, amount, price, isSold }, i) => [
          i + 1,
          { id: i + 1, r: { [key]: amount }, p: price, hb: Number(isSold) },
        ]),
      ),
    },
    smithyBreadInfo: {
      breadRemainSecond:
        owned(me, 'bread') >= constConfig.breadLimit ? 0 : secondsLeft(fishing.breadAt + BREAD_SECONDS * 1000, now),
    },
    equipGot: fishing.sizes,
    illustrateRed: Object.fromEntries(fishing.seen.map((fish) => [fish, 1])),
    gotFishNum: fishing.done.caught ?? 0,
    smithyDot: smithyDot(me, now),
    spCountDown: spCountDown(me, now),
    spDot: spDot(me, now),
  };
}

const listOf = (attrs: Amounts) => ({ attrAdd: Object.entries(attrs).map(([type, num]) => ({ type, num })) });

// What the player does

function onLine(me: Account) {
  const { line } = me.fishing;
  // Whoever sells, delivers or keeps a catch must have one. After this check the callers can use
  // the line without testing for null.
  demand(line, 'notDone');
  return line;
}

const ownTool = ({ me, form }: Turn) => {
  const tool = form.whole('id', 1);
  // The id comes from the client, so it is matched against the tools the player has before
  // anything is paid.
  demand(me.fishing.gear[tool], 'malformed');
  return { tool, gear: me.fishing.gear[tool] };
};

const runningUpgrade = (me: Account) => {
  // catchUp has already finished any upgrade that was due, so a readyAt other than 0 means that
  // building still goes on.
  demand(me.fishing.shelf.readyAt, 'notDone');
  return me.fishing.shelf;
};

const orderOf = ({ me, form }: Turn) => {
  // The id is the uuid of the order, not its place in the list.
  const order = me.fishing.orders.list.find(({ uuid }) => uuid === form.whole('id', 1));
  demand(order, 'notDone');
  return order;
};

/**
 * The handlers by path. They return only what goes beyond the common snapshot, such as rewards, so
 * an empty object still leads to a full answer.
 */
const work = {
  [ServerMsg.smithy_show]({ me, now }) {
    // Puts out the part of smithyDot that stands for unseen orders. A finished order keeps the dot
    // lit.
    me.fishing.seenDay = dayOf(now);
    return {};
  },

  [ServerMsg.smithy_forge_equip](turn) {
    const { me, now, random } = turn;
    const { fishing } = me;
    // A cast overwrites the line, so the last catch has to be dealt with first.
    demand(!fishing.line, 'claimed');
    // While the stock is full, no bread grows. Starting the clock before a loaf is taken keeps the
    // time spent at the limit from counting towards the next one.
    if (owned(me, 'bread') >= constConfig.breadLimit) fishing.breadAt = now;
    demand(owned(me, 'bread') > 0, 'short');
    // The bonus is the chance to keep the loaf: at 0.2, about one cast in five is free. Even then
    // the player must own one, as checked above.
    if (random() >= gearBonus(me, now)('bread')) pay(me, { bread: 1 });
    const caught = cast(turn);
    // Bait is taken after the cast, while fishing.bait still names the kind in use. When the last
    // piece is gone, the choice falls back to kind 1, which costs nothing.
    if (fishing.bait > 1) {
      pay(me, { [baitKey(fishing.bait)]: 1 });
      if (!owned(me, baitKey(fishing.bait))) fishing.bait = 1;
    }
    did(me, Deed.fishing);
    const { uuid, strength = 0 } = caught;
    // Without a real catch nothing is stored, so the next cast is free to start, yet bread, bait
    // and the deed have counted. This snapshot replaces the common one in withTown, so the client
    // sees the result this once.
    if (uuid <= 0) return { smithy: { ...smithyInfo(me, now), smithyForgeEquipInfo: caught } };
    fishing.line = caught;
    // Keeps the largest strength for each kind. The entry is made even for strength 0, because its
    // key alone marks the kind as caught in the archive.
    fishing.sizes[uuid] = Math.max(strength, fishing.sizes[uuid] ?? 0);
    count(me, 'caught');
    count(me, `quality${catchRow(uuid)!.equipQuality}`);
    return {};
  },

  [ServerMsg.smithy_sale_curr_equip]({ me }) {
    const { uuid, price } = onLine(me);
    grant(me, { [coinOf(uuid)]: price });
    me.fishing.line = null;
    count(me, 'sold');
    return {};
  },

  [ServerMsg.smithy_order_deliver]({ me }) {
    const { uuid } = onLine(me);
    // Takes the first open order that wants this fish. Finished orders are passed over, so a later
    // one with the same wish can still be filled.
    const order = me.fishing.orders.list.find((one) => isOpen(one) && isWanted(orderRow(one.uuid), uuid));
    demand(order, 'notDone');
    // The fish goes to the order without being paid for. The reward is claimed separately through
    // smithy_order_reward.
    order.count++;
    me.fishing.line = null;
    return {};
  },

  [ServerMsg.smithy_place_shelf]({ me }) {
    const { uuid, strength = 0, attrMap, price } = onLine(me);
    const slots = me.fishing.shelf.fish[catchRow(uuid)!.equipType];
    // A catch whose equipType has no row of slots cannot be kept, and it stays on the line.
    demand(slots, 'notUsable');
    // An id of 0 marks an empty slot, so the first gap left by a sale is filled before later
    // slots.
    const free = slots.findIndex(({ id }) => id <= 0);
    demand(free >= 0, 'noneLeft');
    // The price is stored with the fish, so a later sale pays what was fixed at the catch.
    slots[free] = { id: uuid, st: strength, am: attrMap, pr: price };
    me.fishing.line = null;
    return {};
  },

  [ServerMsg.smithy_auto_config]({ me, form }) {
    // Brings any larger number down to 1, so the stored switches are 0 or 1.
    const flag = (name: string) => Math.min(1, form.whole(name));
    const quality = form.whole('quality', 1);
    demand(quality <= 5, 'malformed');
    // Automatic fishing opens after a set number of catches, counted over all kinds.
    demand((me.fishing.done.caught ?? 0) >= constConfig.fishingNum, 'locked');
    me.fishing.auto = {
      quality,
      quaCheck: flag('quaCheck'),
      higherCheck: flag('higherCheck'),
      newCheck: flag('newCheck'),
      orderCheck: flag('orderCheck'),
    };
    return {};
  },

  [ServerMsg.smithy_smithy_dot]({ me }) {
    me.fishing.isNews = false;
    return {};
  },

  [ServerMsg.smithy_smithy_change]({ me, form }) {
    const ground = form.whole('id', 1);
    // fishing.open is the highest open fishery, so every number up to it may be chosen, including
    // earlier ones.
    demand(ground <= me.fishing.open, 'locked');
    me.fishing.ground = ground;
    return {};
  },

  // The aquarium

  [ServerMsg.smithy_sale_shelf_equip]({ me, form }) {
    const slots = me.fishing.shelf.fish[form.whole('typeId', 1)];
    // equipIdx counts from 0 within the row of that kind. A missing row, a place beyond its end
    // and an empty slot are all refused alike.
    const slot = slots?.[form.whole('equipIdx')];
    demand(slots && slot && slot.id > 0, 'noItem');
    // The slot is emptied in place rather than removed, so the other fish keep their index. The
    // variable slot still holds the old entry, whose id and price are needed for the payment
    // below.
    slots[slots.indexOf(slot)] = { id: 0, st: 0, am: {}, pr: 0 };
    count(me, 'sold');
    return { rewards: grant(me, { [coinOf(slot.id)]: slot.pr }) };
  },

  [ServerMsg.smithy_shelf_attr]: ({ me }) => listOf(shelfAttrs(me)),

  [ServerMsg.smithy_shelf_animate]({ me }) {
    me.fishing.shelf.shines = false;
    return {};
  },

  [ServerMsg.smithy_shelf_upgrade_buy]({ me }) {
    const { shelf } = me.fishing;
    // progress counts the parts already paid and so points at the next price. Once all are paid
    // there is no price left and the purchase is refused.
    const price = smithyBoxrooms[shelf.level - 1]!.buySilverCost[shelf.progress];
    demand(shelf.level < SHELF_LEVELS && price !== undefined && !shelf.readyAt, 'atTop');
    pay(me, { silver: price });
    shelf.progress++;
    return {};
  },

  [ServerMsg.smithy_shelf_upgrade]({ me, now }) {
    const { shelf } = me.fishing;
    const { buySilverCost, timeCost } = smithyBoxrooms[shelf.level - 1]!;
    // Building starts only when each part is paid: with 4 prices, progress must be 4.
    demand(shelf.level < SHELF_LEVELS && shelf.progress === buySilverCost.length && !shelf.readyAt, 'notDone');
    // Only the end is noted here. The level rises in catchUp once that moment has passed.
    shelf.readyAt = now + timeCost * 1000;
    return {};
  },

  [ServerMsg.smithy_shelf_accelerate]({ me, form }) {
    const shelf = runningUpgrade(me);
    const scrolls = form.whole('num', 1);
    pay(me, { speedReel: scrolls });
    // With speedReelTime at 10, 3 scrolls take off 30 minutes. The end may fall into the past, and
    // the catchUp after the handler then finishes the upgrade within the same answer. Scrolls
    // beyond the need are spent as well.
    shelf.readyAt -= scrolls * constConfig.speedReelTime * 60_000;
    return {};
  },

  [ServerMsg.smithy_reduce_time](turn) {
    const { me, form, now } = turn;
    const shelf = runningUpgrade(me);
    // The pause applies to both ways of paying, so diamonds cannot get round the wait after a
    // video.
    demand(shelf.coolUntil <= now, 'cooling');
    if (form.flag('useVideo')) demandVideo(turn);
    else pay(me, { diamond: constConfig.fishTimeReduceDiamond });
    // Takes off 30 minutes, while the next use is possible 600 seconds later.
    shelf.readyAt -= VIDEO_MINUTES * 60_000;
    shelf.coolUntil = now + VIDEO_PAUSE_SECONDS * 1000;
    return {};
  },

  // Gear and bait

  [ServerMsg.smithy_tool_upgrade](turn) {
    const { me } = turn;
    const { tool, gear } = ownTool(turn);
    // Below the full level each step costs cast. At the full level the task is checked instead,
    // nothing is paid, and the tool starts the next tier at level 1.
    if (gear.level < LEVELS_PER_TIER) {
      pay(me, { cast: upgradePrice(gear.tier, gear.level) });
      gear.level++;
    } else {
      demand(gear.tier < TIERS, 'atTop');
      demand(isDone(me, taskRow(advanceTask(tool, gear.tier))), 'notDone');
      gear.tier++;
      gear.level = 1;
    }
    // Both kinds of step count towards Goal.enhanced.
    count(me, 'enhanced');
    return {};
  },

  [ServerMsg.smithy_tool_recoin](turn) {
    const { me, form, random } = turn;
    const { gear } = ownTool(turn);
    const coin = form.oneOf('payType', 'diamond', 'cast');
    pay(me, { [coin]: coin === 'diamond' ? constConfig.toolRefreshDiamond : constConfig.toolRefreshCast });
    // Drawing from a copy gives every line of one roll a different attribute.
    const left = [...refinable];
    // A new roll replaces one that was not accepted. The attributes in use stay in gear.refined
    // until smithy_tool_change_attr is called.
    gear.rolled = Array.from({ length: REFINED_LINES }, (): FishingAttr => {
      const attr = takeOut(left, random);
      const quality = placeByWeight(refineOdds, random);
      // Diamonds never find the plainest.
      const found = coin === 'diamond' ? Math.max(1, quality) : quality;
      // The factor runs from 0.8 to just under 1.2, so a base value of 0.05 gives between 0.04 and
      // 0.06. It is stored with four decimals at most.
      const value = refinedValue[found]! * (0.8 + 0.4 * random());
      return {
        attrUuid: Gear[attr],
        attrNum: Number(value.toFixed(4)),
        attrQuality: found + 1,
        display: Display.share,
      };
    });
    return {};
  },

  [ServerMsg.smithy_tool_change_attr](turn) {
    const { gear } = ownTool(turn);
    demand(gear.rolled.length > 0, 'notDone');
    // The roll replaces all refined lines together. Emptying it afterwards makes a second call
    // fail with notDone.
    gear.refined = gear.rolled;
    gear.rolled = [];
    return {};
  },

  [ServerMsg.smithy_material_change]({ me, form }) {
    const bait = form.whole('id', 1);
    demand(baitKinds[bait - 1], 'malformed');
    // Kind 1 needs no stock. The others must be owned now, because a cast pays for the chosen
    // bait.
    demand(bait === 1 || owned(me, baitKey(bait)) > 0, 'noItem');
    me.fishing.bait = bait;
    return {};
  },

  // Stores and orders

  [ServerMsg.smithy_diamond_buy]({ me, form }) {
    const row = smithyDiamondShops.find(({ id }) => id === form.whole('id', 1));
    // A hidden row is refused like an id that does not exist.
    demand(row && !row.hide, 'malformed');
    pay(me, { diamond: row.buyDiamond });
    did(me, Deed.shopping);
    return { rewards: grant(me, { [row.buyType]: row.buyNum }) };
  },

  [ServerMsg.smithy_silver_buy]({ me, form }) {
    demand(me.roleLevel >= constConfig.silverStoreUnlock, 'locked');
    // The ids sent by smithyInfo start at 1, the list at 0.
    const goods = me.fishing.store.goods[form.whole('id', 1) - 1];
    demand(goods, 'malformed');
    demand(!goods.isSold, 'noneLeft');
    pay(me, { silver: goods.price });
    // Marked after the payment, so goods stay on sale if pay refuses. The entry remains in the
    // list, which keeps the ids of the others unchanged.
    goods.isSold = true;
    did(me, Deed.shopping);
    return { rewards: grant(me, { [goods.key]: goods.amount }) };
  },

  [ServerMsg.smithy_shop_refresh](turn) {
    pay(turn.me, { silver: constConfig.silverStoreRefresh });
    // Paying for new goods also starts a full new period, since renewGoods sets until anew.
    renewGoods(turn);
    return {};
  },

  [ServerMsg.smithy_buy_refresh]({ me }) {
    const { diamond, num } = smithyRefreshTickets[0]!;
    pay(me, { diamond });
    return { rewards: grant(me, { refresh: num }) };
  },

  [ServerMsg.smithy_order_refresh](turn) {
    const { me, now, random, form } = turn;
    const order = orderOf(turn);
    // A finished order cannot be exchanged, or its waiting reward would vanish with it.
    demand(isOpen(order), 'notDone');
    pay(me, { refresh: 1 });
    const { orders } = me.fishing;
    // The wish not to be asked again holds for the current day, because smithyInfo compares
    // quietDay with today.
    if (form.text('notip') === 'true') orders.quietDay = dayOf(now);
    // The old order is still in the list while the new one is drawn, so the same order cannot come
    // back. The new one takes its place in the row.
    orders.list[orders.list.indexOf(order)] = newOrder(me, random);
    return {};
  },

  [ServerMsg.smithy_order_reward](turn) {
    const { me, now } = turn;
    const order = orderOf(turn);
    // An order must be full and its reward not yet taken. The two refusals differ so that the
    // client can tell which condition failed.
    demand(!order.got, 'claimed');
    demand(!isOpen(order), 'notDone');
    return { rewards: grant(me, takeOrder(me, now, order)) };
  },

  // The archive and the privilege card

  [ServerMsg.smithy_illustrate_attr]: ({ me }) => listOf(archiveAttrs(me)),

  [ServerMsg.smithy_illustrate_dot]({ me, form }) {
    const fish = form.whole('id', 1);
    // Only a kind that was caught can be marked as seen. Repeating the request changes nothing.
    demand(fish in me.fishing.sizes, 'noItem');
    if (!me.fishing.seen.includes(fish)) me.fishing.seen.push(fish);
    return {};
  },

  [ServerMsg.smithy_package_got]({ me, now }) {
    demand(hasFishingCard(me, now), 'locked');
    // Asking and using up the day's claim are one step here, so the card is checked first and a
    // player without one loses nothing.
    demand(useToday(me, 'fishingCard') === 0, 'claimed');
    const { dayRewardType, dayRewardNum } = smithyCards[0]!;
    return { rewards: grant(me, amountsOf(dayRewardType, dayRewardNum)) };
  },
} satisfies Routes;

/** Every answer tells how the whole pier stands. */
const withTown =
  (path: string, handler: Handler): Handler =>
  (turn) => {
    // Goods that this very request would renew have not been seen yet.
    if (path === ServerMsg.smithy_silver_buy) demand(turn.me.fishing.store.until > turn.now, 'renewed');
    // Brings the state up to date first, so the handler works with today's orders, grown bread and
    // finished building.
    catchUp(turn);
    const answer = handler(turn);
    // Runs again because the handler may have moved a due time into the past, as the scrolls do.
    // openGrounds follows it, since both the handler and a new shelf level can complete a task.
    catchUp(turn);
    openGrounds(turn.me);
    // The answer is spread last, so a handler can put its own smithy in place of this snapshot, as
    // a cast without a catch does.
    return { smithy: smithyInfo(turn.me, turn.now), ...answer };
  };

/**
 * Wraps every handler with its own path. Object.fromEntries loses the exact keys, and the cast
 * gives them back to the type.
 */
export const fishing = Object.fromEntries(
  Object.entries(work).map(([path, handler]) => [path, withTown(path, handler)]),
) as typeof work;
