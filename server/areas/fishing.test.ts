/*
 * Tests the fishing town from single casts up to weeks of play. A cast puts a catch on the line,
 * and the line must be cleared by selling, delivering or keeping it before the next cast. Where
 * chance would get in the way, the tests write the line or the orders into the account by hand;
 * the test of odds calls the casting rule directly with a seeded generator instead.
 */
import { expect, test } from 'vitest';
import { catchRow, homeOf, smithyEquips, smithyIllustrateds } from '../content/fishing/catch';
import { isWanted, orderRow, smithyDailyOrders } from '../content/fishing/town';
import { cast } from '../rules/casting';
import { testPlayer, testServer } from '../testing';

const MINUTE = 60_000;

test('every fish has its place in the archive, and every order can be filled', () => {
  const shown = smithyIllustrateds.flatMap((entry) => entry.openCondition);
  // Comparing sorted lists, and not sets, also catches a fish that is shown twice.
  expect([...shown].sort()).toEqual(smithyEquips.map(({ uuid }) => uuid).sort());
  // Orders of type 1 are passed over, as they need not name a fish in the table.
  for (const { type, equip } of smithyDailyOrders) if (type !== 1) expect(catchRow(equip)).toBeDefined();
});

test('a catch waits on the line until it is sold, delivered or kept, and its bonus reaches the heroes', () => {
  const game = testServer();
  const player = testPlayer(game);
  // Inside this test the name stands for the request and hides the imported rule.
  const cast = () => player.ask('/smithy/forge-equip').smithy.smithyForgeEquipInfo;
  const { uuid, price } = cast();
  expect(player.account.stock.bread).toBe(19);
  // The first catch is still on the line, so a second cast is refused.
  expect(player.try('/smithy/forge-equip').errcode).toBe(40001);
  const before = player.account.stock.silver ?? 0;
  const sold = player.ask('/smithy/sale-curr-equip');
  expect(sold.smithy.smithyForgeEquipInfo.uuid).toBe(0);
  // What is caught is left to chance, and only sell type 1 is checked for payment in silver.
  if (catchRow(uuid)!.sellType === 1) expect(player.account.stock.silver).toBe(before + price);

  const { fishing } = player.account;
  // A catch with known values replaces chance, so the shelf can be compared exactly.
  fishing.line = { uuid: 21001, strength: 12.5, attrMap: { life: 500 }, buttonType: [], price: 7, forgingTime: 1 };
  const kept = player.ask('/smithy/place-shelf');
  expect(kept.smithy.smithyShelfInfo.shelfEquip[1][0]).toEqual({ id: 21001, st: 12.5, am: { life: 500 }, pr: 7 });
  // The kept fish adds to the heroes' attributes, so they are sent along with the answer.
  expect(kept.heroInfo).toBeDefined();
  expect(player.ask('/smithy/shelf-attr').attrAdd).toContainEqual({ type: 'life', num: 500 });
  expect(player.ask('/smithy/sale-shelf-equip', 'typeId=1&equipIdx=0').rewards).toEqual({ silver: 7 });
  expect(player.try('/smithy/sale-shelf-equip', 'typeId=1&equipIdx=0').errcode).toBe(40001);
});

test('orders: delivered one by one, rewarded once, replaced for a ticket', () => {
  const player = testPlayer(testServer());
  // Showing the town first fills the list of orders, which is then overwritten in part.
  player.ask('/smithy/show');
  const wanted = smithyDailyOrders.find((row) => row.equip === 21002)!;
  player.account.fishing.orders.list[0] = { uuid: wanted.uuid, count: 0, got: 0 };
  const deliver = (uuid: number) => {
    player.account.fishing.line = { uuid, attrMap: {}, buttonType: [], price: 1, forgingTime: 1 };
    return player.try('/smithy/order-deliver').errcode;
  };
  const reward = () => player.try('/smithy/order-reward', `id=${wanted.uuid}`).errcode;
  expect(deliver(25001)).toBe(40001);
  // The order wants two: the reward is refused after the first delivery, given after the second,
  // and refused once more when asked for again.
  expect([deliver(21002), reward(), deliver(21002), reward(), reward()]).toEqual([0, 40001, 0, 0, 40001]);
  expect(player.account.stock.cast).toBe(orderRow(wanted.uuid).rewardNum);
  const other = player.account.fishing.orders.list[1]!.uuid;
  // Without a ticket the order cannot be replaced.
  expect(player.try('/smithy/order-refresh', `id=${other}&notip=true`).errcode).toBe(40001);
  player.account.stock.refresh = 1;
  const { smithyOrderInfo } = player.ask('/smithy/order-refresh', `id=${other}&notip=true`).smithy;
  expect(smithyOrderInfo.noTip).toBe(1);
  expect(smithyOrderInfo.order[1].uuid).not.toBe(other);
});

