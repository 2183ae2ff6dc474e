import type { Amounts } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { Deed } from '../content/deeds';
import { Gear, type GearAttr, smithyIllustrateds } from '../content/fishing/catch';
import { toolAttrs } from '../content/fishing/gear';
import { baitKinds, orderRow, smithyBoxrooms, smithyCards } from '../content/fishing/town';
import { amountsOf, gather } from '../content/series';
import { did } from './deeds';

/** Bonuses by attribute; "damage_2" is for the heroes of class 2 alone. */
export function shelfAttrs(me: Account): Amounts {
  const sum: Amounts = {};
  for (const slots of Object.values(me.fishing.shelf.fish)) for (const { am } of slots) gather(sum, am);
  return sum;
}

/** An entry counts once all its fish were caught. */
export function archiveAttrs(me: Account): Amounts {
  const sum: Amounts = {};
  for (const { openCondition, atlasAttribute, attributeNum } of smithyIllustrateds) {
    if (openCondition.every((fish) => fish in me.fishing.sizes)) gather(sum, amountsOf(atlasAttribute, attributeNum));
  }
  return sum;
}

/** What the heroes of a class owe to the aquarium and the archive. */
export function fishingBonus(me: Account, heroType: number): Amounts {
  const sum: Amounts = {};
  for (const [key, amount] of [...Object.entries(shelfAttrs(me)), ...Object.entries(archiveAttrs(me))]) {
    const [name, forType] = key.split('_') as [string, string?];
    if (!forType || Number(forType) === heroType) gather(sum, { [name]: amount });
  }
  return sum;
}

export type Shelf = Account['fishing']['shelf']['fish'];

/** The places that a level has for each kind of fish. */
export const emptyShelf = (level: number): Shelf =>
  Object.fromEntries(
    smithyBoxrooms[level - 1]!.equipDepositLimit.map((places, i) => [
      i + 1,
      Array.from({ length: places }, () => ({ id: 0, st: 0, am: {}, pr: 0 })),
    ]),
  );

export const hasFishingCard = (me: Account, now: number): boolean => me.fishing.cardUntil > now;

/** Everything that helps with the next cast: levels and refining of the gear, the card, the bait. */
export function gearBonus(me: Account, now: number): (attr: GearAttr) => number {
  const sum: Amounts = {};
  const extra = hasFishingCard(me, now) ? smithyCards[0]!.benefitToolAddition : 0;
  for (const [tool, { tier, level, refined }] of Object.entries(me.fishing.gear)) {
    for (const [attr, value] of Object.entries(toolAttrs(Number(tool), tier, level))) {
      gather(sum, { [attr]: value + (Number(attr) === Gear.bite ? 100 * extra : extra) });
    }
    for (const { attrUuid, attrNum } of refined) gather(sum, { [attrUuid]: attrNum });
  }
  const bait = baitKinds[me.fishing.bait - 1]!.attrs;
  return (attr) => (sum[Gear[attr]] ?? 0) + (bait[attr] ?? 0);
}

type Order = Account['fishing']['orders']['list'][number];

export const isOpen = ({ uuid, count, got }: Order): boolean => !got && count < orderRow(uuid).typeNum;

/** Finished and not paid. */
export const doneOrders = ({ fishing }: Account): Order[] =>
  fishing.orders.list.filter((order) => !order.got && !isOpen(order));

export function takeOrder(me: Account, now: number, order: Order): Amounts {
  order.got = 1;
  gather(me.fishing.done, { orders: 1 });
  did(me, Deed.fishingOrder);
  return { cast: Math.round(orderRow(order.uuid).rewardNum * (1 + gearBonus(me, now)('order'))) };
}