test('a day of bread is enough for an order of five stars', () => {
  const { account: me } = testPlayer(testServer());
  let seed = 7;
  // A small multiplicative generator with a fixed seed: the first step gives 7 × 16_807 = 117_649,
  // divided by the modulus. The test draws the same numbers each time and so cannot fail by
  // chance.
  const random = () => (seed = (seed * 16_807) % 2_147_483_647) / 2_147_483_647;
  const A_DAY = 180;
  const MANY = 12;
  for (const order of smithyDailyOrders.filter(({ star }) => star === 5)) {
    // Fishes where the wanted fish lives, as a player after this order would; ground 1 serves when
    // there is no such place.
    me.fishing.ground = order.type === 1 ? 1 : homeOf(order.equip) || 1;
    me.fishing.orders.list = [{ uuid: order.uuid, count: 0, got: 0 }];
    let found = 0;
    for (let i = 0; i < A_DAY * MANY; i++) {
      // The cast gets only the three fields of a turn that it needs here.
      found += Number(isWanted(order, cast({ me, now: 0, random } as never).uuid));
    }
    // Twelve days are averaged, so one lucky day cannot carry an order. The name tells which order
    // failed.
    expect(found / MANY, order.name).toBeGreaterThan(order.typeNum);
  }
});

test('the aquarium grows after its steps and its time, which scrolls shorten', () => {
  const game = testServer();
  const player = testPlayer(game);
  Object.assign(player.account.stock, { silver: 9000, speedReel: 9 });
  expect(player.try('/smithy/shelf-upgrade').errcode).toBe(40001);
  // Buys steps until the server refuses another; the loop has no body because the request does the
  // work.
  while (player.try('/smithy/shelf-upgrade-buy').errcode === 0);
  expect(player.ask('/smithy/shelf-upgrade').smithy.smithyShelfInfo.upgradeTime).toBe(600);
  game.clock.turn(5 * MINUTE);
  // Of 600 seconds, five minutes leave 300, and the level has not risen yet.
  expect(player.ask('/smithy/show').smithy.smithyShelfInfo).toMatchObject({ level: 1, upgradeTime: 300 });
  // One scroll covers the 300 seconds left, so the upgrade finishes at once and the steps start
  // from 0.
  const { smithyShelfInfo } = player.ask('/smithy/shelf-accelerate', 'num=1').smithy;
  expect(smithyShelfInfo).toMatchObject({ level: 2, upgradeTime: 0, animate: 1, progress: 0 });
});

test('weeks at the pier fill the archive and open the next fishery', () => {
  const game = testServer();
  const player = testPlayer(game);
  const me = () => player.account;
  me().story.stage = 101;
  for (let i = 0; i < 300; i++) {
    // Bread is refilled each time, so the 300 casts do not depend on the daily supply.
    me().stock.bread = 5;
    const { smithyForgeEquipInfo: line, smithyInfo } = player.ask('/smithy/forge-equip').smithy;
    if (smithyInfo.currentSmithy < me().fishing.open) player.ask('/smithy/smithy-change', `id=${me().fishing.open}`);
    // Without a fish there is nothing to clear from the line, only a reason to check. Otherwise
    // button 1 means that an order wants the catch; if it is missing, the catch is sold.
    if (line.uuid <= 0) expect(line.failReason).toMatch(/escape|offline/);
    else player.ask(line.buttonType.includes(1) ? '/smithy/order-deliver' : '/smithy/sale-curr-equip');
    // Loops over a copy, since the requests may change the list. Most orders are unfinished, so
    // refusals are expected.
    for (const { uuid } of [...me().fishing.orders.list]) player.try('/smithy/order-reward', `id=${uuid}`);
    // One day for every ten casts makes thirty days in all.
    if (i % 10 === 0) game.clock.turn(24 * 60 * MINUTE);
    // The four tools take turns, and an upgrade that cannot be paid is simply refused.
    player.try('/smithy/tool-upgrade', `id=${1 + (i % 4)}`);
  }
  const { open, sizes, gear } = me().fishing;
  expect(open).toBeGreaterThan(1);
  expect(Object.keys(sizes).length).toBeGreaterThan(30);
  expect(gear[1]!.level).toBeGreaterThan(3);
});
